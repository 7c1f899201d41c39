using System.Numerics;
using SkiaSharp;
using static Tessin.World.Tones;

namespace Tessin.World;

/// <summary>A lamp or fire: what lies within its reach takes its colour.</summary>
readonly record struct Lamp(Vector3 Place, float Reach, SKColor Color, float Strength = 1);

/// <summary>
/// The light of a place. It is laid into the colours of all surfaces when they are made, in two soft steps, so that showing
/// them costs next to nothing.
/// </summary>
sealed record Daylight(Vector3 ToSun, SKColor Sun, SKColor Shade)
{
    /// <summary>What far things fade into: its colour, from where on, how far it is from there to half of it, and its most.</summary>
    public SKColor Haze { get; init; } = Hex(0xDCEAF6);
    public float HazeFrom { get; init; } = 12;
    public float HazeHalf { get; init; } = 30;
    public float HazeMost { get; init; } = 0.85f;

    /// <summary>How the place colours figures: their shadows, and the light along their edges.</summary>
    public SKColor FigureShade { get; init; } = Hex(0xD4D0E7);
    public SKColor FigureRim { get; init; } = Hex(0x6B665C);

    public List<Lamp> Lamps { get; init; } = [];

    readonly Vector3 toSun = Vector3.Normalize(ToSun);

    /// <summary>The colour of a surface there.</summary>
    /// <param name="open">0 = no sun comes here</param>
    public Vector3 On(SKColor paint, Vector3 point, Vector3 normal, float open = 1)
    {
        var sun = Curve.Smooth(0.40f, 0.68f, Vector3.Dot(normal, toSun) * 0.5f + 0.5f) * open;
        var light = Vector3.Lerp(Parts(Shade), Parts(Sun), sun) * (0.94f + 0.06f * normal.Y);
        foreach (var lamp in Lamps)
        {
            var way = lamp.Place - point;
            float far = way.Length(), share = MathF.Max(0, 1 - far / lamp.Reach);
            if (share <= 0) continue;
            var facing = 0.45f + 0.55f * MathF.Max(0, Vector3.Dot(normal, way / MathF.Max(far, 0.01f)));
            light += Parts(lamp.Color) * (share * share * facing * lamp.Strength);
        }
        return Vector3.Min(Parts(paint) * light, Vector3.One);
    }

    public static Vector3 Parts(SKColor c) => new Vector3(c.Red, c.Green, c.Blue) / 255;
}
