/*
 * Holds the drawings of items, accessories and log-in presents as tables of stickers, looked up by
 * number. Each sticker is a tone for its lines and a list of pieces, which Sticker.Paint later
 * draws in their order, so a later piece covers an earlier one. Kinds that recur, such as films,
 * inks, books, tickets and bags, are put together by small helpers that vary colours and one mark.
 * The first use of a table builds all three, and the inks then fetch their elements' signs through
 * SkillSigns.
 */
using static Tessin.World.Sticker;

namespace Tessin.World;

/// <summary>What players collect and heroines wear, by number.</summary>
static class Things
{
    /// <summary>
    /// Drawn around zero, not on the grid of 64, so that At can enlarge it about its own middle and
    /// then set that middle anywhere.
    /// </summary>
    const string star = "M0 -9L2.9 -3.2L9 -2.3L4.6 2.1L5.6 8.4L0 5.4L-5.6 8.4L-4.6 2.1L-9 -2.3L-2.9 -3.2Z";

    /// <summary>
    /// What follows a path decides how it is drawn: one colour makes a plain mark, two colours an
    /// outlined shape with a gradient, and a colour with a float such as 2.5f a line of that width.
    /// </summary>
    public static readonly Dictionary<int, Sticker> Items = new()
    {
        [10001] = Film(Mint, 0x8FE6D2, 0x2DB5A3), [10002] = Film(Coral, 0xFFA2A8, 0xF0566F, ("M17 27H37V34H17ZM17 39H37V46H17Z", 0xFFF6EA)),
        [10003] = Film(Honey, 0xFFF0A0, 0xF5A51F, At(star, 27, 37, 0xFFFDF0)),
        [20001] = Ink(Elements.Type.Fire), [20002] = Ink(Elements.Type.Water), [20003] = Ink(Elements.Type.Air), [20004] = Ink(Elements.Type.Light),
        [20005] = Ink(Elements.Type.Dark),
        [30001] = new(Violet, ("M18 12L44 6L54 30L36 60L12 42Z", 0xFFE3F4, 0xB68CFF), ("M18 12L34 28L12 42Z", 0xFFFFFF), ("M44 6L34 28L18 12Z", 0xFFC4E4),
            ("M34 28L54 30L36 60Z", 0x8D6BFF)),
        [30002] = new(Violet, ("M10 30L18 20L26 32L24 58H14Z", 0xC8F0FF, 0x6F9CF4), ("M54 26L46 18L38 30L40 58H50Z", 0xFFD0EC, 0xD66BD8),
            ("M32 3L44 17L41 60H23L20 17Z", 0xFFF0FA, 0xA77CFF), ("M32 3L32 58L23 60L20 17Z", 0xFFFFFF), ("M20 17H44L32 26Z", 0xFFD2EC)),
        [40001] = Book(Blue, 0x9CCBFF, 0x4A83D8), [40002] = Book(Honey, 0xFFE48A, 0xF0A02C, ("M22 22L27 27L32 19L37 27L42 22L40 34H24Z", 0xFFFBEA)),
        [50001] = new(Wood, ("M32 7C41 7 59 38 59 48C59 56 51 58 32 58C13 58 5 56 5 48C5 38 23 7 32 7Z", 0xFFFFFF, 0xEFE8DA),
            ("M21 38H43V57C36 58.2 28 58.2 21 57Z", 0x34503F), ("M24 42H40", 0x4E7059, 2.5f), ("M24 48H40", 0x4E7059, 2.5f)),
        [50002] = new(Coral, ("M7 14H57C59 14 60 15 60 17V49C60 54 57 57 52 57H12C7 57 4 54 4 49V17C4 15 5 14 7 14Z", 0xE8506A, 0xB02F4C),
            ("M10 20H33V51H13C11 51 10 50 10 48Z", 0xFFFDF4), ("M21.5 30A5.5 5.5 0 1 1 21.4 30Z", 0xE8384F), ("M37 20H54V33H37Z", 0xFFD65A),
            ("M37 26.5H54", 0xF2A92C, 2f), ("M37 37H54V48C54 50 53 51 51 51H37Z", 0x7CC46A), ("M42 44H49", 0xC9F0A8, 3f)),
        [60001] = new(Coral, ("M40 34L58 52L50 56L36 40Z", 0xFFFFFF, 0xE8DCD6), ("M44 30L62 38L58 46L40 38Z", 0xFFFFFF, 0xEFE4DE),
            ("M4 22C18 14 38 14 50 24C53 27 53 35 48 38C38 30 18 28 4 36Z", 0xFFFFFF, 0xF2E6E0), ("M24 18A6.5 6.5 0 1 1 23.9 18Z", 0xF0445E)),
        [70002] = Ticket(Coral, 0xFFA28F, 0xF0566F), [70003] = Ticket(Blue, 0xF4F8FF, 0x9FB6CD, ("M32.5 25.5L41 34L32.5 42.5L24 34Z", 0x7F9CBA)),
        [70004] = Ticket(Honey, 0xFFF0A0, 0xF5A51F, At(star, 32.5f, 34.5f, 0xF5A51F)),
    };

