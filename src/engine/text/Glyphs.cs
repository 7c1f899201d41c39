using System.Collections.Concurrent;
using SkiaSharp;

namespace Engine;

/// <summary>A letter's picture in the atlas: white, at a certain size in real pixels, possibly with thickened strokes.</summary>
sealed class GlyphPicture
{
    internal readonly Face face;
    internal readonly ushort glyph;
    internal readonly float size, stroke;
    internal byte[]? pixels;

    public GlyphPicture(Face face, ushort glyph, float size, float stroke)
    {
        this.face = face;
        this.glyph = glyph;
        this.size = size;
        this.stroke = stroke;
    }

    /// <summary>None while it isn't painted yet, and for good when there is nothing to see.</summary>
    public Texture? Texture { get; internal set; }
    public Rect Area { get; internal set; }

    /// <summary>From the pen's place on the baseline to the picture's left and upper edge, in pixels.</summary>
    public float Left { get; internal set; }
    public float Top { get; internal set; }
}

/// <summary>
/// Paints letters on other threads, so that a new page of text doesn't hold up the frame. Those that take too long appear a
/// frame later.
/// </summary>
static class Glyphs
{
    /// <summary>How long a frame waits for letters that it wants to show, in milliseconds.</summary>
    const double patience = 3;

    static readonly Dictionary<(Face, ushort, int, int), GlyphPicture> all = [];
    static readonly ConcurrentQueue<GlyphPicture> done = new();
    static readonly TaskFactory painters = new(new ConcurrentExclusiveSchedulerPair(TaskScheduler.Default, Math.Max(1, Environment.ProcessorCount / 2)).ConcurrentScheduler);
    static int open, cleared;

    public static GlyphPicture Get(Face face, ushort glyph, float size, float stroke)
    {
        if (cleared != Atlas.Cleared)
        {
            all.Clear();
            cleared = Atlas.Cleared;
        }
        var key = (face, glyph, (int)MathF.Round(size * 8), (int)MathF.Round(stroke * 8));
        if (all.TryGetValue(key, out var picture)) return picture;
        all[key] = picture = new(face, glyph, size, stroke);
        open++;
        painters.StartNew(() =>
        {
            // One that can't be painted stays away; the others wait for it no longer.
            Guard.Run(() => Paint(picture));
            done.Enqueue(picture);
        });
        return picture;
    }

    /// <summary>Brings painted letters into the atlas; called before drawing. True while some are still missing.</summary>
    public static bool Collect()
    {
        if (open == 0) return false;
        var since = System.Diagnostics.Stopwatch.GetTimestamp();
        while (open > 0)
        {
            if (done.TryDequeue(out var picture))
            {
                open--;
                Store(picture);
            }
            else if (System.Diagnostics.Stopwatch.GetElapsedTime(since).TotalMilliseconds > patience) return true;
            else Thread.Yield();
        }
        return false;
    }

    static void Store(GlyphPicture picture)
    {
        if (picture.pixels is not { } pixels) return;
        var (width, height) = ((int)picture.Area.Width, (int)picture.Area.Height);
        var (texture, x, y) = Atlas.Take(width, height, sprite: false);
        texture.Update(x, y, width, height, pixels);
        (picture.Texture, picture.Area, picture.pixels) = (texture, new(x, y, width, height), null);
    }

    static unsafe void Paint(GlyphPicture picture)
    {
        if (picture.face.Outline(picture.glyph) is not { } outline) return;
        var scale = picture.size / Face.Em;
        var bounds = outline.TightBounds;
        // A clear edge all around keeps neighbours from shining in.
        var margin = picture.stroke / 2 + 1;
        var (left, top) = (MathF.Floor(bounds.Left * scale - margin), MathF.Floor(bounds.Top * scale - margin));
        var (width, height) = ((int)MathF.Ceiling(bounds.Right * scale + margin - left), (int)MathF.Ceiling(bounds.Bottom * scale + margin - top));
        var pixels = new byte[width * height * 4];
        fixed (byte* p = pixels)
        {
            using var surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul), (nint)p);
            using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White };
            if (picture.stroke > 0) (paint.Style, paint.StrokeWidth, paint.StrokeJoin) = (SKPaintStyle.StrokeAndFill, picture.stroke / scale, SKStrokeJoin.Round);
            surface.Canvas.Translate(-left, -top);
            surface.Canvas.Scale(scale);
            surface.Canvas.DrawPath(outline, paint);
        }
        picture.pixels = pixels;
        picture.Area = new(0, 0, width, height);
        picture.Left = left;
        picture.Top = top;
    }
}
