using System.Numerics;
using Engine;

namespace Tessin;

/// <summary>
/// A camera that fingers move around a heroine. One turns and tilts it; two pinch it nearer and farther, or shift it.
/// Each screen's own camera says in its `Update` when they may.
/// </summary>
public abstract class AbstractCameraController : VeskaCameraController
{
    enum GestureState { DEFAULT, SWIPE, PINCH }

    /// <summary>Whether the picture follows the finger or goes against it.</summary>
    public enum CameraRotate { Normal, Reverse }

    // How far the camera may be shifted, as a share of its distance at the start, and between which heights.
    const float sideLimit = 0.55f, highest = 0.264466f, lowest = 0.764466f;

    const float wheelStep = 0.9f;

    internal float zoomSpeed = 1, maxVerticalAngle = 45, minVerticalAngle = -45, rotateSpeed = 0.17f, moveSpeed = 0.05f;
    /// <summary>In percent of what is seen at the start.</summary>
    internal int minMagnificationRatio = 70, maxMagnificationRatio = 400;
    /// <summary>Pixels; a shorter way is no movement.</summary>
    internal float variantThreshold = 1;
    internal CameraRotate upDown = CameraRotate.Reverse, leftRight = CameraRotate.Reverse;

    readonly Vector2[] beforePoint = new Vector2[2], nowPoint = new Vector2[2];
    Vector3 defaultCameraPosition;
    Transform cameraTransform = null!;
    GestureState nowGestureState;
    float initHeight, tangentFieldOfView;

    public bool GestureEnable { get; set; }

    protected abstract override void Update();

    protected override void InitializeOnStart()
    {
        base.InitializeOnStart();
        cameraTransform = Camera.Transform;
        GestureEnable = true;
        defaultCameraPosition = cameraTransform.LocalPosition;
        tangentFieldOfView = MathF.Tan(float.DegreesToRadians(Camera.FieldOfView / 2));
        initHeight = MathF.Abs(defaultCameraPosition.Z - PivotZ) * tangentFieldOfView;
        Log.Info($"cameraTransform:{cameraTransform}, cameraRootTransform:{cameraRootTransform}");
        // Before the release of this version nobody looks from below.
        if (SceneComponentManager.Get<SystemConfigurations>().Load().Exists(c => !c.ApplicationVersionReleased)) minVerticalAngle = -15;
    }

    float PivotZ => cameraRootTransform!.LocalPosition.Z;

    /// <summary>Whether the user interface lies under that point.</summary>
    protected static bool IsUIHit(Vector2 screenPosition) => Canvases.Cast(screenPosition) is [{ Distance: < 1 }, ..];

    internal float GetPositionZ(int ratio, float pivotPositionZ) => pivotPositionZ + initHeight / (ratio * -0.01f) / tangentFieldOfView;

    internal int GetCurrentMagnificationRatio(float cameraPositionZ, float pivotPositionZ) =>
        (int)(initHeight / (MathF.Abs(cameraPositionZ - pivotPositionZ) * tangentFieldOfView) * 100);

    // One finger

    protected void OneFingerGesture()
    {
        if (Input.Touches is not [var touch]) return;
        if (touch.Phase == TouchPhase.Began) beforePoint[0] = touch.Position;
        if (touch.Phase != TouchPhase.Moved) return;
        nowPoint[0] = touch.Position;
        var (way, euler) = (Way, cameraRootTransform!.Euler);
        if (HasMoved(way.X)) euler.Y = Positive(Signed(euler.Y) + way.X * rotateSpeed * Sign(upDown));
        if (HasMoved(way.Y)) euler.X = Positive(Math.Clamp(Signed(euler.X) - way.Y * rotateSpeed * Sign(leftRight), minVerticalAngle, maxVerticalAngle));
        cameraRootTransform.Euler = euler;
        beforePoint[0] = nowPoint[0];
    }

    /// <summary>Of the first finger, since the last step.</summary>
    Vector2 Way => nowPoint[0] - beforePoint[0];

    bool HasMoved(float way) => MathF.Abs(way) > variantThreshold;

