/*
 * Shows one heroine's standing picture and slides or fades it by tweens. Moving and fading use
 * separate tween kinds, so both can run together, while a new one replaces a running one of its
 * own kind. The owner loads the picture, places it at a side and then moves it.
 */
using System.Numerics;
using Engine;

namespace Tessin;

/// <summary>One heroine's picture in the carousel.</summary>
public sealed class GrowthCharacterController : VeskaBehaviour
{
    internal Image image = null!;
    internal EasingKind easing = EasingKind.OutCubic;
    internal float transitionSeconds = 0.5f;
    internal Vector3 centerPos, leftOutPos, rightOutPos;

    /// <summary>
    /// Holds only the callback of the latest fade; starting another replaces it.
    /// </summary>
    Action? onCompleteFadeHandler;

    [Unsaved] public UserCharacter UserCharacter { get; set; } = null!;

    public bool isShow => SceneObject.Active;

    /// <summary>
    /// The heroine is set at once but her picture comes later, so until the callback the old
    /// picture may still be showing.
    /// </summary>
    public void LoadImage(UserCharacter heroine, Action<GrowthCharacterController>? callback)
    {
        UserCharacter = heroine;
        CharacterResourcesManager.Instance.LoadStandingImage(heroine.CharacterId, picture =>
        {
            // The loading can outlast this object; then neither the picture is set nor the
            // callback run.
            if (IsDestroyed) return;
            image.Sprite = picture;
            callback?.Invoke(this);
        });
    }

    /// <summary>
    /// Jumps there at once, unlike the Move methods, which glide from the present place.
    /// </summary>
    public void SetPositionRight() => Transform.LocalPosition = rightOutPos;
    public void SetPositionLeft() => Transform.LocalPosition = leftOutPos;
    public void MoveToCenter() => MoveTo(centerPos);
    public void MoveToLeft() => MoveTo(leftOutPos);
    public void MoveToRight() => MoveTo(rightOutPos);

    void MoveTo(Vector3 place)
    {
        // Without this, an unfinished move would go on pulling the picture towards its old goal.
        Tween.Stop(SceneObject, TweenKind.Move);
        Tween.Move(SceneObject, place, transitionSeconds, isLocal: true, easing);
    }

    public void FadeIn(Action callback) => Fade(0, 1, callback);
    /// <summary>
    /// Ends fully transparent but still active, so isShow stays true until Hide is called.
    /// </summary>
    public void FadeOut(Action callback) => Fade(1, 0, callback);

    /// <summary>
    /// Starts from the given alpha, not the present one, so a fade begun in the middle of another
    /// jumps to 0 or 1 first.
    /// </summary>
    void Fade(float from, float to, Action callback)
    {
        onCompleteFadeHandler = callback;
        Tween.Stop(SceneObject, TweenKind.Value);
        Tween.Value(SceneObject, from, to, transitionSeconds, SetAlpha, OnCompleteFade, EasingKind.Linear);
    }

    public void OnCompleteFade() => onCompleteFadeHandler?.Invoke();

    public void SetAlpha(float alpha) => image.Color = Color.White.WithAlpha(alpha);
    public void Show() => SceneObject.Active = true;
    public void Hide() => SceneObject.Active = false;
}
