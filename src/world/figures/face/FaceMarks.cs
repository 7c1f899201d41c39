using SkiaSharp;

namespace Tessin.World;

/// <summary>What one remembers of a face: small things on the skin, in millimetres from the eye line, y upwards.</summary>
static class FaceMarks
{
    extension(SKCanvas c)
    {
        public void Mole(float x, float y)
        {
            using var ink = Ink.Fill(new(96, 48, 44));
            c.DrawCircle(x, y, 1.7f, ink);
        }

        /// <summary>Across the nose and both cheeks.</summary>
        public void Freckles(SKColor color)
        {
            using var ink = Ink.Fill(color.WithAlpha(190));
            var random = new Random(4);
            foreach (var side in Sides.Both)
                for (var i = 0; i < 7; i++)
                    c.DrawCircle(side * (30 + i * 6.4f + 3 * random.NextSingle()), -38 + (i % 2 * 2 - 1) * 3.4f + 2 * random.NextSingle(),
                        i % 3 == 0 ? 1.75f : 1.35f, ink);
            foreach (var x in (ReadOnlySpan<float>)[-7, 1, 9]) c.DrawCircle(x, -27 + x % 3, 1.2f, ink);
        }

        /// <summary>A touch of colour at the outer corners of the eyes.</summary>
        public void Rouge(float x, float y, SKColor color)
        {
            foreach (var side in Sides.Both) c.Glow(side * x, y, 13, 9, [color.WithAlpha(190), color.WithAlpha(120), color.WithAlpha(0)], [0, 0.4f, 1]);
        }

        /// <summary>Cheeks that are always a little red.</summary>
        public void Rosy(SKColor color)
        {
            foreach (var side in Sides.Both) c.Glow(side * 63, -43, 21, 15, [color.WithAlpha(88), color.WithAlpha(58), color.WithAlpha(0)], [0, 0.5f, 1]);
        }

        public void Plaster(float x, float y, SKColor color)
        {
            c.Save();
            c.Translate(x, y);
            c.RotateDegrees(-24);
            using var strip = Ink.Fill(color);
            using var edge = Ink.Stroke(color.Shade(0.72f), 0.9f);
            var box = new SKRect(-13, -4.4f, 13, 4.4f);
            c.DrawRoundRect(box, 4, 4, strip);
            c.DrawRoundRect(box, 4, 4, edge);
            using var pad = Ink.Fill(color.Mix(SKColors.White, 0.45f));
            c.DrawRoundRect(new SKRect(-4.4f, -3.6f, 4.4f, 3.6f), 1, 1, pad);
            c.Restore();
        }
    }
}
