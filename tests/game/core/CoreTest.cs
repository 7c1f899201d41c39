using Engine;
using static Tessin.SceneTransitionManager;

namespace Tessin.Tests;

/// The game with its managers up, on empty screens.
public abstract class CoreTest : GameTest
{
    /// What the screens do when they start, by their name.
    protected readonly Dictionary<string, Action> OnStart = [];

    protected CoreTest()
    {
        foreach (var scene in Enum.GetNames<SceneTransitionManager.Scenes.Type>()) Engine.Scenes.Register(scene, () => new EmptyScreen(() => OnStart.GetValueOrDefault(scene)?.Invoke()));
        Engine.Scenes.Load("Boot");
        GameManager.OnApplicationAwake();
        Loop.Step(0);
    }

    protected static OverlayUIManagerFunctions Overlay => OverlayUIManager.Instance.F;

    protected static string CurrentScene => Engine.Scenes.Current.Name;

    protected static void Run(float seconds)
    {
        for (var passed = 0f; passed < seconds; passed += 0.05f) Loop.Step(0.05f);
    }

    protected int CountLogged(string text) => Logged.Count(e => e.Text.Contains(text));

    sealed class EmptyScreen(Action start) : SceneBuilder
    {
        public override void Build() => new SceneObject("Screen").AddComponent<Screen>().OnStart = start;
    }

    sealed class Screen : Behaviour
    {
        public Action OnStart = () => { };

        protected override void Start() => OnStart();
    }
}
