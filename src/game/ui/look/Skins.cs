/*
 * Draws the game's surfaces, such as buttons, panels, frames and badges, as SVG in code and hands
 * them out as sprites. A member passes Once a name, the numbers that shape the picture and a
 * lambda; the lambda runs only if that key has no sprite yet, and builds a Drawing that is baked
 * at the end. BakeBar, Sink and Hollow hold the steps that several pictures have in common and
 * store nothing themselves. The dictionary behind Once is the shared state. Prepare should run
 * before screens ask for sprites, since it sets the folder for stored pictures and asks for the
 * common ones early.
 */
using Engine;

namespace Tessin;

/// <summary>One sprite for each kind of surface, painted when it is first asked for.</summary>
public static partial class Skins
{
    /// <summary>
    /// Hex digits without the leading #, as Fill, Gradient and Slab's tones take them. Raw SVG
    /// passed to Add has to write the # itself.
    /// </summary>
    const string paperTop = "FFFDF8", paperFoot = "FFF7EA", line = "ECD3B0", plum = "3B2A46", track = "6A5064";

    /// <summary>
    /// The key is a name and up to three numbers. Nothing here removes an entry, so every new size
    /// adds a picture that stays; a size that changes from frame to frame would fill this with near
    /// copies.
    /// </summary>
    static readonly Dictionary<(string, float, float, float), Sprite> painted = [];

    /// <summary>
    /// Whatever the lambda captures must also be in the key, either in the name or as a, b or c.
    /// Otherwise the first caller's picture would be given to callers who asked for another. Flags
    /// go in as 1 or 0, tones and colours as part of the name. If paint throws, nothing is stored
    /// and the next call tries again.
    /// </summary>
    static Sprite Once(string name, Func<Sprite> paint, float a = 0, float b = 0, float c = 0) =>
        painted.TryGetValue((name, a, b, c), out var sprite) ? sprite : painted[(name, a, b, c)] = paint();

    /// <summary>Begins to paint what nearly every screen shows, on other threads, and keeps it for the next start.</summary>
    public static void Prepare()
    {
        // Must come before the first sprite below is asked for, so that those pictures already
        // find the folder.
        SvgArt.Cache = Path.Combine(DataDirectory.Path, "sprites");
        // Four looks in three sizes. The tuple is thrown away; building it is what runs the
        // getters. DisabledFace is grey whatever the look and the disc is 88 for all three sizes,
        // so the repeats are answered from the dictionary.
        foreach (var look in (ButtonLook[])[Look.Primary, Look.Secondary, Look.Special, Look.Cancel])
            foreach (var sized in (ButtonLook[])[look, look.Medium, look.Small]) _ = (sized.Face, sized.DisabledFace, Disc(look.Tone, 88));
        // Sizes are part of the key, so this only helps screens that ask for these very numbers:
        // Popup(920) does nothing for a popup 800 wide, which is painted when it is asked for.
        _ = (Panel(), Well(), Popup(920), Awning(56), Awning(140), Sign, Counter, Badge, Field, Reward(120), SkillPlate(88), Tab(true), Tab(false), Chip(true), Chip(false));
        foreach (var icon in Enum.GetValues<Icon>()) Art.Get(icon, 62);
    }

    /// <summary>Stretches in x only: its height is painted as it is shown.</summary>
    static Sprite BakeBar(Drawing drawing, float height, float border) => drawing.Bake(new(border, height / 2, border, height / 2));

    /// <summary>
    /// The width holds both corners and 8 more, and the borders take radius + 2 on each side, so 4
    /// units in the middle are left to stretch. The medium look with radius 30 is painted 68 wide,
    /// with borders of 32. Height and radius are both in the key, as neither can be had by
    /// stretching.
    /// </summary>
    public static Sprite Button(Tone tone, float height, float radius, bool small = false) => Once($"button{tone}{small}", () =>
        BakeBar(new Drawing(radius * 2 + 8, height).Slab(radius, tone, small ? 4 : 5, small ? 6 : 9, small ? 3 : 4), height, radius + 2), height, radius);

    /// <summary>
    /// Half the size as radius makes the slab a circle. It is baked without borders, so each size
    /// is a picture of its own.
    /// </summary>
    public static Sprite Disc(Tone tone, float size) => Once($"disc{tone}", () => new Drawing(size, size).Slab(size / 2, tone, size < 80 ? 4 : 5, size * 0.09f, 4).Bake(), size);

    /// <summary>
    /// With radius 30 this is 100 by 180 with a border of 40, which leaves 20 by 100 in the middle.
    /// The border must stay larger than the radius, or the round corners would be stretched too.
    /// </summary>
    public static Sprite Panel(float radius = 30) =>
        Once("panel", () => new Drawing(radius * 2 + 40, radius * 2 + 120).Slab(radius, new(paperTop, paperFoot, paperFoot), 3, 0, 0, line, 1).BakePatch(radius + 10), radius);

