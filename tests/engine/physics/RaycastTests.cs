/*
 * Checks where rays meet colliders and which collider a scene-wide raycast picks. The At helper
 * places and scales a collider, and the shared ray runs from the origin along +Z, so an expected
 * distance is simply the Z of the front surface.
 */
using System.Numerics;

namespace Engine.Tests;

public class RaycastTests : EngineTest
{
    static readonly Ray ahead = new(Vector3.Zero, Vector3.UnitZ);

    static T At<T>(float x, float y, float z, float scale = 1) where T : Collider, new()
    {
        var collider = Make<T>();
        (collider.Transform.LocalPosition, collider.Transform.LocalScale) = (new(x, y, z), new(scale));
        return collider;
    }

    [Fact]
    public void Rays_meet_surfaces_where_they_are()
    {
        // The unscaled radius of 0.5 grows with the scale to 2, so the front lies at 10 - 2 = 8.
        Assert.Equal(8f, At<SphereCollider>(0, 0, 10, 4).Hit(ahead)!.Value, 4);
        Assert.Equal(9f, At<BoxCollider>(0.9f, 0, 10, 2).Hit(ahead)!.Value, 4);
        Assert.Null(At<BoxCollider>(1.1f, 0, 10, 2).Hit(ahead));
        Assert.Null(At<SphereCollider>(0, 0, -10).Hit(ahead));
        // The ray starts inside this sphere, which counts as a miss.
        Assert.Null(At<SphereCollider>(0, 0, 0.2f).Hit(ahead));

        // Height 2, radius 0.5: a tube with round ends.
        Assert.Equal(9.5f, At<CapsuleCollider>(0, 0.4f, 10).Hit(ahead)!.Value, 4);
        // At 0.8 the ray passes 0.3 beyond the tube's end at 0.5 and meets the round cap,
        // sqrt(0.25 - 0.09) = 0.4 before its centre.
        Assert.Equal(10 - MathF.Sqrt(0.25f - 0.09f), At<CapsuleCollider>(0, 0.8f, 10).Hit(ahead)!.Value, 4);
        Assert.Null(At<CapsuleCollider>(0, 1.01f, 10).Hit(ahead));
        var lying = At<CapsuleCollider>(0, 0, 10);
        // Direction 2 lays the length along Z, so half the height comes off: 10 - 1 = 9. The turn
        // about X then stands it up again.
        lying.Direction = 2;
        Assert.Equal(9f, lying.Hit(ahead)!.Value, 4);
        lying.Transform.LocalEuler = new(90, 0, 0);
        Assert.Equal(9.5f, lying.Hit(ahead)!.Value, 4);
    }

    [Fact]
    public void The_nearest_one_counts_that_may_be_hit()
    {
        var (far, near, ignored) = (At<BoxCollider>(0, 0, 10), At<SphereCollider>(0, 0, 5), At<SphereCollider>(0, 0, 2));
        ignored.SceneObject.Layer = Physics.IgnoreRaycastLayer;
        Assert.Equal((near, new Vector3(0, 0, 4.5f)), (Physics.Raycast(ahead)!.Value.Collider, Physics.Raycast(ahead)!.Value.Point));
        near.Enabled = false;
        Assert.Same(far, Physics.Raycast(ahead)!.Value.Collider);
        // The box's front is at 9.5, beyond the limit of 9.
        Assert.Null(Physics.Raycast(ahead, 9));
    }
}
