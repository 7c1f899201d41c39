/*
 * Checks which element a touch reaches and when it becomes a click. Buttons from MakeButton write
 * their names into one shared list, so the list tells what was clicked and in which order. The
 * tests cover stacking, groups, locks, masks, turned elements, several fingers and canvases seen
 * through cameras. Places are in canvas units from the middle, which Pixel turns into screen
 * pixels.
 */
using System.Numerics;

namespace Engine.Tests;

public class PointerTests : UiTest
{
    readonly List<string> heard = [];

    /// <summary>
    /// Places are relative to the middle of the parent, so a button on a panel or another canvas
    /// moves with it.
    /// </summary>
    Button MakeButton(float x, float y, string name, Widget? on = null)
    {
        var image = Put<Image>(x, y, 200, 100, on);
        var button = image.SceneObject.AddComponent<Button>();
        button.Clicked.Add(() => heard.Add(name));
        return button;
    }

    [Fact]
    public void A_click_runs_wired_listeners_first_and_all_of_them()
    {
        var button = MakeButton(0, 0, "code");
        // MakeButton has already added its listener, yet the wired one comes first. Switching the
        // button off halfway doesn't stop the listeners still to come; it only makes the second
        // tap count for nothing.
        button.Clicked.Wire(() =>
        {
            heard.Add("wired");
            button.Interactable = false;
        });
        Tap(0, 0);
        Tap(0, 0);
        Assert.Equal(["wired", "code"], heard);
    }

    [Fact]
    public void What_lies_on_top_takes_the_touch_unless_it_lets_it_through()
    {
        MakeButton(0, 0, "below");
        var cover = Put<Image>(0, 0, 1080, 1920);
        Tap(0, 0);
        Assert.Empty(heard);
        var group = cover.SceneObject.AddComponent<CanvasGroup>();
        group.BlocksTouches = false;
        Tap(0, 0);
        group.BlocksTouches = true;
        cover.TakesTouches = false;
        Tap(0, 0);
        cover.TakesTouches = true;
        // The cover now takes touches on the left half only, so the tap at -50 is swallowed and
        // the one at 50 reaches the button.
        cover.SceneObject.AddComponent<LeftHalf>();
        Tap(-50, 0);
        Tap(50, 0);
        Assert.Equal(["below", "below", "below"], heard);
    }

    class LeftHalf : Component, IHitFilter
    {
        /// <summary>
        /// The point is in pixels, and 360 is the middle of a screen 720 wide.
        /// </summary>
        public bool IsHit(Vector2 screenPoint, Camera? camera) => screenPoint.X < 360;
    }

    [Fact]
    public void A_group_switches_its_buttons_off_and_a_lock_leaves_the_own_switch_alone()
    {
        var panel = Put<Image>(0, 0, 500, 500);
        var group = panel.SceneObject.AddComponent<CanvasGroup>();
        var button = MakeButton(0, 0, "tap", panel);
        group.Interactable = false;
        Tap(0, 0);
        // The group stops the click but leaves the button's own state as it was.
        Assert.Equal(SelectState.Normal, button.State);
        group.Interactable = true;
        button.Locked = true;
        Tap(0, 0);
        Assert.Empty(heard);
        Assert.True(button.Interactable);
        button.Locked = false;
        Tap(0, 0);
        Assert.Single(heard);
    }

    [Fact]
    public void A_finger_that_leaves_or_lifts_elsewhere_is_no_click()
    {
        var ear = MakeButton(0, 0, "click").SceneObject.AddComponent<Ear>();
        Press(0, 0);
        // The button ends at 100. It still hears the lifting, because the press began on it, but
        // no click follows.
        Move(300, 0);
        Release();
        Assert.Empty(heard);
        Assert.Equal(["down", "exit", "up"], ear.Heard);
    }

    class Ear : Behaviour, IPointerDown, IPointerUp, IPointerExit
    {
        public readonly List<string> Heard = [];
        public void OnPointerDown(PointerEvent e) => Heard.Add("down");
        public void OnPointerUp(PointerEvent e) => Heard.Add("up");
        public void OnPointerExit(PointerEvent e) => Heard.Add("exit");
    }

