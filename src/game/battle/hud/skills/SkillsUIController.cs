/*
 * Takes the player's choice for one member's turn and reports it as a BattleAction. Show opens the
 * panel and selects slot 1; a pressed skill goes to OnSkillSelected, and a target button or a
 * touched fighter to OnTargetSelected. Guard and burst skip both steps. These paths meet in
 * Decide, which raises OnTargetSelectedHandler. The fields member and position hold who acts and
 * with which slot, and FindTargets is the one rule behind both the touchable fighters and the
 * final targets.
 */
using Engine;
using Target = Tessin.SkillAbilities.Targets.Type;

namespace Tessin;

/// <summary>Lets the player choose what the acting heroine does: first a skill, then whom it meets. Guard and burst need no target.</summary>
public sealed class SkillsUIController : VeskaBehaviour
{
    /// <summary>From under the screen up to the highest target.</summary>
    const float height = 740;

    internal List<SkillUIController> skillUIControllers = [];
    internal BurstUIController burstUIController = null!;
    internal SkillDescriptionUIController skillDescriptionUIController = null!;
    internal TouchTagEvent touchEvent = null!;
    internal BattleTeamsController teamsController = null!;
    internal SkillTargetsUIController targetsUIController = null!;

    public readonly GameEvent<BattleAction> OnTargetSelectedHandler = new();
    public readonly GameEvent<BattleMember, BattleSkill> OnSelectedSkillChangedHandler = new();
    public readonly GameEvent<int> OnSkillSelectedHandler = new();

    /// <summary>
    /// Null while the panel is closed. The handlers check it first, so late presses and touches
    /// come to nothing.
    /// </summary>
    BattleMember? member;
    BattleTeam? team;
    /// <summary>
    /// The chosen slot, counted from 1. It holds a slot that has a skill, since OnSkillSelected
    /// checks this before Select.
    /// </summary>
    int position;
    SystemConfiguration configuration = null!;

    public BurstUIController BurstUI => burstUIController;

    /// <summary>Nobody at these positions can be chosen, on either side.</summary>
    public List<int>? LockedEnemyPositions
    {
        get;
        set
        {
            // Kept even while the panel is closed, as FindTargets reads it when the next member is
            // shown.
            field = value;
            if (member == null) return;
            targetsUIController.Lock(value ?? []);
            // The colliders have to follow the new lock too, or a locked fighter would still catch
            // touches meant for somebody behind.
            FitTouches(member);
        }
    }

    protected override void Start()
    {
        configuration = SceneComponentManager.Get<SystemConfigurations>().LoadOrException();
        // The battle may have opened it before its first frame.
        if (member == null) Hide();
    }

    /// <summary>
    /// The member needs a skill at position 1; SetUpSkills throws without one. Slots 2 and 3 may be
    /// empty.
    /// </summary>
    public void Show(BattleMember member)
    {
        (this.member, team) = (member, teamsController.GetTeam(member));
        Motion.SlideIn(this, height);
        burstUIController.Show(team, member);
        SetUpSkills(member);
        touchEvent.Enabled = true;
    }

    void SetUpSkills(BattleMember actor)
    {
        foreach (var button in skillUIControllers)
        {
            button.SetSelected(false);
            if (actor.GetSkillAtPosition(button.no).OrNull() is { } skill) button.SetSkill(actor, skill);
            else button.ToEmpty();
        }
        var first = actor.GetSkillAtPosition(1).GetOrException();
        skillDescriptionUIController.Show(first);
        // Old marks go before the new ones are set. The target buttons stay hidden here and come
        // up when the player presses a skill.
        targetsUIController.HideTargetMarks();
        Select(actor, 1);
        targetsUIController.ShowModelTargetMark(actor, first);
        OnSelectedSkillChangedHandler.Invoke(actor, first);
    }

    public void Hide()
    {
        // Cleared first, so that nothing can be chosen while the panel slides out.
        member = null;
        touchEvent.Enabled = false;
        targetsUIController.HideTargetMarks();
        Motion.SlideOut(this, height);
    }

    void Select(BattleMember actor, int position)
    {
        this.position = position;
        foreach (var button in skillUIControllers) button.SetSelected(button.no == position);
        // Whom the touches reach depends on the slot just stored, so this follows the change of
        // position.
        FitTouches(actor);
    }

    /// <summary>Heroines stand before their enemies: whom the skill can't reach lets touches through.</summary>
    void FitTouches(BattleMember actor)
    {
        var ability = actor.GetSkillAtPosition(position).GetOrException().MainAbility;
        foreach (var side in (BattleTeamController[])[teamsController.Players, teamsController.Enemies])
            foreach (var view in side.CharacterControllers)
                if (view.GetComponent<BoxCollider>() is { } touch) touch.Enabled = FindTargets(actor, ability, view.Member).Count > 0;
    }

    public void OnSkillSelected(int no)
    {
        // Reads as: nobody acts, or the actor is sealed and the slot isn't 1. The slot's button is
        // dark by then too, but this holds for other callers as well.
        if (member is not { } actor || actor.HasBadStateSealed && no != 1) return;
        if (actor.GetSkillAtPosition(no) is not { IsDefined: true } found)
        {
            Log.Info("selected skill not found.");
            return;
        }
        var skill = found.Get();
        skillDescriptionUIController.Show(skill);
        targetsUIController.HideTargetMarks();
        // A resting skill can be read but not selected. With slot 1 selected, pressing a resting
        // slot 2 shows the words of slot 2 while position stays 1.
        if (!skill.CanUse) return;
        Select(actor, no);
        targetsUIController.ShowModelTargetMark(actor, skill);
        targetsUIController.ShowTargetButtons(actor, skill);
        OnSelectedSkillChangedHandler.Invoke(actor, skill);
        OnSkillSelectedHandler.Invoke(no);
    }

