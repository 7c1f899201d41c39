/*
 * Shows a list of rewards with a label on each and a title above. Every SetReward overload ends in
 * Add, which makes a cell, has it filled with the reward, labels it and keeps it in cells.
 * Overloads that take a label first add with the usual one and then overwrite it through cells.
 * Initialize sets the default title, so a title of the caller's own has to come after it.
 */
using Engine;

namespace Tessin;

/// <summary>Lists rewards, each with what it is given for.</summary>
public sealed class RewardPopupWindow : OkPopupWindow
{
    const string usualLabel = "報酬";

    internal Label title = null!;
    internal PopupList rewardCellParent = null!;
    internal Template rewardCell = null!;
    internal List<PopupRewardCellController> cells = [];

    public override void Initialize()
    {
        base.Initialize();
        SetOkButtonText("閉じる");
        SetTitle("報酬");
        AudioManager.Instance.PlaySE(SEKey.SE_common008);
    }

    public void SetTitle(string title) => this.title.Text = title;

    // The label is that of the first cell, or of all where a list is given.

    public void SetReward(Reward reward) => Add(usualLabel, cell => cell.SetReward(reward));
    public void SetReward(RewardEntity reward) => Add(usualLabel, cell => cell.SetReward(reward));

    public void SetReward(Reward reward, string rewardLabel)
    {
        SetReward(reward);
        // The call above has just added a cell, so index 0 exists.
        cells[0].SetRewardLabel(rewardLabel);
    }

    public void SetReward(RewardEntity reward, string rewardLabel)
    {
        SetReward(reward);
        cells[0].SetRewardLabel(rewardLabel);
    }

    /// <summary>
    /// Calls add to the list and don't replace it; an empty list adds nothing.
    /// </summary>
    public void SetReward(List<Reward> rewards) => rewards.ForEach(SetReward);
    public void SetReward(List<RewardEntity> rewards) => rewards.ForEach(SetReward);

    public void SetReward(List<Reward> rewards, string rewardLabel)
    {
        SetReward(rewards);
        // Goes over all cells, including those added by earlier calls.
        cells.ForEach(cell => cell.SetRewardLabel(rewardLabel));
    }

    public void SetReward(List<QuestStageCompleteReward> rewards)
    {
        // Replaces the title set in Initialize, even when the list is empty.
        SetTitle("クリア報酬");
        foreach (var reward in rewards) Add("クエストクリア報酬", cell => cell.SetReward(reward));
    }

    void Add(string label, Action<PopupRewardCellController> fill)
    {
        var cell = rewardCellParent.Add<PopupRewardCellController>(rewardCell);
        fill(cell);
        cell.SetRewardLabel(label);
        cells.Add(cell);
    }

    public static readonly Template Template = PopupFrames.Template<RewardPopupWindow>("RewardPopup", (popup, page) =>
    {
        popup.title = page.PopupPage(list: true);
        (popup.rewardCellParent, popup.rewardCell) = (page.PopupList(808, 144, 4.4f), PopupRewardCellController.Template);
        page.OkButton(popup);
    });
}
