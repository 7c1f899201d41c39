namespace Tessin;

/// Keeper of the one local database.
public sealed class DBStorageManager : ApplicationVeskaBehaviour<DBStorageManager>
{
    Database? db;

    public Database DB => db ??= Open();

    static Database Open() => new(Path.Combine(DataDirectory.Path, "DB", "Primary"));

    protected override void OnDestroy() => db?.Dispose();

    public void Begin() => DB.Begin();
    public void Rollback() => DB.Rollback();
    public void Commit() => DB.Commit();

    /// Answers the number of rows changed.
    public int Execute(string sql, params object?[] args) => DB.Execute(sql, args);
    public List<E> Query<E>(string sql, params object?[] args) where E : class, new() => DB.Query<E>(sql, args);
    public Option<E> QueryOption<E>(string sql, params object?[] args) where E : class, new() => Query<E>(sql, args).FirstOption();
    public List<object?[]> QueryGeneric(string sql, params object?[] args) => DB.QueryGeneric(sql, args);

    /// The first field of the first row; none when there is no row or the field is null.
    public Option<E> QuerySingle<E>(string sql, params object?[] args) =>
        QueryGeneric(sql, args) is [[{ } value, ..], ..] ? new Some<E>((E)Convert.ChangeType(value, typeof(E))) : new None<E>();

    public int InsertRecord<E>(E row) where E : class => DB.Insert(row);
    public long InsertAllRecord<E>(IReadOnlyList<E> rows) where E : class => DB.InsertAll(rows);
    public int UpdateRecord<E>(E row) where E : class => DB.Update(row);
    public int DeleteRecord<E>(E row) where E : class => DB.Delete(row);
    public void CreateTable<E>() => DB.CreateTable<E>();
}
