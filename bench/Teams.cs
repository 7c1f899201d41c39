/*
 * Times two list screens, the character picker and the accessory sale, on an album of a thousand
 * cards and a thousand goods. Run boots the game and describes each screen to Measure through
 * delegates, so that one generic method drives both. Measure opens the screen twice, reports the
 * second opening, and then re-sorts that same picker under each sort option. Both timings end in
 * Await, which runs frames until the screen's own test calls it complete.
 */
using System.Diagnostics;
using Engine;
using Tessin.Tests;

namespace Tessin.Bench;

/// <summary>The lists of a player with a thousand cards and a thousand goods: how soon they are there, and how soon in another order.</summary>
static class Teams
{
    const int cards = 1000, goods = 1000;

    public static void Run() => Album.Open(cards, goods, () =>
    {
        EmptyScreens.Boot([]);
        ApplicationComponentManager.Get<SystemConfigurations>().Save(new() { MaxNumOfUserAccessories = goods });
        var ui = Ui.Screen("UICanvas");
        // Loaded cells alone don't end the wait here: the first 30 icons must have their images
        // too. A list controller that is still null counts as not complete.
        Measure<TeamEditCommonSnapSelectController, UserCharacterCard>("", ui, TeamEditCommonSnapSelectController.Template,
            picker => picker.Initialize(TeamEditConst.Category.Strengthen), SnapListSortOptionController.All,
            picker => picker.listOrderController, picker => picker.SetDisplay(false), picker => picker.SnapListController is { AllCellsLoaded: true } list
            && list.Cells.Take(30).All(icon => icon.IsSetIconImage));
        Measure<TeamEditAccessorySellController, UserAccessory>("goods_", ui, TeamEditAccessorySellController.Template, sale => sale.Initialize(), UserAccessoryListSortOptionController.All,
            sale => sale.listOrderController, sale => sale.SetDisplay(), sale => sale.accessoryListController.AllCellsLoaded);
    });

    static void Measure<TPicker, TRow>(string name, Canvas ui, Template template, Action<TPicker> open, IReadOnlyList<SortOptionController<TRow>> sorts,
        Func<TPicker, ListOrderController<TRow>> orderOf, Action<TPicker> show, Func<TPicker, bool> isComplete)
        where TPicker : Component where TRow : KeyedEntity
    {
        // Once to warm up.
        Open();
        var (picker, seconds) = Open();
        Program.Print($"teams.{name}open_seconds", seconds, "s");
        var order = orderOf(picker);
        // The figure is the median of the slowest sort option, not an average over them.
        Program.Print($"teams.{name}sort_ms", sorts.Max(sort => Program.Median(() =>
        {
            // Each run flips the direction, so that the list isn't asked for the order it already
            // shows.
            order.Set(sort, order.CurrentSortOrder == SortOrder.Asc ? SortOrder.Desc : SortOrder.Asc);
            var start = Stopwatch.GetTimestamp();
            show(picker);
            Await(picker, start);
        })), "ms");

        (TPicker, double) Open()
        {
            // Walks a copy, since destroying may change the children. The frame and the collection
            // come before the clock starts, so neither is counted.
            foreach (var old in ui.Transform.Children.ToArray()) old.SceneObject.Destroy();
            Album.Frame();
            GC.Collect();
            var start = Stopwatch.GetTimestamp();
            var picker = template.Instantiate(ui.Transform).GetComponent<TPicker>()!;
            open(picker);
            Await(picker, start);
            return (picker, Stopwatch.GetElapsedTime(start).TotalSeconds);
        }

        // Until everything is there, also what is to be scrolled to.
        void Await(TPicker picker, long start)
        {
            for (var frame = 1; !isComplete(picker); frame++)
            {
                Album.Frame();
                Album.KeepPace(frame, start);
            }
        }
    }
}
