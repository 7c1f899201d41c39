/*
 * Paints the shapes of all effects by arithmetic, point by point. A shape is a function of a place
 * p, from -1 to 1 on both axes with up positive, and for films also of a time t from 0 to 1. It
 * returns a Dab with a depth, positive inside the shape and negative outside, and a tone, where
 * higher is lighter. Shapes are joined by the greater depth, crossed by the smaller, and cut by
 * the smaller of one and the negated other. Film and Still wrap such a function in an EffectShape,
 * whose Paint runs it when called.
 */
using System.Numerics;
using static Tessin.World.Field;
using static Tessin.World.ToneSheet;

namespace Tessin.World;

/// <summary>A picture that effects are made of; several frames play over a particle's life.</summary>
sealed record EffectShape(string Name, int Columns, int Rows, Func<byte[]> Paint, bool InTones = true);

/// <summary>Shapes without a colour of their own.</summary>
static class Marks
{
    /// <summary>
    /// Eight frames in four columns and two rows. The lambda puts the painting off until Paint is
    /// called, so declaring a shape costs next to nothing.
    /// </summary>
    static EffectShape Film(string name, Func<float, Vector2, Dab> frame, int cell = 256, bool flat = true) => new(name, 4, 2, () => ToneSheet.Paint(4, 2, cell, cell, frame, flat));
    /// <summary>
    /// One frame, so the time is thrown away. Endless is for pictures that are repeated side by
    /// side and must fit at their edges.
    /// </summary>
    static EffectShape Still(string name, Func<Vector2, Dab> picture, int width = 128, int height = 128, bool flat = false, bool endless = false) =>
        new(name, 1, 1, () => ToneSheet.Paint(1, 1, width, height, (_, p) => picture(p), flat, endless));

    /// <summary>
    /// For shapes whose tone follows from the depth alone: Rim gets the two depths at which the
    /// tone changes.
    /// </summary>
    static Dab Plain(float depth, float dark = 0.05f, float colour = 0.14f) => new(depth, Rim(depth, dark, colour));

    /// <summary>
    /// Fast at first, slow at the end: 0.5 gives 0.875. Beyond 1 it would go on growing, so callers
    /// that speed t up clamp it first.
    /// </summary>
    static float Out(float t) => 1 - MathF.Pow(1 - t, 3);

    /// <summary>A blow lands: a star that jumps up, opens from its middle and flies apart.</summary>
    public static readonly EffectShape Impact = Film("Impact", (t, p) =>
    {
        // The star has its full size of 0.97 at a third of the time; the hole begins at 0.22.
        float size = 0.45f + 0.52f * Out(Math.Min(1, t * 3)), hole = Step(0.22f, 1, t);
        var star = Polygon(p, Star(9, size, size * 0.34f, 0.42f, 0.2f, 4));
        // The cutting star is turned by half the distance of two spikes, 20 degrees of 40, so it
        // eats into the gaps first and leaves loose splinters.
        if (hole > 0) star = Math.Min(star, -Polygon(p, Star(9, hole * 1.12f, hole * 0.66f, 0.3f, 0.2f + MathF.PI / 9, 9)));
        return Plain(star, 0.028f, 0.075f - 0.03f * t);
    });

    /// <summary>The great one: many spikes, a star in a star.</summary>
    public static readonly EffectShape Burst = Film("Burst", (t, p) =>
    {
        // Growth is over at 0.29 and the hole starts at 0.30, so the star is seen whole for a
        // moment.
        float size = 0.5f + 0.48f * Out(Math.Min(1, t * 3.4f)), hole = Step(0.30f, 1, t);
        var spikes = Star(13, size, size * 0.46f, 0.46f, 0.1f, 7);
        // The same corners drawn in to 0.74 give the white core, so its spikes lie exactly within
        // the outer ones.
        float star = Polygon(p, spikes), white = Polygon(p, [.. spikes.Select(c => c * 0.74f)]);
        if (hole > 0) star = Math.Min(star, -Polygon(p, Star(13, hole * 1.06f, hole * 0.74f, 0.30f, 0.1f + MathF.PI / 13, 3)));
        return new(star, 0.5f * Step(0.018f, 0.034f, star) + 0.5f * Step(-0.006f, 0.006f, white));
    });

