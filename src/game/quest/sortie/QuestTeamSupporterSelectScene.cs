/*
 * Builds the screen in code: three views that lie over one another and start hidden, the
 * recommended element, and the parent for the scene info. One scene object carries the UI
 * controller, the state controller and the guide, and Build fills their fields by hand. It only
 * makes and wires; which view appears is decided later, when the state controller initializes the
 * UI controller. The guide gets references to the same buttons and views that the player uses, so
 * a button replaced here must be handed to the guide as well.
 */
using Engine;

namespace Tessin;

public sealed class QuestTeamSupporterSelectScene : SceneBuilder
{
    public override void Build()
    {
        var canvas = Ui.Screen("UICanvas");
        canvas.Wall();
        canvas.Awning();
        var scene = new SceneObject("QuestTeamSupporterSelect");
        var ui = scene.AddComponent<QuestTeamSupporterSelectUIController>();
        var screen = scene.AddComponent<QuestTeamSupporterSelectStateController>();
        screen.questTeamSupporterSelectUIController = ui;
        var guide = screen.tutorialQuestTeamSupporterSelectController = scene.AddComponent<TutorialQuestTeamSupporterSelectController>();
        (guide.tutorialStateController, guide.questTeamSupporterSelectUIController) = (scene.AddComponent<TutorialStateController>(), ui);

        // Starts hidden; ShowTeam makes it active once a team is to be shown.
        var team = ui.teamSelectController = TeamViewController.Build<QuestTeamSelectController>(canvas.Area().Cover().Named("TeamSelect").Hidden());
        var teamFooter = team.GetComponent<Area>()!.ActionFooter("サポーター選択");
        teamFooter.Back.Clicked.Wire(team.OnReturnButton);
        teamFooter.Main!.Named("SupporterSelectButton").Clicked.Wire(team.OnClickSupporterSelect);
        // Stands in the same footer as the supporter button. QuestTeamSelectController.Initialize
        // activates exactly one of the two, this one for labyrinths.
        var alone = SortieButton(teamFooter.Root);
        alone.Clicked.Wire(team.OnClickSortie);
        (team.supporterSelectButtonObject, team.sortieButtonObject) = (teamFooter.Main!.SceneObject, alone.SceneObject);
        team.topViewObjects.Add(teamFooter.Root.SceneObject);

        // The guide must exist by now, because Supporters puts two of its buttons into it.
        ui.supporterSelectController = guide.questSupporterSelectController = Supporters(canvas, guide);

        var sortie = ui.sortieConfrimController = TeamViewController.Build<QuestSortieConfirmController>(canvas.Area().Cover().Named("SortieConfirm").Hidden());
        // Takes no label here, because the confirming view brings its own sortie button instead of
        // a main one.
        var sortieFooter = sortie.GetComponent<Area>()!.ActionFooter();
        sortie.returnButton = sortieFooter.Back;
        sortieFooter.Back.Clicked.Wire(sortie.OnReturnButton);
        var off = SortieButton(sortieFooter.Root);
        // Binds the confirming view's own OnClickSortie, which hides the base method. It therefore
        // does not ask CanSetOut again and calls the handler without a formation.
        off.Clicked.Wire(sortie.OnClickSortie);
        // Can only be taken after the team view has been built. The guide's sortie button is the
        // one of the confirming view, not the one for labyrinths.
        guide.teamEditFormationController = team.formationController;
        guide.supporterSelectButton = teamFooter.Main!;
        guide.questSortieConfirmController = sortie;
        guide.sortieButton = off;

        var recommended = canvas.Picture(Skins.Pill(72)).Box(664, 78, 310, 72).Named("Recommended");
        recommended.Text(Look.Label, "おすすめ属性", Anchor.Left).Cover(30, 0, 0, 4);
        // Sits on the pill itself, so switching its scene object off hides label and picture
        // together. The UI controller does that for stages without a recommended element.
        var element = ui.recomendElementInfoController = recommended.SceneObject.AddComponent<ElementInfoController>();
        (element.elementImage, element.elementSprites) = (recommended.Picture().Sized(62, 62).At(Anchor.Right, 12), [.. Elements.All.Select(type => Art.Get(type, 62)!)]);
        (ui.sceneInfo, ui.sceneInfoParent) = (SceneInfoController.HighTemplate, canvas.Area().Cover().Named("SceneInfo").Transform);
    }

