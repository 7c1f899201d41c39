/*
 * Turns shapes in a widget's coordinates into coloured, textured triangles for Batch2D. Begin sets
 * density and view and clears the clip for a canvas, then Take sets the matrix, tint and material
 * for the graphic whose shapes follow. The shape methods colour through Pack and write through
 * Set, which transforms at once, so Emit compares with view and clip in canvas coordinates. Emit
 * drops what is out of sight, passes on what lies wholly inside, and sends the rest through
 * CutTriangle. Shapes share the same buffers, so one must be emitted before the next is begun.
 */
using System.Numerics;

namespace Engine;

/// <summary>
/// Turns what widgets want to show into triangles: places them on their canvas, cuts them at masks and colours them.
/// Positions are in the widget's own coordinates, parts of textures in pixels from the upper left corner.
/// </summary>
public sealed class Painter
{
    /// <summary>
    /// A quarter circle has 9 points, so Round needs 72 corners and 318 indices. More than 27 steps
    /// would overrun the 1024 indices of triangles.
    /// </summary>
    const int cornerSteps = 8;
    /// <summary>Each edge of the masks around a triangle can add one to it: room for eight round masks, one within the other.</summary>
    const int mostCorners = 256;

    /// <summary>
    /// Expects the corners as lower left, upper left, upper right, lower right.
    /// </summary>
    static readonly ushort[] quad = [0, 1, 2, 0, 2, 3];
    static readonly ushort[] patch = MakePatch();
    /// <summary>
    /// Cuts a convex polygon of n corners into triangles around corner 0 with its first (n - 2) * 3
    /// entries: five corners use 0 1 2, 0 2 3, 0 3 4.
    /// </summary>
    static readonly ushort[] fan = [.. Enumerable.Range(1, mostCorners - 2).SelectMany(i => new[] { (ushort)0, (ushort)i, (ushort)(i + 1) })];
    /// <summary>
    /// Runs from (1, 0) to (0, 1); Round turns it for the other three corners.
    /// </summary>
    static readonly Vector2[] arc = [.. Enumerable.Range(0, cornerSteps + 1).Select(i => new Vector2(MathF.Cos(i * MathF.PI / 2 / cornerSteps), MathF.Sin(i * MathF.PI / 2 / cornerSteps)))];

    readonly Vertex2D[] corners = new Vertex2D[256];
    readonly ushort[] triangles = new ushort[1024];
    /// <summary>
    /// Side reads the polygon from one and writes it to the other, then they change roles.
    /// </summary>
    readonly Vertex2D[][] cut = [new Vertex2D[mostCorners], new Vertex2D[mostCorners]];
    /// <summary>
    /// Keeps the polygon while Soften cuts it down to the strip that fades.
    /// </summary>
    readonly Vertex2D[] whole = new Vertex2D[mostCorners];

    Matrix3x2 matrix;
    Color tint;
    Material? material;
    Cut clip;
    /// <summary>
    /// Half the visible size: the canvas has its origin in the middle, so what is seen reaches from
    /// -view to view.
    /// </summary>
    Vector2 view;
    /// <summary>
    /// True only when the matrix does nothing but move; Glyph may then round to whole pixels.
    /// </summary>
    bool upright;

    /// <summary>Real pixels for each canvas unit.</summary>
    public float Density { get; private set; } = 1;

    /// <summary>Where the canvas's content is cut off, if anywhere.</summary>
    internal Cut Clip { get => clip; set => clip = value; }

    /// <summary>The size of what is seen of the canvas around its middle.</summary>
    internal void Begin(float density, Vector2 seen) => (Density, view, clip) = (density, seen / 2, default);

    internal void Take(Graphic graphic, in Matrix3x2 place, float alpha)
    {
        matrix = place;
        upright = place is { M12: 0, M21: 0, M11: 1, M22: 1 };
        tint = graphic.Tint.WithAlpha(graphic.Tint.A * alpha);
        material = graphic.Material;
    }

    /// <summary>A surface of one colour.</summary>
    public void Fill(Vector2 corner, Vector2 size, Color color, float radius = 0)
    {
        // One spot of the texture serves for all corners, so the colour stays even however large
        // the surface is.
        var (texture, u, v) = Atlas.White;
        if (radius > 0) Round(texture, new(u, v, 0, 0), corner, size, color, radius);
        else Quad(texture, u, v, u, v, corner, size, color);
    }

