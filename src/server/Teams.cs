/*
 * Changes the cards of one team and answers with the members that were changed. Edit writes each
 * member's row as it goes and lets Check judge the team only afterwards, since cards may trade
 * places between members. A refusal there comes after the writes, so the call has to run inside a
 * transaction that is rolled back.
 */
using static Tessin.Server.Demands;

namespace Tessin.Server;

/// <summary>The player's nine teams.</summary>
static class Teams
{
    public static void Map(Routes routes) => routes.Post("/users/@me/teams/{team}/edit", Edit);

    static TeamsEditAPIFormat Edit(PlayerCall call)
    {
        var teamNo = call.Number("team");
        // The order matters to Check, which takes the first row for the leader.
        var team = call.Db.Where<UserTeamMember>("UserId = ? AND TeamNo = ? ORDER BY MemberNo", call.Player.Id, teamNo);
        var edited = new List<UserTeamMember>();
        foreach (var member in team)
        {
            // Members count from 1 but the lists from 0: member 1 reads "members0".
            var cards = call.Numbers($"members{member.MemberNo - 1}");
            // No list means that the member stays as it is; one that is to be emptied is sent with
            // zeros.
            if (cards.Count == 0) continue;
            // Keeps the indexes below within the list.
            Demand(cards.Count == member.UserCharacterCardIds.Count);
            edited.Add(member);
            member.MainUserCharacterCardId = cards[0];
            member.SubUserCharacterCardId1 = cards[1];
            member.SubUserCharacterCardId2 = cards[2];
            member.SubUserCharacterCardId3 = cards[3];
            call.Db.Update(member);
        }
        // Also refuses a team number without rows, so Check can rely on team[0].
        Demand(edited.Count > 0);
        Check(call, team);
        return new()
        {
            userTeamMembers = edited,
            userTutorialStatus = Tutorials.Advance(call, UserTutorialStatuses.Kind.Type.Starter,
                UserTutorialStatuses.CheckPoint.Type.GachaFinished, UserTutorialStatuses.CheckPoint.Type.TeamEditFinished),
        };
    }

    /// <summary>The whole team, since a card may have moved from one member to another.</summary>
    static void Check(PlayerCall call, List<UserTeamMember> team)
    {
        var owned = call.Mine<UserCharacterCard>().ToDictionary(card => card.Id);
        var slots = call.Mine<UserCharacter>().ToDictionary(heroine => heroine.CharacterId, heroine => heroine.SubSlot);
        var used = team.SelectMany(member => member.UserCharacterCardIds).Where(id => id != 0).ToList();
        // Zero is an empty place and was left out. Once every card is known to be owned, the
        // lookups below can't miss. A card may stand only once in this team; other teams aren't
        // looked at.
        Demand(used.All(owned.ContainsKey) && used.Distinct().Count() == used.Count);
        foreach (var member in team)
        {
            // The heroine of the main card opens the places for others; without her all stay empty.
            var lastOpen = member.MainUserCharacterCardId == 0 ? -1 : slots[owned[member.MainUserCharacterCardId].CharacterId];
            // Place 0 is the main card and the others follow. With a SubSlot of 2, places 1 and 2
            // may be filled and 3 must be empty. All empty gives -1, which passes even without a
            // main card.
            Demand(member.UserCharacterCardIds.FindLastIndex(id => id != 0) <= lastOpen);
        }
        // Two different main cards of the same heroine are refused; the other places don't count.
        var heroines = team.Where(member => member.MainUserCharacterCardId != 0).Select(member => owned[member.MainUserCharacterCardId].CharacterId).ToList();
        Demand(heroines.Distinct().Count() == heroines.Count);
        // The first team's leader stands in for the player everywhere.
        Demand(team[0].TeamNo != 1 || team[0].MainUserCharacterCardId != 0);
    }
}
