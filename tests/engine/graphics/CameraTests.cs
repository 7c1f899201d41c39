/*
 * Checks how a camera turns world points into screen points and back, how its projection can be
 * replaced, and how the main camera is chosen. Make gives the tests a camera with round numbers,
 * and Near compares with a small tolerance. The expected places belong to a screen of 720 x 1280,
 * counted from the bottom left, with the distance ahead as z.
 */
using System.Numerics;

namespace Engine.Tests;

public class CameraTests : EngineTest
{
    /// <summary>2 metres above the ground, looks towards -x, and sees 90 degrees of height.</summary>
    Camera Make()
    {
        var camera = Make<Camera>();
        camera.FieldOfView = 90;
        camera.Transform.Position = new(0, 2, 0);
        camera.Transform.LookAt(new(-1, 2, 0));
        return camera;
    }

    [Fact]
    public void Points_of_world_and_screen_lead_to_one_another()
    {
        var camera = Make();
        // 10 ahead, half the height up; to the right, seen towards -x, lies +z.
        Near(new(360, 960, 10), camera.WorldToScreen(new(-10, 7, 0)));
        Near(new(720, 640, 10), camera.WorldToScreen(new(-10, 2, 5.625f)));
        Near(new(-10, 7, 0), camera.ScreenToWorld(new(360, 960, 10)));
        Near(camera.Transform.Position, camera.ScreenToWorld(new(100, 100, 0)));
        Near(Vector3.Normalize(new(-10, 5, 0)), camera.ScreenToRay(new(360, 960)).Direction);

        (camera.Orthographic, camera.OrthographicSize) = (true, 4);
        // A size of 4 is half the height, so 4 above the camera is the top edge at any distance.
        Near(new(360, 1280, 10), camera.WorldToScreen(new(-10, 6, 0)));
        Near(new(0, 6, 0), camera.ScreenToWorld(new(360, 1280, 0)));
        Near(-Vector3.UnitX, camera.ScreenToRay(new(100, 100)).Direction);
    }

    [Fact]
    public void A_projection_of_its_own_holds_until_it_is_reset()
    {
        var camera = Make();
        // Scaling x by -1 after the projection moves the point from the right edge to the left,
        // from 720 to 0.
        camera.Projection *= Matrix4x4.CreateScale(-1, 1, 1);
        Near(new(0, 640, 10), camera.WorldToScreen(new(-10, 2, 5.625f)));
        camera.ResetProjection();
        Near(new(720, 640, 10), camera.WorldToScreen(new(-10, 2, 5.625f)));
    }

    [Fact]
    public void The_main_camera_is_an_active_one_with_the_tag()
    {
        Make();
        var main = Make();
        Assert.Null(Camera.Main);
        main.SceneObject.Tag = Camera.MainTag;
        Assert.Same(main, Camera.Main);
        main.Enabled = false;
        Assert.Null(Camera.Main);
    }

    [Fact]
    public void Without_a_window_passes_over_the_picture_are_left_out()
    {
        // The component offers a real material, so the step must pass it over without logging.
        Make().SceneObject.AddComponent<Veil>();
        Steps(1);
        Assert.Empty(Logged);
    }

    sealed class Veil : Component, IImagePass
    {
        public Material? Pass { get; } = new("SoftFocus");
    }

    static void Near(Vector3 expected, Vector3 actual) => Assert.True(Vector3.Distance(expected, actual) < 0.01f, $"{actual} is not {expected}");
}