    /// <summary>
    /// Shared by the team view and the confirming view, so the button looks the same and sits in
    /// the same place in both.
    /// </summary>
    static Button SortieButton(Widget footer)
    {
        var button = footer.Button<SingleIntervalButton>(Look.Primary, "出撃！").Box(488, 1780, 560, 112).Named("SortieButton");
        button.Words().Style = Look.Heading.Sized(54).OnDark(Palette.CoralDark, 12);
        button.Costs = true;
        return button;
    }

    /// <summary>
    /// Builds the supporter view and returns it unfilled; its cells are made from the two templates
    /// when it is shown. The buttons for switching and refreshing are stored in the guide only,
    /// while their clicks go to the view.
    /// </summary>
    static QuestSupporterSelectController Supporters(Widget on, TutorialQuestTeamSupporterSelectController guide)
    {
        var ui = on.Area().Cover().Named("SupporterSelect").Hidden();
        var view = ui.SceneObject.AddComponent<QuestSupporterSelectController>();
        // The own supporter and the others lie in separate areas, each with its own animator, so
        // that they can come in one after the other. The triggers "Run" and "FadeIn" must match
        // those that DisplayCoroutine sets.
        var own = ui.Area().Cover().Named("Own");
        own.Text(Look.Label, "自分のサポーター", Anchor.Left).At(40, 184);
        (view.supportFrameCellParent, view.supportFrameCell) = (own.Area(1024, 276).At(28, 228).Transform, TeamEditFormationDetailFrameController.For(TeamRole.Supporter));
        (view.supportFrameAnimator, view.fadeInAnimator) = (own.SceneObject.AddComponent<Animator>(), ui.Area().Cover().Named("Others").SceneObject.AddComponent<Animator>());
        (view.supportFrameAnimator.Controller, view.fadeInAnimator.Controller) = (Movements.Appear("Run", new(360, 0)), Movements.Appear("FadeIn", new(0, -40)));

        // The same object that carries the second animator, so heading, buttons and list move in
        // together.
        var others = view.fadeInAnimator.GetComponent<Area>()!;
        others.Text(Look.Label, "みんなのサポーター", Anchor.Left).At(40, 536);
        guide.supporterViewChangeButton = others.Button(Look.Secondary.Small, Glyph.Swap, "表示切替").Sized(230, 68).At(538, 520).Named("ShowTypeButton");
        guide.supporterViewChangeButton.Clicked.Wire(view.OnClickChangeType);
        guide.supporterUpdateButton = others.Button<SingleIntervalButton>(Look.Secondary.Small, "さがしなおす").Sized(268, 68).At(784, 520).Named("RefreshButton");
        guide.supporterUpdateButton.Clicked.Wire(view.OnClickRefresh);
        // Its content is the parent of the helper cells, and DisplayCoroutine destroys whatever
        // lies in it, so nothing lasting may be put there.
        var list = others.List(22).Cover(0, 596, 0, 196);
        (view.otherUserCellParent, view.otherUserCell) = (list.Content.Transform, QuestOtherUserCellController.Template);
        others.Bar(list).Box(1062, 610, 10, 1100);
        // Hidden until a list has been filled and turned out empty.
        view.nothingObject = others.Nothing("手伝ってくれる人が見つかりません").At(Anchor.Center, 0, 200).Hidden().SceneObject;

        var footer = ui.ActionFooter();
        view.returnButton = footer.Back;
        footer.Back.Clicked.Wire(view.OnReturnButton);
        return view;
    }
}
