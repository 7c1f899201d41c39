/*
 * Describes player actions as data in Deeds.All, each with its server route and the SQL, earlier
 * actions and waiting hours that must come first. An action receives a callback and reports
 * through it when it has finished. Many helpers follow one path: bring the device's lists up to
 * date, look for something to act on, then let Unless either act or finish at once. Sortie, Work
 * and Challenge serve both as deeds and as preparation for others. An action run twice therefore
 * finds nothing to do, sends its request again, or, where IsNewEachTime is set, counts as a new
 * one.
 */
using static Tessin.FriendService.FriendDataListKind;
using static Tessin.UserTutorialStatuses;

namespace Tessin.Server.Tests;

/// <summary>
/// One thing that a player does, as the screens do it: it looks at what the device shows at that moment, and is done at once where
/// that has nothing to offer. The route is the request whose answer may get lost.
/// </summary>
sealed record Deed(string Route, Action<Action> Do)
{
    /// <summary>Doing it again is something new, which is paid for and given again.</summary>
    public bool IsNewEachTime { get; init; }
    /// <summary>What the server knows before.</summary>
    public string World { get; init; } = "";
    /// <summary>What the player has done before, and how long ago.</summary>
    public Action<Action>[] Before { get; init; } = [];
    public int Hours { get; init; }
}

static class Deeds
{
    /// <summary>
    /// Players who have to be in the server's data: neighbour among the recommended, friend among
    /// the friends, asked in the sent petitions and asking in the received. If one is missing from
    /// her list, the deed finishes without acting.
    /// </summary>
    const long neighbour = 900005, friend = 900001, asked = 900003, asking = 900004;
    /// <summary>What she begins with.</summary>
    const int goods = 3;
    const string product = "tessin_coin_300";

    static T Get<T>() where T : class, new() => ApplicationComponentManager.Get<T>();
    static User Player => UserDataManager.Instance.CurrentUser;
    /// <summary>
    /// Find gives null for a heroine or card she does not have, and the exclamation mark only
    /// quiets the compiler, so the ids used must exist.
    /// </summary>
    static UserCharacter Heroine(long id) => Get<UserCharacters>().FindAll().Find(heroine => heroine.CharacterId == id)!;
    static UserCharacterCard Card(long id) => Get<UserCharacterCards>().FindAll().Find(card => card.CharacterCardId == id)!;
    static UserItem Item(long id) => Get<UserItems>().FindByItemId(id).Get();
    static QuestStageTransactionService Stages => Get<QuestStageTransactionService>();
    static PvpTransactionService League => Get<PvpTransactionService>();
    /// <summary>
    /// Battle, Match and Situation read what the device has saved, anew at each use. They need a
    /// transaction that was started, so commits and cancels ask ExistsTransaction before touching
    /// them.
    /// </summary>
    static PublishedQuestStageTransaction Battle => Get<PublishedQuestStageTransactions>().LoadOrException();
    static PublishedPvpTransaction Match => Get<PublishedPvpTransactions>().LoadOrException();
    static BattleSituation Situation => Get<BattleSituations>().LoadOrException();
    static FriendService Friends => Get<FriendService>();

    /// <summary>
    /// One of the two runs, not both. act has to pass done on itself, or whoever waits for the deed
    /// is never told.
    /// </summary>
    static void Unless(bool isDone, Action done, Action act)
    {
        if (isDone) done();
        else act();
    }

