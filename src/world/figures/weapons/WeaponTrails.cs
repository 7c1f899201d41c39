/*
 * Writes the templates for weapon trails into a bundle and lists them on a weapon. Add builds one
 * template for each element and level, with a band between the two points that Edge gives for the
 * kind. Dress goes through the same colours and levels and refers to the templates by name, so
 * both depend on NameOf and must keep to the same table.
 */
using System.Numerics;
using Engine;

namespace Tessin.World;

/// <summary>The shining bands that blades leave behind, in the colours of the elements; the second level adds sparks.</summary>
static class WeaponTrails
{
    const int levels = 2;

    static readonly (Elements.Type Element, Color Color)[] colors =
    [
        (Elements.Type.Fire, Color.Hex(0xFF6A2E)), (Elements.Type.Water, Color.Hex(0x3FA2FA)), (Elements.Type.Air, Color.Hex(0x35C46A)),
        (Elements.Type.Light, Color.Hex(0xFFC83A)), (Elements.Type.Dark, Color.Hex(0x9A4EE8)), (Elements.Type.None, Color.Hex(0xFF9FB8)),
    ];

    /// <summary>
    /// Gives names such as TrailFire1. The weapon kind is not in them, so templates for two kinds
    /// would bear the same names.
    /// </summary>
    static string NameOf(Elements.Type element, int level) => $"Trail{element}{level}";

    /// <summary>The ends of the band on the blade. Weapons are mirrored on loading.</summary>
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
        // Edge counts x the other way round from WeaponMaker: the dagger's tip is built at x =
        // 0.030 and stands there as -0.03. A change to a blade's shape has to be carried over by
        // hand.
        var (inner, outer) = Edge(kind);
        var used = new HashSet<EffectShape>();
        foreach (var (element, color) in colors)
            for (var level = 1; level <= levels; level++)
            {
                // A copy for the lambda, which would otherwise share the loop's variable and see
                // later values if it ran late.
                var strength = level;
                bundle.AddTemplate(NameOf(element, level), root =>
                {
                    var (effect, control, band) = (new Effect(root, used), root.AddComponent<TrailController>(), root.AddComponent<WeaponTrail>());
                    effect.Draw(band, Marks.Swish);
                    // The great blow's band is broader than the blade.
                    band.Inner = Vector3.Lerp(inner, outer, strength < 2 ? 0.25f : 0);
                    // Lerp goes on past 1. For the sword, level 1 spans y = 0.29 to 0.74 and level
                    // 2 spans 0.14 to about 0.85.
                    band.Outer = Vector3.Lerp(inner, outer, strength < 2 ? 1 : 1.18f);
                    band.Color = color.WithAlpha(0.74f);
                    band.Seconds = 0.14f + 0.07f * strength;
                    (control.fadeTime, band.Glows) = (0.2f, false);
                    control.weaponTrails.Add(band);
                    // The first level ends here with its band alone; what follows is for the
                    // second.
                    if (strength < 2) return;
                    var sparks = Effect.Endless(effect.Throw(Marks.Glint, 1, 0.5f, 0.09f, color, outer), 34);
                    sparks.Shape = EmitterShape.Ball;
                    sparks.Extent = new(0.08f);
                    sparks.StaysBehind = true;
                    sparks.Life = new(0.25f, 0.6f);
                    sparks.Speed = new(0.1f, 0.6f);
                    sparks.Size = new(0.05f, 0.13f);
                    sparks.Tints = [color, Color.Lerp(color, Color.White, 0.6f)];
                    sparks.Growth = Effect.Shrink;
                    control.particles.Add(sparks);
                });
            }
        // Comes after the loops because the templates fill `used` while they are built; the set
        // keeps a shape they share from being listed twice.
        EffectBook.AddShapes(bundle, used);
    }

    public static void Dress(SceneObject root, WeaponKind kind)
    {
        var trails = root.AddComponent<TrailManager>();
        foreach (var (element, _) in colors)
            for (var level = 1; level <= levels; level++)
                trails.settings.Add(new() { element = element, level = level, templates = [new(NameOf(element, level), _ => new SceneObject(kind.ToString()))] });
    }
}
