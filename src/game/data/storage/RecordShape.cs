using System.Reflection;
using System.Runtime.CompilerServices;
using MessagePack;

namespace Tessin;

/// <summary>
/// An object as a map of its fields: its own and the non-private ones it inherits, but none marked `NonSerialized`.
/// An automatic property travels under its name, or as its class says with `CamelCaseKeys`. When reading, a key without
/// such a field sets the property of that name, if there is one; any other is skipped.
/// </summary>
sealed class RecordShape : Shape
{
    const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    readonly Type type;
    readonly List<(string Key, FieldInfo Field)> fields;
    readonly Dictionary<string, (Type Type, Action<object, object?> Set)> setters = [];

    public RecordShape(Type type)
    {
        if (type.IsAbstract || type.IsAssignableTo(typeof(Delegate))) throw new MessagePackSerializationException($"A {type.Name} can't be packed.");
        this.type = type;
        foreach (var property in type.GetProperties())
            if (property.SetMethod is { IsPublic: true } && property.GetIndexParameters().Length == 0)
                setters[property.Name] = (property.PropertyType, property.SetValue);
        fields = FieldsOf(type);
        foreach (var (key, field) in fields) setters[key] = (field.FieldType, field.SetValue);
    }

    /// <summary>What of a class travels, and under which keys.</summary>
    public static List<(string Key, FieldInfo Field)> FieldsOf(Type type)
    {
        var fields = new List<(string Key, FieldInfo)>();
        for (var level = type; level != null && level != typeof(object); level = level.BaseType)
            foreach (var field in level.GetFields(own))
                if (KeyOf(field, inherited: level != type) is { } key && !fields.Exists(f => f.Key == key)) fields.Add((key, field));
        return fields;
    }

    static string? KeyOf(FieldInfo field, bool inherited)
    {
        if (field.IsDefined(typeof(NonSerializedAttribute))) return null;
        if (!field.IsDefined(typeof(CompilerGeneratedAttribute))) return inherited && field.IsPrivate ? null : field.Name;
        // <Name>k__BackingField
        if (field.DeclaringType!.GetProperty(field.Name[1..field.Name.IndexOf('>')], own) is not { } property) return null;
        if (inherited && property.GetMethod!.IsPrivate) return null;
        if (!field.DeclaringType.IsDefined(typeof(CamelCaseKeysAttribute), true)) return property.Name;
        return property.CanWrite ? char.ToLowerInvariant(property.Name[0]) + property.Name[1..] : null;
    }

    public override void Write(ref MessagePackWriter writer, object value, bool plainLists, int depth)
    {
        writer.WriteMapHeader(fields.Count);
        foreach (var (key, field) in fields)
        {
            writer.Write(key);
            if (field.GetValue(value) is { } held && field.FieldType.IsInterface) Packer.ShapeOf(field.FieldType).Write(ref writer, held, plainLists, depth);
            else Packer.Write(ref writer, field.GetValue(value), plainLists, depth);
        }
    }

    public override object Read(ref MessagePackReader reader, int depth)
    {
        var record = RuntimeHelpers.GetUninitializedObject(type);
        for (var left = reader.ReadMapHeader(); left > 0; left--)
            if (!setters.TryGetValue(reader.ReadString() ?? "", out var target)) Packer.Skip(ref reader, depth);
            else if (Packer.Read(ref reader, target.Type, depth) is { } value) target.Set(record, value);
        return record;
    }
}
