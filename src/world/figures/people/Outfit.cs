using System.Numerics;
using SkiaSharp;

namespace Tessin.World;

/// <summary>What she wears.</summary>
/// <param name="Skirt">long enough to need the soft joints around the hips</param>
/// <param name="LegRoom">how much wide trousers push a coat out, in metres</param>
sealed record Costume(bool Skirt, Action<Outfit> Sew, float LegRoom = 0)
{
    /// <summary>They hang so far down that they need soft joints, too.</summary>
    public bool WideSleeves { get; init; }

    /// <summary>How far the skirt may swing out, in degrees.</summary>
    public float Swing { get; init; } = 45;

    /// <summary>Her head with it, where it isn't the usual one.</summary>
    public Func<HairStyle>? Head { get; init; }
}

/// <summary>
/// Short words for what most costumes share: each piece is painted and sewn in one go. The brush sees pieces unrolled,
/// their front in the middle.
/// </summary>
sealed class Outfit(Tailor tailor, SKColor skin)
{
    public Tailor T => tailor;
    public Atlas A => tailor.Atlas;
    public Cell Plain(SKColor c) => A.Plain(c);
    public int Chest => tailor.Bones["chest"];
    public int Hips => tailor.Bones["hips"];

    /// <summary>The neck, and hands or gloves: every costume begins with them.</summary>
    public void Begin(SKColor? glove = null)
    {
        tailor.Neck(Plain(skin));
        foreach (var side in Sides.Both) tailor.Hand(side, Plain(glove ?? skin), glove == null ? Surface.Skin : Surface.Cloth);
    }

    /// <summary>Bare forearms below a short sleeve; they end inside the hands.</summary>
    public void Forearms(float from)
    {
        foreach (var side in Sides.Both) tailor.Sleeve(side, from, 0.308f, d => -0.005f * Curve.Smooth(0.288f, 0.308f, d), Plain(skin), Surface.Skin, 10, 7);
    }

    /// <summary>Shirt, jumper or bodice.</summary>
    public void Top(SKColor c, float top = 1.138f, float bottom = 0.885f, Func<float, float>? grow = null, Action<Brush>? paint = null, float dip = 0, int rows = 10)
    {
        var cell = A.Add(448, 224, b =>
        {
            b.Fill(c, c.Shade(0.96f));
            // Cloth pulls from the arms and gathers at the waist.
            float Y(float y) => (top - y) / (top - bottom) * b.H;
            b.Creases(0.205f, Y(1.045f), 0.120f, Y(1.018f), c);
            b.Creases(0.235f, Y(0.955f), 0.130f, Y(0.968f), c);
            b.Creases(0.225f, Y(0.925f), 0.150f, Y(0.930f), c, 4);
            paint?.Invoke(b);
        });
        tailor.Bodice(top, bottom, grow ?? (_ => 0.004f), cell, 18, rows, dip);
    }

    public void Sleeves(SKColor c, Func<float, float> grow, float end = 0.292f, Action<Brush>? paint = null, int columns = 11)
    {
        var cell = A.Add(120, 200, b =>
        {
            b.Fill(c, c.Shade(1.03f));
            // Creases at the elbow: deep inside the bend, running out at the back of it.
            float Y(float d) => (d + 0.045f) / (end + 0.045f) * b.H;
            if (end > 0.2f)
            {
                b.Crease(b.W * 0.50f, Y(0.150f), b.W * 0.24f, Y(0.138f), c, 6); b.Crease(b.W * 0.50f, Y(0.150f), b.W * 0.78f, Y(0.140f), c, 6);
                b.Crease(b.W * 0.50f, Y(0.176f), b.W * 0.20f, Y(0.186f), c, 5); b.Crease(b.W * 0.50f, Y(0.176f), b.W * 0.80f, Y(0.190f), c, 5);
            }
            b.Crease(b.W * 0.48f, Y(0.045f), b.W * 0.20f, Y(0.075f), c, 5);
            paint?.Invoke(b);
        });
        foreach (var side in Sides.Both) tailor.Sleeve(side, -0.045f, end, grow, cell, Surface.Cloth, columns);
    }

    /// <summary>Room below the shoulder, gathered into a cuff.</summary>
    public static Func<float, float> Full(float room, float cuff) => d => 0.006f + room * Curve.Smooth(0.04f, 0.20f, d) * Curve.Smooth(cuff + 0.004f, cuff - 0.032f, d);

    /// <summary>A cuff or guard around the forearm.</summary>
    public void Cuffs(Cell cell, float from, float to, Func<float, float> grow, Surface? surface = null)
    {
        foreach (var side in Sides.Both) tailor.Sleeve(side, from, to, grow, cell, surface ?? Surface.Cloth, 12, 4);
    }

