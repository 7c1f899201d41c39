namespace Tessin;

/// <summary>An analytics event that is sent only once and has been.</summary>
public sealed class EventTrackHistory : KeyedEntity
{
    public string CategoryName { get; set; } = "";
    public string EventName { get; set; } = "";
}

public sealed class EventTrackHistories : DBDaoBase<EventTrackHistory>
{
    public bool Exists(string categoryName, string eventName) =>
        ExistsBy("CategoryName = ? AND EventName = ?", categoryName, eventName);

    public long GetLatestId() => NextId;

    /// <summary>False when the event had been recorded before.</summary>
    public bool Register(string categoryName, string eventName)
    {
        if (Exists(categoryName, eventName)) return false;
        InsertOrUpdate(new EventTrackHistory { Id = GetLatestId(), CategoryName = categoryName, EventName = eventName });
        return true;
    }
}
