/*
 * Grows trees, firs, bushes, grass, flowers and mushrooms on a Site by appending to two surfaces:
 * wood and mushrooms go to s.Land, what moves in the wind to s.Leaves. Tree and Bush build on
 * Crown, which wraps a core in many small strokes, made by Leaf near the camera and by Dab
 * elsewhere. Grass and Flowers ask a place function for each spot and skip it on null; Around
 * makes such functions and uses IsCameras to keep the camera's way free. Shapes vary by random
 * draws, so a changed number or order of draws can change what is built afterwards.
 */
using System.Numerics;
using SkiaSharp;
using static Tessin.World.Tones;

namespace Tessin.World;

static class Plants
{
    /// <summary>Half of a leaf: how wide it is on its way from the stalk to the tip.</summary>
    static readonly (float Way, float Wide)[] outline = [(0, 0), (0.25f, 0.26f), (0.6f, 0.27f), (0.88f, 0.12f), (1.1f, 0)];

    extension(Site s)
    {
        /// <summary>
        /// Leaves around a middle, like dabs of a brush: lighter where the sun comes from, and all of them in the wind. Near the camera each has its own shape.
        /// </summary>
        public Site Crown(Vector3 centre, Vector3 radius, SKColor leaf, int dabs = 150, float size = 0.24f, SKColor? blossom = null, float open = 1, bool near = false)
        {
            // One sway is made for the whole crown, so core and strokes move together about the
            // same centre; each stroke only changes its Share of it further down.
            var sway = s.Sway(centre, 0.55f);
            var cell = s.Foliage;
            var small = dabs < 40;
            // Small ones take a smaller part of the picture, so that their leaves are no smaller than others'.
            var part = Math.Clamp(radius.X / 1.1f, 0.12f, 0.96f);
            // Goes to and fro twice while t runs from 0 to 1, within a stretch of width part about
            // 0.5. With part 0.5, t = 0, 0.5 and 1 give 0.75, and t = 0.25 and 0.75 give 0.25, so
            // the picture has no seam where the lump closes.
            float Fold(float t) => 0.5f + part * (MathF.Abs(t * 4 % 2 - 1) - 0.5f);
            // There and back again, so that the ends meet.
            s.Leaves.Lump(centre, radius * (near ? 0.80f : 0.94f), p => leaf.Shade((near ? 0.78f : 1.02f) + 0.12f * p.Y), s.Random.Next(), 0.20f, small ? 8 : 12, small ? 4 : 8, open: p =>
                open * (0.80f + 0.20f * p.Y), sway: _ => sway,
                coord: (u, v) => cell.At(Fold(u), Fold(v)));
            // The power 1.12 draws the strokes upwards: about 54% of them, 81 of 150, have up
            // above 0. The angle of 2.39996, the golden angle, keeps neighbours from lining up. up
            // stays between -1 and 1, so the root is real and way has length 1. With dabs 0 only
            // the core is built.
            for (var i = 0; i < dabs; i++)
            {
                // Evenly spread over the ball, a few more on top.
                float up = 1 - 2 * MathF.Pow((i + 0.5f) / dabs, 1.12f), ring = MathF.Sqrt(1 - up * up), around = i * 2.39996f;
                var way = new Vector3(MathF.Cos(around) * ring, up, MathF.Sin(around) * ring);
                // Between 0.92 and 1.05 of the radius the strokes lie about the surface of the
                // core, which is drawn at 0.94, or at 0.80 when near.
                var at = centre + way * radius * s.Some(0.92f, 1.05f);
                // About one stroke in three blooms. Without a blossom colour the test stops early
                // and takes nothing from s.Random, so adding blossoms also changes the leaves that
                // follow.
                var blooms = blossom != null && s.Random.Next(3) == 0;
                var paint = blooms ? s.Vary(blossom!.Value, 0.04f) : s.Vary(leaf, 0.07f).Mix(Hex(0xFFF6C0), 0.10f * MathF.Max(0, up));
                // Light falls from all of open at the top to 0.44 of it at the bottom, which makes
                // the underside dark. Blossoms are 0.6 as large as leaves.
                var (wide, wind, light) = (size * s.Some(0.6f, 1.15f) * (blooms ? 0.6f : 1), sway with { Share = s.Some(0.6f, 1) }, open * (0.72f + 0.28f * up));
                // A Leaf costs 10 corners and 6 faces, a Dab 4 and 2, so 150 near strokes take 900
                // faces in place of 300.
                if (near) s.Leaf(at, way, wide, paint, wind, light);
                else s.Dab(at, way, wide, paint, wind, light);
            }
            return s;
        }

