/*
 * Checks when missions are fetched again and what becomes of claimed presents. The constructor
 * logs in, sets the player's stock, gives the part 31 to character 3 and creates the tables that a
 * claim writes to. Each test then serves one fixed answer, waits for the callback and looks at the
 * requests and tables.
 */
using Engine;
using static Tessin.UserPresentReceiveAPIFormat.OneReceivedResult;

namespace Tessin.Tests;

public class RewardServiceTests : CoreTest
{
    public RewardServiceTests()
    {
        LogIn();
        // This stock is sent with the claim below, so changing it changes the expected request.
        UserDataManager.Instance.Renew(new User { Id = 1, Rank = 1, Gold = 50, FriendPoint = 7 });
        ApplicationComponentManager.Get<CharacterParts>().Replace([new CharacterPart { Id = 31, CharacterId = 3, ExistsHead = true, ExistsBody = true }]);
        foreach (var create in (Action<bool>[])[Table<UserCharacters>().CreateTable, Table<UserCharacterParts>().CreateTable, Table<UserPresents>().CreateTable]) create(false);
    }

    static T Table<T>() where T : class, new() => ApplicationComponentManager.Get<T>();

    public override void Dispose()
    {
        // The mission test replaces this static clock; left as it is, the fixed time would reach
        // the tests that follow.
        Clock.Utc = () => DateTime.UtcNow;
        base.Dispose();
        GC.SuppressFinalize(this);
    }

    /// <summary>
    /// What counts is the hour on the clock, not sixty minutes passed: 10:15 to 10:50 is one fetch,
    /// 10:15 to 11:00 two. The last row has the same day number and hour in another month and must
    /// still fetch.
    /// </summary>
    [Theory]
    [InlineData("2017-01-31 10:15", "2017-01-31 10:50", 1)]
    [InlineData("2017-01-31 10:15", "2017-01-31 11:00", 2)]
    [InlineData("2017-01-31 10:15", "2017-03-31 10:15", 2)]
    public void Missions_are_fetched_once_an_hour_unless_they_are_reserved(string first, string second, int fetched)
    {
        var server = Serve(_ => Record(new MissionSetInfosAPIFormat()));
        Fetch(first);
        Fetch(second);
        Assert.Equal(fetched, server.Requests.Count);
        // The time stays the same, so only the reservation can cause this further fetch.
        MissionService.ReserveUpdate();
        Fetch(second);
        Assert.Equal(fetched + 1, server.Requests.Count);

        static void Fetch(string time)
        {
            Clock.Utc = () => DateTime.Parse(time);
            var done = false;
            // Each screen has its own; what they know they share.
            new MissionService().Update(_ => done = true);
            Until(() => done);
        }
    }

    [Theory]
    [InlineData(Status.Received, "taken")]
    [InlineData(Status.Skipped, "skipped")]
    public void Claimed_presents_go_to_the_tables_and_new_things_are_marked(Status status, string told)
    {
        var server = Serve(_ => Record(new UserPresentReceiveAPIFormat
        {
            user = new User { Id = 1, Rank = 1, Gold = 80 },
            userCharacters = [new UserCharacter { Id = 9, CharacterId = 3, GotTime = Clock.Now }],
            userCharacterParts = [new UserCharacterPart { Id = 5, CharacterPartId = 31, GotTime = Clock.Now }],
            userPresents = [],
            results = [new() { status = status.ToString(), userPresent = new() { Id = 4 } }],
        }));
        var service = new PresentReceiveService();
        PresentReceiveService.ReserveUpdate();
        // Asking uses the reservation up, so the second call already says no.
        Assert.Equal((true, false), (service.IsReserved(), service.IsReserved()));

        var answers = new List<string>();
        service.Receive([4], _ => answers.Add("taken"), _ => answers.Add("skipped"));
        Until(() => answers.Count > 0);
        Assert.Equal([told], answers);
        // The request tells the stock from before the claim: gold is still 50, and the free coins,
        // which were not set, are 0.
        Assert.Contains("goldStock=50&freeCoinStock=0&friendPointStock=7", server.Requests[0].Line);
        // Gold is now the 80 of the answer. Character 3 and the body of part 31 are marked as new
        // for both statuses.
        Assert.Equal((80, true, true), (UserDataManager.Instance.CurrentUser.Gold, Table<NewCharacters>().isNew(3), Table<NewCharacterParts>().isNewPart(31, NewCharacterParts.Body)));
    }
}
