using System.Numerics;

namespace Engine;

public enum FillKind { None, Horizontal, Vertical, Radial }

/// <summary>A sprite in a rectangle. One with borders keeps them when it is stretched.</summary>
public class Image : Graphic
{
    Sprite? sprite, overridingSprite;

    public Sprite? Sprite { get => sprite; set { sprite = value; Layout.Changed = true; } }

    /// <summary>Shown in place of the sprite while it is set.</summary>
    public Sprite? OverridingSprite { get => overridingSprite; set { overridingSprite = value; Layout.Changed = true; } }

    public Sprite? ShownSprite => overridingSprite ?? sprite;

    /// <summary>How the fill amount cuts the picture: from the left, from below, or clockwise from the top.</summary>
    public FillKind Filling { get; set; }

    /// <summary>0 to 1.</summary>
    public float FillAmount { get; set; } = 1;

    /// <summary>Repeats the picture in its own size, from the upper left corner.</summary>
    public bool Tiled { get; set; }

    /// <summary>Keeps the picture's shape within the rectangle.</summary>
    public bool KeepsAspect { get; set; }

    /// <summary>With `KeepsAspect`: covers the whole rectangle and cuts what is too much.</summary>
    public bool Covers { get; set; }

    /// <summary>Rounds the corners; half the size makes a circle.</summary>
    public float Radius { get; set; }

    /// <summary>Units that the picture stands out over the rectangle's upper edge.</summary>
    public float Overhang { get; set; }

    public override float PreferredWidth => ShownSprite is { } s ? s.Size.X - s.Margin.Left - s.Margin.Right : 0;
    public override float PreferredHeight => ShownSprite is { } s ? s.Size.Y - s.Margin.Top - s.Margin.Bottom : 0;

    public void SetNativeSize() => Rect.Size = new(PreferredWidth, PreferredHeight);

    protected internal override void Draw(Painter painter)
    {
        var shown = ShownSprite;
        var size = Rect.Size + new Vector2(0, Overhang);
        var corner = Rect.LowerLeft;
        var area = shown?.Area ?? default;
        shown?.Finish();
        if (shown is { Margin: { IsEmpty: false } margin })
        {
            // A patch keeps its margin until its borders have to shrink, any other picture stretches it too.
            var (across, down) = (shown.Border.Left + shown.Border.Right - margin.Left - margin.Right, shown.Border.Top + shown.Border.Bottom - margin.Top - margin.Bottom);
            var (x, y) = shown.Border.IsEmpty ? (size.X / PreferredWidth, size.Y / PreferredHeight) : (size.X < across ? size.X / across : 1, size.Y < down ? size.Y / down : 1);
            corner -= new Vector2(margin.Left * x, margin.Bottom * y);
            size += new Vector2((margin.Left + margin.Right) * x, (margin.Top + margin.Bottom) * y);
        }
        if (shown != null && KeepsAspect && area.Width > 0 && area.Height > 0)
        {
            var (x, y) = (size.X / area.Width, size.Y / area.Height);
            if (Covers)
            {
                var scale = Math.Max(x, y);
                var (width, height) = (size.X / scale, size.Y / scale);
                area = new(area.X + (area.Width - width) / 2, area.Y + (area.Height - height) / 2, width, height);
            }
            else
            {
                var fitting = area.Size * Math.Min(x, y);
                corner += (size - fitting) / 2;
                size = fitting;
            }
        }
        if (shown == null) painter.Fill(corner, size, Color, Radius);
        else if (Filling != FillKind.None) DrawFilled(painter, shown.Texture, area, corner, size);
        else if (Tiled) DrawTiles(painter, shown.Texture, area, corner, size);
        else if (!shown.Border.IsEmpty) painter.Patch(shown.Texture, area, shown.Border, corner, size, Color);
        else painter.Picture(shown.Texture, area, corner, size, Color, Radius);
    }

    void DrawTiles(Painter painter, Texture texture, Rect area, Vector2 corner, Vector2 size)
    {
        for (var y = 0f; y < size.Y; y += area.Height)
            for (var x = 0f; x < size.X; x += area.Width)
            {
                var part = new Vector2(Math.Min(area.Width, size.X - x), Math.Min(area.Height, size.Y - y));
                painter.Picture(texture, area with { Width = part.X, Height = part.Y }, corner + new Vector2(x, size.Y - y - part.Y), part, Color);
            }
    }

    void DrawFilled(Painter painter, Texture texture, Rect area, Vector2 corner, Vector2 size)
    {
        var part = Math.Clamp(FillAmount, 0, 1);
        if (part <= 0) return;
        switch (Filling)
        {
            case FillKind.Horizontal:
                painter.Picture(texture, area with { Width = area.Width * part }, corner, size with { X = size.X * part }, Color);
                break;
            case FillKind.Vertical:
                painter.Picture(texture, area with { Y = area.Y + area.Height * (1 - part), Height = area.Height * part }, corner, size with { Y = size.Y * part }, Color);
                break;
            default:
                painter.Sector(texture, area, corner, size, Color, part);
                break;
        }
    }
}

/// <summary>A whole texture, such as what a camera has drawn.</summary>
public class RawImage : Graphic
{
    public Texture? Texture { get; set; }

    /// <summary>The part of the texture that is shown, from its upper left corner, 0 to 1.</summary>
    public Rect Part { get; set; } = new(0, 0, 1, 1);

    protected internal override void Draw(Painter painter)
    {
        if (Texture is not { } texture) painter.Fill(Rect.LowerLeft, Rect.Size, Color);
        else painter.Picture(texture, new(Part.X * texture.Width, Part.Y * texture.Height, Part.Width * texture.Width, Part.Height * texture.Height), Rect.LowerLeft, Rect.Size, Color);
    }
}

/// <summary>Takes touches and shows nothing.</summary>
public sealed class TouchArea : Graphic
{
    protected internal override void Draw(Painter painter) { }
}
