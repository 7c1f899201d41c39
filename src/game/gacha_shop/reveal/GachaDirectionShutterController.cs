/*
 * Moves the shutter through the animator's Open flag and raises OnClosedEvent once it has closed.
 */
using Engine;

namespace Tessin;

/// <summary>Closes before each card, in a metal that tells how rare it is.</summary>
public sealed class GachaDirectionShutterController : VeskaBehaviour
{
    internal Animator animator = null!;
    internal SkinnedMeshRenderer meshRenderer = null!;
    internal Material[] silverMaterials = [], goldMaterials = [], rainbowMaterials = [];

    public GameEvent OnClosedEvent { get; } = new();

    protected override void Start()
    {
        animator.SetBool("Open", true);
        // Time 1 is the end of the clip, so the shutter starts out open without being seen to
        // move.
        animator.Play("Open", 0, 1);
    }

    public void SetRarity(int rarity) => meshRenderer.SharedMaterials = rarity > 3 ? rainbowMaterials : rarity == 3 ? goldMaterials : silverMaterials;

    public void Close() => animator.SetBool("Open", false);
    public void Open() => animator.SetBool("Open", true);

    /// <summary>
    /// The animation clip calls this; the state controller waits for it before it changes the card.
    /// </summary>
    [ClipHandler]
    public void OnShutterClosed() => OnClosedEvent.Invoke();
}
