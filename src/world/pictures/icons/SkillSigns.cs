/*
 * Turns an asset's name into a finished bitmap. Paint by name splits the name with a pattern, and
 * its prefix chooses a leader's sign, a small round badge or a large skill picture. These go
 * through the other Paint, which scales the canvas so that they can be drawn on a grid of 64, and
 * end in Sign, which fills the outlines. The outlines come from the table of signs or, through
 * Drawn, from the program's own art for weapons and elements.
 */
using System.Text.RegularExpressions;
using SkiaSharp;
using static Tessin.World.Tones;

namespace Tessin.World;

/// <summary>Pictures of skills: white ones that the game tints, and small round ones for what comes with them.</summary>
static partial class SkillSigns
{
    /// <summary>
    /// A path appended to one of these, as the cross is to the heart in RecoverHp, is cut out of
    /// it, because Sign leaves overlaps empty.
    /// </summary>
    const string
        shield = "M32 5L55 13V31C55 45 45 55 32 60C19 55 9 45 9 31V13Z", heart = "M32 58C10 42 5 30 7 20C10 7 25 5 32 17C39 5 54 7 57 20C59 30 54 42 32 58Z",
        up = "M32 5L56 30H42V58H22V30H8Z", down = "M32 59L56 34H42V6H22V34H8Z", upTwice = "M32 4L56 27V40L32 18L8 40V27ZM32 27L56 50V62L32 40L8 62V50Z",
        downTwice = "M32 60L56 37V24L32 46L8 24V37ZM32 37L56 14V2L32 24L8 2V14Z";

    /// <summary>
    /// Read while the table below is being filled, so it must not lean on a static field declared
    /// further down, which would still be null then.
    /// </summary>
    static string Sword => Drawn("weapons/sword");

    /// <summary>Signs on a grid of 64. Holes are where two parts overlap.</summary>
    static readonly Dictionary<string, string> signs = new()
    {
        ["Attack"] = Sword, ["Guard"] = shield, ["RecoverHp"] = heart + "M27 20H37V29H46V39H37V48H27V39H18V29H27Z",
        // A blade through the shield, a heart that fills, a broken one.
        ["ArmorPiercingAttack"] = "M29 5L9 13V31C9 45 19 55 28 59L34 42L24 32L34 22ZM37 6L55 13V31C55 45 45 54 35 59L43 40L33 31L42 20Z",
        ["AbsorptionAttack"] = heart + "M27 14H37V32H47L32 48L17 32H27Z",
        ["SelfDamageAttack"] = "M29 20L22 30L32 38L26 53C9 40 5 30 7 20C10 8 23 6 29 15ZM36 14C42 6 54 8 57 20C59 30 53 41 34 56L41 37L31 29Z",
        ["ReleaseBuffs"] = "M32 5L56 30H42V38L22 58V30H8ZM42 46V58H30Z",
        ["ReleaseDebuffs"] = "M26 8L31 25L48 30L31 35L26 52L21 35L4 30L21 25ZM49 4L51.5 12L59 14.5L51.5 17L49 25L46.5 17L39 14.5L46.5 12ZM48 40L50.5 48L58 50.5L50.5 53L48 61L45.5 53L38 50.5L45.5 48Z",
        ["Interrupt"] = "M6 8L30 32L6 56ZM32 8L56 32L32 56Z",
        ["Revive"] = "M32 60C16 48 12 40 13 32C15 22 27 21 32 30C37 21 49 22 51 32C52 40 48 48 32 60ZM32 3C44 3 50 7 50 11C50 15 44 19 32 19C20 19 14 15 14 11C14 7 20 3 32 3ZM32 8C25 8 21 9.5 21 11C21 12.5 25 14 32 14C39 14 43 12.5 43 11C43 9.5 39 8 32 8Z",
        // A reel of film.
        ["MemorialBurst"] = "M32 3A29 29 0 1 1 31.9 3ZM32 8A6.5 6.5 0 1 1 31.9 8ZM48.6 20A6.5 6.5 0 1 1 48.5 20ZM42.3 39.7A6.5 6.5 0 1 1 42.2 39.7ZM21.7 39.7A6.5 6.5 0 1 1 21.6 39.7ZM15.4 20A6.5 6.5 0 1 1 15.3 20ZM32 28A4 4 0 1 1 31.9 28Z",
        ["Buff"] = upTwice, ["Debuff"] = downTwice, ["Atk"] = Sword, ["Def"] = shield,
        ["InvalidDamage"] = shield + "M32 16L36.5 26L47 27L39 34.5L41.5 45L32 39.5L22.5 45L25 34.5L17 27L27.5 26Z",
        ["Immortal"] = "M32 26C38 14 60 12 60 32C60 52 38 50 32 38C26 50 4 52 4 32C4 12 26 14 32 26ZM26 32C22 24 12 24 12 32C12 40 22 40 26 32ZM38 32C42 40 52 40 52 32C52 24 42 24 38 32Z",
        ["Provocation"] = "M22 6H30C30 20 22 30 6 30V22C16 22 22 16 22 6ZM42 6H34C34 20 42 30 58 30V22C48 22 42 16 42 6ZM22 58H30C30 44 22 34 6 34V42C16 42 22 48 22 58ZM42 58H34C34 44 42 34 58 34V42C48 42 42 48 42 58Z",
        ["AutoRecoverHp"] = "M32 48C18 38 15 31 16 25C18 17 28 16 32 24C36 16 46 17 48 25C49 31 46 38 32 48ZM32 2A30 30 0 0 1 62 32L54 32A22 22 0 0 0 32 10ZM32 62A30 30 0 0 1 2 32L10 32A22 22 0 0 0 32 54ZM50 30H66L58 40ZM-2 34H14L6 24Z",
        ["Paralysis"] = "M38 3L12 36H28L23 61L52 26H35Z", ["Sleep"] = "M6 26H34V33L18 50H35V58H5V51L21 34H6ZM38 4H59V10L48 22H59V29H37V23L48 11H38Z",
        ["Sealed"] = "M10 28H54V58H10ZM18 28V20C18 11 24 5 32 5C40 5 46 11 46 20V28H38V20C38 16 36 13 32 13C28 13 26 16 26 20V28ZM32 36A4.5 4.5 0 0 1 34 44L36 52H28L30 44A4.5 4.5 0 0 1 32 36Z",
        ["Poison"] = "M32 4C48 4 58 14 58 28C58 37 54 42 47 45V58H17V45C10 42 6 37 6 28C6 14 16 4 32 4ZM21 22A7 7 0 1 1 20.9 22ZM43 22A7 7 0 1 1 42.9 22ZM32 37L36 44H28ZM26 51H29V58H26ZM35 51H38V58H35Z",
        ["Drop"] = "M8 27H56V56H8ZM10 23C10 12 16 8 24 8H40C48 8 54 12 54 23ZM27 24H37V36H27Z",
        ["Gold"] = "M32 4A28 28 0 1 1 31.9 4ZM32 15L36.7 26L48 27L39.5 35L42 47L32 41L22 47L24.5 35L16 27L27.3 26Z",
    };

