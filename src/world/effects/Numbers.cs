/*
 * Builds the numbers and words shown for damage, healing and failed effects. Begin puts a
 * controller on the root and sets the end; Stand makes a holder that faces the camera, Ground lays
 * a canvas on it, and Write puts an animated label there and returns its player. The recipes hand
 * these players to the controller's fields. Pictures such as Marks.Bang are moved onto the same
 * kind of canvas by Behind and Rising, so their sizes count in canvas units.
 */
using System.Numerics;
using Engine;
using static Tessin.World.Effect;

namespace Tessin.World;

/// <summary>Numbers and words that jump out of those who are hit or healed. Digits come one after another, bounce, stay to be read and rise away.</summary>
static class Numbers
{
    /// <summary>
    /// The letter curves below run over this time as fractions: 0.84 is about 0.80 s. Step is the
    /// delay from one letter to the next.
    /// </summary>
    const float seconds = 0.95f, step = 0.035f;
    /// <summary>So large is a unit for a camera at this distance.</summary>
    const float distance = 5, unit = 0.0016f;

    /// <summary>
    /// Each digit leaps to 62, lands, bounces once to 14, rests, and leaves upwards. The rest lasts
    /// until 0.84, a key shared with slam, mark and Behind so that everything fades together.
    /// </summary>
    static readonly LetterCurves hop = new(step, seconds)
    {
        Rise = Keys((0, -26), (0.13f, 62), (0.27f, 0), (0.35f, 14), (0.43f, 0), (0.84f, 0), (1, 46)),
        Zoom = Keys((0, 0.3f), (0.11f, 1.32f), (0.22f, 0.94f), (0.32f, 1), (1, 1)),
        Alpha = Keys((0, 0), (0.04f, 1), (0.84f, 1), (1, 0)),
    };

    /// <summary>
    /// No leap here: the digits start at 2.6 times their size and shrink onto their place, with a
    /// short rebound to 1.12.
    /// </summary>
    static readonly LetterCurves slam = new(step, seconds)
    {
        Rise = Keys((0, 0), (0.84f, 0), (1, 40)),
        Zoom = Keys((0, 2.6f), (0.12f, 0.88f), (0.20f, 1.12f), (0.30f, 1), (1, 1)),
        Alpha = Keys((0, 0), (0.07f, 1), (0.84f, 1), (1, 0)),
    };

    /// <summary>
    /// Labels run with half the delay between letters, since a word has more of them than most
    /// numbers, and without a zoom.
    /// </summary>
    static readonly LetterCurves mark = new(0.018f, seconds)
    {
        Rise = Keys((0, -30), (0.16f, 8), (0.26f, 0), (0.84f, 0), (1, 30)),
        Alpha = Keys((0, 0), (0.10f, 1), (0.84f, 1), (1, 0)),
    };

    /// <summary>
    /// Outline and shadow grow with the size: 116 gives an outline of 9.86 and a shadow of 8.7. So
    /// a new size needs no other change.
    /// </summary>
    static TextStyle Digits(float size, uint color, uint edge, uint below) => Look.Number.Sized(size) with
    {
        Color = Color.Hex(color),
        Outline = size * 0.085f,
        OutlineColor = Color.Hex(edge),
        Shadow = size * 0.075f,
        ShadowColor = Color.Hex(below),
        Spacing = -0.02f,
        EqualDigits = false,
    };

    /// <summary>
    /// The shadow takes the colour of the edge, and the letters stand further apart than digits do.
    /// </summary>
    static TextStyle Word(float size, uint color, uint edge) => Digits(size, color, edge, edge) with { Spacing = 0.03f };

    static readonly TextStyle plain = Digits(116, 0xFFFFFF, 0x3B2A46, 0x241830), weak = Digits(128, 0xFFF3E0, 0xD3244A, 0x7E1230), critical = Digits(136, 0xFFF07A, 0xC8201E, 0x6E0F1E),
        guarded = Digits(90, 0xE4F4FF, 0x3F6C8C, 0x24445C), healed = Digits(116, 0xEFFFE4, 0x1C9A5E, 0x0C5C3C), poisoned = Digits(106, 0xF0DCFF, 0x7A36AE, 0x46206A);

