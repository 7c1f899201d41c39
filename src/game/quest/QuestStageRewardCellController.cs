/*
 * Shows one reward of a stage as a line with icon, occasion and name, and a stamp once it is
 * cleared. The template builds the line and hides stamp and ring; SetReward then fills icon and
 * name and switches the stamp, while the occasion and the glow need calls of their own.
 */
using Engine;

namespace Tessin;

/// A line with what a stage gives, and what for.
public sealed class QuestStageRewardCellController : VeskaBehaviour
{
    internal Label rewardLabel = null!, rewardName = null!;
    internal RewardIconController rewardIconController = null!;
    internal SceneObject clearText = null!, glowEffectImageObject = null!;

    public void SetReward(RewardEntity reward, bool isCleared)
    {
        rewardIconController.InitializeIcon(reward.RewardKindType, reward.RewardId, reward.RewardCount, isCleared);
        clearText.Active = isCleared;
        SetRewardText(reward);
    }

    public void SetRewardLabel(string label) => rewardLabel.Text = label;

    public void SetRewardText(RewardEntity reward) => rewardName.Text = PopupRewardCellController.Describe(reward.RewardKindType, reward.RewardId, reward.RewardCount);

    /// <summary>
    /// Nothing in this class hides the ring again, so a cell keeps its glow once it has been shown.
    /// </summary>
    public void ShowGlowEffect() => glowEffectImageObject.Active = true;

    public static readonly Template Template = Ui.Template<QuestStageRewardCellController>("QuestStageRewardCell", 760, 152, (cell, ui) =>
    {
        ui.Well().Cover();
        cell.glowEffectImageObject = ui.Ring(20).Hidden().SceneObject;
        (cell.rewardIconController, cell.rewardLabel, cell.rewardName) = Line(ui);
        cell.clearText = ui.Stamp().At(Anchor.Right, 20).Hidden().SceneObject;
    });

    /// Icon, occasion and name of a reward.
    internal static (RewardIconController Icon, Label Label, Label Name) Line(Widget row) =>
        (row.Area(120, 120).At(Anchor.Left, 16).SceneObject.AddComponent<RewardIconController>(),
            row.Text(Look.Label, "", Anchor.Left).Box(164, 22, 570, 44), row.Text(Look.Name, "", Anchor.Left).Box(164, 68, 570, 62));
}
