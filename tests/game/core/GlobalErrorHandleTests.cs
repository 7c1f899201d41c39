/*
 * Checks how a logged exception becomes an error popup and how its OK button leads back to the
 * title. Logging is the only trigger most tests use; the handler then freezes the game, and
 * loading the title sets it going again. The tests run the loop after OK because the transition
 * takes several frames.
 */
using Engine;

namespace Tessin.Tests;

public class GlobalErrorHandleTests : CoreTest
{
    [Fact]
    public void Ten_exceptions_show_one_popup_over_a_frozen_game_and_OK_leads_to_the_title()
    {
        var machine = new SceneObject("Machine").AddComponent<StateMachine>().Define("Wait", m => m.State("Wait"));
        GameManager.Instance.ChangeGameSpeed(3);
        // Only exceptions open the popup, not every logged error.
        Log.Error("not an exception");
        Assert.Equal(0, Overlay.Popup.CountErrorWindows());

        for (var i = 0; i < 10; i++) Log.Exception(new InvalidOperationException("broken"));
        Assert.Equal((1, 0f, true), (Overlay.Popup.CountErrorWindows(), Time.Scale, machine.IsStopped));
        var popup = SceneObject.FindFirst<SimplePopupWindow>()!;
        Assert.Equal(("エラー", "予期せぬエラーが発生しました。"), (popup.title.Text, popup.description.Text));

        popup.OnOk();
        Run(2);
        // The time scale is 1 and not what speed 3 had set, since a new scene starts at normal
        // speed.
        Assert.Equal(("Title", 0, 1f, false), (CurrentScene, Overlay.Popup.CountWindows(), Time.Scale, Overlay.Fade.IsFadeOut));
    }

    [Fact]
    public void A_page_is_opened_on_the_way()
    {
        var opened = new List<string>();
        Device.Opener = page => opened.Add(page.AbsoluteUri);
        GlobalErrorHandleManager.Instance.HandleErrorMessage("お知らせ", "新しいバージョンがあります。", "https://store.example/tessin", "ストアへ");
        var popup = SceneObject.FindFirst<SimplePopupWindow>()!;
        Assert.Equal("ストアへ", popup.okButtonText.Text);
        popup.OnOk();
        Assert.Equal(["https://store.example/tessin"], opened);
    }

    [Fact]
    public void A_popup_that_fails_to_open_asks_for_no_other_one()
    {
        // Without layers the popup cannot open. That failure is logged once and must not start the
        // handling over; the title is reached with no button pressed.
        Overlay.Popup.layers.Clear();
        Log.Exception(new InvalidOperationException("broken"));
        Assert.Equal(1, CountLogged("could not be opened"));
        Run(2);
        Assert.Equal(("Title", 1f), (CurrentScene, Time.Scale));
    }

    [Fact]
    public void The_way_to_the_title_works_fifty_times_in_a_row()
    {
        for (var i = 0; i < 50; i++)
        {
            Log.Exception(new InvalidOperationException("broken"));
            // The waits before OK run from 0 to 0.4 and those after it from 0.2 to 0.8. Their
            // cycles of 5 and 7 meet in 35 different pairs, so new errors also fall into a
            // transition still under way.
            Run(i % 5 * 0.1f);
            SceneObject.FindFirst<SimplePopupWindow>()!.OnOk();
            Run(0.2f + i % 7 * 0.1f);
        }
        Run(2);
        Assert.Equal(("Title", 0, 1f, false), (CurrentScene, Overlay.Popup.CountWindows(), Time.Scale, Overlay.Fade.IsFadeOut));
    }
}
