/*
 * Checks which footer button is lit, where each button leads and which ones carry a badge. The
 * constructor fills the local tables, sets the server clock to a fixed noon and answers requests
 * from the draws array. Tests then change table rows or let time pass, and read the badged buttons
 * by name through New. Show brings up the quest screen and gives the footer a second to settle, so
 * it comes before any look at the badges.
 */
using Engine;

namespace Tessin.Tests;

public class FooterTests : ScreenTest
{
    static readonly DateTime now = new(2020, 6, 3, 12, 0, 0), past = new(2020, 1, 1), future = new(2030, 1, 1);

    static T Table<T>() where T : class, new() => ApplicationComponentManager.Get<T>();

    static OverlayFooterUIController Footer => Overlay.Layout.footerUI;

    /// <summary>The buttons with a badge.</summary>
    static string New => string.Join(" ", Footer.sceneButtons.Where(set => set.controller.noticeIcon.SceneObject.Active).Select(set => set.controller.SceneObject.Name.Replace("Button", "")));

    /// <summary>When the newest draw opened, for each question of the game; none for an error. The last one goes on.</summary>
    DateTime?[] draws = [past];
    /// <summary>
    /// Counts the requests and so picks the next answer; tests also read it to see whether the
    /// footer has asked again.
    /// </summary>
    int asked;

    public FooterTests()
    {
        MakeTables();
        ServerClock.Update(now);
        LogIn();
        Table<PlayerRanks>().Insert(new() { Id = 1, Rank = 1, MaxStamina = 20 });
        // The player last looked a day ago, so something obtained at now counts as new while a
        // draw opened at past doesn't.
        Table<UserTraces>().UpdateLastConfirmedGachaTime(now.AddDays(-1));
        Table<UserTraces>().UpdateLastConfirmedUserCharacterCardTime(now.AddDays(-1));
        Table<UserTutorialStatuses>().Insert(new() { Id = 1, TutorialKind = "PVP", CheckPoint = "End", LastPorgressedTime = past });
        UserDataManager.Instance.Renew(new() { Id = 1, Rank = 1 });
        // Each request takes the next entry, and Math.Min holds on to the last. With [null, past,
        // now] the first request gets a 500, the second an old draw, the third and later ones a
        // new draw.
        Serve(_ => draws[Math.Min(asked++, draws.Length - 1)] is { } opened
            ? Record(new GachaListAPIFormat { gachaRelatedInfos = [new() { gachaInfo = new() { OpenTime = opened } }] })
            : new(500, []));
    }

    static void Show()
    {
        Overlay.Layout.SetByScene(Screens.QuestSelect);
        Run(1);
    }

    [Fact]
    public void A_screen_has_its_button_and_each_button_its_screen()
    {
        Show();
        // Single also fails when two buttons are lit at once.
        Assert.Equal("QuestButton", Footer.sceneButtons.Single(set => set.controller.buttonImage.Sprite == Skins.FooterButton(true)).controller.SceneObject.Name);
        // Showing the bar without naming a screen leaves no button lit.
        Overlay.Layout.Set(Overlay.Layout.Elements.FooterSceneButtons);
        Assert.DoesNotContain(Footer.sceneButtons, set => set.controller.buttonImage.Sprite == Skins.FooterButton(true));
        foreach (var set in Footer.sceneButtons)
        {
            Tap(set.controller.buttonImage);
            Until(() => CurrentScene == $"{set.sceneTypes[0]}" && !Overlay.Fade.IsFadeOut && !Overlay.Fade.IsInFade);
            // The screen just reached may have no scene buttons, so the bar is put back before the
            // next tap.
            Overlay.Layout.Set(Overlay.Layout.Elements.FooterSceneButtons);
            Run(0.5f);
        }
    }

