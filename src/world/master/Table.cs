/*
 * Parses tab-separated text into objects by reflection, so a new column needs only a member of
 * that name. Parse takes the first line that is no note as the header and hands each cell to Set,
 * which follows dots into nested parts. Member finds the property or field as a Slot, and Value
 * and One turn the text into its type. Bad values are reported with file, line and column.
 */
using System.Collections;
using System.Reflection;

namespace Tessin.World;

/// <summary>
/// A designer's table: one row a line, columns separated by tabs, their names in the first line. Lines that begin
/// with # and columns whose names stand in (brackets) are notes. A name such as <c>reward.rewardKind</c> fills a part of the row,
/// <c>skills[0]</c> an entry of a list.
/// </summary>
static class Table
{
    static readonly NullabilityInfoContext nullability = new();

    public static List<T> Read<T>(string file) where T : new() => Parse<T>(Sources.Read(file), file);

    public static List<T> Parse<T>(string text, string file) where T : new()
    {
        // Lines are numbered before notes and blank ones drop out, so that errors name the line as
        // an editor shows it. The # must be the very first character.
        var lines = text.Split('\n').Select((l, i) => (Cells: l.TrimEnd('\r').Split('\t'), Number: i + 1)).Where(l => l.Cells[0] is not ['#', ..] && l.Cells.Any(c => c.Trim() != "")).ToList();
        var columns = lines[0].Cells.Select(c => c.Trim()).ToArray();
        var rows = new List<T>();
        foreach (var (cells, number) in lines.Skip(1))
        {
            object row = new T();
            // Cells missing at the end of a short line count as empty and are still set.
            for (var i = 0; i < columns.Length; i++)
                if (columns[i] is not ("" or ['(', ..]))
                    try { Set(row, columns[i], i < cells.Length ? cells[i].Trim() : ""); }
                    catch (Exception e) when (e is FormatException or InvalidDataException or OverflowException)
                    {
                        throw new InvalidDataException($"{file}, line {number}, column {columns[i]}: {e.Message}");
                    }
            // Even empty cells count, so one tab too many at the end is refused.
            if (cells.Length > columns.Length) throw new InvalidDataException($"{file}, line {number}: more cells than columns.");
            rows.Add((T)row);
        }
        return rows;
    }

    static void Set(object row, string path, string text)
    {
        var dot = path.IndexOf('.');
        var name = dot < 0 ? path : path[..dot];
        var member = Member(row.GetType(), name);
        if (dot < 0) { member.Write(row, Value(member, text)); return; }
        if (text == "") return;       // a part without values stays absent
        var part = member.Read(row);
        // The first filled cell creates the part; later columns with the same prefix find it and
        // add to it.
        if (part == null) member.Write(row, part = Activator.CreateInstance(member.Type)!);
        Set(part, path[(dot + 1)..], text);
    }

    /// <summary>A property or field by the name under which it travels.</summary>
    readonly record struct Slot(MemberInfo Info)
    {
        public Type Type => Info is PropertyInfo p ? p.PropertyType : ((FieldInfo)Info).FieldType;
        public object? Read(object row) => Info is PropertyInfo p ? p.GetValue(row) : ((FieldInfo)Info).GetValue(row);

        public void Write(object row, object? value)
        {
            if (Info is PropertyInfo p) p.SetValue(row, value);
            else ((FieldInfo)Info).SetValue(row, value);
        }

        /// <summary>
        /// Asks whether the declaration allows null, as in string?. The lock is needed because the
        /// shared context is not made for use by several threads at once.
        /// </summary>
        public bool CanBeAbsent
        {
            get { lock (nullability) return (Info is PropertyInfo p ? nullability.Create(p) : nullability.Create((FieldInfo)Info)).WriteState == NullabilityState.Nullable; }
        }
    }

    static Slot Member(Type type, string name)
    {
        const BindingFlags all = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;
        // Climbs by hand because reflection on a derived class does not return the private members
        // of its bases. For rewardKind a writable property RewardKind comes first, then a field in
        // any casing.
        for (var t = type; t != null; t = t.BaseType)
        {
            if (t.GetProperty(char.ToUpperInvariant(name[0]) + name[1..], all) is { CanWrite: true } property) return new(property);
            if (t.GetField(name, all | BindingFlags.IgnoreCase) is { } field) return new(field);
        }
        throw new InvalidDataException($"{type.Name} has no '{name}'.");
    }

    static object? Value(Slot slot, string text)
    {
        var type = Nullable.GetUnderlyingType(slot.Type) ?? slot.Type;
        // An empty cell overrides initial values: reflection turns null into 0 for an int, but
        // leaves int? null. Other types get null only if declared so, else an empty text or a new
        // object, such as an empty list.
        if (text == "") return slot.Type.IsValueType ? null : slot.CanBeAbsent ? null : type == typeof(string) ? "" : Activator.CreateInstance(type);
        return One(type, text);
    }

    static object One(Type type, string text)
    {
        // A line break in the file would end the row, so cells write it as a backslash and n.
        if (type == typeof(string)) return text.Replace("\\n", "\n");
        if (type == typeof(DateTime)) return Seasons.Day(text);
        if (type.IsEnum) return Enum.Parse(type, text);
        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>))
        {
            var list = (IList)Activator.CreateInstance(type)!;
            // Each entry goes through One again, so "3, 7" fills a List<long> with 3 and 7; texts
            // in a list cannot contain commas.
            foreach (var part in text.Split(',')) list.Add(One(type.GetGenericArguments()[0], part.Trim()));
            return list;
        }
        return Convert.ChangeType(text, type);
    }
}
