using System.Diagnostics;
using Engine;
using Tessin.Show;

namespace Tessin.Bench;

/// <summary>The home screen: how soon it is seen again, and what a frame costs while two visitors walk about. Needs a display.</summary>
static class Home
{
    const float frame = 1 / 60f;

    public static void Run() => Program.Play(Measure);

    static void Measure()
    {
        // The first one warms up: files are fetched, sprites painted, shaders built.
        var home = Exhibit.Screen("Home");
        home.Open();
        home.Settle();
        double[] seconds = [.. Enumerable.Range(0, 5).Select(_ => Enter()).Order()];
        Program.Print("home.enter_seconds", seconds[2], "s");

        var director = SceneObject.FindFirst<HomeDialogueDirector>()!;
        foreach (var heroine in ApplicationComponentManager.Get<UserCharacters>().FindAll().TakeLast(2)) director.PopupNewCharacter(heroine);
        for (var i = 0; i < 240; i++) Window.RunFrame(frame, seen: false);
        var frames = new List<double>();
        for (var i = 0; i < 600; i++)
            if (i % 4 == 0) frames.Add(Program.Draw(frame));
            else Loop.Step(frame, seen: false);
        Program.Print("home.frame", frames.Average(), "ms");
    }

    /// <summary>As the counter's button does it, until the cover begins to lift.</summary>
    static double Enter()
    {
        Scenes.Load("Empty");
        for (var i = 0; i < 3; i++) Window.RunFrame(frame);
        var start = Stopwatch.GetTimestamp();
        SceneTransitionManager.Instance.LoadAsync(Screens.Home);
        while (Scenes.Current.Name != "Home" || OverlayUIManager.Instance.F.Fade is { IsFadeOut: true, IsInFade: false }) Window.RunFrame();
        return Stopwatch.GetElapsedTime(start).TotalSeconds;
    }
}
