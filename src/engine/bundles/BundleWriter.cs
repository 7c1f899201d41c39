using System.IO.Compression;
using System.Numerics;
using System.Text;
using System.Text.Json;

namespace Engine;

/// <summary>Collects assets and writes them as one bundle. Builders may use one writer each on several threads.</summary>
public sealed class BundleWriter(string name)
{
    // Templates are written from live objects, and there is one stage.
    static readonly Lock stage = new();

    string Name => name;

    readonly List<AssetEntry> entries = [];
    readonly Dictionary<string, byte[]> files = [];

    /// <summary>A file without an asset of its own, such as a model that a template names.</summary>
    public void AddFile(string path, byte[] bytes) => files[path] = bytes;

    /// <summary>A PNG or JPEG file.</summary>
    public void AddTexture(string asset, byte[] picture) => Add(asset, "Texture", FileOf(asset, picture), picture);

    public void AddSprite(string asset, byte[] picture, Border border = default)
    {
        string file = FileOf(asset, picture);
        if (border.IsEmpty)
        {
            Add(asset, "Sprite", file, picture);
            return;
        }
        AddFile(file, picture);
        Add(asset, "Sprite", $"{asset}.json", Json(new SpriteData(file, border)));
    }

    static string FileOf(string asset, byte[] picture) => asset + (picture[0] == 0xFF ? ".jpg" : ".png");

    public void AddText(string asset, string text) => Add(asset, "Text", $"{asset}.json", Encoding.UTF8.GetBytes(text));

    /// <summary>A WAV or Ogg file.</summary>
    public void AddSound(string asset, byte[] file) => Add(asset, "Sound", asset + (file.AsSpan().StartsWith("OggS"u8) ? ".ogg" : ".wav"), file);

    public void AddMaterial(string asset, MaterialData material) => Add(asset, "Material", $"{asset}.json", Json(material));

    public void AddClip(AnimationClip clip) => Add(clip.Name, "Clip", $"{clip.Name}.json", Json(clip));

    /// <summary>The controller with its own clips. Its textures are assets of this bundle, named by the clips' tracks.</summary>
    public void AddController(string asset, AnimationController controller, IEnumerable<AnimationClip> clips)
    {
        var own = clips.ToList();
        var textures = own.SelectMany(c => c.Tracks).SelectMany(t => t.Textures).Distinct().ToList();
        Add(asset, "Controller", $"{asset}.json", Json(new ControllerData(controller, own, textures)));
    }

    /// <summary>
    /// A template: a model of this bundle (or none) and what `build` adds to it. The components never wake here. It may name
    /// assets of other bundles, which must be open when it is loaded.
    /// </summary>
    public void AddTemplate(string asset, Action<SceneObject> build, string? model = null, bool rect = false, string[]? from = null) =>
        AddTree(asset, "Template", build, model, rect, names: from);

    /// <summary>A scene that loads by its name once the bundle is open, and with it those from which it takes its model and assets.</summary>
    public void AddScene(string asset, Action<SceneObject> build, string? model = null, params BundleWriter[] from) =>
        AddTree(asset, "Scene", build, model, false, from, from.Length > 0 ? [.. from.Select(w => w.Name)] : null);

    /// <summary>Takes over everything that another writer has written, so that several builders can give to one bundle.</summary>
    public void AddAll(string path)
    {
        using var archive = ZipFile.OpenRead(path);
        foreach (var entry in archive.Entries)
        {
            var bytes = new byte[entry.Length];
            using (var stream = entry.Open()) stream.ReadExactly(bytes);
            if (entry.FullName != "manifest.json") files[entry.FullName] = bytes;
            else entries.AddRange(JsonSerializer.Deserialize<BundleManifest>(bytes, TemplateJson.Plain)!.Assets);
        }
    }

