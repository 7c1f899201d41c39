using Engine;
using Mode = Tessin.TeamEditFormationDetailFrameController.Mode;
using ShowType = Tessin.TeamEditFormationDetailFrameController.ShowType;

namespace Tessin;

/// The player's teams, to choose the one that fights in the league.
public sealed class PVPTeamSelectController : VeskaBehaviour
{
    public enum Category { TeamEditFormation, SkillView, Goods }

    internal ButtonTextController[] categoryButtons = [];
    /// Hidden while cards are chosen.
    internal List<SceneObject> topViewObjects = [];
    internal TeamEditFormationController formationController = null!;

    Category currentCategory;

    [Unsaved] public Action OnTapGoToBackHandler { get; set; } = () => { };
    [Unsaved] public Action<int> OnTapDecisionHandler { get; set; } = _ => { };

    public void Initialize()
    {
        formationController.OnGoToSnapSelectHandler = () => SetActiveTopObjects(false);
        formationController.OnReturnFromSnapSelectHandler = () =>
        {
            Overlay.Layout.SetOff();
            SetActiveTopObjects(true);
            SetDisplay(false);
        };
    }

    public void SetSelectTeamNo(int teamNo, Action callback)
    {
        Overlay.Loading.Play();
        StartTask(formationController.InitializeLoad(() =>
        {
            formationController.Initialize(teamNo, Mode.Edit);
            Overlay.Loading.Stop();
            callback();
        }));
    }

    void SetActiveTopObjects(bool value)
    {
        foreach (var part in topViewObjects) part.Active = value;
    }

    public void SetDisplay(bool isFade)
    {
        for (var i = 0; i < categoryButtons.Length; i++) categoryButtons[i].SetHighlight(i == (int)currentCategory);
        formationController.ShowTop(isFade);
        formationController.ChangeShowType(currentCategory switch { Category.SkillView => ShowType.MainSkill, Category.Goods => ShowType.Accessory, _ => ShowType.SubMember });
    }

    public void ChangeCategory(Category next)
    {
        if (next == currentCategory) return;
        var isFade = currentCategory == Category.Goods;
        currentCategory = next;
        SetDisplay(isFade);
    }

    public void OnTapGoToBack() => OnTapGoToBackHandler();

    public void OnTapDecision()
    {
        if (formationController.IsSetTeamLeader()) OnTapDecisionHandler(formationController.GetSelectedTeamNo());
        else RefuseWithoutLeader();
    }

    internal static void RefuseWithoutLeader() => Overlay.Popup.OpenSimpleError("確認", "出撃可能なチームではありません。\nリーダーをセットしてください。");
}
