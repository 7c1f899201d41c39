/*
 * Settles recovery and then poison for one fighter, each first in the rules through BattleFlow and
 * then on screen. The waits depend on what took effect: both together give 0.3 + 0.3 + 0.6 = 1.2
 * seconds, one alone 0.9, and neither none.
 */
using System.Collections;
using Engine;

namespace Tessin;

// What somebody carries heals or hurts at the end of the turn.
public sealed partial class BattleSkillPlayer
{
    public IEnumerator InvokePostContinuingSkill(BattleCharacterController actor)
    {
        var healed = InvokeAutoRecoverHp(actor);
        if (healed) yield return Wait.Seconds(0.3);
        var hurt = InvokePoison(actor);
        if (hurt) yield return Wait.Seconds(0.3);
        if (healed || hurt) yield return Wait.Seconds(0.6);
    }

    static bool InvokeAutoRecoverHp(BattleCharacterController actor)
    {
        // Null from the rules means nothing was recovered; no effect appears then, and the caller
        // skips its waits.
        if (BattleFlow.Recover(actor.Member) is not { } amount) return false;
        CommonEffectResourcesManager.Instance.LoadSystemEffect("DamageRecoverHp")?.Instantiate().GetComponent<RecoverLifePointDamageEffectController>()!.Show(actor, amount);
        Show("HitRecoverHp", actor.GetEffectPositionForCamera(0.65f, 1));
        actor.StatusUI?.UpdateCurrentLifePoint();
        return true;
    }

    static bool InvokePoison(BattleCharacterController actor)
    {
        if (BattleFlow.SufferPoison(actor.Member) is not { } damage) return false;
        CommonEffectResourcesManager.Instance.LoadSystemEffect("DamagePoisonDamage")?.Instantiate().GetComponent<SimpleDamageEffectController>()!.Show(actor, damage);
        actor.StatusUI?.UpdateCurrentLifePoint();
        // IsAlive is read after SufferPoison, so it tells whether this very damage was fatal and
        // picks voices and motion to match.
        actor.PlayVoiceAtRandom(actor.Member.IsAlive ? ["H0117", "H0118"] : ["H0125", "H0126"]);
        actor.PlayMotion(actor.Member.IsAlive ? "Damage" : "Die");
        return true;
    }
}
