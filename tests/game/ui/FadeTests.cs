/*
 * Lets time run over the screen fade, the group fade, the image transition and the self-hiding
 * panel, and checks how they look and whom they call back. Callbacks made by Say append a word to
 * the shared heard string, so one comparison shows both who was called and in which order. Most
 * tests start an animation, stop part way to look, then run past its end.
 */
using Engine;

namespace Tessin.Tests;

public class FadeTests : ScreenTest
{
    string heard = "";

    /// <summary>
    /// Returns an action and appends only when it is called; the space keeps the words apart, as in
    /// "in out ".
    /// </summary>
    Action Say(string word) => () => heard += word + " ";

    [Fact]
    public void The_full_screen_fade_refuses_another_one_but_calls_it_back()
    {
        var fade = Overlay.Fade;
        fade.FadeOut(0.5f, Say("out"));
        // The fade-out keeps running, yet this caller still gets its callback, and before the
        // first one: "in" comes ahead of "out".
        fade.FadeIn(0.2f, Say("in"));
        fade.FadeIn();
        Assert.Equal((true, true), (fade.IsInFade, fade.IsFadeOut));
        Run(0.6f);
        Assert.Equal("in out ", heard);
        Assert.Equal((false, true, 1f), (fade.IsInFade, fade.IsFadeOut, fade.fadeImage.Color.A));
        // The lambda reads IsFadeOut at the moment of the callback, so "False" proves that the
        // state is cleared before the caller is told.
        fade.FadeIn(0.2f, Color.White, () => heard += fade.IsFadeOut);
        Run(0.3f);
        Assert.Equal("in out False", heard);
    }

    [Fact]
    public void A_flash_goes_to_white_and_back()
    {
        var flash = Ui.Template<ImageAddFade>("Flash", 100, 100, (fade, ui) => fade.fadeImage = ui.Surface(Color.White)).Instantiate(Canvas.Transform).GetComponent<ImageAddFade>()!;
        flash.Flash(0.2f, EasingKind.Linear, 0.2f, EasingKind.Linear, Say("flash"));
        flash.FadeIn(0.1f, EasingKind.Linear, Say("refused"));
        // At 0.25 s the way back has run for 0.05 of its 0.2 s, which leaves red near 0.75.
        Run(0.25f);
        Assert.Equal((true, "refused "), (flash.IsFadeOut && flash.fadeImage.Color.R > 0.7f, heard));
        Run(0.3f);
        Assert.Equal((false, "refused flash "), (flash.IsFadeOut, heard));
    }

    [Fact]
    public void A_group_cut_short_goes_on_from_where_it_was_and_the_first_caller_is_dropped()
    {
        var group = Canvas.Area().SceneObject.AddComponent<CanvasGroup>();
        var fade = group.SceneObject.AddComponent<CanvasGroupFade>();
        (fade.canvasGroup, fade.seconds) = (group, 0.5f);
        fade.FadeIn(Say("in"));
        Run(0.1f);
        var reached = group.Alpha;
        Assert.InRange(reached, 0.1f, 0.99f);
        fade.FadeOut(Say("out"));
        // One frame is enough to catch a fade-out that would first jump to full alpha instead of
        // starting from the value reached.
        Frames(1);
        Assert.InRange(group.Alpha, 0, reached);
        Run(1);
        Assert.Equal((0f, "out "), (group.Alpha, heard));
    }

    [Fact]
    public void A_transition_hides_at_one_and_shows_at_zero()
    {
        var image = Canvas.Picture();
        var transition = image.SceneObject.AddComponent<ImageTransition>();
        transition.PlayBack(Say("gone"), 0.2f);
        Run(0.3f);
        Assert.Equal(1, image.Color.A);
        transition.Play(Say("back"), 0.2f);
        Run(0.3f);
        Assert.Equal((0f, "gone back "), (image.Color.A, heard));
        transition.Reset();
        Assert.Equal(0, image.Color.A);
    }

    [Fact]
    public void A_panel_hides_itself_after_its_time_and_tells_at_the_end()
    {
        var panel = Canvas.Area(200, 100).SceneObject.AddComponent<Panel>();
        panel.FadeIn(1);
        Run(0.5f);
        Assert.Equal((true, 1f), (panel.Visibility, panel.GetComponent<CanvasGroup>()!.Alpha));
        panel.FadeInNow();
        // With the 0.5 s before, 1.1 s have gone since FadeIn(1). FadeInNow in between has not
        // bought the panel another full second.
        Run(0.6f);
        Assert.False(panel.Visibility);
        Run(0.3f);
        Assert.Equal((1, 0f), (panel.Hidden, panel.GetComponent<CanvasGroup>()!.Alpha));
        panel.FadeIn(0.2f);
        // Without this stop the panel would go after 0.2 s, well within the second that follows.
        panel.StopCountDown();
        Run(1);
        Assert.True(panel.Visibility);
        panel.FadeOutNow();
        Frames(2);
        Assert.Equal(0, panel.GetComponent<CanvasGroup>()!.Alpha);
    }

    sealed class Panel : FadeUIController
    {
        public int Hidden;

        public override void OnAnimatorUIHide() => Hidden++;
    }
}
