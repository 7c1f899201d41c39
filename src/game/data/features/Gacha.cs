/*
 * Holds the data of draws: what the screen offers, the chances, the cards drawn and the player's
 * progress. GachaRelatedInfo gathers one draw's parts and works out from the player's completed
 * steps which step is next and which deals belong to it. Kinds arrive as text and are parsed when
 * their properties are read, so an unknown one shows up only then. After a draw, each GachaResult
 * names the card and tells whether it was new or converted into an item.
 */
namespace Tessin;

/// <summary>A draw with everything that its screen shows.</summary>
public sealed class GachaRelatedInfo
{
    public GachaCurrentUserInfo currentUserInfo = new();
    public GachaInfo gachaInfo = new();
    public List<GachaDealInfo> gachaDealInfos = [];
    public List<GachaAppearanceInfo> gachaAppearanceInfos = [];
    public List<GachaAppearanceSpecialInfo> gachaAppearanceSpecialInfos = [];
    /// <summary>Shown instead when nothing is featured.</summary>
    public List<GachaAppearanceSpecialInfo> gachaAppearanceDefaultHighestRarityInfos = [];
    public List<GachaBonusItemInfo> gachaBonusItemInfos = [];

    /// <summary>
    /// The player's count is of completed steps, so after two the current step is 3. The other
    /// kinds stay at 1, the step their deals carry.
    /// </summary>
    public int CurrentGachaStep => gachaInfo.GachaKindType == GachaInfo.GachaKind.StepUp ? currentUserInfo.gachaStep + 1 : 1;
    /// <summary>
    /// Only the deals are narrowed to the current step; the other lists stay as they came, and
    /// their readers must look at gachaStep themselves.
    /// </summary>
    public List<GachaDealInfo> CurrentGachaDealInfos => gachaDealInfos.Filter(deal => deal.gachaStep == CurrentGachaStep);
}

public sealed class GachaCurrentUserInfo
{
    /// <summary>Steps completed.</summary>
    public int gachaStep;
}

public sealed class GachaInfo : KeyedEntity
{
    /// <summary>
    /// Only StepUp changes how CurrentGachaStep counts.
    /// </summary>
    public enum GachaKind { Normal, Ticket, StepUp, Tutorial }

    public string gachaKind = "";
    public string name = "";
    /// <summary>One description a line, shown in turn.</summary>
    public string? shortDescription;
    public int gachaStepMax;
    public int displayOrder;
    /// <summary>
    /// A span rather than a moment, unlike openTime.
    /// </summary>
    public long closeRemainingSeconds;
    public string? bannerAliasId;
    /// <summary>
    /// BannerImages files an image under its alias and the MD5 digest of its bytes, so alias and
    /// hash are needed together to find it.
    /// </summary>
    public string? bannerHash;
    /// <summary>Of the page on the game server that explains the draw.</summary>
    public string? descriptionUrlPath;
    public string openTime = "";

    /// <summary>
    /// The text field is what is stored; reading parses it and setting writes it back as text.
    /// </summary>
    public DateTime OpenTime { get => Parse(openTime); set => openTime = Parse(value); }
    public GachaKind GachaKindType => Enum<GachaKind>.Parse(gachaKind, true);
    /// <summary>
    /// Null gives an empty list, but an empty text gives one empty entry, because Split returns at
    /// least one part.
    /// </summary>
    public List<string> ShortDescriptions => shortDescription is null ? [] : [.. shortDescription.Split('\n')];
}

/// <summary>One way to pay for a draw.</summary>
public sealed class GachaDealInfo
{
    public enum GachaPaymentKind
    {
        Ticket = 0,
        /// <summary>Paid and free coins together.</summary>
        AnyCoin = 1,
        PaidCoin = 2,
        FreeCoin = 3,
    }

    public long id;
    /// <summary>1 for a draw without steps.</summary>
    public int gachaStep;
    public string name = "";
    public string? paymentKind;
    /// <summary>The ticket item.</summary>
    public long paymentId;
    public int paymentCount;
    public int drawCount;
    public int dealLimit;
    public int currentDealCount;

    /// <summary>
    /// A missing or unknown text throws here with the raw text in the message, instead of passing
    /// for Ticket, the enum's zero.
    /// </summary>
    public GachaPaymentKind PaymentKind => Enum<GachaPaymentKind>.ParseOption(paymentKind, true)
        .GetOrException(new InvalidOperationException("unknown payment kind. " + paymentKind));

