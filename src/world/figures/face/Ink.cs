/*
 * Makes antialiased paints and draws shapes for the face painters; every paint is new, so the
 * caller owns and disposes it, and a gradient needs one position for each colour.
 */
using SkiaSharp;

namespace Tessin.World;

/// <summary>Paints for drawing faces.</summary>
static class Ink
{
    public static SKPaint Fill(SKColor c) => new() { Color = c, IsAntialias = true };

    public static SKPaint Stroke(SKColor c, float wide) =>
        new() { Color = c, IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = wide, StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round };

    public static SKPaint Fade(SKPoint from, SKPoint to, SKColor[] colors, float[] at) =>
        new() { IsAntialias = true, Shader = SKShader.CreateLinearGradient(from, to, colors, at, SKShaderTileMode.Clamp) };

    extension(SKCanvas canvas)
    {
        // Snapshot copies the shape and leaves the builder as it was, so Sign can fill a path and
        // then outline it.
        public void DrawPath(SKPathBuilder builder, SKPaint paint)
        {
            using var path = builder.Snapshot();
            canvas.DrawPath(path, paint);
        }

        /// <summary>A soft spot that runs out to its edge.</summary>
        public void Glow(float x, float y, float rx, float ry, SKColor[] colors, float[] at)
        {
            // Gradient and circle share the radius 1, so one scale stretches both into the same
            // ellipse; Restore then gives back the caller's transform.
            using var paint = new SKPaint { IsAntialias = true, Shader = SKShader.CreateRadialGradient(new(0, 0), 1, colors, at, SKShaderTileMode.Clamp) };
            canvas.Save();
            canvas.Translate(x, y);
            canvas.Scale(rx, ry);
            canvas.DrawCircle(0, 0, 1, paint);
            canvas.Restore();
        }
    }
}
