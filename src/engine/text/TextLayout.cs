namespace Engine;

/// <summary>A letter's outline in its place: x from the block's left edge, y down from its top to the baseline.</summary>
readonly record struct PlacedGlyph(Face Face, ushort Glyph, float X, float Y, float Size, Color? Color, bool Turned = false);

/// <summary>Its glyphs, the first letter, and where it stands: its left edge, its middle and foot, counted from the block's top.</summary>
readonly record struct TextLine(int Start, int End, float Width, int Letter, float Left, float Middle, float Bottom);

/// <summary>Breaks a text into lines and puts its letters side by side.</summary>
sealed class TextLayout
{
    /// <summary>Japanese typography: what may not begin a line, and what may not end one.</summary>
    const string notFirst = "、。，．・：；？！゛゜ヽヾゝゞ々ー）］｝」』】〉》”’ぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮヵヶ…‥,.!?:;)]}%％〜～♪";
    const string notLast = "（［｛「『【〈《“‘([{";

    /// <summary>Where a sentence ends, and where a reader takes breath.</summary>
    const string ends = "。！？", pauses = "、。！？…」』） ";

    /// <summary>The shares of a line's letters that are enough before a new sentence, a breath, and a new word.</summary>
    const float untilEnd = 0.4f, untilPause = 0.45f, untilWord = 0.6f;

    /// <summary>Letters that lie on their side in vertical lines.</summary>
    const string turned = "ー〜～…‥（）［］「」『』【】〈〉《》-=";

    readonly List<PlacedGlyph> glyphs = [];
    readonly List<TextLine> lines = [];
    readonly List<(Face Face, ushort Glyph, float Advance, float Shift)> measured = [];

    public float Width { get; private set; }
    public float Height { get; private set; }
    public List<PlacedGlyph> Glyphs => glyphs;
    public List<TextLine> Lines => lines;

    /// <summary>Lays out letters between the margins 0 and `room`; `align` 0 sets lines to the left, 1 to the right.</summary>
    public void Arrange(List<Letter> letters, TextStyle style, float size, float room, float align)
    {
        Measure(letters, style, size);
        glyphs.Clear();
        lines.Clear();
        (Width, Height) = (0, 0);
        for (var start = 0; start <= letters.Count;)
        {
            var (end, next) = Break(letters, start, room);
            AddLine(letters, style, size, start, end);
            if (next < 0) break;
            start = next;
        }
        var across = float.IsFinite(room) ? room : Width;
        for (var n = 0; n < lines.Count; n++)
        {
            var line = lines[n];
            var shift = (across - line.Width) * align;
            if (shift == 0) continue;
            lines[n] = line with { Left = shift };
            for (var i = line.Start; i < line.End; i++) glyphs[i] = glyphs[i] with { X = glyphs[i].X + shift };
        }
    }

    /// <summary>One column from top to bottom.</summary>
    public void ArrangeVertically(List<Letter> letters, TextStyle style, float size)
    {
        Measure(letters, style, size);
        glyphs.Clear();
        lines.Clear();
        var y = 0f;
        for (var i = 0; i < letters.Count; i++)
        {
            var (face, glyph, advance, _) = measured[i];
            var own = letters[i].Size ?? size;
            var lies = turned.Contains((char)letters[i].Character);
            // A lying letter turns about the middle of its square.
            glyphs.Add(new(face, glyph, lies ? own * (0.5f - style.Font.CapHeight / 2) : (own - advance) / 2,
                lies ? y : y + own * (0.5f + style.Font.CapHeight / 2), own, letters[i].Color, lies));
            y += own * (1 + style.Spacing);
        }
        lines.Add(new(0, glyphs.Count, size, 0, 0, 0, y));
        (Width, Height) = (size, y);
    }

    /// <summary>The left edge of a letter (or the end of the text) and the middle of its line.</summary>
    public (float X, float Y) PlaceOf(int letter)
    {
        var line = lines[0];
        foreach (var next in lines)
            if (next.Letter <= letter) line = next;
        var x = line.Left;
        for (var i = line.Letter; i < letter && i < measured.Count; i++) x += measured[i].Advance;
        return (x, line.Middle);
    }

    public int LetterAt(float x, float y)
    {
        for (var n = 0; n < lines.Count; n++)
        {
            var line = lines[n];
            if (y > line.Bottom) continue;
            var left = line.Left;
            for (var i = line.Letter; i < line.Letter + line.End - line.Start; left += measured[i++].Advance)
                if (x >= left && x < left + measured[i].Advance) return i;
            return -1;
        }
        return -1;
    }

