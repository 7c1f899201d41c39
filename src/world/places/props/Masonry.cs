/*
 * Builds columns, arches, gears, lamps, lanterns, garlands, flags and mirror images as extensions
 * on a Site. A call computes its points and appends corners and triangles at once: most things go
 * to s.Land, lanterns and pennants to s.Leaves, and a gear to the surface its caller names. Each
 * method returns a Site, so calls can be chained. Order matters for Reflect, which copies what
 * already lies on s.Land from given positions on, and for Lantern, which recolours the corners it
 * has just added.
 */
using System.Numerics;
using SkiaSharp;
using static Tessin.World.Tones;

namespace Tessin.World;

/// <summary>Things of stone, metal and cloth that several places share.</summary>
static class Masonry
{
    extension(Site s)
    {
        /// <summary>A round column on a foot; a broken one ends early and aslant.</summary>
        public Site Column(float x, float z, float high, float thick, SKColor stone, bool broken = false, float ground = 0)
        {
            var foot = new Vector3(x, ground, z);
            // Set 0.1 lower and made 0.1 taller, so the foot reaches into uneven ground without a
            // gap. The shaft starts at half the thickness, inside this block.
            s.Land.Box(foot - new Vector3(0, 0.1f, 0), new(thick * 2.9f, thick * 0.6f + 0.1f, thick * 2.9f), stone.Shade(0.94f), s.Some(-4, 4), top: stone);
            var top = foot + new Vector3(broken ? thick * 0.15f : 0, high, 0);
            s.Land.Tube([foot + new Vector3(0, thick * 0.5f, 0), Vector3.Lerp(foot, top, 0.5f), top], thick * 1.06f, thick * 0.9f, stone, 10);
            if (!broken)
            {
                s.Land.Box(top, new(thick * 2.6f, thick * 0.5f, thick * 2.6f), stone, top: stone.Shade(1.05f));
                return s;
            }
            // A broken shaft gets no capital: the disc closes the tube's end and the rock sits on
            // the cut. The rock takes its seed from s.Random, so breaking a column shifts what
            // later calls draw from it.
            s.Land.Disc(top, thick * 0.9f, stone.Shade(1.05f), 10);
            s.Land.Rock(top, new(thick * 0.7f, thick * 0.45f, thick * 0.7f), _ => stone.Shade(0.98f), s.Random.Next(), 6, 4);
            return s;
        }

        /// <summary>A half ring of stones between two points, with its wall's thickness.</summary>
        public Site Arch(Vector3 left, Vector3 right, float rise, float thick, SKColor stone, int stones = 9, float part = 1, float deep = 0.7f)
        {
            var middle = (left + right) / 2;
            // The two points must differ and must not lie one straight above the other, or a zero
            // vector gets normalised and points or normals become NaN. back is half of deep across
            // the wall, so stones reach equally far to both sides.
            Vector3 half = (right - left) / 2, along = Vector3.Normalize(half), back = Vector3.Cross(along, Vector3.UnitY) * deep / 2;
            Vector3 At(float t, float beyond)
            {
                // t = 0 gives left, 0.5 the crown at rise above the middle, 1 gives right. beyond
                // pushes outwards: along the span at the feet, upwards at the crown.
                var (sin, cos) = MathF.SinCos(t * MathF.PI);
                return middle - half * cos - along * cos * beyond + new Vector3(0, sin * (rise + beyond), 0);
            }
            // part ends the arch early, counted from left, while stones keep their size: 9 stones
            // with part 0.5 run i = 0 to 4, since 5 is not below 4.5.
            for (var i = 0; i < stones * part; i++)
            {
                // 4% of the step stays free at both ends of a stone and makes the joints: of 9
                // stones the first spans t = 0.0044 to 0.1067.
                float t0 = (i + 0.04f) / stones, t1 = (i + 0.96f) / stones;
                var color = s.Vary(stone, 0.05f);
                Vector3 a = At(t0, 0), b = At(t1, 0), c = At(t1, thick), d = At(t0, thick);
                s.Land.Quad(a - back, b - back, c - back, d - back, color, normal: -Vector3.Normalize(back));
                s.Land.Quad(a + back, b + back, c + back, d + back, color, normal: Vector3.Normalize(back));
                s.Land.Quad(a - back, b - back, b + back, a + back, color.Shade(0.9f), normal: Vector3.Normalize(middle - a), open: 0.4f);
                s.Land.Quad(d - back, c - back, c + back, d + back, color, normal: Vector3.Normalize(d - middle));
            }
            return s;
        }

