namespace Engine;

/// <summary>A value between two ends, shown by a bar and a knob. Without a knob it is a gauge.</summary>
public class Slider : Selectable, IDrag
{
    float minimum, maximum = 1, value;
    RectTransform? fill, knob;

    /// <summary>Raised by drags and by code, when the shown value changes.</summary>
    public GameEvent<float> Changed { get; } = new();

    /// <summary>Raised with the reached share whenever it is shown anew: for whoever paints the gauge.</summary>
    public GameEvent<float> Shown { get; } = new();

    public bool WholeNumbers { get; set; }

    public float Minimum { get => minimum; set { minimum = value; Show(); } }
    public float Maximum { get => maximum; set { maximum = value; Show(); } }

    /// <summary>Kept as it was set and read back within the range, so that the order in which range and value are set doesn't matter.</summary>
    public float Value
    {
        get => Math.Clamp(value, Math.Min(minimum, maximum), Math.Max(minimum, maximum));
        set
        {
            var before = Value;
            this.value = WholeNumbers ? MathF.Round(value) : value;
            Show();
            if (Value != before) Changed.Invoke(Value);
        }
    }

    /// <summary>0 to 1; 0 when both ends are the same.</summary>
    public float Share => maximum == minimum ? 0 : (Value - minimum) / (maximum - minimum);

    /// <summary>Stretches over the reached part of its parent; an image with a filling is filled instead.</summary>
    public RectTransform? Fill { get => fill; set { fill = value; Show(); } }

    /// <summary>Moves along its parent.</summary>
    public RectTransform? Knob { get => knob; set { knob = value; Show(); } }

    public Image? FillImage => fill?.GetComponent<Image>();

    protected override void OnEnable()
    {
        base.OnEnable();
        Show();
    }

    void Show()
    {
        var share = Share;
        if (fill is not null)
        {
            if (FillImage is { Filling: not FillKind.None } image) image.FillAmount = share;
            else fill.AnchorMax = fill.AnchorMax with { X = share };
        }
        Shown.Invoke(share);
        if (knob is not null) (knob.AnchorMin, knob.AnchorMax) = (knob.AnchorMin with { X = share }, knob.AnchorMax with { X = share });
    }

    public override void OnPointerDown(PointerEvent e)
    {
        base.OnPointerDown(e);
        if (knob != null) Follow(e);
    }

    public void OnBeginDrag(PointerEvent e) { }

    public void OnDrag(PointerEvent e)
    {
        if (knob != null) Follow(e);
    }

    public void OnEndDrag(PointerEvent e) { }

    void Follow(PointerEvent e)
    {
        if (!IsUsable || knob?.Parent is not RectTransform track || track.FromScreen(e.Position) is not { } at || track.Size.X <= 0) return;
        Value = minimum + (maximum - minimum) * Math.Clamp((at.X - track.LowerLeft.X) / track.Size.X, 0, 1);
    }
}