    /// <summary>
    /// Actions look up her rows when they run, not when the table is built, so each sees what
    /// earlier deeds left. World is SQL that puts a row into the state the deed needs, such as
    /// Stamina = 5 for a recovery that is skipped at the maximum. Before is given in order: a
    /// commit needs Sortie to start the battle and then Fight to play it.
    /// </summary>
    public static readonly Deed[] All =
    [
        new("/token/", done => Get<AccountService>().Login(done)),
        new("/token/", done => Get<PresentReceiveService>().Update(_ => done())) { Hours = 2 },
        new("/users/@me/profile/edit", done => Ask(new UserProfileAPIRequest("みおりん", "こんにちは！"), answer => UserDataManager.Instance.Renew(answer.user), done)),
        new("/users/@me/tutorials/progress", done => Unless(Guide != CheckPoint.Type.Start, done,
            () => Ask(new TutorialProgressAPIRequest(Kind.Type.Starter, Guide), answer => Get<UserTutorialStatuses>().InsertOrUpdate(answer.userTutorialStatus), done)))
            { World = "UPDATE UserTutorialStatus SET CheckPoint = 'Start' WHERE TutorialKind = 'Starter'" },

        new("/users/@me/quest_stages/{stage}/transaction/start", Sortie),
        new("/users/@me/quest_stages/transaction/continue", done => Unless(!Stages.ExistsTransaction() || Situation.ContinueCount > 0, done,
            () => Stages.Continue(new(Battle, Situation), done))) { Before = [Sortie, Fight] },
        new("/users/@me/quest_stages/transaction/commit", done => Unless(!Stages.ExistsTransaction(), done,
            () => Stages.Commit(new(Battle, Situation), _ => done()))) { Before = [Sortie, Fight] },
        new("/users/@me/quest_stages/transaction/abandon", done => Unless(!Stages.ExistsTransaction(), done, () => Stages.Cancel(Battle, done))) { Before = [Sortie] },

        new("/users/@me/cards/{card}/enhancement", done => Get<EnhancementService>().Enhancement(Card(101).Id, [Item(10001)], [3], _ => done())) { IsNewEachTime = true },
        new("/users/@me/cards/{card}/evolution", Evolve) { IsNewEachTime = true },
        new("/users/@me/cards/{card}/awakening", Awaken)
            { World = "UPDATE UserCharacterCard SET CharacterCardId = 103 WHERE CharacterCardId = 101", IsNewEachTime = true },

        new("/gachas/{gacha}/draw", done => Get<GachaService>().LoadGachaList(list =>
        {
            var draw = list.gachaRelatedInfos.Find(info => info.gachaInfo.GachaKindType == GachaInfo.GachaKind.Normal)!;
            Get<GachaService>().ExecuteGacha(draw.gachaInfo.Id, draw.gachaDealInfos.Find(deal => deal.drawCount == 10)!.id, list.displayTime, _ => done());
        }, true)) { IsNewEachTime = true },
        new("/gachas/tutorials/{gacha}/draw", TryCard) { World = AtDraw },
        new("/gachas/tutorials/{gacha}/commit", done => Unless(Guide != CheckPoint.Type.Home, done,
            () => GuidedDraw((id, deal, time) => Get<TutorialGachaService>().CommitGacha(id, deal, time, _ => done()))))
            { World = AtDraw, Before = [TryCard] },

        new("/users/@me/friends/petitions/{user}/send", done => Friendly(RecommendFriend, Friends.UpdateRecommendFriend, done,
            () => Get<UserFriendRecommends>().FindBy(other => other.Id == neighbour), other => Friends.SendPetition(other, done, () => { }))),
        new("/users/@me/friends/petitions/{user}/cancel", done => Friendly(SentPetition, then => Friends.UpdateSentPetition(then, () => { }), done,
            () => Get<UserFriendSentPetitions>().FindBy(petition => petition.PetitionedUserId == asked), petition => Friends.Cancel(petition, done))),
        new("/users/@me/friends/petitions/{user}/approve", done => Received(done, petition => Friends.SendApprove(petition, done, () => { }))),
        new("/users/@me/friends/petitions/refuse", done => Received(done, petition => Friends.SendRefuse(petition, done))),
        new("/users/@me/friends/{friend}/remove", done => Friendly(Friend, Friends.UpdateFriend, done,
            () => Get<UserFriends>().FindByUserId(friend), other => Friends.SendRemove(other, done))),

        new("/users/@me/accessories/{accessory}/enhancement", done =>
            new AccessoryEnhancementService().Enhancement(Goods[0].Id, false, Goods[0].NextLevel.EnhancementGold, Player.Gold, done)) { IsNewEachTime = true },
        new("/users/@me/accessories/sell", done => Unless(Goods.Count < goods, done,
            () => new AccessorySellService().Sell([Goods[^1]], Goods[^1].CurrentLevel.SellGold, Player.Gold, done))),
        new("/users/@me/characters/{heroine}/accessories/equipment", Wear),
        new("/users/@me/characters/accessories/reset", Get<AccessoryResetService>().Reset) { Before = [Wear] },

        new("/users/@me/characters/{heroine}/clothes/change", done => Ask(new UserCharacterClothesChangeAPIRequest(Heroine(1), 1, 1),
            answer => Get<UserCharacters>().Update(answer.userCharacter), done)) { World = "UPDATE UserCharacter SET BodyClothNo = 2" },
        new("/users/@me/characters/{heroine}/growths/activation", done => Unless(!Get<GrowthService>().HasUnlockableCount(Heroine(1)), done,
            () => Get<GrowthService>().Unlock(Heroine(1), 3, done))) { World = "UPDATE UserCharacter SET LoveLevel = 2 WHERE CharacterId = 1" },

        new("/users/@me/shop/jobs/{space}/start", Work),
        new("/users/@me/shop/jobs/{space}/support", done => AtJobs(_ => new ShopService().JobSupport(1, Get<ShopJobSupportItems>().FindAll()[0], done)))
            { Before = [Work], IsNewEachTime = true },
        new("/users/@me/shop/jobs/{space}/reset", done => AtJobs(space => Unless(space.UserCharacterId == 0, done, () => new ShopService().JobStop(1, done))))
            { Before = [Work] },
        new("/users/@me/shop/jobs/finish", done => AtJobs(space => Unless(space.UserCharacterId == 0, done, () => new ShopService().JobFinish(_ => done()))))
            { Before = [Work], Hours = 8 },

        new("/users/@me/pvp/transaction/start", Challenge),
        new("/users/@me/pvp/transaction/commit", Win) { Before = [Challenge, Fight] },
        new("/users/@me/pvp/transaction/abandon", done => Unless(!League.ExistsTransaction(), done, () => League.Cancel(Match, done))) { Before = [Challenge] },
        new("/users/@me/pvp/rewards/receive", done => AtLeague(() => Unless(!new PVPService().CanReceiveRewards(), done, () => new PVPService().ReceiveRewards(_ => done()))))
            { Before = [Challenge, Fight, Win], Hours = 24 * 7 },

        new("/users/@me/missions/receive_reward", done =>
        {
            var missions = new MissionService();
            missions.Update(list =>
            {
                // Only cleared missions not yet received are sent, since asking for received ones
                // again is refused. With none left the deed ends without claiming anything.
                var waiting = list.missionSetInfos.ConvertAll(info => info.UserMissionResult).FindAll(result => result.IsMissionClearAndNotReceived);
                Unless(waiting.Count == 0, done, () => missions.ReceiveAll(waiting, (_, _) => done()));
            });
        }),
        // Home always looks for new ones.
        new("/users/@me/presents/receive", done => Get<PresentReceiveService>().Update(presents => Unless(presents.Count == 0, done,
            () => Get<PresentReceiveService>().Receive([.. presents.Select(present => present.Id)], _ => done(), _ => done())))),
        new("/users/@me/login_bonuses/receive", done => Unless(Get<LoginBonusReceiveService>().IsReceived(), done,
            () => Get<LoginBonusReceiveService>().Receive(_ => done()))),

        new("/users/@me/stamina/recover", done => Unless(Player.Stamina >= Player.CurrentRank.MaxStamina, done,
            () => new UserStaminaRecoveryService().RecoveryUseCoin(_ => done()))) { World = "UPDATE Player SET Stamina = 5" },
        new("/users/@me/arena_ticket/recover", done => Unless(Player.ArenaTicket >= User.MaxArenaTicket, done,
            () => new UserArenaTicketRecoveryService().RecoveryUseCoin(_ => done()))) { World = "UPDATE Player SET ArenaTicket = 0" },
        new("/users/@me/exchange_shops/{shop}/{item}/exchange", done => Get<ExchangeShopService>().GetDefault(shop =>
        {
            var item = shop.exchangeShopItems.Find(item => item.ExchangeMethodType == ExchangeShopItems.ExchangeMethod.Type.Gold)!;
            Get<ExchangeShopService>().Exchange(_ => done(), _ => { }, shop.exchangeShop.Id, item.Id, 1, item.ExchangeMethodType, Player.Gold, -1, -1);
        })) { IsNewEachTime = true },

        new("/google_play/start_purchase", done => Ask(new GooglePlayPurchaseStartAPIRequest(product), _ => { }, done)),
        // What was paid before is credited first.
        new("/google_play/finish_purchase", Buy),

        new("/users/@me/quest_stages/{stage}/stories/read", done => Ask(new QuestStageStoryReadAPIRequest(1001), answer =>
        {
            UserDataManager.Instance.Renew(answer.questStageResult!.user);
            Get<UserQuestStageProgresses>().InsertOrUpdate(answer.questStageResult.progress);
        }, done)) { IsNewEachTime = true },
        new("/users/@me/characters/{heroine}/card_stories/{story}/start", done => Ask(new CharacterCardStoryReadStartAPIRequest(Heroine(1).Id, CardStory), _ => { }, done)),
        new("/users/@me/characters/{heroine}/card_stories/{story}/finish", done => Ask(new CharacterCardStoryReadFinshAPIRequest(Heroine(1).Id, CardStory),
            answer => Get<UserCharacterCardStories>().Update(answer.userCharacterCardStory), done)) { IsNewEachTime = true },
        new("/users/@me/characters/{heroine}/love_stories/{story}/start", done => LoveStory(
            story => Ask(new CharacterLoveStoryReadStartAPIRequest(Heroine(1).Id, story), _ => { }, done))),
        new("/users/@me/characters/{heroine}/love_stories/{story}/finish", done => LoveStory(
            story => Ask(new CharacterLoveStoryReadFinshAPIRequest(Heroine(1).Id, story, true), answer =>
            {
                // The heroine may be missing from the answer, while the row of the story is
                // updated each time.
                if (answer.userCharacter != null) Get<UserCharacters>().Update(answer.userCharacter);
                Get<UserCharacterLoveStories>().Update(answer.userCharacterLoveStory);
            }, done))) { IsNewEachTime = true },
        new("/users/@me/characters/{heroine}/birthday_stories/latest/start", done => BirthdayStory(_ => done())),
        new("/users/@me/characters/{heroine}/birthday_stories/{story}/finish", done => BirthdayStory(
            story => Ask(new CharacterBirthdayStoryReadFinishAPIRequest(Heroine(1).Id, story), _ => { }, done))) { IsNewEachTime = true },

        new("/users/@me/teams/{team}/edit", done =>
        {
            var team = Get<UserTeamMembers>().FindByTeamNo(1);
            // Empties the main card of the third place. Doing so again sends the same team, so
            // nothing new comes of it.
            team[2].MainUserCharacterCardId = 0;
            Get<TeamEditService>().Edit(team, done);
        }),
    ];

