/*
 * Lets the player pick a team and go on either to the supporter view or straight into battle, and
 * serves as base for the confirming view. Initialize picks the button by quest category, then
 * ShowTeam makes the view active and loads the team. Both buttons pass on the formation
 * controller, from which the receiver reads the selected team, but only if CanSetOut agrees.
 */
using Engine;
using Mode = Tessin.TeamEditFormationDetailFrameController.Mode;
using ShowType = Tessin.TeamEditFormationDetailFrameController.ShowType;

namespace Tessin;

/// <summary>Which team goes.</summary>
public class QuestTeamSelectController : TeamViewController
{
    internal SceneObject supporterSelectButtonObject = null!, sortieButtonObject = null!;

    /// <summary>
    /// Set only by Initialize here. A subclass that starts with ShowTeam instead leaves it null and
    /// needs its own OnReturnButton.
    /// </summary>
    ScenePassData scenePassData = null!;

    [Unsaved] public Action<TeamEditFormationController>? OnClickSupporterSelectHandler { get; set; }
    [Unsaved] public Action<TeamEditFormationController>? OnClickSortieHandler { get; set; }

    /// <summary>
    /// Lets the supporter view open with the same kind of detail that is shown here.
    /// </summary>
    public ShowType CurrentShowType => currentCategory == Category.SkillView ? ShowType.MainSkill : ShowType.SubMember;

    public void Show() => SceneObject.Active = true;
    public void Hide() => SceneObject.Active = false;

    public void Initialize(ScenePassData scenePassData, int selectTeamNo)
    {
        this.scenePassData = scenePassData;
        // In labyrinths nobody helps.
        var isAlone = scenePassData.quest!.CategoryType == Quests.Category.Type.Labyrinth;
        (supporterSelectButtonObject.Active, sortieButtonObject.Active) = (!isAlone, isAlone);
        ShowTeam(selectTeamNo, Mode.Edit, () => { });
    }

    private protected void ShowTeam(int teamNo, Mode mode, Action loaded)
    {
        currentCategory = Category.TeamEditFormation;
        Show();
        Load(teamNo, mode, () =>
        {
            // Runs after loading but before drawing, so that what it sets, such as the confirming
            // view's helper, is there when SetDisplay draws.
            loaded();
            SetDisplay(false);
        });
    }

    public virtual void OnReturnButton()
    {
        // Quest and level are put into memory before the change of screen, since the next screen
        // is given nothing directly.
        Memory.Save(Keys.Quest.QUEST, scenePassData.quest!);
        Memory.Save(Keys.Quest.QUEST_LEVEL, scenePassData.questLevel);
        GoTo(Screens.QuestStageSelect, LoadType.Simple);
    }

    public void OnClickSupporterSelect()
    {
        if (CanSetOut()) OnClickSupporterSelectHandler?.Invoke(formationController);
    }

    public void OnClickSortie()
    {
        if (CanSetOut()) OnClickSortieHandler?.Invoke(formationController);
    }
}
