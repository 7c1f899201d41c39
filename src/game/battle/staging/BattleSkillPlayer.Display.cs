/*
 * Turns the known result of a skill into voices, motions, effects and gauge changes. Abilities
 * follow one another; within one, the targets start 0.2 seconds apart, run as tasks on the shared
 * host and report back, and the next ability waits for them. The list of fighters who have reacted
 * lives as long as the skill, so somebody reached by several abilities flinches or falls once but
 * still gets every number.
 */
using System.Collections;
using Engine;
using Category = Tessin.CharacterModelLoadProfiles.Category;
using HitEffectType = Tessin.SimulatedTransition.HitEffectType;
using HitType = Tessin.SimulatedTransition.HitType;

namespace Tessin;

// What a skill has done is known; here it is seen, ability by ability.
public sealed partial class BattleSkillPlayer
{
    /// <summary>One skill.</summary>
    sealed class SkillTransitionDisplayer(VeskaCameraController cameraController, SimulatedSkillTransition transition, VeskaBehaviour taskHost)
    {
        public IEnumerator Play()
        {
            // Who has shown a reaction doesn't show another one.
            List<BattleCharacterController> registered = [];
            // Runs beside the first ability as a task of its own; yielding it here would hold the
            // abilities back for 0.3 seconds.
            if (transition.ContainsCriticalHit) taskHost.StartTask(CameraShake());
            foreach (var ability in transition.transitions)
            {
                var manager = new SkillAbilityTransitionDisplayerManager();
                foreach (var (target, transitions) in ability.targetTransitions) Add(target, transitions);
                // Feedback falls on the skill's user and is added after the targets. A user who
                // was also a target is registered by then and shows no second reaction.
                if (ability.feedbackTransition is { } feedback) Add(transition.actor, [feedback]);
                yield return manager.Play();
                yield return Wait.Seconds(0.3);

                void Add(IBattleCharacter character, IReadOnlyList<SimulatedTransition> transitions)
                {
                    var view = (BattleCharacterController)character;
                    // Equality goes by member, so the question is whether this member has reacted,
                    // whichever view stands for it.
                    var isFirst = !registered.Exists(view.Equals);
                    manager.AddDisplayer(new(view, transitions, isFirst, taskHost));
                    if (isFirst) registered.Add(view);
                }
            }
        }

        IEnumerator CameraShake()
        {
            cameraController.StartShakePosition(0.3f, 0.3f);
            yield return Wait.Seconds(0.3);
            cameraController.StopShakePosition();
        }
    }

    /// <summary>One ability. Those whom it reached follow each other closely.</summary>
    sealed class SkillAbilityTransitionDisplayerManager
    {
        readonly List<SkillAbilityTransitionDisplayer> displayers = [];

        public void AddDisplayer(SkillAbilityTransitionDisplayer displayer) => displayers.Add(displayer);

        public IEnumerator Play()
        {
            // Counts finished targets, since the tasks end in no fixed order. Three targets start
            // at about 0, 0.2 and 0.4 seconds; after the last 0.2 the loop below waits for whoever
            // is still busy. An empty list ends at once.
            var completed = 0;
            foreach (var displayer in displayers)
            {
                displayer.Play(() => completed++);
                yield return Wait.Seconds(0.2);
            }
            while (completed < displayers.Count) yield return Wait.NextFrame;
        }
    }

    /// <summary>One ability on one fighter.</summary>
    sealed class SkillAbilityTransitionDisplayer(BattleCharacterController target, IReadOnlyList<SimulatedTransition> transitions, bool playHitMotion, VeskaBehaviour taskHost)
    {
        /// <summary>
        /// Asks the last transition, because a blow in the middle may leave life: with 30 left
        /// after the first and 0 after the second, the fighter falls from the start. The list must
        /// not be empty.
        /// </summary>
        bool Falls => transitions[^1].afterLifePoint < 1;

        public void Play(Action callback)
        {
            taskHost.StartTask(PlayTask());

            IEnumerator PlayTask()
            {
                // Voice, motion, hit effect and revival are shown once, from the first transition;
                // numbers and gauge follow for each transition, one frame apart.
                var first = transitions[0];
                if (playHitMotion)
                {
                    PlayHitVoice(first);
                    MotionOnHit(first);
                }
                ShowHitEffect(first);
                Revive(first);
                foreach (var transition in transitions)
                {
                    ShowDamage(transition);
                    ApplyStatuUI(transition);
                    yield return Wait.NextFrame;
                }
                // The manager waits for this call from each target; a path that left it out would
                // stop the skill's display for good.
                callback();
            }
        }

