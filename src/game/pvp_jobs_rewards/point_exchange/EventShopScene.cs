/*
 * Builds the screen where event points are exchanged and ties it to its state controller. The
 * quest and level arrive through Memory: LoadRoutine takes them out, OnReady asks for the shop of
 * that quest, and GoToBackHandler uses them to choose the way back.
 */
using System.Collections;
using Engine;

namespace Tessin;

public sealed class EventShopScene : SceneBuilder
{
    public override void Build()
    {
        var ui = Ui.Screen("UICanvas");
        ui.Wall();
        var shop = ui.SceneObject.AddComponent<EventShopUIController>();
        var mine = ui.Panel().Box(28, 262, 1024, 170).Named("Carry");
        mine.Text(Look.Label.Sized(30), "所持Pt", Anchor.Left).Box(36, 16, 300, 48);
        mine.Icon(Icon.Star, 84).At(28, 66);
        shop.carryPointText = mine.Text(Look.BigNumber.Sized(62), "", Anchor.Left).Box(124, 66, 330, 88).Named("CarryPoint");
        var term = mine.Row(12, Anchor.Right).Box(400, 20, 600, 42).Named("Term");
        term.Text(Look.Label.Sized(26), "交換期間");
        shop.exchangeTermText = term.Tag().Words();
        mine.Button(Look.Cancel.Small, "えらびなおす").Sized(230, 72).At(Anchor.BottomRight, 24, 20).Named("ResetButton").Clicked.Wire(shop.OnTapResetButton);
        var list = ui.List(14).Cover(0, 440, 0, 196);
        ui.Bar(list).At(Anchor.TopRight, 8, 460).Sized(10, 1240);
        (shop.scrollRect, shop.cellTemplate, shop.exchangeRewardPopupWindowTemplate) = (list, EventShopItemCellController.Template, ExchangedRewardPopupWindow.Template);
        shop.sceneInfo = SceneInfoController.Place(ui, "Pt交換所");
        ui.ActionFooter().Back.Clicked.Wire(shop.GoToBack);
        // The state controller sits on an object of its own and needs the shop before LoadRoutine
        // runs.
        new SceneObject("EventShop").AddComponent<EventShopStateController>().eventShopUIController = shop;
    }
}

/// <summary>Knows whose points are exchanged, and where the player came from.</summary>
public sealed class EventShopStateController : SceneStateController
{
    internal EventShopUIController eventShopUIController = null!;

    /// <summary>
    /// Stays null when no quest was handed over; the shop is then asked for with id 0, and the way
    /// back leads to the events.
    /// </summary>
    PassInfo? passInfo;

    sealed record PassInfo(Quest Quest, Option<Quests.Level.Type> QuestLevelType);

    protected override IEnumerator LoadRoutine()
    {
        // Read before the quest, because the record is built from both; the level may be missing.
        var level = Memory.PopLoad<Quests.Level.Type>(Keys.Quest.QUEST_LEVEL);
        Memory.PopLoad<Quest>(Keys.Quest.QUEST).Each(quest => passInfo = new(quest, level));
        eventShopUIController.Initialize();
        // Set before loading is declared finished, so that a closed shop found by LoadShop leads
        // back through here and not into the empty default.
        eventShopUIController.OnGoToBackHandler = GoToBackHandler;
        FinishLoading = true;
        // Nothing is waited for, but without a yield the method would be no iterator and wouldn't
        // compile.
        yield break;
    }

    protected override void OnReady()
    {
        RenewDaily(eventShopUIController.LoadShop);
        eventShopUIController.SetDisplay(passInfo?.Quest.Id ?? 0);
    }

    /// <summary>To the stages of a quest that still runs, else to the list of events.</summary>
    void GoToBackHandler()
    {
        // Needs a quest, a level and an open quest. If the quest has closed while its shop still
        // runs, the player goes to the event list. The level check also makes Get valid below.
        if (passInfo is { QuestLevelType.IsDefined: true } from && from.Quest.IsOpen(GameManager.Now))
        {
            Memory.Save(Keys.Quest.QUEST, from.Quest);
            Memory.Save(Keys.Quest.QUEST_LEVEL, from.QuestLevelType.Get());
            GoTo(Screens.QuestStageSelect, LoadType.Simple);
        }
        else
        {
            Memory.Save(Keys.Quest.QUEST_CATEGORY_TYPE, Quests.Category.Type.Event);
            GoTo(Screens.QuestSelect, LoadType.Simple);
        }
    }
}
