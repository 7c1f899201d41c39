/*
 * Lays out the friends screen and starts it. FriendScene builds one area for the three tabs that
 * have a count and another, with a search field, for finding new players, and gives the pieces to
 * FriendUIController. FriendStateController then prepares that controller and waits for its first
 * list before it reports loading as finished.
 */
using System.Collections;
using Engine;
using Tab = Tessin.FriendUIController.Tab;

namespace Tessin;

public sealed class FriendScene : SceneBuilder
{
    public override void Build()
    {
        var ui = Ui.Screen("UICanvas");
        ui.Wall();
        ui.Awning();
        var friends = ui.SceneObject.AddComponent<FriendUIController>();
        friends.otherUserCell = FriendOtherUserCellController.Template;

        var common = ui.Area().Cover().Named("Others");
        friends.commonListObject = common.SceneObject;
        friends.otherUserCellParent = common.List(18).Cover(0, 336, 0, 196).Content;
        friends.nobodyObject = common.Nothing("いまは、だれもいません").At(Anchor.Center).Hidden().SceneObject;
        var others = ui.Area().Cover().Named("NewOthers");
        friends.newPetitionObject = others.SceneObject;
        // The list begins at 408, just under the search panel, which ends at 286 + 118 = 404.
        friends.newOtherUserCellParent = others.List(18).Cover(0, 408, 0, 196).Content;
        friends.nobodyNewObject = others.Nothing("おすすめの店長さんはいません").At(Anchor.Center, 0, 40).Hidden().SceneObject;
        var search = others.Panel().Box(28, 286, 1024, 118);
        friends.idInputField = search.Field("ユーザーIDでさがす").Box(24, 22, 730, 74);
        search.Button<SingleIntervalButton>(Look.Secondary.Medium, "検索").Sized(220, 88).At(Anchor.Right, 22).Named("FindButton").Clicked.Wire(friends.OnClickFind);

        friends.sceneInfo = SceneInfoController.Place(ui, "フレンド", belowHeader: false);
        // The order must match FriendUIController.Tab, because the index is cast to it below: word
        // 2 becomes ReceivedPetition.
        string[] words = ["フレンド", "申請中", "承認待ち", "さがす"];
        friends.tabButtons = [.. words.Select((word, i) =>
        {
            // Four tabs of 253 at steps of 257 leave gaps of 4. The last runs from 799 to 1052, so
            // a page 1080 wide has a margin of 28 on both sides.
            var tab = ui.TabButton(word, 253).At(28 + i * 257, 182).button!;
            tab.Clicked.Wire(() => friends.OnClickTab((Tab)i));
            return tab;
        })];
        var count = ui.Row(14, Anchor.Right).Box(452, 286, 600, 48).Named("Count");
        friends.countObject = count.SceneObject;
        (friends.countHeaderText, friends.countText) = (count.Text(Look.Label.Sized(28), ""), count.Text(Look.Number.Sized(32), ""));

        ui.ActionFooter().Back.Clicked.Wire(friends.GoToBack);
        friends.allRefuseButton = ui.Button<SingleIntervalButton>(Look.Cancel.Medium, "すべて拒否").Sized(300, 92).At(Anchor.BottomRight, 32, 36).Named("AllRefuseButton");
        friends.allRefuseButton.Clicked.Wire(friends.OnClickAllRefuse);
        new SceneObject("Friend").AddComponent<FriendStateController>().friendUIController = friends;
    }
}

public sealed class FriendStateController : SceneStateController
{
    internal FriendUIController friendUIController = null!;

    protected override IEnumerator LoadRoutine()
    {
        // Sets up the service and the fillers that the routine behind ResetList uses, so the two
        // calls can't be swapped.
        friendUIController.Initialize();
        yield return friendUIController.ResetList();
        FinishLoading = true;
    }

    protected override void OnReady() { }
}
