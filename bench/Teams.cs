using System.Diagnostics;
using Engine;
using Tessin.Tests;

namespace Tessin.Bench;

/// The picker of a player with a thousand cards: how soon it is there, and how soon another order is.
static class Teams
{
    const int cards = 1000, goods = 1000;

    public static void Run() => Album.Open(cards, goods, () =>
    {
        EmptyScreens.Boot([]);
        var ui = Ui.Screen("UICanvas");
        // Once to warm up.
        Open(ui);
        var (picker, list, seconds) = Open(ui);
        Program.Print("teams.open_seconds", seconds, "s");
        Program.Print("teams.sort_ms", SnapListSortOptionController.All.Max(sort => Program.Median(() =>
        {
            picker.listOrderController.Set(sort, picker.listOrderController.Order == SortOrder.Asc ? SortOrder.Desc : SortOrder.Asc);
            var start = Stopwatch.GetTimestamp();
            picker.SetDisplay(false);
            AwaitCards(list, start);
        })), "ms");
    });

    /// Until everything is there, also what is to be scrolled to.
    static (TeamEditCommonSnapSelectController, TeamEditCommonSnapListController, double) Open(Canvas ui)
    {
        foreach (var old in ui.Transform.Children.ToArray()) old.SceneObject.Destroy();
        Album.Frame();
        GC.Collect();
        var start = Stopwatch.GetTimestamp();
        var picker = TeamEditCommonSnapSelectController.Template.Instantiate(ui.Transform).GetComponent<TeamEditCommonSnapSelectController>()!;
        picker.Initialize(TeamEditConst.Category.Strengthen);
        AwaitCards(picker.SnapListController, start);
        return (picker, picker.SnapListController, Stopwatch.GetElapsedTime(start).TotalSeconds);
    }

    static void AwaitCards(TeamEditCommonSnapListController list, long start)
    {
        for (var frame = 1; !list.AllCellsLoaded || !list.Cells.Take(30).All(icon => icon.IsSetIconImage); frame++)
        {
            Album.Frame();
            Album.KeepPace(frame, start);
        }
    }
}
