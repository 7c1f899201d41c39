using System.Diagnostics;
using Engine;
using Tessin.Show;

namespace Tessin.Bench;

/// <summary>Prints figures, one a line: "group.name: value unit". Each group is a class in this folder.</summary>
static class Program
{
    static readonly Dictionary<string, Action> groups = new()
    {
        ["battle"] = Battle.Run,
        ["battle_scene"] = BattleScenes.Run,
        ["cells"] = Cells.Run,
        ["characters"] = Characters.Run,
        ["data"] = Data.Run,
        ["effects"] = Effects.Run,
        ["frame"] = Frame.Run,
        ["home"] = Home.Run,
        ["screens"] = ScreenBench.Run,
        ["server"] = Server.Run,
        ["startup"] = Startup.Run,
        ["teams"] = Teams.Run,
        ["ui"] = UiBench.Run,
        ["world"] = World.Run,
    };

    static int Main(string[] arguments)
    {
        if (arguments is [Startup.Child, var data])
        {
            Startup.Once(data);
            return 0;
        }
        foreach (var name in arguments.Length > 0 ? arguments : [.. groups.Keys])
        {
            if (!groups.TryGetValue(name, out var group))
            {
                Console.Error.WriteLine($"no group '{name}'; there are: {string.Join(", ", groups.Keys)}");
                return 1;
            }
            group();
        }
        return 0;
    }

    public static void Print(string name, double value, string unit) => Console.WriteLine($"{name}: {value:0.###} {unit}");

    /// <summary>Measures in the running game, with somebody who has played for a while. Needs a display.</summary>
    public static void Play(Action measure)
    {
        var data = Directory.CreateTempSubdirectory("tessin").FullName;
        try
        {
            KeptPlayer.MoveInto(data);
            KeptPlayer.Run(data, () =>
            {
                KeptPlayer.LogIn();
                measure();
            });
        }
        finally { Directory.Delete(data, true); }
    }

    /// <summary>The time of a frame in milliseconds, without the program that may stand in for a graphics card.</summary>
    public static double Draw(float seconds = 1 / 60f)
    {
        // Nothing of the last frame may still be waiting in the driver.
        if (Gpu.Ready) Window.Capture();
        var start = Stopwatch.GetTimestamp();
        Loop.Step(seconds);
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds - Gpu.DrawingTime;
    }

    /// <summary>The median time of several runs, in milliseconds, after one to warm up.</summary>
    public static double Median(Action run, int runs = 9)
    {
        run();
        var times = new double[runs];
        for (var i = 0; i < runs; i++)
        {
            var start = Stopwatch.GetTimestamp();
            run();
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        Array.Sort(times);
        return times[runs / 2];
    }
}
