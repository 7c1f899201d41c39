/*
 * Friendships and petitions are kept as rows that name one player as owner and another as the
 * other side. Send stores one Petition from the caller to a target, and Cancel, Refuse or
 * MakeFriends deletes it again. Approve runs the checks in Target and DemandRoom, then hands over
 * to MakeFriends, which swaps the petitions for two Friendship rows, one for each player. Remove
 * therefore deletes both rows, and the lookups elsewhere may ask about a single direction.
 */
using static Tessin.Server.Demands;
using Codes = Tessin.UserFriendPetitionSendAPIRequest.ErrorCods;

namespace Tessin.Server;

/// <summary>Friends and friend requests.</summary>
static class Friends
{
    /// <summary>
    /// Recommend reads twice this number, 40 rows, because players who already have some
    /// relationship to the caller are dropped after the query. If more than 20 of the 40 are
    /// dropped, the answer is shorter than 20.
    /// </summary>
    const int mostRecommended = 20;
    const string noPetition = UserFriendPetitionCancelAPIRequest.ErrorCods.PetitionNotFound;

    public static void Map(Routes routes)
    {
        routes.Get("/users/alias/{alias}", Search);
        routes.Get("/users/@me/friends", List);
        routes.Get("/users/@me/friends/recommendations", Recommend);
        routes.Get("/users/@me/friends/petitions", ListPetitions);
        routes.Post("/users/@me/friends/petitions/{user}/send", Send);
        routes.Post("/users/@me/friends/petitions/{user}/cancel", Cancel);
        routes.Post("/users/@me/friends/petitions/{user}/approve", Approve);
        routes.Post("/users/@me/friends/petitions/refuse", Refuse);
        routes.Post("/users/@me/friends/{friend}/remove", Remove);
    }

    /// <summary>
    /// Finds a player by alias. NPCs count as not found, and a real player stays hidden until the
    /// starter tutorial is over; made-up players skip that test.
    /// </summary>
    static UserSearchAPIFormat Search(PlayerCall call)
    {
        var found = call.Db.First<Player>("AliasId = ? AND NOT IsNPC", call.Text("alias")).OrRefuse(UserSearchAPIRequest.ErrorCods.UserNotFound);
        Demand(found.IsMadeUp || Tutorials.IsOver(call.Db, found.Id, UserTutorialStatuses.Kind.Type.Starter), UserSearchAPIRequest.ErrorCods.TutorialStarterNotFinished);
        return new() { otherUser = Others.Show(call, found) };
    }

    static UserFriendsAPIFormat List(PlayerCall call)
    {
        // Runs before the rows are read, so that friendships it settles already appear in this
        // answer.
        Neighbours.AnswerPetitions(call);
        return new()
        {
            userFriends = [.. call.Mine<Friendship>().Select(friend => new UserFriend
            {
                Id = friend.Id,
                FriendUserId = friend.FriendId,
                FormedTime = friend.Since,
                OtherUser = Show(call, friend.FriendId),
            })],
        };
    }

    static UserFriendPetitionListAPIFormat ListPetitions(PlayerCall call)
    {
        Neighbours.AnswerPetitions(call);
        var sent = call.Choice<UserFriendPetitionListAPIRequest.PetitionKind>("petitionKind") == UserFriendPetitionListAPIRequest.PetitionKind.Sent;
        // The caller is UserId in petitions sent and TargetId in petitions received, so the other
        // player comes from the opposite column in each case.
        var petitions = sent ? call.Mine<Petition>() : call.Db.Where<Petition>("TargetId = ? ORDER BY Id", call.Player.Id);
        return new() { userFriendPetitions = [.. petitions.Select(petition => Describe(petition, sent ? petition.TargetId : petition.UserId))] };

        UserFriendPetition Describe(Petition petition, long otherId) => new()
        {
            Id = petition.Id,
            PetitionedUserId = otherId,
            PetitionedTime = petition.Time,
            OtherUser = Show(call, otherId),
        };
    }