    /// <summary>A sunken area.</summary>
    public static Sprite Well(float radius = 20) => Once("well", () =>
    {
        // The border of radius + 6 leaves 8 units to stretch each way: radius 20 gives 60 by 60
        // with borders of 26.
        var (w, h) = (radius * 2 + 20, radius * 2 + 20);
        var (drawing, box) = (new Drawing(w, h), Drawing.Box(0, 0, w, h, radius));
        // The group opened here is closed by the last Add, and its clip keeps the blurred shadow
        // inside the well. The shadow is a large box with the well's shape, moved down by 4, cut
        // out of it by the even-odd rule. What remains inside the well is a strip along the upper
        // edge; the cut-out runs on past the foot, so none falls there.
        drawing.Fill(box, "F8E8D0").Add($"<g clip-path=\"{drawing.Clip(box)}\">");
        // The shadow of the edge above.
        return drawing.Fill(Drawing.Box(-40, -40, w + 80, h + 120, 0) + Drawing.Box(0, 4, w, h + 80, radius), "7A4828", 0.18f,
            $"fill-rule=\"evenodd\" filter=\"{drawing.Blur(3)}\"").Add("</g>").BakePatch(radius + 6);
    }, radius);

    public static Sprite NameBar(float height, float radius = 22) => Once("namebar", () =>
        BakeBar(new Drawing(radius * 2 + 8, height).Slab(radius, new("FFF0B8", "FFDC86", "FFDC86"), 4, 0, 0, "E6BD72", 1), height, radius + 2), height, radius);

    /// <summary>
    /// The height stands twice, for the Drawing and for BakeBar, and both must agree, since BakeBar
    /// halves it for the upper and lower borders. The border of 26 covers the radius of 22 and
    /// leaves 8 of the 60 to stretch.
    /// </summary>
    public static Sprite Sign => Once("sign", () => BakeBar(new Drawing(60, 82).Slab(22, Tone.Wood, 5, 5), 82, 26));

    /// <summary>
    /// The current tab is 92 high and the others 84, so whoever lays them out has to allow for two
    /// heights. Both use a border of 28, enough for the largest corner of 24.
    /// </summary>
    public static Sprite Tab(bool current) => Once("tab", () => current
        ? BakeBar(new Drawing(64, 92).Slab(new(24, 24, 10, 10), Tone.Honey, 5, 0), 92, 28)
        : BakeBar(new Drawing(64, 84).Slab(new(24, 24, 10, 10), Tone.Tab, 4, 5, 3, shadow: false), 84, 28), current ? 1 : 0);

    public static Sprite Chip(bool on) => Once("chip", () => BakeBar(new Drawing(56, 66).Slab(22, on ? Tone.Mint : Tone.Chip, 4, 6, 3, shadow: false), 66, 26), on ? 1 : 0);

    public static Sprite Switch(bool on) => Once("switch", () =>
    {
        var drawing = new Drawing(148, 72).Fill(Drawing.Box(-2, -2, 152, 76, 38), "7A483C", 0.22f).Fill(Drawing.Box(0, 0, 148, 72, 36), "FFFFFF");
        // The last box is the hollow's own shape, begun 5 lower and drawn on past its foot. Sink
        // darkens what lies in the hollow but outside that box, so the shadow falls from the upper
        // edge only. If the hollow is moved, this box has to move with it.
        return Sink(drawing, Drawing.Box(5, 5, 138, 62, 31), drawing.Gradient(on ? "27A595" : "CDB7A2", on ? "4FCBB9" : "E6D5C2"), Drawing.Box(5, 10, 138, 80, 31)).Bake();
    }, on ? 1 : 0);

    /// <summary>A hollow with the shadow of its upper edge.</summary>
    static Drawing Sink(Drawing drawing, string shape, string paint, string lower) => drawing.Fill(shape, paint)
        .Add($"<g clip-path=\"{drawing.Clip(shape)}\">").Fill("M-50 -50H2000V500H-50Z" + lower, "3C2820", 0.28f, $"fill-rule=\"evenodd\" filter=\"{drawing.Blur(2.5f)}\"").Add("</g>");

    /// <summary>What slides in switches and on sliders: a paper disc, for sliders with a lens.</summary>
    public static Sprite Knob(float size, bool lens) => Once("knob", () =>
    {
        // Three shapes share one centre: a faint edge 2 outside, the white disc, and the paper 4
        // inside. Each radius changes by the same amount as its box, which keeps the rims evenly
        // wide.
        var (drawing, r) = (new Drawing(size, size), size / 2);
        drawing.Shadow(r, 4, 3).Fill(Drawing.Box(-2, -2, size + 4, size + 4, r + 2), "7A483C", 0.22f).Fill(Drawing.Box(0, 0, size, size, r), "FFFFFF")
            .Fill(Drawing.Box(4, 4, size - 8, size - 8, r), drawing.Gradient("FFF7EA", "FBE3C4"));
        // The lens does not grow with the knob. With half its stroke it reaches 16.5 from the
        // centre, and the paper reaches r - 4, so it fits within the paper from a size of 41 up.
        if (lens) drawing.Add($"<circle cx=\"{r}\" cy=\"{r}\" r=\"13.5\" fill=\"#8FE0FF\" stroke=\"#43303C\" stroke-width=\"6\"/>");
        return drawing.Bake();
    }, size, lens ? 1 : 0);

    public static Sprite SliderTrack => Once("slidertrack", () => Hollow(24, 3, "DCC2A2", 0.22f));

