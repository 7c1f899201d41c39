
/*
 * Lists goods either for one heroine to choose from or for sale, and marks who wears each.
 * Initialize records the other heroines' goods once in wearers, and SetRow reads that map whenever
 * a cell is filled. The heroine being edited is kept out of the map, because her goods change
 * while the list is open; UpdateEquip compares her slots with the cells instead and can be called
 * after each change.
 */
namespace Tessin;

/// <summary>The player's goods, with the faces of those who wear them.</summary>
public sealed class TeamEditAccessoryListController : LongList<UserAccessory, UserAccessoryCellController>
{
    TeamEditConst.AccessoryListType listType;
    UserCharacter? currentUserCharacter;
    /// <summary>By the goods that they wear, as it is stored.</summary>
    Dictionary<long, long> wearers = [];

    public Action<UserAccessoryCellController>? OnSelectedAccessoryHandler { get; set; }
    /// <summary>What is ticked stays so in another order.</summary>
    public Func<UserAccessory, bool> IsChecked { get; set; } = _ => false;

    /// <summary>To choose something for a heroine, or what is to be sold.</summary>
    public void Initialize(TeamEditConst.AccessoryListType listType, List<UserAccessory> userAccessoryList, UserCharacter? currentUserCharacter)
    {
        (this.listType, this.currentUserCharacter, wearers) = (listType, currentUserCharacter, []);
        // For a sale there is no current heroine. The comparison with null is then true for
        // everyone, so all wearers are recorded.
        foreach (var heroine in ApplicationComponentManager.Get<UserCharacters>().FindAll().Where(heroine => heroine.Id != currentUserCharacter?.Id))
            foreach (var id in heroine.UserAccessoryIds) wearers[id] = heroine.CharacterId;
        // Comes last, since SetRow relies on the three fields set above.
        Fill(userAccessoryList);
    }

    private protected override void SetRow(UserAccessoryCellController cell, UserAccessory goods)
    {
        // Cells are reused for other goods as the list scrolls, so the earlier state is cleared
        // before anything is set.
        cell.Initialize();
        cell.OnClickHandler = picked => OnSelectedAccessoryHandler?.Invoke(picked);
        cell.SetUserAccesory(goods, UserCharacters.AccessorySlot.None);
        cell.Selected = cell.Checked = IsChecked(goods);
        if (wearers.TryGetValue(goods.Id, out var wearer)) cell.SetEquipedCharacterId(wearer, true);
        // Nobody is to lose what she wears by a sale.
        cell.SetActiveFilter(listType == TeamEditConst.AccessoryListType.Sell && wearer != 0);
        cell.SetActiveRevision(currentUserCharacter != null && goods.Accessory.LikerCharacterId == currentUserCharacter.CharacterId, goods.Accessory.LikingAdditionalRate);
        UpdateEquip(cell);
    }

    private protected override void Show(UserAccessoryCellController cell, bool isSeen)
    {
        if (isSeen)
        {
            // Parts are made when a cell comes into view, not for the whole list at once, and
            // before the calls that set how they look.
            cell.DelayCreateParts();
            cell.SetOneOfMany(listType == TeamEditConst.AccessoryListType.Sell);
        }
        cell.SetActiveAll(isSeen);
    }

    /// <summary>After the heroine in question has changed.</summary>
    public void UpdateEquip()
    {
        foreach (var cell in Cells) UpdateEquip(cell);
    }

    void UpdateEquip(UserAccessoryCellController cell)
    {
        if (currentUserCharacter is not { } heroine) return;
        // Compares her slots with the face now on the cell, and acts just where they differ. Newly
        // worn goods gain her face, goods taken off lose it, and the remaining cells are left
        // untouched.
        var (isWorn, wasWorn) = (heroine.GetAccessorySlotFindByAccessoryId(cell.UserAccessory!.Id) != UserCharacters.AccessorySlot.None,
            cell.EquipedCharacterId == heroine.CharacterId);
        if (isWorn && !wasWorn) cell.SetEquipedCharacterId(heroine.CharacterId, false);
        else if (wasWorn && !isWorn) cell.RemoveEquipedCharacter();
    }

    public void UpdateUserAccessory(UserAccessory goods)
    {
        // Goods that have no cell in this list are passed over.
        if (Cells.FirstOrDefault(cell => cell.UserAccessory!.Id == goods.Id) is not { } cell) return;
        cell.SetUserAccesory(goods, UserCharacters.AccessorySlot.None);
        cell.SetAccessoryIconInfo();
    }
}