    /// <summary>
    /// The step of the starter guide as the device knows it. Progress is sent only at Start and a
    /// guided draw is committed only at Home, so once the step has moved on both deeds end at once.
    /// </summary>
    static CheckPoint.Type Guide => Get<UserTutorialStatuses>().GetCheckPointByKind(Kind.Type.Starter);

    /// <summary>Some screens have no service between them and the server.</summary>
    static void Ask<R>(APIRequest<R> request, Action<R> keep, Action done) where R : class
    {
        // keep stores the answer before done runs, so whatever follows already reads the new rows.
        // done is called from this success handler alone.
        request.OnSuccess = (_, answer) =>
        {
            keep(answer);
            done();
        };
        request.Send(true);
    }

    static void Buy(Action done)
    {
        // Else her age is asked.
        ApplicationMemoryStorageManager.Instance.Save<Option<long>>(Keys.Payment.PURCHASE_LIMIT_MONEY, new None<long>());
        // The result is dropped: when an earlier payment is credited first, the visit answers
        // false, and that still finishes the deed.
        PaymentManager.Instance.PurchaseByProductId(product, _ => done());
    }

    static long CardStory => Get<UserCharacterCardStories>().FindAll()[0].Id;

    /// <summary>A free story has no row before somebody wants to read it.</summary>
    static void LoveStory(Action<long> read)
    {
        var free = Get<CharacterLoveStories>().FindByCharacterId(1).Find(story => story.IsFree)!;
        var mine = Get<UserCharacterLoveStories>().FindByCharacterLoveStoryId(free.Id);
        // Without a row, the server is asked for one, it is inserted, and LoveStory calls itself;
        // the second pass finds it by free.Id. read gets the id of her own row, not that of the
        // story.
        if (mine.IsDefined) read(mine.Get().Id);
        else Ask(new CharacterLoveStoryInfoAPIRequest(Heroine(1).Id, free.Id),
            answer => Get<UserCharacterLoveStories>().Insert(answer.userCharacterLoveStory), () => LoveStory(read));
    }

