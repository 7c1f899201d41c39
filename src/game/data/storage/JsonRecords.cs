using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Tessin;

/// <summary>
/// Records as JSON: content documents and some of the servers' answers. Fields and keys are the same as in MessagePack,
/// but objects are built normally, so that what a document leaves out keeps its default.
/// </summary>
public static class JsonRecords
{
    static readonly JsonSerializerOptions options = new()
    {
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { TakeFields } },
        Converters = { new JsonStringEnumConverter() },
        ReadCommentHandling = JsonCommentHandling.Skip,
        AllowTrailingCommas = true,
    };

    /// <summary>Null for the text "null".</summary>
    public static T? Read<T>(string json) => JsonSerializer.Deserialize<T>(json, options);

    public static string Write<T>(T record) => JsonSerializer.Serialize(record, options);

    static void TakeFields(JsonTypeInfo info)
    {
        if (info.Kind != JsonTypeInfoKind.Object) return;
        info.Properties.Clear();
        foreach (var (key, field) in RecordShape.FieldsOf(info.Type))
        {
            var property = info.CreateJsonPropertyInfo(field.FieldType, key);
            (property.Get, property.Set) = (field.GetValue, field.SetValue);
            info.Properties.Add(property);
        }
    }
}
