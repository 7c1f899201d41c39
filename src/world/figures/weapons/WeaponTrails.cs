using System.Numerics;
using Engine;

namespace Tessin.World;

/// The shining bands that blades leave behind, in the colours of the elements; the second level adds sparks.
static class WeaponTrails
{
    const int Levels = 2;

    static readonly (Elements.Type Element, Color Color)[] colors =
    [
        (Elements.Type.Fire, new(1, 0.45f, 0.30f, 0.9f)), (Elements.Type.Water, new(0.35f, 0.72f, 1, 0.9f)), (Elements.Type.Air, new(0.45f, 0.95f, 0.55f, 0.9f)),
        (Elements.Type.Light, new(1, 0.90f, 0.50f, 0.9f)), (Elements.Type.Dark, new(0.72f, 0.42f, 1, 0.9f)), (Elements.Type.None, new(0.92f, 0.95f, 1, 0.8f)),
    ];

    static string NameOf(Elements.Type element, int level) => $"Trail{element}{level}";

    /// The ends of the band on the blade. Weapons are mirrored on loading.
    static (Vector3 Inner, Vector3 Outer) Edge(WeaponKind kind) => kind switch
    {
        WeaponKind.Sword => (new(0, 0.14f, 0), new(0, 0.74f, 0)),
        WeaponKind.Axe => (new(-0.04f, 0.37f, 0), new(-0.17f, 0.37f, 0)),
        WeaponKind.Sickle => (new(0, 0.52f, 0), new(-0.36f, 0.40f, 0)),
        WeaponKind.Dagger => (new(0, 0.07f, 0), new(-0.03f, 0.28f, 0)),
        WeaponKind.Claw => (new(-0.03f, 0.08f, 0), new(0, 0.21f, 0)),
        _ => (new(-0.19f, 0.040f, 0), new(-0.20f, 0.056f, 0)),
    };

    public static void Add(BundleWriter bundle, WeaponKind kind)
    {
        var (inner, outer) = Edge(kind);
        foreach (var (element, color) in colors)
            for (int level = 1; level <= Levels; level++)
            {
                int strength = level;
                bundle.AddTemplate(NameOf(element, level), root =>
                {
                    var control = root.AddComponent<TrailController>();
                    var band = root.AddComponent<WeaponTrail>();
                    (band.Inner, band.Outer, band.Color, band.Seconds) = (inner, outer, color, 0.16f + 0.08f * strength);
                    control.weaponTrails.Add(band);
                    if (strength < 2) return;
                    var sparks = root.AddComponent<ParticleSystem>();
                    (sparks.Loops, sparks.PerSecond, sparks.Shape, sparks.Extent, sparks.StaysBehind, sparks.Glows) = (true, 70, EmitterShape.Ball, new(0.06f),
                        true, true);
                    (sparks.Life, sparks.Speed, sparks.Size, sparks.Tints) = (new(0.25f, 0.6f), new(0.1f, 0.5f), new(0.010f, 0.030f), [color, Color.White]);
                    control.particles.Add(sparks);
                });
            }
    }

    public static void Dress(SceneObject root, WeaponKind kind)
    {
        var trails = root.AddComponent<TrailManager>();
        foreach (var (element, _) in colors)
            for (int level = 1; level <= Levels; level++)
                trails.settings.Add(new() { element = element, level = level, templates = [new(NameOf(element, level), _ => new SceneObject(kind.ToString()))] });
    }
}
