/*
 * Drives three of the battle's popups through their controllers: the menu, the offer to go on
 * after a defeat, and the friend request. A test builds the controller with Make, opens the popup
 * and fetches it from the scene with Find. It then calls the button handlers directly and checks
 * which events the controller raised. Run lets time pass in between, so that a popup has opened or
 * closed before the next step relies on it. A popup that opens anew has to be fetched again.
 */
using Engine;
using StartRequest = Tessin.QuestStageTransactionService.TransactionStartRequest;

namespace Tessin.Tests;

public class BattlePopupTests : CardTest
{
    /// <summary>
    /// Packed and then unpacked as a SystemConfiguration, which lets a test set the price of going
    /// on. The 5 turns up again in the expected question "想聖石を5消費して".
    /// </summary>
    sealed class Settings
    {
        public int continueCoin = 5;
    }

    /// <summary>
    /// The wiring runs inside the template's factory, so popup templates are set before
    /// Instantiate. Handlers are added to the returned component, which is the one taken from the
    /// instance.
    /// </summary>
    static T Make<T>(Action<T> wire) where T : Component, new() => new Template("Popups", _ =>
    {
        var controller = new SceneObject("Popups").AddComponent<T>();
        wire(controller);
        return controller.SceneObject;
    }).Instantiate().GetComponent<T>()!;

    /// <summary>
    /// When nothing is found the ! only silences the compiler, so a popup that failed to open shows
    /// as a null reference at the caller's next use.
    /// </summary>
    static T Find<T>() where T : Component => SceneObject.FindFirst<T>()!;

    // The menu

    [Fact]
    public void The_menu_lists_what_was_won_and_leads_out_of_the_battle()
    {
        // Sixteen drops, more than the menu has icons for, and a gold sum too large for 32 bits.
        FixedMonster[] fallen = [Monster("Gold", 40), Monster("FreeCoin", 1), Monster("Gold", 5_000_000_000), .. Enumerable.Repeat(Monster("FriendPoint", 1), 13)];
        var situation = new BattleSituation(1, 1, "", "", new([HudStage.Heroine(1)], 0),
            BattleWave.CreateFrom([new FixedQuestStageWave { WaveNo = 1, Monsters = [.. fallen] }, new FixedQuestStageWave { WaveNo = 2, Monsters = [Monster("Gold", 7)] }]));
        // 99 is more than the 10 HP of each monster, so the whole wave falls and its drops count
        // as won. This must come before MoveNextWave, which changes what CurrentWave refers to.
        foreach (var enemy in situation.CurrentWave.EnemyTeam.Members) enemy.ReduceHp(99);
        situation.MoveNextWave();
        var (opened, closed, abandoned) = (0, 0, 0);
        var menu = Make<MenuUIController>(m => m.menuPopupWindowTemplate = Battle.MenuPopupWindow.Template);
        menu.OnMenuOpenedEvent.Add(() => opened++);
        menu.OnMenuClosedEvent.Add(() => closed++);
        menu.OnSelectedAbandon.Add(() => abandoned++);
        menu.Initialize(situation, "見張り台");
        menu.OnClick();
        // A second click on an open menu must not open it again: opened is still 1 below.
        menu.OnClick();
        Run(0.4f);
        var window = Find<Battle.MenuPopupWindow>();
        // Gold is 40 + 5,000,000,000. The 7 of the second wave are missing because that monster
        // still stands.
        Assert.Equal(("見張り台 / BATTLE 2", "5000000040", 1), (window.titleText.Text, window.goldText.Text, opened));
        var icons = window.dropIcons.GetComponentsInChildren<DropIconUIController>().ToList();
        // Sixteen things were dropped, but no more than twelve icons are lit.
        Assert.Equal(12, icons.Count(icon => icon.iconImage.Enabled));
        Assert.Equal((icons[0].goldTreasureSprite, icons[0].bronzeTreasureSprite), (icons[0].iconImage.Sprite, icons[1].iconImage.Sprite));

        // Abandoning first hides the menu behind a question. Cancel brings the menu back and
        // raises nothing; OK raises the abandon event without the closed event.
        window.OnAbandon();
        Assert.False(window.contents.Active);
        Find<ConfirmPopupWindow>().OnCancel();
        Run(0.4f);
        Assert.Equal((true, 0), (window.contents.Active, abandoned));
        window.OnAbandon();
        Find<ConfirmPopupWindow>().OnOk();
        Assert.Equal((1, 0), (abandoned, closed));
        window.Close();
        // Closing twice must still be told once.
        window.Close();
        Run(0.4f);
        Assert.Equal(1, closed);
        // A closed menu can be opened again, so the guard against double clicks has to be lifted
        // by closing.
        menu.OnClick();
        Assert.Equal(2, opened);
    }