    /// <summary>Of trousers, shoes and what else a skirt or coat covers.</summary>
    readonly Surface legs = tailor.Bones.Has("skirt0_1") ? Surface.UnderSkirt : Surface.Cloth;

    /// <summary>Stockings or leggings that come out of a skirt.</summary>
    public void Tights(SKColor c, float hem, float bottom = 0.10f)
    {
        var top = hem + 0.12f;
        var cell = A.Add(80, 200, b => b.Fill(c, c.Shade(1.05f)));
        foreach (var side in Sides.Both)
            tailor.Leg(side, top, bottom, _ => 0.001f, cell, rows: 10,
                open: (_, v) => Curve.Lerp(0.25f, 1, Curve.Smooth(hem + 0.02f, hem - 0.09f, Curve.Lerp(top, bottom, v))), surface: legs);
    }

    /// <param name="press">raises a pressed crease along the front and the back</param>
    /// <param name="drape">depth of long folds in wide legs</param>
    public void Trousers(SKColor c, Func<float, float> grow, float hem, Action<Brush>? leg = null, float waist = 0.905f, float press = 0, float drape = 0)
    {
        tailor.Seat(waist, A.Add(256, 80, b =>
        {
            b.Fill(c);
            b.Line(b.Mid, 0, b.Mid, b.H * 0.5f, c.Shade(0.82f), 1.5f);
            foreach (var s in Sides.Both) b.Line(b.Mid + s * 48, b.H * 0.12f, b.Mid + s * 64, b.H * 0.42f, c.Shade(0.80f), 1.5f);
        }));
        const float top = 0.81f;
        var cell = A.Add(160, 280, b =>
        {
            b.Fill(c, c.Shade(1.04f));
            float Y(float y) => (top - y) / (top - hem) * b.H;
            // The inside of the leg lies at a quarter, the outside at three quarters.
            b.Seam(b.W * 0.75f, c.Shade(0.88f), 1.5f);
            if (drape > 0) b.Drapes(5, c, Y(0.66f));
            else
                // Small creases at the bend of the knee and where the leg meets the shoe.
                foreach (var (x0, y0, x1, y1, wide) in (ReadOnlySpan<(float, float, float, float, float)>)
                    [(.70f, .446f, .55f, .436f, 4), (.29f, .414f, .43f, .406f, 4), (.03f, .440f, .17f, .430f, 5), (.97f, .415f, .86f, .404f, 5),
                        (.69f, hem + .060f, .50f, hem + .048f, 4), (.31f, hem + .036f, .48f, hem + .026f, 4)])
                    b.Crease(b.W * x0, Y(y0), b.W * x1, Y(y1), c, wide);
            if (press > 0) b.Line(b.Mid, Y(0.74f), b.Mid, b.H, c.Shade(1.16f), 1.8f);
            leg?.Invoke(b);
        });
        foreach (var side in Sides.Both) tailor.Leg(side, top, hem, grow, side > 0 ? cell : cell.Mirrored, drape > 0 ? 20 : press > 0 ? 16 : 12, 11, press: press,
            drape: drape, surface: legs);
    }

    public void Boots(SKColor c, SKColor sole, SKColor? trim = null, float shaft = 0.185f, float wide = 0.008f, SKColor? laces = null, float thick = 0.018f,
        Action<Brush>? paint = null)
    {
        var cell = A.Add(120, 180, b =>
        {
            b.Fill(c, c.Shade(1.10f));
            var rows = 7 + Math.Max(0, MathF.Round((shaft - thick - 0.075f) / 0.055f));
            b.Head(b.H * 2.1f / rows, sole); // two of the rows are the sole
            if (trim is { } edge) b.Hem(16, edge);
            if (laces is { } lace)
                for (var i = 0; i < 4; i++) { var y = b.H * (4.1f + i * 0.72f) / rows; if (y < b.H - 20) b.Line(b.Mid - 8, y, b.Mid + 8, y, lace, 3); }
            else if (shaft > 0.14f)
            {
                var y = b.H * 6.6f / rows;
                b.Crease(b.W * 0.30f, y, b.W * 0.50f, y + 5, c, 4);
                b.Crease(b.W * 0.70f, y + 9, b.W * 0.52f, y + 12, c, 4);
            }
            paint?.Invoke(b);
        });
        foreach (var side in Sides.Both) tailor.Boot(side, shaft, wide, cell, legs, thick);
    }

    public void Belt(SKColor c, SKColor buckle, float y = 0.893f, float half = 0.013f, float grow = 0.012f, float tilt = 0) =>
        tailor.Belt(y, half, grow, A.Add(300, 28, b =>
    {
        b.Fill(c);
        b.Head(2, c.Shade(1.3f), 1); b.Hem(2, c.Shade(0.7f), 1);
        b.Frame(b.Mid - 13, 4, 26, b.H - 8, buckle, 5);
    }), tilt);