    static int Sign(CameraRotate direction) => direction == CameraRotate.Reverse ? 1 : -1;

    static float Signed(float degrees) => degrees > 180 ? degrees - 360 : degrees;
    static float Positive(float degrees) => degrees < 0 ? degrees + 360 : degrees;

    // Two fingers

    protected void TwoFingerGesture()
    {
        if (Input.Touches is not [var first, var second]) return;
        if (first.Phase == TouchPhase.Began) beforePoint[0] = first.Position;
        if (second.Phase == TouchPhase.Began) beforePoint[1] = second.Position;
        if (first.Phase == TouchPhase.Moved && second.Phase == TouchPhase.Moved)
        {
            (nowPoint[0], nowPoint[1]) = (first.Position, second.Position);
            Follow();
            KeepInSight();
            nowPoint.CopyTo(beforePoint, 0);
        }
        // The finger that stays goes on alone from where it is.
        if (first.Phase == TouchPhase.Ended) beforePoint[0] = second.Position;
        else if (second.Phase == TouchPhase.Ended) beforePoint[0] = first.Position;
        else return;
        nowGestureState = GestureState.DEFAULT;
    }

    void Follow()
    {
        // What the fingers do first holds until one is lifted.
        if (nowGestureState == GestureState.DEFAULT) nowGestureState = Vector2.Dot(Way, nowPoint[1] - beforePoint[1]) > 0 ? GestureState.SWIPE : GestureState.PINCH;
        if (nowGestureState == GestureState.PINCH) Zoom();
        else Shift();
    }

    void Zoom()
    {
        var (now, before) = (Vector2.Distance(nowPoint[0], nowPoint[1]), Vector2.Distance(beforePoint[0], beforePoint[1]));
        if (before == 0) return;
        ZoomTo(cameraTransform.LocalPosition.Z + (now / before - 1) * zoomSpeed);
    }

    /// <summary>Stands for two fingers where there is a mouse: each step brings the camera nearer by a share of the way, or farther.</summary>
    protected void WheelGesture()
    {
        if (Input.Wheel != 0 && !IsUIHit(Input.PointerPosition)) ZoomTo(PivotZ + (cameraTransform.LocalPosition.Z - PivotZ) * MathF.Pow(wheelStep, Input.Wheel));
    }

    void ZoomTo(float z)
    {
        var ratio = GetCurrentMagnificationRatio(z, PivotZ);
        Log.Info($"[CameraController] ZoomRatio:{ratio}, minMagnificationRatio:{minMagnificationRatio}, maxMagnificationRatio:{maxMagnificationRatio}");
        var (farthest, nearest) = (GetPositionZ(minMagnificationRatio, PivotZ), GetPositionZ(maxMagnificationRatio, PivotZ));
        if (ratio <= minMagnificationRatio) z = farthest;
        else if (ratio >= maxMagnificationRatio) z = nearest;
        cameraTransform.LocalPosition = cameraTransform.LocalPosition with { Z = Math.Clamp(z, farthest, nearest) };
    }

    void Shift()
    {
        var (way, place) = (Way, cameraTransform.LocalPosition);
        if (HasMoved(way.X)) place.X += Step(way.X, upDown) * MathF.Cos(float.DegreesToRadians(cameraTransform.LocalEuler.Y));
        if (HasMoved(way.Y)) place.Y += Step(way.Y, leftRight);
        cameraTransform.LocalPosition = place;

        float Step(float way, CameraRotate direction) => -way * moveSpeed * Time.Delta * Sign(direction);
    }

    /// <summary>The farther away the camera stands, the farther it may be shifted.</summary>
    void KeepInSight()
    {
        var place = cameraTransform.LocalPosition;
        var side = sideLimit * place.Z / defaultCameraPosition.Z;
        cameraTransform.LocalPosition = place with
        {
            X = Math.Clamp(place.X, -side, side),
            Y = Math.Clamp(place.Y, place.Z * tangentFieldOfView - lowest, highest - place.Z * tangentFieldOfView),
        };
    }
}
