/*
 * Shows the card draws on offer with their chances, and carries them out. Offer finds the gacha
 * asked for and checks that the client's view of it still holds, Deal picks one of its deals, Lots
 * gathers the weighted cards, and Grant gives the drawn one through Belongings. Tallies keep the
 * steps within a round and the deals made today, which decide what may be drawn. In the tutorial,
 * trying only notes a card on the player, and committing gives it. The master's
 * closeRemainingSeconds is the length of a round, but the client is shown the time left.
 */
using static Tessin.Server.Demands;

namespace Tessin.Server;

/// <summary>Drawing cards by chance.</summary>
static class Draws
{
    /// <summary>So many at once, and the last one is better.</summary>
    const int fullDraw = 10;
    const string stepKind = "GachaStep", dealKind = "GachaDeal";
    const string timeForm = "yyyyMMddHHmmss";
    static readonly TimeSpan listLifetime = TimeSpan.FromDays(1);

    public static void Map(Routes routes)
    {
        routes.Get("/gachas", call => List(call, isTutorial: false));
        routes.Get("/gachas/{gacha}/appearance", ShowChances);
        routes.PostOnce("/gachas/{gacha}/draw", Draw, Renew);
        routes.Get("/gachas/tutorials", call => List(call, isTutorial: true));
        routes.Post("/gachas/tutorials/{gacha}/draw", TryTutorial);
        routes.Post("/gachas/tutorials/{gacha}/commit", CommitTutorial);
    }

    /// <summary>Draws run in rounds, one after the other. Steps begin anew with each.</summary>
    static DateTime RoundOf(GachaInfo info, DateTime time) =>
        info.OpenTime.AddSeconds((long)(time - info.OpenTime).TotalSeconds / info.closeRemainingSeconds * info.closeRemainingSeconds);

    /// <summary>
    /// The start of the round is part of the key, so a new round finds a count of its own. RoundOf
    /// cuts the elapsed time down to whole rounds: with rounds of 86400 seconds, 200000 seconds
    /// after opening belong to the round that began at 172800.
    /// </summary>
    static Tally Steps(PlayerCall call, GachaInfo info) => Tallies.Find(call, stepKind, info.Id, RoundOf(info, call.Now));

    static GachaListAPIFormat List(PlayerCall call, bool isTutorial) => new()
    {
        displayTime = call.Now.ToString(timeForm),
        paidCoin = call.Player.Coin,
        freeCoin = call.Player.FreeCoin,
        gachaRelatedInfos = [.. call.Master.All<GachaOffer>()
            .Where(offer => IsTutorial(offer) == isTutorial && offer.Info.gachaInfo.OpenTime <= call.Now)
            .OrderBy(offer => offer.Info.gachaInfo.displayOrder).Select(offer => Show(call, offer))],
    };

    static bool IsTutorial(GachaOffer offer) => offer.Info.gachaInfo.GachaKindType == GachaInfo.GachaKind.Tutorial;

    static GachaRelatedInfo Show(PlayerCall call, GachaOffer offer)
    {
        // The copy is changed below; the master must keep the length of a round, which RoundOf
        // divides by.
        var info = Master.Copy(offer.Info);
        // With rounds of 86400 seconds, 27200 seconds into one leave 59200.
        var rest = info.gachaInfo.closeRemainingSeconds - (long)(call.Now - RoundOf(info.gachaInfo, call.Now)).TotalSeconds;
        // Must come before closeRemainingSeconds is overwritten, as Steps works out the round from
        // it.
        info.currentUserInfo.gachaStep = (int)Steps(call, info.gachaInfo).Count;
        info.gachaInfo.closeRemainingSeconds = rest;
        foreach (var feature in info.gachaAppearanceSpecialInfos) feature.closeRemainingSeconds = rest;
        foreach (var deal in info.gachaDealInfos) deal.currentDealCount = (int)Tallies.Today(call, dealKind, deal.id).Count;
        return info;
    }

    static GachaOffer Offer(PlayerCall call, bool isTutorial)
    {
        var id = call.Number("gacha");
        // A tutorial gacha can't be reached through the ordinary draw, nor an ordinary one through
        // the tutorial's requests.
        var offer = call.Master.All<GachaOffer>().Find(offer => offer.Info.gachaInfo.Id == id && IsTutorial(offer) == isTutorial).OrRefuse();
        // What was on the player's screen must still hold.
        Demand(DateTime.TryParseExact(call.Text("displayTime"), timeForm, null, default, out var shown));
        // The list must not come from the future, must be less than a day old and must date from
        // the present round, since steps start anew with the next.
        Demand(shown <= call.Now && call.Now < shown + listLifetime && RoundOf(offer.Info.gachaInfo, shown) == RoundOf(offer.Info.gachaInfo, call.Now), Refusal.Outdated);
        return offer;
    }

