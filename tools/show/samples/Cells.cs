/*
 * Gives single cells something to show, mostly the first row of a table or a fixed amount. The
 * part filler picks the overload by the component's type, so a new cell needs only its own Fill
 * here. Some cells take data and picture in separate calls, so both have to name the same row.
 */
namespace Tessin.Show;

static partial class Samples
{
    static void Fill(ItemCellController cell)
    {
        cell.LoadIconImage(Row<Item>().Id);
        cell.SetItemCount(25);
    }

    static void Fill(CoinCellController cell) => cell.SetItemCount(1200);
    static void Fill(GoldCellController cell) => cell.SetItemCount(2_500_000);
    static void Fill(FriendPointCellController cell) => cell.SetItemCount(8400);
    static void Fill(LoginBonusPackCellController cell) => cell.LoadIconImage(1);
    static void Fill(CharacterPartCellController cell) => cell.LoadIconImage(Row<CharacterPart>().Id);

    static void Fill(AccessoryCellController cell)
    {
        cell.SetAccesory(Row<Accessory>());
        cell.LoadIconImage(Row<Accessory>());
    }

    static void Fill(UserAccessoryCellController cell)
    {
        // The accessory and its slot are set before the parts are created and switched on.
        cell.SetUserAccesory(Row<UserAccessory>(), UserCharacters.AccessorySlot.HP1);
        cell.DelayCreateParts();
        cell.SetActiveAll(true);
    }

    static void Fill(CharacterCardCellController cell)
    {
        cell.SetCharcterCard(Row<CharacterCard>());
        cell.LoadIconImage(Row<CharacterCard>().Id);
    }

    static void Fill(SnapIconController icon)
    {
        // Automatic loading is on before the card arrives; the info is refreshed only once the
        // card is set.
        icon.AutoImageLoad = true;
        icon.SetSnapData(Row<UserCharacterCard>(), 0);
        icon.SetImageActive(true);
        icon.UpdateInfo();
        icon.SetActiveAllObject(true);
    }

    static void Fill(SkillLevelInfoController row)
    {
        row.SetLevel(2);
        row.SetDescription("敵全体に火属性の攻撃");
    }

    /// <summary>
    /// Without arguments Reward gives three of the first item in the table.
    /// </summary>
    static void Fill(PopupRewardCellController cell) => cell.SetReward(Reward());
    static void Fill(PopupExchangedRewardCellController cell) => cell.SetReward(Reward());
}