    void AddTree(string asset, string type, Action<SceneObject> build, string? model, bool rect, BundleWriter[]? from = null, string[]? names = null)
    {
        lock (stage)
        {
            var asleep = new SceneObject("Workshop", active: false);
            try
            {
                var root = model == null
                    ? new SceneObject(asset, asleep.Transform, rect)
                    : Model.Load(Array.Find([this, .. from ?? []], w => w.files.ContainsKey(model))!.files[model], model).Instantiate(asset, asleep.Transform);
                var given = root.Transform.Subtree().ToDictionary(t => t, t => (t.SceneObject.Components.Count, Stand(t)));
                build(root);
                var data = Describe(root, model, given, asleep.Transform);
                if (names != null) data.From = [.. names];
                Add(asset, type, $"{asset}.json", Json(data));
            }
            finally
            {
                asleep.Destroy();
                Scenes.Bury();
            }
        }
    }

    static (Vector3, Quaternion, Vector3) Stand(Transform place) => (place.LocalPosition, place.LocalRotation, place.LocalScale);

    static TemplateData Describe(SceneObject root, string? model, Dictionary<Transform, (int Components, (Vector3, Quaternion, Vector3) Stand)> given, Transform asleep)
    {
        var data = new TemplateData { Model = model };
        var options = TemplateJson.For(root.Transform, null);
        foreach (var place in root.Transform.Subtree())
        {
            var o = place.SceneObject;
            var isNew = !given.TryGetValue(place, out var known) || model == null;
            var isPlaced = !isNew && known.Stand != Stand(place);
            var added = o.Components.Skip(isNew ? 1 : known.Components).ToList();
            if (!isNew && !isPlaced && added.Count == 0 && o.Active) continue;
            var item = new ObjectData { Path = ObjectPaths.Of(place, root.Transform), IsNew = isNew, IsPlaced = isPlaced, Active = o.Active };
            if (isNew || isPlaced)
            {
                item.Layer = o.Layer;
                item.Tag = o.Tag;
                item.Position = place.LocalPosition;
                item.Rotation = place.LocalRotation;
                item.Scale = place.LocalScale;
                if (place is RectTransform r) item.Rect = new(r.AnchorMin, r.AnchorMax, r.Pivot, r.SizeDelta, r.AnchoredPosition);
            }
            foreach (var component in added) item.Components.Add(Describe(component, options, asleep));
            data.Objects.Add(item);
        }
        return data;
    }

    static ComponentData Describe(Component component, JsonSerializerOptions options, Transform asleep)
    {
        var type = component.GetType();
        if (ComponentTypes.Get(type.Name) != type) throw new InvalidOperationException($"{type} isn't registered for templates.");
        var data = new ComponentData { Type = type.Name, Enabled = component is not Behaviour { Enabled: false } };
        var unset = new SceneObject("Unset", asleep, rect: component.Transform is RectTransform).AddComponent(type);
        foreach (var member in ComponentTypes.MembersOf(type))
        {
            var value = member.Get(component);
            if (value != null && !Equals(value, member.Get(unset))) data.Fields[member.Name] = JsonSerializer.SerializeToElement(value, member.Type, options);
        }
        return data;
    }

    void Add(string asset, string type, string file, byte[] bytes)
    {
        entries.Add(new(asset, type, file));
        files[file] = bytes;
    }

    static byte[] Json<T>(T value) => JsonSerializer.SerializeToUtf8Bytes(value, TemplateJson.Plain);

    /// <summary>Writes the same bytes for the same content, so that unchanged bundles need no new download.</summary>
    public void Write(string path)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        using var archive = new ZipArchive(File.Create(path), ZipArchiveMode.Create);
        Put("manifest.json", Json(new BundleManifest(name, [.. entries.OrderBy(e => e.Name, StringComparer.Ordinal)])));
        foreach (var (file, bytes) in files.OrderBy(f => f.Key, StringComparer.Ordinal)) Put(file, bytes);

        void Put(string file, byte[] bytes)
        {
            // Pictures and sounds are packed already, and music must open fast.
            var packed = Path.GetExtension(file) is ".png" or ".jpg" or ".ogg" or ".wav";
            var entry = archive.CreateEntry(file, packed ? CompressionLevel.NoCompression : CompressionLevel.Optimal);
            entry.LastWriteTime = new DateTimeOffset(2000, 1, 1, 0, 0, 0, TimeSpan.Zero);
            using var stream = entry.Open();
            stream.Write(bytes);
        }
    }
}
