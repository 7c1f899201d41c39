/*
 * Covers how friendships begin, whom a player can borrow for a battle, and the limits that refuse
 * a petition. The tests act as the player who signed up last, since signing up also logs in. Time,
 * old visits and full lists are made by moving Now or writing rows, and the outcome is read from
 * the server's next answer or its refusal code.
 */
using Codes = Tessin.UserFriendPetitionSendAPIRequest.ErrorCods;

namespace Tessin.Server.Tests;

public class FriendTests : ServerTest
{
    [Fact]
    public void Neighbours_accept_after_a_while()
    {
        Device.SignUp("みお");
        var stranger = Device.Ask(new UserFriendRecommendListAPIRequest()).otherUsers[0];
        Device.Ask(new UserFriendPetitionSendAPIRequest(stranger.Id));
        Assert.False(IsFriend());
        // Nobody logs in as the stranger; the time that passes is enough for the petition to be
        // accepted.
        Now = Now.AddMinutes(15);
        Assert.True(IsFriend());
        Assert.Equal(Codes.AlreadyFriend, Device.Refused(new UserFriendPetitionSendAPIRequest(stranger.Id)));

        bool IsFriend() => Device.Ask(new UserFriendsAPIRequest()).userFriends.Exists(friend => friend.FriendUserId == stranger.Id);
    }

    [Fact]
    public void A_friend_can_always_be_borrowed()
    {
        Device.SignUp("みお");
        var friend = Device.Ask(new UserFriendsAPIRequest()).userFriends[0].FriendUserId;
        // The friend's visit is long past and 60 newer players follow, so a choice by latest visit
        // alone would leave her out.
        Alter($"UPDATE Player SET LastAccess = '2026-01-01 00:00:00' WHERE Id = {friend}");
        for (var i = 0; i < 60; i++) Device.Ask(new UsersCreateAPIRequest("はる"));
        var offered = Offer([]);
        // Also by a team that has the same heroine.
        Assert.Contains(friend, Offer([offered.Find(helper => helper.Id == friend)!.UserTeamMember]).Select(helper => helper.Id));

        List<OtherUser> Offer(List<UserTeamMember> team) => Device.Ask(new QuestStageHelpersAPIRequest(team)).helpers;
    }

    [Fact]
    public void Only_so_many_friends_and_petitions_are_allowed()
    {
        var (one, rank) = (SignUp("みお"), Master.All<PlayerRank>()[0]);
        // Signed up second, so the petitions below come from this player and go to the other.
        var own = SignUp("はる");
        Assert.Equal(Codes.TargetUserNotFound, Send(99999999));
        Fill("Petition", "TargetId", one, rank.MaxReceivedPetition);
        Assert.Equal(Codes.TargetUserFriendPetitionReceivedLimitExceeded, Send(one));
        // The petitions are still full here, so the limit of friends must be looked at first.
        Fill("Friendship", "UserId", one, rank.MaxFriend);
        Assert.Equal(Codes.TargetUserFriendLimitExceeded, Send(one));

        // Petitions may all be accepted.
        Alter("DELETE FROM Friendship");
        Alter("DELETE FROM Petition");
        // Friends and sent petitions count together: with a limit of 30, 29 friends and 1 petition
        // leave no room.
        Fill("Friendship", "UserId", own, rank.MaxFriend - 1);
        Fill("Petition", "UserId", own, 1);
        Assert.Equal(Codes.UserFriendPetitionLimitExceeded, Send(one));

        long SignUp(string nickname)
        {
            Device.SignUp(nickname);
            return Device.Ask(new UserProfileAPIRequest(nickname, "よろしく！")).user.Id;
        }

        string? Send(long id) => Device.Refused(new UserFriendPetitionSendAPIRequest(id));

        // Writes rows with ids from 1001 up to 1000 + count and leaves the other columns unset.
        // The first row comes even for a count of 0, so count must be at least 1.
        void Fill(string table, string column, long player, int count) =>
            Alter($"WITH RECURSIVE n(i) AS (SELECT 1 UNION ALL SELECT i + 1 FROM n WHERE i < {count}) INSERT INTO {table} (Id, {column}) SELECT i + 1000, {player} FROM n");
    }
}
