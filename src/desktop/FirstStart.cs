using System.Diagnostics;
using System.Runtime.InteropServices;
using System.Text.RegularExpressions;
using Engine;
using Tessin.World;

namespace Tessin.Desktop;

/// <summary>Makes the sample world where it is missing or has become old, while the player watches the album fill.</summary>
static partial class FirstStart
{
    /// <summary>False when the player has closed the window meanwhile.</summary>
    public static bool Run(string world)
    {
        if (WorldBuilder.IsCurrent(world)) return true;
        var album = new FirstStartScene(world);
        Scenes.Register("FirstStart", () => album);
        Scenes.Load("FirstStart");

        // A program of its own: it draws pictures and needs much memory, and the window stays lively beside it.
        var program = Path.Combine(AppContext.BaseDirectory, "Tessin.World");
        // A published copy may bring a runtime of its own, which starts nothing else.
        var start = File.Exists(Runtime) ? new ProcessStartInfo(Runtime, [program + ".dll", world])
            : new ProcessStartInfo(OperatingSystem.IsWindows() ? program + ".exe" : program, [world]);
        (start.RedirectStandardOutput, start.RedirectStandardError) = (true, true);
        using var builder = new Process { StartInfo = start };
        builder.OutputDataReceived += (_, line) =>
        {
            var step = Steps().Match(line.Data ?? "");
            if (step.Success) album.Progress = float.Parse(step.Groups[1].Value) / float.Parse(step.Groups[2].Value);
        };
        builder.ErrorDataReceived += (_, line) =>
        {
            if (line.Data != null) Log.Error($"[World] {line.Data}");
        };
        builder.Start();
        builder.BeginOutputReadLine();
        builder.BeginErrorReadLine();
        // On a full disk it would work on for minutes and keep nothing. A small update needs little room, though.
        var isAwaited = Window.Run(until: () => builder.HasExited || DiskRoom.IsShort(world, 8 << 20));
        if (!builder.HasExited) builder.Kill();
        if (!isAwaited) return false;
        if (WorldBuilder.IsCurrent(world)) return true;
        album.Fail();
        Window.Run();
        return false;
    }

    /// <summary>The program that runs .NET programs, as it runs this one.</summary>
    static string Runtime => Path.GetFullPath(Path.Combine(RuntimeEnvironment.GetRuntimeDirectory(), "..", "..", "..", OperatingSystem.IsWindows() ? "dotnet.exe" : "dotnet"));

    /// <summary>Each line of the builder tells the number of the step and of all steps.</summary>
    [GeneratedRegex(@"(\d+)/(\d+)  ")]
    private static partial Regex Steps();
}
