/*
 * Covers a stage battle from start to end: the start request opens a transaction, whose id the
 * continue, commit and abandon requests then carry. Two further requests ask for supporters before
 * a battle and for a stage's rankings. Field lists are built when the request is sent and spread
 * base.Parameters or base.QueryParameters first, because the retry token comes from there. Each
 * answer is decoded into the APIFormat class named in the request's base type. QuestClearRewards
 * turns the reward ids of an answer into master rows.
 */
using static Tessin.APIRequest.APIRequestMethods;

namespace Tessin;

/// <summary>Opens the battle of a stage and pays its stamina. A supporter's member row comes last in the team.</summary>
public sealed class QuestStageTransactionStartAPIRequest(
    int stamina, long questStageId, List<UserTeamMember> teamMembers, bool useHelper, Option<Users.Relationship.Type> relationship)
    : AuthorizedGameAPIRequest<QuestStageTransactionStartAPIFormat>(POST, $"/users/@me/quest_stages/{questStageId}/transaction/start")
{
    /// <summary>
    /// Matches the error text of a 400 answer, which OnBadRequest receives as its second argument.
    /// DefaultOnBadRequest has no case for it, so without a handler the player gets the unknown
    /// error dialog.
    /// </summary>
    public static class ErrorCods
    {
        public const string NotFound = "not_found";
    }

    /// <summary>
    /// A repeat after a lost connection carries the same token. The fields are built again from
    /// teamMembers, so the list must not change in between.
    /// </summary>
    public override bool UseRetry => true;

    internal override FormFields Parameters
    {
        // Sends every member, with a card or not, and the index in the field name ties each card
        // id to its member. The order of teamMembers therefore has to be kept.
        get
        {
            FormFields fields =
            [
                .. base.Parameters,
                .. FormFields.Each(teamMembers, (member, i) => [($"members[{i}]", member.Id), ($"mainCards[{i}]", member.MainUserCharacterCardId)]),
                ("stamina", stamina),
                ("useHelper", useHelper),
            ];
            // The relationship is read only when a supporter takes part, so a caller without one
            // may pass an empty option.
            if (useHelper) fields.Add(("relationship", relationship.Get()));
            return fields;
        }
    }
}

public sealed class QuestStageTransactionStartAPIFormat
{
    public User user = null!;
    public PublishedQuestStageTransaction transaction = null!;
    public UserQuestStageProgress progress = null!;
}

/// <summary>Pays coins to go on after a defeat.</summary>
public sealed class QuestStageTransactionContinueAPIRequest(long transactionId, long coin, long userCoin, int continueCount)
    : AuthorizedGameAPIRequest<QuestStageTransactionContinueAPIFormat>(POST, "/users/@me/quest_stages/transaction/continue")
{
    /// <summary>
    /// Goes into the signature along with the values. The continue and commit requests each have
    /// their own, so the two can't be exchanged.
    /// </summary>
    internal static string AesIV => Secrets.Current.QuestContinueIV;

    public override bool UseRetry => true;

    /// <summary>
    /// The signature is made from the same four values that travel as fields, and their order in
    /// Signature.Of is part of it. A value changed in one place must be changed in the other.
    /// </summary>
    internal override FormFields Parameters =>
    [
        .. base.Parameters,
        ("transactionId", transactionId),
        ("signature", Signature.Of(AesIV, transactionId, coin, userCoin, continueCount)),
        ("coin", coin),
        ("userCoin", userCoin),
        ("continueCount", continueCount),
    ];
}

public sealed class QuestStageTransactionContinueAPIFormat
{
    public User user = null!;
}

/// <summary>Reports a won battle. The supporter's signed data goes back as it came.</summary>
public sealed class QuestStageTransactionCommitAPIRequest(long transactionId, Option<string> signedData, long totalDamage, int totalTurns)
    : AuthorizedGameAPIRequest<QuestStageTransactionCommitAPIFormat>(POST, "/users/@me/quest_stages/transaction/commit")
{
    internal static string AesIV => Secrets.Current.QuestCommitIV;

    public static class ErrorCods
    {
        public const string NotFound = "not_found";
    }

    public override bool UseRetry => true;

    internal override FormFields Parameters
    {
        get
        {
            // Signature.Report supplies the report's fields as a whole, so totals aren't added
            // again here. signedData follows only when there is some; without a supporter's data
            // the field is left out, not sent empty.
            FormFields fields = [.. base.Parameters, .. Signature.Report(AesIV, transactionId, totalDamage, totalTurns)];
            signedData.Each(data => fields.Add(("signedData", data)));
            return fields;
        }
    }
}

