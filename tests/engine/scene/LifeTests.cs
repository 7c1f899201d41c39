/*
 * Checks the life of objects, behaviours, templates and scenes, and how transforms follow their
 * parents. Most lifecycle tests make Witness components, step frames and compare the static list
 * Witness.Seen, in which the hooks leave entries of the form name.Hook. Because that list outlives
 * a test, the constructor empties it first. The small behaviours and the Stage builder nested here
 * provoke special cases: wiring before Awake, throwing hooks, and objects made during teardown.
 */
using System.Numerics;

namespace Engine.Tests;

public class LifeTests : EngineTest
{
    public LifeTests() => Witness.Seen.Clear();

    [Fact]
    public void Hooks_run_in_order()
    {
        var witness = Make<Witness>("a");
        Assert.Equal(["a.Awake", "a.OnEnable"], Witness.Seen);
        Steps(1);
        witness.Enabled = false;
        Steps(1);
        witness.Enabled = true;
        Steps(1);
        witness.SceneObject.Destroy();
        Steps(2);
        // Switching the component off and on repeats OnDisable and OnEnable but neither Awake nor
        // Start, and the frame spent disabled brings no Update. After Destroy there is no further
        // Update either, only OnDisable and OnDestroy.
        Assert.Equal(
            ["a.Awake", "a.OnEnable", "a.Start", "a.Update", "a.LateUpdate", "a.OnDisable", "a.OnEnable", "a.Update", "a.LateUpdate", "a.OnDisable", "a.OnDestroy"],
            Witness.Seen);
    }

    [Fact]
    public void An_inactive_object_wakes_at_its_first_activation()
    {
        var parent = new SceneObject("parent", active: false);
        var child = Make<Witness>("child", parent.Transform);
        Steps(1);
        Assert.Empty(Witness.Seen);
        parent.Active = true;
        // Activating the parent wakes the child at once, without waiting for a frame. Start still
        // needs the next step.
        Assert.Equal(["child.Awake", "child.OnEnable"], Witness.Seen);
        parent.Active = false;
        parent.Active = true;
        Steps(1);
        // Assert.Single fails on duplicates too, so this shows that the second activation brings
        // no second Awake.
        Assert.Single(Witness.Seen, "child.Awake");
        Assert.Single(Witness.Seen, "child.Start");
        Assert.False(child == null);
    }

    [Fact]
    public void A_template_is_wired_before_it_wakes_and_awake_before_the_caller_goes_on()
    {
        string? heard = null;
        // The builder sets Words and Say only after AddComponent. Awake therefore has to wait
        // until the builder returns, or Say would still be null and nothing would be heard. It
        // also has to run before Instantiate returns, because heard is checked without a step.
        var template = new Template("greeter", parent =>
        {
            var o = new SceneObject("greeter", parent);
            var greeter = o.AddComponent<Greeter>();
            greeter.Words = "hello";
            greeter.Say = words => heard = words;
            return o;
        });
        var copy = template.Instantiate();
        Assert.Equal("hello", heard);
        Assert.NotNull(copy.GetComponent<Greeter>());
    }

    class Greeter : Behaviour
    {
        public string Words = "";
        public Action<string>? Say;
        protected override void Awake() => Say?.Invoke(Words);
    }

    [Fact]
    public void A_destroyed_object_is_null_at_once_and_a_child_until_the_end_of_the_frame()
    {
        var parent = new SceneObject("parent");
        var child = Make<Witness>("child", parent.Transform);
        child.SceneObject.Destroy();
        // The reference still points to an instance; the engine's own comparison makes a destroyed
        // component equal to null. Lookups leave it out at once as well, while the parent's child
        // list keeps it until the frame ends.
        Assert.True(child == null);
        Assert.Equal(1, parent.Transform.ChildCount);
        Assert.Empty(SceneObject.FindAll<Witness>());
        Assert.Null(parent.Transform.Find("child"));
        Steps(1);
        Assert.Equal(0, parent.Transform.ChildCount);
        Assert.Equal(["child.Awake", "child.OnEnable", "child.OnDisable", "child.OnDestroy"], Witness.Seen);
    }

    [Fact]
    public void Nothing_lives_on_under_a_destroyed_object()
    {
        var parent = new SceneObject("parent");
        parent.Destroy();
        // The parent is destroyed but its frame isn't over, so this child still wakes and lives
        // through one whole frame before it goes with the parent. Children and components added
        // after that frame never wake.
        var early = Make<Witness>("early", parent.Transform);
        Steps(1);
        Assert.Equal(["early.Awake", "early.OnEnable", "early.Start", "early.Update", "early.LateUpdate", "early.OnDisable", "early.OnDestroy"], Witness.Seen);
        Assert.True(early == null);
        Witness.Seen.Clear();
        Make<Witness>("late", parent.Transform);
        parent.AddComponent<Witness>();
        Steps(2);
        Assert.Empty(Witness.Seen);
        Assert.Empty(SceneObject.FindAll<Witness>());
    }

    [Fact]
    public void An_error_in_a_hook_is_logged_and_the_frame_goes_on()
    {
        var faulty = Make<Faulty>();
        Make<Witness>("b");
        Steps(1);
        // Faulty throws once in Awake and once in Update, so a failed Awake doesn't keep Update
        // from running, and b gets its turn regardless.
        Assert.Equal(2, Logged.Count(e => e.Kind == LogKind.Exception));
        Assert.Contains("b.Update", Witness.Seen);
        Assert.False(faulty == null);
    }

    class Faulty : Behaviour
    {
        protected override void Awake() => throw new InvalidOperationException("awake");
        protected override void Update() => throw new InvalidOperationException("update");
    }