    [Fact]
    public void Two_fingers_that_come_together_press_nothing()
    {
        MakeButton(0, 0, "tap");
        Input.Press(Pixel(-50, 0), 1);
        // Both fingers lie on the same button and go down before the frame runs, so the frame sees
        // them together.
        Input.Press(Pixel(50, 0), 2);
        Steps(1);
        Input.Release(1);
        Input.Release(2);
        Steps(1);
        Assert.Empty(heard);
    }

    [Fact]
    public void Masks_cut_touches_off()
    {
        var window = Put<Mask>(0, 0, 200, 200);
        // Inside the window this button reaches from 0 to 200, but the window ends at 100: 90 is
        // hit and 150 is cut off.
        MakeButton(100, 0, "inside", window);
        Tap(90, 0);
        Tap(150, 0);
        window.Radius = 100;
        // Within the square and the button, but about 102.5 from the middle and so outside the
        // rounded corner of radius 100.
        Tap(90, 49);
        Assert.Single(heard);
    }

    [Fact]
    public void A_turned_and_scaled_element_is_hit_where_it_is_seen()
    {
        var button = MakeButton(0, 0, "tap");
        // Turned and doubled, the button covers 200 across and 400 upwards, so (150, 0) lies
        // beside it and (0, 150) on it.
        button.Transform.LocalEuler = new(0, 0, 90);
        button.Transform.LocalScale = new(2);
        Tap(150, 0);
        Tap(0, 150);
        Assert.Single(heard);
    }

    [Fact]
    public void Canvases_of_cameras_lie_below_the_overlay_and_are_hit_through_their_cameras()
    {
        var camera = Make<Camera>("eye");
        // Moved and turned, so that the canvas has to follow its camera to be hit at the same
        // place.
        camera.Transform.Position = new(50, 20, -30);
        camera.Transform.LocalEuler = new(10, 40, 0);
        var canvas = new SceneObject("far", rect: true).AddComponent<Canvas>();
        (canvas.Kind, canvas.Camera) = (CanvasKind.Camera, camera);
        MakeButton(200, 300, "far", canvas);
        Tap(200, 300);
        Assert.Equal(["far"], heard);
        // The canvas fills the camera's view in the same units as the overlay: 740 / 1080 across
        // and 1260 / 1920 up.
        var seen = camera.WorldToViewport(canvas.Rect.ToWorld(new(200, 300, 0)));
        Assert.Equal((200f + 540) / 1080, seen.X, 3);
        Assert.Equal((300f + 960) / 1920, seen.Y, 3);
        MakeButton(200, 300, "near");
        Tap(200, 300);
        Assert.Equal(["far", "near"], heard);
        // The overlay counts as distance 0 and comes first; the other canvas stands 10 before its
        // camera.
        Assert.Equal([0f, 10f], Canvases.Cast(Pixel(200, 300)).Select(h => MathF.Round(h.Distance)));
        // What its camera doesn't show can't be touched.
        camera.Enabled = false;
        Assert.Single(Canvases.Cast(Pixel(200, 300)));
    }

    [Fact]
    public void Of_canvases_in_the_scene_the_nearest_lies_on_top()
    {
        Make<Camera>("eye").SceneObject.Tag = Camera.MainTag;
        // The near canvas is made first, so a later canvas doesn't win by its order. At a scale of
        // 0.01 a button is 2 by 1 in the scene.
        foreach (var (name, ahead) in new[] { ("near", 5f), ("far", 10f) })
        {
            var canvas = new SceneObject(name, rect: true).AddComponent<Canvas>();
            (canvas.Kind, canvas.Rect.Position, canvas.Rect.LocalScale) = (CanvasKind.World, new(0, 0, ahead), new(0.01f));
            MakeButton(0, 0, name, canvas);
        }
        Tap(0, 0);
        Assert.Equal(["near"], heard);
    }
}
