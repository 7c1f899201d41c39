/*
 * Builds chains of PhysicalBone below one PhysicalBoneManager, pushes them by the manager's force
 * or by wind, and compares where the tips end with values worked out by hand. Hang first switches
 * off gravity, stiffness, frictions and radius, so a test adds back just what it examines.
 * Settings go in before Initialize, then the chain is registered with the manager, and from there
 * Loop.Step moves it in steps of a sixtieth of a second. The friction of surfaces and the force of
 * a wind zone are also asked for directly.
 */
using System.Numerics;
using Engine;

namespace Tessin.Tests;

/// <summary>A chain of bones, each a metre long, that hangs in the air and points up at rest.</summary>
public class SoftBoneTests : GameTest
{
    const float frame = 1 / 60f;

    readonly PhysicalBoneManager manager = new SceneObject("Model").AddComponent<PhysicalBoneManager>();

    /// <summary>
    /// The number counts the bones beyond the root: Hang(2) makes bone1, bone2 and bone3. The
    /// callback runs after the zeros and before Initialize, so its values win and are in place when
    /// the chain is set up.
    /// </summary>
    PhysicalBone Hang(int bones, Action<PhysicalBone>? set = null, float length = 1)
    {
        var place = new SceneObject("bone1", manager.Transform).Transform;
        var chain = place.SceneObject.AddComponent<PhysicalBone>();
        // Nothing moves it but what a test asks for.
        chain.gravity = 0;
        chain.stiffness = 0;
        chain.airFriction = 0;
        chain.radius = 0;
        chain.energyDecay = 0;
        for (var i = 2; i <= bones + 1; i++)
        {
            place = new SceneObject($"bone{i}", place).Transform;
            place.LocalPosition = new(0, length, 0);
        }
        set?.Invoke(chain);
        chain.Initialize(default);
        manager.addBoneRoot(chain);
        // Runs one frame in which no time passes, so the chain hasn't moved when the test begins.
        Loop.Step(0);
        return chain;
    }

    /// <summary>
    /// Bone 1 is the end of the first segment, the object "bone2"; the root itself stays where it
    /// hangs.
    /// </summary>
    static Vector3 Tip(PhysicalBone chain, int bone = 1) => chain.Transform.FindDeep($"bone{bone + 1}")!.Position;

    static void Steps(int count, float seconds = frame)
    {
        for (var i = 0; i < count; i++) Loop.Step(seconds);
    }

    /// <summary>Counted by hand: a push of 36 m/s² moves a tip by 10 mm in the first step; what it keeps of that comes on top.</summary>
    [Theory]
    [InlineData(0, 2, 0.02f)]
    [InlineData(1, 2, 0.03f)]
    [InlineData(1, 3, 0.06f)]
    [InlineData(0.5f, 3, 0.0425f)]
    public void Tips_keep_a_share_of_their_movement(float energyDecay, int steps, float expected)
    {
        // Going by the results, energyDecay is the share that is kept: 0 forgets the movement, 1
        // keeps it whole. With 0.5 the three steps are 10, 15 and 17.5 mm, together 42.5; with 1
        // they are 10, 20 and 30, together 60.
        var chain = Hang(1, c => c.energyDecay = energyDecay);
        manager.force = new(36, 0, 0);
        Steps(steps);
        var tip = Tip(chain);
        Assert.Equal(expected, tip.X, 0.0002f);
        // The tip moves on a circle around the root, so its distance from there must still be one
        // metre.
        Assert.Equal(1, tip.Length(), 4);
    }

    [Fact]
    public void One_long_frame_moves_a_chain_like_three_short_ones()
    {
        var (chain, other) = (Hang(1, Set), Hang(1, Set));
        manager.force = new(5, 0, 0);
        // Both chains hang below the same manager, so they take turns: one rests while the other
        // moves, and both start from the same pose.
        other.Enabled = false;
        Steps(3);
        (chain.Enabled, other.Enabled) = (false, true);
        // The small surplus keeps rounding from leaving the sum just short of three steps, which
        // would yield two.
        Loop.Step(3 * frame + 0.0001f);
        Assert.Equal(Tip(chain), Tip(other));

        static void Set(PhysicalBone c)
        {
            c.energyDecay = 0.9f;
            c.gravity = 9.8f;
            c.stiffness = 3;
            c.airFriction = 2;
        }
    }

    [Fact]
    public void A_new_model_is_first_seen_with_its_skirt_sunk()
    {
        var chain = Hang(1, c => c.energyDecay = 0.9f);
        manager.force = new(36, 0, 0);
        // Without this call a single step would move the tip by 10 mm. SetUp lets the chain run
        // ahead, and it needs the force in place before, so that it settles towards X = 1.
        manager.SetUp();
        Steps(1);
        Assert.InRange(Tip(chain).X, 0.9f, 1);
    }

