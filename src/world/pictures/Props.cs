/*
 * Builds the things heroines hold as parts of the tailor's mesh, with painted cells of its atlas
 * as textures. Each prop notes the mesh's count, adds its parts around the origin and then
 * transforms what came after that count, so the note must be taken before the first part and
 * earlier geometry stays where it is. Props for a hand pass their building code to InFist, which
 * does this for them; the others bind to the chest bone and move themselves to `at`. Parts that
 * need a step of their own, such as a projected face, get it before that last transform.
 */
using System.Numerics;
using SkiaSharp;
using static Tessin.World.Tones;

namespace Tessin.World;

/// <summary>
/// Things that heroines hold on their pictures. In a hand they are built like weapons: the fist closes around the origin,
/// +y leaves it on the thumb's side. Others lie before the chest, in the resting figure's space.
/// </summary>
static class Props
{
    static readonly SKColor wood = Hex(0x9A6A44), gold = Hex(0xF0C86A);

    extension(Tailor t)
    {
        Cell Plain(SKColor c) => t.Atlas.Plain(c);

        /// <summary>Builds something in a fist.</summary>
        void InFist(int side, Action<Rig, int> make)
        {
            int first = t.Mesh.Count, hand = t.Body.Joint("hand", side);
            make(Tailor.On(hand), hand);
            // The sword's grip serves for each prop built here, so they share one rule: the origin
            // lies in the fist and the shaft runs along y.
            t.Mesh.Transform(first, WeaponMaker.InHand(t.Bones, WeaponKind.Sword, side));
        }

        void Stick(Rig rig, float from, float to, float radius, SKColor color) =>
            t.Tube([new(0, from, 0), new(0, to, 0)], [radius, radius], t.Plain(color), Surface.Cloth, rig, 8, 1);

        public void Umbrella(int side, SKColor color, SKColor trim) => t.InFist(side, (rig, _) =>
        {
            t.Stick(rig, -0.16f, 0.66f, 0.006f, wood);
            var cell = t.Atlas.Add(400, 120, b =>
            {
                b.Fill(color, color.Shade(1.05f));
                // The seams lie at eighths of the width, where the sine of 8πu below is zero:
                // there the canopy keeps its full radius, as if ribs held it, and between them it
                // is drawn in.
                for (var i = 0; i < 8; i++) b.Seam(b.W * i / 8, color.Shade(0.8f), 3);
                b.Hem(12, trim);
            });
            t.Shell(32, 6, (u, v) =>
            {
                var (s, c) = MathF.SinCos(u * MathF.Tau);
                // At v = 0 the radius is 0 and the height 0.65, just under the stick's end at
                // 0.66; at v = 1 they are about 0.45 and 0.46. The dip between seams grows with v
                // up to 5%, so the top stays round and the rim is scalloped.
                var r = 0.46f * MathF.Sin(v * 1.35f) * (1 - 0.05f * v * MathF.Abs(MathF.Sin(u * MathF.PI * 8)));
                return new(s * r, 0.43f + 0.22f * MathF.Cos(v * 1.45f), c * r);
            }, cell, t.Plain(color), rig, Surface.Cloth with { Open = 2.6f }, 0.003f, closed: true);
        });

        /// <summary>A round paper fan.</summary>
        public void PaperFan(int side, SKColor color, SKColor picture) => t.InFist(side, (rig, _) =>
        {
            t.Stick(rig, -0.07f, 0.09f, 0.006f, wood);
            t.Ball(new(0, 0.175f, 0), new(0.098f, 0.092f, 0.004f),
                t.Atlas.Add(160, 160, b =>
                {
                    b.Fill(color);
                    foreach (var x in (ReadOnlySpan<float>)[0.25f, 0.75f]) b.Blossom(b.W * x, b.H * 0.45f, 34, picture, gold);
                }), Surface.Cloth, rig, 20, 8);
        });

        public void Microphone(int side) => t.InFist(side, (rig, _) =>
        {
            t.Tube([new(0, -0.06f, 0), new(0, 0.08f, 0)], [0.010f, 0.014f], t.Plain(Hex(0x3A2440)), Surface.Metal, rig, 10, 2);
            t.Hoop(new(0, 0.086f, 0), Vector3.UnitY, 0.016f, 0.004f, t.Plain(gold), Surface.Metal, rig);
            t.Ball(new(0, 0.108f, 0), new(0.023f, 0.026f, 0.023f), t.Plain(Hex(0xD8DCE8)), Surface.Metal, rig, 12, 8);
        });