    /// <summary>The sign that the program shows for a weapon or an element.</summary>
    public static string Drawn(string name) => Way().Match(Tessin.Art.Read(name)).Groups[1].Value;

    /// <summary>
    /// Captures the path data of the first path that directly follows an opening g tag; later paths
    /// are ignored. Without such a pair Drawn returns an empty string, not an error.
    /// </summary>
    [GeneratedRegex("<g [^>]*><path d=\"([^\"]+)")]
    private static partial Regex Way();

    /// <summary>
    /// The order is the numbering: asset names count from 1, so leader number 2 is Atk and weapon
    /// number 3 is gun. Inserting an entry in the middle would shift the pictures after it.
    /// </summary>
    static readonly string[] leaders = ["RecoverHp", "Atk", "Def", "MemorialBurst", "Paralysis", "Sleep", "Sealed", "Poison", "Drop", "Gold"],
    weapons = ["sword", "ax", "gun", "dagger", "claw", "sickle"];

    /// <summary>
    /// The lazy second group leaves the endings to the groups after it.
    /// "skills_icons_base_weapon_1_weapon3_all" gives "1", power "3" and "_all", thus a sword with
    /// two arcs and the three dots.
    /// </summary>
    [GeneratedRegex("^(leaderskills_icons|skills_icons_sub|skills_icons_base_common|skills_icons_base_weapon)_(.+?)(?:_weapon(\\d+))?(_all)?$")]
    private static partial Regex Name();

    /// <summary>A picture by its asset's name.</summary>
    public static SKBitmap Paint(string name)
    {
        var parts = Name().Match(name).Groups;
        var what = parts[2].Value;
        // A name outside the pattern has empty groups, reaches the last arm and fails there in
        // int.Parse. Weapon names need their "_weapon" number for the same reason, while common
        // ones have power 1 and so no arc.
        return parts[1].Value switch
        {
            "leaderskills_icons" => Paint(96, c => Sign(c, signs[leaders[int.Parse(what) - 1]], SKColors.White)),
            "skills_icons_sub" => Sub(what),
            "skills_icons_base_common" => Base(signs[what], 1, parts[4].Success),
            _ => Base(Drawn($"weapons/{weapons[int.Parse(what) - 1]}"), int.Parse(parts[3].Value), parts[4].Success),
        };
    }

