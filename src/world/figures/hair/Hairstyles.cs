/*
 * Builds ready-made head shapes: a method fills a Comb with a Combing for the scalp and strands
 * for fringe, locks and lengths, then wraps it in a HairStyle. Spots are (angle, height, lift),
 * with angle 0 at the face, 180 at the back and positive angles on the left. Scalp.At gives
 * metres, so tie points are multiplied by 1000 before they serve as millimetre paths. Ornaments
 * wait in the Worn delegate, which runs later with a Headwear and may capture tie points. A Comb
 * has one seeded random sequence, so adding or moving a call that uses Vary, Curtain or Tail
 * reshapes what is drawn after it.
 */
using System.Numerics;
using SkiaSharp;

namespace Tessin.World;

/// <summary>The cuts that heroines wear; colours and ornaments are their own.</summary>
static class Hairstyles
{
    /// <summary>Shoulder-long soft hair, its sides braided back and tied with a ribbon.</summary>
    public static HairStyle HalfUp(SKColor ribbon)
    {
        var c = new Comb(5);
        c.Add(new Combing((180, 150, 8), 8, 10) { Depth = 0.5f, Swell = 6 });
        // Twelve strands over 220 degrees stand 20 degrees apart, and none falls exactly on 180.
        // Ends run from about -250 at the back to -200 at the sides, each off by up to 14. The
        // call also adds the three hair_back chains that these strands name.
        c.Curtain(12, 70, 290, -200, -250, 32, 7, 8);
        // A tip sways further from the parting by 0.3 of its distance, at most 5 degrees. With the
        // parting at 14, the tip at 25 ends at 28.3, while the one at 72 ends at 77.
        c.Fringe(14, 12, 9, false, (72, -14, 15), (56, 10, 20), (40, 20, 19), (25, 26, 14), (8, 20, 18), (-10, 13, 20), (-29, 8, 21), (-48, 0, 20), (-66, -22, 15));
        c.SideLocks(64, -176, 15, 4);
        // The path must be in millimetres, because HairMesh scales a Twist by 0.001 when it builds
        // the mesh. Both twists stop at 150 degrees, short of the middle of the back.
        foreach (var side in Sides.Both)
            c.Twists.Add(new(4.5f, 13, [.. new Spot[] { (side * 46, 108, 12), (side * 70, 94, 17), (side * 96, 84, 18), (side * 124, 76, 19), (side * 150, 70, 14) }
                .Select(p => Scalp.At(p) * 1000)]));
        // Only the left side gets a bow. At angle 104 the twist runs at a height of about 82 and a
        // lift of about 18, so a lift of 30 puts the bow outside it.
        return new(c) { Worn = h => h.Bow(h.At(104, 82, 30), 0.050f, ribbon, -0.25f, 1.25f) };
    }

    /// <summary>Curls down to the shoulders that stand off the head, held by a broad cloth band.</summary>
    public static HairStyle WavyBob(SKColor band)
    {
        var c = new Comb(91);
        c.Add(new Combing((180, 150, 9), 9, 10) { Depth = 0.5f, Swell = 6 });
        // A short, half-dark layer that lies close to the head, at lift 0 down to -16, behind the
        // curls added next. It fills the gaps that open where those curls swing apart.
        Comb.Spread(8, 74, 286, (i, a) => c.Add(new Combed([(a, 20, 0), (a, -40, 0), (a, -90, -8), (a + 4, -126, -16)])
        {
            Width = 32, Thick = 6, Taper = 0.6f,
            Detail = 0.6f, Shade = 0.5f
        }));
        Comb.Spread(13, 62, 298, (i, a) =>
        {
            // Neighbours swing to opposite sides and lie 4 mm apart in depth, so that overlapping
            // curls do not share one surface.
            float w = (i % 2 == 0 ? 1 : -1) * 5, over = i % 2 * 4;
            c.Add(new Combed([(a, 128, 3), (a + w * 0.3f, 70, 12 + over), (a + w, 10, 18 + over), (a - w * 0.5f, -42, 16 + over), (a + w, -90, 25 + over),
                (a - w * 0.7f, -134 + c.Vary(10), 6)])
            { Width = 30, Thick = 13, Taper = 0.66f });
        });
        // The tip at -22 lies exactly on the parting: its distance is 0, so it gets no sway and
        // hangs straight.
        c.Fringe(-22, 13, 10, false, (-74, -30, 18), (-58, 0, 21), (-40, 16, 20), (-22, 26, 16), (-2, 24, 20), (18, 14, 23), (38, 4, 23), (58, -14, 21));
        return new(c) { Worn = h => h.Band(band, 22, 0.34f, 0.13f) };
    }

