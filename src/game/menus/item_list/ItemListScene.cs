/*
 * Builds the item list screen and loads it. Build creates the widgets, hands them to
 * ItemListUIController and gives that controller to ItemListStateController, whose LoadRoutine
 * then drives it.
 */
using System.Collections;
using Engine;

namespace Tessin;

public sealed class ItemListScene : SceneBuilder
{
    public override void Build()
    {
        var ui = Ui.Screen("UICanvas");
        ui.Wall();
        ui.Awning();
        var list = ui.List(14).Cover(0, 172, 0, 324);
        ui.Bar(list).At(Anchor.TopRight, 8, 190).Sized(10, 1390);
        var items = ui.SceneObject.AddComponent<ItemListUIController>();
        (items.cellParent, items.itemListCell) = (list.Content, ItemListCellController.Template);
        items.nothingObject = ui.Nothing("アイテムはまだありません").At(Anchor.Center, 0, -80).Hidden().SceneObject;
        items.sceneInfo = SceneInfoController.Place(ui, "アイテム一覧", belowHeader: false);
        ui.ButtonShelf();
        ui.BackButton().Clicked.Wire(items.GoToBack);
        new SceneObject("ItemList").AddComponent<ItemListStateController>().itemListUIController = items;
    }
}

public sealed class ItemListStateController : SceneStateController
{
    internal ItemListUIController itemListUIController = null!;

    protected override IEnumerator LoadRoutine()
    {
        // Initialize creates the filler that ListCreate uses, so it has to come first. Loading
        // counts as finished only after the list has been filled.
        itemListUIController.Initialize();
        yield return itemListUIController.ListCreate();
        FinishLoading = true;
    }

    protected override void OnReady() { }
}
