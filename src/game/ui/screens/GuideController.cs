using System.Collections;
using Engine;

namespace Tessin;

/// <summary>
/// A screen's guide for those who see it for the first time. The screen asks `IsTutorial`, and leaves out what the guide
/// replaces.
/// </summary>
public abstract class GuideController : VeskaBehaviour
{
    internal TutorialStateController tutorialStateController = null!;

    bool? isTutorial;

    /// <summary>Decided once in each visit.</summary>
    public bool IsTutorial => isTutorial ??= IsDue;

    private protected abstract bool IsDue { get; }

    private protected static OverlayNavigatorController Navigator => Overlay.Navigator;

    /// <summary>Nothing can be touched meanwhile. What the guide speaks of stays lit.</summary>
    private protected static IEnumerator Tell(string guide, params RectTransform?[] lit)
    {
        yield return Seen();
        var telling = Navigator.PlayGuide(guide, lit);
        // They aren't to look locked; the guide's cover keeps fingers off.
        foreach (var target in lit)
            if (target?.GetComponent<Button>() is { } button) button.Locked = false;
        yield return telling;
    }

    /// <summary>Points at a button until it has been tapped.</summary>
    private protected static IEnumerator LeadTo(Button button, bool fromBelow = false)
    {
        yield return Seen();
        yield return Navigator.LeadTo([button], fromBelow);
    }

    /// <summary>Screens begin their guides while the picture is still covered.</summary>
    static IEnumerator Seen()
    {
        Navigator.DisableAllButtons();
        while (Overlay.Fade.IsFadeOut) yield return Wait.NextFrame;
    }

    /// <summary>The server moves the player on, and the guide is over.</summary>
    private protected IEnumerator Proceed(UserTutorialStatuses.Kind.Type kind, KPITrackTarget.TrackValue? told = null)
    {
        var isOver = false;
        tutorialStateController.ProceedCheckPoint(kind, () => isOver = true);
        while (!isOver) yield return Wait.NextFrame;
        if (told != null) KPIManager.Instance.SendEvent(told);
        Navigator.CancelDisableAllButtons();
    }

    /// <summary>A guide that breaks off must not leave the counter's buttons dead.</summary>
    protected override void OnDestroy()
    {
        var overlay = OverlayUIManager.LastInstance;
        if (isTutorial == true && overlay != null) overlay.F.Navigator.CancelDisableAllButtons();
    }
}