    /// <summary>
    /// The last arm can be reached although PaymentKind has already parsed the text: parsing lets
    /// numbers through, so "7" becomes a value without a name and throws here.
    /// </summary>
    public string PaymentKindName => PaymentKind switch
    {
        GachaPaymentKind.Ticket => "チケット",
        GachaPaymentKind.AnyCoin => "想聖石",
        GachaPaymentKind.PaidCoin => "有償想聖石",
        GachaPaymentKind.FreeCoin => "無償想聖石",
        _ => throw new InvalidOperationException("PaymentKind not found. " + paymentKind),
    };
}

public sealed class GachaAppearanceInfo
{
    public int gachaStep;
    public int gachaStepRound;
    public string? appearableKind;
}

/// <summary>A featured card.</summary>
public sealed class GachaAppearanceSpecialInfo
{
    public int gachaStep;
    public string? specialKind;
    public GachaCharacterCardInfo characterCardIdWithSetting = new();
    public long closeRemainingSeconds;
}

public sealed class GachaBonusItemInfo
{
    public int gachaStep;
    public string rewardKind = "";
    public long rewardId;
}

/// <summary>The chances in one round of a draw's steps.</summary>
public sealed class GachaStepRoundAppearance
{
    public List<GachaRarityAppearableRate> rarityAppearableRates = [];
    public List<GachaCharacterCardAppearableRate> characterCardAppearableRates = [];
}

public sealed class GachaRarityAppearableRate
{
    public int rarity;
    /// <summary>Without the sign.</summary>
    public string percent = "";
}

public sealed class GachaCharacterCardAppearableRate
{
    public int rarity;
    public long characterCardId;
    /// <summary>
    /// Kept as text, so it has to be parsed before any sum.
    /// </summary>
    public string percent = "";
}

public sealed class GachaCharacterCardInfo
{
    public long characterCardId;
    public GachaCharacterCardSetting setting = new();

    /// <summary>As the player will have it, perhaps without knowing its heroine yet.</summary>
    internal UserCharacterCard ToCard()
    {
        // The setting carries no skill levels, so they start at 1.
        var card = new UserCharacterCard
        {
            CharacterCardId = characterCardId, Level = setting.level, EvolutionStep = setting.evolutionStep,
            AwakeningStep = setting.awakeningStep, SkillLevel1 = 1, SkillLevel2 = 1, SkillLevel3 = 1
        };
        // Must follow the initializer, since the card's record is found by the CharacterCardId set
        // there.
        card.CharacterId = card.CharacterCard.CharacterId;
        // Carries only the heroine's id, as the player may not have her yet.
        card.userCharacter = new() { CharacterId = card.CharacterId };
        // Taken from the level set above, so that experience and level agree.
        card.Exp = card.CurrentLevel.Exp;
        return card;
    }
}

/// <summary>The state a card comes with.</summary>
public sealed class GachaCharacterCardSetting
{
    public int level;
    public int evolutionStep;
    public int awakeningStep;
}

/// <summary>One card drawn and what became of it.</summary>
public sealed class GachaResult
{
    public GachaCharacterCardInfo characterCardIdWithSetting = new();
    public UserCharacterCard? userCharacterCard;
    public UserCharacter? userCharacter;
    public UserCharacterCardStory? userCharacterCardStory;
    public UserCharacterPart? userCharacterPart;
    /// <summary>Null for a new card.</summary>
    public DrawnConvertedItem? drawnConvertedItem;
    public DrawnGachaBonusItem? drawnGachaBonusItem;

    /// <summary>
    /// Looked up anew on each read, and throws when the card isn't in the master data.
    /// </summary>
    internal CharacterCard Card => ApplicationComponentManager.Get<CharacterCards>().FindById(characterCardIdWithSetting.characterCardId).GetOrException();
    /// <summary>
    /// Rests on the converted item alone; the user records beside it play no part.
    /// </summary>
    internal bool IsNew => drawnConvertedItem == null;
}

/// <summary>What a card turned into that the player had already.</summary>
public sealed class DrawnConvertedItem
{
    public long itemId;
    public int count;
}

public sealed class DrawnGachaBonusItem
{
    public string rewardKind = "";
    public long rewardId;
    public int rewardCount;
}

/// <summary>
/// The player's progress in one draw. Unlike GachaCurrentUserInfo it names the user and the draw it
/// belongs to.
/// </summary>
public sealed class UserGachaStatus
{
    public long id;
    public long userId;
    public long gachaId;
    public int gachaStep;
    public string? lastDrawnTime;
}

/// <summary>
/// Counts by deal, where UserGachaStatus keeps the step for the draw as a whole.
/// </summary>
public sealed class UserGachaDealStatus
{
    public long id;
    public long userId;
    public long gachaId;
    public long gachaDealId;
    public int dealtCount;
    public string? lastDealtTime;
}
