namespace Tessin;

// What the world's designers decide and only the server deals out. The other tables are the rows that travel as they are.

/// <summary>The enemies of a stage, ready to be sent, and what they may leave behind.</summary>
[CamelCaseKeys]
public sealed class StageBattle
{
    public long QuestStageId { get; set; }
    public List<FixedQuestStageWave> Waves { get; set; } = [];
    public List<StageDrop> Drops { get; set; } = [];
}

[CamelCaseKeys]
public sealed class StageDrop
{
    public int WaveNo { get; set; }
    /// <summary>Of the enemy, from 1.</summary>
    public int Position { get; set; }
    /// <summary>Out of 10000.</summary>
    public int Rate { get; set; }
    public DropItem Drop { get; set; } = new();
}

/// <summary>A draw as its screen shows it, and the cards in it.</summary>
[CamelCaseKeys]
public sealed class GachaOffer
{
    public GachaRelatedInfo Info { get; set; } = new();
    public List<GachaChance> Chances { get; set; } = [];
    public List<GachaBonus> Bonuses { get; set; } = [];
}

/// <summary>Chances are weights against the other cards of the same draw.</summary>
[CamelCaseKeys]
public sealed class GachaChance
{
    public long GachaId { get; set; }
    public long CharacterCardId { get; set; }
    public int Weight { get; set; }
    /// <summary>For the last card of a draw of ten, and for the last step.</summary>
    public int LastWeight { get; set; }
}

/// <summary>What a step of a draw gives besides the cards.</summary>
[CamelCaseKeys]
public sealed class GachaBonus
{
    public long GachaId { get; set; }
    public int GachaStep { get; set; }
    public Reward Reward { get; set; } = new();
}

[CamelCaseKeys]
public sealed class ExchangeOffer
{
    public long ExchangeShopId { get; set; }
    public ExchangeShopItem Item { get; set; } = new();
}

/// <summary>What a new account owns. A card with a frame stands in the first team.</summary>
[CamelCaseKeys]
public sealed class StartingGift
{
    public Reward Reward { get; set; } = new();
    public int TeamFrame { get; set; }
    /// <summary>True: waits in the present box instead.</summary>
    public bool IsPresent { get; set; }
    /// <summary>That it waits there; 0 for ever.</summary>
    public int Days { get; set; }
    public string? Message { get; set; }
}

/// <summary>A made-up player of the neighbourhood: supporter, friend, rival, name in the rankings.</summary>
[CamelCaseKeys]
public sealed class Neighbour
{
    public long Id { get; set; }
    public string Nickname { get; set; } = "";
    public string GreetingMessage { get; set; } = "";
    public int Rank { get; set; }
    /// <summary>To a new player: a name of `Users.Relationship.Type`.</summary>
    public string Relationship { get; set; } = "";
    public long PvpPoint { get; set; }
    /// <summary>A machine's team rather than a player's.</summary>
    public bool IsNPC { get; set; }
    /// <summary>Team by main card, leader first.</summary>
    public List<long> CardIds { get; set; } = [];
    public int CardLevel { get; set; }
    public int LoveLevel { get; set; }
    public int MinutesSinceAccess { get; set; }
}
