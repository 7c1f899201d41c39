using System.Numerics;
using SDL;

namespace Engine;

/// <summary>
/// Makes fingers of the mouse and passes the keys on. The left button is the first finger; the right one drags with two
/// others, and the wheel pinches with them. A touch screen has fingers of its own.
/// </summary>
static class Pointer
{
    /// <summary>How far apart the two fingers lie, in the game's pixels.</summary>
    const float grip = 160;
    const double rest = 0.15;

    static readonly Dictionary<SDL_Keycode, Key> keys = new()
    {
        [SDL_Keycode.SDLK_LEFT] = Key.Left, [SDL_Keycode.SDLK_RIGHT] = Key.Right, [SDL_Keycode.SDLK_UP] = Key.Up, [SDL_Keycode.SDLK_DOWN] = Key.Down,
        [SDL_Keycode.SDLK_HOME] = Key.Home, [SDL_Keycode.SDLK_END] = Key.End, [SDL_Keycode.SDLK_BACKSPACE] = Key.Backspace, [SDL_Keycode.SDLK_DELETE] = Key.Delete,
        [SDL_Keycode.SDLK_RETURN] = Key.Enter, [SDL_Keycode.SDLK_KP_ENTER] = Key.Enter, [SDL_Keycode.SDLK_TAB] = Key.Tab, [SDL_Keycode.SDLK_ESCAPE] = Key.Escape,
    };

    static readonly Dictionary<SDL_Keycode, Key> commands = new()
    {
        [SDL_Keycode.SDLK_A] = Key.SelectAll, [SDL_Keycode.SDLK_C] = Key.Copy, [SDL_Keycode.SDLK_X] = Key.Cut, [SDL_Keycode.SDLK_V] = Key.Paste,
    };

    static readonly List<ulong> touching = [];
    static Vector2 mouse;
    static float spread, wanted;
    static double idle;
    static bool pinching, dragging, endsWriting;

    public static void Take(in SDL_Event e)
    {
        switch (e.Type)
        {
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION when e.motion.which != SDL3.SDL_TOUCH_MOUSEID:
                mouse = Window.ToScreen(e.motion.x, e.motion.y);
                Input.Move(mouse);
                if (dragging) Two(Input.Move, grip / 2);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN or SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when e.button.which != SDL3.SDL_TOUCH_MOUSEID:
                mouse = Window.ToScreen(e.button.x, e.button.y);
                Press(e.button.button, e.button.down);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                Turn(e.wheel.y);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_DOWN or SDL_EventType.SDL_EVENT_FINGER_MOTION or SDL_EventType.SDL_EVENT_FINGER_UP:
                Touch(e.Type, (ulong)e.tfinger.fingerID, Window.ShareToScreen(e.tfinger.x, e.tfinger.y));
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN or SDL_EventType.SDL_EVENT_KEY_UP:
                Strike(e.key);
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                Input.Type(e.text.GetText() ?? "");
                break;
        }
    }

    static void Press(int button, bool down)
    {
        if (button == 1)
        {
            if (down) Input.Press(mouse);
            else Input.Release();
        }
        else if (button == 3 && down && !pinching)
        {
            dragging = true;
            Two(Input.Press, grip / 2);
        }
        else if (button == 3 && dragging) Lift();
    }

    static void Touch(SDL_EventType kind, ulong id, Vector2 at)
    {
        if (kind == SDL_EventType.SDL_EVENT_FINGER_DOWN)
        {
            // Fingers are counted from 0, also when the first one was lifted before the second.
            var free = touching.IndexOf(0);
            if (free < 0) touching.Add(id + 1);
            else touching[free] = id + 1;
        }
        var finger = touching.IndexOf(id + 1);
        if (finger < 0) return;
        if (kind == SDL_EventType.SDL_EVENT_FINGER_DOWN) Input.Press(at, finger);
        else if (kind == SDL_EventType.SDL_EVENT_FINGER_MOTION) Input.Move(at, finger);
        else
        {
            Input.Release(finger);
            touching[finger] = 0;
        }
    }

    static void Turn(float steps)
    {
        Input.Turn(steps);
        // A list only moves, and fingers on the screen would spoil the next click.
        if (dragging || steps == 0 || Canvases.Top(mouse)?.GetComponentInParent<ScrollView>() != null) return;
        idle = 0;
        if (!pinching)
        {
            (pinching, spread, wanted) = (true, grip, grip);
            Two(Input.Press, spread);
        }
        wanted = Math.Clamp(wanted * MathF.Pow(1.12f, steps), 20, 600);
    }

    /// <summary>Two fingers part or close a little for each step of the wheel, and are lifted when it rests.</summary>
    public static void Step()
    {
        if (!pinching) return;
        idle += Time.RealDelta;
        spread += (wanted - spread) * 0.35f;
        if (idle > rest) Lift();
        else Two(Input.Move, spread);
    }

    static void Two(Action<Vector2, int> act, float apart)
    {
        act(mouse - new Vector2(apart / 2, 0), 1);
        act(mouse + new Vector2(apart / 2, 0), 2);
    }

    static void Lift()
    {
        Input.Release(1);
        Input.Release(2);
        (pinching, dragging) = (false, false);
    }

    static void Strike(in SDL_KeyboardEvent e)
    {
        var command = (e.mod & (SDL_Keymod.SDL_KMOD_CTRL | SDL_Keymod.SDL_KMOD_GUI)) != 0;
        if (!(command ? commands : keys).TryGetValue(e.key, out var key)) return;
        if (e.down) Input.Strike(key);
        if (key != Key.Escape) return;
        // In a field it ends the writing, as on a phone, and no more.
        if (e.down) endsWriting |= InputField.Current != null;
        else if (endsWriting) endsWriting = false;
        else Input.GoBack();
    }
}
