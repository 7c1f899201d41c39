using System.Collections;

namespace Engine;

/// <summary>
/// A part of a scene object. Hooks run on the main thread: Awake inside the call that adds the component (or at the
/// first activation of its object), OnEnable, Start before the first update, OnDisable, OnDestroy.
/// </summary>
public abstract class Component : EngineObject
{
    internal bool awake, enabledNow;
    internal List<FrameTask>? tasks;
    internal int registryIndex;

    public SceneObject SceneObject { get; internal set; } = null!;

    public Transform Transform => SceneObject.Transform;

    /// <summary>True while the component may run: not disabled itself and its object active.</summary>
    public virtual bool IsActiveAndEnabled => !destroyed && SceneObject.ActiveInHierarchy;

    protected virtual void Awake() { }
    protected virtual void OnDestroy() { }

    internal void CallAwake()
    {
        if (awake || destroyed) return;
        awake = true;
        Guard.Run(Awake);
    }

    internal virtual void SetEnabledNow(bool on) => enabledNow = on;

    internal void CallDestroy()
    {
        SetEnabledNow(false);
        StopAllTasks();
        if (awake) Guard.Run(OnDestroy);
        Registry.Remove(this);
    }

    public T? GetComponent<T>() where T : class => SceneObject.GetComponent<T>();
    public T[] GetComponents<T>() where T : class => SceneObject.GetComponents<T>();
    public T? GetComponentInChildren<T>(bool includeInactive = false) where T : class => SceneObject.GetComponentInChildren<T>(includeInactive);
    public List<T> GetComponentsInChildren<T>(bool includeInactive = false) where T : class => SceneObject.GetComponentsInChildren<T>(includeInactive);
    public T? GetComponentInParent<T>() where T : class => SceneObject.GetComponentInParent<T>();

    /// <summary>Starts a frame-stepped task. It runs at once up to its first wait and ends with this component.</summary>
    public FrameTask StartTask(IEnumerator routine) => FrameTasks.Start(this, routine);

    public void StopAllTasks()
    {
        if (tasks == null) return;
        foreach (var task in tasks.ToArray()) task.Stop();
    }

    /// <summary>Destroys this component alone, at the end of the frame.</summary>
    public void Destroy() => Scenes.Destroy(this);

    public override string ToString() => $"{SceneObject?.Name} ({GetType().FullName})";
}