    /// <summary>A surface between two heights whose sides may lean.</summary>
    internal void Strip(float below, float above, float left, float right, float leftAbove, float rightAbove, Color color)
    {
        var (texture, u, v) = Atlas.White;
        var paint = Pack(color);
        Set(0, left, below, u, v, paint);
        Set(1, leftAbove, above, u, v, paint);
        Set(2, rightAbove, above, u, v, paint);
        Set(3, right, below, u, v, paint);
        Emit(texture, 4, quad);
    }

    /// <summary>A part of a texture, stretched.</summary>
    public void Picture(Texture texture, Rect area, Vector2 corner, Vector2 size, Color color, float radius = 0)
    {
        var (w, h) = (1f / texture.Width, 1f / texture.Height);
        // Drawn larger than it is, a picture would mix with its neighbours in the texture at its edges.
        var (x, y) = (Math.Max(0, 0.5f - 0.5f * area.Width / size.X), Math.Max(0, 0.5f - 0.5f * area.Height / size.Y));
        // The inset keeps sampling half a texture pixel away from the neighbours. An area 10 wide
        // drawn 40 wide loses 0.375 on each side and becomes 9.25; drawn at 10 or less it loses
        // nothing.
        area = new(area.X + x, area.Y + y, area.Width - x * 2, area.Height - y * 2);
        if (radius > 0) Round(texture, new(area.X * w, area.Y * h, area.Width * w, area.Height * h), corner, size, color, radius);
        else Quad(texture, area.X * w, area.Y * h, area.Right * w, area.Top * h, corner, size, color);
    }

    /// <summary>
    /// Heights grow upwards on the canvas but downwards in the texture, so v1 belongs to the lower
    /// corners.
    /// </summary>
    void Quad(Texture texture, float u0, float v0, float u1, float v1, Vector2 corner, Vector2 size, Color color)
    {
        var paint = Pack(color);
        Set(0, corner.X, corner.Y, u0, v1, paint);
        Set(1, corner.X, corner.Y + size.Y, u0, v0, paint);
        Set(2, corner.X + size.X, corner.Y + size.Y, u1, v0, paint);
        Set(3, corner.X + size.X, corner.Y, u1, v1, paint);
        Emit(texture, 4, quad);
    }

    /// <summary>A picture whose borders keep their size.</summary>
    public void Patch(Texture texture, Rect area, Border border, Vector2 corner, Vector2 size, Color color)
    {
        var paint = Pack(color);
        var (w, h) = (1f / texture.Width, 1f / texture.Height);
        // Too small for both borders: they shrink together.
        var x = Math.Min(1, border.Left + border.Right > 0 ? size.X / (border.Left + border.Right) : 1);
        // Borders of 10 and 10 in a height of 10 give 0.5: each becomes 5 high and nothing is left
        // for the middle.
        var y = Math.Min(1, border.Top + border.Bottom > 0 ? size.Y / (border.Top + border.Bottom) : 1);
        Span<float> xs = [corner.X, corner.X + border.Left * x, corner.X + size.X - border.Right * x, corner.X + size.X];
        Span<float> ys = [corner.Y, corner.Y + border.Bottom * y, corner.Y + size.Y - border.Top * y, corner.Y + size.Y];
        // The texture's borders are not scaled by x and y, so a shrunken border still shows its
        // whole picture.
        Span<float> us = [area.X * w, (area.X + border.Left) * w, (area.Right - border.Right) * w, area.Right * w];
        Span<float> vs = [area.Top * h, (area.Top - border.Bottom) * h, (area.Y + border.Top) * h, area.Y * h];
        for (var row = 0; row < 4; row++)
            for (var column = 0; column < 4; column++) Set(row * 4 + column, xs[column], ys[row], us[column], vs[row], paint);
        Emit(texture, 16, patch);
    }

    static ushort[] MakePatch()
    {
        var result = new List<ushort>();
        for (var row = 0; row < 3; row++)
            for (var column = 0; column < 3; column++)
            {
                // The cell's lower left corner; the next row up is 4 further on. Row 1, column 2
                // gives 6 and the triangles 6 10 11 and 6 11 7, in the same turning sense as quad.
                var i = row * 4 + column;
                foreach (var corner in (int[])[i, i + 4, i + 5, i, i + 5, i + 1]) result.Add((ushort)corner);
            }
        return [.. result];
    }

