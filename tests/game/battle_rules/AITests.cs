/*
 * Checks how fighters that nobody steers decide: which skill they take and whom they aim at.
 * Player members are asked through Think in auto mode, monsters through Think with a table of
 * habits, and TargetAI and AbilityTargets are also called directly for the choice of targets.
 * Where chance plays a part, With supplies the draws as pairs of the number drawn and the highest
 * one possible, in the order in which the code asks for them. A change to the number or order of
 * draws therefore breaks these tests even if the odds stay the same.
 */
using static Tessin.SkillAbilities;

namespace Tessin.Tests;

public class AITests : BattleTest
{
    /// <summary>
    /// The heal's 3000 is close to the limit the rows below probe: with 100 points, a friend
    /// lacking 25 isn't healed and one lacking 30 is.
    /// </summary>
    static readonly FixedSkillAbility attack = Ability(Abilities.Type.Attack), heal = Ability(Abilities.Type.RecoverHp, Targets.Type.SelfTeam, 3000),
        raise = Ability(Abilities.Type.Revive, Targets.Type.SelfTeam), poison = Ability(Abilities.Type.DebuffPoison, Targets.Type.RivalTeam);

    /// <summary>Gauge values: 10, 15 and 20 for the skills, 5 for guarding.</summary>
    [Theory]
    [InlineData("attack", 100, 0, 1, 10)]
    [InlineData("attack poison", 100, 0, 2, 15)]
    [InlineData("attack heal", 75, 0, 1, 10)]
    [InlineData("attack heal", 70, 0, 2, 15)]
    [InlineData("attack heal", 0, 0, 2, 15)]           // the defeated lack everything
    [InlineData("attack raise heal", 0, 0, 2, 15)]
    [InlineData("attack heal raise", 100, 0, 1, 10)]
    [InlineData("attack heal poison", 70, 120, 2, 15)]
    [InlineData("attack heal poison", 100, 120, 0, -120)]
    [InlineData("attack heal poison", 0, 120, 2, 15)]
    [InlineData("heal raise", 100, 0, -1, 5)]
    [InlineData("attack poison sealed", 100, 120, 1, 5)]
    public void Auto_mode_raises_heals_bursts_and_then_takes_the_highest_skill(string given, int friendsHealth, int gauge, int skillNo, int gaugeValue)
    {
        // The words become skills in the order given, except "sealed", which is a state of the
        // actor. The expected number is the place in that order, from 1; 0 stands for the burst
        // and -1 for the guard.
        var words = given.Split(' ');
        var skills = words.Where(word => word != "sealed").Select(word => Skill(word switch { "heal" => heal, "raise" => raise, "poison" => poison, _ => attack })).ToArray();
        var (actor, friend) = (Player(1, skills: skills), Player(2, hp: 100));
        var team = Team(actor, friend);
        // A gauge of 120 leads to a burst only if nobody needs raising or healing: at health 70 or
        // 0 the heal comes first, at 100 the burst does. A sealed actor has neither burst nor
        // second skill and takes the first, with a gauge value of 5.
        team.AddBustGaugeValue(gauge);
        friend.ReduceHp(100 - friendsHealth);
        if (words.Contains("sealed")) actor.AddDebuff(Debuff(Debuffs.Type.Sealed));

        var action = actor.Think(team, Team(Enemy()));

        Assert.Equal(skillNo switch { 0 => Skills.BurstSkillId, -1 => Skills.GuardSkillId, _ => 1 }, action.Skill.Id);
        // The skills share the id 1, so only the reference shows which of them was taken.
        if (skillNo > 0) Assert.Same(skills[skillNo - 1], action.Skill);
        Assert.Equal(gaugeValue, action.AdditionalBurstGaugeValue);
    }

    [Fact]
    public void A_resting_skill_is_passed_over()
    {
        var skills = new[] { Skill(attack), Skill(2, poison) };
        // The second skill would be preferred as the higher one, but it has just been used and
        // must wait.
        skills[1].SetRecast();
        var actor = Player(skills: skills);
        Assert.Same(skills[0], actor.Think(Team(actor), Team(Enemy())).Skill);
    }