    /// <summary>White, with a fold of shade, an arc for each step of power, and three dots when it reaches everybody.</summary>
    static SKBitmap Base(string sign, int power, bool all) => Paint(176, c =>
    {
        using var arc = Sticker.Line(SKColors.White.Fade(0.55f), 2.6f);
        // Arcs lie on the left, 30 degrees to either side of the middle, each 4.5 further in than
        // the last. Power 3 draws two, with radii 29 and 24.5.
        for (var i = 0; i < power - 1; i++) c.DrawArc(new(3 + i * 4.5f, 3 + i * 4.5f, 61 - i * 4.5f, 61 - i * 4.5f), 150, 60, false, arc);
        if (all)
            foreach (var x in (ReadOnlySpan<int>)[20, 32, 44])
            {
                using var dot = new SKPaint { Color = SKColors.White, IsAntialias = true };
                c.DrawCircle(x, 59, 4, dot);
            }
        c.Save();
        // With dots below, the sign is smaller and higher: 64 * 0.68 = 43.5 units around 27 end
        // near 49, clear of the dots, which begin at 55.
        var size = all ? 0.68f : 0.80f;
        c.Translate(32, all ? 27 : 32);
        c.Scale(size);
        c.Translate(-32, -32);
        Sign(c, sign, SKColors.White);
        c.Restore();
        using var fold = new SKPathBuilder();
        fold.MoveTo(64, 0);
        fold.LineTo(64, 64);
        fold.LineTo(0, 64);
        using var half = fold.Detach();
        // SrcATop darkens just what is already painted and leaves the ground transparent, so the
        // fold has to come after sign, arcs and dots.
        using var shade = new SKPaint { Color = SKColors.Black.Fade(0.16f), BlendMode = SKBlendMode.SrcATop, IsAntialias = true };
        c.DrawPath(half, shade);
    });

    /// <summary>A round badge: coral for what helps, blue for what hinders; the element or sign in its middle, an arrow for more or less.</summary>
    static SKBitmap Sub(string name) => Paint(80, c =>
    {
        // "DebuffAtkDown" splits into Debuff and "AtkDown"; the ending gives the arrow, and "Atk"
        // remains as the key of the sign.
        string kind = name.StartsWith("Buff", StringComparison.Ordinal) ? "Buff" : name.StartsWith("Debuff", StringComparison.Ordinal) ? "Debuff" : "",
        what = name[kind.Length..];
        var (top, low) = kind switch { "Buff" => (Hex(0xFF98A6), Hex(0xE04463)), "Debuff" => (Hex(0x8CB6F8), Hex(0x3F6CC4)), _ => (Hex(0x9A7E94), Hex(0x5A4254)) };
        var arrow = kind == "" ? null : what.EndsWith("Up", StringComparison.Ordinal) ? up : what.EndsWith("Down", StringComparison.Ordinal) ? down : null;
        // Both words go wherever they stand, with case respected, so Interrupt stays whole. A sign
        // with "Up" or "Down" in its key could not be found from here.
        what = what.Replace("Up", "").Replace("Down", "");
        using var white = new SKPaint { Color = SKColors.White, IsAntialias = true };
        // The gradient runs from 5 to 59, exactly the height of the inner circle, 32 - 27 to 32 +
        // 27.
        using var face = new SKPaint { IsAntialias = true, Shader = SKShader.CreateLinearGradient(new(0, 5), new(0, 59), [top, low], SKShaderTileMode.Clamp) };
        c.DrawCircle(32, 32, 31, white);
        c.DrawCircle(32, 32, 27, face);
        // "FireDamage" is no sign, so it loses its last six letters and becomes "elements/fire".
        // InvalidDamage ends alike but has a sign of its own, hence the second test.
        var element = what.EndsWith("Damage", StringComparison.Ordinal) && !signs.ContainsKey(what);
        Small(element ? Drawn("elements/" + what[..^6].ToLowerInvariant()) : signs[what], arrow == null ? 32 : 27, arrow == null ? 32 : 27, 0.60f, SKColors.White);
        if (arrow == null) return;
        c.DrawCircle(49, 49, 14.5f, white);
        Small(arrow, 49, 49, 0.36f, low);

        void Small(string sign, float x, float y, float size, SKColor color)
        {
            c.Save();
            c.Translate(x, y);
            c.Scale(size);
            c.Translate(-32, -32);
            Sign(c, sign, color);
            c.Restore();
        }
    });

    static void Sign(SKCanvas c, string sign, SKColor color)
    {
        using var parsed = SKPath.ParseSvgPathData(sign)!;
        // Even-odd filling makes holes where two parts of a path overlap, whichever way they are
        // drawn.
        using var holes = new SKPathBuilder(parsed) { FillType = SKPathFillType.EvenOdd };
        using var path = holes.Detach();
        using var paint = new SKPaint { Color = color, IsAntialias = true };
        c.DrawPath(path, paint);
    }

    static SKBitmap Paint(int size, Action<SKCanvas> paint)
    {
        var picture = new SKBitmap(size, size, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var canvas = new SKCanvas(picture);
        canvas.Clear(SKColors.Transparent);
        // One unit is 1.25 pixels on a badge of 80 and 2.75 on a picture of 176, so the same
        // outlines serve each size.
        canvas.Scale(size / 64f);
        paint(canvas);
        return picture;
    }
}
