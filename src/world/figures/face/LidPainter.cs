using SkiaSharp;

namespace Tessin.World;

/// <summary>The lids of her left eye in one state, in millimetres from the eye's centre; x runs from the inner (-) to the outer (+) corner.</summary>
sealed class LidPainter
{
    const int steps = 32;

    readonly SKCanvas c;
    readonly FaceStyle style;
    readonly Lids lids;
    readonly float w, h, t;
    readonly SKPoint[] upper, lower;

    public LidPainter(SKCanvas c, FaceStyle style, Lids lids)
    {
        (this.c, this.style, this.lids) = (c, style, lids);
        (w, h, t) = (style.EyeWidth / 2, style.EyeHeight, style.LashThickness);
        float tilt = style.Tilt + lids.Tilt, open = lids.Open > 1 ? lids.Open : lids.Open * style.Open;
        float low = -h * 0.47f + lids.Low * h, top = Curve.Lerp(low + h * 0.1f, h * 0.53f, open);
        SKPoint inner = new(-w, Curve.Lerp(low, top, 0.24f) - tilt * 0.5f), outer = new(w, Curve.Lerp(low, top, 0.48f) + tilt);
        // A cubic reaches three quarters of the way to its handles. The handle on the side of the peak stands higher.
        float peak = style.Peak * 0.16f * h * open + lids.Sharp * 5, sag = style.Sag * 0.12f * h;
        upper = Lid(inner, new(-w * 0.70f, Reach(inner.Y, top) - peak), new(w * 0.80f, Reach(outer.Y, top) + peak * 0.7f), outer);
        lower = Lid(inner, new(-w * 0.66f, Reach(inner.Y, low) + sag), new(w * 0.84f, Reach(outer.Y, low) + 1 - sag), outer);

        static float Reach(float from, float to) => from + (to - from) * 1.32f;
    }

    static SKPoint[] Lid(SKPoint a, SKPoint b, SKPoint c, SKPoint d)
    {
        var points = new SKPoint[steps + 1];
        for (var i = 0; i <= steps; i++)
        {
            float f = i / (float)steps, s = 1 - f, k0 = s * s * s, k1 = 3 * s * s * f, k2 = 3 * s * f * f, k3 = f * f * f;
            points[i] = new(a.X * k0 + b.X * k1 + c.X * k2 + d.X * k3, a.Y * k0 + b.Y * k1 + c.Y * k2 + d.Y * k3);
        }
        return points;
    }

    public void Draw()
    {
        if (lids.Kind == LidKind.Open) Open();
        else if (lids.Kind == LidKind.Tight) Tight();
        else Closed();
    }

    /// <summary>The white of the eye, whose alpha cuts the iris.</summary>
    public void White()
    {
        if (lids.Kind != LidKind.Open) return;
        using var path = new SKPathBuilder();
        path.MoveTo(upper[0]);
        foreach (var p in upper) path.LineTo(p);
        for (var i = steps; i >= 0; i--) path.LineTo(lower[i]);
        path.Close();
        // The lid's shade; eyes torn open have less of it.
        float top = upper.Max(p => p.Y), deep = lids.Open > 1.05f ? 0.30f : 0.52f;
        using var white = Ink.Fade(new(0, top), new(0, top - h * deep), [new(180, 174, 210), new(224, 221, 240), new(255, 253, 252)], [0.10f, 0.55f, 1]);
        c.DrawPath(path, white);
    }

    void Open()
    {
        var skin = style.Skin.Mix(new(214, 104, 96), 0.62f);
        // The lower lid: lashes outside, a breath of a line inside.
        using (var soft = Ink.Fill(skin.WithAlpha(150))) Stroke(lower, 0.06f, 0.80f, f => 1.1f * MathF.Sin(MathF.PI * f), -1, soft);
        using (var under = Ink.Fill(style.Lash.Mix(skin, 0.25f))) Stroke(lower, 0.40f, 1, f => 2.4f * f, -1, under);
        // The crease of the lid.
        using (var crease = Ink.Fill(skin.WithAlpha(190)))
            Stroke([.. upper.Select((p, i) => new SKPoint(p.X + 0.6f, p.Y + t * 1.02f + 3.2f - 2.4f * MathF.Abs(i / (float)steps - 0.55f)))], 0.16f, 0.90f,
                f => 1.25f * MathF.Sin(MathF.PI * f), 1, crease);

        using var ink = Ink.Fade(new(-w, 0), new(w + 6, 0), [style.Lash.Mix(skin, 0.50f), style.Lash, style.Lash], [0, 0.22f, 1]);
        Stroke(upper, 0, 1, f => t * (0.20f + 0.82f * Curve.Smooth(0, 0.55f, f)) * (1 - 0.62f * Curve.Smooth(0.84f, 1, f)), 1, ink);
        // The inner corner runs out in a point towards the nose.
        using (var corner = new SKPathBuilder())
        {
            var (a, b) = (upper[0], upper[4]);
            corner.MoveTo(a.X - 2.0f, a.Y - 1.4f);
            corner.QuadTo(a.X - 1.2f, a.Y + 0.8f, b.X - t * 0.16f, b.Y + t * 0.20f);
            corner.LineTo(b);
            corner.QuadTo(a.X + 0.6f, a.Y + 0.4f, a.X - 2.0f, a.Y - 1.4f);
            c.DrawPath(corner, ink);
        }
        Wing(upper[steps - 1] + new SKPoint(t * 0.14f, t * 0.10f), style.Wing, 0.30f, t * 0.62f, ink);
        for (var i = 0; i < style.Lashes; i++)
            Wing(upper[steps - 3 - i * 4] + new SKPoint(t * 0.46f, t * 0.50f), style.Wing * (0.86f - 0.10f * i), 0.62f + 0.26f * i, t * 0.40f, ink);
    }

