/*
 * Checks drawing cards with GachaService and its guided sister TutorialGachaService, from loading
 * the list through the draw to what is kept and paid. Alter changes the server's data, so a
 * Download follows wherever the device has to know of it, and AgreesWithServer then compares the
 * two sides. A draw needs the gacha's id, the deal's id and the display time of the list it was
 * chosen from, which is why the list is loaded first.
 */
namespace Tessin.Server.Tests;

public class GachaServiceTests : ServiceTest
{
    static GachaService Service => Get<GachaService>();
    static TutorialGachaService Guided => Get<TutorialGachaService>();

    [Fact]
    public void Drawn_cards_are_kept_and_paid_for()
    {
        Alter("UPDATE Player SET FreeCoin = 50, Coin = 100000");
        var recovery = UserDataManager.Instance;
        // What is half recovered goes on from there, although the list renews the coins.
        Alter("UPDATE Player SET Stamina = 0");
        Download();
        var rest = recovery.AllStaminaRecoverySeconds.Get();
        Now = Now.AddSeconds(100);
        var list = Do<GachaListAPIFormat>(done => Service.LoadGachaList(done, true));
        // Loading the list must leave the purse at 50 and 100000 and the recovery running: after
        // 100 seconds exactly 100 fewer remain. Had the recovery started afresh, the rest would
        // not have shrunk by that much.
        Assert.Equal((50, 100000, rest - 100), (Player.Wallet.FreeCoin, Player.Wallet.Coin, recovery.AllStaminaRecoverySeconds.Get()));

        var draw = list.gachaRelatedInfos.Find(info => info.gachaInfo.GachaKindType == GachaInfo.GachaKind.Normal)!;
        var (id, deal) = (draw.gachaInfo.Id, draw.gachaDealInfos.Find(deal => deal.drawCount == 10)!);
        Assert.Equal(id, Do<GachaAppearanceAPIFormat>(done => Service.LoadGachaAppearance(id, list.displayTime, done)).gachaId);
        var drawn = Do<GachaExecuteAPIFormat>(done => Service.ExecuteGacha(id, deal.id, list.displayTime, done));
        // AnyCoin is free and paid coins together, 50 + 100000 = 100050, less the price of the ten
        // draws.
        Assert.Equal(100050 - deal.paymentCount, Player.Wallet.AnyCoin);
        // OfType drops the results without a new heroine, where userCharacter is null. Those that
        // remain must be marked as new.
        Assert.All(drawn.results.Select(result => result.userCharacter).OfType<UserCharacter>(), heroine => Assert.True(Get<NewCharacters>().isNew(heroine.CharacterId)));
        AgreesWithServer();

        Alter("UPDATE Player SET FreeCoin = 0, Coin = 0");
        Download();
        // The device knows of the empty purse as well, but ExecuteGacha still asks the server, and
        // the server's refusal may not change anything on either side.
        Assert.Contains("invalid_request", Refused(done => Service.ExecuteGacha(id, deal.id, list.displayTime, _ => done())));
        AgreesWithServer();
    }

    [Fact]
    public void A_draw_that_is_heard_of_hours_later_takes_nobodys_training_back()
    {
        Alter("UPDATE Player SET FreeCoin = 50");
        Download();
        var list = Do<GachaListAPIFormat>(done => Service.LoadGachaList(done, true));
        var draw = list.gachaRelatedInfos[0];
        Unheard<UnheardDraws.Draw> asked = null!;
        var drawn = Do<GachaExecuteAPIFormat>(done =>
        {
            Service.ExecuteGacha(draw.gachaInfo.Id, draw.gachaDealInfos.Find(deal => deal.drawCount == 10)!.id, list.displayTime, done);
            // Read inside the callback, right after the call and before Do waits for the answer.
            // The record of a draw has to be there by then, or a lost answer could not be taken up
            // again.
            asked = Get<UnheardDraws>().LoadOrException();
        });
        var card = drawn.results.Select(result => result.userCharacterCard).OfType<UserCharacterCard>().First();
        Do<UserCharacterCard>(done => Get<EnhancementService>().Enhancement(card.Id, [Get<UserItems>().FindByItemId(10001).Get()], [1], done));
        // With the record back in place the device looks as if the answer had never come, although
        // the card has been trained since. ResumeUnheard then fetches the old draw, and its card
        // as first drawn must not overwrite the trained one.
        Get<UnheardDraws>().Save(asked);
        Do(done => Service.ResumeUnheard((_, _, _, _) => done(), () => Assert.Fail("The draw is gone.")));
        AgreesWithServer();
    }

