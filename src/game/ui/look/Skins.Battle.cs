using Engine;

namespace Tessin;

/// <summary>What only the battle shows.</summary>
public static partial class Skins
{
    /// <summary>By which an enemy is known on the field, in the row of turns and among the targets.</summary>
    public static Sprite NumberPlate(int number) => Once("numberplate", () => new Drawing(48, 48, 2, 2)
        .Fill(Drawing.Box(0, 0, 48, 48, 14), "FFFFFF").Fill(Drawing.Box(3, 3, 42, 42, 11), plum)
        .Add($"<text x=\"24\" y=\"35\" font-family=\"M PLUS 1\" font-weight=\"800\" font-size=\"30\" text-anchor=\"middle\" fill=\"#FFE07A\">{number}</text>").Bake(), number);

    /// <summary>A button with its word, for those that change their whole face. Only for ASCII words.</summary>
    public static Sprite WordButton(ButtonLook look, string word, float width) => Once($"word{look.Tone}{word}", () =>
    {
        var drawing = new Drawing(width, look.Height).Slab(look.Radius, look.Tone, 4, 6, 3);
        string Word(string paint) => $"<text x=\"{width / 2}\" y=\"{look.Height / 2 + look.FontSize * 0.29f}\" font-family=\"M PLUS 1\" font-weight=\"800\" font-size=\"{look.FontSize}\" text-anchor=\"middle\" stroke-linejoin=\"round\" {paint}>{word}</text>";
        return drawing.Add(look.Outline is { } edge ? Word($"fill=\"#{Digits(edge)}\" stroke=\"#{Digits(edge)}\" stroke-width=\"7\"") + Word("fill=\"#fff\"") : Word("fill=\"#43303C\"")).Bake();
    }, width);

    /// <summary>The face of the guard and burst buttons.</summary>
    public static Sprite GearFace(ButtonLook look, string icon, string word, float size) => Once("gearface" + icon, () =>
    {
        var drawing = new Drawing(size, size).Slab(size / 2, look.Tone, 5, size * 0.09f, 4);
        string Word(string paint) =>
            $"<text x=\"{size / 2}\" y=\"{size * 0.76f}\" font-family=\"MotoyaLMaru\" font-size=\"{size * 0.175f}\" text-anchor=\"middle\" stroke-linejoin=\"round\" {paint}>{word}</text>";
        var edge = Digits(look.Outline!.Value);
        return drawing.Art("icons/" + icon, size * 0.3f, size * 0.14f, size * 0.4f)
            .Add(Word($"fill=\"#{edge}\" stroke=\"#{edge}\" stroke-width=\"{size * 0.045f}\"") + Word("fill=\"#fff\" stroke=\"#fff\" stroke-width=\"1.5\"")).Bake();
    }, size);

    static string Digits(Color color) => $"{(byte)MathF.Round(color.R * 255):X2}{(byte)MathF.Round(color.G * 255):X2}{(byte)MathF.Round(color.B * 255):X2}";

    static string Color(Elements.Relative relation) => relation switch { Elements.Relative.Advantage => "F0405E", Elements.Relative.Disadvantage => "4D9DFF", _ => "FFE07A" };

    /// <summary>The view-finder that closes around somebody to aim at: four arcs, and an arrow that points at her.</summary>
    public static Sprite TargetCircle(Elements.Relative relation) => Once("targetcircle", () =>
    {
        string Arcs(string color, int width) =>
            $"<circle cx=\"90\" cy=\"90\" r=\"78\" fill=\"none\" stroke=\"#{color}\" stroke-width=\"{width}\" stroke-linecap=\"round\" stroke-dasharray=\"80 42.5\"/>";
        return new Drawing(180, 180, 8, 8).Add(Arcs("FFFFFF", 16) + Arcs(Color(relation), 8)).Bake();
    }, (int)relation);

    public static Sprite TargetCenter(Elements.Relative relation) => Once("targetcenter", () =>
    {
        const string arrow = "M30 4L52 30H38V52H22V30H8Z";
        return new Drawing(60, 60, 8, 8).Add($"<g stroke-linejoin=\"round\"><path d=\"{arrow}\" fill=\"#fff\" stroke=\"#fff\" stroke-width=\"12\"/><path d=\"{arrow}\" fill=\"#{Color(relation)}\"/></g>").Bake();
    }, (int)relation);

