using System.Numerics;

namespace Tessin;

/// A place relative to something; the rotation in degrees.
public sealed class Vertex
{
    public Vector3 position;
    public Vector3 rotation;
    public Vector3 scale = Vector3.One;
}
