/*
 * Drives the accessory screens of the team editor: choosing by hand, choosing automatically,
 * selling and raising. The constructor runs after CardTest's and puts its own rows over the ones
 * filled there. The tests then create one controller or popup from its template and, except for
 * the popup, call its click handlers directly. What a tap did is read from the heroine's slot
 * fields as well as from the cells and buttons. Lists are given three frames before their cells
 * are looked up.
 */
using Engine;
using Slot = Tessin.UserCharacters.AccessorySlot;

namespace Tessin.Tests;

/// <summary>Two heroines; the second wears 5. Goods 1 to 6 raise attack, the higher the more; 7 and 8 HP, 9 speed.</summary>
public class WornGoodsTests : CardTest
{
    public WornGoodsTests()
    {
        Fill<Characters, Character>([.. Enumerable.Range(1, 2).Select(id => new Character { Id = id, WeaponId = 4, Birthday = Clock.Now })]);
        // UserAccessoryId3 is the field behind Slot.Atk1, so thing 5 is already taken when a test
        // begins, while heroine 1 starts with six empty slots.
        Fill<UserCharacters, UserCharacter>([.. Enumerable.Range(1, 2).Select(id => new UserCharacter { Id = id, CharacterId = id, UserAccessoryId3 = id == 2 ? 5 : 0, GotTime = Clock.Now })]);
        // MinMain equals MaxMain, so the level does not move the value: 1 gives 10 and 6 gives 60.
        // Only 2 has a heroine who likes it, the first.
        Fill<Accessories, Accessory>([.. Enumerable.Range(1, 9)
            .Select(id => new Accessory { Id = id, IconId = 1, Rarity = 2, MainParameter = id < 7 ? "Atk" : id < 9 ? "Hp" : "Spd", MinMain = id * 10,
                MaxMain = id * 10, LikerCharacterId = id == 2 ? 1 : 0, LikingAdditionalRate = 300 })]);
        Fill<AccessoryLevels, AccessoryLevel>([.. Enumerable.Range(1, 10)
            .Select(level => new AccessoryLevel { Id = level, Rarity = 2, Level = level, Exp = level * 10, SellGold = 7, EnhancementGold = 10 })]);
        // Math.Min folds ids 9 to 20 onto accessory 9, which makes twelve things for speed. Up to
        // 9 the owned id equals the accessory id, and the tests use them as one number.
        Fill<UserAccessories, UserAccessory>([.. Enumerable.Range(1, 20).Select(id => new UserAccessory { Id = id, AccessoryId = Math.Min(id, 9), Level = 1 })]);
        ApplicationComponentManager.Get<SystemConfigurations>().Save(new() { MaxNumOfUserAccessories = 50 });
    }

    static UserCharacter Heroine => ApplicationComponentManager.Get<UserCharacters>().FindByCharacterId(1).Get();

    /// <summary>
    /// First throws when the list has no such cell, so a thing missing from the list fails here and
    /// not later as a wrong value.
    /// </summary>
    static UserAccessoryCellController Cell(TeamEditAccessoryListController list, long id) => list.Cells.First(cell => cell.UserAccessory!.Id == id);

    [Fact]
    public void Things_go_into_the_chosen_slot_or_where_the_next_tap_says()
    {
        var heroine = Heroine;
        var picker = Put<TeamEditAccessorySelectController>(TeamEditAccessorySelectController.Template);
        picker.Initialize(heroine, Slot.Atk1);
        Frames(3);
        var (list, row) = (picker.accessoryListController, picker.editCellController);
        Assert.Equal([1, 2, 3, 4, 5, 6], list.Cells.Select(cell => cell.UserAccessory!.Id).Order());

        // Another heroine's, moved to the neighbouring slot, and given back.
        Cell(list, 5).OnClick();
        Assert.Equal((5, 1, true), (heroine.UserAccessoryId3, Cell(list, 5).EquipedCharacterId, picker.decisionButton.Interactable));
        // One thing can't be in two slots: putting 5 into Atk2 has to empty Atk1 as well.
        row.OnClickSlot(Slot.Atk2);
        Cell(list, 5).OnClick();
        Assert.Equal((0, 5), (heroine.UserAccessoryId3, heroine.UserAccessoryId4));
        // With 5 taken off again its cell names heroine 2 as before, and there is nothing left to
        // decide.
        picker.OnClickRemoveButton();
        Assert.Equal((0, 2, false), (heroine.UserAccessoryId4, Cell(list, 5).EquipedCharacterId, picker.decisionButton.Interactable));

        // Without a slot the thing waits, and only slots for its kind take it.
        row.OnClickSlot(Slot.Atk2);
        Cell(list, 3).OnClick();
        Assert.Equal([false, false, true, true, false, false], row.accessorySlotSets.Select(slot => slot.BlankButton.Interactable));
        row.OnClickSlot(Slot.Atk1);
        Assert.Equal((3, 0), (heroine.UserAccessoryId3, heroine.UserAccessoryId4));

        // Other slots have another list.
        Cell(list, 3).OnClick();
        row.OnClickSlot(Slot.HP2);
        Assert.Equal([7, 8], list.Cells.Select(cell => cell.UserAccessory!.Id).Order());
    }