    /// <summary>A wave that runs outwards, grows thin and breaks.</summary>
    public static readonly EffectShape Wave = Film("Wave", (t, p) =>
    {
        // The ring runs from radius 0.34 to 0.91 while its thickness falls from 0.20 to 0.03.
        float run = Out(t), thick = 0.17f * (1 - run) + 0.030f, ring = Ring(p, 0.34f + 0.57f * run, thick);
        // The noise goes around the ring by angle; what is taken from it grows with time, so gaps
        // open and widen. The 10 keeps its argument positive: the least is about 1.8.
        var gaps = Noise(new(MathF.Atan2(p.X, p.Y) * 2.6f + 10, 0), 5) - Step(0.30f, 0.95f, t) * 0.9f;
        // Light on the inner side.
        var side = (0.34f + 0.57f * run - p.Length()) / thick;
        return new(Math.Min(ring, gaps * 0.4f + 0.02f), 0.5f + 0.5f * Step(0.02f, 0.12f, side));
    });

    /// <summary>A cloud that is eaten away from below.</summary>
    public static readonly EffectShape Puff = Film("Puff", (t, p) =>
    {
        // Seven discs on a circle, of unequal size, are blended into a lumpy edge; the disc added
        // after the loop fills the middle they leave open.
        float size = 0.55f + 0.45f * Out(t), cloud = -1;
        for (var i = 0; i < 7; i++)
        {
            var (s, c) = MathF.SinCos(i * MathF.Tau / 7 + 0.4f);
            cloud = Blend(cloud, Disc(p, new Vector2(s, c) * 0.46f * size, (0.26f + 0.16f * Chance(i + 5)) * size), 0.05f);
        }
        cloud = Math.Max(cloud, Disc(p, default, 0.42f * size));
        // The disc that bites grows to 1.25 while its middle climbs from -0.30 to -0.10. By the
        // last frame it covers the whole cloud. The noise frays its edge.
        cloud = Math.Min(cloud, -Disc(p, new(0.1f, -0.30f + 0.2f * t), Step(0.3f, 1, t) * 1.25f) + 0.10f * (Noise(p * 5 + new Vector2(9), 2) - 0.5f));
        return new(cloud, 0.5f * Step(0.03f, 0.045f, cloud) + 0.5f * Step(-0.12f, -0.10f, p.Y + 0.3f * p.X * -1 - 0.15f + 0.2f * Noise(p * 3 + new Vector2(5), 3)));
    });

    /// <summary>A tongue of fire that tears off upwards.</summary>
    public static readonly EffectShape Flame = Film("Flame", (t, p) =>
    {
        // The noise moves upwards by 2 over the life, the full height of the picture. The last
        // factor makes the tip sway more than the foot: 0.3 at the bottom, about 1.25 near the
        // top.
        var wave = (Noise(new(p.X * 2.2f + 20, p.Y * 1.7f - t * 3.4f + 20), 1) - 0.5f) * (0.5f + 0.5f * p.Y + 0.3f);
        var q = new Vector2(p.X + wave * 0.75f, p.Y);
        // Half the width at this height: a rounded foot below -0.42, a taper above it. Both give
        // 0.50 at -0.42, so there is no step, and the taper reaches 0 at 0.92. The Max calls keep
        // roots and powers from negative numbers, which would give NaN.
        var wide = 0.50f * MathF.Sqrt(Math.Max(0, 1 - MathF.Pow((q.Y + 0.42f) / 0.55f, 2) * (q.Y < -0.42f ? 1 : 0))) * (q.Y < -0.42f ? 1 : MathF.Pow(Math.Max(0, (0.92f - q.Y) / 1.34f), 0.85f));
        var body = (wide - MathF.Abs(q.X)) * 0.75f;
        // More is taken away low down than high up, so the fire lets go at the foot and the last
        // scraps are at the top.
        var eaten = Noise(new(p.X * 3.1f + 7, p.Y * 2.2f - t * 4 + 30), 8) * 0.5f + 0.30f - Step(0.35f, 1.02f, t) * (0.95f - 0.25f * p.Y);
        body = Math.Min(body, eaten * 0.6f);
        return new(body, 0.5f * Step(0.035f, 0.055f, body) + 0.5f * Step(0.195f, 0.212f, body - 0.05f * (p.Y + 0.4f)));
    });

