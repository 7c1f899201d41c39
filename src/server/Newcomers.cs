namespace Tessin.Server;

/// <summary>What a new account begins with.</summary>
static class Newcomers
{
    public const int Teams = 9, Frames = 4, JobSpaces = 3;

    public static Player Welcome(Call call, Player player)
    {
        player.StaminaSince = player.ArenaTicketSince = call.Now;
        player.Stamina = player.RankIn(call.Master).MaxStamina;
        player.ArenaTicket = User.MaxArenaTicket;
        call.Db.Add(player);

        var belongings = new Belongings(call, player);
        var team = new long[Frames];
        foreach (var gift in call.Master.All<StartingGift>())
            if (gift.IsPresent) Presents.Put(call, player, gift.Reward, gift.Message ?? "", gift.Days == 0 ? null : call.Now.AddDays(gift.Days));
            else
            {
                belongings.Give(gift.Reward);
                if (gift.TeamFrame > 0) team[gift.TeamFrame - 1] = belongings.Cards[^1].Id;
            }
        call.Db.Update(player);
        PrepareTeams(call, player, team);
        foreach (var kind in Enum.GetNames<UserTutorialStatuses.Kind.Type>())
            call.Db.Add(new UserTutorialStatus
            {
                UserId = player.Id, TutorialKind = kind, CheckPoint = nameof(UserTutorialStatuses.CheckPoint.Type.Start), LastPorgressedTime = call.Now,
            });
        for (var no = 1; no <= JobSpaces; no++) call.Db.Add(new UserShopJobSpace { UserId = player.Id, SpaceNo = no });
        Neighbours.Greet(call, player);
        return player;
    }

    /// <summary>Every frame of every team, the first team filled.</summary>
    public static void PrepareTeams(Call call, Player player, IReadOnlyList<long> cardIds)
    {
        for (var team = 1; team <= Teams; team++)
            for (var frame = 1; frame <= Frames; frame++)
                call.Db.Add(new UserTeamMember
                {
                    UserId = player.Id,
                    TeamNo = team,
                    MemberNo = frame,
                    MainUserCharacterCardId = team == 1 ? cardIds.ElementAtOrDefault(frame - 1) : 0,
                });
    }
}
