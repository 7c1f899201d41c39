using System.Numerics;
using Engine;

namespace Tessin;

/// <summary>Watches the player's finger and tells which heroine it touches, where and how.</summary>
public sealed partial class CharacterTouch : VeskaBehaviour
{
    internal Camera? targetCamera;

    /// <summary>Lies over her only to be flicked, and lets touches through.</summary>
    internal Graphic? passable;

    /// <summary>A finger that moves more pixels in a frame swipes.</summary>
    internal float moveSensitive = 5;

    /// <summary>The least real seconds between two taps that count.</summary>
    internal float tapInterval;

    /// <summary>Above this cosine between her forward direction and the camera's she is seen from behind.</summary>
    internal float backDot;
    internal float maxDistance = 60, longTapSeconds = 2.5f;

    bool enable = true, prevButtonDown, ignoresPress;
    Vector2 prevPosition;
    double prevActionTime;
    float longTapTime;
    SystemConfiguration configuration = null!;

    /// <summary>Whom, where and how.</summary>
    public GameEvent<BasicCharacterController, Parts.Type, Actions.Type> OnEventHandler { get; } = new();

    [Unsaved] public Camera? TargetCamera { get => targetCamera; set => targetCamera = value; }

    [Unsaved]
    public bool Enable
    {
        get => enable;
        set
        {
            // A press that began before doesn't count.
            if (value && !enable) (prevButtonDown, ignoresPress, longTapTime) = (false, Input.PointerHeld, 0);
            enable = value;
        }
    }

    protected override void Start() => configuration = SceneComponentManager.Get<SystemConfigurations>().LoadOrException();

    protected override void Update()
    {
        if (!Enable) return;
        ignoresPress &= Input.PointerHeld;
        if (ignoresPress) return;
        var (pressed, position) = (Input.PointerHeld, Input.PointerPosition);
        if (prevButtonDown && pressed) UpdateTouch(position);
        else if (prevButtonDown)
        {
            Raycast(Actions.Type.Tap, position);
            longTapTime = 0;
        }
        (prevButtonDown, prevPosition) = (pressed, position);
    }

    void UpdateTouch(Vector2 position)
    {
        if (Vector2.Distance(position, prevPosition) > moveSensitive)
        {
            longTapTime = 0;
            Raycast(Actions.Type.Swipe, position);
            return;
        }
        longTapTime += Time.Delta;
        if (longTapTime <= longTapSeconds) return;
        Raycast(Actions.Type.LongTap, position);
        longTapTime = 0;
    }

    void Raycast(Actions.Type action, Vector2 position)
    {
        if (Canvases.Top(position) is { } above && above != passable) return;
        if (Physics.Raycast(targetCamera!.ScreenToRay(position), maxDistance) is not { } hit) return;
        Log.Info("hit object: " + hit.Collider.SceneObject.Name);
        if (hit.Collider.GetComponent<CharacterTouchParts>() is not { } touched)
        {
            Log.Info("not touch parts");
            return;
        }
        Log.Info("this is touch parts");
        if (action == Actions.Type.Tap)
        {
            AudioManager.Instance.PlaySE(SEKey.SE_scene008);
            if (Time.RealNow - prevActionTime <= tapInterval) return;
            prevActionTime = Time.RealNow;
        }
        FireAction(action, touched);
    }

    void FireAction(Actions.Type action, CharacterTouchParts touched)
    {
        var character = touched.CharacterController;
        // Her model may still be on its way.
        if (character == null) return;
        OnEventHandler.Invoke(character, CollectTouchParts(touched.parts, IsBack(character)), action);
    }

    bool IsBack(BasicCharacterController character) => Vector3.Dot(targetCamera!.Transform.Forward, character.Transform.Forward) > backDot;

    /// <summary>Before the release of this version, touches are told as harmless ones.</summary>
    Parts.Type CollectTouchParts(Parts.Type part, bool isBack) => (part, configuration.ApplicationVersionReleased) switch
    {
        (Parts.Type.Breast, false) => Parts.Type.Face,
        (Parts.Type.Hip, false) => Parts.Type.BodyBack,
        (Parts.Type.BodyBack or Parts.Type.Hip, true) when !isBack => Parts.Type.Other,
        _ => part,
    };
}
