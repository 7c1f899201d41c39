using Engine;
using Microsoft.Data.Sqlite;
using static SQLitePCL.raw;

namespace Tessin;

/// <summary>Keeper of the one local database.</summary>
public sealed class DBStorageManager : ApplicationVeskaBehaviour<DBStorageManager>
{
    readonly Lock opening = new();
    Database? db;

    /// <summary>Opened at first use.</summary>
    public Database DB
    {
        get
        {
            lock (opening) return db ??= Open(Path.Combine(DataDirectory.Path, "DB", "Primary"));
        }
    }

    protected override void OnDestroy() => db?.Dispose();

    class DummyTable
    {
        [PrimaryKey] public long Id { get; set; }
    }

    /// <summary>
    /// A file that is no database, or a damaged one, makes room for a new one: the server gives everything again.
    /// Any other error may pass, so it must not cost the player's data.
    /// </summary>
    static Database Open(string path)
    {
        Log.Info("[DBStorageManager] create db manager");
        Database? db = null;
        try
        {
            Log.Info("[DBStorageManager] db manager initialize");
            db = new Database(path);
            Log.Info("[DBStorageManager] connect to db test");
            db.Check();
            db.Begin();
            db.CreateTable<DummyTable>();
            db.Rollback();
            Log.Info("[DBStorageManager] success");
            return db;
        }
        catch (SqliteException error)
        {
            Log.Error("[DBStorageManager] can not connect to db: " + error);
            db?.Dispose();
            if (error.SqliteErrorCode is not (SQLITE_CORRUPT or SQLITE_NOTADB or SQLITE_CANTOPEN)) throw;
        }
        Log.Info("[DBStorageManager] try delete db file");
        foreach (var file in (string[])[path, path + "-wal", path + "-shm"]) File.Delete(file);
        Log.Info("[DBStorageManager] recreate db manager");
        Log.Info("[DBStorageManager] db manager initialize");
        return new Database(path);
    }

    public void Begin() => DB.Begin();
    public void Rollback() => DB.Rollback();
    public void Commit() => DB.Commit();

    /// <summary>All of it is kept or nothing, whatever stops the program.</summary>
    public void InTransaction(Action work) => DB.InTransaction(work);

    /// <summary>Answers the number of rows changed.</summary>
    public int Execute(string sql, params object?[] args) => DB.Execute(sql, args);
    public List<E> Query<E>(string sql, params object?[] args) where E : class, new() => DB.Query<E>(sql, args);
    public Option<E> QueryOption<E>(string sql, params object?[] args) where E : class, new() => Query<E>(sql, args).FirstOption();
    public List<object?[]> QueryGeneric(string sql, params object?[] args) => DB.QueryGeneric(sql, args);

    /// <summary>The first field of the first row; none when there is no row or the field is null.</summary>
    public Option<E> QuerySingle<E>(string sql, params object?[] args) =>
        QueryGeneric(sql, args) is [[{ } value, ..], ..] ? new Some<E>((E)Convert.ChangeType(value, typeof(E))) : new None<E>();

    public int InsertRecord<E>(E row) where E : class => DB.Insert(row);
    public long InsertAllRecord<E>(IReadOnlyList<E> rows) where E : class => DB.InsertAll(rows);
    public int UpdateRecord<E>(E row) where E : class => DB.Update(row);
    public int DeleteRecord<E>(E row) where E : class => DB.Delete(row);
    public void CreateTable<E>() => DB.CreateTable<E>();
}
