/*
 * Checks what requests send to the server and which nested rows travel inside stored ones.
 * Requests pairs an expected line with a function that builds the request;
 * Sends_what_the_server_expects sends it to a local server that answers 500 and compares the line
 * received. The other test sends nothing: it walks by reflection from the answer types of the
 * requests through the fields of their records.
 */
using System.Text.RegularExpressions;

namespace Tessin.Tests;

/// <summary>
/// In the expected lines list entries are numbered from 0, an empty list sends nothing and a null
/// text is sent empty. Team members go by MemberNo less one, so MemberNo 4 becomes members3, with
/// four card ids and 0 for a free place.
/// </summary>
public class EndpointTests : NetTest
{
    /// <summary>
    /// A request reads id and stock from the item itself: 2 of potion are sent as item 11, amount
    /// 2, stock 5.
    /// </summary>
    static readonly UserItem potion = new() { Id = 11, ItemCount = 5 }, stone = new() { Id = 12, ItemCount = 9 };
    /// <summary>
    /// Places without an accessory are sent as 0, so the six ids are 31, 0, 33, 0, 0, 0.
    /// </summary>
    static readonly UserCharacter heroine = new() { Id = 7, UserAccessoryId1 = 31, UserAccessoryId3 = 33 };

    /// <summary>
    /// The helpers request counts members that have a card. Levels 17 and 18 with one empty member
    /// average 17.5 and are sent as 17, and a team without cards gives 0.
    /// </summary>
    static UserTeamMember Member(long characterId, int level) => new() { mainUserCharacterCard = new() { CharacterId = characterId, Level = level } };

