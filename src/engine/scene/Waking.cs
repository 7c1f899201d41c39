namespace Engine;

/// <summary>
/// Decides when Awake runs: inside the call that adds a component, except while a builder is at work. Then all wait until
/// the builder has wired them, and wake together, in the order of their making, before anything else goes on.
/// </summary>
static class Waking
{
    static List<Component>? made;

    /// <summary>Runs a builder and then wakes what it has made. A builder inside a builder adds to the whole.</summary>
    public static T Build<T>(Func<T> build)
    {
        if (made != null) return build();
        var mine = made = [];
        try { return build(); }
        finally
        {
            made = null;
            WakeAll(mine);
        }
    }

    /// <summary>Steps out of the builders at work: what is made here doesn't wait for them.</summary>
    public static T Apart<T>(Func<T> make)
    {
        var others = made;
        made = null;
        try { return make(); }
        finally { made = others; }
    }

    public static void Wake(Component component)
    {
        if (made != null) made.Add(component);
        else WakeAll([component]);
    }

    public static void Wake(SceneObject o)
    {
        var all = o.GetComponentsInChildren<Component>();
        if (made != null) made.AddRange(all);
        else WakeAll(all);
    }

    static void WakeAll(List<Component> components)
    {
        foreach (var component in components)
            if (component.SceneObject.ActiveInHierarchy) component.CallAwake();
        foreach (var component in components)
            if (component.awake && component.SceneObject.ActiveInHierarchy) component.SetEnabledNow(true);
    }
}
