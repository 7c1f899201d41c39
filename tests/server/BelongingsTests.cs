/*
 * Takes rare turns with a player's belongings: a recipe that asks for one item only, a present
 * that has run out, a card that brings a costume, a campaign that ends. A test signs up a player,
 * brings about the state by changing rows with Alter or by moving Now, and then asks through
 * Device. Where it reads rows from the device's own tables, Download comes after Alter, since the
 * device does not learn of such changes by itself.
 */
using static Tessin.UserPresentReceiveAPIFormat.OneReceivedResult;

namespace Tessin.Server.Tests;

public class BelongingsTests : ServerTest
{
    [Theory]
    [InlineData(30001, 3)]
    [InlineData(30002, 1)]
    public void One_material_of_several_awakens_a_card(long itemId, int count)
    {
        Device.SignUp("みお");
        // The new player's card 101 becomes 103, for which the master data holds a recipe under
        // the card's own number.
        Alter("UPDATE UserCharacterCard SET CharacterCardId = 103 WHERE CharacterCardId = 101");
        // The player owns exactly what the recipe takes, so that 3 of item 30001, or 1 of item
        // 30002, must leave 0 behind.
        Alter($"UPDATE UserItem SET ItemId = {itemId}, ItemCount = {count} WHERE ItemId = 30001");
        Device.Download();
        var (card, item) = (Device.All<UserCharacterCard>().Find(card => card.CharacterCardId == 103)!, Device.All<UserItem>().Find(item => item.ItemId == itemId)!);
        var recipe = Master.All<CharacterCardAwakeningRecipe>().Find(recipe => recipe.CharacterCardId == 103)!;
        var awakened = Device.Ask(new AwakeningAPIRequest(card.Id, AwakeningAPIRequest.RecipeKind.Card, recipe, new(null!, count), Device.User.Gold, item));
        Assert.Equal((1, 0), (awakened.userCharacterCard.AwakeningStep, awakened.userItem.ItemCount));
    }

    [Fact]
    public void Presents_do_not_wait_for_ever()
    {
        var account = Device.SignUp("みお");
        var presents = Device.Ask(new UserPresentListAPIRequest()).userPresents;
        Now = Now.AddDays(31);
        Device.LogIn(account);
        Device.Download();
        var lasting = Device.Ask(new UserPresentListAPIRequest()).userPresents;
        // Single also demands that no more than one of the first presents has gone after 31 days.
        var expired = presents.Single(present => !lasting.Exists(other => other.Id == present.Id));
        // The results are compared in the order of these ids: the expired present first, then one
        // that can still be taken.
        var taken = Device.Ask(new UserPresentReceiveApiRequest([expired.Id, lasting[0].Id], Device.User.Gold, Device.User.Wallet.FreeCoin, Device.User.FriendPoint));
        Assert.Equal([Status.Skipped, Status.Received], taken.results.Select(result => result.GetStatus()));
        Assert.True(taken.results[0].ContainsReason(Reason.UserPresentExpired));
        Assert.Equal(lasting.Count - 1, taken.userPresents!.Count);
    }

    [Fact]
    public void A_card_brings_the_costume_that_its_heroine_wears_on_it()
    {
        Device.SignUp("みお");
        Device.Download();
        var present = Device.Ask(new UserPresentListAPIRequest()).userPresents[0];
        // The device need not know of this change, because its request names the present by id
        // alone.
        Alter($"UPDATE UserPresent SET RewardKind = 'CharacterCard', RewardId = 102, RewardCount = 1 WHERE Id = {present.Id}");
        var taken = Device.Ask(new UserPresentReceiveApiRequest([present.Id], Device.User.Gold, Device.User.Wallet.FreeCoin, Device.User.FriendPoint));
        var costume = Master.All<CharacterPart>().Find(part => part.CharacterId == 1 && part.ClothNo == Master.Get<CharacterCard>(102).ClothNo)!;
        // Checks the test's data: with costume 1 the next comparison would not show that the card
        // decides.
        Assert.NotEqual(1, costume.ClothNo);
        Assert.Equal([costume.Id], taken.userCharacterParts.Select(part => part.CharacterPartId));
    }

    [Fact]
    public void A_campaign_lasts_a_month_from_the_players_first_stamp()
    {
        var account = Device.SignUp("みお");
        // Asking takes the day's stamp as well, and a second request on that day brings no
        // bonuses. So the answer is kept below instead of being asked for twice.
        LoginBonus? Campaign() => Device.Ask(new LoginBonusReceiveAPIRequest()).loginBonusInfos.Find(info => info.loginBonus.KindType == LoginBonuses.Kind.Type.Special)?.loginBonus;
        Assert.NotNull(Campaign());
        // The days add up: the campaign is still there 29 days after the first stamp and gone
        // after 30, as from 7 April to 7 May.
        foreach (var (days, lasts) in new[] { (29, true), (1, false) })
        {
            Now = Now.AddDays(days);
            Device.LogIn(account);
            var campaign = Campaign();
            Assert.Equal(lasts, campaign != null);
            if (campaign != null) Assert.Equal((new(2026, 4, 7, 4, 0, 0), new(2026, 5, 7, 4, 0, 0)), (campaign.OpenTime, campaign.CloseTime));
        }
    }
}
