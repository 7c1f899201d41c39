/*
 * Turns the figure towards a target over a given time while a slow stepping animation plays.
 * TurnAt fixes the direction once, at the start, and hands it to the Turn task; a target that
 * moves later isn't followed. Only one turn runs at a time, held in turning.
 */
using System.Collections;
using System.Numerics;
using Engine;

namespace Tessin;

/// <summary>Turns a whole figure on the spot, with small steps. Sits on the controller's object.</summary>
public sealed class CharacterFollow : VeskaBehaviour
{
    internal AbstractCharacterController characterController = null!;
    internal string animationParameterName = "Speed";
    internal float animationValue = 0.1f, animationSpeed = 0.3f;

    FrameTask? turning;

    /// <summary>A turn that is under way ends without its callback.</summary>
    public void TurnAt(Transform target, float seconds, Action? callback = null)
    {
        turning?.Stop();
        turning = StartTask(Turn(DirectionTo(target), seconds, callback));
    }

    /// <summary>Height doesn't count.</summary>
    public bool IsTurned(Transform target, float threshold) => Vector3.Dot(characterController.Transform.Forward, DirectionTo(target)) >= threshold;

    Vector3 DirectionTo(Transform target)
    {
        var way = target.Position - characterController.Transform.Position;
        return (way with { Y = 0 }).Unit();
    }

    IEnumerator Turn(Vector3 to, float seconds, Action? callback)
    {
        var animator = characterController.Animator;
        var from = characterController.Transform.Forward;
        var elapsed = 0f;
        animator.SetFloat(animationParameterName, animationValue);
        animator.Speed = animationSpeed;
        do
        {
            // Each frame takes its share from the fixed start, so errors don't add up. The pass
            // that goes beyond seconds is clamped to share 1 and lands exactly; with zero seconds
            // the first pass does.
            elapsed += Time.Delta;
            Transform.LookAt(Transform.Position + from.Turned(to, seconds > 0 ? elapsed / seconds : 1));
            yield return Wait.NextFrame;
        }
        while (seconds > 0 && elapsed <= seconds);
        animator.SetFloat(animationParameterName, 0);
        animator.Speed = 1;
        callback?.Invoke();
    }
}
