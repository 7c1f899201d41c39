/*
 * Paints the title's logo, photographs the heroines for it and hands the finished PNG data to the
 * output as built-in textures. Step paints the word mark once and then works on the heroines in
 * parallel; each gets one actor, which Studio photographs in three stances. A stance yields a full
 * picture and two overlays, for the blink and for the talking mouth, which Change cuts out by
 * comparing shots that differ in the expression alone. They share one size, so an overlay fits its
 * picture pixel by pixel.
 */
using Engine;
using SkiaSharp;
using static Tessin.World.Tones;

namespace Tessin.World;

/// <summary>
/// The title's word mark, and the heroines who stand before the shop there. They belong to the program, since the title is
/// seen before anything has been downloaded.
/// </summary>
static class TitlePictures
{
    /// <summary>As wide and high as a heroine appears on the title; a metre has 900 units there.</summary>
    const int width = 760, height = 1060;
    /// <summary>
    /// A float, so that height / metre keeps its fraction: 1060 / 900 is about 1.18 metres, where
    /// whole numbers would give 1.
    /// </summary>
    const float metre = 900;

    /// <summary>In the middle she greets the player; at the sides her hands have room on the outside only.</summary>
    static readonly (string Name, Func<Heroine, Pose> Pose, Func<Heroine, Expression> Face)[] stances =
    [
        ("Front", _ => Stances.Idle(Manner.Clasped), _ => Expression.Delight with { Cheek = true }),
        ("Left", _ => Stances.Idle(Manner.Waving, -1), h => Awake(h.Mood)),
        ("Right", h => Stances.Idle(h.Manner), h => Awake(h.Mood)),
    ];

    /// <summary>Eyes are what one sees first.</summary>
    static Expression Awake(Expression mood) => mood.Lid == Expression.Smile.Lid ? Expression.Gentle with { Cheek = true } : mood;

    public static Step Step => new("title", output =>
    {
        var logo = WordMark().ToPng();
        output.BuiltIn(b => b.AddTexture("Textures/Title/Logo", logo));
        // Comparing and encoding run side by side, while the shots go through OnMainThread,
        // because Studio needs the thread that owns the window.
        Parallel.ForEach(Cast.Ids, id => Heroine(id, output));
    })
    { Code = ["pictures/TitlePictures", "pictures/Actor", "pictures/Studio", "pictures/Lettering", "pictures/CardScene", "figures", "motion"] };

    static void Heroine(int id, Output output)
    {
        var heroine = Cast.Get(id);
        var actor = new Actor(heroine.Make(World.Heroine.EverydayNo, Quality.Still), heroine.Size);
        foreach (var (name, pose, face) in stances)
        {
            // Chosen once and shared by the three shots below, so that their differences lie in
            // the face and the overlays stay small.
            var (stance, usual) = (pose(heroine), face(heroine));
            using var open = Take(usual);
            // LidR is cleared as well, so that no value of the usual face stays beside the new
            // Lid.
            using var closed = Take(usual with { Lid = Expression.Asleep.Lid, LidR = null });
            // The overlay lives on the difference from the usual mouth: a laugh drops to a smile,
            // another mouth changes to A.
            using var speaking = Take(usual with { Mouth = usual.Mouth == MouthKind.Laugh ? MouthKind.Smile : MouthKind.A });
            using var whole = new SKBitmap(open.Info);
            using (var c = new SKCanvas(whole))
            {
                c.Clear(SKColors.Transparent);
                // The ground goes into the full picture alone. The overlays are made from the bare
                // shots and so carry none of it.
                CardPainter.Ground(c, open, Hex(0xFFF4DC));
                c.DrawBitmap(open, 0, 0, SKSamplingOptions.Default);
            }
            Add("", whole);
            Add("Blink", Change(open, closed));
            Add("Talk", Change(open, speaking));

            // The view is about 1.18 metres high for each heroine, and its upper edge lies at 1.52
            // times her size. At size 1 the camera looks at 1.52 - 0.59 = 0.93 metres and sees
            // from about 0.34 up to 1.52.
            SKBitmap Take(Expression expression) =>
                output.OnMainThread(() => Studio.Take(width, height, new(new(0, 1.52f * actor.Size - height / metre / 2, 0), 0, 1, height / metre), new(-0.5f, 0.8f, 0.6f),
                camera => actor.Enter(stance, expression, camera, holds: false)));
            void Add(string part, SKBitmap picture)
            {
                // Encoded before the callback, which then holds finished data and doesn't depend
                // on a bitmap that is disposed when the stance is done. With an id of 3, the left
                // stance gives 3Left, 3LeftBlink and 3LeftTalk.
                var file = picture.ToPng();
                output.BuiltIn(b => b.AddTexture($"Textures/Title/{id}{name}{part}", file));
            }
        }
    }