    /// <summary>A cell with a border along its lower edge, for collars and lapels.</summary>
    public Cell Edged(SKColor c, SKColor edge, int w = 160, int h = 48, float width = 6) => A.Add(w, h, b => { b.Fill(c, c.Shade(0.98f)); b.Hem(width, edge); });

    /// <summary>A turned-down collar with its border.</summary>
    public void Collar(SKColor c, SKColor edge, float depth = 0.030f, float point = 0.014f, float round = 0, float off = 0.010f, float width = 6) =>
        tailor.Collar(Edged(c, edge, width: width), Plain(c.Shade(0.9f)), point, depth, off, round);

    /// <summary>A bow at the throat.</summary>
    public void NeckBow(SKColor c, float size, float tails, float y = 1.108f, float z = 0.058f) =>
        tailor.Bow(new(0, y, z), Matrix4x4.CreateRotationX(-0.35f), size, c, Chest, tails);

    /// <summary>A bow at the back of the waist.</summary>
    public void BackBow(SKColor c, float size, float tails, float y = 0.915f, float z = -0.090f) =>
        tailor.Bow(new(0, y, z), Matrix4x4.CreateRotationY(MathF.PI), size, c, Hips, tails);

    /// <summary>A stone or button in a setting.</summary>
    public void Brooch(Vector3 at, SKColor c, float size = 0.012f) =>
        tailor.Ball(at, new(size, size * 1.1f, size * 0.6f), Plain(c), Surface.Metal, Tailor.On(Chest), 14, 8);

    /// <summary>The rings of a skirt from the waist to the hem, where it is `wide`; bell: 1 spreads evenly, more spreads low.</summary>
    public static Ring[] Flare(float top, float hem, float wide, float bell = 1, float room = 0.008f)
    {
        var hip = Body.Trunk(0.785f, room + 0.002f);
        return [.. ((float[])[0, 0.08f, 0.17f, 0.28f, 0.46f, 0.72f, 1]).Select(at =>
        {
            float y = Curve.Lerp(top, hem, at), k = MathF.Pow(Math.Clamp((0.885f - y) / (0.885f - hem), 0, 1), bell);
            var b = Body.Trunk(MathF.Max(y, 0.785f), room);
            return new Ring(y, b.Side + (wide - hip.Side) * k, b.Front + (wide * 0.88f - hip.Front) * k, b.Back + (wide * 0.92f - hip.Back) * k);
        })];
    }

    public Ring[] Skirt(SKColor c, Ring[] rings, int folds, float depth, Action<Brush>? paint = null, bool pleated = false, SKColor? lining = null)
    {
        var cell = A.Add(800, 190, b =>
        {
            b.Fill(c, c.Shade(1.08f));
            if (pleated) b.Pleats(folds, c); else b.Drapes(folds, c);
            paint?.Invoke(b);
        }, (rings[0].Y - rings[^1].Y) / 190 * 800 / (5.6f * rings[^2].Side));
        tailor.Skirt(rings, folds, depth, pleated, cell, Plain(lining ?? c.Shade(0.6f)), Math.Max(28, folds * (pleated ? 4 : 5)), 9);
        return rings;
    }

    /// <summary>A jacket or coat with trim along its front edges and hem, lapels and collar.</summary>
    public void Jacket(SKColor c, SKColor lining, Cut cut, SKColor? trim = null, float edge = 12, float hem = 12, Action<Brush>? paint = null, SKColor? lapel = null,
        float low = 0.965f, float width = 0.040f, int rows = 12)
    {
        var cell = A.Add(600, cut.Hem < 0.6f ? 300 : 220, b =>
        {
            b.Fill(c, c.Shade(1.04f));
            float Y(float y) => (cut.Top - y) / (cut.Top - cut.Hem) * b.H;
            if (cut.Folds > 0) b.Drapes(cut.FoldCount, c, Y(0.84f));
            b.Creases(0.26f, Y(1.030f), 0.36f, Y(1.000f), c, 6);
            if (cut.Hem < 0.94f) { b.Creases(0.25f, Y(0.935f), 0.37f, Y(0.950f), c, 6); b.Creases(0.24f, Y(0.905f), 0.34f, Y(0.908f), c, 5); }
            if (trim is { } t) { b.Edges(edge, t); b.Hem(hem, t); }
            paint?.Invoke(b);
        }, cut.Hem < 0.6f ? 1.6f : 1);
        tailor.Jacket(cut, cell, Plain(lining), cut.Folds > 0 ? Math.Max(22, cut.FoldCount * 4) : 20, rows);
        if (lapel is not { } turned) return;
        var leaf = trim is { } border ? Edged(turned, border) : Edged(turned, turned.Shade(0.82f), width: 3);
        tailor.Lapels(cut, leaf, Plain(turned), low, width);
        tailor.CoatCollar(cut, leaf, Plain(turned));
    }

