/*
 * Checks the screen where a player picks a helper and a team before a battle. The constructor adds
 * a team, one stage and a login to the shared world; OpenTeams saves the quest and the stage in
 * Memory, both of which the screen expects, and opens it. Tests about helpers first set the
 * server's answer with Serve and then go from the team to the helpers by the screen's own handler.
 * The others cover the ways out: a missing leader, an ended quest and a missing stage.
 */
using Engine;

namespace Tessin.Tests;

public class QuestTeamTests : QuestScreenTest
{
    readonly Quest quest = Quest(1, "Normal");

    public QuestTeamTests()
    {
        Engine.Scenes.Register<QuestTeamSupporterSelectScene>("QuestTeamSupporterSelect");
        Resources.Register("Jsons/Common/Skill/skillIcon", () => """{"mainAbilities":[],"subAbilities":[],"buffs":[],"debuffs":[]}""");
        // Four places of team 1 with nothing else filled in, so the team has no leader.
        Fill<UserTeamMembers, UserTeamMember>([.. Enumerable.Range(1, 4).Select(i => new UserTeamMember { Id = i, TeamNo = 1, MemberNo = i })]);
        Quests(quest);
        Stages(Stage(12, 1));
        LogIn();
    }

    QuestTeamSupporterSelectUIController OpenTeams()
    {
        Memory.Save(Keys.Quest.QUEST, quest);
        Memory.Save(Keys.Quest.QUEST_STAGE, Stage(12, 1));
        return Open<QuestTeamSupporterSelectUIController>(Screens.QuestTeamSupporterSelect);
    }

    /// <summary>
    /// The tags in the name have to appear as plain text. The time away is counted back from the
    /// fixed clock.
    /// </summary>
    static OtherUser Helper(long id, string relationship, TimeSpan away) =>
        new() { Id = id, Nickname = $"<b>{id}</b>", Relationship = relationship, LastAccessedTime = Tuesday - away, UserTeamMember = new() { Id = id, TeamNo = 1, MemberNo = 1 } };

    [Fact]
    public void Helpers_asked_for_twice_in_a_row_stand_there_once()
    {
        Serve(_ => Record(new QuestStageHelpersAPIFormat { helpers = [Helper(1, "Friend", default), Helper(2, "Other", TimeSpan.FromHours(5.5)), Helper(3, "Follower", TimeSpan.FromDays(120))] }));
        var ui = OpenTeams();
        var (view, built) = (ui.supporterSelectController, 0);
        view.OnHelperLoadedHandler = () => built++;
        ui.OnClickSupporterSelectHandler(ui.teamSelectController.formationController);
        // Three helpers are served, so a count of one means the list is still being built. Both
        // refreshes fall into that moment.
        Until(() => view.HelperControllers.Count == 1);
        view.OnClickRefresh();
        view.OnClickRefresh();
        Until(() => built > 0);
        // Leaves time for cells of an earlier round to turn up late.
        Run(0.5f);
        // Counts the children of the parent, not the view's own list, so doubled cells can't hide.
        // No time away still reads one minute, 5.5 hours are cut to 5, and 120 days stop at 99.
        // The index is that of the visible relationship image, -1 for none.
        Assert.Equal([("<b>1</b>", "1分前", 0), ("<b>2</b>", "5時間前", -1), ("<b>3</b>", "99日前", 2)],
            view.otherUserCellParent.Children.Select(cell => cell.GetComponent<QuestOtherUserCellController>()!)
            .Select(cell => (cell.nickNameText.Text, cell.loginTimeText.Text, cell.relationshipTypeImages.ToList().FindIndex(image => image.SceneObject.Active))));
        Assert.False(view.HelperControllers[0].nickNameText.Rich || view.HelperControllers[0].greetText.Rich);

        view.HelperControllers[1].OnClickPlate();
        Assert.True(ui.sortieConfrimController.SceneObject.Active);
        ui.sortieConfrimController.OnReturnButton();
        Assert.True(view.SceneObject.Active);
    }

    [Fact]
    public void Nobody_to_help_is_no_error()
    {
        // The answer succeeds but carries null instead of an empty list.
        Serve(_ => Record(new QuestStageHelpersAPIFormat { helpers = null! }));
        var ui = OpenTeams();
        ui.OnClickSupporterSelectHandler(ui.teamSelectController.formationController);
        Until(() => ui.supporterSelectController.nothingObject.Active);
        Assert.False(Overlay.Loading.loading.Active);
    }

    [Fact]
    public void A_team_without_a_leader_stays_here()
    {
        var team = OpenTeams().teamSelectController;
        team.OnClickSupporterSelect();
        Assert.Equal("確認: 出撃可能なチームではありません。\nリーダーをセットしてください。", Answer());
        Assert.True(team.SceneObject.Active);
        team.OnReturnButton();
        Arrive(Screens.QuestStageSelect);
        // The one stage from the constructor is there again, so the quest was still known on the
        // way back.
        Assert.Single(SceneObject.FindFirst<QuestStageSelectUIController>()!.ElementaryLevelStageCellList.QuestStageCellControllers);
    }

    [Fact]
    public void A_quest_that_ends_before_the_team_sets_out_leads_back_to_the_town()
    {
        var ui = OpenTeams();
        ServerClock.Update(Tuesday.AddDays(10));
        ui.OnClickSortieHandler();
        Assert.Equal("期間終了: 開催期間が終了しました\nクエストトップに戻ります", Answer());
        Arrive(Screens.QuestTop);
    }

    [Fact]
    public void Without_a_stage_the_way_leads_back_to_the_town()
    {
        // Goes around OpenTeams, so no stage is in Memory. Open would not do either, as it waits
        // for the very scene that is left at once.
        SceneTransitionManager.Instance.LoadAsync(Screens.QuestTeamSupporterSelect, LoadType.Simple, 0, 0);
        Arrive(Screens.QuestTop);
    }
}
