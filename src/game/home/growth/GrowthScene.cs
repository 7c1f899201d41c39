/*
 * Puts together the screen on which a heroine stands beside her board. Build creates
 * GrowthUIController on the canvas and GrowthStateController on a scene object of its own, then
 * links them to the heroine list and the tutorial. Person and Board make the visible parts and
 * hand them to the controllers that fill them later. The templates heroine and row describe what
 * the lists make copies of, and Line and Cell equip the pieces of a row.
 */
using Engine;

namespace Tessin;

/// <summary>A heroine on a page of the album, beside her love board.</summary>
public sealed class GrowthScene : SceneBuilder
{
    public override void Build()
    {
        var canvas = Ui.Screen("UICanvas");
        // Person and Board store their controllers in this one, so it has to exist before they are
        // called.
        var ui = canvas.SceneObject.AddComponent<GrowthUIController>();
        ui.page = canvas.AlbumPage();
        ui.page.Rug.At(Anchor.BottomLeft, -106, 130);

        var scene = new SceneObject("Growth");
        var screen = scene.AddComponent<GrowthStateController>();
        screen.growthUIController = ui;
        screen.tutorialGrowthController = scene.AddComponent<TutorialGrowthController>();
        screen.tutorialGrowthController.tutorialStateController = scene.AddComponent<TutorialStateController>();
        ui.growthCharacterChangeController = scene.AddComponent<GrowthCharacterChangeController>();
        screen.characterListController = canvas.Area(620, 1282).At(-96, 470).Named("Heroines").SceneObject.AddComponent<GrowthCharacterListController>();
        screen.characterListController.characterBase = heroine;
        // When another heroine is chosen in the list, the screen's controller hears of it here.
        screen.characterListController.OnCharacterChangedHandler.Wire(screen.OnCharacterChanged);

        Person(canvas, ui);
        Board(canvas, ui);
        ui.sceneInfoController = SceneInfoController.Place(canvas, "親愛ボード", belowHeader: false);
        canvas.BackButton().At(Anchor.BottomLeft, 32, 36).Clicked.Wire(ui.GoToBack);
    }

    /// <summary>
    /// As large as the Heroines area, which the picture covers. The two outer positions mirror each
    /// other, 500 to the left and 500 to the right of the resting place.
    /// </summary>
    static readonly Template heroine = Ui.Template<GrowthCharacterController>("Heroine", 620, 1282, (picture, ui) =>
    {
        picture.image = ui.Picture().Cover();
        (picture.leftOutPos, picture.rightOutPos) = (new(-500, 0, 0), new(500, 0, 0));
    });

    /// <summary>
    /// The labels are made by the canvas and only handed over here. The controllers sit on the
    /// roots of their parts, so moving a root takes its labels along.
    /// </summary>
    static void Person(Canvas canvas, GrowthUIController ui)
    {
        var (name, love) = (canvas.HeroineName(390), canvas.LoveMeter(390));
        name.Root.At(18, 186);
        love.Root.At(18, 330);
        var controller = ui.characterNameUIController = name.Root.SceneObject.AddComponent<CharacterNameUIController>();
        (controller.rubi, controller.kanji, ui.nameTape) = (name.Reading, name.Name, name.Tape);
        var meter = ui.userCharacterLoveUIController = love.Root.SceneObject.AddComponent<UserCharacterLoveUIController>();
        (meter.loveLevel, meter.loveExp, meter.loveExpSlider) = (love.Level, love.Exp, love.Gauge);
    }

