/*
 * Adds to a heroine's model what the carousel needs: she is put at one side at once, slides to the
 * middle or out within transitionSeconds, and is shown or hidden as a whole. The three places are
 * relative to her parent.
 */
using System.Numerics;
using Engine;

namespace Tessin;

/// <summary>One heroine in the profile's carousel.</summary>
public sealed class ProfileCharacterController : BasicCharacterController
{
    internal EasingKind transitionEasing = EasingKind.OutCubic;
    internal float transitionSeconds = 0.5f;
    internal Vector3 centerPos, leftOutPos, rightOutPos;

    public bool isShow => SceneObject.Active;

    public void Initialize(UserCharacter userCharacter) => Initialize(new CharacterModelLoadProfile(userCharacter));

    public void SetPositionRight() => Transform.LocalPosition = rightOutPos;
    public void SetPositionLeft() => Transform.LocalPosition = leftOutPos;
    public void MoveToCenter() => MoveTo(centerPos);
    public void MoveToLeft() => MoveTo(leftOutPos);
    public void MoveToRight() => MoveTo(rightOutPos);

    void MoveTo(Vector3 place)
    {
        // By default a slide takes 0.5 s but the list's fades only 0.3 s, so a new change can
        // begin while she is still moving; without the stop two tweens would pull at her.
        Tween.Stop(SceneObject, TweenKind.Move);
        Tween.Move(SceneObject, place, transitionSeconds, isLocal: true, transitionEasing);
    }

    public void Show() => SceneObject.Active = true;
    public void Hide() => SceneObject.Active = false;
}
