/*
 * Drives the battle interface as a player would and checks what it shows and what it decides. The
 * constructor registers icons and settings, builds two teams of three and puts them on a HudStage;
 * each BattleAction the skills panel decides on lands in a list that the tests read. Tests change
 * the members directly, call Show or an update method so that the interface takes the change in,
 * and let frames or seconds pass where something moves or is destroyed. The last tests work on a
 * single status gauge made from its template.
 */
using Engine;
using static Tessin.SkillAbilities;
using static Tessin.Tests.HudStage;
using Element = Tessin.Elements.Type;

namespace Tessin.Tests;

public class HudTests : CardTest
{
    /// <summary>
    /// The buff icons are generated from the enum, so a new buff type has one without an edit here;
    /// of the debuffs only Poison is listed.
    /// </summary>
    static readonly string icons = $$"""{"mainAbilities":[{"ability":"Attack","type":"Common","baseIcon":"hit"},{"ability":"Revive","type":"Common","baseIcon":"heal"}],"buffs":[{{string.Join(',', Enum.GetNames<Buffs.Type>().Select(buff => $$"""{"buff":"{{buff}}","icon":"up"}"""))}}],"debuffs":[{"debuff":"Poison","icon":"poison"}]}""";

    /// <summary>
    /// Stands in for SystemConfiguration when packed: the field names must match its own, as the
    /// packed values are unpacked into that type. The four numbers come back in the tests as an
    /// action's gauge value, such as 5 for a guard and 10 for skill 1.
    /// </summary>
    sealed class Settings
    {
        public int additionalBurstGaugeValueAtDefense = 5, additionalBurstGaugeValueAtSkill1 = 10, additionalBurstGaugeValueAtSkill2 = 15, additionalBurstGaugeValueAtSkill3 = 20;
    }

    readonly BattleTeam players, enemies;
    readonly HudStage stage;
    readonly List<BattleAction> decided = [];

    SkillsUIController Skills => stage.Hud.SkillsUI;
    BattleMember Actor => players.Members[0];

    public HudTests()
    {
        Resources.Register("Jsons/Common/Skill/skillIcon", () => icons);
        Bundle("personal/monster_parts/0000000001", b => b.AddSprite("target_icon_01", Png()));
        SceneComponentManager.Get<SystemConfigurations>().Save(Packer.Unpack<SystemConfiguration>(Packer.Pack(new Settings()))!);
        players = new([Heroine(1, Skill(Targets.Type.RivalTeamMember), Skill(Targets.Type.RivalTeam), Skill(Targets.Type.RivalTeam, recast: 3)), Heroine(2), Heroine(3)], 0);
        enemies = new([Monster(1), Monster(2, Element.Air), Monster(3, Element.Water)], 0);
        // Icons, sprite and settings are registered before this, so that they are there when the
        // interface is built.
        stage = new(players, enemies);
        // Any choice that passes the panel's checks ends up here; an empty list therefore means
        // that the choice was refused.
        Skills.OnTargetSelectedHandler.Add(decided.Add);
        Frames(1);
    }

    // Who acts when

