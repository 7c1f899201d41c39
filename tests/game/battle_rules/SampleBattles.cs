/*
 * Provides the lookups that the rule tests use instead of tables, a player that runs a battle to
 * its end, and a generator of chance battles. Play asks the flow for its verdict before each turn
 * and hands the turn to PlayTurn, or starts the next wave. Draw takes all its choices from the
 * Random passed in, so the same seed gives the same battle as long as number and order of the
 * draws stay as they are. Its limits on skills and habits exist to let the battles end.
 */
using static Tessin.SkillAbilities;

namespace Tessin.Tests;

/// <summary>Battles to be played without a scene, auto mode against the enemies' habits.</summary>
static class SampleBattles
{
    sealed class GaugeSettings
    {
        /// <summary>
        /// These values reach the configuration only by being packed and unpacked as another type,
        /// so the field names and their order should be left alone.
        /// </summary>
        public int additionalBurstGaugeValueAtDefense = 5, additionalBurstGaugeValueAtSkill1 = 10, additionalBurstGaugeValueAtSkill2 = 15, additionalBurstGaugeValueAtSkill3 = 20;
    }

    public static readonly BattleLookups Lookups = new()
    {
        Configuration = Packer.Unpack<SystemConfiguration>(Packer.Pack(new GaugeSettings()))!,
        GuardSkill = Skill(Skills.GuardSkillId, 0, Ability(Abilities.Type.Guard, Targets.Type.Self)),
        BurstSkill = Skill(Skills.BurstSkillId, 0, Ability(Abilities.Type.MemorialBurst, Targets.Type.RivalTeam)),
    };

    public static FixedSkill Skill(long id, int recast, params FixedSkillAbility[] abilities) =>
        new() { Id = id, Name = $"技{id}", Weight = 10000, Level = 1, Recast = recast, Abilities = [.. abilities], CutScene = "AttackA" };

    public static FixedSkillAbility Ability(Abilities.Type ability, Targets.Type target, int power = 10000, int duration = 3, int hitRate = 10000) =>
        new() { Id = (long)ability, Ability = ability.ToString(), Target = target.ToString(), Power = power, Duration = duration, HitRate = hitRate };

    /// <summary>Plays to the end. With a seed every turn has its own numbers, so a battle taken up again at any turn goes on alike.</summary>
    public static BattleFlow.Outcome Play(BattleSituation situation, int? seed = null, Action<SimulatedSkillTransition?>? afterTurn = null, int longest = 5000)
    {
        // SetUp has to come before the loop, which relies on the queue of turns being there.
        var flow = new BattleFlow(situation);
        flow.SetUp();
        // Only turns count towards the limit; starting a wave doesn't.
        for (var turns = 0; turns < longest;)
            switch (flow.Judge())
            {
                case BattleFlow.Outcome.GoesOn:
                    // The seed comes from the queue's own count of steps and not from the local
                    // counter. That count belongs to the situation, while the local one starts at
                    // 0 again when a battle is taken up later.
                    if (seed is { } start) RandomUtils.Random = new(start * 100003 + situation.CTBQueue!.ForwardCount);
                    PlayTurn(flow, afterTurn);
                    turns++;
                    break;
                case BattleFlow.Outcome.WaveCleared:
                    flow.StartNextWave();
                    break;
                case var end:
                    return end;
            }
        // The limit was reached without a decision. Callers can tell an endless battle by this
        // outcome.
        return BattleFlow.Outcome.GoesOn;
    }

    public static void PlayTurn(BattleFlow flow, Action<SimulatedSkillTransition?>? beforeBurial = null)
    {
        // A lost turn, as through sleep, skips thinking and acting, but LoseTurn and EndTurn still
        // run, so that waiting times and effects move on.
        var (actor, isLost) = flow.StartTurn();
        SimulatedSkillTransition? result = null;
        if (isLost) flow.LoseTurn(actor);
        else result = flow.Act(actor, flow.Think(actor));
        flow.EndTurn(actor);
        // Called while the defeated are still in place, so that the caller can look at them. The
        // result is null for a lost turn.
        beforeBurial?.Invoke(result);
        flow.RemoveDefeated();
    }

