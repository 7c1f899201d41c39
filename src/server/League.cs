/*
 * Runs a weekly league in which players win points from one another and collect rewards by class
 * and place. A visit goes through Mine, which opens the season for the player and the neighbours
 * when it must; the other handlers build on the Standing it returns. A battle passes from Start,
 * which fixes the prize and takes a ticket, to Commit, which adds the points and keeps the packed
 * answer in the LeagueMatch. Class and place are not stored but worked out from the points when
 * asked. Once a season is over its standing waits, through Unrewarded, for ReceiveRewards.
 */
using static Tessin.Server.Demands;

namespace Tessin.Server;

/// <summary>The league of the shops: a season a week, in battles against the teams of other players.</summary>
static class League
{
    const int pageSize = 20, rivalsOffered = 3;
    static readonly TimeSpan season = TimeSpan.FromDays(7), resumable = TimeSpan.FromDays(1);
    static readonly DateTime firstSeason = new(2024, 4, 1, 4, 0, 0);

    public static void Map(Routes routes)
    {
        routes.Get("/users/@me/pvp/", Show);
        routes.Get("/users/@me/pvp/rivals/", OfferRivals);
        routes.Get("/users/@me/pvp/rankings/", ShowRanking);
        routes.Post("/users/@me/pvp/rewards/receive", ReceiveRewards);
        routes.PostOnce("/users/@me/pvp/transaction/start", Start);
        routes.PostOnce("/users/@me/pvp/transaction/commit", Commit);
        routes.Post("/users/@me/pvp/transaction/abandon", Abandon);
    }

    /// <summary>
    /// Whole seasons are counted from firstSeason: ten days after it gives 1.43, floored to 1, so
    /// the season began on the seventh day. The result serves as the key in Standing and
    /// LeagueMatch and is compared for equality there.
    /// </summary>
    static DateTime SeasonOf(DateTime time) => firstSeason + season * Math.Floor((time - firstSeason) / season);

    /// <summary>
    /// Relies on the table rising by Point, and on a first row that even 0 points reach, since Last
    /// throws when nothing matches.
    /// </summary>
    static PvpClass ClassOf(Call call, long points) => call.Master.All<PvpClass>().Last(row => row.Point <= points);

    /// <summary>The player's standing in this season. The first visit of a season opens it.</summary>
    static Standing Mine(PlayerCall call)
    {
        // Standings are looked up by this exact time, so a new week finds none and falls through
        // to the opening below.
        var now = SeasonOf(call.Now);
        if (call.Db.First<Standing>("UserId = ? AND Season = ?", call.Player.Id, now) is { } standing) return standing;
        // Whoever comes first in a season opens it for the neighbours too, so that there are
        // rivals at once; later visitors find those rows and leave them. A neighbour with 1000
        // points starts somewhere around 800 to 1200. No wins for an NPC keeps it out of the
        // rankings, while other neighbours get one win and with it a place.
        foreach (var neighbour in Neighbours.All(call))
            if (call.Db.First<Standing>("UserId = ? AND Season = ?", neighbour.Id, now) is null)
                // Some weeks are better than others.
                call.Db.Add(new Standing { UserId = neighbour.Id, Season = now, Point = neighbour.PvpPoint * RandomUtils.Range(80, 120) / 100, Wins = neighbour.IsNPC ? 0 : 1 });
        // A clock that stood ahead may have opened a season that is still to come.
        var known = call.Mine<Standing>();
        // The latest season played, which need not be last week's; weeks without a visit leave no
        // row and cost no class.
        var last = known.Where(standing => standing.Season < now).MaxBy(standing => standing.Season);
        // The new points are the threshold of the next lower class: whoever ended in the class of
        // rank 5 begins with the points of rank 4. Without a lower class, or an earlier season, it
        // is 0. BestClass is carried over, at least 1, so that first-promotion rewards aren't paid
        // again each week.
        return call.Db.Add(new Standing
        {
            UserId = call.Player.Id,
            Season = now,
            // One class further down than the last season ended.
            Point = last is null ? 0 : call.Master.All<PvpClass>().FindLast(row => row.Rank < ClassOf(call, last.Point).Rank)?.Point ?? 0,
            BestClass = known.Select(standing => standing.BestClass).Append(1).Max(),
        });
    }

    /// <summary>Whoever hasn't won yet has no place.</summary>
    static long Place(Call call, Standing standing) => standing.Wins == 0 ? 0
        : 1 + call.Db.Count<Standing>("Season = ? AND Wins > 0 AND (Point > ? OR Point = ? AND Id < ?)", standing.Season, standing.Point, standing.Point, standing.Id);

