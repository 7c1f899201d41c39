/*
 * Plays FriendService from the device's side against the test server and checks both what it tells
 * the player and what it keeps in the device's lists. The long test needs two accounts: TakeOver
 * changes who is playing, so each step reads the petition lists from the side of whoever holds the
 * device then. Update has to follow a change of account before the lists say anything about the
 * new player. The other tests bring a player to a limit and move the clock to see when a list
 * counts as old.
 */
using static Tessin.FriendService;
using Codes = Tessin.UserFriendPetitionSendAPIRequest.ErrorCods;

namespace Tessin.Server.Tests;

public class FriendServiceTests : ServiceTest
{
    static FriendService Service => Get<FriendService>();
    // The neighbours have some as well.
    static UserFriendPetition? Sent(User to) => Get<UserFriendSentPetitions>().SelectAll().Find(petition => petition.PetitionedUserId == to.Id);
    /// <summary>
    /// In both lists PetitionedUserId is compared with the other player's id, so for a received
    /// petition it holds the sender. Null means that the device keeps no such petition, whatever
    /// the server has.
    /// </summary>
    static UserFriendPetition? Received(User from) => Get<UserFriendReceivedPetitions>().SelectAll().Find(petition => petition.PetitionedUserId == from.Id);

    void Update()
    {
        Do(Service.UpdateFriend);
        Do(Service.UpdateRecommendFriend);
        Do(done => Service.UpdateSentPetition(done, () => { }));
        Do(done => Service.UpdateRecievedPetition(done, () => { }));
    }

    [Fact]
    public void Players_find_each_other_and_part_again()
    {
        // The first player has to be through the guide before the second one signs up, since
        // SignUp changes Player and FinishGuide alters whoever Player is at that moment.
        FinishGuide();
        var one = Player;
        var second = SignUp("はる");
        var other = Player;
        // The second player looks for her own alias here, and as her guide is unfinished the
        // refusal names that reason.
        Assert.Equal("確認: チュートリアルを完了していないユーザーです。", Refused(done => Service.UserSearch(other.AliasId, _ => done())));
        Assert.Equal("検索失敗: ユーザーが見つかりませんでした。", Refused(done => Service.UserSearch("../friends", _ => done())));
        FinishGuide();
        var found = Do<OtherUser>(done => Service.UserSearch(one.AliasId, done));
        Update();

        Do(done => Service.SendPetition(found, done, () => { }));
        // Sending a petition also takes the person out of the recommended list, so the list offers
        // nobody who has been asked already.
        Assert.False(Get<UserFriendRecommends>().FindBy(user => user.Id == found.Id).IsDefined);
        Assert.Equal("確認: 既にフレンド申請済みです。", Refused(done => Service.SendPetition(found, done, () => { })));
        var petition = Sent(one)!;
        Do(done => Service.Cancel(petition, done));
        Assert.Null(Sent(one));
        // The server has it no longer, which is as good.
        Do(done => Service.Cancel(petition, done));
        Do(done => Service.SendPetition(found, done, () => { }));

        TakeOver(Account);
        // After the change of account the received list counts as not loaded. Without the Update
        // that follows, Received would have nothing from the server to find.
        Assert.False(Service.IsUpdated(FriendDataListKind.RecievedPetition));
        Update();
        Do(done => Service.SendRefuses([Received(other)!], done));
        Assert.Null(Received(other));
        TakeOver(second);
        // A refusal does not bar the sender: the same petition goes through again, and the
        // approval below rests on it.
        Do(done => Service.SendPetition(found, done, () => { }));

        TakeOver(Account);
        Update();
        petition = Received(other)!;
        Do(done => Service.SendApprove(petition, done, () => { }));
        Assert.Null(Received(other));
        // An answer that got lost leaves it on the device.
        Get<UserFriendReceivedPetitions>().Insert(petition);
        var closed = false;
        // The petition put back by hand meets a friendship that exists. The request is refused,
        // yet the second callback must run and the stale petition must leave the device, or it
        // would be offered again and again.
        Assert.Equal("確認: 既にフレンドになっています。", Refused(done => Service.SendApprove(petition, done, () => closed = true)));
        Assert.Equal((true, null), (closed, Received(other)));

        var friend = Get<UserFriends>().FindByUserId(other.Id).Get();
        Do(Service.UpdateFriend);
        // The friend entry made by the approval has to carry the same Id as the one the server's
        // list brings, because SendRemove is given that entry.
        Assert.Equal(friend.Id, Get<UserFriends>().FindByUserId(other.Id).Get().Id);
        Do(done => Service.SendRemove(friend, done));
        // Removing somebody who is already gone still calls done, just as cancelling twice does.
        Do(done => Service.SendRemove(friend, done));
        Assert.False(Get<UserFriends>().FindByUserId(other.Id).IsDefined);

        // She has taken her request back since the list came.
        Get<UserFriendReceivedPetitions>().Insert(petition);
        Assert.Equal("確認: フレンド申請が存在しません。", Refused(done => Service.SendApprove(petition, done, () => { })));
        Assert.Null(Received(other));
    }

