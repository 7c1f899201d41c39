using System.Collections;
using Engine;
using CheckPoint = Tessin.UserTutorialStatuses.CheckPoint.Type;
using Tutorial = Tessin.KPITrackTarget.Target.Tutorial;

namespace Tessin;

/// Leads a new player to the first team and the first strengthened card, and then home. In between the server moves him on: who
/// breaks off finds the next step when he comes back.
public sealed class TutorialTeamEditController : VeskaBehaviour
{
    /// Popups and lists have come to rest.
    const float rest = 0.4f;

    internal TutorialStateController tutorialStateController = null!;
    internal TeamEditFormationController teamEditFormationController = null!;
    internal TeamEditCommonSnapSelectController teamEditCommonSnapSelectController = null!;
    internal Button enhanceButton = null!;

    static OverlayNavigatorController Navigator => Overlay.Navigator;

    /// A guide is due.
    public bool IsTutorial { get; private set; }

    /// The screen is ready. Nobody waits for the guide.
    public void Initialize()
    {
        var guide = tutorialStateController.GetStarterCheckPoint() switch
        {
            CheckPoint.GachaFinished => StartTeamEditGuide(),
            CheckPoint.TeamEditFinished => StartEnhanceGuide(),
            CheckPoint.EnhancementFinished => StartGuideFinish(),
            _ => null,
        };
        IsTutorial = guide != null;
        if (guide != null) StartTask(guide);
    }

    IEnumerator Tell(string guide)
    {
        Navigator.DisableAllButtons();
        yield return Navigator.PlayGuide(guide);
    }

    IEnumerator StartTeamEditGuide()
    {
        yield return Tell("TeamEditGuide");
        var top = teamEditFormationController.TopController;
        top.ImageFlickController.OnLeftFlickHandler = top.ImageFlickController.OnRightFlickHandler = () => { };
        yield return Navigator.LeadTo(top.AutoButton!);
        foreach (var toggle in SceneObject.FindAll<Toggle>()) toggle.Locked = true;
        yield return Wait.Seconds(rest);
        yield return Navigator.LeadTo(top.TeamEditFormationAutoPopupWindow!.CommitButton);
        KPIManager.Instance.SendEvent(Tutorial.FinishTeamEdit);
        yield return StartEnhanceGuide();
    }

    IEnumerator StartEnhanceGuide()
    {
        yield return Tell("TeamEditFinish");
        yield return Navigator.LeadTo(enhanceButton);
        var (picker, list) = (teamEditCommonSnapSelectController, teamEditCommonSnapSelectController.SnapListController);
        yield return Wait.Until(() => list.AllCellsLoaded);
        yield return Wait.Seconds(rest);

        yield return Tell("StrengthenGuide");
        // The card that has just been drawn stands behind the weaker ones.
        yield return Navigator.LeadTo(list.Cells[^1].button!);
        yield return Wait.Seconds(rest);
        var popup = picker.TeamEditStrengthenPopupWindow!;
        var add = popup.itemControllers.Select(row => row.RightButton).ToArray();
        yield return Navigator.LeadTo(add[^1], add[..^1]);
        yield return Navigator.LeadTo(popup.StrengthenButton);
        yield return Wait.Seconds(rest);
        yield return Navigator.LeadTo(picker.TeamEditUseItemConfirmPopupWindow!.OkButton);

        yield return Wait.Until(() => picker.TeamEditCommonDirectionController != null);
        yield return Wait.Until(() => picker.TeamEditCommonDirectionController == null);
        // Going on with the card has to wait.
        Overlay.Popup.CloseAll();
        KPIManager.Instance.SendEvent(Tutorial.FinishEnhancement);
        yield return StartGuideFinish();
    }

    IEnumerator StartGuideFinish()
    {
        yield return Tell("TeamEditClosing");
        Navigator.DisableAllButtons();
        tutorialStateController.ProceedCheckPoint(UserTutorialStatuses.Kind.Type.Starter, () =>
        {
            Navigator.CancelDisableAllButtons();
            KPIManager.Instance.SendEvent(Tutorial.Finish);
            GoTo(Screens.Home);
        });
    }

    /// A guide that breaks off must not leave the counter's buttons dead.
    protected override void OnDestroy()
    {
        var overlay = OverlayUIManager.LastInstance;
        if (IsTutorial && overlay != null) overlay.F.Navigator.CancelDisableAllButtons();
    }
}
