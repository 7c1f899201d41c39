using System.Collections;
using System.Numerics;
using Engine;

namespace Tessin;

/// <summary>Before the first battle: somebody to help, and off.</summary>
public sealed class TutorialQuestTeamSupporterSelectController : MainQuestGuideController
{
    /// <summary>From a helper's middle, where nothing stands that one should read.</summary>
    static readonly Vector2 aboveHead = new(-120, 240);

    internal Button supporterSelectButton = null!, sortieButton = null!, supporterUpdateButton = null!, supporterViewChangeButton = null!;
    internal QuestSortieConfirmController questSortieConfirmController = null!;
    internal QuestTeamSupporterSelectUIController questTeamSupporterSelectUIController = null!;
    internal QuestSupporterSelectController questSupporterSelectController = null!;
    internal TeamEditFormationController teamEditFormationController = null!;

    public void Initialize(QuestStage questStage, UserQuestStageProgresses progresses, SystemConfiguration systemConfiguration)
    {
        if (!IsTutorial || questStage.Id != systemConfiguration.MainQuestTutorialQuestStageId2) return;
        StartTask(progresses.IsCleared(questStage.Id) ? Finish() : StartTeamEditGuide());
    }

    IEnumerator StartTeamEditGuide()
    {
        yield return Tell("SupporterGuide", supporterSelectButton.Rect);
        while (teamEditFormationController.TopController == null) yield return Wait.NextFrame;
        if (!teamEditFormationController.IsSetTeamLeader())
        {
            // Nobody sets out without a leader: the player sees to that first.
            Navigator.CancelDisableAllButtons();
            yield break;
        }
        teamEditFormationController.TopController.ImageFlickController.HoldStill();
        questSupporterSelectController.OnHelperLoadedHandler = OnHelperLoaded;
        yield return LeadTo(supporterSelectButton);
    }

    /// <summary>The helpers' own cells came after the lock. Any of them will do, so the arrow stands over the head of their list.</summary>
    void OnHelperLoaded()
    {
        Navigator.CleanArrows();
        if (questSupporterSelectController.HelperControllers is [var first, ..]) Navigator.ShowArrow(first.SceneObject.RectTransform!, "UICamera", aboveHead);
        questSupporterSelectController.ReturnButton.Locked = true;
        questTeamSupporterSelectUIController.OnClickSupporterHandler = OnSupporterChosen;
        foreach (var button in (Button[])[questSupporterSelectController.SupporterFrameController.PlateButtonObject.GetComponent<Button>()!,
            supporterUpdateButton, supporterViewChangeButton]) button.Locked = false;
    }

    void OnSupporterChosen()
    {
        Navigator.CleanArrows();
        (questSortieConfirmController.ReturnButton.Locked, sortieButton.Locked) = (true, false);
        Navigator.ShowArrow(sortieButton.SceneObject.RectTransform!, "UICamera");
        questSortieConfirmController.OnClickSortieHandler = SetOut;
    }

    /// <summary>The first battle needs no stamina.</summary>
    void SetOut()
    {
        Navigator.CleanArrows();
        Navigator.CancelDisableAllButtons();
        KPIManager.Instance.SendEvent(KPITrackTarget.Target.SubTutorial.QuestStartStage1);
        questTeamSupporterSelectUIController.GoToBattle();
    }
}
