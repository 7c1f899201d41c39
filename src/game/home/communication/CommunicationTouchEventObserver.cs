using System.Collections;
using System.Numerics;
using Engine;
using Parts = Tessin.CharacterTouch.Parts.Type;
using Touches = Tessin.RequestOsawariCommand.Touches.Type;

namespace Tessin;

/// <summary>Watches the close-up for one kind of occasion at which the heroine does something.</summary>
public abstract class CommunicationEventObserver : VeskaBehaviour
{
    internal Camera mainCamera = null!;
    /// <summary>Stands as she does.</summary>
    internal Transform target = null!;
    /// <summary>The least cosine between her direction and the camera's at which she is seen from behind.</summary>
    internal float backDot = 0.5f;

    [Unsaved] public Action<OsawariAction?>? OnOsawariActionHandler { get; set; }

    public abstract void Play();

    private protected bool IsAngleBack => Vector3.Dot(mainCamera.Transform.Forward, target.Forward) > backDot;
}

/// <summary>Answers taps with one finger by the part of her that was touched.</summary>
public sealed class CommunicationTouchEventObserver : CommunicationEventObserver
{
    enum GestureState { DEFAULT, SWIPE, TAP }

    /// <summary>In pixels: the way in one frame that makes a swipe, and the farthest from where a tap began to where it ends.</summary>
    const int SwipeThreshold = 50, TapDistanceThreshold = 10;

    /// <summary>What she has wished for is answered first.</summary>
    [Unsaved] public Func<Parts, OsawariAction?>? OnRequestHandler { get; set; }

    Vector2 prevPoint, beganPoint;
    /// <summary>What lay under the finger when it came down: she may have moved until it is lifted.</summary>
    Collider? pressed;
    bool enableTap, enableSwipe;
    GestureState currentGestureState;
    List<TouchOsawariCommand> headTapCommands = [], bodyTapCommands = [];
    readonly FreshDraw<OsawariAction> done = new();
    SystemConfiguration configuration = null!;

    public void Initialize(TouchOsawari headTouchOsawari, TouchOsawari bodyTouchOsawari)
    {
        configuration = SceneComponentManager.Get<SystemConfigurations>().LoadOrException();
        (headTapCommands, bodyTapCommands) = (headTouchOsawari.tapEvents, bodyTouchOsawari.tapEvents);
        prevPoint = default;
        beganPoint = default;
        enableTap = false;
        enableSwipe = false;
        currentGestureState = GestureState.DEFAULT;
    }

    public void SetEnableTapGesture(bool enable) => enableTap = enable;
    public void SetEnableSwipeGesture(bool enable) => enableSwipe = enable;

    public override void Play()
    {
        StartTask(Watch());

        IEnumerator Watch()
        {
            while (true)
            {
                yield return Wait.EndOfFrame;
                OneFingerGesture();
            }
        }
    }

    void OneFingerGesture()
    {
        if (Input.Touches is not [var touch]) return;
        var currentPoint = touch.Position;
        switch (touch.Phase)
        {
            case TouchPhase.Began:
                prevPoint = beganPoint = currentPoint;
                currentGestureState = GestureState.TAP;
                pressed = Canvases.IsOver(currentPoint) ? null : Physics.Raycast(mainCamera.ScreenToRay(currentPoint))?.Collider;
                break;
            case TouchPhase.Moved when currentGestureState == GestureState.TAP:
                var way = Vector2.Abs(currentPoint - prevPoint);
                if (!Canvases.IsOver(currentPoint) && MathF.Max(way.X, way.Y) > SwipeThreshold && Physics.Raycast(mainCamera.ScreenToRay(currentPoint)) is { } brushed)
                {
                    currentGestureState = GestureState.SWIPE;
                    if (enableSwipe) TouchEventAction(Touches.Swipe, brushed.Collider);
                }
                prevPoint = currentPoint;
                break;
            case TouchPhase.Ended:
                if (currentGestureState == GestureState.TAP && enableTap && !Canvases.IsOver(currentPoint) && IsTapAction(beganPoint, currentPoint)
                    && pressed is { IsDestroyed: false }) TouchEventAction(Touches.Tap, pressed);
                currentGestureState = GestureState.DEFAULT;
                break;
        }
    }

    static bool IsTapAction(Vector2 startPos, Vector2 endPos) => Vector2.Distance(startPos, endPos) <= TapDistanceThreshold;

    void TouchEventAction(Touches touch, Collider hitObject)
    {
        if (hitObject.GetComponent<CharacterTouchParts>() is not { } touched) return;
        OsawariAction? action = null;
        if (touch == Touches.Tap)
        {
            var parts = GetTouchOsawariHitParts(touched.parts);
            AudioManager.Instance.PlaySE(SEKey.SE_scene008);
            Log.Info($"--- 通常TAP --- Parts:{parts}");
            action = OnRequestHandler?.Invoke(parts) ?? GetOsawariAction(GetTapCommandFromHitParts(parts), parts);
        }
        OnOsawariActionHandler?.Invoke(action);
    }

    /// <summary>What a touch counts as. Before the release of this version some parts are told as harmless ones.</summary>
    internal Parts GetTouchOsawariHitParts(Parts parts) => (parts, configuration.ApplicationVersionReleased) switch
    {
        (Parts.BodyBack, _) => IsAngleBack ? Parts.BodyBack : Parts.Other,
        (Parts.Mouth, _) or (Parts.Breast, false) => Parts.Face,
        (Parts.Hip, true) => IsAngleBack ? Parts.Hip : Parts.Leg,
        (Parts.Hip, false) => Parts.BodyBack,
        _ => parts,
    };

    List<TouchOsawariCommand> GetTapCommandFromHitParts(Parts parts) => parts is Parts.Head or Parts.Face ? headTapCommands : bodyTapCommands;

    OsawariAction? GetOsawariAction(List<TouchOsawariCommand> commands, Parts parts) =>
        commands.Find(command => command.reaction.PartsName == parts) is { } found ? done.Draw(found.reaction.actions, action => action) : null;
}