    static void BirthdayStory(Action<long> read)
    {
        // Set by the answer before read is called, so the 0 does not reach it. Both birthday deeds
        // send the start: one ignores the id, the other finishes with it.
        var story = 0L;
        Ask(new CharacterBirthdayStoryReadStartAPIRequest(Heroine(1).Id), answer => story = answer.userCharacterBirthdayStory.Id, () => read(story));
    }

    static string AtDraw => "UPDATE UserTutorialStatus SET CheckPoint = 'Home' WHERE TutorialKind = 'Starter'";

    /// <summary>
    /// Enhancement takes the first and the sale the last. Selling is guarded by the count: with the
    /// three she begins with it sells one, and with two left it counts as done.
    /// </summary>
    static List<UserAccessory> Goods => Get<UserAccessories>().FindAll();

    static void Sortie(Action done) => Unless(Stages.ExistsTransaction(), done, () =>
        Stages.Start(new(Get<QuestStages>().FindById(1002).Get(), Get<UserTeamMembers>().FindByTeamNo(1), new None<OtherUser>(), new None<Users.Relationship.Type>()), done));

    static void Fight(Action done)
    {
        var situation = Situation;
        var flow = new BattleFlow(situation);
        flow.SetUp();
        // At most three turns, fewer if the battle is decided earlier, so it may also end
        // undecided.
        for (var turn = 0; turn < 3 && flow.Judge() == BattleFlow.Outcome.GoesOn; turn++) Tessin.Tests.SampleBattles.PlayTurn(flow);
        // Saved again because continue, commit and Win read the situation from storage, not from
        // this object.
        Get<BattleSituations>().Save(situation);
        done();
    }

