using Engine;

namespace Tessin;

/// <summary>Heroines before a flat page: they stand around the world's middle, some steps before the camera.</summary>
public static class Portrait
{
    /// <summary>For cameras that fingers move: a heroine grows about as much as the fingers part.</summary>
    public const float PinchSpeed = 3;

    const float distance = 4;
    const int pageLayer = 5;

    /// <summary>A canvas behind all that the main camera sees.</summary>
    public static Canvas Page()
    {
        var camera = SceneObject.Create<Camera>("PageCamera");
        (camera.Depth, camera.Clear, camera.LayerMask) = (-1, ClearMode.Color, 1 << pageLayer);
        return Ui.Screen("PageCanvas", camera);
    }

    /// <summary>Looks ahead at a height, and sees so much of the world from top to bottom.</summary>
    public static Camera Camera(float height, float seen)
    {
        var camera = SceneObject.Create<Camera>("MainCamera");
        camera.Transform.Position = new(0, height, -distance);
        camera.FieldOfView = MathF.Atan(seen / 2 / distance) * 360 / MathF.PI;
        camera.Near = 0.05f;
        camera.Clear = ClearMode.Depth;
        camera.SceneObject.Tag = Engine.Camera.MainTag;
        return camera;
    }
}
