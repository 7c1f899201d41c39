/*
 * Checks the home panel: its badges for presents, missions and notices, the birthday story button
 * and the banner strip. The constructor logs a player in on a character's birthday and serves the
 * three badge requests, noting each in asked. Answers about presents wait for gate, so a test can
 * leave the screen while one is under way. The presents field is read at each request, so raising
 * it changes the next answer.
 */
using Engine;

namespace Tessin.Tests;

public class HomePanelTests : ScreenTest
{
    /// <summary>
    /// Day and month match the birthday of character 4, entered below with the year 1999.
    /// </summary>
    static readonly DateTime birthday = new(2020, 7, 7, 9, 0, 0);

    static OverlayHomeUIController Home => Overlay.HomeUI;

    readonly List<string> asked = [];
    /// <summary>
    /// Once released it stays open, so only requests made before that have to wait.
    /// </summary>
    readonly TaskCompletionSource gate = new();
    int presents = 2;

    public HomePanelTests()
    {
        MakeTables();
        ApplicationComponentManager.Get<PlayerRanks>().Insert(new() { Id = 1, Rank = 1, MaxStamina = 20 });
        ApplicationComponentManager.Get<Characters>().Insert(new() { Id = 4, Birthday = new(1999, 7, 7) });
        ServerClock.Update(birthday);
        LogIn();
        UserDataManager.Instance.Renew(new() { Id = 1, Rank = 1 });
        Serve(request =>
        {
            var path = request.Target.Split('?')[0];
            // The footer asks for its own badge.
            if (path == "/gachas") return Record(new GachaListAPIFormat());
            asked.Add(path.Split('/')[3]);
            var box = new UserPresentListAPIFormat { userPresents = [.. Enumerable.Range(1, presents).Select(id => new UserPresent { Id = id })] };
            // Of the four mission sets, one without a result and one for each status, only
            // ClearedAndNotReceived counts, hence the "1" expected for missions.
            return path switch
            {
                "/users/@me/presents" => new(200, Packer.Pack(box, plainLists: true)) { Gate = gate.Task },
                "/users/@me/missions" => Record(new MissionSetInfosAPIFormat
                {
                    missionSetInfos = [new(), .. ((string[])["NotCleared", "ClearedAndNotReceived", "ClearedAndReceived"])
                        .Select(status => new MissionSetInfo { UserMissionResult = new() { Status = status } })],
                }),
                _ => new(200, """{"status":"Unread","lastInquiredTime":"2020-07-07 09:00:00"}"""),
            };
        });
        Overlay.Layout.SetByScene(Screens.Home);
    }

    [Fact]
    public void Badges_are_looked_up_one_after_the_other_and_again_after_a_visit_that_ended_too_soon()
    {
        Home.ReserveUpdatePresent();
        Home.AnsyncUpdateHomeInformations();
        Home.AnsyncUpdateHomeInformations();
        Until(() => asked.Count == 1);
        // The player has already gone on when the answer comes.
        Overlay.Layout.SetByScene(Screens.Shop);
        // Released only after the screen has changed, so the answer finds the player gone and the
        // missions are not asked for.
        gate.SetResult();
        Run(0.2f);
        Overlay.Layout.SetByScene(Screens.Home);
        Home.ReserveUpdatePresent();
        Home.AnsyncUpdateHomeInformations();
        // Notices come last in the chain, so their badge means that the other two answers are in.
        Until(() => Home.noticeBadgeObject.Active);
        // The first "presents" belongs to the visit cut short, the other three to the second
        // visit. The double call at the start adds no request of its own.
        Assert.Equal(["presents", "presents", "missions", "notices"], asked);
        Assert.Equal(("2", "1"), (Home.presentCount.Text, Home.missionCount.Text));

        // Something new has come with an answer.
        presents = 3;
        UserDataManager.Instance.Renew(new() { Id = 1, Rank = 1 });
        PresentReceiveService.ReserveUpdate();
        Until(() => Home.presentCount.Text == "3");

        // With no handler set there is nothing to open, so the badge must stay; only the second
        // call opens the window and marks the notices as read.
        Home.OnNoticeWindow();
        Assert.True(Home.noticeBadgeObject.Active);
        var opened = 0;
        Home.OnNoticeWindowHandler = () => opened++;
        Home.OnNoticeWindow();
        Assert.Equal((1, false, true), (opened, Home.noticeBadgeObject.Active, ApplicationComponentManager.Get<NoticeService>().IsRead()));
    }

    [Theory]
    [InlineData(0, "", false)]
    [InlineData(7, "7", true)]
    [InlineData(1000, "999", true)]
    public void Counts_stay_readable(int count, string text, bool shown)
    {
        // Starts from a visible 3, so that a count of 0 has to clear the text and hide the badge.
        Home.SetPresentCount(3);
        Home.SetPresentCount(count);
        Assert.Equal((text, shown), (Home.presentCount.Text, Home.badgeObject.Active));
    }

    [Fact]
    public void A_birthday_ends_at_midnight()
    {
        bool IsShown() => Home.birthdayStoryButton.SceneObject.Active;
        Assert.False(IsShown());
        ApplicationComponentManager.Get<UserCharacters>().Insert(new() { Id = 1, CharacterId = 4, GotTime = birthday });
        // The button is decided when the screen is set, so a character added later needs this call
        // to show up.
        Overlay.Layout.SetByScene(Screens.Home);
        Assert.True(IsShown());

        // The button is still on the screen from the day before; tapping it only brings the
        // message, and closing that takes the button away.
        ServerClock.Update(birthday.AddDays(1));
        Home.OnBirthdayStory();
        var popup = SceneObject.FindFirst<SimplePopupWindow>()!;
        Assert.Equal("期間が終了しました。", popup.description.Text);
        popup.OnOk();
        Run(0.5f);
        Assert.False(IsShown());

        // The year doesn't matter: 7 July 2021 opens the story again.
        ServerClock.Update(birthday.AddYears(1));
        Home.OnBirthdayStory();
        Until(() => CurrentScene == "Story");
        Assert.Equal(StoryStateController.ContentsType.Birthday, ApplicationMemoryStorageManager.Instance.Load<StoryStateController.ContentsType>(Keys.Story.CONTENTS_TYPE).Get());
    }

    [Fact]
    public void Banners_fill_their_strip_which_goes_when_there_are_none()
    {
        // Goes through a whole refill in order: clear, add, commit, then rebuild the dots. With a
        // count of 0 the commit has nothing to show.
        void Fill(int count)
        {
            Home.ResetBanner();
            for (var i = 0; i < count; i++) Home.AddBanner(Art.Get(Icon.Gem, 20), new None<BannerAction>());
            Home.CommitBanner();
            Home.RebuildIndex();
            Run(0.1f);
        }
        Fill(3);
        Home.pageScrollRect.SnapToNextPage();
        Run(0.5f);
        Assert.Equal((3, 1), (Home.pageScrollRectIndex.Transform.ChildCount, Home.pageScrollRect.CurrentPageIndex));
        Fill(0);
        Assert.False(Home.homeBannersController.SceneObject.Active);
        // The strip was switched off by the empty fill and stood on page 1 before that; it must
        // come back active and on page 0.
        Fill(2);
        Assert.Equal((true, 2, 0), (Home.pageScrollRect.SceneObject.ActiveInHierarchy, Home.pageScrollRect.Content.ChildCount, Home.pageScrollRect.CurrentPageIndex));
    }
}
