/*
 * Builds the costume-changing screen: a background, a camera on a pivot, the heroine, a curtain
 * and the lists of costumes, and hands the parts to the controllers that run them. Build makes the
 * state controller early, since the objects made after it are stored in it or wired to it. A tap
 * travels from a list made by Rail to ChangeClothUIController, from there as a pair of head and
 * body numbers to ChangeClothStateController, and on to the director, which holds the heroine and
 * the curtain.
 */
using Engine;

namespace Tessin;

/// <summary>The photo studio as a fitting room: a heroine behind a curtain, and her costumes below.</summary>
public sealed class ChangeClothScene : SceneBuilder
{
    const int studio = 4;

    /// <summary>The camera looks at her shins, so that she stands above the lists, and turns about her waist.</summary>
    const float height = 0.46f, seen = 2.66f, waist = 0.9f;

    public override void Build()
    {
        var scene = new SceneObject("ChangeCloth");
        scene.AddComponent<AutoExtraBGMPlayer>().key = "TESSIN_BGM08";
        var screen = scene.AddComponent<ChangeClothStateController>();
        var background = Portrait.Page().Picture().Sized(1080, 1920).At(Anchor.Center).Named("Background");
        // It fills the 1080 by 1920 page, and would otherwise be a touch target as large as the
        // screen.
        background.TakesTouches = false;
        screen.backgroundImageController = background.SceneObject.AddComponent<BackgroundImageController>();
        (screen.backgroundImageController.backgroundImage, screen.backgroundImageController.backgroundId) = (background, studio);

        var ui = Ui.Screen("UICanvas");
        var director = screen.changeClothDirectorController = scene.AddComponent<ChangeClothDirectorController>();
        (director.changeClothCharacterController, director.curtainController) = (Heroine(), Curtain(ui));
        screen.physicalContactPlanner = HomePhysicalContactPlanner.Build(scene);
        // Touching her reaches the director by this route: planner first, then the state
        // controller, which passes the action on unchanged.
        screen.physicalContactPlanner.OnCharacterActionEventHandler.Wire(screen.OnPhysicalContactCharacterActionEvent);
        // Curtain(ui) has run by now, so the curtain comes before the awning, buttons and lists
        // among what the canvas holds. Making the choice earlier would turn that order round.
        screen.changeClothUIController = Choice(ui);
        screen.changeClothUIController.OnChangeSelectedClothHandler.Wire(screen.OnChangeSelectedCloth);
    }

    static ChangeClothCharacterController Heroine()
    {
        var pivot = new SceneObject("Pivot").Transform;
        // The pivot goes to waist height before the camera is hung on it, because the pivot is
        // what the camera controller gets as its root. It sits 0.9 - 0.46 = 0.44 above the height
        // given to the camera.
        pivot.Position = new(0, waist, 0);
        var camera = Portrait.Camera(height, seen);
        camera.Transform.SetParent(pivot, true);
        var controller = camera.SceneObject.AddComponent<ChangeClothCameraController>();
        (controller.cameraRootTransform, controller.zoomSpeed, controller.maxMagnificationRatio) = (pivot, Portrait.PinchSpeed, 250);

        var heroine = SceneObject.Create<ChangeClothCharacterController>("Heroine");
        heroine.shadowTemplate = FigureShadow.Template;
        // 180 + 6: half a turn and a little more, so that she doesn't stand quite square.
        heroine.Transform.LocalEuler = new(0, 186, 0);
        return heroine;
    }

    static CurtainController Curtain(Canvas ui)
    {
        // Down to the floor, its lace below the screen: however near the camera stands, nothing of her is seen below it.
        var curtain = ui.Curtain(1950).SceneObject;
        curtain.AddComponent<Animator>().Controller = Movements.Curtain;
        return curtain.AddComponent<CurtainController>();
    }

    static ChangeClothUIController Choice(Canvas ui)
    {
        var choice = ui.SceneObject.AddComponent<ChangeClothUIController>();
        ui.Awning();
        choice.sceneInfoController = SceneInfoController.Place(ui, "着替え", belowHeader: false);
        ui.BackButton().At(Anchor.BottomLeft, 32, 36).Clicked.Wire(choice.GoToBack);
        // This and the back button hang on the canvas itself, not on the area below, so hiding the
        // area leaves them in place. That is why the decision button is switched off separately
        // while she changes.
        choice.decisionButton = ui.Button(Look.Primary, Glyph.Check, "これに決めた！").Sized(460, 112).At(Anchor.BottomRight, 32, 26);
        choice.decisionButton.Clicked.Wire(choice.DecisionToHome);

        var area = ui.Area().Cover().Named("Choice");
        // The group spans both tabs and the panel, so one Show or Hide covers them together.
        choice.canvasGroupController = area.SceneObject.AddComponent<CanvasGroupController>();
        choice.canvasGroupController.canvasGroup = area.SceneObject.AddComponent<CanvasGroup>();
        choice.bodyTab = area.TabButton("服", 268).At(44, 1320).button!;
        choice.headTab = area.TabButton("髪・かざり", 268).At(322, 1320).button!;
        var panel = area.Panel().Box(16, 1396, 1048, 360);
        choice.clothName = panel.NameBar("", 72).Sized(1000, 72).At(Anchor.Top, 0, 20).Words();
        choice.bodyItemListController = Rail(panel, "Bodies", choice);
        choice.headItemListController = Rail(panel, "Heads", choice);
        return choice;
    }

    static ChangeClothItemListController Rail(Widget panel, string name, ChangeClothUIController choice)
    {
        // The inset of 104 keeps the row clear of the name bar, which ends at 20 + 72 = 92.
        var rail = panel.List<ScrollView, RowLayout>(row => (row.Spacing, row.Align, row.Padding) = (22, Anchor.Left, new(20, 12, 20, 12))).Cover(12, 104, 12, 12).Named(name);
        (rail.Horizontal, rail.Vertical) = (true, false);
        // As wide as its costumes.
        var content = rail.Content!;
        content.Fit = FitTo.Width;
        // Anchored to the left edge over the full height, with the pivot on that edge, the row
        // grows to the right as costumes are added.
        content.AnchorMin = new(0, 0);
        content.AnchorMax = new(0, 1);
        content.Pivot = new(0, 0.5f);
        var list = rail.SceneObject.AddComponent<ChangeClothItemListController>();
        (list.cellBase, list.cellParent) = (ChangeClothItemController.Template, content);
        // The event carries no numbers: the choice controller asks both lists for theirs, so the
        // two rails can share one handler.
        list.OnChangeSelectedHandler.Wire(choice.OnChangeSelectedCloth);
        return list;
    }
}
