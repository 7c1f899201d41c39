/*
 * Shows the player's cards for one category and hands the picked one on. Initialize sets order,
 * hint and handlers and then calls SetDisplay, which reads the cards if asked to, applies order
 * and filter, and fills the list. A changed order comes back to SetDisplay without reading again,
 * while a finished growth has the cards read anew. The list reports a pick to SelectedSnapHandler
 * and the end of its loading to SelectAgain.
 */
using Engine;
using Category = Tessin.TeamEditConst.Category;
using Kind = Tessin.SnapListSortOptionController.Kind;

namespace Tessin;

/// <summary>
/// Where the player picks the card that is to grow. What follows is chosen in popups; then the list shows the card as it has
/// become.
/// </summary>
public partial class TeamEditCommonSnapSelectController : VeskaBehaviour
{
    internal TeamEditCommonSnapListController snapListController = null!;
    internal ListOrderController<UserCharacterCard> listOrderController = null!;
    internal Label countText = null!;
    internal Label? hintText;

    /// <summary>
    /// All cards of the category before the filter; SelectAgain searches here, so a card that the
    /// filter hides is found as well.
    /// </summary>
    List<UserCharacterCard> loadUserCharacterCardList = [];
    Category category;

    public TeamEditCommonSnapListController SnapListController => snapListController;

    /// <summary>The strengthened begin with the weakest, the others with the best. For teams the player's own order stays.</summary>
    public void Initialize(Category category)
    {
        (this.category, IsExecAfter, selectStrengthenType) = (category, false, default);
        if (category == Category.Strengthen) Sort(Kind.Level, SortOrder.Asc);
        else if (category != Category.TeamEditFormation || listOrderController.CurrentSortOptionController == null) Sort(Kind.Rarity, SortOrder.Desc);
        if (hintText != null) hintText.Text = category switch { Category.Strengthen => "強化", Category.Evolve => "進化", _ => "覚醒" } + "するスナップをえらんでください";
        listOrderController.OnChangedHandler = () => SetDisplay(false);
        // The handlers are set before the list is first filled, so that a pick or the end of
        // loading finds them.
        snapListController.OnSelectedSnapHandler = SelectedSnapHandler;
        snapListController.OnAllCellsLoadedHandler = SelectAgain;
        SetDisplay(true);
        Motion.RiseAll(snapListController.Seen, 0.012f);

        // The kind serves as an index, so the entries of All must stand in the order of the enum.
        void Sort(Kind kind, SortOrder order) => listOrderController.Set(SnapListSortOptionController.All[(int)kind], order);
    }

    /// <summary>The player's cards are read again, or only shown in another order.</summary>
    public void SetDisplay(bool isLoad)
    {
        if (isLoad) loadUserCharacterCardList = LoadUserCharacterCard();
        var userCharacterCardList = listOrderController.Apply(loadUserCharacterCardList);
        // With a filter at work both numbers are shown: 12 of 40 cards give "12/40", all 40 just
        // "40".
        countText.Text = userCharacterCardList.Count == loadUserCharacterCardList.Count ? $"{userCharacterCardList.Count}" : $"{userCharacterCardList.Count}/{loadUserCharacterCardList.Count}";
        snapListController.Initialize(userCharacterCardList, category);
    }

    List<UserCharacterCard> LoadUserCharacterCard()
    {
        var cards = ApplicationComponentManager.Get<UserCharacterCards>().FindAllSharing();
        // Strengthening keeps cards that can't grow any more, and the list covers them; evolving
        // and awakening leave them out. In the last case the very list from FindAllSharing is
        // kept, so sorting it in place would reorder that one.
        return category switch
        {
            Category.Evolve => cards.FindAll(card => card.CanGrow(category)),
            Category.Awake => cards.FindAll(card => card.CharacterCard.Rarity >= 2 && card.CanGrow(category)),
            _ => cards,
        };
    }

    /// <summary>Between the tabs and the footer.</summary>
    public static readonly Template Template = Ui.Template<TeamEditCommonSnapSelectController>("TeamEditCommonSnapSelect", Canvas.Width, 1920, (picker, ui) =>
    {
        ui.Cover();
        picker.hintText = ui.NameBar("", 70).Box(28, 290, 1024, 70).Words();
        picker.hintText.Style = Look.Name;
        picker.AddList<TeamEditCommonSnapListController>(ui, 376, 184, SnapIconController.Template);
    });

    /// <summary>
    /// Fills the three fields that Initialize and SetDisplay rely on, so each template of this
    /// screen or one derived from it has to call it. The type parameter lets such a screen bring
    /// its own list.
    /// </summary>
    private protected T AddList<T>(Area ui, float top, float foot, Template snapIconTemplate) where T : TeamEditCommonSnapListController, new()
    {
        (listOrderController, countText, var list) = ListOrderController<UserCharacterCard>.Place<T, SnapIconController>(ui, top, foot, snapIconTemplate,
            TeamEditSnapSortPopupWindow.Template, SnapListFilterOptionController.All);
        snapListController = list;
        return list;
    }
}
