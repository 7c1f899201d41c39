/*
 * Checks how arena tickets and stamina are refilled, with coins or with items, in the popups that
 * the container chooses by what the player holds. The constructor registers items, prices and
 * ranks; each test then sets the stock with Give and the player with Renew before it opens a
 * popup, since both decide what it shows. Where coins are spent, a local server answers with the
 * player as she is afterwards, and its list of requests shows that she paid once.
 */
using Engine;

namespace Tessin.Tests;

public class RecoveryTests : ScreenTest
{
    /// <summary>
    /// Value is the number of tickets an item brings back: 1, 2 and 4.
    /// </summary>
    static readonly List<Item> items = [new() { Id = 1, Kind = "ArenaTicket", Name = "はちまき", Value = 1 },
        new() { Id = 2, Kind = "ArenaTicket", Name = "手帳", Value = 2 }, new() { Id = 3, Kind = "ArenaTicket", Name = "束", Value = 4 }];

    /// <summary>
    /// The waiting times fit the amounts: one ticket of 3 leaves 2 * 60 = 120 seconds, and 30
    /// stamina of 120 leave 90 * 60.
    /// </summary>
    static User Player(int tickets = 3, long coins = 0, int stamina = 30) => new()
    {
        Id = 1, Rank = 1, ArenaTicket = tickets, ArenaTicketRecoverySeconds = (3 - tickets) * 60, OneArenaTicketRecoverySeconds = 60,
        Stamina = stamina, StaminaRecoverySeconds = (120 - stamina) * 60, OneStaminaRecoverySeconds = 60, Wallet = new() { Coin = coins },
    };

    public RecoveryTests()
    {
        foreach (var item in items) Resources.Register($"Textures/Items/{item.Id}", () => Art.Get(Icon.Ticket, 77));
        ApplicationComponentManager.Get<SystemConfigurations>().Save(new SystemConfiguration { RecoverArenaTicketCoin = 50, RecoverStaminaCoin = 40 });
        ApplicationComponentManager.Get<PlayerRanks>().Replace([new() { Id = 1, Rank = 1, MaxStamina = 120 }]);
        ApplicationComponentManager.Get<Items>().Replace(items);
    }

    /// <summary>
    /// Replaces the whole stock, so Give() empties it. A count of zero is still an entry.
    /// </summary>
    static void Give(params (long Id, long Count)[] held) =>
        ApplicationComponentManager.Get<UserItems>().Replace([.. held.Select(h => new UserItem { Id = h.Id, ItemId = h.Id, ItemCount = h.Count,
            FirstGotTime = new(2020, 1, 1), LastGotTime = new(2020, 1, 1), LastConsumedTime = new(2020, 1, 1) })]);

    [Fact]
    public void Coins_buy_all_tickets_and_the_new_ones_light_up_one_by_one()
    {
        // An item with none left does not count as held, so the coin popup opens and not the one
        // for items.
        Give((1, 0));
        UserDataManager.Instance.Renew(Player(1, 80));
        LogIn();
        // The answer is the state after paying: 80 - 50 = 30 coins and all 3 tickets.
        using var server = Serve(_ => Record(new UserStaminaRecoveryAPIFormat { user = Player(3, 30) }));
        var popup = Assert.IsType<ArenaTicketRecoveryCoinPopupWindow>(Overlay.Popup.OpenArenaTicketRecover());
        int Lit() => popup.tickets.ticketImages.Count(i => i.Enabled);
        Assert.Equal((1, "80", "想聖石を 50 使用して\nバトルチケットを全回復しますか？", "回復"), (Lit(), popup.price.carryCoinText.Text, popup.price.messageText.Text, popup.okButtonText.Text));

        popup.OnOk();
        Until(() => Lit() == 2);
        // Comes while the tickets are still lighting up and must not pay again: the server sees
        // one request.
        popup.OnOk();
        Until(() => !popup.recoveryButton.Interactable);
        Assert.Equal((3, "30", 1), (Lit(), popup.price.carryCoinText.Text, server.Requests.Count));

        popup.OnCancel();
        Run(0.5f);
        Assert.Equal(0, Overlay.Popup.CountWindows());
    }

