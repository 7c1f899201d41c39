using System.Numerics;

namespace Tessin.World;

/// <summary>Clothes from neck to toe. Heights are metres on the resting figure; `grow` is their room over the body.</summary>
sealed partial class Tailor
{
    Rig Trunk => (_, _, p) => body.TrunkWeights(p);

    /// <summary>A closed garment around the trunk; its neckline may dip in front.</summary>
    public void Bodice(float top, float bottom, Func<float, float> grow, Cell cell, int columns = 20, int rows = 12, float dip = 0) =>
        mesh.Grid(columns, rows, (u, v) =>
        {
            float y = Curve.Lerp(top, bottom, v), front = MathF.Cos(u * MathF.Tau + MathF.PI);
            return Body.Trunk(y - dip * MathF.Max(0, front) * MathF.Pow(1 - v, 3), grow(y)).At(u);
        }, cell, Trunk, Surface.Cloth);

    /// <summary>The upper part of trousers: from the waist down, closed like a bowl between the legs.</summary>
    public void Seat(float waist, Cell cell)
    {
        const float hip = 0.778f, low = 0.672f;
        mesh.Grid(18, 10, (u, v) =>
        {
            float y = Curve.Lerp(waist, low, v), k = MathF.Max(0, hip - y) / (hip - low), s = MathF.Sqrt(MathF.Max(0, 1 - MathF.Pow(k, 2.8f)));
            var r = Body.Trunk(MathF.Max(y, 0.745f), 0.005f);
            return (r with { Y = y, Side = r.Side * s, Front = r.Front * s, Back = r.Back * s }).At(u);
        }, cell, Trunk, Surface.Cloth,
            // Where it runs in between the legs it is lit like their fronts and has no outline.
            line: (_, v) => Curve.Lerp(waist, low, v) < hip ? 0 : 1,
            normal: (u, _, _) => { var p = Body.Trunk(0.78f).At(u); return new(p.X * 0.55f, 0, p.Z); });
    }

    public void Sleeve(int side, float from, float to, Func<float, float> grow, Cell cell, Surface surface, int columns = 10, int rows = 13)
    {
        var whole = from < 0 && to > 0.25f;
        mesh.Grid(columns, rows, (u, v) =>
        {
            var d = Curve.Lerp(from, to, v);
            // Cloth lies close on the shoulder and gets its room below it; a long sleeve closes around the wrist.
            var room = grow(d) * Curve.Lerp(0.30f, 1, Curve.Smooth(-0.01f, 0.08f, d));
            return body.ArmPoint(side, d, u, Body.Arm(d) + (whole && v > 0.995f ? MathF.Min(room, 0.001f) : room));
        }, cell, (_, v, _) => body.ArmWeights(side, Curve.Lerp(from, to, v)), surface,
            // Rows gather at the shoulder and the elbow.
            vs: t => whole ? Curve.Through([(0, 0), (0.10f, 0.08f), (0.32f, 0.23f), (0.42f, 0.46f), (0.80f, 0.75f), (0.915f, 0.985f), (1, 1)], t) : t);
    }

    /// <summary>A sleeve whose lower edge hangs open like a bag behind the arm.</summary>
    public void HangingSleeve(int side, float to, float wide, float deep, Cell outside, Cell inside)
    {
        float At(float v) => Curve.Lerp(0.050f, to, v);
        Shell(14, 7, (u, v) =>
        {
            float open = Curve.Smooth(0.1f, 0.9f, v), low = MathF.Max(0, -MathF.Cos(u * MathF.Tau));
            return body.ArmPoint(side, At(v), u, Body.Arm(At(v)) + 0.0115f + wide * open) + new Vector3(-side * 0.35f, -0.75f, -0.25f) * (low * low * deep * open);
        }, outside, inside, (u, v, _) =>
        {
            var (arm, low) = (body.ArmWeights(side, At(v)), MathF.Max(0, -MathF.Cos(u * MathF.Tau)) * Curve.Smooth(0.1f, 0.9f, v));
            return Bones.Has("sleeve1_L") ? Weights.Lerp(arm, Weights.One(body.Joint("sleeve1", side)), Curve.Smooth(0.15f, 0.85f, low)) : arm;
        }, Surface.Cloth, closed: true);
    }

