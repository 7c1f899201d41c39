/*
 * Loads the quest hub and decides, for each kind of quest, whether its button opens, counts down
 * or stays locked. LoadRoutine waits for the banner, the player's PVP data and the quest data, and
 * only then does Initialize fill the buttons through SetQuestList. Open buttons register a
 * countdown on onUpdateDisplay, which Refresh raises once a second; a countdown that reports its
 * end sets the shared hasEnded, and outside the tutorial that reloads this same screen. The tap
 * handlers leave their choice in Memory for the next screen and then call GoTo.
 */
using System.Collections;
using Engine;
using Category = Tessin.Quests.Category.Type;

namespace Tessin;

/// <summary>The town from above: every kind of quest has its place there.</summary>
public sealed class QuestTopStateController : SceneStateController
{
    internal BackgroundImageController backgroundImageController = null!;
    internal QuestTopButtonController mainQuestButtonController = null!;
    internal QuestTopRemainingTimeButtonController eventQuestButtonController = null!, pvpQuestButtonController = null!, dayOfWeekQuestButtonController = null!,
        labyrinthQuestButtonController = null!, raidQuestButtonController = null!;
    internal QuestTopEventBannerController questTopEventBannerController = null!;
    internal TutorialQuestTopController tutorialQuestTopController = null!;
    internal SceneInfoController sceneInfoController = null!;

    /// <summary>Done every second: the countdowns.</summary>
    public readonly GameEvent onUpdateDisplay = new();

    Quests quests = null!;
    UserTutorialStatuses userTutorialStatuses = null!;
    PVPService pvpService = null!;
    QuestService questService = null!;
    /// <summary>
    /// Set by any countdown that has run out and never cleared here: the reload it brings about
    /// starts over. RenewWhen in LoadRoutine watches it.
    /// </summary>
    bool hasEnded;

    protected override IEnumerator LoadRoutine()
    {
        yield return backgroundImageController.LoadBackground();
        yield return questTopEventBannerController.LoadRecommendedBanner(GameManager.Now);
        pvpService = new();
        // PVP data is asked for only when it is not there yet. The answer comes through a
        // callback, so the routine waits frame by frame until the flag turns true.
        if (!pvpService.IsReceived())
        {
            var received = false;
            pvpService.GetUserPVP(() => received = true);
            while (!received) yield return Wait.EndOfFrame;
        }
        // Must come before Initialize, which picks the quests for the buttons from this data.
        yield return UpdateQuestData();
        Initialize();
        // Another one may have begun in its place.
        if (!tutorialQuestTopController.IsTutorial) RenewWhen(() => hasEnded, () =>
        {
            pvpService.DeleteGetUserPVP();
            GoTo(Screens.QuestTop, LoadType.Simple);
        });
        FinishLoading = true;
    }

    protected override void OnReady() { }

    IEnumerator UpdateQuestData()
    {
        questService = ApplicationComponentManager.Get<QuestService>();
        // Data that is already up to date costs no request and no waiting. Otherwise the loop
        // below ends once the first callback has run.
        if (questService.IsUpdated()) yield break;
        var updated = false;
        questService.UpdateData(() => updated = true, () => { });
        while (!updated) yield return Wait.NextFrame;
    }

    void Initialize()
    {
        (quests, userTutorialStatuses) = (ApplicationComponentManager.Get<Quests>(), ApplicationComponentManager.Get<UserTutorialStatuses>());
        // Needs quests and userTutorialStatuses from the line above, and pvpService from
        // LoadRoutine.
        SetQuestList();
        sceneInfoController.UrlKey = HelpService.Scenes.UrlKey.QuestTop;
        questTopEventBannerController.SetRecommendedBanner();
        tutorialQuestTopController.Initialize(ApplicationComponentManager.Get<UserQuestStageProgresses>(), ApplicationComponentManager.Get<SystemConfigurations>().LoadOrException());
    }

    /// <summary>
    /// Gives all the buttons one and the same moment, so that a quest ending during the call can't
    /// count as open for one and over for another. Each call adds tap handlers and starts a Refresh
    /// task, so it belongs to loading and is no way to refresh the display; UpdateDisplay does
    /// that.
    /// </summary>
    public void SetQuestList()
    {
        var now = GameManager.Now;
        SetMainQuest(now);
        SetEventQuest(now);
        SetDayOfWeekQuest(now);
        SetPVP();
        SetLabyrinthQuest(now);
        // Raid is locked whatever the time, and gets neither a tap handler nor a countdown.
        raidQuestButtonController.IsLock = true;
        // Started last, when the countdowns are already registered, so that the first round fills
        // in the remaining times without a second's delay.
        StartTask(Refresh());
    }

    IEnumerator Refresh()
    {
        while (true)
        {
            UpdateDisplay();
            yield return Wait.Seconds(1);
        }
    }

    public void UpdateDisplay() => onUpdateDisplay.Invoke();

    /// <summary>The first quest with something new in it, or else the first.</summary>
    Quest? FindFirst(Category category, DateTime now)
    {
        // With A, B and C open and only B holding something new, B is returned; with nothing new
        // it is A; with nothing open it is null, which callers take as a sign to lock or disable
        // the button.
        var open = quests.FindByCategory(category.ToString(), now);
        return open.Find(ApplicationComponentManager.Get<QuestPermissionService>().hasNewRelease) ?? open.FirstOrDefault();
    }

