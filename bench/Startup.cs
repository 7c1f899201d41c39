using System.Diagnostics;
using Engine;

namespace Tessin.Bench;

/// <summary>From the process's start to a title that takes touches, with the world built and everything downloaded. Needs a display.</summary>
static class Startup
{
    public const string Child = "startup.once";

    /// <summary>Made here if it isn't there yet, and kept.</summary>
    static readonly string world = Path.GetFullPath("data/world");

    public static void Run()
    {
        var data = Directory.CreateTempSubdirectory("tessin").FullName;
        try
        {
            Tessin.World.WorldBuilder.Build(world);
            Copy(Path.Combine(world, "assets"), Path.Combine(data, "DAT", "Resources"));
            // The first time paints the sprites that later starts find.
            Start(data);
            double[] times = [.. Enumerable.Range(0, 5).Select(_ => Start(data)).Order()];
            Program.Print("startup.title_seconds", times[2], "s");
        }
        finally { Directory.Delete(data, true); }
    }

    static double Start(string data)
    {
        using var game = Process.Start(new ProcessStartInfo(Environment.ProcessPath!, [Child, data]) { RedirectStandardOutput = true })!;
        var output = game.StandardOutput.ReadToEnd();
        game.WaitForExit();
        return double.Parse(output.Split('\n', StringSplitOptions.RemoveEmptyEntries)[^1]);
    }

    /// <summary>The game itself, until a finger can reach the button that covers the title.</summary>
    public static void Once(string data) => Desktop.Program.Start(["--data", data, "--world", world], () =>
    {
        Window.Run(until: () => Scenes.Current.Name == "Title" && Canvases.Top(new(Screen.Width / 2f, Screen.Height / 2f))?.SceneObject.Name == "PressButton");
        Console.WriteLine((DateTime.Now - Process.GetCurrentProcess().StartTime).TotalSeconds);
    });

    static void Copy(string from, string to)
    {
        foreach (var file in Directory.GetFiles(from, "*", SearchOption.AllDirectories))
        {
            var target = Path.Combine(to, Path.GetRelativePath(from, file));
            Directory.CreateDirectory(Path.GetDirectoryName(target)!);
            File.Copy(file, target);
        }
    }
}
