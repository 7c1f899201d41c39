using System.Collections;
using System.Numerics;
using Engine;

namespace Tessin;

/// <summary>Carries out a chosen skill: first by the rules, on the battle's worker, then for the eye.</summary>
public sealed partial class BattleSkillPlayer : VeskaBehaviour
{
    internal BattleTeamsController teamsController = null!;
    internal VeskaCameraController cameraController = null!;

    /// <summary>What it does to everybody comes back on the main thread.</summary>
    public void InvokeSkill(ThreadManager thread, BattleFlow flow, BattleCharacterController actor, List<BattleCharacterController> supporters, BattleSkill skill,
        List<BattleCharacterController> mainTargets, Action<SimulatedSkillTransition> onFinish)
    {
        if (!actor.Member.IsAlive) throw new InvalidOperationException("this character is not alive.");
        if (!actor.Member.HasSkill(skill)) throw new InvalidOperationException($"don't have skill. id: {skill.Id}");
        var (own, rival) = (teamsController.GetTeamController(actor.Member), teamsController.GetRivalTeamController(actor.Member));
        StartTask(Invoke());

        IEnumerator Invoke()
        {
            var (result, answered) = ((SimulatedSkillTransition?)null, false);
            thread.Request(this, () => flow.InvokeSkill(actor, supporters, skill, mainTargets, own.CharacterControllers, rival.CharacterControllers),
                answer => (result, answered) = (answer as SimulatedSkillTransition, true));
            while (!answered) yield return Wait.NextFrame;
            // The last saved turn is whole; the battle goes on from there.
            onFinish(result ?? throw new InvalidOperationException($"The skill {skill.Id} could not be worked out."));
        }
    }

    public IEnumerator DisplaySkillTransitions(SimulatedSkillTransition transition) => new SkillTransitionDisplayer(cameraController, transition, this).Play();

    /// <summary>Effects end by themselves. One that the bundle lacks is left out.</summary>
    static SceneObject? Show(string systemEffect, Vector3 at, Quaternion? rotation = null) =>
        CommonEffectResourcesManager.Instance.LoadSystemEffect(systemEffect)?.Instantiate(at, rotation ?? Quaternion.Identity);
}
