/*
 * Builds the team screen and starts it. Build creates the tab controllers and the tab buttons,
 * hands them to TeamEditUIController, and then wires that controller and the tutorial guide into
 * TeamEditStateController on a scene object of its own. LoadRoutine later waits for the
 * formation's data, opens the wanted tab, starts the guide and reports that loading is done.
 */
using System.Collections;
using Engine;
using Category = Tessin.TeamEditConst.Category;

namespace Tessin;

/// <summary>Teams, and the cards and goods that make them strong.</summary>
public sealed class TeamEditScene : SceneBuilder
{
    /// <summary>
    /// In the order of Category, since a word's index is cast to the category its button opens.
    /// "グッズ" is 4, which is Goods.
    /// </summary>
    static readonly string[] words = ["編成", "強化", "進化", "覚醒", "グッズ"];

    public override void Build()
    {
        var ui = Ui.Screen("UICanvas");
        ui.Wall();
        ui.Awning();
        var tabs = ui.SceneObject.AddComponent<TeamEditUIController>();
        tabs.sceneInfoController = SceneInfoController.Place(ui, "", belowHeader: false);
        tabs.formationController = ui.Area().Cover().Named("Formation").SceneObject.AddComponent<TeamEditFormationController>();
        tabs.accessoryController = ui.Area().Cover().Named("Goods").SceneObject.AddComponent<TeamEditAccessoryController>();
        tabs.snapSelectController = TeamEditCommonSnapSelectController.Template.Instantiate(ui.Transform).GetComponent<TeamEditCommonSnapSelectController>()!;
        // Stays off until TeamEditUIController opens one of the tabs that use it.
        tabs.snapSelectController.SceneObject.Active = false;

        var row = ui.Area().Cover().Named("Tabs");
        tabs.categoryButtonsObject = row.SceneObject;
        tabs.categoryButton = [.. words.Select((word, i) =>
        {
            // Tabs stand 205 apart from 30 on, so the fifth begins at 30 + 4 * 205 = 850.
            var tab = row.TabButton(word).At(30 + i * 205, 182);
            tab.button!.Clicked.Wire(() => tabs.OnClickCategory((Category)i));
            return tab;
        })];

        var scene = new SceneObject("TeamEdit");
        // The guide gets the same controllers as the tabs, and the strengthen tab's button,
        // because it leads the player through the real screen.
        var guide = scene.AddComponent<TutorialTeamEditController>();
        (guide.tutorialStateController, guide.enhanceButton) = (scene.AddComponent<TutorialStateController>(), tabs.categoryButton[(int)Category.Strengthen].button!);
        (guide.teamEditFormationController, guide.teamEditCommonSnapSelectController) = (tabs.formationController, tabs.snapSelectController);
        var screen = scene.AddComponent<TeamEditStateController>();
        (screen.teamEditUIController, screen.tutorialTeamEditController) = (tabs, guide);
    }
}

public sealed class TeamEditStateController : SceneStateController
{
    internal TeamEditUIController teamEditUIController = null!;
    internal TutorialTeamEditController tutorialTeamEditController = null!;

    /// <summary>
    /// The order matters: the tabs are set up after the load, and the guide comes after the tabs
    /// because it works on what they show.
    /// </summary>
    protected override IEnumerator LoadRoutine()
    {
        // Another screen may have chosen the tab.
        var category = Memory.PopLoad<Category>(Keys.TeamEdit.INIT_CATEGORY).GetOrElse(Category.TeamEditFormation);
        // Waited for whichever tab is to open, as the player can switch to the formation later
        // without another load.
        yield return teamEditUIController.InitializeLoad();
        teamEditUIController.Initialize(category);
        tutorialTeamEditController.Initialize();
        FinishLoading = true;
    }

    protected override void OnReady() { }
}
