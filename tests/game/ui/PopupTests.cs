/*
 * Opens popups through the shared container and checks how they stack, answer, close and darken
 * what lies below. Many tests are about taps meant for something that has just gone: PlaceOfOk
 * finds out where a button will lie, Asking puts an opener on the canvas, and Hurry taps at one
 * place in a fixed rhythm, whatever is there. The fields asked and answered count what those taps
 * have set off. Closing takes some frames, so tests let time pass before they count windows.
 */
using System.Numerics;
using Engine;

namespace Tessin.Tests;

public class PopupTests : ScreenTest
{
    static OverlayPopupContainer Container => Overlay.Popup;
    static bool Background => Container.backgroundImage.SceneObject.Active;

    /// <summary>
    /// Buttons are found by the name of their scene object; a popup without that name gives null.
    /// </summary>
    static Button ButtonOf(OverlayPopupWindow popup, string name) => popup.GetComponentsInChildren<Button>().Find(b => b.SceneObject.Name == name)!;

    [Fact]
    public void A_question_opens_over_a_frozen_game_answers_taps_and_closes_once()
    {
        // With the scale at zero, game time stands still, so the popup has to open and close
        // without it.
        Time.Scale = 0;
        var heard = new List<string>();
        var popup = Container.OpenConfirm("確認", "よろしいですか？");
        popup.OnCancelEvent.Add(() => heard.Add("cancel"));
        popup.OnOkEvent.Add(() => heard.Add("ok"));
        popup.OnCloseEvent.Add(() => heard.Add("closed"));
        Tap(ButtonOf(popup, "OkButton"));
        // The tap has already decided: a second answer, a cancel and a close must all stay without
        // effect.
        popup.OnOk();
        popup.OnCancel();
        popup.Close();
        Assert.Equal(["ok"], heard);
        // OnCloseEvent comes only when the closing is over, after the answer, and the popup is
        // destroyed by then.
        Frames(20);
        Assert.Equal(["ok", "closed"], heard);
        Assert.Equal((0, false, true), (Container.CountWindows(), Background, popup.IsDestroyed));
    }

    // Taps that were meant for something else

    int asked, answered;

    /// <summary>Where the button of such a popup will lie.</summary>
    Vector2 PlaceOfOk(OverlayPopupWindow popup)
    {
        // The place depends on the text, so callers pass a popup with the same texts as the one to
        // come. It is closed and given a second to go, so that it is neither counted nor hit
        // later.
        var place = MiddleOf(ButtonOf(popup, "OkButton"));
        Container.CloseAll();
        Run(1);
        return place;
    }

    /// <summary>A button that is followed by a question, with so much free above and below it.</summary>
    Button Asking(float above, float below)
    {
        // With 1000 free above, the opener reaches under the later OK button; with 1700 free
        // below, it keeps to the top, away from it.
        var opener = Canvas.Button(Look.Primary, "売却").Cover(0, above, 0, below);
        opener.Clicked.Add(() =>
        {
            asked++;
            Container.OpenConfirm("売却", "よろしいですか？").OnOkEvent.Add(() => answered++);
        });
        return opener;
    }

    /// <summary>So many seconds apart, whatever lies there.</summary>
    static void Hurry(Vector2 at, int taps, float apart, int rate = 60)
    {
        // The rate decides how many frames lie between taps: 0.4 seconds at 60 are 24 frames, one
        // with the finger down and 23 after it. The last tap is followed by the same wait, so
        // calls in a row keep the rhythm. With no taps, no time passes.
        Time.TargetFrameRate = rate;
        for (; taps > 0; taps--)
        {
            Input.Press(at);
            Loop.Step(1f / rate);
            Input.Release();
            for (var frames = MathF.Round(apart * rate) - 1; frames > 0; frames--) Loop.Step(1f / rate);
        }
    }