    [Fact]
    public void A_player_short_of_coins_is_led_to_the_store_and_a_full_one_is_told_so()
    {
        var opened = 0;
        Action<bool> leaveStore = _ => { };
        // Stands in for the store and keeps the callback, so that the test can decide when the
        // player comes back.
        CoinStore.Open = onClose => (opened, leaveStore) = (opened + 1, onClose);
        Give();
        UserDataManager.Instance.Renew(Player(1, 20));
        var popup = (ArenaTicketRecoveryCoinPopupWindow)Overlay.Popup.OpenArenaTicketRecover();
        // 20 coins do not pay the price of 50, so the button leads to the store and the popup
        // stays open behind it.
        popup.OnOk();
        Assert.Equal((1, "購入", false), (opened, popup.okButtonText.Text, popup.IsClosed));

        // What was bought there can be spent in the same popup.
        UserDataManager.Instance.RenewCoins(70, 0);
        // The coins must be renewed before this call, as the popup reads them when the store is
        // left.
        leaveStore(true);
        Assert.Equal(("回復", "70", true), (popup.okButtonText.Text, popup.price.carryCoinText.Text, popup.recoveryButton.Interactable));
        popup.Close();

        // With 3 of 3 tickets there is nothing to buy, and OK opens a message in place of a
        // payment.
        UserDataManager.Instance.Renew(Player(3, 90));
        Overlay.Popup.OpenArenaTicketRecover().OnOk();
        Assert.Equal("既に全快です。", SceneObject.FindFirst<SimplePopupWindow>()!.description.Text);
    }

    [Fact]
    public void Items_can_be_chosen_only_as_far_as_they_help()
    {
        Give((1, 5), (2, 1), (3, 9));
        UserDataManager.Instance.Renew(Player(1));
        var popup = Assert.IsType<ArenaTicketRecoveryItemPopupWindow>(Overlay.Popup.OpenArenaTicketRecover());
        var (one, two, four) = (popup.items.itemCounterCells[0], popup.items.itemCounterCells[1], popup.items.itemCounterCells[2]);
        // Two tickets are missing: two items of value 1 or one of value 2 fit, whatever the stock.
        // One of value 4 would overshoot and cannot be chosen at all.
        Assert.Equal((2L, 1L, 0L, false), (one.UseMaxCount, two.UseMaxCount, four.UseMaxCount, popup.recoveryButton.Interactable));
        Assert.False(four.rightButton.Interactable);

        one.OnClickRight();
        // One ticket is still missing now, so another 1 fits but a 2 no longer does.
        Assert.Equal((true, false, true), (one.rightButton.Interactable, two.rightButton.Interactable, popup.recoveryButton.Interactable));
        one.OnClickMax();
        // At the maximum the reset button takes the place of the max button.
        Assert.Equal((false, true, "2"), (one.maxButton.SceneObject.Active, one.resetButton.SceneObject.Active, one.selectCountText.Text));
        var used = popup.GetUseUserItems(out var amounts);
        Assert.Equal((1L, 2L), (used.Single().ItemId, amounts.Single()));
        one.OnClickReset();
        Assert.Equal((true, false), (two.rightButton.Interactable, popup.recoveryButton.Interactable));

        // All used up: nothing is left to take back.
        one.OnClickMax();
        // With an empty stock the choice is dropped too: the max button is back, but it cannot be
        // pressed.
        popup.SetArenaTicketRecoveryItems(items, []);
        Assert.Equal((true, false, false), (one.maxButton.SceneObject.Active, one.maxButton.Interactable, one.resetButton.SceneObject.Active));
    }

