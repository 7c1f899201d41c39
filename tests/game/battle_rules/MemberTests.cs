/*
 * Checks the state that a fighter or a team carries through a battle: health, buffs and debuffs
 * with their durations, and the burst gauge. Most tests change a member directly and read it back,
 * without a flow and without drawing numbers. The last one goes through BattleFlow, to see that
 * healing, poison and a burst keep to the same rules with very large values.
 */
using static Tessin.SkillAbilities;

namespace Tessin.Tests;

public class MemberTests : BattleTest
{
    /// <summary>
    /// Rounding up follows a division in floating point: 7 / 100 x 100 lands a trace above 7 and
    /// becomes 8, likewise 14 becomes 15, while 29 lands just below and stays 29. Multiplying
    /// before dividing would change these results.
    /// </summary>
    [Theory]
    [InlineData(7, 100, 8)]
    [InlineData(14, 100, 15)]
    [InlineData(29, 100, 29)]
    [InlineData(50, 100, 50)]
    [InlineData(0, 1000, 0)]
    [InlineData(1, 1000, 1)]
    [InlineData(333, 1000, 34)]
    [InlineData(999, 1000, 100)]
    public void Health_in_per_cent_is_rounded_up(int hp, int full, int expected) => Assert.Equal(expected, Player(hp: full).SimulateHpPar(hp));

    [Fact]
    public void A_blow_takes_no_more_than_there_is_and_defeat_clears_everything()
    {
        var member = Player(hp: 100);
        member.IsGuard = true;
        member.AddBuff(Buff(Buffs.Type.AtkUp));
        member.AddDebuff(Debuff(Debuffs.Type.Poison));

        // Only the 100 points that were there count as damage, not 250. After that, healing and
        // new buffs have no effect on the fallen member; only Revive brings it back, and it
        // answers false for one who is alive.
        member.ReduceHp(250);
        member.RecoverHp(50);
        member.AddBuff(Buff(Buffs.Type.AtkUp));

        Assert.Equal((0, 100L, false), (member.CurrentHp, member.TotalDamage, member.IsGuard));
        Assert.Empty(member.CurrentBuffs);
        Assert.Empty(member.CurrentDebuffs);
        Assert.True(member.Revive(40));
        Assert.False(member.Revive(40));
        Assert.Equal(40, member.CurrentHp);
    }

    [Fact]
    public void An_immortal_keeps_one_point_and_cant_be_healed()
    {
        var member = Player(hp: 5);
        member.AddBuff(Buff(Buffs.Type.Immortal));
        // From 5 points the blow takes 4, and just those 4 count as damage.
        member.ReduceHp(50);
        member.RecoverHp(30);
        Assert.Equal((1, 4L), (member.CurrentHp, member.TotalDamage));
    }

    [Fact]
    public void Effects_replace_each_other_and_run_down_at_their_own_step()
    {
        var member = Player(atk: 1234);
        member.AddBuff(Buff(Buffs.Type.AtkUp, 9000, 1));
        member.AddBuff(Buff(Buffs.Type.Provocation, 0, 1));
        member.AddBuff(new(Buffs.Type.AtkUp, 3000, 1) { SkilReduceDuration = true });
        member.AddDebuff(Debuff(Debuffs.Type.AtkDown, 1000, 2));

        // The second AtkUp replaces the first, even though it is weaker, and takes its place at
        // the end of the list.
        Assert.Equal([Buffs.Type.Provocation, Buffs.Type.AtkUp], member.CurrentBuffs.Map(buff => buff.Type));
        // Buff and debuff are added up first, 3000 - 1000 = 2000, then 1234 x 1.2 = 1480.8 is cut
        // to 1480.
        Assert.Equal(1480, member.CurrentAtk);
        Assert.Empty(member.ReduceBuffDuration(ImpactTimings.Type.InAction, ImpactTimings.Type.PostAction));   // spends the skip
        // The method returns what has run out. Provocation also had one turn left but stays, as it
        // runs down at another timing than the ones asked for.
        Assert.Equal([Buffs.Type.AtkUp], member.ReduceBuffDuration(ImpactTimings.Type.InAction).Map(buff => buff.Type));
        Assert.Equal([Buffs.Type.Provocation], member.CurrentBuffs.Map(buff => buff.Type));
        Assert.Empty(member.ReduceDebuffDuration(1));
        Assert.Equal([Debuffs.Type.AtkDown], member.ReduceDebuffDuration(5).Map(debuff => debuff.Type));
    }

