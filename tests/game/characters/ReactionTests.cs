/*
 * Drives a HomePhysicalContactPlanner through scenarios written as JSON and notes every chosen
 * action as "words@seconds". The constructor attaches the recording handler, Load writes both
 * scenarios, waits for them and starts the plan, and then Run lets time pass while Tap speaks to
 * the touch observer directly. Clock.Utc and RandomUtils.Random are static, so whatever a test
 * puts there reaches the planner without being handed over. The last test leaves the planner aside
 * and follows single actions through a HomePhysicalContactDirector to balloon, gaze and animator.
 */
using System.Numerics;
using Engine;
using Parts = Tessin.CharacterTouch.Parts.Type;

namespace Tessin.Tests;

/// <summary>A heroine at home, with her observers wired as the screens do it. Words tell which action was chosen.</summary>
public class ReactionTests : CoreTest
{
    readonly UserCharacter heroine = new() { Id = 71, CharacterId = 1, HeadClothNo = 1, BodyClothNo = 1 };
    readonly HomePhysicalContactPlanner planner = HomePhysicalContactPlanner.Build(new SceneObject("Planner"));
    readonly TouchEventObserver touch;
    readonly BasicCharacterController she = new SceneObject("Heroine").AddComponent<BasicCharacterController>();
    readonly List<string> said = [];

    public ReactionTests()
    {
        SceneComponentManager.Get<UserGrowthUnlockedStatuses>().CreateTable();
        SceneComponentManager.Get<Characters>().CreateTable();
        SceneComponentManager.Get<Characters>().Insert(new() { Id = 1, Birthday = new(2004, 4, 18) });
        she.Initialize(new CharacterModelLoadProfile(heroine));
        touch = planner.GetComponent<TouchEventObserver>()!;
        // The handler reads start at the moment of the call, so it may be attached long before
        // Load sets it. Rounding to whole seconds hides how far a tick overshoots the due time.
        planner.OnCharacterActionEventHandler.Add(action => said.Add($"{action.words}@{Math.Round(Time.RealNow - start)}"));
        SetClock(new(2026, 12, 24, 9, 30, 0));
    }

    /// <summary>
    /// Time.RealNow at the moment of Play; the seconds in said count from here.
    /// </summary>
    double start;

    /// <summary>
    /// Both delegates are static and would outlive this test, leaving the next one with a standing
    /// clock or a fixed choice.
    /// </summary>
    public override void Dispose()
    {
        Clock.Utc = () => DateTime.UtcNow;
        RandomUtils.Random = new();
        base.Dispose();
    }

    /// <summary>
    /// Reads the wall time as local and hands it over as UTC, so 9:30 stays 9:30 local in whatever
    /// time zone the tests run. The clock then stands still, while Time.RealNow goes on with Run.
    /// </summary>
    static void SetClock(DateTime wall) => Clock.Utc = () => DateTime.SpecifyKind(wall, DateTimeKind.Local).ToUniversalTime();

    /// <summary>
    /// The second argument is pasted in behind the words as it is, so it has to bring its own
    /// leading comma: ", \"ordinaryTalkLevel\": 2" gives {"words": "later", "ordinaryTalkLevel":
    /// 2}.
    /// </summary>
    static string Action(string words, string more = "") => $$"""{"words": "{{words}}"{{more}}}""";

    void Load(string attention, string wait = "{}")
    {
        Bundle("personal/characters/0000000001", b =>
        {
            b.AddText("scenario_0001_attention", attention);
            b.AddText("scenario_0001_wait", wait);
        });
        var loaded = false;
        planner.Initialize(heroine);
        planner.Load(_ => loaded = true);
        StepUntil(() => loaded);
        // Taken after loading, so that loading time doesn't count, and before Play, so that a
        // greeting spoken at once falls on second 0.
        start = Time.RealNow;
        planner.Play();
    }

    void Tap(Parts part, CharacterTouch.Actions.Type how = CharacterTouch.Actions.Type.Tap) => touch.OnTouchEvent(she, part, how);

    [Fact]
    public void Left_alone_she_gets_restless_and_changes_her_mood()
    {
        Load($$"""
            {
                "timerReactions": [{"seconds": 20, "actions": [{{Action("a")}}]}, {"seconds": 40, "actions": [{{Action("b")}}]}],
                "timerStateChange": {"seconds": 50, "state": "Wait"},
                "tapReactions": [{"parts": "head", "actions": [{{Action("tap")}}]}]
            }
            """, $$"""{"timerReactions": [{"seconds": 15, "actions": [{{Action("c")}}]}]}""");
        Run(30);
        // A touch makes her wait anew.
        Tap(Parts.Head);
        Run(90);
        // The tap at 30 comes before "b" is due at 40 and restarts the waiting: 30 + 20 gives
        // a@50, 30 + 40 gives b@70, and 30 + 50 changes the mood at 80. The new plan speaks after
        // 15 seconds and again after 15 more, at 95 and 110; the next would be at 125, past the
        // end at 120.
        Assert.Equal(["a@20", "tap@30", "a@50", "b@70", "c@95", "c@110"], said);
    }

