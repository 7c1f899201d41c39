/*
 * Carries one turn from its actor to its fallen. Progress starts the turn and names the actor; the
 * player's panel or ThinkAI decides an action, which ProcessAction plays, while a lost turn goes
 * through ProcessEmptyAction. PostProcessAction then settles lasting effects and saves, and
 * ProcessTerminate takes leave of the fallen. The steps hand over through events to the state
 * machine and share currentActor, decidedAction and alreadyDiedMember, so their order matters.
 */
using System.Collections;
using Engine;

namespace Tessin;

// A turn, from who acts to who has fallen.
public sealed partial class BattleController
{
    /// <summary>However quickly an opponent knows what to do, the player sees whose turn it is.</summary>
    const float thinkingSeconds = 1;

    bool isPlayerAuto;
    BattleCharacterController? currentActor;
    BattleAction? decidedAction;
    /// <summary>
    /// Who was down when the turn began. FindNewDiedCharacters leaves these out, so nobody takes
    /// leave twice.
    /// </summary>
    List<BattleMember> alreadyDiedMember = [];

    public bool IsPlayerAuto() => isPlayerAuto;
    public bool CurrentActorMemberIsPlayer() => CurrentMember.IsPlayer;

    /// <summary>Begins the next turn. Paralysis and sleep cost it.</summary>
    public void Progress()
    {
        userUIController.TurnsUI.ResetSimulated();
        // Taken before the turn starts, so that anybody who falls from here on counts as newly
        // fallen.
        alreadyDiedMember = MergeCharacters(teamsController.Enemies.NotAliveMembers, teamsController.Players.NotAliveMembers);
        var (actor, isLost) = flow.StartTurn();
        // Rendered after StartTurn, so the row shows the queue as the new turn has left it.
        userUIController.TurnsUI.Render([.. situation.CTBQueue!.Entries]);
        currentActor = teamsController.GetCharactersController(actor);
        currentActor.StatusUI?.UpdateContinuingSkillIcons();
        currentActor.BadStatusEffect?.UpdateCurrent();
        currentActor.ApplyIdleMotion();
        currentActor.SetStandBy(true);
        snapshotController.Show(currentActor);
        fsm.Send(isLost ? "DECIDE_ACTOR_TO_SKIP" : "DECIDE_ACTOR_TO_ACTION");
    }

    public static List<BattleMember> MergeCharacters(List<BattleMember> p, List<BattleMember> e) => [.. p, .. e];

    // The choice

    public void OpenSkillsView()
    {
        userUIController.SkillsUI.Show(CurrentMember);
        cameraController.SetPanel(true);
    }

    public void CloseSkillsView()
    {
        userUIController.SkillsUI.Hide();
        cameraController.SetPanel(false);
    }

    public void OnSelectedSkillChanged(BattleMember member, BattleSkill skill) => RenderSimulateTurnsUI(member, skill);

    public void OnSkillAndTargetSelected(BattleAction action)
    {
        // Stored before the event, because ProcessAction throws when it finds no action.
        decidedAction = action;
        fsm.Send("DECIDE_ACTION");
    }

    /// <summary>Where the member would stand in the row after this skill.</summary>
    public void RenderSimulateTurnsUI(BattleMember member, BattleSkill skill) =>
        userUIController.TurnsUI.RenderSimulated(member, situation.CTBQueue!.Simulation(member, skill.Weight).FindIndex(entry => entry.Member.Equals(member)));

    public IEnumerator ThinkAI()
    {
        var member = CurrentMember;
        if (!member.IsAlive)
        {
            Log.Info("actor is dead");
            yield break;
        }
        BattleAction? action = null;
        // The thinking is handed to battleSubThread, and the answer comes back through the
        // callback. The loop below watches the action variable for it.
        battleSubThread!.Request(this, () => flow.Think(member), answer =>
        {
            if (answer == null) Log.Error($"No action was found for {member.MemberType} {member.Position}; it guards.");
            // No answer, or one that isn't a BattleAction, becomes a guard, so the turn can't hang
            // for want of a choice.
            action = answer as BattleAction ?? new(member, BattleSkill.CreateGuardSkill(), 0);
            RenderSimulateTurnsUI(member, action.Skill);
        });
        // Both conditions must be met: an answer after 0.2 seconds is held back until one second
        // has passed, an answer after 3 seconds is played at once.
        var start = Time.Now;
        while (action == null || Time.Now <= start + thinkingSeconds) yield return Wait.NextFrame;
        OnSkillAndTargetSelected(action);
    }

