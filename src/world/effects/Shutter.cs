/*
 * Builds a shutter of eight blades: a skinned model, a picture and material for each metal, an
 * opening and a closing clip, and a template that joins them to an Animator. Add is the way in and
 * writes them all to the bundle. The mesh in Add and the clips from Move both take a blade's
 * direction from Axes, so that it slides along the line it was modelled on.
 */
using System.Numerics;
using Engine;
using SkiaSharp;

namespace Tessin.World;

/// <summary>The shutter of a great lens: blades that close over the whole picture and open again. In three metals.</summary>
static class Shutter
{
    const int blades = 8;
    /// <summary>How far the blades draw back; they hide a circle of radius 1 when shut.</summary>
    const float open = 1.16f, wide = 1.25f, length = 1.5f, seconds = 0.34f;

    // Meshes without toon light show the surface's values as their colour.
    static readonly Surface white = new(1, 2, 1, 1);

    /// <summary>
    /// Move sets this event on the Close clip alone, at its last key, 0.34 seconds in, when the
    /// blades have met.
    /// </summary>
    public const string ClosedHandler = "OnShutterClosed";

    public static void Add(BundleWriter bundle, string folder)
    {
        var (skeleton, mesh) = (new Skeleton(), new MeshBuilder());
        skeleton.Add("root", null, default);
        for (var i = 0; i < blades; i++)
        {
            var joint = skeleton.Add(Blade(i), "root", default);
            // Up points away from the centre. A blade runs from 0.03 behind the centre to 1.47
            // beyond it, so shut blades leave no pinhole; drawn back by 1.16, its inner edge
            // stands at 1.13, clear of the circle.
            var (right, up) = Axes(i);
            // Each lies over one neighbour and under the other.
            mesh.Grid(1, 1, (u, v) => right * ((u - 0.5f) * 2 * wide) + up * (v * length - 0.03f) + new Vector3(0, 0, (u - 0.5f) * 0.22f), new(0, 0, 1, 1),
                (_, _, _) => Weights.One(joint), white, closed: false, flip: true);
        }
        bundle.AddFile(folder + "shutter.glb", ModelFile.Write(new(skeleton, [new("blades", mesh, new("Unlit", () => Paint(metals[0].Colors)))])));
        foreach (var (name, colors) in metals)
        {
            bundle.AddTexture($"{folder}Shutter{name}Picture", Paint(colors).ToPng());
            bundle.AddMaterial($"{folder}Shutter{name}", new("Unlit", Textures: new() { [Material.MainTextureName] = $"{folder}Shutter{name}Picture" }));
        }
        // Move looks for the name Close to place its event, and the states in Motion call the
        // clips by these names, so a rename must reach all three.
        bundle.AddController(folder + "ShutterMotion", Motion(), [Move("Open", 0, open), Move("Close", open, 0)]);
        bundle.AddTemplate(folder + "Shutter", root =>
        {
            root.AddComponent<Animator>();
            foreach (var renderer in root.GetComponentsInChildren<SkinnedMeshRenderer>())
                foreach (var material in renderer.SharedMaterials) material.TwoSided = true;
        }, folder + "shutter.glb");
    }

    /// <summary>
    /// The first metal is also the model's own. In each list the last colour is the dark one for
    /// lines, and Paint needs at least two others before it.
    /// </summary>
    static readonly (string Name, SKColor[] Colors)[] metals =
    [
        ("Silver", [new(0xF4, 0xF9, 0xFF), new(0xA9, 0xBE, 0xD4), new(0x5C, 0x76, 0x91)]),
        ("Gold", [new(0xFF, 0xF2, 0xB0), new(0xF3, 0xAD, 0x2A), new(0xA0, 0x62, 0x0C)]),
        ("Rainbow", [new(0xFF, 0x8F, 0xB8), new(0xFF, 0xD8, 0x6A), new(0x8F, 0xE6, 0xB8), new(0x7C, 0xC4, 0xFF), new(0xC5, 0x8C, 0xFF), new(0x6A, 0x3F, 0x9E)]),
    ];

    static string Blade(int i) => $"blade{i}";

