/*
 * Checks the device's database against the server's file in one data folder after the game has
 * died. Check runs first: it judges what the last life left behind, by the books which that life
 * kept, and then sets up the books for the present one. CheckAgreement follows once the title has
 * fetched its data, and compares rows and downloaded files. The books are tables and triggers in
 * the server's file, a list of orders and a marker file for an awaited answer, so they outlive the
 * process. Faults are printed, not thrown.
 */
using Engine;
using Tessin.Server;
using Tessin.Show;

namespace Tessin.Monkey;

/// <summary>
/// What a killed game has left on the device and on its server. Both must be whole, and agree but for the one thing that was
/// under way.
/// </summary>
sealed class Remains : IDisposable
{
    /// <summary>
    /// Spliced into the SQL for both Player and Purse. The device's values in CheckPurse and
    /// Differences are listed by hand in this same order, and have to follow any change of it.
    /// </summary>
    const string purse = "Coin, FreeCoin, Gold, FriendPoint";

    readonly string data;
    readonly Database server;

    static Database Device => DBStorageManager.Instance.DB;

    /// <summary>There while an answer is waited for, and after a death in such a moment.</summary>
    public static string Waiting(string data) => Path.Combine(data, "waiting");
    string Orders => Path.Combine(data, "orders");

    public Remains(string data)
    {
        this.data = data;
        server = new(Path.Combine(data, "server.db"), plain: true);
    }

    /// <summary>
    /// LastAccess is taken to run nine hours ahead of UTC. If the last real player was seen at
    /// 12:00 by that clock, the result is 03:00 UTC, but only when that is still to come;
    /// otherwise, and without a file or a player, it is the present time.
    /// </summary>
    public static DateTime LastTime(string data)
    {
        if (!File.Exists(Path.Combine(data, "server.db"))) return DateTime.UtcNow;
        using var server = new Database(Path.Combine(data, "server.db"), plain: true);
        return Has(server, nameof(Player)) && server.First<Player>("NOT IsMadeUp ORDER BY LastAccess DESC") is { } player
            && player.LastAccess > DateTime.UtcNow.AddHours(9) ? player.LastAccess.AddHours(-9) : DateTime.UtcNow;
    }

    /// <summary>How often a purse has changed.</summary>
    public static long Payments(string data)
    {
        // The table has to be there already, so KeepBooks must have run on this file. The opening
        // row of each player is counted too.
        using var server = new Database(Path.Combine(data, "server.db"), plain: true);
        return (long)server.QueryGeneric("SELECT COUNT(*) FROM Purse")[0][0]!;
    }

    /// <summary>
    /// The order matters: the checks read the books of the life before, and KeepBooks would
    /// otherwise write opening rows for players that had none and have them judged at once.
    /// </summary>
    public void Check()
    {
        Demand(Directory.GetFiles(Path.Combine(data, "copies"), "damaged-*").Length == 0, "The server has found its file damaged.");
        foreach (var db in (Database[])[server, Device])
            Demand(db.QueryGeneric("PRAGMA integrity_check") is [["ok"]], "A database is damaged.");
        CheckPurse();
        CheckPurchases();
        CheckPayments();
        CheckBattle();
        // After a death with an answer under way the server may be a request ahead in any table,
        // so rows are compared only when nothing was awaited.
        if (!File.Exists(Waiting(data))) CheckRows();
        KeepBooks();
    }

    /// <summary>
    /// Goes on after a fault, so later conditions must bear what an earlier one has just reported,
    /// such as a battle that is null.
    /// </summary>
    static void Demand(bool isTrue, string otherwise)
    {
        if (!isTrue) Console.WriteLine(otherwise);
    }

    /// <summary>The device's own, since it may have died before it heard of a new account.</summary>
    Player? Player => ApplicationComponentManager.Get<ApiAccounts>().Load() is { IsDefined: true } account ? server.First<Player>("Username = ?", account.Get().username) : null;