    /// <summary>High tail that swings out, long side strands.</summary>
    public static HairStyle Ponytail(SKColor ring)
    {
        var c = new Comb(11);
        Spot tie = Scalp.Close(180, 118, 6);
        c.Add(new Combing(tie, 8, 11));
        var t = Scalp.At(tie) * 1000;
        // The path begins 10 mm forward of the tie, towards the head, so the strand roots are
        // hidden, then rises before it falls. Tail places the four joints of the chain along this
        // same path, so a new path moves the bones too.
        c.Tail("hair_tail", 10, 29, 16, new Vector3(0, 0.3f, -1), 50, t - new Vector3(0, 4, -10), t + new Vector3(0, 20, -30), t + new Vector3(0, 4, -72),
            t + new Vector3(0, -70, -98), t + new Vector3(0, -170, -90), t + new Vector3(0, -280, -84), t + new Vector3(0, -380, -112));
        c.Fringe(-16, 11, 8, false, (-66, -20, 15), (-50, 2, 20), (-33, 12, 20), (-17, 20, 17), (-2, 18, 18), (15, 11, 21), (34, 3, 21), (52, -8, 18));
        c.SideLocks(62, -158, 13, 2);
        // The ring's centre lies about 0.6 of the way from the tail's first path point to its
        // second, and its axis follows that stretch (24 up for 40 back). Change those two points
        // and the ring must move with them.
        return new(c) { Ears = true, Worn = h => h.Ring(h.At(t + new Vector3(0, 10, -14)), new(0, 0.62f, -1), 0.019f, 0.009f, ring, Surface.Metal) };
    }

    /// <summary>Short at the nape, ruffled on top, pointed locks before the ears.</summary>
    public static HairStyle Pixie()
    {
        var c = new Comb(41);
        c.Add(new Combing((165, 150, 10), 10, 10) { Depth = 0.8f, Swell = 6 });
        Comb.Spread(9, 96, 264, (i, a) =>
        {
            // Drawn once and kept, so that the third and fourth spots bend the same way; a second
            // draw could kink the strand.
            var turn = c.Vary(7);
            c.Add(new Combed([(a, 60, 2), (a, 14, 7), (a + turn * 0.5f, -30, 2), (a + turn, -72 + c.Vary(8), -24)]) { Width = 24, Thick = 10, Taper = 0.45f });
        });
        Comb.Spread(12, 74, 286, (i, a) =>
        {
            // The sign leans tips towards the back on both sides. Since 6 is less than 8, chance
            // never reverses it: turn stays between 2 and 14 degrees, and the tip moves 1.5 times
            // that.
            float turn = (a < 180 ? 1 : -1) * 8 + c.Vary(6), over = i % 2 * 5;
            c.Add(new Combed([(a, 136, 3), (a, 96, 13 + over), (a + turn * 0.5f, 40, 17 + over), (a + turn * 1.5f, -14 + c.Vary(12), 12 + over)])
            {
                Width = 28,
                Thick = 13, Taper = 0.42f
            });
        });
        c.Fringe(-24, 14, 9, false, (-78, -34, 15), (-62, -10, 20), (-44, 10, 20), (-24, 24, 16), (-4, 24, 18), (16, 12, 23), (36, 0, 24), (54, -18, 20), (70, -44, 15));
        c.SideLocks(70, -84, 13);
        // A tuft that never lies down.
        foreach (var s in Sides.Both) c.Add(new Free([new(s * 4, 168, -10), new(s * 8, 190, -18), new(s * 20 + 6, 204, -34), new(s * 34 + 8, 202, -54)],
            new(s * 0.4f, 1, -0.2f))
        { Width = 9, Thick = 5, Taper = 0.3f, Root = 0.8f });
        return new(c) { Ears = true };
    }