    [Fact]
    public void The_guides_draw_is_kept_when_the_player_says_so()
    {
        Alter("UPDATE UserTutorialStatus SET CheckPoint = 'Home' WHERE TutorialKind = 'Starter'");
        Download();
        var list = Do<GachaListAPIFormat>(done => Guided.LoadGachaList(done, true));
        var (id, deal) = (list.gachaRelatedInfos[0].gachaInfo.Id, list.gachaRelatedInfos[0].CurrentGachaDealInfos[0]);
        // The guide's deal can be paid with no coins at all.
        Assert.True(Guided.CanExecute(0, 0, deal));
        GachaExecuteAPIFormat Draw() => Do<GachaExecuteAPIFormat>(done => Guided.ExecuteGacha(id, deal.id, list.displayTime, done));
        Draw();
        // The guide lets the player draw again, so the first result is thrown away and the last
        // card is remembered. Single also demands that the deal gives exactly one card.
        var last = Draw().results.Single().characterCardIdWithSetting.characterCardId;
        AgreesWithServer();
        Do<GachaExecuteAPIFormat>(done => Guided.CommitGacha(id, deal.id, list.displayTime, done));
        Assert.Equal(UserTutorialStatuses.CheckPoint.Type.GachaFinished, Get<UserTutorialStatuses>().GetCheckPointByKind(UserTutorialStatuses.Kind.Type.Starter));
        // The commit names no card, so the server has to know which draw came last. Before the
        // commit the checks concern just the agreement of both sides.
        Assert.Contains(Get<UserCharacterCards>().FindAll(), card => card.CharacterCardId == last);
        AgreesWithServer();
    }

    /// <summary>
    /// The purse holds 5 paid and 3 free coins, and the player has 2 tickets. AnyCoin adds up to 8,
    /// so 8 can be paid and 9 cannot; PaidCoin ends at 5 and FreeCoin at 3, as neither may borrow
    /// from the other.
    /// </summary>
    [Theory]
    [InlineData("Ticket", 1, true)]
    [InlineData("Ticket", 1000, false)]
    [InlineData("AnyCoin", 8, true)]
    [InlineData("AnyCoin", 9, false)]
    [InlineData("PaidCoin", 5, true)]
    [InlineData("PaidCoin", 6, false)]
    [InlineData("FreeCoin", 3, true)]
    [InlineData("FreeCoin", 4, false)]
    public void Deals_need_their_own_kind_of_payment(string kind, int price, bool canPay)
    {
        var ticket = Get<Items>().FindByKindType(Items.Kind.Type.Ticket)[0];
        Get<UserItems>().Insert(new UserItem { Id = 999, ItemId = ticket.Id, ItemCount = 2, FirstGotTime = Now, LastGotTime = Now, LastConsumedTime = Now });
        var deal = new GachaDealInfo { paymentKind = kind, paymentId = ticket.Id, paymentCount = price };
        Assert.Equal(canPay, Service.CanExecute(5, 3, deal));
        // A ticket is called by its item's name, since the kind alone would not tell which ticket
        // is meant. Coins go by the name of their kind.
        Assert.Equal(kind == "Ticket" ? ticket.Name : deal.PaymentKindName, Service.GetPaymentCostName(deal));
    }
}
