/*
 * Holds the JSON rules that writer and reader of bundles share, so each Write here must stay the
 * mirror of its Read. Plain options serve data without live objects, while For adds two converter
 * factories bound to one tree and one source of assets. When a component's field is converted, the
 * factory that accepts its declared type builds a typed converter, which turns an object into a
 * path or an asset into a name, and back. ObjectPaths does the path work, and AssetKinds decides
 * which types count as assets.
 */
using System.Globalization;
using System.Numerics;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Engine;

/// <summary>
/// How the fields of components are written: vectors and colours as lists of numbers, objects and components by the path
/// of their object, assets by their names in the same bundle.
/// </summary>
static class TemplateJson
{
    public static readonly JsonSerializerOptions Plain = Options();

    /// <summary>For a tree that is being written or read. Without one, what refers to its objects is read as nothing.</summary>
    public static JsonSerializerOptions For(Transform? root, IAssets? assets)
    {
        // Built anew on each call: the converters hold this root and these assets, and options
        // keep the converters they have made. Shared options would look up paths in another tree.
        var options = Options();
        options.Converters.Add(new References(root));
        options.Converters.Add(new Assets(assets));
        return options;
    }

    /// <summary>
    /// Nulls are left out, and a missing property keeps its default on reading, so an absent model
    /// or rect comes back as null.
    /// </summary>
    static JsonSerializerOptions Options() => new()
    {
        IncludeFields = true,
        WriteIndented = false,
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull,
        NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals,
        Encoder = System.Text.Encodings.Web.JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        Converters =
        {
            new JsonStringEnumConverter(),
            new Numbers<Vector2>(2, n => new(n[0], n[1]), v => [v.X, v.Y]),
            new Numbers<Vector3>(3, n => new(n[0], n[1], n[2]), v => [v.X, v.Y, v.Z]),
            new Numbers<Vector4>(4, n => new(n[0], n[1], n[2], n[3]), v => [v.X, v.Y, v.Z, v.W]),
            new Numbers<Quaternion>(4, n => new(n[0], n[1], n[2], n[3]), q => [q.X, q.Y, q.Z, q.W]),
            new Numbers<Color>(4, n => new(n[0], n[1], n[2], n[3]), c => [c.R, c.G, c.B, c.A]),
            new CurveKeys(),
        },
    };

    sealed class Numbers<T>(int count, Func<float[], T> read, Func<T, float[]> write) : JsonConverter<T> where T : struct
    {
        public override T Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            // A null in the data gives a null array, which fails the check below just like a list
            // of the wrong length.
            var numbers = JsonSerializer.Deserialize<float[]>(ref reader);
            return numbers?.Length == count ? read(numbers) : throw new JsonException($"{typeof(T).Name} has {count} numbers.");
        }