    /// <summary>
    /// The first tap asks and the others fall on the question. Even the third of the slowest row, a
    /// full second after the first, must not answer.
    /// </summary>
    [Theory]
    [InlineData(2, 0.15f, 30)]
    [InlineData(2, 0.4f, 60)]
    [InlineData(3, 0.15f, 60)]
    [InlineData(3, 0.5f, 30)]
    [InlineData(3, 0.5f, 60)]
    public void A_double_or_triple_tap_answers_no_question_and_presses_nothing_below(int taps, float apart, int rate)
    {
        var place = PlaceOfOk(Container.OpenConfirm("売却", "よろしいですか？"));
        Asking(1000, 0);
        Hurry(place, taps, apart, rate);
        Assert.Equal((1, 0), (asked, answered));
        Run(0.5f);
        // After a pause the first tap of the same row answers. The others must not reach the
        // opener below, or asked would rise to 2.
        Hurry(place, taps, apart, rate);
        Run(0.5f);
        Assert.Equal((1, 1, 0), (asked, answered, Container.CountWindows()));
    }

    [Fact]
    public void Whoever_taps_on_the_screen_to_get_on_has_a_second_to_see_what_comes_and_whoever_has_asked_for_it_needs_less()
    {
        var way = Canvas.Tappable().Cover();
        way.Clicked.Add(() => Container.OpenConfirm("申請", "申請しますか？"));
        // An opener that fills the screen may be tapped just to get on, so the question waits
        // about a second. The same opener cut down to the top of the screen is tapped on purpose,
        // and a quarter of a second is enough.
        Assert.Equal(1, Rest(way), 0.05);
        way.Cover(0, 0, 0, 1700);
        Assert.Equal(0.25, Rest(way), 0.05);

        // The finger is somewhere else by then.
        double Rest(Widget opener)
        {
            Hurry(MiddleOf(opener) with { X = 20 }, 1, 0.05f);
            var popup = SceneObject.FindAll<ConfirmPopupWindow>().Single();
            // Measured in real time, from the end of the opener's tap until a press on the button
            // would count.
            var since = Time.RealNow;
            while (!Taps.WouldPress(MiddleOf(ButtonOf(popup, "OkButton")))) Frames(1);
            popup.Close();
            Run(2);
            // Takes off the 2 seconds that were run above to let the popup go.
            return Time.RealNow - 2 - since;
        }
    }

    [Theory]
    [InlineData(0.3f, false)]
    [InlineData(0.7f, false)]
    [InlineData(0.2f, true)]
    public void A_popup_that_comes_by_itself_is_not_answered_by_somebody_who_taps_on_and_on(float apart, bool withBothThumbs)
    {
        var popup = Container.OpenConfirm("コンティニュー", "想聖石を消費しますか？");
        var place = MiddleOf(ButtonOf(popup, "OkButton"));
        popup.Close();
        Run(1);
        // Four taps before the popup opens set the rhythm that the next ten go on with: at 0.7
        // seconds apart, 7 seconds of tapping answer nothing.
        TapOn(4);
        Container.OpenConfirm("コンティニュー", "想聖石を消費しますか？").OnOkEvent.Add(() => answered++);
        TapOn(10);
        Assert.Equal(0, answered);
        // A pause is what makes the next tap count. With the wait after the last tap it is between
        // 1 and 1.5 seconds long.
        Run(0.8f);
        Hurry(place, 1, 0.3f);
        Assert.Equal(1, answered);

        void TapOn(int taps)
        {
            // With both thumbs, even taps go to the left edge and odd ones to the button. As taps
            // counts down, the last one is on the button.
            for (; taps > 0; taps--) Hurry(withBothThumbs && taps % 2 == 0 ? place with { X = 20 } : place, 1, apart);
        }
    }

