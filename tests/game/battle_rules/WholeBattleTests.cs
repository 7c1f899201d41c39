/*
 * Plays whole battles without a screen and checks them as they go. One test draws a thousand
 * battles by seed and checks the queue and the hit points whenever Play reports back. The other
 * plays a built battle of three waves, notes in a set what came up and keeps a copy of the saved
 * file from each report. Those copies are then played to the end with the same seed and must reach
 * the digest of the first run, two of them in another process as well.
 */
using Engine;
using static Tessin.SkillAbilities;

namespace Tessin.Tests;

public class WholeBattleTests : BattleTest
{
    /// <summary>
    /// The first run, the resumed ones and the other process must share this number, or their ends
    /// can't be compared. In the thousand battles the loop variable hides it.
    /// </summary>
    const int seed = 7;

    [Fact]
    public void A_thousand_chance_battles_end_and_keep_their_order()
    {
        for (var seed = 0; seed < 1000; seed++)
        {
            var situation = SampleBattles.Draw(new(seed));
            var outcome = SampleBattles.Play(situation, seed, _ => Check(situation));
            Assert.True(outcome is BattleFlow.Outcome.Won or BattleFlow.Outcome.Lost, $"Battle {seed} doesn't end.");
        }
    }

    static void Check(BattleSituation situation)
    {
        var queue = situation.CTBQueue!.Entries.Select(entry => entry.Member).ToList();
        // A member standing twice in the queue makes the distinct count smaller: A, B, A has three
        // entries but two members.
        Assert.Equal(queue.Count, queue.Distinct().Count());
        // Both ends are in range, so 0 for the fallen and full hit points pass.
        Assert.All(situation.PlayerTeam.Members.Concat(situation.Enemies), member => Assert.InRange(member.CurrentHp, 0, member.Performance.Hp));
    }

    /// <summary>Three waves in which everything happens that can happen in a battle.</summary>
    static BattleSituation GrandTour()
    {
        // MemorialBurst is in no skill here, yet the test below expects it among what happened, so
        // it has to arise in the course of play.
        var abilities = Enum.GetValues<Abilities.Type>().Where(ability => ability != Abilities.Type.MemorialBurst).ToArray();
        var skills = new Queue<FixedSkill>(abilities.Chunk(3).Select((some, index) => SampleBattles.Skill(10 + index, 0,
            [.. some.Select((ability, place) => SampleBattles.Ability(ability, SampleBattles.UsualTarget(ability, index + place), SampleBattles.UsualPower(ability)))])));
        var monsters = new List<FixedMonster>();
        // Count is read before the monster is added, so the first has level 0 and speed 140. Up to
        // two skills leave the queue per monster, which ends the loop; their number is settled
        // before the first Dequeue, so the shrinking queue doesn't cut it short.
        while (skills.Count > 0) monsters.Add(new()
        {
            Element = ((Elements.Type)(monsters.Count % 6)).ToString(),
            Level = monsters.Count, DefaultHp = 5000, DefaultAtk = 1600, DefaultDef = 500, DefaultSpd = 140 + monsters.Count, DefaultLuk = 50,
            FixedSkills = [.. Enumerable.Range(0, Math.Min(skills.Count, 2)).Select(_ => skills.Dequeue()), Attack(1)],
            ModelSize = "M", TargetAIPattern = "ABCD"[monsters.Count % 4].ToString(), DropItem = new() { Kind = "Gold", Count = 10 },
            StrategyActions = [.. Enumerable.Range(1, 3).Select(turn => new MonsterStrategyAction { Threshold = 100, Turn = turn, Weight = 1, ActionKind = "Skill", Value = $"{turn}" })],
        });
        // Three waves need seven to nine monsters. With two skills a monster and three abilities a
        // skill, that means 37 to 54 abilities besides MemorialBurst; outside that range the
        // number of waves changes and the test's count of three fails.
        var waves = monsters.Chunk(3).Select((some, index) => new FixedQuestStageWave { WaveNo = index + 1, BossNo = index == 2 ? 1 : 0, Monsters = [.. some] });
        return new(1, 1, "TESSIN_BGM01", "大行進", new BattleTeam([.. Enumerable.Range(1, 4).Select(Heroine)], 1500), BattleWave.CreateFrom([.. waves]));

        static FixedSkill Attack(long id) => SampleBattles.Skill(id, 0, SampleBattles.Ability(Abilities.Type.Attack, Targets.Type.RivalTeamMember, 15000));

        static BattleMember Heroine(int position) => new(new(CharacterModelLoadProfiles.Category.Character, [position, 1, 1]), BattleMember.Type.Player, position, position,
            (Elements.Type)position, 20, new(position == 4 ? 900 : 4000, 1200, 500, 100, 100), BattleSkill.CreateFrom(
            [
                Attack(1),
                SampleBattles.Skill(2, 3, SampleBattles.Ability(Abilities.Type.RecoverHp, Targets.Type.SelfTeam, 3000)),
                SampleBattles.Skill(3, 4, SampleBattles.Ability(Abilities.Type.Revive, Targets.Type.SelfTeamMember, 5000)),
            ]));
    }

