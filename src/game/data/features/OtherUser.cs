namespace Tessin;

/// <summary>What every record about another player tells.</summary>
[CamelCaseKeys]
public abstract class PublicProfile
{
    protected string lastAccessedTime = "";

    public string Nickname { get; set; } = "";
    public int Rank { get; set; }
    public DateTime LastAccessedTime
    {
        get => KeyedEntity.ParseDate(lastAccessedTime);
        set => lastAccessedTime = KeyedEntity.ParseDate(value);
    }

    /// <summary>How long ago, in words.</summary>
    public string GetLastAccessedTime() => (ServerClock.Now - LastAccessedTime) switch
    {
        { Days: >= 99 } => "99日前",
        { Days: > 0 and var days } => $"{days}日前",
        { Hours: > 0 and var hours } => $"{hours}時間前",
        { Minutes: > 0 and var minutes } => $"{minutes}分前",
        // The clocks may differ a little.
        _ => "1分前",
    };
}

/// <summary>Another player, always with the one team member he lends.</summary>
public sealed class OtherUser : PublicProfile
{
    public long Id { get; set; }
    public string GreetingMessage { get; set; } = "";
    public string Relationship { get; set; } = "";
    public UserTeamMember UserTeamMember { get; set; } = new();
    /// <summary>The server's own proof of this offer; goes back unchanged when the battle is committed.</summary>
    public string? SignedData { get; set; }

    public Users.Relationship.Type RelationshipType => Users.Relationship.GetType(Relationship);

    /// <summary>Friend points for borrowing the member.</summary>
    public int RelationshipPoint
    {
        get
        {
            var settings = SceneComponentManager.Get<SystemConfigurations>().LoadOrException();
            return (int)(RelationshipType switch
            {
                Users.Relationship.Type.Friend => settings.FriendPointCaseFriend,
                Users.Relationship.Type.Follow => settings.FriendPointCaseFollow,
                Users.Relationship.Type.Follower => settings.FriendPointCaseFollower,
                Users.Relationship.Type.Other => settings.FriendPointCaseOther,
                _ => throw new InvalidOperationException("unsupported relationship"),
            });
        }
    }
}

/// <summary>An opponent offered for the next PvP match.</summary>
public sealed class RivalUser : PublicProfile
{
    bool isNPC;

    public long Id { get; set; }
    /// <summary>Played by the computer.</summary>
    public bool IsNPS { get => isNPC; set => isNPC = value; }
    public int PvpClassRank { get; set; }
    public long PvpPoint { get; set; }
    /// <summary>What beating this rival gains.</summary>
    public long WinningPvpPoint { get; set; }
    public int PvpRankingOrder { get; set; }
    public List<UserTeamMember> UserTeamMembers { get; set; } = [];
}

/// <summary>A line of the PvP ranking.</summary>
public sealed class PvpRankingUser : PublicProfile
{
    /// <summary>Of the line, not of the player; the next page is asked for from the last one.</summary>
    public long Id { get; set; }
    public long UserId { get; set; }
    public int PvpClassRank { get; set; }
    public long PvpPoint { get; set; }
    public int PvpRankingOrder { get; set; }
    public List<UserTeamMember> UserTeamMembers { get; set; } = [];
}

/// <summary>Whether a friend request to the supporter of the last battle is possible.</summary>
public sealed class FriendRequestCondition
{
    public bool canFriendRequest;
    public bool isOverFriendCountOfSelf;
    public bool isOverFriendCountOfHelper;
}
