using System.Text;
using Engine;

namespace Tessin;

/// <summary>The radii of a shape's corners, from the upper left one clockwise.</summary>
public readonly record struct Corners(float TopLeft, float TopRight, float BottomRight, float BottomLeft)
{
    public static implicit operator Corners(float radius) => new(radius, radius, radius, radius);

    public Corners Grow(float by) => new(Math.Max(0, TopLeft + by), Math.Max(0, TopRight + by), Math.Max(0, BottomRight + by), Math.Max(0, BottomLeft + by));

    public float Most => Math.Max(Math.Max(TopLeft, TopRight), Math.Max(BottomLeft, BottomRight));
}

/// <summary>
/// A sprite under construction: SVG shapes on a sheet with room for shadows around it. x and y count from the upper left
/// corner of what is seen as the thing itself.
/// </summary>
public sealed class Drawing(float width, float height, int around = 16, int below = 24)
{
    readonly StringBuilder shapes = new(), definitions = new();
    int names;

    public Drawing Add(string svg)
    {
        shapes.Append(svg);
        return this;
    }

    /// <summary>Names something that shapes refer to.</summary>
    public string Define(Func<string, string> svg)
    {
        var name = $"n{names++}";
        definitions.Append(svg(name));
        return $"url(#{name})";
    }

    public string Gradient(string top, string foot) =>
        Define(name => $"""<linearGradient id="{name}" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#{top}"/><stop offset="1" stop-color="#{foot}"/></linearGradient>""");

    public string Blur(float sigma) => Define(name => $"""<filter id="{name}" x="-50%" y="-50%" width="200%" height="200%"><feGaussianBlur stdDeviation="{sigma}"/></filter>""");

    public string Clip(string path) => Define(name => $"""<clipPath id="{name}"><path d="{path}"/></clipPath>""");

    /// <summary>A rectangle with round corners, as path data.</summary>
    public static string Box(float x, float y, float w, float h, Corners r)
    {
        var limit = Math.Min(w, h) / 2;
        var a = Math.Min(r.TopLeft, limit);
        var b = Math.Min(r.TopRight, limit);
        var c = Math.Min(r.BottomRight, limit);
        var d = Math.Min(r.BottomLeft, limit);
        return $"M{x + a} {y}H{x + w - b}A{b} {b} 0 0 1 {x + w} {y + b}V{y + h - c}A{c} {c} 0 0 1 {x + w - c} {y + h}H{x + d}A{d} {d} 0 0 1 {x} {y + h - d}V{y + a}A{a} {a} 0 0 1 {x + a} {y}Z";
    }

    public Drawing Fill(string path, string paint, float opacity = 1, string more = "") =>
        Add($"""<path d="{path}" fill="{(paint.StartsWith("url") ? paint : "#" + paint)}" fill-opacity="{opacity}" {more}/>""");

    /// <summary>A soft shadow under the whole thing.</summary>
    public Drawing Shadow(Corners r, float down = 8, float sigma = 5, float opacity = 0.25f, string color = "5C3434") =>
        Fill(Box(0, down, width, height, r), color, opacity, $"filter=\"{Blur(sigma)}\"");

    /// <summary>The build of nearly everything: shadow, hairline, white rim, face, lip and gloss.</summary>
    public Drawing Slab(Corners r, Tone tone, float rim = 5, float lip = 9, float gloss = 4, string hairline = "7A483C", float hairOpacity = 0.22f, bool shadow = true)
    {
        if (shadow) Shadow(r);
        Fill(Box(-2, -2, width + 4, height + 4, r.Grow(2)), hairline, hairOpacity);
        Fill(Box(0, 0, width, height, r), "FFFFFF");
        return Face(rim, rim, width - rim * 2, height - rim * 2, r.Grow(-rim), tone, lip, gloss);
    }

    /// <summary>A surface with a darker lip along its foot and a gloss along its top.</summary>
    public Drawing Face(float x, float y, float w, float h, Corners r, Tone tone, float lip, float gloss)
    {
        var face = Box(x, y, w, h, r);
        Fill(face, Gradient(tone.Top, tone.Foot));
        var inside = $"clip-path=\"{Clip(face)}\" fill-rule=\"evenodd\"";
        if (lip > 0) Fill(face + Box(x, y - lip, w, h, r), tone.Lip, 1, inside);
        if (gloss > 0) Fill(face + Box(x, y + gloss, w, h, r), "FFFFFF", 0.5f, inside);
        return this;
    }

    /// <summary>Coral photo corners at the foot, with stitches.</summary>
    public Drawing PhotoCorners(float legs, Corners r)
    {
        var inside = Clip(Box(0, 0, width, height, r));
        return Add($"<g clip-path=\"{inside}\">{Corner(1, 0)}{Corner(-1, width)}</g>");

        string Corner(int way, float x) => $"""
            <g transform="translate({x} {height}) scale({way} -1)"><path d="M0 0V{legs}L{legs} 0Z" fill="#FF9AA4"/><path d="M0 0V{legs * 0.56f}L{legs * 0.56f} 0Z" fill="#F0566F"/>
            <path d="M0 {legs * 0.8f}L{legs * 0.8f} 0" stroke="#fff" stroke-width="3" stroke-dasharray="8 7"/></g>
            """;
    }

    /// <summary>One of the ready drawings, at a place and size.</summary>
    public Drawing Art(string name, float x, float y, float size)
    {
        // Gradients keep their names apart.
        var own = $"a{names++}";
        var svg = Tessin.Art.Read(name).Replace("id=\"", $"id=\"{own}").Replace("url(#", $"url(#{own}");
        return Add(svg.Replace(" width=\"64\" height=\"64\" ", $" x=\"{x}\" y=\"{y}\" width=\"{size}\" height=\"{size}\" "));
    }

    /// <summary>Vertical strips with round ends, two colours in turn.</summary>
    public static string Strips(float width, float strip, float straight, float round, string first, string second, float x = 0)
    {
        var strips = new StringBuilder();
        for (var i = 0; i * strip < width; i++)
            strips.Append($"""<path d="{Box(x + i * strip, -40, strip, straight + round + 40, new(0, 0, round, round))}" fill="#{(i % 2 == 0 ? first : second)}"/>""");
        return strips.ToString();
    }

    string Svg => $"""<svg xmlns="http://www.w3.org/2000/svg" width="{width + around * 2}" height="{height + around + below}" viewBox="{-around} {-around} {width + around * 2} {height + around + below}"><defs>{definitions}</defs>{shapes}</svg>""";

    /// <summary>A texture of its own that repeats itself, for materials.</summary>
    public Texture BakeTexture() => new(SvgArt.ToPng(Svg, (int)width + around * 2, (int)height + around + below), "Drawing") { Wrap = TextureWrap.Repeat };

    public Sprite Bake(Border border = default) => SvgArt.Sprite(Svg,
        border.IsEmpty ? default : new(border.Left + around, border.Top + around, border.Right + around, border.Bottom + below),
        new(around, around, around, below));

    /// <summary>For things that are stretched, with corners that keep their shape.</summary>
    public Sprite BakePatch(float border) => Bake(new(border, border, border, border));
}