        public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options)
        {
            writer.WriteStartArray();
            // "R" gives text that reads back to the same float, and the invariant culture keeps a
            // decimal comma from splitting one number into two.
            foreach (var number in write(value)) writer.WriteRawValue(number.ToString("R", CultureInfo.InvariantCulture));
            writer.WriteEndArray();
        }
    }

    /// <summary>
    /// Keys lie flat in threes of time, value and slope: (0, 0, 1) and (1, 5, 0) become
    /// [0,0,1,1,5,0], and Chunk(3) cuts them apart again.
    /// </summary>
    sealed class CurveKeys : JsonConverter<Curve>
    {
        public override Curve Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            new([.. JsonSerializer.Deserialize<float[]>(ref reader)!.Chunk(3).Select(k => new Curve.Key(k[0], k[1], k[2]))]);

        public override void Write(Utf8JsonWriter writer, Curve value, JsonSerializerOptions options) =>
            JsonSerializer.Serialize(writer, value.Keys.SelectMany(k => (float[])[k.Time, k.Value, k.Slope]).ToArray());
    }

    sealed class References(Transform? root) : JsonConverterFactory
    {
        public override bool CanConvert(Type type) => type.IsAssignableTo(typeof(EngineObject));

        public override JsonConverter CreateConverter(Type type, JsonSerializerOptions options) =>
            (JsonConverter)Activator.CreateInstance(typeof(Reference<>).MakeGenericType(type), root)!;
    }

    /// <summary>
    /// T is the declared type of the field, not the class of the object in it. Both directions
    /// count components by T, so a changed field type can shift the index that stored data relies
    /// on.
    /// </summary>
    sealed class Reference<T>(Transform? root) : JsonConverter<T> where T : EngineObject
    {
        public override T? Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            // TemplateReader.LoadAssets takes this way, as it reads fields before there is a tree.
            if (root is null) return null;
            var text = reader.GetString()!;
            // "Door/Hinge#1" means the second T on the object Door/Hinge; without "#" it is the
            // first. "#1" alone has an empty path and so means the root.
            var hash = text.LastIndexOf('#');
            var index = hash < 0 ? 0 : int.Parse(text[(hash + 1)..]);
            var path = hash < 0 ? text : text[..hash];
            var place = ObjectPaths.Find(root, path) ?? throw new InvalidDataException($"There is no object '{path}'.");
            if (typeof(T) == typeof(SceneObject)) return (T)(object)place.SceneObject;
            return place.SceneObject.Components.OfType<T>().ElementAtOrDefault(index) ?? throw new InvalidDataException($"'{path}' has no {typeof(T).Name}.");
        }

        public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options)
        {
            var o = value as SceneObject ?? (value as Component)!.SceneObject;
            // OfType counts derived classes too, in the order of the component list, so that order
            // must be the same when the tree is built again.
            var index = value is Component ? o.Components.OfType<T>().ToList().IndexOf(value) : 0;
            // Needs a root, and an object inside its tree, because the walk upwards ends only
            // there.
            var path = ObjectPaths.Of(o.Transform, root!);
            writer.WriteStringValue(index > 0 ? $"{path}#{index}" : path);
        }
    }

    sealed class Assets(IAssets? assets) : JsonConverterFactory
    {
        /// <summary>
        /// The lookup is by exact type, so a field declared as a base class of an asset isn't taken
        /// here.
        /// </summary>
        public override bool CanConvert(Type type) => AssetKinds.NameOf(type) != null;

        public override JsonConverter CreateConverter(Type type, JsonSerializerOptions options) =>
            (JsonConverter)Activator.CreateInstance(typeof(Asset<>).MakeGenericType(type), assets)!;
    }

    sealed class Asset<T>(IAssets? assets) : JsonConverter<T> where T : class
    {
        public override T? Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            var name = reader.GetString()!;
            return assets?.Load<T>(name) ?? throw new InvalidDataException($"There is no {typeof(T).Name} '{name}'.");
        }

        /// <summary>
        /// Asks only the asset for its name, so writing works with no source of assets; reading
        /// needs one.
        /// </summary>
        public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options) =>
            writer.WriteStringValue(AssetKinds.NameOf(typeof(T))!(value));
    }
}

/// <summary>Where the assets that a template names come from.</summary>
interface IAssets
{
    T? Load<T>(string name) where T : class;
}

/// <summary>The kinds of things that a bundle holds, and how each tells its name.</summary>
static class AssetKinds
{
    /// <summary>
    /// A new kind of asset needs its entry here before component fields can refer to it by name.
    /// </summary>
    static readonly Dictionary<Type, Func<object, string>> names = new()
    {
        [typeof(Texture)] = a => ((Texture)a).Name,
        [typeof(Sprite)] = a => ((Sprite)a).Name,
        [typeof(Material)] = a => ((Material)a).Name,
        [typeof(AudioClip)] = a => ((AudioClip)a).Name,
        [typeof(AnimationClip)] = a => ((AnimationClip)a).Name,
        [typeof(AnimationController)] = a => ((AnimationController)a).Name,
        [typeof(Template)] = a => ((Template)a).Name,
    };

    public static Func<object, string>? NameOf(Type type) => names.GetValueOrDefault(type);
}
