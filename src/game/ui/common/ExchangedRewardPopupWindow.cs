/*
 * Lists rewards in a popup with a title and a message, one new cell for each SetReward. Template
 * wires the labels and the place for the cells, which Initialize and SetReward rely on. Initialize
 * writes a default title, so a caller's own SetTitle has to come after it.
 */
using Engine;

namespace Tessin;

/// <summary>Tells what has been bought or exchanged.</summary>
public sealed class ExchangedRewardPopupWindow : OkPopupWindow
{
    internal Label title = null!, description = null!;
    internal Transform rewardCellParent = null!;
    internal Template rewardCell = null!;

    /// <summary>
    /// Stays null until a name is set, and is handed to each new cell as it is, null included.
    /// </summary>
    string? overrideRewardName;

    public override void Initialize()
    {
        base.Initialize();
        SetOkButtonText("閉じる");
        SetTitle("購入完了");
    }

    public void SetTitle(string title) => this.title.Text = title;
    public void SetDescription(string description) => this.description.Text = description;

    /// <summary>For the rewards that are set from now on.</summary>
    public void SetOverrideRewardName(string rewardName) => overrideRewardName = rewardName;

    /// <summary>One more line.</summary>
    public void SetReward(Reward reward)
    {
        // Cells are only ever added, so several calls build up one list in the order of the calls.
        var cell = rewardCell.Instantiate(rewardCellParent).GetComponent<PopupExchangedRewardCellController>()!;
        cell.SetOverrideRewardName(overrideRewardName);
        cell.SetReward(reward);
    }

    public static readonly Template Template = PopupFrames.Template<ExchangedRewardPopupWindow>("ExchangedRewardPopup", (popup, page) =>
    {
        (popup.title, popup.description) = (page.PopupPage(), page.PopupMessage());
        popup.rewardCellParent = page.Column(16).Transform;
        popup.rewardCell = PopupExchangedRewardCellController.Template;
        page.OkButton(popup);
    });
}