    /// <summary>Water that is struck: a crown, then drops.</summary>
    public static readonly EffectShape Splash = Film("Splash", (t, p) =>
    {
        float drops = -1, far = Out(t);
        for (var i = 0; i < 13; i++)
        {
            // Great drops in the middle, small ones between and beside them.
            var great = i % 3 == 0;
            // The 13 drops fan out from about -93 to 93 degrees around straight up, each a little
            // off its place.
            var (s, c) = MathF.SinCos((i - 6) * 0.27f + (Chance(i) - 0.5f) * 0.22f);
            // The fall grows with the square of time, as under gravity, so the drops fly in arcs.
            float speed = (great ? 0.82f : 1.08f) * (0.8f + 0.35f * Chance(i + 20)), fall = 0.70f * t * t;
            // Each drop is a line from a lagging point to its head, thin behind and thick in
            // front, which gives it a tail.
            Vector2 at = new(s * speed * far, c * speed * far * 1.15f - fall - 0.22f), before = new(s * speed * far * 0.55f, c * speed * far * 0.75f - fall * 0.8f - 0.25f);
            var size = (great ? 0.17f : 0.085f) * (1 - 0.6f * t);
            drops = Blend(drops, Line(p, before, at, size * 0.15f, size), 0.06f * (1 - t));
        }
        // The water at the foot is an ellipse, twice as wide as high. From 0.6 on more is taken
        // off than its greatest depth of 0.42, so it is gone.
        var foot = 0.42f - Vector2.Multiply(p - new Vector2(0, -0.3f), new Vector2(0.75f, 1.5f)).Length() - 0.5f * Step(0.15f, 0.6f, t);
        drops = Blend(drops, foot, 0.12f);
        return new(drops, 0.5f * Step(0.020f, 0.032f, drops) + 0.5f * Step(0.012f, 0.030f, drops - 0.055f - 0.05f * Noise(p * 4 + new Vector2(8), 4)));
    });

    /// <summary>Wind that curls up.</summary>
    public static readonly EffectShape Gust = Film("Gust", (t, p) =>
    {
        float air = -1;
        for (var arm = 0; arm < 3; arm++)
        {
            // Three arms, a third of a turn apart, are had by turning the point instead of the
            // arm; the time adds a common spin.
            var q = Turn(p, arm * MathF.Tau / 3 + t * 2.6f);
            // The angle is brought to 0 to 1, and the spiral's radius grows with it from 0.30 to
            // 0.92.
            float r = q.Length(), angle = (MathF.Atan2(q.X, q.Y) + MathF.Tau) % MathF.Tau / MathF.Tau, spiral = 0.30f + 0.62f * angle;
            // The visible piece of the arm lies between from and to. Its front arrives at half
            // time; its end starts to follow at 0.35.
            float from = Step(0.35f, 1, t) * 0.9f, to = 0.15f + 0.85f * Out(Math.Min(1, t * 2)), along = Math.Min(angle - from, to - angle);
            // Taking off 1 outside that piece makes the depth clearly negative there, since a
            // width of 0 alone would still leave a line on the spiral.
            air = Math.Max(air, 0.085f * MathF.Sqrt(Math.Clamp(along * 4, 0, 1)) * (0.4f + 0.6f * angle) - MathF.Abs(r - spiral * (0.8f + 0.2f * t)) - (along < 0 ? 1 : 0));
        }
        return Plain(air, 0.012f, 0.030f);
    });

    /// <summary>A gleam: long rays and short ones that shoot out and close.</summary>
    public static readonly EffectShape Flare = Film("Flare", (t, p) =>
    {
        float far = 0.35f + 0.62f * Out(Math.Min(1, t * 2.6f)), wide = (0.30f * (1 - Step(0.25f, 1, t)) + 0.015f) * Math.Min(1, 0.5f + t * 3);
        var corners = new Vector2[32];
        for (var i = 0; i < corners.Length; i++)
        {
            var (s, c) = MathF.SinCos(i * MathF.Tau / corners.Length + 0.12f);
            // Odd corners are the valleys. Of the even ones, four (i = 0, 8, 16, 24) are long,
            // four reach 0.66 of that and eight 0.40.
            corners[i] = new Vector2(s, c) * (i % 2 == 1 ? wide : i % 8 == 0 ? far : i % 4 == 0 ? far * 0.66f : far * 0.40f);
        }
        var star = Polygon(p, corners);
        return new(star, 0.5f + 0.5f * Step(0.030f, 0.042f, star + 0.015f * (1 - p.Length())));
    });

