/*
 * Passes what players do to a KPIRecorder, which appends each entry to a local file. The Send
 * methods log first and then write; SendEvent drops tutorial events already registered, and
 * SendUserRank drops ranks that are no rise. Both Initialize and SendUserRank set currentUserRank,
 * the mark for that comparison. The tutorial questions at the end only read the checkpoints and
 * record nothing.
 */
using Engine;

namespace Tessin;

/// <summary>Counts what players do. Events of the tutorials count once for each installation.</summary>
public sealed class KPIManager : ApplicationVeskaBehaviour<KPIManager>
{
    readonly KPIRecorder recorder = new();
    int currentUserRank;

    static UserDataManager Player => UserDataManager.Instance;

    public void Initialize()
    {
        // Sets the mark without writing a rank entry, so a later unforced call tells only a rise
        // above it.
        if (Player.ExistsCurrentUser) currentUserRank = Player.CurrentUser.Rank;
        recorder.Write("start", []);
    }

    public void SendEvent(KPITrackTarget.TrackValue value)
    {
        // For tutorial events IsNew also registers, so it is asked once and its answer serves both
        // the log and the write.
        var send = IsNew(value);
        Log.Info($"[KPIManager] category: {value.Category.Name} event: {value.Name} value1: {value.Value1} value2: {value.Value2} send: {send}");
        // A second value means nothing without the first.
        if (send) recorder.Write("event", [value.Category.Name, value.Name, value.Value1, value.Value1 == null ? null : value.Value2]);
    }

    static bool IsNew(KPITrackTarget.TrackValue value)
    {
        if (value.Category != KPITrackTarget.Category.Tutorial && value.Category != KPITrackTarget.Category.SubTutorial) return true;
        var histories = ApplicationComponentManager.Get<EventTrackHistories>();
        histories.CreateTable(false);
        // Only category and name are passed on, so tutorial events that differ just in their
        // values count as the same one.
        return histories.Register(value.Category.Name, value.Name);
    }

    public void SendPaymentAction(string key, string currency, double price)
    {
        Log.Info($"[KPIManager] payment: {key} {currency} {price}");
        recorder.Write("payment", [key, currency, price]);
    }

    public void SendUser(long userId, int level)
    {
        SendUserId(userId);
        // Forced, because this user's level may be lower than the mark.
        SendUserRank(level, true);
    }

    public void SendUserId(long userId)
    {
        Log.Info($"[KPIManager] user id: {userId}");
        recorder.Write("user", [$"{userId}"]);
    }

    /// <summary>Without force only a higher rank is told.</summary>
    public void SendUserRank(int level, bool force)
    {
        // With 12 as the mark, an unforced 12 or 11 ends here, while 13 is written and becomes the
        // new mark.
        if (!force && currentUserRank >= level) return;
        Log.Info($"[KPIManager] user rank: {currentUserRank} -> {level}");
        currentUserRank = level;
        recorder.Write("rank", [level]);
    }

    public static bool IsInStarterTutorial() => IsIn(UserTutorialStatuses.Kind.Type.Starter);
    public static bool IsInMainQuestTutorial() => IsIn(UserTutorialStatuses.Kind.Type.MainQuest);
    public static bool IsInPVPTutorial() => IsIn(UserTutorialStatuses.Kind.Type.PVP);

    /// <summary>
    /// Any checkpoint other than End counts as being in the tutorial.
    /// </summary>
    static bool IsIn(UserTutorialStatuses.Kind.Type kind) =>
        SceneComponentManager.Get<UserTutorialStatuses>().GetCheckPointByKind(kind) != UserTutorialStatuses.CheckPoint.Type.End;
}
