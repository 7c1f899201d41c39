/*
 * Fills a list with one row for each item of a category and reports the row that comes on. The
 * rows join one toggle group, and each sends its changes to `OnValueChange`, which passes a chosen
 * row on to `OnSelectedHandler` together with the category.
 */
using Engine;
using Category = Tessin.CharacterTestSetting.Category.CategoryNames.Type;

namespace Tessin;

/// <summary>One list of choices, of which one is on.</summary>
public sealed class CharacterTestListController : VeskaBehaviour
{
    /// <summary>Carries a `CharacterTestListItemController`.</summary>
    internal Template itemBase = null!;
    internal Transform itemParent = null!;
    internal ToggleGroup group = null!;
    internal Label title = null!;

    Category listItemCategory;
    readonly List<CharacterTestListItemController> listItemControllers = [];

    public Action<Category, CharacterTestListItemController>? OnSelectedHandler { get; set; }

    public void Initialze(CharacterTestSetting.Category category)
    {
        (title.Text, listItemCategory) = (category.name, category.CategoryName);
        foreach (var (i, item) in category.items.Index())
        {
            var row = itemBase.Instantiate(itemParent).GetComponent<CharacterTestListItemController>()!;
            row.toggle.Group = group;
            row.Initialize(item, i == 0);
            // Set after `Initialize`, which turns the first row on, so that this preselection is
            // not reported as a choice.
            row.OnValueChangeHandler = OnValueChange;
            listItemControllers.Add(row);
        }
    }

    /// <summary>The one that was on before goes off by itself.</summary>
    void OnValueChange(CharacterTestListItemController row)
    {
        // The row that goes off reports its change too; only the one that came on is passed on.
        if (row.IsSelected) OnSelectedHandler?.Invoke(listItemCategory, row);
    }
}