    /// <param name="press">height of a pressed crease along front and back</param>
    /// <param name="drape">depth of the long folds in which wide legs fall</param>
    public void Leg(int side, float top, float bottom, Func<float, float> grow, Cell cell, int columns = 12, int rows = 12, Func<float, float, float>? open = null,
        float press = 0, float drape = 0, Surface? surface = null) =>
        mesh.Grid(columns, rows, (u, v) =>
        {
            var y = Curve.Lerp(top, bottom, v);
            var ridge = press == 0 ? 0 : press * Curve.Smooth(0.74f, 0.62f, y) * MathF.Pow(MathF.Abs(MathF.Cos(u * MathF.Tau)), 6);
            var fall = drape == 0 ? 0 : drape * Curve.Smooth(0.70f, 0.15f, y) * Folds.At(side > 0 ? u : 1 - u, 5);
            return body.LegPoint(side, y, u, grow(y) + ridge + fall);
        }, cell, (_, v, _) => body.LegWeights(side, Curve.Lerp(top, bottom, v)), surface ?? Surface.Cloth, open: open,
            normal: top < 0.78f ? null : (u, v, n) =>
            {
                // Where both legs meet they are lit as one body.
                var y = Curve.Lerp(top, bottom, v);
                var p = body.LegPoint(side, y, u, 0);
                return Vector3.Lerp(n, Vector3.Normalize(new(p.X * 0.55f, 0, p.Z)), Curve.Smooth(0.62f, 0.76f, y));
            },
            vs: t =>
            {
                // Half of the rows lie around the knee.
                float long0 = top - bottom, knee = (top - 0.425f) / long0, near = 0.075f / long0;
                if (knee is < 0.3f or > 0.8f || long0 < 0.45f) return t;
                return t < 0.27f ? Curve.Lerp(0, knee - near, t / 0.27f) : t < 0.70f ? Curve.Lerp(knee - near, knee + near, (t - 0.27f) / 0.43f)
                    : Curve.Lerp(knee + near, 1, (t - 0.70f) / 0.30f);
            });

    /// <summary>Shoe or boot in one piece, from the sole to the top of the shaft.</summary>
    public void Boot(int side, float shaft, float wide, Cell cell, Surface surface, float sole = 0.018f)
    {
        int foot = body.Joint("foot", side), toe = body.Joint("toe", side), lower = body.Joint("lower_leg", side);
        var centre = body.Rest("foot", side);
        var ankle = sole + 0.075f;
        // Half width, reach to the front and to the back at each height.
        List<Ring> rings =
        [
            new(0.000f, .0270f, .0860f, .0340f, 0, 2.3f), new(0.008f, .0315f, .0955f, .0385f, 0, 2.4f), new(sole, .0320f, .0960f, .0390f, 0, 2.4f),
            new(sole + 0.014f, .0315f, .0935f, .0385f, 0, 2.3f), new(sole + 0.028f, .0305f, .0810f, .0370f, 0, 2.2f), new(sole + 0.041f, .0290f, .0580f, .0355f, 0, 2.1f),
            new(sole + 0.056f, .0282f, .0420f, .0345f), new(ankle, .0278f, .0360f, .0340f),
        ];
        var more = Math.Max(0, (int)MathF.Round((shaft - ankle) / 0.055f));
        for (var i = 1; i <= more; i++)
        {
            float y = Curve.Lerp(ankle, shaft, i / (float)more), room = 0.003f + wide * Curve.Smooth(ankle - 0.02f, ankle + 0.06f, y);
            var middle = body.LegCentre(side, y);
            Vector3 Edge(float u) => body.LegPoint(side, y, u, 0) - middle;
            rings.Add(new(y, MathF.Abs(Edge(0.75f).X) + room, Edge(0.5f).Z + room, -Edge(0).Z + room, middle.Z - centre.Z));
        }
        var all = rings.ToArray();
        mesh.Grid(12, all.Length - 1, (u, v) =>
        {
            var p = Ring.Between(all, v).At(u);
            // Toes point a little outward.
            return new(centre.X + p.X + side * 0.004f * Curve.Smooth(0.02f, 0.09f, p.Z), p.Y, centre.Z + p.Z);
        }, cell, (_, _, p) => p.Y > 0.13f ? Weights.One(lower)
            : Weights.Lerp(Weights.Mix(foot, lower, Curve.Smooth(0.07f, 0.13f, p.Y)), Weights.One(toe),
                Curve.Smooth(0.035f, 0.07f, p.Z) * Curve.Smooth(0.07f, 0.04f, p.Y)), surface);
    }

