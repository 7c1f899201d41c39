/*
 * Heroines work shifts in numbered spaces of the shop and bring back love, experience, gold and
 * sometimes a present. Start fills a space with heroine, shift and end time, Support moves the end
 * closer, and Finish pays for shifts whose end has come and clears their spaces through Empty. No
 * timer is involved: a shift is over once its stored end is compared with the time of a call. A
 * space is free when its UserCharacterId is 0.
 */
using static Tessin.Server.Demands;

namespace Tessin.Server;

/// <summary>Heroines at work in the player's shop.</summary>
static class Jobs
{
    /// <summary>Clocks are a moment apart.</summary>
    static readonly TimeSpan tolerance = TimeSpan.FromSeconds(2);
    /// <summary>After a shift of so many minutes some customer is sure to leave a present.</summary>
    const int surePresentMinutes = 480;

    public static void Map(Routes routes)
    {
        routes.Get("/users/@me/shop", call => new ShopDownloadAPIFormat
        {
            userShopJobSpaces = Spaces(call),
            shopJobShifts = call.Master.All<ShopJobShift>(),
            shopJobSupportItems = call.Master.All<ShopJobSupportItem>(),
            shopLevels = call.Master.All<ShopLevel>(),
        }, anyVersion: true);
        routes.Post("/users/@me/shop/jobs/{space}/start", Start);
        routes.Post("/users/@me/shop/jobs/{space}/support", Support);
        // Breaks off a shift: the space is emptied without the rewards that Finish gives.
        routes.Post("/users/@me/shop/jobs/{space}/reset", call => new ShopJobStartAPIFormat { userShopJobSpace = Empty(call, Space(call, working: true)) });
        routes.Post("/users/@me/shop/jobs/finish", Finish);
    }

    /// <summary>A shift that the world no longer knows is over: nobody could say what it pays.</summary>
    static List<UserShopJobSpace> Spaces(PlayerCall call)
    {
        var spaces = call.Mine<UserShopJobSpace>();
        // Empty changes the same objects that the list holds, so the caller gets the spaces
        // already cleared.
        foreach (var space in spaces.Where(space => space.UserCharacterId != 0 && call.Master.Find<ShopJobShift>(space.ShopJobShiftId) is null)) Empty(call, space);
        return spaces;
    }

    /// <summary>
    /// Finds the caller's space by its SpaceNo, not its row id, and demands that it is occupied or
    /// free as the caller needs. The condition reads as (UserCharacterId != 0) == working.
    /// </summary>
    static UserShopJobSpace Space(PlayerCall call, bool working)
    {
        var space = call.Db.First<UserShopJobSpace>("UserId = ? AND SpaceNo = ?", call.Player.Id, call.Number("space")).OrRefuse();
        Demand(space.UserCharacterId != 0 == working);
        return space;
    }

    static ShopJobStartAPIFormat Start(PlayerCall call)
    {
        var space = Space(call, working: false);
        var (heroine, shift) = (call.Mine<UserCharacter>("userCharacterId"), call.Master.Get<ShopJobShift>(call.Number("shopJobShiftId")));
        // A heroine can work in one space at a time.
        Demand(!call.Mine<UserShopJobSpace>().Exists(other => other.UserCharacterId == heroine.Id));
        (space.UserCharacterId, space.ShopJobShiftId, space.ShopJobEndTime) = (heroine.Id, shift.Id, call.Now.AddMinutes(shift.RequiredMinutes));
        call.Db.Update(space);
        Tutorials.Advance(call, UserTutorialStatuses.Kind.Type.Shop, UserTutorialStatuses.CheckPoint.Type.Start, UserTutorialStatuses.CheckPoint.Type.ArbeitStarted);
        return new() { userShopJobSpace = space };
    }

    /// <summary>After the clock was set back, nobody works longer than the whole shift.</summary>
    public static void SetBack(PlayerCall call)
    {
        // Goes through Spaces so that shifts missing from the master data are cleared before Get
        // asks for them.
        foreach (var space in Spaces(call).Where(space => space.UserCharacterId != 0))
        {
            var end = call.Now.AddMinutes(call.Master.Get<ShopJobShift>(space.ShopJobShiftId).RequiredMinutes);
            // With a 60-minute shift due at 15:00 and a clock set back to 10:00, the end becomes
            // 11:00. A missing end compares as false, so it is filled in as well.
            if (space.ShopJobEndTime <= end) continue;
            space.ShopJobEndTime = end;
            call.Db.Update(space);
        }
    }