    /// <summary>A pointed lash that leaves a place at an angle and curls up.</summary>
    void Wing(SKPoint from, float far, float angle, float thick, SKPaint ink)
    {
        if (far <= 0) return;
        var (s, k) = MathF.SinCos(angle);
        SKPoint along = new(k, s), up = new(-s, k), tip = from + Times(along, far) + Times(up, far * 0.26f);
        using var path = new SKPathBuilder();
        path.MoveTo(from + Times(up, thick * 0.86f));
        path.QuadTo(from + Times(along, far * 0.55f) + Times(up, thick * 0.42f), tip);
        path.QuadTo(from + Times(along, far * 0.62f) - Times(up, thick * 0.25f), from - Times(up, thick * 0.24f) - Times(along, thick * 0.30f));
        path.LineTo(from - Times(along, thick * 0.6f));
        path.Close();
        c.DrawPath(path, ink);
    }

    static SKPoint Times(SKPoint p, float k) => new(p.X * k, p.Y * k);

    /// <summary>A line of changing thickness that lies on one side of a lid.</summary>
    static void Stroke(SKCanvas c, SKPoint[] lid, float from, float to, Func<float, float> thick, int side, SKPaint ink)
    {
        using var path = new SKPathBuilder();
        int a = (int)(from * steps), b = (int)MathF.Ceiling(to * steps);
        path.MoveTo(lid[a]);
        for (var i = a; i <= b; i++)
        {
            SKPoint d = lid[Math.Min(steps, i + 1)] - lid[Math.Max(0, i - 1)];
            float length = MathF.Max(0.01f, d.Length), wide = thick((i - a) / (float)(b - a)) * side;
            path.LineTo(lid[i].X - d.Y / length * wide, lid[i].Y + d.X / length * wide);
        }
        for (var i = b; i >= a; i--) path.LineTo(lid[i].X, lid[i].Y - 0.5f * side * Curve.Smooth(a, a + 6, i));
        path.Close();
        c.DrawPath(path, ink);
    }

    void Stroke(SKPoint[] lid, float from, float to, Func<float, float> thick, int side, SKPaint ink) => Stroke(c, lid, from, to, thick, side, ink);

    /// <summary>One clean sweep of the brush: an arch of joy, or a lid that has come down.</summary>
    void Closed()
    {
        var happy = lids.Kind == LidKind.Happy;
        float tilt = (style.Tilt + lids.Tilt) * 0.8f, ends = happy ? -h * 0.16f : -h * 0.08f, middle = happy ? h * 0.30f : -h * 0.36f;
        var reach = (middle - ends) * 1.34f;
        var line = Lid(new(-w * 0.92f, ends - tilt * 0.3f), new(-w * 0.52f, ends + reach), new(w * 0.52f, ends + reach + tilt * 0.5f), new(w * 0.98f, ends + tilt));
        using var ink = Ink.Fill(style.Lash);
        Stroke(line, 0, 1, f => t * 0.88f * MathF.Pow(MathF.Sin(MathF.PI * (0.10f + 0.76f * f)), 0.8f), 1, ink);
        if (happy) Wing(line[steps] + new SKPoint(-1, 1), style.Wing * 0.55f, -0.5f, t * 0.5f, ink);
        else
            for (var i = 0; i <= Math.Max(1, style.Lashes); i++)
            {
                // Lashes rest on the cheek, each at a right angle to the lid.
                var p = line[steps - i * 4];
                using var lash = new SKPathBuilder();
                float far = style.Wing * (0.85f - 0.13f * i), lean = 0.75f - 0.30f * i;
                lash.MoveTo(p.X - t * 0.34f, p.Y + t * 0.30f);
                lash.QuadTo(p.X + far * lean * 0.7f, p.Y - far * 0.25f, p.X + far * lean, p.Y - far * 0.80f + i * 0.4f);
                lash.QuadTo(p.X + far * lean * 0.2f, p.Y - far * 0.45f, p.X - t * 0.55f, p.Y - t * 0.05f);
                lash.Close();
                c.DrawPath(lash, ink);
            }
    }

    /// <summary>Squeezed shut: > and &lt;.</summary>
    void Tight()
    {
        using var path = new SKPathBuilder();
        path.MoveTo(w * 0.92f, h * 0.24f);
        path.QuadTo(w * 0.1f, h * 0.10f, -w * 0.70f, -h * 0.04f);
        path.QuadTo(w * 0.1f, -h * 0.12f, w * 0.92f, -h * 0.30f);
        using var line = Ink.Stroke(style.Lash, t * 0.85f);
        c.DrawPath(path, line);
    }
}
