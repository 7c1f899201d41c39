/*
 * Renders each heroine of the cast as a sheet of small figures and puts it as a texture into her
 * own bundle. For each frame of the moves in ShopFigures, Paint asks ShopWork for the moment, Take
 * photographs the posed actor with whatever she holds, and CutOut adds edge and shadow. Cell size,
 * grid and ground line come from ShopFigures, and both Take and CutOut rely on them to keep her
 * feet in one place.
 */
using SkiaSharp;
using static Tessin.World.Tones;

namespace Tessin.World;

/// <summary>Paints the little heroines who walk about the shop's map: a sheet for each of them, made from her own figure.</summary>
static class LittleHeroines
{
    const int width = ShopFigures.Width, height = ShopFigures.Height;

    /// <summary>Metres that a picture is high.</summary>
    const float seen = 1.58f;

    public static IEnumerable<Step> Steps => Cast.Ids.Select(id => new Step($"little heroine {id}", output =>
    {
        var sheet = Paint(id, output.OnMainThread).ToPng();
        output.Bundle($"personal/characters/{id:D10}", b => b.AddTexture(ShopFigures.Sheet, sheet));
    })
    { Code = [.. Cast.Code(id), "motion", "pictures/Actor", "pictures/little", "pictures/Studio", "pictures/icons/Sticker"] });

    static SKBitmap Paint(int id, Func<Func<SKBitmap>, SKBitmap> draw)
    {
        var heroine = Cast.Get(id);
        using var actor = new Actor(heroine.Make(Heroine.EverydayNo, Quality.Game, HasApron(id)
            ? null
            : t => ShopApron.Sew(t, WearsTrousers(id) ? 0.155f : 0.215f, WearsTrousers(id) ? 0.600f : 0.470f)), heroine.Size);
        var sheet = new SKBitmap(width * ShopFigures.Columns, height * ShopFigures.Rows, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var canvas = new SKCanvas(sheet);
        canvas.Clear(SKColors.Transparent);
        foreach (var move in ShopFigures.Moves)
            for (var i = 0; i < move.Count; i++)
            {
                // The time stops short of 1: four frames give 0, 0.25, 0.5 and 0.75.
                var moment = ShopWork.At(move.Name, i / (float)move.Count);
                using var figure = draw(() => Take(actor, moment));
                using var cut = CutOut(figure);
                var n = move.First + i;
                // Frames fill the sheet row by row; with 8 columns, number 10 would go to column 2
                // of row 1, counted from 0.
                canvas.DrawBitmap(cut, n % ShopFigures.Columns * width, n / ShopFigures.Columns * height, SKSamplingOptions.Default);
            }
        return sheet;
    }

    /// <summary>The herbalist and the baker come in their own.</summary>
    static bool HasApron(int id) => id is 2 or 10;
    static bool WearsTrousers(int id) => id is 3 or 4 or 7 or 8 or 11;

    static SKBitmap Take(Actor actor, Moment moment)
    {
        var bones = Miniature.Shrink(actor.Skeleton, moment.Pose.Solve(actor.Skeleton, true));
        // Seen from above, with her feet on the ground line.
        const float rise = 20;
        // Height of the picture's middle above the ground line, from pixels to metres. Seen from
        // 20 degrees above, upright lengths look shorter by the cosine, about 0.94, so it is
        // divided out.
        var middle = (height / 2 - ShopFigures.Ground) * seen / height / MathF.Cos(Curve.Degrees(rise)) / actor.Size;
        var shot = new Shot(new(0, middle, 0), moment.Turn, rise, seen / actor.Size, 8).For(actor.Size);
        var picture = Studio.Take(width, height, shot, null, camera => actor.Enter(bones, moment.Face ?? Expression.Neutral, camera));
        if (moment.Thing is not { } thing) return picture;
        SKPoint Hand(string joint) => shot.Project(bones[actor.Skeleton[joint]].Position * actor.Size, width, height);
        SKPoint left = Hand("hand_L"), right = Hand("hand_R");
        // Painted at three times its size and reduced when drawn, which keeps its fine lines
        // smooth.
        using var held = thing.Paint((int)(moment.Size * 3));
        using var canvas = new SKCanvas(picture);
        // Seen from behind, she hides it.
        using var paint = new SKPaint { BlendMode = moment.Turn == 180 ? SKBlendMode.DstOver : SKBlendMode.SrcOver };
        // The middle between both hands, in pixels of the same shot. Canvas heights grow
        // downwards, so a positive Lift.Y is subtracted to raise the thing.
        canvas.Translate((left.X + right.X) / 2 + moment.Lift.X, (left.Y + right.Y) / 2 - moment.Lift.Y);
        canvas.RotateDegrees(moment.Turned);
        canvas.DrawBitmap(held, SKRect.Create(-moment.Size / 2, -moment.Size / 2, moment.Size, moment.Size), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear), paint);
        return picture;
    }

    /// <summary>Like a figure cut from paper: a fine dark line around her, a white edge, a shadow on the ground.</summary>
    static SKBitmap CutOut(SKBitmap figure)
    {
        var picture = new SKBitmap(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var canvas = new SKCanvas(picture);
        canvas.Clear(SKColors.Transparent);
        using var shadow = new SKPaint { Color = Hex(0x6B3A20).WithAlpha(70), IsAntialias = true };
        canvas.DrawOval(width / 2, height - ShopFigures.Ground - 3, 33, 10, shadow);
        // The order makes the rings: dark covers the inner 1.1 pixels of the white 3.2, leaving
        // 2.1 white outside, and the figure goes over both.
        Around(3.2f, SKColors.White);
        Around(1.1f, Hex(0x6B4450));
        canvas.DrawBitmap(figure, 0, 0, SKSamplingOptions.Default);
        return picture;

        void Around(float by, SKColor color)
        {
            // SrcIn keeps the figure's transparency but replaces its colours, giving a silhouette.
            using var tint = SKColorFilter.CreateBlendMode(color, SKBlendMode.SrcIn);
            using var paint = new SKPaint { ColorFilter = tint, IsAntialias = true };
            // Sixteen shifted copies form the rim; at 3.2 pixels neighbours are only about 1.25
            // apart, so no gaps show.
            for (var i = 0; i < 16; i++)
            {
                var (s, c) = MathF.SinCos(MathF.Tau * i / 16);
                canvas.DrawBitmap(figure, c * by, s * by, new SKSamplingOptions(SKFilterMode.Linear), paint);
            }
        }
    }
}
