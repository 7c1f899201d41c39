/*
 * Lists the rewards of an event's points beside the player's total and marks those already
 * reached. After Initialize the caller sets the total and then adds the rewards one by one; each
 * cell compares its own threshold with the total at that moment and isn't updated afterwards. The
 * cell class draws one reward, and its template puts the icon controller onto a ready-made reward
 * line.
 */
using Engine;
using Kind = Tessin.Rewards.Kind.Type;

namespace Tessin;

/// <summary>What the points gathered in an event bring.</summary>
public sealed class QuestPointRewardsPopupController : OkPopupWindow
{
    internal Label title = null!, totalQuestPointText = null!;
    internal PopupList rewardCellParent = null!;
    internal Template rewardCell = null!;

    /// <summary>
    /// Kept for AddReward, since the label holds the total only as text.
    /// </summary>
    long currentTotalPoint;

    /// <summary>
    /// Gives the inherited OK button the role of a close button. Each call adds another Close to
    /// OnOkEvent, so one call per popup is enough.
    /// </summary>
    public override void Initialize()
    {
        base.Initialize();
        SetOkButtonText("閉じる");
        SetTitle("Pt達成報酬");
        OnOkEvent.Add(Close);
    }

    public void SetTitle(string title) => this.title.Text = title;

    /// <summary>To be told before the rewards.</summary>
    public void SetTotalPoint(long totalPoint) => (currentTotalPoint, totalQuestPointText.Text) = (totalPoint, $"累計Pt：{totalPoint}");

    /// <summary>
    /// Hands the current total to the cell; with SetTotalPoint not yet called that is 0, and only
    /// thresholds of 0 or less would count as reached.
    /// </summary>
    public void AddReward(QuestPointReward reward) =>
        rewardCellParent.Add<QuestEventPointRewardCellController>(rewardCell).Set(reward.RewardKindType, reward.RewardId, reward.RewardCount, reward.QuestPoint, currentTotalPoint);

    public static readonly Template Template = PopupFrames.Template<QuestPointRewardsPopupController>("QuestPointRewardsPopup", (popup, page) =>
    {
        popup.title = page.PopupPage(gap: 16, list: true);
        var total = page.Well().Sized(840, 92);
        total.Icon(Icon.Star, 68).At(Anchor.Left, 16);
        // Left empty until SetTotalPoint writes to it.
        popup.totalQuestPointText = total.Text(Look.Number, "", Anchor.Left).Cover(104, 0, 16, 0);
        (popup.rewardCellParent, popup.rewardCell) = (page.PopupList(840, 144, 6.4f), QuestEventPointRewardCellController.Template);
        page.OkButton(popup);
    });
}

/// <summary>One of them, stamped once the player has reached it.</summary>
public sealed class QuestEventPointRewardCellController : VeskaBehaviour
{
    internal RewardIconController iconController = null!;
    internal Label itemCountText = null!, itemNameText = null!, totalPointText = null!;
    internal SceneObject clearAreaObject = null!;

    public void Set(Kind rewardKindType, long rewardId, long rewardCount, long totalPoint, long currentTotalPoint)
    {
        // Meeting the threshold exactly is enough: with a total of 500, a reward at 500 is reached
        // and one at 501 isn't.
        var isReached = currentTotalPoint >= totalPoint;
        iconController.InitializeIcon(rewardKindType, rewardId, rewardCount, isReached);
        itemNameText.Text = ApplicationComponentManager.Get<RewardService>().GetRewardText(rewardKindType, rewardId);
        // Cards and character parts show no number, whatever rewardCount says; three of anything
        // else read ×3.
        itemCountText.Text = rewardKindType is Kind.CharacterCard or Kind.CharacterPart ? "" : $"×{rewardCount}";
        (clearAreaObject.Active, totalPointText.Text) = (isReached, $"{totalPoint}Pt");
    }

    public static readonly Template Template = Ui.Template<QuestEventPointRewardCellController>("QuestEventPointRewardCell", 840, 144, (cell, ui) =>
    {
        var line = ui.RewardLine(840);
        cell.iconController = line.Icon.SceneObject.AddComponent<RewardIconController>();
        cell.itemCountText = line.Count;
        cell.itemNameText = line.Name;
        cell.totalPointText = line.Label;
        cell.clearAreaObject = line.Clear.SceneObject;
    });
}
