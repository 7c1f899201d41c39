/*
 * Carries an action from the observers to the director. CommunicationPlanner gives its observers
 * one common handler and passes what they report to CommunicationPlayerController, which drops
 * some camera remarks and lets CommunicationDirector play the rest. Initialize comes first, then
 * SetGestureMode and PlannerPlay, because initializing sets the handlers and switches the gestures
 * off.
 */
using Engine;
using Kinds = Tessin.OsawariAction.Kinds.Type;

namespace Tessin;

/// <summary>Passes on what the observers have chosen to whoever plays it. Remarks about the camera keep a distance from each other.</summary>
public sealed class CommunicationPlayerController : VeskaBehaviour
{
    internal CommunicationPlanner communicationPlanner = null!;
    internal CommunicationDirector communicationDirector = null!;
    internal float cameraLockDurationTime = 15;

    /// <summary>
    /// The real time up to which camera remarks are dropped. After one at 100 seconds with a lock
    /// of 15, the next can come only after 115.
    /// </summary>
    double cameraLockTime;

    public void Initialize(string headCamera, string headTouch, string bodyCamera, string bodyTouch, UserCharacter userCharacter, Action callback)
    {
        Log.Info($"===> headCameraOsawari:{headCamera}, headTouchOsawari:{headTouch}, bodyCameraOsawari:{bodyCamera}, bodyTouchOsawari:{bodyTouch}");
        communicationPlanner.OnOsawariPlayerActionHandler = OnOsawariPlayerAction;
        // What the camera sees belongs to the body's costume.
        communicationPlanner.Initialize(JsonRecords.Read<CameraOsawari>(bodyCamera)!, JsonRecords.Read<TouchOsawari>(headTouch)!, JsonRecords.Read<TouchOsawari>(bodyTouch)!, userCharacter);
        // Comes after the planner: the callback may switch gestures on, and the planner's
        // Initialize would switch them off again.
        communicationDirector.InitializeCharacterController(userCharacter, callback);
    }

    public void PlannerPlay() => communicationPlanner.Play();
    public void SetGestureMode(bool tap, bool swipe) => communicationPlanner.SetGestureMode(tap, swipe);

    internal void OnOsawariPlayerAction(OsawariAction? action)
    {
        // A tap on a part for which she has no reaction arrives as null.
        if (action == null) return;
        switch (action.Kind)
        {
            // These four kinds share one lock, so a remark of one kind also holds back the other
            // three. What comes too early is lost, not played later.
            case Kinds.XMinusAngle or Kinds.XPlusAngle or Kinds.BackAngle or Kinds.NormalExpansion:
                if (Time.RealNow <= cameraLockTime) return;
                cameraLockTime = Time.RealNow + cameraLockDurationTime;
                break;
            case Kinds.Normal:
                Log.Info("=== 通常アクション ===");
                break;
            // Played at once; these neither heed the lock nor set it.
            case Kinds.LargeExpansion or Kinds.NormalReduction: break;
            default: throw new InvalidOperationException("unsupported osawariAction kind" + action.Kind);
        }
        communicationDirector.PlayAction(action);
    }
}

/// <summary>Gets the observers ready and starts them.</summary>
public sealed class CommunicationPlanner : VeskaBehaviour
{
    internal CommunicationCameraEventObserver communicationCameraEventObserver = null!;
    internal CommunicationTouchEventObserver communicationTouchEventObserver = null!;
    internal CommunicationRequestController communicationRequestController = null!;

    UserCharacter userCharacter = null!;

    /// <summary>
    /// Looked up anew at each event, so it may also be exchanged after Initialize.
    /// </summary>
    [Unsaved] public Action<OsawariAction?>? OnOsawariPlayerActionHandler { get; set; }

    public void Initialize(CameraOsawari camera, TouchOsawari headTouch, TouchOsawari bodyTouch, UserCharacter userCharacter)
    {
        this.userCharacter = userCharacter;
        foreach (var observer in (CommunicationEventObserver[])[communicationCameraEventObserver, communicationTouchEventObserver, communicationRequestController.autoEventObserver])
            observer.OnOsawariActionHandler = action => OnOsawariPlayerActionHandler?.Invoke(action);
        // Asked at each tap on her before the usual reactions. Null leaves the tap to those, but
        // even then her quiet time starts again.
        communicationTouchEventObserver.OnRequestHandler = communicationRequestController.Answer;
        // Takes the view of this moment as 100 percent, so the camera has to stand at its start
        // position by now.
        communicationCameraEventObserver.Initialize(camera);
        communicationTouchEventObserver.Initialize(headTouch, bodyTouch);
    }

    public void Play()
    {
        communicationCameraEventObserver.Play();
        communicationTouchEventObserver.Play();
        communicationRequestController.Play(userCharacter);
    }

    public void SetGestureMode(bool tap, bool swipe)
    {
        communicationTouchEventObserver.SetEnableTapGesture(tap);
        communicationTouchEventObserver.SetEnableSwipeGesture(swipe);
    }
}