        void PlayHitVoice(SimulatedTransition first)
        {
            if (target.ModelLoadProfile.Category != Category.Character) return;
            // The first match wins, so the order ranks the cases: a fall drowns out everything, a
            // debuff comes before damage, and a guarded critical hit sounds like a guarded one.
            // Without damage or debuff the list is empty and nobody speaks.
            string[] voices = first switch
            {
                _ when Falls => ["H0125", "H0126"],
                { debuff: not null } => ["H0123", "H0124"],
                { damage: null } => [],
                { isGuard: true } => ["H0117", "H0118"],
                { isCritical: true } => ["H0121", "H0122"],
                { elementsRelative: Elements.Relative.Advantage } => ["H0119", "H0120"],
                _ => ["H0117", "H0118"],
            };
            if (voices.Length > 0) target.PlayVoiceAtRandom(voices);
        }

        void MotionOnHit(SimulatedTransition first)
        {
            // A fall is played even where the transition asks for no hit motion.
            if (Falls) target.PlayMotion("Die");
            else if (first.IsPlayHitMotion) target.PlayMotion(first.isCritical || first.elementsRelative == Elements.Relative.Advantage ? "CriticalDamage" : "Damage");
        }

        void ShowHitEffect(SimulatedTransition first)
        {
            if (first.hitEffectType is not { } type) return;
            // The enum's name becomes part of the effect's name: Guard gives "HitGuard". Renaming
            // a value therefore changes which effect is loaded.
            var name = $"Hit{type}";
            if (type is HitEffectType.Absorption or HitEffectType.Revive) Show(name, target.GetEffectPositionForFoot(0, 0));
            else if (type == HitEffectType.Guard) Show(name, target.GetEffectPositionForForward(0.65f, 1), target.ViewModelInstance!.Transform.WorldRotation);
            else Show(name, target.GetEffectPositionForCamera(0.65f, 1));
        }

        void Revive(SimulatedTransition first)
        {
            // The rules have run through the whole skill before anything is shown, so IsAlive is
            // the final state: somebody raised and felled again by the same skill is not stood up
            // here.
            if (!first.isRevive || !target.Member.IsAlive) return;
            if (target.ModelLoadProfile.Category == Category.Character) target.PlayVoice("H0127", 0);
            target.Revive();
        }

        /// <summary>What only strengthens or weakens has no number.</summary>
        void ShowDamage(SimulatedTransition transition)
        {
            // Resist and Miss are asked first, so they win even if a transition also carries
            // damage or recovery.
            var effect = transition switch
            {
                { hitType: HitType.Resist } => "DamageResist",
                { hitType: HitType.Miss } => "DamageGuard",
                { damage: not null } => "DamageAttack",
                { recover: not null } => "DamageRecoverHp",
                _ => null,
            };
            if (effect != null) Show(effect, target.NumberPosition)?.GetComponent<DamageEffectController>()!.Show(transition);
        }

        void ApplyStatuUI(SimulatedTransition transition)
        {
            var (gauge, member) = (target.StatusUI, target.Member);
            if (gauge == null || transition.hitType != HitType.Hit) return;
            // The share is taken from the transition, not the member, who already stands at the
            // skill's end; this way the gauge moves blow by blow.
            if (transition.IsHpChanged) gauge.UpdateLifePoint(transition.afterLifePointPar);
            // An icon is added only if the member still has that kind of buff, as a later step of
            // the skill may have taken it away. Debuffs below follow the same rule.
            if (transition.buff is { } buff && member.Find(buff.Type) is not null) gauge.AddBuffIcon(buff);
            if (transition.debuff is { } debuff && member.Find(debuff.Type) is not null)
            {
                gauge.AddDebuffIcon(debuff);
                target.BadStatusEffect?.AddBadStatusEffect(debuff.Type);
            }
            gauge.RemoveDebuffIcons(transition.clearDebuffs.Map(cleared => cleared.Type));
            if (transition.reduceBuffDuration > 0) gauge.ReduceBuffsDuration(transition.reduceBuffDuration);
            if (transition.reduceDebuffDuration > 0) gauge.ReduceDebuffsDuration(transition.reduceDebuffDuration);
        }
    }
}
