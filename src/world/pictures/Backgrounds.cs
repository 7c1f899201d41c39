/*
 * Paints the picture of a place from its number: first a finished drawing, for the places that
 * have one, then what is added in code. Paint makes the bitmap, lays the drawing down at full
 * size, scales the canvas to drawing units and hands it to Add, which picks the calls for that
 * place. Those calls paint straight onto the canvas, so what Add returns only serves to chain them
 * and Paint ignores it. The caller owns the bitmap. A number without a line in Add ends in an
 * exception.
 */
using SkiaSharp;
using static Tessin.World.Tones;

namespace Tessin.World;

/// <summary>The places of stories and screens, by the numbers of `places.tsv`, as upright pictures.</summary>
static class Backgrounds
{
    /// <summary>
    /// These two and h describe one picture at two scales: 1080 / 720 = 1.5 and 1920 / 1.5 = 1280.
    /// Change one and the others must follow.
    /// </summary>
    public const int Width = 1080, Height = 1920;

    /// <summary>The height of the same picture when it is 720 wide.</summary>
    const float h = 1280;

    /// <summary>
    /// A change here reaches the places 7, 13, 18, 20, 25 and 28.
    /// </summary>
    static readonly SKColor lamp = Hex(0xFFE2A8);

    public static SKBitmap Paint(int place)
    {
        var picture = new SKBitmap(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var canvas = new SKCanvas(picture);
        // Several numbers share a drawing and differ in what Add lays over it: 1 is the shop as
        // drawn, 20 the same shop shaded, with rain. Null means that Add paints the whole picture.
        // A number named here still needs a line in Add, even if that only returns s, as for 1, 5
        // and 21.
        var drawing = place switch { 1 or 20 => "shop", 2 or 22 or 23 => "street", 5 or 35 => "field", 21 => "town", _ => null };
        if (drawing != null)
        {
            // The drawing becomes a PNG of the picture's exact size, so it goes onto the canvas
            // pixel for pixel.
            using var drawn = SKBitmap.Decode(Engine.SvgArt.ToPng(Art.Read("backgrounds/" + drawing), Width, Height));
            canvas.DrawBitmap(drawn, 0, 0, SKSamplingOptions.Default);
        }
        // Has to follow the drawing, which is already in pixels and would come out too large. From
        // here on the numbers count in units of 720 by 1280: a height of 960 falls on pixel row
        // 1440.
        canvas.Scale(Width / Scenery.W);
        // The number of the place also serves as the seed of its scenery.
        Add(new(canvas, h, place) { Depth = 0.28f }, place);
        return picture;
    }

    /// <summary>
    /// Each line paints from back to front, so the order of its calls is the order of the layers:
    /// in 23 the shade comes before the lanterns and leaves them bright, while after them it would
    /// dim them too. Places 30 and 31 share a line: only in 31 is the cherry open, with 70 petals
    /// in the air where 30 has 0.
    /// </summary>
    static Scenery Add(Scenery s, int place) => place switch
    {
        1 or 5 or 21 => s,
        2 => s.ShopSign(),
        3 => s.Sky(Hex(0x6FBCEE), Hex(0xDDF3FA), Hex(0xFFF0D8))
            .Soft(5, b => b.Clouds(230, 90, SKColors.White, Hex(0xCFE4F4)).Houses(760, 420, Hex(0xF6DDBE), Hex(0xC8705E), Hex(0xFFF3C4), 4))
            .Awnings(640, Hex(0xF0707E), Hex(0x2FB6A5), Hex(0xF2B040)).Paving(800, Hex(0xF0D8B8), Hex(0xC49C74)).Flags(330, 90),
        4 => s.Sky(Hex(0xE8D8EC), Hex(0xCDB6D8)).Floor(930, Hex(0xC89A78), Hex(0x94644A)).Backdrop(Hex(0xFFF6EE), Hex(0xF6D9D2)).Softbox(64, 250, -1).Softbox(656, 290, 1)
            .Tripod(566, 830),
        6 => s.Scaled(b => b.Forest(Hex(0xFFF6C4))).Grass(920, Hex(0x6FB85E), Hex(0x9AD87A)).Path(900, 340, Hex(0xE6CE9A), Hex(0xC8A468))
            .Drift(26, 9, default, Scenery.Leaf, Hex(0xC4E88A), Hex(0x8CD08A)),
        7 => s.Scaled(b => b.ClockShop()).Counter(900, Hex(0xA8704A)).Glow(360, 240, 480, lamp, 0.4f),
        8 => s.Scaled(b => b.Library(Hex(0xFFC98A))).Floor(1020, Hex(0xA86E4C), Hex(0x6C4030)).Ladder(520, 120, 1080).Rays(660, 100, Hex(0xFFE0A8), 0.35f, 5, 100, 150),
        9 => s.Scaled(b => b.Bakery()).Floor(1040, Hex(0xC08A5C), Hex(0x80523A)).Oven(200, 760),
        10 => s.Field(Hex(0x74C0F0), Hex(0xE8F6E8), SKColors.White, Hex(0xCFE4F4)),
        34 => s.Field(Hex(0x7C92B0), Hex(0xC4D4DC), Hex(0xB4C2D2), Hex(0x8698B0)).Shaded(Hex(0xC4D0E4)).Shower(),
        35 => s.Above(468, b => b.Rainbow(360, 500, 330)),
        26 => s.Sky(Hex(0x74C0F0), Hex(0xE8F6E8)).Soft(5, b => b.Clouds(180, 100, SKColors.White, Hex(0xCFE4F4)).Ridge(640, 70, 5, Hex(0x9CCB8A), Hex(0x7DB46E), 4))
            .Pumpkin(360, 610, 400).Rows(800, Hex(0x8A5E3E), Hex(0x6CB858)),
        11 => s.Scaled(b => b.Stage(Hex(0xC03A58), Hex(0xFFE2C0))).Floor(990, Hex(0xB87850), Hex(0x6A3A30)).Footlights(1010),
        12 => s.Sky(Hex(0xBFDDF8), Hex(0xEEF4F4)).Soft(5, b => b.Ridge(700, 90, 5, Hex(0x9CCB9A), Hex(0x78AE84), 8).Ridge(800, 40, 7, Hex(0x8CC282), Hex(0x64A06C), 8))
            .Pond(950, 190).Trellis(Hex(0x8A6248)).Wisteria(24, Hex(0xA47ADA)).Drift(40, 8, default, Scenery.Petal, Hex(0xC9A4F0), Hex(0xE6D2FA)),
        13 => s.Sky(Hex(0x34406E), Hex(0x8C94C4), Hex(0xD8C8DC)).Soft(4, b => b.Houses(800, 480, Hex(0x8A7EA4), Hex(0xF2F6FF), Hex(0xFFE09A), 4))
            .Ground(800, Hex(0xEEF3FF), Hex(0xB4C0E0)).Path(820, 360, Hex(0xDCE4F8), Hex(0xA8B4D8)).Posts(820, lamp)
            .Drift(120, 8, default, Scenery.Ball, SKColors.White, Hex(0xE4ECFF)),
        14 => s.Sky(Hex(0x6A5AA8), Hex(0xF08C7C), Hex(0xFFD890)).Glow(360, 660, 520, Hex(0xFFE6A0)).Disc(360, 664, 66, Hex(0xFFF4CC))
            .Soft(4, b => b.Clouds(250, 80, Hex(0xF8A898), Hex(0xC07AA0)).Houses(744, 150, Hex(0x7A4E7E), Hex(0x5A3868), Hex(0xFFD890), 9))
            .River(744, 1060, Hex(0xF6A884), Hex(0x6C5AA4)).Ground(1060, Hex(0x6A5A7A), Hex(0x3E3458)).Grass(1070, Hex(0x584A70), Hex(0x7A648E)),
        15 => s.Sky(Hex(0xB9825A), Hex(0x8E5C3C)).Planks(Hex(0x7A4A30)).Chart(),
        16 => s.Sky(Hex(0x161A48), Hex(0x3E3478), Hex(0x8A4A78)).Stars(90, Hex(0xFFF4D0), 0.4f).Firework(190, 230, 150, Hex(0xFF7A9A), Hex(0xFFF0C0))
            .Firework(520, 330, 120, Hex(0x7AC8FF), Hex(0xF0FFFF)).Firework(400, 130, 80, Hex(0xFFD060), Hex(0xFFFFE0))
            .Stalls(760, Hex(0xE0485C), Hex(0x2FA89C), Hex(0xE89A30)).Paving(780, Hex(0x8A5A6C), Hex(0x32244C)).Glow(360, 800, 460, Hex(0xFFB070), 0.45f)
                .Lanterns(440, 34, 8, Hex(0xFF8A4A), 30),
        17 => s.Scaled(b => b.NightRoofs(Hex(0xFFD98A))).Tiles(960, Hex(0x5A5290), Hex(0x2E2858)),
        18 => s.Sky(Hex(0x7A5A48), Hex(0x3E2C34)).Rays(650, -40, Hex(0xFFE2A8), 0.5f, 7, 95, 150).Gear(170, 300, 190, 14, Hex(0xC8924A))
            .Gear(520, 180, 130, 11, Hex(0x9A7A6A)).Gear(470, 560, 210, 16, Hex(0xD9A85A)).Gear(110, 700, 120, 10, Hex(0x8C98AC)).Floor(960, Hex(0x94684A), Hex(0x4E3430))
            .Bokeh(20, 0, 900, 14, lamp),
        19 => s.Sky(Hex(0x0E1440), Hex(0x2C3480), Hex(0x7A6AB8)).MilkyWay().Stars(190, Hex(0xFFF6DC), 0.75f)
            .Soft(4, b => b.Ridge(880, 90, 4, Hex(0x2E3C6E), Hex(0x1E2A50))).Ridge(1040, 120, 3, Hex(0x2C5A64), Hex(0x16324A)).Grass(1040, Hex(0x28505C), Hex(0x44808A)),
        22 => s.ShopSign().Blinds().Broom(152, 560),
        23 => s.Shaded(Hex(0x8A7CBC)).ShopSign().Alight().Lanterns(470, 10, 9, Hex(0xFFB05A), 13),
        24 => s.Sky(Hex(0x6A5AA8), Hex(0xF08C7C), Hex(0xFFD890)).Glow(360, 600, 520, Hex(0xFFE6A0)).Disc(360, 604, 70, Hex(0xFFF4CC))
            .Soft(4, b => b.Clouds(230, 80, Hex(0xF8A898), Hex(0xC07AA0)).Ridge(760, 60, 7, Hex(0x7A5A78), Hex(0x4A3A5C), 14).Ridge(840, 50, 9, Hex(0x54486A), Hex(0x342C4C), 18))
            .Railing(800, Hex(0x9A6448)).Hoard(360, 960),
        25 => s.Sky(Hex(0x161A48), Hex(0x3A3C84), Hex(0x7A6AA8)).Stars(120, Hex(0xFFF4D0), 0.5f)
            .Soft(4, b => b.Ridge(800, 160, 3.4f, Hex(0x3A4478), Hex(0x232C56), 12)).Lookout(360, 470, lamp).Ridge(880, 60, 8, Hex(0x24305A), Hex(0x161E40), 16),
        27 => s.Sky(Hex(0x3C4468), Hex(0x5A5E84), Hex(0x2C3050)).Window(300, 330, 120, 300, Hex(0x2C2E4C), Hex(0xB8C4E8)).Masonry(Hex(0x262A48)).Floor(960, Hex(0x5A5470), Hex(0x34304C)),
        28 => s.Sky(Hex(0x9A6A5C), Hex(0xE0A878), Hex(0x7A5054)).Window(300, 330, 120, 300, Hex(0x6A4438), Hex(0x4A5488)).Masonry(Hex(0x7A4A40)).Floor(960, Hex(0xB87C58), Hex(0x7A4C40))
            .Glow(360, 560, 620, lamp, 0.8f),
        29 => s.Sky(Hex(0x6FBCEE), Hex(0xDDF3FA), Hex(0xFFF0D8)).Soft(5, b => b.Clouds(230, 90, SKColors.White, Hex(0xCFE4F4))).ClockTower(360, 288)
            .Soft(5, b => b.Houses(760, 300, Hex(0xF6DDBE), Hex(0xC8705E), Hex(0xFFF3C4), 4)).Awnings(640, Hex(0xF0707E), Hex(0x2FB6A5), Hex(0xF2B040))
            .Paving(800, Hex(0xF0D8B8), Hex(0xC49C74)).Onlookers(900),
        30 or 31 => s.Sky(Hex(0x8CCBF2), Hex(0xE6F4F6), Hex(0xFFF2EC)).Soft(5, b => b.Clouds(170, 90, SKColors.White, Hex(0xD6E6F4)).Houses(800, 90, Hex(0xF6DDBE), Hex(0xC8705E), Hex(0xFFF3C4), 9)
                .Ridge(800, 40, 5, Hex(0xF8C8D4), Hex(0xEFB4C6), 16)).Ridge(850, 50, 3, Hex(0x9AD07A), Hex(0x6CA85A)).Cherry(350, 885, 540, isOpen: place == 31)
            .Cushions(938, Hex(0xF2B040), Hex(0x2FB6A5), Hex(0xF4F0FF), Hex(0x8A7CD0), Hex(0xF28AA4)).Drift(place == 31 ? 70 : 0, 8, default, Scenery.Petal, Hex(0xFFC4D6), Hex(0xFFE6EE)),
        32 => s.SnowyEvening(),
        33 => Sunrise(s),
        // The lights are out, rain runs down the window.
        20 => s.Shaded(Hex(0x7A88B4)).Glow(360, 420, 240, Hex(0xC8DCF8), 0.4f).Rain(new(232, 200, 492, 560)).Glow(90, 60, 300, lamp, 0.5f).Glow(640, 60, 300, lamp, 0.5f),
        _ => throw new InvalidDataException($"Nobody draws place {place} yet: it wants a line here."),
    };

    /// <summary>The hill of 19, whose stars fade.</summary>
    static Scenery Sunrise(Scenery s)
    {
        // A second scenery on the same canvas, with 19 as its seed instead of 33 and the star
        // numbers of place 19. Its dark sky and stars go to the bottom. Depth is copied so that
        // both sceneries agree.
        var hill = new Scenery(s.Canvas, h, 19) { Depth = s.Depth }.Sky(Hex(0x2C3A86)).Stars(190, Hex(0xFFF6DC), 0.75f);
        // The morning sky goes over the stars. Its first colour is faded to 0.75 and lets a
        // quarter of what lies below through; the other three are opaque and hide it.
        s.Sky(Hex(0x4A5AA8).Fade(0.75f), Hex(0xC894B4), Hex(0xFFC890), Hex(0xFFE6B0)).Glow(604, 770, 620, Hex(0xFFE2A0)).Rays(604, 790, Hex(0xFFF0C8), 0.45f, 13, 180, 360)
            .Disc(604, 800, 64, Hex(0xFFFBE4));
        // Goes on with hill, not with s, to keep the seed of 19. Ridges and grass come over the
        // sun, and their heights repeat those in the line for 19: change them in both.
        return hill.Soft(4, b => b.Ridge(880, 90, 4, Hex(0xB87A94), Hex(0x7A5A88))).Ridge(1040, 120, 3, Hex(0x8A8A62), Hex(0x3E5A58)).Grass(1040, Hex(0x5C7A58), Hex(0xE0C880));
    }
}