    static ShopJobSupportAPIFormat Support(PlayerCall call)
    {
        var space = Space(call, working: true);
        var item = call.Master.Get<ShopJobSupportItem>(call.Number("shopJobSupportItemId"));
        // The figures in the request must match the master data, so the player gets the reduction
        // and price that the request named.
        Demand(call.Number("reducedMinutes") == item.ReducedMinutes && call.Number("friendPoint") == item.FriendPoint);
        // The shift may end while the cheer is on its way: there is nothing left to shorten, and nothing to pay.
        if (space.ShopJobEndTime is not { } end || end <= call.Now) return new() { user = call.User, userShopJobSpace = space };
        // The guide treats the player to one, for her first job.
        if (Tutorials.IsOver(call.Db, call.Player.Id, UserTutorialStatuses.Kind.Type.Shop) || Tallies.Total(call, nameof(Mission.Kind.ShopJobFinishedCount), 0) > 0)
        {
            // Comes before the deduction because it takes the points as they were.
            call.Believes("friendPointStock", call.Player.FriendPoint);
            Demand(call.Player.FriendPoint >= item.FriendPoint);
            call.Player.FriendPoint -= item.FriendPoint;
        }
        end = end.AddMinutes(-item.ReducedMinutes);
        // The end never falls before now: 30 minutes off a shift due at 12:05 would give 11:35,
        // but at 12:00 it becomes 12:00, and Finish can pay at once.
        space.ShopJobEndTime = end > call.Now ? end : call.Now;
        call.Db.Update(space);
        return new() { user = call.User, userShopJobSpace = space };
    }

    /// <summary>
    /// The null end time matters, because Finish compares it with the clock and null never passes.
    /// </summary>
    static UserShopJobSpace Empty(PlayerCall call, UserShopJobSpace space)
    {
        (space.UserCharacterId, space.ShopJobShiftId, space.ShopJobEndTime) = (0, 0, null);
        call.Db.Update(space);
        return space;
    }

    static ShopJobFinishAPIFormat Finish(PlayerCall call)
    {
        // An end up to two seconds ahead still counts. The list is fixed here because Empty clears
        // the very field this filter tests; the answer then shows these spaces as free.
        var finished = call.Mine<UserShopJobSpace>().Where(space => space.ShopJobEndTime <= call.Now + tolerance).ToList();
        var (heroines, presents) = (new List<UserCharacter>(), new List<UserPresent>());
        foreach (var space in finished)
        {
            // Both are read before Empty sets their ids to 0.
            var (heroine, shift) = (call.Mine<UserCharacter>(space.UserCharacterId), call.Master.Get<ShopJobShift>(space.ShopJobShiftId));
            Heroines.Love(call, heroine, shift.LoveExp);
            heroines.Add(heroine);
            call.Player.Learn(shift.Exp, call.Master);
            call.Player.Gold += shift.Gold;
            // The chance is in ten-thousandths and grows with the length of the shift: 60 minutes
            // give 1250, 240 give 5000, and 480 give 10000, a sure win.
            if (RandomUtils.IsWin(shift.RequiredMinutes * 10000 / surePresentMinutes)) presents.Add(Thanks(call));
            Empty(call, space);
            // Counted once per shift. Support reads this total to decide whether a cheer still is
            // free.
            Tallies.Note(call, Mission.Kind.ShopJobFinishedCount);
        }
        return new() { user = call.User, userCharacters = heroines, userShopJobSpaces = finished, userPresents = presents };
    }

    static UserPresent Thanks(PlayerCall call)
    {
        // Enhancement items are drawn by a weight of 10 divided by rarity, in whole numbers:
        // rarity 1 weighs 10, rarity 2 weighs 5 and rarity 3 weighs 3.
        var items = call.Master.All<Item>().Where(item => item.KindEnum == Items.Kind.Type.Enhancement);
        // The rarer, the less likely.
        var item = RandomUtils.Draw(items.Select(item => new Lot<Item>(10 / item.Rarity, item)).ToList()).Value;
        return Presents.Put(call, call.Player, new() { RewardKind = nameof(Rewards.Kind.Type.Item), RewardId = item.Id, RewardCount = 1 }, "お客さんからのお礼です。");
    }
}
