using Engine;

namespace Tessin;

/// <summary>Fades a group of widgets in and out.</summary>
public sealed class CanvasGroupFade : ValueFade
{
    internal CanvasGroup canvasGroup = null!;
    internal float seconds;

    public void FadeIn(Action? callback) => FadeIn(callback, seconds);
    public void FadeOut(Action? callback) => FadeOut(callback, seconds);

    // Cut short, a fade goes on from where it was.
    public void FadeIn(Action? callback, float seconds)
    {
        var from = HasCaller ? canvasGroup.Alpha : 0;
        if (HasCaller) StopFade();
        Fade(from, 1, seconds, SetAlpha, callback);
    }

    public void FadeOut(Action? callback, float seconds)
    {
        StopFade();
        Fade(HasCaller ? canvasGroup.Alpha : 1, 0, seconds, SetAlpha, callback);
    }

    public void FadeInNow() => SetAlpha(1);
    public void FadeOutNow() => SetAlpha(0);

    void SetAlpha(float alpha) => canvasGroup.Alpha = alpha;
}