    /// <summary>A skirt from rings: with sharp pleats, or with soft folds that open towards the hem.</summary>
    public void Skirt(Ring[] rings, int folds, float depth, bool pleated, Cell outside, Cell inside, int columns, int rows)
    {
        float Wave(float u) => folds == 0 ? 0 : pleated ? Curve.Pow(MathF.Cos(u * MathF.Tau * folds), 0.7f) : Folds.At(u, folds);
        Shell(columns, rows, (u, v) =>
        {
            float wave = Wave(u), deep = depth * MathF.Pow(v, pleated ? 0.8f : 1.25f);
            var p = Ring.Between(rings, v).At(u, deep * wave);
            // The hem rises a little in the valleys.
            return p with { Y = p.Y - (wave + 0.3f * MathF.Sin(u * MathF.Tau + 1)) * deep * 0.35f * v };
        }, outside, inside, Hanging, Surface.Cloth, closed: true, insideRows: 4, liningFrom: 0.3f, open: (u, v) => 1 - 0.42f * v * MathF.Max(0, -Wave(u)));
    }

    public const int SkirtChains = 8;
    const float skirtTop = 0.845f, skirtKnee = 0.690f;

    /// <summary>The soft joints around the hips that carry skirts and coats.</summary>
    public static void AddSkirtJoints(Skeleton s)
    {
        for (var i = 0; i < SkirtChains; i++)
        {
            var u = i / (float)SkirtChains;
            s.Add($"skirt{i}_1", "hips", Body.Trunk(skirtTop, 0.008f).At(u));
            s.Add($"skirt{i}_2", $"skirt{i}_1", Body.Trunk(0.76f, 0.02f).At(u) with { Y = skirtKnee });
        }
    }

    /// <summary>The soft joints below the forearms, by which wide sleeves hang down whatever the arms do.</summary>
    public static void AddSleeveJoints(Skeleton s)
    {
        foreach (var side in Sides.Both)
        {
            var (end, top) = (Sides.Suffix(side), Vector3.Lerp(s.Joints[s["lower_arm" + Sides.Suffix(side)]].Rest, s.Joints[s["hand" + Sides.Suffix(side)]].Rest, 0.5f));
            s.Add("sleeve1" + end, "lower_arm" + end, top);
            s.Add("sleeve2" + end, "sleeve1" + end, top + new Vector3(-side * 0.35f, -0.75f, -0.25f) * 0.12f);
        }
    }

    /// <summary>Cloth below the waist follows the hips, then the two nearest soft joints.</summary>
    public Rig Hanging => (_, _, p) =>
    {
        var trunk = body.TrunkWeights(p);
        if (!Bones.Has("skirt0_1")) return trunk;
        float a = (MathF.Atan2(p.X, p.Z) - MathF.PI) / MathF.Tau, x = (a - MathF.Floor(a)) * SkirtChains, f = Curve.Smooth(0, 1, x - MathF.Floor(x));
        int i = (int)x % SkirtChains, j = (i + 1) % SkirtChains;
        var upper = Weights.Mix(Bones[$"skirt{i}_1"], Bones[$"skirt{j}_1"], f);
        var lower = Weights.Mix(Bones[$"skirt{i}_2"], Bones[$"skirt{j}_2"], f);
        return Weights.Lerp(trunk, Weights.Lerp(upper, lower, Curve.Smooth(skirtKnee + 0.05f, skirtKnee - 0.05f, p.Y)),
            Curve.Smooth(skirtTop + 0.03f, skirtTop - 0.05f, p.Y));
    };

    /// <summary>The section of a jacket or coat at a height: close on the shoulders, flaring below the waist.</summary>
    static Ring CoatRing(Cut c, float y)
    {
        var room = c.Room * Curve.Lerp(0.45f, 1, Curve.Smooth(1.125f, 1.07f, y));
        if (y >= 0.86f) return Body.Trunk(y, room);
        var more = (0.86f - y) * c.Flare;
        var r = Body.Trunk(MathF.Max(y, 0.775f), room);
        return r with { Y = y, Side = r.Side + more, Front = r.Front + more * 0.8f, Back = r.Back + more * 1.1f, Z = 0 };
    }

