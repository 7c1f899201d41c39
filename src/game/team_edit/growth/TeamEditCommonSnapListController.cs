using Engine;
using Category = Tessin.TeamEditConst.Category;

namespace Tessin;

/// <summary>The player's cards, of which one is to be chosen.</summary>
public class TeamEditCommonSnapListController : LongList<UserCharacterCard, SnapIconController>
{
    /// <summary>A red that can be read on a dark cover.</summary>
    static readonly Color red = Color.Hex(0xFF8A9A);

    Category category;

    public Action<SnapIconController>? OnSelectedSnapHandler { get; set; }
    public Action? OnAllCellsLoadedHandler { get; set; }

    public void Initialize(List<UserCharacterCard> userCharacterCardList, Category category)
    {
        this.category = category;
        Fill(userCharacterCardList);
    }

    private protected override void SetRow(SnapIconController icon, UserCharacterCard card)
    {
        (icon.DetailEnable, icon.OnClickHandler) = (true, OnItemSelected);
        icon.SetSnapData(card, 0);
        icon.SetImageActive(true);
    }

    private protected override void Show(SnapIconController icon, bool isSeen)
    {
        icon.SetActiveAllObject(isSeen);
        if (!isSeen) return;
        icon.LoadImage();
        icon.UpdateInfo();
        Mark(icon);
    }

    /// <summary>Cards that are strong enough are covered, and can be looked at all the same.</summary>
    private protected virtual void Mark(SnapIconController icon) =>
        icon.SetActiveFilter(category == Category.Strengthen && !icon.UserCharacterCard!.CanGrow(category), TeamEditConst.MaxText, red);

    private protected override void OnAllCellsLoaded()
    {
        // Now the player has seen the new ones.
        ApplicationComponentManager.Get<UserTraces>().UpdateLastConfirmedUserCharacterCardTime(GameManager.Now);
        Overlay.Layout.AsynceNoticeIconByScene(Screens.TeamEdit);
        OnAllCellsLoadedHandler?.Invoke();
    }

    public void OnItemSelected(SnapIconController icon) => OnSelectedSnapHandler?.Invoke(icon);
}