        /// <summary>A leaf that hangs outwards, folded along its middle: one half lies in the light.</summary>
        void Leaf(Vector3 at, Vector3 normal, float size, SKColor paint, Sway sway, float open)
        {
            // The cross product with a random vector gives a direction along the surface; half of
            // the normal lifts it outwards and the part of -Y lets it hang.
            var along = Vector3.Normalize(normal * 0.5f + Vector3.Normalize(Vector3.Cross(normal, new Vector3(s.Some(-1, 1), s.Some(-1, 1), s.Some(-1, 1)))) * 0.8f - Vector3.UnitY * 0.3f);
            var (root, side) = (at - along * size * 0.5f, Vector3.Normalize(Vector3.Cross(along, normal)));
            foreach (var half in Sides.Both)
            {
                var tone = half > 0 ? paint.Shade(1.05f) : paint.Shade(0.93f);
                var first = 0;
                foreach (var (i, (way, wide)) in outline.Index())
                {
                    // Points off the middle line rise along the normal by 0.4 of their width,
                    // which folds the leaf into a shallow V. Both halves keep the same normal, so
                    // only tone tells them apart. At the stalk and the tip the width is 0 and the
                    // halves meet.
                    var corner = s.Leaves.Add(root + (along * way + side * (half * wide) + normal * (wide * 0.4f)) * size, normal, tone.Shade(0.94f + 0.1f * way), open: open, sway: sway);
                    // Each half is a fan from the stalk: its five outline points give three faces,
                    // made at i = 2, 3 and 4. The corners must follow one another in s.Leaves for
                    // corner - 1 to hold.
                    if (i == 0) first = corner;
                    else if (i > 1) s.Leaves.Face(first, corner - 1, corner);
                }
            }
        }

        /// <summary>One leaf-shaped stroke on a surface.</summary>
        void Dab(Vector3 at, Vector3 normal, float size, SKColor paint, Sway sway, float open)
        {
            // side and along lie in the surface at right angles, given a normal of length 1. The
            // tip leans off the surface by 0.45 of the normal, so a crown's edge looks ragged and
            // not smooth.
            var side = Vector3.Normalize(Vector3.Cross(normal, new Vector3(s.Some(-1, 1), s.Some(-0.3f, 1), s.Some(-1, 1))));
            var along = Vector3.Cross(side, normal);
            var tip = Vector3.Normalize(along + normal * 0.45f);
            var l = s.Leaves;
            int a = Corner(at - along * size * 0.5f, paint), b = Corner(at + side * size * 0.34f, paint), c = Corner(at + tip * size * 0.7f, paint.Shade(1.06f)),
                d = Corner(at - side * size * 0.34f, paint);
            l.Face(a, b, c);
            l.Face(a, c, d);

            int Corner(Vector3 place, SKColor tone) => l.Add(place, normal, tone, open: open, sway: sway);
        }

        /// <summary>A broad tree of several crowns.</summary>
        public Site Tree(float x, float z, float high, SKColor leaf, SKColor? bark = null, SKColor? blossom = null, float ground = 0, int dabs = 110, float open = 1)
        {
            var wood = bark ?? Hex(0x8A6450);
            var foot = new Vector3(x, ground - 0.1f, z);
            // One lean is used for trunk, fork and top crown, so the whole tree tilts the same
            // way.
            var lean = s.Some(-0.12f, 0.12f) * high;
            var fork = foot + new Vector3(lean * 0.4f, high * 0.42f, s.Some(-0.05f, 0.05f) * high);
            s.Land.Tube([foot, foot + new Vector3(lean * 0.05f, high * 0.12f, 0), fork], high * 0.062f, high * 0.034f, wood.Shade(0.85f), 7, wood, open: 0.75f);
            for (var i = 0; i < 3; i++)
            {
                // Steps of 2.1 radians, about 120 degrees, spread the three boughs round the
                // trunk; the random part of up to 1 is too small for two to swap places.
                var (sin, cos) = MathF.SinCos(i * 2.1f + s.Some(0, 1));
                var at = fork + new Vector3(cos * high * 0.20f, high * (0.17f + 0.13f * (i % 2)), sin * high * 0.17f);
                s.Land.Tube([fork, (fork + at) / 2 + new Vector3(0, -0.02f * high, 0), at], high * 0.026f, high * 0.012f, wood, 5, open: 0.7f);
                // dabs counts for one crown, and a tree has four: the default 110 makes 440
                // strokes. Below 40 the cores get coarser too.
                s.Crown(at + new Vector3(0, high * 0.06f, 0), new Vector3(0.27f, 0.21f, 0.26f) * high * s.Some(0.85f, 1.1f), leaf, dabs, high * 0.048f, blossom, open);
            }
            // Its centre lies at 0.86 of high and it reaches 0.18 further, so a tree of 4 ends
            // near 4, less the 0.1 its foot is sunk.
            s.Crown(fork + new Vector3(lean * 0.3f, high * 0.44f, 0), new Vector3(0.24f, 0.18f, 0.24f) * high, leaf.Shade(1.04f), dabs, high * 0.048f, blossom, open);
            return s;
        }