    static GachaDealInfo Deal(PlayerCall call, GachaOffer offer)
    {
        var id = call.Number("gachaDealId");
        return offer.Info.gachaDealInfos.Find(deal => deal.id == id).OrRefuse();
    }

    /// <summary>The last step ends with one of the rarest.</summary>
    static List<Lot<CharacterCard>> Lots(Master master, GachaOffer offer, GachaDealInfo? deal, bool isLast)
    {
        var lots = offer.Chances.Select(chance => new Lot<CharacterCard>(isLast ? chance.LastWeight : chance.Weight, master.Get<CharacterCard>(chance.CharacterCardId))).ToList();
        // The limit is the highest rarity among all chances, even those without weight, so the
        // rarest need a LastWeight above zero. With rarities 3, 4 and 5, only 5 is left.
        var least = isLast && IsLastStep(offer, deal) ? lots.Max(lot => lot.Value.Rarity) : 0;
        return [.. lots.Where(lot => lot.Weight > 0 && lot.Value.Rarity >= least)];
    }

    static bool IsLastStep(GachaOffer offer, GachaDealInfo? deal) => deal != null && offer.Info.gachaInfo.gachaStepMax == deal.gachaStep;

    static GachaAppearanceAPIFormat ShowChances(PlayerCall call)
    {
        // While the player is at the tutorial's draw, only tutorial gachas are found here,
        // otherwise only ordinary ones.
        var offer = Offer(call, Tutorials.IsDrawing(call));
        var ten = Show(call, offer).CurrentGachaDealInfos.Find(deal => deal.drawCount >= fullDraw);
        return new()
        {
            gachaId = offer.Info.gachaInfo.Id,
            atFirstGachaStepRound = Rates(Lots(call.Master, offer, null, isLast: false)),
            at10thGachaStepRound = ten is null ? null : Rates(Lots(call.Master, offer, ten, isLast: true)),
        };
    }

    static GachaStepRoundAppearance Rates(List<Lot<CharacterCard>> lots)
    {
        var all = lots.Sum(lot => lot.Weight);
        return new()
        {
            rarityAppearableRates = [.. lots.GroupBy(lot => lot.Value.Rarity).OrderByDescending(group => group.Key)
                .Select(group => new GachaRarityAppearableRate { rarity = group.Key, percent = Percent(group.Sum(lot => lot.Weight)) })],
            characterCardAppearableRates = [.. lots.OrderByDescending(lot => lot.Value.Rarity)
                .Select(lot => new GachaCharacterCardAppearableRate { rarity = lot.Value.Rarity, characterCardId = lot.Value.Id, percent = Percent(lot.Weight) })],
        };

        // The total is that of the lots that can be drawn, so the shares add up to 100 but for
        // rounding. A weight of 30 in 4000 gives 0.750.
        string Percent(int weight) => (100m * weight / all).ToString("0.000");
    }

    static GachaExecuteAPIFormat Draw(PlayerCall call)
    {
        var offer = Offer(call, isTutorial: false);
        var (info, deal) = (offer.Info.gachaInfo, Deal(call, offer));
        var steps = info.GachaKindType == GachaInfo.GachaKind.StepUp ? Steps(call, info) : null;
        // After two steps only the deals of step 3 are open; a gacha without steps takes only
        // those of step 1. A dealLimit of 0 means no limit a day.
        Demand(deal.gachaStep == 1 + (steps?.Count ?? 0) && (deal.dealLimit == 0 || Tallies.Today(call, dealKind, deal.id).Count < deal.dealLimit));

        // One instance serves the payment and all cards, so that userItems holds both a ticket
        // used and the items from converted cards.
        var belongings = new Belongings(call);
        Pay(call.Player, belongings, deal);
        var results = new List<GachaResult>();
        for (var no = 1; no <= deal.drawCount; no++)
        {
            // With ten cards the tenth is the better one, with eleven the eleventh. A single card
            // is drawn that way only at the last step.
            var isLast = no == deal.drawCount && (no >= fullDraw || IsLastStep(offer, deal));
            results.Add(Grant(belongings, RandomUtils.Draw(Lots(call.Master, offer, deal, isLast)).Value));
        }
        // ToList makes the presents at once; left lazy, each reading of the sequence would put
        // them in the box again.
        var presents = offer.Bonuses.Where(bonus => bonus.GachaStep == deal.gachaStep)
            .Select(bonus => Presents.Put(call, call.Player, bonus.Reward, $"「{info.name}」のおまけです。")).ToList();
        Tallies.Note(call, Mission.Kind.GachaDrawnCount, count: deal.drawCount);
        // Building the answer also counts the draw: Add and Count raise the tallies only now,
        // after the checks above have read the old numbers.
        return new()
        {
            user = call.User,
            userGachaStatus = steps?.Add(call) is { } step
                ? new() { id = step.Id, userId = call.Player.Id, gachaId = info.Id, gachaStep = (int)step.Count, lastDrawnTime = KeyedEntity.ParseDate(call.Now) } : null,
            userGachaDealStatus = Count(call, info, deal),
            userItems = belongings.Items,
            userPresents = presents,
            results = results,
        };
    }

