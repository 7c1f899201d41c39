using Engine;

namespace Tessin;

/// <summary>
/// Between the screen that reveals drawn cards and the film that plays there: the screen tells what was drawn, the film
/// when to flash and when to show it.
/// </summary>
public sealed class GachaEventObserver : VeskaBehaviour
{
    /// <summary>Seconds and movement to white, and back.</summary>
    public GameEvent<float, EasingKind, float, EasingKind> OnFlashEventHandler { get; } = new();
    public GameEvent OnShowResultsEventHandler { get; } = new();

    /// <summary>Whether the reveal is staged for something rare.</summary>
    [Unsaved] public bool IsRare { get; set; }

    /// <summary>In the order in which the screen shows them.</summary>
    [Unsaved] public List<GachaResult> gachaResults = [];
}
