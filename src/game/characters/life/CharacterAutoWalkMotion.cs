using System.Numerics;
using Engine;

namespace Tessin;

/// <summary>
/// Makes a figure that is moved about walk: it turns to where it goes, with steps as fast as it moves. Sits on the
/// controller's object; it turns before head and hair follow.
/// </summary>
[Late(LateStage.Scale)]
public sealed class CharacterAutoWalkMotion : VeskaBehaviour
{
    const string sprint = "Run";

    internal AbstractCharacterController characterController = null!;
    internal string animationParameterName = "Speed";

    /// <summary>Metres a second from which she runs.</summary>
    internal float animationParameterRunSpeed = 0.2f;
    internal float rotationSpeed = 3600;

    /// <summary>How fast the steps are for each metre a second, walking and running.</summary>
    internal float animationSpeedPower = 10, animationSpeedPowerRun = 2;
    /// <summary>Metres a second from which such steps would be too many: she strides out, at one pace.</summary>
    internal float sprintSpeed = 1.8f, sprintPace = 1.25f;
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
        if (HasAnimator && characterController.Animator.CurrentState() == sprint) characterController.PlayDefaultMotion();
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
            if (speed >= sprintSpeed) Sprint();
            else Show(speed, MathF.Max(speed * (speed >= animationParameterRunSpeed ? animationSpeedPowerRun : animationSpeedPower), 0.3f));
        }
        else Show(0, 1);
        prevPosition = Transform.Position;
    }

    /// <summary>The mean of the last four frames, so that the steps don't jump.</summary>
    float GetCurrentMag(Vector3 moved)
    {
        magnitudeBuffer.AsSpan(..3).CopyTo(magnitudeBuffer.AsSpan(1));
        magnitudeBuffer[0] = moved.Length() / Time.Delta;
        return magnitudeBuffer.Average();
    }

    /// <summary>The motion ends by itself, and begins again if she is still on her way.</summary>
    void Sprint()
    {
        Show(0, sprintPace);
        if (HasAnimator && characterController.Animator.CurrentState() != sprint) characterController.PlayMotion(sprint);
    }

    /// <summary>While she changes, there is nobody to walk.</summary>
    bool HasAnimator => characterController.Animator != null && characterController.Animator.Controller != null;

    void Show(float speed, float animationSpeed)
    {
        if (!HasAnimator) return;
        characterController.Animator.SetFloat(animationParameterName, speed);
        characterController.Animator.Speed = animationSpeed;
    }
}
