/*
 * Covers text from markup to drawing: RichText.Read turns a string into letters, TextLayout breaks
 * them into lines, and labels measure, animate and draw them. The first tests work on the letters
 * alone, the later ones on labels put on the canvas. Sizes are compared with each other or within
 * a range where they depend on the font. The tests that draw call Canvases.DrawOverlay themselves.
 */
namespace Engine.Tests;

public class TextTests : UiTest
{
    static string Shown(string text, bool tags = true)
    {
        var letters = new List<Letter>();
        RichText.Read(text, tags, letters);
        // Characters are whole code points; ConvertFromUtf32 throws on half a surrogate pair, so
        // one left in the list would fail the test.
        return string.Concat(letters.Select(l => char.ConvertFromUtf32(l.Character)));
    }

    /// <summary>
    /// A tag cut off at the end of the text vanishes, and a closing tag without a partner is
    /// dropped. Unknown tags and colours stay as written.
    /// </summary>
    [Theory]
    [InlineData("<color=red>赤</color>い", "赤い")]
    [InlineData("<size=32>大<size=20>小</size>", "大小")]
    [InlineData("</color></size>a", "a")]
    [InlineData("a<colo", "a")]
    [InlineData("a<color=#FF", "a")]
    [InlineData("a</si", "a")]
    [InlineData("1<2 <b>c</b> <color=nonsense>", "1<2 <b>c</b> <color=nonsense>")]
    public void Tags_are_read_or_shown_but_never_an_error(string text, string shown) => Assert.Equal(shown, Shown(text));

    [Fact]
    public void Half_a_surrogate_pair_is_skipped() => Assert.Equal("x😺", Shown("😺"[..1] + "x" + "😺"[1..] + "😺"));

    [Fact]
    public void What_players_write_may_look_like_a_tag() => Assert.Equal("<color=red>x", Shown("<color=red>x", tags: false));

    [Fact]
    public void Colours_nest()
    {
        var letters = new List<Letter>();
        RichText.Read("a<color=red>b<color=#00FF0080>c</color>d</color>e", true, letters);
        // Closing a colour brings back the one around it, and null stands for no colour of its
        // own. The last two digits are the opacity, 0x80 = 128 of 255.
        Assert.Equal([null, Color.Hex(0xFF0000), Color.Hex(0x00FF00, 128 / 255f), Color.Hex(0xFF0000), null], letters.Select(l => l.Color));
    }

    [Fact]
    public void A_new_text_has_its_size_at_once()
    {
        var label = Put<Label>(0, 0, 100, 50);
        label.Text = "あ";
        var one = label.PreferredWidth;
        Assert.True(one > 20);
        label.Text = "あああ\nあ";
        // The widest line decides the width, and no frame is needed for it.
        Assert.Equal(one * 3, label.PreferredWidth, 2);
        Assert.Equal(2 * label.FontSize * label.Style.LineHeight, label.PreferredHeight, 2);
    }

    [Fact]
    public void Letters_move_one_after_another_from_the_beginning_unless_they_are_held()
    {
        var label = Put<AnimatedLabel>(0, 0, 500, 50);
        var moved = new List<float>();
        label.Text = "<color=red>あ</color>あ";
        label.Motion = new(Step: 0.1f, Seconds: 0.4f, share => { moved.Add(MathF.Round(share, 2)); return new(default); });
        // The first frame shows the beginning, and the tags don't count as letters.
        Assert.Equal([0, 0], After(1));
        // Two more frames make 0.2 seconds: 0.2 / 0.4 for the first letter, and 0.1 / 0.4 for the
        // second, which starts 0.1 later.
        Assert.Equal([0.5f, 0.25f], After(2));
        // After 0.4 seconds the first letter has arrived and is no longer asked for its place.
        Assert.Equal([0.75f], After(2));
        label.Pause();
        Assert.Equal([0.75f], After(2));
        label.Reset();
        label.Play();
        Assert.Equal([0.25f, 0], After(1));

        // Shown anew it begins anew, or waits until it is told to.
        label.SceneObject.Active = false;
        label.SceneObject.Active = true;
        Assert.Equal([0, 0], After(1));
        label.Pause();
        label.Reset();
        label.SceneObject.Active = false;
        label.SceneObject.Active = true;
        label.StartsByItself = false;
        Assert.Equal([0, 0], After(5));
        label.Motion = label.Motion with { Rest = 0.1f };
        label.Play();
        // Eight frames make 0.8 seconds. With the rest a round takes 0.7, so the first letter is
        // 0.1 into the second round.
        Assert.Equal([0.25f, 0], After(8));

        float[] After(int frames)
        {
            Steps(frames);
            // Only the shares asked for by the one drawing below are to count.
            moved.Clear();
            Canvases.DrawOverlay();
            return [.. moved];
        }
    }

