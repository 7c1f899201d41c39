/*
 * Converts between quaternions and Euler angles, and builds rotations from an axis or from
 * directions. Look falls back on Between when up gives it no sideways axis. Vectors too short to
 * normalise give the identity rather than NaN. ToEuler and Angle expect unit quaternions.
 */
using System.Numerics;

namespace Engine;

/// <summary>Rotations as the game counts them: degrees, turned about z first, then x, then y.</summary>
public static class Rotation
{
    const float degree = MathF.PI / 180;

    public static Quaternion FromEuler(Vector3 degrees) =>
        Quaternion.CreateFromYawPitchRoll(degrees.Y * degree, degrees.X * degree, degrees.Z * degree);

    /// <summary>Each angle from 0 up to 360.</summary>
    public static Vector3 ToEuler(this Quaternion q)
    {
        var sine = 2 * (q.W * q.X - q.Y * q.Z);
        float x, y, z;
        // Within about 0.26 degrees of x = 90 or -90, y and z turn about the same line. y takes
        // the whole turn: (90, 30, 10) comes back as (90, 20, 0). This also keeps a sine rounded
        // above 1 out of Asin.
        if (MathF.Abs(sine) > 0.99999f)
        {
            x = MathF.CopySign(MathF.PI / 2, sine);
            y = 2 * MathF.Atan2(q.Y, q.W);
            z = 0;
        }
        else
        {
            x = MathF.Asin(sine);
            y = MathF.Atan2(2 * (q.W * q.Y + q.X * q.Z), 1 - 2 * (q.X * q.X + q.Y * q.Y));
            z = MathF.Atan2(2 * (q.W * q.Z + q.X * q.Y), 1 - 2 * (q.X * q.X + q.Z * q.Z));
        }
        return new(Turn(x), Turn(y), Turn(z));

        static float Turn(float radians)
        {
            var degrees = radians / degree;
            return degrees < 0 ? degrees + 360 : degrees;
        }
    }

    /// <summary>About an axis, in degrees.</summary>
    public static Quaternion About(Vector3 axis, float degrees) =>
        axis.LengthSquared() < 1e-12f ? Quaternion.Identity : Quaternion.CreateFromAxisAngle(Vector3.Normalize(axis), degrees * degree);

    /// <summary>Turns forward (+z) into a direction, with the top towards up.</summary>
    public static Quaternion Look(Vector3 direction, Vector3 up)
    {
        if (direction.LengthSquared() < 1e-12f) return Quaternion.Identity;
        var z = Vector3.Normalize(direction);
        var x = Vector3.Cross(up, z);
        // With up zero or parallel to the direction, the top is left to the shortest turn.
        if (x.LengthSquared() < 1e-8f) return Between(Vector3.UnitZ, z);
        x = Vector3.Normalize(x);
        var y = Vector3.Cross(z, x);
        return Quaternion.CreateFromRotationMatrix(new(x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, 0, 0, 0, 1));
    }

    /// <summary>The shortest turn of one direction into another.</summary>
    public static Quaternion Between(Vector3 from, Vector3 to)
    {
        if (from.LengthSquared() < 1e-12f || to.LengthSquared() < 1e-12f) return Quaternion.Identity;
        from = Vector3.Normalize(from);
        to = Vector3.Normalize(to);
        var dot = Vector3.Dot(from, to);
        // Opposite directions have no usable cross product, so any perpendicular axis serves;
        // UnitY steps in when from lies along x.
        if (dot < -0.999999f)
        {
            var side = Vector3.Cross(Vector3.UnitX, from);
            if (side.LengthSquared() < 1e-6f) side = Vector3.Cross(Vector3.UnitY, from);
            return Quaternion.CreateFromAxisAngle(Vector3.Normalize(side), MathF.PI);
        }
        var axis = Vector3.Cross(from, to);
        // Normalising halves the angle as a quaternion needs: at 90 degrees, axis length 1 and w 1
        // both become 0.707.
        return Quaternion.Normalize(new(axis, 1 + dot));
    }

    /// <summary>The size of the turn between two rotations, in degrees.</summary>
    public static float Angle(Quaternion a, Quaternion b)
    {
        // q and -q are the same rotation, hence the absolute value; the cap keeps Acos from
        // returning NaN. Turns below about 0.16 degrees count as 0.
        var dot = MathF.Min(MathF.Abs(Quaternion.Dot(a, b)), 1);
        return dot > 0.999999f ? 0 : MathF.Acos(dot) * 2 / degree;
    }
}
