/*
 * Opens the popup that shows another player's team, fills it as its caller would, and reads the
 * result from its frames and labels. Name and members are set first, as SetDisplay comes after
 * them; the points, the change of view and the closing are then tried on the same window.
 */
using Engine;

namespace Tessin.Tests;

public class TeamViewTests : ScreenTest
{
    [Fact]
    public void Another_players_team_is_looked_at_from_three_sides()
    {
        MakeTables();
        var view = Overlay.Popup.Open<UserTeamMemberViewWindow>(UserTeamMemberViewWindow.Template);
        // Out of order and with a gap, since the frame goes by MemberNo and not by the place in
        // the list: 2, 1, 4 fill the second, first and fourth frame, and the third stays empty.
        List<UserTeamMember> team = [new() { MemberNo = 2 }, new() { MemberNo = 1 }, new() { MemberNo = 4 }];
        view.SetUserName("<b>みお</b>");
        view.SetUserTeamMembers(team);
        view.SetDisplay();
        Assert.Equal((false, false), (view.rankingAreaObject.Active, view.completePointAreaObject.Active));
        Assert.Equal([team[1], team[0], null, team[2]], view.detailFrameControllers.Select(frame => team.Find(member => member == frame.CurrentUserTeamMember)));
        Assert.Equal("チーム確認", view.sceneInfoParent.GetComponentInChildren<SceneInfoController>()!.titleText.Text);

        // More than an int can hold, and shown without separators.
        view.SetCompletedPointText(QuestStages.CompleteRank.Type.SS, 9_876_543_210);
        Assert.Equal(("9876543210", "SS"), (view.completePointNumText.Text, view.questStageCompleteRankIconController.GetComponentInChildren<Label>()!.Text));

        var frame = view.detailFrameControllers[0].frame;
        SceneObject[] areas = [frame.SubMemberAreaObject, frame.MainSkillAreaObject, frame.AccessoryAreaObject];
        // The first area is expected once more at the end, which proves that three taps lead round
        // to it again.
        foreach (var shown in (SceneObject[])[.. areas, areas[0]])
        {
            Assert.Equal([shown], areas.Where(area => area.Active));
            view.OnTapChangeView();
        }
        var closed = 0;
        view.OnCloseEvent.Add(() => closed++);
        // The second tap comes before a frame has passed, as from an impatient finger; the close
        // event must still be raised just once.
        view.OnTapBack();
        view.OnTapBack();
        Frames(1);
        Assert.Equal((1, 0), (closed, Overlay.Popup.CountWindows()));
    }
}
