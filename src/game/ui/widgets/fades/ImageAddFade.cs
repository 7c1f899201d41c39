/*
 * Whitens a picture by giving it an equal grey on an additive material, where black adds nothing.
 * Timed fades go through Run, which holds isInFade from the start of the tween until OnFaded
 * clears it. The versions without a time jump to the end state, and leave the picture alone while
 * a tween runs.
 */
using Engine;

namespace Tessin;

/// <summary>
/// Brightens the picture to white and back, by a surface that adds light. One fade runs at a time; another that is asked for
/// meanwhile only calls back.
/// </summary>
public sealed class ImageAddFade : ValueFade
{
    internal Image fadeImage = null!;

    bool isInFade;

    public bool IsFadeOut => fadeImage.SceneObject.Active;

    protected override void Awake()
    {
        fadeImage.SceneObject.Active = false;
        fadeImage.Material = new("Custom/UI/Image/Texture Additive");
    }

    public void FadeOut(float seconds, EasingKind easing, Action? callback) => Run(0, 1, seconds, easing, callback);
    public void FadeIn(float seconds, EasingKind easing, Action? callback) => Run(1, 0, seconds, easing, callback);

    /// <summary>
    /// The second half starts from the first's callback, which works because OnFaded clears
    /// isInFade before ValueFade calls back. During another fade both halves are skipped and
    /// callback runs at once.
    /// </summary>
    public void Flash(float fadeOutSeconds, EasingKind fadeOutEasing, float fadeInSeconds, EasingKind fadeInEasing, Action? callback) =>
        FadeOut(fadeOutSeconds, fadeOutEasing, () => FadeIn(fadeInSeconds, fadeInEasing, callback));

    public void FadeOut()
    {
        if (isInFade) return;
        fadeImage.SceneObject.Active = true;
        SetLight(1);
    }

    public void FadeIn()
    {
        Log.Info("fadein");
        if (!isInFade) fadeImage.SceneObject.Active = false;
    }

    void Run(float from, float to, float seconds, EasingKind easing, Action? callback)
    {
        if (isInFade)
        {
            callback?.Invoke();
            return;
        }
        isInFade = fadeImage.SceneObject.Active = true;
        SetLight(from);
        Fade(from, to, seconds, SetLight, callback, easing);
    }

    /// <summary>
    /// Ending at 1 leaves the white image on; ending at 0 switches it off.
    /// </summary>
    protected override void OnFaded(float to) => (fadeImage.SceneObject.Active, isInFade) = (to > 0, false);

    void SetLight(float light) => fadeImage.Color = new(light, light, light);
}
