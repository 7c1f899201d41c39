using System.Numerics;
using Raylib_cs;

namespace Engine;

/// Makes fingers of the mouse and passes the keys on. The left button is the first finger; the right one drags with two
/// others, and the wheel pinches with them.
static class Pointer
{
    const float Grip = 160;
    const double Rest = 0.15;

    static readonly (KeyboardKey From, Key To)[] keys =
    [
        (KeyboardKey.Left, Key.Left), (KeyboardKey.Right, Key.Right), (KeyboardKey.Up, Key.Up), (KeyboardKey.Down, Key.Down), (KeyboardKey.Home, Key.Home), (KeyboardKey.End, Key.End),
        (KeyboardKey.Backspace, Key.Backspace), (KeyboardKey.Delete, Key.Delete), (KeyboardKey.Enter, Key.Enter), (KeyboardKey.KpEnter, Key.Enter), (KeyboardKey.Tab, Key.Tab),
        (KeyboardKey.Escape, Key.Escape), (KeyboardKey.Q, Key.Q), (KeyboardKey.E, Key.E), (KeyboardKey.One, Key.One), (KeyboardKey.Two, Key.Two), (KeyboardKey.Space, Key.Jump),
    ];

    static readonly (KeyboardKey From, Key To)[] commands = [(KeyboardKey.A, Key.SelectAll), (KeyboardKey.C, Key.Copy), (KeyboardKey.X, Key.Cut), (KeyboardKey.V, Key.Paste)];

    static Vector2 last;
    static float spread, wanted;
    static double idleSince;
    static bool pinching, dragging;

    public static void Step()
    {
        var at = Window.ToScreen(Raylib.GetMousePosition());
        if (at != last) Input.Move(at);
        last = at;
        if (Raylib.IsMouseButtonPressed(MouseButton.Left)) Input.Press(at);
        if (Raylib.IsMouseButtonReleased(MouseButton.Left)) Input.Release();
        Drag(at);
        Pinch(at, Raylib.GetMouseWheelMove());
        Keys();
    }

    static void Drag(Vector2 at)
    {
        if (pinching) return;
        if (Raylib.IsMouseButtonPressed(MouseButton.Right))
        {
            dragging = true;
            Two(Input.Press, at, Grip / 2);
        }
        else if (dragging && Raylib.IsMouseButtonReleased(MouseButton.Right)) Lift();
        else if (dragging) Two(Input.Move, at, Grip / 2);
    }

    /// Two fingers part or close a little for each step of the wheel, and are lifted when it rests.
    static void Pinch(Vector2 at, float steps)
    {
        Input.Turn(steps);
        if (dragging) return;
        if (steps != 0)
        {
            idleSince = Raylib.GetTime();
            if (!pinching)
            {
                (pinching, spread, wanted) = (true, Grip, Grip);
                Two(Input.Press, at, spread);
            }
            wanted = Math.Clamp(wanted * MathF.Pow(1.12f, steps), 20, 600);
        }
        if (!pinching) return;
        spread += (wanted - spread) * 0.35f;
        if (Raylib.GetTime() - idleSince > Rest) Lift();
        else Two(Input.Move, at, spread);
    }

    static void Two(Action<Vector2, int> act, Vector2 at, float apart)
    {
        act(at - new Vector2(apart / 2, 0), 1);
        act(at + new Vector2(apart / 2, 0), 2);
    }

    static void Lift()
    {
        Input.Release(1);
        Input.Release(2);
        (pinching, dragging) = (false, false);
    }

    static void Keys()
    {
        var control = Raylib.IsKeyDown(KeyboardKey.LeftControl) || Raylib.IsKeyDown(KeyboardKey.RightControl) || Raylib.IsKeyDown(KeyboardKey.LeftSuper);
        foreach (var (from, to) in keys)
        {
            if (Raylib.IsKeyPressed(from) || Raylib.IsKeyPressedRepeat(from)) Input.Strike(to);
            Input.Hold(to, Raylib.IsKeyDown(from));
        }
        if (control)
            foreach (var (from, to) in commands)
                if (Raylib.IsKeyPressed(from)) Input.Strike(to);
        if (Raylib.IsKeyReleased(KeyboardKey.Escape)) Input.GoBack();
        for (var c = Raylib.GetCharPressed(); c != 0; c = Raylib.GetCharPressed()) Input.Type(char.ConvertFromUtf32(c));
    }
}
