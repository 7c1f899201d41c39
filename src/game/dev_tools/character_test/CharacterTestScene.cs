/*
 * Assembles the character test in code: the camera and the place to stand, the state controller
 * with its lists as JSON text, the player that shows the model, and the menu and buttons above
 * them. References are handed over as fields while building, so each object is made before the one
 * that needs it. The menu's lists are only laid out here; their rows come when the menu controller
 * is initialized.
 */
using Engine;
using Category = Tessin.CharacterTestSetting.Category.CategoryNames.Type;

namespace Tessin;

/// <summary>Dresses and moves every heroine and monster.</summary>
public sealed class CharacterTestScene : SceneBuilder
{
    public override void Build()
    {
        var (camera, pivot) = TestStage.Camera();
        var scene = new SceneObject("CharacterTest");
        var screen = scene.AddComponent<CharacterTestStateController>();
        (screen.characterListJson, screen.headListJson, screen.bodyListJson) = (Read(Category.Character), Read(Category.Head), Read(Category.Body));
        (screen.motionBasicListJson, screen.motionBattleListJson) = (Read(Category.MotionBasic), Read(Category.MotionBattle));
        (screen.faceEyeListJson, screen.faceMouthListJson, screen.facePupilListJson) = (Read(Category.FaceEye), Read(Category.FaceMouth), Read(Category.FacePupil));
        var player = screen.characterTestPlayerController = scene.AddComponent<CharacterTestPlayerController>();
        player.pivotTransform = pivot;
        player.cameraTransform = camera.Transform;
        player.characterPosition = TestStage.Place();
        // Carries the `BasicCharacterController` that the player looks for on each instance.
        player.characterTemplate = TestStage.Character;

        var ui = Ui.Screen("UICanvas");
        ui.Frame("キャラクター");
        var buttons = screen.characterTestUIController = ui.SceneObject.AddComponent<CharacterTestUIController>();
        var menu = ui.Area().Cover().Named("Menu");
        // The group covers the menu alone. The buttons below are added to the screen itself and so
        // lie outside it.
        buttons.canvasGroup = menu.SceneObject.AddComponent<CanvasGroup>();
        buttons.characterTestMenuListController = Menu(menu.Panel().Cover(16, 1120, 16, 140));
        ui.RoundButton(Look.Cancel, Glyph.Eye).At(Anchor.TopRight, 32, 100).Named("MenuButton").Clicked.Wire(buttons.OnMenuButton);
        ui.RoundButton(Look.Cancel, Glyph.Zoom).At(Anchor.TopRight, 32, 208).Named("ZoomButton").Clicked.Wire(buttons.OnZoomButton);
        ui.Button(Look.Primary.Medium, Glyph.Auto, "もう一度").At(Anchor.BottomRight, 32, 32).Named("PlayButton").Clicked.Wire(buttons.OnPlayButton);
        // Goes straight to the player, unlike the buttons above, which go through the UI
        // controller.
        ui.Chip("話す").At(Anchor.Bottom, 10, 44).Named("TalkToggle").Changed.Wire(player.OnToggleTalk);
    }

    /// <summary>
    /// The member's name is also the name of the text, so the two must be renamed together.
    /// </summary>
    static string Read(Category list) => CharacterTestSetting.ReadText($"{list}");

    static CharacterTestMenuListController Menu(Widget panel)
    {
        var menu = panel.SceneObject.AddComponent<CharacterTestMenuListController>();
        // One page for each category, in the order of the enum's values. The menu controller fills
        // them by position, so the categories it is given need a page each.
        menu.characterTestListControllers = [.. Enum.GetValues<Category>().Select(category => List(panel.Area().Cover().Named($"{category}")))];
        // Flicks are taken on the strip along the top, 104 high, and not on the rows, which begin
        // at 108.
        var head = panel.TouchArea().At(Anchor.Top).Sized(1048, 104).Named("Head");
        menu.characterTestMenuListChangeController = head.SceneObject.AddComponent<CharacterTestMenuListChangeController>();
        panel.RoundButton(Look.Cancel, Glyph.Left, 76).At(20, 16).Named("PreviousButton").Clicked.Wire(menu.ShowPrevious);
        panel.RoundButton(Look.Cancel, Glyph.Right, 76).At(Anchor.TopRight, 20, 16).Named("NextButton").Clicked.Wire(menu.ShowNext);
        return menu;
    }

    static CharacterTestListController List(Widget page)
    {
        var list = page.SceneObject.AddComponent<CharacterTestListController>();
        list.title = page.Text(Look.Heading, "").At(Anchor.Top, 0, 26);
        // The cells have the size of the item template, 316 x 72; three of them with two gaps of
        // 14 are 976 wide.
        var rows = page.GridList(316, 72, 14, columns: 3).Cover(24, 108, 24, 12);
        (list.itemBase, list.itemParent, list.group) = (CharacterTestListItemController.Template, rows.Content!, rows.SceneObject.AddComponent<ToggleGroup>());
        return list;
    }
}
