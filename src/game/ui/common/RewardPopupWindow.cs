using Engine;

namespace Tessin;

/// Lists rewards, each with what it is given for.
public sealed class RewardPopupWindow : OkPopupWindow
{
    const string usualLabel = "報酬";
    const float cellWidth = 808, cellHeight = 144, gap = 14;

    /// More of them are scrolled.
    const float seenCells = 4.4f;

    internal Label title = null!;
    /// As high as its cells ask for.
    internal Area list = null!;
    internal Transform rewardCellParent = null!;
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
        cells[0].SetRewardLabel(rewardLabel);
    }

    public void SetReward(RewardEntity reward, string rewardLabel)
    {
        SetReward(reward);
        cells[0].SetRewardLabel(rewardLabel);
    }

    public void SetReward(List<Reward> rewards) => rewards.ForEach(SetReward);
    public void SetReward(List<RewardEntity> rewards) => rewards.ForEach(SetReward);

    public void SetReward(List<Reward> rewards, string rewardLabel)
    {
        SetReward(rewards);
        cells.ForEach(cell => cell.SetRewardLabel(rewardLabel));
    }

    public void SetReward(List<QuestStageCompleteReward> rewards)
    {
        SetTitle("クリア報酬");
        foreach (var reward in rewards) Add("クエストクリア報酬", cell => cell.SetReward(reward));
    }

    void Add(string label, Action<PopupRewardCellController> fill)
    {
        var cell = rewardCell.Instantiate(rewardCellParent).GetComponent<PopupRewardCellController>()!;
        fill(cell);
        cell.SetRewardLabel(label);
        cells.Add(cell);
        list.Sized(cellWidth + 8, Math.Min(cells.Count, seenCells) * (cellHeight + gap) + gap);
    }

    public static readonly Template Template = PopupFrames.Template<RewardPopupWindow>("RewardPopup", (popup, page) =>
    {
        popup.title = page.PopupPage(list: true);
        popup.list = page.Area(cellWidth + 8, cellHeight);
        popup.rewardCellParent = popup.list.List(gap).Content!;
        popup.rewardCellParent.GetComponent<ColumnLayout>()!.Padding = new(4, gap, 4, gap);
        popup.rewardCell = PopupRewardCellController.Template;
        page.OkButton(popup);
    });
}
