/*
 * Tests components that move, turn, scale, blink, scroll, blur or listen by themselves. At and
 * MainCamera make plain scene objects, the component under test is added, and Frames, Run or
 * Loop.Step lets time pass before the result is read. Several tests stop time through Time.Scale
 * and later compare with what stood before. The blur is switched off and drawn by hand, so that
 * each call to Draw can be judged by itself.
 */
using System.Numerics;
using Engine;

namespace Tessin.Tests;

public class EffectTests : ScreenTest
{
    /// <summary>
    /// The name "Thing" matters: the touch test counts it in the log.
    /// </summary>
    static Transform At(float x, float y, float z) => new SceneObject("Thing") { Transform = { Position = new(x, y, z) } }.Transform;

    static Camera MainCamera(Vector3 place) => new SceneObject("Camera") { Tag = Camera.MainTag, Transform = { Position = place } }.AddComponent<Camera>();

    [Fact]
    public void A_blink_takes_a_second_from_one_bound_to_the_other()
    {
        var image = Canvas.Surface(Color.White.WithAlpha(0));
        image.SceneObject.AddComponent<ImageAutoBlink>();
        var alphas = new List<float>();
        for (var i = 0; i < 8; i++)
        {
            Loop.Step(0.25f);
            alphas.Add(MathF.Round(image.Color.A, 2));
        }
        // Each quarter second moves the alpha by 0.2. At the top 0.8 is seen twice, because the
        // turn falls between two steps.
        Assert.Equal([0.2f, 0.4f, 0.6f, 0.8f, 0.8f, 0.6f, 0.4f, 0.2f], alphas);
    }

    [Fact]
    public void A_turning_thing_finds_back_and_a_texture_runs_with_the_time()
    {
        var thing = At(0, 0, 0);
        var rotate = thing.SceneObject.AddComponent<AutoRotate>();
        rotate.angle = new(0, 90, 0);
        Run(1);
        Assert.Equal(90, thing.Euler.Y, 1f);
        rotate.ResetRotation();
        rotate.Play = false;
        Run(1);
        Assert.Equal(0, thing.Euler.Y, 1f);

        var (first, second) = (Canvas.Surface(Color.White), Canvas.Surface(Color.White));
        // Both pictures share one material, yet only the first may scroll, so the scroller has to
        // work on a material of its own.
        second.Material = first.Material = new("Image");
        var scroll = first.SceneObject.AddComponent<ImageUVScroll>();
        (scroll.image, scroll.speedX) = (first, 0.3f);
        Run(1);
        // The offset comes from the running time and not from when the component was added, and it
        // wraps at 1: at 4 s it is 1.2, which leaves 0.2.
        Assert.Equal((float)(Time.Now * 0.3 % 1), first.Material.GetTextureOffset(Material.MainTextureName).X, 1e-4f);
        Assert.Equal(0, second.Material.GetTextureOffset(Material.MainTextureName).X);
    }

    /// <summary>
    /// At a distance of 10 each part of BaseScale is doubled, and its proportions stay. The sign
    /// takes over the camera's 30 degrees.
    /// </summary>
    [Fact]
    public void Numbers_over_fighters_look_equally_large_from_any_distance()
    {
        var camera = MainCamera(new(0, 0, -10));
        var thing = At(0, 0, 0);
        thing.SceneObject.AddComponent<DOFScaler>().BaseScale = new(1, 2, 1);
        camera.Transform.Euler = new(0, 30, 0);
        var sign = At(0, 0, 0);
        sign.SceneObject.AddComponent<TraceCameraRotation>();
        Frames(1);
        Assert.Equal((new Vector3(2, 4, 2), 30f), (thing.LocalScale, MathF.Round(sign.Euler.Y)));
    }