    /// <summary>A jacket or coat after its cut; the cell begins and ends at the open front, its middle is the back.</summary>
    public void Jacket(Cut c, Cell outside, Cell inside, int columns, int rows)
    {
        Shell(columns, rows, (u, v) =>
        {
            float y = Curve.Lerp(c.Top, c.Hem, v), gap = c.Gap(y) / 360;
            // Folds hang from the waist, each a little different; towards the open edges they run out.
            var wave = c.Folds * MathF.Max(0, 0.86f - y) * Folds.At(u, c.FoldCount) * Curve.Smooth(0, 0.12f, MathF.Min(u, 1 - u));
            return CoatRing(c, y).At(0.5f + gap + u * (1 - 2 * gap), wave);
        }, outside, inside, Hanging, Surface.Cloth, 0.005f, insideRows: c.Top < 0.95f ? rows / 2 + 1 : rows, us: c.Folds > 0 ? null : Ends, vs: t =>
        {
            // Rows gather where the shoulders bend.
            var shoulder = (c.Top - 1.050f) / (c.Top - c.Hem);
            return c.Top < 1.08f || shoulder > 0.6f ? t : Curve.Lerp(t, t < 0.35f ? shoulder * t / 0.35f : shoulder + (1 - shoulder) * (t - 0.35f) / 0.65f, 0.8f);
        }, open: (u, v) => 1 - 3.5f * c.Folds * MathF.Max(0, -Folds.At(u, c.FoldCount)) * Curve.Smooth(0.86f, 0.6f, Curve.Lerp(c.Top, c.Hem, v)));
    }

    /// <summary>Lapels: two leaves turned over along the jacket's front edges, widest at the notch.</summary>
    public void Lapels(Cut c, Cell outside, Cell inside, float low, float width)
    {
        const float top = 1.088f;
        foreach (var s in Sides.Both)
            Shell(9, 3, (u, v) =>
            {
                float y = Curve.Lerp(top, low, u), wide = width * MathF.Pow(MathF.Max(0, 1 - u), 0.72f) * v + 0.0015f * v;
                var r = CoatRing(c, y + 0.012f * v * Curve.Smooth(0.5f, 0, u));
                var angle = c.Gap(r.Y) + (wide - 0.002f) / MathF.Max(0.06f, (r.Side + r.Front) / 2) * 57.3f;
                return r.AtAngle(s * angle, 0.004f + 0.005f * MathF.Sin(v * MathF.PI * 0.8f));
            }, outside, inside, Trunk, Surface.Cloth, 0.003f);
    }

    /// <summary>The collar that belongs to lapels: around the neck and down to the notch on both sides.</summary>
    public void CoatCollar(Cut c, Cell outside, Cell inside)
    {
        const float notch = 1.092f, width = 0.034f, stand = 0.010f, turn = 0.70f; // from `turn` on the collar follows the front edges
        Shell(22, 3, (u, v) =>
        {
            float side = u < 0.5f ? 1 : -1, along = MathF.Abs(2 * u - 1);
            var y = along < turn ? c.Top : Curve.Lerp(c.Top, notch, (along - turn) / (1 - turn));
            float angle = along < turn ? Curve.Lerp(180, c.Gap(c.Top), along / turn) : c.Gap(y), ahead = Curve.Smooth(0.40f, 0.95f, along);
            // Narrow on the shoulders, where it would stand out in corners.
            var wide = width * Curve.Lerp(1, 0.86f, along) * (1 - 0.42f * Curve.Bump(along, 0.48f, 0.17f));
            // At the back it falls over and lies down on the shoulders, in front it lies flat beside the opening.
            var (sin, cos) = MathF.SinCos(ahead * 1.25f);
            y += stand * (1 - ahead) * MathF.Cos(v * MathF.PI) - wide * v * cos + 0.006f * v * ahead;
            var r = CoatRing(c, MathF.Min(y, 1.150f));
            angle += wide * v * sin / MathF.Max(0.055f, (r.Side + r.Front) / 2) * 57.3f;
            return r.AtAngle(side * angle, 0.005f + 0.007f * MathF.Sin(MathF.Min(1, v * 1.3f) * MathF.PI * 0.75f)) with { Y = y };
        }, outside, inside, Trunk, Surface.Cloth, 0.003f);
    }

