/*
 * Drives a path player and a camera rig through simulated time and compares where things stand
 * with what their callbacks report. Run lets the given seconds go by, so movement started by a
 * call shows after the next Run. Handlers write into lists that are read once the time is over,
 * which checks the order of events as well as their number. xUnit creates a new instance for each
 * test case, so the scenes built in the constructors are not shared.
 */
using System.Numerics;
using Engine;
using static Tessin.TweenPathPlayer.InitType;

namespace Tessin.Tests;

public class PathTests : CoreTest
{
    readonly SceneObject walker = new("Walker");
    readonly TweenPathPlayer player;
    readonly List<string> heard = [];

    public PathTests()
    {
        player = walker.AddComponent<TweenPathPlayer>();
        var path = walker.AddComponent<PointPath>();
        (path.Name, path.Points) = ("Way", [new(1, 0, 0), new(5, 0, 0)]);
        // The position is read inside the handler, so "stands at 1" proves that the walker is put
        // on the first point before the handler is called.
        player.OnStandByHandler.Add(o => heard.Add($"{o.Name} stands at {o.Transform.LocalPosition.X}"));
        player.OnFinishHandler.Add(o => heard.Add($"{o.Name} is there"));
    }

    [Fact]
    public void One_movement_at_a_time_and_none_without_a_path()
    {
        // No path has this name, so nothing is heard, and the player stays free for the next call.
        player.Play(1, true, EasingKind.Linear, "Elsewhere", SetToPath);
        Assert.Empty(heard);
        player.Play(1, true, EasingKind.Linear, "Way", SetToPath);
        // Refused, because the first movement still runs: halfway through its second the walker is
        // near 3, the middle between 1 and 5.
        player.Play(1, true, EasingKind.Linear, null, MoveToPath);
        Run(0.5f);
        Assert.InRange(walker.Transform.LocalPosition.X, 2.5f, 3.5f);
        Run(0.6f);
        Assert.Equal((5f, "Walker stands at 1, Walker is there"), (walker.Transform.LocalPosition.X, string.Join(", ", heard)));
        // Without a name the walker's path is still found. SetToPath puts him back on 1 and is the
        // third thing heard; Stop then keeps him there and holds back the finish call.
        player.Play(1, true, EasingKind.Linear, null, SetToPath);
        player.Stop();
        Run(2);
        Assert.Equal((1f, 3), (walker.Transform.LocalPosition.X, heard.Count));
    }

    [Fact]
    public void Another_thing_walks_from_where_it_stands_in_its_own_space_and_the_player_hears_of_it()
    {
        // The wagon's offset of 100 would show up if the points were taken as world positions.
        var wagon = new SceneObject("Wagon") { Transform = { Position = new(100, 0, 0) } };
        var guest = new SceneObject("Guest", wagon.Transform) { Transform = { LocalPosition = new(-3, 0, 0) } };
        var steps = new List<float>();
        player.OnUpdateHandler.Add(_ => steps.Add(guest.Transform.LocalPosition.X));
        player.Play(guest, 1, true, EasingKind.Linear, walker, "Way", MoveToPath);
        Run(1.1f);
        // MoveToPath starts from where the guest stands, at -3, and not from the first point at 1.
        Assert.InRange(steps[0], -3, -2);
        // The handlers are given the player's own object, the walker, though it is the guest that
        // moves.
        Assert.Equal((5f, "Walker is there"), (steps[^1], heard[^1]));
    }
}

public class CameraTests : CoreTest
{
    readonly Transform root = new SceneObject("Root") { Transform = { Position = new(0, 1, 0) } }.Transform;
    readonly VeskaCameraController rig;

    public CameraTests()
    {
        // The camera hangs under the root, 5 behind it, so its resting place in the world is (0,
        // 1, -5).
        rig = new Template("Rig", _ =>
        {
            var camera = new SceneObject("Camera", root) { Transform = { LocalPosition = new(0, 0, -5) } };
            camera.AddComponent<Camera>();
            camera.AddComponent<VeskaCameraController>().cameraRootTransform = root;
            return camera;
        }).Instantiate(root).GetComponent<VeskaCameraController>()!;
    }

    [Fact]
    public void It_finds_back_unless_something_else_owns_it()
    {
        var heroine = new SceneObject("Heroine") { Transform = { Position = new(2, 0, 0), Euler = new(0, 90, 0) } }.Transform;
        rig.SetRelative(heroine);
        rig.FollowAt(heroine, new(0, 1.5f, 1.45f));
        // Turned by 90 degrees, the heroine's forward is the world's X: 2 + 1.45 = 3.45. The
        // camera stands before her and looks back at her.
        Assert.Equal((new Vector3(3.45f, 1.5f, 0), new Vector3(-1, 0, 0)), (Round(rig.Transform.Position), Round(rig.Transform.Forward)));
        // While this flag is set, Reset leaves the camera alone; the same call works once it is
        // cleared.
        rig.IsInAnimation = true;
        rig.Reset();
        Assert.Equal(3.45f, rig.Transform.Position.X, 1e-3f);
        rig.IsInAnimation = false;
        rig.Reset();
        Assert.Equal((new Vector3(0, 1, 0), new Vector3(0, 1, -5)), (Round(root.Position), Round(rig.Transform.Position)));

        static Vector3 Round(Vector3 v) => new(MathF.Round(v.X, 3), MathF.Round(v.Y, 3), MathF.Round(v.Z, 3));
    }

    [Fact]
    public void A_shake_ends_when_it_is_told_even_before_it_began()
    {
        rig.StartShakePosition(0.5f, 0.5f);
        // Stopped before a frame has run: the start must not come through later.
        rig.StopShakePosition();
        Run(0.3f);
        Assert.Equal(new(0, 1, 0), root.Position);

        rig.StartShakePosition(0.5f, 0.5f);
        // A second start must not leave a shake behind that the single stop below fails to end.
        rig.StartShakePosition(0.5f, 0.5f);
        Run(11);
        Assert.NotEqual(new(0, 1, 0), root.Position);
        rig.StopShakePosition();
        Run(0.3f);
        Assert.Equal(new(0, 1, 0), root.Position);
    }

    [Fact]
    public void One_cut_scene_at_a_time_plays_around_its_base()
    {
        var cutscenes = new SceneObject("Cutscenes").AddComponent<VeskaCutsceneController>();
        cutscenes.cameraController = rig;
        var heard = new List<string>();
        var place = new SceneObject("Place") { Transform = { Position = new(7, 0, 0) } }.Transform;

        // The end callback starts the next scene itself, so the controller must be free again
        // before it calls back. The count ends the chain: 2 entries after the first scene, 4 after
        // the next.
        void Play(string name) => cutscenes.Play(Player(), place, () => heard.Add(name + " starts"), () =>
        {
            heard.Add(name + " ends");
            if (heard.Count < 4) Play("next");
        });
        Play("first");
        // Comes while the first scene plays and is dropped, not queued: neither of its callbacks
        // is heard.
        Play("refused");
        Run(0.5f);
        Assert.Equal((true, 7f), (rig.IsInAnimation, root.Position.X));
        // Enough for the remaining half second of the first scene and the whole second of the
        // next.
        Run(3);
        Assert.Equal(["first starts", "first ends", "next starts", "next ends"], heard);
        Assert.False(rig.IsInAnimation);

        static CameraOnlyCutscenePlayer Player()
        {
            var scene = new SceneObject("Cutscene");
            scene.AddComponent<Cutscene>().Duration = 1;
            return scene.AddComponent<CameraOnlyCutscenePlayer>();
        }
    }
}
