namespace Engine;

/// <summary>Shows which part of a larger thing is seen, and moves it.</summary>
public class Scrollbar : Widget, IDrag
{
    float size = 1, value;
    RectTransform? handle;

    public GameEvent<float> Changed { get; } = new();

    public bool Horizontal { get; set; }

    /// <summary>Moves along its parent.</summary>
    public RectTransform? Handle { get => handle; set { handle = value; Show(); } }

    /// <summary>The handle's share of the way, 0 to 1.</summary>
    public float Size { get => size; set { size = Math.Clamp(value, 0, 1); Show(); } }

    /// <summary>0 at the left or lower end, 1 at the other.</summary>
    public float Value
    {
        get => value;
        set
        {
            var before = this.value;
            SetWithoutNotice(value);
            if (this.value != before) Changed.Invoke(this.value);
        }
    }

    public void SetWithoutNotice(float value)
    {
        this.value = Math.Clamp(value, 0, 1);
        Show();
    }

    void Show()
    {
        if (handle is null) return;
        // Where all is in view there is nothing to move.
        if (handle.SceneObject.Active != size < 1)
        {
            handle.SceneObject.Active = size < 1;
            if (GetComponent<Graphic>() is { } track) track.Enabled = size < 1;
        }
        var from = (1 - size) * value;
        if (Horizontal) (handle.AnchorMin, handle.AnchorMax) = (new(from, 0), new(from + size, 1));
        else (handle.AnchorMin, handle.AnchorMax) = (new(0, from), new(1, from + size));
    }

    public void OnBeginDrag(PointerEvent e) { }

    public void OnDrag(PointerEvent e)
    {
        if (handle?.Parent is not RectTransform track || track.FromScreen(e.Position) is not { } at || size >= 1) return;
        var axis = Horizontal ? 0 : 1;
        Value = ((at[axis] - track.LowerLeft[axis]) / track.Size[axis] - size / 2) / (1 - size);
    }

    public void OnEndDrag(PointerEvent e) { }
}
