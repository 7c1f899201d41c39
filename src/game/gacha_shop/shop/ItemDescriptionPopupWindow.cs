/*
 * Shows the icon, name and description of one offer. The template builds the parts, Initialize
 * sets the words that are the same for all offers, and SetItem fills in the rest; closing on OK is
 * wired by whoever opens the popup.
 */
using Engine;

namespace Tessin;

/// <summary>What is in an offer that its name doesn't tell.</summary>
public sealed class ItemDescriptionPopupWindow : OkPopupWindow
{
    internal RewardIconController rewardIconController = null!;
    internal Label title = null!, itemName = null!, description = null!;

    public override void Initialize()
    {
        base.Initialize();
        SetOkButtonText("閉じる");
        title.Text = "アイテム説明";
    }

    public void SetItem(ExchangeShopItem item)
    {
        // The count is what one purchase of the offer contains, not how many the player has
        // chosen.
        rewardIconController.InitializeIcon(item.RewardKindType, item.RewardId, item.RewardCount, false);
        (itemName.Text, description.Text) = (item.ItemName, item.ItemDescription);
    }

    public static readonly Template Template = PopupFrames.Template<ItemDescriptionPopupWindow>("ItemDescriptionPopup", (popup, page) =>
    {
        popup.title = page.PopupPage();
        popup.rewardIconController = page.Area(120, 120).Named("Icon").SceneObject.AddComponent<RewardIconController>();
        popup.itemName = page.Text(Look.Heading);
        popup.description = page.PopupMessage();
        page.OkButton(popup);
    });
}
