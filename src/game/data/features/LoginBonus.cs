/*
 * Describes login campaigns and their daily rewards. A LoginBonus says when it runs, when its day
 * turns over and, by its kind, whether it gets a show. Each LoginBonusReward points to its
 * campaign by LoginBonusId, has its place there in ProgressNo and carries the heroine who presents
 * it. Kinds and statuses are stored as text and parsed on each read by the static classes beside
 * them.
 */
namespace Tessin;

/// <summary>A campaign that rewards logging in day by day.</summary>
public sealed class LoginBonus : KeyedEntity
{
    string openTime = "";
    string closeTime = "";

    public string Kind { get; set; } = "";
    /// <summary>Larger ones come first.</summary>
    public int DisplayOrder { get; set; }
    public string Name { get; set; } = "";
    public string Description { get; set; } = "";
    /// <summary>
    /// Stored as text: the getter parses it on each read and the setter turns the date back into
    /// text.
    /// </summary>
    public DateTime OpenTime { get => Parse(openTime); set => openTime = Parse(value); }
    public DateTime CloseTime { get => Parse(closeTime); set => closeTime = Parse(value); }
    // When the next day's bonus becomes available.
    public int DailyResetTimeHour { get; set; }
    /// <summary>
    /// Goes with the hour above; 4 and 30 together mean 4:30.
    /// </summary>
    public int DailyResetTimeMinutes { get; set; }
    public string? BannerAliasId { get; set; }
    public string? BannerHash { get; set; }
    public int RemarkableRewardProgressNo { get; set; }

    public LoginBonuses.Kind.Type KindType => LoginBonuses.Kind.GetType(Kind);
    /// <summary>Given without a show.</summary>
    public bool IsIgnoreKind => KindType > LoginBonuses.Kind.Type.Special;
}

public static class LoginBonuses
{
    public static class Kind
    {
        /// <summary>
        /// The order matters: IsIgnoreKind takes whatever stands after Special, now Unlockable and
        /// Silent, as given without a show. A new kind that needs a show must go before Special or
        /// change that test.
        /// </summary>
        public enum Type { Daily, Special, Unlockable, Silent }

        public static Type GetType(string? text) => Enum<Type>.Parse(text, true);
    }
}

/// <summary>One day of a campaign.</summary>
public sealed class LoginBonusReward : RewardEntity
{
    public long UserId { get; set; }
    public long LoginBonusId { get; set; }
    public int ProgressNo { get; set; }
    public LoginBonusCharacter Character { get; set; } = new();
    public string ReceivedStatus { get; set; } = "";

    /// <summary>
    /// IsReceived and IsReceiving both go through this, so a text that can't be parsed makes them
    /// throw rather than return false.
    /// </summary>
    public LoginBonusRewords.ReceivedStatus.Type ReceivedStatusType => LoginBonusRewords.ReceivedStatus.GetType(ReceivedStatus);
    public bool IsReceived => ReceivedStatusType == LoginBonusRewords.ReceivedStatus.Type.Received;
    /// <summary>
    /// True only for the reward of this login. One still to come has both this and IsReceived
    /// false.
    /// </summary>
    public bool IsReceiving => ReceivedStatusType == LoginBonusRewords.ReceivedStatus.Type.Receiving;

    /// <summary>The heroine who hands the reward over, what she wears, does and says.</summary>
    public sealed class LoginBonusCharacter
    {
        public long characterId;
        public int headClothNo;
        public int bodyClothNo;
        public string? voiceFile;
        public string? motionName;
        public string? eyesView;
        public string? eyes;
        public string? mouth;
        public string? eyePupil;
        public bool cheek;
        public bool tears;
        public string? serif;
    }
}

public static class LoginBonusRewords
{
    public static class ReceivedStatus
    {
        /// <summary>
        /// Received is the zero value, so a status left at its default would read as already handed
        /// over.
        /// </summary>
        public enum Type
        {
            Received = 0,
            /// <summary>Comes with this login.</summary>
            Receiving = 1,
            NotReceived = 2,
        }

        public static Type GetType(string? text) => Enum<Type>.Parse(text, true);
    }
}