        public void Lantern(int side, SKColor color) => t.InFist(side, (rig, _) =>
        {
            t.Stick(rig, -0.10f, 0.24f, 0.005f, wood);
            t.Ball(new(0.02f, 0.15f, 0), new(0.060f, 0.078f, 0.060f),
                t.Atlas.Add(120, 120, b =>
                {
                    b.Fill(Hex(0xFFF4CC), color);
                    for (var i = 1; i < 8; i++) b.Line(0, b.H * i / 8, b.W, b.H * i / 8, color.Shade(0.85f), 2);
                }), Surface.Cloth with { Open = 3 }, rig, 14, 9);
        });

        /// <summary>A bunch of flowers in a paper cone.</summary>
        public void Bouquet(int side, params SKColor[] petals) => t.InFist(side, (rig, hand) =>
        {
            t.Tube([new(0, -0.08f, 0), new(0, 0.06f, 0), new(0, 0.15f, 0)], [0.012f, 0.026f, 0.066f], t.Plain(Hex(0xFFF6EC)), Surface.Cloth, rig, 14, 5);
            for (var i = 0; i < 9; i++)
            {
                // 2.4 radians are about 137.5 degrees, the golden angle, which keeps the flowers
                // from lining up in rows.
                var (s, c) = MathF.SinCos(i * 2.4f);
                // The first flower stands in the middle; the others alternate between two rings,
                // 0.054 for odd i and 0.032 for even.
                var r = i == 0 ? 0 : 0.032f + 0.022f * (i % 2);
                // Height falls with the square of the radius, which makes a dome: 0.185 in the
                // middle, 0.176 on the inner ring and 0.159 on the outer. The direction in the
                // next call leans outwards to match, about 43 degrees on the outer ring.
                Vector3 at = new(s * r, 0.185f - r * r * 9, c * r);
                // The colours repeat in turn, so at least one petal colour has to be given. Flower
                // takes the joint itself where the other parts take a rig.
                t.Flower(at, new(s * r * 14, 0.8f, c * r * 14), 0.040f, petals[i % petals.Length], gold, hand);
            }
        });

        /// <summary>A cat in her arms. It hangs on the chest.</summary>
        public void Cat(Vector3 at, SKColor fur, SKColor patch, float turn = 0)
        {
            var rig = Tailor.On(t.Bones["chest"]);
            var first = t.Mesh.Count;
            t.Ball(new(0.01f, 0, 0), new(0.085f, 0.058f, 0.055f), t.Plain(fur), Surface.Cloth, rig, 14, 8);
            var face = t.Atlas.Add(160, 160, b =>
            {
                b.Fill(fur);
                // The patch goes on the fur first, so that the eyes and whiskers stay visible over
                // it.
                b.Dot(b.W * 0.70f, b.H * 0.20f, 34, 36, patch);
                foreach (var s in Sides.Both)
                {
                    b.Dot(b.Mid + s * 25, b.H * 0.50f, 11, 13, Hex(0x3A3040)); b.Dot(b.Mid + s * 25 - 4, b.H * 0.46f, 4, 5, SKColors.White);
                    for (var i = -1; i <= 1; i++) b.Line(b.Mid + s * 34, b.H * 0.66f + i * 5, b.Mid + s * 60, b.H * 0.64f + i * 10, fur.Shade(0.75f), 2);
                }
                b.Shape(Hex(0xF08A94), new(b.Mid - 6, b.H * 0.60f), new(b.Mid + 6, b.H * 0.60f), new(b.Mid, b.H * 0.65f));
                foreach (var s in Sides.Both) b.Line(b.Mid, b.H * 0.66f, b.Mid + s * 9, b.H * 0.71f, Hex(0x7A5A60), 2.5f);
            });
            Vector3 head = new(-0.080f, 0.040f, 0.018f), size = new(0.048f, 0.043f, 0.042f);
            // A second mark, for the head alone: Project starts from it, so the body is left out,
            // and ears and paws are added afterwards with plain cells. It must run before the
            // final transform, because `head` is a place in the cat's own space.
            var begin = t.Mesh.Count;
            t.Ball(head, size, face, Surface.Cloth, rig, 16, 10);
            t.Mesh.Project(begin, face, head, 0.10f, 0.09f);
            foreach (var s in Sides.Both)
            {
                t.Tube([head + new Vector3(s * 0.026f, 0.026f, 0), head + new Vector3(s * 0.036f, 0.066f, 0)], [0.020f, 0.001f], t.Plain(s > 0 ? patch : fur),
                    Surface.Cloth, rig, 8, 3, 0.6f, Vector3.UnitZ);
                t.Ball(new(-0.052f + s * 0.020f, -0.045f, 0.030f), new(0.014f, 0.030f, 0.014f), t.Plain(fur), Surface.Cloth, rig, 8, 5);
            }
            // The tail lies around her.
            t.Tube([new(0.060f, -0.006f, 0.004f), new(0.098f, -0.018f, 0.022f), new(0.092f, -0.044f, 0.050f), new(0.044f, -0.050f, 0.062f), new(0.010f, -0.040f, 0.064f)],
                [0.015f, 0.014f, 0.013f, 0.012f, 0.008f],
                t.Plain(patch), Surface.Cloth, rig, 8, 8);
            // With these matrices the left factor acts first, so the cat turns around its own
            // middle and is then carried to `at`; the other way round it would swing around the
            // origin of the figure's space.
            t.Mesh.Transform(first, Matrix4x4.CreateRotationY(turn) * Matrix4x4.CreateTranslation(at));
        }

