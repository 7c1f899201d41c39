namespace Engine;

public enum SelectState { Normal, Highlighted, Pressed, Disabled }

/// <summary>How a control shows its state.</summary>
public enum SelectTransition { None, ColorTint, SpriteSwap }

/// <summary>What the target graphic is tinted with in each state.</summary>
public sealed record ColorBlock
{
    public Color Normal { get; init; } = Color.White;
    public Color Highlighted { get; init; } = Color.White;
    public Color Pressed { get; init; } = new(0.9f, 0.9f, 0.9f);
    public Color Disabled { get; init; } = new(0.78f, 0.78f, 0.78f, 0.5f);
    public float Multiplier { get; init; } = 1;
    public float FadeSeconds { get; init; } = 0.1f;

    /// <summary>With the multiplier.</summary>
    public Color Of(SelectState state) => new Color(Multiplier, Multiplier, Multiplier, Multiplier) * state switch
    {
        SelectState.Normal => Normal,
        SelectState.Highlighted => Highlighted,
        SelectState.Pressed => Pressed,
        SelectState.Disabled => Disabled,
        _ => Color.Black,
    };
}

/// <summary>The sprites that take the place of the target image's own; none keeps that.</summary>
public sealed record SpriteBlock(Sprite? Highlighted = null, Sprite? Pressed = null, Sprite? Disabled = null)
{
    public Sprite? Of(SelectState state) => state switch
    {
        SelectState.Highlighted => Highlighted,
        SelectState.Pressed => Pressed,
        SelectState.Disabled => Disabled,
        _ => null,
    };
}

/// <summary>A control that can be pressed, and be switched off.</summary>
public abstract class Selectable : Widget, IPointerDown, IPointerUp, IPointerExit, IPointerEnter
{
    bool interactable = true, locked, pressed, inside;
    SelectState? shown;
    Graphic? target;
    SelectTransition transition = SelectTransition.ColorTint;

    public bool Interactable { get => interactable; set { interactable = value; ShowState(); } }

    /// <summary>A second switch beside `Interactable`, for guides that let only one button react.</summary>
    public bool Locked { get => locked; set { locked = value; ShowState(); } }

    /// <summary>One tap on it spends something, so it waits for a pause however long somebody taps on.</summary>
    public bool Costs { get; set; }

    public SelectTransition Transition
    {
        get => transition;
        set
        {
            if (transition == value) return;
            // The old way's traces go.
            if (transition == SelectTransition.ColorTint) TargetGraphic?.CrossFadeColor(Color.White, 0);
            else if (TargetImage is { } image) image.OverridingSprite = null;
            transition = value;
            shown = null;
            ShowState();
        }
    }

    public ColorBlock Colors { get; set; } = new();
    public SpriteBlock Sprites { get; set; } = new();

    /// <summary>What changes with the state; without one, the picture on the same object.</summary>
    public Graphic? TargetGraphic { get => target ?? Rect.Graphic ?? GetComponent<Graphic>(); set => target = value; }

    public Image? TargetImage => TargetGraphic as Image;

    /// <summary>Raised with every change of state; true when it shows at once.</summary>
    public GameEvent<SelectState, bool> StateChanged { get; } = new();

    /// <summary>A group that is switched off doesn't change how its controls look; they only stop reacting.</summary>
    public SelectState State
    {
        get
        {
            if (!interactable || locked) return SelectState.Disabled;
            return pressed && inside && IsUsable ? SelectState.Pressed : SelectState.Normal;
        }
    }

    /// <summary>Reacts to touches: neither it nor a group around it is switched off.</summary>
    public bool IsUsable
    {
        get
        {
            if (!interactable || locked) return false;
            for (Transform? place = Transform; place is RectTransform rect; place = place.Parent)
                if (rect.Group is { Interactable: false }) return false;
            return true;
        }
    }

    protected override void OnEnable()
    {
        pressed = inside = false;
        shown = null;
        ShowState(true);
    }

    protected override void OnDisable() => pressed = inside = false;

    public virtual void OnPointerDown(PointerEvent e)
    {
        pressed = inside = true;
        ShowState();
    }

    public virtual void OnPointerUp(PointerEvent e)
    {
        pressed = false;
        ShowState();
    }

    public virtual void OnPointerExit(PointerEvent e)
    {
        inside = false;
        ShowState();
    }

    public virtual void OnPointerEnter(PointerEvent e)
    {
        inside = true;
        ShowState();
    }

    internal void ShowState(bool instant = false)
    {
        var state = State;
        if (!enabledNow || state == shown) return;
        shown = state;
        DoStateTransition(state, instant);
        StateChanged.Invoke(state, instant);
    }

    protected virtual void DoStateTransition(SelectState state, bool instant)
    {
        if (transition == SelectTransition.ColorTint) TargetGraphic?.CrossFadeColor(Colors.Of(state), instant ? 0 : Colors.FadeSeconds);
        else if (transition == SelectTransition.SpriteSwap && TargetImage is { } image) image.OverridingSprite = Sprites.Of(state);
    }
}
