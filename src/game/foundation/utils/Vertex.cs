using System.Numerics;

namespace Tessin;

/// <summary>A place relative to something; the rotation in degrees.</summary>
public sealed class Vertex
{
    public Vector3 position;
    public Vector3 rotation;
    public Vector3 scale = Vector3.One;
}