    /// <summary>What each request sends: method, target and fields in order.</summary>
    public static TheoryData<string, Func<APIRequest>> Requests => new()
    {
        { "POST /users/ nickname=みお", () => new UsersCreateAPIRequest("みお") },
        { "POST /users/@me/profile/edit nickname=みお&greetingMessage=よろしくね", () => new UserProfileAPIRequest("みお", "よろしくね") },
        { "GET /users/alias/A1b2", () => new UserSearchAPIRequest("A1b2") },
        { "GET /users/@me/friends/petitions?petitionKind=Received", () => new UserFriendPetitionListAPIRequest(UserFriendPetitionListAPIRequest.PetitionKind.Received) },
        { "POST /users/@me/friends/petitions/refuse userIds[0]=5", () => new UserFriendPetitionRefuseAPIRequest(5) },
        { "POST /users/@me/friends/9/remove", () => new UserFriendRemoveAPIRequest(9) },
        { "POST /users/@me/cards/3/enhancement enhancementItemIds[0]=11&enhancementItemAmounts[0]=2&enhancementItemStocks[0]=5"
            + "&enhancementItemIds[1]=12&enhancementItemAmounts[1]=1&enhancementItemStocks[1]=9", () => new EnhancementAPIRequest(3, [potion, stone], [2, 1]) },
        { "POST /users/@me/cards/3/enhancement skillLevelUpItemId=11&skillLevelUpItemAmount=2&skillLevelUpItemStock=5", () => new EnhancementAPIRequest(3, potion, 2) },
        { "POST /users/@me/accessories/4/enhancement isBulkEnhancement=true&gold=100&goldStock=900", () => new AccessoryEnhancementAPIRequest(4, true, 100, 900) },
        { "POST /users/@me/characters/7/accessories/equipment userAccessoryIds[0]=31&userAccessoryIds[1]=0&userAccessoryIds[2]=33"
            + "&userAccessoryIds[3]=0&userAccessoryIds[4]=0&userAccessoryIds[5]=0", () => new AccessoryEquipAPIRequest(heroine) },
        { "POST /users/@me/accessories/sell gold=0&goldStock=5", () => new AccessorySellAPIRequest([], 0, 5) },
        { "POST /users/@me/teams/2/edit members0[0]=1&members0[1]=2&members0[2]=0&members0[3]=0&members3[0]=4&members3[1]=0&members3[2]=0&members3[3]=0",
            () => new TeamsEditAPIRequest(
            [
                new() { TeamNo = 2, MemberNo = 1, MainUserCharacterCardId = 1, SubUserCharacterCardId1 = 2 },
                new() { TeamNo = 2, MemberNo = 4, MainUserCharacterCardId = 4 },
            ]) },
        { "GET /users/@me/pvp/rankings/?beginRankingId=0&startRankingOrder=1&maxRankingOrder=100", () => new PvpRankingsAPIRequest(0, 1, 100) },
        { "POST /users/@me/quest_stages/6/transaction/start token=*&members[0]=21&mainCards[0]=1&stamina=8&useHelper=true&relationship=Follower",
            () => new QuestStageTransactionStartAPIRequest(8, 6, [new() { Id = 21, MainUserCharacterCardId = 1 }], true, Option.Some(Users.Relationship.Type.Follower)) },
        { "POST /users/@me/quest_stages/transaction/continue token=*&transactionId=5&signature=*&coin=10&userCoin=30&continueCount=0",
            () => new QuestStageTransactionContinueAPIRequest(5, 10, 30, 0) },
        { "POST /users/@me/quest_stages/transaction/commit token=*&transactionId=5&signature=*&totalDamage=1000&totalTurns=7&signedData=a b=&+",
            () => new QuestStageTransactionCommitAPIRequest(5, Option.Some("a b=&+"), 1000, 7) },
        { "GET /users/@me/quest_stages/helpers/?characterIds[0]=101&characterIds[1]=102&averageLevel=17",
            () => new QuestStageHelpersAPIRequest([Member(101, 17), new(), Member(102, 18)]) },
        { "GET /users/@me/quest_stages/helpers/?averageLevel=0", () => new QuestStageHelpersAPIRequest([new()]) },
        { "POST /users/@me/pvp/transaction/start token=*&signature=*&myPvpPoint=3&targetPvpPoint=4", () => new PvpTransactionStartAPIRequest(3, new() { PvpPoint = 4, IsNPS = true }) },
        { "GET /gachas/3/appearance?displayTime=20170305070809", () => new GachaAppearanceAPIRequest(3, "20170305070809") },
        { "POST /gachas/tutorials/3/draw gachaDealId=4&displayTime=1", () => new TutorialGachaExecuteAPIRequest(3, 4, "1") },
        { "POST /users/@me/presents/receive userPresentIds[0]=8&goldStock=1&freeCoinStock=2&friendPointStock=3", () => new UserPresentReceiveApiRequest([8], 1, 2, 3) },
        { "GET /users/@me/notices/read_status?lastInquiredTime=", () => new NoticesReadStatusAPIRequest(null) },
        { "POST /users/@me/tutorials/progress tutorialKind=Starter&checkPoint=EnhancementSelected",
            () => new TutorialProgressAPIRequest(UserTutorialStatuses.Kind.Type.Starter, UserTutorialStatuses.CheckPoint.Type.TeamEditFinished) },
        { "POST /users/@me/exchange_shops/1/2/exchange exchangeCount=3&questPoint=0",
            () => new ExchangeShopsExchangeAPIRequest(1, 2, 3, ExchangeShopItems.ExchangeMethod.Type.QuestPoint, -1, -1, 0) },
        { "POST /users/@me/shop/jobs/1/support shopJobSupportItemId=2&reducedMinutes=30&friendPoint=50&friendPointStock=70",
            () => new ShopJobSupportAPIRequest(1, new() { Id = 2, ReducedMinutes = 30, FriendPoint = 50 }, 70) },
        { "POST /users/@me/stamina/recover anyCoin=5&anyCoinStock=8", () => new UserStaminaRecoveryAPIRequest([], [], 5, 8) },
        { "POST /users/@me/characters/7/love_stories/8/finish touchedStatus=Failed", () => new CharacterLoveStoryReadFinshAPIRequest(7, 8, false) },
        { "GET /users/@me/past_event_quests/pack", () => new PastEventQuestsPackAPIRequest() },
        { "POST /web/draw?id=1 a=あ&b=", () => new UnAuthorizedWebViewAPIRequest(new("https://elsewhere.example/web/draw?id=1"), "Post", new() { ["a"] = "あ", ["b"] = "" }) },
        { "GET /web/helps a=1", () => new WebViewAPIRequest(new("https://game.example/web/helps"), "patch", new() { ["a"] = "1" }) },
    };

