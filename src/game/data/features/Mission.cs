/*
 * Describes a task and its reward, the set and period it is listed under, and the player's
 * standing on it. Kinds, categories and times are kept as text and converted to enum values or
 * dates each time a typed property is read, so the text stays the only stored form. MissionSetInfo
 * joins a set, a mission, the progress and the result, and supplies a starting state for the last
 * two when none was given.
 */
namespace Tessin;

/// <summary>A task with a reward.</summary>
public sealed class Mission : KeyedEntity
{
    /// <summary>
    /// MissionKind is matched to these members by name, so renaming one cuts it off from the data
    /// that carries the old name.
    /// </summary>
    public enum Kind
    {
        ShopJobFinishedCount,
        QuestStageClearedCount,
        PvpWonCount,
        PlayerRankReached,
        QuestCleared,
        MissionClearedCount,
        LifetimeLoggedInCount,
        GrowthTreeCellUnlockedCount,
        GachaDrawnCount,
        FriendSentCount,
        QuestStageStoryReached,
        QuestStageBattleClearedByFireTeam,
        QuestStageBattleClearedByWaterTeam,
        QuestStageBattleClearedByAirTeam,
        QuestStageBattleClearedByLightTeam,
        QuestStageBattleClearedByDarkTeam,
        AnyQuestStageBattleClearedCount,
        CharacterLoveLvReachedCount,
        CharacterCardSkillLvReached,
        CharacterCardLvReached,
        CharacterCardEvolvedCount,
        CharacterCardMaxEvolutionStepReachedCount,
        CharacterCardEnhancedCount,
        CharacterCardMaxAwakeningStepReachedCount,
        CharacterCardAwakenedCount,
        CharacterCardAmountReached,
        AccessoryEnhancementRarityLvReachedCount,
        AccessoryEquippedCount,
    }

    public string Name { get; set; } = "";
    public string Description { get; set; } = "";
    public string MissionKind { get; set; } = "";
    public string? ConditionalValue1 { get; set; }
    public string? ConditionalValue2 { get; set; }
    /// <summary>What the progress must reach: a number for the kinds that count, else a text to equal.</summary>
    public string RequiredValue { get; set; } = "";
    public Reward Reward { get; set; } = new();

    public Kind MissionKindType => Enum<Kind>.Parse(MissionKind, true);
}

/// <summary>The list and the period a mission belongs to.</summary>
public sealed class MissionSet : KeyedEntity
{
    public enum Category { Beginner, Main, Daily, Event }

    public string MissionCategory { get; set; } = "";
    public int DisplayPriority { get; set; }
    public int GroupNo { get; set; }
    public int GroupPriority { get; set; }
    public string StartTime { get; set; } = "";
    public string EndTime { get; set; } = "";

    public Category MissionCategoryType => Enum<Category>.Parse(MissionCategory, true);
    public DateTime StartDateTime => Parse(StartTime);
    public DateTime EndDateTime => Parse(EndTime);
}

/// <summary>A mission with all that the list shows of it.</summary>
[CamelCaseKeys]
public sealed class MissionSetInfo
{
    /// <summary>
    /// Null until assigned or first read; go through the properties, which fill the gap.
    /// </summary>
    UserMissionProgress? userMissionProgress;
    UserMissionResult? userMissionResult;

    public MissionSet MissionSet { get; set; } = new();
    public Mission Mission { get; set; } = new();

    // The server leaves both out for a mission the player hasn't begun.
    public UserMissionProgress UserMissionProgress
    {
        // The new object is stored as well as returned, so later reads give the same instance and
        // changes made to it last.
        get => userMissionProgress ??= new();
        set => userMissionProgress = value;
    }
    public UserMissionResult UserMissionResult
    {
        // The status is a text, so the default has to name one; nameof keeps it in step with the
        // enum member.
        get => userMissionResult ??= new() { Status = nameof(UserMissionResult.ResultStatus.NotCleared) };
        set => userMissionResult = value;
    }
}
