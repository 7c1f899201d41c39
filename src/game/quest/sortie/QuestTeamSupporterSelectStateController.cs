/*
 * Takes over what the former screen left in memory and starts the screen with it. LoadRoutine
 * reads the memory and, if quest and stage are both there, initializes the UI controller and then
 * the guide. If one is missing, nothing is set up and OnEndLoading goes to the quest top instead.
 */
using System.Collections;

namespace Tessin;

/// <summary>What the former screen has chosen.</summary>
public sealed class ScenePassData
{
    public Quest? quest;
    public QuestStage? questStage;
    /// <summary>
    /// Holds when the memory has no level, which is why IsComplete does not ask for one.
    /// </summary>
    public Quests.Level.Type questLevel = Quests.Level.Type.Elementary;
}

/// <summary>Between a stage and its battle: a team, a supporter, and off they go.</summary>
public sealed class QuestTeamSupporterSelectStateController : SceneStateController
{
    internal QuestTeamSupporterSelectUIController questTeamSupporterSelectUIController = null!;
    internal TutorialQuestTeamSupporterSelectController tutorialQuestTeamSupporterSelectController = null!;

    ScenePassData scenePassData = new();

    bool IsComplete => scenePassData is { quest: not null, questStage: not null };

    protected override IEnumerator LoadRoutine()
    {
        CheckMemoryStrage();
        if (IsComplete)
        {
            InitializeUIController();
            tutorialQuestTeamSupporterSelectController.Initialize(scenePassData.questStage!, ApplicationComponentManager.Get<UserQuestStageProgresses>(),
                ApplicationComponentManager.Get<SystemConfigurations>().LoadOrException());
        }
        // Set in either case, as the way out for missing data only comes when loading ends.
        FinishLoading = true;
        yield break;
    }

    public void CheckMemoryStrage()
    {
        // Starts afresh so that nothing from an earlier call remains. Each value is taken only if
        // present, so a missing one leaves its default.
        scenePassData = new();
        Memory.PopLoad<Quest>(Keys.Quest.QUEST).Each(quest => scenePassData.quest = quest);
        Memory.PopLoad<QuestStage>(Keys.Quest.QUEST_STAGE).Each(stage => scenePassData.questStage = stage);
        Memory.PopLoad<Quests.Level.Type>(Keys.Quest.QUEST_LEVEL).Each(level => scenePassData.questLevel = level);
    }

    public void InitializeUIController() => questTeamSupporterSelectUIController.Initialize(scenePassData);

    protected override void OnReady() { }

    /// <summary>Without a stage there is nothing to prepare for.</summary>
    protected override void OnEndLoading()
    {
        if (!IsComplete) GoTo(Screens.QuestTop, LoadType.Simple);
    }
}