    static FixedMonster Monster(string drop, long count) => new() { Element = "Fire", DefaultHp = 10, ModelSize = "S", TargetAIPattern = "A", DropItem = new() { Kind = drop, Count = count } };

    [Fact]
    public void A_closed_question_takes_no_taps()
    {
        SceneComponentManager.Get<SystemConfigurations>().Save(Packer.Unpack<SystemConfiguration>(Packer.Pack(new Settings()))!);
        UserDataManager.Instance.Renew(new() { Id = 1, Wallet = new() });
        Make<ContinueUIController>(c => c.continuePopupWindowTemplate = ContinuePopupWindow.Template).OpenPopup();
        var popup = Find<ContinuePopupWindow>();
        var button = popup.okButtonText.GetComponentInParent<Button>()!;
        Assert.True(button.IsUsable);
        popup.Close();
        // No time passes between Close and this check: taps are refused from the moment closing
        // starts, not when it has ended.
        Assert.False(button.IsUsable);
    }

    // To go on after a defeat

    [Fact]
    public void Whoever_is_short_of_coins_is_asked_again_after_the_store()
    {
        SceneComponentManager.Get<SystemConfigurations>().Save(Packer.Unpack<SystemConfiguration>(Packer.Pack(new Settings()))!);
        var told = new List<string>();
        var offer = Make<ContinueUIController>(c => c.continuePopupWindowTemplate = ContinuePopupWindow.Template);
        offer.OnContinueOkEvent.Add(() => told.Add("yes"));
        offer.OnContinueCancelEvent.Add(() => told.Add("no"));
        // CoinStore.Open is static, so it is kept here and put back in the finally block, even
        // when an assertion fails. Otherwise later tests would open this store.
        var store = CoinStore.Open;
        CoinStore.Open = onClose =>
        {
            told.Add("store");
            // The coins must be there before onClose reports success, because the question that
            // follows shows the new balance.
            Own(5);
            onClose(true);
        };
        try
        {
            Own(2);
            offer.OpenPopup();
            var popup = Find<ContinuePopupWindow>();
            // With 2 coins against a price of 5 the balance is written in red.
            Assert.Equal(("想聖石を5消費して\nコンティニューしますか？", "2", new Color(1, 0, 0)), (popup.description.Text, popup.coinValue.Text, popup.coinValue.Color));
            // OK with too few coins leads to the store and then to a new question. It is not yet a
            // "yes", as the order in told shows at the end.
            Answer(popup.OnOk);
            popup = Find<ContinuePopupWindow>();
            Assert.Equal("5", popup.coinValue.Text);
            Assert.NotEqual(new Color(1, 0, 0), popup.coinValue.Color);
            Answer(popup.OnOk);
            offer.OpenPopup();
            Answer(Find<ContinuePopupWindow>().OnCancel);
            Assert.Equal(["store", "yes", "no"], told);
        }
        finally { CoinStore.Open = store; }

        // Splits the sum between both kinds of coin, 5 becoming 1 + 4, so the popup shows the
        // right number only if it adds them. Needs at least 1, or FreeCoin turns negative.
        static void Own(long coins) => UserDataManager.Instance.Renew(new() { Id = 1, Wallet = new() { Coin = 1, FreeCoin = coins - 1 } });
    }

