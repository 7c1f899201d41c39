/*
 * Makes the effect shapes that keep their own colours, each a single picture turned from SVG into
 * PNG. Draw builds the SVG around one outline, Icon takes a finished one from the art files, and
 * Rarity composes a badge of stars. Each hands over a function, so the picture is made when that
 * is called and not when the field is set.
 */
using Engine;

namespace Tessin.World;

/// <summary>Pictures in colours of their own, drawn like the interface's icons: with a white edge that stands out anywhere.</summary>
static class Stickers
{
    const int usual = 128;

    /// <summary>
    /// The outline is painted twice: first in white with a broad stroke, then filled with a thinner
    /// rim. At edge 12 the white reaches 6 units out and the rim 2, so 4 units of white show.
    /// Colours come without their # sign; more is raw SVG that lies on top and turns along.
    /// </summary>
    public static EffectShape Draw(string name, string path, string top, string foot, string rim, string more = "", int turn = 0, int side = usual,
        int edge = 12) => new(name, 1, 1, () => SvgArt.ToPng($"""
        <svg xmlns="http://www.w3.org/2000/svg" width="64" height="64" viewBox="-5 -5 74 74">
        <defs><linearGradient id="g" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#{top}"/><stop offset="1" stop-color="#{foot}"/></linearGradient></defs>
        <g transform="rotate({turn} 32 32)" stroke-linejoin="round" stroke-linecap="round">
        <path d="{path}" fill="#fff" stroke="#fff" stroke-width="{edge}"/><path d="{path}" fill="url(#g)" stroke="#{rim}" stroke-width="4"/>{more}</g></svg>
        """, side, side), InTones: false);

    public static EffectShape Icon(string name, string file) => new(name, 1, 1, () => SvgArt.ToPng(Art.Read(file), usual, usual), InTones: false);

    public static readonly EffectShape Up = Draw("Up", "M32 5L58 31H44V58H20V31H6Z", "FF9FB0", "F0405E", "8E2747",
        "<path d=\"M32 13L44 25\" stroke=\"#fff\" stroke-width=\"4\" opacity=\".75\"/>");
    public static readonly EffectShape Down = Draw("Down", "M32 59L58 33H44V6H20V33H6Z", "8FC0FF", "3C68C4", "1F3F86",
        "<path d=\"M26 12V34\" stroke=\"#fff\" stroke-width=\"4\" opacity=\".6\"/>");
    public static readonly EffectShape Plus = Draw("Plus", "M22 6H42V22H58V42H42V58H22V42H6V22H22Z", "B8F5C8", "2DB57A", "0E6A4C",
        "<path d=\"M28 12H36\" stroke=\"#fff\" stroke-width=\"4\" opacity=\".8\"/>");
    public static readonly EffectShape Zed = Draw("Zed", "M12 8H52V20L30 44H52V57H12V45L34 21H12Z", "DCD4FF", "8D7BE8", "4B3A96", turn: -8);
    /// <summary>
    /// The closing 9 is the turn in degrees, clockwise, not the edge, which keeps its usual 12.
    /// </summary>
    public static readonly EffectShape Snap = Draw("Snap", "M8 4H56V60H8Z", "FFFFFF", "FBEFDD", "8A5A36",
        "<path d=\"M14 10H50V42H14Z\" fill=\"#8FDCFF\"/><path d=\"M14 42L27 24L36 35L42 28L50 38V42Z\" fill=\"#4FAE5C\"/><circle cx=\"42\" cy=\"18\" r=\"4\" fill=\"#FFE48A\"/>", 9);
    /// <summary>A corner of what one sees in a camera.</summary>
    public static readonly EffectShape Corner = Draw("Corner", "M8 8H54V17H17V54H8Z", "FFFFFF", "FFFFFF", "D3304C");

