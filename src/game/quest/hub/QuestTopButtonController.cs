using Engine;

namespace Tessin;

/// <summary>A way into the quests, with a mark while there is something new behind it.</summary>
public class QuestTopButtonController : VeskaBehaviour
{
    public readonly GameEvent<QuestTopButtonController> onTap = new();

    internal Button questButton = null!;
    internal SceneObject newObject = null!, questNameObject = null!;

    QuestPermissionService questPermissionService = null!;

    /// <summary>The league and the shops of ended events have none.</summary>
    [Unsaved] public Quest? quest { get; set; }

    [Unsaved]
    public bool IsNew
    {
        get;
        set => newObject.Active = field = value;
    }

    public void OnTap() => onTap.Invoke(this);

    public virtual void SetQuest(Quest quest)
    {
        questPermissionService = ApplicationComponentManager.Get<QuestPermissionService>();
        this.quest = quest;
        Renewal();
    }

    public virtual void Renewal() => IsNew = questPermissionService.hasNewRelease(quest!);
}

/// <summary>One that can be closed, or still to come.</summary>
public class QuestTopLockButtonController : QuestTopButtonController
{
    internal Image lockIcon = null!;
    internal List<Image> lockImages = [];
    internal Color lockImageColor = Color.White;
    internal SceneObject? nonReleaseObject, releaseObject;
    internal bool isRelease = true;

    bool isLock;

    /// <summary>Whether this kind of quest is there at all.</summary>
    public bool IsRelease => isRelease;

    [Unsaved]
    public virtual bool IsLock
    {
        get => isLock;
        set
        {
            lockIcon.Enabled = isLock = value;
            if (value) IsNew = false;
            questButton.Interactable = !value;
            foreach (var image in lockImages) image.Color = value ? lockImageColor : Color.White;
            if (nonReleaseObject is { } soon) (soon.Active, questNameObject.Active) = (!IsRelease, IsRelease);
            if (releaseObject is { } open) open.Active = IsRelease;
        }
    }

    public override void Renewal()
    {
        base.Renewal();
        IsLock = !quest!.IsOpen(GameManager.Now);
    }
}

/// <summary>One that tells how long it stays open, and closes by itself.</summary>
public sealed class QuestTopRemainingTimeButtonController : QuestTopLockButtonController
{
    /// <summary>Whoever has longer needs no countdown.</summary>
    const int longestDays = 99;

    internal SceneObject timeObject = null!;
    internal Label timeText = null!;

    [Unsaved]
    public bool IsRemainingTime
    {
        get;
        set => timeObject.Active = field = value && !IsLock;
    }

    public override bool IsLock
    {
        get => base.IsLock;
        set
        {
            base.IsLock = value;
            if (value) IsRemainingTime = false;
        }
    }

    public override void Renewal()
    {
        base.Renewal();
        UpdateRemainTime();
    }

    // All of them tell whether the time is over.

    public bool UpdateRemainTime()
    {
        var (now, days) = (GameManager.Now, quest!.PlayableDaysOfWeekType);
        return days.Count > 0 ? UpdateRemainTimeForDaysOfWeek(now, days) : UpdateRemainTimeForCloseTime(now);
    }

    /// <summary>Until the first day that isn't one of them. That may have come since the last look.</summary>
    public bool UpdateRemainTimeForDaysOfWeek(DateTime now, List<DayOfWeek> daysOfWeek)
    {
        var days = 0;
        while (days < 7 && DateUtils.IsInDaysOfWeek(daysOfWeek, now.AddDays(days))) days++;
        return UpdateRemainTime(now.Date.AddDays(days) - now);
    }

    public bool UpdateRemainTimeForCloseTime(DateTime now) => UpdateRemainTime(quest!.PlayableCloseTime - now);

    public bool UpdateRemainTimeByCloseTime(DateTime closeTime) => UpdateRemainTime(closeTime - GameManager.Now);

    bool UpdateRemainTime(TimeSpan remaining)
    {
        if (remaining < TimeSpan.FromSeconds(1))
        {
            IsLock = true;
            return true;
        }
        var left = remaining switch
        {
            { Days: > 0 } => $"{remaining.Days:D2}日",
            { Hours: > 0 } => $"{remaining.Hours:D2}時間{remaining.Minutes:D2}分",
            _ => $"{Math.Max(1, remaining.Minutes):D2}分",
        };
        IsRemainingTime = remaining.Days < longestDays;
        if (IsRemainingTime) timeText.Text = $"終了まで\nあと{left}";
        return false;
    }
}
