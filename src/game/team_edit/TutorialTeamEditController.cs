using System.Collections;
using Engine;
using CheckPoint = Tessin.UserTutorialStatuses.CheckPoint.Type;
using Tutorial = Tessin.KPITrackTarget.Target.Tutorial;

namespace Tessin;

/// <summary>
/// Leads a new player to the first team and the first strengthened card, and then home. In between the server moves him on: who
/// breaks off finds the next step when he comes back.
/// </summary>
public sealed class TutorialTeamEditController : GuideController
{
    /// <summary>Popups and lists have come to rest.</summary>
    const float rest = 0.4f;

    internal TeamEditFormationController teamEditFormationController = null!;
    internal TeamEditCommonSnapSelectController teamEditCommonSnapSelectController = null!;
    internal Button enhanceButton = null!;

    CheckPoint Point => tutorialStateController.GetStarterCheckPoint();

    private protected override bool IsDue => Point is CheckPoint.GachaFinished or CheckPoint.TeamEditFinished or CheckPoint.EnhancementFinished;

    /// <summary>The screen is ready. Nobody waits for the guide.</summary>
    public void Initialize()
    {
        if (IsTutorial) StartTask(Point switch { CheckPoint.GachaFinished => StartTeamEditGuide(), CheckPoint.TeamEditFinished => StartEnhanceGuide(), _ => StartGuideFinish() });
    }

    IEnumerator StartTeamEditGuide()
    {
        var top = teamEditFormationController.TopController;
        yield return Tell("TeamEditGuide", top.AutoButton?.Rect);
        top.ImageFlickController.HoldStill();
        yield return LeadTo(top.AutoButton!);
        foreach (var toggle in SceneObject.FindAll<Toggle>()) toggle.Locked = true;
        yield return Wait.Seconds(rest);
        yield return LeadTo(top.TeamEditFormationAutoPopupWindow!.CommitButton, fromBelow: true);
        KPIManager.Instance.SendEvent(Tutorial.FinishTeamEdit);
        yield return StartEnhanceGuide();
    }

    IEnumerator StartEnhanceGuide()
    {
        yield return Tell("TeamEditFinish", enhanceButton.Rect);
        yield return LeadTo(enhanceButton);
        var (picker, list) = (teamEditCommonSnapSelectController, teamEditCommonSnapSelectController.SnapListController);
        yield return Wait.Until(() => list.AllCellsLoaded);
        yield return Wait.Seconds(rest);

        yield return Tell("StrengthenGuide");
        // The card that has just been drawn stands behind the weaker ones.
        yield return LeadTo(list.Cells[^1].button!, fromBelow: true);
        yield return Wait.Seconds(rest);
        var popup = picker.TeamEditStrengthenPopupWindow!;
        var add = popup.itemControllers.Select(row => row.RightButton).ToArray();
        yield return Navigator.LeadTo(add);
        yield return LeadTo(popup.StrengthenButton);
        yield return Wait.Seconds(rest);
        yield return LeadTo(picker.TeamEditUseItemConfirmPopupWindow!.OkButton);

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
        yield return Proceed(UserTutorialStatuses.Kind.Type.Starter, Tutorial.Finish);
        GoTo(Screens.Home);
    }
}
