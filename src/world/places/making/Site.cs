using System.Numerics;
using SkiaSharp;
using static Tessin.World.Tones;

namespace Tessin.World;

/// <summary>How a layer is shown: a shader, whether its texture goes on for ever and whether backs are seen.</summary>
enum Finish { Solid, Tiled, TwoSided, Veil, Glow, Sky }

/// <summary>What is drawn at once: surfaces of one finish on a node of the model, which clips may move.</summary>
/// <param name="Pivot">around what it turns</param>
sealed record Layer(string Name, Finish Finish, Surfaces Surfaces, Vector3 Pivot);

/// <summary>A place under construction: its layers, its pictures and what flies about in it.</summary>
sealed class Site(Daylight light, int seed)
{
    /// <summary>Along these nodes leaves, grass and cloth move.</summary>
    public const int Winds = 4;

    readonly List<Layer> layers = [];
    readonly Stand stand = new();

    public Daylight Light => light;
    public Random Random { get; } = new(seed);

    /// <summary>Walls, goods and whatever needs a picture; the other one holds what mixes with what lies behind it.</summary>
    public Atlas Paints { get; } = new(1);
    public Atlas Veils { get; } = new(1);

    public required SKBitmap Ground { get; init; }
    public required SKBitmap Sky { get; init; }

    readonly List<Flight> air = [];

    public IReadOnlyList<Flight> Air => air;
    public IReadOnlyList<Layer> Layers => layers;
    public int Triangles => layers.Sum(l => l.Surfaces.Triangles.Count / 3);

    public Surfaces Floor => Layer("ground", Finish.Tiled);
    public Surfaces Land => Layer("land", Finish.Solid);
    public Surfaces Leaves => Layer("leaves", Finish.TwoSided);
    public Surfaces Glows => Layer("glows", Finish.Glow);

    /// <summary>Names as <see cref="Breezes"/> knows them, if it is to move.</summary>
    public Surfaces Layer(string name, Finish finish, Vector3 pivot = default)
    {
        if (layers.Find(l => l.Name == name) is { } known) return known.Surfaces;
        var white = (finish is Finish.Veil or Finish.Glow ? Veils : Paints).Plain(SKColors.White);
        var surfaces = new Surfaces(light, stand) { White = white.At(0, 0) };
        layers.Add(new(name, finish, surfaces, pivot));
        return surfaces;
    }

    /// <summary>Builds something around the origin that comes to stand elsewhere, turned to the right by an angle.</summary>
    public Site At(Vector3 foot, float degrees, Action build)
    {
        var before = stand.Place;
        stand.Place = Matrix4x4.CreateRotationY(Curve.Degrees(degrees)) * Matrix4x4.CreateTranslation(foot) * before;
        build();
        stand.Place = before;
        return this;
    }

    /// <summary>Lets something fly there.</summary>
    public Site Fly(Flight flight)
    {
        air.Add(flight with { Middle = Vector3.Transform(flight.Middle, stand.Place), Way = Vector3.TransformNormal(flight.Way, stand.Place) });
        return this;
    }

    /// <summary>Builds where only so much of the sun comes.</summary>
    public Site Under(float open, Action build)
    {
        (var before, stand.Open) = (stand.Open, open);
        build();
        stand.Open = before;
        return this;
    }

    Cell? round, foliage, bark;

    /// <summary>Furrows that run up a trunk.</summary>
    public Cell Bark => bark ??= Paints.Add(128, 128, b =>
    {
        b.Fill(Hex(0xF0ECE8));
        b.Scatter(90, 4, (x, y, r) => b.Line(x, y, x + r.Next(-5, 5), y + 20 + r.Next(50), Hex(0x8C7C7C).Fade(0.15f + 0.35f * r.NextSingle()), 2 + 3 * r.NextSingle()));
        b.Scatter(40, 5, (x, y, r) => b.Line(x, y, x + r.Next(-4, 4), y + 16 + r.Next(40), SKColors.White.Fade(0.6f), 2.5f));
    });

    /// <summary>Dabs of leaves, nearly white, for crowns and bushes.</summary>
    public Cell Foliage => foliage ??= Paints.Add(320, 160, b =>
    {
        b.Fill(Hex(0xECF0EC));
        b.Scatter(1500, 11, (x, y, r) =>
        {
            var size = 5 + 6 * r.NextSingle();
            b.Petal(x, y, r.Next(360), size * 0.5f, size, Hex(0xFFFFFF).Shade(0.85f + 0.17f * r.NextSingle()));
        });
    });

    /// <summary>A soft spot of light.</summary>
    public Cell Round => round ??= Veils.Add(64, 64, b =>
    {
        b.Fill(SKColors.Transparent);
        using var shader = SKShader.CreateRadialGradient(new(32, 32), 32, [SKColors.White, SKColors.White.Fade(0.36f), SKColors.White.Fade(0)], [0, 0.38f, 1],
            SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader };
        b.Canvas.DrawPaint(paint);
    });

    public float Some(float from, float to) => from + (to - from) * Random.NextSingle();

    public SKColor Vary(SKColor color, float by = 0.08f) => color.Shade(Some(1 - by, 1 + by));

    public SKColor Pick(params ReadOnlySpan<SKColor> colors) => colors[Random.Next(colors.Length)];

    /// <summary>The wind at a place: neighbours move alike.</summary>
    public Sway Sway(Vector3 place, float share)
    {
        var zone = (place.X * 0.21f + place.Z * 0.13f + 40) % Winds;
        return new((int)zone, share);
    }
}
