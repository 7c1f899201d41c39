using System.Numerics;
using Engine;

namespace Tessin.Tests;

/// <summary>For tests of widgets and popups: a canvas on an empty screen, and a finger.</summary>
public abstract class ScreenTest : CoreTest
{
    protected readonly Canvas Canvas;

    protected ScreenTest()
    {
        Canvas = Ui.Screen("Test");
        // Buttons ignore the first moments of a scene.
        Run(0.5f);
    }

    protected static Vector2 MiddleOf(Widget widget)
    {
        Layout.Settle();
        var at = widget.Rect.ToWorld(new(widget.Rect.LowerLeft + widget.Rect.Size / 2, 0));
        return new(at.X, at.Y);
    }

    protected static void Frames(int count)
    {
        for (var i = 0; i < count; i++) Loop.Step(1 / 60f);
    }

    /// <summary>Calmly: what has just come up is looked at first.</summary>
    protected static void Tap(Widget widget)
    {
        while (!Taps.WouldPress(MiddleOf(widget))) Frames(1);
        Input.Press(MiddleOf(widget));
        Frames(1);
        Input.Release();
        Frames(1);
    }

    /// <summary>By so many pixels a frame; then the finger rests for some frames before it is lifted.</summary>
    protected static void Drag(Widget widget, Vector2 step, int frames, int rest = 0)
    {
        var at = MiddleOf(widget);
        Input.Press(at);
        Frames(1);
        for (var i = 0; i < frames; i++)
        {
            Input.Move(at += step);
            Frames(1);
        }
        Frames(rest);
        Input.Release();
        Frames(1);
    }
}