    /// <summary>With round corners and a soft edge.</summary>
    void Round(Texture texture, Rect uv, Vector2 corner, Vector2 size, Color color, float radius)
    {
        // At most half the shorter side, or the corners would overlap: 100 by 40 with radius 30
        // gets 20.
        radius = Math.Min(radius, Math.Min(size.X, size.Y) / 2);
        // Half a real pixel in canvas units. The colour fades between a ring this far inside the
        // edge and one this far outside, so over one pixel.
        var soft = 0.5f / Density;
        var (solid, clear) = (Pack(color), 0u);
        // Points in one ring: the inner one takes 0 to 35, the outer one the same places from 36
        // on.
        var count = 4 * (cornerSteps + 1);
        for (var side = 0; side < 4; side++)
        {
            // Counter-clockwise from the upper right corner.
            var middle = corner + new Vector2(side is 0 or 3 ? size.X - radius : radius, side is 0 or 1 ? size.Y - radius : radius);
            for (var step = 0; step <= cornerSteps; step++)
            {
                var a = arc[step];
                // Each side turns the arc a further quarter, so the points follow one another
                // around the whole shape.
                var outward = side switch { 0 => a, 1 => new(-a.Y, a.X), 2 => -a, _ => new Vector2(a.Y, -a.X) };
                var i = side * (cornerSteps + 1) + step;
                Point(i, middle + outward * (radius - soft), solid);
                Point(count + i, middle + outward * (radius + soft), clear);
            }
        }
        var n = 0;
        for (var i = 1; i < count - 1; i++) Triangle(0, i, i + 1);
        for (var i = 0; i < count; i++)
        {
            // The last point joins the first again, which closes the ring.
            var next = (i + 1) % count;
            Triangle(i, count + i, count + next);
            Triangle(i, count + next, next);
        }
        Emit(texture, count * 2, triangles.AsSpan(0, n));

        void Point(int i, Vector2 p, uint paint)
        {
            // The outer ring lies half a pixel beyond the rectangle, so these shares run slightly
            // below 0 and above 1.
            var at = (p - corner) / size;
            Set(i, p.X, p.Y, uv.X + at.X * uv.Width, uv.Y + (1 - at.Y) * uv.Height, paint);
        }

        void Triangle(int a, int b, int c)
        {
            triangles[n++] = (ushort)a;
            triangles[n++] = (ushort)b;
            triangles[n++] = (ushort)c;
        }
    }

    /// <summary>A part of a picture like a slice of cake: clockwise from the top.</summary>
    public void Sector(Texture texture, Rect area, Vector2 corner, Vector2 size, Color color, float part)
    {
        var paint = Pack(color);
        var (w, h) = (1f / texture.Width, 1f / texture.Height);
        var n = 0;
        // Must come first, as fan spreads its triangles from corner 0.
        Point(new(0.5f));
        // The middle, then the edge of the square: its corners lie at odd eighths of the way.
        Point(Edge(0));
        // Only corners that the slice has passed are needed. Half a cake has the middle, the top,
        // the corners at 1/8 and 3/8 and the bottom: five points, three triangles.
        for (var eighth = 1; eighth < 8; eighth += 2)
            if (eighth / 8f < part) Point(Edge(eighth / 8f));
        // Ends just short of the top, so that a part above 1 doesn't run on over its beginning.
        Point(Edge(Math.Min(part, 0.99999f)));
        Emit(texture, n, fan.AsSpan(0, (n - 2) * 3));

        void Point(Vector2 at) => Set(n++, corner.X + at.X * size.X, corner.Y + at.Y * size.Y, (area.X + at.X * area.Width) * w, (area.Y + (1 - at.Y) * area.Height) * h, paint);

        Vector2 Edge(float way)
        {
            var (sine, cosine) = MathF.SinCos(way * MathF.Tau);
            // Lengthens the direction until its larger component is 0.5, which puts it on the
            // square's edge. At 1/8 both are 0.707, and so is reach, which gives the corner (1,
            // 1).
            var reach = 0.5f / Math.Max(Math.Abs(sine), Math.Abs(cosine));
            return new(0.5f + sine * reach, 0.5f + cosine * reach);
        }
    }