    /// <summary>
    /// Makes a monster with skills numbered from 1, all aimed at the whole rival team, so that
    /// choosing a target doesn't get in the way of the skill. Each habit row gives a health
    /// threshold in per cent, a turn of the round, a weight, a kind and the skill's number as text.
    /// </summary>
    static BattleMember Monster(string pattern, int skills, params (int Threshold, int Turn, int Weight, string Kind, int Skill)[] habits) => new(new FixedMonster
    {
        Element = "None", ModelSize = "S", TargetAIPattern = pattern, DefaultHp = 100, DefaultSpd = 1,
        FixedSkills = [.. Enumerable.Range(1, skills).Select(id => SampleBattles.Skill(id, 0, Ability(Abilities.Type.Attack, Targets.Type.RivalTeam)))],
        StrategyActions = [.. habits.Select(row => new MonsterStrategyAction { Threshold = row.Threshold, Turn = row.Turn, Weight = row.Weight, ActionKind = row.Kind, Value = $"{row.Skill}" })],
    }, 1);

    [Fact]
    public void An_enemy_follows_its_habits_by_health_and_turn()
    {
        // The rows are out of order, and "a" and "skill" are in lower case, to show that neither
        // matters for finding a row. Rows of one threshold form a round as long as their highest
        // turn: three turns for 100, two for 50 and for 20.
        var enemy = Monster("a", 6, (50, 1, 1, "Skill", 3), (100, 3, 1, "skill", 2), (50, 2, 1, "Skill", 4), (20, 2, 1, "Skill", 5), (100, 1, 1, "Skill", 1));
        var used = new List<long>();
        // Health runs 100, 100, 100, 60, 50, 50, 50, 10, 10. A missing turn takes the row listed
        // first for that threshold, not the one with the lowest turn: at 100 that is skill 2. At
        // 10 turn 1 is missing, so skill 5 comes twice.
        foreach (var damage in new[] { 0, 0, 0, 40, 10, 0, 0, 40, 0 })
        {
            enemy.ReduceHp(damage);
            used.Add(enemy.Think(Team(enemy), Team(Player())).Skill.Id);
        }
        // Turn 2 of the first round has no entry and takes the first one; at 60 the round goes on, at 50 another begins, at 10 the last.
        Assert.Equal([1, 2, 2, 1, 3, 4, 3, 5, 5], used);
    }

    [Fact]
    public void A_habits_choices_are_drawn_by_weight()
    {
        var enemy = Monster("A", 2, (100, 1, 30, "Skill", 1), (100, 1, 70, "Skill", 2));
        // Weights 30 and 70 make 100 numbers, 0 to 99: up to 29 the first skill is taken, from 30
        // the second. Both rows are for turn 1, so the round is one turn long and the same enemy
        // can be asked twice.
        Assert.Equal([1L, 2L], new[] { 29, 30 }.Select(number => With(() => enemy.Think(Team(enemy), Team(Player())).Skill.Id, (number, 99))));
    }

    [Fact]
    public void An_enemy_that_doesnt_know_what_to_do_guards()
    {
        // Three ways to have no usable habit: no rows at all, a row naming skill 2 where only
        // skill 1 exists, and a row of the kind "Defense".
        BattleMember[] enemies = [Monster("A", 1), Monster("A", 1, (100, 1, 1, "Skill", 2)), Monster("A", 1, (100, 1, 1, "Defense", 1))];
        Assert.All(enemies, enemy =>
        {
            var action = enemy.Think(Team(enemy), Team(Player()));
            Assert.Equal((true, 5, enemy), (action.Skill.IsGuard, action.AdditionalBurstGaugeValue, action.Targets.Single()));
        });
    }

    /// <summary>Rivals at 100, 80 and 20 per cent; a shuffle that leaves them in their places draws two noughts.</summary>
    [Theory]
    [InlineData(TargetAI.Pattern.B, 999, 1)]
    [InlineData(TargetAI.Pattern.B, 1000, 2)]
    [InlineData(TargetAI.Pattern.B, 1600, 3)]
    [InlineData(TargetAI.Pattern.C, 999, 3)]
    [InlineData(TargetAI.Pattern.C, 1599, 2)]
    [InlineData(TargetAI.Pattern.D, 1959, 1)]
    public void Attackers_have_their_favourites(TargetAI.Pattern pattern, int drawn, int expected) =>
        Assert.Equal(expected, With(() => Choose(pattern, attack, Rivals()), (0, 2), (0, 1), (drawn, 1959)));

    [Fact]
    public void The_aimless_draw_anybody_and_the_cunning_seek_the_element_they_beat()
    {
        Assert.Equal(2, With(() => Choose(TargetAI.Pattern.A, attack, Rivals()), (1, 2)));
        var rivals = Rivals(Elements.Type.Air, Elements.Type.Air, Elements.Type.Water);
        // Fire is strong against Air, which leaves rivals 1 and 2; the weaker of them, at 80, is
        // taken. Rival 3 has the least health but is Water. No weighted draw is listed after the
        // shuffle.
        Assert.Equal(2, With(() => Choose(TargetAI.Pattern.D, attack, rivals, Elements.Type.Fire), (0, 2), (0, 1)));
    }

