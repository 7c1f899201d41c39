using System.Collections;
using static Tessin.UserTutorialStatuses;

namespace Tessin;

/// <summary>A step of the guide through the first quests. It stands on each of their screens until the player has come to its end.</summary>
public abstract class MainQuestGuideController : GuideController
{
    private protected override bool IsDue => GetCheckPoint() == CheckPoint.Type.Start;

    public CheckPoint.Type GetCheckPoint() => tutorialStateController.GetCheckPointByKind(Kind.Type.MainQuest);

    /// <summary>A closing word, wherever the player comes first after the battle.</summary>
    private protected IEnumerator Finish()
    {
        yield return Tell("QuestStageFinished");
        yield return Proceed(Kind.Type.MainQuest, KPITrackTarget.Target.SubTutorial.QuestFinish);
    }
}
