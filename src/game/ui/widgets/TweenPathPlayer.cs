using Engine;

namespace Tessin;

/// <summary>Moves something along a named path of the scene, one movement at a time.</summary>
public sealed class TweenPathPlayer : Behaviour
{
    public enum InitType
    {
        /// <summary>Begins where the thing stands.</summary>
        MoveToPath,
        /// <summary>Jumps to the first point.</summary>
        SetToPath,
    }

    /// <summary>Carries the paths when a caller names no other object.</summary>
    internal SceneObject? defaultPathContainer;

    /// <summary>All of them bring the player's own object.</summary>
    public readonly GameEvent<SceneObject> OnStandByHandler = new(), OnUpdateHandler = new(), OnFinishHandler = new();

    bool isPlaying;

    public void Play(float seconds, bool isLocal, EasingKind easing, string? pathName, InitType initType) =>
        Play(seconds, isLocal, easing, defaultPathContainer != null ? defaultPathContainer : SceneObject, pathName, initType);

    public void Play(float seconds, bool isLocal, EasingKind easing, SceneObject pathObject, string? pathName, InitType initType) =>
        Play(SceneObject, seconds, isLocal, easing, pathObject, pathName, initType);

    public void Play(SceneObject target, float seconds, bool isLocal, EasingKind easing, SceneObject pathObject, string? pathName, InitType initType)
    {
        if (isPlaying || pathObject.FindComponent<PointPath>(p => string.IsNullOrEmpty(pathName) || p.Name == pathName) is not { } path) return;
        isPlaying = true;
        if (initType == InitType.SetToPath) target.Transform.SetPlace(path.Points[0], isLocal);
        var points = initType == InitType.SetToPath ? path.Points : [target.Transform.GetPlace(isLocal), .. path.Points];
        OnStandByHandler.Invoke(SceneObject);
        Tween.MoveAlong(target, points, seconds, isLocal, easing, OnComplete, () => OnUpdateHandler.Invoke(SceneObject));
    }

    public void Stop() => Stop(SceneObject);

    public void Stop(SceneObject target)
    {
        Tween.Stop(target, TweenKind.Move);
        isPlaying = false;
    }

    void OnComplete()
    {
        isPlaying = false;
        OnFinishHandler.Invoke(SceneObject);
    }
}