    internal void Glyph(GlyphPicture picture, float x, float y, bool turned, Color color, LetterPose? moved = null)
    {
        if (picture.Texture is not { } texture) return;
        // The picture is measured in real pixels, so this factor brings its offsets and size to
        // canvas units.
        var pixel = 1 / Density;
        var left = picture.Left * pixel;
        var top = -picture.Top * pixel;
        var width = picture.Area.Width * pixel;
        var height = picture.Area.Height * pixel;
        if (moved is { } pose)
        {
            // The call below draws with a changed matrix and without a pose, so it goes no deeper;
            // both fields must be put back for the letters that follow.
            var (place, level) = (matrix, upright);
            // The factors apply from left to right: zoom, shift in the widget's units, then the
            // widget's own place.
            matrix = Matrix3x2.CreateScale(pose.Zoom, new Vector2(x + left + width / 2, y + top - height / 2)) * Matrix3x2.CreateTranslation(pose.Shift) * matrix;
            // Without this, rounding would make a moving letter jump from pixel to pixel.
            upright = false;
            Glyph(picture, x, y, turned, color.WithAlpha(color.A * pose.Alpha));
            (matrix, upright) = (place, level);
            return;
        }
        // Rounds the place on the canvas, so the matrix's shift is added first and taken off again
        // because Set adds it. At density 2, 10.3 becomes 20.6, then 21, then 10.5.
        if (upright && !turned)
        {
            // On whole pixels letters are sharp.
            x = MathF.Round((x + matrix.M31) * Density) * pixel - matrix.M31;
            y = MathF.Round((y + matrix.M32) * Density) * pixel - matrix.M32;
        }
        var paint = Pack(color);
        var (w, h) = (1f / texture.Width, 1f / texture.Height);
        var u0 = picture.Area.X * w;
        var v0 = picture.Area.Y * h;
        var u1 = picture.Area.Right * w;
        var v1 = picture.Area.Top * h;
        if (turned)
        {
            // A quarter turn clockwise: what was up in the picture points right, and what was
            // right points down.
            Set(0, x + top - height, y - left, u0, v1, paint);
            Set(1, x + top, y - left, u0, v0, paint);
            Set(2, x + top, y - left - width, u1, v0, paint);
            Set(3, x + top - height, y - left - width, u1, v1, paint);
        }
        else
        {
            Set(0, x + left, y + top - height, u0, v1, paint);
            Set(1, x + left, y + top, u0, v0, paint);
            Set(2, x + left + width, y + top, u1, v0, paint);
            Set(3, x + left + width, y + top - height, u1, v1, paint);
        }
        Emit(texture, 4, quad);
    }

    uint Pack(Color color) => (color * tint).Pack();

    void Set(int i, float x, float y, float u, float v, uint paint) =>
        corners[i] = new(new(x * matrix.M11 + y * matrix.M21 + matrix.M31, x * matrix.M12 + y * matrix.M22 + matrix.M32, 0), new(u, v), paint);

    void Emit(Texture texture, int count, ReadOnlySpan<ushort> indices)
    {
        var points = corners.AsSpan(0, count);
        var (min, max) = (points[0].Position, points[0].Position);
        foreach (ref var point in points[1..]) (min, max) = (Vector3.Min(min, point.Position), Vector3.Max(max, point.Position));
        // The bounding box decides, so a leaning shape near a corner may pass although nothing of
        // it is seen.
        if (min.X >= view.X || min.Y >= view.Y || max.X <= -view.X || max.Y <= -view.Y) return;
        if (clip.IsSet)
        {
            if (min.X >= clip.Max.X || min.Y >= clip.Max.Y || max.X <= clip.Min.X || max.Y <= clip.Min.Y) return;
            // With leaning edges even a box inside the clip's rectangle may cross one, so each
            // triangle has to be tested.
            if (clip.Edges != null || min.X < clip.Min.X || min.Y < clip.Min.Y || max.X > clip.Max.X || max.Y > clip.Max.Y)
            {
                for (var i = 0; i < indices.Length; i += 3) CutTriangle(texture, points[indices[i]], points[indices[i + 1]], points[indices[i + 2]]);
                return;
            }
        }
        Batch2D.Add(texture, material, points, indices);
    }

