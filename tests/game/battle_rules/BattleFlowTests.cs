/*
 * Plays whole turns through BattleFlow and checks damage, queue, gauges and outcome against
 * numbers worked out by hand. A flow is made over a BattleSituation and needs SetUp first; then
 * come StartTurn, Act and EndTurn, and Judge tells how the battle stands. All that lasts is in the
 * situation, so the later tests pack and unpack it to stand for a saved battle and go on with a
 * new flow.
 */
using static Tessin.SkillAbilities;

namespace Tessin.Tests;

public class BattleFlowTests : BattleTest
{
    /// <summary>
    /// Writes the queue as team letter, position and remaining count, in the order of its entries,
    /// which isn't sorted by count.
    /// </summary>
    static string Queue(BattleFlow flow) => string.Join(" ", flow.Situation.CTBQueue!.Entries.Select(entry => $"{entry.Member.MemberType.ToString()[0]}{entry.Member.Position}:{entry.CurrentCount}"));

    [Fact]
    public void Two_turns_by_hand()
    {
        var skill = SampleBattles.Skill(2, 0, Ability(Abilities.Type.Attack), Ability(Abilities.Type.DebuffPoison, Targets.Type.RivalTeam, 1000, duration: 2, hitRate: 8000));
        // Halves the skill: the attack of 900 counts as 450 below, and the wait after it is halved
        // too.
        skill.Weight = 5000;
        FixedMonster monster = new()
        {
            Element = "Water", ModelSize = "S", TargetAIPattern = "C",
            DefaultHp = 1000, DefaultAtk = 900, DefaultDef = 100, DefaultSpd = 120, DefaultLuk = 100,
            FixedSkills = [SampleBattles.Skill(1, 0, Ability(Abilities.Type.Attack)), skill],
            StrategyActions = [new() { Threshold = 100, Turn = 1, Weight = 30, ActionKind = "Skill", Value = "1" },
                new() { Threshold = 100, Turn = 1, Weight = 70, ActionKind = "Skill", Value = "2" }],
        };
        var (wounded, whole) = (Player(1, def: 300, spd: 80, element: Elements.Type.Fire), Player(2, def: 300, spd: 100, element: Elements.Type.Fire));
        wounded.ReduceHp(500);
        var flow = new BattleFlow(Situation(Team(wounded, whole), Team(new BattleMember(monster, 1), Enemy(2, spd: 80))));
        flow.SetUp();

        // The draws must stand in the order in which the turn asks for them: habit, target, hit
        // and critical, spread of damage, then the poison for each player.
        With(() => SampleBattles.PlayTurn(flow),
            (30, 99),                       // the second skill
            (0, 1), (1000, 1599),           // the wounded one stands first, the second is drawn
            (10000, 10000), (1001, 10000),  // a hit, and critical: 100 / 999 of 10000
            (70, 70),                       // 10000 x 450 / 10000 - 99 = 351; 351 + 70 - 35 = 386
            (8001, 10000), (8000, 10000));  // the poison misses the first

        Assert.Equal((344, 656L), (whole.CurrentHp, whole.TotalDamage));   // 386 x (12000 + 5000) / 10000
        Assert.Equal((false, true), (wounded.HasBadStatePoison, whole.HasBadStatePoison));
        // A full wait fits 1000 x 80 / speed, 80 being the slowest speed: 666 for E1, 800 for P2,
        // 1000 for the others. E1 acts after 666, which leaves 134 and 334, and its own new wait
        // is 666 x 5000 / 10000 = 333.
        Assert.Equal("E1:333 P2:134 P1:334 E2:334", Queue(flow));
        // 15 is the value of a second skill.
        Assert.Equal(15, flow.Situation.CurrentWave.EnemyTeam.BurstGaugeValue);

        With(() =>
        {
            var (actor, _) = flow.StartTurn();
            flow.Act(actor, new(actor, BattleSkill.CreateGuardSkill(), 5));
            flow.EndTurn(actor);
        }, (1, 10000));

        // Poison takes 1000 / 10000 of the full 1000 points: 344 - 100 = 244. It had two turns and
        // has one left; the guard outlasts the end of the turn.
        Assert.Equal((244, true, 1), (whole.CurrentHp, whole.IsGuard, whole.GetDebuff(Debuffs.Type.Poison).Get().CurrentDuration));
        // P2's turn came after 134 more, so E1 goes from 333 to 199 and the others from 334 to
        // 200, while P2 waits a full 800 again.
        Assert.Equal("P2:800 E1:199 P1:200 E2:200", Queue(flow));
        Assert.Equal(5, flow.Situation.PlayerTeam.BurstGaugeValue);
    }

