/*
 * Times two builds into one temporary folder; the second finds what the first has made, so their
 * order gives each figure its meaning.
 */
using System.Diagnostics;
using Tessin.World;

namespace Tessin.Bench;

/// <summary>The sample world from nothing, and again when nothing has changed.</summary>
static class World
{
    public static void Run()
    {
        var folder = Directory.CreateTempSubdirectory("world").FullName;
        // The folder is deleted even when a build throws.
        try
        {
            Program.Print("world.build_seconds", Seconds(), "s");
            Program.Print("world.unchanged_seconds", Seconds(), "s");
        }
        finally { Directory.Delete(folder, true); }

        double Seconds()
        {
            var start = Stopwatch.GetTimestamp();
            WorldBuilder.Build(folder);
            return Stopwatch.GetElapsedTime(start).TotalSeconds;
        }
    }
}