    /// <summary>
    /// Shapes with two colours alone get the white edge, so marks and lines belong inside them.
    /// That edge reaches 5.5 beyond a shape, while Sticker leaves a margin of 4 around the grid;
    /// outlines should therefore keep between 1.5 and 62.5. Circles are arcs that end 0.1 beside
    /// their start, since an arc between equal points draws nothing: "M32 8A5.5 5.5 0 1 1 31.9 8Z"
    /// has its centre one radius below the start, near 32, 13.5.
    /// </summary>
    public static readonly Dictionary<int, Sticker> Accessories = new()
    {
        // Towel, paperweight, pencil.
        [1] = new(Blue, ("M10 8H46L54 16V54L46 58H10Z", 0xFFFFFF, 0xDDEBFA), ("M10 8H46V58H10Z", 0x5E9BE0),
            ("M14 16L22 24L14 32M24 16L32 24L24 32M34 16L42 24L34 32M14 36L22 44L14 52M24 36L32 44L24 52M34 36L42 44L34 52", 0xEAF4FF, 3f)),
        [2] = new(Wood, ("M6 36H58V54H6Z", 0x8C94A8, 0x565C72), ("M24 36C24 31 27 30 27 25A5 5 0 1 1 37 25C37 30 40 31 40 36Z", 0xFFE48A, 0xD9932C),
            ("M10 41H54", 0xC8D0E0, 3f)),
        [3] = new(Honey, ("M46 5L59 18L22 55L6 58L9 42Z", 0xFFE27A, 0xF2A530), ("M9 42L22 55L6 58Z", 0xFFE8CC), ("M7.5 50L14 56.5L6 58Z", 0x43303C),
            ("M46 5L59 18L53 24L40 11Z", 0xFF8FA0), ("M17 45L45 17", 0xFFF6D0, 3f)),
        // Charm, bicycle bell, straw hat.
        [4] = new(Coral, ("M32 4C40 4 40 16 32 16C24 16 24 4 32 4Z", 0xFFF3DC, 0xFFD98E), ("M20 16H44L52 25V58H12V25Z", 0xFF8F9C, 0xD63A55),
            ("M24 30H40V52H24Z", 0xFFF6E0), ("M28 35H36M28 41H36M28 47H36", 0xC98A2C, 3.2f)),
        [5] = new(Blue, ("M14 50H50V58H14Z", 0x9AA6BC, 0x667089), ("M5 50C5 30 16 18 32 18C48 18 59 30 59 50Z", 0xF6FBFF, 0x9FB6CD),
            ("M32 8A5.5 5.5 0 1 1 31.9 8Z", 0xFFB06A, 0xF27A4A), ("M14 42C16 32 22 27 30 26", 0xFFFFFF, 4f)),
        [6] = new(Honey, ("M3 44C3 36 18 33 32 33C46 33 61 36 61 44C61 52 46 55 32 55C18 55 3 52 3 44Z", 0xFFE9A0, 0xE2A840),
            ("M16 42C14 20 22 10 32 10C42 10 50 20 48 42C40 46 24 46 16 42Z", 0xFFF0B4, 0xEBB650), ("M15.6 34C24 38 40 38 48.4 34L48 42C40 46 24 46 16 42Z", 0x52B972)),
        // Dancer's fan, pocket watch, baguette.
        [7] = new(Violet, ("M32 58L3 26C12 12 22 7 32 7C42 7 52 12 61 26Z", 0xF6DCFF, 0xB06BE8), ("M32 58L17 38C22 34 42 34 47 38Z", 0xFFF4E0),
            ("M32 58L14 16M32 58L25 9M32 58L39 9M32 58L50 16", 0x8A5CC8, 2.2f), ("M14 24C18 20 22 20 25 23M39 23C42 20 46 20 50 24", 0xFFE27A, 3.4f)),
        [8] = new(Blue, ("M32 3A6 6 0 1 1 31.9 3Z", 0xF4F8FF, 0x9FB6CD), ("M32 15A22.5 22.5 0 1 1 31.9 15Z", 0xF4F8FF, 0x8FA8C4),
            ("M32 21A16.5 16.5 0 1 1 31.9 21Z", 0xFFFDF4), ("M32 26V38L40 42", 0x43303C, 3.6f), ("M32 22.5V24M32 51V52.5M17.5 37.5H19M45 37.5H46.5", 0xF0566F, 3f)),
        [9] = new(Wood, ("M48 5C58 5 61 14 56 21L25 54C18 61 7 60 5 52C3 46 6 41 10 37L40 9C42 7 45 5 48 5Z", 0xF8CE8A, 0xC98242),
            ("M44 13L50 21M34 22L40 31M24 31L30 40M14 40L20 49", 0xFFF0CC, 5f)),
        // Microphone, camera, cat's paw.
        [10] = new(Coral, ("M26 30L36 40L16 59L6 50Z", 0x6A5064, 0x3B2A46), ("M40 4C52 4 60 12 60 24C60 34 53 41 43 41L23 22C23 12 30 4 40 4Z", 0xFF9AA4, 0xE0304E),
            ("M33 12L52 31M42 8L56 22M27 19L45 37M52 10L31 31M57 18L38 37M44 6L26 25", 0xB02040, 1.8f), ("M24 25L40 39", 0xFFE27A, 5f)),
        [11] = new(Wood, ("M6 18H19L23 10H41L45 18H58V54H6Z", 0xFFE0B0, 0xB97A4C), ("M6 24H58V46H6Z", 0x6B3F28), ("M32 20A15.5 15.5 0 1 1 31.9 20Z", 0xFFF0B8, 0xD9932C),
            ("M32 26A9.5 9.5 0 1 1 31.9 26Z", 0x3F86D0), ("M28.5 30A3 3 0 1 1 28.4 30Z", 0xFFFFFF), ("M26 13H38", 0xFFF6E0, 3f)),
        [12] = new(Mint, ("M14 34C10 16 18 8 32 8C46 8 54 16 50 34L46 44H18Z", 0xFFFFFF, 0xD8F4F0), ("M16 42H48V57H16Z", 0x8FE6D2, 0x2DB5A3),
            ("M32 25C38 25 42 30 40 34C38 38 26 38 24 34C22 30 26 25 32 25Z", 0xFF9FB0),
            ("M21 19A3.6 3.6 0 1 1 20.9 19ZM28.5 14.5A3.6 3.6 0 1 1 28.4 14.5ZM36 14.5A3.6 3.6 0 1 1 35.9 14.5ZM43.5 19A3.6 3.6 0 1 1 43.4 19Z", 0xFF9FB0)),
    };

