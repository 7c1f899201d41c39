using System.Collections;
using Engine;

namespace Tessin;

/// Shakes the camera rig that is the actor, for some seconds.
public abstract class ShakeItem : UndoneItem
{
    internal float x = 0.5f, y = 0.5f, seconds = 0.5f;

    private protected FrameTask? countdown;

    private protected void Shake(Transform? actor)
    {
        if (RigOf(actor) is { } rig) rig.StartShakePosition(x, y);
        else Log.Info("VeskaCameraController not found. can not start shake.");
        countdown = StartTask(Count());

        IEnumerator Count()
        {
            yield return Wait.Seconds(seconds);
            StopShake(actor);
        }
    }

    private protected virtual VeskaCameraController? RigOf(Transform? actor) => actor == null ? null : actor.GetComponent<VeskaCameraController>();

    void StopShake(Transform? actor)
    {
        var rig = actor == null ? null : actor.GetComponent<VeskaCameraController>();
        if (rig != null) rig.StopShakePosition();
        else Log.Info("VeskaCameraController not found. can not stop shake");
    }

    internal void StopCountdown()
    {
        countdown?.Stop();
        countdown = null;
    }

    private protected override void Undo(Transform? actor)
    {
        StopCountdown();
        StopShake(actor);
    }
}

public sealed class CameraShake : ShakeItem
{
    /// One that may still be running: this one takes over from it.
    internal CameraShake? prevCameraShake;

    private protected override VeskaCameraController? RigOf(Transform? actor) => base.RigOf(actor) is { } rig && rig.SceneObject.ActiveInHierarchy ? rig : null;

    protected override void OnFire(Transform? actor)
    {
        if (prevCameraShake != null) prevCameraShake.StopCountdown();
        Shake(actor);
    }
}

/// Only when the skill hits somebody hard.
public sealed class CriticalHitCameraShake : ShakeItem
{
    internal BattleSkillCutscenePlayer? cutscenePlayer;

    protected override void OnFire(Transform? actor)
    {
        if (cutscenePlayer != null && cutscenePlayer.transition.ContainsCriticalHit) Shake(actor);
    }
}

/// The moment of contact: everything holds its breath for a few hundredths of a second.
public sealed class HitStopEvent : UndoneItem
{
    /// What is left of the game's speed. At 0 the scene would never go on by itself.
    const float stillness = 0.02f;

    /// Of real time, at the battle's usual speed.
    internal float seconds = 0.06f;

    bool isHolding;

    protected override void OnFire(Transform? actor)
    {
        var game = GameManager.Instance;
        isHolding = true;
        game.ChangeCutsceneSpeed(stillness);
        StartTask(Hold(seconds / MathF.Max(game.AbsoluteGameSpeed, 1)));

        IEnumerator Hold(float length)
        {
            yield return Wait.RealSeconds(length);
            Undo(actor);
        }
    }

    private protected override void Undo(Transform? actor)
    {
        if (!isHolding) return;
        isHolding = false;
        GameManager.Instance.ChangeCutsceneSpeed(1);
    }

    /// Also when nobody ends the scene in order.
    protected override void OnDestroy()
    {
        if (isHolding && GameManager.LastInstance is { } game) game.ChangeCutsceneSpeed(1);
    }
}