    /// <summary>
    /// From now on the server's file keeps every change of a purse with how much else the player has got by it, and every
    /// victory. Others keep whether the device waits and what the store has sold.
    /// </summary>
    void KeepBooks()
    {
        // No gives the order in which the purses are read back. The trigger Pay below adds a row
        // when one of the four amounts changes, with the number of gains noted since the player's
        // last update: 50 coins less and three new cards make a row with Gains 3. It empties Gain
        // even if the purse stayed the same, so that gains don't count for a later payment.
        server.Execute("CREATE TABLE IF NOT EXISTS Purse (No INTEGER PRIMARY KEY, UserId INTEGER, Coin INTEGER, FreeCoin INTEGER, Gold INTEGER, FriendPoint INTEGER, Gains INTEGER)");
        // An opening row for whoever has none, to compare the first change with. Its Gains stay
        // NULL, which CheckPayments turns into 0.
        server.Execute($"INSERT INTO Purse (UserId, {purse}) SELECT Id, {purse} FROM Player WHERE NOT IsMadeUp AND Id NOT IN (SELECT UserId FROM Purse)");
        foreach (var table in (string[])["Gain", "Victory"]) server.Execute($"CREATE TABLE IF NOT EXISTS {table} (Of TEXT)");
        foreach (var type in (Type[])[typeof(UserItem), typeof(UserAccessory), typeof(UserCharacter), typeof(UserCharacterCard), typeof(UserCharacterPart), typeof(UserPresent),
            typeof(UserGrowthTreeCellStatus), typeof(UserShopJobSpace), typeof(Server.Battle)])
        {
            // A new row is a gain in itself. An update is one as well, except for items, where
            // only a higher count is; an item used up must not excuse a payment.
            Note("INSERT", type, "Gain", "TRUE");
            Note("UPDATE", type, "Gain", type == typeof(UserItem) ? "new.ItemCount > old.ItemCount" : "TRUE");
        }
        // IS NOT also works with NULL, so the first answer is noted, while saving the same one
        // again is not. Victory is never emptied, which lets a second reward show even after a
        // restart.
        foreach (var type in (Type[])[typeof(Server.Battle), typeof(LeagueMatch)]) Note("UPDATE", type, "Victory", "new.Answer IS NOT old.Answer");
        // Each request ends with its player's row.
        server.Execute($"""
            CREATE TRIGGER IF NOT EXISTS Pay AFTER UPDATE ON Player WHEN NOT new.IsMadeUp BEGIN
            INSERT INTO Purse (UserId, {purse}, Gains) SELECT new.Id, new.Coin, new.FreeCoin, new.Gold, new.FriendPoint, (SELECT COUNT(*) FROM Gain) + (new.Stamina > old.Stamina) + (new.ArenaTicket > old.ArenaTicket)
            WHERE (new.Coin, new.FreeCoin, new.Gold, new.FriendPoint) IS NOT (old.Coin, old.FreeCoin, old.Gold, old.FriendPoint);
            DELETE FROM Gain; END
            """);
        // Written as soon as the store reports the sale, so that CheckPurchases can ask for the
        // order after a death that came before the server credited it.
        CoinStore.Billing!.PurchaseSucceeded += order => File.AppendAllLines(Orders, [order.OrderId]);
        Log.Written += entry =>
        {
            // Put down when a request is sent. It stays until Rest takes it away, so a death in
            // between leaves it for the next Check.
            if (entry.Text == "[ApiRequest] Send.") File.WriteAllText(Waiting(data), "");
        };
    }

    /// <summary>
    /// For an inserted UserItem with Id 7 the trigger GainByINSERTOfUserItem writes 'UserItem 7'
    /// into Gain. Triggers stay in the file, and IF NOT EXISTS keeps the old one: a changed
    /// condition takes effect only in a file that doesn't have it yet.
    /// </summary>
    void Note(string change, Type type, string table, string condition) =>
        server.Execute($"CREATE TRIGGER IF NOT EXISTS {table}By{change}Of{type.Name} AFTER {change} ON {type.Name} WHEN {condition} BEGIN INSERT INTO {table} VALUES ('{type.Name} ' || new.Id); END");

    /// <summary>After the title has fetched everything anew.</summary>
    public void CheckAgreement()
    {
        // Compared even if the marker is there, since the title's fetch should have made up for
        // the lost answer.
        CheckRows();
        CheckFiles();
        var rest = SceneObject.Create<Rest>(nameof(Rest));
        rest.SceneObject.KeepAlive();
        rest.Waiting = Waiting(data);
    }