    [Fact]
    public void The_row_of_turns_follows_the_queue()
    {
        var turns = stage.Hud.TurnsUI;
        var queue = new CTBQueue();
        queue.Initialize([.. players.Members, .. enemies.Members], [.. players.Members, .. enemies.Members]);
        var order = queue.ForwardTime();
        turns.Render(order);
        // They come in from beyond the edge, as many places as are seen.
        Assert.Equal([1050, 1190, 1330, 1470, 1610, 1750], Places());
        // Half a second is enough for the row to come to rest: the first cell at 50, the next 160
        // further on, the others 140 apart.
        Run(0.5f);
        Assert.Equal([50, 210, 350, 490, 630, 770], Places());
        Assert.Equal([true, false, false, false, false, false], Grounds().Select(ground => ground.IsFocused));

        // One heroine falls and the first in the row is sent back by 10000, so the next order has
        // five entries and another leader.
        players.Members[1].ReduceHp(9999);
        queue.MarkAct(order[0].Member, 10000);
        turns.Render(queue.ForwardTime());
        Run(0.4f);
        // At 0.4 seconds the row still has six grounds; the surplus one is gone by 0.7.
        Assert.Equal(6, Grounds().Count);
        Run(0.3f);
        // Sorted, because cells that have moved need not be children in the order in which they
        // are seen.
        Assert.Equal([50, 210, 350, 490, 630], Places().Order());
        Assert.Equal(50, Assert.Single(Grounds(), ground => ground.IsFocused).RectTransform!.AnchoredPosition.X);

        // After a reset the row is filled from nothing: five grounds, and none left over from
        // before.
        turns.Initialize();
        turns.Render(queue.ForwardTime());
        Frames(1);
        Assert.Equal(5, Grounds().Count);

        List<float> Places() => [.. turns.mainContainer.Transform.Children.Select(cell => MathF.Round(((RectTransform)cell).AnchoredPosition.X))];
        List<TurnCellBgUIController> Grounds() => [.. turns.mainBgContainer.GetComponentsInChildren<TurnCellBgUIController>()];
    }

    /// <summary>
    /// The mark stands halfway between the resting places of its neighbours: index 0 gives (50 +
    /// 210) / 2 = 130, index 1 gives (210 + 350) / 2 = 280. Index -1 lies half a step of 140 before
    /// the first, 50 - 70 = -20, and index 5 is held back by the limit of 400 set in the test.
    /// </summary>
    [Theory]
    [InlineData(-1, -20)]
    [InlineData(0, 130)]
    [InlineData(1, 280)]
    [InlineData(5, 400)]
    public void The_turn_after_a_skill_stands_between_two_others(int index, float x)
    {
        var turns = stage.Hud.TurnsUI;
        turns.subCellMaxX = 400;
        turns.RenderSimulated(Actor, index);
        // Rendered twice on purpose: the second call must replace the first cell, or Assert.Single
        // fails.
        turns.RenderSimulated(Actor, index);
        Frames(1);
        Assert.Equal(x, Assert.IsType<RectTransform>(Assert.Single(turns.subContainer.Transform.Children)).AnchoredPosition.X);
    }

    // What she does, and to whom

