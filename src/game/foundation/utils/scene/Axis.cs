/*
 * Picks the unit vector for an axis in the transform's own space and has the transform turn it
 * into a world direction.
 */
using System.Numerics;
using Engine;

namespace Tessin;

/// <summary>The directions of a transform's own axes in the world.</summary>
public static class Axis
{
    public enum Type { X, Y, Z, ReverseX, ReverseY, ReverseZ }

    public static readonly Vector3 ReverseXVector = -Vector3.UnitX, ReverseYVector = -Vector3.UnitY, ReverseZVector = -Vector3.UnitZ;

    /// <summary>
    /// A value outside the enum, such as `(Type)6`, throws instead of falling back to some axis.
    /// </summary>
    public static Vector3 GetAxis(this Transform transform, Type axis) => transform.DirectionToWorld(axis switch
    {
        Type.X => Vector3.UnitX,
        Type.Y => Vector3.UnitY,
        Type.Z => Vector3.UnitZ,
        Type.ReverseX => ReverseXVector,
        Type.ReverseY => ReverseYVector,
        Type.ReverseZ => ReverseZVector,
        _ => throw new InvalidOperationException("unsupported axis"),
    });
}