    [Fact]
    public void Changing_the_scene_follows_the_set_order()
    {
        Scenes.Register("one", () => new Stage("one"));
        Scenes.Register("two", () => new Stage("two"));
        Scenes.Load("one");
        var lasting = new SceneObject("lasting");
        lasting.KeepAlive();
        Steps(1);
        Witness.Seen.Clear();
        Scenes.Loaded.Add(Note);
        var change = Scenes.LoadAsync("two");
        var doneAt = -1;
        // A disabled behaviour on an active object can still run tasks. Being disabled, it adds no
        // Update entries of its own to the list compared below.
        lasting.AddComponent<Witness>().Enabled = false;
        lasting.GetComponent<Witness>()!.StartTask(Watch());
        Steps(3);
        Scenes.Loaded.Remove(Note);
        // The old scene finishes its frame before it is torn down; then the new one is built and
        // woken, and only after that is Loaded told. The new scene's Start and Update come one
        // frame later. The waiting task goes on between Update and LateUpdate.
        Assert.Equal(
            ["lasting.Awake", "lasting.OnEnable", "lasting.OnDisable", "one.Update", "one.LateUpdate", "one.OnDisable", "one.OnDestroy",
             "two.Awake", "two.OnEnable", "loaded", "two.Start", "two.Update", "done", "two.LateUpdate", "two.Update", "two.LateUpdate"],
            Witness.Seen);
        // One step ran before the change was asked for, the change happens at the end of the
        // second, and the task sees it in the third.
        Assert.Equal(3, doneAt);
        Assert.Equal("two", Scenes.Current.Name);
        Assert.False(lasting == null);

        System.Collections.IEnumerator Watch()
        {
            yield return Wait.Until(() => change.Done);
            Witness.Seen.Add("done");
            doneAt = Time.Frame;
        }
        static void Note(Scene scene, LoadMode mode) => Witness.Seen.Add("loaded");
    }

    [Fact]
    public void Of_several_changes_in_a_frame_the_last_one_counts()
    {
        foreach (var name in new[] { "one", "two", "field" }) Scenes.Register(name, () => new Stage(name));
        Scenes.LoadAsync("field", LoadMode.Add);
        Scenes.LoadAsync("one");
        Scenes.LoadAsync("two");
        // The single-scene load of two, asked for last, also discards the earlier Add of field.
        // Asked for in a later frame, the same Add keeps two as the current scene.
        Steps(1);
        Assert.Equal("two", Assert.Single(SceneObject.FindAll<Witness>()).SceneObject.Name);
        Scenes.LoadAsync("field", LoadMode.Add);
        Steps(1);
        Assert.Equal(("two", true), (Scenes.Current.Name, Scenes.Find("field") != null));
    }

    class Stage(string name) : SceneBuilder
    {
        /// <summary>
        /// The object bears the scene's name, so entries in Witness.Seen and results of FindAll
        /// tell which scene they came from.
        /// </summary>
        public override void Build() => new SceneObject(name).AddComponent<Witness>();
    }

    [Fact]
    public void What_is_made_while_a_scene_goes_goes_with_it()
    {
        Scenes.Register("one", () => new Stage("one"));
        Scenes.Load("one");
        Make<Phoenix>();
        // Reloading destroys Phoenix, whose OnDestroy makes ashes in the middle of the teardown.
        // Ashes must go as well, leaving just the Witness of the newly built scene.
        Scenes.Load("one");
        Assert.Equal("one", Assert.Single(SceneObject.FindAll<Witness>()).SceneObject.Name);
        Assert.Contains("ashes.OnDestroy", Witness.Seen);
    }

    class Phoenix : Behaviour
    {
        protected override void OnDestroy() => Make<Witness>("ashes");
    }

    [Fact]
    public void Places_follow_their_parents()
    {
        var parent = new SceneObject("parent").Transform;
        parent.LocalPosition = new(1, 2, 3);
        parent.LocalEuler = new(0, 90, 0);
        var child = new SceneObject("child", parent).Transform;
        child.LocalPosition = new(0, 0, 2);
        // A quarter turn about Y points the parent's forward along +X, so the child's local (0, 0,
        // 2) becomes (1 + 2, 2, 3) in the world.
        Assert.Equal(3, child.Position.X, 4);
        Assert.Equal(3, child.Position.Z, 4);
        Assert.Equal(1, child.Forward.X, 4);
        // Leaving the parent keeps the place in the world, so the local values take over what were
        // world values.
        child.SetParent(null);
        Assert.Equal(3, child.LocalPosition.X, 4);
        Assert.Equal(90, child.LocalEuler.Y, 3);
        child.Position = new(0, 1, 0);
        child.LookAt(new Vector3(0, 1, -5));
        Assert.Equal(180, child.Euler.Y, 3);
    }

    [Fact]
    public void Rectangles_follow_their_anchors()
    {
        var parent = new SceneObject("parent", rect: true).RectTransform!;
        parent.SizeDelta = new(1000, 500);
        var child = new SceneObject("child", parent, rect: true).RectTransform!;
        // The first and third insets take 10 + 30 from the width, the second and fourth 20 + 40
        // from the height. Unequal insets shift the centre by (10 - 30) / 2 = -10 and (40 - 20) /
        // 2 = 10.
        child.Fill(10, 20, 30, 40);
        Assert.Equal(new Vector2(960, 440), child.Size);
        Assert.Equal(new Vector3(-10, 10, 0), child.LocalPosition);
        parent.SizeDelta = new(2000, 500);
        // The insets stay fixed when the parent grows, so the child takes up all the added width.
        Assert.Equal(new Vector2(1960, 440), child.Size);
        child.LocalPosition = new(0, 0, 0);
        Assert.Equal(Vector2.Zero, child.AnchoredPosition);
    }
}
