/*
 * Takes a fighter's view into defeat and back. ToTerminated sets the end state in one step, while
 * TerminateTask and ReviveTask play the way there over several frames. A monster's defeat switches
 * its model off, and SetVisibility reads that flag to keep it away until ReviveTask switches it on
 * again.
 */
using System.Collections;
using Engine;

namespace Tessin;

// Defeat and return.
public partial class BattleCharacterController
{
    /// <summary>The end of a defeat, at once: a battle taken up again begins with it.</summary>
    public void ToTerminated()
    {
        if (Member.IsAlive) return;
        HideStatus();
        // A normalized time of 1 is the end of the motion, so nobody is seen falling again.
        Animator.Play("Die", normalizedTime: 1);
        if (IsHeroine) PlayDeadFacial();
        else ViewModelInstance!.Active = false;
    }

    public void Terminate() => StartTask(TerminateTask());

    /// <summary>Heroines stay where they fell; monsters vanish and leave what they carried.</summary>
    public IEnumerator TerminateTask()
    {
        HideStatus();
        if (IsHeroine)
        {
            PlayDeadFacial();
            yield break;
        }
        Fade!.FadeOut(0.5f);
        // Shorter than the 0.5 given to the fade, so the effect starts before the fade has run its
        // length.
        yield return Wait.Seconds(0.4);
        EffectTerminate();
        ViewModelInstance!.Active = false;
        yield return ShowDropItemTask();
    }

    public void EffectTerminate() => terminateEffectTemplate.Instantiate(Transform);

    IEnumerator ShowDropItemTask()
    {
        if (!Member.DropItem.IsDefined) yield break;
        // Hung on the fighter's own object, because its model has just been switched off and would
        // hide the drop.
        GetDropItemTemplate(Member.DropItem.Get()).Instantiate(Transform);
        yield return Wait.Seconds(0.5);
    }

    Template GetDropItemTemplate(DropItem drop) =>
        drop.KindType == Rewards.Kind.Type.Gold ? goldTemplate
        : SceneComponentManager.Get<BattleCommonService>().GetDropItemRarity(drop) switch
        {
            < 3 => treasureBoxTemplate1,
            3 => treasureBoxTemplate2,
            _ => treasureBoxTemplate3,
        };

    public void Revive() => StartTask(ReviveTask());

    IEnumerator ReviveTask()
    {
        // A fallen heroine is still visible and fades out before her pose changes; a monster's
        // model only has to be switched on. Both then fade in.
        if (IsHeroine) yield return Run(done => Fade!.FadeOut(0.3f, done));
        else ViewModelInstance!.Active = true;
        PlayBattleFacial();
        ApplyIdleMotion();
        PlayDefaultMotion();
        yield return Run(done => Fade!.FadeIn(0.3f, done));
        ShowStatus();

        // Makes a callback something to wait for; a fade that is over at once costs no frame.
        static IEnumerator Run(Action<Action> fade)
        {
            var over = false;
            fade(() => over = true);
            while (!over) yield return Wait.NextFrame;
        }
    }
}
