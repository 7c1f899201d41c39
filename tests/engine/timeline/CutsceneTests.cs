/*
 * Checks how a Cutscene fires, ends, reverses and stops the items on its tracks. The constructor
 * builds one scene of two seconds with an actor group, a global group and an inactive group. Its
 * Note items write what happens to them into the static seen list, where the tests read the order.
 * A test can set onFire to act from inside a firing item; since both fields are static, the
 * constructor resets them.
 */
namespace Engine.Tests;

public class CutsceneTests : EngineTest
{
    static readonly List<string> seen = [];
    static Action? onFire;

    class Note : TimelineItem
    {
        public override float Length => Seconds;
        public float Seconds;
        protected internal override void OnFire(Transform? actor)
        {
            // Items in the global group have no actor, so Trim removes the blank left behind the
            // name.
            seen.Add($"{SceneObject.Name} {actor?.SceneObject.Name}".Trim());
            onFire?.Invoke();
            // The throw comes after the entry is written, so seen shows the firing even though the
            // hook fails.
            if (SceneObject.Name == "faulty") throw new InvalidOperationException("no");
        }
        protected internal override void OnEnd(Transform? actor) => seen.Add(SceneObject.Name + " end");
        protected internal override void OnReverse(Transform? actor) => seen.Add(SceneObject.Name + " back");
        protected internal override void OnStop(Transform? actor) => seen.Add(SceneObject.Name + " stop");
    }

    readonly Cutscene scene = Make<Cutscene>("scene");

    public CutsceneTests()
    {
        seen.Clear();
        onFire = null;
        (scene.Duration, scene.IsSkippable) = (2, true);
        var group = Make<ActorTrackGroup>("group", scene.Transform);
        group.Actor = new SceneObject("heroine").Transform;
        // c is added before a though it fires later, so the expected order can only come from the
        // fire times.
        Add(group, "c", 1.5f);
        Add(group, "a", 0, 0.5f);
        var global = Make<GlobalTrackGroup>("global", scene.Transform);
        Add(global, "faulty", 1);
        var off = Make<ActorTrackGroup>("off", scene.Transform);
        Add(off, "never", 1);
        // Items under an inactive group don't take part, so never must not turn up in seen.
        off.SceneObject.Active = false;
        scene.Finished.Add(() => seen.Add("finished"));
    }

    static void Add(TrackGroup group, string name, float time, float seconds = 0)
    {
        var note = Make<Note>(name, group.Transform);
        (note.FireTime, note.Seconds) = (time, seconds);
    }

    [Theory]
    [InlineData(0.1f, 1), InlineData(0.33f, 100)]
    public void Every_item_fires_once_and_in_order_and_is_undone_from_the_last_one_back(float step, float speed)
    {
        Time.Scale = speed;
        scene.Play();
        // The first case takes small steps, 2.5 seconds in all. In the second, a single step
        // covers 33 seconds and thus the whole scene, and the order must be the same.
        Steps(25, step);
        // Items without length get no end entry. Stopping runs from the last fired item back to
        // the first, and includes faulty although its OnFire threw.
        Assert.Equal(["a heroine", "a end", "faulty", "c heroine", "c stop", "faulty stop", "a stop", "finished"], seen);
        Assert.Single(Logged);
    }

    [Fact]
    public void Nothing_more_fires_after_an_item_has_stopped_it()
    {
        // At a hundredfold speed the first step reaches past faulty and c, but stopping from
        // inside a must break off that step. Neither an end nor finished is reported.
        onFire = () => scene.Stop();
        scene.Play();
        Time.Scale = 100;
        Steps(2);
        Assert.Equal(["a heroine", "a stop"], seen);
        Assert.Equal((0, false), (scene.RunningTime, scene.IsPlaying));
    }

    [Fact]
    public void Clips_move_their_actor_over_its_own_animator_from_the_first_picture_on()
    {
        // A single key holds the arm at one place: the animator's clip keeps x at 1, the
        // cutscene's at 7, so the value tells which of them had the last word.
        static AnimationClip Hold(float x) => new() { Length = 1, Tracks = [new() { Node = "arm", Kind = TrackKind.Position, Times = [0], Values = [x, 0, 0] }] };
        var heroine = SceneObject.Find("heroine")!;
        var arm = new SceneObject("arm", heroine.Transform).Transform;
        heroine.AddComponent<Animator>().Controller = new() { Layers = { new() { States = [new() { Name = "Idle", Clip = "Idle" }] } }, Clips = { ["Idle"] = Hold(1) } };
        var item = Make<ClipItem>("clip", scene.GetComponentInChildren<ActorTrackGroup>()!.Transform);
        item.Clip = Hold(7);
        Steps(1);
        Assert.Equal(1, arm.LocalPosition.X);
        var updates = new List<float>();
        scene.Updated.Add(() => updates.Add(arm.LocalPosition.X));
        // Play is called from a task in the middle of a frame, and the clip must already show in
        // that same frame.
        item.StartTask(Begin());
        Steps(1);
        Assert.Equal(7, arm.LocalPosition.X);
        Steps(15);
        Assert.Equal(1, arm.LocalPosition.X);
        // The clip lasts one second: the first and sixth updates still show 7, and the last comes
        // after its end, when the animator has the arm back.
        Assert.Equal((7, 7, 1), (updates[0], updates[5], updates[^1]));

        System.Collections.IEnumerator Begin()
        {
            yield return null;
            scene.Play();
        }
    }

    [Fact]
    public void In_a_long_step_a_clip_that_is_over_leaves_the_word_to_later_items()
    {
        var heroine = SceneObject.Find("heroine")!.Transform;
        // The track names no node, so it moves the actor itself, to z = 9 at 0.6.
        Make<ClipItem>("rush", scene.GetComponentInChildren<ActorTrackGroup>()!.Transform).Clip = new() { Length = 0.6f, Tracks = [new() { Kind = TrackKind.Position, Times = [0, 0.6f], Values = [0, 0, 0, 0, 0, 9] }] };
        onFire = () => heroine.LocalPosition = default;
        scene.Play();
        // The jump passes the clip's end at 0.6 and then faulty at 1, which puts the actor back to
        // zero. Were the clip's last pose applied after the later items, 9 would remain.
        scene.RunningTime = 1.2f;
        Steps(1);
        Assert.Equal(default, heroine.LocalPosition);
    }

    [Fact]
    public void Skipping_fires_the_rest_and_going_back_reverses()
    {
        scene.Play();
        scene.RunningTime = 1.2f;
        scene.RunningTime = 0.5f;
        // Going back to 0.5 passes only faulty's time of 1, so that alone is reversed.
        Assert.Equal(["a heroine", "a end", "faulty", "faulty back"], seen);
        scene.RunningTime = 0.2f;
        scene.RunningTime = 0.1f;
        scene.RunningTime = 0.6f;
        // 0.2 and 0.1 both lie inside a, which spans 0 to 0.5. Over these moves it fires and ends
        // just once more, with no back entry.
        Assert.Equal(["a heroine", "a end"], seen[4..]);
        scene.Skip();
        Assert.Equal("finished", seen[^1]);
        // Faulty fired once before it was reversed, and once more when Skip ran through the rest.
        Assert.Equal(2, seen.Count(s => s == "faulty"));
    }
}
