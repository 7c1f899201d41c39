using SkiaSharp;
using static Tessin.World.Tones;

namespace Tessin.World;

/// <summary>One shape of an icon on a grid of 64: outlined with a gradient from top to bottom, or a plain mark; a width draws its line only.</summary>
readonly record struct Piece(string Path, uint Top, uint? Low = null, float Wide = 0)
{
    public static implicit operator Piece((string Path, uint Color) mark) => new(mark.Path, mark.Color);
    public static implicit operator Piece((string Path, uint Top, uint Low) shape) => new(shape.Path, shape.Top, shape.Low);
    public static implicit operator Piece((string Path, uint Color, float Wide) line) => new(line.Path, line.Color, null, line.Wide);
}

/// <summary>A coloured icon: its outlined shapes have a white edge around all of them, as on a sticker, and lines of one tone.</summary>
sealed record Sticker(uint Tone, params Piece[] Pieces)
{
    public const uint Coral = 0x8E2747, Honey = 0x8A4A10, Mint = 0x0E5F5C, Violet = 0x5B3A8E, Wood = 0x6B3F28, Blue = 0x1F4F86;

    public SKBitmap Paint(int size)
    {
        var picture = new SKBitmap(size, size, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var canvas = new SKCanvas(picture);
        canvas.Clear(SKColors.Transparent);
        canvas.Scale(size / 72f);
        canvas.Translate(4, 4);
        var shapes = Pieces.Select(p => (Piece: p, Path: SKPath.ParseSvgPathData(p.Path)!)).ToList();
        foreach (var (piece, path) in shapes)
            if (piece.Low != null) Draw(canvas, path, SKColors.White, null, 11);
        foreach (var (piece, path) in shapes)
        {
            if (piece.Wide > 0)
            {
                using var line = Line(Hex(piece.Top), piece.Wide);
                canvas.DrawPath(path, line);
            }
            else Draw(canvas, path, Hex(piece.Top), piece.Low is { } low ? Hex(low) : null, piece.Low != null ? 3.5f : 0, Hex(Tone));
            path.Dispose();
        }
        return picture;
    }

    static void Draw(SKCanvas canvas, SKPath path, SKColor top, SKColor? low, float edge, SKColor? tone = null)
    {
        var box = path.Bounds;
        using var fill = new SKPaint
        {
            IsAntialias = true, Color = top, Shader = low is { } l
            ? SKShader.CreateLinearGradient(new(0, box.Top), new(0, box.Bottom), [top, l], SKShaderTileMode.Clamp) : null
        };
        canvas.DrawPath(path, fill);
        if (edge == 0) return;
        using var line = Line(tone ?? top, edge);
        canvas.DrawPath(path, line);
    }

    public static SKPaint Line(SKColor color, float wide) =>
        new() { Color = color, IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = wide, StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round };
}
