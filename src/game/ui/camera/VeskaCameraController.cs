using System.Numerics;
using Engine;

namespace Tessin;

/// <summary>A scene's camera, and the root that moves it as a whole. It finds back to where both stood at the start.</summary>
public class VeskaCameraController : VeskaBehaviour
{
    const float shakeSeconds = 10;

    internal Transform? cameraRootTransform;

    Camera? _camera;
    Vector3 initialLocalPosition, initialRootPosition;
    Quaternion initialLocalRotation, initialRootQuaternion;
    Vector3? initShakePosition;
    FrameTask? shakeStart;

    /// <summary>A cut-scene or the like owns the camera.</summary>
    public bool IsInAnimation { get; set; }

    public Camera Camera
    {
        get => _camera ??= GetComponent<Camera>()!;
        set => _camera = value;
    }

    protected override void Awake() => InitializeOnStart();

    protected virtual void InitializeOnStart()
    {
        IsInAnimation = false;
        (initialLocalPosition, initialLocalRotation) = (Transform.LocalPosition, Transform.LocalRotation);
        if (cameraRootTransform != null) (initialRootPosition, initialRootQuaternion) = (cameraRootTransform.Position, cameraRootTransform.WorldRotation);
        Reset();
    }

    public void Reset()
    {
        if (IsInAnimation)
        {
            Log.Info("can not reset. in animation!");
            return;
        }
        ResetRelative();
        ResetPosition();
    }

    public void ResetRelative() => MoveRoot(initialRootPosition, initialRootQuaternion);
    public void ResetPosition() => (Transform.LocalPosition, Transform.LocalRotation) = (initialLocalPosition, initialLocalRotation);
    public void SetRelative(Transform relativeBase) => MoveRoot(relativeBase.Position, relativeBase.WorldRotation);

    void MoveRoot(Vector3 position, Quaternion rotation)
    {
        if (cameraRootTransform != null) (cameraRootTransform.Position, cameraRootTransform.WorldRotation) = (position, rotation);
    }

    /// <summary>Stands beside and before something, and looks at it on the level.</summary>
    public void FollowAt(Transform t, Vector3 distance)
    {
        var height = new Vector3(0, distance.Y, 0);
        Transform.Position = t.Position + t.Right * distance.X + t.Forward * distance.Z + height;
        Transform.LookAt(t.Position + height);
    }

    /// <summary>Shakes the root from the next frame on, until it is stopped.</summary>
    public void StartShakePosition(float x, float y)
    {
        StopShakePosition();
        initShakePosition = cameraRootTransform!.Position;
        shakeStart = WaitAction(0, () => Tween.Shake(cameraRootTransform.SceneObject, new(x, y, 0), shakeSeconds, isLocal: true, new(EasingKind.Linear, Loop: TweenLoop.Restart)));
    }

    public void StopShakePosition()
    {
        // One that was only asked for must not begin later.
        shakeStart?.Stop();
        if (cameraRootTransform != null) Tween.Stop(cameraRootTransform.SceneObject, TweenKind.Shake);
        if (initShakePosition is { } position) cameraRootTransform!.Position = position;
        initShakePosition = null;
    }
}
