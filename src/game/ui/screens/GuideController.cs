using System.Collections;
using Engine;

namespace Tessin;

/// A screen's guide for those who see it for the first time. The screen asks `IsTutorial`, and leaves out what the guide
/// replaces.
public abstract class GuideController : VeskaBehaviour
{
    internal TutorialStateController tutorialStateController = null!;

    bool? isTutorial;

    /// Decided once in each visit.
    public bool IsTutorial => isTutorial ??= IsDue;

    private protected abstract bool IsDue { get; }

    private protected static OverlayNavigatorController Navigator => Overlay.Navigator;

    /// Nothing can be touched meanwhile. What the guide speaks of stays lit.
    private protected static IEnumerator Tell(string guide, params RectTransform?[] lit)
    {
        yield return Seen();
        var telling = Navigator.PlayGuide(guide, lit);
        // They aren't to look locked; the guide's cover keeps fingers off.
        foreach (var target in lit)
            if (target?.GetComponent<Button>() is { } button) button.Locked = false;
        yield return telling;
    }

    /// Points at a button until it has been tapped.
    private protected static IEnumerator LeadTo(Button button, bool fromBelow = false)
    {
        yield return Seen();
        yield return Navigator.LeadTo([button], fromBelow);
    }

    /// Screens begin their guides while the picture is still covered.
    static IEnumerator Seen()
    {
        Navigator.DisableAllButtons();
        while (Overlay.Fade.IsFadeOut) yield return Wait.NextFrame;
    }

    /// The server moves the player on, and the guide is over.
    private protected IEnumerator Proceed(UserTutorialStatuses.Kind.Type kind, KPITrackTarget.TrackValue? told = null)
    {
        var isOver = false;
        tutorialStateController.ProceedCheckPoint(kind, () => isOver = true);
        while (!isOver) yield return Wait.NextFrame;
        if (told != null) KPIManager.Instance.SendEvent(told);
        Navigator.CancelDisableAllButtons();
    }

    /// A guide that breaks off must not leave the counter's buttons dead.
    protected override void OnDestroy()
    {
        var overlay = OverlayUIManager.LastInstance;
        if (isTutorial == true && overlay != null) overlay.F.Navigator.CancelDisableAllButtons();
    }
}
