using SkiaSharp;

namespace Tessin.World;

/// <summary>The texture of a mesh: cells are painted one after another and packed together. A cell's unit is a pixel at scale 1.</summary>
sealed class Atlas
{
    const int side = 1024, pad = 4, stripe = 8;

    readonly float scale;
    readonly List<(SKRectI Place, float Stretch, Action<Brush> Paint)> cells = [];
    readonly Dictionary<SKColor, Cell> plain = [];
    /// <summary>How far each stripe is filled.</summary>
    readonly int[] filled = new int[side / stripe];

    /// <param name="scale">2 for close-ups, 1 where figures stay small</param>
    public Atlas(float scale) => this.scale = scale;

    /// <param name="stretch">see <see cref="Brush"/></param>
    public Cell Add(int width, int height, Action<Brush> paint, float stretch = 1)
    {
        // Where the cell comes to lie highest.
        int wide = (width + 2 * pad + stripe - 1) / stripe, x = 0, y = int.MaxValue;
        for (var i = 0; i + wide <= filled.Length; i++)
        {
            var top = filled.AsSpan(i, wide).ToArray().Max();
            if (top < y) (x, y) = (i * stripe, top);
        }
        var low = y + height + 2 * pad;
        if (low > side) throw new InvalidOperationException("The costume needs a larger texture.");
        filled.AsSpan(x / stripe, wide).Fill(low);
        cells.Add((SKRectI.Create(x, y, width + 2 * pad, height + 2 * pad), stretch, paint));
        return new((x + pad) / (float)side, (y + pad) / (float)side, width / (float)side, height / (float)side);
    }

    /// <summary>One flat colour. All its points share one texel: the card then never reads a smaller copy, where neighbours mix in.</summary>
    public Cell Plain(SKColor color)
    {
        if (plain.TryGetValue(color, out var cell)) return cell;
        cell = Add(8, 8, b => b.Fill(color));
        return plain[color] = new(cell.X + cell.W / 2, cell.Y + cell.H / 2, 0, 0);
    }

    public SKBitmap Paint()
    {
        var picture = new SKBitmap((int)(side * scale), (int)(side * scale), SKColorType.Rgba8888, SKAlphaType.Premul);
        using var canvas = new SKCanvas(picture);
        canvas.Clear(SKColors.Gray);
        canvas.Scale(scale);
        foreach (var (place, stretch, paint) in cells)
        {
            canvas.Save();
            canvas.ClipRect(place);
            canvas.Translate(place.Left + pad, place.Top + pad);
            paint(new(canvas, place.Width - 2 * pad, place.Height - 2 * pad, stretch));
            canvas.Restore();
        }
        return picture;
    }
}
