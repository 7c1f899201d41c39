/*
 * Describes a stage before it is played, with its boss, its rewards and whether they are already
 * won, and leads to the choice of a team. SetInfo stores the stage and fills all the parts; the go
 * button then checks permission and stamina before StageTransition saves the choice and changes
 * the scene. For events a further button fetches the ranking and opens it as another popup.
 * QuestStageResistanceController draws the boss's resistances, and StageTransition serves the
 * ranking popup as well.
 */
using Engine;

namespace Tessin;

/// <summary>Who waits at the end of a stage, and what it brings.</summary>
public sealed class QuestStageInfoPopupController : OverlayPopupWindow
{
    /// <summary>Hidden while the stamina is refilled.</summary>
    internal SceneObject contents = null!;
    internal Label title = null!, bossName = null!, bossLevelValue = null!;
    internal Button stageTransitionButton = null!;
    internal SceneObject bossInfoObject = null!, clearInfoButtonObject = null!;
    internal Image bossImage = null!;
    internal QuestStageBossElementController bossElementController = null!;
    internal QuestStageResistanceController bossResistanceController = null!;
    internal PopupList questStageRewardCellPosition = null!;
    internal Template rewardCell = null!, completedInfoPopup = null!;

    QuestStage questStage = null!;
    Quests.Level.Type selectedQuestLevel;
    /// <summary>
    /// Asked once in SetInfo; the button's state and the tap handler both rely on this answer.
    /// </summary>
    bool hasPermission;

    /// <summary>
    /// To be called once for each popup, since the reward rows are added to those already there.
    /// Both lists may be empty, which hides the boss or the rewards.
    /// </summary>
    public void SetInfo(QuestStage questStage, Quests.Level.Type selectedQuestLevel, List<QuestStageBoss> bosses, List<QuestStageCompleteReward> rewards)
    {
        (this.questStage, this.selectedQuestLevel) = (questStage, selectedQuestLevel);
        hasPermission = ApplicationComponentManager.Get<QuestPermissionService>().hasPermission(questStage);
        (title.Text, stageTransitionButton.Interactable) = (questStage.Title, hasPermission);
        // The ranking can only be asked for in stages of an event.
        clearInfoButtonObject.Active = questStage.Quest.CategoryType == Quests.Category.Type.Event;
        SetBossInfo(bosses);
        SetRewards(rewards);
    }

    void SetBossInfo(List<QuestStageBoss> bosses)
    {
        bossInfoObject.Active = bosses.Count > 0;
        if (bosses.Count == 0) return;
        // Only the first boss is shown, however many the stage has. The test above makes this
        // index valid.
        var boss = bosses[0];
        MonsterPartsResourcesManager.Instance.LoadIcon(boss.ModelId, boss.MaterialId, icon =>
        {
            // Colour and picture are set together when the icon arrives, so the image keeps its
            // template colour until then.
            if (!IsDestroyed) (bossImage.Sprite, bossImage.Color) = (icon, Color.White);
        });
        (bossName.Text, bossLevelValue.Text) = (boss.Name, $"{boss.Level}");
        bossElementController.SetElementIcon(boss.ElementType);
        bossResistanceController.SetResistanceIcon(boss.GetTolerances());
    }

    /// <summary>What any clear brings comes first, then the ranks from the lowest.</summary>
    void SetRewards(List<QuestStageCompleteReward> rewards)
    {
        questStageRewardCellPosition.SceneObject.Active = rewards.Count > 0;
        var progresses = ApplicationComponentManager.Get<UserQuestStageProgresses>();
        // A reward without a rank gets int.MaxValue and so leads. The others follow from the
        // largest enum value to the smallest, and equal ones keep their given order.
        foreach (var reward in rewards.OrderByDescending(reward => reward.CompleteRank.IsNullOrEmpty() ? int.MaxValue : (int)reward.CompleteRankType))
        {
            var cell = questStageRewardCellPosition.Add<QuestStageRewardCellController>(rewardCell);
            cell.SetRewardLabel(ClearRewards.LabelOf(reward));
            // Two different questions: without a rank any clear of the stage counts, with one it
            // must be a clear that earned this rank.
            cell.SetReward(reward, reward.CompleteRank.IsNullOrEmpty()
                ? progresses.IsCleared(reward.QuestStageId) : progresses.IsClearCompleteRank(questStage.Id, reward.CompleteRankType));
        }
    }

    public void OnClose() => Close();

    /// <summary>
    /// Permission is tested before stamina, so that nobody is offered a refill for a stage she
    /// can't enter.
    /// </summary>
    public void OnClickStageTransitionButton()
    {
        StageTransition.Note(questStage, selectedQuestLevel, hasPermission);
        if (!hasPermission) return;
        // Having just enough will do: for a stage that costs 10, a player with 10 goes on and one
        // with 9 gets the refill popup.
        if (UserDataManager.Instance.CurrentUser.Stamina < questStage.Stamina)
        {
            HideContents();
            // Closing the refill only brings this popup back, whether or not anything was
            // refilled. The player has to tap again, and her stamina is then compared anew.
            Overlay.Popup.OpenStaminaRecover().OnCloseEvent.Add(() =>
            {
                if (!IsDestroyed) ShowContents();
            });
        }
        else StageTransition.Go(questStage, selectedQuestLevel);
    }