    [Theory]
    [InlineData(false, 2, 1)]
    [InlineData(false, 5, 0)]
    [InlineData(true, 1, 3)]
    [InlineData(true, 3, 1)]
    public void A_fresh_effect_on_oneself_forgives_one_turn(bool skip, int count, int left)
    {
        // With the flag set, 3 turns off a duration of 3 count as 2 and leave 1. The flag is spent
        // by the first call, and a duration stops at 0.
        var buff = new BattleBuff(Buffs.Type.AtkUp, 0, 3) { SkilReduceDuration = skip };
        buff.ReduceDuration(count);
        Assert.Equal((left, false), (buff.CurrentDuration, buff.SkilReduceDuration));
    }

    [Fact]
    public void The_burst_gauge_fills_only_in_company()
    {
        BattleMember[] members = [Player(1), Player(2)];
        var team = new BattleTeam([.. members], 1500);
        // The bonus of 1500 adds 15 per cent, to losses as well: 15 gives 17, -7 takes 8, and 100
        // gives 115, so 124 in the end.
        team.AddBustGaugeValue(15);
        Assert.Equal(17, team.BurstGaugeValue);
        team.AddBustGaugeValue(-7);
        Assert.Equal(9, team.BurstGaugeValue);
        team.AddBustGaugeValue(100);
        Assert.True(team.CanUseBurst);

        members[1].ReduceHp(5000);
        // With one member standing, the gauge no longer grows, and a full one can't be used.
        team.AddBustGaugeValue(15);
        Assert.Equal((124, true, false), (team.BurstGaugeValue, team.IsBurstGaugeFull, team.CanUseBurst));
    }

    /// <summary>Products beyond 32 bits must not turn healing into harm or the other way round.</summary>
    [Fact]
    public void Bosses_with_millions_of_health_are_healed_poisoned_and_hit_like_others()
    {
        var boss = Enemy(hp: 2_000_000_000, atk: 3_000_000);
        boss.ReduceHp(1_999_999_999);
        var flow = new BattleFlow(Situation(Team(Player(1, atk: 2_000_000), Player(2, atk: 2_000_000)), Team(boss)));
        flow.SetUp();
        boss.AddBuff(Buff(Buffs.Type.AtkUp, 5000));
        Assert.Equal(4_500_000, boss.CurrentAtk);

        // Power 10000 heals by the whole health. The product 2,000,000,000 x 10000 needs more than
        // 32 bits, as does the poison's below, which takes half at the end of the turn.
        flow.Act(boss, new(boss, Skill(Ability(Abilities.Type.RecoverHp, Targets.Type.Self)), 0));
        Assert.Equal(2_000_000_000, boss.CurrentHp);

        boss.AddDebuff(Debuff(Debuffs.Type.Poison, 5000));
        flow.EndTurn(boss);
        Assert.Equal(1_000_000_000, boss.CurrentHp);

        var burst = BattleSkill.CreateBurstSkill();
        var player = flow.Situation.PlayerTeam.Members[0];
        // No dice are laid out here, hence a range. Each player deals 1,350,000 less 199, give or
        // take a tenth, so the sum lies between about 2.43 and 2.97 million.
        Assert.InRange(flow.Act(player, new(boss, burst, 0)).GetAllTransitions().Single().damage!.Value, 2_400_000, 3_000_000);
    }
}