    /// <summary>Only what differs from a picture, to be laid over it.</summary>
    static SKBitmap Change(SKBitmap from, SKBitmap to)
    {
        // No two pictures are quite the same.
        const int tremble = 12;
        // The pixels lie row by row, (x, y) at y * width + x, so both pictures must measure width
        // by height. The result starts out transparent, and unchanged places stay so.
        var (before, after, result) = (from.Pixels, to.Pixels, new SKColor[width * height]);
        // The margin of two keeps the block of 5 by 5 pixels below inside the array: at y = 2 it
        // begins in row 0, at y = height - 3 it ends in the last row.
        for (var y = 2; y < height - 2; y++)
            for (var x = 2; x < width - 2; x++)
            {
                // The three colour differences are added up: 5 + 4 + 2 = 11 is passed over, 12
                // counts as a change.
                var (a, b) = (before[y * width + x], after[y * width + x]);
                // Nothing at her edges changes, but there the colours are vague.
                if (a.Alpha < 255 || Math.Abs(a.Red - b.Red) + Math.Abs(a.Green - b.Green) + Math.Abs(a.Blue - b.Blue) < tremble) continue;
                // Neighbours too, so that no edge shows.
                for (var v = y - 2; v <= y + 2; v++) for (var u = x - 2; u <= x + 2; u++) result[v * width + u] = after[v * width + u];
            }
        return new SKBitmap(from.Info) { Pixels = result };
    }

