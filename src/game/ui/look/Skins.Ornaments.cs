using Engine;

namespace Tessin;

/// <summary>What decorates single screens: strings with pegs, ribbons, laurels, rays.</summary>
public static partial class Skins
{
    /// <summary>A cord on which photos hang; its middle lies lower by the sag.</summary>
    public static Sprite Cord(float width, float sag) => Once("cord", () =>
    {
        var path = $"M0 4Q{width / 2} {4 + sag * 2} {width} 4";
        return new Drawing(width, sag + 8, 4, 8).Add($"""
            <g fill="none"><path d="{path}" transform="translate(0 5)" stroke="#5C3434" stroke-opacity=".18" stroke-width="5"/><path d="{path}" stroke="#C98F5E" stroke-width="6"/>
            <path d="{path}" stroke="#fff" stroke-opacity=".45" stroke-width="2" stroke-dasharray="7 9"/></g>
            """).Bake();
    }, width, sag);

    /// <summary>Holds a photo on its cord.</summary>
    public static Sprite Peg => Once("peg", () =>
    {
        var drawing = new Drawing(26, 58, 6, 10);
        return drawing.Fill(Drawing.Box(0, 4, 26, 58, 9), "5C3434", 0.22f, $"filter=\"{drawing.Blur(2)}\"").Fill(Drawing.Box(0, 0, 26, 58, 9), "FFFFFF")
            .Fill(Drawing.Box(3, 3, 20, 52, 7), drawing.Gradient("FF929C", "E0486A"))
            .Fill(Drawing.Box(3, 24, 20, 6, 0), "FFFFFF", 0.55f).Fill(Drawing.Box(6, 6, 5, 14, 3), "FFFFFF", 0.5f).Bake();
    });

    /// <summary>A folded ribbon behind a headline; the middle stretches.</summary>
    public static Sprite Ribbon(Tone tone) => Once("ribbon" + tone, () =>
    {
        const float w = 300, h = 84;
        var drawing = new Drawing(w, h, 8, 26);
        drawing.Fill($"M0 22H70V{h + 18}H0L22 {h / 2 + 20}Z M{w} 22H{w - 70}V{h + 18}H{w}L{w - 22} {h / 2 + 20}Z", tone.Lip)
            .Fill($"M40 {h - 2}H70V{h + 18}Z M{w - 40} {h - 2}H{w - 70}V{h + 18}Z", "3C2820", 0.5f)
            .Fill(Drawing.Box(36, 0, w - 72, h, 10), "FFFFFF").Fill(Drawing.Box(36, 4, w - 72, h - 8, 7), drawing.Gradient(tone.Top, tone.Foot));
        return drawing.Add($"<path d=\"M50 14H{w - 50}M50 {h - 14}H{w - 50}\" stroke=\"#fff\" stroke-opacity=\".6\" stroke-width=\"3\" stroke-dasharray=\"9 8\"/>").Bake(new(76, h / 2, 76, h / 2));
    });

