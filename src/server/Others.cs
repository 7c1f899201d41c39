namespace Tessin.Server;

/// <summary>What players may see of each other.</summary>
static class Others
{
    /// <summary>People who have played. An account may stay without a player: the answer that named it got lost, and she has signed up again.</summary>
    public const string ArePlaying = "NOT IsNPC AND LastAccess > '0002'";

    public static OtherUser Show(PlayerCall call, Player other) => Fill(call, other, new OtherUser
    {
        Id = other.Id,
        GreetingMessage = other.GreetingMessage,
        Relationship = RelationshipTo(call, other.Id).ToString(),
        UserTeamMember = Team(call.Db, other.Id)[0],
    });

    /// <summary>What all records about other players share.</summary>
    public static T Fill<T>(Call call, Player other, T profile) where T : PublicProfile
    {
        (profile.Nickname, profile.Rank, profile.LastAccessedTime) = (other.Nickname, other.RankIn(call.Master).Rank, Neighbours.LastAccess(call, other));
        return profile;
    }

    public static Users.Relationship.Type RelationshipTo(PlayerCall call, long otherId) =>
        Friends.Find(call.Db, call.Player.Id, otherId) != null ? Users.Relationship.Type.Friend
        : Petition.Find(call.Db, call.Player.Id, otherId) != null ? Users.Relationship.Type.Follow
        : Petition.Find(call.Db, otherId, call.Player.Id) != null ? Users.Relationship.Type.Follower
        : Users.Relationship.Type.Other;

    /// <summary>
    /// The filled frames of a team, leader first. Whoever receives it has no tables of this player's cards, so each frame
    /// carries them along.
    /// </summary>
    public static List<UserTeamMember> Team(Database db, long userId, int teamNo = 1)
    {
        var cards = db.Of<UserCharacterCard>(userId).ToDictionary(card => card.Id);
        var heroines = db.Of<UserCharacter>(userId).ToDictionary(heroine => heroine.CharacterId);
        var accessories = db.Of<UserAccessory>(userId).ToDictionary(accessory => accessory.Id);
        foreach (var heroine in heroines.Values)
        {
            heroine.userAccessory1 = Worn(heroine.UserAccessoryId1);
            heroine.userAccessory2 = Worn(heroine.UserAccessoryId2);
            heroine.userAccessory3 = Worn(heroine.UserAccessoryId3);
            heroine.userAccessory4 = Worn(heroine.UserAccessoryId4);
            heroine.userAccessory5 = Worn(heroine.UserAccessoryId5);
            heroine.userAccessory6 = Worn(heroine.UserAccessoryId6);
        }
        foreach (var card in cards.Values) card.userCharacter = heroines[card.CharacterId];
        var team = db.Where<UserTeamMember>("UserId = ? AND TeamNo = ? AND MainUserCharacterCardId != 0 ORDER BY MemberNo", userId, teamNo);
        foreach (var member in team)
        {
            member.mainUserCharacterCard = Held(member.MainUserCharacterCardId);
            member.subUserCharacterCard1 = Held(member.SubUserCharacterCardId1);
            member.subUserCharacterCard2 = Held(member.SubUserCharacterCardId2);
            member.subUserCharacterCard3 = Held(member.SubUserCharacterCardId3);
        }
        return team;

        UserAccessory? Worn(long id) => accessories.GetValueOrDefault(id);
        UserCharacterCard? Held(long id) => cards.GetValueOrDefault(id);
    }
}