    /// <summary>Fills that lie within a track: with a gloss over their upper half.</summary>
    public static Sprite Filling(Tone tone, float height) => Once($"filling{tone}", () =>
    {
        // The ends are half circles, and borders of r + 1 leave 4 units to stretch: a height of 18
        // is painted 24 wide with borders of 10. The gloss begins half a radius in from either end
        // and covers the height from 12% to 42%. A filling shown narrower than its two borders has
        // no middle left.
        var (drawing, r) = (new Drawing(height + 6, height), height / 2);
        drawing.Fill(Drawing.Box(0, 0, height + 6, height, r), drawing.Gradient(tone.Top, tone.Foot));
        return BakeBar(drawing.Fill(Drawing.Box(r * 0.5f, height * 0.12f, height + 6 - r, height * 0.3f, r), "FFFFFF", 0.4f), height, r + 1);
    }, height);

    /// <summary>
    /// The last 0 leaves out the faint outer edge that the slider's track has.
    /// </summary>
    public static Sprite GaugeTrack(float height) => Once("gauge", () => Hollow(height, 3, track, 0), height);

    /// <summary>
    /// Paints anew on each call, so callers wrap it in Once. The coloured box lies rim units inside
    /// the white one, which leaves a white rim of that width. A height of 24 gives a width of 32
    /// and borders of 14, with 4 left to stretch.
    /// </summary>
    static Sprite Hollow(float height, float rim, string color, float hairline)
    {
        var (drawing, r) = (new Drawing(height + 8, height), height / 2);
        drawing.Shadow(r, 3, 2, 0.18f);
        if (hairline > 0) drawing.Fill(Drawing.Box(-2, -2, height + 12, height + 4, r + 2), "7A483C", hairline);
        drawing.Fill(Drawing.Box(0, 0, height + 8, height, r), "FFFFFF").Fill(Drawing.Box(rim, rim, height + 8 - rim * 2, height - rim * 2, r), color);
        return BakeBar(drawing, height, r + 2);
    }

    /// <summary>
    /// The inner radius is the outer one less the width of the line, 20 - 4 = 16, so the line is as
    /// wide around the corners as along the sides. The border of 24 leaves 16 by 22 to stretch.
    /// </summary>
    public static Sprite Field => Once("field", () => new Drawing(64, 70).Fill(Drawing.Box(0, 0, 64, 70, 20), line).Fill(Drawing.Box(4, 4, 56, 62, 16), "FFFDF8").BakePatch(24));

    public static Sprite Badge => Once("badge", () =>
    {
        // A radius of 26 is half the height, so a badge at its least width is nearly a disc, and a
        // longer number only stretches the 4 units between the borders of 28.
        var drawing = new Drawing(60, 52).Shadow(26, 4, 3).Fill(Drawing.Box(0, 0, 60, 52, 26), "FFFFFF");
        return BakeBar(drawing.Fill(Drawing.Box(4, 4, 52, 44, 22), drawing.Gradient("FF7D84", "E8384F")), 52, 28);
    });

    /// <summary>A small flag for words like NEW.</summary>
    public static Sprite Flag => Once("flag", () =>
    {
        // The corners differ on purpose and are given three times, for shadow, rim and face; a
        // change to one needs the others. The border of 18 covers the largest, 16, and leaves 12
        // to stretch.
        var drawing = new Drawing(48, 48).Shadow(new(8, 14, 8, 2), 3, 2).Fill(Drawing.Box(0, 0, 48, 48, new(8, 16, 10, 4)), "FFFFFF");
        return BakeBar(drawing.Fill(Drawing.Box(3, 3, 42, 42, new(5, 13, 7, 2)), drawing.Gradient("FF7D84", "E8384F")), 48, 18);
    });

    /// <summary>A coral frame for words that are stamped on things.</summary>
    public static Sprite Stamp => Once("stamp", () => new Drawing(64, 64).Fill(Drawing.Box(0, 0, 64, 64, 14), "FFFFFF", 0.92f)
        .Add($"<path d=\"{Drawing.Box(4, 4, 56, 56, 11)}\" fill=\"none\" stroke=\"#F0566F\" stroke-width=\"4.5\"/>").BakePatch(18));

    /// <summary>Paper under a striped band, with photo corners. Stretches between the band and the corners.</summary>
    public static Sprite Popup(float width) => Once("popup", () =>
    {
        // Of the 300 rows the upper 150 and the lower 110 are borders, so only 40 stretch. The
        // striped band and the photo corners must stay within those borders, or tall popups would
        // pull them out of shape. The side borders are half the width each, which leaves nothing
        // to stretch in x; that is why the width is in the key.
        const float r = 48, h = 300;
        var drawing = new Drawing(width, h, 52, 72);
        drawing.Shadow(r, 18, 17, 0.45f, "34223E").Fill(Drawing.Box(-2, -2, width + 4, h + 4, r + 2), "7A483C", 0.22f).Fill(Drawing.Box(0, 0, width, h, r), "FFFFFF");
        // Used twice, as the paper's shape and as the clip for the band, so that the stripes
        // follow the rounded upper corners and leave the white rim free.
        var inner = Drawing.Box(3, 3, width - 6, h - 6, r - 3);
        drawing.Fill(inner, drawing.Gradient(paperTop, paperFoot)).Add($"<g clip-path=\"{drawing.Clip(inner)}\">");
        // The strips fill the width evenly.
        var strip = width / MathF.Round(width / 46);
        // Rounding the number of strips avoids a cut one at the edge: 920 gives 20 strips of 46,
        // and 1000 gives 22 of about 45.5. The first set is the band's shadow, 5 lower and faint,
        // and has to come before the band that covers it. The last tag closes the clip opened
        // above.
        drawing.Add($"<g transform=\"translate(0 5)\" opacity=\".16\">{Drawing.Strips(width, strip, 92, strip / 2, "7A4828", "7A4828")}</g>{Drawing.Strips(width, strip, 92, strip / 2, "D6F4EC", "BFEADF")}</g>");
        return drawing.PhotoCorners(104, r).Bake(new(width / 2, 150, width / 2, 110));
    }, width);