    [Theory]
    [MemberData(nameof(Requests), DisableDiscoveryEnumeration = true)]
    public void Sends_what_the_server_expects(string line, Func<APIRequest> request)
    {
        // The table holds functions, so a request is built after the login and not while the cases
        // are listed.
        LogIn();
        // The refusal ends in a popup, which is the sign that the request has arrived and been
        // answered. No success handling is involved.
        var server = Serve(_ => new(500));
        // Some values go out in another form than they were given: TeamEditFinished as
        // EnhancementSelected, and the web view method patch as GET. A web view keeps the path and
        // query of its address but not the host, so it reaches the test server too. An exchange
        // for quest points sends that stock and leaves the two of -1 out.
        request().Send(false);
        Until(() => Popups.Count > 0);
        // Token and signature can't be foretold, so their values become a star up to the next &.
        // The pattern needs at least one character, so an empty token would fail the comparison.
        // Single fails if the request was sent twice.
        Assert.Equal(line, Regex.Replace(server.Requests.Single().Line, "(token|signature)=[^&]+", "$1=*"));
    }

    /// <summary>Whatever else a row keeps once it was looked up would bring old values back, from answers and from saved battles.</summary>
    [Fact]
    public void Rows_travel_with_these_others_alone()
    {
        // The set is sorted by character code, so the expected names below must stand in that
        // order too: _rank comes before wallet, and UserCharacter before UserCharacterCard.
        var (seen, carried) = (new HashSet<Type>(), new SortedSet<string>(StringComparer.Ordinal));
        // The chain of base types is climbed because a request may inherit APIRequest<> through
        // other classes. Its type argument is the answer, where the walk begins.
        foreach (var request in typeof(APIRequest).Assembly.GetTypes())
            for (var type = request.BaseType; type != null; type = type.BaseType)
                if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(APIRequest<>)) Visit(type.GenericTypeArguments[0]);
        // A new field that holds another row makes this fail until the name is added here or the
        // field no longer travels.
        Assert.Equal(
        [
            "ExchangeShop.quest", "LoginBonusReward.character", "Mission.reward", "User._rank", "User.wallet",
            .. Enumerable.Range(1, 6).Select(i => $"UserCharacter.userAccessory{i}"), "UserCharacterCard.userCharacter",
            "UserFriend.otherUser", "UserFriendPetition.otherUser",
            "UserTeamMember.mainUserCharacterCard", .. Enumerable.Range(1, 3).Select(i => $"UserTeamMember.subUserCharacterCard{i}"),
        ], carried);

        void Visit(Type type)
        {
            // Type arguments are visited before the check below, since a list belongs to the
            // system's assembly but its rows do not: for List<User> the walk enters User and then
            // stops at the list.
            foreach (var part in type.GenericTypeArguments) Visit(part);
            // Adding to seen comes last, so that just classes of the game's assembly are noted. A
            // second visit ends here, which keeps rows that refer to each other from looping for
            // ever.
            if (type.Assembly != typeof(APIRequest).Assembly || !type.IsClass || !seen.Add(type)) return;
            foreach (var (key, field) in RecordShape.FieldsOf(type))
            {
                // Just fields of keyed rows are noted, by type and key, and primitives, arrays and
                // strings are passed over. The walk goes on into the field's type in either case,
                // as a record without a key may hold keyed rows further down.
                if (type.IsAssignableTo(typeof(KeyedEntity)) && field.FieldType is { IsPrimitive: false, IsArray: false } held && held != typeof(string)) carried.Add($"{type.Name}.{key}");
                Visit(field.FieldType);
            }
        }
    }
}
