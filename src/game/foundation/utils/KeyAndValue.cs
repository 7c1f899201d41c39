namespace Tessin;

/// <summary>An entry of a table that is written as a list.</summary>
public class KeyAndValue<TKey, TValue>(TKey key, TValue value)
{
    public TKey Key = key;
    public TValue Value = value;

    public KeyAndValue(KeyValuePair<TKey, TValue> pair) : this(pair.Key, pair.Value) { }
}

/// <summary>Base of tables that are written as a list of entries and read as a dictionary, which is made at first use.</summary>
public class TableBase<TKey, TValue, Type> where TKey : notnull where Type : KeyAndValue<TKey, TValue>
{
    internal List<Type> list = null!;
    Dictionary<TKey, TValue>? table;

    public Dictionary<TKey, TValue> GetTable() => table ??= list.ToDictionary(e => e.Key, e => e.Value);
    public List<Type> GetList() => list;
}
