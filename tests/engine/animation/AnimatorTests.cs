/*
 * Checks an animator's state machine, clip playback, events and fades on one small figure. The
 * constructor, which xUnit runs anew for each test, builds a body with a chest and an arm, adds a
 * listener for clip events and the animator, and hands over a controller with the states Idle,
 * Wave and Rest. The tests set parameters or call Play, let frames pass with Steps, then read the
 * state, the arm's position, the heard events or the log. The arm's x tells how far a clip has
 * run.
 */
using System.Numerics;

namespace Engine.Tests;

public class AnimatorTests : EngineTest
{
    /// <summary>
    /// The six values are two keys of three numbers: the arm goes from (0, 0, 0) at time 0 to (to,
    /// 0, 0) at time 1, so halfway through "wave", where `to` is 10, its x is 5.
    /// </summary>
    static AnimationClip Clip(string name, float to, bool loop = false, params ClipEvent[] events) => new()
    {
        Name = name, Length = 1, Loop = loop, Events = [.. events],
        Tracks = [new() { Node = "arm", Kind = TrackKind.Position, Times = [0, 1], Values = [0, 0, 0, to, 0, 0] }],
    };

    readonly Animator animator;
    readonly Transform arm;
    readonly Ears ears;

    public AnimatorTests()
    {
        var body = new SceneObject("body");
        arm = new SceneObject("arm", new SceneObject("chest", body.Transform).Transform).Transform;
        // The clips' keys all have y = 0, so a y of 5 after a clip has played means that the rest
        // pose is back.
        arm.LocalPosition = new(0, 5, 0);
        ears = body.AddComponent<Ears>();
        animator = body.AddComponent<Animator>();
        var controller = new AnimationController
        {
            Parameters = [new("Wave", ParameterKind.Trigger), new("Tired", ParameterKind.Bool), new("Mood", ParameterKind.Int)],
            Layers =
            [
                new()
                {
                    // The machine begins in Idle, the first state. Wave goes back there after one
                    // round, and Rest has no clip at all.
                    States =
                    [
                        new() { Name = "Idle", Clip = "idle", Transitions = [new("Rest", [new("Tired")], Fade: 0)] },
                        new() { Name = "Wave", Clip = "wave", Transitions = [new("Idle", ExitTime: 1, Fade: 0)] },
                        new() { Name = "Rest" },
                    ],
                    Anywhere = [new("Wave", [new("Wave")], Fade: 0)],
                },
            ],
        };
        controller.Clips["idle"] = Clip("idle", 1, loop: true, new ClipEvent(0.5f, "Hear", "tick"));
        controller.Clips["wave"] = Clip("wave", 10, events: [new(0.5f, "Hear", "half"), new(1, "Forbidden")]);
        animator.Controller = controller;
    }

    class Ears : Behaviour
    {
        public readonly List<string> Heard = [];
        /// <summary>
        /// The attribute is what lets a clip event call this method. Forbidden lacks it, and would
        /// leave its word in Heard if it were called all the same.
        /// </summary>
        [ClipHandler] public void Hear(string text) => Heard.Add(text);
        public void Forbidden(string text) => Heard.Add("forbidden");
    }

    [Fact]
    public void A_trigger_counts_from_the_next_line_on_and_its_state_returns_by_itself()
    {
        Steps(1);
        Assert.Equal("Idle", animator.CurrentState());
        animator.SetTrigger("Wave");
        // No step lies between the trigger and this question, so CurrentState itself must reckon
        // with the pending transition.
        Assert.Equal("Wave", animator.CurrentState());
        Assert.Equal(0, animator.NormalizedTime());
        Steps(6);
        Assert.Equal(5, arm.LocalPosition.X, 2);
        Steps(6);
        Assert.Equal("Idle", animator.CurrentState());
    }

    [Fact]
    public void Events_reach_only_marked_operations_once_a_round()
    {
        animator.SetTrigger("Wave");
        Steps(13);
        Assert.Equal(["half"], ears.Heard);
        Assert.Contains(Logged, e => e.Text.Contains("Forbidden"));
        // These steps take the looping Idle past its middle twice, which gives one tick a round,
        // while Wave's events stay silent.
        Steps(24);
        Assert.Equal(["half", "tick", "tick"], ears.Heard);
    }

