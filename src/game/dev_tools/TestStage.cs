using System.Numerics;
using Engine;

namespace Tessin;

/// What all test scenes have: somebody before a papered wall, a camera that fingers move around her, and the way back.
static class TestStage
{
    /// The camera turns about her waist, and stands so that she fills the upper part of the picture.
    const float waist = 0.74f;
    static readonly Vector3 standpoint = new(0, -0.56f, -3.1f);

    public static (Camera Camera, Transform Pivot) Camera()
    {
        Portrait.Page().Wall();
        var pivot = new SceneObject("Pivot").Transform;
        pivot.Position = new(0, waist, 0);
        var camera = SceneObject.Create<Camera>("MainCamera");
        (camera.FieldOfView, camera.Near, camera.Clear, camera.SceneObject.Tag) = (50, 0.05f, ClearMode.Depth, Engine.Camera.MainTag);
        camera.Transform.SetParent(pivot, false);
        camera.Transform.LocalPosition = standpoint;
        var controller = camera.SceneObject.AddComponent<ChangeClothCameraController>();
        // Far enough for the largest monster.
        (controller.cameraRootTransform, controller.minMagnificationRatio) = (pivot, 30);
        return (camera, pivot);
    }

    /// Where somebody stands who looks at the camera.
    public static Transform Place()
    {
        var place = new SceneObject("Place").Transform;
        place.LocalEuler = new(0, 180, 0);
        return place;
    }

    public static Canvas Screen(string title)
    {
        var ui = Ui.Screen("UICanvas");
        ui.Awning();
        ui.Sign(title, belowHeader: false);
        ui.BackButton("タイトルへ").At(Anchor.BottomLeft, 32, 32).Clicked.Wire(() => SceneTransitionManager.Instance.LoadAsync(Screens.Title));
        return ui;
    }
}
