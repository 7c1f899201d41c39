/*
 * Draws one reward as a line with icon, name, label and a cleared mark. SetReward fills all but
 * the label, which the caller sets apart through SetRewardLabel because its words depend on the
 * occasion; the two may be called in either order.
 */
using Engine;

namespace Tessin;

/// <summary>A line with what a stage gives, and what for.</summary>
public sealed class QuestStageRewardCellController : VeskaBehaviour
{
    internal Label rewardLabel = null!, rewardName = null!;
    internal RewardIconController rewardIconController = null!;
    internal SceneObject clearText = null!, glowEffectImageObject = null!;

    public void SetReward(RewardEntity reward, bool isCleared)
    {
        // The icon gets the cleared state as well as the mark below, so the two agree.
        rewardIconController.InitializeIcon(reward.RewardKindType, reward.RewardId, reward.RewardCount, isCleared);
        clearText.Active = isCleared;
        SetRewardText(reward);
    }

    public void SetRewardLabel(string label) => rewardLabel.Text = label;

    /// <summary>
    /// The wording comes from PopupRewardCellController, which keeps it the same as in that cell.
    /// </summary>
    public void SetRewardText(RewardEntity reward) => rewardName.Text = PopupRewardCellController.Describe(reward.RewardKindType, reward.RewardId, reward.RewardCount);

    public void ShowGlowEffect() => glowEffectImageObject.Active = true;

    public static readonly Template Template = Ui.Template<QuestStageRewardCellController>("QuestStageRewardCell", 840, 144, (cell, ui) =>
    {
        var line = ui.RewardLine(840);
        cell.rewardIconController = line.Icon.SceneObject.AddComponent<RewardIconController>();
        (cell.rewardLabel, cell.rewardName, cell.clearText) = (line.Label, line.Name.Wide(640), line.Clear.SceneObject);
        // Hidden from the start, so the line has no glow until ShowGlowEffect is called.
        cell.glowEffectImageObject = ui.Ring(24).Hidden().SceneObject;
    });
}
