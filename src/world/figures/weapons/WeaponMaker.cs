/*
 * Builds weapon meshes from tubes, balls, hoops and ridged blades, and tells how a weapon sits in
 * a hand. The static Make sets up a skeleton of one bone, a mesh and an atlas, then lets the
 * instance Make add the parts for the chosen kind through the Tailor. Every part uses the one rig
 * passed to the constructor, so a weapon moves as a rigid whole. InHand gives the matrix from
 * weapon space to the resting hand and relies on the axes that Make builds along.
 */
using System.Numerics;
using SkiaSharp;

namespace Tessin.World;

/// <summary>
/// Makes weapons in their own space: the fist closes around the origin, +y leaves it on the thumb's side (claws: towards
/// the knuckles), +x is the cutting edge.
/// </summary>
sealed class WeaponMaker(Tailor t, Rig rig)
{
    public static bool IsPaired(WeaponKind kind) => kind is WeaponKind.Gun or WeaponKind.Dagger or WeaponKind.Claw;

    /// <summary>A weapon by itself.</summary>
    public static Figure Make(WeaponKind kind, SKColor color, Quality quality)
    {
        var skeleton = new Skeleton();
        var rig = Tailor.On(skeleton.Add("root", null, default));
        var (mesh, atlas) = (new MeshBuilder(quality.Mesh), new Atlas(quality.Texture / 2));
        // Fills the mesh and the atlas, so it has to run before the figure is put together from
        // them.
        new WeaponMaker(new(mesh, new(skeleton), atlas), rig).Make(kind, color);
        return new(skeleton, [new("weapon", mesh, new("Toon", atlas.Paint))]);
    }

    /// <summary>Where a weapon sits in a hand at rest.</summary>
    public static Matrix4x4 InHand(Skeleton s, WeaponKind kind, int side)
    {
        Vector3 along = Skeleton.Arm(side), back = Body.Back(side), wrist = s.Joints[s["hand" + Sides.Suffix(side)]].Rest;
        // A claw follows the arm with +y and has +x on the back of the hand. Other kinds have +x
        // along the arm and +y straight ahead, with the origin shifted from the wrist into the
        // palm, where the fist closes.
        var (x, y, at) = kind == WeaponKind.Claw ? (back, along, wrist + along * 0.030f) : (along, Vector3.UnitZ, wrist + along * Pose.GripAlong - back * Pose.GripPalm);
        return Pose.Axes(x, y, Vector3.Cross(x, y), at);
    }

    /// <summary>A blade with a ridge: both edges and the ridge are given along it, the sides are flat.</summary>
    void Blade(Func<float, (Vector2 Left, Vector2 Ridge, Vector2 Right)> at, Func<float, float> thick, Cell edge, Cell flat, int steps)
    {
        // Four strips make a blade: front and back, each with a left and a right side.
        foreach (var front in Sides.Both)
            foreach (var left in (ReadOnlySpan<bool>)[true, false])
            {
                Vector3 F(float u, float v)
                {
                    var (l, ridge, r) = at(v);
                    // u = 0 lies on the edge at z = 0 and u = 1 on the ridge at z = `thick`, so
                    // `thick` is half the full depth: 0.0075 makes a blade 0.015 deep.
                    return new(Vector2.Lerp(left ? l : r, ridge, u), front * thick(v) * u);
                }
                // Left and right strips, and outlines mirrored by the caller, wind in opposite
                // ways. The normal at the middle tells whether this strip looks away from its own
                // side and must be flipped; that one sample decides for the whole strip.
                var n = Vector3.Cross(F(0.6f, 0.5f) - F(0.4f, 0.5f), F(0.5f, 0.52f) - F(0.5f, 0.48f));
                t.Mesh.Grid(1, steps, F, left ? edge : flat, rig, Surface.Metal, closed: false, flip: n.Z * front < 0, hull: (u, v) =>
                {
                    var (l, ridge, r) = at(v);
                    // On the edge the direction points away from the ridge within the blade's
                    // plane, the same for front and back, so both agree where they meet. The tiny
                    // offset gives Normalize something to work on where edge and ridge coincide,
                    // as at the ends of the sword's guard.
                    return u < 0.5f ? new(Vector2.Normalize((left ? l : r) - ridge + new Vector2(1e-5f, 0)), 0) : new(0, 0, front);
                });
            }
    }