    void Measure(List<Letter> letters, TextStyle style, float size)
    {
        measured.Clear();
        var digit = style.EqualDigits ? DigitWidth(style.Font) : 0;
        foreach (var letter in letters)
        {
            if (letter.Character == '\n')
            {
                measured.Add(default);
                continue;
            }
            var (face, glyph) = style.Font.Find(letter.Character);
            var (advance, shift) = (face.Advance(glyph), 0f);
            if (digit > 0 && (char)letter.Character is (>= '0' and <= '9') or ' ') (shift, advance) = ((digit - advance) / 2, digit);
            var own = letter.Size ?? size;
            measured.Add((face, glyph, (advance + style.Spacing) * own, shift * own));
        }
    }

    static float DigitWidth(Font font)
    {
        var widest = 0f;
        for (var c = '0'; c <= '9'; c++)
        {
            var (face, glyph) = font.Find(c);
            widest = Math.Max(widest, face.Advance(glyph));
        }
        return widest;
    }

    /// <summary>Where the line that begins at `start` ends, and where the next one begins (-1: nowhere).</summary>
    (int End, int Next) Break(List<Letter> letters, int start, float room)
    {
        var width = 0f;
        var chance = -1;
        for (var i = start; i < letters.Count; i++)
        {
            var c = letters[i].Character;
            if (c == '\n') return (i, i + 1);
            if (i > start && MayBreak(letters[i - 1].Character, c)) chance = i;
            width += measured[i].Advance;
            // Half a thousandth forgives rounding, so that a text fits into its own measured width.
            if (width <= room * 1.0005f || c == ' ' || i == start) continue;
            var at = chance > start ? Settle(letters, start, chance, room) : i;
            var end = at;
            while (end > start && letters[end - 1].Character == ' ') end--;
            while (at < letters.Count && letters[at].Character == ' ') at++;
            return (end, at);
        }
        return (letters.Count, -1);
    }

    /// <summary>A line ends earlier where that reads better, as long as the paragraph needs no more lines for it.</summary>
    int Settle(List<Letter> letters, int start, int chance, float room)
    {
        var lines = CountLines(letters, chance, room);
        return Find(untilEnd, IsAfterSentence)
            ?? Find(untilPause, at => pauses.Contains((char)Before(at)))
            // After an ending in small letters comes a word in others.
            ?? Find(untilWord, at => IsHiragana(Before(at)) && !IsHiragana(letters[at].Character)) ?? chance;

        int? Find(float share, Func<int, bool> isGood)
        {
            for (var at = chance; at > start + (chance - start) * share; at--)
                if (isGood(at) && MayBreak(Before(at), letters[at].Character) && CountLines(letters, at, room) <= lines) return at;
            return null;
        }

        int Before(int at) => letters[at - 1].Character;

        // A blank may stand between the two.
        bool IsAfterSentence(int at)
        {
            if (Before(at) == ' ' && at > start + 1) at--;
            return ends.Contains((char)Before(at));
        }

        static bool IsHiragana(int letter) => letter is >= 0x3041 and <= 0x309F;
    }

    /// <summary>Of the rest of the paragraph, each as full as can be.</summary>
    int CountLines(List<Letter> letters, int start, float room)
    {
        var (lines, width, chance) = (1, 0f, start);
        for (var i = start; i < letters.Count && letters[i].Character != '\n'; i++)
        {
            if (i > start && MayBreak(letters[i - 1].Character, letters[i].Character)) chance = i;
            width += measured[i].Advance;
            if (width <= room * 1.0005f || letters[i].Character == ' ' || i == start) continue;
            lines++;
            start = i = chance > start ? chance : i;
            (width, chance) = (measured[i].Advance, start);
        }
        return lines;
    }

    static bool MayBreak(int before, int after)
    {
        if (before == ' ') return true;
        if (after == ' ' || before < 0x2E80 && after < 0x2E80) return false;
        return !notFirst.Contains((char)after) && !notLast.Contains((char)before);
    }

    void AddLine(List<Letter> letters, TextStyle style, float size, int start, int end)
    {
        var tallest = size;
        for (var i = start; i < end; i++) tallest = Math.Max(tallest, letters[i].Size ?? size);
        var height = tallest * style.LineHeight;
        // Capital letters stand in the middle of the line.
        var baseline = Height + height / 2 + tallest * style.Font.CapHeight / 2;
        var (first, x) = (glyphs.Count, 0f);
        for (var i = start; i < end; i++)
        {
            var (face, glyph, advance, shift) = measured[i];
            glyphs.Add(new(face, glyph, x + shift, baseline, letters[i].Size ?? size, letters[i].Color));
            x += advance;
        }
        lines.Add(new(first, glyphs.Count, x, start, 0, Height + height / 2, Height + height));
        Width = Math.Max(Width, x);
        Height += height;
    }
}
