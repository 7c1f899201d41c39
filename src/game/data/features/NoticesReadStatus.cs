namespace Tessin;

/// <summary>Whether the server has notices that the player hasn't read.</summary>
[CamelCaseKeys]
public sealed class NoticesReadStatus
{
    public enum ReadStatus { Unread, Read }

    string? lastReadTime;

    public string Status { get; set; } = "";
    /// <summary>When the server was last asked, in its own words.</summary>
    public string LastInquiredTime { get; set; } = "";
    public DateTime LastReadTime
    {
        get => string.IsNullOrEmpty(lastReadTime) ? DateTime.MinValue : KeyedEntity.ParseDate(lastReadTime);
        set => lastReadTime = KeyedEntity.ParseDate(value);
    }

    public ReadStatus NoticeReadStatus => Enum<ReadStatus>.Parse(Status, true);
    public DateTime LastInquiredDateTime => KeyedEntity.ParseDate(LastInquiredTime);
}

public sealed class NoticesReadStatuses : FileDaoBase<NoticesReadStatus>
{
    public override string FileName => "NoticesReadStatuses.dat";
}
