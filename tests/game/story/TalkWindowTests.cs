/*
 * Drives a talk window and a self-closing bubble through simulated time and checks what they show
 * at chosen moments. Open returns a window whose opening is already over, so that a test can count
 * letters from zero, and its finish handler writes each finished line into the shared done list.
 * The touch test and the bubble test build their objects themselves, the one because it needs the
 * opening phase, the other because it sets its own times.
 */
using Engine;

namespace Tessin.Tests;

public class TalkWindowTests : StoryTest
{
    readonly List<string> done = [];

    /// <summary>Open, with a letter each twentieth of a second.</summary>
    StoryTalkPlayerController Open()
    {
        var window = StoryParts.Talk.Instantiate(Ui.Screen("Test").Transform).GetComponent<StoryTalkPlayerController>()!;
        window.OnDisplayFinishHander = () => done.Add(window.wordsText.Text);
        // The empty line sets the opening going and 0.35 seconds let it end. Clearing the list
        // afterwards drops whatever that line reported, so a test sees its own lines alone.
        window.Talk("", "");
        Pass(0.35);
        done.Clear();
        return window;
    }

    /// <summary>
    /// The first letter is there at once, so letter n shows after (n - 1) * 0.05 seconds, and 0.01
    /// more keeps clear of the boundary: four letters are read at 0.16. A coloured letter gets its
    /// own closed pair of tags, which keeps half a line well formed.
    /// </summary>
    [Theory]
    [InlineData("あい", 1, "あ")]
    [InlineData("あ<color=#FF0000FF>いう</color>え", 2, "あ<color=#FF0000FF>い</color>")]
    [InlineData("あ<color=#FF0000FF>いう</color>え", 4, "あ<color=#FF0000FF>い</color><color=#FF0000FF>う</color>え")]
    [InlineData("1<2", 2, "1<")]
    // A shorter colour isn't known: its tag appears letter by letter.
    [InlineData("<color=red>い", 3, "<co")]
    public void Letters_appear_one_by_one_with_their_colours(string line, int letters, string shown)
    {
        var window = Open();
        window.Talk(line);
        Pass((letters - 1) * 0.05 + 0.01);
        Assert.Equal(shown, window.wordsText.Text);
    }

    /// <summary>
    /// Eight letters of 0.05 end at 0.40, although the last one appears at 0.35. So 0.38 is still
    /// before the end and 0.42 is past it.
    /// </summary>
    [Fact]
    public void A_line_ends_one_interval_after_its_last_letter_however_slow_the_frames()
    {
        var window = Open();
        window.Talk("ひより", "あいうえおかきく");
        Pass(0.38);
        Assert.Equal((true, "ひより", 0), (window.Talking, window.nameText!.Text, done.Count));
        Pass(0.04);
        Assert.Equal((false, true), (window.Talking, window.nextMark.Active));
        Assert.Equal(["あいうえおかきく"], done);

        // A single frame of 0.2 seconds has to catch up on the letters due at 0, 0.05, 0.10, 0.15
        // and 0.20, which makes five.
        window.Talk("あいうえおかきく");
        Loop.Step(0.2f);
        Assert.Equal("あいうえお", window.wordsText.Text);
        Assert.False(window.namePanel!.Active || window.nextMark.Active);
        // A new line takes the place of one that is not done, without a word.
        window.Talk("わ");
        Pass(0.1);
        Assert.Equal(["あいうえおかきく", "わ"], done);
    }

    [Fact]
    public void A_touch_shows_the_whole_line_also_while_the_window_opens()
    {
        var window = StoryParts.Talk.Instantiate(Ui.Screen("Test").Transform).GetComponent<StoryTalkPlayerController>()!;
        window.Talk("ひより", "おはよう");
        Pass(0.1);
        Assert.Equal((true, ""), (window.Talking, window.wordsText.Text));
        window.SkipGradientTalk();
        Assert.Equal((false, "ひより", "おはよう"), (window.Talking, window.nameText!.Text, window.wordsText.Text));
        Pass(0.5);
        Assert.Equal("おはよう", window.wordsText.Text);
        // A close that is under way must not hide the window once a new line has begun, not even
        // after a second close.
        window.Close();
        window.Close();
        window.Talk("また");
        Pass(0.4);
        Assert.True(window.wordsPanel.Active);
        window.Close();
        Pass(0.4);
        Assert.False(window.wordsPanel.Active);
    }

    /// <summary>
    /// Two letters take 0.10 and the display time adds 1, hence 1.1; a voice of 3 seconds outlasts
    /// that. The bubble is looked at 0.05 before and 0.05 after the expected moment.
    /// </summary>
    [Theory]
    [InlineData(0, 1.1)]
    [InlineData(3, 3)]
    public void A_bubble_closes_after_its_time_but_not_before_the_voice_has_ended(float voice, double closes)
    {
        var closed = 0;
        var bubble = Ui.Template<AutoCloseTalkPlayerController>("Bubble", 400, 200, (talk, ui) =>
        {
            (talk.wordsPanel, talk.wordsText) = (ui.Area().SceneObject, ui.Text(Look.Body));
            (talk.wordInterval, talk.displayTime) = (0.05f, 1);
        }).Instantiate(Ui.Screen("Test").Transform).GetComponent<AutoCloseTalkPlayerController>()!;
        (bubble.OnCloseHandler, bubble.MinimumDisplayTime) = (() => closed++, voice);
        bubble.Talk("やあ");
        Pass(closes - 0.05);
        Assert.Equal((true, 0), (bubble.wordsPanel.Active, closed));
        Pass(0.1);
        Assert.Equal((false, 1), (bubble.wordsPanel.Active, closed));
    }
}