    static void Board(Canvas canvas, GrowthUIController ui)
    {
        var board = canvas.Board().Box(420, 206, LoveBoard.Width, 1540);
        // Without a gap the rows touch, and the ribbons from one row to the next aren't
        // interrupted.
        ui.scrollRect = board.List(gap: 0).Cover(20, 42, 20, 28);
        ui.growthUnitListController = ui.scrollRect.Content.SceneObject.AddComponent<GrowthUnitListController>();
        // Despite its name, cellBase takes a whole row with its three cells and seven ribbons.
        ui.growthUnitListController.cellBase = row;
        // Placed on the canvas and not in the list, so the count stays where it is while the board
        // scrolls.
        var count = canvas.Tape(380, 70, Palette.Coral).At(Anchor.Top, 202, 158).Turned(-1.5f);
        ui.userCharacterUnlockableCountController = count.SceneObject.AddComponent<UserCharacterUnlockableCountController>();
        ui.userCharacterUnlockableCountController.unlockableCount = count.Text(Look.Name.Sized(34).OnDark(Palette.CoralDark)).Cover(0, 0, 0, 4);
    }

    /// <summary>
    /// The 40 taken off the width are the 20 that the list keeps free at each side in Board; change
    /// them together. Each part must go to the field of its own column, since cells and ribbons are
    /// later picked by column number.
    /// </summary>
    static readonly Template row = Ui.Template<GrowthUnitController>("Row", LoveBoard.Width - 40, LoveBoard.RowHeight, (unit, ui) =>
    {
        var parts = ui.GrowthRow();
        var lines = unit.growthCellLineListController = unit.SceneObject.AddComponent<GrowthCellLineListController>();
        (lines.leftCenterLineController, lines.leftRightLineController) = (Line(parts.LeftCenter), Line(parts.LeftRight));
        (lines.centerLeftLineController, lines.centerCenterLineController, lines.centerRightLineController) = (Line(parts.CenterLeft), Line(parts.CenterCenter), Line(parts.CenterRight));
        (lines.rightLeftLineController, lines.rightCenterLineController) = (Line(parts.RightLeft), Line(parts.RightCenter));
        var cells = unit.growthCellListController = unit.SceneObject.AddComponent<GrowthCellListController>();
        (cells.leftCellController, cells.centerCellController, cells.rightCellController) = (Cell(parts.Left), Cell(parts.Center), Cell(parts.Right));
        // Opened when a cell with free coins has been unlocked.
        cells.itemReceivedPopup = ItemReceivedPopupWindow.Template;
    });

    static GrowthCellLineController Line(Image image)
    {
        // The order of the two threads matters: IsAvailable takes index 0 for false and index 1
        // for true.
        var line = image.SceneObject.AddComponent<GrowthCellLineController>();
        (line.lineImage, line.lineImageList) = (image, [Skins.Thread(false), Skins.Thread(true)]);
        return line;
    }

    /// <summary>
    /// Gives a cell its parts and the image lists. InitializeCell picks from these by fixed
    /// numbers, forms 0 and 1 and backgrounds 1 to 5, so a change of order in LoveBoard has to be
    /// followed there.
    /// </summary>
    static GrowthCellController Cell(GrowthCellParts parts)
    {
        var cell = parts.Root.SceneObject.AddComponent<GrowthCellController>();
        cell.parts = parts;
        cell.button = parts.Button;
        cell.titleObject = parts.TitleObject;
        cell.titleText = parts.Title;
        cell.parameterText = parts.Parameter;
        (cell.selectableImage, cell.unlockedImage, cell.backgroundImage) = (parts.Selectable, parts.Unlocked, parts.Background);
        (cell.selectableImageList, cell.unlockedImageList, cell.backgroundImageList) = (LoveBoard.SelectableImages, LoveBoard.UnlockedImages, LoveBoard.BackgroundImages);
        // It sits on the cell's root, so the sparks are created beneath the cell and rise with it
        // when it is moved in front of its neighbours.
        cell.unlockEffectController = parts.Root.SceneObject.AddComponent<GrowthCellUnlockEffectController>();
        cell.unlockEffectController.effectTemplate = Sparks.Unlock;
        // Wired once, when the cell is made. Whom the click reaches is decided later, when the row
        // sets onCellClick.
        parts.Button.Clicked.Wire(cell.OnCellClick);
        return cell;
    }
}