    [Theory]
    [InlineData(Targets.Type.RivalTeamMember, "e2", "e2")]
    [InlineData(Targets.Type.RivalTeamMember, "p2", "")]
    [InlineData(Targets.Type.RivalTeam, "e2", "e1 e2")]
    [InlineData(Targets.Type.SelfTeamMember, "p2", "p2")]
    [InlineData(Targets.Type.SelfTeamMember, "e2", "")]
    [InlineData(Targets.Type.SelfTeamMember, "p3", "")]
    [InlineData(Targets.Type.SelfTeam, "p1", "p1 p2")]
    [InlineData(Targets.Type.Self, "p1", "p1")]
    [InlineData(Targets.Type.Self, "p2", "")]
    [InlineData(Targets.Type.SelfTeamMember, "p3", "p3", Abilities.Type.Revive)]
    [InlineData(Targets.Type.SelfTeamMember, "p2", "", Abilities.Type.Revive)]
    [InlineData(Targets.Type.SelfTeam, "p1", "p3", Abilities.Type.Revive)]
    [InlineData(Targets.Type.RivalTeamMember, "e2", "", Abilities.Type.Attack, true)]
    [InlineData(Targets.Type.RivalTeamMember, "e1", "e1", Abilities.Type.Attack, true)]
    [InlineData(Targets.Type.RivalTeam, "e2", "e1 e2", Abilities.Type.Attack, true)]
    public void A_skill_reaches_whom_it_is_made_for(Targets.Type target, string chosen, string reached, Abilities.Type ability = Abilities.Type.Attack, bool provoked = false)
    {
        // The third of each team is down in every row, so p3 can be reached by Revive only and e3
        // is missing from "e1 e2". With provocation on e1, a single blow can reach nobody but e1,
        // while a blow against the whole team still takes in e2.
        players.Members[2].ReduceHp(9999);
        enemies.Members[2].ReduceHp(9999);
        if (provoked) enemies.Members[0].AddBuff(new(Buffs.Type.Provocation, 0, 2));
        // Replaced before Show, which sets up the colliders for the skill.
        Actor.Skills[0] = new(Skill(target, ability));
        Skills.Show(Actor);
        // Others let touches through to who stands behind them.
        Assert.Equal(reached != "", stage.Teams.GetCharactersController(Find(chosen)).GetComponent<BoxCollider>()!.Enabled);
        Skills.OnTargetSelected(Find(chosen));
        Assert.Equal(reached, string.Join(' ', decided.SelectMany(action => action.Targets).Select(member => $"{(member.IsPlayer ? 'p' : 'e')}{member.Position}")));
        if (reached != "") Assert.Equal(10, decided[0].AdditionalBurstGaugeValue);

        // Its marks and buttons offer nobody else.
        Skills.OnSkillSelected(1);
        // A button counts as open only if it is both visible and interactable. Skill numbers start
        // at 1, so the call above selects Skills[0].
        var open = Skills.targetsUIController.targetButtons.Where(button => button.SceneObject.Active && button.GetComponent<Button>()!.Interactable).ToList();
        var marks = SceneObject.FindAll<TargetMarkUIController>().Count(mark => !mark.IsDestroyed);
        // Skills for a whole team put no marks on single fighters; for the others there is one
        // mark to each open button.
        Assert.Equal(target is Targets.Type.RivalTeam or Targets.Type.SelfTeam ? 0 : open.Count, marks);
        decided.Clear();
        open.ForEach(button => button.OnClick());
        Assert.Equal(open.Count, decided.Count);
        // When nothing was to be reached, buttons may still be open for others: with
        // RivalTeamMember and p2 they offer e1 and e2, but no action may contain p2.
        Assert.Equal(reached != "", open.Count > 0 && (target is Targets.Type.RivalTeam or Targets.Type.SelfTeam || decided.Exists(action => action.Targets.Contains(Find(chosen)))));

        // Turns "e2" into enemies.Members['2' - '1'], that is index 1; the digit is the position,
        // which starts at 1.
        BattleMember Find(string name) => (name[0] == 'p' ? players : enemies).Members[name[1] - '1'];
    }

    [Fact]
    public void What_cannot_be_used_decides_nothing()
    {
        Actor.Skills[2].SetRecast();
        Skills.Show(Actor);
        Skills.OnSkillSelected(3);
        // The third skill has just been used, so 3 of 3 turns remain, and the selection stays on
        // the first skill.
        Assert.Equal(("3", "3", true), (Skills.skillUIControllers[2].recastCurrentValue.Text, Skills.skillUIControllers[2].recastMaxValue.Text, Skills.skillUIControllers[0].selectedImage.Enabled));
        // Sealed leaves only the first skill. Selecting the second or the burst must do nothing,
        // just as their buttons are off.
        Actor.AddDebuff(new(Debuffs.Type.Sealed, 0, 2));
        Skills.Show(Actor);
        Skills.OnSkillSelected(2);
        Skills.BurstUI.OnSelected();
        Assert.Equal([true, false, false], Skills.skillUIControllers.Select(skill => skill.button.Interactable));
        Assert.False(Skills.BurstUI.button.Interactable);
        // With all four positions locked, a touch on an enemy is refused although the skill itself
        // is ready.
        Skills.LockedEnemyPositions = [1, 2, 3, 4];
        Skills.OnTargetSelected(enemies.Members[0]);
        Assert.Empty(decided);
        Skills.LockedEnemyPositions = null;
        // The skill is swapped without another Show, so the refusal has to come from the actor's
        // state at the moment of the touch and not from what was drawn earlier.
        Actor.Skills[0] = new(Skill(Targets.Type.RivalTeamMember, recast: 2));
        Actor.Skills[0].SetRecast();
        Skills.OnTargetSelected(enemies.Members[0]);
        Assert.Empty(decided);
    }

