namespace Tessin;

/// <summary>The table of one row class, named after it. Arguments stand for the "?" of a condition, in order.</summary>
public abstract class DBDaoBase<T> where T : KeyedEntity, new()
{
    protected static DBStorageManager DB => DBStorageManager.Instance;

    public string TableName => typeof(T).Name;

    /// <summary>Keeps an existing table unless forced to make it anew.</summary>
    public void CreateTable(bool force = false)
    {
        if (ExistsTable())
        {
            if (!force) return;
            DropTable();
        }
        DB.CreateTable<T>();
    }

    public void DropTable() => DB.Execute($"DROP TABLE {TableName}");
    public bool ExistsTable() => DB.QuerySingle<int>("SELECT COUNT(*) FROM sqlite_master WHERE type='table' and name=?", TableName).GetOrElse(0) > 0;

    /// <summary>The table holds these rows and no others afterwards.</summary>
    public void Replace(IReadOnlyList<T> rows) => DB.InTransaction(() =>
    {
        CreateTable(force: true);
        InsertAll(rows);
    });

    public int Insert(T row) => DB.InsertRecord(row);
    public long InsertAll(IReadOnlyList<T> rows) => rows.Count == 0 ? 0 : DB.InsertAllRecord(rows);
    public int Update(T row) => DB.UpdateRecord(row);
    public int UpdateAll(IReadOnlyList<T> rows) => rows.Sum(Update);
    public int Delete(T row) => DB.DeleteRecord(row);
    public int InsertOrUpdate(T row) => FindById(row.Id).IsDefined ? Update(row) : Insert(row);
    public int InsertOrUpdateAll(IReadOnlyList<T> rows) => rows.Sum(InsertOrUpdate);

    public List<T> FindAll() => DB.Query<T>($"SELECT * FROM {TableName}");
    public Option<T> FindById(long id) => DB.QueryOption<T>($"SELECT * FROM {TableName} WHERE Id = ?", id);
    public List<T> FindBy(string condition, params object?[] args) => DB.Query<T>($"SELECT * FROM {TableName} WHERE {condition}", args);

    // For the rows' own look-ups: what comes after the table's name.
    protected List<T> Select(string tail, params object?[] args) => DB.Query<T>($"SELECT * FROM {TableName} {tail}", args);
    protected Option<T> SelectFirst(string tail, params object?[] args) => DB.QueryOption<T>($"SELECT * FROM {TableName} {tail}", args);

    public int DeleteBy(string condition, params object?[] args) => DB.Execute($"DELETE FROM {TableName} WHERE {condition}", args);

    /// <summary>For rows that this device numbers itself.</summary>
    protected long NextId => DB.QuerySingle<long>($"SELECT MAX(Id) FROM {TableName}").GetOrElse(0) + 1;

    public int Count() => DB.QuerySingle<int>($"SELECT COUNT(*) FROM {TableName}").GetOrElse(0);
    public int CountBy(string condition, params object?[] args) => DB.QuerySingle<int>($"SELECT COUNT(*) FROM {TableName} WHERE {condition}", args).GetOrElse(0);
    public bool ExistsBy(string condition, params object?[] args) => CountBy(condition, args) > 0;
}
