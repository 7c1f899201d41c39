using System.Numerics;
using Engine;

namespace Tessin;

/// <summary>What all test scenes have: somebody before a papered wall, a camera that fingers move around her, and the way back.</summary>
static class TestStage
{
    /// <summary>The camera turns about her waist, and stands so that she fills the upper part of the picture.</summary>
    const float waist = 0.74f;
    static readonly Vector3 standpoint = new(0, -0.56f, -3.1f);

    public static (Camera Camera, Transform Pivot) Camera()
    {
        Portrait.Page().Wall();
        var pivot = new SceneObject("Pivot").Transform;
        pivot.Position = new(0, waist, 0);
        var camera = SceneObject.Create<Camera>("MainCamera");
        camera.FieldOfView = 50;
        camera.Near = 0.05f;
        camera.Clear = ClearMode.Depth;
        camera.SceneObject.Tag = Engine.Camera.MainTag;
        camera.Transform.SetParent(pivot, false);
        camera.Transform.LocalPosition = standpoint;
        var controller = camera.SceneObject.AddComponent<ChangeClothCameraController>();
        // Far enough for the largest monster.
        (controller.cameraRootTransform, controller.minMagnificationRatio) = (pivot, 30);
        return (camera, pivot);
    }

    /// <summary>Where somebody stands who looks at the camera.</summary>
    public static Transform Place()
    {
        var place = new SceneObject("Place").Transform;
        place.LocalEuler = new(0, 180, 0);
        return place;
    }

    /// <summary>What the scene is called, and the way back.</summary>
    public static void Frame(this Canvas ui, string title)
    {
        ui.Awning();
        ui.Sign(title, belowHeader: false);
        ui.BackButton("タイトルへ").At(Anchor.BottomLeft, 32, 32).Clicked.Wire(() => SceneTransitionManager.Instance.LoadAsync(Screens.Title));
    }

    public static readonly Template Character = new("Character", parent =>
    {
        var she = new SceneObject("Character", parent).AddComponent<BasicCharacterController>();
        she.shadowTemplate = FigureShadow.Template;
        return she.SceneObject;
    });

    // All that can be tried, in sections one below the other.

    public static ColumnLayout Tools(this Canvas ui) => ui.Panel().Cover(16, 1120, 16, 140).List(14).Cover(24, 12, 24, 12).Content!.GetComponent<ColumnLayout>()!;

    public static GridLayout Section(this ColumnLayout tools, string title)
    {
        tools.Text(Look.Label, title);
        return tools.Grid(316, 72, 14, columns: 3);
    }

    public static void Actions(this GridLayout section, params (string Words, Action Pressed)[] actions)
    {
        foreach (var (words, pressed) in actions) section.Action(words, pressed);
    }

    public static void Action(this GridLayout section, string words, Action pressed) => section.Button(Look.Secondary.Small, words).Clicked.Wire(pressed);

    /// <summary>One is chosen; the first one from the start, without notice.</summary>
    public static void Choices(this GridLayout grid, List<CharacterTestSetting.Item> items, Action<CharacterTestSetting.Item> chosen)
    {
        var group = grid.SceneObject.AddComponent<ToggleGroup>();
        foreach (var item in items)
        {
            var chip = grid.Chip(item.name, group);
            chip.IsOn = item == items[0];
            chip.Changed.Wire(now => { if (now) chosen(item); });
        }
    }
}
