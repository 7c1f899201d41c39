namespace Engine;

/// <summary>On or off. In a group, switching one on switches the others off.</summary>
public class Toggle : Selectable, IPointerClick
{
    bool on;
    ToggleGroup? group;
    Graphic? mark;
    double lastTap = double.MinValue;

    /// <summary>Raised by taps and by code, but only when the value changes.</summary>
    public GameEvent<bool> Changed { get; } = new();

    /// <summary>Raised with every change of value, also one without notice: for whoever paints the toggle.</summary>
    public GameEvent<bool> Shown { get; } = new();

    public bool IsOn { get => on; set => Set(value, true); }

    /// <summary>Seen, with all that is on it, only while the toggle is on.</summary>
    public Graphic? Mark { get => mark; set { mark = value; ShowValue(); } }

    public ToggleGroup? Group
    {
        get => group;
        set
        {
            group?.members.Remove(this);
            group = value;
            group?.members.Add(this);
            if (on) group?.SwitchOffOthers(this);
        }
    }

    public void SetWithoutNotice(bool value) => Set(value, false);

    void Set(bool value, bool notice)
    {
        if (on == value || !value && group is { AllowsNone: false } && group.OnlyOn == this) return;
        on = value;
        ShowValue();
        if (on) group?.SwitchOffOthers(this);
        if (notice) Changed.Invoke(on);
    }

    protected virtual void ShowValue()
    {
        if (mark is not null) mark.SceneObject.Active = on;
        Shown.Invoke(on);
    }

    protected override void OnDestroy() => group?.members.Remove(this);

    public virtual void OnPointerClick(PointerEvent e)
    {
        // The second one of a double tap would take back what the first has chosen.
        var isRepeated = Time.RealNow - lastTap < Taps.doubleTap;
        lastTap = Time.RealNow;
        if (IsUsable && !isRepeated) IsOn = !IsOn;
    }
}

/// <summary>Toggles of which one is on.</summary>
public sealed class ToggleGroup : Widget
{
    internal readonly List<Toggle> members = [];

    /// <summary>Tapping the one that is on switches it off.</summary>
    public bool AllowsNone { get; set; }

    /// <summary>The one that is on, if any.</summary>
    public Toggle? On => members.Find(t => t.IsOn);

    internal Toggle? OnlyOn => members.Count(t => t.IsOn) == 1 ? On : null;

    internal void SwitchOffOthers(Toggle chosen)
    {
        foreach (var other in members.ToArray())
            if (other != chosen) other.IsOn = false;
    }
}
