/*
 * Makes one row per path depth from a shared template and passes each request on to the rows.
 * Initialize fetches the services and builds the rows, so it runs once and before the other calls;
 * a second run would add the rows again.
 */
using Engine;

namespace Tessin;

/// <summary>The growth tree, row by row from its root.</summary>
public sealed class GrowthUnitListController : VeskaBehaviour
{
    internal Template cellBase = null!;

    readonly List<GrowthUnitController> growthUnitControllerList = [];
    GrowthTreePaths growthTreePaths = null!;
    GrowthService growthService = null!;
    List<GrowthTreePath> growthTreePathList = [];

    /// <summary>A cell is being opened.</summary>
    public bool IsImpossibleOperation => growthUnitControllerList.Exists(row => row.IsImpossibleOperation);

    public void Initialize()
    {
        (growthService, growthTreePaths) = (ApplicationComponentManager.Get<GrowthService>(), ApplicationComponentManager.Get<GrowthTreePaths>());
        growthTreePathList = growthTreePaths.FindAll();
        foreach (var group in growthTreePathList.GroupBy(path => path.PathDepth).OrderBy(group => group.Key))
        {
            var row = cellBase.Instantiate(Transform).GetComponent<GrowthUnitController>()!;
            row.Initialize(group);
            // Lets each row's cells ask about the whole tree, so a cell opening in one row can
            // hold back the others.
            row.growthCellListController.IsTreeBusy = () => IsImpossibleOperation;
            growthUnitControllerList.Add(row);
        }
        // A second pass, since each row reads its neighbours' groups. ElementAtOrDefault gives
        // null for index -1 and for Count, which stands for the first row's missing parent and the
        // last row's missing child.
        for (var i = 0; i < growthUnitControllerList.Count; i++)
            growthUnitControllerList[i].InitializeUnit(growthUnitControllerList.ElementAtOrDefault(i - 1), growthUnitControllerList.ElementAtOrDefault(i + 1));
    }

    public void SetUnit(UserCharacter heroine)
    {
        var infos = growthService.CreateUserGrowthTreeCellStatusInfoList(heroine);
        foreach (var row in growthUnitControllerList) row.SetUnit(heroine, infos);
    }

    public void SetNextUnlockableUnit(UserCharacter heroine)
    {
        var infos = growthService.CreateUserGrowthTreeCellStatusInfoList(heroine);
        foreach (var row in growthUnitControllerList) row.SetNextUnlockableUnit(infos);
    }

    public void SetRefreshMethod(Action<UserCharacter> refresh)
    {
        foreach (var row in growthUnitControllerList) row.SetRefreshMethod(refresh);
    }
}
