using System.Collections;
using Engine;

namespace Tessin;

/// Stages what fighters do. So far their own movements tell it; the films of skills, waves and ends are still to come.
public sealed class BattleCutsceneController : VeskaCutsceneController
{
    internal BattleTeamsController teamsController = null!;

    public IEnumerator PlaySkill(BattleCharacterController skillUser, List<BattleCharacterController> supporters, BattleSkill skill,
        List<BattleCharacterController> manualTargets, SimulatedSkillTransition transition)
    {
        foreach (var actor in supporters.Prepend(skillUser)) actor.PlayMotion(MotionOf(skill.CutSceneType));
        yield return Wait.Seconds(0.5);
    }

    static string MotionOf(Skills.Cutscenes.Type type) => type switch
    {
        Skills.Cutscenes.Type.AttackAllA or Skills.Cutscenes.Type.AttackAllB or Skills.Cutscenes.Type.AttackAllC => "AttackAll",
        Skills.Cutscenes.Type.SupportA or Skills.Cutscenes.Type.SupportB or Skills.Cutscenes.Type.SpecialSupport => "Support",
        Skills.Cutscenes.Type.DisturbA or Skills.Cutscenes.Type.DisturbB or Skills.Cutscenes.Type.SpecialDisturb => "Disturb",
        Skills.Cutscenes.Type.SpecialAttack => "Special",
        Skills.Cutscenes.Type.MemorialBurst => "Burst",
        _ => type.ToString(),
    };

    public void PlayBattleStart(BattleCharacterController characterController, Action onFinish) => Greet(characterController, "BattleStart", onFinish);
    public void PlayWaveStart(List<BattleCharacterController> players, Action onFinish) => Greet(players[0], "BattleStart", onFinish);
    public void PlayWinner(BattleCharacterController finisher, Action<SceneObject> onFinish) => Greet(finisher, "Win", () => onFinish(finisher.SceneObject));
    public void PlayLoser(BattleCharacterController finisher, Action<SceneObject> onFinish) => Greet(finisher, "Lose", () => onFinish(finisher.SceneObject));

    void Greet(BattleCharacterController star, string motion, Action onFinish)
    {
        star.PlayMotion(motion);
        WaitAction(1.2f, onFinish);
    }
}