    [Fact]
    public void Badges_tell_what_is_new()
    {
        Show();
        Assert.Equal("", New);

        // The play time spans from past to future, so only the required quest or the weekday can
        // close a quest made here.
        Quest Open(long id, string category, long after = 0, string? days = null) =>
            new() { Id = id, Category = category, PreConditionQuestId = after, PlayableDaysOfWeek = days, PlayableOpenTime = past, PlayableCloseTime = future };
        // Table writes alone don't refresh the badges, so the player is renewed before the second
        // of waiting.
        void Expect(string badges)
        {
            // An answer that changes the player is enough.
            UserDataManager.Instance.Renew(new() { Id = 1, Rank = 1 });
            Run(1);
            Assert.Equal(badges, New);
        }
        // Closed to this player, and not today.
        Table<Quests>().InsertAll([Open(1, "Normal", after: 9), Open(2, "DayOfWeek", days: $"{GameManager.Now.AddDays(3):ddd}")]);
        Expect("");
        // The second chapter has opened; the first is known.
        Table<UserQuestStageProgresses>().Insert(new() { Id = 1, QuestId = 4, Level = 1, CompletedCount = 1 });
        // Quest 4 has a completed progress row and quest 5 has none, so the badge hangs on 5 alone
        // and goes when that row is deleted.
        Table<Quests>().InsertAll([Open(4, "Normal"), Open(5, "Normal")]);
        Expect("Quest");
        Table<Quests>().DeleteBy("Id = 5");
        Expect("");
        // Today's weekday opens this one. Quest 2 stays shut because three days ahead is never the
        // same weekday.
        Table<Quests>().Insert(Open(3, "DayOfWeek", days: $"{GameManager.Now:ddd}"));
        Expect("Quest");
        Table<UserCharacterCards>().Insert(new() { Id = 1, CharacterCardId = 1, GotTime = now });
        Table<UserCharacters>().Insert(new() { Id = 1, CharacterId = 1, LoveLevel = 2, GotTime = now });
        // A level is nothing new without a cell that it could open.
        Table<GrowthTreeCells>().Insert(new() { Id = 1 });
        // The card obtained at now lights TeamEdit. Love level 2 lights Contact only once cell 2
        // is there as well.
        Expect("Quest TeamEdit");
        Table<GrowthTreeCells>().Insert(new() { Id = 2 });
        Expect("Quest TeamEdit Contact");
    }

    [Fact]
    public void A_finished_shift_shows_when_its_time_has_come()
    {
        // Space 1 has no worker, space 2 ends after 90 s and space 3 after 900 s, so only space 2
        // can finish during the test.
        Table<UserShopJobSpaces>().InsertAll([new() { Id = 1 }, new() { Id = 2, UserCharacterId = 5, ShopJobEndTime = now.AddSeconds(90) },
            new() { Id = 3, UserCharacterId = 6, ShopJobEndTime = now.AddSeconds(900) }]);
        Show();
        // Show has already used a second, so the two checks fall at about 86 s and 96 s, on either
        // side of 90.
        Run(85);
        Assert.Equal("", New);
        Run(10);
        Assert.Equal("Arbeit", New);
    }

    [Fact]
    public void New_draws_are_looked_for_every_hour_also_after_a_failure()
    {
        draws = [null, past, now];
        Show();
        Until(() => asked == 1);
        Run(1);
        // The player hasn't asked for anything.
        Assert.Equal(0, Overlay.Popup.CountErrorWindows());
        Show();
        // Showing the footer again within the hour sends no second request, even though the first
        // one failed.
        Assert.Equal(1, asked);
        for (var expected = 2; expected <= 3; expected++)
        {
            // 13 s at 300 times the speed make 3900 s, more than one hour but less than two, so
            // exactly one request falls due in each round.
            Time.Scale = 300;
            Run(13);
            Time.Scale = 1;
            Until(() => asked == expected);
        }
        Until(() => New == "Gacha");
        Overlay.Layout.SetNoticeIconActiveByScene(Screens.Gacha, false);
        Assert.Equal("", New);
    }
}
