using System.Collections;
using Engine;
using static Tessin.UserTutorialStatuses;

namespace Tessin;

/// A step of the guide through the first quests. It stands on each of their screens until the player has come to its end.
public abstract class MainQuestGuideController : VeskaBehaviour
{
    internal TutorialStateController tutorialStateController = null!;

    bool? isTutorial;

    public bool IsTutorial => isTutorial ??= GetCheckPoint() == CheckPoint.Type.Start;

    private protected static OverlayNavigatorController Navigator => Overlay.Navigator;

    public CheckPoint.Type GetCheckPoint() => tutorialStateController.GetCheckPointByKind(Kind.Type.MainQuest);

    /// Nothing can be touched meanwhile.
    private protected static IEnumerator Tell(string guide)
    {
        yield return Seen();
        yield return Navigator.PlayGuide(guide);
    }

    /// Points at a button until it has been tapped.
    private protected static IEnumerator LeadTo(Button button)
    {
        yield return Seen();
        yield return Navigator.LeadTo(button);
    }

    /// Screens begin their guides while the picture is still covered.
    static IEnumerator Seen()
    {
        Navigator.DisableAllButtons();
        while (Overlay.Fade.IsFadeOut) yield return Wait.NextFrame;
    }

    /// A closing word; then the server moves the player on, and the guide is over.
    private protected IEnumerator Finish(string guide)
    {
        yield return Tell(guide);
        var isOver = false;
        tutorialStateController.ProceedCheckPoint(Kind.Type.MainQuest, () =>
        {
            KPIManager.Instance.SendEvent(KPITrackTarget.Target.SubTutorial.QuestFinish);
            isOver = true;
        });
        while (!isOver) yield return Wait.NextFrame;
        Navigator.CancelDisableAllButtons();
    }

    /// A guide that breaks off must not leave the counter's buttons dead.
    protected override void OnDestroy()
    {
        var overlay = OverlayUIManager.LastInstance;
        if (isTutorial == true && overlay != null) overlay.F.Navigator.CancelDisableAllButtons();
    }
}
