using GrowthKind = Tessin.GrowthTreeCells.GrowthKind.Type;

namespace Tessin;

/// <summary>The growth trees. Each love level that a heroine reaches lets the player open one cell, next to one that is open.</summary>
public sealed class GrowthService
{
    /// <summary>A cell in its place, and whether a heroine has it.</summary>
    public sealed record UserGrowthTreeCellStatusInfo(GrowthTreePath growthTreePath, GrowthTreeCell growthTreeCell, bool isUnlocked);

    const long rootCellId = 1;
    const int cellsInRow = 10;

    readonly GrowthTreeCells growthTreeCells = ApplicationComponentManager.Get<GrowthTreeCells>();
    readonly GrowthTreePaths growthTreePaths = ApplicationComponentManager.Get<GrowthTreePaths>();
    readonly UserCharacters userCharacters = ApplicationComponentManager.Get<UserCharacters>();
    readonly UserCharacterLoveStories userCharacterLoveStories = ApplicationComponentManager.Get<UserCharacterLoveStories>();
    readonly UserGrowthTreeCellStatuses userGrowthTreeCellStatuses = ApplicationComponentManager.Get<UserGrowthTreeCellStatuses>();
    readonly UserGrowthUnlockedStatuses userGrowthUnlockedStatuses = ApplicationComponentManager.Get<UserGrowthUnlockedStatuses>();

    List<UserGrowthTreeCellStatus> StatusesOf(UserCharacter heroine) => userGrowthTreeCellStatuses.FindByUserCharacterId(heroine.Id);

    /// <summary>How many cells can still be opened. There are more love levels than cells.</summary>
    public int GetUnlockableCount(UserCharacter heroine) => Math.Min(heroine.LoveLevel, growthTreeCells.Count()) - GetUnlockableCount(StatusesOf(heroine));

    /// <summary>How many are open. The root is from the beginning.</summary>
    public int GetUnlockableCount(List<UserGrowthTreeCellStatus> statuses) =>
        statuses.Count == 0 ? 1 : statuses.Sum(status => status.IsUnlockedCells1to10.Split(',').Count(flag => flag == "1"));

    public bool HasUnlockableCount(UserCharacter heroine) => GetUnlockableCount(heroine) > 0;

    public bool isUnlocked(List<UserGrowthTreeCellStatus> statuses, long cellId)
    {
        foreach (var status in statuses)
        {
            var (index, flags) = (cellId - 1 - status.UnlockedCellsBase10x * cellsInRow, status.IsUnlockedCells1to10.Split(','));
            if (index >= 0 && index < flags.Length) return flags[index] != "0";
        }
        return false;
    }

    public List<UserGrowthTreeCellStatusInfo> CreateUserGrowthTreeCellStatusInfoList(UserCharacter heroine) => GetUserGrowthTreeCellStatusInfoList(StatusesOf(heroine));

    public List<UserGrowthTreeCellStatusInfo> GetUserGrowthTreeCellStatusInfoList(List<UserGrowthTreeCellStatus> statuses) => [.. growthTreePaths.FindAll().Select(path =>
    {
        var cell = growthTreeCells.FindById(path.GrowthTreeCellId).GetOrException();
        return new UserGrowthTreeCellStatusInfo(path, cell, statuses.Count == 0 ? cell.Id == rootCellId : isUnlocked(statuses, cell.Id));
    })];

    /// <summary>The cell in a row of the tree that has the value, is locked, and hangs below an open one. None without such a cell.</summary>
    public static Option<long> GetNextUnlockableCellId(List<UserGrowthTreeCellStatusInfo> infos, int pathDepth, int kindValue)
    {
        var row = infos.FindAll(info => info.growthTreePath.PathDepth == pathDepth);
        var parents = infos.FindAll(info => info.growthTreePath.PathDepth == Math.Max(pathDepth - 1, 0));
        if (row.Count == 0 || parents.Count == 0) return new None<long>();
        if (row.Count > 3 || parents.Count > 3) throw new InvalidOperationException("Unsupported UnitKind!");
        if (row.Count == 2 && parents.Count == 3) return new None<long>();
        var open = parents.FindAll(info => info.isUnlocked);
        Func<GrowthTreePath, bool>[] sides = (row.Count, parents.Count) switch
        {
            // Everything hangs below a single parent, and a single cell below all parents.
            (1, _) => open.Count > 0 ? [_ => true] : [],
            (2, 1) => open.Count > 0 ? [path => path.IsPathTypeLeft || path.IsPathTypeRight] : [],
            (3, 1) => open.Count > 0 ? [path => path.IsPathTypeLeft || path.IsPathTypeCenter || path.IsPathTypeRight] : [],
            _ => [.. open.Select(parent => Below(parent.growthTreePath))],
        };
        foreach (var side in sides)
            if (row.Find(info => !info.isUnlocked && info.growthTreeCell.GrowthKindValue == kindValue && side(info.growthTreePath)) is { } found)
                return Option.Some(found.growthTreeCell.Id);
        return new None<long>();

        // A cell hangs below the one on its own side.
        Func<GrowthTreePath, bool> Below(GrowthTreePath parent)
        {
            if (parent.IsPathTypeLeft) return path => path.IsPathTypeLeft;
            if (parent.IsPathTypeCenter) return path => row.Count == 3 && path.IsPathTypeCenter;
            return path => path.IsPathTypeRight;
        }
    }

    /// <summary>The cell that opens a heroine's love story, if the player can open it now.</summary>
    public Option<long> GetUnlockableLoveLevelStoryCellId(UserCharacter heroine, int priority)
    {
        if (!HasUnlockableCount(heroine)) return new None<long>();
        var paths = growthTreePaths.FindAll();
        var depths = growthTreeCells.FindByGrowthKind(GrowthKind.LoveLevelStory).Select(cell => paths.First(path => path.GrowthTreeCellId == cell.Id).PathDepth);
        var infos = CreateUserGrowthTreeCellStatusInfoList(heroine);
        return depths.Select(depth => GetNextUnlockableCellId(infos, depth, priority)).FirstOrDefault(found => found.IsDefined) ?? new None<long>();
    }

    public void Unlock(UserCharacter heroine, long cellId, Action onSuccess) => new UserCharacterGrowthCellUnlockAPIRequest(heroine, cellId)
    {
        OnSuccess = (_, answer) =>
        {
            if (answer.user != null) UserDataManager.Instance.Renew(answer.user);
            if (answer.userCharacter != null) userCharacters.Update(answer.userCharacter);
            if (answer.userCharacterLoveStory != null) userCharacterLoveStories.InsertOrUpdate(answer.userCharacterLoveStory);
            userGrowthTreeCellStatuses.InsertOrUpdate(answer.userGrowthTreeCellStatus!);
            if (answer.userGrowthUnlockedStatus != null) userGrowthUnlockedStatuses.InsertOrUpdate(answer.userGrowthUnlockedStatus);
            MissionService.ReserveUpdate();
            KPIManager.Instance.SendEvent(KPITrackTarget.Target.Character.ProgressGrowth.WithValue1($"{heroine.CharacterId}").WithValue2($"{cellId}"));
            onSuccess();
        },
    }.Send(true);
}
