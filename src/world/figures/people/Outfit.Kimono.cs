using SkiaSharp;

namespace Tessin.World;

/// <summary>Japanese dress.</summary>
static class KimonoPieces
{
    extension(Outfit o)
    {
        /// <summary>A long crossed robe with bag sleeves; `skirt` and `sleeve` paint its pattern.</summary>
        public void Kimono(SKColor cloth, SKColor collar, SKColor throat, SKColor lining, Action<Brush>? skirt = null, Action<Brush>? sleeve = null, float hem = 0.120f,
            float wide = 0.150f)
        {
            var t = o.T;
            o.Begin();
            o.Crossed(cloth, collar, throat, throat, 0.900f, 0.009f, sleeve);
            var bag = o.A.Add(200, 220, b => { b.Fill(cloth, cloth.Shade(0.985f)); sleeve?.Invoke(b); b.Hem(5, collar); });
            foreach (var s in Sides.Both)
            {
                t.Sleeve(s, -0.045f, 0.075f, _ => 0.0115f, o.Plain(cloth), Surface.Cloth, 16, 7);
                t.HangingSleeve(s, 0.280f, 0.018f, 0.115f, bag, o.Plain(lining));
            }
            o.Forearms(0.22f);
            // The skirt is closed from her right to her left; its edge runs down in front.
            o.Skirt(cloth, Outfit.Flare(0.935f, hem, wide, 0.8f), 4, 0.006f, b =>
            {
                skirt?.Invoke(b);
                b.Line(b.Mid + 34, 0, b.Mid + 62, b.H, cloth.Shade(0.84f), 3);
                b.Hem(4, collar.Mix(cloth, 0.3f));
            }, lining: lining);
        }

        /// <summary>A broad sash with its cord and a great bow behind.</summary>
        public void Obi(SKColor color, SKColor cord, SKColor stripe, SKColor bow)
        {
            var t = o.T;
            t.Bodice(0.985f, 0.862f, y => 0.018f + 0.004f * Curve.Smooth(0.93f, 0.87f, y), o.A.Add(440, 120, b =>
            {
                b.Fill(color, color.Shade(0.94f));
                b.Band(0.08f, 0.13f, stripe); b.Band(0.87f, 0.92f, stripe);
                for (var i = 0; i < 18; i++) b.Blossom(b.W * (i + 0.5f) / 18, b.H * (i % 2 == 0 ? 0.30f : 0.70f), 9, stripe, cord);
            }), 22, 7);
            o.Belt(cord, SKColors.White, 0.922f, 0.0065f, 0.026f);
            o.BackBow(bow, 0.115f, 1.0f, 0.940f, -0.098f);
            o.BackBow(color, 0.092f, 0, 0.955f, -0.112f);
        }

        /// <summary>Wooden sandals over white socks.</summary>
        public void Sandals(SKColor wood, SKColor strap)
        {
            o.Boots(new(250, 248, 246), wood, null, 0.125f, 0.001f, thick: 0.026f, paint: b =>
            {
                foreach (var s in Sides.Both) b.Line(b.Mid, b.H * 0.42f, b.Mid + s * 22, b.H * 0.60f, strap, 5);
            });
        }
    }
}