    /// <summary>Two low tails laid in front over the shoulders, a straight fringe, jaw-long side locks.</summary>
    public static HairStyle LowTails(SKColor cord)
    {
        var c = new Comb(61);
        // Filled in the loop below and read later by the Worn delegate, which needs both tie
        // points.
        var ties = new Vector3[2];
        for (var i = 0; i < 2; i++)
        {
            var s = Sides.Both[i];
            Spot tie = Scalp.Close(s * 126, -52, 4);
            // With a side, the combing covers only its own half. It reaches 9 mm past the middle,
            // so the two halves overlap at the parting.
            c.Add(new Combing(tie, 7, 8, s));
            var t = ties[i] = Scalp.At(tie) * 1000;
            // The two tails need chains of their own, so the name follows the side: positive is
            // left. The path moves forward from the tie, over the shoulder.
            c.Tail(s > 0 ? "hair_tail_L" : "hair_tail_R", 6, 21, 13, new Vector3(s * 0.5f, 0.1f, 1), 24, t, t + new Vector3(s * 14, -26, 14),
                t + new Vector3(s * 16, -76, 82), t + new Vector3(s * -2, -140, 146), t + new Vector3(s * -12, -226, 170), t + new Vector3(s * -10, -320, 156), t
                + new Vector3(s * -14, -390, 138));
        }
        c.Fringe(0, 11, 8, false, (-56, 2, 18), (-40, 8, 18), (-24, 11, 17), (-8, 13, 16), (8, 13, 16), (24, 11, 17), (40, 8, 18), (56, 2, 18));
        foreach (var s in Sides.Both) c.Add(new Combed([(s * 62, 132, 3), (s * 68, 90, 12), (s * 71, 30, 13), (s * 69, -40, 11), (s * 66, -90, 8),
            (s * 64, -124, 5)])
        { Width = 19, Thick = 9, Taper = 0.80f, Fringe = true });
        return new(c)
        {
            Ears = true,
            Worn = h =>
            {
                for (var i = 0; i < 2; i++) h.Ring(h.At(ties[i] + new Vector3(Sides.Both[i] * 12, -22, 12)), new(Sides.Both[i] * 0.25f, -1, 0.6f), 0.015f,
                0.008f, cord, Surface.Cloth);
            },
        };
    }

    /// <summary>Hair pinned up in a large knot, a deep side fringe, one curl left out on each side.</summary>
    public static HairStyle Updo()
    {
        var c = new Comb(101);
        Spot tie = Scalp.Close(180, 96, 4);
        c.Add(new Combing(tie, 9, 11));
        var t = Scalp.At(tie) * 1000;
        // From the tie to the centre of the knot: up and back, off the head.
        var o = new Vector3(0, 20, -26);
        // The knot is wound of strands.
        for (var i = 0; i < 9; i++)
        {
            var a = i * MathF.Tau / 9;
            // A point of the knot: r millimetres from its axis, at the strand's own angle plus
            // turn, and h along the axis, where negative is towards the head.
            Vector3 P(float turn, float r, float h)
            {
                // n is the axis of the knot, back and slightly up. Its X is 0, so x is already
                // square to it and the cross product completes a unit frame.
                var x = new Vector3(1, 0, 0); var n = Vector3.Normalize(new Vector3(0, 0.55f, -1)); var y = Vector3.Cross(n, x);
                return t + o + (x * MathF.Cos(a + turn) + y * MathF.Sin(a + turn)) * r + n * h;
            }
            // Each strand starts deep at radius 34, swells to 52 and closes at 4 on top, turning
            // 2.3 radians. That is about 132 degrees against a spacing of 40, so it crosses its
            // neighbours. Subtracting t + o leaves a direction from the centre instead of a place.
            c.Add(new Free([P(0, 34, -30), P(0.5f, 52, -8), P(1.1f, 46, 20), P(1.7f, 24, 36), P(2.3f, 4, 38)], P(0.9f, 46, 10) - (t + o))
            {
                Width = 23, Thick = 13,
                Taper = 0.6f, Root = 0.9f, Detail = 0.75f, Lying = true
            });
        }
        // An open fringe also adds the temple hair. The tips at -48 and -8 sway away from the
        // parting at -30 to -53 and -3, which leaves the forehead free between them.
        c.Fringe(-30, 13, 10, true, (-86, -66, 13), (-74, -24, 19), (-60, 8, 21), (-48, 38, 16), (-8, 44, 16), (8, 30, 21), (28, 14, 24), (46, -4, 25), (60, -24, 24),
            (74, -48, 19));
        foreach (var s in Sides.Both)
            c.Add(new Combed([(s * 72, 120, 4), (s * 80, 70, 11), (s * 80, 0, 10), (s * 70, -50, 12), (s * 78, -100, 6), (s * 66, -150, 10),
                (s * 72, -190, 0)])
            { Width = 13, Thick = 9, Taper = 0.55f, Fringe = true });
        return new(c) { Ears = true };
    }

