using System.Reflection;

namespace Engine;

/// <summary>When a late update runs within its frame: what hangs on something else comes after it.</summary>
public enum LateStage { Clips, Scale, Head, SoftBones, Follow }

/// <summary>Names the stage of a behaviour's late update; without it, the last one.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class LateAttribute(LateStage stage) : Attribute
{
    public LateStage Stage => stage;
}

/// <summary>A component that takes part in the frame. Only hooks that a class overrides cost anything.</summary>
public abstract class Behaviour : Component
{
    bool enabled = true;
    internal bool started, listed;
    internal readonly Hooks hooks;

    protected Behaviour() => hooks = Hooks.Of(GetType());

    public bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled == value) return;
            enabled = value;
            if (awake) SetEnabledNow(enabled && SceneObject.ActiveInHierarchy);
        }
    }

    public override bool IsActiveAndEnabled => enabled && base.IsActiveAndEnabled;

    protected virtual void OnEnable() { }
    protected virtual void Start() { }
    protected virtual void Update() { }
    protected virtual void LateUpdate() { }
    protected virtual void OnDisable() { }

    internal override void SetEnabledNow(bool on)
    {
        on &= enabled && !destroyed;
        if (on == enabledNow) return;
        enabledNow = on;
        Enlist(on);
        if (on)
        {
            Guard.Run(OnEnable);
            if (enabledNow) Loop.Add(this);
        }
        else Guard.Run(OnDisable);
    }

    /// <summary>Joins or leaves those of its kind that are at work.</summary>
    private protected virtual void Enlist(bool on) { }

    private protected static void Enlist<T>(List<T> all, T one, bool on)
    {
        if (on) all.Add(one);
        else all.Remove(one);
    }

    internal void CallStart()
    {
        if (started || !enabledNow || destroyed) return;
        started = true;
        Guard.Run(Start);
    }

    internal void CallUpdate() => Update();
    internal void CallLateUpdate() => LateUpdate();

    /// <summary>Which hooks a class really has.</summary>
    internal sealed record Hooks(bool Update, bool LateUpdate, LateStage Stage)
    {
        static readonly Dictionary<Type, Hooks> known = [];

        public static Hooks Of(Type type)
        {
            lock (known)
            {
                if (known.TryGetValue(type, out var hooks)) return hooks;
                bool Has(string name) => type.GetMethod(name, BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public, [])!.DeclaringType != typeof(Behaviour);
                var stage = type.GetCustomAttribute<LateAttribute>()?.Stage ?? LateStage.Follow;
                return known[type] = new Hooks(Has(nameof(Behaviour.Update)), Has(nameof(Behaviour.LateUpdate)), stage);
            }
        }
    }
}