    public static Sprite TalkWindow => Once("talk", () =>
    {
        // Borders of 512 on both sides fix the width at 1024. In height 60 and 110 are kept, and
        // the 90 rows between them stretch.
        var drawing = new Drawing(1024, 260).Slab(44, new(paperTop, paperFoot, paperFoot), 3, 0, 0, line, 1);
        return drawing.PhotoCorners(96, 44).Bake(new(512, 60, 512, 110));
    });

    /// <summary>Below a line that is over.</summary>
    public static Sprite NextMark => Once("next", () =>
    {
        var drawing = new Drawing(56, 44);
        const string shape = "M8 4H48A6 6 0 0 1 53 13L33 38A6 6 0 0 1 23 38L3 13A6 6 0 0 1 8 4Z";
        // The white stroke is 10 wide and centred on the outline, so 5 lie outside. The coloured
        // fill comes after it and covers the inner half, which leaves a white rim of 5.
        return drawing.Add($"<path d=\"{shape}\" fill=\"#FFFFFF\" stroke=\"#FFFFFF\" stroke-width=\"10\" stroke-linejoin=\"round\" filter=\"drop-shadow(0 3px 3px #5C343440)\"/>").Fill(shape, drawing.Gradient("FF929C", "F0566F")).Bake();
    });

    /// <summary>Of heroines coral, of the player mint.</summary>
    public static Sprite NamePlate(bool player) => Once("nameplate", () => BakeBar(new Drawing(72, 96).Slab(new(30, 30, 30, 8), player ? Tone.Mint : Tone.Coral), 96, 34), player ? 1 : 0);

    /// <summary>The shop's awning over the top of every screen.</summary>
    public static Sprite Awning(float height) => Once("awning", () =>
    {
        // The width is 18 strips of 60. Straight cloth of height - 30 and round ends of 30 make up
        // the height, so the ends touch the lower edge of the picture.
        var drawing = new Drawing(1080, height, 16, 16);
        var straight = height - 35;
        var outside = Drawing.Strips(1080, 60, straight + 5, 30, "FFF6E6", "FFF6E6");
        drawing.Add($"<g transform=\"translate(0 5)\" opacity=\".22\">{Drawing.Strips(1080, 60, straight + 5, 30, "5C3434", "5C3434")}</g>{outside}");
        // Each strip is a full box down to the end of the straight part, joined to a rounded one
        // that is 2.5 narrower on either side. Its tip ends at height - 5, so the pale cloth below
        // shows as a rim of 5 at the foot and between neighbours. With a height of 140 the colour
        // ends at 135.
        for (var i = 0; i < 18; i++)
            drawing.Fill(Drawing.Box(i * 60, -20, 60, straight + 20, 0) + Drawing.Box(i * 60 + 2.5f, straight - 30, 55, 60, new(0, 0, 27.5f, 27.5f)), i % 2 == 0 ? "2FB6A5" : "46C5B4");
        // Define gives the lambda the id to write and returns what a fill can refer to, so ids
        // need not be made up by hand.
        var shade = drawing.Define(name => $"""<linearGradient id="{name}" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#0A5A58" stop-opacity=".38"/><stop offset="1" stop-color="#0A5A58" stop-opacity="0"/></linearGradient>""");
        return drawing.Add($"<rect y=\"-1\" width=\"1080\" height=\"{height * 0.4f + 1}\" fill=\"{shade}\"/>").Bake();
    }, height);

    /// <summary>A pill for stocks of things in the header.</summary>
    public static Sprite Pill(float height) => Once("pill", () =>
    {
        var drawing = new Drawing(height + 8, height).Shadow(height / 2, 4, 3);
        return BakeBar(drawing.Fill(Drawing.Box(0, 0, height + 8, height, height / 2), drawing.Gradient("FFFFFF", "FFF0DA")), height, height / 2 + 2);
    }, height);

    public static Sprite Reward(float size) => Once("reward", () => new Drawing(size, size).Slab(size * 0.2f, Tone.Reward, 4, 0, 0).Bake(), size);

    /// <summary>
    /// Corner, rim and depth grow with the size, unlike the fixed rim of Reward: at 88 the corner
    /// is 19.36 and the next two values are 4.64 and 4.4.
    /// </summary>
    public static Sprite SkillPlate(float size) => Once("skillplate", () => new Drawing(size, size).Slab(size * 0.22f, Tone.Plate, size * 0.03f + 2, size * 0.05f, 3).Bake(), size);