    /// <summary>
    /// Asks for the rankings at each tap and opens their popup only on success, and only if this
    /// one still exists. Stage and level are passed on so that the ranking popup can start the
    /// stage too.
    /// </summary>
    public void OnClickClearInfoButton() => new QuestStageCompleteRankingsAPIRequest(questStage.Id)
    {
        OnSuccess = (_, answer) =>
        {
            if (!IsDestroyed) Overlay.Popup.Open<QuestStageCompletedInfoPopupController>(completedInfoPopup)
                .SetInfo(questStage, selectedQuestLevel, answer.userQuestStageCompleteRankings);
        },
    }.Send(true);

    public void HideContents() => contents.Active = false;
    public void ShowContents() => contents.Active = true;

    public static readonly Template Template = PopupFrames.Template<QuestStageInfoPopupController>("QuestStageInfoPopup", (popup, ui) =>
    {
        var page = ui.PopupContents();
        // Everything below is built inside this page, so switching it off hides it all while the
        // popup itself stays open.
        popup.contents = page.SceneObject;
        popup.title = page.PopupPage(gap: 18, list: true);
        var boss = page.Boss();
        popup.bossInfoObject = boss.Root.SceneObject;
        popup.bossImage = boss.Picture;
        popup.bossName = boss.Name;
        popup.bossLevelValue = boss.Level;
        // The controllers for elements and resistances sit on the boss block itself, so they go
        // inactive along with it when there is no boss.
        popup.bossElementController = boss.Root.SceneObject.AddComponent<QuestStageBossElementController>().Wire(boss.Elements);
        popup.bossResistanceController = boss.Root.SceneObject.AddComponent<QuestStageResistanceController>();
        (popup.bossResistanceController.resistanceIconImageList, popup.bossResistanceController.title) = ([.. boss.Resistances], boss.ResistanceTitle.SceneObject);
        popup.questStageRewardCellPosition = page.PopupList(840, 144, 5.4f);
        (popup.rewardCell, popup.completedInfoPopup) = (QuestStageRewardCellController.Template, QuestStageCompletedInfoPopupController.Template);
        var ranking = page.Button(Look.Secondary.Medium, Icon.Crown, "クリアランキング").Sized(440, 92).Named("RankingButton");
        ranking.Clicked.Wire(popup.OnClickClearInfoButton);
        popup.clearInfoButtonObject = ranking.SceneObject;
        var (close, go) = page.PopupButtons("閉じる", "出撃準備へ");
        close.Loose().Clicked.Wire(popup.OnClose);
        popup.stageTransitionButton = go.Loose();
        go.Clicked.Wire(popup.OnClickStageTransitionButton);
    });
}

/// <summary>What leaves a boss cold altogether.</summary>
public sealed class QuestStageResistanceController : VeskaBehaviour
{
    /// <summary>
    /// The least Power that gets an icon: 10000 is shown, 9999 isn't.
    /// </summary>
    const int complete = 10000;

    internal List<Image> resistanceIconImageList = [];
    internal SceneObject title = null!;

    public void SetResistanceIcon(List<Tolerance> toleranceList)
    {
        // Clears icons from an earlier call, as the loop below only switches on the ones it needs.
        AllIconImageDisable();
        var place = 0;
        // Take keeps place within the image list: with five icons and seven full resistances the
        // last two are dropped. The places are filled without gaps, in the order of the given
        // list.
        foreach (var tolerance in toleranceList.Where(tolerance => tolerance.Power >= complete).Take(resistanceIconImageList.Count)) LoadIcon(tolerance.AbilityType, place++);
        // With nothing resisted in full the heading goes too.
        title.Active = place > 0;
    }

    public void AllIconImageDisable()
    {
        foreach (var image in resistanceIconImageList) image.SceneObject.Active = false;
    }

    void LoadIcon(SkillAbilities.Abilities.Type abilityType, int listIndex)
    {
        var image = resistanceIconImageList[listIndex];
        image.SceneObject.Active = true;
        CommonTextureResourcesManager.Instance.LoadToleranceIcon(abilityType, icon =>
        {
            // Tests the image and not the controller, since it is the image that the late answer
            // writes to.
            if (!image.IsDestroyed) image.Sprite = icon;
        });
    }
}

/// <summary>From a popup about a stage to the choice of a team.</summary>
static class StageTransition
{
    /// <summary>
    /// Writes the log line only; both popups call it before they check anything.
    /// </summary>
    public static void Note(QuestStage stage, Quests.Level.Type level, bool hasPermission) =>
        Log.Info($"GoTo HasPermission:{hasPermission}, QuestId:{stage.QuestId}, StageId:{stage.Id}, Level:{level}");

    /// <summary>
    /// Takes the quest from the stage itself, for callers who hold no separate one.
    /// </summary>
    public static void Go(QuestStage stage, Quests.Level.Type level) => Go(stage.Quest, stage, level);

    public static void Go(Quest quest, QuestStage stage, Quests.Level.Type level)
    {
        var memory = ApplicationMemoryStorageManager.Instance;
        // All three values are saved before the scene change, so they are in place when the next
        // scene starts.
        memory.Save(Keys.Quest.QUEST, quest);
        memory.Save(Keys.Quest.QUEST_STAGE, stage);
        memory.Save(Keys.Quest.QUEST_LEVEL, level);
        SceneTransitionManager.Instance.LoadAsync(Screens.QuestTeamSupporterSelect, LoadType.Simple);
    }
}
