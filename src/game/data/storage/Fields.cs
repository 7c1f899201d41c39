/*
 * Decides how C# values are written to SQLite and read back. Row columns find a Field by their
 * type through Of, and loose arguments go through Bind, which looks at the value itself. Both must
 * store a type in the same form, or a condition would miss the rows it means. SQLite counts the
 * columns of a result from 0 but the parameters of a statement from 1.
 */
using SQLitePCL;
using static SQLitePCL.raw;

namespace Tessin;

/// <summary>How values of one type lie in the database.</summary>
sealed record Field<T>(string SqlType, Func<sqlite3_stmt, int, T> Read, Action<sqlite3_stmt, int, T> Bind);

static class Fields
{
    /// <summary>
    /// DateTime? needs its own entry because it is a type of its own at run time, whereas string?
    /// is just string. In the int, long, bool and float fields a NULL reads as 0 or false.
    /// </summary>
    static readonly object[] all =
    [
        new Field<int>("INTEGER", sqlite3_column_int, (s, i, v) => sqlite3_bind_int(s, i, v)),
        new Field<long>("INTEGER", sqlite3_column_int64, (s, i, v) => sqlite3_bind_int64(s, i, v)),
        new Field<bool>("INTEGER", (s, i) => sqlite3_column_int(s, i) != 0, (s, i, v) => sqlite3_bind_int(s, i, v ? 1 : 0)),
        new Field<float>("REAL", (s, i) => (float)sqlite3_column_double(s, i), (s, i, v) => sqlite3_bind_double(s, i, v)),
        new Field<string?>("TEXT", Text, BindText),
        new Field<byte[]?>("BLOB", (s, i) => IsNull(s, i) ? null : sqlite3_column_blob(s, i).ToArray(), (s, i, v) => Bind(s, i, v)),
        new Field<DateTime>("TEXT", (s, i) => KeyedEntity.ParseDate(Text(s, i)!), (s, i, v) => BindText(s, i, KeyedEntity.ParseDate(v))),
        new Field<DateTime?>("TEXT", (s, i) => Text(s, i) is { } date ? KeyedEntity.ParseDate(date) : null, (s, i, v) => Bind(s, i, v)),
    ];

    /// <summary>
    /// Only the exact type matches, with no conversion: Of&lt;double&gt;() gives null, though Bind
    /// takes a double.
    /// </summary>
    public static Field<T>? Of<T>() => all.OfType<Field<T>>().FirstOrDefault();

    /// <summary>Binds a loose argument. Dates take the rows' text form, so that "&lt;" and ">" go by time.</summary>
    public static void Bind(sqlite3_stmt statement, int index, object? value)
    {
        // A boxed DateTime? is either null or a plain DateTime, so the first and third cases cover
        // it.
        switch (value)
        {
            case null: sqlite3_bind_null(statement, index); break;
            case string text: BindText(statement, index, text); break;
            case DateTime date: BindText(statement, index, KeyedEntity.ParseDate(date)); break;
            case byte[] bytes: sqlite3_bind_blob(statement, index, bytes); break;
            case float or double: sqlite3_bind_double(statement, index, Convert.ToDouble(value)); break;
            // True is bound as 1, just as the bool field stores it. A boxed enum isn't an int here
            // and ends in the exception below.
            case int or long or bool: sqlite3_bind_int64(statement, index, Convert.ToInt64(value)); break;
            default: throw new ArgumentException($"A {value.GetType().Name} can't be an argument of a statement.");
        }
    }

    static bool IsNull(sqlite3_stmt statement, int index) => sqlite3_column_type(statement, index) == SQLITE_NULL;

    /// <summary>
    /// The type is asked before the text is read, since SQLite leaves it undefined once a read has
    /// converted the value.
    /// </summary>
    static string? Text(sqlite3_stmt statement, int index) => IsNull(statement, index) ? null : sqlite3_column_text(statement, index).utf8_to_string();

    static void BindText(sqlite3_stmt statement, int index, string? text)
    {
        if (text is null) sqlite3_bind_null(statement, index);
        else sqlite3_bind_text(statement, index, text);
    }
}