    [Fact]
    public void Provokers_draw_single_blows_but_not_those_against_all()
    {
        var rivals = Rivals();
        rivals[1].AddBuff(Buff(Buffs.Type.Provocation));
        // No draws are supplied, as the provoker is the target for every pattern.
        Assert.All(Enum.GetValues<TargetAI.Pattern>(), pattern => Assert.Equal(2, Choose(pattern, attack, rivals)));
        Assert.Equal(3, new TargetAI(TargetAI.Pattern.D).Think(Player(), Skill(Ability(Abilities.Type.Attack, Targets.Type.RivalTeam)), Team(Player()), Team(rivals)).Count);
    }

    [Theory]
    [InlineData(Abilities.Type.RecoverHp, 3)]
    [InlineData(Abilities.Type.BuffAtkUp, 1)]
    [InlineData(Abilities.Type.BuffDefUp, 2)]
    [InlineData(Abilities.Type.Revive, 4)]
    public void Helpers_look_for_who_needs_them(Abilities.Type ability, int expected)
    {
        // Heroine 4 is down, 3 is wounded and 2 already has AtkUp. AtkUp goes to 1, the highest
        // level among those who stand without it (5 against 1); DefUp goes to 2, with level 9. The
        // level 99 of the fallen one counts for nothing.
        BattleMember[] friends = [Player(1, level: 5), Player(2, level: 9), Player(3, level: 1), Player(4, level: 99)];
        friends[1].AddBuff(Buff(Buffs.Type.AtkUp));
        friends[2].ReduceHp(500);
        friends[3].ReduceHp(5000);
        var skill = Skill(Ability(ability, Targets.Type.SelfTeamMember));
        Assert.Equal(expected, new TargetAI(TargetAI.Pattern.A).Think(friends[0], skill, Team(friends), Team(Enemy())).Single().Position);
    }

    static BattleMember[] Rivals(params Elements.Type[] elements)
    {
        // Positions are 1 to 3, and without elements given all are None; otherwise there must be
        // one for each rival.
        var rivals = Enumerable.Range(1, 3).Select(position => Enemy(position, hp: 100, element: elements.Length == 0 ? Elements.Type.None : elements[position - 1])).ToArray();
        rivals[1].ReduceHp(20);
        rivals[2].ReduceHp(80);
        return rivals;
    }

    static int Choose(TargetAI.Pattern pattern, FixedSkillAbility ability, BattleMember[] rivals, Elements.Type element = Elements.Type.None)
    {
        var actor = Player(element: element);
        return new TargetAI(pattern).Think(actor, Skill(ability), Team(actor), Team(rivals)).Single().Position;
    }

    /// <summary>The targets of a skill's later abilities.</summary>
    [Theory]
    [InlineData(Targets.Type.RivalTeamMember, Targets.Type.RivalTeamMember, "E2")]
    [InlineData(Targets.Type.RivalTeamMember, Targets.Type.RivalTeam, "E2 E3")]
    [InlineData(Targets.Type.RivalTeamMember, Targets.Type.SelfTeamMember, "P1")]
    [InlineData(Targets.Type.RivalTeamMember, Targets.Type.SelfTeam, "P1 P2")]
    [InlineData(Targets.Type.RivalTeam, Targets.Type.Self, "P2")]
    [InlineData(Targets.Type.Self, Targets.Type.RivalTeamMember, "E2")]
    public void Later_abilities_find_their_own_targets(Targets.Type main, Targets.Type later, string expected)
    {
        BattleMember[] players = [Player(1), Player(2)], enemies = [Enemy(1), Enemy(2), Enemy(3)];
        enemies[0].ReduceHp(5000);
        // The actor is P2 and the main target E2, while E1 is down. A later blow at one rival
        // stays with E2, one at all rivals leaves out E1, and help for one friend goes to P1
        // rather than to the actor.
        var found = AbilityTargets.AutoSelect(players[1], Ability(Abilities.Type.Attack, main), [enemies[1]], Ability(Abilities.Type.BuffAtkUp, later), players, enemies);
        Assert.Equal(expected, string.Join(" ", found.Select(target => $"{target.Member.MemberType.ToString()[0]}{target.Member.Position}")));
    }
}
