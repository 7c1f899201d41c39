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

    static void Choose(Quests.Category.Type category)
    {
        Offer(Keys.Quest.QUEST, ApplicationComponentManager.Get<Quests>().FindByCategory(category.ToString())[0]);
        Offer(Keys.Quest.QUEST_LEVEL, Quests.Level.Type.Elementary);
    }

    static QuestStage FirstBattle => Rows<QuestStage>(20).First(stage => stage.KindType == QuestStages.Kind.Type.Battle);

    static void Fill(QuestStageRewardCellController cell)
    {
        var reward = new QuestStageCompleteReward { RewardKind = nameof(Rewards.Kind.Type.Item), RewardId = Row<Item>().Id, RewardCount = 3 };
        cell.SetReward(reward, isCleared: false);
        cell.SetRewardText(reward);
        cell.SetRewardLabel("クリア報酬");
    }
}
