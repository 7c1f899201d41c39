/*
 * Builds the asset for one manifest entry from its unpacked bytes. Bundle.Load calls Read while it
 * holds the bundle's lock, and Read chooses a method by the entry's type. Materials, controllers
 * and templates load further assets through the bundle, which comes back here for those not yet
 * loaded; Bundle refuses an asset that needs itself. Templates may also draw on other open
 * bundles, joined by Together.
 */
using System.Numerics;
using System.Text;
using System.Text.Json;

namespace Engine;

/// <summary>A sprite's data beside its picture.</summary>
public sealed record SpriteData(string Picture, Border Border = default, Vector2? Pivot = null, float PixelsPerUnit = 108);

/// <summary>A material as data.</summary>
public sealed record MaterialData(string Shader, Dictionary<string, float[]>? Numbers = null, Dictionary<string, string>? Textures = null);

/// <summary>A controller with the files of its clips and the names of its textures. Clips of other controllers can be shared.</summary>
public sealed record ControllerData(AnimationController Controller, List<AnimationClip> Clips, List<string> Textures);

/// <summary>Turns the files of a bundle into assets, by the type that the manifest gives.</summary>
static class AssetFiles
{
    public static object Read(AssetEntry entry, byte[] bytes, Bundle bundle)
    {
        var name = $"{bundle.Name}/{entry.File}";
        try
        {
            return entry.Type switch
            {
                "Texture" => new Texture(bytes, name) { Name = entry.Name },
                "Sprite" => ReadSprite(entry, bytes, bundle),
                "Text" => Encoding.UTF8.GetString(bytes),
                "Sound" => AudioClip.Load(bytes, name),
                "Material" => ReadMaterial(entry, bytes, bundle),
                "Clip" => Json<AnimationClip>(bytes),
                "Controller" => ReadController(bytes, bundle),
                "Template" or "Scene" => ReadTemplate(entry, bytes, bundle),
                _ => throw new InvalidDataException($"'{name}' is of the unknown type '{entry.Type}'."),
            };
        }
        catch (Exception error) when (error is JsonException or ArgumentException)
        {
            // Names the file for errors in its content. InvalidDataException passes through
            // unchanged, so a failure in a nested asset keeps the message that names that asset.
            throw new InvalidDataException($"'{name}' is damaged: {error.Message}", error);
        }
    }

    /// <summary>
    /// A file that holds just the JSON word null deserializes to null; the exception makes Read
    /// report it as damaged.
    /// </summary>
    static T Json<T>(byte[] bytes) => JsonSerializer.Deserialize<T>(bytes, TemplateJson.Plain) ?? throw new JsonException("It is empty.");

    static Sprite ReadSprite(AssetEntry entry, byte[] bytes, Bundle bundle)
    {
        // A plain picture is a sprite too: whole, with its middle as pivot.
        if (!entry.File.EndsWith(".json")) return new Sprite(new Texture(bytes, entry.Name));
        var data = Json<SpriteData>(bytes);
        // Picture is a file in the archive, not an asset name, so this texture is made anew and
        // not shared through Load.
        var texture = new Texture(bundle.Read(data.Picture), entry.Name);
        return new Sprite(texture, new(0, 0, texture.Width, texture.Height), data.Pivot ?? new(0.5f), data.Border, data.PixelsPerUnit) { Name = entry.Name };
    }

    static Material ReadMaterial(AssetEntry entry, byte[] bytes, Bundle bundle)
    {
        var data = Json<MaterialData>(bytes);
        var material = new Material(data.Shader) { Name = entry.Name };
        // Missing numbers count as 0 and those past the fourth are dropped: [0.5] becomes (0.5, 0,
        // 0, 0).
        foreach (var (property, n) in data.Numbers ?? [])
            material.SetVector(property, new(n.ElementAtOrDefault(0), n.ElementAtOrDefault(1), n.ElementAtOrDefault(2), n.ElementAtOrDefault(3)));
        foreach (var (property, texture) in data.Textures ?? []) material.SetTexture(property, bundle.Load<Texture>(texture));
        return material;
    }

    static AnimationController ReadController(byte[] bytes, Bundle bundle)
    {
        var data = Json<ControllerData>(bytes);
        // Clips are stored under their names, so a later clip replaces an earlier one of the same
        // name.
        foreach (var clip in data.Clips) data.Controller.Clips[clip.Name] = clip;
        // A texture that the bundle doesn't have is left out without an error.
        foreach (var texture in data.Textures)
            if (bundle.Load<Texture>(texture) is { } found) data.Controller.Textures[texture] = found;
        return data.Controller;
    }

    static Template ReadTemplate(AssetEntry entry, byte[] bytes, Bundle bundle)
    {
        var data = Json<TemplateData>(bytes);
        // This bundle comes first and so wins when names clash. Find throws if a bundle listed in
        // From isn't open, so those must be opened before this template is loaded.
        var assets = new Together([bundle, .. data.From?.Select(Bundle.Find) ?? []]);
        var model = data.Model == null ? null : Model.Load(assets.Home(b => b.Has(data.Model)).Read(data.Model), $"{bundle.Name}/{data.Model}");
        TemplateReader.LoadAssets(data, assets);
        // The data and model are read once and used by every call of this function. It also holds
        // on to assets, and with it to all that Together has given.
        return new Template(entry.Name, parent => TemplateReader.Make(entry.Name, data, model, assets, parent));
    }

    /// <summary>Several bundles as one; the first has the first say. It keeps what it has given, since a closed bundle gives nothing again.</summary>
    sealed class Together(Bundle[] bundles) : IAssets
    {
        /// <summary>
        /// Bundle refers to textures, sprites and templates only weakly. Without this set they
        /// could be collected while the template still needs them.
        /// </summary>
        readonly HashSet<object> given = [];

        /// <summary>
        /// When no bundle has it, the first one is asked anyway: its Load then gives null, and its
        /// Read throws an error that names the file.
        /// </summary>
        public Bundle Home(Func<Bundle, bool> has) => Array.Find(bundles, b => has(b)) ?? bundles[0];

        public T? Load<T>(string name) where T : class
        {
            var asset = Home(b => b.Contains(name)).Load<T>(name);
            if (asset != null)
                lock (given) given.Add(asset);
            return asset;
        }
    }
}