    /// <summary>A dark that opens like a mouth of night, light at its edge alone.</summary>
    public static readonly EffectShape Umbra = Film("Umbra", (t, p) =>
    {
        // The turn grows with the distance from the middle, which winds the smoke into a swirl.
        var q = Turn(p, p.Length() * 2.4f - t * 2.2f);
        float size = 0.56f * Out(Math.Min(1, t * 2.6f)) + 0.12f, smoke = Noise(q * 2.4f + new Vector2(20), 4) - 0.5f;
        // Until 0.25 the bite has a radius of -0.02 and takes nothing. At the end it is 1.13 and
        // swallows the rest.
        float body = size + smoke * 0.72f - p.Length(), bite = Disc(p, new(0.30f - 0.3f * t, 0.26f - 0.3f * t), Step(0.25f, 1, t) * 1.15f - 0.02f);
        body = Math.Min(body, -bite);
        // Tone by depth from outside: a light edge up to 0.045, a middle tone up to 0.10, then the
        // dark. It uses the full body, while the depth handed on is 0.7 of it.
        return new(body * 0.7f, body < 0.045f ? 1 : body < 0.10f ? 0.5f : 0.06f + 0.2f * Step(0.02f, 0.05f, smoke));
    });

    /// <summary>Lightning that jumps about.</summary>
    public static readonly EffectShape Spark = Film("Spark", (t, p) =>
    {
        // Turns t back into a frame number. For eight frames at t = i / 7 the extra 0.01 keeps
        // rounding from dropping a frame: 3 / 7 gives about 3.004, so 3.
        var frame = (int)(t * 7.01f);
        float bolt = -1;
        for (var arm = 0; arm < 2; arm++)
        {
            // The frame is part of each seed, so the bolt takes another way from frame to frame.
            // The second arm is drawn from its own seed and turned by a further 90 degrees.
            var way = Chance(frame * 13 + arm * 5) * MathF.PI + arm * MathF.PI * 0.5f;
            var from = Turn(new(-0.86f, 0), way);
            for (var i = 1; i <= 5; i++)
            {
                // Five pieces cross from -0.86 to 0.86. The joints lie above and below the line by
                // turns, and the last returns to it, so the bolt ends opposite its start.
                var to = Turn(new(-0.86f + 1.72f * i / 5, i == 5 ? 0 : (i % 2 * 2 - 1) * (0.12f + 0.24f * Chance(frame * 31 + arm * 11 + i))), way);
                var thick = 0.13f * (1 - MathF.Abs(i - 3) / 4.5f);
                bolt = Math.Max(bolt, Line(p, from, to, thick, thick * 0.8f));
                from = to;
            }
        }
        return Plain(bolt, 0.035f, 0.062f);
    }, 160);

    /// <summary>A bubble that rises and bursts.</summary>
    public static readonly EffectShape Bubble = Film("Bubble", (t, p) =>
    {
        // The end of the film is another picture: six dashes where the skin was, which move
        // outwards and thin once t passes 0.95.
        if (t > 0.8f)
        {
            float ring = -1, open = t > 0.95f ? 1 : 0;
            for (var i = 0; i < 6; i++)
            {
                var (s, c) = MathF.SinCos(i * MathF.Tau / 6 + 0.3f);
                ring = Math.Max(ring, Line(p, new Vector2(s, c) * (0.62f + 0.12f * open), new Vector2(s, c) * (0.82f + 0.08f * open), 0.075f - 0.04f * open, 0.03f));
            }
            return Plain(ring, 0.02f, 0.04f);
        }
        // What one axis gains the other loses, up to 3 percent each, so the bubble seems to keep
        // its volume.
        float wobble = 0.03f * MathF.Sin(t * 30), body = 0.72f - new Vector2(p.X * (1 + wobble), p.Y * (1 - wobble)).Length();
        var shine = Math.Max(Disc(p, new(-0.26f, 0.28f), 0.15f), Disc(p, new(-0.05f, 0.45f), 0.06f));
        return new(body, 0.5f * Step(0.06f, 0.08f, body) + 0.25f * (1 - Step(0.16f, 0.18f, body)) * Step(0.06f, 0.08f, body) + 0.5f * Step(-0.01f, 0.01f, shine));
    }, 128, flat: false);

    // Single pictures.

    /// <summary>A splinter of light, pointed at both ends.</summary>
    public static readonly EffectShape Shard = Still("Shard", p => Plain(0.62f * (1 - MathF.Pow(MathF.Abs(p.Y), 1.4f)) - MathF.Abs(p.X), 0.14f, 0.30f), 64, 256, flat: true);