    static void Evolve(Action done)
    {
        var card = Card(101);
        // The recipe decides what is spent: one item row is fetched for each of its materials, in
        // its order, and she must have them all.
        var recipe = Get<CommonEvolutionRecipes>().FindByUserCharacterCard(card);
        List<UserItem> items = [.. recipe.Materials.Select(material => Item(material.Item.Id))];
        Get<EvolutionService>().Evolution(card.Id, EvolutionAPIRequest.RecipeKind.Common, recipe, items, _ => done());
    }

    static void Awaken(Action done)
    {
        // There is one such recipe.
        var recipe = Get<CharacterCardAwakeningRecipes>().FindByUserCharacterCard(Card(103)).OrNull();
        // The table's World first turns card 101 into 103. If no recipe fits that card, the deed
        // ends without a request.
        if (recipe == null)
        {
            done();
            return;
        }
        // One material is enough: the first that she owns is used, and First throws if she has
        // none of them.
        var material = recipe.Materials.First(material => Get<UserItems>().FindByItemId(material.Item.Id).IsDefined);
        Get<AwakeningService>().Awakening(Card(103).Id, AwakeningAPIRequest.RecipeKind.Card, recipe, material, Item(material.Item.Id), _ => done());
    }

    /// <summary>
    /// The try and the commit both go through GuidedDraw, which picks the first gacha and its first
    /// current deal, so they name the same draw.
    /// </summary>
    static void TryCard(Action done) => GuidedDraw((id, deal, time) => Get<TutorialGachaService>().ExecuteGacha(id, deal, time, _ => done()));

