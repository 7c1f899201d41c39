/*
 * Drives the camera's gestures with simulated fingers and reads the outcome from two transforms:
 * one finger turns and tilts the root, two move the camera itself nearer, farther or sideways. The
 * constructor leaves the camera inactive, so a test calls Wake before it uses Fingers. Fingers
 * leaves them pressed, and Lift must end a gesture before a new one can begin.
 */
using System.Numerics;
using Engine;

namespace Tessin.Tests;

public class TouchCameraTests : CoreTest
{
    sealed class TestCamera : AbstractCameraController
    {
        /// <summary>
        /// Asks for both gestures in each frame; which of them applies is left to the base class.
        /// </summary>
        protected override void Update()
        {
            if (!GestureEnable) return;
            OneFingerGesture();
            TwoFingerGesture();
        }
    }

    const float distance = 4;

    readonly Transform root;
    readonly TestCamera camera;

    public TouchCameraTests()
    {
        root = new SceneObject("Root").Transform;
        // Inactive until Wake, so that the root and the configuration are set before the camera's
        // first frame.
        var place = new SceneObject("Camera", root) { Active = false };
        place.AddComponent<Camera>().FieldOfView = 40;
        camera = place.AddComponent<TestCamera>();
        camera.cameraRootTransform = root;
        place.Transform.LocalPosition = new(0, 0, -distance);
    }

    void Wake(bool released = true)
    {
        // The tilt's limits depend on this setting, as the cases with 9 and -9 below show.
        ApplicationComponentManager.Get<SystemConfigurations>().Save(new SystemConfiguration { ApplicationVersionReleased = released });
        camera.SceneObject.Active = true;
    }

    Vector3 Place => camera.Transform.LocalPosition;

    /// <summary>Each finger's places, frame by frame.</summary>
    static void Fingers(params (Vector2 From, Vector2 Step)[] fingers)
    {
        // The press is frame 0 and 39 moves follow, so a finger travels 39 times its step.
        for (var frame = 0; frame < 40; frame++)
        {
            for (var i = 0; i < fingers.Length; i++)
            {
                var at = fingers[i].From + fingers[i].Step * frame;
                if (frame == 0) Input.Press(at, i);
                else Input.Move(at, i);
            }
            Loop.Step(1 / 60f);
        }
    }

    static void Lift(int finger)
    {
        // Frames must pass before the next press, so that the camera sees that this finger is
        // gone.
        Input.Release(finger);
        Loop.Step(1 / 60f);
        Loop.Step(1 / 60f);
    }

    [Theory]
    [InlineData(1, 0, true, 0, 0)]
    [InlineData(1.5f, 0, true, 0, 9.945f)]
    [InlineData(-2, 0, true, 0, 346.74f)]
    [InlineData(0, 4, true, 333.48f, 0)]
    [InlineData(0, 9, true, 315, 0)]
    [InlineData(0, 9, false, 345, 0)]
    [InlineData(0, -9, false, 45, 0)]
    public void One_finger_turns_and_tilts(float x, float y, bool released, float tilt, float turn)
    {
        // A pixel is 0.17 degrees: 39 × 1.5 = 58.5 pixels turn by 9.945, and 39 × -2 = -78 by
        // -13.26, which reads as 346.74. The 39 pixels of the first case are too little to turn.
        // Upwards, 156 pixels tilt by 26.52, while 351 would give 59.67 and stop at 45, or at 15
        // if not released.
        Wake(released);
        Fingers((new(300, 300), new(x, y)));
        var euler = root.Euler;
        Assert.Equal((tilt, turn), ((float)Math.Round(euler.X, 2), (float)Math.Round(euler.Y, 3)));
    }

    [Fact]
    public void Two_fingers_zoom_or_shift_until_one_is_lifted()
    {
        Wake();
        var (left, right) = (new Vector2(300, 600), new Vector2(310, 600));
        // The gap grows from 10 to 478 pixels, and the camera ends at a quarter of its first
        // distance.
        Fingers((left, new(-6, 0)), (right, new(6, 0)));
        Assert.Equal(camera.GetPositionZ(400, 0), Place.Z, 1e-4f);
        Assert.Equal(-distance / 4, Place.Z, 1e-4f);
        // Still the same gesture.
        var before = Place;
        // The fingers now go side by side, 600 pixels apart, which would shift the camera if a
        // zoom hadn't begun.
        for (var i = 1; i < 10; i++)
        {
            Input.Move(new(100 + i * 5, 600), 0);
            Input.Move(new(700 + i * 5, 600), 1);
            Loop.Step(1 / 60f);
        }
        Assert.Equal(before, Place);
        Lift(0);
        // The other finger turns from where it is.
        Assert.Equal(0, root.Euler.Y);
        Input.Move(new(755, 600), 1);
        Loop.Step(1 / 60f);
        // From 745 to 755 are 10 pixels, so 1.7 degrees. Measured from its first press at 310 it
        // would be far more.
        Assert.Equal(1.7f, root.Euler.Y, 0.01f);
        Lift(1);

        for (var i = 0; i < 3; i++)
        {
            // Each pinch closes the gap from 700 to 76 pixels, and lifting both fingers lets the
            // next one start afresh.
            Fingers((new(0, 600), new(8, 0)), (new(700, 600), new(-8, 0)));
            Lift(0);
            Lift(1);
        }
        Assert.Equal(camera.GetPositionZ(70, 0), Place.Z, 1e-4f);

        Fingers((left, new(-400, 0)), (right, new(-400, 0)));
        // The shift has a limit that shrinks with the distance: 0.55 at the first distance of 4,
        // half of that at 2. Fingers that go left move the camera right.
        Assert.Equal(0.55f * Place.Z / -distance, Place.X, 1e-4f);
    }

    [Fact]
    public void It_rests_while_it_is_told_to()
    {
        Wake();
        camera.GestureEnable = false;
        Fingers((new(300, 300), new(9, 9)));
        Assert.Equal(Vector3.Zero, root.Euler);
    }
}
