using System.Collections;
using Engine;

namespace Tessin;

/// <summary>Something in the result that comes with a movement, unless the player has already asked to see all of it.</summary>
sealed class Appearance(VeskaBehaviour part, string state)
{
    bool isAnimationFinished;

    Animator Animator => part.GetComponent<Animator>()!;

    /// <summary>Calls nobody back when it just stands there.</summary>
    public void PlayOnce(Action callback)
    {
        if (!isAnimationFinished) Play(callback);
    }

    public void Play(Action callback)
    {
        Animator.SetTrigger("Running");
        part.StartTask(Playing());

        IEnumerator Playing()
        {
            // The movement begins with the next frame.
            yield return Wait.NextFrame;
            while (Animator.CurrentState() == state) yield return Wait.NextFrame;
            callback();
        }
    }

    public void ForcePlayEnd()
    {
        Animator.SetTrigger("Idle");
        isAnimationFinished = true;
    }
}
