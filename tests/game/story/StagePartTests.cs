/*
 * Checks what surrounds the story's lines: the backlog, the gauge of the love level, and the
 * navigator that plays a guide over any screen. The first two run inside the stage of the base
 * class, while the navigator belongs to the overlay and plays its story as a task. Sounds are
 * observed through the sources on AudioManager, which outlives the scenes.
 */
using Engine;
using static Tessin.RectTransformExtensions;

namespace Tessin.Tests;

public class StagePartTests : StoryTest
{
    static List<AudioSource> Loops => [.. AudioManager.Instance.GetComponents<AudioSource>().Where(s => s is { IsPlaying: true, Loop: true })];

    /// <summary>
    /// Takes the points at which each level starts, from level 1 up: 0, 100 makes level 2 begin at
    /// 100.
    /// </summary>
    static void Levels(params long[] points) =>
        ApplicationComponentManager.Get<CharacterLoveLevels>().Replace([.. points.Select((exp, i) => new CharacterLoveLevel { Id = i + 1, Level = i + 1, Exp = exp })]);

    [Fact]
    public void The_backlog_stops_the_story_and_speaks_again()
    {
        Bundle("personal/story_voices/story/love/story_love_1", b => b.AddSound("V01", Wave(2)));
        Load(1, Scenario("Main", "Talk 1 ひより|おはよう|V01", "UserTalk 0 |やあ", "Wait 0 1", "SystemTalk 0 |おわり"));
        Player.SetVoiceAssetFile("Story_Love_1");
        Player.Play();
        Pass(0.6);
        Player.OnPressNext();
        Pass(0.2);
        Player.OnPressNext();
        Pass(0.5);
        Player.OnPressLog();
        Pass(3);
        // Three seconds have passed with the log open, yet the wait of one second is not over, so
        // the story stands still.
        Assert.Equal(("", true), (Words, Player.logController!.container.Active));
        var cells = Player.logController.logContent.Children.Select(c => c.GetComponent<StoryLogCellController>()!).ToList();
        Assert.Equal([("ひより", "おはよう", true), ("店長", "やあ", false)], cells.Select(c => (c.name.Text, c.words.Text, c.voiceButton.SceneObject.Active)));
        cells[0].PlayVoice();
        Pass(0.1);
        // The story's sound is paused behind the log, so a voice from the log needs a source that
        // ignores the pause.
        Assert.Single(AudioManager.Instance.GetComponents<AudioSource>(), s => s is { IsPlaying: true, IgnoresPause: true });
        Player.logController.OnClose();
        Assert.DoesNotContain(AudioManager.Instance.GetComponents<AudioSource>(), s => s.IsPlaying);
        // The wait had run for 0.5 of its second before the log opened, so 0.6 more is enough.
        Pass(0.6);
        Assert.Equal("おわり", Words);
    }

    [Theory]
    [InlineData(10, 30, "1", 0.3f, false)]
    // Over two levels, and to the highest one.
    [InlineData(90, 250, "3", 0.0625f, true)]
    [InlineData(990, 1050, "4", 1, true)]
    [InlineData(40, 40, "1", 0.4f, false)]
    public void The_gauge_fills_in_its_time_whatever_the_amount(long before, long after, string level, float share, bool rises)
    {
        Resources.Register("Sounds/SE/SE_common012", () => AudioClip.Load(Wave(1), "count"));
        Levels(0, 100, 200, 1000);
        Play(1, "SystemTalk 0 |一");
        var gauge = Characters.loveLevelGaugeController!;
        Player.ShowLoveLevelUP(before, after);
        Pass(gauge.seconds - 0.1);
        // The sound of counting loops while the gauge fills; without a gain there is nothing to
        // count.
        Assert.Equal(after > before ? 1 : 0, Loops.Count);
        Pass(0.15);
        // The share lies between the starts of two levels: 250 is in level 3, from 200 to 1000, so
        // 50 / 800 = 0.0625. Level 4 has no next one and shows a full gauge.
        Assert.Equal((level, share, rises), (gauge.loveLevelText.Text, gauge.loveExpSlider.Share, gauge.levelUpAnimator.SceneObject.Active));
        Assert.Empty(Loops);
    }

