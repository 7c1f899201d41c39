/*
 * Concrete curve tweens for opacity, position and scale. The base class calls `InitPlay` after the
 * delay, then `ApplyAnimation` with the scaled curve value at each step, and `CompletePlay` at the
 * end, just before the callback. Start values are therefore taken when the movement begins, not
 * when `Play` is called. For movements a value of 0 means the start and 1 the goal.
 */
using System.Numerics;
using Engine;

namespace Tessin;

public sealed class CanvasGroupAlphaCurveTween : AbstractCurveTween
{
    internal CanvasGroup? canvasGroup;

    /// <summary>
    /// A group that was set beforehand is kept; otherwise it is looked up on the target. Without
    /// one the tween still runs its time and calls back.
    /// </summary>
    protected override void InitPlay() => canvasGroup = canvasGroup != null ? canvasGroup : target.GetComponent<CanvasGroup>();

    protected override void ApplyAnimation(float value)
    {
        if (canvasGroup != null) canvasGroup.Alpha = value;
    }
}

/// <summary>Fades one picture alone.</summary>
public sealed class UIImageAlphaCurveTween : AbstractCurveTween
{
    internal Image? image;

    protected override void InitPlay() => image = image != null ? image : target.GetComponent<Image>();

    protected override void ApplyAnimation(float value)
    {
        if (image != null) image.Color = image.Color.WithAlpha(value);
    }
}

/// <summary>Moves along one direction and leaves the other to whoever moves that.</summary>
public abstract class RectTransformMoveCurveTween : AbstractCurveTween
{
    /// <summary>
    /// Puts the object back to its start once the curve has ended; `Stop` doesn't do so.
    /// </summary>
    public bool reset;

    RectTransform rect = null!;
    float start, diff;

    private protected abstract int Axis { get; }
    private protected abstract float End { get; }

    float Place
    {
        get => rect.AnchoredPosition[Axis];
        set
        {
            // Reads the whole position afresh and changes one coordinate, so a tween for X and one
            // for Y can run on the same object together.
            var place = rect.AnchoredPosition;
            place[Axis] = value;
            rect.AnchoredPosition = place;
        }
    }

    protected override void InitPlay()
    {
        rect = target.RectTransform!;
        start = Place;
        diff = End - start;
    }

    /// <summary>
    /// From 100 to 300, `diff` is 200 and a value of 0.5 gives 200. A curve that exceeds 1
    /// overshoots the goal: 1.1 gives 320.
    /// </summary>
    protected override void ApplyAnimation(float value) => Place = start + diff * value;

    protected override void CompletePlay()
    {
        if (reset) Place = start;
    }
}

public sealed class RectTransformMoveToXCurveTween : RectTransformMoveCurveTween
{
    public float positionX;

    private protected override int Axis => 0;
    private protected override float End => positionX;
}

public sealed class RectTransformMoveToYCurveTween : RectTransformMoveCurveTween
{
    public float positionY;

    private protected override int Axis => 1;
    private protected override float End => positionY;
}

/// <summary>Lets its object grow or shrink.</summary>
public sealed class ScaleCurveTween : AbstractCurveTween
{
    public bool reset;
    /// <summary>The curve's values are the scale itself, not a share of what it was.</summary>
    public bool absolute;

    Vector3 startScale;

    protected override void InitPlay() => startScale = target.Transform.LocalScale;

    /// <summary>
    /// With a start scale of 2, a value of 0.5 gives 1, or 0.5 if `absolute`.
    /// </summary>
    protected override void ApplyAnimation(float value) => target.Transform.LocalScale = (absolute ? Vector3.One : startScale) * value;

    protected override void CompletePlay()
    {
        if (reset && target != null) target.Transform.LocalScale = startScale;
    }
}

/// <summary>Moves something that isn't a widget.</summary>
public sealed class VectorMoveToCurveTween : AbstractCurveTween
{
    public Vector3 position;
    public bool isLocal, reset;

    Vector3 startPosition;

    protected override void InitPlay() => startPosition = target.Transform.GetPlace(isLocal);

    protected override void ApplyAnimation(float value) => target.Transform.SetPlace(startPosition + (position - startPosition) * value, isLocal);

    /// <summary>
    /// The base class completes a tween even when its target is gone, hence the check.
    /// </summary>
    protected override void CompletePlay()
    {
        if (reset && target != null) target.Transform.SetPlace(startPosition, isLocal);
    }
}
