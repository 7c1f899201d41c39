/*
 * Two popups list what was won, one for a whole quest and one for a stage, both with a jingle when
 * filled. ClearRewards holds what they share: Build lays out the title, the rows and the close
 * button in the templates, and Add appends one labelled row. SetReward is to be called once on an
 * opened popup, because rows are only ever added and never removed here.
 */
using Engine;

namespace Tessin;

/// <summary>What the player gets for a whole level of a quest.</summary>
public sealed class QuestClearRewardPopupController : OverlayPopupWindow
{
    internal Label title = null!;
    internal PopupList questRewardCellPosition = null!;

    public override bool OnlyTells => true;

    public void SetReward(QuestCompleteReward reward)
    {
        title.Text = ClearRewards.QuestLabel;
        // A whole quest has just one reward, so the title's words serve as the row's label too.
        ClearRewards.Add(questRewardCellPosition, reward, ClearRewards.QuestLabel);
        AudioManager.Instance.PlaySE(SEKey.SE_common008);
    }

    public void OnClose() => Close();

    public static readonly Template Template = PopupFrames.Template<QuestClearRewardPopupController>("QuestClearRewardPopup", (popup, page) =>
        (popup.title, popup.questRewardCellPosition) = ClearRewards.Build(page, popup.OnClose));
}

/// <summary>What the player gets for a stage, also for how well she did in it.</summary>
public sealed class QuestStageClearRewardPopupController : OverlayPopupWindow
{
    internal Label title = null!;
    internal PopupList questStageRewardCellPosition = null!;

    public override bool OnlyTells => true;

    public void SetReward(List<QuestStageCompleteReward> rewards)
    {
        title.Text = "クリア報酬";
        // Rows keep the order of the given list; each gets its label from its own rank, so rewards
        // with and without a rank can be mixed.
        foreach (var reward in rewards) ClearRewards.Add(questStageRewardCellPosition, reward, ClearRewards.LabelOf(reward));
        AudioManager.Instance.PlaySE(SEKey.SE_common008);
    }

    public void OnClose() => Close();

    public static readonly Template Template = PopupFrames.Template<QuestStageClearRewardPopupController>("QuestStageClearRewardPopup", (popup, page) =>
        (popup.title, popup.questStageRewardCellPosition) = ClearRewards.Build(page, popup.OnClose));
}

/// <summary>The common page of both.</summary>
static class ClearRewards
{
    /// <summary>
    /// Also the label for stage rewards that have no rank.
    /// </summary>
    public const string QuestLabel = "クエストクリア報酬";

    /// <summary>Events and labyrinths reward ranks, too.</summary>
    public static string LabelOf(QuestStageCompleteReward reward) => reward.CompleteRank.IsNullOrEmpty() ? QuestLabel : $"{reward.CompleteRankType}ランク報酬";

    /// <summary>
    /// The parts are returned rather than stored, as each popup keeps them in fields of its own.
    /// </summary>
    public static (Label Title, PopupList Rows) Build(Area page, Action close)
    {
        var title = page.PopupPage(list: true);
        var rows = page.PopupList(840, 144, 6.4f);
        page.PopupButton("閉じる").Loose().Clicked.Wire(close);
        return (title, rows);
    }

    public static void Add(PopupList rows, RewardEntity reward, string label)
    {
        var cell = rows.Add<QuestStageRewardCellController>(QuestStageRewardCellController.Template);
        // Passing false keeps the row's cleared mark off.
        cell.SetReward(reward, false);
        cell.SetRewardLabel(label);
    }
}