    [Fact]
    public void Matches_between_players_know_no_burst()
    {
        var (actor, rival) = (Player(1), Enemy());
        var flow = new BattleFlow(Situation(Team(actor, Player(2)), Team(rival)), isPvp: true);
        flow.SetUp();
        // The action brings 50 points, which a match between players must not credit.
        flow.Act(actor, new(rival, Skill(Ability(Abilities.Type.Attack)), 50));
        Assert.Equal(0, flow.Situation.PlayerTeam.BurstGaugeValue);
    }

    /// <summary>The battle is saved when the last blow has fallen, and the program ends.</summary>
    static BattleFlow SavedAfter(BattleSituation situation, Action<BattleFlow> lastTurn)
    {
        var flow = new BattleFlow(situation);
        flow.SetUp();
        flow.StartTurn();
        // Neither EndTurn nor Judge is called before saving, so the resumed flow has to find the
        // outcome from the situation alone.
        lastTurn(flow);
        var resumed = new BattleFlow(Packer.Unpack<BattleSituation>(Packer.Pack(situation))!);
        resumed.SetUp();
        return resumed;
    }

    [Fact]
    public void A_battle_resumed_after_its_deciding_blow_goes_to_the_next_wave_the_victory_or_the_defeat()
    {
        var flow = SavedAfter(Situation(Team(Player()), Team(Enemy(1), Enemy(2)), Team(Enemy(1, spd: 50))), Fell);
        // The second wave is still waiting, so a beaten first wave isn't a victory yet.
        Assert.Equal(BattleFlow.Outcome.WaveCleared, flow.Judge());
        flow.StartNextWave();
        Assert.Equal((BattleFlow.Outcome.GoesOn, "P1:0 E1:500"), (flow.Judge(), Queue(flow)));

        // The same situation is saved again, now in its last wave, and the same blow wins.
        Assert.Equal(BattleFlow.Outcome.Won, SavedAfter(flow.Situation, Fell).Judge());
        Assert.Equal(BattleFlow.Outcome.Lost, SavedAfter(Situation(Team(Player()), Team(Enemy())), saved => saved.Situation.PlayerTeam.Members[0].ReduceHp(5000)).Judge());

        static void Fell(BattleFlow battle) => battle.Situation.CurrentWave.EnemyTeam.Members.ForEach(enemy => enemy.ReduceHp(5000));
    }

    [Fact]
    public void A_continue_gives_each_heroine_one_turn_a_round()
    {
        var resting = Skill(5, Ability(Abilities.Type.Attack));
        // Puts the skill into its waiting time, so that the revival has something to reset.
        resting.SetRecast();
        var situation = Situation(Team(Player(1, spd: 90, skills: resting), Player(2)), Team(Enemy()));
        var flow = new BattleFlow(situation);
        flow.SetUp();
        situation.PlayerTeam.Members.ForEach(member => member.ReduceHp(5000));

        // Resumed from the title screen, the queue still holds the fallen.
        var resumed = Packer.Unpack<BattleSituation>(Packer.Pack(situation))!;
        // Ties the unpacked entries to the unpacked members again; this comes before the revival,
        // which changes both members and queue.
        resumed.CTBQueue!.ReConnectMembers([.. resumed.PlayerTeam.Members, .. resumed.CurrentWave.EnemyTeam.Members]);
        resumed.RevivePlayers();

        Assert.All(resumed.PlayerTeam.Members, member => Assert.Equal((1000, true), (member.CurrentHp, member.Skills.All(skill => skill.CanUse))));
        // Each heroine stands in the order once, the faster P2 before P1 with her speed of 90, and
        // no entry of the fallen is left over.
        Assert.Equal(["P2", "P1", "E1"], resumed.CTBQueue.ForwardTime().Select(entry => $"{entry.Member.MemberType.ToString()[0]}{entry.Member.Position}"));
    }
}