    /// <summary>
    /// Waits after the press, so that the popup is gone, or the next one is there, before the
    /// caller searches the scene.
    /// </summary>
    static void Answer(Action press)
    {
        press();
        Run(0.4f);
    }

    // Friendship with who helped

    [Theory]
    [InlineData(true, false, false, "")]
    [InlineData(false, false, false, "現在この相手には申請することが出来ません。")]
    [InlineData(false, true, false, "※自分のフレンドや申請数がいっぱいです。\n整理してください。")]
    [InlineData(false, true, true, "※相手のフレンドがいっぱいです。※自分のフレンドや申請数がいっぱいです。\n整理してください。")]
    public void A_helper_can_be_asked_for_friendship_where_both_have_room(bool can, bool self, bool helper, string reason)
    {
        (first.GotTime, second.GotTime) = (Clock.Now, Clock.Now);
        Fill<UserCharacterCards, UserCharacterCard>(first, second);
        var answers = new List<string>();
        var request = Make<FriendRequestUIController>(r => r.friendRequestPopupWindowTemplate = FriendRequestPopupWindow.Template);
        request.OnFriendRequestSendOkEvent.Add(() => answers.Add("yes"));
        request.OnFriendRequestSendCancelEvent.Add(() => answers.Add("no"));
        // Cards in the main place and the second sub place, with a gap between: this gives the
        // icon counts 1, 0, 1, 0 below.
        var lent = new UserTeamMember { MainUserCharacterCardId = 11, SubUserCharacterCardId2 = 12 };
        // The tags in the name must appear as typed, which is why Rich is expected to be false.
        var other = new OtherUser { Nickname = "<b>すず</b>", Rank = 48, LastAccessedTime = GameManager.Now.AddHours(-5) };
        // The first member is empty and the second is the lent one, so icons can only come from
        // the second.
        request.OpenPopup(new StartRequest(new(), [new(), lent], Option.Some(other), Option.Some(Users.Relationship.Type.Other)),
            new() { canFriendRequest = can, isOverFriendCountOfSelf = self, isOverFriendCountOfHelper = helper });
        Run(0.3f);
        var popup = Find<FriendRequestPopupWindow>();
        Assert.Equal(("<b>すず</b>", false, "48", "5時間前"), (popup.playerName.Text, popup.playerName.Rich, popup.playerRank.Text, popup.lastLoginTime.Text));
        Assert.Equal([1, 0, 1, 0], popup.snapIconParentList.Select(place => place.ChildCount));
        // Either the default text with the OK button is seen, or the error text. If both sides are
        // full, the helper's reason comes before the player's own; if neither flag is set, a
        // general sentence is used.
        Assert.Equal((can, can, !can, reason), (popup.okButton.SceneObject.Active, popup.defaultText.SceneObject.Active, popup.errorText.SceneObject.Active, popup.errorText.Text));
        Answer(can ? popup.OnOk : popup.OnCancel);
        Assert.Equal([can ? "yes" : "no"], answers);
    }

    /// <summary>
    /// Units are rounded down: 3 * 1440 + 600 minutes are 3 days and 10 hours, told as 3 days, and
    /// 330 minutes are 5.5 hours, told as 5. Days stop at 99, so 150 become 99. Less than a minute,
    /// or a visit that lies in the future (-480), is told as one minute.
    /// </summary>
    [Theory]
    [InlineData(150 * 1440, "99日前")]
    [InlineData(3 * 1440 + 600, "3日前")]
    [InlineData(330, "5時間前")]
    [InlineData(20.5, "20分前")]
    [InlineData(0.5, "1分前")]
    [InlineData(-480, "1分前")]
    public void The_last_visit_is_told_in_words(double minutes, string words) =>
        Assert.Equal(words, new OtherUser { LastAccessedTime = GameManager.Now.AddMinutes(-minutes) }.GetLastAccessedTime());
}
