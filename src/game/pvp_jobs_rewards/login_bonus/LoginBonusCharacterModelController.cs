/*
 * Loads a heroine's model under characterPosition and slides that place into view. LoadCharacter
 * is a coroutine that ends only when the model has reported itself loaded and her face is set.
 * SetStartPosition and SlideIn move the place, not the model, so they serve the next heroine as
 * well.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Heroine = Tessin.LoginBonusReward.LoginBonusCharacter;

namespace Tessin;

/// <summary>The heroine who brings the day's reward: she slides in from the side.</summary>
public sealed class LoginBonusCharacterModelController : VeskaBehaviour
{
    internal Transform characterPosition = null!;
    internal Template characterTemplate = null!;
    internal EasingKind easeType = EasingKind.OutCubic;
    internal float transitionSeconds = 0.5f;
    internal Vector3 startPos, endPos;

    [Unsaved] public Action OnSlideInFinish { get; set; } = () => { };
    [Unsaved] public BasicCharacterController CharacterController { get; private set; } = null!;

    public IEnumerator LoadCharacter(Heroine heroine)
    {
        // She who came with the bonus before has gone.
        DestroyChilds(characterPosition);
        CharacterController = characterTemplate.Instantiate(characterPosition).GetComponent<BasicCharacterController>()!;
        var isLoadCharacter = false;
        // Set before LoadViewModel, so that a model ready at once is not missed; until this
        // handler runs, the loop below keeps waiting.
        CharacterController.OnLoadViewModelHandler = _ => isLoadCharacter = true;
        CharacterController.Initialize(new(CharacterModelLoadProfiles.Category.Character, [heroine.characterId, heroine.headClothNo, heroine.bodyClothNo]));
        CharacterController.LoadViewModel();
        while (!isLoadCharacter) yield return Wait.EndOfFrame;
        CharacterController.PlayFacial(new(heroine.eyes, heroine.mouth, heroine.eyePupil, heroine.cheek, heroine.tears));
    }

    public void SetStartPosition() => characterPosition.LocalPosition = startPos;

    /// <summary>
    /// OnSlideInFinish is read when the move ends, so a handler set during the slide still gets the
    /// call.
    /// </summary>
    public void SlideIn() => Tween.Move(characterPosition.SceneObject, endPos, transitionSeconds, isLocal: true, style: easeType, end: () => OnSlideInFinish());
}
