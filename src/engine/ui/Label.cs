using System.Numerics;

namespace Engine;

/// <summary>What a text does that is too long for its rectangle.</summary>
public enum Overflow
{
    /// <summary>Shrinks to 80 %, then ends in "…".</summary>
    Shrink,
    /// <summary>Goes on in new lines, and shrinks when these are too many.</summary>
    Wrap,
    /// <summary>Runs over the edge.</summary>
    Show,
}

/// <summary>A text.</summary>
public class Label : Graphic
{
    const float smallest = 0.8f;

    static readonly List<Letter> letters = [];
    static readonly TextLayout layout = new();
    static readonly TextStyle plain = new();
    static readonly List<Label> renewed = [];

    /// <summary>Puts the house's own tones in the place of plain ones, such as pure red, wherever a text's colour comes from.</summary>
    public static Func<Color, Color>? Soften { get; set; }

    string text = "";
    TextStyle style = plain;
    float fontSize = plain.Size;
    bool rich = true, vertical;
    Anchor align = Anchor.Left;
    Overflow overflow;

    Vector2 preferred, laidFor;
    float wrappedFor = -1, wrappedHeight, laidScale;
    bool measured, laid, waits;
    PlacedGlyph[] glyphs = [];
    GlyphPicture[] faces = [], edges = [];
    int count, resolved = -1;
    float resolvedDensity;

    public Label() => TakesTouches = false;

    public string Text
    {
        get => text;
        set
        {
            value ??= "";
            if (text == value) return;
            text = value;
            Renew();
        }
    }

    /// <summary>Setting it also sets the font size and the colour.</summary>
    public TextStyle Style
    {
        get => style;
        set
        {
            (style, fontSize, Color) = (value, value.Size, value.Color);
            Renew();
        }
    }

    public float FontSize { get => fontSize; set { if (fontSize != value) { fontSize = value; Renew(); } } }

    /// <summary>Off for what players have written: tags are then letters like others.</summary>
    public bool Rich { get => rich; set { rich = value; Renew(); } }

    /// <summary>One column from top to bottom.</summary>
    public bool Vertical { get => vertical; set { vertical = value; Renew(); } }

    /// <summary>Where the text stands in its rectangle.</summary>
    public Anchor Align { get => align; set { align = value; Renew(); } }

    public Overflow Overflow { get => overflow; set { overflow = value; Renew(); } }

    /// <summary>Too long for its place even when small.</summary>
    internal bool IsCut { get; private set; }

    internal ReadOnlySpan<GlyphPicture> Pictures => faces.AsSpan(0, count);

    /// <summary>Correct as soon as the text is set. Without line breaks of its own a text wants to be one line.</summary>
    public override float PreferredWidth { get { Measure(); return preferred.X; } }

    public override float PreferredHeight
    {
        get
        {
            Measure();
            if (overflow != Overflow.Wrap || vertical || Rect.Size.X >= preferred.X) return preferred.Y;
            if (wrappedFor != Rect.Size.X)
            {
                Read();
                layout.Arrange(letters, style, fontSize, wrappedFor = Rect.Size.X, 0);
                wrappedHeight = layout.Height;
            }
            return wrappedHeight;
        }
    }

    void Renew()
    {
        (measured, laid, wrappedFor) = (false, false, -1);
        Layout.Changed = true;
        Wait();
    }

    void Wait()
    {
        if (waits) return;
        waits = true;
        renewed.Add(this);
    }

    private protected override void Join(RectTransform rect, bool on)
    {
        base.Join(rect, on);
        if (on) Wait();
    }

    /// <summary>Has the letters of all new texts painted at once, before the first one is drawn.</summary>
    internal static void PrepareAll()
    {
        foreach (var label in renewed)
        {
            label.waits = false;
            if (!label.IsActiveAndEnabled || label.Canvas is not { } canvas) continue;
            label.Lay();
            label.Resolve(canvas.Density);
        }
        renewed.Clear();
        Glyphs.Collect();
    }

    /// <summary>Where lines break.</summary>
    float Margin => overflow == Overflow.Wrap && !vertical ? Rect.Size.X : float.PositiveInfinity;

    void Read() => RichText.Read(text, rich, letters);

    void Measure()
    {
        if (measured) return;
        measured = true;
        Read();
        if (vertical) layout.ArrangeVertically(letters, style, fontSize);
        else layout.Arrange(letters, style, fontSize, float.PositiveInfinity, 0);
        preferred = new(layout.Width, layout.Height);
    }

    /// <summary>Settles where each letter stands.</summary>
    void Lay()
    {
        var room = Rect.Size;
        if (laid && laidFor == room) return;
        (laid, laidFor, resolved) = (true, room, -1);
        Read();
        var size = fontSize;
        var across = align.Share();
        IsCut = false;
        if (vertical)
        {
            layout.ArrangeVertically(letters, style, size);
            if (layout.Height > room.Y) layout.ArrangeVertically(letters, style, size *= Math.Max(smallest, room.Y / layout.Height));
        }
        else
        {
            layout.Arrange(letters, style, size, Margin, across.X);
            if (overflow != Overflow.Show && !Fits(room)) size = Shrink(room, across.X);
        }
        count = layout.Glyphs.Count;
        if (glyphs.Length < count) glyphs = new PlacedGlyph[count];
        layout.Glyphs.CopyTo(glyphs);
        var corner = Corner(room);
        for (var i = 0; i < count; i++) glyphs[i] = glyphs[i] with { X = corner.X + glyphs[i].X, Y = corner.Y - glyphs[i].Y };
        laidScale = size / fontSize;
    }