        /// <summary>A toothed wheel that looks to -z.</summary>
        public Site Gear(Surfaces on, Vector3 middle, float radius, int teeth, SKColor metal, float deep = 0.12f, float turn = 0)
        {
            Vector3 At(float a, float r, float z)
            {
                var (sin, cos) = MathF.SinCos(turn + a);
                return middle + new Vector3(cos * r, sin * r, z);
            }
            var step = MathF.Tau / teeth;
            for (var i = 0; i < teeth; i++)
            {
                // The ring fills the whole step; the tooth takes 0.12 to 0.58 of it. With 12 teeth
                // a step is 30 degrees and a tooth covers 3.6 to 17.4. Ring and tooth meet at 0.86
                // of the radius, so that number must stay the same in both.
                var a = i * step;
                // A ring, and a tooth on it.
                foreach (var (f, t, inner, outer) in (ReadOnlySpan<(float, float, float, float)>)[(0, 1, 0.66f, 0.86f), (0.12f, 0.58f, 0.86f, 1)])
                {
                    on.Quad(At(a + f * step, inner * radius, 0), At(a + t * step, inner * radius, 0), At(a + t * step, outer * radius, 0), At(a + f * step,
                        outer * radius, 0), metal,
                        normal: -Vector3.UnitZ, top: metal.Shade(1.1f));
                    on.Quad(At(a + f * step, outer * radius, 0), At(a + t * step, outer * radius, 0), At(a + t * step, outer * radius, deep), At(a + f * step,
                        outer * radius, deep),
                        metal.Shade(0.8f), normal: Vector3.Normalize(At(a, 1, 0) - middle));
                }
            }
            for (var i = 0; i < 3; i++)
            {
                // Each bar runs through the middle to both sides, so three of them, 60 degrees
                // apart, make six spokes. They reach 0.7 of the radius, past the ring's inner edge
                // at 0.66, so no gap opens.
                Vector3 way = Vector3.Normalize(At(i * MathF.PI / 3, 1, 0) - middle), side = new Vector3(-way.Y, way.X, 0) * radius * 0.07f;
                on.Quad(middle - way * radius * 0.7f - side, middle + way * radius * 0.7f - side, middle + way * radius * 0.7f + side,
                    middle - way * radius * 0.7f + side, metal.Shade(0.92f),
                    normal: -Vector3.UnitZ);
            }
            on.Tube([middle + new Vector3(0, 0, deep), middle - new Vector3(0, 0, deep * 0.6f)], radius * 0.2f, radius * 0.16f, metal.Shade(1.1f), 8);
            return s;
        }

        /// <summary>A street lamp with its halo. The place's light should know its lamp, too.</summary>
        public Site LampPost(float x, float z, float high, SKColor iron, SKColor light, float ground = 0, float halo = 1)
        {
            Vector3 foot = new(x, ground, z), top = foot + new Vector3(0, high, 0);
            s.Land.Tube([foot, foot + new Vector3(0, high * 0.12f, 0), top], 0.075f, 0.035f, iron, 6);
            // Only the pole grows with high; lamp and hat have fixed sizes, so a post of 3 ends at
            // 3.53. The hat starts 0.01 below the lamp's upper edge and closes it.
            s.Land.Tube([top, top + new Vector3(0, 0.36f, 0)], 0.10f, 0.17f, light, 6, light.Mix(SKColors.White, 0.5f), shines: 0.95f);
            s.Land.Tube([top + new Vector3(0, 0.35f, 0), top + new Vector3(0, 0.53f, 0)], 0.22f, 0.02f, iron, 6);
            return s.Halo(top + new Vector3(0, 0.2f, 0), halo, light, 0.55f);
        }