    [Fact]
    public void Whom_a_lesson_locks_looks_so_and_only_the_free_one_can_be_touched()
    {
        Skills.Show(Actor);
        Skills.LockedEnemyPositions = [1, 2, 3, 4];
        Skills.OnSkillSelected(1);
        // The lock changes while a skill is already selected. Buttons, colliders and marks must
        // follow at once, without a new Show; position 4 has nobody standing on it and does no
        // harm.
        Skills.LockedEnemyPositions = [1, 3, 4];
        Assert.Equal([false, true, false], Skills.targetsUIController.targetButtons.Take(3).Select(target => target.relativeRing.SceneObject.Active && target.GetComponent<Button>()!.Interactable));
        Assert.Equal([false, true, false], stage.Teams.Enemies.CharacterControllers.Select(view => view.GetComponent<BoxCollider>()!.Enabled));
        Assert.Equal(enemies.Members[1], Assert.Single(SceneObject.FindAll<TargetMarkUIController>(), mark => !mark.IsDestroyed).GetComponentInParent<BattleCharacterController>()!.Member);
    }

    [Fact]
    public void The_team_bursts_when_its_gauge_is_full_and_guards_until_then()
    {
        BattleLookups.Current = SampleBattles.Lookups;
        Skills.Show(Actor);
        // Pressed with an empty gauge, the burst button decides on a guard: the first of the three
        // entries below.
        Skills.BurstUI.OnSelected();
        players.AddBustGaugeValue(120);
        for (var i = 0; i < 2; i++) Skills.Show(Actor);
        Run(0.6f);
        // The clip isn't there in the tests, so each attempt to play it leaves one log line. A
        // single line shows that the full gauge sounds once and not with every Show.
        Assert.Equal(1, CountLogged("not found audio clip"));
        // 120 points fill the image to 120 / 100 = 1.2.
        Assert.Equal(1.2f, Skills.BurstUI.gaugeImage.FillAmount, 0.001f);
        Skills.BurstUI.OnSelected();
        players.Members[1].ReduceHp(9999);
        players.Members[2].ReduceHp(9999);
        Skills.Show(Actor);
        Skills.BurstUI.OnSelected();
        // The burst aims at all three enemies and carries -120. The last press comes when two of
        // the three heroines have fallen, and gives a guard again, with the actor as one target
        // and 5 points.
        Assert.Equal([(true, 5, 1), (false, -120, 3), (true, 5, 1)], decided.Select(action => (action.Skill.IsGuard, action.AdditionalBurstGaugeValue, action.Targets.Count)));
    }

    [Fact]
    public void Speed_and_auto_mode_go_round_by_one_step_with_each_double_tap()
    {
        var (speeds, modes) = (new List<int>(), new List<bool>());
        stage.Hud.SpeedUI.OnChangedEvent.Add(speeds.Add);
        stage.Hud.AutoUI.OnChanged.Add(modes.Add);
        stage.Hud.SpeedUI.Set(1);
        for (var i = 0; i < 3; i++) DoubleTap(stage.Hud.SpeedUI.buttonImage);
        for (var i = 0; i < 2; i++) DoubleTap(stage.Hud.AutoUI.buttonImage);
        Assert.Equal([2, 3, 1], speeds);
        Assert.Equal([true, false], modes);
        // The speeds are 1, 2 and 3; after 3 comes 1, and a number outside them is an error rather
        // than being wrapped round.
        Assert.Throws<InvalidOperationException>(() => stage.Hud.SpeedUI.Set(4));

        stage.Hud.SystemUIFadeOutNow();
        Tap(stage.Hud.AutoUI.buttonImage);
        // A lone tap after the fade reports no new mode: the two entries are those of the double
        // taps above.
        Assert.Equal(2, modes.Count);

        static void DoubleTap(Widget button)
        {
            for (var i = 0; i < 2; i++) Tap(button);
            // Half a minute of frames is not needed; 30 keep one pair of taps apart from the next,
            // which must count as a step of its own.
            Frames(30);
        }
    }

    // Over their heads

