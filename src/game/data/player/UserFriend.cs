/*
 * Keeps friends, received and sent petitions and recommended players in four files, one for each
 * DAO. A delete selects the records that stay and saves them, so an id that matches nothing leaves
 * the same records. For friends and petitions the record's own Id and the other player's id are
 * different keys, so methods that go by one cannot stand in for the other.
 */
namespace Tessin;

/// <summary>A tie to another player, with the public record that lists show.</summary>
public abstract class UserFriendBase : KeyedEntity
{
    public OtherUser OtherUser { get; set; } = new();
}

public sealed class UserFriend : UserFriendBase
{
    string formedTime = "";

    public long FriendUserId { get; set; }
    public DateTime FormedTime { get => Parse(formedTime); set => formedTime = Parse(value); }
}

public sealed class UserFriendPetition : UserFriendBase
{
    string petitionedTime = "";

    /// <summary>The other player: who is asked, or who asks.</summary>
    public long PetitionedUserId { get; set; }
    public DateTime PetitionedTime { get => Parse(petitionedTime); set => petitionedTime = Parse(value); }
}

public sealed class UserFriends : MultiRecordFileDaoBase<UserFriend>
{
    public override string FileName => "UserFriends.dat";

    /// <summary>
    /// Matches the Id in the public record, not FriendUserId, so OtherUser must have been filled
    /// in.
    /// </summary>
    public Option<UserFriend> FindByUserId(long userId) => FindBy(friend => friend.OtherUser.Id == userId);
    public void DeleteById(long id) => Save(SelectBy(friend => friend.Id != id));
}

public sealed class UserFriendReceivedPetitions : MultiRecordFileDaoBase<UserFriendPetition>
{
    public override string FileName => "UserFriendReceivedPetitions.dat";

    public void DeleteById(long id) => Save(SelectBy(petition => petition.Id != id));
    public void DeleteByUserId(long userId) => Save(SelectBy(petition => petition.PetitionedUserId != userId));
}

public sealed class UserFriendSentPetitions : MultiRecordFileDaoBase<UserFriendPetition>
{
    public override string FileName => "UserFriendSentPetitions.dat";

    public void DeleteById(long id) => Save(SelectBy(petition => petition.Id != id));
}

public sealed class UserFriendRecommends : MultiRecordFileDaoBase<OtherUser>
{
    public override string FileName => "UserFriendRecommends.dat";

    /// <summary>
    /// The records are the players themselves, so here the record's Id is the user id.
    /// </summary>
    public void DeleteByUserId(long userId) => Save(SelectBy(user => user.Id != userId));
}