    /// <summary>A strip of film with golden or red edges, to be repeated.</summary>
    public static Sprite Film(string edge) => Once("film" + edge, () =>
    {
        var drawing = new Drawing(120, 200, 0, 0).Fill("M0 0H120V200H0Z", "2E1E3A", 0.86f).Fill("M0 0H120V6H0ZM0 194H120V200H0Z", edge);
        for (var i = 0; i < 3; i++) drawing.Fill(Drawing.Box(8 + i * 40, 14, 24, 18, 5), "FFFFFF", 0.8f).Fill(Drawing.Box(8 + i * 40, 168, 24, 18, 5), "FFFFFF", 0.8f);
        return drawing.Bake();
    });

    /// <summary>What of the caption's strip lies outside of the picture.</summary>
    public const float CaptionEnd = 110;

    /// <summary>Where the name of a skill stands: the end of a film in an element's colours, cut aslant where it reaches into the picture.</summary>
    public static Sprite CaptionStrip(Elements.Type element, bool fromRight) => Once("captionstrip", () =>
    {
        const float w = 850 + CaptionEnd, h = 132;
        var tone = ElementTone.Of(element);
        var drawing = new Drawing(w, h, 8, 12);
        var (rim, face) = ($"M0 0H{w}L{w - 66} {h}H0Z", $"M0 7H{w - 15}L{w - 74} {h - 7}H0Z");
        drawing.Add($"<g transform=\"{(fromRight ? $"translate({w} 0) scale(-1 1)" : "")}\">").Fill(rim, "FFFFFF").Fill(face, drawing.Gradient(tone.Header, tone.PlateFoot));
        drawing.Add($"<g clip-path=\"{drawing.Clip(face)}\">").Fill($"M0 7H{w}V34H0ZM0 {h - 34}H{w}V{h - 7}H0Z", tone.Panel, 0.55f);
        for (var i = 0; i < 21; i++) drawing.Fill(Drawing.Box(8 + i * 46, 13, 26, 15, 4), "FFFFFF", 0.85f).Fill(Drawing.Box(8 + i * 46, h - 28, 26, 15, 4), "FFFFFF", 0.85f);
        drawing.Add("</g></g>");
        return drawing.Art("elements/" + element.ToString().ToLowerInvariant(), fromRight ? 60 : w - 138, h / 2 - 39, 78).Bake();
    }, (int)element, fromRight ? 1 : 0);

    /// <summary>What races past behind somebody: streaks in an element's colours that repeat without a seam.</summary>
    public static Texture SpeedGround(Elements.Type element) => Once("speedground", () =>
    {
        const float w = 512, h = 256;
        var tone = ElementTone.Of(element);
        var drawing = new Drawing(w, h, 0, 0);
        // The plate's red is so deep that streaks racing over it would be red flashes.
        drawing.Fill($"M0 0H{w}V{h}H0Z", tone.Back);
        var random = new Random(7);
        for (var i = 0; i < 26; i++)
        {
            var x = random.Next((int)w);
            var y = i * h / 26;
            var length = random.Next(120, 380);
            var thick = random.Next(3, 12);
            var paint = (i % 4) switch { 0 => "FFFFFF", 1 => tone.PlateFoot, 2 => tone.Header, _ => tone.IconTop };
            foreach (var turn in (float[])[0, -w]) drawing.Fill($"M{x + turn} {y}L{x + turn + length} {y - thick / 2f}V{y + thick / 2f}Z", paint, i % 4 == 0 ? 0.75f : 0.9f);
        }
        return new(drawing.BakeTexture());
    }, (int)element).Texture;

    /// <summary>The way in which a surface opens: from the left to the right.</summary>
    public static Texture Wipe => Once("wipe", () =>
    {
        var drawing = new Drawing(128, 8, 0, 0);
        return new(drawing.Add($"<rect width=\"128\" height=\"8\" fill=\"{drawing.Define(name => $"""<linearGradient id="{name}"><stop offset="0" stop-color="#fff"/><stop offset="1" stop-color="#000"/></linearGradient>""")}\"/>").BakeTexture());
    }).Texture;
}