    public static readonly EffectShape Glint = Still("Glint", p =>
    {
        var a = new Vector2(MathF.Abs(p.X), MathF.Abs(p.Y));
        // A power below 1 bends the sides inwards, which makes four points: 0.94 far along an
        // axis, but about 0.25 on each axis along the diagonal.
        var star = 0.94f - MathF.Pow(MathF.Pow(a.X, 0.52f) + MathF.Pow(a.Y, 0.52f), 1 / 0.52f);
        return new(star * 0.5f, 0.5f + 0.5f * Step(0.10f, 0.16f, star));
    }, flat: true);

    public static readonly EffectShape Petal = Still("Petal", p =>
    {
        // Max holds the sine at 0 beyond the ends, as a broken power of a negative number is NaN.
        // The last factor makes the upper half broader than the lower.
        var wide = 0.62f * MathF.Pow(MathF.Max(0, MathF.Sin((p.Y + 0.96f) / 1.92f * MathF.PI)), 0.62f) * (0.78f + 0.3f * p.Y);
        // The small disc taken out at the top, around y = 0.98, leaves the notch of the petal.
        var body = Math.Min((wide - MathF.Abs(p.X)) * 0.8f, -(0.20f - new Vector2(p.X * 1.1f, p.Y - 0.98f).Length()));
        return new(body, 0.5f * Step(0.045f, 0.07f, body) + 0.38f * Step(-0.1f, 0.9f, p.Y) * Step(0.06f, 0.1f, body));
    });

    public static readonly EffectShape Leaf = Still("Leaf", p =>
    {
        // Bend measures from the midrib, which bulges 0.16 to the right at half height. Width and
        // vein both use it, so they curve together.
        float wide = 0.46f * MathF.Pow(MathF.Max(0, MathF.Sin((p.Y + 0.94f) / 1.88f * MathF.PI)), 0.8f), bend = p.X - 0.16f * (1 - p.Y * p.Y);
        var body = (wide - MathF.Abs(bend)) * 0.85f;
        // One side of the midrib is lighter than the other, and the rib itself is darkened.
        return new(body, 0.5f * Step(0.05f, 0.07f, body) + (bend > 0.02f ? 0.32f : 0) - 0.3f * (1 - Step(0.02f, 0.04f, MathF.Abs(bend))));
    });

    public static readonly EffectShape Feather = Still("Feather", p =>
    {
        // Below -0.55 there is the bare quill, 0.035 to each side; above it the vane swells and
        // closes again.
        float bend = p.X - 0.22f * (p.Y * p.Y - 0.3f), wide = p.Y < -0.55f ? 0.035f : 0.34f * MathF.Pow(MathF.Max(0, MathF.Sin((p.Y + 0.62f) / 1.56f * MathF.PI)), 0.55f);
        // Slanted slits: each takes a tenth of its period. The 100 keeps the remainder positive
        // for negative y. They are applied in the outer half of the vane, so the shaft stays
        // whole.
        float cut = MathF.Abs((p.Y * 3.1f + MathF.Abs(bend) * 1.6f + 100) % 1 - 0.5f) * 0.3f - 0.015f, body = (wide - MathF.Abs(bend)) * 0.8f;
        if (wide > 0.1f && MathF.Abs(bend) > wide * 0.5f) body = Math.Min(body, cut);
        return new(body, 0.5f * Step(0.02f, 0.04f, body) + 0.42f * Step(0.03f, 0.05f, body));
    });

    public static readonly EffectShape Drop = Still("Drop", p =>
    {
        // A half circle of radius 0.6 below -0.3 (0.36 is its square), a taper above. Both are 0.6
        // wide where they meet.
        var wide = p.Y < -0.3f ? MathF.Sqrt(MathF.Max(0, 0.36f - MathF.Pow(p.Y + 0.3f, 2))) : 0.6f * MathF.Pow(MathF.Max(0, (0.95f - p.Y) / 1.25f), 1.25f);
        var body = (wide - MathF.Abs(p.X)) * 0.8f;
        return new(body, 0.5f * Step(0.07f, 0.10f, body) + 0.5f * Step(0, 0.02f, Disc(p, new(-0.2f, -0.25f), 0.13f)));
    }, flat: true);

    public static readonly EffectShape Moon = Still("Moon", p =>
    {
        // A smaller disc, set to the upper right, is cut from the full one and leaves the
        // crescent.
        var body = Math.Min(Disc(p, default, 0.88f), -Disc(p, new(0.36f, 0.22f), 0.70f));
        return Plain(body, 0.05f, 0.15f);
    }, flat: true);

