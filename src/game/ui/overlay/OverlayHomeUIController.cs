/*
 * Runs the buttons, badges and banner strip of the home panel and looks up what the badges have to
 * show. Taps are passed to handlers set from outside, except for the birthday story, which is
 * opened here. AnsyncUpdateHomeInformations starts a task that asks for presents, missions and
 * notices in turn; once it has been called, renewed player data sets off another look. The
 * informationUpdate field holds the latest of these tasks and is emptied in OnDisable. For banners
 * the order is ResetBanner, AddBanner for each one, then CommitBanner.
 */
using System.Collections;
using Engine;

namespace Tessin;

/// <summary>What lies over the home screen alone: the ways to presents, missions and notices, the banners, and a birthday's story.</summary>
public sealed class OverlayHomeUIController : VeskaBehaviour
{
    internal SceneObject badgeObject = null!, missionBadgeObject = null!, noticeBadgeObject = null!;
    internal Label presentCount = null!, missionCount = null!;
    internal HomeBannersController homeBannersController = null!;
    internal PageScrollRect pageScrollRect = null!;
    internal PageScrollRectIndex pageScrollRectIndex = null!;
    internal Transform birthdayStoryButton = null!;

    /// <summary>The last look for what is new in this visit.</summary>
    FrameTask? informationUpdate;

    // Set by the home screen.
    public Action? OnChangeMainCharacterHandler { get; set; }
    /// <summary>
    /// As with the other handlers, a tap does nothing while this is null.
    /// </summary>
    public Action? OnPresentBoxHandler { get; set; }
    public Action? OnNoticeWindowHandler { get; set; }
    public Action? OnMissionViewHandler { get; set; }

    static T Service<T>() where T : class, new() => ApplicationComponentManager.Get<T>();

    protected override void OnEnable()
    {
        StartTask(FollowBirthdays());
        UserDataManager.Instance.Renewed.Add(UpdateAgain);

        IEnumerator FollowBirthdays()
        {
            while (true)
            {
                // Checked on enabling and again whenever the date changes, so the button follows
                // midnight while the panel stays open.
                SetActiveBirthdayButton();
                var today = GameManager.Now.Date;
                yield return Wait.Until(() => GameManager.Now.Date != today);
            }
        }
    }

    protected override void OnDisable()
    {
        // Forgetting the task makes UpdateAgain do nothing until AnsyncUpdateHomeInformations has
        // been called in the next visit.
        informationUpdate = null;
        var player = UserDataManager.LastInstance;
        if (player != null) player.Renewed.Remove(UpdateAgain);
    }

    // Before the first download there are no heroines.
    public bool ExistsBirthdayCharacter => Service<Characters>().ExistsTable()
        && Service<Characters>().FindInBirthday(GameManager.Now).Exists(heroine => Service<UserCharacters>().FindByCharacterId(heroine.Id).IsDefined);

    /// <summary>
    /// Visible when a heroine found for today's birthday is also among the user's own characters.
    /// </summary>
    public void SetActiveBirthdayButton() => birthdayStoryButton.SceneObject.Active = ExistsBirthdayCharacter;

    public void OnBirthdayStory()
    {
        // Checked again at the tap, because the day may have ended since the button was shown. In
        // that case a message appears, and closing it updates the button.
        if (ExistsBirthdayCharacter)
        {
            // Has to be stored before the change of screen, since GoTo is given nothing but the
            // screen.
            Memory.Save(Keys.Story.CONTENTS_TYPE, StoryStateController.ContentsType.Birthday);
            GoTo(Screens.Story);
        }
        else Overlay.Popup.OpenSimpleError("確認", "期間が終了しました。").OnCloseEvent.Add(SetActiveBirthdayButton);
    }

    public void OnChangeMainCharacter() => OnChangeMainCharacterHandler?.Invoke();
    public void OnMissionView() => OnMissionViewHandler?.Invoke();
    public void OnPresentBox() => OnPresentBoxHandler?.Invoke();

    public void OnNoticeWindow()
    {
        // Without a handler no window opens, so the notices aren't marked as read and the badge
        // stays.
        if (OnNoticeWindowHandler == null) return;
        OnNoticeWindowHandler();
        Service<NoticeService>().MarkRead();
        SetNoticeReadStatus(false);
    }

    // Badges

    public void SetPresentCount(int count) => SetCount(badgeObject, presentCount, count);
    public void SetMissionCount(int count) => SetCount(missionBadgeObject, missionCount, count);
    public void SetNoticeReadStatus(bool unread) => SetBadge(noticeBadgeObject, unread);

    static void SetCount(SceneObject badge, Label number, int count)
    {
        // Zero or less leaves the text empty and hides the badge. Counts above the maximum show
        // the maximum, and missions share this limit with presents.
        number.Text = count < 1 ? "" : $"{Math.Min(UserPresents.DisplayablePresentMax, count)}";
        SetBadge(badge, count > 0);
    }

    static void SetBadge(SceneObject badge, bool active)
    {
        // Without this return the badge would pop at every refresh, not just when it changes from
        // hidden to shown.
        if (badge.Active == active) return;
        badge.Active = active;
        if (active) Motion.Pop(badge.Transform);
    }

    /// <summary>Looks for what is new, one thing after the other, unless that is under way.</summary>
    public void AnsyncUpdateHomeInformations()
    {
        // The pattern matches both null and a finished task. While one is still running, the call
        // changes nothing.
        if (informationUpdate is not { Done: false }) informationUpdate = StartTask(UpdateInformations());
    }

