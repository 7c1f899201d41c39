using System.Numerics;
using Engine;

namespace Tessin;

/// <summary>Turns a model's head and eyes, after its animation: towards something, or the eyes to a fixed side. Sits on the model's root.</summary>
[Late(LateStage.Head)]
public sealed class CharacterIK : VeskaBehaviour
{
    public enum View { Center, Right, Left, Top, Bottom, RightTop, RightBottom, LeftTop, LeftBottom }

    /// <summary>An eye and how far it may move in its socket: up and down along its own y, to her right and left along z.</summary>
    public sealed class EyeSetting
    {
        public Transform transform = null!;
        public float topMax = 0.004f, bottomMax = -0.002f, rightMax = 0.005f, leftMax = -0.014f;
    }

    internal Transform? target;

    /// <summary>She follows what is ahead of her: the least cosine between her forward direction and the way there.</summary>
    internal float followMaxDot = 0.3f;

    internal Transform head = null!;

    /// <summary>How the head bone stands when she looks ahead, in degrees, and which of its axes point to her right and up.</summary>
    internal Vector3 headRotated;
    internal Axis.Type headRightAxis = Axis.Type.X, headUpAxis = Axis.Type.Y;

    /// <summary>The share of the way that head and eyes go in a second.</summary>
    internal float headDamping = 0.05f, eyesDamping = 0.05f;

    /// <summary>The share of the animated head pose that stays.</summary>
    internal float headAnimationWeight = 0.05f;
    internal float headMaxVerticalAngle = 30;
    internal EyeSetting leftEye = new(), rightEye = new();
    internal bool headControl = true;

    /// <summary>How far the look alone has turned her head, against her body.</summary>
    Quaternion headRotatedQuaternion, headLook;
    Eye left = null!, right = null!;

    public Transform? Target => target;
    public Transform Head => head;
    [Unsaved] public bool HeadControl { get => headControl; set => headControl = value; }
    [Unsaved] public View CurrentView { get; set; }

    protected override void Awake()
    {
        headRotatedQuaternion = Rotation.FromEuler(headRotated);
        (left, right) = (new(leftEye), new(rightEye));
        headLook = Quaternion.Inverse(Transform.WorldRotation) * head.WorldRotation;
    }

    /// <summary>Head and eyes follow it from now on.</summary>
    public void TraceAt(Transform? target) => this.target = target;

    public void EyesLookAt(string view) => EyesLookAt(Enum<View>.Parse(view));

    /// <summary>The eyes rest on one side; nothing is followed any more.</summary>
    public void EyesLookAt(View view)
    {
        target = null;
        CurrentView = view;
        left.Look(view);
        right.Look(view);
    }

    public bool IsInFollow(Vector3 bodyForward, Vector3 targetV) => Vector3.Dot(bodyForward, targetV) >= followMaxDot;

    protected override void LateUpdate()
    {
        var forward = Transform.Forward;
        var way = target == null ? default : (target.Position - head.Position).Unit();
        if (target == null || !IsInFollow(forward, way))
        {
            TurnHead(forward);
            left.Move(left.Resting, eyesDamping);
            right.Move(right.Resting, eyesDamping);
            return;
        }
        TurnHead(CorrectHeadTargetVector(Transform.Up, way));
        var (side, height) = (Vector3.Dot(way, head.GetAxis(headRightAxis)), Vector3.Dot(way, head.GetAxis(headUpAxis)));
        left.Move(left.Towards(side, height), eyesDamping);
        right.Move(right.Towards(side, height), eyesDamping);
    }

    void TurnHead(Vector3 direction)
    {
        if (!headControl) return;
        var (body, wanted) = (Transform.WorldRotation, Rotation.Look(direction, Vector3.UnitY) * headRotatedQuaternion);
        headLook = Quaternion.Slerp(headLook, Quaternion.Inverse(body) * wanted, Math.Clamp(headDamping * Time.Delta, 0, 1));
        // Kept apart, the animation's share is the same in every frame and doesn't eat up the turning.
        head.WorldRotation = Quaternion.Slerp(body * headLook, head.WorldRotation, headAnimationWeight);
    }

    /// <summary>Keeps the look from rising or falling too steeply.</summary>
    public Vector3 CorrectHeadTargetVector(Vector3 upV, Vector3 targetV)
    {
        var angle = MathF.Acos(Math.Clamp(Vector3.Dot(upV, targetV), -1, 1)) * (180 / MathF.PI);
        var allowed = Math.Clamp(angle, 90 - headMaxVerticalAngle, 90 + headMaxVerticalAngle);
        return allowed == angle ? targetV : CrossAngleAxis(upV, targetV, allowed - angle);
    }

    /// <summary>Turns a vector away from another one, in degrees.</summary>
    public Vector3 CrossAngleAxis(Vector3 baseV, Vector3 targetV, float angle) => Vector3.Transform(targetV, Rotation.About(Vector3.Cross(baseV, targetV), angle));

    /// <summary>For another model of the same build.</summary>
    public void CopyOfInspectorProperties(Transform rootTransform, CharacterIK source)
    {
        target = null;
        head = rootTransform.FindSame(source.head)!;
        followMaxDot = source.followMaxDot;
        headRotated = source.headRotated;
        headRightAxis = source.headRightAxis;
        headUpAxis = source.headUpAxis;
        (headDamping, headAnimationWeight, headMaxVerticalAngle) = (source.headDamping, source.headAnimationWeight, source.headMaxVerticalAngle);
        (leftEye, rightEye) = (Copy(source.leftEye), Copy(source.rightEye));
        (eyesDamping, headControl) = (source.eyesDamping, source.headControl);

        EyeSetting Copy(EyeSetting eye) => new()
        {
            transform = rootTransform.FindSame(eye.transform)!,
            topMax = eye.topMax, bottomMax = eye.bottomMax, rightMax = eye.rightMax, leftMax = eye.leftMax,
        };
    }

    /// <summary>An eye on its way.</summary>
    sealed class Eye(EyeSetting setting)
    {
        readonly Vector3 center = setting.transform.LocalPosition;
        Vector3 previous = setting.transform.LocalPosition;

        /// <summary>Where it looks when it follows nothing.</summary>
        public Vector3 Resting { get; private set; } = setting.transform.LocalPosition;

        public void Look(View view)
        {
            var (y, z) = (center.Y, center.Z);
            if (view is View.Right or View.RightTop or View.RightBottom) z = setting.rightMax;
            if (view is View.Left or View.LeftTop or View.LeftBottom) z = setting.leftMax;
            if (view is View.Top or View.RightTop or View.LeftTop) y = setting.topMax;
            if (view is View.Bottom or View.RightBottom or View.LeftBottom) y = setting.bottomMax;
            Resting = new(center.X, y, z);
        }

        /// <summary>The place for something that lies so far to her right and above, each -1 to 1.</summary>
        public Vector3 Towards(float side, float height) => new(center.X,
            MathF.Abs(height) * (height > 0 ? setting.topMax : setting.bottomMax),
            MathF.Abs(side) * (side > 0 ? setting.rightMax : setting.leftMax));

        public void Move(Vector3 place, float damping) =>
            setting.transform.LocalPosition = previous = Vector3.Lerp(previous, place, Math.Clamp(damping * Time.Delta, 0, 1));
    }
}
