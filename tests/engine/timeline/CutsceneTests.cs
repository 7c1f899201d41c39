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
            seen.Add($"{SceneObject.Name} {actor?.SceneObject.Name}".Trim());
            onFire?.Invoke();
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
        Add(group, "c", 1.5f);
        Add(group, "a", 0, 0.5f);
        var global = Make<GlobalTrackGroup>("global", scene.Transform);
        Add(global, "faulty", 1);
        var off = Make<ActorTrackGroup>("off", scene.Transform);
        Add(off, "never", 1);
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
    public void Every_item_fires_once_and_in_order_however_long_a_step_is(float step, float speed)
    {
        Time.Scale = speed;
        scene.Play();
        Steps(25, step);
        Assert.Equal(["a heroine", "a end", "faulty", "c heroine", "a stop", "faulty stop", "c stop", "finished"], seen);
        Assert.Single(Logged);
    }

    [Fact]
    public void Nothing_more_fires_after_an_item_has_stopped_it()
    {
        onFire = () => scene.Stop();
        scene.Play();
        Time.Scale = 100;
        Steps(2);
        Assert.Equal(["a heroine", "a stop"], seen);
        Assert.Equal((0, false), (scene.RunningTime, scene.IsPlaying));
    }

    [Fact]
    public void Skipping_fires_the_rest_and_going_back_reverses()
    {
        scene.Play();
        scene.RunningTime = 1.2f;
        scene.RunningTime = 0.5f;
        Assert.Equal(["a heroine", "a end", "faulty", "faulty back"], seen);
        scene.Skip();
        Assert.Equal("finished", seen[^1]);
        Assert.Equal(2, seen.Count(s => s == "faulty"));
    }
}
