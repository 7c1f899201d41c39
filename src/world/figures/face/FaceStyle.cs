using SkiaSharp;

namespace Tessin.World;

/// How one heroine's eyes, brows and mouth are cut. Lengths in millimetres on the face.
sealed record FaceStyle
{
    public float EyeX { get; init; } = 48;
    public float EyeY { get; init; } = -5;
    public float EyeWidth { get; init; } = 60;
    public float EyeHeight { get; init; } = 50;
    /// Raises the outer corner (sharp) or lowers it (soft).
    public float Tilt { get; init; } = 3;
    public float LashThickness { get; init; } = 6.4f;
    public float BrowThickness { get; init; } = 3.3f;
    public float BrowTilt { get; init; }
    public float MouthWidth { get; init; } = 25;
    public SKColor Iris { get; init; }
    public SKColor IrisDark { get; init; }
    public SKColor IrisLight { get; init; }
    public SKColor Lash { get; init; } = new(58, 34, 44);
    public SKColor Brow { get; init; }
    public SKColor Skin { get; init; } = new(255, 232, 216);
    /// Tint of the lower lip.
    public SKColor Lip { get; init; } = new(238, 120, 116);
    public SKColor Blush { get; init; } = new(255, 150, 140);
}