    /// <summary>For ribbons and blades: thick at the head, drawn out in hairs to the tail; dissolves from inside.</summary>
    public static readonly EffectShape Stroke = Still("Stroke", p =>
    {
        var (along, across) = ((p.X + 1) / 2, (p.Y + 1) / 2);
        // A slim tail, a belly behind the point.
        float wide = MathF.Pow(MathF.Sin(MathF.Pow(along, 1.35f) * MathF.PI), 1.25f), hairs = Noise(new(along * 1.6f + 3, across * 9 + 3), 3);
        // At full width the stroke spans 0.11 to 0.97 across; where the width is 0 both edges meet
        // at 0.60.
        float outer = 0.60f + 0.37f * wide, inner = outer - 0.86f * wide;
        // Deep is the share of the way from outer to inner edge. The lower bound of 0.01 avoids a
        // division by zero at the ends.
        float body = Math.Min(across - inner, outer - across), deep = (outer - across) / Math.Max(outer - inner, 0.01f);
        return new(body * 1.6f, 0.5f + 0.5f * (Step(0.09f, 0.15f, deep) - Step(0.37f, 0.43f, deep) - Step(0.79f, 0.85f, deep)), Math.Clamp(0.15f + 0.55f * along + 0.35f * across * hairs, 0, 1));
    }, 256, 128, flat: true);

    /// <summary>What a blade leaves behind: the edge is white and crisp, the rest is eaten away in streaks.</summary>
    public static readonly EffectShape Swish = Still("Swish", p =>
    {
        var (old, deep) = ((p.X + 1) / 2, (1 - p.Y) / 2);
        var hairs = Noise(new(old * 1.2f + 3, deep * 11 + 3), 6);
        // The tone is 1 at the edge, about 0.76 behind it and 0.5 further in. The bounds 0.46 and
        // 0.38 stand in falling order so that the step runs downwards; the noise makes that border
        // streaky.
        var tone = 1 - Step(0.08f, 0.13f, deep) * (0.5f - 0.26f * Step(0.46f, 0.38f, deep - 0.1f * hairs));
        return new(Math.Min(1 - deep, deep) + 0.04f, tone, Math.Clamp(1.02f - deep * 0.92f - 0.42f * hairs * Step(0, 0.3f, deep), 0, 1));
    }, 128, 128);

    /// <summary>One picture of a strip of film.</summary>
    public static readonly EffectShape FilmStrip = Still("Film", p =>
    {
        // Depth in a box with rounded corners, positive inside. Half is measured from the middle
        // to the sides, rounding included.
        float Box(Vector2 at, Vector2 half, float round)
        {
            var d = Vector2.Abs(p - at) - half + new Vector2(round);
            return round - Vector2.Max(d, default).Length() - Math.Min(Math.Max(d.X, d.Y), 0);
        }
        float holes = -1, picture = Box(default, new(0.80f, 0.52f), 0.10f);
        for (var i = -1; i <= 1; i++)
            foreach (var s in Sides.Both) holes = Math.Max(holes, Box(new(i * 0.667f, s * 0.80f), new(0.17f, 0.10f), 0.05f));
        // It has no ends: the next one follows.
        var tone = 0.06f + Step(-0.01f, 0.01f, picture) * (0.44f + 0.40f * Step(0, 0.02f, p.Y - 0.34f * p.X));
        // The depth is bounded above and below but not at the sides, so neighbours join without an
        // edge.
        return new(Math.Min(0.98f - MathF.Abs(p.Y), -holes), tone);
    }, 96, 96, endless: true);

    /// <summary>A ball of glass with a lens in it.</summary>
    public static readonly EffectShape Lens = Still("Lens", p =>
    {
        float r = p.Length(), body = 0.94f - r, hole = 1;
        // The least of six distances to straight sides gives a hexagon; hole is positive inside
        // it.
        for (var i = 0; i < 6; i++) hole = Math.Min(hole, 0.30f - Turn(p, i * MathF.Tau / 6 + 0.2f).Y);
        float shine = Math.Min(Ring(p, 0.72f, 0.10f), Math.Min(p.Y - p.X * 0.4f - 0.36f, 1)), dot = Disc(p, new(0.40f, -0.46f), 0.09f);
        var glass = 0.30f + 0.34f * Step(0.75f, -0.75f, p.Y + 0.3f * p.X) + 0.10f * Step(0.30f, 0.62f, r);
        // Read from the outside in: each test relies on those before it having failed. Rim, light
        // ring, glass, inner ring, and then the hexagon's dark, its light edge and the glass
        // around it.
        var tone = r > 0.885f ? 0.10f : r > 0.835f ? 0.94f : r > 0.55f ? glass : r > 0.51f ? 0.86f : hole > 0.012f ? 0.04f : hole > -0.014f ? 0.95f : glass * 0.72f;
        return new(body, Math.Max(tone, Math.Max(Step(0, 0.015f, shine), Math.Max(Step(0, 0.015f, dot), Step(0, 0.015f, Disc(p, new(-0.10f, 0.10f), 0.07f))))));
    }, 192, 192);

