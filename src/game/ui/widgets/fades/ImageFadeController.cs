using Engine;

namespace Tessin;

/// <summary>
/// Covers what lies behind with one colour, and uncovers it. One fade runs at a time; another that is asked for meanwhile
/// only calls back.
/// </summary>
public sealed class ImageFadeController : ValueFade
{
    internal Image fadeImage = null!;

    /// <summary>True while anything is covered, in part too.</summary>
    public bool IsFadeOut => fadeImage.SceneObject.Active;

    public bool IsInFade { get; private set; }

    protected override void Awake() => fadeImage.SceneObject.Active = false;

    public void FadeOut(float seconds, Action? callback) => FadeOut(seconds, Color.Black, callback);
    public void FadeOut(float seconds, Color toColor, Action? callback) => Run(0, 1, seconds, toColor, callback);

    public void FadeIn(float seconds, Action? callback) => FadeIn(seconds, Color.Black, callback);
    public void FadeIn(float seconds, Color fromColor, Action? callback) => Run(1, 0, seconds, fromColor, callback);

    public void FadeOut() => FadeOut(Color.Black);

    public void FadeOut(Color toColor)
    {
        if (IsInFade) return;
        fadeImage.SceneObject.Active = true;
        fadeImage.Color = toColor.WithAlpha(1);
    }

    public void FadeIn()
    {
        if (!IsInFade) fadeImage.SceneObject.Active = false;
    }

    public void SetFadeValue(float alpha) => fadeImage.Color = fadeImage.Color.WithAlpha(alpha);

    void Run(float from, float to, float seconds, Color color, Action? callback)
    {
        if (IsInFade)
        {
            callback?.Invoke();
            return;
        }
        IsInFade = fadeImage.SceneObject.Active = true;
        fadeImage.Color = color.WithAlpha(from);
        Fade(from, to, seconds, SetFadeValue, callback);
    }

    protected override void OnFaded(float to) => (fadeImage.SceneObject.Active, IsInFade) = (to > 0, false);
}