    [Fact]
    public void Nobody_counts_on_after_the_gauge_has_gone()
    {
        Resources.Register("Sounds/SE/SE_common012", () => AudioClip.Load(Wave(1), "count"));
        Levels(0, 100);
        Play(1, "SystemTalk 0 |一");
        Player.ShowLoveLevelUP(10, 30);
        Pass(0.2);
        Assert.Single(Loops);
        // The gauge goes with its scene in the middle of counting, and the loop on AudioManager
        // has to be stopped with it.
        Engine.Scenes.Load("Home");
        Assert.Empty(Loops);
    }

    [Fact]
    public void A_guide_speaks_over_the_screen_cuts_holes_and_locks_buttons()
    {
        UserDataManager.Instance.Renew(new User { Id = 1, Rank = 1 });
        ApplicationComponentManager.Get<Characters>().CreateTable();
        var navigator = Overlay.Navigator;
        var canvas = Ui.Screen("Test");
        var (chosen, other) = (canvas.Button(Look.Primary, "はい").At(Anchor.Center), canvas.Button(Look.Primary, "いいえ"));
        navigator.DisableAllButtons(other);
        navigator.DisableAllButtons(chosen);
        // The later call replaces the earlier one, so the button exempted first is locked now.
        Assert.Equal((true, false), (chosen.IsUsable, other.IsUsable));
        navigator.OnOverrideMemorialBurstGaugeHandler.Add(() => Heard.Add("burst"));

        var over = false;
        navigator.StartTask(Play());
        Until(() => navigator.GetComponentInChildren<StoryTalkPlayerController>() is { Talking: false } window && window.wordsText.Text == "ここ");
        Assert.True(navigator.navigatorBackgroundImage.SceneObject.Active);
        var hole = navigator.clipRoot.Children.Single().SceneObject.RectTransform!;
        // BottonCenter gives the anchor (0.5, 0), and the pairs are read despite the spaces around
        // their numbers.
        Assert.Equal((new(0.5f, 0), new(10, -20), new(300, 200)), (hole.AnchorMin, hole.AnchoredPosition, hole.Size));
        Assert.Equal(["burst"], Heard);
        Next();
        Next();
        Until(() => over);
        // The hole may still be listed as a child after it was destroyed, so such children are not
        // counted.
        Assert.Equal((false, 0), (navigator.navigatorBackgroundImage.SceneObject.Active, navigator.clipRoot.Children.Count(c => !c.IsDestroyed)));
        // Also what is hidden by now.
        other.SceneObject.Active = false;
        navigator.CancelDisableAllButtons();
        other.SceneObject.Active = true;
        Assert.True(other.IsUsable);

        System.Collections.IEnumerator Play()
        {
            var words = Scenario("Main", "EnableClippingBackground 0  square |BottonCenter|TopLeft| 10 , -20|300,200", "OverrideMemorialBurstGauge", "Talk 0 ひより|ここ", "Talk 0 ひより|そこ");
            yield return navigator.PlayStory(new() { scenarios = [words] });
            // Reached only when PlayStory has run to its end, which is how the test learns of it.
            over = true;
        }

        void Next()
        {
            navigator.GetComponentInChildren<NavigatorStoryPlayer>()!.OnPressNext();
            Pass(0.3);
        }
    }

    [Fact]
    public void Arrows_point_at_the_middle_of_what_they_are_for()
    {
        var camera = SceneObject.Create<Camera>("Eye");
        camera.SceneObject.Tag = "Eye";
        var corner = Ui.Screen("Test").Area(200, 100);
        corner.Rect.SetPivot(Pivots.Type.BottomLeft);
        corner.Transform.Position = camera.ViewportToWorld(new(0.5f, 0.5f, 3));
        var arrow = Overlay.Navigator.ShowArrow(corner.Rect, "Eye", default).RectTransform!;
        // The area's pivot, its lower left corner, is at the middle of the screen. Its own middle
        // is half of 200 by 100 away from there, so an arrow at the pivot would give (0, 0)
        // instead of (100, 50).
        Assert.InRange((arrow.AnchoredPosition - new System.Numerics.Vector2(100, 50)).Length(), 0, 0.1f);
    }
}
