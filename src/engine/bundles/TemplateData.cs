using System.Numerics;
using System.Text.Json;

namespace Engine;

/// <summary>
/// A template as data: a model (or nothing) and the objects and components that are added to it. An object's path names it
/// from the root down; among siblings of one name, "[1]" marks the second. Components refer to objects by these paths.
/// </summary>
public sealed class TemplateData
{
    public string? Model { get; set; }
    /// <summary>Other bundles that hold some of what it needs. They must be open when it is loaded.</summary>
    public List<string>? From { get; set; }
    public List<ObjectData> Objects { get; set; } = [];
}

public sealed class ObjectData
{
    public string Path { get; set; } = "";
    /// <summary>False for nodes of the model.</summary>
    public bool IsNew { get; set; } = true;
    /// <summary>Also nodes of the model may stand elsewhere than in its file.</summary>
    public bool IsPlaced { get; set; }
    public bool Active { get; set; } = true;
    public int Layer { get; set; }
    public string Tag { get; set; } = "";
    public Vector3 Position { get; set; }
    public Quaternion Rotation { get; set; } = Quaternion.Identity;
    public Vector3 Scale { get; set; } = Vector3.One;
    public RectData? Rect { get; set; }
    public List<ComponentData> Components { get; set; } = [];
}

public sealed record RectData(Vector2 AnchorMin, Vector2 AnchorMax, Vector2 Pivot, Vector2 SizeDelta, Vector2 AnchoredPosition);

public sealed class ComponentData
{
    public string Type { get; set; } = "";
    public bool Enabled { get; set; } = true;
    public Dictionary<string, JsonElement> Fields { get; set; } = [];
}

/// <summary>Names the objects of a tree and finds them again.</summary>
static class ObjectPaths
{
    public static string Of(Transform place, Transform root)
    {
        if (ReferenceEquals(place, root)) return "";
        var name = place.SceneObject.Name;
        var same = place.Parent!.Children.TakeWhile(c => !ReferenceEquals(c, place)).Count(c => c.SceneObject.Name == name);
        if (same > 0) name += $"[{same}]";
        var above = Of(place.Parent, root);
        return above == "" ? name : $"{above}/{name}";
    }

    public static Transform? Find(Transform root, string path)
    {
        var place = root;
        if (path == "") return place;
        foreach (var step in path.Split('/'))
        {
            var (name, index) = Split(step);
            place = place.Children.Where(c => c.SceneObject.Name == name).ElementAtOrDefault(index);
            if (place is null) return null;
        }
        return place;
    }

    public static (string Name, int Index) Split(string step) =>
        step.EndsWith(']') && step.LastIndexOf('[') is var at and > 0 && int.TryParse(step[(at + 1)..^1], out var index) ? (step[..at], index) : (step, 0);
}
