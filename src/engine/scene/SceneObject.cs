namespace Engine;

/// <summary>A thing on the stage: a name, a place and a list of components.</summary>
public sealed class SceneObject : EngineObject
{
    readonly List<Component> components = [];
    bool active = true;
    string tag = "";

    /// <summary>The new object belongs to its parent's scene, or to the current one.</summary>
    public SceneObject(string name, Transform? parent = null, bool rect = false, bool active = true)
    {
        Name = name;
        this.active = active;
        Transform = rect ? new RectTransform() : new Transform();
        Transform.SceneObject = this;
        components.Add(Transform);
        ActiveInHierarchy = active && (parent is null || parent.SceneObject.ActiveInHierarchy);
        if (parent is not null)
        {
            Layer = parent.SceneObject.Layer;
            Transform.SetParent(parent, false);
            Scene = parent.SceneObject.Scene;
        }
        else
        {
            Scene = Scenes.Current;
            Scene.Roots.Add(this);
        }
        Transform.awake = true;
        Registry.Add(Transform);
    }

    public string Name { get; set; }
    public int Layer { get; set; }
    public Transform Transform { get; }
    public RectTransform? RectTransform => Transform as RectTransform;
    public Scene Scene { get; internal set; } = null!;
    public IReadOnlyList<Component> Components => components;

    public string Tag
    {
        get => tag;
        set
        {
            Registry.Retag(this, tag, value);
            tag = value;
        }
    }

    /// <summary>The object's own flag; whether it shows also depends on its parents.</summary>
    public bool Active
    {
        get => active;
        set
        {
            if (active == value || destroyed) return;
            active = value;
            RefreshActive();
        }
    }

    public bool ActiveInHierarchy { get; internal set; }

    public T AddComponent<T>() where T : Component, new() => Add(new T());

    /// <summary>A new object with one component that wakes at once, even while a builder is at work.</summary>
    public static T Create<T>(string name) where T : Component, new() => Waking.Apart(() => new SceneObject(name).AddComponent<T>());

    public Component AddComponent(Type type) => Add((Component)Activator.CreateInstance(type)!);

    T Add<T>(T component) where T : Component
    {
        component.SceneObject = this;
        components.Add(component);
        Registry.Add(component);
        if (ActiveInHierarchy) Waking.Wake(component);
        return component;
    }

    public T? GetComponent<T>() where T : class
    {
        foreach (var component in components)
            if (component is T found && !component.destroyed) return found;
        return null;
    }

    public T[] GetComponents<T>() where T : class => [.. components.Where(c => !c.destroyed).OfType<T>()];

    /// <summary>The first one in this object or, parent first, below it.</summary>
    public T? GetComponentInChildren<T>(bool includeInactive = false) where T : class
    {
        if (!includeInactive && !ActiveInHierarchy) return null;
        if (GetComponent<T>() is { } own) return own;
        foreach (var child in Transform.Children)
            if (child.SceneObject.GetComponentInChildren<T>(includeInactive) is { } found) return found;
        return null;
    }

    public List<T> GetComponentsInChildren<T>(bool includeInactive = false) where T : class
    {
        var found = new List<T>();
        Collect(this, includeInactive, found);
        return found;

        static void Collect(SceneObject o, bool includeInactive, List<T> found)
        {
            if (o.destroyed || !includeInactive && !o.ActiveInHierarchy) return;
            foreach (var component in o.components)
                if (component is T match && !component.destroyed) found.Add(match);
            foreach (var child in o.Transform.Children) Collect(child.SceneObject, includeInactive, found);
        }
    }

    public T? GetComponentInParent<T>() where T : class
    {
        for (var place = Transform; place != null; place = place.Parent)
            if (place.GetComponent<T>() is { } found) return found;
        return null;
    }

    /// <summary>Destroys the object with all below it, at the end of the frame; until then it keeps its place among the children.</summary>
    public void Destroy() => Scenes.Destroy(this);

    /// <summary>Lets the object outlive the change of scenes.</summary>
    public void KeepAlive() => Scenes.MoveTo(this, Scenes.Lasting);

    /// <summary>The first active object of that name in the loaded scenes.</summary>
    public static SceneObject? Find(string name) => Scenes.AllObjects().FirstOrDefault(o => o.Name == name && o.ActiveInHierarchy);

    public static SceneObject? FindWithTag(string tag) => Registry.Tagged(tag);

    /// <summary>The first active component of a type in the loaded scenes.</summary>
    public static T? FindFirst<T>() where T : class => Registry.All<T>().FirstOrDefault();

    /// <summary>All active components of a type in the loaded scenes.</summary>
    public static IEnumerable<T> FindAll<T>() where T : class => Registry.All<T>();

    internal void RefreshActive()
    {
        var now = active && !destroyed && (Transform.Parent is null || Transform.Parent.SceneObject.ActiveInHierarchy);
        if (now == ActiveInHierarchy) return;
        Layout.Changed = true;
        if (now)
        {
            SetActiveInHierarchy(true);
            Waking.Wake(this);
        }
        else
        {
            SetActiveInHierarchy(false);
            Sleep();
        }
    }

    void SetActiveInHierarchy(bool on)
    {
        ActiveInHierarchy = on;
        foreach (var child in Transform.Children)
            if (child.SceneObject.active && !child.SceneObject.destroyed) child.SceneObject.SetActiveInHierarchy(on);
    }

    void Sleep()
    {
        foreach (var component in components.ToArray())
        {
            component.SetEnabledNow(false);
            component.StopAllTasks();
        }
        foreach (var child in Transform.Children.ToArray()) child.SceneObject.Sleep();
    }

    internal void Remove(Component component) => components.Remove(component);

    public override string ToString() => $"{Name} ({GetType().FullName})";
}