    /// <summary>
    /// Reads the standing as it is at this moment, so Commit calls it once before and once after it
    /// changes the points.
    /// </summary>
    static UserPvpStatus Status(Call call, Standing standing) => new()
    {
        PvpBestClassRank = standing.BestClass,
        PvpClassRank = ClassOf(call, standing.Point).Rank,
        PvpPoint = standing.Point,
        PvpRankingOrder = Place(call, standing),
    };

    static UserPvpAPIFormat Show(PlayerCall call)
    {
        var standing = Mine(call);
        return new()
        {
            userPvpStatus = Status(call, standing),
            pvpEvent = new() { CloseTime = standing.Season + season },
            pvpClasses = call.Master.All<PvpClass>(),
            pvpFirstRankUpRewards = call.Master.All<PvpFirstRankUpReward>(),
            pvpRankRewards = call.Master.All<PvpFirstRankUpReward>("PvpRankReward"),
            pvpRankingRewards = call.Master.All<PvpRankingReward>(),
            canReceiveRewards = Unrewarded(call) != null,
        };
    }

    /// <summary>The stronger, the more there is to win.</summary>
    static long Prize(long own, long rival) => 20 + Math.Clamp((rival - own) / 20, -10, 40);

    /// <summary>Some of about the same strength, and one that is played by a machine.</summary>
    static UserPvpRivalsAPIFormat OfferRivals(PlayerCall call)
    {
        var own = Mine(call);
        // The fifty nearest by points, nearest first. Both picks below rely on that order.
        var near = call.Db.Where<Standing>("Season = ? AND UserId != ? ORDER BY ABS(Point - ?) LIMIT 50", own.Season, own.UserId, own.Point)
            .Select(standing => (standing, player: call.Db.Find<Player>(standing.UserId)!)).ToList();
        // Three drawn from the six nearest people, so that the offer varies from one request to
        // the next. With fewer people around, fewer are offered; the nearest NPC among the fifty
        // joins them.
        var people = RandomUtils.Shuffle([.. near.Where(rival => !rival.player.IsNPC).Take(rivalsOffered * 2)]).Take(rivalsOffered);
        return new()
        {
            rivals = [.. people.Concat(near.Where(rival => rival.player.IsNPC).Take(1)).OrderBy(rival => rival.standing.Point).Select(rival => Show(rival.standing, rival.player))],
        };

        // The prize shown is worked out from the points of now. Start works it out again, so it
        // differs if the rival's points have changed by then.
        RivalUser Show(Standing standing, Player player) => Others.Fill(call, player, new RivalUser
        {
            Id = player.Id,
            IsNPS = player.IsNPC,
            PvpClassRank = ClassOf(call, standing.Point).Rank,
            PvpPoint = standing.Point,
            WinningPvpPoint = Prize(own.Point, standing.Point),
            PvpRankingOrder = (int)Place(call, standing),
            UserTeamMembers = Others.Team(call.Db, player.Id),
        });
    }

    /// <summary>Begins with a place, or after the last one of the page before.</summary>
    static PvpRankingsAPIFormat ShowRanking(PlayerCall call)
    {
        var (begin, place, last) = (call.Number("beginRankingId"), call.Number("startRankingOrder"), call.Number("maxRankingOrder"));
        // The upper bounds leave room for the increment below, so that the place still fits into
        // an int.
        Demand(place is > 0 and < int.MaxValue && last is >= 0 and < int.MaxValue);
        // With a beginning id the given place was already shown on the page before, so this page
        // starts one further down.
        if (begin != 0) place++;
        var now = Mine(call).Season;
        // Sorted as Place counts, by points and then by the lower Id, so place n lies at offset n
        // - 1. After place 20 with a maximum of 100, place is 21 and rows 21 to 40 come; with a
        // maximum of 25 only five do. A maximum before the start gives a limit of 0 and an empty
        // page.
        var page = call.Db.Where<Standing>("Season = ? AND Wins > 0 ORDER BY Point DESC, Id LIMIT ? OFFSET ?", now, Math.Clamp(last - place + 1, 0, pageSize), place - 1);
        return new()
        {
            maxRankingOrder = (int)call.Db.Count<Standing>("Season = ? AND Wins > 0", now),
            rankingUsers = [.. page.Select((standing, i) => Show(standing, (int)place + i))],
        };

        // Id is that of the standing here, whereas OfferRivals sends the player's.
        PvpRankingUser Show(Standing standing, int order) => Others.Fill(call, call.Db.Find<Player>(standing.UserId)!, new PvpRankingUser
        {
            Id = standing.Id,
            UserId = standing.UserId,
            PvpClassRank = ClassOf(call, standing.Point).Rank,
            PvpPoint = standing.Point,
            PvpRankingOrder = order,
            UserTeamMembers = Others.Team(call.Db, standing.UserId),
        });
    }

