/*
 * Decides which footer buttons carry a notice icon. Each check is a coroutine that waits for the
 * end of the frame, reads its tables and reports through SetNoticeIconActiveByScene. Check keeps
 * the running task by screen and stops the one before it, so a screen has one check at a time. The
 * quest, team and contact checks end after one pass, while those for Arbeit and Gacha may wait on
 * for a finished job or a new draw.
 */
using System.Collections;
using Engine;
using Category = Tessin.Quests.Category.Type;

namespace Tessin;

// Looks for what is new behind the buttons. The checks read many rows, so they are spread over many frames.
public sealed partial class OverlayFooterUIController
{
    /// <summary>Seconds between two questions about new draws.</summary>
    const int gachaInterval = 3600;

    readonly Dictionary<Screens, FrameTask> checks = [];

    static UserShopJobSpaces JobSpaces => Table<UserShopJobSpaces>();

    static T Table<T>() where T : class, new() => ApplicationComponentManager.Get<T>();

    protected override void Awake() => UserDataManager.Instance.Renewed.Add(() =>
    {
        // A renewal that comes while the buttons are hidden is dropped, not kept for later.
        if (sceneButtonsContainer.ActiveInHierarchy) AsyncNoticeAll();
    });

    void AsyncNoticeAll()
    {
        // Before the first download there is nothing to look at.
        if (!JobSpaces.ExistsTable()) return;
        AsyncNoticeQuest();
        AsyncNoticeTeamEdit();
        AsyncNoticeContact();
        AsyncNoticeArbeit();
        AsyncNoticeGacha();
    }

    public void AsyncNoticeQuest() => Check(Screens.QuestTop, CheckQuest());
    public void AsyncNoticeTeamEdit() => Check(Screens.TeamEdit, CheckTeamEdit());
    public void AsyncNoticeContact() => Check(Screens.Contact, CheckContact());
    public void AsyncNoticeArbeit() => Check(Screens.Arbeit, CheckArbeit());

    /// <summary>One that waits for new draws goes on.</summary>
    public void AsyncNoticeGacha()
    {
        if (!checks.TryGetValue(Screens.Gacha, out var running) || running.Done) Check(Screens.Gacha, CheckGacha());
    }

    void Check(Screens scene, IEnumerator check)
    {
        // Without the stop, an older check could report after the newer one and put its outdated
        // answer on the icon.
        if (checks.TryGetValue(scene, out var running)) running.Stop();
        checks[scene] = StartTask(check);
    }

    IEnumerator CheckQuest()
    {
        yield return Wait.EndOfFrame;
        var (now, permissions, isNew) = (GameManager.Now, Table<QuestPermissionService>(), false);
        foreach (var category in (Category[])[Category.Normal, Category.Event, Category.DayOfWeek])
        {
            var quests = Table<Quests>().FindByCategory(category.ToString(), now);
            // Chapters stand in the order in which they open, so the new one isn't the first.
            isNew |= quests.Exists(quest => (category != Category.DayOfWeek || quest.IsInDaysOfWeek(now)) && permissions.hasNewRelease(quest));
            yield return Wait.EndOfFrame;
        }
        // A PVP tutorial that hasn't reached its end lights the quest icon too, even without a new
        // quest.
        isNew |= Table<UserTutorialStatuses>().GetCheckPointByKind(UserTutorialStatuses.Kind.Type.PVP) != UserTutorialStatuses.CheckPoint.Type.End;
        SetNoticeIconActiveByScene(Screens.QuestTop, isNew);
    }

    IEnumerator CheckTeamEdit()
    {
        yield return Wait.EndOfFrame;
        var (cards, lastLook) = (Table<UserCharacterCards>(), Table<UserTraces>().Get().LastConfirmedUserCharacterCardTime);
        // The count is tested first, so an empty table gives false before FindLast's result is
        // used.
        SetNoticeIconActiveByScene(Screens.TeamEdit, cards.Count() > 0 && cards.FindLast().GotTime > lastLook);
    }

    IEnumerator CheckContact()
    {
        yield return Wait.EndOfFrame;
        var isNew = false;
        foreach (var heroine in Table<UserCharacters>().FindAllOrderbyCharacterIdAsc())
        {
            isNew = Table<NewCharacterParts>().isNewByCharacterId(heroine.CharacterId)
                || Table<GrowthService>().HasUnlockableCount(heroine) || Table<UserCharacterStoryService>().HasUnreadStory(heroine);
            // One heroine is enough; going on would let the next one overwrite the true.
            if (isNew) break;
            yield return Wait.EndOfFrame;
        }
        SetNoticeIconActiveByScene(Screens.Contact, isNew);
    }

    IEnumerator CheckArbeit()
    {
        yield return Wait.EndOfFrame;
        var spaces = JobSpaces.FindAll().FindAll(space => space.UserCharacterId != 0);
        var isFinished = spaces.Exists(space => space.IsFinish);
        SetNoticeIconActiveByScene(Screens.Arbeit, isFinished);
        // Spaces without an end time drop out here, and the empty case leaves before Min, which
        // would throw on it.
        var ends = spaces.Select(space => space.ShopJobEndTime).OfType<DateTime>().ToList();
        if (isFinished || ends.Count == 0) yield break;
        var first = ends.Min();
        // With jobs ending at 14:00 and 16:00 it wakes at 14:00, and the icon needs no second
        // wait.
        yield return Wait.Until(() => GameManager.Now >= first);
        SetNoticeIconActiveByScene(Screens.Arbeit, true);
    }

    /// <summary>Only the screen of the draws takes this badge away.</summary>
    IEnumerator CheckGacha()
    {
        yield return Wait.EndOfFrame;
        while (true)
        {
            // The hour counts from the question, not the answer: a list that takes 5 seconds and
            // holds nothing new leaves a wait of 3595. Each round has its own list variable, so a
            // late answer can't pass for that of the next round.
            var (next, list) = (Time.Now + gachaInterval, (GachaListAPIFormat?)null);
            Table<GachaService>().LoadGachaList(answer => list = answer, false);
            // A list that doesn't come is asked for again when the hour is over.
            yield return Wait.Until(() => list != null || Time.Now >= next);
            var lastLook = Table<UserTraces>().Get().LastConfirmedGachaTime;
            if (list != null && list.gachaRelatedInfos.Exists(info => info.gachaInfo.OpenTime > lastLook)) break;
            yield return Wait.Seconds(next - Time.Now);
        }
        SetNoticeIconActiveByScene(Screens.Gacha, true);
    }
}
