using Engine;
using Microsoft.Data.Sqlite;
using static SQLitePCL.raw;

namespace Tessin.Server;

/// <summary>
/// The file with everything that players have reached. Each day leaves a copy, and a damaged or missing file gives way to the
/// newest good one.
/// </summary>
sealed class Ledger : IDisposable
{
    const int days = 7;
    static readonly TimeSpan pause = TimeSpan.FromMinutes(10);

    readonly string path, copies;
    readonly Func<DateTime> now;
    readonly CancellationTokenSource end = new();
    readonly Task copying;

    public Database Db { get; }
    public LedgerDamage? Damage { get; }

    public Ledger(string folder, Func<DateTime> now)
    {
        (path, copies, this.now) = (Path.Combine(folder, "server.db"), Path.Combine(folder, "copies"), now);
        Directory.CreateDirectory(copies);
        if (!IsMissing && Open() is { } db) Db = db;
        else
        {
            PutAside();
            (Db, Damage) = Restore();
            var instead = Damage.Copy is { } time ? $"It is replaced by the copy of {time}." : "There was no copy, so all accounts begin anew.";
            Log.Error($"[Server] server.db was damaged or missing; what was left of it lies in {copies} now. {instead}");
        }
        copying = Task.Run(KeepCopies);
    }

    /// <summary>An empty file would pass for a new one.</summary>
    bool IsMissing => new FileInfo(path) is not { Exists: true, Length: > 0 } && Copies.Any();

    /// <summary>Null when the file is damaged. Any other error may pass, so it must not cost anything.</summary>
    Database? Open()
    {
        Database? db = null;
        try
        {
            KeepPrivate(path);
            db = new Database(path, plain: true);
            db.Check();
            Tables.Prepare(db);
            return db;
        }
        catch (SqliteException error)
        {
            db?.Dispose();
            if (error.SqliteErrorCode is not (SQLITE_CORRUPT or SQLITE_NOTADB)) throw;
            Log.Error("[Server] " + error.Message);
            return null;
        }
    }

    /// <summary>What SQLite writes beside the file takes over its rights.</summary>
    static void KeepPrivate(string path)
    {
        const UnixFileMode owner = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        var options = new FileStreamOptions { Mode = FileMode.OpenOrCreate, Access = FileAccess.ReadWrite, Share = FileShare.ReadWrite };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = owner;
        new FileStream(path, options).Dispose();
        if (!OperatingSystem.IsWindows()) File.SetUnixFileMode(path, owner);
    }

    void PutAside()
    {
        var aside = Path.Combine(copies, $"damaged-{now():yyyyMMdd-HHmmss}");
        foreach (var part in (string[])["", "-wal", "-shm"])
            if (File.Exists(path + part)) File.Move(path + part, aside + part, overwrite: true);
    }

    (Database, LedgerDamage) Restore()
    {
        foreach (var copy in Copies)
        {
            File.Copy(copy, path, overwrite: true);
            if (Open() is { } db) return (db, new(File.GetLastWriteTime(copy)));
        }
        File.Delete(path);
        return (Open()!, new(null));
    }

    /// <summary>Newest first. Their numbers tell the order, since a clock may have stood wrong; the oldest ones have none.</summary>
    IEnumerable<string> Copies => Directory.GetFiles(copies, "*.db").OrderDescending();

    /// <summary>Each day has one, named "copy-000012-20260407.db".</summary>
    string TodaysCopy()
    {
        var (newest, day) = (Path.GetFileNameWithoutExtension(Copies.FirstOrDefault() ?? "").Split('-'), $"{now():yyyyMMdd}");
        var number = newest is ["copy", var last, var lastDay] ? int.Parse(last) + (lastDay == day ? 0 : 1) : 1;
        return Path.Combine(copies, $"copy-{number:D6}-{day}.db");
    }

    async Task KeepCopies()
    {
        while (!end.IsCancellationRequested)
        {
            Copy();
            await Task.Delay(pause, end.Token).ContinueWith(_ => { });
        }
        Copy();
    }

    /// <summary>By a connection of its own, so that nobody waits.</summary>
    void Copy()
    {
        try
        {
            var beside = Path.Combine(copies, "new");
            File.Delete(beside);
            KeepPrivate(beside);
            using (var db = new Database(path, plain: true)) db.Execute("VACUUM INTO ?", beside);
            File.Move(beside, TodaysCopy(), overwrite: true);
            foreach (var old in Copies.Skip(days).ToList()) File.Delete(old);
        }
        catch (Exception error) when (error is SqliteException or IOException or UnauthorizedAccessException)
        {
            Log.Error("[Server] There is no new copy of server.db: " + error.Message);
        }
    }

    public void Dispose()
    {
        end.Cancel();
        copying.Wait();
        Db.Dispose();
    }
}

/// <summary>A damaged file was replaced: by the copy of that time, on this machine's clock, or by an empty one.</summary>
public sealed record LedgerDamage(DateTime? Copy);
