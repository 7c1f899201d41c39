/*
 * Fights whole battles by the game's own rules without showing them. Play builds a team through
 * Member, lets BattleFlow think for whoever acts and returns the result, while LevelFor repeats
 * Play over levels and seeds. The constructor must have set BattleLookups.Current before any
 * battle, and each Play puts a new generator into RandomUtils.Random, so both are shared with
 * other code that uses them.
 */
namespace Tessin.World;

/// <summary>Plays the stages by auto mode, so that a designer sees how strong a team must be.</summary>
sealed class Trials
{
    readonly Dictionary<long, CharacterCard> cards = MasterSteps.Rows<CharacterCard>().ToDictionary(c => c.Id);
    readonly ILookup<int, CharacterCardLevel> levels = MasterSteps.Rows<CharacterCardLevel>().ToLookup(l => l.Rarity);
    readonly Dictionary<long, StageBattle> stages = Battles.All().ToDictionary(b => b.QuestStageId);
    readonly SkillBook skills = new();

    /// <summary>
    /// Field initialisers run before this body, so the skill book is ready when the guard and burst
    /// skills are taken from it.
    /// </summary>
    public Trials() => BattleLookups.Current = new()
    {
        Configuration = MasterSteps.Rows<SystemConfiguration>()[0], GuardSkill = skills.At(Skills.GuardSkillId, 1), BurstSkill = skills.At(Skills.BurstSkillId, 1)
    };

    /// <summary>The team of a new shop.</summary>
    public static long[] FirstTeam => [.. MasterSteps.Rows<StartingGift>().Where(g => g.TeamFrame > 0).OrderBy(g => g.TeamFrame).Select(g => g.Reward.RewardId)];

    public readonly record struct Result(bool Won, int Turns, int HealthLeft);

    public IEnumerable<long> Stages => stages.Keys;

    public Result Play(long stage, long[] team, int level, int seed, bool isGrown = false)
    {
        // Seeded anew for each battle, so draws do not depend on the battles played before.
        RandomUtils.Random = new(seed);
        var players = new BattleTeam([.. team.Select((id, i) => Member(cards[id], level, i + 1, isGrown))], 0);
        var situation = new BattleSituation(stage, 1, "", "", players, BattleWave.CreateFrom(stages[stage].Waves));
        var flow = new BattleFlow(situation);
        flow.SetUp();
        // Only turns are counted, in the first case; clearing a wave costs none and leads straight
        // to the next Judge.
        for (var turns = 0; turns < 400;)
            switch (flow.Judge())
            {
                case BattleFlow.Outcome.GoesOn:
                    turns++;
                    var (actor, isLost) = flow.StartTurn();
                    if (isLost) flow.LoseTurn(actor);
                    else flow.Act(actor, flow.Think(actor));
                    flow.EndTurn(actor);
                    flow.RemoveDefeated();
                    break;
                case BattleFlow.Outcome.WaveCleared: flow.StartNextWave(); break;
                // Whole per cent of the team's health, rounded down: 1000 left of 3000 gives 33.
                case var end: return new(end == BattleFlow.Outcome.Won, turns, players.Members.Sum(m => m.CurrentHp) * 100 / players.Members.Sum(m => m.Performance.Hp));
            }
        return new(false, 400, 0);
    }

    /// <summary>The lowest level at which a team wins nine of ten battles; 0 when none does.</summary>
    public int LevelFor(long stage, long[] team, bool isGrown = false)
    {
        // The highest level that any card of the team can reach; Member holds the others at their
        // own last level.
        var top = team.Max(id => levels[cards[id].Rarity].Max(l => l.Level));
        // Seeds 0 to 9 are played at each level from 1 upwards, and the search stops at the first
        // level with nine wins.
        return Enumerable.Range(1, top).FirstOrDefault(level => Enumerable.Range(0, 10).Count(seed => Play(stage, team, level, seed, isGrown).Won) >= 9);
    }

    /// <summary>A card at a level, with the skills it has by then. A grown one also has what sub cards, awakening, goods and her heroine's growth add in some weeks.</summary>
    public BattleMember Member(CharacterCard card, int level, int position, bool isGrown = false)
    {
        var curve = levels[card.Rarity].ToList();
        // The curve has two stretches, up to the last level of step 0 and from there to the end.
        // With first 40 and last 80, level 50 stands 10 of 40 levels into the second.
        int first = curve.Where(l => l.EvolutionStep == 0).Max(l => l.Level), last = curve.Max(l => l.Level);
        level = Math.Min(level, last);
        var stats = level <= first ? Performance.GetLevelPerformance(card.MinPerformance, card.MaxPerformance1, first - 1, level - 1)
            : Performance.GetLevelPerformance(card.MaxPerformance1, card.MaxPerformance2, last - first, level - first);
        if (isGrown) stats = stats.Plus(stats.Multi(0.3f, 0.7f, 0.45f, 0, 0));
        // Whole division raises the skill level by one every 20 levels: 19 gives 1, 20 gives 2, 45
        // gives 3.
        var own = new[] { card.SkillId1, card.SkillId2, card.SkillId3 }.Where(id => id > 0).Select(id => skills.At(id, 1 + level / 20)).ToList();
        return new(new(CharacterModelLoadProfiles.Category.Character, [card.CharacterId, 1, 1]), BattleMember.Type.Player, card.Id, position, card.ElementType,
            level, stats, BattleSkill.CreateFrom(own));
    }
}
