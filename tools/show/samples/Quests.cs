/*
 * Chooses quests and stages for the quest screens and fills their cells and popups. Methods named
 * after a screen offer keys, which leaves those given by hand alone; the Fill overloads use the
 * same helpers for a category's quest and the first battle. The quest comes from the list for the
 * game's present time, so the sample world must have one of each category used here.
 */
namespace Tessin.Show;

static partial class Samples
{
    static void QuestSelect() => Offer(Keys.Quest.QUEST_CATEGORY_TYPE, Quests.Category.Type.Normal);
    static void QuestStageSelect() => Choose(Quests.Category.Type.Normal);
    static void QuestEventDescription() => Choose(Quests.Category.Type.Event);

    static void QuestTeamSupporterSelect()
    {
        Choose(Quests.Category.Type.Normal);
        Offer(Keys.Quest.QUEST_STAGE, FirstBattle);
    }

    /// <summary>
    /// Each key is filled by itself: with Quest.QUEST=1001 given, that quest stays and only the
    /// level is added.
    /// </summary>
    static void Choose(Quests.Category.Type category)
    {
        Offer(Keys.Quest.QUEST, Of(category));
        Offer(Keys.Quest.QUEST_LEVEL, Quests.Level.Type.Elementary);
    }

    /// <summary>
    /// Looks through the first 20 stages and throws if none of them is a battle. Every read is a
    /// new query.
    /// </summary>
    static QuestStage FirstBattle => Rows<QuestStage>(20).First(stage => stage.KindType == QuestStages.Kind.Type.Battle);

    static Quest Of(Quests.Category.Type category) => ApplicationComponentManager.Get<Quests>().FindByCategory(category.ToString(), GameManager.Now)[0];

    /// <summary>
    /// Takes the base class, so one overload serves all the quest cells; the cell's own type then
    /// chooses the category, and any other cell gets a normal quest.
    /// </summary>
    static void Fill(QuestCellBaseController cell) => cell.SetQuest(cell switch
    {
        QuestDayOfWeekCellController => Of(Quests.Category.Type.DayOfWeek),
        QuestEventCellController => Of(Quests.Category.Type.Event),
        _ => Of(Quests.Category.Type.Normal),
    }, Quests.Level.Type.Elementary);

    static void Fill(QuestStageCellBaseController cell) => cell.SetQuestStage(FirstBattle.Quest, FirstBattle, Quests.Level.Type.Elementary);

    /// <summary>
    /// The rewards are those of the very stage shown, while the boss is just the first in its
    /// table.
    /// </summary>
    static void Fill(QuestStageInfoPopupController popup) =>
        popup.SetInfo(FirstBattle, Quests.Level.Type.Elementary, Rows<QuestStageBoss>(1), ApplicationComponentManager.Get<QuestStageCompleteRewards>().FindBy("QuestStageId = ?", FirstBattle.Id));

    static void Fill(QuestOpenLevelPopupController popup) => popup.SetQuestNewQuest(Of(Quests.Category.Type.Normal));
    static void Fill(QuestClearRewardPopupController popup) => popup.SetReward(Row<QuestCompleteReward>());
    static void Fill(QuestStageClearRewardPopupController popup) => popup.SetReward(Rows<QuestStageCompleteReward>(3));

    static void Fill(QuestPointRewardsPopupController popup)
    {
        popup.SetTitle(Of(Quests.Category.Type.Event).Title);
        popup.SetTotalPoint(1200);
        Rows<QuestPointReward>(4).ForEach(popup.AddReward);
    }

    static void Fill(QuestStageCompletedRankerCellController cell)
    {
        cell.SetPlace(2);
        cell.questStageCompleteRankIconController.SetIcon(QuestStages.CompleteRank.Type.SSS);
        (cell.playerName.Text, cell.playerQuestPoint.Text) = ("みお", "クリアPt：12400");
    }

    static void Fill(QuestStageRewardCellController cell)
    {
        // Made in memory and used for both icon and text, so the two agree. The kind is stored as
        // text, hence nameof.
        var reward = new QuestStageCompleteReward { RewardKind = nameof(Rewards.Kind.Type.Item), RewardId = Row<Item>().Id, RewardCount = 3 };
        cell.SetReward(reward, isCleared: false);
        cell.SetRewardText(reward);
        cell.SetRewardLabel("クリア報酬");
    }
}
