using SkiaSharp;

namespace Tessin.World;

/// <summary>How one heroine's face is cut: everybody must be known by it alone. Lengths in millimetres on the face.</summary>
sealed record FaceStyle
{
    public float EyeX { get; init; } = 46;
    public float EyeY { get; init; } = -6;
    public float EyeWidth { get; init; } = 60;
    public float EyeHeight { get; init; } = 50;
    /// <summary>Raises the outer corner (sharp) or lowers it (soft).</summary>
    public float Tilt { get; init; } = 3;
    /// <summary>Where the upper lid is highest: 0 = in the middle, 1 = far out like a cat's, -1 = far in.</summary>
    public float Peak { get; init; }
    /// <summary>Where the lower lid hangs lowest, the same way.</summary>
    public float Sag { get; init; }
    /// <summary>How far the usual eyes are open: dreamers and doubters keep them half shut.</summary>
    public float Open { get; init; } = 1;
    /// <summary>Half the iris against the eye's whole width.</summary>
    public float IrisSize { get; init; } = 0.385f;
    public PupilKind Pupil { get; init; }
    public float LashThickness { get; init; } = 6.4f;
    /// <summary>Single lashes at the outer corner, and how far the last one swings out.</summary>
    public int Lashes { get; init; } = 2;
    public float Wing { get; init; } = 8;
    public float BrowThickness { get; init; } = 4.4f;
    public float BrowTilt { get; init; }
    public float BrowArch { get; init; } = 1;
    public float BrowHeight { get; init; }
    /// <summary>Share of the eye's width.</summary>
    public float BrowLength { get; init; } = 1;
    public float MouthWidth { get; init; } = 31;
    public bool Fang { get; init; }
    /// <summary>Widens the jaw (0.1 = a tenth), lengthens the chin, fills the cheeks.</summary>
    public float Jaw { get; init; }
    public float Chin { get; init; }
    public float Cheeks { get; init; }
    public SKColor Iris { get; init; }
    public SKColor IrisDark { get; init; }
    public SKColor IrisLight { get; init; }
    public SKColor Lash { get; init; } = new(58, 34, 44);
    public SKColor Brow { get; init; }
    public SKColor Skin { get; init; } = new(255, 232, 216);
    /// <summary>Tint of the lips; painted ones show it at rest, too.</summary>
    public SKColor Lip { get; init; } = new(238, 120, 116);
    public float Lipstick { get; init; }
    public SKColor Blush { get; init; } = new(255, 150, 140);
    /// <summary>Colour on the lids; clear = none.</summary>
    public SKColor Shadow { get; init; }
    /// <summary>What else one remembers of a face: freckles, a mole, a plaster. Drawn on the skin.</summary>
    public Action<SKCanvas>? Marks { get; init; }
}

enum PupilKind { Round, Slit, Ring }