    [Fact]
    public void A_ticket_that_time_brings_back_meanwhile_needs_no_item()
    {
        Give((1, 5));
        UserDataManager.Instance.Renew(Player(1));
        var popup = (ArenaTicketRecoveryItemPopupWindow)Overlay.Popup.OpenArenaTicketRecover();
        var cell = popup.items.itemCounterCells[0];
        cell.OnClickMax();
        // Time has brought back one ticket while two items were chosen.
        UserDataManager.Instance.Renew(Player(2));
        Frames(2);
        cell.OnClickMax();
        // Now one missing ticket allows one item. Choosing does not touch the stock, which stays
        // at 5.
        Assert.Equal((2, 1L, 5L), (popup.tickets.ticketImages.Count(i => i.Enabled), cell.SelectCount, cell.userItem!.ItemCount));
    }

    [Fact]
    public void Stamina_is_bought_once_however_often_the_button_is_tapped_and_counts_up()
    {
        Give();
        UserDataManager.Instance.Renew(Player(coins: 90, stamina: 100));
        LogIn();
        // The answer holds 90 - 40 = 50 coins and full stamina.
        using var server = Serve(_ => Record(new UserStaminaRecoveryAPIFormat { user = Player(coins: 50, stamina: 120) }));
        Overlay.Layout.SetByScene(Screens.Home);
        Run(0.3f);
        Tap(SceneObject.FindAll<Button>().First(b => b.SceneObject.Name == "StaminaButton"));
        Run(0.5f);
        var popup = SceneObject.FindFirst<StaminaRecoveryCoinPopupWindow>()!;
        Assert.Equal(("100/120", "90", "想聖石を 40 使用して\nスタミナを全回復しますか？"), (popup.staminaText.Text, popup.price.carryCoinText.Text, popup.price.messageText.Text));
        Tap(popup.recoveryButton);
        Frames(12);
        // The second tap comes while the first is being dealt with and must not send another
        // request.
        Tap(popup.recoveryButton);
        Until(() => popup.staminaText.Text == "110/120");
        // The header shows the result at once, while the popup is still counting from 100 to 120.
        Assert.Equal(("120/120", "50"), (Overlay.HeaderUI.staminaText.Text, Overlay.HeaderUI.coinCountText.Text));
        Until(() => !popup.recoveryButton.Interactable);
        Assert.Equal(("120/120", "50", 1), (popup.staminaText.Text, popup.price.carryCoinText.Text, server.Requests.Count));
    }

    [Fact]
    public void Meals_can_be_chosen_until_they_fill_the_stamina_up()
    {
        List<Item> meals = [new() { Id = 1, Kind = "StaminaRecovery", Name = "弁当", Value = 5000 }, new() { Id = 2, Kind = "StaminaRecovery", Name = "塩むすび", Value = 3000 }];
        ApplicationComponentManager.Get<Items>().Replace(meals);
        Give((1, 5), (2, 5));
        UserDataManager.Instance.Renew(Player());
        var popup = Assert.IsType<StaminaRecoveryItemPopupWindow>(Overlay.Popup.OpenStaminaRecover());
        var (half, third) = (popup.items.itemCounterCells[0], popup.items.itemCounterCells[1]);
        // 90 stamina are missing. As shares of the maximum of 120, 5000 gives 60 and 3000 gives
        // 36, so 2 or 3 meals are needed. Unlike with tickets, the last one may overshoot. The
        // third cell has no item and is hidden.
        Assert.Equal((2L, 3L, false, false), (half.UseMaxCount, third.UseMaxCount, popup.recoveryButton.Interactable, popup.items.itemCounterCells[2].SceneObject.Active));
        half.OnClickRight();
        Assert.True(third.rightButton.Interactable);
        // 30 + 60 + 36 = 126 fills the stamina up, so no more of either can be added.
        third.OnClickRight();
        Assert.Equal((false, false, true), (half.rightButton.Interactable, third.maxButton.Interactable, popup.recoveryButton.Interactable));
        // Without the first meal it is 30 + 36 = 66, and there is room again.
        half.OnClickLeft();
        Assert.True(third.rightButton.Interactable);
    }
}
