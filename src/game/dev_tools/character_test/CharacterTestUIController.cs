/*
 * Passes what is touched in the menu and on the buttons to handlers that its owner sets, and shows
 * or hides the menu. A button whose handler is not set does nothing.
 */
using Engine;
using Category = Tessin.CharacterTestSetting.Category.CategoryNames.Type;

namespace Tessin;

/// <summary>The menu of the character test scene and the buttons beside it.</summary>
public sealed class CharacterTestUIController : VeskaBehaviour
{
    internal CanvasGroup canvasGroup = null!;
    internal CharacterTestMenuListController characterTestMenuListController = null!;

    public Action<Category, string, string>? OnSelectedHandler { get; set; }
    public Action? OnZoomButtonHandler { get; set; }
    public Action? OnPlayButtonHandler { get; set; }

    public void Initialize(List<CharacterTestSetting.Category> categoryList)
    {
        characterTestMenuListController.Initialize(categoryList);
        characterTestMenuListController.OnSelectedHandler = OnChange;
    }

    /// <summary>
    /// Unpacks the item, so that the listener gets plain texts and needs to know nothing of the
    /// menu's rows.
    /// </summary>
    public void OnChange(Category category, CharacterTestListItemController item) => OnSelectedHandler?.Invoke(category, item.Value, item.Value2);

    /// <summary>Hides the menu or brings it back.</summary>
    public void OnMenuButton()
    {
        // Only an alpha of exactly 0 counts as hidden; a half-faded menu is hidden by the next
        // press. Touches are switched together with it, so a hidden menu does not catch them.
        var shows = canvasGroup.Alpha == 0;
        (canvasGroup.Alpha, canvasGroup.Interactable, canvasGroup.BlocksTouches) = (shows ? 1 : 0, shows, shows);
    }

    public void OnZoomButton() => OnZoomButtonHandler?.Invoke();
    public void OnPlayButton() => OnPlayButtonHandler?.Invoke();
}
