namespace Tessin;

/// <summary>What the parts of the team's screen have in common.</summary>
public static class TeamEditConst
{
    /// <summary>Teams are numbered from 1.</summary>
    public const int TeamMax = 9;

    /// <summary>Raises a skill of cards up to three stars, and of those with more.</summary>
    public const long ItemIdMiniSkillStamp = 40001, ItemIdSkillStamp = 40002;

    /// <summary>So many things can be sold at once.</summary>
    public const int AccessorySellMax = 10;

    // On covered cards
    public const string UsingText = "使用中", UsingMainText = "メイン\n使用不可", UsingTeam1LeaderMainText = "選択不可", MaxText = "MAX";

    public const string OK_BUTTON = "はい", CANCEL_BUTTON = "いいえ";
    public const string TITLE_ALL_REMOVE = "すべてはずす", TITLE_ERROR_CONFIRM = "確認";
    public const string MESSAGE_ALL_REMOVE = "編成スナップをすべてはずします。\nよろしいですか？";
    public const string ERROR_REMOVE_TEAM1_LEADER = "チーム１リーダーの\nメインスナップは外せません。";
    public const string MESSAGE_STRENGTHEN_SNAP = "下記のアイテムを使用して\nスナップを強化します。";
    public const string MESSAGE_STRENGTHEN_SKILL = "下記のアイテムを使用して\nスキルLVを強化します。";
    public const string MESSAGE_AWAKE_SNAP = "下記のアイテムを使用して\nスナップを覚醒します。";
    public const string MESSAGE_ACCESSORY_ALL_REMOVE = "装備中のグッズをすべてはずします。\nよろしいですか？";

    public const string EVOLVE_BUTTON = "進化", AWAKE_BUTTON = "覚醒", ENHANCEMENT_BUTTON = "強化", LUMP_SUM_ENHANCEMENT_BUTTON = "一括強化";
    /// <summary>In place of these when the player can't pay.</summary>
    public const string SHORTAGE_COIN_BUTTON = "コイン不足";

    /// <summary>The screen's tabs.</summary>
    public enum Category { TeamEditFormation, Strengthen, Evolve, Awake, Goods }

    /// <summary>The frames of a team. `UserTeamMember.MemberNo` counts them from 1.</summary>
    public enum FrameType { Leader, Member1, Member2, Supporter, Max }

    /// <summary>The places for cards in a frame.</summary>
    public enum SnapFrameType { Main, Sub1, Sub2, Sub3, Max, NonSelected }

    /// <summary>What is strengthened.</summary>
    public enum StrengthenType { SnapExp, SkillLevel }

    /// <summary>What a list of goods is for.</summary>
    public enum AccessoryListType { Select, Sell }
}
