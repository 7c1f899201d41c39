/*
 * Walks through the quest screens while the tutorial for the main quest is under way, and checks
 * which buttons it leaves usable. The constructor prepares the same data for every test: a guide
 * at its start, three quests, and a story stage already cleared before a battle. Tests then open
 * screens, invoke buttons and look at what Open finds. The last one replaces the stages to see the
 * guide without its target.
 */
using Engine;

namespace Tessin.Tests;

public class QuestGuideTests : QuestScreenTest
{
    readonly QuestStage story = Stage(11, 1, kind: "Story", stamina: 0), battle = Stage(12, 2);

    public QuestGuideTests()
    {
        Fill<UserTutorialStatuses, UserTutorialStatus>(Guide("MainQuest", "Start"), Guide("PVP", "End"));
        Quests(Quest(1, "Normal"), Quest(2, "Event"), Quest(4, "Labyrinth"));
        Stages(story, battle);
        Cleared((story, 2));
    }

    /// <summary>What a finger can reach, the counter's places included.</summary>
    static List<Button> Open => [.. SceneObject.FindAll<Button>().Where(button => button.IsUsable)];

    [Fact]
    public void Only_the_next_step_can_be_touched_on_the_way_to_the_first_battle()
    {
        var top = Open<QuestTopStateController>(Screens.QuestTop);
        Assert.Equal([top.mainQuestButtonController.questButton], Open);
        // The other ways out of the screen are closed too: the event button is locked and the
        // recommendation hidden.
        Assert.True(top.eventQuestButtonController.IsLock && !top.questTopEventBannerController.recommendedObject.Active);
        top.mainQuestButtonController.questButton.Clicked.Invoke();
        Arrive(Screens.QuestSelect);
        var quest = Assert.Single(Open);
        quest.Clicked.Invoke();
        Arrive(Screens.QuestStageSelect);
        // Read twice, the story is still read.
        var stage = Assert.Single(Open);
        Assert.Equal(12, stage.GetComponentInParent<QuestStageCellBaseController>()!.questStage.Id);
        // The guide asks for no stamina.
        UserDataManager.Instance.Renew(new User { Id = 1, Rank = 1, Stamina = 0 });
        stage.Clicked.Invoke();
        Arrive(Screens.QuestTeamSupporterSelect);
    }

    [Fact]
    public void A_guide_that_breaks_off_leaves_no_dead_button()
    {
        Open<QuestTopStateController>(Screens.QuestTop);
        // Makes sure that the guide had locked something, or the check at the end would prove
        // nothing.
        Assert.Contains(SceneObject.FindAll<Button>(), button => button.Locked);
        Open<Component>(Screens.Title);
        Overlay.Layout.SetByScene(Screens.Home);
        Assert.DoesNotContain(SceneObject.FindAll<Button>(), button => button.Locked);
    }

    [Fact]
    public void Without_its_stage_the_guide_keeps_quiet()
    {
        // Takes away stage 11, which the guide looks for, and leaves a single stage that isn't
        // cleared.
        Stages(Stage(13, 1));
        Cleared();
        // The stage screen is opened directly here, so the quest it would get from the screen
        // before has to be stored by hand.
        Memory.Save(Keys.Quest.QUEST, Quest(1, "Normal"));
        var list = Open<QuestStageSelectUIController>(Screens.QuestStageSelect).ElementaryLevelStageCellList;
        // The list still scrolls and its first stage can be pressed; the missing stage leaves one
        // log entry and no lock.
        Assert.True(list.scrollRect.Enabled && list.QuestStageCellControllers[0].cellButton.IsUsable);
        Assert.Equal(1, CountLogged("The guide's stage 11 isn't listed."));
    }
}
