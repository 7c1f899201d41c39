/*
 * Adapts the common quest cell to main quests, day-of-week quests, events and past events. Main
 * quest cells add a completion reward to the base Renewal, while both event cells replace Renewal
 * with a shorter one that ends in SetPeriod. Each class offers ready templates built through Make,
 * where parts it has no use for are hidden.
 */
using Engine;
using Level = Tessin.Quests.Level.Type;

namespace Tessin;

/// <summary>Of a main quest: a whole level brings a reward.</summary>
public sealed class QuestCellController : QuestCellBaseController
{
    internal SceneObject clearRewardObject = null!;
    internal RewardIconController rewardIconController = null!;
    internal Image clearText = null!;

    QuestCompleteRewards questCompleteRewards = null!;

    public override void SetQuest(Quest quest, Level level)
    {
        // Fetched before the base call, because that call runs Renewal, which already reads the
        // rewards in SetClearReward.
        questCompleteRewards = ApplicationComponentManager.Get<QuestCompleteRewards>();
        base.SetQuest(quest, level);
    }

    public override void Renewal()
    {
        base.Renewal();
        SetClearReward();
    }

    public void SetClearReward()
    {
        // Only the first reward of the level is shown. Without one the whole reward area is
        // switched off and the rest is left alone.
        var reward = questCompleteRewards.FindByQuestIdAndLevel(quest.Id, (int)questLevel).FirstOrDefault();
        clearRewardObject.Active = reward != null;
        if (reward == null) return;
        // Completion shows twice: in the clear text and in the icon, which is rebuilt with the
        // same flag.
        var isCompleted = userQuestStageProgresses.isLevelCompleted(quest.Id, (int)questLevel);
        clearText.SceneObject.Active = isCompleted;
        rewardIconController.RebuildIcon(reward.RewardKindType, reward.RewardId, reward.RewardCount, isCompleted);
    }

    /// <summary>
    /// The two differ in the look of their parts only; the level itself comes later, through
    /// SetQuest.
    /// </summary>
    public static readonly Template Template = For(StageKind.Elementary), AdvancedTemplate = For(StageKind.Advanced);

    static Template For(StageKind kind) => Make<QuestCellController>(kind, (cell, parts) =>
        (cell.clearRewardObject, cell.rewardIconController, cell.clearText) = (parts.Reward.SceneObject, parts.Reward.SceneObject.AddComponent<RewardIconController>(), parts.Clear));
}

/// <summary>
/// Of a day-of-week quest: the common cell with its reward area hidden.
/// </summary>
public sealed class QuestDayOfWeekCellController : QuestCellBaseController
{
    public static readonly Template Template = Make<QuestDayOfWeekCellController>(more: (_, parts) => parts.Reward.Hidden());
}

/// <summary>Of an event. It tells when it is open, or how long its shop is after its end.</summary>
public class QuestEventCellController : QuestCellBaseController
{
    internal Label periodText = null!;
    internal SceneObject? exchangeShopInfo;

    /// <summary>
    /// Leaves out frame, clear rate and lock, so permission does not decide here whether an event
    /// can be tapped. SetPeriod must follow SetNewIcon, because it takes the mark away again when
    /// only the shop is left.
    /// </summary>
    public override void Renewal()
    {
        SetCellImage();
        SetTitle();
        SetNewIcon();
        SetPeriod(false);
    }

    /// <summary>
    /// An open quest, or a forced call, shows the quest's own period. Otherwise the cell shows the
    /// period of the shop, if one is open for this quest.
    /// </summary>
    public void SetPeriod(bool forceQuestPeriod)
    {
        var now = GameManager.Now;
        if (forceQuestPeriod || quest.IsOpen(now))
        {
            if (exchangeShopInfo is { } info) info.Active = false;
            periodText.Text = QuestPeriod.Of(quest);
            return;
        }
        var shop = ApplicationComponentManager.Get<ExchangeShops>().FindOpendByQuestId(quest.Id, now);
        // With neither quest nor shop open the whole cell disappears, and the block below does not
        // run.
        SceneObject.Active = shop.IsDefined;
        shop.Each(shop =>
        {
            if (exchangeShopInfo is { } info) info.Active = true;
            newIconObject.Active = false;
            periodText.Text = QuestPeriod.Write("交換可能期間 {0} 〜 {1}", shop.OpenTime, shop.CloseTime);
        });
    }

    public static readonly Template Template = MakeEvent<QuestEventCellController>();

    private protected static Template MakeEvent<T>() where T : QuestEventCellController, new() => Make<T>(more: (cell, parts) =>
    {
        (cell.periodText, cell.exchangeShopInfo) = (parts.Period, parts.Shop.SceneObject);
        (cell.coverImage.Enabled, cell.lockIcon.Enabled) = (false, false);
        foreach (var part in (Area[])[parts.ClearRate, parts.Reward]) part.Hidden();
    });
}

/// <summary>Of an event that is over: only its stories are left.</summary>
public sealed class QuestPastEventCellController : QuestEventCellController
{
    /// <summary>
    /// Passing true shows the event's own period though it is over, and keeps SetPeriod from
    /// looking for a shop or hiding the cell.
    /// </summary>
    public override void Renewal()
    {
        SetCellImage();
        SetTitle();
        SetNewIcon();
        SetPeriod(true);
    }

    public override void SetNewIcon() => newIconObject.Active = false;

    /// <summary>
    /// Here the caller decides on the lock, not the permission service. Renewal does not touch it,
    /// so it holds until the next call.
    /// </summary>
    public void SetLock(bool value)
    {
        (cellButton.Interactable, lockIcon.Enabled) = (!value, value);
        SetCover(value);
    }

    /// <summary>
    /// Hides the inherited Template. Without it, this class's name would give the template of
    /// ordinary event cells.
    /// </summary>
    public new static readonly Template Template = MakeEvent<QuestPastEventCellController>();
}
