using Engine;

namespace Tessin;

/// <summary>Base of everything that fades on request. It remembers one caller and calls it once; a newer request takes its place.</summary>
public abstract class ValueFade : VeskaBehaviour
{
    Action? lastOnFinish;

    protected bool HasCaller => lastOnFinish != null;

    protected void Fade(float from, float to, float seconds, Action<float> step, Action? callback, EasingKind easing = EasingKind.OutExpo)
    {
        lastOnFinish = callback;
        Tween.Value(SceneObject, from, to, seconds, step, () =>
        {
            OnFaded(to);
            var finish = lastOnFinish;
            lastOnFinish = null;
            finish?.Invoke();
        }, easing);
    }

    protected void StopFade() => Tween.Stop(SceneObject, TweenKind.Value);

    /// <summary>Before the caller hears of it.</summary>
    protected virtual void OnFaded(float to) { }
}
