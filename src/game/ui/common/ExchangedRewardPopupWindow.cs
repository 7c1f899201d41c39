using Engine;
using Kind = Tessin.Rewards.Kind.Type;

namespace Tessin;

/// Tells what has been bought or exchanged.
public sealed class ExchangedRewardPopupWindow : OkPopupWindow
{
    internal Label title = null!, description = null!;
    internal Transform rewardCellParent = null!;
    internal Template rewardCell = null!;

    string? overrideRewardName;

    public override void Initialize()
    {
        base.Initialize();
        SetOkButtonText("閉じる");
        SetTitle("購入完了");
    }

    public void SetTitle(string title) => this.title.Text = title;
    public void SetDescription(string description) => this.description.Text = description;

    /// For the rewards that are set from now on.
    public void SetOverrideRewardName(string rewardName) => overrideRewardName = rewardName;

    /// One more line.
    public void SetReward(Reward reward)
    {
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

/// A reward's picture, name and count.
public sealed class PopupExchangedRewardCellController : VeskaBehaviour
{
    internal RewardIconController rewardIcon = null!;
    internal Label rewardName = null!, rewardCount = null!;

    string? overrideRewardName;

    public void SetOverrideRewardName(string? rewardName) => overrideRewardName = rewardName;

    public void SetReward(Reward reward) => SetBasicReward(reward.RewardKindType, reward.RewardId, reward.RewardCount);
    public void SetReward(RewardEntity reward) => SetBasicReward(reward.RewardKindType, reward.RewardId, reward.RewardCount);

    public void SetBasicReward(Kind kind, long id, long count)
    {
        rewardIcon.InitializeIcon(kind, id, count, false);
        rewardName.Text = overrideRewardName ?? ApplicationComponentManager.Get<RewardService>().GetRewardText(kind, id);
        rewardCount.Text = kind is Kind.CharacterCard or Kind.CharacterPart ? "" : $"×{count}";
    }

    public static readonly Template Template = Ui.Template<PopupExchangedRewardCellController>("PopupExchangedRewardCell", 760, 152, (cell, ui) =>
    {
        ui.Well().Cover();
        cell.rewardIcon = ui.Area(120, 120).At(Anchor.Left, 16).SceneObject.AddComponent<RewardIconController>();
        cell.rewardName = ui.Text(Look.Name, "", Anchor.Left).Box(160, 40, 430, 72);
        cell.rewardCount = ui.Text(Look.Number, "", Anchor.Right).Box(590, 40, 146, 72);
    });
}