    /// <summary>Light that stands up from the ground in points; without ends.</summary>
    public static readonly EffectShape Crown = Still("Crown", p =>
    {
        var (x, up) = ((p.X + 1) / 2, (p.Y + 1) / 2);
        float body = -1;
        // Six beams, but one more is drawn on each side: -1 repeats beam 5 and 6 repeats beam 0.
        // So a beam near one edge goes on at the other and the picture can be repeated.
        for (var i = -1; i <= 6; i++)
        {
            var n = (i + 6) % 6;
            float from = 0.02f + 0.22f * Chance(n * 3 + 1), to = 0.50f + 0.46f * Chance(n * 5 + 2), way = Math.Clamp((up - from) / (to - from), 0, 1), off = x - (i + 0.5f) / 6;
            // The power puts the thickest place at about 0.28 of a beam's length, so the upper
            // point is the longer one. Taking off 1 cuts it beyond its ends.
            body = Math.Max(body, (0.032f + 0.016f * (n % 2)) * MathF.Sin(MathF.Pow(way, 0.55f) * MathF.PI) - MathF.Abs(off) - (up < from || up > to ? 1 : 0));
        }
        return new(body * 2, 0.5f + 0.5f * Step(0.014f, 0.022f, body), Math.Clamp(1 - up * 0.9f, 0, 1));
    }, 160, 160, flat: true, endless: true);

    /// <summary>The ground under a spell: a reel with lenses, like the one on the battle's buttons.</summary>
    public static readonly EffectShape Reel = Still("Reel", p =>
    {
        // 24 teeth, each a half period at radius 0.965 between gaps at 0.905. Adding 24 keeps the
        // remainder positive for the left half, where the angle is negative.
        float r = p.Length(), angle = MathF.Atan2(p.X, p.Y), teeth = MathF.Abs((angle / MathF.Tau * 24 + 24) % 1 - 0.5f) < 0.25f ? 0.965f : 0.905f;
        var body = Math.Max(Math.Min(teeth - r, r - 0.83f), Ring(p, 0.775f, 0.022f));
        for (var i = 0; i < 6; i++)
        {
            var at = Turn(new(0, 0.53f), i * MathF.Tau / 6);
            var far = (p - at).Length();
            body = Math.Max(body, Math.Max(0.028f - MathF.Abs(far - 0.19f), 0.020f - MathF.Abs(far - 0.10f)));
            // Spokes stand half a step beside the lenses, so they pass between them.
            body = Math.Max(body, Line(p, Turn(new(0, 0.30f), (i + 0.5f) * MathF.Tau / 6), Turn(new(0, 0.76f), (i + 0.5f) * MathF.Tau / 6), 0.004f, 0.018f));
        }
        body = Math.Max(body, Ring(p, 0.27f, 0.04f));
        // The tone goes by rings: the toothed rim by its depth, light for the ring within it and
        // around the hub, and the middle tone for lenses and spokes.
        return new(body, r > 0.82f ? 0.5f + 0.5f * Step(0.020f, 0.028f, body) : r > 0.7f || r < 0.32f ? 1 : 0.5f, 0.25f + 0.75f * r);
    }, 512, 512);

    /// <summary>The reel's edge alone: a ring that is plain from afar.</summary>
    public static readonly EffectShape Gear = Still("Gear", p =>
    {
        // Fewer and coarser teeth than the reel has, 16 instead of 24, so they can still be told
        // apart when small.
        float r = p.Length(), tooth = MathF.Abs((MathF.Atan2(p.X, p.Y) / MathF.Tau * 16 + 16) % 1 - 0.5f) < 0.27f ? 0.95f : 0.86f;
        return new(Math.Max(Math.Min(tooth - r, r - 0.72f), Ring(p, 0.62f, 0.05f)), 0.5f + 0.5f * Step(0.765f, 0.785f, r) * Step(0.845f, 0.825f, r));
    }, 256, 256, flat: true);

