/*
 * Draws a row of images in which the first Step ones carry the lit sprite, and lets the next one
 * blink. The abstract base does the drawing and the blinking, while the awakening and evolution
 * classes only supply the step and the images.
 */
using Engine;

namespace Tessin;

/// <summary>A row of steps, of which those that are reached are lit.</summary>
public abstract class StepInfoController : InfoController
{
    static readonly TweenStyle blinking = new(EasingKind.Linear, Loop: TweenLoop.PingPong);

    internal Sprite onSprite = null!, offSprite = null!;

    private protected abstract int Step { get; }
    private protected abstract IReadOnlyList<Image> Images { get; }

    private protected override void Draw()
    {
        // With Step 2 and four images, images 0 and 1 are lit and 2 and 3 are not. A step of 0 or
        // less lights none, one beyond the row lights all.
        for (var i = 0; i < Images.Count; i++) Images[i].Sprite = i < Step ? onSprite : offSprite;
    }

    /// <summary>The step that comes next blinks.</summary>
    public void NextBlinking()
    {
        // Step counts the lit images, so used as an index it names the first unlit one. It has to
        // lie between 0 and Images.Count - 1: the initial -1 and a full row have no next image.
        var next = Images[Step];
        next.Sprite = onSprite;
        Tween.Value(next.SceneObject, 1, 0, 0.5f, ValueChange, null, blinking);
    }

    public void ValueChange(float fade) => Images[Step].Color = Color.White.WithAlpha(fade);
}

public sealed class AwakeningStepInfoController : StepInfoController
{
    internal IReadOnlyList<Image> awakeningImage = [];
    /// <summary>What is seen of cards that can be awakened, and of others.</summary>
    internal IReadOnlyList<SceneObject> latentObjects = [];
    internal SceneObject? noneObject;

    public int AwakeningStep { get; set => Set(ref field, value); } = -1;

    /// <summary>The card can't be awakened.</summary>
    public bool IsNone
    {
        get;
        set
        {
            field = value;
            // The two sides are opposites: true hides all latentObjects and shows noneObject,
            // false does the reverse.
            foreach (var latent in latentObjects) latent.Active = !value;
            if (noneObject != null) noneObject.Active = value;
        }
    }

    private protected override int Step => AwakeningStep;
    private protected override IReadOnlyList<Image> Images => awakeningImage;
}

public sealed class EvolutionStepInfoController : StepInfoController
{
    internal IReadOnlyList<Image> evolutionImage = [];

    public int EvolutionStep { get; set => Set(ref field, value); } = -1;

    private protected override int Step => EvolutionStep;
    private protected override IReadOnlyList<Image> Images => evolutionImage;
}
