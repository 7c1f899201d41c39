/*
 * Builds the sample world, mounts it in a temporary data directory, runs a measurement there and
 * removes the directory again. Open redirects the log sink and the data path, which the whole
 * program shares, so whatever needs the world must happen inside its callback. There, Frame
 * advances the engine and draws the overlay, and KeepPace sleeps away the time that a quick frame
 * leaves over.
 */
using System.Diagnostics;
using Engine;
using Tessin.Tests;

namespace Tessin.Bench;

/// <summary>The sample world's pictures and tables, and a player with many cards and goods. Without the graphics card.</summary>
static class Album
{
    static readonly string world = Path.GetFullPath("data/world");

    public static void Open(int cards, int goods, Action measure)
    {
        var sink = Log.Sink;
        Log.Sink = entry => { if (entry.Kind is not (LogKind.Info or LogKind.Warning)) sink(entry); };
        SvgArt.Cache = Path.Combine(Path.GetTempPath(), "tessin-bench-sprites");
        DataDirectory.Path = Directory.CreateTempSubdirectory("tessin").FullName;
        try
        {
            Tessin.World.WorldBuilder.Build(world);
            Resources.Mount(Bundle.Open(Path.Combine(world, "builtin")));
            Directory.CreateDirectory(Path.Combine(DataDirectory.Path, "DAT"));
            Directory.CreateSymbolicLink(Path.Combine(DataDirectory.Path, "DAT", "Resources"), Path.Combine(world, "assets"));
            SampleAlbum.Fill(world, cards, goods);
            measure();
            Loop.End();
        }
        finally
        {
            // Deleting recursively removes the link to the world's assets, not the assets behind
            // it.
            Directory.Delete(DataDirectory.Path, true);
            Log.Sink = sink;
        }
    }

    public static void Frame()
    {
        Loop.Step(1 / 60f);
        Canvases.DrawOverlay();
    }

    /// <summary>No more frames than a screen shows.</summary>
    public static void KeepPace(int frame, long start)
    {
        // Frame 30 is due at 0.5 s: at 0.4 s this sleeps for 0.1 s, and once 0.5 s have passed it
        // returns at once.
        if (frame / 60.0 - Stopwatch.GetElapsedTime(start).TotalSeconds is > 0 and var rest) Thread.Sleep(TimeSpan.FromSeconds(rest));
    }
}
