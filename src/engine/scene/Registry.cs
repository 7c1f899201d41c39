/*
 * Lists components by their exact class and objects by tag. Add and Remove keep each component's
 * registryIndex equal to its place in its list; All serves a base class or interface by joining
 * the lists of matching classes, which classesOf remembers. Destroyed entries stay listed until
 * Scenes.Bury, so searches filter them out.
 */
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>All components by class and all objects by tag, so that a search doesn't walk the scenes.</summary>
static class Registry
{
    static readonly Dictionary<Type, List<Component>> byClass = [];
    static readonly Dictionary<Type, List<Type>> classesOf = [];
    static readonly Dictionary<string, List<SceneObject>> byTag = [];

    public static void Add(Component component)
    {
        ref var list = ref CollectionsMarshal.GetValueRefOrAddDefault(byClass, component.GetType(), out var known);
        if (!known)
        {
            list = [];
            // A new class may match types already searched for, so the remembered answers must go.
            classesOf.Clear();
        }
        component.registryIndex = list!.Count;
        list.Add(component);
    }

    public static void Remove(Component component)
    {
        // The last one takes the place, so that leaving costs nothing.
        var list = byClass[component.GetType()];
        var last = list[^1];
        // Taking A from [A, B, C] leaves [C, B] with C at index 0, so list order isn't the order
        // of adding.
        list[component.registryIndex] = last;
        last.registryIndex = component.registryIndex;
        list.RemoveAt(list.Count - 1);
    }

    public static IEnumerable<T> All<T>() where T : class
    {
        if (!classesOf.TryGetValue(typeof(T), out var classes))
            classesOf[typeof(T)] = classes = [.. byClass.Keys.Where(c => c.IsAssignableTo(typeof(T)))];
        // The copies let a caller add or destroy components between two results.
        foreach (var type in classes.ToArray())
            foreach (var component in byClass[type].ToArray())
                if (!component.destroyed && component.SceneObject.ActiveInHierarchy) yield return (T)(object)component;
    }

    public static void Retag(SceneObject o, string old, string now)
    {
        if (old != "" && byTag.TryGetValue(old, out var former)) former.Remove(o);
        if (now == "") return;
        if (!byTag.TryGetValue(now, out var list)) byTag[now] = list = [];
        list.Add(o);
    }

    public static SceneObject? Tagged(string tag)
    {
        if (!byTag.TryGetValue(tag, out var list)) return null;
        foreach (var o in list)
            if (!o.destroyed && o.ActiveInHierarchy) return o;
        return null;
    }
}
