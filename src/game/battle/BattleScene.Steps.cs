/*
 * Builds the table of states that carries a battle from loading to leaving the screen. Each wave
 * is loaded, then turns go round from Turn over Post to Judge until one side has fallen or a match
 * has lasted too long; the endings then part by kind of battle. States and events are tied
 * together by their strings alone, so a name changed in one place must change wherever it is used.
 * A state with Then goes on by itself, one with On waits for that event, and Branch picks the
 * first name when its condition holds.
 */
using Engine;
using static Tessin.UserTutorialStatuses;

namespace Tessin;

public sealed partial class BattleScene
{
    /// <summary>A match between players that takes longer than this ends in a draw.</summary>
    const int longestMatch = 100;

    static StateMachine Steps(SceneObject battle, BattleController driver, TutorialBattleController lessons)
    {
        var tutorial = battle.AddComponent<TutorialStateController>();
        return battle.AddComponent<StateMachine>().Define("Init", m =>
        {
            // Init is passed once in a battle, but Load again for each further wave, since
            // MoveWave leads back to it. A battle resumed with one side already fallen goes by
            // Decided straight to Judge, past the start of the wave.
            m.State("Init").Call(driver.InitializeBattle).Call(lessons.InitializeBattle).Then("Load")
                .State("Load").Run(driver.LoadCharactersAndField).On("CALLBACK", "Loaded")
                // A battle may have been left right after its deciding blow.
                .State("Loaded").Branch(() => driver.PlayersExterminated() || driver.EnemiesExterminated(), "Decided", "WaveStart")
                .State("Decided").Call(driver.PlayWaveBgm).Call(() => driver.ApplyEndLoading(0.3f)).Then("Judge")
                .State("WaveStart").Call(driver.PlayWaveBgm).Run(driver.DirectWaveStartTask).On("CALLBACK", "Turn");

            // Progress answers with one of two events: a skipped actor goes by Lost, an acting one
            // by Who, and both meet again at Post. When the auto mode changes during a choice, the
            // panel closes and OurTurn asks anew, so switching it on hands the same turn to Think.
            // An enemy's turn passes through the lessons in ordinary battles too, and waits there
            // for CALLBACK.
            m.State("Turn").Call(driver.Progress).On("DECIDE_ACTOR_TO_SKIP", "Lost").On("DECIDE_ACTOR_TO_ACTION", "Who")
                .State("Who").Branch(driver.CurrentActorMemberIsPlayer, "OurTurn", "TheirTurn")
                // Lessons aren't played by themselves.
                .State("OurTurn").Branch(() => driver.IsPlayerAuto() && !lessons.GetIsTutorial(), "Think", "Choose")
                .State("Choose").Call(driver.OpenSkillsView).Call(lessons.BeforePlayerAction).On("DECIDE_ACTION", "Chosen").On("CHANGE_AUTO_MODE", "AutoMode")
                .State("AutoMode").Call(driver.CloseSkillsView).Then("OurTurn")
                .State("Chosen").Call(lessons.DecideAction).Call(driver.CloseSkillsView).Then("Act")
                .State("TheirTurn").Call(lessons.BeforeEnemyAction).On("CALLBACK", "Think")
                .State("Think").Run(driver.ThinkAI).On("DECIDE_ACTION", "Act")
                .State("Act").Run(driver.ProcessAction).On("FINISH_ACTION", "Post")
                .State("Lost").Run(driver.ProcessEmptyAction).On("FINISH_ACTION", "Post")
                .State("Post").Run(driver.PostProcessAction).On("FINISH_POST_ACTION", "Fallen")
                .State("Fallen").Branch(driver.CanHurryOn, "Judge", "Deaths")
                .State("Deaths").Run(driver.ProcessTerminate).On("FINISH_TERMINATE", "Judge");

            // The players are looked at first, so if both sides fall in one turn it counts as a
            // defeat. The length of a match is asked only while both sides stand: at a count of 99
            // the next turn comes, at 100 the draw, but a side that falls at 100 still decides it.
            // In a lesson the players are revived and fight on, so it can't be lost.
            m.State("Judge").Branch(driver.PlayersExterminated, "Defeat", "Standing")
                .State("Standing").Branch(driver.EnemiesExterminated, "WaveWon", "Fighting")
                .State("Fighting").Branch(() => driver.GetBattleKind() == BattleController.BattleKind.Pvp && driver.GetCTBForwardedCount() >= longestMatch, "Draw", "Turn")
                .State("WaveWon").Branch(driver.ExistsNextWave, "NextWave", "Win")
                .State("NextWave").Run(driver.DirectPlayersWinAtWaveTask).On("CALLBACK", "MoveWave")
                .State("MoveWave").Call(driver.MoveNextWave).Call(driver.InitializeWave).Then("Load")
                .State("Defeat").Branch(lessons.GetIsTutorial, "StandUp", "Lose")
                .State("StandUp").Call(driver.RevivePlayers).Then("Turn");

            // Beaten names no tutorial because Defeat has already sent lessons to StandUp. A lost
            // match goes to Abandon like a drawn one; only a won match reaches CommitMatch.
            m.State("Win").Run(driver.DirectPlayersWinAtBattleTask).On("CALLBACK", "Won")
                .State("Lose").Run(driver.DirectPlayersLoseAtBattleTask).On("CALLBACK", "Beaten")
                .State("Draw").Run(driver.DirectDrawAtBattleTask).Then("Abandon")
                .State("Won").Branch(driver.GetBattleKind, (BattleController.BattleKind.QuestStage, "Commit"), (BattleController.BattleKind.Pvp, "CommitMatch"),
                    (BattleController.BattleKind.Tutorial, "LessonOver"))
                .State("Beaten").Branch(driver.GetBattleKind, (BattleController.BattleKind.QuestStage, "Continue"), (BattleController.BattleKind.Pvp, "Abandon"));

            // The result is shown only after the commit has called back. Sending the friend
            // request or declining it both end at Next. Whether the quest is still open is asked
            // after the player's choice, for another round as for the stage list; if it has closed
            // meanwhile, the popup leads to the top of the quests. The word handed to that popup
            // must be the event its state waits for.
            m.State("Commit").Call(driver.ExecuteCommit).On("CALLBACK", "Result")
                .State("Result").Call(driver.ShowQuestResult).On("FINISH_QUEST_REWARD_POPUP", "Friend")
                .State("Friend").Call(driver.ConfirmFriendRequest).On("FRIEND_REQUEST_SEND_OK", "Petition").On("FRIEND_REQUEST_SEND_CANCEL", "Next")
                .State("Petition").Call(driver.ExecuteFriendRequest).On("CALLBACK", "Next")
                .State("Next").Call(driver.ShowQuestResultNextButtons).On("TRANSITION_ONE_MORE_PLAY", "Again").On("TRANSITION_STAGE_SELECT", "Stages")
                .State("Again").Branch(driver.IsOpenQuest, "LeaveAgain", "Closed")
                .State("LeaveAgain").Call(driver.TransitionOneMorePlay)
                .State("Stages").Branch(driver.IsOpenQuest, "LeaveStages", "Closed")
                .State("LeaveStages").Call(driver.TransitionStageSelect)
                .State("Closed").Call(() => driver.ShowQuestClosedPopup("CLOSED")).On("CLOSED", "LeaveQuest")
                .State("LeaveQuest").Call(driver.TransitionQuestTop);

            // Declining gives the battle up, and from Abandoned a quest goes on to LeaveQuest.
            m.State("Continue").Call(driver.ConfirmContinue).On("CONTINUE_OK", "PayContinue").On("CONTINUE_CANCEL", "Abandon")
                .State("PayContinue").Call(driver.ExecuteContinue);

            m.State("CommitMatch").Call(driver.ExecuteCommit).On("CALLBACK", "MatchResult")
                .State("MatchResult").Call(driver.ShowPvpResult).On("FINISH_PVP_RESULT_POPUP", "LeaveMatch")
                .State("LeaveMatch").Call(driver.TransitionPvpTop);

            // A late turn must not be saved any more.
            m.Anywhere("ABANDON", "Abandon", endsTasks: true)
                .State("Abandon").Call(driver.ExecuteAbandon).On("CALLBACK", "Abandoned")
                .State("Abandoned").Branch(driver.GetBattleKind, (BattleController.BattleKind.QuestStage, "LeaveQuest"), (BattleController.BattleKind.Pvp, "LeaveMatch"));

            // Only a won tutorial comes here. After stage 1 the second part of the prologue
            // follows, after any other stage the third.
            m.State("LessonOver").Call(() =>
            {
                tutorial.StartPrologueStoryTransaction(lessons.GetStage() == BattleStage.Type.Stage1 ? PrologueStory.Type.Second : PrologueStory.Type.Third);
                driver.Leave(Screens.Story);
            });
        });
    }
}
