/*
 * Covers the friend list, recommendations, the petitions that lead to a friendship, and the
 * removal of a friend. A petition is sent, then cancelled, approved or refused, and these requests
 * address it by the other player's user id. Codes and their Japanese wordings sit in paired nested
 * classes with matching member names; what sending, approving and refusing have in common is
 * inherited from two abstract bases. Refusing takes several users at once and answers with a list
 * of results, each with its own user id and status.
 */
using static Tessin.APIRequest.APIRequestMethods;

namespace Tessin;

public sealed class UserFriendsAPIRequest() : AuthorizedGameAPIRequest<UserFriendsAPIFormat>(GET, "/users/@me/friends");

public sealed class UserFriendsAPIFormat
{
    public List<UserFriend> userFriends = [];
}

public sealed class UserFriendRecommendListAPIRequest()
    : AuthorizedGameAPIRequest<UserFriendRecommendListAPIFormat>(GET, "/users/@me/friends/recommendations");

public sealed class UserFriendRecommendListAPIFormat
{
    public List<OtherUser> otherUsers = [];
}

/// <summary>
/// The enum member's name goes straight into the query, as in petitionKind=Sent, so renaming a
/// member changes what the server receives.
/// </summary>
public sealed class UserFriendPetitionListAPIRequest(UserFriendPetitionListAPIRequest.PetitionKind kind)
    : AuthorizedGameAPIRequest<UserFriendPetitionListAPIFormat>(GET, $"/users/@me/friends/petitions?petitionKind={kind}")
{
    public enum PetitionKind { Sent, Received }
}

public sealed class UserFriendPetitionListAPIFormat
{
    public List<UserFriendPetition> userFriendPetitions = [];
}

/// <summary>The ways in which two players can't become friends, whoever asks. Each request adds its own.</summary>
public abstract class FriendshipErrorCods
{
    public const string TargetUserNotFound = "target_user_not_found";
    public const string AlreadyFriend = "already_friend";
    public const string UserFriendLimitExceeded = "user_friend_limit_exceeded";
    public const string TargetUserFriendLimitExceeded = "target_user_friend_limit_exceeded";
}

public abstract class FriendshipErrorWords
{
    public const string TargetUserNotFound = "相手が存在しません。";
    public const string AlreadyFriend = "既にフレンドになっています。";
    public const string UserFriendLimitExceeded = "自分のフレンド枠が限界です。";
    public const string TargetUserFriendLimitExceeded = "相手のフレンド枠が限界です。";
}

public sealed class UserFriendPetitionSendAPIRequest(long targetUserId)
    : AuthorizedGameAPIRequest<UserFriendPetitionSendAPIFormat>(POST, $"/users/@me/friends/petitions/{targetUserId}/send")
{
    /// <summary>
    /// Abstract rather than static because a static class can't inherit. The shared codes can then
    /// be reached as ErrorCods.AlreadyFriend, next to the ones declared here.
    /// </summary>
    public abstract class ErrorCods : FriendshipErrorCods
    {
        public const string PetitionAlreadySent = "petition_already_sent";
        public const string UserFriendPetitionLimitExceeded = "user_friend_petition_limit_exceeded";
        public const string UserFriendPetitionSentLimitExceeded = "user_friend_petition_sent_limit_exceeded";
        public const string TargetUserFriendPetitionReceivedLimitExceeded = "target_user_friend_petition_received_limit_exceeded";
    }

    public abstract class ErrorWords : FriendshipErrorWords
    {
        public const string PetitionAlreadySent = "既にフレンド申請済みです。";
        public const string UserFriendPetitionLimitExceeded = "自分のフレンド申請数が限界です。";
        /// <summary>
        /// Shares its wording with the limit above, so the text alone doesn't tell which of the two
        /// codes came back.
        /// </summary>
        public const string UserFriendPetitionSentLimitExceeded = "自分のフレンド申請数が限界です。";
        public const string TargetUserFriendPetitionReceivedLimitExceeded = "相手のフレンド申請数が限界です。";
    }
}

public sealed class UserFriendPetitionSendAPIFormat
{
    public long userFriendPetitionId;
}

