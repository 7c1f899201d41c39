/*
 * Draws small sprites from a flag or a number. Each method first picks colours or an icon, then
 * stacks shapes from back to front, so later calls cover earlier ones. The argument also goes to
 * Once as a number beside the name, which tells the variants apart.
 */
using Engine;

namespace Tessin;

/// <summary>Marks and grounds of the cells in lists.</summary>
public static partial class Skins
{
    /// <summary>Over the upper edge of a card that is in the team.</summary>
    public static Sprite MemberMark(bool main) => Once("membermark", () =>
    {
        var drawing = new Drawing(92, 40).Slab(14, main ? Tone.Coral : Tone.Mint, 4, 4, 3);
        // 29 + 34 / 2 = 46, half the width of 92, keeps the icon in the middle.
        return drawing.Art($"icons/{(main ? "crown" : "photos")}", 29, 1, 34).Bake();
    }, main ? 1 : 0);

    /// <summary>Under a thing that heroines wear, by its stars.</summary>
    public static Sprite GoodsGround(int rarity) => Once("goodsground", () =>
    {
        // Whatever isn't 1 to 4 takes the last pair, 0 as well as 5.
        var (light, dark) = rarity switch { 1 => ("F4E8D8", "D9C3A4"), 2 => ("FFE3CC", "EFB48C"), 3 => ("EEF5FF", "B4C9E4"), 4 => ("FFF3BE", "FFCF5C"), _ => ("FFE2F2", "C9B4FF") };
        var drawing = new Drawing(176, 176, 0, 0);
        drawing.Fill(Drawing.Box(0, 0, 176, 176, 14), drawing.Gradient(light, dark));
        // Twelve wedges of 15 degrees with equal gaps; the farthest corner is about 132 from (88,
        // 78), so rays of 190 run past it.
        for (var i = 0; i < 12; i++) drawing.Add($"<path d=\"M88 78L{88 + 190 * MathF.Cos(i * MathF.PI / 6)} {78 + 190 * MathF.Sin(i * MathF.PI / 6)}L{88 + 190 * MathF.Cos((i + 0.5f) * MathF.PI / 6)} {78 + 190 * MathF.Sin((i + 0.5f) * MathF.PI / 6)}Z\" fill=\"#fff\" fill-opacity=\".28\"/>");
        return drawing.Bake();
    }, rarity);

    /// <summary>What a thing raises first: health, attack or defence.</summary>
    public static Sprite ParameterMark(int parameter) => Once("parametermark", () =>
    {
        // Everything but 0 and 1 is drawn as defence.
        var (top, foot, shape) = parameter switch
        {
            0 => ("C9F27A", "5FBF4A", "M32 50C18 40 14 32 15 26C17 17 27 16 32 24C37 16 47 17 49 26C50 32 46 40 32 50Z"),
            1 => ("FF9AA4", "E8384F", "M44 14L50 20L30 40L34 44L30 48L25 43L18 50L14 46L21 39L16 34L20 30L24 34Z"),
            _ => ("8FD0FF", "3A74DC", "M32 13L49 19V32C49 41 42 48 32 52C22 48 15 41 15 32V19Z"),
        };
        var drawing = new Drawing(64, 64, 4, 8).Shadow(32, 3, 2).Fill(Drawing.Box(0, 0, 64, 64, 32), "FFFFFF");
        // 64 - 2 * 4 = 56 leaves a white rim of 4.
        return drawing.Fill(Drawing.Box(4, 4, 56, 56, 28), drawing.Gradient(top, foot)).Fill(shape, "FFFFFF").Bake();
    }, parameter);
}
