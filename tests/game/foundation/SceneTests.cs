/*
 * Covers how scene objects, managers, services, tasks and timers behave over frames and scene
 * changes. Tests advance the game by hand with Loop.Step, passing the seconds, and replace the
 * scene through ChangeScene. Application-wide managers and services must survive that change,
 * while scene-bound ones must be made anew. The small nested classes exist to be created, found or
 * copied by the tests.
 */
using System.Collections;
using System.Numerics;
using Engine;

namespace Tessin.Tests;

public class SceneTests : GameTest
{
    /// <summary>
    /// Its Awake asks for Other, so the first use of Manager creates both managers, one inside the
    /// creation of the other.
    /// </summary>
    class Manager : ApplicationVeskaBehaviour<Manager>
    {
        public Other? other;
        protected override void Awake() => other = Other.Instance;
    }

    class Other : SceneVeskaBehaviour<Other>;
    /// <summary>
    /// Holds one public field and one public property so that copying is tested for both kinds.
    /// </summary>
    class Thing : VeskaBehaviour { public int number; public float Size { get; set; } }

    class Empty : SceneBuilder { public override void Build() { } }

    static Thing Make(string name = "Thing", Transform? parent = null) => new SceneObject(name, parent).AddComponent<Thing>();

    /// <summary>
    /// The new scene builds nothing, so whatever is found afterwards has survived the change or was
    /// made on demand.
    /// </summary>
    static void ChangeScene()
    {
        Scenes.Register<Empty>("Next");
        Scenes.Load("Next");
    }

    [Fact]
    public void Managers_come_at_first_use_and_live_as_long_as_they_should()
    {
        ChangeScene();
        // LastInstance looks without creating, unlike Instance, so it can show that no manager
        // exists yet.
        Assert.True(Manager.LastInstance == null);
        var manager = Manager.Instance;
        Assert.Same(manager, Manager.Instance);
        Assert.Equal("(singleton/application) Tessin.Tests.SceneTests+Manager", manager.SceneObject.Name);
        Assert.Single(Logged, l => l.Text.StartsWith("[Singleton/Application] An instance of Tessin.Tests.SceneTests+Manager is needed in the scene, so '(singleton/application) "));

        var other = manager.other;
        ChangeScene();

        Assert.Same(manager, Manager.Instance);
        Assert.True(Other.LastInstance == null);
        Assert.NotSame(other, Other.Instance);
        // Other was made twice, first through Manager's Awake and again after the scene change.
        Assert.Equal(2, Logged.Count(l => l.Text.StartsWith("[Singleton/Scene] ")));
    }

    [Fact]
    public void A_manager_on_the_stage_is_taken_as_it_is_and_workers_make_none()
    {
        // A worker thread may not create a manager, but it may fetch one that is already there, as
        // shown below.
        Assert.Throws<InvalidOperationException>(() => OnWorker(() => Other.Instance));
        var placed = new SceneObject("Mine").AddComponent<Other>();
        Assert.Same(placed, Other.Instance);
        Assert.Same(placed, OnWorker(() => Other.Instance));
        Assert.Equal("Mine", placed.SceneObject.Name);
    }

    class Service;

    [Fact]
    public void Locators_build_once_each()
    {
        ChangeScene();
        var service = ApplicationComponentManager.Get<Service>();
        Assert.Same(service, OnWorker(ApplicationComponentManager.Get<Service>));
        var ofScene = SceneComponentManager.Get<Service>();
        Assert.NotSame(service, ofScene);
        ChangeScene();
        Assert.Same(service, ApplicationComponentManager.Get<Service>());
        Assert.NotSame(ofScene, SceneComponentManager.Get<Service>());
        // Three creations: one for the application and one for each of the two scenes. The other
        // calls, including the worker's, reuse what exists.
        Assert.Equal(3, Logged.Count(l => l.Text == "[ComponentManager] Create new component: " + typeof(Service).FullName));
    }

    [Fact]
    public void Children_are_walked_found_and_cleared()
    {
        var parent = Make("Panel");
        foreach (var name in "abc") Make(name.ToString(), parent.Transform);
        var seen = "";
        // The index counts only children that pass the filter, so b gets 0 although it is the
        // second child.
        parent.ForAllChildsWithIndex(o => o.Name != "a", (i, o) => seen += $"{i}{o.Name} ");
        // The parent has a Thing as well but is not visited; only its children are.
        parent.ForAllChildComponents<Thing>(t => seen += t.SceneObject.Name);
        Assert.Equal("0b 1c abc", seen);
        Assert.Equal("(Child) Panel", parent.SceneObject.CreateChild().Name);
        parent.Transform.GetChild(1).SceneObject.Active = false;
        // Inactive objects are skipped unless asked for. The search starts with the object itself,
        // which is why "Panel" is found further down.
        Assert.Null(parent.FindDeep("b"));
        Assert.NotNull(parent.FindDeep("b", includeInactive: true));
        Assert.Same(parent.SceneObject, parent.FindDeep("Panel"));

        parent.SceneObject.SetLayer(7);
        Assert.Equal(7, parent.FindDeep("b", true)!.Layer);
        parent.DestroyChilds();
        // Destruction waits for the next step, so the three named children and the one from
        // CreateChild are still counted here.
        Assert.Equal(4, parent.Transform.ChildCount);
        Loop.Step(0);
        Assert.Equal(0, parent.Transform.ChildCount);
    }