    /// <summary>A loose tail tied low at one side and laid over the shoulder; made to go under a hat.</summary>
    public static HairStyle SideTail(SKColor ribbon, int side = -1)
    {
        var c = new Comb(71);
        Spot tie = Scalp.Close(side * 134, -56, 4);
        // Adds two combings that meet at a parting over the other brow; the far half gathers near
        // the nape first.
        c.ToSide(tie, side, 7);
        var t = Scalp.At(tie) * 1000;
        c.Tail("hair_tail", 9, 23, 14, new Vector3(side * 0.5f, 0.1f, 1), 34, t, t + new Vector3(side * 16, -24, 18), t + new Vector3(side * 18, -64, 92),
            t + new Vector3(side * -8, -126, 154), t + new Vector3(side * 6, -196, 176), t + new Vector3(side * -14, -262, 168), t + new Vector3(side * -2, -316, 154));
        // A closed fringe adds no temple hair, so it is added here, only on the side away from the
        // tie and with the fringe's parting.
        c.Temples(side * -20, -side);
        c.Fringe(side * -20, 11, 9, false, (-68, -30, 16), (-50, -2, 20), (-32, 12, 20), (-14, 22, 17), (4, 22, 17), (22, 12, 20), (42, 2, 21), (60, -20, 17));
        c.SideLocks(66, -130, 13, 4);
        return new(c) { Ears = true, Worn = h => h.Bow(h.At(t + new Vector3(side * 26, -22, 26)), 0.040f, ribbon, side * 0.5f, side * 0.7f, 1.1f) };
    }

    /// <summary>Long hair in soft waves, parted at the side, forehead half free.</summary>
    public static HairStyle LongWaves()
    {
        var c = new Comb(31);
        c.Add(new Combing((30, 166, 9), 9, 10) { Depth = 0.5f, Swell = 6 });
        // With 13 strands the seventh hangs at exactly 180 degrees, where the swing fades to zero;
        // the waves grow towards the sides.
        c.Curtain(13, 66, 294, -330, -390, 32, 11, 12);
        c.Fringe(30, 13, 9, true, (84, -60, 16), (72, -20, 21), (59, 14, 20), (48, 42, 15), (12, 44, 17), (-8, 28, 22), (-30, 10, 25), (-50, -12, 23), (-68, -50, 18));
        foreach (var s in Sides.Both)
            c.Add(new Combed([(s * 64, 124, 5), (s * 72, 80, 14), (s * 74, 10, 16), (s * 66, -60, 14), (s * 71, -130, 6), (s * 60, -200, 9),
                (s * 66, -272, -2)])
            { Width = 19, Thick = 10, Taper = 0.6f });
        return new(c);
    }

    /// <summary>Long straight hair with a level fringe.</summary>
    public static HairStyle LongStraight()
    {
        var c = new Comb(21);
        c.Add(new Combing((180, 154, 8), 8, 10) { Depth = 0.4f, Swell = 6 });
        // Zero waves and swell leave the strands straight, yet they still draw together: one that
        // starts at 70 degrees ends at 85.4. The back length also sets the chains, here with
        // joints at heights -60, -180, -300 and -420.
        c.Curtain(14, 70, 290, -400, -460, 30, 0, 0);
        c.Fringe(0, 11, 8, false, (-58, 0, 16), (-43, 7, 17), (-28, 10, 17), (-13, 12, 16), (2, 12, 16), (17, 12, 16), (32, 9, 17), (46, 6, 17), (60, 0, 16));
        foreach (var s in Sides.Both)
            c.Add(new Combed([(s * 62, 130, 4), (s * 68, 90, 12), (s * 71, 30, 13), (s * 69, -60, 10), (s * 64, -170, 2), (s * 60, -280, -4)])
            {
                Width = 17, Thick = 8,
                Taper = 0.6f, Fringe = true
            });
        return new(c);
    }

    /// <summary>One thick braid laid over a shoulder, forehead free.</summary>
    public static HairStyle ShoulderBraid(SKColor ribbon, int side = 1)
    {
        var c = new Comb(81);
        Spot tie = Scalp.Close(side * 138, -58, 4);
        c.ToSide(tie, side, 8);
        var t = Scalp.At(tie) * 1000;
        // Plait stores the ribbon colour with the braid and adds three loose ends below it, so
        // this style needs no Worn for its tie.
        c.Plait("hair_braid", 14, 25, ribbon, new Vector3(side * 0.45f, 0, 1), t, t + new Vector3(side * 10, -28, 26), t + new Vector3(side * 8, -54, 98),
            t + new Vector3(side * -8, -116, 168), t + new Vector3(side * -20, -206, 194), t + new Vector3(side * -24, -300, 190));
        // Combed away from where the parting lies: opposite to the tie.
        (float, float, float)[] tips = [(-84, -62, 15), (-72, -22, 20), (-58, 8, 21), (-46, 36, 16), (-12, 46, 16), (6, 34, 20), (24, 20, 22), (43, 4, 22), (60, -18, 20),
            (74, -54, 16)];
        // The tips are written for side 1. Angles are multiplied by side just as the parting is,
        // so the free forehead stays around the parting when the braid changes shoulder.
        c.Fringe(side * -29, 13, 9, true, [.. tips.Select(k => (k.Item1 * side, k.Item2, k.Item3))]);
        c.SideLocks(70, -140, 11, 5);
        return new(c) { Ears = true };
    }