    /// <summary>A glowing ring around what is selected.</summary>
    public static Sprite Ring(float radius) => Once("ring", () =>
    {
        // The path lies 4 inside the edge and its stroke is 8 wide, so the clear ring just reaches
        // the edge; the wider, blurred stroke below it makes the glow. Borders of radius + 6 leave
        // 12 units to stretch.
        var size = radius * 2 + 24;
        var drawing = new Drawing(size, size);
        var path = Drawing.Box(4, 4, size - 8, size - 8, radius - 4);
        return drawing.Add($"<path d=\"{path}\" fill=\"none\" stroke=\"#FFC13B\" stroke-width=\"10\" stroke-opacity=\".6\" filter=\"{drawing.Blur(5)}\"/><path d=\"{path}\" fill=\"none\" stroke=\"#FFC13B\" stroke-width=\"8\"/>").BakePatch(radius + 6);
    }, radius);

    /// <summary>
    /// One row for each number of stars, beginning with one. From five stars on the metal is a
    /// rainbow, so only the rim of the last row is used.
    /// </summary>
    static readonly (string Light, string Dark, string Rim)[] rarities =
        [("D9C8B4", "B9A48C", "8C765E"), ("F2B98C", "CF8150", "8A4A28"), ("E2ECF6", "9FB6CD", "5C7691"), ("FFE88F", "F3AD2A", "A0620C"), ("", "", "6A3F9E")];

    /// <summary>The frame around a card's picture, hollow inside, by its number of stars.</summary>
    public static Sprite CardFrame(int rarity, float size) => Once("cardframe", () =>
    {
        // All measures are written for a frame of 200 and multiplied by k, so that the proportions
        // hold at any size; at 100 the rim of 13 becomes 6.5.
        var k = size / 200;
        var drawing = new Drawing(size, size);
        // Only the choice of colours is clamped. The rainbow and the stars go by the rarity as it
        // was given, so 0 takes the first row and shows no star.
        var (light, dark, rim) = rarities[Math.Clamp(rarity, 1, 5) - 1];
        // Below five stars, two stops share the offset .5, so the dark tone jumps to the light one
        // along the diagonal, like a glint on metal.
        var metal = drawing.Define(name => rarity >= 5
            ? $"""<linearGradient id="{name}" x1="0" y1="0" x2="1" y2="1"><stop offset="0" stop-color="#FF8FB8"/><stop offset=".25" stop-color="#FFD86A"/><stop offset=".5" stop-color="#8FE6B8"/><stop offset=".75" stop-color="#7CC4FF"/><stop offset="1" stop-color="#C58CFF"/></linearGradient>"""
            : $"""<linearGradient id="{name}" x1="0" y1="0" x2="1" y2="1"><stop offset="0" stop-color="#{light}"/><stop offset=".5" stop-color="#{dark}"/><stop offset=".5" stop-color="#{light}"/><stop offset="1" stop-color="#{dark}"/></linearGradient>""");
        // Added to the outlines of both filled boxes. Under the group's even-odd rule it is cut
        // out of them, so the card's picture shows through.
        var hole = Drawing.Box(13 * k, 13 * k, size - 26 * k, size - 26 * k, 14 * k);
        // The shadow and the white rim leave the picture free.
        drawing.Add("<g fill-rule=\"evenodd\">").Fill(Drawing.Box(0, 0, size, size, 26 * k) + hole, "FFFFFF")
            .Fill(Drawing.Box(5 * k, 5 * k, size - 10 * k, size - 10 * k, 22 * k) + hole, metal)
            .Add($"<path d=\"{Drawing.Box(6 * k, 6 * k, size - 12 * k, size - 12 * k, 21 * k)}\" fill=\"none\" stroke=\"#{rim}\" stroke-width=\"{2 * k}\"/>")
            .Add($"<path d=\"{Drawing.Box(13 * k, 13 * k, size - 26 * k, size - 26 * k, 14 * k)}\" fill=\"none\" stroke=\"#fff\" stroke-opacity=\".75\" stroke-width=\"{3 * k}\"/></g>");
        // The row is placed from the middle in steps of 29: three stars at size 200 are put at x
        // 56.5, 85.5 and 114.5.
        for (var i = 0; i < rarity; i++) drawing.Art("icons/star", size / 2 + (i - rarity / 2f) * 29 * k, size - 17 * k, 31 * k);
        return drawing.Bake();
    }, rarity, size);

    /// <summary>A step of awakening.</summary>
    public static Sprite Diamond(bool lit, float size) => Once("diamond", () =>
    {
        // Two rhombs, one in the other, with the inner tips 14% of the size further in. An unlit
        // one is half clear in both, so the background shows through.
        var h = size / 2;
        var drawing = new Drawing(size, size, 4, 4);
        drawing.Fill($"M{h} 0L{size} {h}L{h} {size}L0 {h}Z", lit ? "FFFFFF" : plum, lit ? 1 : 0.55f);
        var e = size * 0.14f;
        return drawing.Fill($"M{h} {e}L{size - e} {h}L{h} {size - e}L{e} {h}Z", lit ? "FF8FD0" : "FFFFFF", lit ? 1 : 0.42f).Bake();
    }, lit ? 1 : 0, size);

