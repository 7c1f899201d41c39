namespace Tessin;

/// <summary>What the server decides about prices, gauges, addresses and voices. It comes with the player's data.</summary>
[CamelCaseKeys]
public sealed class SystemConfiguration
{
    public int AdditionalBurstGaugeValueAtDefense { get; init; }
    public int AdditionalBurstGaugeValueAtSkill1 { get; init; }
    public int AdditionalBurstGaugeValueAtSkill2 { get; init; }
    public int AdditionalBurstGaugeValueAtSkill3 { get; init; }
    public int RecoverStaminaCoin { get; init; }
    public int RecoverArenaTicketCoin { get; init; }
    public int MaxNumOfUserAccessories { get; init; }
    public long MainQuestTutorialQuestId { get; init; }
    public long MainQuestTutorialQuestStageId1 { get; init; }
    public long MainQuestTutorialQuestStageId2 { get; init; }
    public long FriendPointCaseFriend { get; init; }
    public long FriendPointCaseFollow { get; init; }
    public long FriendPointCaseFollower { get; init; }
    public long FriendPointCaseOther { get; init; }
    public long ContinueCoin { get; init; }
    public string NoticeUrl { get; init; } = "";
    public List<HelpUrlFormat> HelpUrls { get; init; } = [];
    /// <summary>The server adds it: the address of its asset host.</summary>
    public string DownloadResourceHostUrl { get; set; } = "";
    public List<string> CharacterVoicePatterns { get; init; } = [];
    public List<MonsterVoicePattern> MonsterVoicePatterns { get; init; } = [];

    /// <summary>False while this version still waits for its release: screens then use the program's own loading pictures.</summary>
    public bool ApplicationVersionReleased { get; init; }

    public int GetAdditionalBurstGaugeValue(int skillNo) => skillNo switch
    {
        1 => AdditionalBurstGaugeValueAtSkill1,
        2 => AdditionalBurstGaugeValueAtSkill2,
        _ => AdditionalBurstGaugeValueAtSkill3,
    };
}

/// <summary>The help page of a screen.</summary>
public sealed class HelpUrlFormat
{
    public string sceneName = "", url = "";
}

/// <summary>The voices that are fetched with a monster's model.</summary>
public sealed class MonsterVoicePattern
{
    public long modelId;
    public List<string> patterns = [];
}

public sealed class SystemConfigurations : FileDaoBase<SystemConfiguration>
{
    /// <summary>Screens show no more gold than this.</summary>
    public const int DisplayableGoldMax = 99999999;

    public override string FileName => "SystemConfigurations";
    public override bool Crypt => true;
}