    /// <summary>A chance team against chance waves.</summary>
    public static BattleSituation Draw(Random random)
    {
        // One factor from 1 to 8 for both sides, so that they stay roughly matched.
        var strength = random.Next(1, 9);
        var players = new BattleTeam([.. Enumerable.Range(1, random.Next(1, 5)).Select(DrawPlayer)], random.Next(3) * 750);
        // The number of waves is drawn here, but their monsters only when the last line of the
        // method runs through the query. It must be run through just once, since a second pass
        // would draw other monsters.
        var waves = Enumerable.Range(1, random.Next(1, 4)).Select(no => new FixedQuestStageWave
        {
            WaveNo = no,
            BossNo = random.Next(2),
            Monsters = [.. Enumerable.Range(1, random.Next(1, 5)).Select(DrawMonster)],
        });
        return new(1, 1, "TESSIN_BGM01", "腕試し", players, BattleWave.CreateFrom([.. waves]));

        BattleMember DrawPlayer(int position) => new(new(CharacterModelLoadProfiles.Category.Character, [position, 1, 1]), BattleMember.Type.Player,
            position, position, random.GetItems(Enum.GetValues<Elements.Type>(), 1)[0], random.Next(1, 61),
            new(Near(1000), Near(500), Near(400), random.Next(60, 150), random.Next(0, 400), Tolerance.ParseAll(DrawTolerances())),
            BattleSkill.CreateFrom(DrawSkills(random.Next(2, 4))));

        FixedMonster DrawMonster(int position) => new()
        {
            Id = position,
            Element = random.GetItems(Enum.GetNames<Elements.Type>(), 1)[0],
            Level = random.Next(1, 61),
            DefaultHp = Near(800), DefaultAtk = Near(350), DefaultDef = Near(270), DefaultSpd = random.Next(40, 140), DefaultLuk = random.Next(0, 100),
            Tolerances = DrawTolerances(),
            FixedSkills = DrawSkills(random.Next(1, 5)),
            ModelSize = "S",
            TargetAIPattern = random.GetItems(["A", "B", "C", "D"], 1)[0],
            StrategyActions = random.Next(20) == 0 ? [] : [.. Enumerable.Range(0, random.Next(1, 7)).SelectMany(_ => DrawHabit())],
        };

        // An enemy that never attacked would never come to an end either.
        MonsterStrategyAction[] DrawHabit()
        {
            // Both actions share threshold and turn, so wherever the second can be chosen the
            // attack with skill 1 can be too. The second's value goes up to 5, while a monster has
            // 4 skills at most.
            var (threshold, turn) = (random.GetItems([100, 50, 20], 1)[0], random.Next(1, 5));
            var kind = random.Next(8) == 0 ? "Defense" : "Skill";
            return
            [
                new() { Threshold = threshold, Turn = turn, Weight = 50, ActionKind = "Skill", Value = "1" },
                new() { Threshold = threshold, Turn = turn, Weight = random.Next(1, 100), ActionKind = kind, Value = $"{random.Next(1, 6)}" },   // sometimes one it lacks
            ];
        }

        // With strength 3 and a draw of 90, Near(800) is 800 x 3 x 90 / 100 = 2160. The largest
        // result is 11120, and the product before the division stays far within an int.
        int Near(int value) => value * strength * random.Next(70, 140) / 100;

        string? DrawTolerances() => random.Next(3) == 0 ? $"DebuffSleep_{random.Next(101)}, DebuffPoison_{random.Next(101)}" : null;

        // Skill 1 is a plain attack without a rest, so everybody has a way to do harm every turn.
        // The others get one to three abilities, and with a count of 1 there are none.
        List<FixedSkill> DrawSkills(int count) =>
        [
            Skill(1, 0, Ability(Abilities.Type.Attack, Targets.Type.RivalTeamMember)),
            .. Enumerable.Range(2, count - 1).Select(id => DrawSkill(id, [.. Enumerable.Range(0, random.Next(1, 4)).Select(_ => DrawAbility())])),
        ];

        // Whoever could only help itself every turn would never come to an end.
        FixedSkill DrawSkill(long id, FixedSkillAbility[] abilities) =>
            Skill(id, IsAttackable(abilities[0].AbilityType) ? random.Next(4) : random.Next(3, 7), abilities);

        FixedSkillAbility DrawAbility()
        {
            var ability = random.GetItems(Enum.GetValues<Abilities.Type>(), 1)[0];
            // A drawn burst is exchanged, because bursts come from the lookups and not from a
            // fighter's own skills.
            if (ability == Abilities.Type.MemorialBurst) ability = Abilities.Type.SelfDamageAttack;
            var target = random.Next(10) == 0 ? random.GetItems(Enum.GetValues<Targets.Type>(), 1)[0] : UsualTarget(ability, random.Next(3));
            // Effects that keep a member from falling or being hurt last one turn at most,
            // otherwise they could be renewed without a gap.
            var longest = ability is Abilities.Type.BuffImmortal or Abilities.Type.BuffInvalidDamage ? 1 : 4;
            // Power varies from 50 to 149 per cent. For the two Release abilities 2 becomes 1 or
            // 2, never 0. A hit rate above 10000 still leaves a sure hit after a small tolerance.
            return Ability(ability, target, UsualPower(ability) * random.Next(50, 150) / 100, random.Next(1, longest + 1), random.Next(6000, 12000));
        }
    }

    /// <summary>
    /// With a number from 0 to 2, attacks and debuffs go against the whole team in one case of
    /// three, and help is split evenly between team, self and one member.
    /// </summary>
    public static Targets.Type UsualTarget(Abilities.Type ability, int which) => GetCategory(ability) switch
    {
        Categories.Type.Attack or Categories.Type.Debuff => which == 0 ? Targets.Type.RivalTeam : Targets.Type.RivalTeamMember,
        Categories.Type.Recovery or Categories.Type.Buff => which switch { 0 => Targets.Type.SelfTeam, 1 => Targets.Type.Self, _ => Targets.Type.SelfTeamMember },
        _ => Targets.Type.Self,
    };

    /// <summary>
    /// The scale depends on the ability: the two Release abilities count turns, the others
    /// ten-thousandths, so Revive gives back half the health. The named cases stand before the test
    /// for attacks, as the first match wins.
    /// </summary>
    public static int UsualPower(Abilities.Type ability) => ability switch
    {
        Abilities.Type.ReleaseBuffs or Abilities.Type.ReleaseDebuffs => 2,
        Abilities.Type.BuffAutoRecoverHp or Abilities.Type.DebuffPoison => 600,
        Abilities.Type.Revive => 5000,
        Abilities.Type.RecoverHp => 2500,
        _ when IsAttackable(ability) => 12000,
        _ => 2500,
    };
}
