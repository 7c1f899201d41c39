using System.Numerics;

namespace Tessin;

/// <summary>The axis along which a bone points from its joint to the next, in its own space.</summary>
public enum AxisEnum { x, xReverse, y, yReverse, z, zReverse }

/// <summary>What one bone of a chain does differently from the others.</summary>
public sealed class BoneAttribute
{
    /// <summary>Keeps the pose of the animation; the bones below swing on.</summary>
    public bool freezed;

    /// <summary>Its own gravity, mass, stiffness and air friction instead of the chain's.</summary>
    public bool useIndividualAttribute;
    public float gravity = 9.8f, mass = 1, stiffness = 20, airFriction = 5;

    public bool useIndividualRadius;
    public float radius = 0.1f;

    /// <summary>Its own limits, whatever the chain has. The axis counts in the space of the chain's first bone.</summary>
    public bool rotationLimit;
    public Vector3 rotationAxis;
    public float maxRotationAngle = 180;
}
