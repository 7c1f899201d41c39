using System.Collections;
using System.Numerics;
using Engine;

namespace Tessin;

/// <summary>Base of nearly every component of the game: short ways to its place, its children and its tasks.</summary>
public abstract class VeskaBehaviour : Behaviour
{
    /// <summary>What screens hand to each other.</summary>
    protected static ApplicationMemoryStorageManager Memory => ApplicationMemoryStorageManager.Instance;

    /// <summary>What lies over every screen: popups, fades, signs of waiting, header and footer.</summary>
    protected static OverlayUIManagerFunctions Overlay => OverlayUIManager.Instance.F;

    /// <summary>To another screen, with the usual fades. Answers and popups that end after this one has been left lead nowhere.</summary>
    public void GoTo(Screens screen, LoadType sign = LoadType.Normal)
    {
        if (!IsDestroyed) SceneTransitionManager.Instance.LoadAsync(screen, sign);
    }

    public RectTransform? RectTransform => SceneObject.RectTransform;
    public Renderer? Renderer => GetComponent<Renderer>();

    public void SetPosition(Vector3 position) => Transform.Position = position;
    public void SetPosition(float x, float y, float z) => Transform.Position = new(x, y, z);
    public void SetPositionX(float x) => Transform.Position = Transform.Position with { X = x };
    public void SetPositionY(float y) => Transform.Position = Transform.Position with { Y = y };
    public void SetPositionZ(float z) => Transform.Position = Transform.Position with { Z = z };
    public void SetLocalPosition(Vector3 position) => Transform.LocalPosition = position;
    public void SetLocalPosition(float x, float y, float z) => Transform.LocalPosition = new(x, y, z);
    public void SetLocalPositionX(float x) => Transform.LocalPosition = Transform.LocalPosition with { X = x };
    public void SetLocalPositionY(float y) => Transform.LocalPosition = Transform.LocalPosition with { Y = y };
    public void SetLocalPositionZ(float z) => Transform.LocalPosition = Transform.LocalPosition with { Z = z };

    /// <summary>The number counts only the children that meet the condition.</summary>
    public void ForAllChildsWithIndex(Func<SceneObject, bool> condition, Action<int, SceneObject> action)
    {
        var met = 0;
        for (var i = 0; i < Transform.ChildCount; i++)
            if (Transform.GetChild(i).SceneObject is var child && condition(child)) action(met++, child);
    }

    public void ForAllChildComponents<T>(Action<T> action) where T : class => ForAllChildComponents(SceneObject, action);

    public void ForAllChildComponents<T>(SceneObject obj, Action<T> action) where T : class
    {
        for (var i = 0; i < obj.Transform.ChildCount; i++)
            if (obj.Transform.GetChild(i).GetComponent<T>() is { } component) action(component);
    }

    /// <summary>They are gone in the next frame.</summary>
    public void DestroyChilds() => DestroyChilds(Transform);
    public void DestroyChilds(SceneObject parent) => DestroyChilds(parent.Transform);

    public void DestroyChilds(Transform parent)
    {
        foreach (var child in parent.Children) child.SceneObject.Destroy();
    }

    public T GetComponentOrAddComponent<T>() where T : Component, new() => GetComponentOrAddComponent<T>(SceneObject);
    public T GetComponentOrAddComponent<T>(SceneObject obj) where T : Component, new() => obj.GetComponent<T>() ?? obj.AddComponent<T>();

    public SceneObject InstantiateAsChild(Template template) => InstantiateAsChild(template, Vector3.Zero, Quaternion.Identity, false);

    /// <summary>The copy wakes in its place in the world and is hung below this object afterwards.</summary>
    public SceneObject InstantiateAsChild(Template template, Vector3 position, Quaternion rotation, bool worldPositionStays)
    {
        var copy = template.Instantiate(position, rotation);
        copy.Transform.SetParent(Transform, worldPositionStays);
        return copy;
    }

    public static Color ColorFromRGB(int r, int g, int b) => Color.FromBytes(r, g, b);
    public static Color ColorFromRGBA(int r, int g, int b, int a) => Color.FromBytes(r, g, b, a);

    /// <summary>What the main camera sees, in world units and in pixels.</summary>
    public Vector2 GetWorldSize() => SizeIn(Camera.Main!.ViewportToWorld);
    public Vector2 GetScreenSize() => SizeIn(Camera.Main!.ViewportToScreen);

    static Vector2 SizeIn(Func<Vector3, Vector3> map)
    {
        var size = map(new(1, 1, 0)) - map(Vector3.Zero);
        return new(size.X, size.Y);
    }

    /// <summary>A routine that runs others one after the other; nothing starts until it is run itself.</summary>
    public IEnumerator QueuedCoroutine(IEnumerator[] routines)
    {
        foreach (var routine in routines) yield return StartTask(routine);
    }

    /// <summary>Calls back after some game time, unless the task is stopped before.</summary>
    public FrameTask WaitAction(float seconds, Action callback)
    {
        return StartTask(Waiting());

        IEnumerator Waiting()
        {
            yield return Wait.Seconds(seconds);
            callback();
        }
    }

    public void NextFrameAction(Action callback)
    {
        StartTask(Waiting());

        IEnumerator Waiting()
        {
            yield return Wait.NextFrame;
            callback();
        }
    }
}
