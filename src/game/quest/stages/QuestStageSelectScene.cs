/*
 * Builds the stage selection screen and wires its widgets to the controllers that run it. The
 * state controller loads the data and fills the three lists made here, while the UI controller
 * decides which of them is seen and answers the taps. Much of the screen is created hidden,
 * because only the quest's category, known after loading, tells what belongs on it. The lists have
 * to be built before their scroll views are handed to the UI controller and the tutorial.
 */
using Engine;

namespace Tessin;

public sealed class QuestStageSelectScene : SceneBuilder
{
    public override void Build()
    {
        var ui = Ui.Screen("UICanvas");
        var scene = new SceneObject("QuestStageSelect");
        var (screen, stages) = (scene.AddComponent<QuestStageSelectStateController>(), scene.AddComponent<QuestStageSelectUIController>());
        (screen.questStageSelectUIController, screen.openLevelPopup, stages.pointRewardsPopup) = (stages, QuestOpenLevelPopupController.Template, QuestPointRewardsPopupController.Template);
        screen.questSelectBackgroundController = QuestSelectBackgroundController.Build(ui);

        // The name bar spans 268 to 352 and so covers the top of a list that starts at 310. The
        // extra 44 puts the first cell at 354 or lower, just clear of it.
        stages.elementaryLevelStageCellList = QuestStageCellListController.Build(ui, "Elementary", 310, 44, QuestStageCellController.Template, QuestStageEventCellController.Template);
        stages.advancedLevelStageCellList = QuestStageCellListController.Build(ui, "Advanced", 310, 44, QuestStageCellController.AdvancedTemplate, QuestStageEventCellController.Template);
        // Starts lower, because the row of points at 586 is 76 high and ends at 662. No name bar
        // overlaps this list, hence no extra padding.
        stages.eventQuestStageCellList = QuestStageCellListController.Build(ui, "Event", 674, 0, QuestStageCellController.Template, QuestStageEventCellController.Template);
        (stages.elementaryLevelStageCellListObject, stages.advancedLevelStageCellListObject, stages.eventQuestStageCellListObject) =
            (stages.elementaryLevelStageCellList.scrollRect.SceneObject, stages.advancedLevelStageCellList.scrollRect.SceneObject, stages.eventQuestStageCellList.scrollRect.SceneObject);

        var name = ui.NameBar("", 84).Box(32, 268, 1016, 84);
        (stages.title, stages.titleNameAreaObject) = (name.Words(), name.Hidden().SceneObject);
        About(ui, stages);

        stages.sceneInfoController = SceneInfoController.Place(ui, "ステージ選択");
        ui.ButtonShelf();
        ui.BackButton().Clicked.Wire(stages.OnReturnButton);
        // Hidden until SetUI finds a normal quest; the other categories never show it.
        stages.changeDifficultyButton = ui.LevelButton().Hidden();
        stages.changeDifficultyButtonText = stages.changeDifficultyButton.Words();

        // One assignment both creates the guide and gives it to the state controller, which
        // initializes it after the lists are filled. It gets the scroll view of the elementary
        // list only.
        var guide = screen.tutorialQuestStageSelectController = scene.AddComponent<TutorialQuestStageSelectController>();
        (guide.tutorialStateController, guide.questStageSelectUIController, guide.scrollRect) = (scene.AddComponent<TutorialStateController>(), stages, stages.elementaryLevelStageCellList.scrollRect);
    }

    /// <summary>Of events and labyrinths: their picture, their time, and what the points are good for.</summary>
    static void About(Widget ui, QuestStageSelectUIController stages)
    {
        var head = ui.Area().Cover().Named("TitleImage");
        (stages.titleImage, stages.eventTitle, stages.periodText) = head.QuestHead();
        stages.titleImageAreaObject = head.Hidden().SceneObject;

        var row = ui.Row(16).At(32, 586).Named("Points");
        stages.totalPointAreaObject = row.Hidden().SceneObject;
        stages.totalPointText = row.Picture(Skins.Pill(76)).Sized(324, 76).Text(Look.Number.Sized(32)).Cover(16, 0, 16, 0);
        stages.totalPointButton = row.Button(Look.Special.Small, Icon.Present, "Pt達成報酬").Sized(286, 76).Named("PointsButton");
        stages.totalPointButtonText = stages.totalPointButton.Words();
        stages.totalPointButton.Clicked.Wire(stages.OnTapShowTotalPointRewards);
        var shop = row.Button(Look.Secondary.Small, Icon.Shop, "交換所").Sized(214, 76).Named("ShopButton");
        shop.Clicked.Wire(stages.OnTapExchangeShop);
        stages.exchangeShopButtonAreaObject = shop.SceneObject;
        (stages.eventDescriptionObject, stages.labyrinthDescriptionObject) = (About(), About());

        // Called twice for two identical buttons in the same row, one for events and one for
        // labyrinths. SetTitle later activates the one that fits, and both lead to the same
        // handler.
        SceneObject About()
        {
            var button = row.Button(Look.Cancel.Small, Glyph.Info, "説明").Sized(144, 76).Named("AboutButton");
            button.Clicked.Wire(stages.OnTapShowEventDescription);
            return button.SceneObject;
        }
    }
}