    public static readonly Dictionary<string, Action<Effect>> All = new()
    {
        ["DamageAttack"] = e =>
        {
            // All four variants are built at once under the root, and nothing here switches any of
            // them on or off. The controller gets the holders, their scalers and the text players
            // through its fields, so each must be filled before the recipe is done.
            var attack = Begin<AttackDamageEffectController>(e);
            (attack.elementAdvantageScale, attack.elementEvenScale, attack.elementDisadvantageScale) = (Vector3.One, Vector3.One, new(0.74f));
            var guard = Stand(e, "Guard");
            var normal = Stand(e, "Normal");
            var weakness = Stand(e, "Weakness");
            var strong = Stand(e, "Critical");
            attack.guard = guard.SceneObject;
            attack.normal = normal.SceneObject;
            attack.weakness = weakness.SceneObject;
            attack.critical = strong.SceneObject;
            (attack.normalDOFScaler, attack.weaknessDOFScaler, attack.criticalDOFScaler) = (normal, weakness, strong);

            var ground = Ground(guard);
            attack.guardMarkTextEffectPlayer = Write(ground, Word(46, 0xFFFFFF, 0x0F766B), mark, 72, "GUARD");
            attack.guardTextEffectPlayer = Write(ground, guarded, hop, 0);
            attack.normalTextEffectPlayer = Write(Ground(normal), plain, hop, 0);
            ground = Ground(weakness);
            attack.weaknessMarkTextEffectPlayer = Write(ground, Word(56, 0xFFE07A, 0xD3244A), mark, 98, "WEAK");
            attack.weaknessTextEffectPlayer = Write(ground, weak, hop, 0);
            // Below all numbers: fighters stand side by side.
            ground = Ground(strong);
            // Ground makes a new canvas each time, so lowering this one from 10 to 9 touches the
            // pictures alone.
            ground.Order--;
            // At 620 canvas units it is about one metre wide. It swells slowly after 0.34 and
            // keeps the 0.84 of the digits, so it leaves with them.
            Behind(e, ground, Marks.Bang, seconds, 620, Color.Hex(0xF2502E)).Growth = Keys((0, 0.2f), (0.12f, 1.15f), (0.24f, 0.94f), (0.34f, 1), (0.84f, 1.03f), (1, 1.12f));
            Behind(e, ground, Marks.Burst, 0.46f, 860, Color.Hex(0xFFB52E));
            // A second canvas on the same holder, back at order 10. Words written on the first
            // would sink below the numbers of others along with the pictures.
            ground = Ground(strong);
            attack.criticalMarkTextEffectPlayer = Write(ground, Word(58, 0xFFFFFF, 0xC8201E), mark, 112, "CRITICAL");
            attack.criticalTextEffectPlayer = Write(ground, critical, slam, 0);
        },
        // Shown when something fails to take hold.
        ["DamageGuard"] = e => Begin<FixedDamageEffectController>(e).textEffectPlayer = Write(Ground(Stand(e, "Word")), Word(74, 0xFFFFFF, 0x6F6A7C), hop, 0, "MISS"),
        ["DamageResist"] = e => Begin<FixedDamageEffectController>(e).textEffectPlayer = Write(Ground(Stand(e, "Word")), Word(74, 0xE6F2FF, 0x2C5FC0), slam, 0, "RESIST"),
        ["DamageRecoverHp"] = e =>
        {
            var (healing, ground) = (Begin<RecoverLifePointDamageEffectController>(e), Ground(Stand(e, "Number")));
            healing.textEffectPlayer = Write(ground, healed, hop, 0);
            Rising(e, ground, Stickers.Plus, 4, 56, 150);
        },
        ["DamagePoisonDamage"] = e =>
        {
            var (poison, ground) = (Begin<SimpleDamageEffectController>(e), Ground(Stand(e, "Number")));
            Rising(e, ground, Marks.Bubble, 6, 74, 130).Tints = [Color.Hex(0xA05AD8), Color.Hex(0x6CC06A)];
            poison.textEffectPlayer = Write(ground, poisoned, hop, 0);
        },
    };

    /// <summary>
    /// Ends the effect at 1.0 s, a little after the letter curves are through, then adds the
    /// controller to the root.
    /// </summary>
    static T Begin<T>(Effect e) where T : Component, new()
    {
        e.Ends(seconds + 0.05f);
        return e.Root.AddComponent<T>();
    }

    /// <summary>Faces the camera and looks equally large from any distance.</summary>
    static DOFScaler Stand(Effect e, string name)
    {
        var o = new SceneObject(name, e.Root.Transform);
        o.AddComponent<TraceCameraRotation>();
        var scaler = o.AddComponent<DOFScaler>();
        scaler.BaseMagnitude = distance;
        return scaler;
    }

    /// <summary>
    /// Each call adds another canvas under the holder; it inherits the holder's turning and
    /// scaling.
    /// </summary>
    static Canvas Ground(DOFScaler on)
    {
        var canvas = new SceneObject("Canvas", on.Transform, rect: true).AddComponent<Canvas>();
        canvas.Kind = CanvasKind.World;
        canvas.Order = 10;
        canvas.Rect.SizeDelta = new(900, 300);
        canvas.Rect.LocalScale = new(unit);
        return canvas;
    }

    /// <summary>
    /// Up counts upwards from the canvas's middle and is negated for At: 72 puts the word above a
    /// number written with 0. Overflow is shown, so a long text is not cut at 900.
    /// </summary>
    static TextEffectPlayer Write(Canvas on, TextStyle style, LetterCurves movement, float up, string words = "0")
    {
        var label = on.Put<AnimatedLabel>("Text").Sized(900, 200).At(Anchor.Center, 0, -up);
        label.Style = style;
        label.Text = words;
        label.Align = Anchor.Center;
        label.Overflow = Overflow.Show;
        label.Curves = movement;
        var player = label.SceneObject.AddComponent<TextEffectPlayer>();
        player.text = label;
        return player;
    }

    /// <summary>
    /// Pop places the particles under the effect first; SetParent with false keeps their local
    /// values, so the canvas's scale applies and 620 means canvas units.
    /// </summary>
    static ParticleSystem Behind(Effect e, Canvas on, EffectShape shape, float life, float size, Color tint, float after = 0)
    {
        var p = e.Pop(shape, life, size, tint, after: after);
        p.Transform.SetParent(on.Transform, false);
        p.Alpha = Keys((0, 1), (0.84f, 1), (1, 0));
        return p;
    }

    /// <summary>
    /// Size, speed and extent are canvas units, as in Behind: the strip of 330 is about half a
    /// metre. The white tint can be replaced on the returned system.
    /// </summary>
    static ParticleSystem Rising(Effect e, Canvas on, EffectShape shape, int count, float size, float speed)
    {
        var p = e.Rise(shape, count, 0.8f, size, Color.White, speed, 150, -40, 0.06f);
        (p.Extent, p.Drag) = (new(330, 60, 0), 1);
        p.Transform.SetParent(on.Transform, false);
        return p;
    }
}