public sealed class QuestStageTransactionCommitAPIFormat : QuestClearRewards
{
    public User user = null!;
    public List<UserCharacter> memberUserCharacters = [];
    public List<UserCharacter> gotUserCharacters = [];
    public List<UserCharacterPart> gotUserCharacterParts = [];
    public List<UserCharacterCard> gotUserCharacterCards = [];
    public List<UserCharacterCardStory> gotUserCharacterCardStories = [];
    public List<UserAccessory> gotUserAccessories = [];
    public List<UserItem> gotUserItems = [];
    public long questPoint;
    public string? completeRank;
    public long gold;
    public List<RewardDeliverResult> dropRewards = [];
    public UserQuestStageProgress progress = null!;
    public FriendRequestCondition? friendRequestCondition;

    /// <summary>
    /// The rank stays text until it is asked for, and Map converts it only when there is one.
    /// </summary>
    public Option<QuestStages.CompleteRank.Type> CompleteRankType => Option.Of(completeRank).Map(QuestStages.CompleteRank.GetType);
}

/// <summary>The clear rewards that an answer names by the ids of their master rows.</summary>
public abstract class QuestClearRewards
{
    public List<long> questStageCompleteRewardIds = [];
    /// <summary>0 for none.</summary>
    public long questLevelCompleteRewardId;

    /// <summary>
    /// Looks up every id anew on each read, keeping order and duplicates. The master rows must be
    /// loaded in the scene component by then.
    /// </summary>
    public List<QuestStageCompleteReward> QuestStageCompleteRewards
    {
        get
        {
            var rewards = SceneComponentManager.Get<QuestStageCompleteRewards>();
            return [.. questStageCompleteRewardIds.Select(id => rewards.FindById(id).Get())];
        }
    }

    /// <summary>
    /// The test for 0 comes before the lookup, since 0 stands for no reward and not for a row.
    /// </summary>
    public Option<QuestCompleteReward> QuestLevelCompleteReward => questLevelCompleteRewardId == 0
        ? new None<QuestCompleteReward>()
        : Option.Some(SceneComponentManager.Get<QuestCompleteRewards>().FindById(questLevelCompleteRewardId).Get());
}

/// <summary>
/// The answer type is Nothing, so no body is decoded and OnSuccess receives a null record.
/// </summary>
public sealed class QuestStageTransactionAbandonAPIRequest(long transactionId)
    : AuthorizedGameAPIRequest<Nothing>(POST, "/users/@me/quest_stages/transaction/abandon")
{
    internal override FormFields Parameters => [.. base.Parameters, ("transactionId", transactionId)];
}

/// <summary>The supporters offered for a team.</summary>
public sealed class QuestStageHelpersAPIRequest(List<UserTeamMember> teamMembers)
    : AuthorizedGameAPIRequest<QuestStageHelpersAPIFormat>(GET, "/users/@me/quest_stages/helpers/")
{
    internal override FormFields QueryParameters
    {
        get
        {
            // Members without a main card are dropped before numbering, which keeps the indices
            // free of gaps: if the second of three has no card, the third takes the second index.
            // It also keeps Get() below from meeting an empty option.
            var members = teamMembers.Where(m => m.MainUserCharacterCard.IsDefined).ToList();
            // averageLevel is the mean over the members kept: levels 10, 20 and 30 give 60 / 3 =
            // 20. A team without any main card sends 0 and skips the division.
            return
            [
                .. base.QueryParameters,
                .. FormFields.Each(members, (member, i) => [($"characterIds[{i}]", member.MainUserCharacterCard.Get().CharacterId)]),
                ("averageLevel", members.Count == 0 ? 0 : members.Sum(m => m.AverageLevel) / members.Count),
            ];
        }
    }
}

public sealed class QuestStageHelpersAPIFormat
{
    public List<OtherUser> helpers = [];
}

public sealed class QuestStageCompleteRankingsAPIRequest(long questStageId)
    : AuthorizedGameAPIRequest<QuestStageCompleteRankingsAPIFormat>(GET, $"/quest_stages/{questStageId}/complete_rankings");

public sealed class QuestStageCompleteRankingsAPIFormat
{
    public List<UserQuestStageCompleteRanking> userQuestStageCompleteRankings = [];
}
