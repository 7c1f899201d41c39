/*
 * Shows one of several lists at a time and passes the choices made in them on to a single handler.
 * `Initialize` fills the lists, shows the first and ties the flicks to `ShowNext` and
 * `ShowPrevious`, which both go through `Turn`. The list controllers and the flick controller must
 * be assigned before that.
 */
using Category = Tessin.CharacterTestSetting.Category.CategoryNames.Type;

namespace Tessin;

/// <summary>One list for each category, of which one is seen. Flicks lead to the next ones.</summary>
public sealed class CharacterTestMenuListController : VeskaBehaviour
{
    internal CharacterTestMenuListChangeController characterTestMenuListChangeController = null!;
    internal CharacterTestListController[] characterTestListControllers = [];

    int listIndex;

    public Action<Category, CharacterTestListItemController>? OnSelectedHandler { get; set; }

    public void Initialize(List<CharacterTestSetting.Category> categoryList)
    {
        InitializeListControllers(categoryList);
        InitializeMenuListChangeController();
    }

    void InitializeListControllers(List<CharacterTestSetting.Category> categoryList)
    {
        foreach (var (i, category) in categoryList.Index())
        {
            // Lists and categories are paired by position, so there must be at least as many
            // controllers as categories.
            characterTestListControllers[i].Initialze(category);
            // The handler is looked up when a choice is made, so it may also be set after
            // `Initialize`.
            characterTestListControllers[i].OnSelectedHandler = (type, item) => OnSelectedHandler?.Invoke(type, item);
        }
    }

    void InitializeMenuListChangeController()
    {
        listIndex = 0;
        foreach (var (i, list) in characterTestListControllers.Index()) list.SceneObject.Active = i == 0;
        characterTestMenuListChangeController.OnLeftFlickHandler = ShowNext;
        characterTestMenuListChangeController.OnRightFlickHandler = ShowPrevious;
    }

    public void ShowNext() => Turn(1);
    public void ShowPrevious() => Turn(-1);

    void Turn(int step)
    {
        var lists = characterTestListControllers;
        lists[listIndex].SceneObject.Active = false;
        // Adding the length keeps the remainder from going negative: with 8 lists, a step back
        // from 0 gives 7, and a step on from 7 gives 0.
        listIndex = (listIndex + step + lists.Length) % lists.Length;
        lists[listIndex].SceneObject.Active = true;
    }
}

/// <summary>Tells of flicks over the menu.</summary>
public sealed class CharacterTestMenuListChangeController : CharacterImageFlickController;