    /// <summary>The device may have missed one answer, but no more.</summary>
    void CheckPurse()
    {
        if (Player is not { } player || !UserDataManager.Instance.ExistsCurrentUser || !HasBooks) return;
        var user = UserDataManager.Instance.CurrentUser;
        var known = $"{user.Wallet.Coin}, {user.Wallet.FreeCoin}, {user.Gold}, {user.FriendPoint}";
        // If the server went from 100 coins to 50, a device that still says 100 passes only with
        // the marker there; without it only the newest row will do.
        var last = server.QueryGeneric($"SELECT {purse} FROM Purse WHERE UserId = ? ORDER BY No DESC LIMIT ?", player.Id, File.Exists(Waiting(data)) ? 2 : 1).ConvertAll(row => string.Join(", ", row));
        Demand(last.Contains(known), $"The device knows of {known} ({purse}), the server of {string.Join(" and before of ", last)}.");
    }

    /// <summary>
    /// False in the first life, before KeepBooks has made the tables. The checks that query Purse
    /// would fail without asking this.
    /// </summary>
    bool HasBooks => Has(server, "Purse");

    /// <summary>Each order brings its coins once, and none is forgotten.</summary>
    void CheckPurchases()
    {
        if (Player is not { } player || !HasBooks) return;
        var credited = server.Where<Purchase>("UserId = ? AND OrderId IS NOT NULL", player.Id);
        var products = new WorldFolder(KeptPlayer.World).Rows<PaymentSaleItem>();
        var worth = credited.Sum(purchase => products.First(product => product.ProductId == purchase.ProductId).Coin);
        // Adds up the rises of Coin alone, so that spending doesn't hide a purchase: 100, 150,
        // 120, 220 gives 50 + 0 + 100 = 150. The first row is compared with itself and adds
        // nothing.
        var got = (long)server.QueryGeneric("SELECT COALESCE(SUM(MAX(Coin - Before, 0)), 0) FROM (SELECT Coin, LAG(Coin, 1, Coin) OVER (ORDER BY No) AS Before FROM Purse WHERE UserId = ?)", player.Id)[0][0]!;
        Demand(worth == got, $"{credited.Count} purchases are worth {worth} coins and brought {got}.");
        // An order may still lie in the store's own file, to be credited later; only one that is
        // neither there nor among the server's purchases is lost.
        var open = Path.Combine(data, "store.json") is var store && File.Exists(store) ? File.ReadAllText(store) : "";
        foreach (var order in File.Exists(Orders) ? File.ReadAllLines(Orders) : [])
            Demand(open.Contains(order) || credited.Exists(purchase => purchase.OrderId == order), $"The order {order} is paid and forgotten.");
    }

    /// <summary>Whatever was paid has brought something, and no victory is rewarded twice.</summary>
    void CheckPayments()
    {
        if (Player is not { } player || !HasBooks) return;
        // Four amounts and then Gains, which is why the comparison below leaves out the last
        // value. From 100 coins to 50 with Gains 0 is a fault, unless another amount, such as
        // Gold, rose in the same step.
        var purses = server.QueryGeneric($"SELECT {purse}, Gains FROM Purse WHERE UserId = ? ORDER BY No", player.Id).ConvertAll(row => row.Select(value => value as long? ?? 0).ToList());
        foreach (var (before, after) in purses.Zip(purses.Skip(1)))
            Demand(after[^1] > 0 || before.Zip(after).SkipLast(1).Any(pair => pair.Second > pair.First),
                $"The purse went from {string.Join(", ", before.SkipLast(1))} to {string.Join(", ", after.SkipLast(1))} ({purse}) for nothing.");
        Demand(server.QueryGeneric("SELECT Of FROM Victory GROUP BY Of HAVING COUNT(*) > 1").Count == 0, "A victory was rewarded twice.");
    }

    /// <summary>A battle that the title offers must be one that the server knows, with all continues that were paid.</summary>
    void CheckBattle()
    {
        if (Player is not { } player) return;
        var (stages, league) = (ApplicationComponentManager.Get<QuestStageTransactionService>(), ApplicationComponentManager.Get<PvpTransactionService>());
        if (league.ExistsTransaction())
            Demand(server.Find<LeagueMatch>(SceneComponentManager.Get<PublishedPvpTransactions>().LoadOrException().Id)?.UserId == player.Id, "The title offers a match that the server doesn't know.");
        if (!stages.ExistsTransaction()) return;
        var situation = SceneComponentManager.Get<BattleSituations>().LoadOrException();
        var battle = server.Find<Server.Battle>(SceneComponentManager.Get<PublishedQuestStageTransactions>().LoadOrException().Id);
        Demand(battle?.UserId == player.Id, "The title offers a battle that the server doesn't know.");
        // While a continue is being processed the device may be one behind: 1 against the server's
        // 2 passes, 3 against 2 does not. A missing battle was reported just above and isn't
        // reported again.
        Demand(battle == null || situation.ContinueCount == battle.Continues || situation.ContinueProcessing && situation.ContinueCount == battle.Continues - 1,
            $"The device has continued {situation.ContinueCount} times, and paid {battle?.Continues} times.");
    }

