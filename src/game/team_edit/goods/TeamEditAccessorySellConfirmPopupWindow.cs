/*
 * Shows the goods to be sold in a grid with the gold they bring, and asks yes or no; whoever opens
 * it adds to OnDecisionEvent to learn of the yes. SetList only adds cells and takes none away, so
 * it is to be called once for each opened popup.
 */
using Engine;

namespace Tessin;

/// <summary>Shows once more what is to be sold.</summary>
public sealed class TeamEditAccessorySellConfirmPopupWindow : DecisionPopupWindow
{
    const int lineLength = 5;

    static readonly Template accessoryCellTemplate = UserAccessoryCellController.Sized(140);

    internal Widget well = null!, cellParent = null!;
    internal Label goldText = null!;

    public void SetList(IReadOnlyList<UserAccessory> userAccessoryList, long gold)
    {
        foreach (var goods in userAccessoryList)
        {
            var cell = accessoryCellTemplate.Instantiate(cellParent.Transform).GetComponent<UserAccessoryCellController>()!;
            cell.Initialize();
            cell.SetUserAccesory(goods, UserCharacters.AccessorySlot.None);
            // The cells are only to be looked at here; what is sold can't be changed any more.
            cell.SetButtonInteractable(false);
            cell.SetActiveAll(true);
        }
        // One row needs 34 + 140 + 34 = 208, two need 34 + 140 + 18 + 140 + 34 = 366; the sixth
        // thing begins the second row.
        well.Sized(840, userAccessoryList.Count > lineLength ? 366 : 208);
        goldText.Text = $"{gold}";
    }

    public static readonly Template Template = PopupFrames.Template<TeamEditAccessorySellConfirmPopupWindow>("TeamEditAccessorySellConfirmPopup", (popup, page) =>
    {
        page.PopupPage("グッズ売却", 24, list: true);
        popup.well = page.Well().Sized(840, 366);
        popup.cellParent = popup.well.Grid(140, 140, 18, lineLength).At(34, 34);
        popup.goldText = page.Gain(Icon.Coin, "売却額", 840).Words();
        page.PopupMessage("売却してもよろしいですか？");
        popup.AddButtons(page, "いいえ", "はい");
    });
}
