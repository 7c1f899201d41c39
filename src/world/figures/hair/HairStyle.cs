using System.Numerics;
using SkiaSharp;

namespace Tessin.World;

/// <param name="Inner">colour of the strands that lie inside</param>
sealed record HairColors(SKColor Root, SKColor Tip, SKColor? Inner = null);

/// <summary>The shape of a head of hair and what is worn in it.</summary>
sealed record HairStyle(Comb Comb)
{
    public bool Ears { get; init; }
    public Action<Headwear>? Worn { get; init; }
    /// <summary>The colour of her glasses, if she has any.</summary>
    public SKColor? Glasses { get; init; }

    /// <summary>The same hair with more in it.</summary>
    public HairStyle Wear(Action<Headwear> more) => this with { Worn = Worn + more };
}

/// <summary>Short words for ornaments; places are spots on the scalp, or millimetres from the eye line.</summary>
sealed class Headwear(Tailor tailor, Vector3 origin)
{
    public Tailor T => tailor;
    public Vector3 Origin => origin;
    public int Head => tailor.Bones["head"];

    public Vector3 At(float angle, float height, float lift) => origin + Scalp.At((angle, height, lift));
    public Vector3 At(Vector3 millimetres) => origin + millimetres * 0.001f;

    public void Bow(Vector3 at, float size, SKColor color, float lean, float turn, float tails = 1.3f) =>
        tailor.Bow(at, Matrix4x4.CreateRotationZ(lean) * Matrix4x4.CreateRotationY(turn), size, color, Head, tails);

    public void Flower(Vector3 at, Vector3 outward, float size, SKColor petal, SKColor heart) => tailor.Flower(at, outward, size, petal, heart, Head);

    public void Gem(Vector3 at, float size, SKColor color) => tailor.Ball(at, new(size), tailor.Atlas.Plain(color), Surface.Metal, Tailor.On(Head), 8, 5);

    public void Ring(Vector3 at, Vector3 axis, float radius, float thick, SKColor color, Surface surface) =>
        tailor.Hoop(at, axis, radius, thick, tailor.Atlas.Plain(color), surface, Tailor.On(Head));

    public void Band(SKColor color, float lift, float tilt, float width) => tailor.Hairband(origin, tailor.Atlas.Plain(color), lift, tilt, width);
}