    void CheckRows()
    {
        foreach (var difference in Differences()) Console.WriteLine(difference);
    }

    /// <summary>In every row that both sides have, and in the purse. Only the job screen asks who works.</summary>
    public IEnumerable<string> Differences(bool withJobs = false)
    {
        if (Player is not { } player) return [];
        var user = UserDataManager.Instance.ExistsCurrentUser ? UserDataManager.Instance.CurrentUser : null;
        var (kept, known) = ((user?.Wallet.Coin, user?.Wallet.FreeCoin, user?.Gold, user?.FriendPoint), (player.Coin, player.FreeCoin, player.Gold, player.FriendPoint));
        return
        [
            .. user == null || kept == known ? (string[])[] : [$"The device knows of {kept} ({purse}), the server of {known}."],
            .. Compare<UserItem>(),
            .. Compare<UserAccessory>(),
            .. Compare<UserTutorialStatus>(),
            .. Compare<UserCharacter>(),
            .. Compare<UserCharacterCard>(),
            .. Compare<UserCharacterPart>(),
            .. Compare<UserTeamMember>(),
            .. Compare<UserCharacterLoveStory>(),
            .. Compare<UserCharacterCardStory>(),
            .. Compare<UserGrowthTreeCellStatus>(),
            .. Compare<UserGrowthUnlockedStatus>(),
            .. Compare<UserQuestStageProgress>(),
            .. withJobs ? Compare<UserShopJobSpace>() : [],
        ];

        // Rows are compared as JSON text, the device's whole table with the player's rows on the
        // server. An item counted 3 here and 2 there therefore gives two lines, one from each
        // side. A table the device hasn't made yet is passed over.
        IEnumerable<string> Compare<T>() where T : KeyedEntity, new()
        {
            if (!Has(Device, typeof(T).Name)) return [];
            var (kept, known) = (Device.Query<T>($"SELECT * FROM {typeof(T).Name}").ConvertAll(JsonRecords.Write), server.Of<T>(player.Id).ConvertAll(JsonRecords.Write));
            return [.. kept.Except(known).Select(row => $"Only the device has the {typeof(T).Name} {row}"),
                .. known.Except(kept).Select(row => $"Only the server has the {typeof(T).Name} {row}")];
        }
    }

    /// <summary>Everything that was to be downloaded is there, to the last byte.</summary>
    static void CheckFiles()
    {
        var (world, files) = (new WorldFolder(KeptPlayer.World), ApplicationComponentManager.Get<AssetBundleResources>());
        // Existence is asked first, because reading a missing file would throw and end the check.
        foreach (var file in world.Manifest.Files.Where(file => file.Required))
            Demand(files.Exists(file.File) && File.ReadAllBytes(files.GetAbsolutePath(file.File)).AsSpan()
                .SequenceEqual(File.ReadAllBytes(Path.Combine(world.Assets, file.File))), $"The device has no whole {file.File}.");
    }

    static bool Has(Database db, string table) => db.QueryGeneric("SELECT name FROM sqlite_master WHERE name = ?", table).Count > 0;

    /// <summary>
    /// Only the server's connection is opened here; the device's belongs to DBStorageManager.
    /// </summary>
    public void Dispose() => server.Dispose();

    sealed class Rest : VeskaBehaviour
    {
        public string Waiting = "";
        int frames;

        protected override void Update()
        {
            // An answer goes from thread to thread, and is on its way for some frames when nothing seems to be.
            frames = Loadings.AreUnderWay ? 0 : frames + 1;
            // Reached once in each quiet stretch, at its fourth frame. Loading that begins after
            // three sets the count back to 0 and the marker stays.
            if (frames == 4) File.Delete(Waiting);
        }
    }
}
