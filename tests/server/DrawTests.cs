/*
 * Tests paid draws against what the draw list and the chances screen promise, and the payment on
 * its own. Begin gives a new player plenty of coins and answers the list; its displayTime has to
 * go with the later requests, which hold only as long as that list does. The tests then draw
 * through Device and compare cards, steps and coins with the list's deals. Only the payment test
 * does without the server and works on a bare Player.
 */
namespace Tessin.Server.Tests;

public class DrawTests : ServerTest
{
    /// <summary>
    /// Has to pay for 300 draws of ten in one test; later balances are reckoned down from it.
    /// </summary>
    const int coinsForAll = 1_000_000;

    ApiAccount account = null!;

    GachaListAPIFormat Begin()
    {
        // Kept in the field because a test that moves the clock to the next round logs in again.
        account = Device.SignUp("みお");
        Alter($"UPDATE Player SET FreeCoin = {coinsForAll}");
        Device.Download();
        return Device.Ask(new GachaListAPIRequest());
    }

    static GachaRelatedInfo Find(GachaListAPIFormat list, GachaInfo.GachaKind kind) => list.gachaRelatedInfos.Find(info => info.gachaInfo.GachaKindType == kind)!;

    [Fact]
    public void Cards_come_as_often_as_the_screen_says()
    {
        var list = Begin();
        var info = Find(list, GachaInfo.GachaKind.Normal);
        var deal = info.gachaDealInfos.Find(deal => deal.drawCount == 10)!;
        var told = Device.Ask(new GachaAppearanceAPIRequest(info.gachaInfo.Id, list.displayTime));
        // Makes 300 lists of ten rarities, in the order in which the cards were drawn.
        var drawn = Enumerable.Range(0, 300).Select(_ => Device.Ask(new GachaExecuteAPIRequest(info.gachaInfo.Id, deal.id, list.displayTime)).results
            .ConvertAll(result => Master.Get<CharacterCard>(result.characterCardIdWithSetting.characterCardId).Rarity)).ToList();

        // The tenth card has chances of its own, so the 2700 cards before it and the 300 last ones
        // are judged apart.
        Compare(told.atFirstGachaStepRound, [.. drawn.SelectMany(cards => cards.SkipLast(1))]);
        Compare(told.at10thGachaStepRound!, [.. drawn.Select(cards => cards[^1])]);

        static void Compare(GachaStepRoundAppearance told, List<int> rarities)
        {
            // The rates come as texts; the tolerance leaves room for rounded digits, and more of
            // it for the longer list of cards.
            Assert.Equal(100, told.rarityAppearableRates.Sum(rate => double.Parse(rate.percent)), 0.01);
            Assert.Equal(100, told.characterCardAppearableRates.Sum(rate => double.Parse(rate.percent)), 0.05);
            foreach (var rate in told.rarityAppearableRates)
            {
                // The allowance narrows with more cards: a share of 0.1 may be off by 0.069 among
                // 300 cards, but by 0.023 among 2700. A share of 0 or 1 allows nothing.
                var share = double.Parse(rate.percent) / 100;
                // Four standard deviations.
                Assert.Equal(share, rarities.Count(rarity => rarity == rate.rarity) / (double)rarities.Count, 4 * Math.Sqrt(share * (1 - share) / rarities.Count));
            }
        }
    }

    [Fact]
    public void A_draw_that_is_asked_for_again_is_the_same_draw()
    {
        var list = Begin();
        var info = Find(list, GachaInfo.GachaKind.Normal);
        // The same object is sent twice. A new request with equal arguments would be another draw.
        var request = new GachaExecuteAPIRequest(info.gachaInfo.Id, info.gachaDealInfos[0].id, list.displayTime);
        var drawn = JsonRecords.Write(Device.Ask(request));
        // The repeated answer must outlive the running server, not just sit in its memory.
        Restart();
        Assert.Equal(drawn, JsonRecords.Write(Device.Ask(request)));
        Device.AgreesWithServer();
        Assert.Equal(coinsForAll - info.gachaDealInfos[0].paymentCount, Device.User.Wallet.AnyCoin);
    }

    /// <summary>
    /// The player has 20 free and 30 paid coins. A price of 20 with both kinds allowed leaves (0,
    /// 30), so free coins go first; 30 from paid coins alone leaves (20, 0).
    /// </summary>
    [Theory]
    [InlineData(50, true, true, 0, 0)]
    [InlineData(20, true, false, 0, 30)]
    [InlineData(30, false, true, 20, 0)]
    public void Exactly_the_price_is_enough(long price, bool withFree, bool withPaid, long free, long paid)
    {
        var player = new Player { FreeCoin = 20, Coin = 30 };
        // One coin too many is refused, and must take nothing, or the balances below would be
        // wrong.
        Assert.Throws<Refusal>(() => player.PayCoins(price + 1, withFree, withPaid));
        player.PayCoins(price, withFree, withPaid);
        Assert.Equal((free, paid), (player.FreeCoin, player.Coin));
    }

    [Fact]
    public void Steps_follow_each_other_and_end_with_one_of_the_rarest()
    {
        var list = Begin();
        var info = Find(list, GachaInfo.GachaKind.StepUp);
        var id = info.gachaInfo.Id;
        GachaExecuteAPIFormat? last = null;
        foreach (var deal in info.gachaDealInfos.OrderBy(deal => deal.gachaStep))
        {
            // Before each step the others are refused, so none can be skipped or repeated.
            Assert.All(info.gachaDealInfos.Where(other => other != deal), other => Assert.Equal(Refusal.Invalid, Device.Refused(new GachaExecuteAPIRequest(id, other.id, list.displayTime))));
            // The last card's chances, if there are ten.
            var rates = Device.Ask(new GachaAppearanceAPIRequest(id, list.displayTime)).at10thGachaStepRound?.rarityAppearableRates.Count;
            // Fewer than ten cards have no separate last chances; otherwise two rarities are
            // possible before the final step and one at it.
            Assert.Equal(deal.drawCount < 10 ? null : deal.gachaStep < info.gachaInfo.gachaStepMax ? 2 : 1, rates);
            last = Device.Ask(new GachaExecuteAPIRequest(id, deal.id, list.displayTime));
            Assert.Equal((deal.gachaStep, deal.drawCount, 1), (last.userGachaStatus!.gachaStep, last.results.Count, last.userPresents.Count));
        }
        Assert.Equal(Master.All<CharacterCard>().Max(card => card.Rarity), Master.Get<CharacterCard>(last!.results[^1].characterCardIdWithSetting.characterCardId).Rarity);
        // The refused attempts above have cost nothing, so the sum of the deals is the whole
        // price.
        Assert.Equal(coinsForAll - info.gachaDealInfos.Sum(deal => deal.paymentCount), last.user!.Wallet.AnyCoin);

        // The next round begins at the first step, and the old list no longer holds.
        Now = Now.AddSeconds(Find(Device.Ask(new GachaListAPIRequest()), GachaInfo.GachaKind.StepUp).gachaInfo.closeRemainingSeconds);
        Device.LogIn(account);
        Assert.Equal(Refusal.Outdated, Device.Refused(new GachaExecuteAPIRequest(id, info.gachaDealInfos[0].id, list.displayTime)));
        Assert.Equal(0, Find(Device.Ask(new GachaListAPIRequest()), GachaInfo.GachaKind.StepUp).currentUserInfo.gachaStep);
    }
}
