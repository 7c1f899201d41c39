using System.Numerics;
using Engine;

namespace Tessin;

/// Makes a figure that is moved about walk: it turns to where it goes, with steps as fast as it moves. Sits on the
/// controller's object; it turns before head and hair follow.
[Late(LateStage.Scale)]
public sealed class CharacterAutoWalkMotion : VeskaBehaviour
{
    internal AbstractCharacterController characterController = null!;
    internal string animationParameterName = "Speed";

    /// Metres a second from which she runs.
    internal float animationParameterRunSpeed = 0.2f;
    internal float rotationSpeed = 3600;

    /// How fast the steps are for each metre a second, walking and running.
    internal float animationSpeedPower = 10, animationSpeedPowerRun = 2;
    internal bool autoPlay = true;

    bool isPlaying;
    Vector3 prevPosition;
    readonly float[] magnitudeBuffer = new float[4];

    protected override void Start()
    {
        if (autoPlay) Play();
    }

    public void Play() => (prevPosition, isPlaying) = (Transform.Position, true);

    public void Stop()
    {
        isPlaying = false;
        Show(0, 1);
    }

    protected override void LateUpdate()
    {
        if (!isPlaying || Time.Delta == 0) return;
        var moved = Transform.Position - prevPosition;
        var speed = GetCurrentMag(moved);
        if (speed > 0)
        {
            var (forward, way) = (Transform.Forward, moved.Unit());
            if (way != default) Transform.LookAt(Transform.Position + forward.Turned(way, speed * rotationSpeed / forward.AngleTo(way)));
            Show(speed, MathF.Max(speed * (speed >= animationParameterRunSpeed ? animationSpeedPowerRun : animationSpeedPower), 0.3f));
        }
        else Show(0, 1);
        prevPosition = Transform.Position;
    }

    /// The mean of the last four frames, so that the steps don't jump.
    float GetCurrentMag(Vector3 moved)
    {
        magnitudeBuffer.AsSpan(..3).CopyTo(magnitudeBuffer.AsSpan(1));
        magnitudeBuffer[0] = moved.Length() / Time.Delta;
        return magnitudeBuffer.Average();
    }

    void Show(float speed, float animationSpeed)
    {
        var animator = characterController.Animator;
        // While she changes, there is nobody to walk.
        if (animator == null || animator.Controller == null) return;
        animator.SetFloat(animationParameterName, speed);
        animator.Speed = animationSpeed;
    }
}
