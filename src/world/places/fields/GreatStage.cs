/*
 * Fills the Site given to Build with a round floor of translucent light, upright blades around it,
 * floating photo prints and drifting sparks. Positions are reckoned from the origin, which is the
 * middle of the stage. Floor and prints are laid down as quads and then edited through the last
 * four entries of Corners, so each edit has to follow its own Quad directly. Memories paints four
 * small pictures first and shares them among its prints.
 */
using System.Numerics;
using SkiaSharp;
using static Tessin.World.Tones;

namespace Tessin.World;

/// <summary>
/// Where great attacks happen, whatever the field was before: a floor of light under a sky of its own, and pictures of good
/// days that look on.
/// </summary>
sealed class GreatStage() : Place(0)
{
    static readonly SKColor violet = Hex(0x6A3CB4), pink = Hex(0xFF9CCC), gold = Hex(0xFFE0A0), ice = Hex(0xB4D0FF);

    protected override Daylight Light => new(new(0, 1, 0), SKColors.White, SKColors.White) { HazeMost = 0, FigureShade = Hex(0xCDB8F0), FigureRim = Hex(0xB888A0) };

    protected override SKBitmap Sky => Skies.Paint(1);
    protected override float SkyTo => 1;
    public override float Wind => 0.16f;

    protected override void Build(Site s)
    {
        // Glass that fades out into the sky below.
        var glass = s.Layer("floor", Finish.Veil);
        const int sectors = 48;
        // Nine bands lie between these ten radii, and a band thinner than 0.25 becomes a gold
        // line: 1.4 to 1.5, 3.1 to 3.2 and 5 to 5.2. Starting at 0.02 instead of 0 keeps the
        // innermost quads from collapsing into triangles.
        float[] rings = [0.02f, 1.4f, 1.5f, 2.7f, 3.1f, 3.2f, 5, 5.2f, 8, 14];
        for (var j = 0; j < rings.Length - 1; j++)
            for (var i = 0; i < sectors; i++)
            {
                Vector3 At(int a, float r) => new(MathF.Sin(a * MathF.Tau / sectors) * r, 0, MathF.Cos(a * MathF.Tau / sectors) * r);
                glass.Quad(At(i, rings[j]), At(i + 1, rings[j]), At(i + 1, rings[j + 1]), At(i, rings[j + 1]), SKColors.White, normal: Vector3.UnitY);
                foreach (ref var c in glass.Corners[^4..])
                {
                    var far = c.Point.Length();
                    // Petals change every four sectors, which makes 12 wedges, six of them bright.
                    // Adding j flips band 3 against bands 0 and 2.
                    bool line = rings[j + 1] - rings[j] < 0.25f, petal = j is 0 or 2 or 3 && (i / 4 + j) % 2 == 0;
                    var color = line ? gold : violet.Mix(pink, 0.22f + 0.5f * Curve.Smooth(0, 9, far)).Mix(SKColors.White, petal ? 0.30f : 0.05f);
                    // Red goes into the lowest byte and alpha into the highest. Smooth gets its
                    // larger edge first and so falls with distance: plain glass has alpha 198 up
                    // to 4 from the middle and 0 at 14.
                    c.Color = (uint)color.Red | (uint)color.Green << 8 | (uint)color.Blue << 16 | (uint)(255 * (line ? 0.95f : 0.78f) * Curve.Smooth(14, 4, far)) << 24;
                }
            }
        // Blades of light stand around it.
        for (var i = 0; i < 14; i++)
        {
            float angle = (i + 0.5f) * MathF.Tau / 14, far = 8.5f + i % 3;
            Vector3 foot = new(MathF.Sin(angle) * far, -1, MathF.Cos(angle) * far), side = new Vector3(MathF.Cos(angle), 0, -MathF.Sin(angle)) * s.Some(0.4f, 0.9f),
                up = new(0, s.Some(6, 10), 0);
            s.Shine(foot + up - side * 0.3f, foot + up + side * 0.3f, foot + side, foot - side, s.Pick(pink, gold, ice), 0.55f, s.Round);
        }
        Memories(s);
        s.Fly(new("spark", new(0, 2, 0), new(14, 4, 14), 110, 3.4f, new(0.06f, 0.16f), gold, pink, ice) { Way = new(0, 1.3f, 0), Glows = true });
        s.Fly(new("glint", new(0, 2.4f, 0), new(16, 5, 16), 40, 1.8f, new(0.10f, 0.34f), SKColors.White, Hex(0xFFE8F8))
        {
            Way = new(0, 0.3f, 0), Glows = true,
            Spin = 40
        });
    }

    /// <summary>Prints with white rims, large and far, tilted like in an album.</summary>
    static void Memories(Site s)
    {
        // The query is lazy, so ToArray runs it once and adds four paints; the loop below can then
        // index them freely.
        var prints = Enumerable.Range(0, 4).Select(i => s.Paints.Add(96, 116, b =>
        {
            b.Fill(Hex(0xFFFBF4));
            b.Canvas.Save();
            // The clip leaves a rim of 8 on three sides and 28 at the bottom, and cuts off the
            // hills, which are drawn larger than the picture.
            b.Canvas.ClipRect(new(8, 8, 88, 88));
            using (var sky = new SKPaint
            {
                Shader = SKShader.CreateLinearGradient(new(0, 8), new(0, 88), [new[] { Hex(0x7CC0F4), Hex(0xFF9C8C), Hex(0x5C58B4),
                Hex(0xA8DCF0) }[i], new[] { Hex(0xE8F8FF), Hex(0xFFE4A8), Hex(0xE8A0D0), Hex(0xFFF4E0) }[i]], SKShaderTileMode.Clamp)
            }) b.Canvas.DrawPaint(sky);
            b.Dot(26 + i * 14, 30, 9, 9, Hex(0xFFF8D8));
            b.Dot(26, 96, 44, 28, new[] { Hex(0x8CD08C), Hex(0xC8788C), Hex(0x443C88), Hex(0xFFFFFF) }[i]);
            b.Dot(78, 98, 40, 24, new[] { Hex(0x6CBC84), Hex(0xA85C84), Hex(0x342C70), Hex(0xE0ECF8) }[i]);
            b.Canvas.Restore();
        })).ToArray();
        for (var i = 0; i < 22; i++)
        {
            float angle = i * 2.39996f, far = s.Some(7.5f, 17), size = s.Some(0.5f, 1.1f), tilt = s.Some(-0.35f, 0.35f);
            Vector3 at = new(MathF.Sin(angle) * far, s.Some(0.4f, 6.5f), MathF.Cos(angle) * far), inside = Vector3.Normalize(at with { Y = 0 } * -1);
            if (Plants.IsCameras(at)) continue;
            // Half sizes of 0.41 and 0.5 keep the 96 to 116 shape of the paint. Both vectors turn
            // by the same tilt, so they stay at right angles.
            Vector3 side = Vector3.Cross(Vector3.UnitY, inside), right = (side * MathF.Cos(tilt) + Vector3.UnitY * MathF.Sin(tilt)) * size * 0.41f,
                up = (Vector3.UnitY * MathF.Cos(tilt) - side * MathF.Sin(tilt)) * size * 0.5f;
            s.Leaves.Quad(at - right - up, at + right - up, at + right + up, at - right + up, SKColors.White, prints[i % 4], inside);
            foreach (ref var c in s.Leaves.Corners[^4..]) c.Sway = new(i % Site.Winds, 1);
        }
    }
}