    [Fact]
    public void Nothing_is_said_again_while_something_new_is_left()
    {
        var actions = string.Join(", ", "abcde".Select(word => Action($"{word}")));
        Load($$"""{"timerReactions": [{"seconds": 10, "actions": [{{actions}}]}, {"seconds": 20, "actions": [{{actions}}]}]}""");
        // The two timers take turns at 10, 20, 30 and so on up to 100, which makes ten lines; the
        // extra second lets the tenth arrive.
        Run(101);
        Assert.Equal(10, said.Count);
        // Sorting the letters leaves the random order out of the check, while a repetition would
        // still show, as in "aabcd". Both timers hold the same five words, so what was said under
        // one must count for the other too.
        Assert.Equal("abcde", string.Concat(said.Take(5).Select(line => line[0]).Order()));
        Assert.Equal("abcde", string.Concat(said.Skip(5).Select(line => line[0]).Order()));
    }

    /// <summary>Touched just as she left.</summary>
    [Fact]
    public void A_visitor_who_has_gone_silences_nobody()
    {
        Load("{}");
        var players = new SceneObject("Players").AddComponent<HomeCharactersPlayer>();
        (players.physicalContactPlanner, players.dialogueDirector) = (planner, new SceneObject("Director").AddComponent<HomeDialogueDirector>());
        players.OnDialogueCharacterTapEvent(she, heroine, new(), new());
        // The player was given the planner but no character, so the tap concerns nobody it knows.
        // The observer that Load set playing must go on, or later touches would find no answer.
        Assert.True(touch.IsPlaying);
    }

    /// <summary>Both are due in one tick; the old plan says nothing after the change.</summary>
    [Fact]
    public void Nothing_of_the_old_mood_follows_its_end()
    {
        Load($$"""{"timerReactions": [{"seconds": 1, "actions": [{{Action("old")}}]}], "timerStateChange": {"seconds": 1, "state": "Wait"} }""");
        Run(3);
        Assert.Empty(said);
        planner.ResetPlan();
        // With the plan reset and then stopped, three seconds must pass in silence, though the old
        // line waits just one.
        planner.Stop();
        Run(3);
        Assert.Empty(said);
    }

    [Theory]
    [InlineData(9, 1, "morning")]
    [InlineData(23, 6, "night")]
    [InlineData(9, 8, "back")]
    [InlineData(3, 1, null)]
    public void She_greets_once_by_the_hour_and_after_a_long_time(int hour, int daysAway, string? expected)
    {
        SetClock(new(2026, 12, 24, hour, 30, 0));
        var traces = SceneComponentManager.Get<UserTraces>();
        // Has to precede Load, whose Play already decides on the greeting.
        traces.UpdateLastLoginTalkTime(Clock.Now.AddDays(-daysAway));
        Load($$"""
            {
                "loginReactions": [{"startHour": 5, "endHour": 17, "actions": [{{Action("morning")}}]}, {"startHour": 17, "endHour": 0, "actions": [{{Action("night")}}]}],
                "returnLoginReactions": [{"startHour": 5, "endHour": 0, "actions": [{{Action("back")}}]}]
            }
            """);
        // Starting the plan anew must not greet a second time, so the expected list still holds a
        // single line. An endHour of 0 means midnight at the day's end: hour 23 lies within 17 to
        // 0, while hour 3 lies in no range.
        planner.ResetPlan();
        Assert.Equal(expected == null ? [] : [expected + "@0"], said);
        // The talk time moves on just when something was said. Comparing for equality works
        // because the clock stands still.
        Assert.Equal(expected != null, traces.Get().LastLoginTalkTime == Clock.Now);
    }

