using System.Reflection;

namespace Tessin.Show;

/// <summary>Fills the keys by which screens hand values to each other from texts such as "CHARACTER_ID=3" or "Quest.QUEST=1001".</summary>
static class ScreenKeys
{
    /// <summary>What other screens have left behind, except what counts for the whole run.</summary>
    public static void Clear()
    {
        foreach (var field in typeof(Keys).GetNestedTypes().Where(area => area != typeof(Keys.Global)).SelectMany(area => area.GetFields(BindingFlags.Static | BindingFlags.Public)))
            ApplicationMemoryStorageManager.Instance.Delete((IKey)field.GetValue(null)!);
    }

    /// <summary>A key without an area is one of the screen's own.</summary>
    public static void Save(Screens screen, string text)
    {
        var (name, value) = text.Split('=', 2) is [var before, var after] ? (before, after) : throw new ArgumentException($"'{text}' is no name=value.");
        var (area, key) = name.Split('.') is [var other, var its] ? (other, its) : (screen.ToString(), name);
        var fields = typeof(Keys).GetNestedType(area)?.GetFields(BindingFlags.Static | BindingFlags.Public) ?? [];
        var slot = fields.FirstOrDefault(field => field.Name == key)?.GetValue(null) as Key
            ?? throw new ArgumentException($"There is no key {area}.{key}. {(fields.Length == 0 ? "Name its area, as in Quest.QUEST=1001." : $"There are: {string.Join(", ", fields.Select(field => field.Name))}")}");
        ApplicationMemoryStorageManager.Instance.Save(slot, Read(slot.Kind, value));
    }

    /// <summary>A row is named by its id; a row of the player's by the id of what he has.</summary>
    static object Read(Type kind, string text)
    {
        if (kind.IsEnum) return Enum.Parse(kind, text, ignoreCase: true);
        if (!typeof(KeyedEntity).IsAssignableFrom(kind)) return Convert.ChangeType(text, kind);
        var column = kind.Name.StartsWith("User") ? kind.Name[4..] + "Id" : "Id";
        var query = typeof(DBStorageManager).GetMethod(nameof(DBStorageManager.Query))!.MakeGenericMethod(kind);
        var rows = (System.Collections.IList)query.Invoke(DBStorageManager.Instance, [$"SELECT * FROM {kind.Name} WHERE {column} = ?", (object[])[long.Parse(text)]])!;
        return rows.Count > 0 ? rows[0]! : throw new ArgumentException($"There is no {kind.Name} with {column} {text}.");
    }
}