    /// <summary>A step of evolution.</summary>
    public static Sprite Arrow(bool lit, float size) => Once("arrow", () =>
    {
        // The path is drawn on a grid of 64 and scaled as a group, so the strokes scale too. For a
        // lit arrow the white stroke of 11 comes first; the brown one of 3.5 covers its middle,
        // and white stays visible around it.
        var drawing = new Drawing(size, size, 6, 6);
        var path = "M32 4L60 32H45V60H19V32H4Z";
        return drawing.Add($"<g transform=\"scale({size / 64})\" stroke-linejoin=\"round\">" + (lit
            ? $"<path d=\"{path}\" fill=\"#fff\" stroke=\"#fff\" stroke-width=\"11\"/><path d=\"{path}\" fill=\"{drawing.Gradient("FFE07A", "FFC23A")}\" stroke=\"#8A4A10\" stroke-width=\"3.5\"/>"
            : $"<path d=\"{path}\" fill=\"#fff\" fill-opacity=\".16\"/>") + "</g>").Bake();
    }, lit ? 1 : 0, size);

    /// <summary>Lies under a card: white paper with a shadow.</summary>
    public static Sprite CardBack(float size) => Once("cardback", () => new Drawing(size, size).Shadow(size * 0.13f, 5, 4)
        .Fill(Drawing.Box(-2, -2, size + 4, size + 4, size * 0.13f + 2), "7A483C", 0.22f)
        .Fill(Drawing.Box(0, 0, size, size, size * 0.13f), "FFFFFF").Bake(), size);

    /// <summary>Under the rank in the header: a paper dial with a pale arc.</summary>
    public static Sprite Dial => Once("dial", () =>
    {
        var drawing = new Drawing(148, 148).Shadow(74, 6, 4).Fill(Drawing.Box(-2, -2, 152, 152, 76), "7A483C", 0.22f).Fill(Drawing.Box(0, 0, 148, 148, 74), "FFFFFF");
        drawing.Fill(Drawing.Box(4, 4, 140, 140, 70), drawing.Gradient("FFFDF8", "F8E2C4"));
        // The arc is the upper half of a circle of radius 58 around 74, 74, from 74 - 58 = 16 to
        // 74 + 58 = 132. These numbers belong together and do not follow from the size of the
        // drawing.
        return drawing.Add("<circle cx=\"74\" cy=\"74\" r=\"68.5\" fill=\"none\" stroke=\"#E6C48C\" stroke-width=\"2\"/><path d=\"M16 74A58 58 0 0 1 132 74\" fill=\"none\" stroke=\"#ECD3B0\" stroke-width=\"13\"/>").Bake();
    });

    public static Sprite Needle => Once("needle", () => new Drawing(14, 26, 1, 1).Fill("M7 0L14 24Q7 28 0 24Z", "43303C").Bake());

    /// <summary>A closed ring, to be filled in part.</summary>
    public static Sprite Circle(float size, float width, string color = "FFFFFF") => Once("circle" + color, () =>
        new Drawing(size, size, 2, 2).Add($"<circle cx=\"{size / 2}\" cy=\"{size / 2}\" r=\"{(size - width) / 2}\" fill=\"none\" stroke=\"#{color}\" stroke-width=\"{width}\"/>").Bake(), size, width);

    /// <summary>From nearly empty to full.</summary>
    public const int BatterySteps = 5;

    /// <summary>
    /// Takes 0 to BatterySteps. Each step adds 7 units, so step 3 fills 21 of 35, and a full
    /// battery keeps a gap of 2 to the outline. The 35f keeps the division from dropping fractions
    /// if the number of steps changes.
    /// </summary>
    public static Sprite Battery(int step) => Once("battery", () => new Drawing(52, 24, 2, 2)
        .Add("<rect x=\"2\" y=\"2\" width=\"43\" height=\"20\" rx=\"7\" fill=\"none\" stroke=\"#fff\" stroke-width=\"4\"/><rect x=\"47\" y=\"8\" width=\"5\" height=\"8\" rx=\"2\" fill=\"#fff\"/>")
        .Fill(Drawing.Box(6, 6, 35f * step / BatterySteps, 12, 2), "FFFFFF").Bake(), step);

