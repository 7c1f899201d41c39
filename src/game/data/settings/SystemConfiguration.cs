namespace Tessin;

/// What the server decides about prices, gauges, addresses and voices. It comes with the player's data.
[CamelCaseKeys]
public sealed class SystemConfiguration
{
    public int AdditionalBurstGaugeValueAtDefense { get; private set; }
    public int AdditionalBurstGaugeValueAtSkill1 { get; private set; }
    public int AdditionalBurstGaugeValueAtSkill2 { get; private set; }
    public int AdditionalBurstGaugeValueAtSkill3 { get; private set; }
    public int RecoverStaminaCoin { get; private set; }
    public int RecoverArenaTicketCoin { get; private set; }
    public int MaxNumOfUserAccessories { get; private set; }
    public long MainQuestTutorialQuestId { get; private set; }
    public long MainQuestTutorialQuestStageId1 { get; private set; }
    public long MainQuestTutorialQuestStageId2 { get; private set; }
    public long FriendPointCaseFriend { get; private set; }
    public long FriendPointCaseFollow { get; private set; }
    public long FriendPointCaseFollower { get; private set; }
    public long FriendPointCaseOther { get; private set; }
    public long ContinueCoin { get; private set; }
    public string NoticeUrl { get; private set; } = "";
    public List<HelpUrlFormat> HelpUrls { get; private set; } = [];
    public string DownloadResourceHostUrl { get; private set; } = "";
    public List<string> CharacterVoicePatterns { get; private set; } = [];
    public List<MonsterVoicePattern> MonsterVoicePatterns { get; private set; } = [];

    /// False while this version still waits for its release: screens then use the program's own loading pictures.
    public bool ApplicationVersionReleased { get; private set; }

    public int GetAdditionalBurstGaugeValue(int skillNo) => skillNo switch
    {
        1 => AdditionalBurstGaugeValueAtSkill1,
        2 => AdditionalBurstGaugeValueAtSkill2,
        _ => AdditionalBurstGaugeValueAtSkill3,
    };
}

/// The help page of a screen.
public sealed class HelpUrlFormat
{
    public string sceneName = "", url = "";
}

/// The voices that are fetched with a monster's model.
public sealed class MonsterVoicePattern
{
    public long modelId;
    public List<string> patterns = [];
}

public sealed class SystemConfigurations : FileDaoBase<SystemConfiguration>
{
    /// Screens show no more gold than this.
    public const int DisplayableGoldMax = 99999999;

    public override string FileName => "SystemConfigurations";
    public override bool Crypt => true;
}
