/*
 * Tells whether there are unread notices, from one stored status that CheckNewNotices and MarkRead
 * both rewrite. A status that is already unread is reported without a request until it is
 * replaced, for instance by MarkRead.
 */
namespace Tessin;

/// <summary>Whether the player has read what the server announces.</summary>
public sealed class NoticeService
{
    readonly NoticesReadStatuses noticesReadStatuses = ApplicationComponentManager.Get<NoticesReadStatuses>();

    static ApplicationMemoryStorageManager Memory => ApplicationMemoryStorageManager.Instance;

    /// <summary>Tells whether there are unread ones. The server is asked once in each half of an hour.</summary>
    public void CheckNewNotices(Action<bool> callback)
    {
        var stored = noticesReadStatuses.Load();
        if (stored.Exists(IsUnread) || stored.Exists(status => IsOfThisHalfHour(status.LastInquiredDateTime)))
        {
            callback(stored.Exists(IsUnread));
            return;
        }
        // Sends the time of the last inquiry, or null when no status is stored.
        new NoticesReadStatusAPIRequest(stored.Map(status => status.LastInquiredDateTime.ToString("yyyyMMddHHmmss")).OrNull())
        {
            OnSuccess = (_, answer) =>
            {
                var status = new NoticesReadStatus { Status = answer.status, LastInquiredTime = answer.lastInquiredTime };
                // The answer has no reading time, so the old one is carried over; without it
                // IsRead would forget that the player has read today.
                stored.Each(old => status.LastReadTime = old.LastReadTime);
                noticesReadStatuses.Save(status);
                callback(IsUnread(status));
            },
        }.Send(true);

        static bool IsUnread(NoticesReadStatus status) => status.NoticeReadStatus == NoticesReadStatus.ReadStatus.Unread;

        static bool IsOfThisHalfHour(DateTime last) => HalfHourOf(last) == HalfHourOf(GameManager.Now);
        // Whole division numbers fixed slots that begin at :00 and :30. So 10:29 and 10:31 lie in
        // different slots, 10:31 and 10:59 in the same one.
        static long HalfHourOf(DateTime time) => time.Ticks / (30 * TimeSpan.TicksPerMinute);
    }

    public void MarkRead()
    {
        var now = GameManager.Now;
        // Keeps the time of the last inquiry, so that reading doesn't put off the next one.
        noticesReadStatuses.Save(new()
        {
            Status = nameof(NoticesReadStatus.ReadStatus.Read),
            LastReadTime = now,
            LastInquiredTime = noticesReadStatuses.Load().Map(status => status.LastInquiredTime).GetOrElse(now.ToString("yyyy-MM-dd HH:mm:ss")),
        });
        Memory.Save(Keys.Home.IS_READ_NOTICE, true);
    }

    /// <summary>In this run, or today.</summary>
    public bool IsRead() => Memory.Load<bool>(Keys.Home.IS_READ_NOTICE).GetOrElse(false) || noticesReadStatuses.Load().Exists(status => status.LastReadTime.Date == GameManager.Now.Date);
}