    /// <summary>Chin-long hair that turns in at the tips, another colour on its inside.</summary>
    public static HairStyle Bob()
    {
        var c = new Comb(15);
        c.Add(new Combing((175, 152, 8), 8, 10) { Depth = 0.5f, Swell = 6 });
        Comb.Spread(10, 66, 294, (i, a) =>
        {
            // Half the spread is 114 degrees, so back runs from 0 at the back to 1 at the cheeks.
            // The sign of turn carries tips towards the face.
            float back = MathF.Abs(a - 180) / 114, turn = a < 180 ? -1 : 1;
            c.Add(new Combed([(a, 20, 1), (a, -30, 2), (a + turn * 2, -76, -4), (a + turn * 8, Curve.Lerp(-104, -128, back), -18)])
            {
                Width = 30, Thick = 6,
                Taper = 0.55f, Detail = 0.7f, Inner = true
            });
        });
        Comb.Spread(12, 64, 296, (i, a) =>
        {
            float back = MathF.Abs(a - 180) / 116, over = i % 2 * 3; // 0 at the back, 1 at the cheeks
            var turn = (a < 180 ? -1 : 1) * (3 + 8 * back);
            // At the same place around the head this ends 24 mm above the inner layer, give or
            // take 5, so the inner colour shows below the edge.
            var len = Curve.Lerp(-80, -104, back) + c.Vary(5);
            c.Add(new Combed([(a, 130, 2), (a, 80, 9 + over), (a, 20, 11 + over), (a + turn * 0.1f, -36, 11 + over), (a + turn * 0.6f, -76, 2),
                (a + turn * 1.5f, len, -16)])
            { Width = 29, Thick = 10, Taper = 0.60f });
        });
        c.Fringe(-20, 12, 9, false, (-72, -30, 15), (-56, 0, 20), (-38, 14, 20), (-21, 26, 15), (-4, 22, 18), (14, 14, 20), (33, 6, 21), (52, -4, 20), (68, -28, 14));
        foreach (var s in Sides.Both)
            c.Add(new Combed([(s * 66, 130, 3), (s * 71, 80, 12), (s * 71, 10, 12), (s * 66, -50, 7), (s * 58, -106, -2)])
            {
                Width = 15, Thick = 8, Taper = 0.5f,
                Fringe = true
            });
        return new(c);
    }

    /// <summary>Smooth hair to the hips, tied at the nape, one long lock in front.</summary>
    public static HairStyle LowTail(SKColor ribbon)
    {
        var c = new Comb(121);
        Spot tie = Scalp.Close(180, -46, 4);
        c.Add(new Combing(tie, 8, 11));
        var t = Scalp.At(tie) * 1000;
        c.Tail("hair_tail", 9, 25, 14, new Vector3(0, 0.1f, -1), 36, t, t + new Vector3(0, -26, -22), t + new Vector3(0, -90, -40), t + new Vector3(0, -190, -44),
            t + new Vector3(0, -300, -50), t + new Vector3(0, -410, -54), t + new Vector3(0, -500, -70));
        c.Fringe(24, 13, 9, true, (82, -58, 15), (70, -16, 20), (56, 16, 20), (44, 42, 16), (8, 46, 16), (-10, 32, 21), (-30, 16, 24), (-48, -2, 24), (-64, -34, 19));
        // The long lock hangs on the right only, down to -262; its shorter partner on the left
        // stops at -126.
        c.Add(new Combed([(-70, 124, 4), (-78, 70, 12), (-76, 0, 12), (-70, -80, 9), (-66, -170, 4), (-62, -262, -4)])
        {
            Width = 16, Thick = 9, Taper = 0.55f,
            Fringe = true
        });
        c.Add(new Combed([(72, 124, 4), (79, 70, 11), (76, 0, 11), (70, -60, 8), (64, -126, 0)]) { Width = 12, Thick = 8, Taper = 0.5f, Fringe = true });
        // The half turn about the vertical axis suits a bow worn at the back, where the tie is.
        return new(c) { Ears = true, Worn = h => h.Bow(h.At(t + new Vector3(0, -14, -26)), 0.062f, ribbon, 0, MathF.PI, 1.6f) };
    }
}