    /// <summary>Presents of the log-in calendars.</summary>
    public static readonly Dictionary<int, Sticker> Packs = new() { [1] = Bag(Coral, 0xFFB7BE, 0xF0566F), [2] = Bag(Honey, 0xFFF0A0, 0xF5A51F) };

    /// <summary>
    /// The mark comes last, on top of the can, and should be drawn around 27, 37, the middle of the
    /// body from 12 to 42 and 16 to 58. Without one the film gets a plain label.
    /// </summary>
    static Sticker Film(uint tone, uint top, uint low, Piece? mark = null) => new(tone,
    [
        ("M40 22H60V52H40Z", 0x8A6E84, 0x4A3450), ("M44 26H48V30H44ZM52 26H56V30H52ZM44 44H48V48H44ZM52 44H56V48H52Z", 0xFFF6EA),
        ("M21 4H33V13H21Z", 0x8A6E84, 0x4A3450), ("M12 16H42V58H12Z", top, low), ("M8 11H46V18H8Z", 0xF4F0F6, 0xB8AAB2), ("M8 55H46V61H8Z", 0xF4F0F6, 0xB8AAB2),
        mark ?? ("M17 28H37V44H17Z", 0xFFF6EA),
    ]);

    /// <summary>Not everybody can tell the inks by their colours, so the bottle bears its element's sign.</summary>
    static Sticker Ink(Elements.Type element)
    {
        var tone = ElementTone.Of(element);
        // The element's colours are text of hexadecimal digits, while a piece wants a number:
        // "FF8040" becomes 0xFF8040. A leading # would throw.
        uint Of(string digits) => Convert.ToUInt32(digits, 16);
        // The ink is two plain marks, the lower one covering the first from 46 down, so the darker
        // or lighter foot needs no gradient and no outline. The sign comes from the grid of 64 and
        // not from around zero, so 17, 26 is its upper left corner: 64 * 0.47 is about 30, which
        // puts its middle at 32, that of the bottle.
        return new(Blue,
            ("M24 12H40V22C48 23 55 28 55 36V52C55 57 52 60 47 60H17C12 60 9 57 9 52V36C9 28 16 23 24 22Z", 0xFFFFFF, 0xDDE8F6),
            new("M13 38C22 34 42 42 51 38V51C51 55 49 56 46 56H18C15 56 13 55 13 51Z", Of(tone.IconTop)), new("M13 46H51V51C51 55 49 56 46 56H18C15 56 13 55 13 51Z", Of(tone.IconFoot)),
            ("M21 4H43V14H21Z", 0xB97A4C, 0x7E4A2A), ("M17 32C18 29 20 27.5 23 27", 0xFFFFFF, 3.5f),
            At(SkillSigns.Drawn($"elements/{element.ToString().ToLowerInvariant()}"), 17, 26, Of(tone.Rim), 0.47f));
    }

