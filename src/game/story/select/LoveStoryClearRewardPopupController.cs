/*
 * Shows the reward for a finished love story in a popup with a single line. SetReward writes the
 * headings, leaves icon and amount to SetBasicReward and plays the sound; the template sets the
 * labels and the icon that both rely on.
 */
using Engine;

namespace Tessin;

/// <summary>What the player gets for reading a love story to its end.</summary>
public sealed class LoveStoryClearRewardPopupController : OverlayPopupWindow
{
    internal Label popupTitle = null!, rewardLabel = null!, rewardName = null!;
    internal RewardIconController rewardIconController = null!;

    public override bool OnlyTells => true;

    public void SetReward(CharacterLoveStoryCompleteReward reward)
    {
        popupTitle.Text = rewardLabel.Text = "クリア報酬";
        SetBasicReward(reward);
        AudioManager.Instance.PlaySE(SEKey.SE_common008);
    }

    /// <summary>
    /// Leaves the headings and the sound alone, so a direct caller must see to them. A RewardCount
    /// of 50 reads 想聖石×50.
    /// </summary>
    public void SetBasicReward(RewardEntity reward)
    {
        rewardIconController.InitializeIcon(reward.RewardKindType, reward.RewardId, reward.RewardCount, false);
        rewardName.Text = $"想聖石×{reward.RewardCount}";
    }

    public void OnClose() => Close();

    public static readonly Template Template = PopupFrames.Template<LoveStoryClearRewardPopupController>("LoveStoryClearRewardPopup", (popup, page) =>
    {
        popup.popupTitle = page.PopupPage(list: true);
        var line = page.RewardLine(840);
        (popup.rewardIconController, popup.rewardLabel, popup.rewardName) = (line.Icon.SceneObject.AddComponent<RewardIconController>(), line.Label, line.Name.Wide(640));
        page.PopupButton("閉じる").Loose().Clicked.Wire(popup.OnClose);
    });
}
