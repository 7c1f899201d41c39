/*
 * Guides a new player from the shop to the draw: if the tutorial is on, Initialize starts a task
 * that blocks the buttons, clears the banners, points out the draw button and leads the player to
 * it before the buttons are freed and the step is reported.
 */
using System.Collections;
using Engine;
using static Tessin.UserTutorialStatuses;

namespace Tessin;

/// <summary>At the player's first visit the shop is shown, and the way to the first draw.</summary>
public sealed class TutorialHomeController : GuideController
{
    private protected override bool IsDue => tutorialStateController.GetStarterCheckPoint() == CheckPoint.Type.Home;

    public void Initialize()
    {
        if (IsTutorial) StartTask(StartTutorial());
    }

    IEnumerator StartTutorial()
    {
        Navigator.DisableAllButtons();
        Overlay.HomeUI.ResetBanner();
        Overlay.HomeUI.CommitBanner();
        // The button is found by the name of its object, so the two must be changed together.
        if (SceneObject.FindAll<Button>().FirstOrDefault(button => button.SceneObject.Name == "GachaButton") is not { } gachaButton) yield break;
        yield return Tell("HomeRecommendGacha", gachaButton.Rect);
        yield return LeadTo(gachaButton);
        Navigator.CancelDisableAllButtons();
        KPIManager.Instance.SendEvent(KPITrackTarget.Target.Tutorial.FinishHome1);
    }
}
