/*
 * Fetches and collects what the player is given: login bonuses, mission rewards and presents. The
 * listing requests are plain GETs, while the collecting ones POST the ids of the chosen rows.
 * Mission and present answers both extend ReceivedRows, so the same code can merge the changed
 * rows. A present answer also tells for each present how it went, as text that OneReceivedResult
 * turns into enum values on demand.
 */
using System.ComponentModel;
using static Tessin.APIRequest.APIRequestMethods;

namespace Tessin;

public sealed class LoginBonusReceiveAPIRequest()
    : AuthorizedGameAPIRequest<LoginBonusReceiveAPIFormat>(POST, "/users/@me/login_bonuses/receive");

public sealed class LoginBonusReceiveAPIFormat
{
    public User? user;
    public List<LoginBonusInfo> loginBonusInfos = [];

    public sealed class LoginBonusInfo
    {
        public LoginBonus loginBonus = null!;
        public UserLoginBonusProgress userLoginBonusProgress = null!;
        public List<LoginBonusReward> loginBonusRewards = [];
        public UserPresent? userPresent;
        public long friendPoint;
    }
}

public sealed class MissionSetInfosAPIRequest() : AuthorizedGameAPIRequest<MissionSetInfosAPIFormat>(GET, "/users/@me/missions");

public sealed class MissionSetInfosAPIFormat
{
    public List<MissionSetInfo> missionSetInfos = [];
}

public sealed class MissionRewardReceivedAPIRequest(List<UserMissionResult> targetResults)
    : AuthorizedGameAPIRequest<MissionRewardReceivedAPIFormat>(POST, "/users/@me/missions/receive_reward")
{
    /// <summary>
    /// Only the ids of the results are sent, numbered in list order. An empty list leaves just the
    /// base fields.
    /// </summary>
    internal override FormFields Parameters =>
        [.. base.Parameters, .. FormFields.Each(targetResults, (result, i) => [($"resultIds[{i}]", result.Id)])];
}

/// <summary>The player's rows that received rewards have added or changed.</summary>
public abstract class ReceivedRows
{
    public User? user;
    public List<UserCharacterCard> userCharacterCards = [];
    public List<UserCharacterCardStory> userCharacterCardStories = [];
    public List<UserCharacter> userCharacters = [];
    public List<UserCharacterPart> userCharacterParts = [];
    public List<UserItem> userItems = [];
    public List<UserAccessory> userAccessories = [];
    /// <summary>Null when the present box has not changed.</summary>
    public List<UserPresent>? userPresents = [];
}

public sealed class MissionRewardReceivedAPIFormat : ReceivedRows
{
    public List<UserMissionResult> userMissionResults = [];
}

public sealed class UserPresentListAPIRequest() : AuthorizedGameAPIRequest<UserPresentListAPIFormat>(GET, "/users/@me/presents");

public sealed class UserPresentListAPIFormat
{
    public List<UserPresent> userPresents = [];
}

public sealed class UserPresentReceiveApiRequest(List<long> userPresentIds, long goldStock, long freeCoinStock, long friendPointStock)
    : AuthorizedGameAPIRequest<UserPresentReceiveAPIFormat>(POST, "/users/@me/presents/receive")
{
    /// <summary>
    /// Besides the chosen ids, the request states the player's holdings of gold, free coins and
    /// friend points as the caller passed them in. Nothing here reads them afresh for a repeated
    /// send.
    /// </summary>
    internal override FormFields Parameters =>
    [
        .. base.Parameters,
        .. FormFields.Each(userPresentIds, (id, i) => [($"userPresentIds[{i}]", id)]),
        ("goldStock", goldStock),
        ("freeCoinStock", freeCoinStock),
        ("friendPointStock", friendPointStock),
    ];
}

public sealed class UserPresentReceiveAPIFormat : ReceivedRows
{
    public List<OneReceivedResult> results = [];

    public sealed class OneReceivedResult
    {
        /// <summary>
        /// Looked up by member name, so the names must equal the server's words letter for letter.
        /// Their order and numbers don't matter to the lookup.
        /// </summary>
        public enum Status { Received, Skipped }

        public enum Reason
        {
            Ok, WithCharacter, WithCharacterPart, WithCharacterCardStory, AwakeningItemConvertedFromCharacterCard,
            AwakeningItemConvertedFromCharacterPart, Ng, UserPresentExpired, UserAccessoriesFullStocked,
        }

        /// <summary>
        /// Status and reasons are kept as text, so a word unknown to the enums fails only when
        /// somebody asks for it, not while the answer is decoded.
        /// </summary>
        public string? status;
        public List<string> reasons = [];
        public UserPresent userPresent = null!;

        /// <summary>
        /// A missing status throws too, as null is not among the enum's names.
        /// </summary>
        public Status GetStatus() => ByName<Status>(status);

        /// <summary>
        /// Throws for an unknown name. ContainsReason calls this name by name and stops at a match:
        /// with "Ok" followed by an unknown word, asking for Ok gives true, while asking for Ng
        /// reaches the unknown word and throws.
        /// </summary>
        public static Reason GetReason(string name) => ByName<Reason>(name);

        /// <summary>Looks no further than the reason asked for.</summary>
        public bool ContainsReason(Reason reason) => reasons.Any(name => GetReason(name) == reason);

        // Numbers are no names, although the parser takes them.
        static T ByName<T>(string? name) where T : struct, Enum =>
            Enum.GetNames<T>().Contains(name) ? Enum.Parse<T>(name!) : throw new InvalidEnumArgumentException($"unsupported {typeof(T).Name}: {name}");
    }
}

public sealed class UserPresentReceivedHistoryAPIRequest()
    : AuthorizedGameAPIRequest<UserPresentReceivedHistoryAPIFormat>(GET, "/users/@me/presents/histories");

public sealed class UserPresentReceivedHistoryAPIFormat
{
    public List<UserPresentReceivedHistory> userPresentReceivedHistories = [];
}