    [Fact]
    public void Everything_happens_in_a_grand_battle_and_it_goes_on_alike_from_every_saved_turn()
    {
        Secrets.Current = Secrets.Open(Path.Combine(DataDirectory.Path, "secrets.json"));
        var situations = new BattleSituations();
        var situation = GrandTour();
        // Boxed enum values are equal only if type and value agree, so a buff and a debuff with
        // the same number stay apart in one set.
        var done = new HashSet<object>();
        var saved = new List<byte[]>();
        var waveEnds = new List<int>();
        // The bytes are copied at once because the next save goes to the same path.
        var outcome = SampleBattles.Play(situation, seed, result =>
        {
            Note(done, situation, result);
            situations.Save(situation);
            saved.Add(File.ReadAllBytes(SavedBattle));
            // The index is that of the copy just added, so this has to come after the Add.
            if (situation.CurrentWave.EnemyTeam.AliveMembers.Count == 0) waveEnds.Add(saved.Count - 1);
        });

        Assert.Equal(BattleFlow.Outcome.Won, outcome);
        Assert.Equal(3, waveEnds.Count);
        object[] all = [.. Enum.GetValues<Abilities.Type>(), .. Enum.GetValues<Buffs.Type>(), .. Enum.GetValues<Debuffs.Type>(), .. Enum.GetValues<Targets.Type>(), "death", "revival", "lost turn"];
        // What remains names the missing kinds. A new value in one of the four enums fails here
        // until the grand battle brings it about.
        Assert.Empty(all.Except(done));

        var end = Digest(situation);
        foreach (var file in saved)
        {
            // Reading the bytes directly, past BattleSituations, also pins the file's form: packed
            // first, then encrypted.
            var resumed = Packer.Unpack<BattleSituation>(CryptUtils.Decrypt(file, Secrets.Current.RecordFileIV, Secrets.Current.RecordFileKey))!;
            SampleBattles.Play(resumed, seed);
            Assert.Equal(end, Digest(resumed));
        }
        // In the middle, and right after a wave's last blow.
        foreach (var turn in new[] { saved.Count / 2, waveEnds[0] })
        {
            // The other process starts without the static state of this one, so a battle that
            // leans on anything not saved ends with another digest there.
            File.WriteAllBytes(SavedBattle, saved[turn]);
            Assert.Equal(end, OtherProcess.Run(PlayOn, DataDirectory.Path).Trim());
        }
    }

    static string SavedBattle => Path.Combine(DataDirectory.Path, "DAT", "FDB", "BattleSituations");

    static string Digest(BattleSituation situation) => MD5Utils.digest(Packer.Pack(situation, plainLists: true));

    /// <summary>
    /// Runs in the other process, where the set-up of the tests hasn't happened, so it does its
    /// own. The caller compares the whole trimmed output, so nothing but the digest may be printed.
    /// </summary>
    static void PlayOn(string[] arguments)
    {
        MainThread.Claim();
        Log.Sink = _ => { };
        DataDirectory.Path = arguments[0];
        BattleLookups.Current = SampleBattles.Lookups;
        var situation = new BattleSituations().LoadOrException();
        SampleBattles.Play(situation, seed);
        Console.WriteLine(Digest(situation));
    }

    static void Note(HashSet<object> done, BattleSituation situation, SimulatedSkillTransition? result)
    {
        // This comes before the check for a lost turn, so that buffs, debuffs and deaths are noted
        // on such turns too.
        foreach (var member in situation.PlayerTeam.Members.Concat(situation.Enemies))
        {
            done.UnionWith(member.CurrentBuffs.Select(buff => (object)buff.Type));
            done.UnionWith(member.CurrentDebuffs.Select(debuff => (object)debuff.Type));
            if (!member.IsAlive) done.Add("death");
        }
        if (result is null)
        {
            done.Add("lost turn");
            return;
        }
        var kinds = result.transitions.Select(ability => ability.ability);
        // The result doesn't name the skill here, so it is found by its sequence of ability types.
        // If two skills of the actor have the same sequence, the first one's targets are noted; if
        // none fits, no target is.
        if (result.actor.Member.Skills.Find(skill => skill.Abilities.Select(ability => ability.AbilityType).SequenceEqual(kinds)) is { } used)
            done.UnionWith(used.Abilities.Select(ability => (object)ability.TargetType));
        // An ability counts once one of its transitions hits; a miss alone leaves it missing from
        // the set.
        foreach (var ability in result.transitions)
            foreach (var transition in ability.GetAllTransitions().Where(transition => transition.hitType == SimulatedTransition.HitType.Hit))
            {
                done.Add(ability.ability);
                if (transition is { isRevive: true, IsHpChanged: true }) done.Add("revival");
            }
    }
}