        // The thing is tipped around its own x axis before it is moved, so `at` stays the place of
        // its origin whatever the tip.
        Matrix4x4 Before(Vector3 at, float tip = 0) => Matrix4x4.CreateRotationX(tip) * Matrix4x4.CreateTranslation(at);

        /// <summary>A basket of fresh bread before the body.</summary>
        public void BreadBasket(Vector3 at)
        {
            var rig = Tailor.On(t.Bones["chest"]);
            var first = t.Mesh.Count;
            var weave = t.Atlas.Add(200, 60, b =>
            {
                b.Fill(Hex(0xC98F54));
                for (var i = 0; i < 16; i++) for (var k = 0; k < 4; k++) b.Rect(b.W * i / 16 + 1, k * 15 + (i % 2) * 7, 11, 6, Hex(0xA36A38));
            });
            t.Shell(22, 4, (u, v) =>
            {
                // The wall leans outwards: the rim at v = 0 is 1.28 times as wide as the bottom at
                // v = 1, so the half widths in x are 0.115 and 0.090.
                var (s, c) = MathF.SinCos(u * MathF.Tau); var r = 1 + 0.28f * (1 - v);
                return new(s * 0.090f * r, 0.038f - 0.076f * v, c * 0.062f * r);
            }, weave, t.Plain(Hex(0x8A5A30)), rig, Surface.Cloth, 0.005f, closed: true);
            SKColor[] crusts = [Hex(0xE2A256), Hex(0xD08A42), Hex(0xEDB870)];
            for (var i = 0; i < 6; i++)
            {
                var (s, c) = MathF.SinCos(i * 1.1f);
                var crust = crusts[i % 3];
                t.Ball(new(s * 0.055f, 0.045f + 0.012f * (i % 2), c * 0.034f), new(0.050f, 0.026f, 0.028f),
                    t.Atlas.Add(80, 60, b =>
                    {
                        b.Fill(crust, crust.Shade(0.86f));
                        for (var k = 0; k < 3; k++) b.Line(b.W * (0.2f + 0.25f * k), b.H * 0.10f, b.W * (0.3f + 0.25f * k), b.H * 0.45f, Hex(0xFFE6B8), 5);
                    }), Surface.Cloth,
                    rig, 12, 7, Matrix4x4.CreateRotationY(i * 0.9f));
            }
            t.Mesh.Transform(first, t.Before(at));
        }