    /// <summary>Where the block's upper left corner lies in the rectangle's own coordinates.</summary>
    Vector2 Corner(Vector2 room)
    {
        var (corner, share) = (Rect.LowerLeft, align.Share());
        return new(corner.X + (float.IsFinite(Margin) ? 0 : (room.X - layout.Width) * share.X), corner.Y + room.Y - (room.Y - layout.Height) * (1 - share.Y));
    }

    void Arrange()
    {
        Read();
        layout.Arrange(letters, style, fontSize, Margin, align.Share().X);
    }

    /// <summary>For plain text: where a letter begins, counted in UTF-16 units, and the middle of its line.</summary>
    public Vector2 PlaceOf(int index)
    {
        Arrange();
        var (corner, (x, y)) = (Corner(Rect.Size), layout.PlaceOf(LettersBefore(index)));
        return new(corner.X + x, corner.Y - y);
    }

    /// <summary>For plain text: the letter's beginning that lies nearest to a point.</summary>
    public int IndexAt(Vector2 point)
    {
        Arrange();
        var (corner, best, distance) = (Corner(Rect.Size), 0, float.MaxValue);
        for (var i = 0; i <= text.Length; i++)
        {
            if (i > 0 && i < text.Length && char.IsLowSurrogate(text[i])) continue;
            var (x, y) = layout.PlaceOf(LettersBefore(i));
            // The line counts for more than the place in it.
            var far = Math.Abs(corner.X + x - point.X) + Math.Abs(corner.Y - y - point.Y) * 10;
            if (far < distance) (best, distance) = (i, far);
        }
        return best;
    }

    int LettersBefore(int index)
    {
        var pairs = 0;
        foreach (var c in text.AsSpan(0, index))
            if (char.IsLowSurrogate(c)) pairs++;
        return index - pairs;
    }

    /// <summary>The letter at a point, not counting tags; -1 when there is none.</summary>
    public int LetterAt(Vector2 point)
    {
        Arrange();
        var corner = Corner(Rect.Size);
        return layout.LetterAt(point.X - corner.X, corner.Y - point.Y);
    }

    // A single line may be taller than its rectangle; only several lines must fit in height.
    bool Fits(Vector2 room) => layout.Width <= room.X * 1.001f && (layout.Lines.Count == 1 || layout.Height <= room.Y * 1.001f);

    float Shrink(Vector2 room, float across)
    {
        for (var scale = 0.95f; ; scale -= 0.05f)
        {
            if (overflow != Overflow.Wrap && layout.Width > 0) scale = Math.Min(scale, Math.Max(smallest, room.X / preferred.X));
            scale = Math.Max(scale, smallest);
            Scale(scale);
            layout.Arrange(letters, style, fontSize * scale, Margin, across);
            if (Fits(room)) return fontSize * scale;
            if (scale <= smallest) break;
        }
        // Too long even so: letters leave from the end until the rest fits with the dots.
        IsCut = true;
        while (letters.Count > 1)
        {
            letters.RemoveAt(letters.Count - 1);
            letters[^1] = letters[^1] with { Character = '…' };
            layout.Arrange(letters, style, fontSize * smallest, Margin, across);
            if (Fits(room)) break;
        }
        return fontSize * smallest;

        void Scale(float scale)
        {
            Read();
            for (var i = 0; i < letters.Count; i++)
                if (letters[i].Size is { } own) letters[i] = letters[i] with { Size = own * scale };
        }
    }

    protected internal override void Draw(Painter painter)
    {
        if (text.Length == 0) return;
        Lay();
        if (resolved != Atlas.Cleared || resolvedDensity != painter.Density) Resolve(painter.Density);
        if (style.Shadow > 0) DrawAll(painter, edges, style.ShadowColor.WithAlpha(style.ShadowColor.A * Color.A), style.Shadow);
        if (style.Outline > 0) DrawAll(painter, edges, style.OutlineColor.WithAlpha(style.OutlineColor.A * Color.A), 0);
        DrawAll(painter, faces, null, 0);
    }

    void Resolve(float density)
    {
        var outlined = style.Outline > 0 || style.Shadow > 0;
        (resolved, resolvedDensity) = (Atlas.Cleared, density);
        if (faces.Length < count) faces = new GlyphPicture[glyphs.Length];
        if (outlined && edges.Length < count) edges = new GlyphPicture[glyphs.Length];
        for (var i = 0; i < count; i++)
        {
            var glyph = glyphs[i];
            var (size, boldness) = (glyph.Size * density, glyph.Size * style.Boldness * density);
            faces[i] = Glyphs.Get(glyph.Face, glyph.Glyph, size, boldness);
            if (outlined) edges[i] = Glyphs.Get(glyph.Face, glyph.Glyph, size, boldness + style.Outline * laidScale * density * 2);
        }
    }

    void DrawAll(Painter painter, GlyphPicture[] pictures, Color? color, float down)
    {
        var common = Shown(color ?? Color);
        for (var i = 0; i < count; i++)
        {
            ref var glyph = ref glyphs[i];
            var own = color == null && glyph.Color is { } tag ? Shown(tag.WithAlpha(tag.A * Color.A)) : common;
            painter.Glyph(pictures[i], glyph.X, glyph.Y - down, glyph.Turned, own, PoseOf(i));
        }

        static Color Shown(Color color) => Soften?.Invoke(color) ?? color;
    }

    /// <summary>How a single letter is shown just now, if not as it stands.</summary>
    private protected virtual LetterPose? PoseOf(int letter) => null;
}
