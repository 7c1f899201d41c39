/*
 * Collects lines from other components and turns them in LateUpdate into one mesh of coloured
 * bands, then empties the list, so a line must be asked for again in each frame to stay. A second
 * camera copies the main one's place and view, draws just this layer, and clears only the depth,
 * which puts the lines over the picture.
 */
using System.Numerics;
using Engine;

namespace Tessin;

/// <summary>Lines that show developers what has no looks of its own. They lie over everything that the main camera sees.</summary>
sealed class Guides : Behaviour
{
    const int layer = 30;
    const float thickness = 0.0025f;

    readonly List<(Vector3 From, Vector3 To, Color Color)> lines = [];
    readonly Mesh mesh = new();
    Camera eye = null!;

    public void Line(Vector3 from, Vector3 to, Color color) => lines.Add((from, to, color));

    protected override void Awake()
    {
        SceneObject.Layer = layer;
        var renderer = SceneObject.AddComponent<MeshRenderer>();
        (renderer.Mesh, renderer.SharedMaterials) = (mesh, [new("Unlit") { TwoSided = true }]);
        eye = new SceneObject("GuideCamera", Transform).AddComponent<Camera>();
        (eye.Depth, eye.Clear, eye.LayerMask) = (1, ClearMode.Depth, 1 << layer);
    }

    /// <summary>What was asked for since the last frame, as narrow bands that face the camera.</summary>
    protected override void LateUpdate()
    {
        if (Camera.Main is not { } main) return;
        (eye.Transform.Position, eye.Transform.WorldRotation) = (main.Transform.Position, main.Transform.WorldRotation);
        (eye.FieldOfView, eye.Near, eye.Far) = (main.FieldOfView, main.Near, main.Far);
        mesh.Positions = [.. lines.SelectMany(line =>
        {
            var side = Vector3.Cross(line.To - line.From, main.Transform.Position - line.From);
            // A line without length, or one that points at the camera, has a cross product near
            // zero, which can't be normalized; the X axis takes its place.
            side = side.LengthSquared() < 1e-12f ? Vector3.UnitX * thickness : Vector3.Normalize(side) * thickness;
            return (Vector3[])[line.From - side, line.From + side, line.To + side, line.To - side];
        })];
        mesh.Colors = [.. lines.SelectMany(line => Enumerable.Repeat(Pack(line.Color), 4))];
        // Two triangles for each band of four corners: band 2 gives 8, 9, 10 and 8, 10, 11.
        mesh.SubMeshes = [[.. Enumerable.Range(0, lines.Count).SelectMany(i => ((int[])[0, 1, 2, 0, 2, 3]).Select(corner => (ushort)(i * 4 + corner)))]];
        mesh.Changed();
        lines.Clear();
    }

    /// <summary>
    /// Red is the lowest byte and alpha is full: pure red becomes 0xFF0000FF.
    /// </summary>
    static uint Pack(Color color) => (uint)(color.R * 255) | (uint)(color.G * 255) << 8 | (uint)(color.B * 255) << 16 | 0xFF000000;
}
