namespace Engine;

/// Fades, greys out or lets touches through for all that stands below it.
public sealed class CanvasGroup : Widget
{
    public float Alpha { get; set; } = 1;

    /// Off: buttons below don't react.
    public bool Interactable { get; set; } = true;

    /// Off: touches pass through to what lies behind.
    public bool BlocksTouches { get; set; } = true;

    private protected override void Join(RectTransform rect, bool on) => Hold(ref rect.Group, this, on);
}