    /// <summary>Beams behind something precious.</summary>
    public static readonly EffectShape Rays = Still("Rays", p =>
    {
        // Long ones and short ones by turns, pointed outside.
        float r = p.Length(), angle = MathF.Atan2(p.X, p.Y) / MathF.Tau * 16 + 32;
        var n = (int)angle % 16;
        // Even beams reach 0.84 to 0.98, odd ones 0.50 to 0.66. Side is the length of the arc to
        // the beam's middle, so it grows with r and the beams keep their width in spite of the
        // angle.
        float far = n % 2 == 0 ? 0.84f + 0.14f * Chance(n + 3) : 0.50f + 0.16f * Chance(n + 9), side = MathF.Abs(angle % 1 - 0.5f) * MathF.Tau / 16 * r;
        // Narrows to nothing at far; the disc of 0.2 closes the middle, where the beams meet.
        var body = Math.Max(0.115f * MathF.Pow(Math.Max(0, 1 - r / far), 0.8f) - side, 0.2f - r);
        return new(body, 0.5f + 0.5f * Step(0.62f, 0.20f, r), Math.Clamp(1.1f - r, 0, 1));
    }, 384, 384);

    /// <summary>The burst behind a great number, which stays as long as that.</summary>
    public static readonly EffectShape Bang = Still("Bang", p =>
    {
        var spikes = Star(14, 0.97f, 0.58f, 0.34f, 0.1f, 11);
        float star = Polygon(p, spikes), inner = Polygon(p, [.. spikes.Select(c => c * 0.80f)]), core = Polygon(p, [.. spikes.Select(c => c * 0.60f)]);
        // Three stars in one another, with the same corners at 1, 0.80 and 0.60, raise the tone in
        // steps: 0.5, then 0.82, then 1.
        return new(star, 0.5f * Step(0.016f, 0.030f, star) + 0.32f * Step(-0.006f, 0.006f, inner) + 0.18f * Step(-0.006f, 0.006f, core), 0.3f + 0.7f * Step(0, 0.5f, star));
    }, 384, 384);

    /// <summary>The edge of a lens: a hexagon of blades that closes.</summary>
    public static readonly EffectShape Iris = Film("Iris", (t, p) =>
    {
        // The opening falls from 0.96 to 0.10 by 0.56 of the time, waits until 0.65, and widens to
        // 0.60 at the end. Ignitions times its wave by this.
        var open = 0.86f * (1 - Out(Math.Min(1, t * 1.8f))) + 0.10f + 0.5f * Step(0.65f, 1, t);
        float hole = 1, seam = -1;
        for (var i = 0; i < 6; i++)
        {
            var q = Turn(p, i * MathF.Tau / 6 + 0.5f * t);
            // Open is the distance to a corner of the hexagon; 0.866, half the root of 3, makes it
            // the distance to a side.
            hole = Math.Min(hole, open * 0.866f - q.Y);
            // Seams are drawn outside the opening alone. Each starts at a corner and leans, so the
            // blades seem to overlap.
            if (q.Y > open * 0.866f) seam = Math.Max(seam, 0.012f - MathF.Abs(q.X + open * 0.5f + (q.Y - open * 0.866f) * 0.35f));
        }
        var body = Math.Min(0.92f - 0.04f * t - p.Length(), -hole);
        var blade = 0.5f * Step(0.03f, 0.045f, Math.Min(body, 0.92f - p.Length())) * (0.6f + 0.4f * Step(-0.6f, 0.6f, p.Y));
        return new(body, Mix(blade, 1, Step(-0.006f, 0.006f, seam)));
    });

    /// <summary>
    /// Must stay below the shapes: static fields are filled in the order of the text, and a shape
    /// declared further down would still be null here. A new shape has to be added by hand. The
    /// list holds the shapes, not their pictures.
    /// </summary>
    public static readonly EffectShape[] All =
    [
        Impact, Burst, Wave, Puff, Flame, Splash, Gust, Flare, Umbra, Spark, Bubble, Iris,
        Shard, Glint, Petal, Leaf, Feather, Drop, Moon, Stroke, Swish, FilmStrip, Crown, Reel, Gear, Rays, Bang, Lens,
    ];
}
