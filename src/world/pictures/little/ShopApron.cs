using System.Numerics;
using SkiaSharp;
using static Tessin.World.Tones;

namespace Tessin.World;

/// <summary>What heroines wear over their clothes while they help in the shop: mint like the awning, with a heart on the bib.</summary>
static class ShopApron
{
    static readonly SKColor mint = Hex(0x3CC0AC), deep = Hex(0x17897A), cream = Hex(0xFFF6E6);

    /// <param name="wide">half the width of the clothes below it, in metres</param>
    /// <param name="hem">its height over the ground; over trousers it ends above the knees</param>
    public static void Sew(Tailor t, float wide, float hem = 0.470f)
    {
        var a = t.Atlas;
        var cloth = a.Add(240, 220, b =>
        {
            b.Fill(mint, Hex(0x34B3A0));
            b.Frame(b.W * 0.24f, b.H * 0.24f, b.W * 0.52f, b.H * 0.30f, deep, 4, 12);
            b.Line(b.Mid, b.H * 0.24f, b.Mid, b.H * 0.54f, deep, 3);
            b.Hem(18, cream, 12);
        });
        t.Panel(Tailor.On(Outfit.Flare(0.925f, 0.40f, wide, 1, 0.014f)), 0.905f, hem, v => -Curve.Lerp(46, 52, v), v => Curve.Lerp(46, 52, v), 0.022f, cloth, a.Plain(deep),
            12, 7, 0.05f);
        var bib = a.Add(120, 110, b =>
        {
            b.Fill(mint);
            b.Head(12, cream);
            float x = b.Mid, y = b.H * 0.60f, r = 21;
            using var heart = new SKPathBuilder();
            heart.MoveTo(x, y + r);
            heart.CubicTo(x - r * 1.9f, y - r * 0.2f, x - r * 0.9f, y - r * 1.5f, x, y - r * 0.4f);
            heart.CubicTo(x + r * 0.9f, y - r * 1.5f, x + r * 1.9f, y - r * 0.2f, x, y + r);
            b.Draw(heart, cream);
        });
        t.Panel(y => Body.Trunk(y), 1.064f, 0.895f, v => -Curve.Lerp(34, 46, v), v => Curve.Lerp(34, 46, v), 0.026f, bib, a.Plain(deep), 8, 6);
        t.Band(0.915f, 0.893f, 0.026f, a.Plain(deep), 0.004f);
        t.Bow(new(0, 0.905f, -0.118f), Matrix4x4.CreateRotationY(MathF.PI), 0.075f, mint, t.Bones["hips"], 1.4f);
    }
}