    /// <summary>Somebody on the field was touched.</summary>
    public void OnTargetSelected(SceneObject touched)
    {
        // Sounds before the checks, so a touch that leads to nothing is heard too.
        AudioManager.Instance.PlaySE(SEKey.SE_common003);
        if (member == null) Log.Info("on selected. but actor character is null.");
        else if (touched.GetComponent<BattleCharacterController>() is not { } view) Log.Info("on selected. but selected character is null.");
        else OnTargetSelected(view.Member);
    }

    public void OnTargetSelected(BattleMember chosen)
    {
        if (member is not { } actor) return;
        var skill = actor.GetSkillAtPosition(position).GetOrException();
        if (!skill.CanUse)
        {
            Log.Info("this skill can not use.");
            return;
        }
        var targets = FindTargets(actor, skill.MainAbility, chosen);
        // Out of reach: nothing is decided and the player can choose again.
        if (targets.Count == 0) return;
        // What the action adds to the burst gauge is looked up by slot, not by skill.
        Decide(new(targets, skill, configuration.GetAdditionalBurstGaugeValue(position)));
    }

    /// <summary>Nobody when the skill can't reach the chosen one.</summary>
    List<BattleMember> FindTargets(BattleMember actor, FixedSkillAbility ability, BattleMember chosen)
    {
        // Comes before the other rules. Without a list the comparison gives false and nobody is
        // locked.
        if (LockedEnemyPositions?.Contains(chosen.Position) == true) return [];
        var wantsAlive = ability.AbilityType != SkillAbilities.Abilities.Type.Revive;
        // Matters for single targets. For Revive wantsAlive is false, so a fallen heroine with
        // IsAlive false matches and a living one doesn't.
        var isWanted = chosen.IsAlive == wantsAlive;
        var enemies = teamsController.Enemies;
        return ability.TargetType switch
        {
            Target.SelfTeamMember => chosen.IsPlayer && isWanted ? [chosen] : [],
            Target.SelfTeam => chosen.IsPlayer ? Wanted(teamsController.Players) : [],
            Target.RivalTeamMember => chosen.IsEnemy && isWanted && (!enemies.HasProvocation || chosen.HasProvocation) ? [chosen] : [],
            Target.RivalTeam => chosen.IsEnemy ? Wanted(enemies) : [],
            Target.Self => chosen.Equals(actor) ? [actor] : [],
            _ => throw new InvalidOperationException("not support target type: " + ability.Target),
        };

        // For a whole side the chosen one just tells which side is meant. Touching a fallen
        // heroine with a healing skill for the team still gives the living members.
        List<BattleMember> Wanted(BattleTeamController side) => wantsAlive ? side.AliveMembers : side.NotAliveMembers;
    }

    public void OnGuardSelected()
    {
        if (member is { } actor) Decide(new(actor, BattleSkill.CreateGuardSkill(), configuration.AdditionalBurstGaugeValueAtDefense));
    }

    /// <summary>Empties the gauge.</summary>
    public void OnBurstSelected()
    {
        // The amount is negative: a gauge of 100 adds -100 and ends at 0. The team is set here,
        // because Show stores it together with the member.
        if (member != null) Decide(new(teamsController.Enemies.AliveMembers, BattleSkill.CreateBurstSkill(), -team!.BurstGaugeValue));
    }

    /// <summary>
    /// Clears the marks but leaves the panel open and the member set; closing it is up to whoever
    /// calls Hide.
    /// </summary>
    void Decide(BattleAction action)
    {
        targetsUIController.HideTargetMarks();
        OnTargetSelectedHandler.Invoke(action);
    }

    /// <summary>At the foot of the screen. Touches on the field are taken by tag.</summary>
    public static SkillsUIController Build(Widget on, BattleTeamsController teams, Camera camera, string fighterTag)
    {
        var ground = on.Area().Cover().Named("SkillPanel");
        var skills = ground.SceneObject.AddComponent<SkillsUIController>();
        (skills.teamsController, skills.targetsUIController) = (teams, SkillTargetsUIController.Build(ground, teams));
        var panel = ground.BattlePanel().Sized(1080, 540).At(Anchor.Bottom, 0, -16);
        skills.skillDescriptionUIController = SkillDescriptionUIController.Build(panel);
        // The slots lie at 34, 268 and 502. They are 206 wide, which leaves 28 between them and
        // puts the third one's end at 708, before the burst button at 748.
        skills.skillUIControllers = [.. Enumerable.Range(1, 3).Select(no => SkillUIController.Build(panel, no).At(no * 234 - 200, 252))];
        skills.burstUIController = BurstUIController.Build(panel).At(748, 214);
        skills.touchEvent = new SceneObject("Touches").AddComponent<TouchTagEvent>();
        (skills.touchEvent.targetCamera, skills.touchEvent.targetName, skills.touchEvent.Enabled) = (camera, fighterTag, false);

        foreach (var skill in skills.skillUIControllers) skill.OnSelectedHandler.Wire(skills.OnSkillSelected);
        // These buttons pass a BattleMember and so meet that form of OnTargetSelected; the touches
        // below pass the object that was hit and go through the other form first.
        foreach (var target in skills.targetsUIController.targetButtons) target.OnClickEventHandler.Wire(skills.OnTargetSelected);
        skills.targetsUIController.allTargetButton.OnClickEventHandler.Wire(skills.OnTargetSelected);
        skills.touchEvent.onHit.Wire(skills.OnTargetSelected);
        skills.burstUIController.OnGuardSelectedHandler.Wire(skills.OnGuardSelected);
        skills.burstUIController.OnBurstSelectedHandler.Wire(skills.OnBurstSelected);
        return skills;
    }
}
