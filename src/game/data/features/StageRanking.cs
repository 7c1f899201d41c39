namespace Tessin;

/// <summary>A player who cleared a stage, with rank and points. The team comes packed and is unpacked only when asked for.</summary>
[CamelCaseKeys]
public sealed class UserQuestStageCompleteRanking
{
    string completeRank = "";
    string lastAccessedTime = "";
    [NonSerialized] volatile OtherRankingUser? otherRankingUser;

    public long Id { get; set; }
    public long QuestId { get; set; }
    public long QuestStageId { get; set; }
    public int QuestPoint { get; set; }
    public long UserId { get; set; }
    public QuestStages.CompleteRank.Type CompleteRank
    {
        get => QuestStages.CompleteRank.GetType(completeRank);
        set => completeRank = value.ToString();
    }
    public DateTime LastAccessedTime
    {
        get => KeyedEntity.ParseDate(lastAccessedTime);
        set => lastAccessedTime = KeyedEntity.ParseDate(value);
    }
    /// <summary>A packed `OtherRankingUser`.</summary>
    public byte[]? OtherUserTeam { get; set; }

    /// <summary>Hands over null when the bytes can't be unpacked.</summary>
    public void LoadOtherRankingUser(Action<OtherRankingUser?> callback)
    {
        if (otherRankingUser is { } known) callback(known);
        else ApplicationThreadManager.Instance.Request(
            () => otherRankingUser = Packer.Unpack<OtherRankingUser>(OtherUserTeam!),
            _ => callback(otherRankingUser));
    }
}

/// <summary>The player behind a line of the ranking, and the team.</summary>
public sealed class OtherRankingUser : PublicProfile
{
    [NonSerialized] volatile UserTeamMember? helperUserTeamMember;

    public long UserId { get; set; }
    public string GreetingMessage { get; set; } = "";
    public List<UserTeamMember> UserTeamMembers { get; set; } = [];
    /// <summary>The supporter's member, a packed `UserTeamMember`; null or empty without one.</summary>
    public byte[]? HelperTeamMember { get; set; }

    /// <summary>Hands over null when there was no supporter.</summary>
    public void LoadHelperUserTeamMember(Action<UserTeamMember?> callback)
    {
        if (helperUserTeamMember is { } known) callback(known);
        else if (HelperTeamMember is not { Length: > 0 } packed) callback(null);
        else ApplicationThreadManager.Instance.Request(
            () => helperUserTeamMember = Packer.Unpack<UserTeamMember>(packed),
            _ => callback(helperUserTeamMember));
    }
}
