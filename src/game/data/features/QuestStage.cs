/*
 * Holds the stages that make up a quest's levels, the queries that list and count them, and the
 * bosses shown for them. Rows store kinds, elements and ranks as text, and typed properties
 * convert them on each read through the GetType helpers. A stage points to its quest by QuestId,
 * and a boss to its stage by QuestStageId; the quest is looked up only when asked for.
 */
namespace Tessin;

/// <summary>A battle or a story of a quest level.</summary>
public sealed class QuestStage : KeyedEntity
{
    string playableOpenTime = "";

    public long QuestId { get; set; }
    public int Level { get; set; }
    /// <summary>Position within the level; stages open in this order.</summary>
    public int Priority { get; set; }
    public string Title { get; set; } = "";
    public string Kind { get; set; } = "";
    public int Stamina { get; set; }
    public long RankExp { get; set; }
    public long LoveExp { get; set; }
    public long Gold { get; set; }
    public string? RecommendElement { get; set; }
    /// <summary>Element names joined by commas.</summary>
    public string? EnemyElements { get; set; }
    public DateTime PlayableOpenTime { get => Parse(playableOpenTime); set => playableOpenTime = Parse(value); }
    public long FieldId { get; set; }
    public string? BgmKey { get; set; }
    public string? VoiceAssetFile { get; set; }

    /// <summary>
    /// Looks the row up on every read, so keep the result when using it repeatedly; throws when no
    /// quest has this id.
    /// </summary>
    public Quest Quest => ApplicationComponentManager.Get<Quests>().FindById(QuestId).GetOrException();
    public QuestStages.Kind.Type KindType => QuestStages.Kind.GetType(Kind);
    /// <summary>
    /// Only 1 and 2 are levels; another number in the row throws here, not on loading.
    /// </summary>
    public Quests.Level.Type LevelType => Quests.Level.GetType(Level);
    /// <summary>
    /// A missing text gives an empty option, so Elements.GetType runs only on a value that is
    /// there.
    /// </summary>
    public Option<Elements.Type> RecommendElementType => Option.Of(RecommendElement).Map(element => Elements.GetType(element));
    /// <summary>
    /// Spaces around the commas are allowed: "Fire, Water" is split and trimmed to two names. Null
    /// or empty text gives an empty list.
    /// </summary>
    public List<Elements.Type> EnemyElementTypes =>
        string.IsNullOrEmpty(EnemyElements) ? [] : [.. EnemyElements.Split(',').Select(element => Elements.GetType(element.Trim()))];
}

public sealed class QuestStages : DBDaoBase<QuestStage>
{
    public int CountByQuestIdAndLevel(long questId, int level) => CountBy("QuestId = ? AND Level = ?", questId, level);

    public bool HasQuestStageByQuestIdAndLevel(long questId, int level) => CountByQuestIdAndLevel(questId, level) > 0;

    /// <summary>
    /// The sort matters, since stages open in the order of Priority.
    /// </summary>
    public List<QuestStage> FindByQuestIdAndLevel(long questId, int level) =>
        FindBy("QuestId = ? AND Level = ? ORDER BY Priority", questId, level);

    public static class Kind
    {
        public enum Type { Battle, Story }

        public static Type GetType(string? text) => Enum<Type>.Parse(text, true);
    }

    /// <summary>How well a stage was cleared; the lower the number, the better.</summary>
    public static class CompleteRank
    {
        /// <summary>
        /// Comparisons rely on these numbers: S is 3 and A is 4, so a best rank of S meets a demand
        /// for A because 4 &gt;= 3. A new rank must be put in its place by quality.
        /// </summary>
        public enum Type { SSS = 1, SS, S, A, B, C, D, E, F }

        public static Type GetType(string? text) => Enum<Type>.Parse(text, true);
    }
}

/// <summary>The boss that a stage's information shows.</summary>
public sealed class QuestStageBoss : KeyedEntity
{
    public long QuestStageId { get; set; }
    public string Name { get; set; } = "";
    public int Level { get; set; }
    public string Element { get; set; } = "";
    public string? Tolerances { get; set; }
    public long ModelId { get; set; }
    public long MaterialId { get; set; }

    public Elements.Type ElementType => Elements.GetType(Element);
    public List<Tolerance> GetTolerances() => Tolerance.ParseAll(Tolerances);
}

public sealed class QuestStageBosses : DBDaoBase<QuestStageBoss>
{
    public List<QuestStageBoss> FindByQuestStageId(long questStageId) => FindBy("QuestStageId = ?", questStageId);
}
