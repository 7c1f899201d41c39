/*
 * Turns the ability and target type of a skill into two displays: marks on the fighters, set
 * through the team controllers, and a tray with a row of buttons that serve either side. The show
 * methods add to what is there and clear nothing, so HideTargetMarks has to run before a new skill
 * is shown. Lock comes after them and takes single enemies out again. This class decides nothing
 * about the attack itself; presses go out through the buttons' own events.
 */
using Engine;
using Ability = Tessin.SkillAbilities.Abilities.Type;
using Target = Tessin.SkillAbilities.Targets.Type;

namespace Tessin;

/// <summary>Shows whom the chosen skill can reach: by marks on the field and by a row of buttons, one for each member of the side.</summary>
public sealed class SkillTargetsUIController : VeskaBehaviour
{
    internal BattleTeamsController teamsController = null!;
    internal SkillTargetUIController[] targetButtons = [];
    internal SkillAllTargetController allTargetButton = null!;
    internal Image background = null!;

    protected override void Start() => HideTargetButtons();

    /// <summary>
    /// Clears both sides, whichever the last skill aimed at, and both kinds of mark: the one for
    /// the team and those on its members. The tray goes with them.
    /// </summary>
    public void HideTargetMarks()
    {
        foreach (var side in (BattleTeamController[])[teamsController.Players, teamsController.Enemies])
        {
            side.SetTargetMark(false);
            side.HideMemberTargetMark();
        }
        HideTargetButtons();
    }

    void HideTargetButtons()
    {
        // The buttons are switched off one by one as well as the tray. Show turns on as many as a
        // side has members, so after a side of four a side of two would otherwise keep two old
        // buttons.
        foreach (var button in targetButtons) button.SceneObject.Active = false;
        (allTargetButton.SceneObject.Active, background.SceneObject.Active) = (false, false);
    }

    /// <summary>What is shown of these enemies tells that they can't be chosen now.</summary>
    public void Lock(List<int> positions)
    {
        foreach (var view in teamsController.Enemies.CharacterControllers.FindAll(view => positions.Contains(view.Member.Position)))
        {
            view.HideTargetMark();
            // Positions count from 1 and buttons from 0: position 2 darkens targetButtons[1].
            targetButtons[view.Member.Position - 1].SetOpen(false);
        }
    }

    // On the field

    public void ShowModelTargetMark(BattleMember actor, BattleSkill skill) => ShowModelTargetMark(actor, skill.MainAbility.AbilityType, skill.MainAbility.TargetType);

    public void ShowModelTargetMark(BattleMember actor, Ability ability, Target target)
    {
        var (players, enemies, element) = (teamsController.Players, teamsController.Enemies, actor.ElementType);
        switch (target)
        {
            // Has to stand before the plain case below. Reviving marks the fallen, any other
            // ability the living.
            case Target.SelfTeamMember when ability == Ability.Revive:
                players.ShowNotAliveMemberTargetMark(ability, element, true);
                break;
            case Target.SelfTeamMember:
                players.ShowAliveMemberTargetMark(ability, element, true);
                break;
            case Target.SelfTeam:
                players.SetTargetMark(true);
                break;
            case Target.RivalTeamMember:
                // The same split between fallen and living as for the player's side, then narrowed
                // by FilterProvocation.
                var wanted = ability == Ability.Revive ? enemies.NotAliveCharacterControllers : enemies.AliveCharacterControllers;
                foreach (var view in BattleTeamController.FilterProvocation(wanted)) view.ShowTargetMark(ability, element, true);
                break;
            case Target.RivalTeam:
                enemies.SetTargetMark(true);
                break;
            case Target.Self:
                teamsController.GetCharactersController(actor).ShowTargetMark(ability, element, true);
                break;
            // A target type without a case stops here, rather than leaving the player with a skill
            // that shows no target.
            default: throw new InvalidOperationException($"not support target type: {target}");
        }
    }

    // Buttons

    public void ShowTargetButtons(BattleMember actor, BattleSkill skill) => ShowTargetButtons(actor, skill.MainAbility.AbilityType, skill.MainAbility.TargetType);

    public void ShowTargetButtons(BattleMember actor, Ability ability, Target target)
    {
        var (players, enemies) = (teamsController.Players, teamsController.Enemies);
        switch (target)
        {
            case Target.SelfTeamMember:
                Show(players, IsWanted);
                break;
            case Target.SelfTeam:
                // Just the actor's button is lit, and the button for all carries the actor too.
                // One member is enough, since a skill for the team needs to know the side and not
                // who was touched.
                Show(players, actor.Equals, _ => actor);
                break;
            case Target.RivalTeamMember:
                // While some enemy has provocation, the others stay dark. With enemies A and B
                // alive and B provoking, only B can be pressed.
                Show(enemies, enemies.HasProvocation ? member => member.HasProvocation && IsWanted(member) : IsWanted);
                break;
            case Target.RivalTeam:
                // The last enemy within reach stands for the side. If there is none, the button
                // for all gets null and does nothing.
                Show(enemies, IsWanted, reached => reached.LastOrDefault());
                break;
            case Target.Self:
                Show(players, actor.Equals);
                break;
            default: throw new InvalidOperationException($"not support target type: {target}");
        }

        // For Revive the right side is false, so the fallen match; for other abilities it is true
        // and the living match.
        bool IsWanted(BattleMember member) => member.IsAlive == (ability != Ability.Revive);

        // Fills the tray from one side. The button for all appears when forAll is given, and
        // forAll picks its receiver from the members within reach.
        void Show(BattleTeamController side, Predicate<BattleMember> isReached, Func<List<BattleMember>, BattleMember?>? forAll = null)
        {
            background.SceneObject.Active = true;
            // Buttons are matched to members by index, so a side may not have more members than
            // there are buttons; Build makes four.
            for (var i = 0; i < side.Members.Count; i++)
            {
                targetButtons[i].SceneObject.Active = true;
                // Members out of reach keep their place in the row and are dark, so the order of
                // the buttons stays that of the side.
                targetButtons[i].Set(actor, side.Members[i], ability, isReached(side.Members[i]));
            }
            allTargetButton.SceneObject.Active = forAll != null;
            if (forAll != null) allTargetButton.Set(forAll(side.Members.FindAll(isReached)));
        }
    }

    /// <summary>A tray over the panel; as wide as what lies in it.</summary>
    public static SkillTargetsUIController Build(Widget on, BattleTeamsController teams)
    {
        var tray = on.Picture(Skins.Tray).Sized(600, 198).At(Anchor.Bottom, 0, 520).Named("Targets");
        var row = tray.SceneObject.AddComponent<RowLayout>();
        row.Spacing = 52;
        row.Padding = new(40, 22, 40, 38);
        row.Align = Anchor.Left;
        // The width follows the row, because the number of buttons and the button for all change
        // with the skill.
        tray.Rect.Fit = FitTo.Width;
        // It hides its tray, so it stands beside it.
        var targets = on.Area().Named("SkillTargets").SceneObject.AddComponent<SkillTargetsUIController>();
        (targets.teamsController, targets.background) = (teams, tray);
        targets.targetButtons = [.. Enumerable.Range(0, 4).Select(_ => SkillTargetUIController.Build(tray))];
        var all = tray.Button(Look.Primary.Small.Tall(138), "全体").Sized(154, 138).Named("AllButton");
        targets.allTargetButton = all.SceneObject.AddComponent<SkillAllTargetController>();
        all.Clicked.Wire(targets.allTargetButton.OnClick);
        return targets;
    }
}