    /// <summary>
    /// The row behind userId must still exist, since a missing player is not handled here.
    /// </summary>
    static OtherUser Show(PlayerCall call, long userId) => Others.Show(call, call.Db.Find<Player>(userId)!);

    /// <summary>Strangers of about the same rank.</summary>
    static UserFriendRecommendListAPIFormat Recommend(PlayerCall call) => new()
    {
        otherUsers = [.. call.Db.Where<Player>($"Id != ? AND {Others.ArePlaying} ORDER BY ABS(Exp - ?) LIMIT ?", call.Player.Id, call.Player.Exp, mostRecommended * 2)
            .Where(other => Others.RelationshipTo(call, other.Id) == Users.Relationship.Type.Other)
            .Take(mostRecommended).Select(other => Others.Show(call, other))],
    };

    /// <summary>
    /// Shared by Send and Approve: turns the user in the route into a player who can still become a
    /// friend. Looking at the caller's own Friendship row is enough, because MakeFriends adds both
    /// sides and Remove deletes both.
    /// </summary>
    static Player Target(PlayerCall call)
    {
        var target = call.Db.First<Player>("Id = ? AND NOT IsNPC", call.Number("user")).OrRefuse(Codes.TargetUserNotFound);
        // The caller's own id gets the same answer as an unknown player.
        Demand(target.Id != call.Player.Id, Codes.TargetUserNotFound);
        Demand(Find(call.Db, call.Player.Id, target.Id) is null, Codes.AlreadyFriend);
        return target;
    }

    /// <summary>
    /// The caller is checked first, so when both lists are full the caller hears about their own
    /// limit.
    /// </summary>
    static void DemandRoom(PlayerCall call, Player target)
    {
        Demand(!IsFull(call, call.Player), Codes.UserFriendLimitExceeded);
        Demand(!IsFull(call, target), Codes.TargetUserFriendLimitExceeded);
    }

    /// <summary>Neighbours know everybody.</summary>
    public static bool IsFull(Call call, Player player) =>
        !player.IsMadeUp && call.Db.Count<Friendship>("UserId = ?", player.Id) >= player.RankIn(call.Master).MaxFriend;

    /// <summary>
    /// The order of the checks decides which error code is reported when several limits are reached
    /// at once.
    /// </summary>
    static UserFriendPetitionSendAPIFormat Send(PlayerCall call)
    {
        var target = Target(call);
        // Looks in one direction. A petition from the target to the caller does not prevent
        // sending; MakeFriends later clears both.
        Demand(Petition.Find(call.Db, call.Player.Id, target.Id) is null, Codes.PetitionAlreadySent);
        DemandRoom(call, target);
        var (sent, rank) = (call.Db.Count<Petition>("UserId = ?", call.Player.Id), call.Player.RankIn(call.Master));
        // The new petition is not in the count yet, hence the strict comparison: with a limit of
        // 10, nine sent petitions let a tenth through. The next check adds sent petitions to
        // friends: with room for 30 friends, 25 friends and 4 petitions pass, 25 and 5 do not.
        Demand(sent < rank.MaxSentPetition, Codes.UserFriendPetitionSentLimitExceeded);
        // All of them may be accepted.
        Demand(call.Db.Count<Friendship>("UserId = ?", call.Player.Id) + sent < rank.MaxFriend, Codes.UserFriendPetitionLimitExceeded);
        // Made-up players have no limit on petitions received.
        Demand(target.IsMadeUp || call.Db.Count<Petition>("TargetId = ?", target.Id) < target.RankIn(call.Master).MaxReceivedPetition,
            Codes.TargetUserFriendPetitionReceivedLimitExceeded);
        Tallies.Note(call, Mission.Kind.FriendSentCount);
        return new() { userFriendPetitionId = call.Db.Add(new Petition { UserId = call.Player.Id, TargetId = target.Id, Time = call.Now }).Id };
    }