    /// <summary>Nobody can be found before.</summary>
    void FinishGuide() => Alter($"UPDATE UserTutorialStatus SET CheckPoint = 'End' WHERE UserId = {Player.Id}");

    [Theory]
    [InlineData(Codes.TargetUserNotFound, "相手が存在しません。")]
    [InlineData(Codes.UserFriendLimitExceeded, "自分のフレンド枠が限界です。")]
    [InlineData(Codes.UserFriendPetitionSentLimitExceeded, "自分のフレンド申請数が限界です。")]
    public void Limits_are_explained(string code, string words)
    {
        Do(Service.UpdateRecommendFriend);
        var stranger = Get<UserFriendRecommends>().SelectAll()[0];
        var rank = Player.CurrentRank;
        // The changed id exists just on the device, so the server looks for a player it does not
        // have. In the other two cases the stranger is real and the player's own rows reach the
        // limit of her rank.
        if (code == Codes.TargetUserNotFound) stranger.Id = 99999999;
        if (code == Codes.UserFriendLimitExceeded) Fill("Friendship", rank.MaxFriend);
        if (code == Codes.UserFriendPetitionSentLimitExceeded) Fill("Petition", rank.MaxSentPetition);
        var closed = false;
        Assert.Equal("確認: " + words, Refused(done => Service.SendPetition(stranger, done, () => closed = true)));
        // The closing callback runs although nothing was sent, and no petition may be left in the
        // sent list.
        Assert.Equal((true, false), (closed, Get<UserFriendSentPetitions>().Exists()));

        // Makes count rows for the player with the ids 1001 to 1000 + count: a count of 3 gives
        // 1001, 1002 and 1003. The first row comes without a condition, so even a count of 0 would
        // insert one.
        void Fill(string table, int count) =>
            Alter($"WITH RECURSIVE n(i) AS (SELECT 1 UNION ALL SELECT i + 1 FROM n WHERE i < {count}) INSERT INTO {table} (Id, UserId) SELECT i + 1000, {Player.Id} FROM n");
    }

    [Fact]
    public void Lists_are_good_for_the_hour()
    {
        Assert.False(Service.IsUpdated(FriendDataListKind.Friend));
        Do(Service.UpdateFriend);
        Assert.Equal((true, false), (Service.IsUpdated(FriendDataListKind.Friend), Service.IsUpdated(FriendDataListKind.SentPetition)));
        // The list is not loaded again in between, so the steps add up to 1 and then 24 hours.
        // From 10:15 that leads to 11:15 and to 10:15 on the next day, where comparing the hour of
        // the day alone would wrongly call the list fresh.
        foreach (var hours in new[] { 1, 23 })
        {
            Now = Now.AddHours(hours);
            Assert.False(Service.IsUpdated(FriendDataListKind.Friend));
        }
    }
}
