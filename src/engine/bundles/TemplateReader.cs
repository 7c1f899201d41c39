/*
 * Builds a live tree from template data in passes: first objects and empty components, then the
 * fields, last the inactive flags. Make runs these passes for each copy, while LoadAssets sends
 * the same fields through Read without a tree, only to load what they name. Parents must come
 * before their children in the data, and mismatched names raise InvalidDataException.
 */
using System.Text.Json;

namespace Engine;

/// <summary>Makes a copy of a template that lies in a bundle.</summary>
static class TemplateReader
{
    public static SceneObject Make(string name, TemplateData data, Model? model, IAssets assets, Transform? parent)
    {
        var isRect = data.Objects.FirstOrDefault(o => o.Path == "")?.Rect != null;
        var root = model?.Instantiate(name, parent) ?? new SceneObject(name, parent, isRect);
        var made = new List<(Component Component, ComponentData Data)>();
        foreach (var item in data.Objects)
        {
            // The empty path is tested first because a root without a model is also marked as new,
            // and would otherwise be added beneath itself.
            var o = item.Path == "" ? root : item.IsNew ? AddObject(root, item) : Find(root, item.Path);
            // An unmoved model node carries only default values in its item, and placing it would
            // overwrite its pose, layer and tag.
            if (item.IsNew || item.IsPlaced) Place(o, item);
            foreach (var component in item.Components) made.Add((o.AddComponent(ComponentTypes.Get(component.Type)), component));
        }
        // References may point at anything in the tree, so they wait until all of it stands.
        var options = TemplateJson.For(root.Transform, assets);
        foreach (var (component, fields) in made) Fill(component, fields, options);
        // Only false is applied; other objects keep the state they were made with.
        foreach (var item in data.Objects)
            if (!item.Active) Find(root, item.Path).Active = false;
        return root;
    }

    static SceneObject Find(SceneObject root, string path) =>
        ObjectPaths.Find(root.Transform, path)?.SceneObject ?? throw new InvalidDataException($"'{root.Name}' has no object '{path}'.");

    static SceneObject AddObject(SceneObject root, ObjectData item)
    {
        // For "Wall/Lamp[1]" the parent is "Wall" and the name "Lamp". The index is dropped, since
        // it follows from the siblings made before.
        var cut = item.Path.LastIndexOf('/');
        var parent = Find(root, cut < 0 ? "" : item.Path[..cut]);
        return new SceneObject(ObjectPaths.Split(item.Path[(cut + 1)..]).Name, parent.Transform, item.Rect != null);
    }

    static void Place(SceneObject o, ObjectData item)
    {
        (o.Layer, o.Tag) = (item.Layer, item.Tag);
        (o.Transform.LocalPosition, o.Transform.LocalRotation, o.Transform.LocalScale) = (item.Position, item.Rotation, item.Scale);
        if (item.Rect is not { } rect || o.RectTransform is not { } place) return;
        (place.AnchorMin, place.AnchorMax, place.Pivot) = (rect.AnchorMin, rect.AnchorMax, rect.Pivot);
        (place.SizeDelta, place.AnchoredPosition) = (rect.SizeDelta, rect.AnchoredPosition);
    }

    /// <summary>
    /// Fields missing from the data keep the component's own defaults, as the writer leaves out
    /// values equal to those of a fresh component. Enabled travels apart because MembersOf stops
    /// short of Behaviour.
    /// </summary>
    static void Fill(Component component, ComponentData data, JsonSerializerOptions options)
    {
        foreach (var (member, value) in Read(data, options)) member.Set(component, value);
        if (component is Behaviour behaviour) behaviour.Enabled = data.Enabled;
    }

    /// <summary>Loads all assets that a template names, since copies are still made when its bundle is closed. Mistakes show here too.</summary>
    public static void LoadAssets(TemplateData data, IAssets assets)
    {
        var options = TemplateJson.For(null, assets);
        // Read is an iterator, so the empty loop is what makes it convert the values and load the
        // assets.
        foreach (var component in data.Objects.SelectMany(o => o.Components))
            foreach (var _ in Read(component, options)) { }
    }

    static IEnumerable<(ComponentTypes.Member Member, object? Value)> Read(ComponentData data, JsonSerializerOptions options)
    {
        var members = ComponentTypes.MembersOf(ComponentTypes.Get(data.Type));
        foreach (var (name, value) in data.Fields)
        {
            // MembersOf lists the class itself before its bases, so the most derived member of a
            // name wins.
            var member = members.FirstOrDefault(m => m.Name == name) ?? throw new InvalidDataException($"{data.Type} has no field '{name}'.");
            yield return (member, value.Deserialize(member.Type, options));
        }
    }
}
