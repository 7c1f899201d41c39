using Microsoft.Data.Sqlite;
using SQLitePCL;
using static SQLitePCL.raw;

namespace Tessin;

/// <summary>
/// One SQLite file, its statements and the mapping of row classes to tables. Each "?" of a statement takes the next
/// argument. Threads take turns, and a transaction keeps the turn to its end.
/// </summary>
public sealed class Database : IDisposable
{
    /// <summary>Another program may be writing; longer than this it isn't.</summary>
    const int busyMilliseconds = 5000;

    const int keptStatements = 200;

    readonly sqlite3 db;
    readonly bool plain;
    readonly Lock turn = new();
    readonly Dictionary<(string Sql, Type? Row), Prepared> idle = [];
    bool inTransaction;

    static Database() => Batteries_V2.Init();

    /// <summary>A plain one holds the values of enciphered columns as they are.</summary>
    public Database(string path, bool plain = false)
    {
        this.plain = plain;
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        var code = sqlite3_open_v2(path, out db, SQLITE_OPEN_READWRITE | SQLITE_OPEN_CREATE | SQLITE_OPEN_FULLMUTEX, null);
        try
        {
            Expect(code);
            sqlite3_busy_timeout(db, busyMilliseconds);
            // The log survives a killed process and saves the wait for the disk at every single row.
            Execute("PRAGMA journal_mode = WAL");
            Execute("PRAGMA synchronous = NORMAL");
        }
        catch
        {
            Dispose();
            throw;
        }
    }

    public void Dispose()
    {
        lock (turn)
        {
            ForgetStatements();
            db.Dispose();
        }
    }

    public void Begin()
    {
        turn.Enter();
        try
        {
            Execute("BEGIN IMMEDIATE");
            inTransaction = true;
        }
        catch
        {
            turn.Exit();
            throw;
        }
    }

    public void Commit()
    {
        Execute("COMMIT");
        End();
    }

    public void Rollback()
    {
        // Some errors have already undone everything.
        if (sqlite3_get_autocommit(db) == 0) Execute("ROLLBACK");
        End();
    }

    void End()
    {
        inTransaction = false;
        turn.Exit();
    }

    /// <summary>All or nothing. Within another transaction it becomes a part of that.</summary>
    public void InTransaction(Action work)
    {
        lock (turn)
        {
            if (inTransaction)
            {
                work();
                return;
            }
            Begin();
            try
            {
                work();
                Commit();
            }
            catch
            {
                Rollback();
                throw;
            }
        }
    }

    /// <summary>Reads the whole file; one that is damaged is an error.</summary>
    public void Check()
    {
        if (QueryGeneric("PRAGMA quick_check(1)") is not [["ok"]]) throw new SqliteException("The database is damaged.", SQLITE_CORRUPT);
    }

    /// <summary>Answers the number of rows changed.</summary>
    public int Execute(string sql, params object?[] args)
    {
        lock (turn)
        {
            using var use = Use(sql);
            Bind(use.Statement, args);
            while (Step(use.Statement)) { }
            return sqlite3_changes(db);
        }
    }

    /// <summary>Rows of plain field values.</summary>
    public List<object?[]> QueryGeneric(string sql, params object?[] args)
    {
        lock (turn)
        {
            using var use = Use(sql);
            var statement = use.Statement;
            Bind(statement, args);
            var rows = new List<object?[]>();
            while (Step(statement))
            {
                var row = new object?[sqlite3_column_count(statement)];
                for (var i = 0; i < row.Length; i++)
                    row[i] = sqlite3_column_type(statement, i) switch
                    {
                        SQLITE_NULL => null,
                        SQLITE_INTEGER => sqlite3_column_int64(statement, i),
                        SQLITE_FLOAT => sqlite3_column_double(statement, i),
                        SQLITE_TEXT => sqlite3_column_text(statement, i).utf8_to_string(),
                        _ => sqlite3_column_blob(statement, i).ToArray(),
                    };
                rows.Add(row);
            }
            return rows;
        }
    }

