/*
 * Builds eighteen effects out of three recipes and six flavours. All pairs each element's name
 * with the flavour at the same place and makes keys such as "StrikeFire"; the recipe runs only
 * when a template is built. Strike, Charge and Storm lay out the layers, Bits gives the small
 * pieces their pull, colours and tumbling, and Ends removes the whole once the last layer has run
 * out.
 */
using Engine;
using static Tessin.World.Effect;

namespace Tessin.World;

/// <summary>Each element in three sizes: "Charge" gathers at the feet, "Strike" lands on a body, "Storm" rolls over a whole team.</summary>
static class ElementEffects
{
    /// <summary>
    /// Matched to the flavours by position. Zip stops at the shorter list, so a name without a
    /// flavour would vanish silently. Both lists must stay above All, because static fields are
    /// filled from top to bottom.
    /// </summary>
    public static readonly string[] Elements = ["Fire", "Water", "Air", "Light", "Dark", "Any"];

    sealed record Flavour(Color Color, Color Second, EffectShape Cloud, EffectShape Bit, float Up, string Sound)
    {
        /// <summary>
        /// Such clouds have a top and a bottom, so Strike and Storm leave them unturned.
        /// </summary>
        public bool IsUpright => Cloud == Marks.Flame || Cloud == Marks.Splash;
        /// <summary>Whether the bits keep their way or tumble.</summary>
        public bool Tumbles { get; init; }
    }

    static readonly Flavour[] flavours =
    [
        new(Color.Hex(0xFF6A2E), Color.Hex(0xFFC23B), Marks.Flame, Marks.Drop, 2.2f, "SE_battle031"),
        new(Color.Hex(0x3FA2FA), Color.Hex(0x9ADFFF), Marks.Splash, Marks.Drop, -5f, "SE_battle032"),
        new(Color.Hex(0x35C46A), Color.Hex(0xB6F0A8), Marks.Gust, Marks.Leaf, 0.6f, "SE_battle033") { Tumbles = true },
        new(Color.Hex(0xFFC83A), Color.Hex(0xFFF0B0), Marks.Flare, Marks.Glint, 0.4f, "SE_battle034") { Tumbles = true },
        new(Color.Hex(0x8A3ED8), Color.Hex(0xD69BFF), Marks.Umbra, Marks.Moon, 0, "SE_battle035") { Tumbles = true },
        new(Color.Hex(0xFF9FB8), Color.Hex(0xFFE0E8), Marks.Impact, Marks.Petal, -1, "SE_battle001") { Tumbles = true },
    ];

    public static readonly Dictionary<string, Action<Effect>> All = Elements.Zip(flavours).SelectMany(x => new KeyValuePair<string, Action<Effect>>[]
    {
        new("Strike" + x.First, e => Strike(e, x.Second)), new("Charge" + x.First, e => Charge(e, x.Second)), new("Storm" + x.First, e => Storm(e, x.Second)),
    }).ToDictionary();

    /// <summary>
    /// Comes after Scatter, Rise or Throw, whose tint it replaces. Tumbling bits also lose the
    /// facing along their way that Scatter sets; the others keep it.
    /// </summary>
    static void Bits(ParticleSystem p, Flavour f)
    {
        p.Pull = new(0, f.Up, 0);
        p.Tints = [f.Color, f.Second];
        if (f.Tumbles) (p.Facing, p.Turn, p.Spin) = (ParticleFacing.Viewer, new(0, 360), new(-300, 300));
    }

    static void Strike(Effect e, Flavour f)
    {
        e.Sounds(f.Sound);
        // Over as soon as the film of a plain blow. Larger, it would be a flash for a quarter of the picture.
        e.Pop(f.Cloud, 0.27f, 1.25f, f.Color);
        // Starts later but ends first, at 0.04 + 0.22 = 0.26 seconds, inside the larger cloud's
        // 0.27.
        if (f.Cloud != Marks.Umbra) e.Pop(f.Cloud, 0.22f, 0.75f, f.Second, after: 0.04f, turn: f.IsUpright ? 0 : 40);
        Bits(e.Scatter(f.Bit, 10, 0.40f, 0.15f, f.Color, 5, 0.25f, 0.02f), f);
        e.Ends(0.75f);
    }

    /// <summary>
    /// Makes no sound. The bits get a copy of the flavour with its pull held between 0 and 0.4:
    /// fire's 2.2 becomes 0.4 and water's -5 becomes 0, so they neither shoot up nor fall back. The
    /// shared flavour stays as it is.
    /// </summary>
    static void Charge(Effect e, Flavour f)
    {
        e.Ground(Marks.Wave, 0.5f, 1.9f, f.Color);
        e.Crown(f.Color, 0.55f, 0.62f, 0.50f);
        for (var i = 0; i < 2; i++)
        {
            // The two strokes start on opposite sides, at 0 and 180 degrees, the second 0.06
            // seconds later.
            var band = e.Band(Marks.Stroke, i == 0 ? f.Color : f.Second, 0.60f, 0.6f, 0.10f, 360, i * 180, after: i * 0.06f);
            band.Radius = new(0.68f, 0.34f);
            band.Height = new(0.05f, 1.15f);
            band.Tail = Keys((0, 0), (0.3f, 0), (1, 1));
            band.Head = Keys((0, 0), (0.7f, 1));
        }
        // No higher than the chest.
        Bits(e.Rise(f.Bit, 9, 0.6f, 0.12f, f.Color, 1.2f, 0.6f, 0.1f, 0.05f), f with { Up = Math.Clamp(f.Up, 0, 0.4f) });
        e.Ends(0.9f);
    }

    static void Storm(Effect e, Flavour f)
    {
        e.Sounds(f.Sound);
        var wave = e.Ground(Marks.Wave, 0.6f, 5.0f, f.Color, after: 0.05f);
        wave.Growth = null;
        // From left to right, so that the eye can follow.
        for (var i = 0; i < 5; i++)
        {
            // Clouds stand at x = -1.5, -0.75, 0, 0.75 and 1.5. Every second one is larger, higher
            // and set off in depth, in the second colour, so that neighbours stay apart.
            var odd = i % 2;
            e.Pop(f.Cloud, 0.55f, 1.5f + 0.35f * odd, odd == 0 ? f.Color : f.Second, new(-1.5f + i * 0.75f, 0.75f + 0.1f * odd, odd * 0.35f), i * 0.07f, f.IsUpright ? 0 : i * 50);
        }
        var bits = e.Throw(f.Bit, 26, 0.9f, 0.20f, f.Color, new(0, 0.9f, 0), 0.08f);
        bits.Shape = EmitterShape.Box;
        bits.Extent = new(3.6f, 1.2f, 1.2f);
        bits.Evenly = true;
        bits.Growth = Breathe;
        bits.Drag = 1.5f;
        (bits.Speed, bits.Life, bits.Size) = (new(0.6f, 2.6f), new(0.5f, 0.95f), new(0.12f, 0.22f));
        Bits(bits, f);
        // Must outlast the latest bits, which start at 0.08 and live up to 0.95 seconds: 1.03 in
        // all.
        e.Ends(1.2f);
    }
}
