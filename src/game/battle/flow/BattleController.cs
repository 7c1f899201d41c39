using System.Collections;
using Engine;

namespace Tessin;

/// <summary>
/// Runs one battle: its steps, which the scene's state machine calls by name and which answer with events. The rules are
/// `BattleFlow`'s; what takes long runs on a worker of the battle's own, one job at a time, and the step that asked waits.
/// </summary>
public sealed partial class BattleController : VeskaBehaviour
{
    /// <summary>A tutorial battle is one that no server knows.</summary>
    public enum BattleKind { QuestStage = 1, Pvp, Tutorial }

    internal BattleSkillPlayer skillPlayer = null!;
    internal BattleFieldController fieldController = null!;
    internal BattleTeamsController teamsController = null!;
    internal BattleCutsceneController cutsceneController = null!;
    internal UserUIController userUIController = null!;
    internal BattleTextEffectController textEffectController = null!;
    internal StateMachine fsm = null!;
    internal BattleCharacterSnapshotController snapshotController = null!;
    internal BattleCameraController cameraController = null!;

    QuestStageTransactionService questTransactionService = null!;
    PvpTransactionService pvpTransactionService = null!;
    BattleSituations situations = null!;
    UserOptions userOptions = null!;
    BattleSituation situation = null!;
    PublishedQuestStageTransaction? questTransaction;
    PublishedPvpTransaction? pvpTransaction;
    BattleFlow flow = null!;
    ThreadManager? battleSubThread;

    BattleMember CurrentMember => currentActor!.Member;

    /// <summary>Takes up the battle that the last screen has stored. The picture stays covered until the first wave begins.</summary>
    public void InitializeBattle()
    {
        SceneTransitionManager.Instance.ApplyBeginLoading(LoadType.Normal, 0);
        (questTransactionService, pvpTransactionService) = (SceneComponentManager.Get<QuestStageTransactionService>(), SceneComponentManager.Get<PvpTransactionService>());
        situations = SceneComponentManager.Get<BattleSituations>();
        situation = situations.LoadOrException();
        questTransaction = SceneComponentManager.Get<PublishedQuestStageTransactions>().Load().OrNull();
        pvpTransaction = SceneComponentManager.Get<PublishedPvpTransactions>().Load().OrNull();
        ApplyOptions();
        BattleLog.Line = Log.Info;

        flow = new(situation, GetBattleKind() == BattleKind.Pvp, SceneComponentManager.Get<SkillSimulator>());
        flow.SetUp();
        battleSubThread = new(1, 10);
        battleSubThread.Initialize();
        teamsController.Initialize(situation.PlayerTeam, situation.CurrentWave.EnemyTeam);
        userUIController.TurnsUI.Initialize();
        userUIController.MenuUI.Initialize(situation, situation.Title);
    }

    public BattleKind GetBattleKind() => questTransaction != null ? BattleKind.QuestStage : pvpTransaction != null ? BattleKind.Pvp : BattleKind.Tutorial;

    public IEnumerator LoadCharactersAndField()
    {
        yield return CommonEffectResourcesManager.Instance.PreLoad();
        var (charactersLoaded, fieldLoaded) = (false, false);
        teamsController.LoadViewModels(() => charactersLoaded = true);
        fieldController.Load(situation.FieldId, situation.FieldSceneNum, () => fieldLoaded = true);
        while (!charactersLoaded || !fieldLoaded) yield return Wait.NextFrame;
        ApplyAllMembersStatusAndBadStatusAndIdleMotion();
        teamsController.Players.ToTerminated();
        teamsController.Enemies.ToTerminated();
        fsm.Send("CALLBACK");
    }

    public void ApplyAllMembersStatusAndBadStatusAndIdleMotion()
    {
        var (players, enemies) = (teamsController.Players, teamsController.Enemies);
        players.UpdateStatusUI();
        enemies.UpdateStatusUI();
        players.UpdateBadStatusEffect();
        enemies.UpdateBadStatusEffect();
        players.ApplyIdleMotion();
        enemies.ApplyIdleMotion();
    }

    public void ApplyEndLoading(float seconds) => SceneTransitionManager.Instance.ApplyEndLoading(seconds);

    // Waves

    public string GetCurrentWaveBgm() => situation.CurrentWave.BossBgmKey ?? situation.BgmKey;

    /// <summary>What plays already goes on, or nobody would hear more than its beginning.</summary>
    public void PlayWaveBgm()
    {
        if (!AudioManager.Instance.IsPlayingBGM(GetCurrentWaveBgm())) AudioManager.Instance.PlayExtraBGM(GetCurrentWaveBgm());
    }

    public bool ExistsNextWave() => situation.ExistsNextWave;
    public bool PlayersExterminated() => teamsController.Players.Exterminated;
    public bool EnemiesExterminated() => teamsController.Enemies.Exterminated;
    public int GetCTBForwardedCount() => situation.CTBQueue!.ForwardCount;

    public void MoveNextWave() => flow.StartNextWave();

    /// <summary>Brings in the next enemies, behind a dark picture.</summary>
    public void InitializeWave()
    {
        SceneTransitionManager.Instance.ApplyBeginLoading(LoadType.Simple, 0);
        teamsController.InitializeEnemies(situation.CurrentWave.EnemyTeam);
        userUIController.TurnsUI.Initialize();
    }

    protected override void OnDestroy()
    {
        BattleLog.Line = null;
        if (battleSubThread is { } worker)
        {
            worker.Finalize();
            // The last turn may be on its way to the disk.
            worker.Join();
        }
        var (game, audio) = (GameManager.LastInstance, AudioManager.LastInstance);
        if (game == null || audio == null) return;
        game.ChangeGameSpeed(1);
        audio.UnPause();
    }
}
