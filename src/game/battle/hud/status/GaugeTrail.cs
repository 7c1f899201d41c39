using Engine;

namespace Tessin;

/// <summary>What a gauge loses stays pale for a moment and then runs out, so that one sees how much it was.</summary>
public sealed class GaugeTrail : VeskaBehaviour
{
    /// <summary>Seconds before it runs, and the share that runs out in a second.</summary>
    const float rest = 0.35f, speed = 0.9f;

    Slider slider = null!;
    RectTransform trail = null!;
    float shown = -1, waiting;

    protected override void Awake() => slider.Changed.Add(_ => waiting = rest);

    protected override void Update()
    {
        var share = slider.Share;
        if (shown == share) return;
        if (shown < share) shown = share;
        else if ((waiting -= Time.Delta) <= 0) shown = Math.Max(share, shown - speed * Time.Delta);
        trail.AnchorMax = trail.AnchorMax with { X = shown };
    }

    public static void Follow(Slider gauge)
    {
        var trail = gauge.SceneObject.AddComponent<GaugeTrail>();
        var pale = gauge.Surface(Color.Hex(0xFFF0B8), 8);
        pale.TakesTouches = false;
        // Below the filling.
        pale.Rect.SetParent(gauge.Fill!.Parent!, false);
        pale.Transform.SetAsFirstSibling();
        (trail.slider, trail.trail) = (gauge, pale.Cover().Rect);
    }
}
