/*
 * Builds and updates one depth level of the growth tree: its cells and the lines that join it to
 * its parent and child rows. The neighbouring rows need their Initialize before a row gets
 * InitializeUnit, because the layout of the lines is worked out from their groups too. Later
 * SetUnit paints a heroine's status onto cells and lines, and SetNextUnlockableUnit adds its mark
 * to the cells.
 */
using static Tessin.GrowthService;

namespace Tessin;

/// <summary>A row of the growth tree.</summary>
public sealed class GrowthUnitController : VeskaBehaviour
{
    public enum UnitLayoutKind { CenterOnly, LeftAndRight, All, None }

    internal GrowthCellLineListController growthCellLineListController = null!;
    internal GrowthCellListController growthCellListController = null!;

    IGrouping<int, GrowthTreePath> group = null!;

    internal static InvalidOperationException Unsupported => new("Unsupported UnitKind!");

    /// <summary>Left, center or right in a row of several cells.</summary>
    internal static int Column(GrowthTreePath path) => path.IsPathTypeLeft ? 0 : path.IsPathTypeCenter ? 1 : 2;

    public bool IsImpossibleOperation => growthCellListController.IsImpossibleOperation;

    public void Initialize(IGrouping<int, GrowthTreePath> group)
    {
        this.group = group;
        growthCellListController.Initialize();
    }

    /// <summary>The first row has no parent, the last one no child.</summary>
    public void InitializeUnit(GrowthUnitController? parent, GrowthUnitController? child)
    {
        List<GrowthTreePath> paths = [.. group];
        var own = GetUnitKind(paths);
        growthCellListController.InitializeCells(paths, own, group.Key);
        growthCellLineListController.InitializeLineLayout(KindOf(parent), own, KindOf(child), group.Key);

        UnitLayoutKind KindOf(GrowthUnitController? row) => row == null ? UnitLayoutKind.None : GetUnitKind([.. row.group]);
    }

    public UnitLayoutKind GetUnitKind(List<GrowthTreePath> paths)
    {
        var (left, center, right) = (paths.Exists(path => path.IsPathTypeLeft), paths.Exists(path => path.IsPathTypeCenter), paths.Exists(path => path.IsPathTypeRight));
        // The count and the sides must agree. A lone path has to carry all three flags to be
        // CenterOnly, two paths flagged left and right make LeftAndRight, and a pair of left and
        // center throws.
        return paths.Count switch
        {
            3 when left && center && right => UnitLayoutKind.All,
            2 when left && right => UnitLayoutKind.LeftAndRight,
            1 when left && center && right => UnitLayoutKind.CenterOnly,
            _ => throw Unsupported,
        };
    }

    public void Reset()
    {
        growthCellLineListController.Reset();
        growthCellListController.Reset();
    }

    public void SetUnit(UserCharacter heroine, List<UserGrowthTreeCellStatusInfo> infos)
    {
        // Clears the previous state before the new one is painted.
        Reset();
        growthCellListController.SetCell(heroine, infos);
        growthCellLineListController.SetLine(infos);
    }

    public void SetNextUnlockableUnit(List<UserGrowthTreeCellStatusInfo> infos) => growthCellListController.SetNextUnlockableCell(infos);

    public void SetRefreshMethod(Action<UserCharacter> refresh) => growthCellListController.onUserCharacterGrowthCellUnlockAPIRequestFinished = refresh;
}