    [Fact]
    public void A_frame_between_two_steps_shows_the_way_from_the_last_one()
    {
        var chain = Hang(1);
        manager.force = new(36, 0, 0);
        Steps(1, frame * 1.01f);
        Steps(1, frame * 1.01f);
        Assert.Equal(0.02f, Tip(chain).X, 3);
        // The surpluses add up to 0.01 + 0.01 + 0.48 = 0.5 of a step. No new step is due, so the
        // tip is shown halfway between the last two places, 0.01 and 0.02. The frames before had a
        // step due and showed its result in full.
        Steps(1, frame * 0.48f);
        Assert.Equal(0.015f, Tip(chain).X, 3);
    }

    [Theory]
    [InlineData(30, 200, 30)]
    [InlineData(100, 200, 100)]
    [InlineData(0, 200, 0)]
    [InlineData(60, 0, 0)]
    public void A_bone_turns_no_farther_than_its_limit(float limit, float push, float expected)
    {
        var chain = Hang(1, c => (c.rotationLimit, c.maxRotationAngle, c.airFriction) = (true, limit, 5));
        // Down and aside, so that it would end far beyond.
        manager.force = new(push, -push * 2, 0);
        Steps(300);
        // The tip is one metre from the root, so its Y is the cosine of the angle to the upright
        // rest. Rounding may carry it slightly past 1, where Acos would give NaN, hence the clamp.
        // The push of 200 aside and 400 down aims at about 153 degrees, beyond the widest limit of
        // 100.
        Assert.Equal(expected, MathF.Acos(Math.Clamp(Tip(chain).Y, -1, 1)) * 180 / MathF.PI, 0.1f);
    }

