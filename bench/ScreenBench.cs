using System.Diagnostics;
using Engine;
using Tessin.Show;

namespace Tessin.Bench;

/// <summary>
/// The way to each screen, as a tap starts it: how soon the cover lifts, and the longest frame on the way and in the first
/// seconds there. Needs a display.
/// </summary>
static class ScreenBench
{
    const float frame = 1 / 60f, longFrame = 1 / 20f;

    public static void Run() => Program.Play(Measure);

    static void Measure()
    {
        var seconds = new List<(Screens Screen, double Time)>();
        var frames = new List<(Screens Screen, double Time)>();
        foreach (var screen in Enum.GetValues<Screens>())
        {
            // The first visit warms up: files are fetched, sprites painted, shaders built.
            Visit(screen, () => Window.RunFrame());
            seconds.Add((screen, Visit(screen, () => Window.RunFrame())));
            var longest = 0d;
            Visit(screen, Draw);
            for (var i = 0; i < 40; i++) Draw();
            frames.Add((screen, longest));

            void Draw() => longest = Math.Max(longest, Program.Draw(longFrame));
        }
        foreach (var ((screen, time), (_, longest)) in seconds.Zip(frames)) Console.Error.WriteLine($"{screen} {time:0.00} s {longest:0} ms");
        Print("screens.slowest_seconds", seconds, "s");
        Print("screens.longest_frame", frames, "ms");
    }

    /// <summary>Seconds until it can be seen, or the screen that it leads on to.</summary>
    static double Visit(Screens screen, Action runFrame)
    {
        var fade = OverlayUIManager.Instance.F.Fade;
        while (fade.IsFadeOut || fade.IsInFade) Window.RunFrame(frame);
        // What a screen does once it is seen comes right after.
        for (var i = 0; i < 3; i++) Window.RunFrame(frame);
        Scenes.Load("Empty");
        for (var i = 0; i < 3; i++) Window.RunFrame(frame);
        Exhibit.Screen(screen.ToString()).Prepare();
        var start = Stopwatch.GetTimestamp();
        SceneTransitionManager.Instance.LoadAsync(screen);
        while (Scenes.Current.Name == "Empty" || fade is { IsFadeOut: true, IsInFade: false }) runFrame();
        return Stopwatch.GetElapsedTime(start).TotalSeconds;
    }

    static void Print(string name, List<(Screens Screen, double Time)> times, string unit)
    {
        var (screen, time) = times.MaxBy(one => one.Time);
        Program.Print(name, time, $"{unit} ({screen})");
    }
}
