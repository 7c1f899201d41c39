using Engine;

namespace Tessin;

/// <summary>Shows its object's picture blurred, and draws it anew when the settings change.</summary>
public sealed class TextureBlur : VeskaBehaviour
{
    static readonly Material coneTap = new("Hidden/BlurEffectConeTap");

    internal bool autoDraw;
    /// <summary>Passes after the first.</summary>
    public int iterations = 3;
    /// <summary>In pixels.</summary>
    public float blurSpread = 0.6f;
    /// <summary>Frames from one look at the settings to the next.</summary>
    public int frameSkip = 1;

    Texture? defaultTexture;
    RenderTexture? renderTexture;
    int lastDrawIterations = -1, _frameSkip;
    float lastDrawBlurSpread = -1;

    public void LoadTexture() => defaultTexture = Renderer!.Material!.MainTexture;

    /// <summary>Shows only after the next change of the settings.</summary>
    public void SetTexture(Texture texture) => defaultTexture = texture;

    protected override void Start()
    {
        if (!autoDraw) return;
        LoadTexture();
        Show();
    }

    protected override void Update()
    {
        if (--_frameSkip > 0) return;
        Show();
        _frameSkip = frameSkip;
    }

    void Show()
    {
        if (Draw() is { } blurred) Renderer!.Material!.MainTexture = blurred;
    }

    internal Texture? Draw()
    {
        if (MathF.Round(blurSpread, 3) == MathF.Round(lastDrawBlurSpread, 3) && iterations == lastDrawIterations || defaultTexture == null || blurSpread < 0) return null;
        var small = Blur(defaultTexture, 4, iterations, blurSpread);
        renderTexture ??= new(defaultTexture.Width, defaultTexture.Height, depth: false);
        renderTexture.Take(small);
        small.GiveBack();
        (lastDrawIterations, lastDrawBlurSpread) = (iterations, blurSpread);
        return renderTexture;
    }

    /// <summary>A borrowed copy of a picture at a part of its size, blurred further by each pass.</summary>
    internal static RenderTexture Blur(Texture picture, int part, int iterations, float spread)
    {
        var small = Tap(picture, spread);
        for (var i = 0; i < iterations; i++)
        {
            var next = Tap(small, (0.5f + i) * spread);
            small.GiveBack();
            small = next;
        }
        return small;

        // The mean of four points around each.
        RenderTexture Tap(Texture source, float spread)
        {
            var target = RenderTexture.Borrow(picture.Width / part, picture.Height / part, depth: false);
            coneTap.SetFloat("_Spread", spread);
            target.Take(source, coneTap);
            return target;
        }
    }
}