    [Fact]
    public void Followers_come_softly_or_at_once_and_hold_while_time_stands_still()
    {
        var (target, thing) = (At(10, 0, 0), At(0, 0, 0));
        var trace = thing.SceneObject.AddComponent<AutoTraceAtTarget>();
        trace.target = target;
        Run(0.5f);
        var x = thing.Position.X;
        Assert.InRange(x, 1, 9);
        Time.Scale = 0;
        Run(0.5f);
        Assert.Equal(x, thing.Position.X);
        Time.Scale = 1;
        Run(5);
        // The upper bound is the target itself: the follower comes close but must not run past it.
        Assert.InRange(thing.Position.X, 9.9f, 10);
        // With so small a damping the follower is on the target within one frame.
        trace.SetDamping(0.05f);
        target.Position = new(-3, 1, 0);
        Frames(1);
        Assert.Equal(target.Position, thing.Position);

        var look = At(0, 0, 0).SceneObject.AddComponent<AutoLookAtTarget>();
        (look.Target, look.freezeAxis) = (At(5, 9, 0), AutoLookAtTarget.FreezeAxis.Y);
        // With damping 0 it turns at once. The target's height of 9 is left out because the Y axis
        // is frozen, so the view stays level.
        look.SetDamping(0);
        Frames(1);
        Assert.Equal(new Vector3(1, 0, 0), Vector3.Round(look.Transform.Forward));

        look.SetDamping(1);
        look.Transform.Position = new(0.1f, 0.7f, 0.3f);
        look.Target.Position = new(77.7f, 0, 33.3f);
        // A frame without length must still leave a usable direction; dividing by its time could
        // give NaN, which would fail here. The new target lies towards about (0.92, 0, 0.39),
        // which also rounds to (1, 0, 0), so this tests for a valid direction and not for a
        // missing turn.
        Time.Scale = 0;
        Frames(1);
        Assert.Equal(new Vector3(1, 0, 0), Vector3.Round(look.Transform.Forward));
    }

    /// <summary>
    /// Each picture covers 20 points and includes its upper end: 80 still belongs to 3, 81 to 4,
    /// and 0 shares the lowest picture with 20.
    /// </summary>
    [Theory]
    [InlineData(100, 4)]
    [InlineData(81, 4)]
    [InlineData(80, 3)]
    [InlineData(21, 1)]
    [InlineData(20, 0)]
    [InlineData(0, 0)]
    public void The_battery_has_five_pictures(int level, int picture) => Assert.Equal(picture, Battery.PictureOf(level));

    [Fact]
    public void Only_a_thing_with_the_right_tag_hears_of_its_touch_and_only_where_nothing_lies_over_it()
    {
        var heard = new List<string>();
        var camera = MainCamera(new(0, 0, -5));
        var touch = camera.SceneObject.AddComponent<TouchTagEvent>();
        (touch.targetCamera, touch.targetName) = (camera, "Bell");
        touch.onHit.Add(hit => heard.Add(hit.Name));
        var bell = At(0, 0, 0).SceneObject;
        bell.AddComponent<SphereCollider>();
        // The ball is hit but has no tag yet: the hit is logged under the name "Thing" and not
        // passed on.
        TapMiddle();
        Assert.Empty(heard);
        (bell.Tag, bell.Name) = ("Bell", "The bell");
        TapMiddle();
        // The button now covers the bell, so the third tap adds neither a call nor a line in the
        // log.
        var button = Canvas.Button(Look.Primary, "鳴らす").At(Anchor.Center);
        TapMiddle();
        Assert.Equal(["The bell"], heard);
        Assert.Equal(1, CountLogged("hit: Thing"));

        static void TapMiddle()
        {
            Input.Press(new Vector2(Engine.Screen.Width, Engine.Screen.Height) / 2);
            Frames(1);
            Input.Release();
            Frames(1);
        }
    }

    [Fact]
    public void A_blurred_picture_is_drawn_anew_only_for_new_settings()
    {
        var blur = At(0, 0, 0).SceneObject.AddComponent<TextureBlur>();
        blur.Enabled = false;
        Assert.Null(blur.Draw());
        blur.SetTexture(new(512, 256));
        var first = blur.Draw()!;
        Assert.Equal((512, 256), (first.Width, first.Height));
        // Another texture of the same size and a spread moved by a hair are no reason to draw, so
        // Draw gives null. At 0.601 it draws again, into the same target.
        blur.SetTexture(new(512, 256));
        blur.blurSpread = 0.6004f;
        Assert.Null(blur.Draw());
        blur.blurSpread = 0.601f;
        Assert.Same(first, blur.Draw());
        // Even without iterations there is a picture, since the changed number counts as a new
        // setting.
        blur.iterations = 0;
        Assert.NotNull(blur.Draw());
    }
}