    [Fact]
    public void Tasks_run_in_a_row_wait_for_game_time_and_can_be_stopped()
    {
        var thing = Make();
        var seen = "";
        // Nothing is added before the next frame, so the text shows in which frame each task ran.
        IEnumerator Say(string word)
        {
            yield return Wait.NextFrame;
            seen += word;
        }

        // The queue starts b only after a has finished. The single action n runs in the same frame
        // as a, which gives "anb".
        thing.StartTask(thing.QueuedCoroutine([Say("a"), Say("b")]));
        thing.NextFrameAction(() => seen += "n");
        thing.WaitAction(1, () => seen += "w");
        thing.WaitAction(1, () => seen += "x").Stop();
        Assert.Equal("", seen);
        // A time scale of 0 holds back WaitAction but not tasks that wait for a frame. At scale 1
        // four steps of 0.3 pass the one second needed for w, while x was stopped.
        Time.Scale = 0;
        for (var i = 0; i < 4; i++) Loop.Step(0.3f);
        Assert.Equal("anb", seen);
        Time.Scale = 1;
        for (var i = 0; i < 4; i++) Loop.Step(0.3f);
        Assert.Equal("anbw", seen);
    }

    [Fact]
    public void Copies_take_public_values_along()
    {
        var source = Make();
        (source.number, source.Size, source.Enabled) = (3, 1.5f, false);
        var target = new SceneObject("Target");
        // Declared as the base type, so the copy has to follow the actual type, Thing, and not the
        // declared one.
        Component declared = source;
        var copy = Assert.IsType<Thing>(declared.CopyTo(target));
        Assert.Equal((3, 1.5f, false, "Target"), (copy.number, copy.Size, copy.Enabled, copy.SceneObject.Name));
    }

    [Fact]
    public void Objects_go_away_after_their_time()
    {
        var fading = new SceneObject("Fading").AddComponent<TimeoutDestroy>();
        var hiding = new SceneObject("Hiding").AddComponent<TimeoutSetActive>();
        // Checks come before each step, the last at 0.6667 seconds, when both objects must still
        // be there. The step after the loop brings the total to 1.1001, by which time both must be
        // gone.
        for (var i = 0; i < 3; i++)
        {
            Assert.True(fading != null && hiding.SceneObject.Active);
            Loop.Step(i == 0 ? 0.3333f : 0.3334f);
        }
        Loop.Step(0.1f);
        // The variable still holds a reference; the engine's comparison treats a destroyed
        // component as null, so Assert.Null would not do here.
        Assert.True(fading == null);
        Assert.False(hiding.SceneObject.Active);
        // Switching the object on again does not restart its time: the next step hides it even
        // with no time passing.
        hiding.SceneObject.Active = true;
        Loop.Step(0);
        Assert.False(hiding.SceneObject.Active);
    }

    [Fact]
    public void Presets_place_rectangles()
    {
        var rect = new SceneObject("Rect", rect: true).RectTransform!;
        // Presets can be looked up by name in any case, or by number as text.
        rect.SetAnchor(RectTransformExtensions.Anchors.GetType("rightstretch"));
        Assert.Equal((new(0, 0), new Vector2(1, 0)), (rect.AnchorMin, rect.AnchorMax));
        rect.SetAnchor(RectTransformExtensions.Anchors.GetType("0"));
        Assert.Equal(new(1, 0), rect.AnchorMax);
        rect.SetAnchor(RectTransformExtensions.Anchors.Type.BottonCenter);
        Assert.Equal(new(0.5f, 0), rect.AnchorMin);
        rect.SetPivot(RectTransformExtensions.Pivots.Type.TopRight);
        rect.SetPivot((RectTransformExtensions.Pivots.Type)10);
        Assert.Equal(new(1, 1), rect.Pivot);
        // The declared name is BottonCenter, and a text that matches no declared name is refused.
        Assert.Throws<ArgumentException>(() => RectTransformExtensions.Anchors.GetType("BottomCenter"));
        Assert.Equal(-rect.GetAxis(Axis.Type.Y), rect.GetAxis(Axis.Type.ReverseY));
    }
}