    [Fact]
    public void A_state_without_a_clip_gives_back_the_rest_pose()
    {
        Steps(3);
        animator.SetBool("Tired", true);
        Steps(2);
        Assert.Equal("Rest", animator.CurrentState());
        Assert.Equal(new Vector3(0, 5, 0), arm.LocalPosition);
    }

    [Fact]
    public void An_unknown_parameter_is_logged_and_a_set_one_survives_until_activation()
    {
        animator.SetTrigger("Dance");
        Assert.Single(Logged, e => e.Kind == LogKind.Warning);
        // Switched off, the animator must keep both values until it is active again; the trigger
        // then starts Wave in the first step.
        animator.SceneObject.Active = false;
        animator.SetTrigger("Wave");
        animator.SetInt("Mood", 3);
        animator.SceneObject.Active = true;
        Steps(1);
        Assert.Equal("Wave", animator.CurrentState());
        Assert.Equal(3, animator.GetInt("Mood"));
    }

    [Fact]
    public void A_new_controller_lets_go_of_what_the_former_one_moved()
    {
        animator.SetTrigger("Wave");
        Steps(6);
        // The only state has no clip, so nothing but the change of controller can bring the arm
        // back to rest.
        var still = new AnimationController { Layers = { new() { States = [new() { Name = "Still" }] } } };
        animator.Controller = still;
        Steps(1);
        Assert.Equal(new Vector3(0, 5, 0), arm.LocalPosition);
    }

    [Fact]
    public void A_state_asked_for_after_the_step_is_the_new_one_too()
    {
        // Starts just before the end of the round. Two steps later Wave is still current, and the
        // third step passes its exit time.
        animator.Play("Wave", normalizedTime: 0.95f);
        Steps(2);
        Assert.Equal("Wave", animator.CurrentState());
        string? seen = null;
        ears.StartTask(AtTheEnd());
        Steps(1);
        // If the assertion inside the task fails, `seen` stays null and this one fails too.
        Assert.Equal("Wave", seen);

        System.Collections.IEnumerator AtTheEnd()
        {
            yield return null;
            // The end of the frame comes after the animator's step, so Idle is already current
            // here and the trigger has to lead away from it at once.
            yield return Wait.EndOfFrame;
            Assert.Equal("Idle", animator.CurrentState());
            animator.SetTrigger("Wave");
            seen = animator.CurrentState();
        }
    }

    [Fact]
    public void Pictures_of_a_later_state_find_their_place()
    {
        var image = new SceneObject("picture", animator.Transform, rect: true).AddComponent<RawImage>();
        var controller = animator.Controller!;
        var shown = controller.Textures["smile"] = new Texture(1, 1, new byte[4]);
        controller.Clips["wave"].Tracks.Add(new() { Node = "picture", Kind = TrackKind.Texture, Times = [0], Textures = ["smile"] });
        // This step runs in Idle, whose clip has no track for the picture, so the image must be
        // found when Wave begins.
        Steps(1);
        animator.SetTrigger("Wave");
        Steps(1);
        Assert.Same(shown, image.Texture);
    }

    [Fact]
    public void Standing_still_costs_no_memory()
    {
        // Lets one-time allocations happen before counting starts.
        Steps(20);
        var before = GC.GetAllocatedBytesForCurrentThread();
        // Thirty steps of 0.001 seconds advance the clip by just 0.03, yet the animator runs in
        // every one.
        Steps(30, 0.001f);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    [Fact]
    public void Fades_from_where_it_was()
    {
        animator.Controller!.Layers[0].Anywhere[0] = new("Wave", [new("Wave")], Fade: 0.4f);
        animator.Play("Idle", normalizedTime: 0.99f);
        Steps(1);
        var before = arm.LocalPosition.X;
        animator.SetTrigger("Wave");
        Steps(2);
        // With a fade of 0.4 from x near 0.99, the arm stays near 1. Had Idle run on into its next
        // round, its x would start again near 0 and pull the blend below 0.5.
        Assert.InRange(arm.LocalPosition.X, 0.5f, before + 0.5f);
    }
}
