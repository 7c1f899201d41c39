using System.Collections.Concurrent;

namespace Engine;

public enum LoadMode { Replace, Add }

/// <summary>Objects that come and go together.</summary>
public sealed class Scene(string name)
{
    public string Name => name;
    public List<SceneObject> Roots { get; } = [];
}

/// <summary>Says what stands on a stage and how it is wired: one class a scene, built anew at every entry.</summary>
public abstract class SceneBuilder
{
    public abstract void Build();
}

/// <summary>A scene change under way.</summary>
public sealed class SceneLoad(string name, LoadMode mode)
{
    public string Name => name;
    public LoadMode Mode => mode;

    /// <summary>Seen as true only after the new scene has started and updated once.</summary>
    public bool Done { get; internal set; }
}

/// <summary>The loaded scenes, the way from one to the next, and the end of what is destroyed.</summary>
public static class Scenes
{
    // Bundles bring theirs on other threads.
    static readonly ConcurrentDictionary<string, Func<SceneBuilder>> builders = new();
    static readonly List<Scene> loaded = [];
    static readonly List<SceneLoad> added = [], settling = [];
    static readonly List<EngineObject> doomed = [];
    static SceneLoad? replacing;

    /// <summary>Home of the objects that outlive scene changes.</summary>
    public static Scene Lasting { get; private set; } = new("Lasting");

    public static Scene Current { get; private set; } = Lasting;

    /// <summary>Raised after a scene's components have woken, before they start.</summary>
    public static GameEvent<Scene, LoadMode> Loaded { get; } = new();

    public static IEnumerable<Scene> All => loaded.Append(Lasting);

    /// <summary>Makes a scene known by its name.</summary>
    public static void Register(string name, Func<SceneBuilder> builder) => builders[name] = builder;

    public static void Register<T>(string name) where T : SceneBuilder, new() => Register(name, () => new T());

    public static bool IsKnown(string name) => builders.ContainsKey(name);

    public static Scene? Find(string name) => loaded.Find(s => s.Name == name);

    /// <summary>Changes the scene at the end of this frame. A newer change that replaces all supersedes one that hasn't happened yet.</summary>
    public static SceneLoad LoadAsync(string name, LoadMode mode = LoadMode.Replace)
    {
        if (!builders.ContainsKey(name)) throw new ArgumentException($"There is no scene '{name}'.");
        var load = new SceneLoad(name, mode);
        if (mode == LoadMode.Add)
        {
            added.Add(load);
            return load;
        }
        replacing = load;
        // It would take away again what was to be added before it.
        added.Clear();
        return load;
    }

    /// <summary>Changes the scene at once; for the first scene and for tests.</summary>
    public static void Load(string name)
    {
        replacing = LoadAsync(name);
        Change();
    }

    internal static void Change()
    {
        if (replacing is { } load)
        {
            replacing = null;
            Empty(loaded);
            loaded.Clear();
            Lighting.Reset();
            Enter(load);
        }
        foreach (var extra in added.ToArray()) Enter(extra);
        added.Clear();
    }

    static void Enter(SceneLoad load)
    {
        var scene = new Scene(load.Name);
        loaded.Add(scene);
        var before = Current;
        Current = scene;
        Guard.Run(() => Waking.Build(() =>
        {
            builders[load.Name]().Build();
            return true;
        }));
        if (load.Mode == LoadMode.Add) Current = before;
        settling.Add(load);
        Loaded.Invoke(scene, load.Mode);
    }

    /// <summary>The scenes entered in the last frame have run their first updates.</summary>
    internal static void Settle()
    {
        foreach (var load in settling) load.Done = true;
        settling.Clear();
    }

    internal static void Destroy(EngineObject? thing)
    {
        if (thing is null || thing.destroyed) return;
        Mark(thing);
        doomed.Add(thing);
        Layout.Changed = true;

        static void Mark(EngineObject thing)
        {
            thing.destroyed = true;
            if (thing is not SceneObject o) return;
            foreach (var component in o.Components) component.destroyed = true;
            foreach (var child in o.Transform.Children) Mark(child.SceneObject);
        }
    }

    /// <summary>What a destruction hook makes there goes too, unless hooks call each other back to life for ever.</summary>
    static void Empty(IReadOnlyList<Scene> scenes)
    {
        for (var round = 0; round < 10 && scenes.Any(scene => scene.Roots.Count > 0); round++)
        {
            foreach (var scene in scenes)
                foreach (var root in scene.Roots.ToArray()) Destroy(root);
            Bury();
        }
    }

    /// <summary>Takes leave of everything destroyed in this frame.</summary>
    internal static void Bury()
    {
        for (var i = 0; i < doomed.Count; i++)
        {
            if (doomed[i] is Component component)
            {
                component.CallDestroy();
                component.SceneObject.Remove(component);
            }
            else if (doomed[i] is SceneObject o)
            {
                End(o);
                o.Transform.Leave();
            }
        }
        doomed.Clear();

        static void End(SceneObject o)
        {
            // What was put there since the call goes too, and what comes later never wakes.
            o.destroyed = true;
            foreach (var component in o.Components.ToArray())
            {
                component.destroyed = true;
                component.CallDestroy();
            }
            foreach (var child in o.Transform.Children.ToArray()) End(child.SceneObject);
            o.ActiveInHierarchy = false;
            o.Tag = "";
        }
    }

    internal static void MoveTo(SceneObject o, Scene scene)
    {
        o.Transform.SetParent(null);
        o.Scene.Roots.Remove(o);
        Adopt(o, scene);
        scene.Roots.Add(o);
    }

    internal static void Adopt(SceneObject o, Scene scene)
    {
        o.Scene = scene;
        foreach (var child in o.Transform.Children) Adopt(child.SceneObject, scene);
    }

    internal static IEnumerable<SceneObject> AllObjects() =>
        from scene in All from root in scene.Roots.ToArray() from place in root.Transform.Subtree() where !place.SceneObject.destroyed select place.SceneObject;

    /// <summary>Ends everything, the lasting objects too: the program's end, or a test's.</summary>
    internal static void Clear()
    {
        Empty([.. All]);
        loaded.Clear();
        added.Clear();
        settling.Clear();
        replacing = null;
        Loaded.RemoveAll();
        Lasting = new("Lasting");
        Current = Lasting;
    }
}
