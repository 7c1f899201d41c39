/*
 * Measures the work of a frame on one canvas in stages: the gallery, a list of 500 rows being
 * built, scrolled and left at rest, and pages of text. The gallery and the list are destroyed once
 * their figures are taken, so that later stages don't carry them. Frame is the unit behind the
 * figures, and Loop.End comes after the last one.
 */
using System.Diagnostics;
using Engine;
using Tessin.Tests;

namespace Tessin.Bench;

/// <summary>The user interface without the graphics card: a long list that scrolls, a screen at rest, a new page of text.</summary>
static class UiBench
{
    public static void Run()
    {
        SvgArt.Cache = Path.Combine(Path.GetTempPath(), "tessin-bench-sprites");
        var start = Stopwatch.GetTimestamp();
        var ui = Ui.Screen("UICanvas");
        var sheet = Gallery.Build(ui);
        Frame();
        // Every sprite of the house painted for the first time.
        Program.Print("ui.first_gallery", Stopwatch.GetElapsedTime(start).TotalMilliseconds, "ms");
        // A hundred frames are timed together and then divided: a run of 250 ms is printed as 2.5.
        Program.Print("ui.gallery_frame", Program.Median(() =>
        {
            for (var i = 0; i < 100; i++) Frame();
        }) / 100, "ms");
        sheet.SceneObject.Destroy();

        var list = ui.List().Cover();
        var cell = Ui.Template<Area>("Cell", 1016, 118, (_, cell) =>
        {
            cell.Panel().Cover();
            cell.Icon(Icon.Gem, 78).At(20, 20);
            cell.Text(Look.Name, "ガチャを1回引く").At(130, 20);
            cell.Text(Look.Note, "残り23時間").At(130, 70);
            cell.Button(Look.Primary.Small, "受取").At(Anchor.Right, 20);
        });
        Program.Print("ui.list_500_build", Program.Median(() =>
        {
            // Removal lies inside the timed block, so a run that finds 500 rows from the one
            // before pays for destroying them too.
            foreach (var old in list.Content.Children) old.SceneObject.Destroy();
            for (var i = 0; i < 500; i++) cell.Instantiate(list.Content);
            Frame();
        }, 3), "ms");
        var frame = 0;
        Program.Print("ui.list_500_scroll", Program.Median(() =>
        {
            for (var i = 0; i < 100; i++) Scroll();
        }) / 100, "ms");
        Program.Print("ui.list_500_rest", Program.Median(() =>
        {
            for (var i = 0; i < 100; i++) Frame();
        }) / 100, "ms");
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 100; i++) Frame();
        Program.Print("ui.rest_allocated", (GC.GetAllocatedBytesForCurrentThread() - before) / 100.0, "bytes");
        list.SceneObject.Destroy();
        Frame();

        // Every page has letters that were never shown.
        var text = ui.Text(Look.Body).Box(40, 40, 1000, 1800);
        (text.Overflow, text.Align) = (Overflow.Wrap, Anchor.TopLeft);
        var next = 0x4E00;
        Program.Print("ui.new_page_of_text", Program.Median(() =>
        {
            // The addition comes first, so the first page starts at 0x4F2C, and each later page
            // starts just after the last one's end.
            text.Text = string.Concat(Enumerable.Range(next += 300, 300).Select(c => (char)c));
            Frame();
        }), "ms");
        Loop.End();

        // Everything up to what the graphics card is handed.
        static void Frame()
        {
            Loop.Step(1 / 60f);
            Canvases.DrawOverlay();
        }

        void Scroll()
        {
            // Moves 37 units a frame and wraps at 60000: frame 1621 gives 59977, frame 1622 gives
            // 14. The counter lives outside the timed block, so each run goes on where the last
            // stopped.
            list.Content.AnchoredPosition = new(0, frame++ * 37 % 60000);
            Frame();
        }
    }
}