    [Fact]
    public void A_missing_font_is_replaced()
    {
        var label = Put<Label>(0, 0, 500, 50);
        label.Style = new() { Font = new(new FontPart("No Such Family", 400)), Size = 40 };
        label.Text = "あA";
        Assert.InRange(label.PreferredWidth, 50, 90);
    }

    /// <summary>
    /// A comma may not begin a line nor an opening bracket end one. A line breaks early after a
    /// comma if the rest then fits on the next, as with 6; otherwise it is filled, as with 5. The
    /// blank at a break is dropped.
    /// </summary>
    [Theory]
    [InlineData("ああ、ああ", 3, "ああ、|ああ")]
    [InlineData("あああ、あ", 3, "ああ|あ、あ")]
    [InlineData("あ「あ」", 2, "あ|「あ|」")]
    [InlineData("a word あ", 4, "a word|あ")]
    [InlineData("あ\n\nあ", 5, "あ||あ")]
    [InlineData("あああ、ああああ", 6, "あああ、|ああああ")]
    [InlineData("ああ、ああああああ", 5, "ああ、ああ|ああああ")]
    [InlineData("クリアすると達成です。", 10, "クリアすると|達成です。")]
    public void Lines_break_as_in_print(string text, float ems, string lines)
    {
        var letters = new List<Letter>();
        var layout = new TextLayout();
        RichText.Read(text, true, letters);
        // Letters are 100 wide, so the width holds as many full letters as the ems say.
        layout.Arrange(letters, new(), 100, ems * 100, 0);
        Assert.Equal(lines, string.Join('|', layout.Lines.Select(l => string.Concat(letters.Skip(l.Letter).Take(l.End - l.Start).Select(c => (char)c.Character)))));
    }

    [Fact]
    public void Letters_come_back_after_their_textures_were_full()
    {
        var (small, large) = (Put<Label>(0, 0, 500, 50), Put<Label>(0, 0, 1000, 1900));
        (small.Text, large.FontSize, large.Overflow) = ("のこる", 200, Overflow.Show);
        var cleared = Atlas.Cleared;
        // Each round asks for 300 characters not used before, until the textures overflow and are
        // cleared. The limit below ends the loop with a failure if that never happens.
        for (var next = 0x4E00; Atlas.Cleared == cleared; next += 300)
        {
            Assert.True(next < 0x9000);
            large.Text = string.Concat(Enumerable.Range(next, 300).Select(c => (char)c));
            Show();
        }
        // Drawn once more, so that the small label can fetch its letters again although its text
        // never changed.
        Show();
        Assert.All(small.Pictures.ToArray(), p => Assert.NotNull(p.Texture));

        static void Show()
        {
            Steps(1);
            Canvases.DrawOverlay();
            while (Glyphs.Collect()) Thread.Sleep(1);
        }
    }

    [Fact]
    public void Digits_and_blanks_are_equally_wide()
    {
        var label = Put<Label>(0, 0, 500, 50);
        label.Style = new() { Font = new(new FontPart("Noto Serif CJK JP", 400)), EqualDigits = true };
        label.Text = "111";
        var width = label.PreferredWidth;
        label.Text = "  8";
        // Two blanks and a digit are as wide as three digits, so padded numbers line up.
        Assert.Equal(width, label.PreferredWidth, 3);
    }
}