    // The action

    public IEnumerator ProcessAction()
    {
        var (action, actor) = (decidedAction ?? throw new InvalidOperationException("no action was decided."), currentActor!);
        actor.SetStandBy(false);
        snapshotController.Hide();
        var targets = action.Targets.Map(teamsController.GetCharactersController);
        // Paying comes before the skill is invoked, as it also returns the supporters who take
        // part in it.
        var supporters = flow.PayForAction(actor.Member, action).Map(teamsController.GetCharactersController);
        SimulatedSkillTransition? transition = null;
        // The result is worked out before anything is shown: the cut-scene and the display after
        // it both read the same transition.
        skillPlayer.InvokeSkill(battleSubThread!, flow, actor, supporters, action.Skill, targets, result => transition = result);
        while (transition == null) yield return Wait.NextFrame;
        action.Skill.SetRecast();
        yield return cutsceneController.PlaySkill(actor, supporters, action.Skill, targets, transition);
        yield return Wait.Seconds(0.1);
        yield return skillPlayer.DisplaySkillTransitions(transition);
        fsm.Send("FINISH_ACTION");
    }

    /// <summary>A lost turn.</summary>
    public IEnumerator ProcessEmptyAction()
    {
        yield return Wait.Seconds(1);
        currentActor!.SetStandBy(false);
        snapshotController.Hide();
        // Takes the place of PayForAction: no skill is used and decidedAction isn't read.
        flow.LoseTurn(CurrentMember);
        fsm.Send("FINISH_ACTION");
    }

    /// <summary>Every finished turn lies on the disk before the next one begins.</summary>
    public IEnumerator PostProcessAction()
    {
        // Lasting skills act first, then the effects run down, then the views are refreshed.
        // Saving comes last, so the file holds the turn with all its consequences.
        yield return skillPlayer.InvokePostContinuingSkill(currentActor!);
        BattleFlow.RunDownEffects(CurrentMember);
        ApplyAllMembersStatusAndBadStatusAndIdleMotion();
        // Cleared by the callback. Until then no event goes out, so no next turn changes the
        // situation while it is being written.
        var saving = true;
        battleSubThread!.Request(this, Save, _ => saving = false);
        while (saving) yield return Wait.NextFrame;
        fsm.Send("FINISH_POST_ACTION");

        object? Save()
        {
            situations.Save(situation);
            // The request wants an answer, but the callback ignores it and takes only its arrival
            // as the sign.
            return true;
        }
    }

    /// <summary>Who plays at a higher speed doesn't wait for farewells when nobody has fallen.</summary>
    public bool CanHurryOn() => GameManager.Instance.GameSpeed > 1 && FindNewDiedCharacters().Count == 0;

    /// <summary>The fallen take their leave one after another.</summary>
    public IEnumerator ProcessTerminate()
    {
        // Collected once, before anybody is taken away. The same list sets the wait at the end:
        // two fallen take 2 × 0.4 + 1 = 1.8 seconds, none takes 0.3.
        var fallen = FindNewDiedCharacters();
        foreach (var view in fallen)
        {
            view.Terminate();
            // Out of the queue, the fallen get no further turn.
            situation.CTBQueue!.RemoveEntry(view.Member);
            yield return Wait.Seconds(0.4);
        }
        yield return Wait.Seconds(fallen.Count > 0 ? 1 : 0.3);
        fsm.Send("FINISH_TERMINATE");
    }

    /// <summary>
    /// Enemies come first, and ProcessTerminate takes them away in this order.
    /// </summary>
    public List<BattleCharacterController> FindNewDiedCharacters() =>
        [.. teamsController.Enemies.NotAliveCharacterControllers.Concat(teamsController.Players.NotAliveCharacterControllers).Where(view => !alreadyDiedMember.Contains(view.Member))];

    /// <summary>Nobody loses a lesson: everybody gets up again.</summary>
    public void RevivePlayers()
    {
        // The situation goes first, so the views and the status display are brought up to date
        // from members who are alive again.
        situation.RevivePlayers();
        foreach (var view in teamsController.Players.CharacterControllers) view.Revive();
        teamsController.Players.UpdateStatusUI();
    }
}
