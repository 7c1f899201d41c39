using System.Globalization;

namespace Tessin;

/// <summary>When a quest is open, in words. The end is the last moment that belongs to it.</summary>
static class QuestPeriod
{
    public static string Of(Quest quest) => Write("開催期間 {0} 〜 {1}", quest.PlayableOpenTime, quest.PlayableCloseTime);

    /// <summary>What is always open closes in a distant year; that is no end to plan for, so none is written.</summary>
    public static string Write(string format, DateTime openTime, DateTime closeTime)
    {
        var isEndless = closeTime.Year > GameManager.Now.Year + 10;
        return format.Formats(Write(openTime), isEndless ? "" : Write(closeTime.AddMilliseconds(-1))).TrimEnd();
    }

    /// <summary>With its year, unless that is the present one.</summary>
    static string Write(DateTime time) => time.ToString(time.Year == GameManager.Now.Year ? "MM/dd HH:mm" : "yyyy/MM/dd HH:mm", CultureInfo.InvariantCulture);

    public static bool IsOver(Quest quest) => !quest.IsOpen(GameManager.Now) || !quest.IsInDaysOfWeek(GameManager.Now);

    public static SimplePopupWindow TellEnd()
    {
        var popup = OverlayUIManager.Instance.F.Popup.OpenSimple("期間終了", "開催期間が終了しました\nクエストトップに戻ります");
        popup.SetOkButtonText("閉じる");
        return popup;
    }

    /// <summary>Tells whoever stands before a quest that has just ended, and leads back to the town.</summary>
    public static void LeadAway(VeskaBehaviour screen) => TellEnd().OnCloseEvent.Add(() =>
    {
        // Popups also close when something else has led the player away.
        if (!screen.IsDestroyed) screen.GoTo(Screens.QuestTop, LoadType.Simple);
    });
}
