/*
 * Fades by writing one alpha value to a cached list of renderers at each tween step. Run fills the
 * list on first use; renderers added later are left out until Initialize is called again. A fade
 * starts at 0 or 1 even when it cuts another short.
 */
using Engine;

namespace Tessin;

/// <summary>Fades everything that an object and those below it show.</summary>
public class RenderersFade : ValueFade
{
    protected string colorPropertyName = Material.ColorName;

    List<Renderer>? allRenderers;

    /// <summary>Looks for the renderers, again when the model has changed.</summary>
    public void Initialize() => allRenderers = GetComponentsInChildren<Renderer>();

    public void FadeIn(float seconds, Action? callback = null) => FadeIn(seconds, EasingKind.Linear, callback);
    public void FadeOut(float seconds, Action? callback = null) => FadeOut(seconds, EasingKind.Linear, callback);
    public void FadeIn(float seconds, EasingKind easing, Action? callback = null) => Run(0, 1, seconds, easing, callback);
    public void FadeOut(float seconds, EasingKind easing, Action? callback = null) => Run(1, 0, seconds, easing, callback);

    void Run(float from, float to, float seconds, EasingKind easing, Action? callback)
    {
        if (allRenderers == null) Initialize();
        // The old tween stops first, or its next step could overwrite the starting alpha.
        StopFade();
        SetAlpha(from);
        Fade(from, to, seconds, SetAlpha, callback, easing);
    }

    void SetAlpha(float alpha)
    {
        // The list is kept between fades, so a renderer may be gone by now.
        foreach (var renderer in allRenderers!)
            if (renderer != null) renderer.SetValue(colorPropertyName, [alpha]);
    }
}
