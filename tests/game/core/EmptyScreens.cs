using Engine;

namespace Tessin.Tests;

/// <summary>Every scene of the game with nothing in it, for tests of what stands above them.</summary>
static class EmptyScreens
{
    /// <summary>Brings up the managers. What the screens do when they start stands by their name.</summary>
    public static void Boot(Dictionary<string, Action> onStart)
    {
        foreach (var scene in Enum.GetNames<Screens>()) Engine.Scenes.Register(scene, () => new EmptyScreen(() => onStart.GetValueOrDefault(scene)?.Invoke()));
        Engine.Scenes.Load("Boot");
        GameManager.OnApplicationAwake();
        Loop.Step(0);
    }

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