        /// <summary>A paper lantern.</summary>
        public Site Lantern(Vector3 at, float size, SKColor paper, float halo = 2.4f, float strength = 0.4f)
        {
            // Nothing may be added to s.Leaves between this lump and the loop below, which takes
            // the last 54 corners. That fits (8 + 1) times (5 + 1) for the 8 and 5 given here, so
            // the three numbers change together.
            s.Leaves.Lump(at, new(size * 0.42f, size * 0.5f, size * 0.42f), p => paper.Mix(SKColors.White, 0.45f * MathF.Max(0, 1 - MathF.Abs(p.Y) * 1.5f)), 1, 0, 8,
                5, sway: _ => s.Sway(at, 0.5f));
            // It shines by itself.
            foreach (ref var c in s.Leaves.Corners[^54..])
            {
                // The mix is 0.55 at mid height and falls to 0 at half of size above or below. Red
                // goes to the lowest byte and nothing is masked, so a part above 1 would spill
                // into its neighbour.
                var tone = Daylight.Parts(paper.Mix(Hex(0xFFF6D0), 0.55f * MathF.Max(0, 1 - MathF.Abs(c.Point.Y - at.Y) / (size * 0.5f)))) * 255;
                c.Color = (uint)tone.X | (uint)tone.Y << 8 | (uint)tone.Z << 16 | 60u << 24;
            }
            s.Leaves.Quad(at + new Vector3(-0.16f, 0.46f, 0) * size, at + new Vector3(0.16f, 0.46f, 0) * size, at + new Vector3(0.16f, 0.56f, 0) * size,
                at + new Vector3(-0.16f, 0.56f, 0) * size,
                Hex(0x5A3A48), normal: -Vector3.UnitZ, sway: s.Sway(at, 0.5f));
            return halo > 0 ? s.Halo(at, size * halo, paper, strength) : s;
        }

        /// <summary>A cord that hangs between two points, and what hangs on it.</summary>
        public Site Garland(Vector3 from, Vector3 to, float sag, int things, Action<Vector3, int> hang, SKColor? cord = null)
        {
            // The drop is a parabola: 0 at both ends, 0.75 of sag at t = 0.25 and all of sag at
            // 0.5.
            Vector3 At(float t) => Vector3.Lerp(from, to, t) - new Vector3(0, sag * 4 * t * (1 - t), 0);
            s.Land.Tube([.. Enumerable.Range(0, 11).Select(i => At(i / 10f))], 0.012f, 0.012f, cord ?? Hex(0x5A4450), 3);
            // Things hang in the middle of equal shares, never at the ends: four of them at t =
            // 0.125, 0.375, 0.625 and 0.875. With none, only the cord is built.
            for (var i = 0; i < things; i++) hang(At((i + 0.5f) / things), i);
            return s;
        }

        /// <summary>A small flag that hangs from a point.</summary>
        public Site Pennant(Vector3 at, float size, SKColor color)
        {
            // Only the lower tip gets a sway; the two upper corners stay fixed, so the cloth
            // swings from its edge.
            int a = s.Leaves.Add(at - new Vector3(size * 0.42f, 0, 0), -Vector3.UnitZ, color), b = s.Leaves.Add(at + new Vector3(size * 0.42f, 0, 0), -Vector3.UnitZ,
                color),
                c = s.Leaves.Add(at - new Vector3(0, size, 0), -Vector3.UnitZ, color.Shade(0.9f), sway: s.Sway(at, 1));
            s.Leaves.Face(a, b, c);
            return s;
        }

        /// <summary>Shows once more, upside down, what was built on land since a corner and a triangle: its picture in still water.</summary>
        public Site Reflect(int firstCorner, int firstTriangle, float level, SKColor water, float strength = 0.45f)
        {
            // The counts are taken before anything is added, or the loops would run into their own
            // copies. With firstCorner 100 and 140 corners, shift is 40 and corner 100 is mirrored
            // as 140. The copied triangles may use only corners from firstCorner on: index 90
            // would become 130, which is no mirrored corner.
            int count = s.Land.Count, shift = count - firstCorner, triangles = s.Land.Triangles.Count;
            var tone = Daylight.Parts(water);
            for (var i = firstCorner; i < count; i++)
            {
                var c = s.Land.Corners[i];
                var own = new Vector3(c.Color & 255, c.Color >> 8 & 255, c.Color >> 16 & 255) / 255;
                own = Vector3.Lerp(own, tone, strength);
                s.Land.Add(c.Point with { Y = 2 * level - c.Point.Y }, c.Normal with { Y = -c.Normal.Y }, SKColors.White, c.Coord);
                // Written over the white given to Add, so that the stored colour is mixed just
                // once with the water. A red of 200 with water at 0.2 and strength 0.45 becomes
                // 132.
                s.Land.Corners[^1].Color = (uint)(own.X * 255) | (uint)(own.Y * 255) << 8 | (uint)(own.Z * 255) << 16 | 255u << 24;
            }
            // Mirroring turns a triangle's winding round, so its second and third corners change
            // places to keep the same side in front.
            for (var i = firstTriangle; i < triangles; i += 3) s.Land.Triangles.AddRange([s.Land.Triangles[i] + shift, s.Land.Triangles[i + 2] + shift,
                s.Land.Triangles[i + 1] + shift]);
            return s;
        }
    }
}
