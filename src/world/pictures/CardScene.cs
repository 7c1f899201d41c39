using System.Numerics;
using SkiaSharp;

namespace Tessin.World;

/// <summary>What a card shows.</summary>
/// <param name="Shot">places are those of the standing figure at size 1</param>
sealed record CardScene(Pose Pose, Expression Face, Shot Shot)
{
    public required Action<Scenery> Behind { get; init; }
    /// <summary>Drawn over the heroine: petals, snow, lights.</summary>
    public Action<Scenery>? Before { get; init; }
    public Action<Tailor>? Things { get; init; }
    public Vector3? Light { get; init; }
    public Vector2? Look { get; init; }
    /// <summary>The colour that the surroundings cast on her: from the side of the light, and from the other.</summary>
    public SKColor Warm { get; init; } = new(255, 244, 224);
    public SKColor Cool { get; init; } = new(206, 214, 250);
}

/// <summary>Puts heroines into their scenes.</summary>
static class CardPainter
{
    public const int Width = 720, Height = 1020;

    /// <summary>The heroine alone on a clear ground. Needs the graphics card.</summary>
    public static SKBitmap Shoot(CardScene scene, Actor actor) =>
        Studio.Take(Width, Height, scene.Shot.For(actor.Size), scene.Light, camera => actor.Enter(scene.Pose, scene.Face, camera, scene.Look));

    /// <summary>Where her face lies on the picture.</summary>
    public static SKPoint Face(CardScene scene, Actor actor) =>
        scene.Shot.For(actor.Size).Project(actor.Find(scene.Pose, "head", Skeleton.HeadOrigin + new Vector3(0, 0.025f, 0.06f)), Width, Height);

    /// <param name="face">where it lies on the picture</param>
    public static SKBitmap Compose(CardScene scene, SKBitmap figure, SKPoint face, int seed)
    {
        var picture = new SKBitmap(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var c = new SKCanvas(picture);
        scene.Behind(new(c, Height, seed));
        Ground(c, figure, scene.Warm);
        using (var lit = Grade(scene, figure, face)) c.DrawBitmap(lit, 0, 0, SKSamplingOptions.Default);
        Bloom(c, picture);
        scene.Before?.Invoke(new(c, Height, seed + 1));
        Vignette(c);
        return picture;
    }

    /// <summary>A soft shadow sets her off from what lies behind, a light edge from the lamp's side ties her to it.</summary>
    public static void Ground(SKCanvas c, SKBitmap figure, SKColor warm)
    {
        Stamp(c, figure, 0, 14, 26, new(40, 24, 66), 0.34f);
        Stamp(c, figure, -4, -3, 5, warm, 0.38f);
    }

    /// <summary>The figure's outline as a soft spot of one colour.</summary>
    static void Stamp(SKCanvas c, SKBitmap figure, float x, float y, float blur, SKColor color, float strength)
    {
        using var tint = SKColorFilter.CreateBlendMode(color.Fade(strength), SKBlendMode.SrcIn);
        using var soft = SKImageFilter.CreateBlur(blur, blur, SKImageFilter.CreateColorFilter(tint));
        using var paint = new SKPaint { ImageFilter = soft };
        c.DrawBitmap(figure, x, y, SKSamplingOptions.Default, paint);
    }

    /// <summary>Lets the light of the scene fall on her. Her face keeps its own colours: no night makes skin grey.</summary>
    static SKBitmap Grade(CardScene scene, SKBitmap figure, SKPoint face)
    {
        var lit = new SKBitmap(figure.Info);
        using var c = new SKCanvas(lit);
        c.Clear();
        c.DrawBitmap(figure, 0, 0, SKSamplingOptions.Default);
        var left = (scene.Light?.X ?? -1) > 0;
        using (var wash = new SKPaint())
        {
            // Only where she is: the blend is clipped by her own outline.
            using var light = SKShader.CreateLinearGradient(new(left ? Width : 0, 0), new(left ? 0 : Width, Height),
                [SKColors.White.Mix(scene.Warm, 0.6f), SKColors.White.Mix(Bright(scene.Cool), 0.85f)], SKShaderTileMode.Clamp);
            using var own = SKShader.CreateBitmap(figure);
            wash.Shader = SKShader.CreateBlend(SKBlendMode.Multiply, own, light);
            wash.BlendMode = SKBlendMode.SrcATop;
            c.DrawPaint(wash);
        }
        using (var fresh = new SKPaint { BlendMode = SKBlendMode.SrcATop })
        {
            using var own = SKShader.CreateBitmap(figure);
            using var near = SKShader.CreateRadialGradient(face, Height * 0.20f,
                [SKColors.White.Fade(0.85f), SKColors.White.Fade(0.65f), SKColors.White.Fade(0)], [0, 0.5f, 1], SKShaderTileMode.Clamp);
            fresh.Shader = SKShader.CreateBlend(SKBlendMode.DstIn, own, near);
            c.DrawPaint(fresh);
        }
        Rim(c, figure, left ? -5 : 5, 5, scene.Warm, 0.60f);
        Rim(c, figure, left ? 4 : -4, -2, Bright(scene.Cool), 0.38f);
        return lit;
    }

    /// <summary>The same hue as light: its strongest part is full, none is dark.</summary>
    static SKColor Bright(SKColor c) => c.Shade(255f / Math.Max(c.Red, Math.Max(c.Green, c.Blue))).Mix(SKColors.White, 0.25f);

    /// <summary>A lit edge: what her outline has over a copy of itself that is moved away from the lamp.</summary>
    static void Rim(SKCanvas c, SKBitmap figure, float x, float y, SKColor color, float strength)
    {
        using var screen = new SKPaint { BlendMode = SKBlendMode.Screen };
        using var tint = new SKPaint { ColorFilter = SKColorFilter.CreateBlendMode(color.Fade(strength), SKBlendMode.SrcIn) };
        using var soft = SKImageFilter.CreateBlur(2.5f, 2.5f);
        using var cut = new SKPaint { BlendMode = SKBlendMode.DstOut, ImageFilter = soft };
        c.SaveLayer(screen);
        c.DrawBitmap(figure, 0, 0, SKSamplingOptions.Default, tint);
        c.DrawBitmap(figure, x, y, SKSamplingOptions.Default, cut);
        c.Restore();
    }

    /// <summary>Bright places shine a little over their edges.</summary>
    static void Bloom(SKCanvas c, SKBitmap picture)
    {
        using var copy = picture.Copy();
        using var bright = SKColorFilter.CreateColorMatrix([1.5f, 0, 0, 0, -0.82f, 0, 1.5f, 0, 0, -0.82f, 0, 0, 1.5f, 0, -0.82f, 0, 0, 0, 1, 0]);
        using var soft = SKImageFilter.CreateBlur(17, 17, SKImageFilter.CreateColorFilter(bright));
        using var paint = new SKPaint { ImageFilter = soft, BlendMode = SKBlendMode.Screen, Color = SKColors.White.Fade(0.36f) };
        c.DrawBitmap(copy, 0, 0, SKSamplingOptions.Default, paint);
    }

    static void Vignette(SKCanvas c)
    {
        using var paint = new SKPaint
        {
            Shader = SKShader.CreateRadialGradient(new(Width / 2, Height * 0.42f), Height * 0.78f, [SKColors.Transparent, SKColors.Transparent, new(60, 24, 70, 74)],
                [0, 0.62f, 1], SKShaderTileMode.Clamp),
        };
        c.DrawPaint(paint);
    }
}