        /// <summary>A dark conifer: skirts of branches one above the other.</summary>
        public Site Fir(float x, float z, float high, SKColor leaf, SKColor? snow = null, float ground = 0)
        {
            var foot = new Vector3(x, ground, z);
            var sway = s.Sway(foot, 0.25f);
            s.Land.Tube([foot - Vector3.UnitY * 0.1f, foot + new Vector3(0, high * 0.3f, 0)], high * 0.03f, high * 0.025f, Hex(0x6E5648), 5);
            const int skirts = 4, points = 9;
            for (var k = 0; k < skirts; k++)
            {
                // Skirts overlap: the lowest spans 0.14 to 0.50 of high and the next begins at
                // 0.33. The last ends at 1.01, so high is nearly the whole height.
                float low = high * (0.14f + 0.19f * k), top = low + high * (0.36f - 0.02f * k), wide = high * (0.25f - 0.047f * k), turn = s.Some(0, 6);
                int peak = s.Leaves.Add(foot + new Vector3(0, top, 0), Vector3.UnitY, snow ?? leaf.Shade(1.1f), sway: sway), last = -1;
                for (var i = 0; i <= points * 2; i++)
                {
                    // i runs to 18 but its angle wraps, so the last rim corner lies on the first
                    // and closes the skirt with 18 faces. Even corners are the points of the
                    // branches; odd ones are drawn in to 0.72 and raised.
                    var (sin, cos) = MathF.SinCos(turn + i % (points * 2) * MathF.PI / points);
                    var reach = i % 2 == 0 ? 1 : 0.72f;
                    var way = new Vector3(cos, 0, sin);
                    var rim = s.Leaves.Add(foot + way * wide * reach + new Vector3(0, low + (i % 2 == 0 ? 0 : high * 0.035f), 0),
                        Vector3.Normalize(way + Vector3.UnitY * 0.5f),
                        (snow is { } w && i % 2 == 0 ? leaf.Mix(w, 0.55f) : leaf).Shade(0.86f + 0.07f * k), open: 0.8f + 0.05f * k, sway: sway);
                    if (last >= 0) s.Leaves.Face(peak, last, rim);
                    last = rim;
                }
            }
            return s;
        }

        // The centre lies at 0.32 of size with a radius of 0.46 upwards, so the crown sinks 0.14
        // into the ground and shows no round underside; it rises to about 0.78.
        public Site Bush(float x, float z, float size, SKColor leaf, SKColor? blossom = null, float ground = 0, int dabs = 110) =>
            s.Crown(new(x, ground + size * 0.32f, z), new Vector3(0.62f, 0.46f, 0.55f) * size, leaf, dabs, size * 0.13f, blossom);

        /// <summary>Tufts of blades wherever the place wants them; they take the ground's colour at the foot.</summary>
        public Site Grass(int tufts, Func<Site, Vector3?> place, SKColor foot, SKColor tip, float high = 0.16f, int blades = 4)
        {
            for (var i = 0; i < tufts; i++)
            {
                // A refused spot is not tried again, so fewer tufts than asked for may grow.
                if (place(s) is not { } at) continue;
                var size = high * s.Some(0.6f, 1.35f);
                var (low, up) = (s.Vary(foot, 0.04f), s.Vary(tip, 0.08f));
                for (var k = 0; k < blades; k++)
                {
                    var (sin, cos) = MathF.SinCos(s.Some(0, MathF.Tau));
                    var side = new Vector3(cos, 0, sin);
                    var root = at + new Vector3(s.Some(-0.5f, 0.5f), 0, s.Some(-0.5f, 0.5f)) * size;
                    // The end leans at right angles to side, across the blade's flat width. Only
                    // this end sways, by 1.4 times the size and at most 1, while the roots hold
                    // still.
                    var end = root + new Vector3(-sin * size * s.Some(-0.5f, 0.5f), size * s.Some(0.6f, 1.1f), cos * size * s.Some(-0.5f, 0.5f));
                    int a = s.Leaves.Add(root - side * size * 0.10f, Vector3.UnitY, low), b = s.Leaves.Add(root + side * size * 0.10f, Vector3.UnitY, low),
                        c = s.Leaves.Add(end, Vector3.UnitY, up, sway: s.Sway(at, MathF.Min(1, size * 1.4f)));
                    s.Leaves.Face(a, b, c);
                }
            }
            return s;
        }

