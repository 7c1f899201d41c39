/*
 * Builds the screen for choosing a story and wires its parts together. The canvas carries
 * StorySelectUIController, which shows things and answers taps, while a separate object carries
 * StorySelectStateController, which loads the data and follows the chosen heroine. Build places
 * the picture, the name and the lists, and hands each part to the controller that uses it. Nothing
 * is filled here; that happens when the state controller's LoadRoutine runs.
 */
using Engine;

namespace Tessin;

/// <summary>A heroine before the shop's wall, and her stories below.</summary>
public sealed class StorySelectScene : SceneBuilder
{
    public override void Build()
    {
        var canvas = Ui.Screen("UICanvas");
        canvas.Wall();
        canvas.Awning();
        var ui = canvas.SceneObject.AddComponent<StorySelectUIController>();
        var screen = new SceneObject("StorySelect").AddComponent<StorySelectStateController>();
        screen.storySelectUIController = ui;

        var heroines = canvas.Area(1080, 760).At(Anchor.Top, 0, 60).Named("Heroines");
        screen.characterListController = heroines.SceneObject.AddComponent<GrowthCharacterListController>();
        screen.characterListController.characterBase = heroine;
        // The way back from the picture: a change of heroine in the list makes the state
        // controller fill the stories anew.
        screen.characterListController.OnCharacterChangedHandler.Wire(screen.OnCharacterChanged);
        // Both controllers share this one: the UI controller gives it the flick handlers, and the
        // state controller switches it off while the screen loads.
        screen.characterChangeController = ui.growthCharacterChangeController = screen.SceneObject.AddComponent<GrowthCharacterChangeController>();
        // For those who have no finger to flick with.
        canvas.RoundButton(Look.Cancel, Glyph.Left).At(24, 420).Named("PreviousButton").Clicked.Wire(ui.OnChangeCharacterPrev);
        canvas.RoundButton(Look.Cancel, Glyph.Right).At(Anchor.TopRight, 24, 420).Named("NextButton").Clicked.Wire(ui.OnChangeCharacterNext);
        (ui.sceneInfo, ui.sceneInfoParent) = (SceneInfoController.HighTemplate, canvas.Area().Cover().Named("SceneInfo").Transform);
        Person(canvas, ui);
        Lists(canvas, ui);
        canvas.BackButton().At(Anchor.BottomLeft, 32, 36).Clicked.Wire(ui.GoToBack);
    }

    static readonly Template heroine = Ui.Template<GrowthCharacterController>("Heroine", 1080, 760, (picture, ui) =>
    {
        // Down to the knees; the lists hide the rest.
        var window = ui.Put<Mask>("Window").Cover();
        // The picture is taller than its window: 1199 from an offset of 40 ends at 1239, so the
        // mask cuts off the lowest 479 of it at 760.
        picture.image = window.Picture().Sized(580, 1199).At(Anchor.Top, -190, 40);
        (picture.leftOutPos, picture.rightOutPos) = (new(-700, 0, 0), new(700, 0, 0));
    });

    static void Person(Canvas canvas, StorySelectUIController ui)
    {
        var (name, love) = (canvas.HeroineName(440), canvas.LoveMeter(440));
        name.Root.At(584, 470);
        love.Root.At(584, 622);
        var controller = ui.characterNameUIController = name.Root.SceneObject.AddComponent<CharacterNameUIController>();
        (controller.rubi, controller.kanji) = (name.Reading, name.Name);
        var meter = ui.userCharacterLoveUIController = love.Root.SceneObject.AddComponent<UserCharacterLoveUIController>();
        (meter.loveLevel, meter.loveExp, meter.loveExpSlider) = (love.Level, love.Exp, love.Gauge);
    }

    static void Lists(Canvas canvas, StorySelectUIController ui)
    {
        (ui.loveStoryButton, ui.snapStoryButton) = (canvas.TabButton("親愛", 290).At(44, 824).button!, canvas.TabButton("スナップ", 290).At(344, 824).button!);
        ui.loveStoryButton.Clicked.Wire(ui.OnClickLoveStory);
        ui.snapStoryButton.Clicked.Wire(ui.OnClickSnapStory);
        // The heroines' area ends at 60 + 760 = 820 and the tabs start at 824, so the panel begins
        // at 900. Moving one of them means moving the others.
        var page = canvas.Panel().Cover(16, 900, 16, 160).Named("Stories");
        ui.infoText = page.Text(Look.Note, "").At(Anchor.Top, 0, 20);
        // Both lists take the same place on the page. The out objects are what ChangeShowStoryList
        // switches on and off, so that one of them is seen at a time.
        ui.loveStoryCellListController = List<LoveStoryCellListController>(page, "LoveStories", out ui.loveStoryObject);
        ui.loveStoryCellListController.cellTemplate = LoveStoryCellController.Template;
        ui.snapStoryCellListController = List<SnapStoryCellListController>(page, "SnapStories", out ui.snapStoryObject);
        ui.snapStoryCellListController.cellTemplate = SnapStoryCellController.Template;
    }

    /// <summary>
    /// Returns the controller and the object to show or hide separately, as they are different
    /// objects. The controller sits on the list's content, so cells made below its Transform scroll
    /// with the list, and its Clear destroys the cells and not the list around them.
    /// </summary>
    static T List<T>(Widget page, string name, out SceneObject shown) where T : Component, new()
    {
        var list = page.List(gap: 16).Cover(8, 64, 8, 12).Named(name);
        shown = list.SceneObject;
        return list.Content.SceneObject.AddComponent<T>();
    }
}

static class StoryCells
{
    /// <summary>The paper of a story in a list, which gives way under a finger.</summary>
    public static Button StoryCell(this Widget cell)
    {
        var paper = cell.Panel().Cover();
        var button = paper.SceneObject.AddComponent<SingleIntervalButton>();
        // PressMotion answers the finger instead, so the button's own transition is turned off.
        button.Transition = SelectTransition.None;
        paper.SceneObject.AddComponent<PressMotion>();
        return button.Sound(SEKey.SE_common001);
    }
}