/// <summary>
/// Reads its answer into the format of the send request, so what comes back is the petition's id.
/// </summary>
public sealed class UserFriendPetitionCancelAPIRequest(long targetUserId)
    : AuthorizedGameAPIRequest<UserFriendPetitionSendAPIFormat>(POST, $"/users/@me/friends/petitions/{targetUserId}/cancel")
{
    public static class ErrorCods
    {
        public const string PetitionNotFound = "petition_not_found";
    }

    public static class ErrorWords
    {
        public const string PetitionNotFound = "フレンド申請が存在しません。";
    }
}

public sealed class UserFriendPetitionApproveAPIRequest(long targetUserId)
    : AuthorizedGameAPIRequest<UserFriendPetitionApproveAPIFormat>(POST, $"/users/@me/friends/petitions/{targetUserId}/approve")
{
    public abstract class ErrorCods : FriendshipErrorCods
    {
        public const string PetitionNotFound = "petition_not_found";
    }

    public abstract class ErrorWords : FriendshipErrorWords
    {
        public const string PetitionNotFound = "フレンド申請が存在しません。";
    }
}

/// <summary>
/// The approval turns a petition into a friendship, so the answer holds both the new friend row's
/// id, which a later removal needs, and the ids of petitions to drop.
/// </summary>
public sealed class UserFriendPetitionApproveAPIFormat
{
    public long userFriendId;
    /// <summary>Every petition between the two players that the approval closed.</summary>
    public List<long> userFriendPetitionIds = [];
}

public sealed class UserFriendPetitionRefuseAPIRequest(List<long> userIdList)
    : AuthorizedGameAPIRequest<UserFriendPetitionRefuseAPIFormat>(POST, "/users/@me/friends/petitions/refuse")
{
    /// <summary>
    /// Refusing one player is a list of one: user 5 goes out as userIds[0]=5.
    /// </summary>
    public UserFriendPetitionRefuseAPIRequest(long userId) : this([userId]) { }

    internal override FormFields Parameters => [.. base.Parameters, .. FormFields.Each(userIdList, (id, i) => [($"userIds[{i}]", id)])];

    /// <summary>
    /// Takes over the approval's codes, and through them the friendship ones, without adding any.
    /// </summary>
    public abstract class ErrorCods : UserFriendPetitionApproveAPIRequest.ErrorCods;

    public abstract class ErrorWords : UserFriendPetitionApproveAPIRequest.ErrorWords
    {
        /// <summary>
        /// Hides the inherited wording only for code that names it through this class. Constants
        /// are bound at compile time, so the approval's and the base's text stay as they are.
        /// </summary>
        public new const string UserFriendLimitExceeded = "フレンド枠が限界です。";
    }
}

public sealed class UserFriendPetitionRefuseAPIFormat
{
    /// <summary>
    /// An entry may be Refused or Skipped, so check IsRefused for each user instead of taking a
    /// successful answer as a refusal of the whole list.
    /// </summary>
    public List<Result> results = [];

    public sealed class Result
    {
        public string status = "";
        public string? reason;
        public long userId;

        public string Status => status;
        public string? Reason => reason;
        public long UserId => userId;
        /// <summary>
        /// Worked out from status at each read, so it follows any change of status. The server's
        /// text has to name a member of ResultStatus.Type.
        /// </summary>
        public ResultStatus.Type StatusType => ResultStatus.GetType(status);
        public bool IsRefused => StatusType == ResultStatus.Type.Refused;
    }

    public static class ResultStatus
    {
        public enum Type { Refused, Skipped }

        public static Type GetType(string name) => Enum<Type>.Parse(name, true);
    }
}

/// <summary>Names the friend row, not the player.</summary>
public sealed class UserFriendRemoveAPIRequest(long targetUserFriendId)
    : AuthorizedGameAPIRequest<UserFriendRemoveAPIFormat>(POST, $"/users/@me/friends/{targetUserFriendId}/remove")
{
    public static class ErrorCods
    {
        public const string FriendNotFound = "friend_not_found";
    }

    public static class ErrorWords
    {
        public const string FriendNotFound = "フレンドが存在しません。";
    }
}

public sealed class UserFriendRemoveAPIFormat
{
    public long userFriendId;
}
