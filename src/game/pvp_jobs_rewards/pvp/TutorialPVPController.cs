using System.Collections;
using Engine;
using static Tessin.UserTutorialStatuses;

namespace Tessin;

/// Explains the league on the first visit.
public sealed class TutorialPVPController : VeskaBehaviour
{
    internal TutorialStateController tutorialStateController = null!;

    bool? isTutorial;

    public bool IsTutorial => isTutorial ??= tutorialStateController.GetCheckPointByKind(Kind.Type.PVP) == CheckPoint.Type.Start;

    public void Initialize()
    {
        if (IsTutorial) StartTask(StartGuideStory());
    }

    IEnumerator StartGuideStory()
    {
        KPIManager.Instance.SendEvent(KPITrackTarget.Target.SubTutorial.PVPStart);
        Overlay.Navigator.DisableAllButtons();
        while (Overlay.Fade.IsFadeOut) yield return Wait.NextFrame;
        yield return Overlay.Navigator.PlayStory(JsonRecords.Read<Story>(ResourcesManager.Instance.Load<string>("Guides/PvpGuide")!)!);
        var isOver = false;
        tutorialStateController.ProceedCheckPoint(Kind.Type.PVP, () => isOver = true);
        while (!isOver) yield return Wait.NextFrame;
        Overlay.Navigator.CancelDisableAllButtons();
    }

    /// A guide that breaks off must not leave the counter's buttons dead.
    protected override void OnDestroy()
    {
        var overlay = OverlayUIManager.LastInstance;
        if (isTutorial == true && overlay != null) overlay.F.Navigator.CancelDisableAllButtons();
    }
}
