using Engine;

namespace Tessin;

/// Between the screen that reveals drawn cards and the film that plays there: the screen tells what was drawn, the film
/// when to flash and when to show it.
public sealed class GachaEventObserver : VeskaBehaviour
{
    /// Seconds and movement to white, and back.
    public GameEvent<float, EasingKind, float, EasingKind> OnFlashEventHandler { get; } = new();
    public GameEvent OnShowResultsEventHandler { get; } = new();

    /// Whether the reveal is staged for something rare.
    [Unsaved] public bool IsRare { get; set; }

    /// In the order in which the screen shows them.
    [Unsaved] public List<GachaResult> gachaResults = [];
}