    /// <summary>Around a target's picture: dashed for those who are weak against the attacker.</summary>
    public static Sprite Target(Elements.Relative relation, float size) => Once("target", () =>
    {
        var (color, r) = (relation switch { Elements.Relative.Advantage => "F0405E", Elements.Relative.Disadvantage => "4D9DFF", _ => "C9C2CF" }, size / 2);
        // A sixteenth of the way around. A dash of 1.3 and a gap of 0.7 make two of these, so
        // about eight dashes go round at any size. The white ring below is wider than the coloured
        // one and shows in the gaps and along both edges.
        var around = MathF.Tau * (r - 8) / 16;
        return new Drawing(size, size).Add($"<circle cx=\"{r}\" cy=\"{r}\" r=\"{r - 8}\" fill=\"none\" stroke=\"#fff\" stroke-width=\"16\"/>")
            .Add($"<circle cx=\"{r}\" cy=\"{r}\" r=\"{r - 7.5f}\" fill=\"none\" stroke=\"#{color}\" stroke-width=\"11\"{(relation == Elements.Relative.Advantage ? $" stroke-dasharray=\"{around * 1.3f} {around * 0.7f}\"" : "")}/>").Bake();
    }, (int)relation, size);

    /// <summary>The reel of film behind the guard and burst buttons; the same one turns while the game loads.</summary>
    public static Sprite Reel(float size, string teeth) => Once($"reel{teeth}", () =>
    {
        // Each of the twelve teeth is drawn at the top and turned by another 30 degrees around the
        // centre. They end at 7.9% of the size and the dark disc begins at 10%, so they stay
        // within the white ring. The teeth's colour is hex digits without # and part of the key's
        // name.
        var (drawing, r) = (new Drawing(size, size), size / 2);
        drawing.Add($"<circle cx=\"{r}\" cy=\"{r}\" r=\"{r}\" fill=\"#fff\"/>");
        for (var i = 0; i < 12; i++)
            drawing.Add($"<rect x=\"{r - size * 0.045f}\" y=\"{size * 0.004f}\" width=\"{size * 0.09f}\" height=\"{size * 0.075f}\" rx=\"{size * 0.02f}\" fill=\"#{teeth}\" transform=\"rotate({i * 30} {r} {r})\"/>");
        return drawing.Add($"<circle cx=\"{r}\" cy=\"{r}\" r=\"{r * 0.8f}\" fill=\"#2E1E3A\"/>").Bake();
    }, size);

    /// <summary>Pale dots for coloured backgrounds, to be repeated.</summary>
    public static Sprite Dots => Once("dots", () =>
    {
        // Six columns and rows of 44 make 264, and the dots sit in the middle of their cells, so
        // the distance across the seam of two copies is the same 44.
        var drawing = new Drawing(264, 264, 0, 0);
        for (var i = 0; i < 36; i++) drawing.Add($"<circle cx=\"{i % 6 * 44 + 22}\" cy=\"{i / 6 * 44 + 22}\" r=\"6\" fill=\"#fff\"/>");
        return drawing.Bake();
    });

    /// <summary>The curved head of screens in an element's colours.</summary>
    public static Sprite ElementHead(Elements.Type element) => Once("elementhead", () =>
    {
        // Shadow, cream edge and colour lie over each other, each ending a little higher. A
        // curve's middle hangs 18 below its ends, half of the 36 its control point lies lower, so
        // the shadow reaches 130 + 18 = 148, the full height.
        var (drawing, tone) = (new Drawing(1080, 148, 0, 10), ElementTone.Of(element));
        var across = drawing.Define(name => $"""<linearGradient id="{name}"><stop offset="0" stop-color="#{tone.Header}"/><stop offset="1" stop-color="#{tone.HeaderRight}"/></linearGradient>""");
        return drawing.Fill("M0 0H1080V130Q540 166 0 130Z", "1E0A18", 0.4f).Fill("M0 0H1080V124Q540 160 0 124Z", "FFE6C4").Fill("M0 0H1080V119Q540 155 0 119Z", across).Bake();
    }, (int)element);

    /// <summary>A line that fades to the right; tinted by whoever shows it.</summary>
    public static Sprite FadingLine => Once("fadingline", () =>
    {
        // Painted in white, so that a tint gives the line its exact colour and only the opacity is
        // fixed here.
        var drawing = new Drawing(64, 4, 0, 0);
        return drawing.Add($"<rect width=\"64\" height=\"4\" fill=\"{drawing.Define(name => $"""<linearGradient id="{name}"><stop offset="0" stop-color="#fff"/><stop offset=".4" stop-color="#fff" stop-opacity=".8"/><stop offset="1" stop-color="#fff" stop-opacity=".2"/></linearGradient>""")}\"/>").Bake();
    });

    /// <summary>A row of small dots, to be repeated.</summary>
    public static Sprite DottedLine => Once("dottedline", () => new Drawing(80, 4, 0, 0)
        .Add(string.Concat(Enumerable.Range(0, 10).Select(i => $"<circle cx=\"{i * 8 + 4}\" cy=\"2\" r=\"1.8\" fill=\"#fff\"/>"))).Bake());

    /// <summary>One page among several.</summary>
    public static Sprite PageDot(bool current) => Once("pagedot", () =>
    {
        // Both are 24 high, but the current one is twice as wide, so a row changes its layout with
        // the page. For the others the face is as white as the rim, which leaves a plain disc.
        var (width, height) = (current ? 48 : 24, 24);
        return new Drawing(width, height).Shadow(12, 2, 2, 0.2f).Fill(Drawing.Box(0, 0, width, height, 12), "FFFFFF")
            .Fill(Drawing.Box(3, 3, width - 6, height - 6, 9), current ? "F0566F" : "FFFFFF").Bake();
    }, current ? 1 : 0);

    /// <summary>A white photo rim with its shadow, hollow inside.</summary>
    public static Sprite Photo => Once("photo", () =>
    {
        // The inner box becomes a hole through the even-odd rule set on the group. A rim of 14 and
        // the hole's corner of 4 fit in the border of 24, so only straight parts stretch.
        var drawing = new Drawing(80, 80);
        return drawing.Shadow(14, 6, 5).Add("<g fill-rule=\"evenodd\">").Fill(Drawing.Box(0, 0, 80, 80, 14) + Drawing.Box(14, 14, 52, 52, 4), "FFFFFF").Add("</g>").BakePatch(24);
    });

    /// <summary>Rays in the house's colours around an empty middle.</summary>
    public static Sprite Flash => Once("flash", () =>
    {
        // Eight rays, 45 degrees apart, long coral ones in turn with short yellow ones. Each is
        // drawn twice, and the stroke of 9 on that of 17 leaves a white rim of 4.
        var drawing = new Drawing(160, 160, 0, 0);
        for (var i = 0; i < 8; i++)
        {
            var (from, to) = i % 2 == 0 ? (24, 6) : (30, 18);
            drawing.Add($"<g transform=\"rotate({i * 45} 80 80)\" stroke-linecap=\"round\"><path d=\"M80 {from}V{to}\" stroke=\"#fff\" stroke-width=\"17\"/><path d=\"M80 {from}V{to}\" stroke=\"#{(i % 2 == 0 ? "F0566F" : "FFB52E")}\" stroke-width=\"9\"/></g>");
        }
        return drawing.Bake();
    });

    /// <summary>A pointed tail below a speech bubble.</summary>
    public static Sprite Tail => Once("tail", () => new Drawing(56, 46, 4, 4).Fill("M0 0H56Q50 26 56 44Q20 36 0 0Z", paperFoot).Bake());

    /// <summary>From clear at the top to a colour at the foot; tinted by whoever shows it.</summary>
    public static Sprite Shade => Once("shade", () =>
    {
        var drawing = new Drawing(16, 64, 0, 0);
        return drawing.Add($"<rect width=\"16\" height=\"64\" fill=\"{drawing.Define(name => $"""<linearGradient id="{name}" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#fff" stop-opacity="0"/><stop offset="1" stop-color="#fff"/></linearGradient>""")}\"/>").Bake();
    });

    /// <summary>As wide as the screen, and stretched to its height. Copies of it side by side go on without a seam.</summary>
    public static Sprite WallPaper => Once("wall", () =>
    {
        // Nine pairs of a stripe and a gap, 60 each, fill 1080 exactly. The picture begins with a
        // stripe and ends with a gap, which is what lets copies join; another width needs a
        // multiple of 120.
        var stripes = string.Concat(Enumerable.Range(0, 9).Select(i => $"""<rect x="{i * 120}" width="60" height="64" fill="#fff" fill-opacity="0.55"/>"""));
        var drawing = $"""
            <svg xmlns="http://www.w3.org/2000/svg" width="1080" height="64"><linearGradient id="wall" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#FFF6E4"/><stop offset="1" stop-color="#FFE7C9"/></linearGradient>
            <rect width="1080" height="64" fill="url(#wall)"/>{stripes}</svg>
            """;
        return new(new Texture(SvgArt.ToPng(drawing, 1080, 64)) { Wrap = TextureWrap.Repeat });
    });

    /// <summary>The wooden counter at the foot of every screen.</summary>
    public static Sprite Counter => Once("counter", () =>
    {
        var drawing = new Drawing(1080, 196, 0, 0);
        // The pale ledge is 22 high, but the wood begins at 14 and covers the rest; the overlap
        // leaves no slit between them. The wood's 182 end at the foot, 196.
        drawing.Add($"<rect width=\"1080\" height=\"22\" fill=\"#F3CB9C\"/><rect y=\"14\" width=\"1080\" height=\"182\" fill=\"{drawing.Gradient("D9A06E", "A9683F")}\"/><rect y=\"14\" width=\"1080\" height=\"4\" fill=\"#9C6A45\" fill-opacity=\".7\"/>");
        for (var i = 0; i < 4; i++)
            drawing.Add($"<path d=\"M0 {58 + i * 42}Q270 {50 + i * 42} 540 {58 + i * 42}T1080 {56 + i * 42}\" fill=\"none\" stroke=\"#8A4F2C\" stroke-opacity=\".28\" stroke-width=\"3\"/>");
        return drawing.Bake();
    });

    /// <summary>
    /// The current button is 30 higher than the others, and both are baked without borders, so they
    /// are meant to be shown at these two sizes.
    /// </summary>
    public static Sprite FooterButton(bool current) => Once("footerbutton", () =>
        current
            ? new Drawing(140, 186).Slab(30, new("FFB3B8", "F1586F", "CC3F5C"), 6, 12, 4).Bake()
            : new Drawing(140, 156).Slab(28, new("FFFDF6", "FDEBCF", "E8CCA2"), 5, 10, 3).Bake(), current ? 1 : 0);

    public static Sprite MenuButton => Once("menubutton", () => new Drawing(146, 156).Slab(28, Tone.Mint, 5, 10, 4).Bake());

    /// <summary>
    /// The leaves come before the pot, so its rim hides the ends of their stems.
    /// </summary>
    public static Sprite Plant => Once("plant", () => new Drawing(110, 170, 0, 0).Add("""
        <path d="M56 84C50 52 60 20 92 4C100 40 88 72 60 86Z" fill="#6DB55A"/><path d="M58 84C62 52 72 28 90 8" stroke="#4E9442" stroke-width="3" fill="none"/>
        <path d="M52 86C34 74 22 52 24 30C46 38 58 60 56 86Z" fill="#8CC974"/><path d="M54 84C46 66 36 48 26 34" stroke="#5FA24E" stroke-width="3" fill="none"/>
        <path d="M18 104H92L84 168H26Z" fill="#EE7F70"/><rect x="10" y="82" width="90" height="26" rx="8" fill="#FF9C8C"/>
        <path d="M55 150C40 140 37 131 40 125C43 119 51 119 55 126C59 119 67 119 70 125C73 131 70 140 55 150Z" fill="#FFF3E4"/>
        """).Bake());
}
