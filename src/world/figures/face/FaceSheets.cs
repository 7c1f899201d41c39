using System.Numerics;
using SkiaSharp;

namespace Tessin.World;

/// <summary>A part of the face in millimetres that each cell of a sheet shows. Sheets of eyes and brows hold her left half only.</summary>
/// <param name="Top">the upper edge, over the eye line</param>
sealed record Sheet(float Left, float Top, float Width, float Height, int Columns, int Rows, int PixelsWide)
{
    /// <summary>The same as the shader sees it: a rectangle of the face texture.</summary>
    public Vector4 Area => new(0.5f + Left / Head.Span, 0.5f - (Top - Head.TextureY * 1000) / Head.Span, Width / Head.Span, Height / Head.Span);

    public Vector4 Grid => new(Columns, Rows, 0, 0);

    /// <summary>Where a cell lies on the sheet, in cells.</summary>
    public Vector2 Cell(int index) => new(index % Columns, index / Columns);

    public SKBitmap Paint(int count, float scale, Action<SKCanvas, int> draw)
    {
        int wide = (int)(PixelsWide * scale), high = (int)(wide * Height / Width);
        var picture = new SKBitmap(wide * Columns, high * Rows, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var canvas = new SKCanvas(picture);
        canvas.Clear(SKColors.Transparent);
        for (var i = 0; i < count; i++)
        {
            canvas.Save();
            var cell = Cell(i);
            canvas.ClipRect(SKRect.Create(cell.X * wide, cell.Y * high, wide, high));
            canvas.Translate(cell.X * wide, cell.Y * high);
            canvas.Scale(wide / Width, -high / Height);
            canvas.Translate(-Left, -Top);
            draw(canvas, i);
            canvas.Restore();
        }
        return picture;
    }

    public static readonly Sheet
        Lids = new(6, 43, 88, 82.5f, 5, 4, 256),
        Brows = new(4, 66, 90, 60, 4, 4, 240),
        Mouths = new(-26, -42, 52, 50, 6, 4, 176),
        Marks = new(30, -20, 60, 40, 2, 1, 192),
        Irises = new(-1, 1, 2, 2, 4, 4, 160);
}
