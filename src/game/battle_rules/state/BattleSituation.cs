namespace Tessin;

/// <summary>The whole state of one battle, saved after every action.</summary>
[CamelCaseKeys]
public class BattleSituation
{
    public long FieldId { get; private set; }
    public int FieldSceneNum { get; private set; }
    public string BgmKey { get; private set; }
    public string Title { get; private set; }
    public BattleTeam PlayerTeam { get; private set; }
    public List<BattleWave> Waves { get; private set; }
    /// <summary>From 1.</summary>
    public int CurrentWaveNo { get; private set; } = 1;
    public int ContinueCount { get; private set; }
    /// <summary>A continue was asked for and the server hasn't confirmed it yet.</summary>
    public bool ContinueProcessing { get; private set; }

    CTBQueue? ctbQueue;

    /// <summary>A quest stage. The supporter, if any, is the last of the players.</summary>
    public BattleSituation(long fieldId, string bgmKey, string title, List<UserTeamMember> players, List<FixedQuestStageWave> waves)
        : this(fieldId, 1, bgmKey, title, BattleTeam.CreateFrom(players, BattleMember.Type.Player), BattleWave.CreateFrom(waves)) { }

    /// <summary>A match against another player's team.</summary>
    public BattleSituation(long fieldId, int fieldSceneNum, string bgmKey, string title, List<UserTeamMember> players, List<UserTeamMember> rivals)
        : this(fieldId, fieldSceneNum, bgmKey, title, BattleTeam.CreateFrom(players, BattleMember.Type.Player), BattleWave.CreateFrom(rivals)) { }

    internal BattleSituation(long fieldId, int fieldSceneNum, string bgmKey, string title, BattleTeam players, List<BattleWave> waves)
    {
        FieldId = fieldId;
        FieldSceneNum = fieldSceneNum;
        BgmKey = bgmKey;
        Title = title;
        (PlayerTeam, Waves) = (players, waves);
    }

    /// <summary>None until the battle is first set up.</summary>
    public CTBQueue? CTBQueue => ctbQueue;
    public BattleWave CurrentWave => Waves[CurrentWaveNo - 1];
    public int MaxWave => Waves.Count;
    public bool ExistsNextWave => CurrentWaveNo < MaxWave;
    /// <summary>Those of every wave.</summary>
    public List<BattleMember> Enemies => [.. Waves.SelectMany(wave => wave.EnemyTeam.Members)];
    public List<BattleMember> TerminatedEnemies => BattleTeam.FilterNotAlives(Enemies);

    /// <summary>What the player's team has lost.</summary>
    public long TotalDamage => PlayerTeam.Members.Sum(member => member.TotalDamage);

    public void MoveNextWave() => CurrentWaveNo++;
    public void MarkContinueProcessing() => ContinueProcessing = true;
    public void CancelContinueProcessing() => ContinueProcessing = false;

    public void AddContinueCount()
    {
        ContinueCount++;
        ContinueProcessing = false;
    }

    public void ConnectCTBQueue(CTBQueue queue) => ctbQueue = queue;

    /// <summary>
    /// What a continue buys: everybody back at full health, ready and first in the queue. A battle saved in the
    /// turn of its defeat still holds the old entries; with both, a member would act twice a round.
    /// </summary>
    public void RevivePlayers()
    {
        foreach (var member in PlayerTeam.Members)
        {
            member.Revive(member.Performance.Hp);
            member.ResetSkillRecast();
            ctbQueue!.RemoveEntry(member);
            ctbQueue.AddEntry(member, 0);
        }
    }
}

/// <summary>One wave of enemies.</summary>
[CamelCaseKeys]
public class BattleWave
{
    public int WaveNo { get; set; }
    /// <summary>The boss's position, 0 for none.</summary>
    public int BossNo { get; set; }
    public string? BossBgmKey { get; set; }
    public BattleTeam EnemyTeam { get; private set; }

    public BattleWave(FixedQuestStageWave wave)
    {
        (WaveNo, BossNo, BossBgmKey) = (wave.WaveNo, wave.BossNo, wave.BossBgmKey);
        EnemyTeam = BattleTeam.CreateFrom(wave.Monsters);
    }

    public BattleWave(List<UserTeamMember> rivals)
    {
        WaveNo = 1;
        EnemyTeam = BattleTeam.CreateFrom(rivals, BattleMember.Type.Enemy);
    }

    internal BattleWave(int waveNo, BattleTeam enemies) => (WaveNo, EnemyTeam) = (waveNo, enemies);

    public static List<BattleWave> CreateFrom(List<FixedQuestStageWave> waves) => [.. waves.Select(wave => new BattleWave(wave))];
    public static List<BattleWave> CreateFrom(List<UserTeamMember> rivals) => [new BattleWave(rivals)];

    public bool ContainsBoss => BossNo > 0;
}

/// <summary>The battle in progress, kept so that it can be taken up again from the title screen.</summary>
public class BattleSituations : FileDaoBase<BattleSituation>
{
    public override string FileName => "BattleSituations";
    public override bool Crypt => true;
}
