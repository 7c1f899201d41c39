/*
 * Stages the openings and endings of a battle and applies what the player sets for speed, auto
 * mode and the menu. In the openings, victory and defeat two clocks run side by side: the
 * cut-scene's end sends CALLBACK to the state machine, while the coroutine waits its own seconds
 * and shows the caption. The endings of a battle first set the speed to 1. ApplyOptions has to run
 * before the change handlers, which use the userOptions it fetches.
 */
using System.Collections;
using Engine;

namespace Tessin;

// Beginnings and ends, and what the player sets.
public sealed partial class BattleController
{
    /// <summary>
    /// Holds the speed from before the menu opened, until OnMenuClosed gives it back.
    /// </summary>
    int prevGameSpeed = 1;

    /// <summary>The scene's end leads on; the caption comes by its own time and outlives the step.</summary>
    public IEnumerator DirectWaveStartTask()
    {
        userUIController.SystemUIFadeOutNow();
        var wave = situation.CurrentWave;
        var boss = wave.ContainsBoss ? teamsController.Enemies.GetCharacterControllerByPosition(wave.BossNo) : null;
        // A boss who is already dead gets neither the boss film nor the boss caption; the wave
        // then opens like any other.
        var existsBoss = boss != null && boss.Member.IsAlive;
        var waitSeconds = 0.5f;
        if (existsBoss)
        {
            cutsceneController.PlayBattleStart(boss!, Begin);
            waitSeconds = 2;
        }
        else if (situation.CurrentWaveNo != 1 || GetCTBForwardedCount() != 0)
        {
            // A later wave, or a first wave whose turns have already moved on, shows only the
            // living. The fallen are hidden for the film and fade in again within 0.3 seconds when
            // it ends.
            var fallen = teamsController.Players.NotAliveCharacterControllers;
            foreach (var view in fallen) view.SetVisibility(false);
            cutsceneController.PlayWaveStart(teamsController.Players.AliveCharacterControllers, () =>
            {
                foreach (var view in fallen)
                {
                    view.SetVisibility(true);
                    view.Fade!.FadeIn(0.3f);
                }
                Begin();
            });
        }
        else
        {
            // Only a fresh first wave without a living boss comes here. Its caption waits longest,
            // 2.5 seconds.
            cutsceneController.PlayBattleStart(teamsController.Players.DrawMember(), Begin);
            waitSeconds = 2.5f;
        }
        // Before its film has come, the field would be seen from where the film doesn't show it.
        while (cutsceneController.IsFetching) yield return Wait.NextFrame;
        ApplyEndLoading(waitSeconds);
        yield return Wait.Seconds(waitSeconds);
        userUIController.SetWaveText(situation.CurrentWaveNo, situation.MaxWave);
        textEffectController.DirectWaveText(situation.CurrentWaveNo, situation.MaxWave, existsBoss);

        // Runs when the film ends, which may be before or after the caption's wait is over.
        void Begin()
        {
            fsm.Send("CALLBACK");
            userUIController.SystemUIFadeIn();
        }
    }

    public IEnumerator DirectPlayersWinAtWaveTask()
    {
        yield return Wait.Seconds(0.6);
        fsm.Send("CALLBACK");
    }

    public IEnumerator DirectPlayersWinAtBattleTask()
    {
        GameManager.Instance.ChangeGameSpeed(1);
        userUIController.SystemUIFadeOutNow();
        // The last enemy may have fallen to its own poison.
        var players = teamsController.Players;
        // The current actor is shown if it is a player's. If an enemy fell in its own turn, the
        // first living player takes the place, and failing that the first of the team, so the film
        // has somebody to show.
        var finisher = currentActor != null && CurrentMember.IsPlayer ? currentActor : players.AliveCharacterControllers.FirstOrDefault() ?? players.CharacterControllers[0];
        cutsceneController.PlayWinner(finisher, _ => fsm.Send("CALLBACK"));
        yield return Wait.Seconds(3);
        textEffectController.DirectWin();
    }

    public IEnumerator DirectPlayersLoseAtBattleTask()
    {
        GameManager.Instance.ChangeGameSpeed(1);
        userUIController.SystemUIFadeOutNow();
        var players = teamsController.Players.CharacterControllers;
        cutsceneController.PlayLoser(players[RandomUtils.Range(players.Count - 1)], _ => fsm.Send("CALLBACK"));
        // The caption comes one second into the film; the step itself ends with the film.
        yield return Wait.Seconds(1);
        textEffectController.DirectGameOver();
    }

    public IEnumerator DirectDrawAtBattleTask()
    {
        GameManager.Instance.ChangeGameSpeed(1);
        userUIController.SystemUIFadeOutNow();
        yield return textEffectController.DirectDraw();
        // With the 0.3 seconds of darkening this makes about 3.3 in all. No event is sent here, so
        // the end of the coroutine is the sign to go on.
        yield return Wait.Seconds(BattleCaptions.DrawSeconds);
    }

    // What the player sets

    void ApplyOptions()
    {
        userOptions = ApplicationComponentManager.Get<UserOptions>();
        var option = userOptions.Get();
        userUIController.SpeedUI.Set(option.battleSpeed);
        userUIController.AutoUI.Set(option.battleAutoMode);
        GameManager.Instance.ChangeGameSpeed(option.battleSpeed);
        isPlayerAuto = option.battleAutoMode;
    }

    public void OnChangedSpeedValue(int speed)
    {
        GameManager.Instance.ChangeGameSpeed(speed);
        // The new speed holds for this battle in any case, but it is stored only if the player
        // keeps speeds. Otherwise choosing 2 plays at 2 and stores 1.
        userOptions.ChangeBattleSpeed(userOptions.IsContinueBattleSpeed() ? speed : 1);
    }

    public void OnChangedAutoMode(bool isAuto)
    {
        isPlayerAuto = isAuto;
        // Stored as true only if auto mode is on and the player keeps it; this battle follows
        // isAuto alone.
        userOptions.ChangeBattleAutoMode(isAuto && userOptions.IsContinueBattleAutoMode());
        // Sent last, so a step that asks IsPlayerAuto gets the new answer.
        fsm.Send("CHANGE_AUTO_MODE");
    }

    public void OnMenuOpened()
    {
        // Has to be read before the speed becomes 0, or closing the menu would leave the battle
        // standing.
        prevGameSpeed = GameManager.Instance.GameSpeed;
        GameManager.Instance.ChangeGameSpeed(0);
        AudioManager.Instance.Pause();
    }

    /// <summary>A menu that the way out closes changes nothing any more.</summary>
    public void OnMenuClosed()
    {
        if (isLeaving) return;
        GameManager.Instance.ChangeGameSpeed(prevGameSpeed);
        AudioManager.Instance.UnPause();
    }
}
