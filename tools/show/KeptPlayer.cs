using Engine;
using Microsoft.AspNetCore.Http;
using Tessin.Server;

namespace Tessin.Show;

/// <summary>
/// Somebody who has played for a while, for looking at screens and for tests that begin in the midst of the game. Kept between
/// runs, and copied for each use.
/// </summary>
static class KeptPlayer
{
    static readonly TimeSpan patience = TimeSpan.FromSeconds(60);

    public static string Repository { get; } = Find();

    /// <summary>Where the built world lies; the first who needs it makes it.</summary>
    public static string World { get; set; } = Path.Combine(Repository, "data", "world");

    /// <summary>Fills an empty data directory with the player. `change` gets at what the server knows, before the game asks for it.</summary>
    public static void MoveInto(string data, Action<PlayerCall>? change = null)
    {
        var kept = Path.Combine(Repository, "data", "player-" + Edition);
        if (!Directory.Exists(kept)) Keep(kept);
        foreach (var file in Directory.GetFiles(kept, "*", SearchOption.AllDirectories))
        {
            var copy = Path.Combine(data, Path.GetRelativePath(kept, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
        if (change != null) Change(data, change);
    }

    /// <summary>Runs the whole program in a data directory. What a former run in this process has left would mislead it.</summary>
    public static void Run(string data, Action play, string? server = null)
    {
        Secrets.Current = null!;
        ServerClock.Reset();
        Scenes.Register("Empty", () => new EmptyScene());
        if (Desktop.Program.Start(["--data", data, "--world", World, .. server == null ? (string[])[] : ["--server", server]], play) != 0)
            throw new InvalidOperationException("The game didn't start.");
        // Workers still write what they have in hand, and somebody may want to delete or keep the directory.
        SpinWait.SpinUntil(() => !Loadings.AreUnderWay, TimeSpan.FromSeconds(10));
    }

    /// <summary>Logs in and fetches what is missing, as the title does. Leaves an empty stage.</summary>
    public static void LogIn()
    {
        Scenes.Load("Empty");
        var accounts = ApplicationComponentManager.Get<AccountService>();
        Await("An account", done => { if (accounts.Exists()) done(); else SignUp(accounts, done); });
        Await("The login", done => accounts.Login(done));
        Await("The player's data", done => ApplicationComponentManager.Get<DataDownloadService>().ProcessDownload(GameManager.Instance, done));
        UserDataManager.Instance.StartTimerRecovery();
        var downloads = ApplicationComponentManager.Get<ResourceDownloadService>();
        Await("The world's files", done => downloads.SyncResourceVersion(result =>
        {
            if (result.NeedUpdate) GameManager.Instance.StartTask(Download());
            else done();

            System.Collections.IEnumerator Download()
            {
                yield return downloads.LoadByPlan((_, _) => { }, GameManager.Instance);
                done();
            }
        }));
    }

    static void SignUp(AccountService accounts, Action done) => accounts.SignUp("みお", () =>
    {
        Change(DataDirectory.Path, Prosper);
        done();
    }, error => throw new InvalidOperationException($"The sign-up was refused: {error}"));

    /// <summary>Half of the cards, something of everything, all chapters but the last, and no guide in the way.</summary>
    static void Prosper(PlayerCall call)
    {
        foreach (var guide in Enum.GetValues<UserTutorialStatuses.Kind.Type>()) Tutorials.Finish(call, guide);
        call.Player.Learn(call.Master.All<PlayerRank>()[19].Exp, call.Master);
        call.Player.Coin = 3000;
        call.Player.FreeCoin = 12000;
        call.Player.Gold = 2_500_000;
        call.Player.FriendPoint = 8400;
        var belongings = new Belongings(call);
        foreach (var card in call.Master.All<CharacterCard>().Where((card, i) => card.Rarity < 3 || i % 2 == 0)) belongings.Give(nameof(Rewards.Kind.Type.CharacterCard), card.Id);
        foreach (var item in call.Master.All<Item>()) belongings.Give(nameof(Rewards.Kind.Type.Item), item.Id, 25);
        foreach (var accessory in call.Master.All<Accessory>()) belongings.Give(nameof(Rewards.Kind.Type.Accessory), accessory.Id, 2);
        var chapters = call.Master.All<Quest>().Where(quest => quest.CategoryType == Quests.Category.Type.Normal).Select(quest => quest.Id).SkipLast(1).ToList();
        foreach (var stage in call.Master.All<QuestStage>().Where(stage => chapters.Contains(stage.QuestId) && stage.Level == 1))
        {
            var progress = Stages.Begin(call, stage);
            progress.CompletedCount = 1;
            call.Db.Update(progress);
        }
    }

    /// <summary>Behind the game's back, while it asks for nothing.</summary>
    public static void Change(string data, Action<PlayerCall> change)
    {
        using var db = new Database(Path.Combine(data, "server.db"), plain: true);
        var player = db.First<Player>("NOT IsMadeUp")!;
        var call = new PlayerCall(new DefaultHttpContext(), null, db, new(new WorldFolder(World)), Clock.Now, player);
        db.Transact(() =>
        {
            // Else what is taken away now would have been coming back since the player was made.
            player.Rest(call.Master, call.Now);
            change(call);
            return db.Update(player);
        });
    }

    static void Keep(string kept)
    {
        // Tests that begin at the same moment all want one.
        using var turn = Turn(Path.Combine(Directory.CreateDirectory(Path.GetDirectoryName(kept)!).FullName, "player.lock"));
        if (Directory.Exists(kept)) return;
        var making = Directory.CreateDirectory($"{kept}.{Environment.ProcessId}").FullName;
        try
        {
            Run(making, LogIn);
            foreach (var old in Directory.GetDirectories(Path.GetDirectoryName(kept)!, "player-????????")) Directory.Delete(old, true);
            Directory.Move(making, kept);
        }
        finally
        {
            if (Directory.Exists(making)) Directory.Delete(making, true);
        }
    }

    static FileStream Turn(string path)
    {
        for (var end = DateTime.UtcNow + 3 * patience; ; Thread.Sleep(100))
            try { return new(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None); }
            catch (IOException) when (DateTime.UtcNow < end) { }
    }

    /// <summary>Changes with every program that has a say in what is kept.</summary>
    static string Edition => MD5Utils.digest([.. ((Type[])[typeof(GameManager), typeof(GameServer), typeof(KeptPlayer)]).SelectMany(type => type.Module.ModuleVersionId.ToByteArray())])[..8];

    /// <summary>Runs frames until something has called back.</summary>
    public static void Await(string what, Action<Action> start)
    {
        var done = false;
        start(() => done = true);
        for (var end = DateTime.UtcNow + patience; !done; Window.RunFrame(1 / 20f, seen: false))
            if (DateTime.UtcNow > end) throw new TimeoutException($"{what} never came. The screen says: {string.Join(" | ", SceneObject.FindAll<Label>().Select(label => label.Text))}");
    }

    static string Find()
    {
        var folder = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(folder, "Tessin.slnx"))) folder = Path.GetDirectoryName(folder)!;
        return folder;
    }

    sealed class EmptyScene : SceneBuilder { public override void Build() { } }
}