    /// <summary>
    /// Starts at a, ends at c and is drawn towards b without reaching it. The axe's edge, with x at
    /// 0.125, 0.225 and 0.125, gets to 0.175 at t = 0.5.
    /// </summary>
    static Vector2 Bezier(Vector2 a, Vector2 b, Vector2 c, float t) => Vector2.Lerp(Vector2.Lerp(a, b, t), Vector2.Lerp(b, c, t), t);

    /// <summary>
    /// Parts are sunk into one another rather than joined, so moving one may open a gap or bare the
    /// open end of a tube.
    /// </summary>
    public void Make(WeaponKind kind, SKColor color)
    {
        SKColor gold = new(240, 202, 112), leather = new(92, 58, 46);
        var steel = t.Atlas.Add(8, 120, b => b.Fill(new(206, 218, 232), new(176, 190, 212)));
        var bright = t.Atlas.Add(8, 120, b => b.Fill(new(242, 247, 252), new(220, 230, 242)));
        var paint = t.Atlas.Plain(color);
        var metal = t.Atlas.Plain(gold);
        var grip = t.Atlas.Add(40, 120, b => { b.Fill(leather); b.Wraps(12, 10, leather.Shade(0.68f), 3); });
        void Handle(float from, float to, float r, int steps = 3) =>
            t.Tube([new(0, from, 0), new(0, (from + to) / 2, 0), new(0, to, 0)], [r, r * 1.06f, r], grip, Surface.Cloth, rig, 8, steps);
        void Pole(float from, float to, float r) => t.Tube([new(0, from, 0), new(0, to, 0)], [r, r], paint, Surface.Cloth, rig, 8, 1);
        // The profile is 0.38 of the radius, so the hole is 0.62 of it: a ring of 0.016 has a hole
        // of 0.0099 and bites into a pole of 0.0125.
        void Ring(float y, float r) => t.Hoop(new(0, y, 0), Vector3.UnitY, r, r * 0.38f, metal, Surface.Metal, rig, 9, 5);

        switch (kind)
        {
            case WeaponKind.Sword:
                Handle(-0.058f, 0.062f, 0.0095f);
                t.Ball(new(0, -0.070f, 0), new(0.018f), metal, Surface.Metal, rig, 9, 6);
                // Each arm of the guard gives its lower line as Left and its upper line as Right;
                // the three curves meet in one point at the tip.
                foreach (var s in Sides.Both)
                    Blade(v => (Bezier(new(0, 0.052f), new(s * 0.06f, 0.040f), new(s * 0.112f, 0.098f), v),
                        Bezier(new(0, 0.068f), new(s * 0.055f, 0.060f), new(s * 0.112f, 0.098f), v),
                        Bezier(new(0, 0.088f), new(s * 0.05f, 0.082f), new(s * 0.112f, 0.098f), v)),
                        v => 0.013f * (1 - v * 0.6f), metal, metal, 5);
                t.Ball(new(0, 0.072f, 0), new(0.018f, 0.020f, 0.018f), paint, Surface.Metal, rig, 9, 6);
                Blade(v =>
                {
                    // The blade runs from y = 0.08 to 0.74, where WeaponTrails ends its band too.
                    // The half width stops at 0.0004, not 0, so the tip keeps a sliver of surface.
                    float y = 0.080f + 0.66f * v, w = Curve.Through([(0, 0.020f), (0.08f, 0.030f), (0.5f, 0.026f), (0.85f, 0.027f), (1, 0.0004f)], v);
                    return (new(w, y), new(0, y), new(-w, y));
                }, v => 0.0075f * (1 - 0.5f * v), bright, steel, 10);
                break;

            case WeaponKind.Axe:
                Pole(-0.34f, 0.46f, 0.0125f);
                Handle(-0.06f, 0.10f, 0.0145f);
                Ring(-0.34f, 0.014f); Ring(0.27f, 0.016f); Ring(0.46f, 0.016f);
                // Left is the cutting edge and gets the bright cell. The depth follows the root of
                // a sine, fullest in the middle and thin at both horns; the clamp keeps the sine
                // above zero, since the root of a negative would be NaN.
                Blade(v => (Bezier(new(0.125f, 0.205f), new(0.225f, 0.37f), new(0.125f, 0.535f), v),
                    Bezier(new(0.105f, 0.245f), new(0.160f, 0.37f), new(0.105f, 0.495f), v), Bezier(new(0.0f, 0.325f), new(0.052f, 0.37f), new(0.0f, 0.415f), v)),
                    v => 0.017f * MathF.Pow(MathF.Sin(MathF.PI * Math.Clamp(v, 0.001f, 0.999f)), 0.5f), bright, steel, 10);
                // The back of the head points to -x, so its outer line is Left although it lies on
                // the other side; the flip test in Blade copes with that.
                Blade(v => (Bezier(new(-0.060f, 0.300f), new(-0.115f, 0.37f), new(-0.060f, 0.440f), v), new(-0.045f, 0.37f + (v - 0.5f) * 0.09f),
                    Bezier(new(0.0f, 0.335f), new(-0.01f, 0.37f), new(0.0f, 0.405f), v)),
                    v => 0.015f * MathF.Pow(MathF.Sin(MathF.PI * Math.Clamp(v, 0.001f, 0.999f)), 0.5f), metal, metal, 7);
                t.Ball(new(0, 0.37f, 0), new(0.026f, 0.042f, 0.024f), paint, Surface.Metal, rig, 9, 6);
                break;

            case WeaponKind.Gun:
                // The barrel leaves the fist towards the knuckles; here it lies along +x.
                t.Tube([new(-0.006f, -0.062f, 0), new(0.004f, -0.010f, 0), new(0.016f, 0.030f, 0)], [0.0135f, 0.0125f, 0.0135f], grip, Surface.Cloth, rig, 8, 4, 1.3f,
                    Vector3.UnitX);
                t.Ball(new(0.060f, 0.044f, 0), new(0.078f, 0.018f, 0.0125f), paint, Surface.Metal, rig, 10, 6, square: 5);
                // Starts at x = 0.12, inside the body that reaches to 0.138, because Tube closes
                // no ends.
                t.Tube([new(0.12f, 0.048f, 0), new(0.195f, 0.048f, 0)], [0.0105f, 0.0095f], steel, Surface.Metal, rig, 9, 1);
                t.Hoop(new(0.197f, 0.048f, 0), Vector3.UnitX, 0.0085f, 0.0035f, metal, Surface.Metal, rig, 9, 5);
                t.Hoop(new(0.040f, 0.016f, 0), Vector3.UnitZ, 0.014f, 0.0028f, metal, Surface.Metal, rig, 9, 4);
                t.Ball(new(-0.012f, 0.066f, 0), new(0.010f, 0.010f, 0.005f), metal, Surface.Metal, rig, 7, 4);
                break;

            case WeaponKind.Dagger:
                Handle(-0.040f, 0.042f, 0.0095f);
                t.Hoop(new(0, -0.056f, 0), Vector3.UnitZ, 0.012f, 0.0042f, metal, Surface.Metal, rig, 10, 5);
                t.Ball(new(0, 0.047f, 0), new(0.034f, 0.009f, 0.012f), metal, Surface.Metal, rig, 10, 5, square: 3);
                Blade(v =>
                {
                    // The offset c grows with the square of v, so the blade leaves the hilt
                    // straight and bends to x = 0.030 at the tip.
                    float y = 0.052f + 0.225f * v, c = 0.030f * v * v;
                    var w = Curve.Through([(0, 0.016f), (0.45f, 0.021f), (1, 0.0004f)], v);
                    return (new(c + w, y), new(c - w * 0.15f, y), new(c - w * 0.8f, y));
                }, v => 0.006f * (1 - 0.4f * v), bright, paint, 8);
                break;

            case WeaponKind.Claw:
                // A plate over the back of the hand (+x) and three curved blades past the knuckles.
                t.Ball(new(0.016f, 0.010f, 0), new(0.011f, 0.040f, 0.031f), paint, Surface.Metal, rig, 10, 7, square: 3);
                t.Hoop(new(0.002f, -0.012f, 0), Vector3.UnitY, 0.026f, 0.006f, t.Atlas.Plain(leather), Surface.Cloth, rig, 12, 5);
                for (var i = -1; i <= 1; i++)
                {
                    // Taken anew for each blade, so that the transform below does not turn the
                    // earlier ones again.
                    var first = t.Mesh.Count;
                    Blade(v =>
                    {
                        var p = Bezier(new(0.018f, 0.030f), new(0.044f, 0.120f), new(-0.006f, 0.215f), v);
                        var w = Curve.Through([(0, 0.012f), (0.3f, 0.014f), (1, 0.0004f)], v);
                        // Left is on the -x side here, which puts the bright edge on the inside of
                        // the bend.
                        return (p + new Vector2(-w, 0), p, p + new Vector2(w * 0.7f, 0));
                    }, v => 0.0052f * (1 - 0.4f * v), bright, steel, 7);
                    // Blade builds in the plane of x and y, so the fan comes afterwards: the outer
                    // blades stand 0.019 aside at the root and about 0.04 at the tips.
                    t.Mesh.Transform(first, Matrix4x4.CreateRotationX(i * 0.10f) * Matrix4x4.CreateTranslation(0, 0, i * 0.019f));
                }
                break;

            case WeaponKind.Sickle:
                Pole(-0.46f, 0.56f, 0.0115f);
                Handle(-0.06f, 0.06f, 0.0135f); Handle(-0.30f, -0.20f, 0.0135f);
                Ring(-0.46f, 0.015f); Ring(0.50f, 0.016f);
                // Covers the top of the pole and the root of the blade, which starts at y = 0.555.
                t.Ball(new(0, 0.565f, 0), new(0.022f, 0.030f, 0.022f), paint, Surface.Metal, rig, 9, 6);
                Blade(v =>
                {
                    var ridge = Bezier(new(-0.035f, 0.555f), new(0.230f, 0.680f), new(0.420f, 0.330f), v);
                    var next = Bezier(new(-0.035f, 0.555f), new(0.230f, 0.680f), new(0.420f, 0.330f), MathF.Min(1, v + 0.02f));
                    var before = Bezier(new(-0.035f, 0.555f), new(0.230f, 0.680f), new(0.420f, 0.330f), MathF.Max(0, v - 0.02f));
                    // The direction of the curve comes from points 0.02 to either side. At the
                    // ends one of them is clamped to the end itself, which still leaves a distance
                    // to normalize.
                    var d = Vector2.Normalize(next - before);
                    var n = new Vector2(d.Y, -d.X); // towards the inner edge
                    var w = Curve.Through([(0, 0.026f), (0.25f, 0.050f), (0.6f, 0.040f), (1, 0.0004f)], v);
                    // The inner side gets the full width and the outer side 0.32 of it, so the
                    // widest place measures 0.050 * 1.32 = 0.066.
                    return (ridge + n * w, ridge, ridge - n * w * 0.32f);
                }, v => 0.008f * (1 - 0.5f * v), bright, paint, 14);
                break;
        }
    }
}