    public List<E> Query<E>(string sql, params object?[] args) where E : class, new()
    {
        lock (turn)
        {
            using var use = Use(sql, typeof(E));
            var statement = use.Statement;
            Bind(statement, args);
            var rows = new List<E>();
            while (Step(statement))
            {
                var columns = use.Prepared.Columns ??= Columns<E>(statement);
                var row = new E();
                for (var i = 0; i < columns.Length; i++) columns[i]?.Read(statement, i, row);
                rows.Add(row);
            }
            return rows;
        }
    }

    Column?[] Columns<E>(sqlite3_stmt statement)
    {
        var map = RowMap.Of(typeof(E), plain);
        var columns = new Column?[sqlite3_column_count(statement)];
        for (var i = 0; i < columns.Length; i++) columns[i] = map.Find(sqlite3_column_name(statement, i).utf8_to_string());
        return columns;
    }

    public int Insert(object row)
    {
        var map = RowMap.Of(row.GetType(), plain);
        return Write(map.InsertSql, map.Columns, row);
    }

    /// <summary>Answers the id of the last row.</summary>
    public long InsertAll<E>(IReadOnlyList<E> rows) where E : class
    {
        lock (turn)
        {
            InTransaction(() =>
            {
                foreach (var row in rows) Insert(row);
            });
            return sqlite3_last_insert_rowid(db);
        }
    }

    public int Update(object row)
    {
        var map = RowMap.Of(row.GetType(), plain);
        return Write(map.UpdateSql, map.UpdateColumns, row);
    }

    public int Delete(object row)
    {
        var map = RowMap.Of(row.GetType(), plain);
        return Write(map.DeleteSql, [map.Key], row);
    }

    public void CreateTable<E>()
    {
        Execute(RowMap.Of(typeof(E), plain).CreateSql);
        // A former table of that name may have had other columns.
        lock (turn) ForgetStatements();
    }

    int Write(string sql, Column[] columns, object row)
    {
        lock (turn)
        {
            using var use = Use(sql);
            for (var i = 0; i < columns.Length; i++) columns[i].Bind(use.Statement, i + 1, row);
            Step(use.Statement);
            return sqlite3_changes(db);
        }
    }

    /// <summary>A statement, and where the columns of its rows go.</summary>
    sealed class Prepared(sqlite3_stmt statement)
    {
        public sqlite3_stmt Statement => statement;
        public Column?[]? Columns;
    }

    /// <summary>Takes a prepared statement out of the kept ones until it is disposed of, so that a nested use gets its own.</summary>
    Using Use(string sql, Type? row = null)
    {
        if (idle.Remove((sql, row), out var prepared)) return new(this, (sql, row), prepared);
        Expect(sqlite3_prepare_v2(db, sql, out var statement));
        return new(this, (sql, row), new(statement));
    }

    readonly struct Using(Database owner, (string, Type?) key, Prepared prepared) : IDisposable
    {
        public Prepared Prepared => prepared;
        public sqlite3_stmt Statement => prepared.Statement;

        public void Dispose()
        {
            sqlite3_reset(Statement);
            sqlite3_clear_bindings(Statement);
            if (owner.idle.Count >= keptStatements) owner.ForgetStatements();
            if (!owner.idle.TryAdd(key, prepared)) Statement.Dispose();
        }
    }

    void ForgetStatements()
    {
        foreach (var prepared in idle.Values) prepared.Statement.Dispose();
        idle.Clear();
    }

    static void Bind(sqlite3_stmt statement, object?[] args)
    {
        if (sqlite3_bind_parameter_count(statement) != args.Length) throw new ArgumentException($"The statement doesn't take {args.Length} arguments.");
        for (var i = 0; i < args.Length; i++) Fields.Bind(statement, i + 1, args[i]);
    }

    bool Step(sqlite3_stmt statement)
    {
        var code = sqlite3_step(statement);
        if (code == SQLITE_ROW) return true;
        if (code != SQLITE_DONE) Expect(code);
        return false;
    }

    void Expect(int code)
    {
        if (code != SQLITE_OK) throw new SqliteException(sqlite3_errmsg(db).utf8_to_string(), code, sqlite3_extended_errcode(db));
    }
}