    /// <summary>A top crossed over the chest: her right side lies under her left, as the collar shows.</summary>
    public void Crossed(SKColor cloth, SKColor collar, SKColor edge, SKColor throat, float bottom = 0.905f, float grow = 0.008f, Action<Brush>? paint = null)
    {
        Top(cloth, 1.140f, bottom, y => grow * Curve.Lerp(0.55f, 1, Curve.Smooth(1.135f, 1.08f, y)), b =>
        {
            paint?.Invoke(b);
            b.Shape(throat, new(b.W * 0.40f, -8), new(b.W * 0.60f, -8), new(b.W * 0.505f, (1.140f - 1.045f) / (1.140f - bottom) * b.H));
        });
        foreach (var (half, off, color) in new[] { (0.0125f, 0.0020f, edge), (0.0095f, 0.0035f, collar) })
        {
            tailor.Sash([(-66, 1.136f), (-44, 1.104f), (-20, 1.066f), (-1, 1.036f)], half, grow + off, Plain(color), 8);
            tailor.Sash([(66, 1.136f), (40, 1.100f), (10, 1.050f), (-18, 1.000f), (-40, 0.950f), (-54, bottom)], half, grow + off + 0.0035f, Plain(color), 14);
        }
    }

    /// <summary>The skirts of a coat or tunic, open in front, from the waist down.</summary>
    public void Tails(SKColor c, SKColor lining, float hem, float flare, float gapTop, float gapLow, SKColor trim, SKColor line, int folds = 6, float top = 0.915f,
        float room = 0.013f) =>
        Jacket(c, lining, new(top, hem, room, flare, (hem, gapLow), (Curve.Lerp(hem, top, 0.6f), Curve.Lerp(gapLow, gapTop, 0.45f)), (top, gapTop))
        {
            Folds = 0.065f,
            FoldCount = folds
        },
            trim, 14, 12, b => { b.Edges(3.5f, line, 17); b.Hem(3.5f, line, 15.5f); }, rows: 10);

    /// <summary>Stiff guards around the forearms.</summary>
    public void Guards(SKColor c, SKColor edge, SKColor? stripe = null, float from = 0.185f, Surface? surface = null) => Cuffs(A.Add(120, 90, b =>
    {
        b.Fill(c, c.Shade(0.92f));
        b.Head(8, edge); b.Hem(8, edge);
        if (stripe is { } s) foreach (var x in (ReadOnlySpan<float>)[0, b.W]) b.Line(x, 12, x, b.H - 12, s, 14);
    }), from, 0.305f, d => 0.015f - 0.006f * Curve.Smooth(0.2f, 0.3f, d), surface);

    /// <summary>A bodice of stiff cloth or leather, laced in front.</summary>
    public void Laced(SKColor c, SKColor lace, float top, float bottom) =>
        tailor.Bodice(top, bottom, y => 0.011f + 0.008f * Curve.Smooth(0.92f, 0.87f, y), A.Add(440, 140, b =>
    {
        b.Fill(c, c.Shade(0.95f));
        b.Head(5, lace, 2); b.Hem(5, lace, 2);
        for (var i = 0; i < 5; i++) foreach (var s in Sides.Both) b.Line(b.Mid - s * 15, 18 + i * 22, b.Mid + s * 15, 36 + i * 22, lace, 3);
        for (var i = 1; i < 5; i++) foreach (var s in Sides.Both) b.Line(b.Mid + s * (8 + i * 30), 0, b.Mid + s * (8 + i * 28), b.H, c.Shade(0.78f), 2.5f);
    }), 22, 9);

    /// <summary>Strips of cloth wound around the lower legs.</summary>
    public void LegWraps(SKColor c, float top)
    {
        var cell = A.Add(60, 90, b => { b.Fill(c); b.Wraps(13, 8, c.Mix(new(128, 128, 128), 0.28f)); });
        foreach (var side in Sides.Both) tailor.Leg(side, top, 0.09f, _ => 0.003f, cell, rows: 6, surface: legs);
    }

    /// <summary>A small leather pouch with a button.</summary>
    public Cell Buttoned(SKColor top, SKColor low, SKColor button) => A.Add(60, 40, b => { b.Fill(top, low); b.Dot(b.Mid, b.H / 2, 3, 4, button); });

    /// <summary>Metal with an edge, for shoulders.</summary>
    public Cell Plate(SKColor top, SKColor low, SKColor edge) => A.Add(160, 70, b => { b.Fill(top, low); b.Hem(11, edge); });
}
