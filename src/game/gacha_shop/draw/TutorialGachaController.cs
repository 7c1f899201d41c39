using System.Collections;
using Engine;
using CheckPoint = Tessin.UserTutorialStatuses.CheckPoint.Type;
using Tutorial = Tessin.KPITrackTarget.Target.Tutorial;

namespace Tessin;

/// <summary>Leads a new player to the first draw, and once its card has been kept, on to the team.</summary>
public sealed class TutorialGachaController : GuideController
{
    CheckPoint Point => tutorialStateController.GetStarterCheckPoint();

    private protected override bool IsDue => Point is CheckPoint.Home or CheckPoint.GachaFinished;

    /// <summary>The draws are listed. Nobody waits for the guide.</summary>
    public void Initialize(Func<List<Button>> gachaExecuteButtons)
    {
        if (IsTutorial) StartTask(Point == CheckPoint.Home ? StartGachaDrawTutorial(gachaExecuteButtons) : StartTeamEdit());
    }

    IEnumerator StartGachaDrawTutorial(Func<List<Button>> gachaExecuteButtons)
    {
        yield return Tell("GachaGuide");
        KPIManager.Instance.SendEvent(Tutorial.FinishGachaGuide);
        var buttons = gachaExecuteButtons();
        if (buttons.Count > 0) yield return Navigator.LeadTo([.. buttons]);
    }

    IEnumerator StartTeamEdit()
    {
        KPIManager.Instance.SendEvent(Tutorial.CommitGacha);
        if (SceneObject.FindAll<Button>().FirstOrDefault(button => button.SceneObject.Name == "TeamEditButton") is { } button) yield return LeadTo(button);
    }
}