    /// <summary>A photo of the shop's weather, with the game's name written across.</summary>
    static SKBitmap WordMark()
    {
        // The layout below uses 900 by 470 units; scaled by this, the picture has 1350 by 705
        // pixels.
        const float fine = 1.5f;
        var picture = new SKBitmap((int)(900 * fine), (int)(470 * fine), SKColorType.Rgba8888, SKAlphaType.Premul);
        using var c = new SKCanvas(picture);
        c.Clear(SKColors.Transparent);
        c.Scale(fine);
        Paper(new(24, 30, 876, 430), 2.4f, Hex(0xFFD98A), 0);
        Paper(new(24, 30, 876, 448), -2.6f, Hex(0xFFFDF8), 0.30f);
        // From here to the end the canvas is turned like the white sheet and about the same point,
        // so photo, tape, letters and caption lie straight on it. The sheets must come before,
        // since Paper adds its own turn to the canvas it finds.
        c.RotateDegrees(-2.6f, 450, 235);
        Sky(c, new(54, 58, 846, 356));
        using (var tape = new SKPaint { Color = Hex(0xF0566F).Fade(0.9f), IsAntialias = true })
        {
            c.Save();
            c.RotateDegrees(-6, 130, 50);
            c.DrawRect(60, 24, 160, 50, tape);
            using var stitch = new SKPaint { Color = SKColors.White.Fade(0.8f), Style = SKPaintStyle.Stroke, StrokeWidth = 3, PathEffect = SKPathEffect.CreateDash([10, 8], 0), IsAntialias = true };
            c.DrawLine(66, 34, 214, 34, stitch);
            c.DrawLine(66, 64, 214, 64, stitch);
            c.Restore();
        }
        // Rendered at 300 and drawn at 176 units, which are 264 pixels, so the icon is shrunk and
        // never enlarged.
        using var camera = SKBitmap.Decode(SvgArt.ToPng(Art.Read("icons/camera"), 300, 300));

        (char Letter, float X, float Y, float Turn, float Size, uint Fill, uint Edge)[] name =
        [
            ('ス', 56, 250, -5, 186, 0xFFFFFF, 0xB32D4E), ('ナ', 214, 232, 3, 186, 0xFFFFFF, 0xB32D4E), ('ッ', 360, 238, -4, 170, 0xFFFFFF, 0xB32D4E), ('フ', 478, 222, 5, 190, 0xFFFFFF, 0xB32D4E),
            ('日', 496, 376, -3, 176, 0xFFF3A0, 0xC65A12), ('和', 668, 380, 4, 182, 0xFFF3A0, 0xC65A12),
        ];
        // Two rounds: first the wide white edges of all letters, then their faces. In a single
        // round the edge of one letter would cover part of its neighbour.
        foreach (var edge in (bool[])[true, false])
            foreach (var (letter, x, y, turn, size, fill, tone) in name)
            {
                c.Save();
                // Each letter turns about its own middle: the first, at 56 and 250 with size 186,
                // about (149, 157).
                c.RotateDegrees(turn, x + size / 2, y - size / 2);
                if (edge) c.Write($"{letter}", x, y, size, 999, SKColors.White, SKColors.White, 22);
                else c.Write($"{letter}", x, y, size, 999, Hex(fill), Hex(tone), 10);
                c.Restore();
                // The type's own ring would close up between its outlines.
                if (letter == 'フ') Ring(edge ? [(52, SKColors.White)] : [(32, Hex(tone)), (14, Hex(fill))]);
            }
        c.Save();
        c.RotateDegrees(-9, 350, 300);
        c.DrawBitmap(camera, SKRect.Create(262, 214, 176, 176), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        c.Restore();
        c.Write("小さなお店と十二人のアルバム", 84, 430, 34, 520, Hex(0x43303C), SKColors.White, 3);
        return picture;

        void Ring((float Width, SKColor Color)[] lines)
        {
            // The widest line comes first and the narrower ones lie on it. Around the radius of
            // 26, 52 fills the disc, 32 covers 10 to 42 and 14 covers 19 to 33, which leaves 9
            // units of outline on both sides.
            foreach (var (width, color) in lines)
            {
                using var line = Sticker.Line(color, width);
                c.DrawCircle(694, 70, 26, line);
            }
        }

        void Paper(SKRect place, float turn, SKColor color, float shadow)
        {
            c.Save();
            c.RotateDegrees(turn, 450, 235);
            using var paint = new SKPaint { Color = color, IsAntialias = true };
            if (shadow > 0)
            {
                // Drawn before the sheet and moved 4 right and 12 down, so that it shows mainly
                // below.
                using var soft = new SKPaint { Color = Hex(0x34223E).Fade(shadow), IsAntialias = true, MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 7) };
                c.DrawRoundRect(SKRect.Create(place.Left + 4, place.Top + 12, place.Width, place.Height), 26, 26, soft);
            }
            c.DrawRoundRect(place, 26, 26, paint);
            c.Restore();
        }
    }

    static void Sky(SKCanvas c, SKRect place)
    {
        c.Save();
        using var round = new SKRoundRect(place, 12);
        // The hills run on to 900 by 400, beyond the photo; this clip cuts them off and rounds the
        // corners.
        c.ClipRoundRect(round, SKClipOperation.Intersect, true);
        using var sky = new SKPaint { Shader = SKShader.CreateLinearGradient(new(0, place.Top), new(0, place.Bottom), [Hex(0x62C0F4), Hex(0xD4F0FF)], SKShaderTileMode.Clamp) };
        c.DrawRect(place, sky);
        Spot(240, 150, 62, 0xFFF3B0);
        foreach (var (x, y, r) in ((float, float, float)[])[(640, 110, 30), (676, 96, 38), (716, 112, 28), (120, 220, 26), (152, 208, 34), (188, 222, 24)]) Spot(x, y, r, 0xFFFFFF);
        Hill("M0 300C160 210 330 220 480 270S760 210 900 250V400H0Z", 0xA9DE94);
        Hill("M0 330C200 270 360 290 520 320S780 290 900 310V400H0Z", 0x7FC87E);
        c.Restore();

        void Spot(float x, float y, float r, uint color)
        {
            using var paint = new SKPaint { Color = Hex(color).Fade(0.92f), IsAntialias = true };
            c.DrawCircle(x, y, r, paint);
        }

        void Hill(string path, uint color)
        {
            using var line = SKPath.ParseSvgPathData(path)!;
            using var paint = new SKPaint { Color = Hex(color), IsAntialias = true };
            c.DrawPath(line, paint);
        }
    }
}