    /// <summary>
    /// The first extra path shades the right half only; the star comes after it so that it stays
    /// bright.
    /// </summary>
    public static readonly EffectShape Shield = Draw("Shield", "M32 4C40 9 49 11 57 11C57 34 51 51 32 61C13 51 7 34 7 11C15 11 24 9 32 4Z", "8FF0DC", "24A08F", "0A5A55",
        "<path d=\"M32 4C40 9 49 11 57 11C57 34 51 51 32 61Z\" fill=\"#0A5A55\" opacity=\".28\"/>" +
        "<path d=\"M32 17L36.500 27L47 28L39 35L41.500 46L32 40L22.500 46L25 35L17 28L27.500 27Z\" fill=\"#fff\"/>");

    public static readonly EffectShape Heart = Icon("Heart", "icons/heart"), Clover = Icon("Clover", "icons/clover"), Lock = Icon("Lock", "icons/lock"),
        Star = Icon("Star", "icons/star");

    /// <summary>What a lens shows once it is open: as many stars as the card has, on silver, gold or a rainbow.</summary>
    public static readonly EffectShape[] Rarities = [.. Enumerable.Range(1, 4).Select(Rarity)];

    static EffectShape Rarity(int stars) => new($"Rarity{stars}", 1, 1, () =>
    {
        const string star = "M32 4L40 22L60 24L45 38L49 58L32 48L15 58L19 38L4 24L24 22Z";
        // The first arm spells out its array type, which lets the others use plain brackets.
        var (rim, tones) = stars switch
        {
            <= 2 => ("5C7691", new[] { "F6FAFF", "9FB6CD", "D4E2F0", "8CA4BE" }),
            3 => ("A0620C", ["FFF6C0", "F3AD2A", "FFE07A", "E8951A"]),
            _ => ("6A3F9E", ["FF8FB8", "FFD86A", "8FE6B8", "7CC4FF", "C58CFF"]),
        };
        // Metal has a hard edge in the middle.
        int[] metal = [0, 50, 52, 100];
        // Four tones take the stops in metal, so the second gives way to the third between 50 and
        // 52 percent. The rainbow's five are spread evenly, 25 percent apart.
        var face = string.Concat(tones.Select((t, i) => $"<stop offset=\"{(tones.Length > 4 ? i * 25 : metal[i])}%\" stop-color=\"#{t}\"/>"));
        (int X, int Y, int Percent)[] places = stars switch
        {
            1 => [(32, 33, 62)],
            2 => [(21, 34, 42), (43, 34, 42)],
            3 => [(32, 21, 38), (20, 41, 38), (44, 41, 38)],
            _ => [(32, 17, 34), (17, 32, 34), (47, 32, 34), (32, 47, 34)],
        };
        // Each star is moved to the origin, scaled, then set in its place. Percent is written
        // behind "0.", so it must have two digits: 62 gives 0.62, but 5 would give 0.5. For a
        // single star the tip at y 4 lands at about 15.
        var all = string.Concat(places.Select(p => $"""
            <g transform="translate({p.X} {p.Y}) scale(0.{p.Percent}) translate(-32 -33)" stroke-linejoin="round">
            <path d="{star}" fill="#fff" stroke="#fff" stroke-width="13"/><path d="{star}" fill="#FFC12E" stroke="#8A4A10" stroke-width="5"/></g>
            """));
        return SvgArt.ToPng($"""
            <svg xmlns="http://www.w3.org/2000/svg" width="64" height="64" viewBox="-5 -5 74 74"><defs><linearGradient id="m" x1="0" y1="0" x2="1" y2="1">{face}</linearGradient></defs>
            <circle cx="32" cy="32" r="35" fill="#fff"/><circle cx="32" cy="32" r="30" fill="url(#m)" stroke="#{rim}" stroke-width="4"/>{all}</svg>
            """, 192, 192);
    }, InTones: false);

    /// <summary>
    /// Static fields are set in the order they are written, so this list must stay below the shapes
    /// it names, or it would hold nulls. The rarity badges are kept apart in Rarities.
    /// </summary>
    public static readonly EffectShape[] All = [Up, Down, Plus, Zed, Snap, Corner, Shield, Heart, Clover, Lock, Star];
}