    /// <summary>
    /// The newest finished season comes first. The running one is left out because its places still
    /// move, and one without a win earns nothing.
    /// </summary>
    static Standing? Unrewarded(PlayerCall call) =>
        call.Db.First<Standing>("UserId = ? AND Season < ? AND Wins > 0 AND NOT IsRewarded ORDER BY Season DESC", call.Player.Id, SeasonOf(call.Now));

    /// <summary>
    /// Pays one season per call. If older ones are still unpaid, Show goes on reporting rewards and
    /// the next call takes the next of them.
    /// </summary>
    static PvpRewardReceivedAPIFormat ReceiveRewards(PlayerCall call)
    {
        var standing = Unrewarded(call).OrRefuse();
        // Unrewarded asks for a win, so the place is at least 1. With bands that end at 10, 100
        // and 1000, place 57 gets the band of 100, and place 2000 gets none.
        var (place, rank) = ((int)Place(call, standing), ClassOf(call, standing.Point).Rank);
        var forClass = call.Master.All<PvpFirstRankUpReward>("PvpRankReward").Where(reward => reward.Rank == rank).ToList();
        // A band ends with the place that it names.
        var forPlace = call.Master.All<PvpRankingReward>().Where(reward => reward.RankingOrder >= place).OrderBy(reward => reward.RankingOrder).Take(1).ToList();
        foreach (var reward in forClass.Select(reward => reward.Reward).Concat(forPlace.SelectMany(band => band.Rewards)))
            Presents.Put(call, call.Player, reward, $"店舗対抗戦の報酬です。（クラス{rank}・{place}位）");
        // From here on Unrewarded passes over this season, which keeps it from being paid twice.
        standing.IsRewarded = true;
        call.Db.Update(standing);
        return new() { rankingOrder = place, pvpClassRank = rank, pvpRankRewards = forClass, pvpRankingRewards = forPlace };
    }

    static PvpTransactionStartAPIFormat Start(PlayerCall call)
    {
        var own = Mine(call);
        var (points, rivalPoints) = (call.Number("myPvpPoint"), call.Number("targetPvpPoint"));
        Demand(call.Text("signature") == Signature.Of(Secrets.Current.PvpStartIV, points, points, rivalPoints));
        // Otherwise the season that the device saw is over.
        Demand(points == own.Point, Refusal.NotFound);
        // A chosen rival is found by id, whatever his points are by now. Without an id it is an
        // NPC with exactly the points sent; if several have them, it doesn't matter which is
        // found, as only the points enter the prize.
        var rival = (call.Has("targetUserId")
            // He may have won since the player saw him.
            ? call.Db.First<Standing>("Season = ? AND UserId = ?", own.Season, call.Number("targetUserId"))
            : call.Db.First<Standing>("Season = ? AND Point = ? AND UserId IN (SELECT Id FROM Player WHERE IsNPC)", own.Season, rivalPoints)).OrRefuse(Refusal.NotFound);
        Demand(rival.UserId != call.Player.Id);
        // A match taken up again keeps its id and expiry, but its prize is set anew, since another
        // rival may have been chosen. Own 1000 against 1400 gives 20 + 20 = 40; the prize stays
        // between 10 and 60.
        var match = Unheard(call, own) ?? Begin(call, own);
        match.Prize = Prize(own.Point, rival.Point);
        call.Db.Update(match);
        return new() { user = call.User, transactionId = match.Id, ExpiryTime = match.Expiry };
    }

    /// <summary>The same as with stages: whoever was cut off at once pays no second ticket.</summary>
    static LeagueMatch? Unheard(PlayerCall call, Standing own) => call.Db.First<LeagueMatch>(
        "UserId = ? AND Season = ? AND Answer IS NULL AND Expiry > ?", call.Player.Id, own.Season, call.Now + resumable - Battles.Patience);

