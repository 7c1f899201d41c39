/*
 * Tells the growth guide and then calls Proceed for the growth tutorial; Initialize starts this
 * while IsTutorial holds, and IsDue asks that the check point is still at Start.
 */
using System.Collections;
using static Tessin.UserTutorialStatuses;

namespace Tessin;

/// <summary>Explains the board on the first visit.</summary>
public sealed class TutorialGrowthController : GuideController
{
    private protected override bool IsDue => GetCheckPoint() == CheckPoint.Type.Start;

    public CheckPoint.Type GetCheckPoint() => tutorialStateController.GetCheckPointByKind(Kind.Type.Growth);

    public void Initialize()
    {
        if (IsTutorial) StartTask(StartGuideStory());
    }

    IEnumerator StartGuideStory()
    {
        yield return Tell("GrowthGuide");
        yield return Proceed(Kind.Type.Growth, KPITrackTarget.Target.SubTutorial.GrowthBoard);
    }
}
