/*
 * Gives the figure's surface as points and says which joints move them. Measured tables are read
 * as smooth curves: the trunk and legs by height, the arms by distance along the bone from the
 * shoulder joint. Limb points are laid around centre lines that start from the skeleton's rest
 * joints, so those joints must exist before a limb is asked for. The weight methods take the same
 * coordinates as the shape methods, so a change to a joint's place or a table usually needs the
 * matching blend range moved too.
 */
using System.Numerics;

namespace Tessin.World;

/// <summary>Measures of the figure under the clothes, and the joints that move each place.</summary>
sealed class Body(Skeleton skeleton)
{
    public Skeleton Skeleton => skeleton;

    /// <summary>
    /// `side` is 1 or -1, and 1 lies towards +X.
    /// </summary>
    public int Joint(string name, int side) => skeleton[name + Sides.Suffix(side)];
    public Vector3 Rest(string name, int side) => skeleton.Joints[Joint(name, side)].Rest;

    // Height; half width to the side, front and back; depth of the middle; squareness.
    static readonly float[][] trunk =
    [
        [0.700f, .0980f, .0620f, .0700f, 0, 2.20f],
        [0.735f, .1060f, .0660f, .0750f, 0, 2.20f],
        [0.775f, .1080f, .0670f, .0770f, 0, 2.18f],
        [0.820f, .1000f, .0640f, .0690f, 0, 2.17f],
        [0.860f, .0860f, .0590f, .0590f, .0010f, 2.16f],
        [0.905f, .0735f, .0540f, .0520f, .0020f, 2.15f],
        [0.950f, .0780f, .0590f, .0540f, .0005f, 2.22f],
        [0.995f, .0845f, .0742f, .0580f, -.0010f, 2.28f],
        [1.030f, .0885f, .0780f, .0600f, -.0035f, 2.30f],
        [1.060f, .0860f, .0670f, .0590f, -.0060f, 2.28f],
        [1.083f, .0770f, .0545f, .0550f, -.0090f, 2.24f],
        [1.101f, .0625f, .0450f, .0490f, -.0112f, 2.16f],
        [1.117f, .0475f, .0380f, .0415f, -.0128f, 2.08f],
        [1.134f, .0360f, .0325f, .0350f, -.0135f, 2.04f],
        [1.158f, .0300f, .0290f, .0305f, -.0140f, 2.02f],
        [1.226f, .0285f, .0285f, .0290f, -.0060f, 2.00f],
    ];

    /// <summary>
    /// Pairs each row's height with one of its five measures, giving one curve per measure. Static
    /// fields are initialised in the order they are written, so this must stay below `trunk`.
    /// </summary>
    static readonly (float, float)[][] columns = [.. Enumerable.Range(1, 5).Select(c => trunk.Select(r => (r[0], r[c])).ToArray())];

    /// <summary>A level section of the trunk, with some room for clothes.</summary>
    public static Ring Trunk(float y, float grow = 0) => new Ring(y, Curve.Through(columns[0], y), Curve.Through(columns[1], y), Curve.Through(columns[2], y),
        Curve.Through(columns[3], y), Curve.Through(columns[4], y)).Grow(grow);

    /// <summary>
    /// Blends up the chain hips, spine, chest, neck, head. Neighbouring bands agree where they
    /// meet, so the skin doesn't tear: at 0.94 both give the spine alone, at 1.10 both the chest
    /// alone.
    /// </summary>
    public Weights TrunkWeights(Vector3 p)
    {
        int spine = skeleton["spine"], chest = skeleton["chest"];
        var weights = p.Y switch
        {
            < 0.94f => Weights.Mix(skeleton["hips"], spine, Curve.Smooth(0.84f, 0.94f, p.Y)),
            < 1.10f => Weights.Mix(spine, chest, Curve.Smooth(0.94f, 1.03f, p.Y)),
            _ => Weights.Lerp(Weights.One(chest), Weights.Mix(skeleton["neck"], skeleton["head"], Curve.Smooth(1.158f, 1.196f, p.Y)), Curve.Smooth(1.115f, 1.16f, p.Y)),
        };
        // The shoulder takes 55% at most, and nothing within 4 cm of the middle or below 1.03. At
        // x 0.10 and y 1.09 both curves are full, so it gets the whole 0.55.
        var shoulder = Curve.Smooth(0.040f, 0.09f, MathF.Abs(p.X)) * Curve.Smooth(1.03f, 1.085f, p.Y) * 0.55f;
        return shoulder > 0 ? Weights.Lerp(weights, Weights.One(Joint("shoulder", p.X > 0 ? 1 : -1)), shoulder) : weights;
    }

    // Arms are measured along the bone from the shoulder joint.
    public const float Elbow = 0.162f, Wrist = 0.310f;

    static readonly (float, float)[] armRadius =
        [(-.05f, .016f), (-.03f, .0215f), (-.012f, .0255f), (.008f, .0268f), (.04f, .0258f), (.10f, .0232f), (.162f, .0208f), (.20f, .0216f), (.26f, .0176f),
            (.31f, .0138f)];

    public static float Arm(float along) => Curve.Through(armRadius, along);

