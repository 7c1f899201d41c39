using System.Numerics;
using Engine;
using SkiaSharp;

namespace Tessin.World;

/// <summary>Small things in the air of a place: petals, leaves, motes, snow.</summary>
/// <param name="Sprite">painted by <see cref="Specks"/></param>
sealed record Flight(string Sprite, Vector3 Middle, Vector3 Extent, int Count, float Seconds, Vector2 Size, params SKColor[] Tints)
{
    /// <summary>Metres a second, and how much they dance.</summary>
    public Vector3 Way { get; init; } = new(0.3f, -0.25f, 0);
    public float Spin { get; init; } = 90;
    public bool Glows { get; init; }
    public bool OnGround { get; init; }

    public void Add(SceneObject root, Sprite sprite)
    {
        var system = new SceneObject("air " + Sprite, root.Transform).AddComponent<ParticleSystem>();
        system.Transform.LocalPosition = Middle;
        // The shape sends them up its own axis, so the object is turned towards their way.
        var way = Vector3.Normalize(Way);
        system.Transform.LocalRotation = Turn(way);
        (system.Sprite, system.Glows, system.Facing) = (sprite, Glows, OnGround ? ParticleFacing.Ground : ParticleFacing.Viewer);
        (system.Shape, system.Extent) = (EmitterShape.Box, Vector3.Abs(Vector3.Transform(Extent, Quaternion.Conjugate(system.Transform.LocalRotation))));
        system.Loops = true;
        system.Duration = 3600;
        system.PerSecond = Count / Seconds;
        system.Most = Count * 2;
        // The air isn't empty at the start.
        system.Bursts.Add(new(0, Count / 2));
        (system.Life, system.Speed, system.Size) = (new(Seconds * 0.7f, Seconds * 1.3f), new(Way.Length() * 0.6f, Way.Length() * 1.4f), Size);
        (system.Turn, system.Spin) = (new(0, 360), new(-Spin, Spin));
        system.Tints = [.. Tints.Select(t => new Color(t.Red / 255f, t.Green / 255f, t.Blue / 255f, t.Alpha / 255f))];
        system.Alpha = new(new(0, 0), new(0.2f, 1), new(0.75f, 1), new(1, 0));
    }

    static Quaternion Turn(Vector3 to)
    {
        if (to.Y < -0.999f) return Quaternion.CreateFromAxisAngle(Vector3.UnitX, MathF.PI);
        return Quaternion.Normalize(new(Vector3.Cross(Vector3.UnitY, to), 1 + to.Y));
    }
}
