using System.Numerics;

namespace Engine.Tests;

/// <summary>A canvas over the whole screen (720 x 1280 pixels, 1080 x 1920 units) and a finger.</summary>
public abstract class UiTest : EngineTest
{
    protected readonly Canvas Canvas = new SceneObject("Canvas", rect: true).AddComponent<Canvas>();

    /// <summary>By the distance of its middle from the canvas's middle, in units.</summary>
    protected T Put<T>(float x, float y, float width, float height, Widget? on = null) where T : Component, new()
    {
        var rect = new SceneObject(typeof(T).Name, (on ?? Canvas).Inside, rect: true).RectTransform!;
        (rect.SizeDelta, rect.AnchoredPosition) = (new(width, height), new(x, y));
        return rect.SceneObject.AddComponent<T>();
    }

    protected static Vector2 Pixel(float x, float y) => new(360 + x * 2 / 3, 640 + y * 2 / 3);

    protected static void Press(float x, float y) { Input.Press(Pixel(x, y)); Steps(1); }
    protected static void Move(float x, float y) { Input.Move(Pixel(x, y)); Steps(1); }
    protected static void Release() { Input.Release(); Steps(1); }
    protected static void Tap(float x, float y) { Press(x, y); Release(); }
}
