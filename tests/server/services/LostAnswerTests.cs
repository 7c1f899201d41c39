/*
 * Does each deed of Deeds.All once undisturbed and once with its first answers lost, and compares
 * where the player ends up. Requests go through a relay, whose Pass drops the answer of the route
 * named in losing after the server has done its work. Prepare puts database, device folders and
 * clock back to the copies made in the constructor, so both runs begin alike. Compare notes the
 * twin's Standing after Succeed, then lets Lose and Succeed repeat the deed and expects the same
 * lines. Return plays the way back through the title after a loss.
 */
using System.Text.RegularExpressions;
using Engine;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using Tessin.PlayTests;
using Tessin.Tests;

namespace Tessin.Server.Tests;

/// <summary>
/// The server has done its work, the device never hears of it, and the player comes back through the title and does the same again.
/// She must stand where a twin stands who has had a good day: nothing is lost, and nothing is paid or given twice.
/// </summary>
public class LostAnswerTests : ServiceTest
{
    /// <summary>Of no player, or different with each try.</summary>
    static readonly string[] chance = ["Token", "KeptAnswer", "LastId", "SigningKey", "MasterEdition"], chanceColumns = ["Id", "Payload", "OrderId"];

    readonly Relay relay;
    /// <summary>
    /// A connection of the test's own to the server's database, for preparing worlds and reading
    /// results without any request.
    /// </summary>
    readonly Database server;
    readonly DateTime morning;
    readonly string folder, device, secondDevice, keptDevice;
    /// <summary>
    /// Names of the server's tables, read once the world is set up. Both Prepare and Standing go
    /// through them, so a new table is restored and compared without further work here.
    /// </summary>
    readonly List<string> tables;
    /// <summary>The request whose answer gets lost next.</summary>
    string? losing;

    public LostAnswerTests()
    {
        (morning, folder, server) = (Now, Path.GetDirectoryName(DatabasePath)!, new(DatabasePath, plain: true));
        (device, secondDevice, keptDevice) = (DataDirectory.Path, DataDirectory.Path + "-2", DataDirectory.Path + "-kept");
        relay = new(Master.World.Root, folder) { Passing = Pass };
        // All three endpoints lead to the relay. A request that went straight to the server could
        // not lose its answer.
        GlobalSettings.GameAPIEndpoint.Address = GlobalSettings.AuthAPIEndpoint.Address = GlobalSettings.PaymentAPIEndpoint.Address = relay.Address;
        CoinStore.Billing = Store();

        foreach (var sql in (string[])["UPDATE UserTutorialStatus SET CheckPoint = 'End'", "UPDATE UserItem SET ItemCount = 99",
            "UPDATE Player SET Gold = 1000000, FreeCoin = 5000, FriendPoint = 1000 WHERE NOT IsMadeUp"]) server.Execute(sql);
        var story = Master.All<CharacterCardStory>().Find(story => Master.Get<CharacterCard>(story.CharacterCardId).CharacterId == 1)!;
        server.Insert(new UserCharacterCardStory { Id = 999999, UserId = Player.Id, CharacterCardStoryId = story.Id, GotTime = Now });
        Device.Ask(new QuestStageStoryReadAPIRequest(1001));
        Begin();

        tables = [.. server.QueryGeneric("SELECT name FROM sqlite_master WHERE type = 'table'").Select(row => (string)row[0]!)];
        // Comes after the setup above, so the copy already holds the gold, the items and the
        // story. VACUUM INTO writes a complete database to a new file, and attaching it as kept
        // lets Prepare refill one table from the other in plain SQL.
        server.Execute("VACUUM INTO ?", Path.Combine(folder, "kept.db"));
        server.Execute("ATTACH ? AS kept", Path.Combine(folder, "kept.db"));
        Loop.End();
        Copy(device, keptDevice);
    }

    public override void Dispose()
    {
        CoinStore.Billing = null;
        server.Dispose();
        relay.Dispose();
        base.Dispose();
        // The second device's folder exists only once Prepare has run, hence the question before
        // deleting.
        foreach (var data in (string[])[device, secondDevice, keptDevice])
            if (Directory.Exists(data)) Directory.Delete(data, true);
        GC.SuppressFinalize(this);
    }

    Task Pass(HttpRequest request, bool answered)
    {
        // Placeholders in the route match one path segment each: "/a/{id}/b" becomes
        // "^/a/[^/]+/b$". Answered must be true, because an answer can get lost only when the
        // server has finished.
        var isLost = answered && losing != null && request.Method == "POST" && Regex.IsMatch(request.Path, "^" + Regex.Replace(losing, @"\{\w+\}", "[^/]+") + "$");
        relay.Fault = isLost ? Fault.Unheard : Fault.None;
        // One answer is lost and no more, so that a retry of the same request gets through.
        if (isLost) losing = null;
        return Task.CompletedTask;
    }

