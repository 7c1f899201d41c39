using Engine;

namespace Tessin;

/// Fades everything that an object and those below it show.
public class RenderersFade : VeskaBehaviour
{
    protected string colorPropertyName = Material.ColorName;

    List<Renderer>? allRenderers;
    Action? lastOnFinish;

    /// Looks for the renderers, again when the model has changed.
    public void Initialize() => allRenderers = GetComponentsInChildren<Renderer>();

    public void FadeIn(float seconds, Action? callback = null) => FadeIn(seconds, EasingKind.Linear, callback);
    public void FadeOut(float seconds, Action? callback = null) => FadeOut(seconds, EasingKind.Linear, callback);
    public void FadeIn(float seconds, EasingKind easing, Action? callback = null) => Fade(0, 1, seconds, easing, callback);
    public void FadeOut(float seconds, EasingKind easing, Action? callback = null) => Fade(1, 0, seconds, easing, callback);

    /// The callback of a fade that another one cuts short is dropped.
    void Fade(float from, float to, float seconds, EasingKind easing, Action? callback)
    {
        if (allRenderers == null) Initialize();
        lastOnFinish = callback;
        Tween.Stop(SceneObject, TweenKind.Value);
        SetAlpha(from);
        Tween.Value(SceneObject, from, to, seconds, SetAlpha, () =>
        {
            var finish = lastOnFinish;
            lastOnFinish = null;
            finish?.Invoke();
        }, easing);
    }

    void SetAlpha(float alpha)
    {
        foreach (var renderer in allRenderers!)
            if (renderer != null) renderer.SetValue(colorPropertyName, [alpha]);
    }
}