    static (Vector3 Right, Vector3 Up) Axes(int i)
    {
        // The half step puts blade 0 at 22.5 degrees from straight up and the next at 67.5.
        var (s, c) = MathF.SinCos((i + 0.5f) * MathF.Tau / blades);
        return (new(c, -s, 0), new(s, c, 0));
    }

    static AnimationClip Move(string name, float from, float to) => new()
    {
        Name = name, Length = seconds,
        Tracks = [.. Enumerable.Range(0, blades).Select(i =>
        {
            // Files hold the figure's own axes, clips the engine's: x is mirrored.
            var up = Axes(i).Up * new Vector3(-1, 1, 1);
            // Fast at first, then settling: closing goes 1.16, 0.325, 0.023, 0 at 0, 0.153, 0.289
            // and 0.34 seconds.
            float[] ways = [from, from + (to - from) * 0.72f, to + (from - to) * 0.02f, to];
            float[] places = [.. ways.SelectMany(w => (float[])[up.X * w, up.Y * w, 0])];
            return new Track { Node = Blade(i), Kind = TrackKind.Position, Times = [0, seconds * 0.45f, seconds * 0.85f, seconds], Values = places };
        })],
        Events = name == "Close" ? [new(seconds, ClosedHandler)] : [],
    };

    static AnimationController Motion() => new()
    {
        Name = "ShutterMotion",
        Parameters = [new("Open", ParameterKind.Bool)],
        Layers = { new()
        {
            States =
            [
                new() { Name = "Open", Clip = "Open", Transitions = [new("Close", [new("Open", Compare.Equal)], 0)] },
                new() { Name = "Close", Clip = "Close", Transitions = [new("Open", [new("Open")], 0)] },
            ],
        } },
    };

    /// <summary>One blade: brushed metal with a bright edge, and film holes along the side.</summary>
    static SKBitmap Paint(SKColor[] colors)
    {
        var picture = new SKBitmap(512, 512);
        using var c = new SKCanvas(picture);
        var (faces, dark) = (colors[..^1], colors[^1]);
        // Two faces are laid down twice for two bright bands; the rainbow's five serve as they
        // are. The gradient ends short of the far corner, where mirroring carries on without a
        // seam.
        using var shader = SKShader.CreateLinearGradient(new(0, 0), new(512, 150), faces.Length > 2 ? faces : [faces[0], faces[1], faces[0], faces[1]], SKShaderTileMode.Mirror);
        using var fill = new SKPaint { Shader = shader };
        c.DrawPaint(fill);
        using var line = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 2, Color = dark.WithAlpha(34) };
        for (var i = 0; i < 42; i++) c.DrawLine(-20, i * 13 + 3, 532, i * 13 + 60 * (i % 3 - 1) * 0.1f, line);
        (line.Color, line.StrokeWidth) = (SKColors.White, 12);
        c.DrawLine(0, 14, 512, 14, line);
        (line.Color, line.StrokeWidth) = (dark, 9);
        // Drawn after the white line, which covers y 8 to 20, this one reaches 8.5 and leaves no
        // gap.
        c.DrawLine(0, 4, 512, 4, line);
        c.DrawLine(508, 0, 508, 512, line);
        using var star = new SKPaint { IsAntialias = true, Color = SKColors.White.WithAlpha(190) };
        foreach (var (x, y, r) in (ReadOnlySpan<(float, float, float)>)[(330, 150, 26), (390, 230, 15), (300, 250, 11)])
        {
            using var path = new SKPathBuilder();
            // Corners alternate between r and 0.3 r, which gives four points: for r 26 the inner
            // corners lie at 7.8.
            for (var i = 0; i < 8; i++)
            {
                var (s, k) = MathF.SinCos(i * MathF.Tau / 8);
                var far = i % 2 == 0 ? r : r * 0.30f;
                if (i == 0) path.MoveTo(x + s * far, y - k * far);
                else path.LineTo(x + s * far, y - k * far);
            }
            path.Close();
            using var drawn = path.Snapshot();
            c.DrawPath(drawn, star);
        }
        return picture;
    }
}
