using System.Numerics;
using SkiaSharp;

namespace Tessin.World;

/// <summary>Colours of one variant of a monster.</summary>
sealed record Coat(SKColor Main, SKColor Light, SKColor Accent, SKColor Glow)
{
    /// <summary>Whoever is at peace has no brows to knit.</summary>
    public bool Calm { get; init; }

    public SKColor Dark => Main.Mix(new(40, 30, 60), 0.75f);

    /// <summary>What is left of it when somebody's memory fades.</summary>
    public Coat Faded() => new(Fade(Main), Fade(Light), Fade(Accent), Fade(Glow));

    static SKColor Fade(SKColor color)
    {
        var grey = (byte)(0.3f * color.Red + 0.59f * color.Green + 0.11f * color.Blue);
        return new SKColor(grey, grey, grey).Mix(new(0xD2, 0xD0, 0xDA), 0.5f).Mix(color, 0.08f);
    }
}

/// <summary>
/// A kind of monster: its measures at size 1 and its coats: to fight in, faded, and at peace. All share the joints body, head, arm, leg, tail and crest
/// as far as they have them, so that they share their motions too.
/// </summary>
sealed record Monster(int Id, float Height, float Width, Action<MonsterMaker> Make, params Coat[] Colours)
{
    public Coat[] Coats { get; } = [.. Colours, Colours[0].Faded(), .. Colours.Select(colour => colour with { Calm = true })];

    /// <summary>The faded coat's number, and that of a colour at peace.</summary>
    public int Pale => Colours.Length + 1;
    public int Calm(int colour) => Pale + colour;

    /// <summary>The heights in which a kind is met.</summary>
    public static readonly (string Name, float Height)[] Sizes = [("S", 0.80f), ("M", 1.15f), ("L", 1.95f)];

    /// <summary>How much smaller it is than others of the same size, and how far it flutters before its place.</summary>
    public float Scale { get; init; } = 1;
    public float Forward { get; init; }

    /// <param name="coat">from 1</param>
    public Figure Build(int coat, Quality quality)
    {
        var maker = new MonsterMaker(Coats[coat - 1], quality);
        Make(maker);
        return new(maker.Bones, [new("body", maker.Mesh, new("Toon", maker.T.Atlas.Paint))]);
    }
}

/// <summary>Short words for building monsters.</summary>
sealed class MonsterMaker
{
    public readonly Skeleton Bones = new();
    public readonly MeshBuilder Mesh;
    public readonly Tailor T;
    public readonly Coat Coat;

    public MonsterMaker(Coat coat, Quality quality)
    {
        (Coat, Mesh) = (coat, new(quality.Mesh));
        T = new(Mesh, new(Bones), new(quality.Texture / 2));
        Bones.Add("root", null, default);
    }

    public Cell Plain(SKColor c) => T.Atlas.Plain(c);

    public Rig Joint(string name, string parent, Vector3 at) => Tailor.On(Bones.Add(name, parent, at));

    public void Ball(Vector3 at, Vector3 radius, SKColor color, Rig rig, float square = 2, int columns = 12, int rows = 8, Matrix4x4? turn = null,
        Surface? surface = null) =>
        T.Ball(at, radius, Plain(color), surface ?? Surface.Cloth, rig, columns, rows, turn, square: square);

    public void Horn(SKColor color, Rig rig, float thick, params Vector3[] path) =>
        T.Tube(path, [thick, thick * 0.85f, thick * 0.5f, 0.001f], Plain(color), Surface.Cloth, rig, 8, 7);

    /// <summary>A ball with a face painted on its front.</summary>
    public void Face(Vector3 at, Vector3 radius, Rig rig, Action<Brush> paint, float square = 2, Shape? shape = null)
    {
        var cell = T.Atlas.Add(400, 400, paint);
        var first = Mesh.Count;
        if (shape != null) Mesh.Grid(22, 15, shape, cell, rig, Surface.Cloth);
        else T.Ball(at, radius, cell, Surface.Cloth, rig, 22, 14, square: square);
        Mesh.Project(first, cell, at, radius.X * 2.12f, radius.Y * 2.12f);
    }

    /// <summary>Two big eyes with lights in them; `angry` tips the brows.</summary>
    public void Eyes(Brush b, float apart, float y, float rx, float ry, float angry = 0.03f)
    {
        foreach (var s in Sides.Both)
        {
            float x = b.W * (0.5f + s * apart), h = b.H * y;
            b.Dot(x, h, rx * 1.10f, ry * 1.10f, Coat.Dark);
            b.Dot(x, h + ry * 0.18f, rx * 0.92f, ry * 0.84f, Coat.Glow);
            b.Dot(x, h + ry * 0.45f, rx * 0.62f, ry * 0.42f, Coat.Glow.Mix(SKColors.White, 0.45f));
            b.Dot(x, h, rx * 0.42f, ry * 0.52f, Coat.Dark);
            b.Dot(x - rx * 0.34f, h - ry * 0.42f, rx * 0.30f, ry * 0.26f, SKColors.White);
            b.Dot(x + rx * 0.36f, h + ry * 0.42f, rx * 0.13f, ry * 0.12f, SKColors.White);
            if (angry != 0 && !Coat.Calm) b.Line(x - s * rx * 0.9f, h - ry * 1.35f + b.H * angry * 0.5f, x + s * rx * 0.9f, h - ry * 1.35f - b.H * angry * 0.5f, Coat.Dark, 6);
        }
    }

    public void Cheeks(Brush b, float apart, float y) { foreach (var s in Sides.Both) b.Dot(b.W * (0.5f + s * apart), b.H * y, 24, 13, Coat.Accent.WithAlpha(150)); }

    public void Mouth(Brush b, float y, float wide)
    {
        using var path = new SKPathBuilder();
        path.MoveTo(b.Mid - wide, b.H * y);
        path.QuadTo(b.Mid, b.H * y + wide * 0.9f, b.Mid + wide, b.H * y);
        path.Close();
        b.Draw(path, Coat.Dark);
    }

    Cell? leaf;

    /// <summary>A veined leaf from its root along a way that bends.</summary>
    public void Leaf(Vector3 root, Vector3 to, Vector3 bend, Vector3 normal, float half, Rig rig)
    {
        var c = Coat.Accent;
        leaf ??= T.Atlas.Add(80, 120, b =>
        {
            b.Fill(c.Shade(0.95f), c);
            b.Seam(b.Mid, c.Shade(0.70f), 4);
            for (var i = 1; i < 6; i++) foreach (var s in Sides.Both) b.Line(b.Mid, i * 20, b.Mid + s * 32, i * 20 + 14, c.Shade(0.78f), 3);
        });
        var across = Vector3.Normalize(Vector3.Cross(Vector3.Normalize(to), normal));
        T.Shell(4, 7, (u, v) =>
        {
            float w = half * MathF.Pow(MathF.Sin(MathF.PI * Math.Clamp(v * 0.92f + 0.06f, 0, 1)), 0.75f), q = 2 * u - 1;
            return root + to * v + bend * (v * v) + across * (q * w) - Vector3.Normalize(normal) * (q * q * w * 0.35f);
        }, leaf.Value, Plain(c.Shade(0.75f)), rig, Surface.Cloth, 0.006f, inverted: false);
    }
}