    /// <summary>A turned-down shirt collar: two leaves that meet in front and end in points, or round ones.</summary>
    public void Collar(Cell outside, Cell inside, float point = 0.020f, float depth = 0.022f, float off = 0.010f, float round = 0)
    {
        Shell(26, 4, (u, v) =>
        {
            float along = MathF.Abs(2 * u - 1), side = u < 0.5f ? 1 : -1, front = Curve.Smooth(0.45f, 1, along);
            // The leaves part towards their points.
            float angle = Curve.Lerp(180, 2 + 20 * v, along), length = depth + point * front * (1 - round * Curve.Smooth(0.86f, 1, along));
            return Body.Trunk(1.150f - front * 0.022f - v * length, Curve.Lerp(0.004f, off, MathF.Sin(MathF.Min(1, v * 1.8f) * MathF.PI / 2))).AtAngle(side * angle);
        }, outside, inside, Trunk, Surface.Cloth, 0.003f, us: Ends);
    }

    /// <summary>More columns at both ends.</summary>
    static float Ends(float t) => Curve.Lerp(t, 0.5f - 0.5f * MathF.Cos(t * MathF.PI), 0.7f);

    /// <summary>A band around the neck: stand-up or rolled collar.</summary>
    public void Band(float top, float bottom, float grow, Cell cell, float lean = 0.003f) =>
        Shell(16, 3, (u, v) => Body.Trunk(Curve.Lerp(top, bottom, v), grow + lean * (1 - v)).At(u), cell, cell, Trunk, Surface.Cloth, closed: true);

    /// <summary>A belt that follows the trunk, with a buckle painted at the middle of the cell.</summary>
    public void Belt(float y, float half, float grow, Cell cell, float tilt = 0) =>
        mesh.Grid(20, 4, (u, v) =>
        {
            float at = y + Curve.Lerp(half, -half, v), room = grow - 0.003f + 0.006f * MathF.Sqrt(MathF.Sin(Math.Clamp(v, 0.001f, 0.999f) * MathF.PI));
            // A tilted belt follows the body at the height where it really lies.
            at += tilt * Body.Trunk(MathF.Max(at, 0.78f), room).At(u).X;
            return Body.Trunk(MathF.Max(at, 0.78f), room).At(u) with { Y = at };
        }, cell, Trunk, Surface.Cloth);

    /// <summary>A piece of cloth laid on level rings: aprons, bibs, plates. Angles in degrees from the front; the lower edge may be cut round.</summary>
    public void Panel(Func<float, Ring> ring, float top, float bottom, Func<float, float> from, Func<float, float> to, float off, Cell outside, Cell inside,
        int columns = 8, int rows = 6, float round = 0, Surface? surface = null) =>
        Shell(columns, rows, (u, v) =>
        {
            var e = 2 * u - 1;
            return ring(Curve.Lerp(top, bottom + round * e * e, v)).AtAngle(Curve.Lerp(from(v), to(v), u), off);
        }, outside, inside, Hanging, surface ?? Surface.Cloth, 0.003f);

    /// <summary>A band that runs across the trunk through places given as (degrees from the front, height).</summary>
    public void Sash((float Angle, float Y)[] path, float half, float off, Cell cell, int steps = 12)
    {
        var k = path.Select(p => new Vector3(p.Angle, p.Y, 0)).ToArray();
        Shell(2, steps, (u, v) =>
        {
            var p = Curve.At(k, v);
            var d = Curve.At(k, MathF.Min(1, v + 0.02f)) - Curve.At(k, MathF.Max(0, v - 0.02f));
            var ring = Body.Trunk(p.Y);
            float r = (ring.Side + ring.Front) / 2 / 57.3f, across = half * (2 * u - 1);
            var way = Vector2.Normalize(new(d.X * r, d.Y));
            var y = p.Y + way.X * across;
            return Body.Trunk(y, off * Curve.Lerp(0.55f, 1, Curve.Smooth(1.135f, 1.08f, y)) + 0.0015f * (1 - MathF.Abs(2 * u - 1))).AtAngle(p.X - way.Y * across / r);
        }, cell, cell, Trunk, Surface.Cloth, 0.003f);
    }

    /// <summary>Finds the ring of a skirt at a height.</summary>
    public static Func<float, Ring> On(Ring[] rings) => y =>
    {
        var i = 0;
        while (i < rings.Length - 2 && y < rings[i + 1].Y) i++;
        var t = Math.Clamp((rings[i].Y - y) / (rings[i].Y - rings[i + 1].Y), 0, 1);
        return Ring.Between(rings, (i + t) / (rings.Length - 1)) with { Y = y };
    };

