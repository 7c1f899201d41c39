using System.Numerics;

namespace Engine;

public enum TouchPhase { Began, Moved, Stationary, Ended, Canceled }

/// <summary>A finger in this frame, in the screen's pixels from the lower left corner.</summary>
public readonly record struct Touch(int Finger, TouchPhase Phase, Vector2 Position, Vector2 Moved);

public enum Key { None, Left, Right, Up, Down, Home, End, Backspace, Delete, Enter, Tab, Escape, SelectAll, Copy, Cut, Paste }

/// <summary>Fingers, wheel and keys of the present frame. The window hands them in; so may whoever plays by program.</summary>
public static class Input
{
    sealed class Finger(int id)
    {
        public readonly int Id = id;
        public readonly Queue<(bool Down, Vector2 Position)> Coming = new();
        public Vector2 Position;
        public bool Down;
    }

    static readonly List<Finger> fingers = [];
    static readonly List<Touch> touches = [];
    static readonly List<Key> coming = [], pressed = [];
    static string typing = "";
    static float turning;
    static bool backComing;

    /// <summary>A finger that was lifted is still there for one frame, with the phase Ended.</summary>
    public static IReadOnlyList<Touch> Touches => touches;

    /// <summary>The first finger, or the mouse with its left button.</summary>
    public static Vector2 PointerPosition { get; private set; }
    public static bool PointerPressed { get; private set; }
    public static bool PointerHeld { get; private set; }
    public static bool PointerReleased { get; private set; }

    /// <summary>Steps that the wheel was turned away from the player.</summary>
    public static float Wheel { get; private set; }

    /// <summary>What was typed, as the system's input method gives it out.</summary>
    public static string Text { get; private set; } = "";

    /// <summary>Keys that went down, also by being held long.</summary>
    public static IReadOnlyList<Key> Pressed => pressed;

    /// <summary>The back key (Escape) went up.</summary>
    public static bool Back { get; private set; }

    public static void Press(Vector2 position, int finger = 0) => Find(finger).Coming.Enqueue((true, position));

    public static void Move(Vector2 position, int finger = 0) => Find(finger).Coming.Enqueue((Last(Find(finger)), position));

    public static void Release(int finger = 0)
    {
        var one = Find(finger);
        one.Coming.Enqueue((false, one.Coming.Count > 0 ? one.Coming.Last().Position : one.Position));
    }

    public static void Type(string text) => typing += text;

    public static void Strike(Key key) => coming.Add(key);

    public static void Turn(float steps) => turning += steps;

    public static void GoBack() => backComing = true;

    static bool Last(Finger finger) => finger.Coming.Count > 0 ? finger.Coming.Last().Down : finger.Down;

    static Finger Find(int id)
    {
        foreach (var known in fingers)
            if (known.Id == id) return known;
        var finger = new Finger(id);
        fingers.Add(finger);
        return finger;
    }

    /// <summary>Begins a frame.</summary>
    internal static void Step()
    {
        touches.Clear();
        (PointerPressed, PointerReleased) = (false, false);
        foreach (var finger in fingers) Step(finger);
        Text = typing;
        typing = "";
        Wheel = turning;
        turning = 0;
        Back = backComing;
        backComing = false;
        pressed.Clear();
        pressed.AddRange(coming);
        coming.Clear();
    }

    static void Step(Finger finger)
    {
        var (before, wasDown) = (finger.Position, finger.Down);
        // Movements of one frame count together, but going down and up each take a frame of their own.
        while (finger.Coming.TryPeek(out var next) && next.Down == finger.Down)
        {
            finger.Coming.Dequeue();
            finger.Position = next.Position;
        }
        if ((!wasDown || finger.Position == before) && finger.Coming.TryDequeue(out var change)) (finger.Down, finger.Position) = change;
        if (finger.Id == 0)
        {
            PointerPosition = finger.Position;
            (PointerPressed, PointerHeld, PointerReleased) = (finger.Down && !wasDown, finger.Down, wasDown && !finger.Down);
        }
        if (!finger.Down && !wasDown) return;
        var phase = TouchPhase.Stationary;
        if (!wasDown) phase = TouchPhase.Began;
        else if (!finger.Down) phase = TouchPhase.Ended;
        else if (finger.Position != before) phase = TouchPhase.Moved;
        touches.Add(new(finger.Id, phase, finger.Position, phase == TouchPhase.Began ? default : finger.Position - before));
    }

    internal static void Reset()
    {
        fingers.Clear();
        touches.Clear();
        pressed.Clear();
        coming.Clear();
        typing = "";
        Text = "";
        turning = 0;
        Wheel = 0;
        Back = false;
        backComing = false;
        PointerPressed = false;
        PointerHeld = false;
        PointerReleased = false;
    }
}
