/*
 * Fills a grid with 500 card icons, times it until the last picture is there, and then times
 * scrolling through it. Run works inside Album.Open, calls Measure once to warm up and scrolls the
 * list that the second call returns. Measure adds the icons over many frames, as a running game
 * would, at no more than 60 frames a second.
 */
using System.Diagnostics;
using Engine;

namespace Tessin.Bench;

/// <summary>A list of 500 cards, with their pictures and badges: how soon it is there, and what scrolling it costs. Without the graphics card.</summary>
static class Cells
{
    const int cards = 500, cardsPerFrame = 20;

    public static void Run() => Album.Open(cards, 0, () =>
    {
        var rows = ApplicationComponentManager.Get<UserCharacterCards>().FindAll();
        // Once to warm up.
        Measure(rows, out _, out _);
        var list = Measure(rows, out var seconds, out var longest);
        Program.Print("cells.list_seconds", seconds, "s");
        Program.Print("cells.longest_frame", longest, "ms of all processors");
        // One run scrolls from 1 down to 0.005 in 200 frames, so the median run is divided by 200.
        Program.Print("cells.scroll_frame", Program.Median(() =>
        {
            for (var i = 0; i < 200; i++)
            {
                list.VerticalNormalizedPosition = 1 - i / 200f;
                Album.Frame();
            }
        }) / 200, "ms");
    });

    static ScrollView Measure(List<UserCharacterCard> rows, out double seconds, out double longest)
    {
        // The list of the call before must be gone, or its icons would add to the frames measured
        // here.
        foreach (var root in Scenes.Current.Roots.ToArray()) root.Destroy();
        Loop.Step(1 / 60f);
        GC.Collect();
        var list = Ui.Screen("UICanvas").GridList(188, 200, 18, 5);
        var icons = new List<SnapIconController>();
        var worst = 0.0;
        var start = Stopwatch.GetTimestamp();
        // With 20 cards a frame, 500 rows take 25 frames. After that Take yields nothing, and the
        // frames go on until every icon reports its picture.
        for (var frame = 0; icons.Count < rows.Count || !icons.TrueForAll(icon => icon.IsSetIconImage); frame++)
        {
            var before = Environment.CpuUsage.TotalTime;
            foreach (var row in rows.Skip(icons.Count).Take(cardsPerFrame)) icons.Add(Add(list, row));
            Album.Frame();
            // Processor time counts all threads, so pictures prepared in the background are
            // included. It is read before KeepPace sleeps.
            worst = Math.Max(worst, (Environment.CpuUsage.TotalTime - before).TotalMilliseconds);
            Album.KeepPace(frame, start);
        }
        (seconds, longest) = (Stopwatch.GetElapsedTime(start).TotalSeconds, worst);
        return list;
    }

    static SnapIconController Add(ScrollView list, UserCharacterCard row)
    {
        var icon = SnapIconController.Template.Instantiate(list.Content).GetComponent<SnapIconController>()!;
        icon.AutoImageLoad = true;
        icon.SetSnapData(row, 0);
        icon.SetImageActive(true);
        icon.UpdateInfo();
        icon.SetActiveAllObject(true);
        return icon;
    }
}