    /// <summary>A cape from the shoulders down, open in front by an angle to each side, `low` at the hem.</summary>
    public void Cape(float hem, float spread, Cell outside, Cell inside, float open, float low, float grow = 0.016f, float folds = 0.012f, int columns = 24, int rows = 9,
        float aside = 1)
    {
        const float top = 1.126f;
        Shell(columns, rows, (u, v) =>
        {
            float y = Curve.Lerp(top, hem, v), gap = Curve.Lerp(open, low, MathF.Sqrt(v)) / 360;
            // Over the shoulders it follows their slope, below them it hangs from the widest place.
            float shoulder = Curve.Smooth(1.125f, 1.06f, y), down = MathF.Max(0, 1.06f - y);
            var r = Body.Trunk(MathF.Max(y, 1.06f), grow + 0.010f * shoulder);
            r = r with
            {
                Y = y,
                Side = r.Side + 0.042f * Curve.Smooth(1.127f, 1.085f, y) + spread * aside * down,
                Front = r.Front + spread * down * 0.6f,
                Back = r.Back + 0.014f * shoulder + spread * 1.25f * down
            };
            return r.At(0.5f + gap + u * (1 - 2 * gap), folds * Curve.Smooth(0.15f, 1, v) * MathF.Cos(u * MathF.Tau * 6));
        }, outside, inside, (u, v, p) =>
        {
            // It lies on the shoulders, and below them it hangs.
            var top = Weights.Mix(Bones["chest"], body.Joint("shoulder", p.X > 0 ? 1 : -1), Curve.Smooth(0.06f, 0.11f, MathF.Abs(p.X)));
            return p.Y > 1.0f ? top : Weights.Lerp(top, Hanging(u, v, p), Curve.Smooth(1.00f, 0.80f, p.Y));
        }, Surface.Cloth, 0.005f);
    }

    /// <summary>A scarf: a thick ring around the neck.</summary>
    public void Scarf(Cell cell, float y, float thick, float wide, int around = 20) =>
        mesh.Grid(8, around, (u, v) =>
        {
            float a = v * MathF.Tau + MathF.PI, b = u * MathF.Tau, fold = thick * (1 + 0.10f * MathF.Sin(3 * a + 1) + 0.10f * MathF.Sin(2 * b + 5 * a));
            var (s, c) = MathF.SinCos(a);
            return new Vector3(0, y - 0.014f * c, -0.010f + 0.004f * c) + new Vector3(s, 0, c) * (wide + fold * MathF.Cos(b))
                + Vector3.UnitY * (0.95f * fold * MathF.Sin(b));
        }, cell, (_, _, _) => Weights.Mix(Bones["chest"], Bones["neck"], 0.45f), Surface.Cloth);

    /// <summary>A thick roll of fur or wool around the shoulders.</summary>
    public void Stole(Cell cell)
    {
        const float y = 1.088f, side = 0.116f, deep = 0.066f, thick = 0.041f;
        mesh.Grid(9, 24, (u, v) =>
        {
            float a = v * MathF.Tau + MathF.PI, b = u * MathF.Tau;
            var (s, c) = MathF.SinCos(a);
            var r = thick * (1 + 0.10f * MathF.Sin(11 * a) * MathF.Sin(3 * b + 2 * a) - 0.22f * MathF.Max(0, c) * MathF.Abs(c));
            return new Vector3(s * side, y - 0.024f * MathF.Max(0, c) + 0.012f * MathF.Max(0, -c), c * deep - 0.004f)
                + Vector3.Normalize(new(s / side, 0, c / deep)) * (r * MathF.Cos(b)) + Vector3.UnitY * (r * 0.9f * MathF.Sin(b));
        }, cell, On(Bones["chest"]), Surface.Cloth);
    }
}

/// <summary>
/// How a jacket or coat is cut: from top to hem, with some room over the body, a flare below the waist, and a front that
/// stands open by an angle to each side at each height (heights rising).
/// </summary>
sealed record Cut(float Top, float Hem, float Room, float Flare, params (float Y, float Gap)[] Front)
{
    public float Folds { get; init; }
    public int FoldCount { get; init; } = 6;
    public float Gap(float y) => Curve.Through(Front, y);
}
