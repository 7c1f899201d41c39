/*
 * Plays the game from sign-up to a change of device, and compares what the device has gathered
 * from single answers with what the server sends it anew. Play runs the stages in a fixed order,
 * because each leaves items, levels or progress that later ones use. One test checks that every
 * kind of request occurred; another sends the same life through a Spoiler, which tries altered
 * requests before the real ones. Ask fails on any error popup, so even a request without an
 * assertion is a check. A separate test looks at the scores alone.
 */
using Engine;
using Tessin.Tests;
using static Tessin.UserTutorialStatuses;

namespace Tessin.Server.Tests;

/// <summary>A whole life as a player, through every request that the game knows.</summary>
public class PlayThroughTests : ServerTest
{
    /// <summary>
    /// Exists only because the download service wants a scene object to work for.
    /// </summary>
    sealed class Title : Behaviour;

    [Fact]
    public void Device_and_server_agree_after_every_kind_of_request()
    {
        Play();
        // Finds the request classes by reflection, so a new one makes the test fail until Play
        // uses it.
        var all = typeof(APIRequest).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(APIRequest)) && !type.IsAbstract);
        // Files come streamed.
        Assert.Empty(all.Except([.. Device.Asked, typeof(ResourceDownloadAPIRequest)]));
    }

    [Fact]
    public void Points_fall_with_the_turns_and_wounds_of_a_victory()
    {
        var stage = Master.Get<QuestStage>(201002);
        // Varies lost health and turns alone, with the stage staying the same.
        long Points(long lostHealth, long turns) => StageScores.Reckon(Master, stage, lostHealth, turns)!.Points;
        Assert.True(Points(0, 5) > Points(6000, 5));
        Assert.True(Points(6000, 5) > Points(6000, 100));
        // Beyond some loss more wounds cost nothing further, so the points cannot fall without
        // end.
        Assert.Equal(Points(1_000_000, 5), Points(2_000_000, 5));
    }

    [Fact]
    public void Spoilt_requests_are_refused_and_change_nothing()
    {
        // The first rows of most tables belong to somebody else.
        Device.SignUp("だれか");
        using var spoiler = new Spoiler(Server.Address, DatabasePath);
        // Runs before each real request. As Play continues with its usual assertions, a spoilt
        // request that changed something would show there.
        Device.Sending = spoiler.Try;
        Play();
        // Guards against a spoiler that hardly tried anything.
        Assert.True(spoiler.Count > 500, $"{spoiler.Count} requests");
    }

    /// <summary>
    /// The comparisons stand between groups of stages, to narrow down where device and server part.
    /// Each one also downloads the tables anew, so a later group does not inherit earlier
    /// differences.
    /// </summary>
    void Play()
    {
        var account = Device.SignUp("みお");
        DownloadPacks();
        FinishStarter();
        VisitDaily();
        PlayMainQuest();
        PlayEvent();
        Device.AgreesWithServer();

        WorkInTheShop();
        ReadStories();
        GrowHeroine();
        GrowCards();
        WearGoods();
        Device.AgreesWithServer();

        BuyCoins();
        DrawAndRecover();
        PlayLeague();
        CollectRewards();
        Device.AgreesWithServer();

        MakeFriends(account);
        TakeOver(account);
    }

    void DownloadPacks()
    {
        var done = false;
        // Uses the game's own download service in place of Ask.
        ApplicationComponentManager.Get<DataDownloadService>().ProcessDownload(SceneObject.Create<Title>(""), () => done = true);
        Until(() => done);
        // Those requests did not pass through Device, so they are entered by hand, after the
        // download has succeeded.
        Device.Asked.UnionWith([typeof(UsersMasterPackAPIRequest), typeof(CharactersMasterPackAPIRequest), typeof(QuestsMasterPackAPIRequest), typeof(SkillsMasterPackAPIRequest)]);
        Device.Download();
    }

    /// <summary>
    /// Answers the point that the server has set, which may lie beyond the one that was sent: Start
    /// leads to Home in the starter guide.
    /// </summary>
    CheckPoint.Type Progress(Kind.Type kind, CheckPoint.Type point) => Device.Ask(new TutorialProgressAPIRequest(kind, point)).userTutorialStatus.CheckPointType;

    /// <summary>
    /// Walks through the whole beginner's guide. It needs a new account with downloaded tables, and
    /// serves the second player in MakeFriends too.
    /// </summary>
    void FinishStarter()
    {
        foreach (var story in Enum.GetValues<PrologueStory.Type>())
            Assert.NotEmpty(Device.Ask(new QuestStageStoryReadAPIRequest(PrologueStory.GetPrologueStoryStageId(story))).questStageStoryScript.dataBody);
        Assert.Equal(CheckPoint.Type.Home, Progress(Kind.Type.Starter, CheckPoint.Type.Start));

        var list = Device.Ask(new TutorialGachaListAPIRequest());
        var (draw, deal) = (list.gachaRelatedInfos[0].gachaInfo.Id, list.gachaRelatedInfos[0].CurrentGachaDealInfos[0].id);
        Device.Ask(new GachaAppearanceAPIRequest(draw, list.displayTime));
        Device.Ask(new TutorialGachaExecuteAPIRequest(draw, deal, list.displayTime));
        // The guide's draw can be repeated; the commit must grant the cards of the last one, not
        // of the first.
        var last = Device.Ask(new TutorialGachaExecuteAPIRequest(draw, deal, list.displayTime)).oneDrawResult;
        var kept = Device.Ask(new TutorialGachaCommitAPIRequest(draw, deal, list.displayTime));
        Assert.Equal(last.characterCardIdWithSetting.characterCardId, kept.results[0].userCharacterCard!.CharacterCardId);
        Assert.Equal(CheckPoint.Type.GachaFinished, kept.userTutorialStatus!.CheckPointType);

        var card = kept.results[0].userCharacterCard!;
        // If the drawn card's heroine already leads a member, the card replaces hers; otherwise it
        // goes to the fourth place. Empty frames have a card id of 0 and are passed over before
        // their card is looked up.
        var team = Device.All<UserTeamMember>().Where(member => member.TeamNo == 1).ToList();
        // A heroine leads one member at most.
        (team.Find(member => member.MainUserCharacterCardId != 0 && member.MainUserCharacterCard.Get().CharacterId == card.CharacterId) ?? team[3]).MainUserCharacterCardId = card.Id;
        Assert.Equal(CheckPoint.Type.TeamEditFinished, Device.Ask(new TeamsEditAPIRequest(team)).userTutorialStatus!.CheckPointType);

        // Three of item 10001 must bring the card to exactly 300 in all, so it may not have gained
        // experience before.
        var enhanced = Device.Ask(new EnhancementAPIRequest(team[0].MainUserCharacterCardId, [Item(10001)], [3]));
        Assert.Equal(300, enhanced.userCharacterCard.Exp);
        Assert.Equal(CheckPoint.Type.End, Progress(Kind.Type.Starter, enhanced.userTutorialStatus!.CheckPointType));
    }

    /// <summary>
    /// Answers null for an item that the player does not have, in spite of the exclamation mark;
    /// Awaken allows for that.
    /// </summary>
    UserItem Item(long id) => Device.All<UserItem>().Find(item => item.ItemId == id)!;

    void VisitDaily()
    {
        var infos = Device.Ask(new LoginBonusReceiveAPIRequest()).loginBonusInfos;
        // Two bonuses run at once, and both are at their first stamp.
        Assert.Equal([1, 1], infos.Select(info => info.loginBonusRewards.Single(reward => reward.IsReceiving).ProgressNo));
        // A second visit on the same day brings nothing.
        Assert.Empty(Device.Ask(new LoginBonusReceiveAPIRequest()).loginBonusInfos);

        var notices = Device.Ask(new NoticesReadStatusAPIRequest(null));
        Assert.Equal("Unread", notices.status);
        // The server's time must survive its way through the text unchanged.
        Assert.Equal(Now, KeyedEntity.ParseDate(notices.lastInquiredTime));
        Assert.Contains("<title>", Device.Ask(new WebViewAPIRequest(new(Server.Address + Master.Settings.NoticeUrl), "get", [])));
        Assert.Contains("<title>", Device.Ask(new UnAuthorizedWebViewAPIRequest(new(Server.Address + "/web/helps/12010/simple"), "get", [])));
        // The file is put into the world folder while the server runs, and must come back byte for
        // byte.
        var banner = Path.Combine(Master.World.Root, WorldFolder.BannerPath("test"));
        Directory.CreateDirectory(Path.GetDirectoryName(banner)!);
        File.WriteAllBytes(banner, [1, 2, 3]);
        Assert.Equal([1, 2, 3], Device.Ask(new BannerDownloadAPIRequest("test")));
        Assert.NotNull(Device.Ask(new DownloadResourceListAPIRequest(0)).resources);
    }

    /// <summary>Fights a stage by auto mode, with a supporter, until it is won.</summary>
    QuestStageTransactionCommitAPIFormat Win(long stageId)
    {
        // A lost battle is given up and started again with a fresh team and helper. The loop has
        // no limit of its own, but Ask fails as soon as a start is refused.
        while (true)
        {
            var stage = Master.Get<QuestStage>(stageId);
            // Leaves out the team's empty frames, which have no card to fight with.
            var team = Device.All<UserTeamMember>().Where(member => member is { TeamNo: 1, MainUserCharacterCardId: > 0 }).ToList();
            var helper = Device.Ask(new QuestStageHelpersAPIRequest(team)).helpers[0];
            // Three members of her own at most, and the helper behind them.
            team = [.. team.Take(3), helper.UserTeamMember];
            // Read anew in each round, since each start takes the stage's stamina.
            var before = Device.User.Stamina;
            var start = Device.Ask(new QuestStageTransactionStartAPIRequest(stage.Stamina, stageId, team, true, Option.Some(helper.RelationshipType)));
            Assert.Equal(before - stage.Stamina, Device.User.Stamina);

            // The device fights the battle itself, against the waves that the server chose at the
            // start.
            var battle = new BattleSituation(stage.FieldId, stage.BgmKey!, stage.Title, team, start.transaction.Waves);
            if (SampleBattles.Play(battle) == BattleFlow.Outcome.Won)
                return Device.Ask(new QuestStageTransactionCommitAPIRequest(start.transaction.Id, Option.Of(helper.SignedData),
                    battle.PlayerTeam.Members.Sum(member => member.TotalDamage), battle.CTBQueue!.ForwardCount));
            Device.Ask(new QuestStageTransactionAbandonAPIRequest(start.transaction.Id));
        }
    }

    void PlayMainQuest()
    {
        // The story comes before the battle stage that follows it.
        Device.Ask(new QuestStageStoryReadAPIRequest(1001));
        var gold = Device.User.Gold;
        var won = Win(1002);
        // The gold in the answer must be what really arrived, so the balance was noted before the
        // battle.
        Assert.Equal(Device.User.Gold - gold, won.gold);
        Assert.Null(won.completeRank);
        // The helper fights as well but is not among the three members that the answer brings.
        Assert.Equal(3, won.memberUserCharacters.Count);
        Assert.Equal(1, won.progress.CompletedCount);
        Assert.Equal(2, won.questStageCompleteRewardIds.Single());
        Progress(Kind.Type.MainQuest, CheckPoint.Type.Start);
        Win(1003);
        GiveUp(1002);
    }

    /// <summary>A continue that is asked for again after an interruption is paid once.</summary>
    void GiveUp(long stageId)
    {
        var stage = Master.Get<QuestStage>(stageId);
        // Lets an hour pass to regain stamina for another start.
        Now = Now.AddHours(1);
        var team = Device.All<UserTeamMember>().Where(member => member is { TeamNo: 1, MainUserCharacterCardId: > 0 }).ToList();
        var battle = Device.Ask(new QuestStageTransactionStartAPIRequest(stage.Stamina, stageId, team, false, new None<Users.Relationship.Type>())).transaction;
        var (price, coins) = (Master.Settings.ContinueCoin, Device.User.Wallet.AnyCoin);
        // The first number is how many continues the device knows of, the second how many are paid
        // in all. Sending 0 twice costs one price, as after a lost answer; sending 1 then brings
        // the cost to two.
        foreach (var (count, paid) in new[] { (0, 1), (0, 1), (1, 2) })
        {
            Device.Ask(new QuestStageTransactionContinueAPIRequest(battle.Id, price, Device.User.Wallet.AnyCoin, count));
            Assert.Equal(coins - paid * price, Device.User.Wallet.AnyCoin);
        }
        Device.Ask(new QuestStageTransactionAbandonAPIRequest(battle.Id));
        // A battle that was given up cannot be won afterwards.
        Assert.Equal(Refusal.NotFound, Device.Refused(new QuestStageTransactionCommitAPIRequest(battle.Id, new None<string>(), 1, 1)));
    }

    void PlayEvent()
    {
        Device.Ask(new QuestStageStoryReadAPIRequest(204001));
        var won = Win(204002);
        Assert.NotNull(won.completeRank);
        // This is the first win in the event, so its points are also the whole total.
        Assert.Equal(won.questPoint, won.progress.TotalQuestPoint);
        var ranking = Device.Ask(new QuestStageCompleteRankingsAPIRequest(204002)).userQuestStageCompleteRankings;
        Assert.Contains(ranking, entry => entry.UserId == Device.User.Id && entry.QuestPoint == won.questPoint);
        // The ranking carries each team packed into one value, which must open again with a card
        // in the leader's place.
        Assert.All(ranking, entry => Assert.True(Packer.Unpack<OtherRankingUser>(entry.OtherUserTeam)!.UserTeamMembers[0].MainUserCharacterCard.IsDefined));

        var shop = Device.Ask(new ExchangeShopsQuestsAPIRequest(204));
        Assert.Equal(won.questPoint, shop.ownedPoint);
        var item = shop.exchangeShopItems[0];
        // Names only the balance that this trade spends, the event's points; the other two are
        // given as -1.
        var traded = Device.Ask(new ExchangeShopsExchangeAPIRequest(shop.exchangeShop.Id, item.Id, 2, item.ExchangeMethodType, -1, -1, shop.ownedPoint));
        // Two pieces cost twice the price, and both count towards what was exchanged.
        Assert.Equal((shop.ownedPoint - 2 * item.Price, 2), (traded.exchangeShopInfo.ownedPoint, traded.exchangeShopInfo.exchangeShopItems[0].ExchangedCount));
    }

    /// <summary>
    /// Reads the row from the tables at each call, so an object fetched earlier keeps its old
    /// values.
    /// </summary>
    UserCharacter Heroine(long id) => Device.All<UserCharacter>().Find(heroine => heroine.CharacterId == id)!;

    void WorkInTheShop()
    {
        var shop = Device.Ask(new ShopDownloadAPIRequest());
        var (points, gold) = (Device.User.FriendPoint, Device.User.Gold);
        Device.Ask(new ShopJobStartAPIRequest(1, Heroine(1), shop.shopJobShifts[3]));
        Device.Ask(new ShopJobStartAPIRequest(2, Heroine(4), shop.shopJobShifts[0]));
        // The balance is given as 0 and the cheer still succeeds, because the first one is free.
        Device.Ask(new ShopJobSupportAPIRequest(1, shop.shopJobSupportItems[0], 0));
        Assert.Equal(points, Device.User.FriendPoint);
        Assert.Equal(CheckPoint.Type.End, Progress(Kind.Type.Shop, CheckPoint.Type.ArbeitStarted));
        // The second cheer has its price, although it goes to the same job.
        Device.Ask(new ShopJobSupportAPIRequest(1, shop.shopJobSupportItems[0], points));
        Assert.Equal(points - shop.shopJobSupportItems[0].FriendPoint, Device.User.FriendPoint);
        // Frees the second space, so that only one job can finish below.
        Device.Ask(new ShopJobResetAPIRequest(2));

        // After both cheers the job has six hours left: five seconds too early nothing is
        // finished, at the full time it is.
        Now = Now.AddHours(6).AddSeconds(-5);
        Assert.Empty(Device.Ask(new ShopJobFinishAPIRequest()).userShopJobSpaces);
        Now = Now.AddSeconds(5);
        Assert.Equal(1, Device.Ask(new ShopJobFinishAPIRequest()).userCharacters.Single().CharacterId);
        Assert.Equal(gold + shop.shopJobShifts[3].Gold, Device.User.Gold);
    }

    void ReadStories()
    {
        var heroine = Heroine(1);
        var free = Master.All<CharacterLoveStory>().Find(story => story.CharacterId == 1 && story.IsFree)!;
        // The answer brings the player's own row for the story; the reading requests need its id,
        // not the master story's.
        var mine = Device.Ask(new CharacterLoveStoryInfoAPIRequest(heroine.Id, free.Id)).userCharacterLoveStory;
        Device.Ask(new CharacterLoveStoryReadStartAPIRequest(heroine.Id, mine.Id));
        var read = Device.Ask(new CharacterLoveStoryReadFinshAPIRequest(heroine.Id, mine.Id, true));
        // The heroine's row was fetched before the reading, so the first success must add the
        // story's LoveExp to her old value.
        Assert.Equal((heroine.LoveExp + free.LoveExp, true), (read.userCharacter!.LoveExp, read.userPresent != null));
        var again = Device.Ask(new CharacterLoveStoryReadFinshAPIRequest(heroine.Id, mine.Id, true));
        // Reading again raises both counts but gives no reward, which shows as the id 0.
        Assert.Equal((2, 2, 0), (again.userCharacterLoveStory.ReadCount, again.userCharacterLoveStory.SuccessCount, again.characterLoveStoryCompleteRewardId));

        var cardStory = Device.All<UserCharacterCardStory>()[0];
        // Goes from the story to its card and from the card to its heroine, as the request wants
        // the one who tells it.
        var teller = Heroine(Master.Get<CharacterCard>(Master.Get<CharacterCardStory>(cardStory.CharacterCardStoryId).CharacterCardId).CharacterId);
        Device.Ask(new CharacterCardStoryReadStartAPIRequest(teller.Id, cardStory.Id));
        Assert.Equal(1, Device.Ask(new CharacterCardStoryReadFinshAPIRequest(teller.Id, cardStory.Id)).userCharacterCardStory.ReadCount);

        // Device does not store these rows, so the id comes from the answer itself.
        var birthday = Device.Ask(new CharacterBirthdayStoryReadStartAPIRequest(heroine.Id)).userCharacterBirthdayStory;
        Assert.Equal(1, Device.Ask(new CharacterBirthdayStoryReadFinishAPIRequest(heroine.Id, birthday.Id)).userCharacterBirthdayStory.ReadCount);

        var past = Device.Ask(new PastEventQuestsPackAPIRequest());
        // A story from a past event can be read, but counts for no stage.
        Assert.Null(Device.Ask(new PastQuestStageStoryReadAPIRequest(past.questStages[0].Id)).questStageResult);
    }

    void GrowHeroine()
    {
        var heroine = Heroine(1);
        // Relies on the love gained in the stages before; GrowHeroine cannot come first.
        Assert.True(heroine.LoveLevel > 1);
        // Cell 5 cannot be opened yet, while cell 3 can.
        Assert.Equal(Refusal.Invalid, Device.Refused(new UserCharacterGrowthCellUnlockAPIRequest(heroine, 5)));
        var unlocked = Device.Ask(new UserCharacterGrowthCellUnlockAPIRequest(heroine, 3));
        // Cells are written in order, 1 for an open one: the first and third are open now.
        Assert.Equal(("1,0,1,0,0,0,0,0,0,0", 1), (unlocked.userGrowthTreeCellStatus!.IsUnlockedCells1to10, unlocked.userCharacter!.SubSlot));
        Device.Ask(new UserCharacterClothesChangeAPIRequest(heroine, 1, 1));
        // Costume 2 is refused as long as she does not own it.
        Assert.Equal(Refusal.Invalid, Device.Refused(new UserCharacterClothesChangeAPIRequest(heroine, 2, 1)));
    }

    void GrowCards()
    {
        var card = Device.All<UserCharacterCard>().Find(card => card.CharacterCardId == 101)!;
        var recipe = ApplicationComponentManager.Get<CommonEvolutionRecipes>().FindByUserCharacterCard(card);
        var gold = Device.User.Gold;
        // Hands over the player's own rows for the materials that the recipe lists.
        Assert.Equal(1, Device.Ask(new EvolutionAPIRequest(card.Id, EvolutionAPIRequest.RecipeKind.Common, recipe, gold,
            [.. recipe.Materials.Select(material => Item(material.Item.Id))])).userCharacterCard.EvolutionStep);
        Assert.Equal(gold - recipe.Gold, Device.User.Gold);

        var raised = Device.Ask(new EnhancementAPIRequest(card.Id, Item(40001), 2)).userCharacterCard;
        // Three skills at level 1 make 3, and two items add 2. The sum holds whichever skills were
        // raised.
        Assert.Equal(2 + 3, raised.SkillLevel1 + raised.SkillLevel2 + raised.SkillLevel3);
    }

    /// <summary>
    /// Runs after the draws, because cards that come twice turn into the items needed here. It
    /// takes the first fitting card for which enough items are there, and fails if there is none.
    /// </summary>
    void Awaken()
    {
        var recipes = ApplicationComponentManager.Get<CommonAwakeningRecipes>();
        var (card, recipe) = Device.All<UserCharacterCard>().Where(card => card.CharacterCard is { Rarity: > 1, PassiveSkillId1: > 0 } && card.CharacterCardId is not (103 or 902))
            .Select(card => (card, recipe: recipes.FindByUserCharacterCard(card).Get())).First(pair => Item(pair.recipe.ItemId1)?.ItemCount >= pair.recipe.ItemCount1);
        Assert.Equal(1, Device.Ask(new AwakeningAPIRequest(card.Id, AwakeningAPIRequest.RecipeKind.Common, recipe, recipe.Materials[0], Device.User.Gold,
            Item(recipe.ItemId1))).userCharacterCard.AwakeningStep);
    }

    void WearGoods()
    {
        var goods = Device.All<UserAccessory>();
        var (health, defence) = (goods.Find(one => one.AccessoryId == 1)!, goods.Find(one => one.AccessoryId == 2)!);
        var (first, second) = (Heroine(1), Heroine(4));
        (first.UserAccessoryId1, first.UserAccessoryId5) = (health.Id, defence.Id);
        Device.Ask(new AccessoryEquipAPIRequest(first));
        // Gives the second heroine a piece that the first still wears.
        second.UserAccessoryId2 = health.Id;
        // The server takes it from the first, so both rows come back, the new wearer's first.
        Assert.Equal([4L, 1L], Device.Ask(new AccessoryEquipAPIRequest(second)).userCharacters.Select(heroine => heroine.CharacterId));
        // Only the slot of the moved piece is empty; the other piece stays in the fifth.
        Assert.Equal([0, 0, 0, 0, defence.Id, 0], Heroine(1).UserAccessoryIds);

        var gold = Device.User.Gold;
        Assert.Equal(1, Device.Ask(new AccessoryEnhancementAPIRequest(health.Id, false, health.NextLevel.EnhancementGold, gold)).userAccessory.Exp);
        // Fetches the row again, as the answer was stored in the tables and not in this object.
        health = Device.All<UserAccessory>().Find(one => one.Id == health.Id)!;
        Assert.Equal(gold - health.NextLevel.EnhancementGold, Device.User.Gold);

        // Goods that somebody wears cannot be sold; the reset below takes them off both heroines.
        Assert.Equal(Refusal.Invalid, Device.Refused(new AccessorySellAPIRequest([health], health.CurrentLevel.SellGold, Device.User.Gold)));
        Assert.Equal(2, Device.Ask(new AccessoryResetAPIRequest()).userCharacters.Count);
        Device.Ask(new AccessorySellAPIRequest([health], health.CurrentLevel.SellGold, Device.User.Gold));
        // The answer only brings rows to keep, so the device has to delete the sold one itself.
        // Otherwise the next comparison would find it there and not on the server.
        DBStorageManager.Instance.DeleteRecord(health);
    }

    void BuyCoins()
    {
        Device.Ask(new AppStorePaymentSaleItemsAPIRequest());
        // A receipt that cannot be verified brings no coins.
        Assert.Equal("receipt_verify_failed", Device.Refused(new AppStorePurchaseFinishAPIRequest("receipt")));
        var store = Store();
        var item = Device.Ask(new GooglePlayPaymentSaleItemsAPIRequest()).items.MaxBy(item => item.Coin)!;
        StorePurchase? bought = null;
        // The purchase reports its success by this event, so the handler must be in place before
        // it begins.
        store.PurchaseSucceeded += purchase => bought = purchase;
        store.Purchase(item.ProductId, Device.Ask(new GooglePlayPurchaseStartAPIRequest(item.ProductId)).payload);
        Until(() => bought != null);
        var wallet = Device.Ask(new GooglePlayPurchaseFinishAPIRequest(bought!.Signature, bought.PurchaseData)).wallet;
        // These are the first paid coins, so the wallet and the month's spending equal this one
        // purchase.
        Assert.Equal((item.Coin, item.Price), (wallet.Coin, wallet.UsedMoneyInThisMonth));
    }

    void DrawAndRecover()
    {
        for (var i = 0; i < 3; i++)
        {
            var list = Device.Ask(new GachaListAPIRequest());
            var draw = list.gachaRelatedInfos.Find(info => info.gachaInfo.GachaKindType == GachaInfo.GachaKind.Normal)!;
            var deal = draw.gachaDealInfos.Find(deal => deal.drawCount == 10)!;
            Assert.Equal((Device.User.Wallet.Coin, Device.User.Wallet.FreeCoin), (list.paidCoin, list.freeCoin));
            var drawn = Device.Ask(new GachaExecuteAPIRequest(draw.gachaInfo.Id, deal.id, list.displayTime));
            Assert.Equal(10, drawn.results.Count);
            // A result brings either a new card or the item it was turned into, never both and
            // never neither.
            Assert.All(drawn.results, result => Assert.True(result.userCharacterCard is null == result.drawnConvertedItem is not null));
            // The tenth card of a draw has a rarity of 3 or more.
            Assert.True(Master.Get<CharacterCard>(drawn.results[^1].characterCardIdWithSetting.characterCardId).Rarity >= 3);
        }
        Awaken();

        // Spends stamina first, so that there is something to recover.
        Win(1002);
        Device.Ask(new UserStaminaRecoveryAPIRequest([Item(50001)], [1], 0, Device.User.Wallet.AnyCoin));
        Assert.True(Device.User.Stamina >= Device.User.CurrentRank.MaxStamina / 2);
    }

    void PlayLeague()
    {
        Assert.Equal(0, Device.Ask(new UserPvpAPIRequest()).userPvpStatus.PvpRankingOrder);
        var rival = Device.Ask(new UserPvpRivalsAPIRequest()).rivals[0];
        var start = Device.Ask(new PvpTransactionStartAPIRequest(0, rival));
        // The start itself takes a ticket, whether or not the battle is fought to its end.
        Assert.Equal(2, Device.User.ArenaTicket);
        // The first battle ends the guide. Both sides know that without telling.
        ApplicationComponentManager.Get<UserTutorialStatuses>().UpdateCheckPoint(Device.User.Id, Kind.Type.PVP, CheckPoint.Type.End, Now);
        Device.Ask(new PvpTransactionAbandonAPIRequest(start.transactionId));
        // Giving up has not returned the ticket, so one is bought with coins.
        Device.Ask(new UserArenaTicketRecoveryAPIRequest([], [], Master.Settings.RecoverArenaTicketCoin, Device.User.Wallet.AnyCoin));
        Assert.Equal(3, Device.User.ArenaTicket);

        start = Device.Ask(new PvpTransactionStartAPIRequest(0, rival));
        var won = Device.Ask(new PvpTransactionCommitAPIRequest(start.transactionId, 5000, 30));
        // The rival has not changed since the list came, so the win is worth just what was
        // announced.
        Assert.Equal(rival.WinningPvpPoint, won.afterUserPvpStatus.PvpPoint);
        var ranking = Device.Ask(new PvpRankingsAPIRequest(0, 1, 100));
        // Places run from 1 without gaps, and no two players share one.
        Assert.Equal(Enumerable.Range(1, ranking.maxRankingOrder), ranking.rankingUsers.Select(user => user.PvpRankingOrder));
        Assert.Equal(won.afterUserPvpStatus.PvpRankingOrder, ranking.rankingUsers.Find(user => user.UserId == Device.User.Id)!.PvpRankingOrder);
        // Asking for those behind the last player gives an empty page, not an error.
        Assert.Empty(Device.Ask(new PvpRankingsAPIRequest(ranking.rankingUsers[^1].Id, ranking.maxRankingOrder, 100)).rankingUsers);

        // A week later the season is over, and its reward can be taken once, by the place reached
        // then.
        Now = Now.AddDays(7);
        Assert.True(Device.Ask(new UserPvpAPIRequest()).canReceiveRewards);
        Assert.Equal(won.afterUserPvpStatus.PvpRankingOrder, Device.Ask(new PvpRewardReceiveAPIRequest()).rankingOrder);
        Assert.False(Device.Ask(new UserPvpAPIRequest()).canReceiveRewards);
    }

    void CollectRewards()
    {
        var cleared = Device.Ask(new MissionSetInfosAPIRequest()).missionSetInfos.Where(info => info.UserMissionResult.IsMissionClearAndNotReceived).Select(info => info.UserMissionResult).ToList();
        Assert.NotEmpty(cleared);
        // Every cleared mission must be answered, in the order in which it was sent.
        Assert.Equal(cleared.Select(result => result.Id), Device.Ask(new MissionRewardReceivedAPIRequest(cleared)).userMissionResults.Select(result => result.Id));
        Assert.DoesNotContain(Device.Ask(new MissionSetInfosAPIRequest()).missionSetInfos, info => info.UserMissionResult.IsMissionClearAndNotReceived);

        var presents = Device.Ask(new UserPresentListAPIRequest()).userPresents;
        var received = Device.Ask(new UserPresentReceiveApiRequest([.. presents.Select(present => present.Id)], Device.User.Gold, Device.User.Wallet.FreeCoin, Device.User.FriendPoint));
        Assert.Empty(received.userPresents!);
        // Each present taken leaves one entry in the history, and none was taken before.
        Assert.Equal(presents.Count, Device.Ask(new UserPresentReceivedHistoryAPIRequest()).userPresentReceivedHistories.Count);

        var shop = Device.Ask(new ExchangeShopsDefaultAPIRequest());
        // Paid in gold this time, so gold is the balance that is named.
        Device.Ask(new ExchangeShopsExchangeAPIRequest(shop.exchangeShop.Id, shop.exchangeShopItems[0].Id, 1, ExchangeShopItems.ExchangeMethod.Type.Gold, Device.User.Gold, -1, -1));
    }

    void MakeFriends(ApiAccount account)
    {
        var one = Device.Ask(new UserProfileAPIRequest("みおりん", "こんにちは！")).user;
        // From here the device acts for the second player, until it logs in with the first account
        // again.
        var second = Device.SignUp("はる");
        Device.Download();
        FinishStarter();
        var other = Device.User;
        Assert.Equal("みおりん", Device.Ask(new UserSearchAPIRequest(one.AliasId)).otherUser.Nickname);
        // Only strangers are recommended, not friends or those with an open petition.
        Assert.DoesNotContain(Device.Ask(new UserFriendRecommendListAPIRequest()).otherUsers, user => user.RelationshipType != Users.Relationship.Type.Other);
        Device.Ask(new UserFriendPetitionSendAPIRequest(one.Id));
        // After a cancelled petition the same player can be asked again.
        Device.Ask(new UserFriendPetitionCancelAPIRequest(one.Id));
        Device.Ask(new UserFriendPetitionSendAPIRequest(one.Id));

        Device.LogIn(account);
        Assert.Equal("Refused", Device.Ask(new UserFriendPetitionRefuseAPIRequest(other.Id)).results.Single().status);
        // The refusal has used up the petition, so it can no longer be approved.
        Assert.Equal("petition_not_found", Device.Refused(new UserFriendPetitionApproveAPIRequest(other.Id)));
        // The first player may now ask in turn, although she has just refused the other.
        var sent = Device.Ask(new UserFriendPetitionSendAPIRequest(other.Id)).userFriendPetitionId;
        Assert.Contains(Device.Ask(new UserFriendPetitionListAPIRequest(UserFriendPetitionListAPIRequest.PetitionKind.Sent)).userFriendPetitions, petition => petition.Id == sent);
        Assert.Equal("petition_already_sent", Device.Refused(new UserFriendPetitionSendAPIRequest(other.Id)));

        Device.LogIn(second);
        Assert.Equal([sent], Device.Ask(new UserFriendPetitionApproveAPIRequest(one.Id)).userFriendPetitionIds);
        Device.LogIn(account);
        var friend = Device.Ask(new UserFriendsAPIRequest()).userFriends.Find(friend => friend.FriendUserId == other.Id)!;
        // Removal goes by the friendship's id, not by the friend's.
        Device.Ask(new UserFriendRemoveAPIRequest(friend.Id));
        Assert.DoesNotContain(Device.Ask(new UserFriendsAPIRequest()).userFriends, friend => friend.FriendUserId == other.Id);
        // The tables still hold the second player's rows and are filled anew for the first.
        Device.Download();
    }

    void TakeOver(ApiAccount account)
    {
        Device.Ask(new RefreshAPIRequest());
        var known = Device.User;
        // Ends the running game before its folder is deleted; the new empty folder stands for
        // another device.
        Loop.End();
        Directory.Delete(DataDirectory.Path, true);
        DataDirectory.Path = Directory.CreateTempSubdirectory("tessin").FullName;
        // The account's name alone is not enough to take it over.
        Assert.Equal("invalid_grant", Device.Refused(new LoginAPIRequest(account.username!, "password")));
        Device.LogIn(account);
        Device.Download();
        // The new device must end up with the same user, field by field, as the old one had.
        Assert.Equal(JsonRecords.Write(known), JsonRecords.Write(Device.User));
    }
}