    /// <summary>A skirt would fly up in a quick turn, and hang in the air after a sudden one.</summary>
    [Fact]
    public void A_turning_body_takes_its_chains_along()
    {
        // Laid over from Y to Z, because a bone that points along Y wouldn't change its place when
        // the body turns about Y.
        var chain = Hang(1, c => c.Transform.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitX, MathF.PI / 2));
        Steps(1);
        manager.Transform.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, 2);
        Steps(1);
        var tip = Tip(chain);
        // It trails by four radians a second.
        Assert.Equal(2 - 4 * frame, MathF.Atan2(tip.X, tip.Z), 0.002f);
    }

    [Fact]
    public void Bones_may_have_limits_and_rules_of_their_own()
    {
        // Attributes go by position in the chain: the first holds bone1 still, so bone2 keeps its
        // place, and the second lets bone2 turn about Z alone, up to 20 degrees.
        var chain = Hang(2, c => c.boneAttribute = [new() { freezed = true }, new() { rotationLimit = true, rotationAxis = Vector3.UnitZ, maxRotationAngle = 20 }]);
        manager.force = new(50, -100, 50);
        Steps(200);
        Assert.Equal(new(0, 1, 0), Tip(chain));
        var way = Tip(chain, 2) - Tip(chain);
        // The force also pushes along Z, but a turn about the Z axis can't follow it.
        Assert.True(way.X > 0.2f && MathF.Abs(way.Z) < 0.001f);
        Assert.InRange(MathF.Atan2(way.X, way.Y) * 180 / MathF.PI, 15, 20.1f);
        Assert.Same(chain.boneAttribute[1], chain.getBoneAttribute("bone2"));
        Assert.False(chain.setBoneAttribute("bone9", new()));
    }

    /// <summary>The tip is blown against a shape whose middle, or end, lies on its way, and must stay outside.</summary>
    [Theory]
    [InlineData("ball")]
    [InlineData("lying capsule")]
    [InlineData("standing capsule")]
    [InlineData("short capsule")]
    [InlineData("box")]
    public void Colliders_keep_tips_out(string shape)
    {
        const float size = 0.2f, radius = 0.05f;
        // 0.6 and 0.8 make a distance of 1 from the root, so the middle lies on the very circle
        // the tip moves on. The scale of 2 doubles the colliders' measures, which is why they are
        // given at half size.
        var middle = new Vector3(0.6f, 0.8f, 0);
        var body = new SceneObject("Collider", manager.Transform);
        (body.Transform.LocalPosition, body.Transform.LocalScale) = (middle, new(2));
        if (shape == "ball") body.AddComponent<SphereCollider>().Radius = size / 2;
        else if (shape == "box") body.AddComponent<BoxCollider>().Size = new(size);
        else
        {
            var capsule = body.AddComponent<CapsuleCollider>();
            (capsule.Radius, capsule.Height, capsule.Direction) = (size / 2, shape == "short capsule" ? 0.1f : 0.6f, shape == "standing capsule" ? 1 : 2);
            // Its upper end comes to lie there.
            if (shape == "standing capsule") capsule.Center = new(0, -0.2f, 0);
        }
        manager.addGlobalCollider(body.AddComponent<PhysicalBoneCollider>());
        var chain = Hang(1, c => (c.radius, c.airFriction) = (radius, 5));
        manager.force = new(30, 0, 0);
        Steps(300);

        var off = Tip(chain) - middle;
        // For the box, the nearest point is found by clamping the offset to its half size; for the
        // round shapes it is the distance to the middle less their radius.
        var distance = shape == "box" ? Vector3.Distance(off, Vector3.Clamp(off, new(-size), new(size))) : off.Length() - size;
        Assert.InRange(distance, radius - (shape == "box" ? 0.02f : 0.002f), radius + 0.05f);
        Assert.Equal(1, Tip(chain).Length(), 4);
    }

    /// <summary>On level ground: pressed by 10, pulled aside by 3 or 8, with the frictions 0.5 at rest and 0.2 in movement.</summary>
    [Theory]
    [InlineData(3, -10, 0, -3)]
    [InlineData(8, -10, 0, -5)]
    [InlineData(8, -10, 1, -2)]
    [InlineData(8, 10, 0, 0)]
    public void Rough_surfaces_hold_what_slides(float aside, float down, float speed, float expected)
    {
        var ground = new SceneObject("Ground").AddComponent<BoxCollider>();
        ground.Material = new() { StaticFriction = 0.5f, DynamicFriction = 0.2f };
        var collider = ground.SceneObject.AddComponent<PhysicalBoneCollider>();
        // Called by hand, since no frame runs in this test.
        collider.SetUp();
        // At rest the surface holds up to 0.5 * 10 = 5: it cancels the pull of 3 whole and takes 5
        // off the pull of 8. In movement it takes 0.2 * 10 = 2. Lifted off by +10, nothing presses
        // and nothing rubs.
        Assert.Equal(expected, PhysicalBoneBase.getColliderFriction(new(0, 0.6f, 0), 1, new(aside, down, 0), speed, collider).X, 4);
    }

    [Fact]
    public void Tips_that_were_apart_stay_apart()
    {
        var chain = Hang(0);
        foreach (var x in (float[])[-0.5f, 0.5f])
        {
            var side = new SceneObject($"side{x}", chain.Transform).Transform;
            side.LocalPosition = new(x, 0, 0);
            new SceneObject($"tip{x}", side).Transform.LocalPosition = new(0, 1, 0);
        }
        // Only now it has bones.
        chain.selfCollision = true;
        chain.radius = 0.3f;
        chain.airFriction = 5;
        chain.boneAttribute = [new() { freezed = true }];
        // Hang already initialized the bare root, so the two branches and the new settings need a
        // second Initialize. The first attribute freezes the root and with it the places where
        // both sides begin.
        chain.Initialize(default);
        manager.force = new(-20, 0, 0);
        Steps(200);
        // Two radii of 0.3 ask for a distance of 0.6; the check grants 0.05 of give.
        Assert.True(Vector3.Distance(chain.Transform.FindDeep("tip-0.5")!.Position, chain.Transform.FindDeep("tip0.5")!.Position) > 0.55f);
    }

    [Fact]
    public void A_bone_without_length_stays_a_number()
    {
        var chain = Hang(2, c => (c.gravity, c.rotationLimit, c.maxRotationAngle) = (9.8f, true, 30), 0);
        manager.force = new(5, 0, 0);
        Steps(20);
        // Bones in one place have no direction, and normalizing a vector of length zero gives NaN,
        // which would spread to places and rotations. IsFinite refuses NaN as well as infinity.
        Assert.True(float.IsFinite(Tip(chain, 2).Length()) && float.IsFinite(chain.Transform.WorldRotation.X));
    }

    [Fact]
    public void Wind_blows_along_its_zone_or_out_of_its_middle()
    {
        var zone = new SceneObject("Wind").AddComponent<PhysicalBoneWindZone>();
        // Turns the zone's forward from Z to X. It isn't handed to the manager, so the chain has
        // to feel it merely because it is in the scene.
        zone.Transform.LocalEuler = new(0, 90, 0);
        var chain = Hang(1);
        Steps(30);
        Assert.True(Tip(chain).X > 0.005f);
        Assert.Equal(zone.WindForce, zone.getWindForce(manager.Transform).X, 4);

        (zone.windMode, zone.radius, zone.Transform.Position) = (PhysicalBoneWindZone.Mode.Spherical, 4, new(0, 0, 3));
        // The force fades evenly towards the radius: at distance 3 of 4 a quarter is left,
        // pointing away from the middle and so along -Z. At distance 4 it has reached zero.
        Assert.Equal(-zone.WindForce / 4, zone.getWindForce(manager.Transform).Z, 4);
        zone.Transform.Position = new(0, 0, 4);
        Assert.Equal(0, zone.getWindForce(manager.Transform).Length(), 4);
    }

    [Fact]
    public void A_chain_that_is_too_long_is_an_error()
    {
        var error = Assert.Throws<InvalidOperationException>(() =>
        {
            var chain = new SceneObject("Rope").AddComponent<PhysicalBone>();
            var place = chain.Transform;
            // 501 links go past the limit of 500 whether or not the root is counted. The message
            // ends with the root's name, so a log tells which model is at fault.
            for (var i = 0; i < 501; i++) place = new SceneObject("link", place).Transform;
            chain.Initialize(default);
        });
        Assert.Equal("Warning: The bone count can't greater than 500 :Rope", error.Message);
    }
}
