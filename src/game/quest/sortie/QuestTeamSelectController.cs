using Engine;
using LoadType = Tessin.SceneTransitionManager.LoadType.Type;
using Mode = Tessin.TeamEditFormationDetailFrameController.Mode;
using ShowType = Tessin.TeamEditFormationDetailFrameController.ShowType;

namespace Tessin;

/// The player's teams, to choose one and to change it on the spot.
public class QuestTeamSelectController : VeskaBehaviour
{
    public enum Category { TeamEditFormation, SkillView, Goods }

    internal ButtonTextController[] categoryButtons = [];
    /// Hidden while cards or goods are chosen.
    internal List<SceneObject> topViewObjects = [];
    internal TeamEditFormationController formationController = null!;
    internal SceneObject supporterSelectButtonObject = null!, sortieButtonObject = null!;

    ScenePassData scenePassData = null!;
    Category currentCategory;

    [Unsaved] public Action<TeamEditFormationController>? OnClickSupporterSelectHandler { get; set; }
    [Unsaved] public Action<TeamEditFormationController>? OnClickSortieHandler { get; set; }

    public ShowType CurrentShowType => currentCategory == Category.SkillView ? ShowType.MainSkill : ShowType.SubMember;

    public void Show() => SceneObject.Active = true;
    public void Hide() => SceneObject.Active = false;

    public virtual void Initialize(ScenePassData scenePassData, int selectTeamNo)
    {
        // In labyrinths nobody helps.
        var isAlone = scenePassData.quest!.CategoryType == Quests.Category.Type.Labyrinth;
        (supporterSelectButtonObject.Active, sortieButtonObject.Active) = (!isAlone, isAlone);
        Load(scenePassData, selectTeamNo, Mode.Edit, () => (formationController.OnGoToSnapSelectHandler, formationController.OnReturnFromSnapSelectHandler) = (GoToSelectHandler, ReturnFromSelectHandler));
    }

    private protected void Load(ScenePassData scenePassData, int selectTeamNo, Mode mode, Action loaded)
    {
        (this.scenePassData, currentCategory) = (scenePassData, Category.TeamEditFormation);
        Show();
        Overlay.Loading.Play();
        StartTask(formationController.InitializeLoad(() =>
        {
            formationController.Initialize(selectTeamNo, mode);
            loaded();
            SetDisplay(false);
            Overlay.Loading.Stop();
        }));
    }

    public virtual void SetDisplay(bool isFade)
    {
        for (var i = 0; i < categoryButtons.Length; i++) categoryButtons[i].SetHighlight(i == (int)currentCategory);
        formationController.ShowTop(isFade);
        formationController.ChangeShowType(currentCategory switch { Category.SkillView => ShowType.MainSkill, Category.Goods => ShowType.Accessory, _ => ShowType.SubMember });
    }

    public void ChangeCategory(Category nextCtegory)
    {
        if (nextCtegory == currentCategory) return;
        var isFade = currentCategory == Category.Goods;
        currentCategory = nextCtegory;
        SetDisplay(isFade);
    }

    public void OnClickTeamEdit() => ChangeCategory(Category.TeamEditFormation);
    public void OnClickSkillView() => ChangeCategory(Category.SkillView);
    public void OnClickGoods() => ChangeCategory(Category.Goods);

    public void GoToSelectHandler() => SetActiveTopObjects(false);

    public void ReturnFromSelectHandler()
    {
        Overlay.Layout.SetOff();
        SetActiveTopObjects(true);
        SetDisplay(false);
    }

    public void SetActiveTopObjects(bool value)
    {
        foreach (var part in topViewObjects) part.Active = value;
    }

    public virtual void OnReturnButton()
    {
        Memory.Save(Keys.Quest.QUEST, scenePassData.quest!);
        Memory.Save(Keys.Quest.QUEST_LEVEL, scenePassData.questLevel);
        GoTo(Screens.QuestStageSelect, LoadType.Simple);
    }

    public void OnClickSupporterSelect() => SetOut(OnClickSupporterSelectHandler);
    public void OnClickSortie() => SetOut(OnClickSortieHandler);

    void SetOut(Action<TeamEditFormationController>? go)
    {
        if (formationController.IsSetTeamLeader()) go?.Invoke(formationController);
        else Overlay.Popup.OpenSimpleError("確認", "出撃可能なチームではありません。\nリーダーをセットしてください。");
    }
}
