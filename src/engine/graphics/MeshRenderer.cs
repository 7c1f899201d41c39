using System.Numerics;

namespace Engine;

/// <summary>Shows a mesh in the place of its object.</summary>
public class MeshRenderer : Renderer
{
    private protected Vector4[] places = new Vector4[3];
    int placed = -1;

    public Mesh? Mesh { get; set; }

    /// <summary>True while it stands mirrored in the world.</summary>
    internal bool IsMirrored => Transform.Matrix.GetDeterminant() < 0;

    internal override (Vector3 Center, float Radius) Reach()
    {
        var (center, radius) = Mesh?.Bounds ?? default;
        var size = Vector3.Abs(Transform.WorldScale);
        return (Transform.ToWorld(center), radius * Math.Max(size.X, Math.Max(size.Y, size.Z)));
    }

    internal void SetPlace(GpuProgram program, Vector3 eye)
    {
        if (placed != Picture.Frame) FindPlaces();
        placed = Picture.Frame;
        program.SetBones(places);
        program.SetFloor(Floor);
        if (program.HasEyes) program.SetEyes(AtRest(eye), Gaze);
    }

    /// <summary>The height of the ground under the figure, which takes some of its light.</summary>
    private protected virtual float Floor => -1000;

    private protected virtual void FindPlaces() => Store(Transform.Matrix, 0);

    /// <summary>How far the left and the right eye look aside, in shares of the face's picture.</summary>
    private protected virtual Vector4 Gaze => default;

    /// <summary>A point of the world where it would be if the first vertex's bone were at rest.</summary>
    private protected virtual Vector3 AtRest(Vector3 point) => Transform.ToLocal(point);

    internal virtual GpuMesh Upload() => Mesh!.Upload();

    private protected void Store(in Matrix4x4 m, int bone)
    {
        places[bone * 3] = new(m.M11, m.M21, m.M31, m.M41);
        places[bone * 3 + 1] = new(m.M12, m.M22, m.M32, m.M42);
        places[bone * 3 + 2] = new(m.M13, m.M23, m.M33, m.M43);
    }
}
