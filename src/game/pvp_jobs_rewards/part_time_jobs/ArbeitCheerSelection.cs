/*
 * Fills a drawer with the cheers a player can buy for friend points and reports which one was
 * tapped. Opening it reads the points and the items afresh, then gives one item to each cell in
 * list order. A tap comes back as the index of its cell, which is looked up in that same list and
 * passed on to OnClickItemButtonHandler. Spending the points is left to the handler.
 */
using Engine;

namespace Tessin;

/// <summary>What shortens a shift, for friend points.</summary>
public sealed class ArbeitUICheerItemSelectController() : ArbeitDrawerController(620)
{
    internal ArbeitCheerItemController[] arbeitCheerItemControllers = [];
    internal Label friendPointText = null!;

    /// <summary>
    /// Kept from the last SetDisplay, so that an index from a tap means the item the player saw.
    /// </summary>
    List<ShopJobSupportItem> shopJobSupportItemList = [];

    [Unsaved] public Action<ShopJobSupportItem, int> OnClickItemButtonHandler { get; set; } = (_, _) => { };

    public void SetDisplay()
    {
        var points = UserDataManager.Instance.CurrentUser.FriendPoint;
        friendPointText.Text = $"{points} pt";
        shopJobSupportItemList = ApplicationComponentManager.Get<ShopJobSupportItems>().FindAll();
        for (var i = 0; i < arbeitCheerItemControllers.Length; i++)
        {
            var cell = arbeitCheerItemControllers[i];
            // The cells are fixed in number. Those without an item are hidden, and items beyond
            // the last cell are not shown.
            cell.SceneObject.Active = i < shopJobSupportItemList.Count;
            if (cell.SceneObject.Active) cell.Initialize(shopJobSupportItemList[i], points);
        }
    }

    public override void SlideIn()
    {
        // Must come before the base call, which sets IsOpen; afterwards the drawer would count as
        // open and keep its old prices and points.
        if (!IsOpen) SetDisplay();
        base.SlideIn();
    }

    public void OnClickItemButton(int index) => OnClickItemButtonHandler(shopJobSupportItemList[index], index);
}

/// <summary>A cheer and its price. What the player can't pay can't be tapped.</summary>
public sealed class ArbeitCheerItemController : VeskaBehaviour
{
    internal Label timeText = null!, friendPointText = null!;
    internal SceneObject pointShortObject = null!;
    internal Button button = null!;

    public void Initialize(ShopJobSupportItem item, long points)
    {
        (timeText.Text, friendPointText.Text) = (item.Name, $"{item.FriendPoint}pt");
        // Having exactly the price is enough: with 100 points an item for 100 can be tapped, with
        // 99 it can't.
        pointShortObject.Active = points < item.FriendPoint;
        button.Interactable = !pointShortObject.Active;
    }

    internal static ArbeitCheerItemController Build(Widget ui, string picture)
    {
        var button = ui.Button<SingleIntervalButton>(Look.Cancel.Tall(346), "").Sized(320, 346).Named("CheerCell");
        var cell = button.SceneObject.AddComponent<ArbeitCheerItemController>();
        button.Picture(Art.Get($"jobs/{picture}")).At(Anchor.Top, 0, 16);
        var pill = button.Surface(Color.Hex(0xFFE7C4), 26).Sized(200, 52).At(Anchor.Bottom, 0, 24);
        // The price lies on top of the button, so it has to let taps through to it.
        pill.TakesTouches = false;
        pill.Icon(Icon.Clover, 44).At(Anchor.Left, 12);
        (cell.button, cell.timeText, cell.friendPointText) = (button, button.Words().Box(10, 172, 300, 88), pill.Text(Look.Number.Sized(32), "").Cover(48, 0, 8, 2));
        (cell.timeText.Style, cell.timeText.Overflow) = (Look.Name.Sized(32), Overflow.Wrap);
        cell.pointShortObject = button.Stamp("ポイント不足", 30).At(Anchor.Top, 0, 86).Named("PointShort").SceneObject;
        return cell;
    }
}