    [Fact]
    public void A_gauge_shows_one_icon_a_kind_with_the_turns_of_the_newest()
    {
        var gauge = StatusUIController.Template.Instantiate().GetComponent<StatusUIController>()!;
        gauge.Initialize(Actor);
        Actor.AddBuff(new(Buffs.Type.AtkUp, 1000, 1));
        gauge.UpdateContinuingSkillIcons();
        Actor.AddBuff(new(Buffs.Type.AtkUp, 1000, 3));
        // Two AtkUp buffs are now active, with 1 and 3 turns. One icon stands for both and shows
        // 3, whichever of them is passed in.
        gauge.AddBuffIcon(Actor.CurrentBuffs[0]);
        Actor.AddDebuff(new(Debuffs.Type.Poison, 1000, 2));
        gauge.AddDebuffIcon(Actor.CurrentDebuffs[0]);
        Assert.Equal("3 2", Turns());
        // Lowers only the numbers shown, not the member's buffs, and stops at 0: 3 - 5 gives "0".
        // The debuff keeps its 2.
        gauge.ReduceBuffsDuration(5);
        Assert.Equal("0 2", Turns());
        Actor.ReduceBuffDuration(1);
        // Reads the member again, which replaces the 0: the longer buff went from 3 to 2.
        gauge.UpdateContinuingSkillIcons();
        Assert.Equal("2 2", Turns());
        Actor.ReleaseBuffs();
        gauge.UpdateContinuingSkillIcons();
        // Sleep has no icon here; removing it must pass without effect.
        gauge.RemoveDebuffIcons([Debuffs.Type.Poison, Debuffs.Type.Sleep]);
        Frames(1);
        Assert.Equal("", Turns());

        string Turns() =>
            string.Join(' ', gauge.continuingSkillIIconsController.GetComponentsInChildren<ContinuingSkillIconUIController>().Where(icon => !icon.IsDestroyed).Select(icon => icon.turnText.Text));
    }

    [Fact]
    public void More_icons_than_a_row_holds_take_turns()
    {
        var gauge = StatusUIController.Template.Instantiate().GetComponent<StatusUIController>()!;
        gauge.Initialize(Actor);
        // Each type lasts as many turns as its number, so the texts 1 to 9 tell the nine icons
        // apart.
        for (var type = 1; type <= 9; type++) Actor.AddBuff(new((Buffs.Type)type, 0, type));
        gauge.UpdateContinuingSkillIcons();
        var (row, seen) = (gauge.continuingSkillIIconsController, new HashSet<string>());
        // Samples the row every 0.1 seconds for 6 seconds: at each moment it holds at least one
        // icon and no more than its places, and by the end all nine have been seen.
        for (var i = 0; i < 60; i++)
        {
            Run(0.1f);
            string[] now = [.. row.GetComponentsInChildren<ContinuingSkillIconUIController>().Select(icon => icon.turnText.Text)];
            Assert.InRange(now.Length, 1, ContinuingSkillIconsUIController.Places);
            seen.UnionWith(now);
        }
        Assert.Equal(9, seen.Count);
    }

    [Fact]
    public void A_gauge_throbs_below_a_fifth()
    {
        var gauge = StatusUIController.Template.Instantiate().GetComponent<StatusUIController>()!;
        gauge.Initialize(enemies.Members[1]);
        Assert.True(gauge.turnIconImage.SceneObject.Active);
        // Of 1000 points 200, 199, 190 and 1 are left. The share is rounded up, so 19.9 per cent
        // still shows 20 and is normal, 19 is a pinch, and 0.1 shows 1 instead of an empty gauge.
        foreach (var (lost, share, state) in ((int, float, string)[])[(800, 20, "Normal"), (1, 20, "Normal"), (9, 19, "Pinch"), (189, 1, "Pinch")])
        {
            enemies.Members[1].ReduceHp(lost);
            gauge.UpdateCurrentLifePoint();
            Assert.Equal((share, state), (gauge.lifePointSlider.Value, gauge.lifePointFillAnimator.CurrentState()));
            Frames(1);
        }
    }
}
