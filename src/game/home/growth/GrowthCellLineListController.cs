/*
 * Decides which of seven ribbons a row of the tree shows and which of them are lit.
 * InitializeLineLayout chooses the visible ones from the layouts of three neighbouring rows and
 * remembers the depth; SetLine then uses that depth to find the row and its children and lights
 * the ways between open cells. SetLine only ever lights ribbons, so Reset has to come before it
 * when the heroine or her progress changes.
 */
using static Tessin.GrowthService;
using static Tessin.GrowthUnitController;

namespace Tessin;

/// <summary>The ribbons from a row of the tree to the next one, named by the column they leave and the direction they take.</summary>
public sealed class GrowthCellLineListController : VeskaBehaviour
{
    internal GrowthCellLineController leftCenterLineController = null!, leftRightLineController = null!,
        centerLeftLineController = null!, centerCenterLineController = null!, centerRightLineController = null!,
        rightLeftLineController = null!, rightCenterLineController = null!;

    int pathDepth;

    GrowthCellLineController[] All => [leftCenterLineController, leftRightLineController, .. FromCenter, rightLeftLineController, rightCenterLineController];

    // By column.
    GrowthCellLineController[] FromCenter => [centerLeftLineController, centerCenterLineController, centerRightLineController];
    /// <summary>
    /// Indexed by the column the ribbon leaves: 0 is the left cell, whose way to the centre leads
    /// right, and 2 the right cell, whose way leads left.
    /// </summary>
    GrowthCellLineController[] ToCenter => [leftRightLineController, centerCenterLineController, rightLeftLineController];
    /// <summary>
    /// Here the column is the same above and below, so the direction is Center for all three.
    /// </summary>
    GrowthCellLineController[] Straight => [leftCenterLineController, centerCenterLineController, rightCenterLineController];

    public void InitializeLineLayout(UnitLayoutKind parent, UnitLayoutKind own, UnitLayoutKind child, int pathDepth)
    {
        this.pathDepth = pathDepth;
        // The layout may differ from the one before, and the ribbons chosen below are only
        // switched on, never off.
        InvalidAllLine();
        // The first row has ways of its own.
        var isFirst = parent == UnitLayoutKind.None;
        // The first matching case wins. A row without cells, or a later row without children,
        // shows no ribbon; a combination that isn't listed throws, so a new layout in the data
        // needs a case here.
        GrowthCellLineController[] lines = (isFirst, own, child) switch
        {
            (_, UnitLayoutKind.None, _) or (false, _, UnitLayoutKind.None) => [],
            (_, UnitLayoutKind.CenterOnly, UnitLayoutKind.CenterOnly) => [centerCenterLineController],
            (_, UnitLayoutKind.CenterOnly, UnitLayoutKind.LeftAndRight) => [centerLeftLineController, centerRightLineController],
            (_, UnitLayoutKind.CenterOnly, UnitLayoutKind.All) => FromCenter,
            (false, UnitLayoutKind.LeftAndRight, UnitLayoutKind.CenterOnly) => [leftRightLineController, rightLeftLineController],
            (false, UnitLayoutKind.LeftAndRight, UnitLayoutKind.LeftAndRight) => [leftCenterLineController, rightCenterLineController],
            (true, UnitLayoutKind.LeftAndRight, UnitLayoutKind.CenterOnly) => ToCenter,
            (true, UnitLayoutKind.LeftAndRight, UnitLayoutKind.All) => [centerLeftLineController, centerRightLineController],
            (_, UnitLayoutKind.All, UnitLayoutKind.CenterOnly) => ToCenter,
            (false, UnitLayoutKind.All, UnitLayoutKind.All) => Straight,
            (true, UnitLayoutKind.All, UnitLayoutKind.LeftAndRight) => [leftCenterLineController, rightCenterLineController],
            _ => throw Unsupported,
        };
        foreach (var line in lines) line.IsActive = true;
    }

    /// <summary>Marks the ways between open cells.</summary>
    public void SetLine(List<UserGrowthTreeCellStatusInfo> infos)
    {
        var (own, children) = (infos.FindAll(info => info.growthTreePath.PathDepth == pathDepth), infos.FindAll(info => info.growthTreePath.PathDepth == pathDepth + 1));
        // The last row has no children and therefore nothing to light.
        if (own.Count == 0 || children.Count == 0) return;
        if (own.Count > 3 || children.Count > 3) throw Unsupported;
        var (from, to) = (OpenColumns(own), OpenColumns(children));
        // Chosen by the number of cells, not by the layout. One above three, with the upper cell
        // and the left and right children open, lights FromCenter[0] and FromCenter[2]. Three
        // above one lights the ways of the open parents, but only once the child is open. Two
        // above two lights the columns that are open in both rows.
        IEnumerable<GrowthCellLineController> lines = (own.Count, children.Count) switch
        {
            (2, 3) => [],
            (1, 1) => from.Count > 0 && to.Count > 0 ? [centerCenterLineController] : [],
            (1, _) => from.Count > 0 ? to.Select(column => FromCenter[column]) : [],
            (_, 1) => to.Count > 0 ? from.Select(column => ToCenter[column]) : [],
            _ => from.Intersect(to).Select(column => Straight[column]),
        };
        foreach (var line in lines) line.IsAvailable = true;

        static List<int> OpenColumns(List<UserGrowthTreeCellStatusInfo> row) => [.. row.Where(info => info.isUnlocked).Select(info => Column(info.growthTreePath))];
    }

    /// <summary>
    /// Takes back only the light; which ribbons are visible stays as the layout decided.
    /// </summary>
    public void Reset() => UnavailableAllLine();

    public void InvalidAllLine()
    {
        foreach (var line in All) line.IsActive = false;
    }

    public void UnavailableAllLine()
    {
        foreach (var line in All) line.IsAvailable = false;
    }
}
