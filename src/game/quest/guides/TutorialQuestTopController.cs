/*
 * Narrows the town's map to the main quests while the guide is due, and tells the introduction
 * first if the guide's first stage isn't cleared yet.
 */
using System.Collections;
using Engine;

namespace Tessin;

/// <summary>On the town's map: only the main quests are open.</summary>
public sealed class TutorialQuestTopController : MainQuestGuideController
{
    internal Button mainQuestButton = null!;
    internal List<QuestTopRemainingTimeButtonController> questTopButtonsExcludeMainQuestButton = [];
    internal QuestTopEventBannerController questTopEventBannerController = null!;

    public void Initialize(UserQuestStageProgresses progresses, SystemConfiguration systemConfiguration)
    {
        if (!IsTutorial) return;
        // Must run after the buttons' Renewal, which sets IsLock from the quest's opening times
        // and could undo this lock.
        foreach (var button in questTopButtonsExcludeMainQuestButton) button.IsLock = true;
        // SetRecommendedBanner returns at once while the banner is inactive, so a later call
        // doesn't bring it back.
        questTopEventBannerController.SetActive(false);
        if (progresses.IsCleared(systemConfiguration.MainQuestTutorialQuestStageId1)) StartTask(LeadTo(mainQuestButton, fromBelow: true));
        else
        {
            KPIManager.Instance.SendEvent(KPITrackTarget.Target.SubTutorial.QuestStart);
            StartTask(StartGuideStory());
        }
    }

    IEnumerator StartGuideStory()
    {
        yield return Tell("QuestTopGuide", mainQuestButton.Rect);
        yield return LeadTo(mainQuestButton, fromBelow: true);
    }
}
