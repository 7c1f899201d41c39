using System.Numerics;

namespace Tessin;

/// The axis along which a bone points from its joint to the next, in its own space.
public enum AxisEnum { x, xReverse, y, yReverse, z, zReverse }

/// What one bone of a chain does differently from the others.
public sealed class BoneAttribute
{
    /// Keeps the pose of the animation; the bones below swing on.
    public bool freezed;

    /// Its own gravity, mass, stiffness and air friction instead of the chain's.
    public bool useIndividualAttribute;
    public float gravity = 9.8f, mass = 1, stiffness = 20, airFriction = 5;

    public bool useIndividualRadius;
    public float radius = 0.1f;

    /// Its own limits, whatever the chain has. The axis counts in the space of the chain's first bone.
    public bool rotationLimit;
    public Vector3 rotationAxis;
    public float maxRotationAngle = 180;
}
