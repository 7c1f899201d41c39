/*
 * Offers the leaders of other players for a stage and later proves that a chosen one was really
 * offered. Offer ranks the candidates and signs each for this player with the key from SigningKey;
 * CheckSignedData takes the text that comes back, signs its front part again and compares. Both go
 * through Sign and timeForm, so a change to either makes offers already given out worthless. The
 * remaining methods go by how the two players stand to each other now.
 */
using System.Security.Cryptography;
using static Tessin.Server.Demands;

namespace Tessin.Server;

/// <summary>The leaders of other players' teams, who can be borrowed for a battle.</summary>
static class Supporters
{
    const int mostOffered = 12;
    /// <summary>
    /// Writes 14 characters, just as many as the form itself has; CheckSignedData cuts the time off
    /// by that length.
    /// </summary>
    const string timeForm = "yyyyMMddHHmmss";
    /// <summary>A proof of an offer outlives the battle that begins with it.</summary>
    static readonly TimeSpan validity = TimeSpan.FromDays(30);

    public static void Map(Routes routes) => routes.Get("/users/@me/quest_stages/helpers/", Offer);

    /// <summary>Friends first, then those whose strength fits; heroines that the team has already come last among each.</summary>
    static QuestStageHelpersAPIFormat Offer(PlayerCall call)
    {
        var (heroines, level) = (call.Numbers("characterIds"), call.Number("averageLevel"));
        // All four places take the player's own number. The limit falls before the ranking below,
        // so a fitting level is only sought among these 50, and friends and open petitions must
        // come first here as well.
        var near = call.Db.Where<Player>($"""
            Id != ? AND {Others.ArePlaying} ORDER BY Id IN (SELECT FriendId FROM Friendship WHERE UserId = ?) DESC,
            Id IN (SELECT TargetId FROM Petition WHERE UserId = ? UNION SELECT UserId FROM Petition WHERE TargetId = ?) DESC, LastAccess DESC LIMIT 50
            """, call.Player.Id, call.Player.Id, call.Player.Id, call.Player.Id);
        // False sorts before true, hence the != for friends. The level decides only among equals
        // in all else: for an average of 40, a leader of level 38 comes before one of 45, being 2
        // away and not 5.
        var offered = near.Select(player => Others.Show(call, player))
            .OrderBy(other => other.RelationshipType != Users.Relationship.Type.Friend)
            .ThenBy(other => heroines.Contains(Leader(other).CharacterId))
            .ThenBy(other => other.RelationshipType)
            .ThenBy(other => Math.Abs(Leader(other).Level - level))
            .Take(mostOffered).ToList();
        var key = SigningKey.Of(call.Db);
        foreach (var other in offered) other.SignedData = Sign(key, $"{other.Id}.{call.Player.Id}.{call.Now.ToString(timeForm)}");
        return new() { helpers = offered };

        static UserCharacterCard Leader(OtherUser other) => other.UserTeamMember.mainUserCharacterCard!;
    }

    /// <summary>
    /// The hexadecimal digits contain no dot, so the last dot always parts the offer from its
    /// signature, though the offer has dots of its own.
    /// </summary>
    static string Sign(byte[] key, string offer) => $"{offer}.{Convert.ToHexStringLower(HMACSHA256.HashData(key, offer.ToBytes()))}";

    /// <summary>The offer must have been made here, to this player, of that one, and not long ago.</summary>
    public static void CheckSignedData(PlayerCall call, long helperId)
    {
        var data = call.Text("signedData");
        // Text without a dot gives an empty offer. Signed, that begins with a dot and so can't
        // equal the text, which is then refused below.
        var offer = data[..Math.Max(0, data.LastIndexOf('.'))];
        Demand(CryptographicOperations.FixedTimeEquals(data.ToBytes(), Sign(SigningKey.Of(call.Db), offer).ToBytes()));
        // Only reached with a true signature, so the end can be read as a time. The dots after the
        // numbers matter: without them helper 1 would match an offer of helper 12. An offer
        // exactly 30 days old is refused.
        Demand(offer.StartsWith($"{helperId}.{call.Player.Id}.") && DateTime.ParseExact(offer[^timeForm.Length..], timeForm, null) + validity > call.Now);
    }

    public static long FriendPoints(PlayerCall call, long helperId) => Others.RelationshipTo(call, helperId) switch
    {
        Users.Relationship.Type.Friend => call.Master.Settings.FriendPointCaseFriend,
        Users.Relationship.Type.Follow => call.Master.Settings.FriendPointCaseFollow,
        Users.Relationship.Type.Follower => call.Master.Settings.FriendPointCaseFollower,
        _ => call.Master.Settings.FriendPointCaseOther,
    };

    /// <summary>
    /// With room on both sides the request is still impossible if the two already have some
    /// relationship, so the flags alone don't explain every no.
    /// </summary>
    public static FriendRequestCondition FriendRequestCondition(PlayerCall call, Player helper)
    {
        var (full, helperFull) = (Friends.IsFull(call, call.Player), Friends.IsFull(call, helper));
        return new()
        {
            canFriendRequest = !full && !helperFull && Others.RelationshipTo(call, helper.Id) == Users.Relationship.Type.Other,
            isOverFriendCountOfSelf = full,
            isOverFriendCountOfHelper = helperFull,
        };
    }
}

/// <summary>Signs what only this server may say. Made when first needed.</summary>
sealed class SigningKey : KeyedEntity
{
    public byte[] Key { get; set; } = [];

    /// <summary>
    /// The first row of an empty table gets number 1 from Add, which is the one looked for here. It
    /// must not be deleted: Add would then give 2, Find would miss it, and each call would make
    /// another key.
    /// </summary>
    public static byte[] Of(Database db) => (db.Find<SigningKey>(1) ?? db.Add(new SigningKey { Key = RandomNumberGenerator.GetBytes(32) })).Key;
}