    [Fact]
    public void The_best_is_what_nobody_else_wears_and_she_likes()
    {
        var heroine = Heroine;
        var row = Put<TeamEditAccessoryCellController>(TeamEditAccessoryCellController.Template);
        row.Initialize(heroine.Character, heroine, Slot.None, TeamEditAccessoryController.Mode.Edit);
        // Thing 5 would give 50 but is worn by the other heroine. Thing 2 gives 20 by itself and
        // still comes before 6 with its 60, because she likes it. The last two slots stay 0
        // although twelve things for speed are free.
        row.OnClickAuto();
        Assert.Equal([8, 7, 2, 6, 0, 0], heroine.UserAccessoryIds);
    }

    [Fact]
    public void Ten_things_are_sold_at_once_and_none_that_is_worn()
    {
        var sale = Put<TeamEditAccessorySellController>(TeamEditAccessorySellController.Template);
        sale.Initialize();
        Frames(3);
        // Thing 5 is worn by heroine 2, so the tap must not mark it, and with nothing marked there
        // is nothing to sell.
        Cell(sale.accessoryListController, 5).OnClick();
        Assert.False(sale.sellButton.Interactable);
        // Nineteen of the twenty things are free, but marking stops at ten: 10 times a SellGold of
        // 7 makes 70.
        foreach (var cell in sale.accessoryListController.Cells) cell.OnClick();
        Assert.Equal(("10/10", "70"), (sale.sellNumText.Text, sale.sellGoldText.Text));
        // Another order keeps them.
        sale.listOrderController.OnClickPriorityOrder();
        Assert.Equal(10, sale.accessoryListController.Cells.Count(cell => cell.Checked));
        sale.accessoryListController.Cells.First(cell => cell.Checked).OnClick();
        Assert.Equal("9/10", sale.sellNumText.Text);
    }

    /// <summary>
    /// From level 1 to 10 the Exp goes from 10 to 100, and 90 points at 10 gold each cost 900, so
    /// 899 is one short for the lump sum. With 9 gold not even one point can be paid. At level 10
    /// nothing is left to pay, so the second button doesn't complain of missing coins, yet both
    /// stay off.
    /// </summary>
    [Theory]
    [InlineData(1, 900, "強化 一括強化", true, true)]
    [InlineData(1, 899, "強化 コイン不足", true, false)]
    [InlineData(1, 9, "コイン不足 コイン不足", false, false)]
    [InlineData(10, 9, "コイン不足 一括強化", false, false)]
    public void Goods_are_raised_as_far_as_the_gold_goes(int level, int gold, string words, bool byOne, bool toTheEnd)
    {
        UserDataManager.Instance.Renew(new() { Id = 1, Gold = gold });
        var popup = Overlay.Popup.Open<TeamEditAccessoryEnhancemoentPopupWindow>(TeamEditAccessoryEnhancemoentPopupWindow.Template);
        popup.SetData(new() { Id = 1, AccessoryId = 1, Level = level, Exp = level * 10 });
        var (one, all) = (popup.enhancementButton, popup.lumpSumEnhancementButton);
        Assert.Equal((words, byOne, toTheEnd), ($"{one.texts[0].Text} {all.texts[0].Text}", one.button!.Interactable, all.button!.Interactable));
    }
}
