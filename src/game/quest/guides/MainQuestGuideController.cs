using System.Collections;
using Engine;
using static Tessin.UserTutorialStatuses;

namespace Tessin;

/// A step of the guide through the first quests. It stands on each of their screens until the player has come to its end.
public abstract class MainQuestGuideController : GuideController
{
    private protected override bool IsDue => GetCheckPoint() == CheckPoint.Type.Start;

    public CheckPoint.Type GetCheckPoint() => tutorialStateController.GetCheckPointByKind(Kind.Type.MainQuest);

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
}