    /// <summary>
    /// The requests answer through callbacks, so each step waits frame by frame until its callback
    /// has set done. A callback that doesn't set it would keep the task running, and no new look
    /// could start.
    /// </summary>
    IEnumerator UpdateInformations()
    {
        var (presents, missions, done) = (Service<PresentReceiveService>(), Service<MissionService>(), false);
        // Presents are asked for when an update is reserved or some have expired; otherwise their
        // badge keeps its count.
        if (presents.IsReserved() || presents.ExistsExpired())
        {
            // The first callback brings the list, the second ends the waiting.
            presents.Update(list => SetPresentCount(list.Count), () => done = true);
            while (!done) yield return Wait.NextFrame;
        }
        if (missions.NeedUpdated())
        {
            // The step before may have left this true, and the loop below would then end before
            // the answer is there.
            done = false;
            missions.Update(list =>
            {
                // Counts missions that are cleared but not yet received. An entry without a user
                // result is left out.
                SetMissionCount(list.missionSetInfos.Count(info => info.UserMissionResult?.IsMissionClearAndNotReceived == true));
                done = true;
            });
            while (!done) yield return Wait.NextFrame;
        }
        // Notices have no condition in front of them and are asked for in every look.
        done = false;
        Service<NoticeService>().CheckNewNotices(unread =>
        {
            SetNoticeReadStatus(unread);
            done = true;
        });
        while (!done) yield return Wait.NextFrame;
    }

    /// <summary>An answer has changed the player; what it reserves comes after that.</summary>
    void UpdateAgain()
    {
        // Until the home screen asks for it, nothing shall be looked for.
        if (informationUpdate != null) StartTask(Again());

        IEnumerator Again()
        {
            // The frame's delay lets the other listeners to the same event finish first, including
            // those that reserve an update.
            yield return Wait.NextFrame;
            // Waits for a look under way, because it may already have passed the step that is now
            // reserved. If several of these wait together, the first starts a new look and the
            // others leave it alone while it runs.
            yield return informationUpdate;
            AnsyncUpdateHomeInformations();
        }
    }

    public void ReserveUpdatePresent() => PresentReceiveService.ReserveUpdate();
    public void ReserveUpdateMission() => MissionService.ReserveUpdate();

    // Banners

    public void ResetBanner() => homeBannersController.Reset();
    public void AddBanner(Sprite sprite, Option<BannerAction> bannerAction) => homeBannersController.AddBanner(sprite, bannerAction);

    public void CommitBanner()
    {
        // The count is read here, so all banners must have been added before. With none the strip
        // is hidden and the scroller left as it is.
        if (homeBannersController.GetBannerCount() < 1)
        {
            homeBannersController.Hide();
            return;
        }
        // The size is set from the new count before rewinding, so that the scroller returns to the
        // start of the new set.
        pageScrollRect.SetMaxContentSize(homeBannersController.GetBannerCount());
        pageScrollRect.Rewind();
    }

    public void RebuildIndex() => pageScrollRectIndex.Rebuild();

    internal static OverlayHomeUIController Build(Widget on)
    {
        var panel = on.Area().Cover().Named("HomePanel");
        var home = panel.SceneObject.AddComponent<OverlayHomeUIController>();
        (home.badgeObject, home.presentCount) = Counted(Icon.Present, "プレゼント", 202, home.OnPresentBox);
        (home.missionBadgeObject, home.missionCount) = Counted(Icon.Mission, "ミッション", 380, home.OnMissionView);
        home.noticeBadgeObject = Way(Icon.Bell, "お知らせ", 558, home.OnNoticeWindow).Badge().Hidden().SceneObject;
        Way(Icon.Girl, "交代", 736, home.OnChangeMainCharacter);
        var birthday = panel.BirthdayButton().At(34, 1190);
        birthday.Clicked.Wire(home.OnBirthdayStory);
        home.birthdayStoryButton = birthday.Transform;

        var strip = panel.BannerStrip();
        strip.Root.At(28, 1462);
        (home.pageScrollRect, home.pageScrollRectIndex) = (strip.Pages, strip.Dots);
        home.homeBannersController = strip.Root.SceneObject.AddComponent<HomeBannersController>();
        (home.homeBannersController.bannerArea, home.homeBannersController.bannerCell) = (strip.Pages.Content.SceneObject, HomeBannerCellController.Template);
        var turning = strip.Pages.SceneObject.AddComponent<AutoPageScroll>();
        (turning.scrollRect, turning.interval) = (strip.Pages, 5);
        // No banner has been added yet, so the strip starts hidden.
        home.homeBannersController.SceneObject.Active = false;
        return home;

        // The buttons share one column at x 923 and stand 178 apart: 202, 380, 558 and 736.
        Button Way(Icon icon, string words, float y, Action go)
        {
            var button = panel.HomeButton(icon, words).At(923, y);
            button.Clicked.Wire(go);
            return button;
        }

        (SceneObject, Label) Counted(Icon icon, string words, float y, Action go)
        {
            // The badge is made with an empty text so that it has a label, which SetCount fills
            // later.
            var badge = Way(icon, words, y, go).Badge("").Hidden();
            return (badge.SceneObject, badge.Words());
        }
    }
}
