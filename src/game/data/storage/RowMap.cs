/*
 * Derives a table's columns and SQL texts from a row class by reflection and caches them per class
 * and mode. `IsColumn` decides which properties count, and each becomes a `Column<,>` that moves
 * one value between a row and an SQLite statement. `Columns` gives the order of the "?" in the
 * insert and `UpdateColumns` that in the update, so values must be bound in the matching order.
 */
using System.Collections.Concurrent;
using System.Reflection;
using SQLitePCL;

namespace Tessin;

/// <summary>
/// How a row class becomes a table: each public read-write property without an `Ignore` mark is a column of its name.
/// In a plain database the values behind enciphered columns are columns themselves instead.
/// </summary>
sealed class RowMap
{
    static readonly ConcurrentDictionary<(Type, bool), RowMap> known = new();

    public static RowMap Of(Type type, bool plain = false) => known.GetOrAdd((type, plain), t => new RowMap(t.Item1, t.Item2));

    public Column[] Columns { get; }
    public Column Key { get; }
    /// <summary>In the order of the update's "?".</summary>
    public Column[] UpdateColumns { get; }
    public string CreateSql { get; }
    public string InsertSql { get; }
    public string UpdateSql { get; }
    public string DeleteSql { get; }

    readonly Dictionary<string, Column> byName;

    RowMap(Type type, bool plain)
    {
        Columns = [.. from p in type.GetProperties(BindingFlags.Instance | BindingFlags.Public)
                      where p.GetMethod is { IsPublic: true } && p.SetMethod is { IsPublic: true }
                          && p.GetIndexParameters().Length == 0 && IsColumn(p, plain)
                      select (Column)Activator.CreateInstance(typeof(Column<,>).MakeGenericType(type, p.PropertyType), p)!];
        // Throws if no column is marked `PrimaryKey`; classes derived from `KeyedEntity` inherit
        // `Id`.
        Key = Columns.First(c => c.IsKey);
        // The key goes last because its "?" stands in the WHERE: `Id` and `Level` give "SET Level
        // = ? WHERE Id = ?".
        UpdateColumns = [.. Columns.Where(c => !c.IsKey), Key];
        // Two columns whose names differ only in case would throw here.
        byName = Columns.ToDictionary(c => c.Name, StringComparer.OrdinalIgnoreCase);
        var table = type.Name;
        CreateSql = $"CREATE TABLE {table} ({string.Join(", ", Columns.Select(c => $"{c.Name} {c.SqlType}"))})";
        InsertSql = $"INSERT INTO {table} ({string.Join(", ", Columns.Select(c => c.Name))}) VALUES ({string.Join(", ", Columns.Select(_ => "?"))})";
        UpdateSql = $"UPDATE {table} SET {string.Join(", ", Columns.Where(c => !c.IsKey).Select(c => c.Name + " = ?"))} WHERE {Key.Name} = ?";
        DeleteSql = $"DELETE FROM {table} WHERE {Key.Name} = ?";
    }

    static bool IsColumn(PropertyInfo property, bool plain)
    {
        var ignored = property.IsDefined(typeof(IgnoreAttribute));
        if (!plain) return !ignored;
        // In plain mode a pair swaps roles: an ignored `Level` is a column if `EncLevel` exists,
        // and `EncLevel` then isn't. A property `Encounter` stays a column unless there is an
        // `ounter`.
        return ignored ? Exists("Enc" + property.Name) : !(property.Name.StartsWith("Enc") && Exists(property.Name[3..]));

        bool Exists(string name) => property.DeclaringType!.GetProperty(name) != null;
    }

    public Column? Find(string name) => byName.GetValueOrDefault(name);
}

/// <summary>One property of a row class as a column.</summary>
abstract class Column(PropertyInfo property)
{
    public string Name => property.Name;
    public bool IsKey { get; } = property.IsDefined(typeof(PrimaryKeyAttribute));
    public abstract string SqlType { get; }
    public abstract void Read(sqlite3_stmt statement, int index, object row);
    public abstract void Bind(sqlite3_stmt statement, int index, object row);
}

sealed class Column<TRow, TValue>(PropertyInfo property) : Column(property) where TRow : class
{
    readonly Func<TRow, TValue> get = property.GetMethod!.CreateDelegate<Func<TRow, TValue>>();
    readonly Action<TRow, TValue> set = property.SetMethod!.CreateDelegate<Action<TRow, TValue>>();
    /// <summary>
    /// A type without a `Field` fails while the map is built, before a row is read or bound.
    /// </summary>
    readonly Field<TValue> form = Fields.Of<TValue>() ?? throw new InvalidOperationException($"{property.DeclaringType!.Name}.{property.Name} can't be a column.");

    /// <summary>
    /// SQLite treats a column declared exactly so as the row id itself.
    /// </summary>
    public override string SqlType => IsKey ? "INTEGER PRIMARY KEY" : form.SqlType;
    /// <summary>
    /// Runs the property's own setter, so a column written like the `EncLevel` example in
    /// `KeyedEntity` deciphers into `Level` here.
    /// </summary>
    public override void Read(sqlite3_stmt statement, int index, object row) => set((TRow)row, form.Read(statement, index));
    public override void Bind(sqlite3_stmt statement, int index, object row) => form.Bind(statement, index, get((TRow)row));
}