    static void GuidedDraw(Action<long, long, string> draw) => Get<TutorialGachaService>().LoadGachaList(
        list => draw(list.gachaRelatedInfos[0].gachaInfo.Id, list.gachaRelatedInfos[0].CurrentGachaDealInfos[0].id, list.displayTime), true);

    /// <summary>The lists are fetched when they are older than an hour.</summary>
    static void Friendly<T>(FriendService.FriendDataListKind kind, Action<Action> update, Action done, Func<Option<T>> find, Action<T> act)
    {
        // An old list is fetched first, then Act runs either way. find is a function so that it
        // searches the list after the update, not the one before.
        if (Friends.IsUpdated(kind)) Act();
        else update(Act);

        void Act() => Unless(!find().IsDefined, done, () => act(find().Get()));
    }

    /// <summary>
    /// Approve and refuse differ only in act. PetitionedUserId holds the other player in received
    /// petitions too, just as in the sent ones.
    /// </summary>
    static void Received(Action done, Action<UserFriendPetition> act) => Friendly(RecievedPetition, then => Friends.UpdateRecievedPetition(then, () => { }), done,
        () => Get<UserFriendReceivedPetitions>().FindBy(petition => petition.PetitionedUserId == asking), act);

    static void Wear(Action done)
    {
        var heroine = Heroine(1);
        // The slot takes the id of her own row, not the accessory's id, which is 1. Wearing it
        // again asks for the same state.
        heroine.UserAccessoryId1 = Goods.Find(one => one.AccessoryId == 1)!.Id;
        new AccessoryEquipmentService().Equipment(heroine, done);
    }

    /// <summary>
    /// The spaces are downloaded before each look, so the guards judge by what the server has, even
    /// after an answer was lost.
    /// </summary>
    static void AtJobs(Action<UserShopJobSpace> act) => new ShopService().Download(() => act(Get<UserShopJobSpaces>().FindAll()[0]));

    /// <summary>
    /// UserCharacterId is 0 in a free space, and only then a job starts. The fourth shift has to be
    /// over within the 8 hours that the finish deed waits.
    /// </summary>
    static void Work(Action done) => AtJobs(space => Unless(space.UserCharacterId != 0, done,
        () => new ShopService().JobStart(1, Heroine(1), Get<ShopJobShifts>().FindAll()[3], done)));

    static void AtLeague(Action act)
    {
        var league = new PVPService();
        // The league is fetched only if the device has not received it yet, unlike the job spaces.
        if (league.IsReceived()) act();
        else league.GetUserPVP(act);
    }

    /// <summary>
    /// A match already running is kept. Otherwise the league comes first, then the rivals, then the
    /// start, which needs her PvpPoint and the first rival.
    /// </summary>
    static void Challenge(Action done) => Unless(League.ExistsTransaction(), done, () => AtLeague(() => new PVPService().GetRivals(rivals =>
        League.Start(new(Get<UserTeamMembers>().FindByTeamNo(1), Get<UserPvpStatuses>().LoadOrException().PvpPoint, rivals[0]), done, () => { }))));

    /// <summary>
    /// Commits whatever Fight left in the situation, won or not. Without a match it ends at once,
    /// so it can be repeated.
    /// </summary>
    static void Win(Action done) => Unless(!League.ExistsTransaction(), done, () => League.Commit(Match, Situation, _ => done()));
}
