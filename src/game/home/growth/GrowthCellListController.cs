/*
 * Places a row's cells in three slots, marks their state and carries out the opening of one.
 * Initialize fetches the services, InitializeCells fills the slots, and SetCell and
 * SetNextUnlockableCell then mark what is open and what can be opened next. A click runs through a
 * confirmation, growthService.Unlock and the effect to Finish, which tells the listener.
 * IsImpossibleOperation is held during that time, so that the tree can refuse other clicks.
 */
using Engine;
using static Tessin.GrowthService;
using static Tessin.GrowthUnitController;
using GrowthKind = Tessin.GrowthTreeCells.GrowthKind.Type;

namespace Tessin;

/// <summary>The cells of one row, and how one of them is opened.</summary>
public sealed class GrowthCellListController : VeskaBehaviour
{
    internal GrowthCellController leftCellController = null!, centerCellController = null!, rightCellController = null!;
    internal Template itemReceivedPopup = null!;

    GrowthTreeCells growthTreeCells = null!;
    GrowthService growthService = null!;
    UserCharacter userCharacter = null!;
    int pathDepth;

    [Unsaved] public Action<UserCharacter> onUserCharacterGrowthCellUnlockAPIRequestFinished { get; set; } = _ => { };

    /// <summary>From the player's yes until the effect has ended.</summary>
    public bool IsImpossibleOperation { get; private set; }

    /// <summary>Whether any row is opening a cell: the last one that the player may open could be asked for twice.</summary>
    [Unsaved] internal Func<bool> IsTreeBusy { get; set; } = () => false;

    GrowthCellController[] Slots => [leftCellController, centerCellController, rightCellController];

    public void Initialize() => (growthTreeCells, growthService) = (ApplicationComponentManager.Get<GrowthTreeCells>(), ApplicationComponentManager.Get<GrowthService>());

    public void InitializeCells(List<GrowthTreePath> paths, UnitLayoutKind kind, int pathDepth)
    {
        this.pathDepth = pathDepth;
        // A row may have fewer than three cells, and InitializeCell shows its slot again, so the
        // unused ones stay hidden.
        foreach (var slot in Slots) slot.Hide();
        foreach (var path in paths)
        {
            // Layout and number of cells must agree, or this throws. A row without paths never
            // gets here and simply stays hidden.
            var slot = (kind, paths.Count) switch
            {
                (UnitLayoutKind.All, 3) => Slots[Column(path)],
                (UnitLayoutKind.LeftAndRight, 2) => path.IsPathTypeLeft ? leftCellController : rightCellController,
                (UnitLayoutKind.CenterOnly, 1) => centerCellController,
                _ => throw Unsupported,
            };
            slot.InitializeCell(growthTreeCells.FindById(path.GrowthTreeCellId).Get(), path);
            // Assigned rather than added, so filling the row again doesn't make one click count
            // twice.
            slot.onCellClick = OnCellClick;
        }
    }

    public void SetCell(UserCharacter heroine, List<UserGrowthTreeCellStatusInfo> infos)
    {
        // Kept for later: the unlocking, the voice and the final report all use this heroine.
        userCharacter = heroine;
        foreach (var info in infos)
            foreach (var slot in Slots) slot.SetCell(info);
    }

    /// <summary>Marks the locked cells that hang below an open one.</summary>
    public void SetNextUnlockableCell(List<UserGrowthTreeCellStatusInfo> infos)
    {
        // Depth 0 is its own parent row, as Math.Max(0 - 1, 0) is 0. A single locked cell there
        // finds no open parent and isn't marked.
        var (own, parents) = (infos.FindAll(info => info.growthTreePath.PathDepth == pathDepth), infos.FindAll(info => info.growthTreePath.PathDepth == Math.Max(pathDepth - 1, 0)));
        if (own.Count == 0 || parents.Count == 0) return;
        if (own.Count > 3 || parents.Count > 3) throw Unsupported;
        var open = parents.FindAll(parent => parent.isUnlocked);
        // Where either row has a single cell, one open parent is enough for the whole row: three
        // parents with only the left one open still free the one child. Otherwise a cell needs an
        // open parent in its own column.
        var reached = (own.Count, parents.Count) switch
        {
            (2, 3) => [],
            (1, _) or (_, 1) => open.Count > 0 ? own : [],
            _ => own.FindAll(cell => open.Exists(parent => Column(parent.growthTreePath) == Column(cell.growthTreePath))),
        };
        // First throws if no slot shows the cell, so the infos must belong to the tree
        // InitializeCells was given.
        foreach (var cell in reached.Where(cell => !cell.isUnlocked)) Slots.First(slot => slot.Shows(cell.growthTreePath)).Unlockable();
    }

    public void Reset()
    {
        foreach (var slot in Slots) slot.Reset();
    }

    public void OnCellClick(GrowthCellController slot, GrowthTreeCell cell)
    {
        // Asked before the popup opens, so no second confirmation appears while another row is
        // still at work.
        if (IsTreeBusy()) return;
        Overlay.Popup.OpenConfirm("解放確認", $"{cell.Name}\nを解放しますか？").OnOkEvent.Add(() =>
        {
            IsImpossibleOperation = true;
            growthService.Unlock(userCharacter, cell.Id, () =>
            {
                // Disabled before the effect starts, as the cell is open by now and the sparks
                // take a while.
                slot.ButtonDisable();
                PlayVoice();
                slot.PlayUnlockEffect(() => Finish(cell));
            });
        });
    }

    void Finish(GrowthTreeCell cell)
    {
        // Released before the listener is called, so that it finds the row free when it renews the
        // tree.
        IsImpossibleOperation = false;
        if (GrowthTreeCells.GrowthKind.GetType(cell.GrowthKind) == GrowthKind.FreeCoin)
        {
            Overlay.Popup.Open<ItemReceivedPopupWindow>(itemReceivedPopup).SetMessage(cell.Name);
            AudioManager.Instance.PlaySE(SEKey.SE_common008);
        }
        onUserCharacterGrowthCellUnlockAPIRequestFinished(userCharacter);
    }

    void PlayVoice()
    {
        AudioManager.Instance.PlayExtraVoiceAtRandom([Voice("H0100"), Voice("H0101")]);

        AudioManager.VoiceSetting Voice(string file) => new(CharacterModelLoadProfiles.Category.Character, userCharacter.CharacterId, file, -1);
    }
}