    static LeagueMatch Begin(PlayerCall call, Standing own)
    {
        Demand(call.Player.ArenaTicket > 0);
        call.Player.ArenaTicket--;
        Tutorials.Finish(call, UserTutorialStatuses.Kind.Type.PVP);
        // The same limit as in Commit, so only matches go that it would no longer accept.
        call.Db.Execute($"DELETE FROM {nameof(LeagueMatch)} WHERE UserId = ? AND Expiry < ?", call.Player.Id, call.Now - Battles.Overtime);
        // Expiry also tells when the match began. As it is the beginning plus resumable, the
        // condition in Unheard comes down to a beginning less than Battles.Patience ago.
        return call.Db.Add(new LeagueMatch { UserId = call.Player.Id, Season = own.Season, Expiry = call.Now + resumable });
    }

    static PvpTransactionCommitAPIFormat Commit(PlayerCall call)
    {
        var match = call.Db.First<LeagueMatch>("Id = ? AND UserId = ? AND Expiry > ?", call.Number("transactionId"), call.Player.Id, call.Now - Battles.Overtime).OrRefuse(Refusal.NotFound);
        var (damage, turns) = (call.Number("totalDamage"), call.Number("totalTurns"));
        Demand(damage >= 0 && turns > 0 && call.Text("signature") == Signature.Of(Secrets.Current.PvpCommitIV, match.Id, damage, turns));
        // A match already won is answered from what was kept, without points or presents a second
        // time. This comes before the season is checked, so the answer can still be had after the
        // season has changed. Only the user is brought up to date.
        if (match.Answer is { } known)
        {
            var answer = Packer.Unpack<PvpTransactionCommitAPIFormat>(known)!;
            answer.user = call.User;
            return answer;
        }
        var own = Mine(call);
        // Points of a past season are settled, so a battle that ran over the change of seasons
        // counts for neither.
        Demand(match.Season == own.Season, Refusal.NotFound);

        var before = Status(call, own);
        own.Point += match.Prize;
        own.Wins++;
        var rank = ClassOf(call, own.Point).Rank;
        // Each class newly reached pays, also those that were leapt over: from a best of 2 to rank
        // 4 pays 3 and 4. BestClass must be raised only after this.
        var rewards = call.Master.All<PvpFirstRankUpReward>().Where(reward => reward.Rank > own.BestClass && reward.Rank <= rank).Select(reward => reward.Reward).ToList();
        rewards.ForEach(reward => Presents.Put(call, call.Player, reward, $"クラス{rank}への初昇格報酬です。"));
        own.BestClass = Math.Max(own.BestClass, rank);
        call.Db.Update(own);
        Tallies.Note(call, Mission.Kind.PvpWonCount);
        var result = new PvpTransactionCommitAPIFormat
        {
            user = call.User,
            firstRankUpRewards = rewards,
            beforeUserPvpStatus = before,
            afterUserPvpStatus = Status(call, own),
        };
        // An answer also marks the match as won: Unheard no longer resumes it and Abandon no
        // longer deletes it.
        match.Answer = Packer.Pack(result, plainLists: true);
        call.Db.Update(match);
        return result;
    }

    /// <summary>
    /// The ticket is not given back. A match that is won, unknown or another player's is left
    /// alone, and the reply is the same.
    /// </summary>
    static object? Abandon(PlayerCall call)
    {
        call.Db.Execute($"DELETE FROM {nameof(LeagueMatch)} WHERE Id = ? AND UserId = ? AND Answer IS NULL", call.Number("transactionId"), call.Player.Id);
        return null;
    }
}

/// <summary>What a player has reached in one season.</summary>
sealed class Standing : KeyedEntity
{
    public long UserId { get; set; }
    /// <summary>When it began.</summary>
    public DateTime Season { get; set; }
    public long Point { get; set; }
    /// <summary>
    /// Zero means no place, no line in the rankings and no rewards for the season.
    /// </summary>
    public int Wins { get; set; }
    /// <summary>Of all seasons so far.</summary>
    public int BestClass { get; set; }
    public bool IsRewarded { get; set; }
}

/// <summary>A league battle that a device is fighting or has won.</summary>
sealed class LeagueMatch : KeyedEntity
{
    public long UserId { get; set; }
    public DateTime Season { get; set; }
    /// <summary>
    /// Fixed by Start, so what the rival wins or loses during the battle doesn't change it.
    /// </summary>
    public long Prize { get; set; }
    public DateTime Expiry { get; set; }
    /// <summary>
    /// Null until the battle is won, then the packed reply of Commit.
    /// </summary>
    public byte[]? Answer { get; set; }
}