    /// <summary>
    /// `u` is a share of a full turn: 0 lies on the outer side, 0.25 in front.
    /// </summary>
    public Vector3 ArmPoint(int side, float d, float u, float radius)
    {
        var along = Skeleton.Arm(side);
        // Inside the shoulder the sleeve runs level towards the neck.
        float soft = MathF.Sqrt(d * d + 0.0006f), outward = (soft + d) / 2, inward = (soft - d) / 2;
        // `outward` less `inward` is `d`, and neither falls below zero, so the path bends softly
        // instead of breaking at the joint. At d = 0 both are about 0.012; at d = 0.30 `inward` is
        // only about 0.0005. The last term brings the forearm up to 6 mm forward.
        var centre = Rest("upper_arm", side) + along * outward + new Vector3(-side, 0.16f, 0) * inward + new Vector3(0, 0, 0.006f * Curve.Smooth(Elbow, Wrist, d));
        // Going into the shoulder, the start of the ring turns from the arm's outer side to
        // straight up.
        var outer = Vector3.Normalize(Vector3.Lerp(Back(side), Vector3.UnitY, Curve.Smooth(0.05f, -0.04f, d)));
        var (s, c) = MathF.SinCos(u * MathF.Tau);
        return centre + outer * (c * radius) + Vector3.UnitZ * (s * radius);
    }

    /// <summary>Where the outer side of a resting arm and the back of the hand look.</summary>
    public static Vector3 Back(int side)
    {
        var along = Skeleton.Arm(side);
        // A quarter turn of the arm's direction, mirrored by `side`: an arm hanging straight down
        // gives outward on both sides.
        return new(-along.Y * side, along.X * side, 0);
    }

    /// <summary>
    /// The spans change at 0.04 and 0.26, where the upper and the lower arm hold the full weight.
    /// The hand stops at 90%, leaving the forearm a tenth.
    /// </summary>
    public Weights ArmWeights(int side, float d)
    {
        int upper = Joint("upper_arm", side), lower = Joint("lower_arm", side);
        if (d < 0.04f) return Weights.Mix(Joint("shoulder", side), upper, Curve.Smooth(-0.045f, 0.035f, d));
        if (d < Wrist - 0.05f) return Weights.Mix(upper, lower, Curve.Smooth(Elbow - 0.032f, Elbow + 0.032f, d));
        return Weights.Mix(lower, Joint("hand", side), Curve.Smooth(Wrist - 0.014f, Wrist + 0.014f, d) * 0.9f);
    }

    // Legs are measured by height: half width to the side, back and front.
    static readonly (float, float)[] legSide =
        [(.02f, .023f), (.078f, .0228f), (.12f, .0232f), (.19f, .0288f), (.28f, .0352f), (.36f, .034f), (.425f, .0338f), (.50f, .0395f), (.60f, .0485f), (.70f, .0558f),
            (.77f, .0556f), (.82f, .040f)];
    static readonly (float, float)[] legBack =
        [(.02f, .027f), (.078f, .0265f), (.12f, .0265f), (.19f, .0345f), (.28f, .0445f), (.36f, .0385f), (.425f, .0338f), (.50f, .0415f), (.60f, .0535f), (.70f, .0655f),
            (.77f, .069f), (.82f, .050f)];
    static readonly (float, float)[] legFront =
        [(.02f, .025f), (.078f, .025f), (.12f, .024f), (.19f, .027f), (.28f, .0305f), (.36f, .0325f), (.425f, .037f), (.50f, .0415f), (.60f, .051f), (.70f, .058f),
            (.77f, .0595f), (.82f, .045f)];

    /// <summary>
    /// The knee's height picks thigh or shin. Hip, knee and foot must differ in height, or this
    /// divides by zero. Lerp isn't clamped, so heights beyond the hip or foot carry on along the
    /// same line.
    /// </summary>
    public Vector3 LegCentre(int side, float y)
    {
        Vector3 hip = Rest("upper_leg", side), knee = Rest("lower_leg", side), foot = Rest("foot", side);
        var (low, high) = y > knee.Y ? (knee, hip) : (foot, knee);
        return Vector3.Lerp(low, high, (y - low.Y) / (high.Y - low.Y)) with { Y = y };
    }

    public Vector3 LegPoint(int side, float y, float u, float grow)
    {
        var (s, c) = MathF.SinCos(u * MathF.Tau + MathF.PI);
        // The half turn puts u = 0 at the back and 0.5 in front. Front and back tables swap where
        // `c` is zero, so their different depths leave no step.
        return LegCentre(side, y) + new Vector3(s * (Curve.Through(legSide, y) + grow), 0, c * (Curve.Through(c > 0 ? legFront : legBack, y) + grow));
    }

    /// <summary>
    /// The spans change at 0.55 and 0.20, clear of the blends at hip, knee and ankle, so one bone
    /// holds everything there.
    /// </summary>
    public Weights LegWeights(int side, float y)
    {
        int upper = Joint("upper_leg", side), lower = Joint("lower_leg", side);
        if (y > 0.55f) return Weights.Mix(upper, skeleton["hips"], Curve.Smooth(0.735f, 0.83f, y));
        if (y > 0.20f) return Weights.Mix(lower, upper, Curve.Smooth(0.395f, 0.455f, y));
        return Weights.Mix(Joint("foot", side), lower, Curve.Smooth(0.060f, 0.110f, y));
    }
}
