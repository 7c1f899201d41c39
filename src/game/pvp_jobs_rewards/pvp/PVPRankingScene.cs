/*
 * Builds the league's ranking screen in code and runs its loading. Build creates the widgets and
 * puts them into the fields of two controllers: the one on the canvas fills the texts and the
 * list, the one on its own object loads the scene and answers the footer's buttons. LoadRoutine
 * waits until the player's standing is stored, hands it to the canvas controller, and marks
 * loading as finished once the first page has been set up.
 */
using System.Collections;
using Engine;

namespace Tessin;

public sealed class PVPRankingScene : SceneBuilder
{
    public override void Build()
    {
        var ui = Ui.Screen("UICanvas");
        ui.Wall();
        var screen = new SceneObject("PVPRanking").AddComponent<PVPRankingStateController>();
        var ranking = screen.pvpRankingUIController = ui.SceneObject.AddComponent<PVPRankingUIController>();
        var mine = ui.Panel().Box(28, 262, 1024, 132).Named("Own");
        mine.Icon(Icon.Shop, 92).At(Anchor.Left, 24);
        ranking.playerNameText = mine.Text(Look.Heading.Sized(38), "", Anchor.Left).Box(140, 14, 460, 58).Plain();
        ranking.playerPvpPointText = mine.Text(Look.Note.Sized(28), "", Anchor.Left).Box(140, 70, 460, 44);
        ranking.playerRankingOrderText = mine.Text(Look.BigNumber.Sized(58).In(Palette.Coral), "", Anchor.Right).Box(600, 0, 396, 128);
        ranking.leftButton = ui.RoundButton(Look.Secondary, Glyph.Left, 84).At(28, 410).Named("LeftButton");
        ranking.rightButton = ui.RoundButton(Look.Secondary, Glyph.Right, 84).At(968, 410).Named("RightButton");
        ranking.leftButton.Clicked.Wire(ranking.OnTapLeftButton);
        ranking.rightButton.Clicked.Wire(ranking.OnTapRightButton);
        // Sits between the two buttons with a gap of 16 on either side: 28 + 84 + 16 = 128, and
        // 128 + 824 + 16 = 968. Its text stays empty until a page is shown.
        ranking.currentRankingViewLabelText = ui.NameBar("", 84).Box(128, 410, 824, 84).Words();

        var view = ui.List(14).Cover(0, 504, 0, 196);
        ui.Bar(view).At(Anchor.TopRight, 8, 524).Sized(10, 1180);
        var list = ranking.pvpRankingListController = view.SceneObject.AddComponent<PVPRankingListController>();
        (list.listContentsArea, list.rankingUserCell) = (view.Content, RankingUserCellController.Template);
        view.Scrolled.Wire(list.OnScrollValueChanged);

        ranking.sceneInfoController = SceneInfoController.Place(ui, "ランキング");
        var foot = ui.ActionFooter("ランキング報酬", Icon.Present);
        foot.Back.Clicked.Wire(screen.OnReturnButtonTap);
        foot.Main!.Clicked.Wire(screen.OnRankingRewardsTap);
    }
}

public sealed class PVPRankingStateController : SceneStateController
{
    internal PVPRankingUIController pvpRankingUIController = null!;

    protected override IEnumerator LoadRoutine()
    {
        // Banners may lead here past the league's own screen, which asks for the standing otherwise.
        var statuses = ApplicationComponentManager.Get<UserPvpStatuses>();
        // The callback does nothing because the loop below watches the store itself: loading goes
        // on once the standing can be read there.
        if (!statuses.Load().IsDefined) new PVPService().GetUserPVP(() => { });
        while (!statuses.Load().IsDefined) yield return Wait.NextFrame;
        // Get relies on the loop above having ended with a defined standing. Yielding the routine
        // holds back the layout and FinishLoading until the first page is through.
        yield return pvpRankingUIController.Initialize(statuses.Load().Get());
        Overlay.Layout.SetByScene(Screens.PVPRanking);
        FinishLoading = true;
    }

    protected override void OnReady() { }

    public void OnReturnButtonTap() => GoTo(Screens.PVP);

    public void OnRankingRewardsTap()
    {
        var popup = Overlay.Popup.Open<PVPRankingRewardViewPopupController>(PVPRankingRewardViewPopupController.Template);
        popup.SetDisplay(ApplicationComponentManager.Get<PVPRankingRewards>().SelectAll());
        popup.OnOkEvent.Add(popup.Close);
    }
}
