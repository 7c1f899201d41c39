using System.Collections;
using Engine;
using static Tessin.UserTutorialStatuses;
using Tutorial = Tessin.KPITrackTarget.Target.Tutorial;

namespace Tessin;

/// <summary>How far the player has come in the tutorials, for scenes that have steps of theirs. Only the server moves a player on.</summary>
public sealed class TutorialStateController : VeskaBehaviour
{
    UserTutorialStatuses Statuses => field ??= SceneComponentManager.Get<UserTutorialStatuses>();
    TutorialBattleTransactionService Battles => field ??= SceneComponentManager.Get<TutorialBattleTransactionService>();

    public CheckPoint.Type GetCheckPointByKind(Kind.Type kind) => Statuses.GetCheckPointByKind(kind);
    public CheckPoint.Type GetStarterCheckPoint() => GetCheckPointByKind(Kind.Type.Starter);

    /// <summary>Reports the point that the player has passed; the answer names the next one.</summary>
    public void ProceedCheckPoint(Kind.Type kind, Action? callback)
    {
        StartTask(Proceed());

        IEnumerator Proceed()
        {
            var (reached, done) = (GetCheckPointByKind(kind), false);
            new TutorialProgressAPIRequest(kind, reached)
            {
                OnSuccess = (_, answer) =>
                {
                    Statuses.InsertOrUpdate(answer.userTutorialStatus);
                    done = true;
                },
            }.Send(true);
            if (kind == Kind.Type.Starter && reached == CheckPoint.Type.Start) KPIManager.Instance.SendEvent(Tutorial.FinishPrologue3);
            while (!done) yield return Wait.NextFrame;
            callback?.Invoke();
        }
    }

    public void ProceedCheckPoint(Kind.Type kind, StateMachine fsm, string successEvent) => ProceedCheckPoint(kind, () => fsm.Send(successEvent));

    /// <summary>Lays a prologue ready for the story screen.</summary>
    public void StartPrologueStoryTransaction(PrologueStory.Type prologueStory)
    {
        if (prologueStory == PrologueStory.Type.Third) KPIManager.Instance.SendEvent(Tutorial.FinishBattle2);
        if (prologueStory == PrologueStory.Type.Second) KPIManager.Instance.SendEvent(Tutorial.FinishBattle1);
        Memory.Save(Keys.Story.CONTENTS_TYPE, StoryStateController.ContentsType.QuestStage);
        Memory.Save(Keys.Story.TUTORIAL_PROLOGUE_STORY, prologueStory);
    }

    /// <summary>Lays a battle of the tutorial ready for the battle screen.</summary>
    public void StartBattleTransaction(BattleStage.Type battleStage)
    {
        if (battleStage == BattleStage.Type.Stage2) KPIManager.Instance.SendEvent(Tutorial.FinishPrologue2);
        if (battleStage == BattleStage.Type.Stage1) KPIManager.Instance.SendEvent(Tutorial.FinishPrologue1);
        Memory.Save(Keys.Battle.TUTORIAL_BATTLE_STAGE, battleStage);
        Battles.Start(battleStage);
    }
}
