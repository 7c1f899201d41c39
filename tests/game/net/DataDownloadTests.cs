/*
 * Checks the download that fills the local tables with master data and the player's own data.
 * Download starts the service on a new title, the service asks for seven packs, and the server
 * answers them by target through Answer and Pack. Until steps the loop till the success callback
 * has run, and destroying the title gives the download up. The number of heroines in a pack tells
 * afterwards whose answers were stored.
 */
using Engine;
using static Tessin.Tests.TestServer;

namespace Tessin.Tests;

public class DataDownloadTests : NetTest
{
    sealed class Title : Behaviour;

    static readonly DateTime date = new(2017, 3, 5);

    /// <summary>One heroine more for each player that asks.</summary>
    static object Pack(string target, int heroines) => target switch
    {
        "/users/@me/pack" => new UsersUserDataPackAPIFormat { user = new() { Id = 1, Nickname = "みお" } },
        "/users/pack" => new UsersMasterPackAPIFormat { systemConfiguration = new() { ContinueCoin = 30 }, playerRanks = [new() { Id = 1, Rank = 1 }] },
        "/characters/pack" => new CharactersMasterPackAPIFormat(),
        "/users/@me/characters/pack" => new CharactersUserDataPackAPIFormat
        {
            userCharacters = [.. Enumerable.Range(1, heroines).Select(id => new UserCharacter { Id = id, CharacterId = 100 + id, GotTime = date })],
        },
        "/quests/pack" => new QuestsMasterPackAPIFormat(),
        "/users/@me/quests/pack" => new QuestsUserDataPackAPIFormat(),
        "/skills/pack" => new SkillsMasterPackAPIFormat(),
        _ => throw new ArgumentException(target),
    };

    static Answer Answer(Request request, int heroines, Task? gate = null)
    {
        // The versions differ so that the choice shows: after the download the master version is
        // 118, that of the characters pack, neither the highest, 121, nor the lowest, 5.
        var version = request.Target switch { "/users/pack" => "120", "/characters/pack" => "118", "/skills/pack" => "121", "/quests/pack" => "5", _ => "" };
        // An answer is held back until its gate has completed; without a gate it goes out at once.
        return new(200, Packer.Pack(Pack(request.Target, heroines), plainLists: true)) { Headers = { ["X-Quilvane-Master-Version"] = version }, Gate = gate ?? Task.CompletedTask };
    }

    static Title Download(Action onSuccess)
    {
        var title = SceneObject.Create<Title>("");
        ApplicationComponentManager.Get<DataDownloadService>().ProcessDownload(title, onSuccess);
        return title;
    }

    [Fact]
    public void Replaces_all_tables_and_marks_what_a_new_player_owns()
    {
        LogIn();
        var heroines = 2;
        Serve(request => Answer(request, heroines));
        // This flag stands for a new player, whose heroines the first download marks as new.
        ApplicationMemoryStorageManager.Instance.Save(Keys.SignUp.CREATE_NEW_ACCOUNT, true);
        SceneComponentManager.Get<NewCharacters>().CreateTable();
        SceneComponentManager.Get<NewCharacterParts>().CreateTable();

        // The server's function reads this same variable, so the first round serves two heroines
        // and the second one. The table must shrink from 2 to 1, which shows that rows are
        // replaced and not merged, while the marks stay at 2.
        for (; heroines > 0; heroines--)
        {
            var done = 0;
            Download(() => done++);
            Until(() => done > 0);
            Assert.Equal(heroines, SceneComponentManager.Get<UserCharacters>().Count());
            // Marked by the first download alone.
            Assert.Equal(2, SceneComponentManager.Get<NewCharacters>().Count());
        }
        Assert.Equal("みお", UserDataManager.Instance.CurrentUser.Nickname);
        Assert.Equal(30, ApplicationComponentManager.Get<SystemConfigurations>().LoadOrException().ContinueCoin);
        Assert.True(SceneComponentManager.Get<UserShopJobSpaces>().ExistsTable());
        Assert.Equal(118, Clients.GetMasterVersion());
    }

    [Fact]
    public void Late_packs_of_a_download_given_up_do_not_count()
    {
        LogIn();
        TaskCompletionSource first = new(), second = new();
        var asked = 0;
        // The first seven requests belong to the first download and wait for its gate; later ones
        // carry three heroines and wait for the second. The count is interlocked because requests
        // may be answered on several threads.
        Serve(request => Interlocked.Increment(ref asked) <= 7 ? Answer(request, 1, first.Task) : Answer(request, 3, second.Task));
        var done = new List<int>();
        var title = Download(() => done.Add(1));
        Until(() => asked == 7);
        title.SceneObject.Destroy();

        Download(() => done.Add(2));
        Until(() => asked == 14);
        // The old packs are let go while the new ones are still held, so a success reported during
        // the next 100 steps could come from the abandoned download alone.
        first.SetResult();
        for (var i = 0; i < 100; i++, Thread.Sleep(2)) Loop.Step(1 / 60f);
        Assert.Empty(done);
        second.SetResult();
        Until(() => done.Count > 0);
        Assert.Equal([2], done);
        Assert.Equal(3, SceneComponentManager.Get<UserCharacters>().Count());
    }
}