        /// <summary>A crate of vegetables.</summary>
        public void Bounty(Vector3 at)
        {
            var rig = Tailor.On(t.Bones["chest"]);
            var first = t.Mesh.Count;
            t.Ball(default, new(0.120f, 0.042f, 0.062f), t.Atlas.Add(200, 70,
                b => { b.Fill(Hex(0xD0A068)); for (var i = 1; i < 4; i++) b.Line(0, b.H * i / 4, b.W, b.H * i / 4, Hex(0x9A6A3C), 3); }), Surface.Cloth, rig, 20, 8,
                square: 9);
            SKColor[] skins = [Hex(0xE84A3A), Hex(0xF2944A), Hex(0x8AC050), Hex(0xE84A3A), Hex(0x7A4A94), Hex(0xF6CC52)];
            for (var i = 0; i < 10; i++)
            {
                // Two rows of five: i % 5 is the column and the integer division i / 5 the row,
                // the second one shifted in z and higher. i = 7 gives column 2 of row 1, so x = 0,
                // y = 0.064 and z = 0.022.
                Vector3 place = new(-0.088f + i % 5 * 0.044f, 0.050f + 0.014f * (i / 5), i / 5 * 0.040f - 0.018f);
                t.Ball(place, new(0.029f, 0.027f, 0.027f), t.Plain(skins[i % 6]), Surface.Metal, rig, 10, 7);
                t.Ball(place + new Vector3(0, 0.027f, 0), new(0.012f, 0.005f, 0.012f), t.Plain(Hex(0x4E8A3A)), Surface.Cloth, rig, 7, 4);
            }
            t.Mesh.Transform(first, t.Before(at));
        }

        /// <summary>A strawberry cake on a plate.</summary>
        public void Cake(Vector3 at)
        {
            var rig = Tailor.On(t.Bones["chest"]);
            var first = t.Mesh.Count;
            t.Ball(new(0, -0.004f, 0), new(0.115f, 0.006f, 0.115f), t.Plain(Hex(0xF4F6FA)), Surface.Metal, rig, 22, 5);
            t.Ball(new(0, 0.034f, 0), new(0.082f, 0.036f, 0.082f),
                t.Atlas.Add(200, 80, b => { b.Fill(Hex(0xFFFBF2)); b.Band(0.52f, 0.60f, Hex(0xF2A8A8)); b.Band(0.70f, 0.76f, Hex(0xEBC98E)); }), Surface.Cloth, rig, 22,
                9, square: 5);
            for (var i = 0; i < 9; i++)
            {
                var (s, c) = MathF.SinCos(i * MathF.Tau / 8);
                // Eight strawberries stand in a ring; the ninth, i = 8, gets radius 0 and so the
                // middle.
                var r = i == 8 ? 0 : 0.058f;
                t.Ball(new(s * r, 0.078f, c * r), new(0.013f, 0.017f, 0.013f), t.Plain(Hex(0xE83848)), Surface.Metal, rig, 8, 6);
                t.Ball(new(s * r, 0.070f, c * r), new(0.017f, 0.006f, 0.017f), t.Plain(SKColors.White), Surface.Cloth, rig, 8, 4);
            }
            t.Mesh.Transform(first, t.Before(at));
        }

        /// <summary>A parcel with a ribbon.</summary>
        public void Parcel(Vector3 at, SKColor paper, SKColor ribbon, float size = 0.085f)
        {
            int first = t.Mesh.Count, chest = t.Bones["chest"];
            t.Ball(default, new(size, size * 0.72f, size * 0.72f),
                t.Atlas.Add(120, 100, b =>
                {
                    b.Fill(paper, paper.Shade(0.94f));
                    // The bars at 0 and 1 straddle the cell's edges, so where these meet on the
                    // parcel two halves make one ribbon.
                    foreach (var x in (ReadOnlySpan<float>)[0, 0.25f, 0.5f, 0.75f, 1]) b.Bar(x - 0.025f, x + 0.025f, ribbon);
                }), Surface.Cloth, Tailor.On(chest), 20, 8,
                square: 9);
            t.Bow(new(0, size * 0.74f, 0), Matrix4x4.Identity, size * 0.55f, ribbon, chest, 0.6f);
            t.Mesh.Transform(first, Matrix4x4.CreateRotationY(0.25f) * t.Before(at));
        }

        /// <summary>An open book on both palms.</summary>
        public void Book(Vector3 at, SKColor cover)
        {
            var rig = Tailor.On(t.Bones["chest"]);
            var first = t.Mesh.Count;
            var page = t.Atlas.Add(120, 140, b =>
            {
                b.Fill(Hex(0xFFFBF0));
                for (var i = 0; i < 9; i++) b.Line(16, 18 + i * 12, b.W - 16, 18 + i * 12, Hex(0xC8BCB0), 2.5f);
            });
            foreach (var s in Sides.Both)
            {
                // Both pages come from one formula with u running from the spine outwards. s = -1
                // mirrors x, which would turn the surface inside out, so that page is inverted.
                // The paper rises to 0.016 at u = 0.625 and sinks to 0.009 at the outer edge.
                t.Shell(8, 6, (u, v) => new(s * 0.098f * u, 0.016f * MathF.Sin(u * MathF.PI * 0.8f), 0.070f * (1 - 2 * v)), page, t.Plain(cover), rig, Surface.Cloth,
                    0.010f, inverted: s < 0);
            }
            // A tip of 0.45 radians, about 26 degrees, lowers the edge at +z by 0.03 and lifts the
            // opposite one as much.
            t.Mesh.Transform(first, t.Before(at, 0.45f));
        }