    void CutTriangle(Texture texture, in Vertex2D a, in Vertex2D b, in Vertex2D c)
    {
        (cut[0][0], cut[0][1], cut[0][2]) = (a, b, c);
        var (count, now) = (3, 0);
        // A line (a, b, c) keeps points where a * x + b * y + c is not negative. With Min.X at 10,
        // x = 12 gives 2 and stays, x = 7 gives -3 and goes.
        Side(new(1, 0, -clip.Min.X));
        Side(new(-1, 0, clip.Max.X));
        Side(new(0, 1, -clip.Min.Y));
        Side(new(0, -1, clip.Max.Y));
        foreach (var edge in clip.Edges ?? []) Side(edge);
        // Comes after all the cuts, since the fading strips are drawn straight away and must not
        // reach beyond another edge.
        foreach (var edge in clip.Edges ?? []) Soften(edge);
        Add();

        void Add()
        {
            // Fewer than three corners have no area; a triangle cut away entirely ends here.
            if (count >= 3) Batch2D.Add(texture, material, cut[now].AsSpan(0, count), fan.AsSpan(0, (count - 2) * 3));
        }

        // Draws what lies within a pixel of a leaning edge, fading, and leaves the rest.
        void Soften(Vector3 edge)
        {
            // The same edge one real pixel further in; this holds as long as the edge's X and Y
            // form a unit vector.
            var inner = edge with { Z = edge.Z - 1 / Density };
            // Edges along an axis stay hard, and a polygon more than a pixel away needs no fading.
            if (Math.Abs(edge.X * edge.Y) < 0.001f || IsInside(inner)) return;
            var all = count;
            cut[now].AsSpan(0, all).CopyTo(whole);
            // The edge itself has already been cut, so only the strip between the two lines
            // remains.
            Side(-inner);
            // Nothing at the edge, full colour one pixel in, evenly between.
            foreach (ref var corner in cut[now].AsSpan(0, count)) corner.Color = Mix(0, corner.Color, Math.Clamp(Distance(corner, edge) * Density, 0, 1));
            Add();
            // Brings back the polygon from before the strip was cut out; the next Side takes the
            // strip off it, so that it isn't drawn twice.
            whole.AsSpan(0, count = all).CopyTo(cut[now]);
            Side(inner);
        }

        // Points on the line count as inside, and so does a polygon without corners, which lets
        // Side leave an empty one alone.
        bool IsInside(Vector3 line)
        {
            foreach (ref var corner in cut[now].AsSpan(0, count))
                if (Distance(corner, line) < 0) return false;
            return true;
        }

        // Keeps what lies on the positive side of a line.
        void Side(Vector3 line)
        {
            if (IsInside(line)) return;
            // At least one corner is outside here and a convex outline crosses a line at most
            // twice, so the polygon grows by no more than one corner.
            var (from, to, kept) = (cut[now], cut[1 - now], 0);
            for (var i = 0; i < count; i++)
            {
                ref var p = ref from[i];
                ref var q = ref from[(i + 1) % count];
                var (dp, dq) = (Distance(p, line), Distance(q, line));
                if (dp >= 0) to[kept++] = p;
                // The signs differ, so the divisor can't be zero. Distances 3 and -1 give 0.75,
                // three quarters of the way from p to q.
                if (dp >= 0 != dq >= 0) to[kept++] = Between(p, q, dp / (dp - dq));
            }
            (count, now) = (kept, 1 - now);
        }

        static float Distance(in Vertex2D v, Vector3 line) => v.Position.X * line.X + v.Position.Y * line.Y + line.Z;

        static Vertex2D Between(in Vertex2D p, in Vertex2D q, float t) =>
            new(Vector3.Lerp(p.Position, q.Position, t), Vector2.Lerp(p.Uv, q.Uv, t), p.Color == q.Color ? p.Color : Mix(p.Color, q.Color, t));

        // Mixes the four bytes separately and rounds down: 0 and 255 at 0.5 give 127. With t from
        // 0 to 1 no byte spills into the next.
        static uint Mix(uint a, uint b, float t)
        {
            var result = 0u;
            for (var shift = 0; shift < 32; shift += 8) result |= (uint)((a >> shift & 255) * (1 - t) + (b >> shift & 255) * t) << shift;
            return result;
        }
    }
}
