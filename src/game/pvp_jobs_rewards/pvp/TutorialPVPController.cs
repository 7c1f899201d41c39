/*
 * Runs a short guide while the league's checkpoint still stands at Start: it sends an event, tells
 * PvpGuide, then calls Proceed for the same kind that IsDue reads.
 */
using System.Collections;
using static Tessin.UserTutorialStatuses;

namespace Tessin;

/// <summary>Explains the league on the first visit.</summary>
public sealed class TutorialPVPController : GuideController
{
    private protected override bool IsDue => tutorialStateController.GetCheckPointByKind(Kind.Type.PVP) == CheckPoint.Type.Start;

    public void Initialize()
    {
        if (IsTutorial) StartTask(StartGuideStory());
    }

    IEnumerator StartGuideStory()
    {
        KPIManager.Instance.SendEvent(KPITrackTarget.Target.SubTutorial.PVPStart);
        yield return Tell("PvpGuide");
        yield return Proceed(Kind.Type.PVP);
    }
}
