/*
 * Switches one team screen between its formation, its skills and the goods its heroines wear.
 * Build creates the tabs and the two child controllers, Load prepares the formation for a team and
 * a mode, and SetDisplay then shows whatever currentCategory names. Two tabs share the formation
 * controller and differ in its show type, while the third hides it and uses the accessory
 * controller. When a child opens a view of its own, it calls back here to hide the tabs, and calls
 * again on return to show them and redraw the current one.
 */
using Engine;
using Mode = Tessin.TeamEditFormationDetailFrameController.Mode;
using ShowType = Tessin.TeamEditFormationDetailFrameController.ShowType;

namespace Tessin;

/// <summary>The player's teams behind three tabs, on screens where one is chosen, changed on the spot, or looked at.</summary>
public abstract class TeamViewController : VeskaBehaviour
{
    public enum Category { TeamEditFormation, SkillView, Goods }

    /// <summary>
    /// Indexed by the number of the Category, so the order of the tabs has to follow that enum.
    /// </summary>
    internal ButtonTextController[] categoryButtons = [];
    /// <summary>Hidden while cards are chosen.</summary>
    internal List<SceneObject> topViewObjects = [];
    internal TeamEditFormationController formationController = null!;
    internal TeamEditAccessoryController accessoryController = null!;

    Mode mode;

    private protected Category currentCategory;

    /// <summary>-1: the team that was chosen last.</summary>
    private protected void Load(int teamNo, Mode mode, Action loaded)
    {
        this.mode = mode;
        Overlay.Loading.Play();
        // The team and the handlers are set once loading is done, so a subclass should call
        // SetDisplay from loaded or later.
        StartTask(formationController.InitializeLoad(() =>
        {
            formationController.Initialize(teamNo, mode);
            (formationController.OnGoToSnapSelectHandler, formationController.OnReturnFromSnapSelectHandler) = (GoToSelectHandler, ReturnFromSelectHandler);
            (accessoryController.OnGoToSelectHandler, accessoryController.OnReturnFromSelectHandler) = (GoToSelectHandler, ReturnFromSelectHandler);
            loaded();
            Overlay.Loading.Stop();
        }));
    }

    public void SetDisplay(bool isFade)
    {
        for (var i = 0; i < categoryButtons.Length; i++) categoryButtons[i].SetHighlight(i == (int)currentCategory);
        if (currentCategory == Category.Goods)
        {
            formationController.Hide();
            // Modes other than Confirm edit. Initialize runs on each showing, not just the first,
            // since it also brings the goods' top back after Hide.
            accessoryController.Initialize(mode == Mode.Confirm ? TeamEditAccessoryController.Mode.Confirm : TeamEditAccessoryController.Mode.Edit);
            return;
        }
        accessoryController.Hide();
        formationController.ShowTop(isFade);
        formationController.ChangeShowType(currentCategory == Category.SkillView ? ShowType.MainSkill : ShowType.SubMember);
    }

    public void ChangeCategory(Category nextCtegory)
    {
        if (nextCtegory == currentCategory) return;
        // Read before currentCategory is overwritten. Goods to SkillView gives true, as the
        // formation was hidden until now; SkillView to TeamEditFormation gives false, as it is
        // already on screen.
        var isFade = currentCategory == Category.Goods;
        currentCategory = nextCtegory;
        SetDisplay(isFade);
    }

    void GoToSelectHandler() => SetActiveTopObjects(false);

    /// <summary>
    /// Ends a choice made in either child. With the goods tab open, SetDisplay initializes the
    /// accessory controller again, which replaces its select or sell view with the top.
    /// </summary>
    void ReturnFromSelectHandler()
    {
        Overlay.Layout.SetOff();
        SetActiveTopObjects(true);
        SetDisplay(false);
    }

    void SetActiveTopObjects(bool value)
    {
        foreach (var part in topViewObjects) part.Active = value;
    }

    /// <summary>Tells the player when the shown team can't go.</summary>
    private protected bool CanSetOut()
    {
        var isReady = formationController.IsSetTeamLeader();
        if (!isReady) RefuseWithoutLeader();
        return isReady;
    }

    internal static void RefuseWithoutLeader() => Overlay.Popup.OpenSimpleError("確認", "出撃可能なチームではありません。\nリーダーをセットしてください。");

    /// <summary>Fills a view with the teams and their tabs.</summary>
    internal static T Build<T>(Area ui) where T : TeamViewController, new()
    {
        var view = ui.SceneObject.AddComponent<T>();
        view.formationController = ui.Area().Cover().Named("Formation").SceneObject.AddComponent<TeamEditFormationController>();
        view.formationController.topTemplate = TeamEditFormationTopController.SelectTemplate;
        view.accessoryController = ui.Area().Cover().Named("Goods").SceneObject.AddComponent<TeamEditAccessoryController>();
        var tabs = ui.Area().Cover().Named("Tabs");
        view.topViewObjects.Add(tabs.SceneObject);
        view.categoryButtons = [.. ((string[])["編成", "スキル", "グッズ"]).Select((word, i) =>
        {
            // Tabs are 338 wide and start at 28, 370 and 712, which leaves 4 between them. The
            // same index becomes the Category below.
            var tab = tabs.TabButton(word, 338).At(28 + i * 342, 182);
            tab.button!.Clicked.Wire(() => view.ChangeCategory((Category)i));
            return tab;
        })];
        return view;
    }
}
