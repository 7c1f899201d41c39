/*
 * Switches the team screen between its five categories and keeps title, help key and highlighted
 * button in step with the one in view. InitializeLoad has to run first, then Initialize, which
 * wires the callbacks and shows the first category. From then on OnClickCategory hides what is
 * shown and passes the new category through SetDisplay. When the formation or the goods open a
 * picker, their callbacks hide the tab buttons and bring them back on return. These steps share
 * currentCategory.
 */
using System.Collections;
using Engine;
using Category = Tessin.TeamEditConst.Category;
using UrlKey = Tessin.HelpService.Scenes.UrlKey;

namespace Tessin;

/// <summary>The tabs of the team's screen.</summary>
public sealed class TeamEditUIController : VeskaBehaviour
{
    /// <summary>By category.</summary>
    static readonly (string Title, UrlKey Help)[] heads = [("編成", UrlKey.TeamEdit), ("強化", UrlKey.TeamEditStrengthen), ("進化", UrlKey.TeamEditEvolve),
        ("覚醒", UrlKey.TeamEditAwake), ("グッズ", UrlKey.TeamEditAccessory)];

    internal SceneInfoController sceneInfoController = null!;
    /// <summary>
    /// Indexed by the category's number, as SetDisplay's highlighting expects.
    /// </summary>
    internal ButtonTextController[] categoryButton = [];
    internal SceneObject categoryButtonsObject = null!;
    internal TeamEditFormationController formationController = null!;
    /// <summary>Serves the three tabs on which cards grow.</summary>
    internal TeamEditCommonSnapSelectController snapSelectController = null!;

    internal TeamEditAccessoryController accessoryController = null!;

    Category currentCategory;

    public IEnumerator InitializeLoad() => formationController.InitializeLoad();

    /// <summary>
    /// The handlers must be set before SetDisplay, which already puts a category on screen.
    /// </summary>
    public void Initialize(Category category)
    {
        currentCategory = category;
        formationController.Initialize(-1, TeamEditFormationDetailFrameController.Mode.Edit);
        (formationController.OnGoToSnapSelectHandler, formationController.OnReturnFromSnapSelectHandler) = (GoToSelectHandler, ReturnFromSelectHandler);
        (accessoryController.OnGoToSelectHandler, accessoryController.OnReturnFromSelectHandler) = (GoToSelectHandler, ReturnFromSelectHandler);
        // Selling changes only the title; the help key stays that of the goods until ShowHead runs
        // again.
        accessoryController.OnGoToSellHandler = () => sceneInfoController.SetTitleText("グッズ売却");
        SetDisplay(true);
    }

    /// <summary>
    /// The formation is told false on the first showing and true after a click on a tab.
    /// </summary>
    void SetDisplay(bool isInit)
    {
        SetActiveCategoryButtons(true);
        for (var i = 0; i < categoryButton.Length; i++) categoryButton[i].SetHighlight(i == (int)currentCategory);
        ShowHead();
        switch (currentCategory)
        {
            case Category.TeamEditFormation:
                formationController.ShowTop(!isInit);
                break;
            case Category.Goods:
                accessoryController.Initialize(TeamEditAccessoryController.Mode.Edit);
                break;
            // Strengthen, Evolve and Awake share one controller, which is switched on first and
            // then told which of them it serves.
            default:
                snapSelectController.SceneObject.Active = true;
                snapSelectController.Initialize(currentCategory);
                break;
        }
    }

    void ShowHead()
    {
        var (title, help) = heads[(int)currentCategory];
        sceneInfoController.SetTitleText(title);
        sceneInfoController.UrlKey = help;
    }

    /// <summary>
    /// Hides the three controllers without asking which is in view, so it doesn't depend on
    /// currentCategory.
    /// </summary>
    void HideCategory()
    {
        formationController.Hide();
        snapSelectController.SceneObject.Active = false;
        accessoryController.Hide();
    }

    /// <summary>The one in view is shown afresh.</summary>
    public void OnClickCategory(Category category)
    {
        // Hiding comes before showing, since the new category may use the very controller that was
        // in view, as from Strengthen to Evolve.
        HideCategory();
        currentCategory = category;
        SetDisplay(false);
    }

    /// <summary>A tab covers the screen with a picker of its own, until it returns.</summary>
    void GoToSelectHandler() => SetActiveCategoryButtons(false);

    /// <summary>
    /// Undoes what the picker changed: layout, tab buttons, title and help key. Then the category
    /// that opened it shows its top again; only the formation and the goods are given this handler,
    /// so the others need no branch.
    /// </summary>
    void ReturnFromSelectHandler()
    {
        Overlay.Layout.SetByScene(Screens.TeamEdit);
        SetActiveCategoryButtons(true);
        ShowHead();
        if (currentCategory == Category.TeamEditFormation) formationController.ShowTop(false);
        else if (currentCategory == Category.Goods) accessoryController.ShowTop();
    }

    void SetActiveCategoryButtons(bool value) => categoryButtonsObject.Active = value;
}