    static void Copy(string from, string to)
    {
        foreach (var file in Directory.GetFiles(from, "*", SearchOption.AllDirectories))
        {
            var copy = Path.Combine(to, Path.GetRelativePath(from, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            // File.Copy does not overwrite and throws when the target exists. That is why Prepare
            // deletes a device's folder before it fills it.
            File.Copy(file, copy);
        }
    }

    /// <summary>Everything as it was before anybody tried anything, and then what comes before this deed.</summary>
    void Prepare(Deed deed)
    {
        Now = morning;
        // Both databases have the same table names, so main and kept must be spelled out. SELECT *
        // fits because the copy has the same columns in the same order.
        server.InTransaction(() =>
        {
            foreach (var table in tables)
            {
                server.Execute($"DELETE FROM main.{table}");
                server.Execute($"INSERT INTO main.{table} SELECT * FROM kept.{table}");
            }
        });
        // The store's file lies outside the database and would otherwise remember purchases of the
        // run before.
        foreach (var file in Directory.GetFiles(folder, "store.json*")) File.Delete(file);
        foreach (var data in (string[])[device, secondDevice])
        {
            if (Directory.Exists(data)) Directory.Delete(data, true);
            Copy(keptDevice, data);
        }
        // The device may start only when its folder has been filled again. After a deed's own SQL
        // it has to download, because its kept data does not know of the change.
        Start(device);
        if (deed.World != "")
        {
            server.Execute(deed.World);
            Download();
        }
        // Succeed and Lose set the same seed again. Whatever the device draws by chance is then
        // equal for the twin and for her.
        RandomUtils.Random = new(1);
        foreach (var before in deed.Before) Do(before);
        Now = Now.AddHours(deed.Hours);
    }

    static void Start(string data)
    {
        // What the last run left waiting has to go before the path changes, or it could still act
        // on the new folder. Booting comes last and reads from there.
        MainThread.Clear();
        Loop.End();
        DataDirectory.Path = data;
        EmptyScreens.Boot([]);
    }

    /// <summary>Through the title, which also takes up again what had just been begun.</summary>
    void Return()
    {
        // Logging in takes longest, and has deeds of its own.
        if (Now < morning.AddDays(1)) Download();
        else Begin();
        var (stages, league, draws) = (Get<QuestStageTransactionService>(), Get<PvpTransactionService>(), Get<GachaService>());
        // Each kind is taken up only when the device has a record of it. A match or draw that the
        // server no longer knows fails the test, since the server had done its work.
        if (stages.ExistsContinueProcessingTransaction()) Do(stages.RedumeContinue);
        if (stages.ExistsUnheard()) Do(stages.ResumeUnheard);
        if (league.ExistsUnheard()) Do(done => league.ResumeUnheard(done, () => Assert.Fail("The match is gone.")));
        if (draws.ExistsUnheard()) Do(done => draws.ResumeUnheard((_, _, _, _) => done(), () => Assert.Fail("The draw is gone.")));
    }

    void Succeed(Deed deed)
    {
        RandomUtils.Random = new(1);
        var popup = Try(deed);
        Assert.True(popup == null, popup?.description.Text);
    }

    /// <summary>Answers the popup that stands in the way, if any. Draws and battles can be repeated on the spot.</summary>
    SimplePopupWindow? Try(Deed deed, bool repeats = false)
    {
        var done = false;
        deed.Do(() => done = true);
        while (true)
        {
            // Whichever comes first ends the waiting. Null means that the deed is done; a popup
            // that is not answered here is returned still open, and the caller decides what it
            // means.
            Until(() => done || Popup.CountWindows() > 0);
            if (done) return null;
            var popup = SceneObject.FindFirst<SimplePopupWindow>()!;
            // The coin store tells that it credits what was paid before.
            if (!popup.description.Text.Contains("復元") && !(repeats && popup.description.Text.Contains("リトライ"))) return popup;
            popup.OnOk();
            Until(() => popup.IsDestroyed);
        }
    }

    void Lose(Deed deed, bool repeats)
    {
        RandomUtils.Random = new(1);
        losing = deed.Route;
        var popup = Try(deed, repeats);
        // Cleared even if the request was never sent. Otherwise the loss would strike later, in
        // the middle of Return or of the next try.
        losing = null;
        // The device had nothing to offer any more.
        if (popup == null) return;
        Assert.Contains("通信エラー", popup.description.Text);
        // She ends the game instead.
        if (popup.description.Text.Contains("リトライ")) Start(DataDirectory.Path);
        else
        {
            popup.OnOk();
            Until(() => Scenes.Current.Name == "Title" && Popup.CountWindows() == 0);
        }
        Return();
    }

    /// <summary>All that the server knows, and what the device marks as new.</summary>
    string[] Standing() =>
    [
        $"New heroines: {string.Join(' ', Get<NewCharacters>().FindAll().Select(mark => mark.Id).Order())}",
        $"New costumes: {string.Join(' ', Get<NewCharacterParts>().FindAll().Select(mark => mark.Id).Order())}",
        .. tables.Except(chance).SelectMany(table =>
        {
            // Index 1 of table_info is the column's name. Columns that differ with each try are
            // left out, and the rows are sorted as text, so neither new ids nor the order of rows
            // counts as a difference. Bytes become hex, as an array would print just its type.
            var columns = server.QueryGeneric($"PRAGMA main.table_info({table})").Select(column => (string)column[1]!).Except(chanceColumns);
            return server.QueryGeneric($"SELECT {string.Join(", ", columns)} FROM main.{table}")
                .Select(row => $"{table}: {string.Join(' ', row.Select(value => value is byte[] bytes ? Convert.ToHexString(bytes) : value))}").Order();
        }),
    ];

    [Fact]
    public void Whoever_signs_up_again_never_meets_who_she_might_have_been()
    {
        const string name = "はるか";
        Start(device);
        Deed signUp = new("/users/", done => Get<AccountService>().SignUp(name, done, error => Assert.Fail($"{error}")));
        // The server signs up a player each time, and the device hears of neither. The third try
        // gives her an account, and the two others must not show up among recommended friends or
        // helpers, where her own name would look back at her.
        for (var i = 0; i < 2; i++) Lose(signUp, repeats: false);
        Succeed(signUp);
        Begin();
        Assert.Equal(name, Player.Nickname);
        Do(Get<FriendService>().UpdateRecommendFriend);
        Assert.DoesNotContain(Get<UserFriendRecommends>().SelectAll(), other => other.Nickname == name);
        Assert.DoesNotContain(Device.Ask(new QuestStageHelpersAPIRequest(Get<UserTeamMembers>().FindByTeamNo(1))).helpers, other => other.Nickname == name);
    }

    [Fact]
    public void Whoever_does_it_again_stands_where_a_good_day_leads()
    {
        // A POST route that no deed covers fails the test here, so whoever adds one has to add a
        // deed or name it as an exception.
        var routes = Server.Endpoints.Where(route => route.Metadata.GetMetadata<HttpMethodMetadata>()!.HttpMethods.Contains("POST"))
            .Select(route => route.RoutePattern.RawText!);
        // Signing up has a test of its own, and nobody here can vouch for the other store's receipts.
        Assert.Empty(routes.Except([.. Deeds.All.Select(deed => deed.Route), "/users/", "/app_store/purchase"]));

        // Faults are gathered instead of thrown, so one failing deed does not hide the others.
        // Each Compare begins with Prepare and does not inherit what the last one left.
        var faults = new List<string>();
        foreach (var deed in Deeds.All)
            try { Compare(deed); }
            catch (Exception error) { faults.Add($"{deed.Route}: {error.Message}"); }
        Assert.True(faults.Count == 0, string.Join("\n\n", faults));
    }

    void Compare(Deed deed)
    {
        const int tries = 4;
        Prepare(deed);
        var twin = new List<string[]>();
        // A deed that brings something new each time is done four times by the twin as well, with
        // a standing noted after each. Otherwise one standing is enough, since repeating it must
        // change nothing.
        for (var i = 0; i < (deed.IsNewEachTime ? tries : 1); i++)
        {
            Succeed(deed);
            twin.Add(Standing());
        }

        Prepare(deed);
        for (var i = 0; i < tries; i++)
        {
            // Tries 1 and 2 lose their answer, the second with a retry on the spot where one is
            // offered. Tries 3 and 4 are heard.
            if (i < 2) Lose(deed, repeats: i == 1);
            else Succeed(deed);
            // With a single standing the index stays 0 for all four tries; with four of them the
            // third try is compared with the third.
            var (good, mine) = (twin[Math.Min(i, twin.Count - 1)], Standing());
            Assert.True(good.SequenceEqual(mine), $"{i + 1}. try\nTwin: {string.Join('\n', good.Except(mine))}\nMine: {string.Join('\n', mine.Except(good))}");
            if (i == 0) AgreesWithServer();
            // The last time on another device.
            if (i != 2) continue;
            // This folder still holds the device as it was kept at the beginning, with no trace of
            // the tries so far. The fourth try therefore has to come out right from what the
            // server tells on the way back.
            Start(secondDevice);
            Return();
        }
    }
}
