/*
 * Finds where a ray first meets skinned meshes in their current pose. Add collects renderers with
 * their corner indices; Hit poses the corners with the renderer's bone matrices, skips triangles
 * too far from the ray and hands the rest to HitTriangle. Distances count in lengths of the
 * direction vector, and NaN means no hit.
 */
using System.Numerics;

namespace Engine;

/// <summary>A part of a figure, which rays meet exactly where it is seen.</summary>
public sealed class SkinCollider : Collider
{
    /// <summary>No triangle reaches farther.</summary>
    const float longestEdge = 0.2f;

    readonly List<(SkinnedMeshRenderer Renderer, ushort[] Corners)> pieces = [];

    /// <summary>Triangles of a mesh, three corners each.</summary>
    public void Add(SkinnedMeshRenderer renderer, ushort[] corners) => pieces.Add((renderer, corners));

    private protected override float Hit(Vector3 from, Vector3 along)
    {
        // NaN makes every comparison false, so the first hit passes the negated test below, while
        // a miss, itself NaN, fails at distance >= 0.
        var nearest = float.NaN;
        foreach (var (renderer, corners) in pieces)
        {
            if (!renderer.IsActiveAndEnabled) continue;
            var (mesh, places) = (renderer.Mesh!, renderer.Places(Transform.InverseMatrix));
            for (var i = 0; i < corners.Length; i += 3)
            {
                var first = Corner(corners[i]);
                // Compares the first corner's distance from the ray's line with longestEdge,
                // squared to spare a root. Skipping loses no hit only while no triangle has a
                // longer edge.
                if (Vector3.Cross(first - from, along).LengthSquared() > longestEdge * longestEdge * along.LengthSquared()) continue;
                var distance = HitTriangle(from, along, first, Corner(corners[i + 1]), Corner(corners[i + 2]));
                if (distance >= 0 && !(distance > nearest)) nearest = distance;
            }

            Vector3 Corner(int vertex)
            {
                var (point, bones) = (mesh.Positions[vertex], mesh.BoneWeights[vertex]);
                var place = Vector3.Transform(point, places[bones.Bone0]) * bones.Weights.X;
                if (bones.Weights.Y > 0) place += Vector3.Transform(point, places[bones.Bone1]) * bones.Weights.Y;
                if (bones.Weights.Z > 0) place += Vector3.Transform(point, places[bones.Bone2]) * bones.Weights.Z;
                if (bones.Weights.W > 0) place += Vector3.Transform(point, places[bones.Bone3]) * bones.Weights.W;
                return place;
            }
        }
        return nearest;
    }

    /// <summary>From either side.</summary>
    static float HitTriangle(Vector3 from, Vector3 along, Vector3 a, Vector3 b, Vector3 c)
    {
        Vector3 one = b - a, other = c - a, across = Vector3.Cross(along, other), way = from - a, turn = Vector3.Cross(way, one);
        var size = Vector3.Dot(one, across);
        float u = Vector3.Dot(way, across) / size, v = Vector3.Dot(along, turn) / size;
        // A ray parallel to the triangle makes size 0, so u and v turn infinite or NaN and it ends
        // as a miss.
        return u >= 0 && v >= 0 && u + v <= 1 ? Vector3.Dot(other, turn) / size : float.NaN;
    }
}
