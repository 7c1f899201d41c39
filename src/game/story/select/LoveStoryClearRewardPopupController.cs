using Engine;

namespace Tessin;

/// What the player gets for reading a love story to its end.
public sealed class LoveStoryClearRewardPopupController : OverlayPopupWindow
{
    internal Label popupTitle = null!, rewardLabel = null!, rewardName = null!;
    internal RewardIconController rewardIconController = null!;

    public void SetReward(CharacterLoveStoryCompleteReward reward)
    {
        popupTitle.Text = rewardLabel.Text = "クリア報酬";
        SetBasicReward(reward);
        AudioManager.Instance.PlaySE(SEResourcesManager.SEKey.Type.SE_common008);
    }

    public void SetBasicReward(RewardEntity reward)
    {
        rewardIconController.InitializeIcon(reward.RewardKindType, reward.RewardId, reward.RewardCount, false);
        rewardName.Text = $"想聖石×{reward.RewardCount}";
    }

    public void OnClose() => Close();

    public static readonly Template Template = PopupFrames.Template<LoveStoryClearRewardPopupController>("LoveStoryClearRewardPopup", (popup, page) =>
    {
        popup.popupTitle = page.PopupPage();
        var row = page.Well().Sized(760, 152);
        popup.rewardIconController = row.Area(120, 120).At(Anchor.Left, 16).SceneObject.AddComponent<RewardIconController>();
        popup.rewardLabel = row.Text(Look.Label, "", Anchor.Left).Box(164, 22, 570, 44);
        popup.rewardName = row.Text(Look.Name, "", Anchor.Left).Box(164, 68, 570, 62);
        page.PopupButton("閉じる").Loose().Clicked.Wire(popup.OnClose);
    });
}
