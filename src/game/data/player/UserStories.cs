namespace Tessin;

/// <summary>A card story the player has unlocked.</summary>
public sealed class UserCharacterCardStory : KeyedEntity
{
    string gotTime = "";

    public long UserId { get; set; }
    public long CharacterCardStoryId { get; set; }
    /// <summary>0 = new.</summary>
    public int ReadCount { get; set; }
    public DateTime GotTime { get => Parse(gotTime); set => gotTime = Parse(value); }

    public CharacterCardStory CharacterCardStory => field ??=
        ApplicationComponentManager.Get<CharacterCardStories>().FindById(CharacterCardStoryId).GetOrException();
}

public sealed class UserCharacterCardStories : DBDaoBase<UserCharacterCardStory>
{
    public Option<UserCharacterCardStory> FindByCharacterCardStoryId(long id) => SelectFirst("WHERE CharacterCardStoryId = ?", id);
}

/// <summary>A love story the player has unlocked.</summary>
public sealed class UserCharacterLoveStory : KeyedEntity
{
    string gotTime = "";

    public long UserId { get; set; }
    public long CharacterLoveStoryId { get; set; }
    /// <summary>0 = new.</summary>
    public int ReadCount { get; set; }
    /// <summary>How often the story's request talk went well.</summary>
    public int SuccessCount { get; set; }
    public DateTime GotTime { get => Parse(gotTime); set => gotTime = Parse(value); }
}

public sealed class UserCharacterLoveStories : DBDaoBase<UserCharacterLoveStory>
{
    public Option<UserCharacterLoveStory> FindByCharacterLoveStoryId(long id) => SelectFirst("WHERE CharacterLoveStoryId = ?", id);
}

/// <summary>The state of a birthday story. It comes with the answers that start and finish it and lies in no table.</summary>
public sealed class UserCharacterBirthdayStory : KeyedEntity
{
    string lastReadTime = "";

    public long UserId { get; set; }
    public long CharacterBirthdayStoryId { get; set; }
    public int ReadCount { get; set; }
    public DateTime LastReadTime { get => Parse(lastReadTime); set => lastReadTime = Parse(value); }
}