    /// <summary>Who hears of her cards only after the next start may have trained them since.</summary>
    static void Renew(PlayerCall call, GachaExecuteAPIFormat draw)
    {
        draw.userItems = draw.userItems.ConvertAll(item => call.Mine<UserItem>(item.Id));
        foreach (var result in draw.results)
        {
            result.userCharacterCard = Latest(result.userCharacterCard);
            result.userCharacter = Latest(result.userCharacter);
            result.userCharacterCardStory = Latest(result.userCharacterCardStory);
        }

        // Rows are read again by id from among the player's own. Null stays null, as for a card
        // that was converted.
        T? Latest<T>(T? row) where T : KeyedEntity, new() => row == null ? null : call.Mine<T>(row.Id);
    }

    static UserGachaDealStatus Count(PlayerCall call, GachaInfo info, GachaDealInfo deal)
    {
        var deals = Tallies.Today(call, dealKind, deal.id).Add(call);
        return new() { id = deals.Id, userId = call.Player.Id, gachaId = info.Id, gachaDealId = deal.id, dealtCount = (int)deals.Count, lastDealtTime = KeyedEntity.ParseDate(call.Now) };
    }

    static void Pay(Player player, Belongings belongings, GachaDealInfo deal)
    {
        var price = deal.paymentCount;
        switch (deal.PaymentKind)
        {
            case GachaDealInfo.GachaPaymentKind.Ticket: belongings.Use(deal.paymentId, price); break;
            case GachaDealInfo.GachaPaymentKind.AnyCoin: player.PayCoins(price); break;
            case GachaDealInfo.GachaPaymentKind.PaidCoin: player.PayCoins(price, withFree: false); break;
            case GachaDealInfo.GachaPaymentKind.FreeCoin: player.PayCoins(price, withPaid: false); break;
        }
    }

    static GachaResult Grant(Belongings belongings, CharacterCard card)
    {
        // The lengths before giving are the places where new rows will stand. With three cards
        // listed, a new one stands at index 3; for a card already owned nothing is added, and the
        // lookup gives null.
        var cards = belongings.Cards.Count;
        var heroines = belongings.Characters.Count;
        var stories = belongings.CardStories.Count;
        var parts = belongings.Parts.Count;
        var converted = belongings.Give(nameof(Rewards.Kind.Type.CharacterCard), card.Id).ConvertedItemId;
        var result = Picture(card);
        (result.userCharacterCard, result.userCharacter) = (belongings.Cards.ElementAtOrDefault(cards), belongings.Characters.ElementAtOrDefault(heroines));
        (result.userCharacterCardStory, result.userCharacterPart) = (belongings.CardStories.ElementAtOrDefault(stories), belongings.Parts.ElementAtOrDefault(parts));
        result.drawnConvertedItem = converted == 0 ? null : new() { itemId = converted, count = 1 };
        return result;
    }

    static GachaResult Picture(CharacterCard card) => new() { characterCardIdWithSetting = new() { characterCardId = card.Id, setting = new() { level = 1 } } };

    /// <summary>As often as the player likes; only the last card can be kept.</summary>
    static TutorialGachaExecuteAPIFormat TryTutorial(PlayerCall call)
    {
        Demand(Tutorials.IsDrawing(call));
        var offer = Offer(call, isTutorial: true);
        var card = RandomUtils.Draw(Lots(call.Master, offer, Deal(call, offer), isLast: false)).Value;
        // Each try replaces the one before, and no card row is made until the commit.
        call.Player.TutorialCardId = card.Id;
        return new() { oneDrawResult = Picture(card) };
    }

    static GachaExecuteAPIFormat CommitTutorial(PlayerCall call)
    {
        var offer = Offer(call, isTutorial: true);
        var deal = Deal(call, offer);
        var status = Tutorials.Advance(call, UserTutorialStatuses.Kind.Type.Starter, UserTutorialStatuses.CheckPoint.Type.Home, UserTutorialStatuses.CheckPoint.Type.GachaFinished);
        // No card is given unless the tutorial has moved on and a try came before: 0 means that
        // none was drawn. Nothing is paid here.
        Demand(status != null && call.Player.TutorialCardId != 0);
        Tallies.Note(call, Mission.Kind.GachaDrawnCount);
        var belongings = new Belongings(call);
        var result = Grant(belongings, call.Master.Get<CharacterCard>(call.Player.TutorialCardId));
        return new() { user = call.User, userGachaDealStatus = Count(call, offer.Info.gachaInfo, deal), userItems = belongings.Items, results = [result], userTutorialStatus = status };
    }
}