        /// <summary>A brass telescope, held to look up.</summary>
        public void Telescope(int side) => t.InFist(side, (rig, _) =>
        {
            // Each tube begins 0.01 before the last one ends, so the joints are closed, and each
            // is wider than the one before.
            foreach (var (from, to, r, color) in new[] { (-0.10f, 0.04f, 0.016f, gold), (0.03f, 0.15f, 0.022f, Hex(0x6A3A3A)), (0.14f, 0.27f, 0.028f, gold) })
            {
                t.Tube([new(0, from, 0), new(0, to, 0)], [r, r], t.Plain(color), Surface.Metal, rig, 12, 1);
                t.Hoop(new(0, to, 0), Vector3.UnitY, r, 0.003f, t.Plain(gold), Surface.Metal, rig);
            }
        });

        /// <summary>A pocket watch on its chain.</summary>
        public void PocketWatch(int side) => t.InFist(side, (rig, _) =>
        {
            t.Tube([new(0, -0.02f, 0), new(0.01f, 0.04f, 0.01f), new(0, 0.085f, 0)], [0.0022f, 0.0022f], t.Plain(gold), Surface.Metal, rig, 5, 6);
            // The watch is built around the origin, the centre that Project is given; only then is
            // it lifted by 0.122, so that its lower edge at 0.084 meets the chain's end at 0.085.
            var first = t.Mesh.Count;
            var dial = t.Atlas.Add(120, 120, b =>
            {
                b.Fill(gold);
                b.Dot(b.Mid, b.H / 2, 46, 46, SKColors.White);
                // Sine for x and minus cosine for y, since y runs down on the canvas: i = 0 is at
                // the top and the marks go round clockwise.
                for (var i = 0; i < 12; i++) { var (s, c) = MathF.SinCos(i * MathF.Tau / 12); b.Dot(b.Mid + s * 37, b.H / 2 - c * 37, 3, 3, Hex(0x4A3A50)); }
                b.Line(b.Mid, b.H / 2, b.Mid, b.H / 2 - 28, Hex(0x4A3A50), 4); b.Line(b.Mid, b.H / 2, b.Mid + 18, b.H / 2 + 9, Hex(0x4A3A50), 5);
            });
            t.Ball(default, new(0.038f, 0.038f, 0.010f), dial, Surface.Cloth, rig, 18, 9);
            t.Mesh.Project(first, dial, default, 0.080f, 0.080f);
            t.Mesh.Transform(first, Matrix4x4.CreateTranslation(0, 0.122f, 0));
        });

        /// <summary>A watering can carried by its handle.</summary>
        public void WateringCan(int side, SKColor color) => t.InFist(side, (rig, _) =>
        {
            var first = t.Mesh.Count;
            t.Ball(default, new(0.060f, 0.056f, 0.050f), t.Plain(color), Surface.Metal, rig, 18, 8, square: 4);
            t.Tube([new(0.045f, -0.022f, 0), new(0.10f, 0.022f, 0), new(0.15f, 0.070f, 0)], [0.016f, 0.011f, 0.010f], t.Plain(color), Surface.Metal, rig, 8, 6);
            t.Ball(new(0.156f, 0.077f, 0), new(0.009f, 0.024f, 0.024f), t.Plain(gold), Surface.Metal, rig, 12, 6, Matrix4x4.CreateRotationZ(0.75f));
            t.Tube([new(-0.046f, 0.048f, 0), new(-0.046f, 0.086f, 0), new(-0.026f, 0.102f, 0), new(0.026f, 0.102f, 0), new(0.046f, 0.086f, 0), new(0.046f, 0.048f, 0)],
                [0.0065f, 0.0065f], t.Plain(color.Shade(0.85f)), Surface.Metal, rig, 8, 14);
            // Its top hangs in the hand, whose fingers point down.
            t.Mesh.Transform(first, Matrix4x4.CreateTranslation(0, -0.102f, 0) * Pose.Axes(Vector3.UnitY, -Vector3.UnitX, Vector3.UnitZ));
        });
    }
}
