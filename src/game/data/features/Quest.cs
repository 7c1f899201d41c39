namespace Tessin;

/// <summary>A quest: one or two levels of stages, open for a time and perhaps on some days only.</summary>
public sealed class Quest : KeyedEntity
{
    string playableOpenTime = "";
    string playableCloseTime = "";

    public string Category { get; set; } = "";
    public int DisplayOrder { get; set; }
    public string Title { get; set; } = "";
    public string SubTitle { get; set; } = "";
    /// <summary>Every stage of an open level can be played at once; else they open one after another.</summary>
    public bool IsFullOpen { get; set; }
    /// <summary>The quest whose first level must be completed before; 0 = none.</summary>
    public long PreConditionQuestId { get; set; }
    public DateTime PlayableOpenTime { get => Parse(playableOpenTime); set => playableOpenTime = Parse(value); }
    public DateTime PlayableCloseTime { get => Parse(playableCloseTime); set => playableCloseTime = Parse(value); }
    public string? PlayableHourRanges { get; set; }
    /// <summary>Day names such as "Sat,Sun"; null = every day.</summary>
    public string? PlayableDaysOfWeek { get; set; }
    public string? BannerAliasId { get; set; }
    public string? BannerActionType { get; set; }
    public string? BannerActionValue1 { get; set; }
    public string? BannerActionValue2 { get; set; }
    public string? BannerHash { get; set; }
    public long ButtonImageId { get; set; }
    public string? EventImageAliasId { get; set; }
    public string? EventImageHash { get; set; }
    public string? EventDescription { get; set; }

    public Quests.Category.Type CategoryType => Quests.Category.GetType(Category);
    public List<DayOfWeek> PlayableDaysOfWeekType =>
        PlayableDaysOfWeek is null ? [] : [.. PlayableDaysOfWeek.Split(',').Select(day => DateUtils.GetDayOfWeek(day.Trim()))];

    public Option<BannerAction> BannerAction => Tessin.BannerAction.Find(BannerActionType, BannerActionValue1, BannerActionValue2);

    public bool IsOpen(DateTime time) => PlayableOpenTime <= time && time < PlayableCloseTime;

    public bool IsInDaysOfWeek(DateTime time) =>
        PlayableDaysOfWeek is null || DateUtils.IsInDaysOfWeek(PlayableDaysOfWeekType, time);
}

public sealed class Quests : DBDaoBase<Quest>
{
    const string open = "PlayableOpenTime <= ? AND PlayableCloseTime > ? ORDER BY DisplayOrder";

    /// <summary>The quest that completing the first level of another opens.</summary>
    public Option<Quest> FindByPreConditionQuestId(long questId) => SelectFirst("WHERE PreConditionQuestId = ?", questId);

    public List<Quest> FindByCategory(string category) => FindBy("Category = ? ORDER BY DisplayOrder", category);
    public List<Quest> FindByCategory(string category, DateTime now) => FindBy("Category = ? AND " + open, category, now, now);
    public List<Quest> FindOpenedBannerQuests(DateTime now) => FindBy("bannerAliasId is not null AND " + open, now, now);

    public static class Category
    {
        public enum Type { Normal, Event, DayOfWeek, Labyrinth, Raid }

        public static Type GetType(string? text) => Enum<Type>.Parse(text, true);
    }

    public static class Level
    {
        public enum Type { Elementary = 1, Advanced }

        public static Type GetType(int level) => level switch
        {
            1 => Type.Elementary,
            2 => Type.Advanced,
            _ => throw new InvalidOperationException("unsupported level: " + level),
        };
    }
}

/// <summary>An entry of the list of past events.</summary>
[CamelCaseKeys]
public sealed class PastEventQuest
{
    public bool IsReadAtLeastOneStory { get; set; }
    public Quest Quest { get; set; } = new();
}

public sealed class PastEventQuests : MultiRecordFileDaoBase<PastEventQuest>
{
    public override string FileName => "PastEventQuests.dat";
}
