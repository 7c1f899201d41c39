using Engine;

namespace Tessin;

/// <summary>What the heroines' own pages are made of. White ones are tinted by whoever shows them.</summary>
public static partial class Skins
{
    /// <summary>Paper tape: holds photos, or lies under words. Stretches in x; thin lines let the ground through.</summary>
    public static Sprite Tape => Once("tape", () => BakeBar(new Drawing(80, 44, 4, 4).Add("<g fill-rule=\"evenodd\">")
        .Fill("M0 0H80L76 7L80 14L76 22L80 30L76 37L80 44H0L4 37L0 30L4 22L0 14L4 7ZM7 6V8.5H73V6ZM7 35.5V38H73V35.5Z", "FFFFFF").Add("</g>")
        .Fill("M7 6V8.5H73V6ZM7 35.5V38H73V35.5Z", "FFFFFF", 0.3f), 44, 12));

    /// <summary>Half rounds in a row, for the edge of a cloth; to be repeated.</summary>
    public static Sprite Lace => Once("lace", () => new Drawing(60, 40, 0, 0).Fill("M0 0H60V10A30 27 0 0 1 0 10Z", "FFFFFF")
        .Add("<circle cx=\"30\" cy=\"20\" r=\"5\" fill=\"#000\" fill-opacity=\".1\"/><circle cx=\"13\" cy=\"14\" r=\"3\" fill=\"#000\" fill-opacity=\".1\"/><circle cx=\"47\" cy=\"14\" r=\"3\" fill=\"#000\" fill-opacity=\".1\"/>").Bake());

    /// <summary>An oval rug, seen from in front.</summary>
    public static Sprite Rug => Once("rug", () => new Drawing(640, 170, 4, 8)
        .Add("<ellipse cx=\"320\" cy=\"90\" rx=\"318\" ry=\"82\" fill=\"#5C3434\" fill-opacity=\".16\"/><ellipse cx=\"320\" cy=\"82\" rx=\"320\" ry=\"82\" fill=\"#fff\"/>")
        .Add("<ellipse cx=\"320\" cy=\"82\" rx=\"288\" ry=\"70\" fill=\"none\" stroke=\"#000\" stroke-opacity=\".12\" stroke-width=\"12\"/>").Bake());

    /// <summary>Holds something on a board.</summary>
    public static Sprite Pin => Once("pin", () => new Drawing(34, 34, 6, 8).Shadow(17, 6, 3, 0.35f)
        .Add("<circle cx=\"17\" cy=\"17\" r=\"16\" fill=\"#B32D4E\"/><circle cx=\"17\" cy=\"15.5\" r=\"14.5\" fill=\"#F0566F\"/><circle cx=\"12\" cy=\"11\" r=\"4.5\" fill=\"#fff\" fill-opacity=\".75\"/>").Bake());

    /// <summary>A tab that sticks out of an album on the right, with a spine in a colour of its own.</summary>
    public static Sprite IndexTab(string color) => Once($"indextab{color}", () =>
    {
        var drawing = new Drawing(238, 144).Slab(new(34, 0, 0, 34), new("FFFDF6", "FDEBCF", "E8CCA2"), 5, 10, 3);
        return drawing.Fill("M5 39A34 34 0 0 1 26 7V137A34 34 0 0 1 5 105Z", color).Bake();
    });

    /// <summary>A white print with its shadow, for pictures of any size.</summary>
    public static Sprite Print =>
        Once("print", () => new Drawing(80, 80).Shadow(22, 6, 5).Fill(Drawing.Box(-2, -2, 84, 84, 24), "7A483C", 0.22f).Fill(Drawing.Box(0, 0, 80, 80, 22), "FFFFFF").BakePatch(30));

    /// <summary>A pin-board of cork in a wooden frame; stretches.</summary>
    public static Sprite Board => Once("board", () =>
    {
        var drawing = new Drawing(120, 120).Slab(34, Tone.Wood, 5, 6);
        return drawing.Fill(Drawing.Box(22, 20, 76, 76, 16), "9C6A45").Fill(Drawing.Box(24, 24, 72, 72, 14), "F3D3A6").BakePatch(44);
    });

    /// <summary>Crumbs in the cork; to be repeated.</summary>
    public static Sprite Speckles => Once("speckles", () =>
    {
        var (drawing, random) = (new Drawing(180, 180, 0, 0), new Random(7));
        for (var i = 0; i < 90; i++) drawing.Add($"<ellipse cx=\"{random.Next(6, 174)}\" cy=\"{random.Next(6, 174)}\" rx=\"{random.Next(2, 5)}\" ry=\"{random.Next(1, 4)}\" fill=\"#{(i % 3 == 0 ? "FFF0D2" : "B97A4C")}\" fill-opacity=\"{(i % 3 == 0 ? 0.6f : 0.28f)}\"/>");
        return drawing.Bake();
    });

    /// <summary>Between two prints: a string, or a ribbon when both are open. To be repeated along its length.</summary>
    public static Sprite Thread(bool open) => Once("thread", () => open
        ? new Drawing(16, 32, 0, 0).Fill("M0 0H16V32H0Z", "B32D4E").Fill("M1.5 0H14.5V32H1.5Z", "F0566F").Fill("M6.5 4H9.5V16H6.5Z", "FFFFFF", 0.85f).Bake()
        : new Drawing(16, 32, 0, 0).Fill("M4 3A3 3 0 0 1 7 0H9A3 3 0 0 1 12 3V16A3 3 0 0 1 9 19H7A3 3 0 0 1 4 16Z", "A8794E", 0.75f).Bake(), open ? 1 : 0);