    /// <summary>
    /// The white block lies first and shows only where the cover, shifted to the left and up,
    /// leaves it free. The star sits at 32, 28, midway between the spine's line at 15 and the
    /// cover's edge at 50.
    /// </summary>
    static Sticker Book(uint tone, uint top, uint low, Piece? mark = null) =>
        new(tone, ("M16 8H56V50H16Z", 0xFFFFFF, 0xE6DCD2), ("M8 6H50V50H14C10 50 8 52 8 55Z", top, low),
        ("M8 55C8 52 10 50 14 50H54V58H14C10 58 8 57 8 55Z", 0xFFFDF4, 0xF2E6D6), ("M15 8V49", 0xFFFFFF, 2.5f), mark ?? At(star, 32, 28, 0xFFFDF0));

    /// <summary>
    /// The notches are half circles: their ends at 26 and 39 are 13 apart, twice the radius of 6.5,
    /// and the sweep flag 0 turns them inwards. Another lens should be drawn around 32.5, 34, as
    /// the round one is.
    /// </summary>
    static Sticker Ticket(uint tone, uint top, uint low, Piece? lens = null) =>
        new(tone, ("M6 14H58V26A6.5 6.5 0 0 0 58 39V51H6V39A6.5 6.5 0 0 0 6 26Z", top, low), ("M20 25H26L28 21H37L39 25H45V44H20Z", 0xFFFDF4),
        lens ?? new("M32.5 28A6 6 0 1 1 32.4 28Z", low), ("M14 19V22M14 27V30M14 35V38M14 43V46M51 19V22M51 27V30M51 35V38M51 43V46", 0xFFFDF4, 2.2f));

    /// <summary>
    /// Sack and gathered top meet at a height of 20, and the ribbon from 17 to 24 hides that seam,
    /// so it has to follow both.
    /// </summary>
    static Sticker Bag(uint tone, uint top, uint low) =>
        new(tone, ("M20 20C4 32 4 60 14 60H50C60 60 60 32 44 20Z", top, low), ("M18 6L26 10L32 5L38 10L46 6L43 20H21Z", top, low),
        ("M18 17H46V24H18Z", 0xFFF6E0, 0xFFD98E), At(star, 32, 42, 0xFFFDF0, 1.35f));

    /// <summary>A drawing around zero, moved to its place.</summary>
    static Piece At(string path, float x, float y, uint color, float size = 1)
    {
        using var parsed = SkiaSharp.SKPath.ParseSvgPathData(path)!;
        using var moved = new SkiaSharp.SKPathBuilder();
        // Scaling comes before the move, so x and y are not enlarged. For the star on a bag, the
        // tip at 0, -9 goes to 0, -12.15 and then to 32, 29.85.
        moved.AddPath(parsed, SkiaSharp.SKMatrix.CreateScaleTranslation(size, size, x, y));
        using var placed = moved.Detach();
        // A piece keeps its path as text, which Sticker parses again when it paints. With a single
        // colour the result is a plain mark, without outline or white edge.
        return new(placed.ToSvgPathData(), color);
    }
}