        /// <summary>Blossoms on short stems.</summary>
        public Site Flowers(int count, Func<Site, Vector3?> place, float size, SKColor heart, params SKColor[] petals)
        {
            const int petalCount = 6;
            for (var i = 0; i < count; i++)
            {
                if (place(s) is not { } at) continue;
                var color = s.Vary(s.Pick(petals), 0.04f);
                float wide = size * s.Some(0.75f, 1.25f), turn = s.Some(0, 6);
                var head = at + new Vector3(0, size * s.Some(1.6f, 3.4f), 0);
                // They look up, and a little towards who stands before them.
                var normal = Vector3.Normalize(new(s.Some(-0.3f, 0.3f), 1, -0.9f));
                // right and up span the plane of the blossom. The normal's z of -0.9 keeps it from
                // being parallel to Y, so the cross product is never zero.
                Vector3 right = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, normal)), up = Vector3.Cross(normal, right);
                var sway = s.Sway(at, 0.25f);
                var middle = s.Leaves.Add(head, normal, heart, open: 1, sway: sway);
                // Taken after the middle is added, so that first is the first petal corner. The 12
                // rim corners must follow in one run; the faces count from here and wrap from the
                // last, k = 11, back to 0.
                var first = s.Leaves.Count;
                for (var k = 0; k < petalCount * 2; k++)
                {
                    var (sin, cos) = MathF.SinCos(turn + k * MathF.PI / petalCount);
                    s.Leaves.Add(head + (right * cos + up * sin) * wide * (k % 2 == 0 ? 1 : 0.74f), normal, k % 2 == 0 ? color : color.Shade(0.9f), sway: sway);
                }
                for (var k = 0; k < petalCount * 2; k++) s.Leaves.Face(middle, first + k, first + (k + 1) % (petalCount * 2));
            }
            return s;
        }

        public Site Mushroom(float x, float z, float size, SKColor cap, float ground = 0)
        {
            var foot = new Vector3(x, ground, z);
            s.Land.Tube([foot, foot + new Vector3(size * 0.04f, size * 0.5f, 0), foot + new Vector3(0, size * 0.75f, 0)], size * 0.17f, size * 0.11f, Hex(0xF4E6D0), 7);
            s.Land.Lump(foot + new Vector3(0, size * 0.66f, 0), new(size * 0.5f, size * 0.42f, size * 0.5f), p => cap.Shade(0.9f + 0.12f * p.Y), s.Random.Next(),
                0.03f, 12, 4, 0.55f);
            for (var i = 0; i < 6; i++)
            {
                float around = i * 1.05f + 0.3f, up = i % 2 == 0 ? 0.62f : 0.28f, ring = MathF.Sqrt(1 - up * up);
                var way = new Vector3(MathF.Cos(around) * ring, up, MathF.Sin(around) * ring);
                // The spots sit on 0.49 and 0.41 of size, just inside the cap's 0.5 and 0.42, so
                // they are half sunk in it. Their seed is i, so they take nothing from s.Random.
                s.Land.Lump(foot + new Vector3(0, size * 0.66f, 0) + way * new Vector3(0.49f, 0.41f, 0.49f) * size, new(size * 0.07f), _ => Hex(0xFFF4E4), i, 0, 6, 3);
            }
            return s;
        }
    }

    /// <summary>Somewhere in a band around the stage, outside the fighters' ring and, behind it, the camera's way.</summary>
    public static Func<Site, Vector3?> Around(float from, float to, float ahead = -12, float up = 0) => s =>
    {
        // The square of the distance is drawn, not the distance, since an outer ring has more
        // ground: otherwise things would crowd near from. For 3 to 5 the draw lies between 9 and
        // 25, and 16 gives 4.
        float around = s.Some(0, MathF.Tau), far = MathF.Sqrt(s.Some(from * from, to * to));
        var at = new Vector3(MathF.Sin(around) * far, up, MathF.Cos(around) * far);
        // Refused spots have already used their two draws. ahead cuts off what lies too far
        // towards -z; callers get null and must handle it.
        return at.Z < ahead || IsCameras(at) ? null : at;
    };

    /// <summary>Where the battle's camera stands nothing may be high.</summary>
    public static bool IsCameras(Vector3 at) => at.Z < -4.5f && MathF.Abs(at.X) < 1.2f + (-4.5f - at.Z) * 0.1f;
}
