/*
 * Checks the order in which a screen loads, gets ready and is shown, along with touches and the
 * tutorial's progress. Two small scenes are registered under the names of real screens; the
 * controller of `Home` writes each step to the static `seen`, with whether the fade covers it.
 * Tests steer it through its static fields, because the scene builder creates the controller
 * itself. `Run` lets game time pass between the steps.
 */
using System.Collections;
using Engine;

namespace Tessin.Tests;

/// <summary>What all screens share: how they get ready, touches, and the way through the tutorials.</summary>
public class ScreenTests : CoreTest
{
    static readonly List<string> seen = [];

    sealed class HomeController : SceneStateController
    {
        public static bool Finishes;
        public static Action Meanwhile = () => { };

        static bool IsCovered => Overlay.Fade.IsFadeOut;

        protected override IEnumerator LoadRoutine()
        {
            seen.Add($"loading {IsCovered}");
            // This second gives `Meanwhile` a moment in the middle of loading, before the screen
            // reports whether it has finished.
            yield return Wait.Seconds(1);
            Meanwhile();
            FinishLoading = Finishes;
        }

        protected override void OnReady() => seen.Add($"ready {IsCovered}");
        protected override void OnEndLoading() => seen.Add($"shown {IsCovered}");
    }

    sealed class Home : SceneBuilder
    {
        public override void Build() => new SceneObject("Home").AddComponent<HomeController>();
    }

    sealed class Title : SceneBuilder
    {
        public override void Build() { }
    }

    public ScreenTests()
    {
        // `seen` and the two fields are static and would keep what the test before left in them.
        seen.Clear();
        (HomeController.Finishes, HomeController.Meanwhile) = (true, () => { });
        Scenes.Register<Home>("Home");
        Scenes.Register<Title>("Title");
    }

    static void Open() => SceneTransitionManager.Instance.LoadAsync(Screens.Home, LoadType.Normal);

    [Fact]
    public void A_screen_is_seen_once_it_has_loaded()
    {
        Open();
        // Loading has begun but is not over: the screen is covered first, so its one second of
        // waiting starts later than `Open`.
        Run(1.2f);
        Assert.Equal(["loading True"], seen);
        Run(1);
        Assert.Equal(["loading True", "ready True", "shown False"], seen);

        var again = false;
        // Loading a screen that already stands adds one `loading` entry, 3 + 1 = 4, and calls back
        // without getting ready or being shown again.
        SceneObject.FindFirst<HomeController>()!.Load(() => again = true);
        Run(1.2f);
        Assert.Equal((true, 4), (again, seen.Count));
    }

    [Fact]
    public void A_screen_that_is_left_as_it_gets_ready_is_never_shown()
    {
        // Leaves for `Title` while `Home` is still loading. `Home` still gets ready under the
        // cover, but `shown` must not follow.
        HomeController.Meanwhile = () => SceneTransitionManager.Instance.LoadAsync(Screens.Title);
        Open();
        Run(4);
        Assert.Equal(("Title", false), (Scenes.Current.Name, Overlay.Fade.IsFadeOut));
        Assert.Equal(["loading True", "ready True"], seen);
    }

    [Fact]
    public void A_first_screen_covers_itself_and_one_that_never_finishes_stays_covered()
    {
        // Goes past the transition manager, so nothing else has drawn the cover that `loading
        // True` reports.
        Scenes.Load("Home");
        Run(2);
        Assert.Equal(["loading True", "ready True", "shown False"], seen);

        HomeController.Finishes = false;
        Open();
        Run(5);
        // Three entries from before and one new `loading`; without the finish neither `ready` nor
        // `shown` comes.
        Assert.Equal((4, true), (seen.Count, Overlay.Fade.IsFadeOut));
    }

    [Fact]
    public void Each_touch_is_told_once_while_somebody_wants_to_know()
    {
        var taps = 0;
        var screen = new SceneObject("Screen");
        var events = screen.AddComponent<ScreenEventController>();
        // The machine goes back to `Wait` after counting, so an event sent twice for one touch
        // would count twice.
        events.defaultFsm = screen.AddComponent<StateMachine>().Define("Wait", m => m.State("Wait").On("CUSTOM_ON_TAP", "Tapped").State("Tapped").Call(() => taps++).Then("Wait"));
        Run(0.1f);
        // The same touch is made with the events on and then off; only the first may count.
        foreach (var enabled in (bool[])[true, false])
        {
            events.enable = enabled;
            Input.Press(new(300, 300));
            Run(0.2f);
            Input.Release();
            Run(0.1f);
        }
        Assert.Equal(1, taps);
    }

    [Fact]
    public void Only_the_servers_answer_moves_a_player_on_in_a_tutorial()
    {
        LogIn();
        // The answer names `Home` while the request says `Start`, so the check below can tell
        // whose word is stored.
        var server = Serve(_ => Record(new TutorialProgressAPIFormat { userTutorialStatus = new() { Id = 1, TutorialKind = "Starter", CheckPoint = "Home", LastPorgressedTime = new(2017, 5, 1) } }));
        SceneComponentManager.Get<UserTutorialStatuses>().CreateTable(true);
        var tutorial = SceneObject.Create<TutorialStateController>("");
        // With an empty table the tutorial stands at `Start`.
        Assert.Equal(UserTutorialStatuses.CheckPoint.Type.Start, tutorial.GetStarterCheckPoint());

        var done = false;
        tutorial.ProceedCheckPoint(UserTutorialStatuses.Kind.Type.Starter, () => done = true);
        // Told at once, whatever comes of the request.
        Assert.Equal(1, CountLogged(KPITrackTarget.Target.Tutorial.FinishPrologue3.Name));
        Until(() => done);
        Assert.Equal("POST /users/@me/tutorials/progress tutorialKind=Starter&checkPoint=Start", server.Requests.Single().Line);
        Assert.Equal(UserTutorialStatuses.CheckPoint.Type.Home, tutorial.GetStarterCheckPoint());
    }
}