    [Fact]
    public void She_answers_touches_by_part_season_and_patience()
    {
        // The last of the possible ones is chosen.
        RandomUtils.Random = new Highest();
        const string closed = """, "ordinaryTalkLevel": 2""";
        Load($$"""
            {
                "tapReactions": [{"parts": "Hand", "actions": [{{Action("hand")}}, {{Action("later", closed)}}]}, {"parts": "Any", "actions": [{{Action("no")}}]},
                    {"parts": "Leg", "actions": [{{Action("never", closed)}}]}],
                "seasonTapReactions": [{"start": "12/20", "end": "12/26", "tapReactions": [{"parts": "Hand", "actions": [{{Action("gift")}}]}]}],
                "continuityTapReaction": {"count": 5, "actions": [{{Action("enough", ", \"stateChange\": \"Wait\"")}}]}
            }
            """);
        Run(3);
        Tap(Parts.Hand);
        // Midnight of the 26th is already outside the season that ends on "12/26", so the next tap
        // gets the ordinary "hand". "later" comes last in that list and would be drawn if its
        // level were open.
        SetClock(new(2026, 12, 26));
        Tap(Parts.Hand);
        Tap(Parts.Hip);
        // "Leg" has an entry of its own whose action is closed, so she stays silent and doesn't
        // fall back on "Any", as the hip did.
        Tap(Parts.Leg);
        Tap(Parts.Hand, CharacterTouch.Actions.Type.Swipe);
        touch.OnTouchEvent(new SceneObject("Other").AddComponent<Stranger>(), Parts.Hand, CharacterTouch.Actions.Type.Tap);
        Assert.Equal(["gift@3", "hand@3", "no@3"], said);
        // Hand, hand, hip and the silent leg made four taps; the swipe and the stranger added
        // none, so this is the fifth and reaches the count.
        Tap(Parts.Hand);
        Assert.Equal("enough@3", said[^1]);
        // In her other mood she has nothing to say.
        Tap(Parts.Hand);
        Assert.Equal(4, said.Count);
    }

    [Fact]
    public void She_acts_and_then_looks_at_the_player_again()
    {
        ComponentTypes.Register(typeof(GameManager).Assembly);
        StoryAssets.Write([1], [1], [], []);
        // No camera is handed to the director, so the tag is what leads it to this one.
        var camera = new SceneObject("Camera") { Tag = Camera.MainTag }.AddComponent<Camera>();
        var director = new SceneObject("Director").AddComponent<HomePhysicalContactDirector>();
        var talk = new Template("Balloon", _ =>
        {
            var ui = Ui.Screen("Balloon");
            var balloon = ui.SceneObject.AddComponent<AutoCloseTalkPlayerController>();
            (balloon.wordsPanel, balloon.wordsText, balloon.displayTime) = (new SceneObject("Panel", ui.Transform), ui.Text(Look.Body), 0.5f);
            return ui.SceneObject;
        }).Instantiate().GetComponent<AutoCloseTalkPlayerController>()!;
        (director.talkPlayerController, director.mainPosition) = (talk, new SceneObject("Place").Transform);
        director.mainPosition.Position = new(0, 0, 2);
        director.characterTemplate = new("Heroine", parent => new SceneObject("Heroine", parent).AddComponent<BasicCharacterController>().SceneObject);

        var loaded = false;
        director.Initialize(heroine, new() { direction = new() { idleMotion = "Beat" } });
        // There is no actor yet; the call has to pass without an exception.
        director.Execute(new() { words = "too early" });
        director.Load(() => loaded = true);
        StepUntil(() => loaded);
        var actor = director.CharacterController!;
        Assert.Equal((new Vector3(0, 0, 2), camera.Transform, 2), (actor.Transform.Position, actor.IK!.Target, actor.Animator.GetInt("IdleKind")));

        director.Execute(new() { words = "hello", eyesView = "Left", facial = new("FaceEyeWarai1", null, null, true, false) });
        // 0.3 seconds lie within the balloon's display time of 0.5; the next run leads to 0.9,
        // past its end, when gaze and face must return.
        Run(0.3f);
        Assert.Equal(("hello", CharacterIK.View.Left, 501), (talk.wordsText.Text, actor.IK.CurrentView, actor.Animator.GetInt("EyeType")));
        Assert.Null(actor.IK.Target);
        Run(0.6f);
        Assert.Equal((camera.Transform, 0, false), (actor.IK.Target, actor.Animator.GetInt("EyeType"), actor.Animator.GetBool("Cheek")));

        director.Initialize(heroine, new());
        Assert.True(actor.IsDestroyed);
    }

    sealed class Stranger : BasicCharacterController
    {
        /// <summary>
        /// The first number is the character's id, here 2 instead of the heroine's 1.
        /// </summary>
        public Stranger() => Initialize(new(CharacterModelLoadProfiles.Category.Character, [2, 1, 1]));
    }

    sealed class Highest : Random
    {
        /// <summary>
        /// The upper bound is exclusive, so max - 1 is the last index of a list.
        /// </summary>
        public override int Next(int min, int max) => max - 1;
    }
}
