/*
 * Two lines for popups that show a reward as an icon with text. Both take a Reward or a
 * RewardEntity apart into kind, id and count, and pass these to SetBasicReward, which fills
 * everything that depends on the reward. The first writes the count behind the name and has a
 * label of its own; the second keeps the count in a separate text and can show another name.
 */
using Engine;
using Kind = Tessin.Rewards.Kind.Type;

namespace Tessin;

/// <summary>A line of a popup with a reward, and what it is given for.</summary>
public sealed class PopupRewardCellController : VeskaBehaviour
{
    internal RewardIconController rewardIconController = null!;
    internal Label rewardName = null!, rewardLabel = null!;

    public void SetReward(Reward reward) => SetBasicReward(reward.RewardKindType, reward.RewardId, reward.RewardCount);
    public void SetReward(RewardEntity reward) => SetBasicReward(reward.RewardKindType, reward.RewardId, reward.RewardCount);

    public void SetBasicReward(Kind rewardKindType, long rewardId, long rewardCount)
    {
        rewardIconController.InitializeIcon(rewardKindType, rewardId, rewardCount, false);
        rewardName.Text = Describe(rewardKindType, rewardId, rewardCount);
    }

    /// <summary>
    /// SetReward does not touch the label, so a line used again keeps the old one until this is
    /// called.
    /// </summary>
    public void SetRewardLabel(string label) => rewardLabel.Text = label;

    /// <summary>There is one of each card and costume.</summary>
    internal static string Describe(Kind kind, long id, long count)
    {
        // Three of an item read as its name and ×3; a card or costume shows the bare name,
        // whatever the count.
        var name = ApplicationComponentManager.Get<RewardService>().GetRewardText(kind, id);
        return kind is Kind.CharacterCard or Kind.CharacterPart ? name : $"{name}×{count}";
    }

    public static readonly Template Template = Ui.Template<PopupRewardCellController>("PopupRewardCell", 808, 144, (cell, ui) =>
    {
        var line = ui.RewardLine();
        cell.rewardIconController = line.Icon.SceneObject.AddComponent<RewardIconController>();
        (cell.rewardLabel, cell.rewardName) = (line.Label, line.Name.Wide(620));
    });
}

/// <summary>A line of a popup with something that has been exchanged.</summary>
public sealed class PopupExchangedRewardCellController : VeskaBehaviour
{
    internal RewardIconController rewardIcon = null!;
    internal Label rewardName = null!, rewardCount = null!;

    /// <summary>
    /// While null, the reward's own name is shown. It outlasts each SetReward, so only another call
    /// with null brings the real names back.
    /// </summary>
    string? overrideRewardName;

    /// <summary>For all rewards of this line that come after.</summary>
    public void SetOverrideRewardName(string? rewardName) => overrideRewardName = rewardName;

    public void SetReward(Reward reward) => SetBasicReward(reward.RewardKindType, reward.RewardId, reward.RewardCount);
    public void SetReward(RewardEntity reward) => SetBasicReward(reward.RewardKindType, reward.RewardId, reward.RewardCount);

    public void SetBasicReward(Kind rewardKindType, long rewardId, long rewardCount)
    {
        rewardIcon.InitializeIcon(rewardKindType, rewardId, rewardCount, false);
        // Only the name is replaced; icon and count still come from the reward.
        rewardName.Text = overrideRewardName ?? ApplicationComponentManager.Get<RewardService>().GetRewardText(rewardKindType, rewardId);
        // Emptied for cards and costumes rather than skipped, or a line used again would keep the
        // last number.
        this.rewardCount.Text = rewardKindType is Kind.CharacterCard or Kind.CharacterPart ? "" : $"×{rewardCount}";
    }

    public static readonly Template Template = Ui.Template<PopupExchangedRewardCellController>("PopupExchangedRewardCell", 760, 152, (cell, ui) =>
    {
        ui.Well().Cover();
        cell.rewardIcon = ui.Area(120, 120).At(Anchor.Left, 16).SceneObject.AddComponent<RewardIconController>();
        // The icon ends at 136. The name runs from 160 to 590, just where the count begins, so
        // widening one means moving the other.
        cell.rewardName = ui.Text(Look.Name, "", Anchor.Left).Box(160, 40, 430, 72);
        cell.rewardCount = ui.Text(Look.Number, "", Anchor.Right).Box(590, 40, 146, 72);
    });
}