    void SetMainQuest(DateTime now)
    {
        // Without an open quest this button is made untappable through Interactable, not through
        // IsLock as the others are. Main quests have no countdown, so they never cause a reload.
        if (FindFirst(Category.Normal, now) is { } quest)
        {
            mainQuestButtonController.SetQuest(quest);
            mainQuestButtonController.onTap.Add(GoToMainQuest);
        }
        else mainQuestButtonController.questButton.Interactable = mainQuestButtonController.IsNew = false;
    }

    void SetEventQuest(DateTime now)
    {
        var button = eventQuestButtonController;
        // Three cases: an open event gets its quest and a countdown; a shop that outlasts its
        // event gets only the tap; with neither, the button is locked and the banner hidden.
        if (FindFirst(Category.Event, now) is { } quest) Open(button, quest, GoToEventQuest);
        else if (ApplicationComponentManager.Get<ExchangeShops>().FindOpendExcludeOpenedQuest(now).Count > 0)
        {
            // What was won in an event that is over can still be spent.
            button.onTap.Add(GoToEventQuest);
            // No countdown is registered in this case, so the closing of the shop does not reload
            // the screen.
            button.IsRemainingTime = button.IsNew = button.IsLock = false;
        }
        else
        {
            questTopEventBannerController.SetActive(false);
            button.IsLock = true;
        }
    }

    void SetDayOfWeekQuest(DateTime now)
    {
        // Being open is not enough here: the quest must also fall on today's weekday. The first
        // that does is taken, without the preference for new ones that FindFirst has.
        if (quests.FindByCategory(nameof(Category.DayOfWeek), now).Find(quest => quest.IsInDaysOfWeek(now)) is { } quest)
            Open(dayOfWeekQuestButtonController, quest, GoToDayOfWeekQuest);
        else dayOfWeekQuestButtonController.IsLock = true;
    }

    void SetPVP()
    {
        var button = pvpQuestButtonController;
        // IsDefined is asked first, so IsClosed is reached only when there is a PVP to ask about.
        button.IsLock = !pvpService.IsDefined() || pvpService.IsClosed();
        if (button.IsLock) return;
        button.onTap.Add(GoToPVPQuest);
        // The |= always calls its right side, so this time goes on being updated even after
        // another countdown has set hasEnded.
        onUpdateDisplay.Add(() => hasEnded |= button.UpdateRemainTimeByCloseTime(pvpService.GetCloseTime()));
        // Marked as new until the player's PVP tutorial has reached its End checkpoint.
        button.IsNew = userTutorialStatuses.GetCheckPointByKind(UserTutorialStatuses.Kind.Type.PVP) != UserTutorialStatuses.CheckPoint.Type.End;
    }

    void SetLabyrinthQuest(DateTime now)
    {
        var button = labyrinthQuestButtonController;
        // IsRelease is tested first, so an unreleased labyrinth is locked without looking for a
        // quest.
        if (button.IsRelease && FindFirst(Category.Labyrinth, now) is { } quest) Open(button, quest, GoToLabyrinthQuest);
        else button.IsLock = true;
    }

    /// <summary>
    /// The common way to open a button with a time limit. The countdown ties the button to
    /// hasEnded, so the end of any one of these quests reloads the whole screen.
    /// </summary>
    void Open(QuestTopRemainingTimeButtonController button, Quest quest, Action<QuestTopButtonController> go)
    {
        button.SetQuest(quest);
        button.onTap.Add(go);
        onUpdateDisplay.Add(() => hasEnded |= button.UpdateRemainTime());
    }

    public void GoToMainQuest(QuestTopButtonController button) => GoToQuests(nameof(GoToMainQuest), Category.Normal);
    public void GoToEventQuest(QuestTopButtonController button) => GoToQuests(nameof(GoToEventQuest), Category.Event);
    public void GoToDayOfWeekQuest(QuestTopButtonController button) => GoToQuests(nameof(GoToDayOfWeekQuest), Category.DayOfWeek);

    void GoToQuests(string way, Category category)
    {
        Log.Info($"----- {way} -----");
        // QuestSelectStateController loads this key to learn what to list, and shows no quests
        // without it, so it must be saved before GoTo.
        Memory.Save(Keys.Quest.QUEST_CATEGORY_TYPE, category);
        GoTo(Screens.QuestSelect, LoadType.Simple);
    }

    public void GoToPVPQuest(QuestTopButtonController button)
    {
        Log.Info("----- GoToPVPQuest -----");
        KPIManager.Instance.SendEvent(KPITrackTarget.Target.PVP.OpenPVP);
        Memory.Delete(Keys.KPI.SHOW_PVP_RIVAL_TEAM);
        GoTo(Screens.PVP, LoadType.Simple);
    }

    /// <summary>Who has never been there reads about it first, once.</summary>
    public void GoToLabyrinthQuest(QuestTopButtonController button)
    {
        Log.Info("----- GoToLabyrinthQuest -----");
        // Looked up again, since the quest may have closed between the filling of the button and
        // the tap. In that case the button is locked and the player stays here.
        if (FindFirst(Category.Labyrinth, GameManager.Now) is not { } quest)
        {
            labyrinthQuestButtonController.IsLock = true;
            return;
        }
        // Known means that the description's key exists in Memory or that the player has progress
        // in this quest. With neither, the description comes first; either one is enough to go
        // straight to the stages.
        var isKnown = Memory.Exists(Keys.Quest.SHOW_LABYRINTH_QUEST_DESCRIPTION) || !ApplicationComponentManager.Get<UserQuestStageProgresses>().IsNotProgressByQuestId(quest.Id);
        Memory.Save(Keys.Quest.QUEST, quest);
        GoTo(isKnown ? Screens.QuestStageSelect : Screens.QuestEventDescription, LoadType.Simple);
    }
}