    [Fact]
    public void A_finger_that_goes_to_another_place_is_heard_as_soon_as_it_can_have_seen_the_button()
    {
        var place = PlaceOfOk(Container.OpenConfirm("売却", "よろしいですか？"));
        var opener = Canvas.Button(Look.Primary, "売却").Cover(0, 0, 0, 1700);
        opener.Clicked.Add(() => Container.OpenConfirm("売却", "よろしいですか？").OnOkEvent.Add(() =>
        {
            answered++;
            Container.OpenSimple("売却", "売却しました。");
        }));
        // The finger leaves the opener and reaches the button 0.3 seconds later, which is enough
        // because it has moved.
        Hurry(MiddleOf(opener), 1, 0.3f);
        Hurry(place, 1, 1);
        Assert.Equal((1, 1), (answered, Container.CountWindows()));
        Hurry(MiddleOf(ButtonOf(SceneObject.FindAll<SimplePopupWindow>().Single(), "OkButton")), 1, 1);

        // A film is tapped away, and what it has brought is read.
        Canvas.Tappable().Cover().Clicked.Add(() => Container.OpenSimple("お給料", "受け取りました。"));
        // The new cover lies over the opener and takes the first tap. The other two come too early
        // for the popup, and must neither close it nor open a second one.
        Hurry(MiddleOf(opener), 3, 0.3f);
        Assert.Equal(1, Container.CountWindows());
        // Again a change of place: 0.3 seconds after the last of those taps, this one is heard.
        Hurry(MiddleOf(ButtonOf(SceneObject.FindAll<SimplePopupWindow>().Single(), "OkButton")), 1, 0.5f);
        Assert.Equal(0, Container.CountWindows());
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void Whoever_taps_a_question_too_early_is_heard_soon_though_she_goes_on(int tapsForWhatWasThere)
    {
        var elsewhere = new Vector2(20, 20);
        Hurry(elsewhere, tapsForWhatWasThere, 0.3f);
        var popup = Container.OpenConfirm("申請", "申請しますか？");
        popup.OnCancelEvent.Add(() => answered++);
        Hurry(elsewhere, tapsForWhatWasThere, 0.3f);
        // Taps that come too early must not start the wait anew: by the third, one second after
        // the first, the cancel is through. It counts once, since the popup is closed then.
        Hurry(MiddleOf(ButtonOf(popup, "CancelButton")), 3, 0.5f);
        Assert.Equal(1, answered);
    }

    [Fact]
    public void Calm_taps_in_one_place_are_all_heard()
    {
        var place = PlaceOfOk(Container.OpenConfirm("売却", "よろしいですか？"));
        // The taps take turns: the first and third ask, the second and fourth answer.
        Asking(1000, 0);
        // One every 0.7 seconds.
        for (var taps = 0; taps < 4; taps++)
        {
            Input.Press(place);
            Frames(6);
            Input.Release();
            Frames(36);
        }
        Assert.Equal((2, 2), (asked, answered));
    }

    [Theory]
    [InlineData(0.12f)]
    [InlineData(0.25f)]
    public void Two_thumbs_in_turns_answer_no_question(float apart)
    {
        var place = PlaceOfOk(Container.OpenConfirm("売却", "よろしいですか？"));
        // One thumb is on the opener at the top, the other where the OK button will be. Changing
        // place does not help here, as both places were being tapped before the question came.
        var opener = Asking(0, 1700);
        for (var turns = 0; turns < 10; turns++)
        {
            Hurry(MiddleOf(opener), 1, apart);
            Hurry(place, 1, apart);
        }
        // The open question covers the opener, so asked stays at 1 through all ten turns.
        Assert.Equal((1, 0), (asked, answered));
    }

    [Fact]
    public void Taps_that_go_on_do_not_answer_the_question_that_follows_another()
    {
        var first = Container.OpenConfirm("売却", "よろしいですか？");
        first.OnOkEvent.Add(() => Container.OpenConfirm("売却", "本当によろしいですか？").OnOkEvent.Add(() => answered++));
        // Gives the first question time to become ready, so that the row below can answer it. The
        // taps left over then meet the second one.
        Run(1);
        Hurry(MiddleOf(ButtonOf(first, "OkButton")), 12, 0.2f);
        Assert.Equal((true, 0), (first.IsClosed, answered));
    }

    [Fact]
    public void What_only_tells_something_lets_impatient_fingers_get_on()
    {
        var place = PlaceOfOk(Container.OpenSimple("確認", "送りました。"));
        Hurry(place, 1, 0.3f);
        Container.OpenSimple("確認", "送りました。");
        // Three taps within 0.9 seconds do not close it yet, but the four that follow do, without
        // any pause. A question would hold out longer against such a row.
        Hurry(place, 3, 0.3f);
        Assert.Equal(1, Container.CountWindows());
        Hurry(place, 4, 0.3f);
        Run(0.5f);
        Assert.Equal(0, Container.CountWindows());
    }

    [Fact]
    public void Taps_that_go_on_when_something_has_gone_soon_hurry_the_next_film_and_later_press_a_button()
    {
        var (skipped, pressed) = (0, 0);
        var film = Canvas.Tappable().Cover();
        film.Clicked.Add(() => skipped++);
        var place = MiddleOf(film);
        Hurry(place, 1, 0.2f);
        // Tells the tap guard that the picture has changed, without any popup. The next two taps
        // in the same place are lost, and the two after them both count.
        Taps.Change();
        Hurry(place, 2, 0.2f);
        Assert.Equal(1, skipped);
        Hurry(place, 2, 0.2f);
        Assert.Equal(3, skipped);
        Canvas.Button(Look.Primary, "撮ってみる").Cover(0, 1000, 0, 0).Clicked.Add(() => pressed++);
        Taps.Change();
        // The button lies at the bottom, over the film. This place has not been tapped before, so
        // the first tap is heard right after the change.
        Hurry(place with { Y = 100 }, 1, 0.2f);
        Assert.Equal(1, pressed);
        Taps.Change();
        // A button holds out longer than the film: four taps in the old place are lost, where the
        // film lost two.
        Hurry(place with { Y = 100 }, 4, 0.2f);
        Assert.Equal(1, pressed);
        Hurry(place with { Y = 100 }, 3, 0.2f);
        // How many of the three count is left open, but at least one must.
        Assert.InRange(pressed, 2, 4);
    }

    [Fact]
    public void A_double_tap_sets_a_switch_and_a_later_tap_sets_it_back()
    {
        var agreement = Canvas.Switch().At(100, 900);
        Run(1);
        // If both taps counted, the switch would be off again. The single tap below comes 0.8
        // seconds after the second one and does count.
        Hurry(MiddleOf(agreement), 2, 0.3f);
        Assert.True(agreement.IsOn);
        Run(0.5f);
        Hurry(MiddleOf(agreement), 1, 0.3f);
        Assert.False(agreement.IsOn);
    }

    [Fact]
    public void Without_closing_by_itself_it_waits_for_its_opener_and_a_double_tap_counts_once()
    {
        var count = 0;
        var popup = Container.OpenSimple("確認", "送りました。", autoClose: false);
        popup.OnOkEvent.Add(() => count++);
        Frames(20);
        for (var i = 0; i < 2; i++) Tap(ButtonOf(popup, "OkButton"));
        // The answer is reported once, though the popup stays open and its button is tapped twice.
        Assert.Equal((1, false), (count, popup.IsClosed));
    }

    [Fact]
    public void The_dark_stays_while_any_popup_is_open_or_another_follows()
    {
        var (first, second) = (Container.OpenSimple("1", ""), Container.OpenSimple("2", ""));
        // The third popup opens while the second is going, so the dark must not be lifted in
        // between.
        second.OnCloseEvent.Add(() => Container.OpenSimple("3", ""));
        first.Close();
        Frames(20);
        Assert.Equal((1, true), (Container.CountWindows(), Background));
        second.Close();
        Frames(20);
        Assert.Equal((1, true), (Container.CountWindows(), Background));
        // Closed in the frame they were opened in; the third is the one that stays.
        Container.OpenSimpleError("エラー", "").Close();
        Container.OpenSimple("4", "").Close();
        Frames(20);
        Assert.Equal((1, true), (Container.CountWindows(), Background));
        // The list is complete before the first is closed, and includes one that has just been
        // opened.
        foreach (var popup in SceneObject.FindAll<SimplePopupWindow>().Append(Container.OpenSimple("5", "")).ToList()) popup.Close();
        Frames(20);
        Assert.Equal((0, false), (Container.CountWindows(), Background));

        Container.OpenSimple("6", "");
        Container.OpenSimpleError("エラー", "");
        // The count of windows includes errors, which are also counted by themselves.
        Assert.Equal((2, 1), (Container.CountWindows(), Container.CountErrorWindows()));

        Container.CloseAll();
        // CloseAll lifts the dark at once, while the windows are counted until they have gone.
        Assert.Equal((2, false), (Container.CountWindows(), Background));
        Frames(20);
        Assert.Equal(0, Container.CountWindows());
    }

    [Fact]
    public void What_lies_below_takes_no_touches()
    {
        var taps = 0;
        var screen = Canvas.Button(Look.Primary, "下").Cover();
        screen.Clicked.Add(() => taps++);
        // Six lines make this popup higher than the empty one that opens over it.
        var below = Container.OpenConfirm("下", "1\n2\n3\n4\n5\n6");
        below.OnOkEvent.Add(() => taps++);
        Container.OpenSimple("上", "");
        Frames(20);
        Tap(ButtonOf(below, "OkButton"));
        Tap(screen);
        Assert.Equal(0, taps);
    }

    /// <summary>
    /// Leaves before the first frame, a few frames in, or just after the popup was told to close.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(4)]
    [InlineData(25)]
    public void Leaving_the_scene_in_the_middle_of_a_popup_leaves_nothing_behind(int frames)
    {
        var popup = Container.OpenConfirm("確認", "");
        Frames(frames);
        if (frames == 25) popup.Close();
        Frames(2);
        SceneTransitionManager.Instance.LoadAsync(Screens.Home, LoadType.Simple, 0.1f, 0.1f);
        Run(1);
        Assert.Equal(("Home", 0, false), (CurrentScene, Container.CountWindows(), Background));
        // Whatever still runs for the popup must end with it, or it would fail on destroyed
        // objects and be logged.
        Assert.DoesNotContain(Logged, e => e.Kind == LogKind.Exception);
    }

    [Fact]
    public void A_popup_that_comes_while_the_picture_is_covered_can_be_answered()
    {
        var early = Container.OpenSimple("先", "");
        Overlay.Loading.PlaySceneLoading();
        Frames(20);
        Tap(ButtonOf(early, "OkButton"));
        // The loading picture came after this popup and covers it, so the tap does not arrive.
        Assert.False(early.IsClosed);
        var late = Container.OpenSimple("後", "");
        Frames(20);
        Tap(ButtonOf(late, "OkButton"));
        Assert.True(late.IsClosed);
    }

    [Fact]
    public void A_popup_that_fails_to_open_is_in_nobodys_way()
    {
        // The error reaches the caller, but the container must take back what it had prepared, or
        // the dark would stay without a window to close.
        Assert.Throws<InvalidOperationException>(() => Container.Open<SimplePopupWindow>(new("Broken", _ => throw new InvalidOperationException("broken")), 2));
        Frames(1);
        Assert.Equal((0, false), (Container.CountErrorWindows(), Background));
    }

    [Fact]
    public void A_page_is_as_high_as_its_text_asks_for()
    {
        float Height(string text)
        {
            var popup = Container.OpenSimple("確認", text);
            // The size is right only after the layout has run.
            Layout.Settle();
            return popup.RectTransform!.Size.Y;
        }
        // Two more lines make 126 more, 63 for each. The second check has no line breaks, so the
        // text must wrap by itself into more than two lines.
        Assert.Equal(Math.Round(Height("1")) + 126, Math.Round(Height("1\n2\n3")), 1.0);
        Assert.True(Height(new string('あ', 60)) > Height("1\n2"));
    }

    [Fact]
    public void The_menu_steps_aside_for_what_it_opens()
    {
        var menu = Container.Open<MenuPopupWindow>(MenuPopupWindow.Template);
        menu.OnTapCredit();
        // The menu stays open but hides its contents, and shows them again once the credits are
        // closed.
        Assert.False(menu.contents.Active);
        var credits = SceneObject.FindAll<OkPopupWindow>().Single();
        Assert.Equal("閉じる", credits.okButtonText.Text);
        Frames(20);
        Tap(ButtonOf(credits, "OkButton"));
        Frames(20);
        Assert.True(menu.contents.Active);

        menu.OnTapFriend();
        Run(1);
        // Going to another scene closes the menu for good.
        Assert.Equal(("Friend", 0), (CurrentScene, Container.CountWindows()));
    }

    [Fact]
    public void Rewards_are_listed_by_name_and_count()
    {
        var popup = Container.Open<ExchangedRewardPopupWindow>(ExchangedRewardPopupWindow.Template);
        popup.SetReward(new() { RewardKind = "FreeCoin", RewardCount = 1200 });
        // Holds for rewards set after it: the first keeps the name of its kind.
        popup.SetOverrideRewardName("お得なパック");
        popup.SetReward(new() { RewardKind = "Gold", RewardCount = 5 });
        Assert.Equal("購入完了", popup.title.Text);
        Assert.Equal([("想聖石", "×1200"), ("お得なパック", "×5")], popup.GetComponentsInChildren<PopupExchangedRewardCellController>().Select(c => (c.rewardName.Text, c.rewardCount.Text)));
    }
}