    /// <summary>Two golden branches around something to be proud of.</summary>
    public static Sprite Laurel(float size) => Once("laurel", () =>
    {
        var drawing = new Drawing(size, size, 12, 16);
        var gold = drawing.Gradient("FFE48A", "F0A020");
        var leaves = string.Concat(Enumerable.Range(0, 9).Select(i =>
            $"<g transform=\"rotate({200 + i * 15.5f}) translate(0 -42)\"><path d=\"M0 0C9 -3 12 -12 8 -20C0 -17 -4 -9 0 0Z\" transform=\"rotate({-62 + i * 3})\"/><path d=\"M0 0C9 -3 12 -12 8 -20C0 -17 -4 -9 0 0Z\" transform=\"rotate({28 + i * 3})\"/></g>"));
        string Branch(string more) => $"<g {more}>{leaves}</g><g {more} transform=\"scale(-1 1)\">{leaves}</g>";
        return drawing.Add($"<g transform=\"translate({size / 2} {size / 2}) scale({size / 130})\" stroke-linejoin=\"round\">{Branch("fill=\"#fff\" stroke=\"#fff\" stroke-width=\"9\"")}{Branch($"fill=\"{gold}\" stroke=\"#A85A0C\" stroke-width=\"1.6\"")}</g>").Bake();
    }, size);

    /// <summary>Broad rays from the middle, to be tinted and turned.</summary>
    public static Sprite Rays => Once("rays", () =>
    {
        var drawing = new Drawing(1024, 1024, 0, 0);
        var fade = drawing.Define(name => $"""<radialGradient id="{name}" gradientUnits="userSpaceOnUse" cx="512" cy="512" r="512"><stop offset="0" stop-color="#fff"/><stop offset=".35" stop-color="#fff" stop-opacity=".8"/><stop offset="1" stop-color="#fff" stop-opacity="0"/></radialGradient>""");
        return drawing.Add(string.Concat(Enumerable.Range(0, 14).Select(i => $"<path d=\"M512 512L460 -60H564Z\" transform=\"rotate({i * 360f / 14} 512 512)\" fill=\"{fade}\"/>"))).Bake();
    });

    /// <summary>A dashed outline around a place that waits to be filled.</summary>
    public static Sprite Vacancy(float width, float height) => Once("vacancy", () => new Drawing(width, height, 4, 4).Fill(Drawing.Box(0, 0, width, height, 22), "FFF9EC", 0.8f)
        .Add($"<path d=\"{Drawing.Box(3, 3, width - 6, height - 6, 19)}\" fill=\"none\" stroke=\"#D9B98C\" stroke-width=\"4\" stroke-linecap=\"round\" stroke-dasharray=\"11 10\"/>").Bake(), width, height);

    /// <summary>The colour of a quest's level, which fades into its picture from the left.</summary>
    public static Sprite Wash(StageKind kind) => Once("wash", () =>
    {
        var drawing = new Drawing(64, 16, 0, 0);
        return drawing.Add($"<rect width=\"64\" height=\"16\" fill=\"{drawing.Define(name => $"""<linearGradient id="{name}"><stop offset="0" stop-color="#{LevelColor(kind)}"/><stop offset="1" stop-color="#{LevelColor(kind)}" stop-opacity="0"/></linearGradient>""")}\"/>").Bake();
    }, (int)kind);

    /// <summary>Lies over a quest or stage that isn't open yet.</summary>
    public static Sprite Veil(StageKind kind) =>
        Once("veil", () => new Drawing(72, 72, 0, 0).Fill(Drawing.Box(0, 0, 72, 72, 30), "3B2A46", 0.6f).Fill(Drawing.Box(0, 0, 72, 72, 30), LevelColor(kind), 0.15f).BakePatch(32), (int)kind);

    static string LevelColor(StageKind kind) => kind switch { StageKind.Elementary => "12695F", StageKind.Advanced => "4A2A66", _ => "A8404C" };

    /// <summary>Dark glass for white words on pictures.</summary>
    public static Sprite Glass(float height) => Once("glass", () => new Drawing(height + 8, height, 4, 4)
        .Fill(Drawing.Box(0, 0, height + 8, height, height / 2), "3B2A46", 0.82f).Bake(new(height / 2 + 2, height / 2, height / 2 + 2, height / 2)), height);

    /// <summary>A treasure chest: bronze, silver or gold for 1 to 3.</summary>
    public static Sprite Chest(int grade, float size) => Once("chest", () =>
    {
        var (top, foot, edge) = grade switch { 2 => ("f3f8fd", "93abc6", "4c6480"), 3 => ("ffee9c", "f5a524", "8a4a10"), _ => ("eeb184", "a9623a", "6b3f28") };
        return SvgArt.Sprite(Art.Read("icons/chest").Replace("f2c06a", top).Replace("b9742f", foot).Replace("6b3f28", edge)
            .Replace(" width=\"64\" height=\"64\" ", $" width=\"{size}\" height=\"{size}\" "));
    }, grade, size);

    /// <summary>The dark tray with a golden edge that stands on the battle's controls.</summary>
    public static Sprite Tray => Once("tray", () => new Drawing(140, 140, 2, 2).Fill(Drawing.Box(0, 0, 140, 200, 44), "3B2A46", 0.78f)
        .Add($"<path d=\"{Drawing.Box(0, 0, 140, 200, 44)}\" fill=\"none\" stroke=\"#FFD98A\" stroke-width=\"4\"/>").BakePatch(50));

    /// <summary>The weapon that a helping card shares with the main one, on a golden disc.</summary>
    public static Sprite WeaponMark(Weapons.Category weapon, float size) => Once("weapon" + weapon, () =>
    {
        var sign = Art.Read($"weapons/{(weapon == Weapons.Category.Craw ? "claw" : weapon.ToString().ToLowerInvariant())}");
        sign = sign[sign.IndexOf("<g ", StringComparison.Ordinal)..sign.IndexOf("</svg>", StringComparison.Ordinal)].Replace("fff3df", "6B3F28");
        var (drawing, r) = (new Drawing(size, size), size / 2);
        return drawing.Shadow(r, 3, 2).Fill(Drawing.Box(0, 0, size, size, r), "FFFFFF").Fill(Drawing.Box(4, 4, size - 8, size - 8, r), drawing.Gradient("FFE48A", "FFB52E"))
            .Add($"<g transform=\"scale({size / 64})\">{sign}</g>").Bake();
    }, size);

    /// <summary>The number of the league's class as it stands on its plate.</summary>
    public static Sprite ClassNumber(int number) => Once("classnumber", () =>
    {
        var drawing = new Drawing(300, 210, 10, 10);
        string Digits(string more) => $"<text x=\"150\" y=\"176\" font-family=\"M PLUS 1\" font-weight=\"900\" font-size=\"200\" letter-spacing=\"-8\" text-anchor=\"middle\" {more}>{number}</text>";
        return drawing.Add("<g stroke-linejoin=\"round\">" + Digits("fill=\"#3B2A46\" fill-opacity=\".35\" stroke=\"#3B2A46\" stroke-opacity=\".35\" stroke-width=\"30\" transform=\"translate(0 8)\"")
            + Digits("fill=\"#fff\" stroke=\"#fff\" stroke-width=\"30\"")
            + Digits($"fill=\"{drawing.Gradient("FFF6B8", "FFB52E")}\" stroke=\"#8A4A10\" stroke-width=\"12\"") + Digits($"fill=\"{drawing.Gradient("FFFBE0", "FFB52E")}\"") + "</g>").Bake();
    }, number);
}