    static UserFriendPetitionSendAPIFormat Cancel(PlayerCall call)
    {
        // Searches with the caller as sender, so nobody can cancel a petition that another player
        // sent.
        var petition = Petition.Find(call.Db, call.Player.Id, call.Number("user")).OrRefuse(noPetition);
        call.Db.Delete(petition);
        return new() { userFriendPetitionId = petition.Id };
    }

    static UserFriendPetitionApproveAPIFormat Approve(PlayerCall call)
    {
        var target = Target(call);
        // The roles are turned round here: the player in the route sent the petition and the
        // caller received it. Without this check a caller could befriend anyone unasked.
        Demand(Petition.Find(call.Db, target.Id, call.Player.Id) != null, noPetition);
        // Checked again although Send did so, because both lists may have grown since then.
        DemandRoom(call, target);
        return MakeFriends(call, call.Player, target);
    }

    /// <summary>Settles the requests that they had sent each other.</summary>
    public static UserFriendPetitionApproveAPIFormat MakeFriends(Call call, Player one, Player other)
    {
        // Either direction may be missing, and OfType drops the nulls, so the list holds zero, one
        // or two petitions.
        var petitions = new[] { Petition.Find(call.Db, one.Id, other.Id), Petition.Find(call.Db, other.Id, one.Id) }.OfType<Petition>().ToList();
        petitions.ForEach(petition => call.Db.Delete(petition));
        // The row of the other player is added separately; the id in the answer belongs to the row
        // of the first player, which is the one that player can pass to Remove.
        call.Db.Add(new Friendship { UserId = other.Id, FriendId = one.Id, Since = call.Now });
        return new()
        {
            userFriendId = call.Db.Add(new Friendship { UserId = one.Id, FriendId = other.Id, Since = call.Now }).Id,
            userFriendPetitionIds = [.. petitions.Select(petition => petition.Id)],
        };
    }

    static UserFriendPetitionRefuseAPIFormat Refuse(PlayerCall call)
    {
        var users = call.Numbers("userIds");
        Demand(users.Count > 0);
        // Users are handled in the order given, each with its own result. An id given twice is
        // first Refused, then Skipped, as its petition is gone by then.
        return new() { results = [.. users.Select(Refuse)] };

        UserFriendPetitionRefuseAPIFormat.Result Refuse(long userId)
        {
            if (Petition.Find(call.Db, userId, call.Player.Id) is not { } petition) return new() { status = "Skipped", reason = noPetition, userId = userId };
            call.Db.Delete(petition);
            return new() { status = "Refused", userId = userId };
        }
    }

    static UserFriendRemoveAPIFormat Remove(PlayerCall call)
    {
        // The route carries the id of a Friendship row, not of a player. The test on UserId keeps
        // callers away from rows of others.
        var friend = call.Db.First<Friendship>("Id = ? AND UserId = ?", call.Number("friend"), call.Player.Id).OrRefuse(UserFriendRemoveAPIRequest.ErrorCods.FriendNotFound);
        call.Db.Delete(friend);
        // Takes the caller off the other player's list too.
        if (Find(call.Db, friend.FriendId, call.Player.Id) is { } returned) call.Db.Delete(returned);
        return new() { userFriendId = friend.Id };
    }

    /// <summary>
    /// Tests one direction: whether friendId is on the list of userId.
    /// </summary>
    public static Friendship? Find(Database db, long userId, long friendId) => db.First<Friendship>("UserId = ? AND FriendId = ?", userId, friendId);
}

/// <summary>One side of a friendship; the other player has a row as well.</summary>
sealed class Friendship : KeyedEntity
{
    public long UserId { get; set; }
    public long FriendId { get; set; }
    public DateTime Since { get; set; }
}

/// <summary>
/// An open request from UserId to TargetId. Its row exists only while the request is unanswered.
/// </summary>
sealed class Petition : KeyedEntity
{
    public long UserId { get; set; }
    public long TargetId { get; set; }
    public DateTime Time { get; set; }

    public static Petition? Find(Database db, long userId, long targetId) => db.First<Petition>("UserId = ? AND TargetId = ?", userId, targetId);
}
