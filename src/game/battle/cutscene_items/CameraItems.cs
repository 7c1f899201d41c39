using System.Collections;
using Engine;

namespace Tessin;

/// <summary>Shakes the camera rig that is the actor, for some seconds.</summary>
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
    /// <summary>One that may still be running: this one takes over from it.</summary>
    internal CameraShake? prevCameraShake;

    private protected override VeskaCameraController? RigOf(Transform? actor) => base.RigOf(actor) is { } rig && rig.SceneObject.ActiveInHierarchy ? rig : null;

    protected override void OnFire(Transform? actor)
    {
        if (prevCameraShake != null) prevCameraShake.StopCountdown();
        Shake(actor);
    }
}

/// <summary>Only when the skill hits somebody hard.</summary>
public sealed class CriticalHitCameraShake : ShakeItem
{
    internal BattleSkillCutscenePlayer? cutscenePlayer;

    protected override void OnFire(Transform? actor)
    {
        if (cutscenePlayer != null && cutscenePlayer.transition.ContainsCriticalHit) Shake(actor);
    }
}

/// <summary>The moment of contact: everything holds its breath for a few hundredths of a second.</summary>
public sealed class HitStopEvent : UndoneItem
{
    /// <summary>What is left of the game's speed. At 0 the scene would never go on by itself.</summary>
    const float stillness = 0.02f;

    /// <summary>Of real time, at the battle's usual speed.</summary>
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

    /// <summary>Also when nobody ends the scene in order.</summary>
    protected override void OnDestroy()
    {
        if (isHolding && GameManager.LastInstance is { } game) game.ChangeCutsceneSpeed(1);
    }
}