    /// <summary>On the growth board, by kind: 1 places in the team, 2 touches, 3 stories and talks, 4 stones, 5 strength.</summary>
    public static Sprite GrowthPrint(int kind) => Once("growthprint", () =>
    {
        if (kind == 5) return new Drawing(184, 184).Add(Scallops(92, 92, 80, 16, "FFFFFF", 1.13f)).Add(Scallops(92, 92, 80, 16, "4D9DFF", 1))
            .Add("<circle cx=\"92\" cy=\"92\" r=\"68\" fill=\"#8FD0FF\"/><circle cx=\"92\" cy=\"92\" r=\"60\" fill=\"none\" stroke=\"#fff\" stroke-width=\"3\" stroke-dasharray=\"8 7\"/>").Bake();
        var (top, foot, icon) = kind switch { 1 => ("CFB6FF", "9A78EE", "photos"), 2 => ("FFC4CC", "FF8FA4", "hand"), 3 => ("9FE8DA", "4FC4B2", "story"), _ => ("FFE79A", "FFC04A", "gem") };
        var drawing = new Drawing(172, 208).Shadow(18, 6, 4).Fill(Drawing.Box(-2, -2, 176, 212, 20), "7A483C", 0.22f).Fill(Drawing.Box(0, 0, 172, 208, 18), "FFFDF8");
        drawing.Fill(Drawing.Box(11, 11, 150, 126, 10), drawing.Gradient(top, foot));
        return drawing.Art($"icons/{icon}", 38, 26, 96).Bake();
    }, kind);

    /// <summary>Around what can be opened next; lies over the print.</summary>
    public static Sprite GrowthRing(int form) => Once("growthring", () =>
    {
        var (width, height) = (form == 0 ? 172 : 196, form == 0 ? 208 : 196);
        var (drawing, shape) = (new Drawing(width, height, 30, 30), Drawing.Box(-5, -5, width + 10, height + 10, form == 0 ? 24 : 104));
        drawing.Add($"<path d=\"{shape}\" fill=\"none\" stroke=\"#FFC13B\" stroke-width=\"16\" stroke-opacity=\".75\" filter=\"{drawing.Blur(6)}\"/><path d=\"{shape}\" fill=\"none\" stroke=\"#FFC13B\" stroke-width=\"10\"/>");
        return drawing.Add($"<g transform=\"translate({width - 34} -14)\"><circle cx=\"24\" cy=\"24\" r=\"27\" fill=\"#fff\"/><circle cx=\"24\" cy=\"24\" r=\"23\" fill=\"#F0566F\"/><path d=\"M24 36V13M14 22L24 12L34 22\" fill=\"none\" stroke=\"#fff\" stroke-width=\"6\" stroke-linecap=\"round\" stroke-linejoin=\"round\"/></g>").Bake();
    }, form);

    static string Scallops(float x, float y, float r, int count, string color, float scale) => string.Concat(Enumerable.Range(0, count).Select(i =>
        $"<circle cx=\"{x + r * MathF.Cos(MathF.Tau * i / count)}\" cy=\"{y + r * MathF.Sin(MathF.Tau * i / count)}\" r=\"{r * MathF.PI / count * 1.05f * (scale > 1 ? 1.4f : 1)}\" fill=\"#{color}\"/>")) + $"<circle cx=\"{x}\" cy=\"{y}\" r=\"{r}\" fill=\"#{color}\"/>";

    /// <summary>Five folds of a heavy curtain; stretches in height.</summary>
    public static Sprite Curtain => Once("curtain", () =>
    {
        var drawing = new Drawing(560, 32, 0, 0);
        var across = drawing.Define(name => $"""<linearGradient id="{name}"><stop offset="0" stop-color="#C23A56"/><stop offset=".3" stop-color="#F0667C"/><stop offset=".48" stop-color="#F98A9A"/><stop offset=".66" stop-color="#EC5F76"/><stop offset="1" stop-color="#C23A56"/></linearGradient>""");
        for (var i = 0; i < 5; i++) drawing.Fill(Drawing.Box(i * 112, 0, 113, 32, 0), across);
        return drawing.Bake();
    });

    /// <summary>The cloth over a curtain's rail.</summary>
    public static Sprite Pelmet => Once("pelmet", () =>
    {
        var drawing = new Drawing(1080, 150, 0, 16);
        drawing.Add($"<g transform=\"translate(0 8)\" opacity=\".25\">{Drawing.Strips(1080, 180, 60, 78, "5C1F34", "5C1F34")}</g>{Drawing.Strips(1080, 180, 60, 78, "FFE9C4", "FFE9C4")}");
        for (var i = 0; i < 6; i++) drawing.Fill(Drawing.Box(i * 180 + 5, -40, 170, 170, new(0, 0, 73, 73)), drawing.Gradient("E2506A", "FF8C9C"));
        for (var i = 1; i < 6; i++) drawing.Add($"<circle cx=\"{i * 180}\" cy=\"74\" r=\"13\" fill=\"#FFC13B\" stroke=\"#A85A0C\" stroke-width=\"3\"/>");
        return drawing.Bake();
    });

    public static Sprite FinderCorner => Once("findercorner", () => new Drawing(96, 96, 8, 8)
        .Add("<path d=\"M4 92V26A22 22 0 0 1 26 4H92\" fill=\"none\" stroke=\"#3B2A46\" stroke-opacity=\".25\" stroke-width=\"14\" stroke-linecap=\"round\"/>")
        .Add("<path d=\"M4 92V26A22 22 0 0 1 26 4H92\" fill=\"none\" stroke=\"#fff\" stroke-width=\"8\" stroke-linecap=\"round\"/>").Bake());
}
