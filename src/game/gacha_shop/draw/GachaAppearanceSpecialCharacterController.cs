/*
 * Presents one praised card at a time: its picture behind, its details in the info area, and the
 * heroine in the card's clothes. StartAnimation first runs Clear, then starts the picture load and
 * one task that brings her in, waits, fades everything out and calls the callback it was given.
 * GachaUIController passes its step to the next card as that callback, so the show runs on by
 * itself. Clear and the task share showing, shown and characterController, which lets a new start
 * cut off a running show.
 */
using System.Collections;
using Engine;

namespace Tessin;

/// <summary>The heroine of a praised card in its clothes: she comes, shows herself, says her word and makes room for the next.</summary>
public sealed class GachaAppearanceSpecialCharacterController : VeskaBehaviour
{
    const float changeCharacterWaitSeconds = 4, fadeSeconds = 1;

    internal FeaturedParts characterInfoArea = null!;
    /// <summary>The card's own picture, behind her.</summary>
    internal Image cardImage = null!;
    internal Transform characterPosition = null!;
    internal Template characterTemplate = null!;

    /// <summary>
    /// Id of the card on show, 0 for none. A picture that arrives late is compared with it and
    /// dropped if another card has taken over.
    /// </summary>
    long shown;
    FrameTask? showing;
    BasicCharacterController? characterController;

    /// <summary>Nobody is praised.</summary>
    public void Clear()
    {
        showing?.Stop();
        characterController?.StopVoice();
        DestroyChilds(characterPosition);
        (characterController, shown) = (null, 0);
        characterInfoArea.Root.SceneObject.Active = cardImage.Enabled = false;
    }

    public void StartAnimation(GachaCharacterCardInfo praised, Action finished)
    {
        Clear();
        shown = praised.characterCardId;
        var card = ApplicationComponentManager.Get<CharacterCards>().FindById(praised.characterCardId).GetOrException();
        SetUpCharacterCardInformation(card);
        CharacterCardResourcesManager.Instance.LoadCardImageAlphaSprite(card.Id, picture =>
        {
            if (IsDestroyed || shown != card.Id) return;
            (cardImage.Sprite, cardImage.Enabled) = (picture, true);
            // Starts from nothing, since the last fade may have been cut short at any strength.
            cardImage.CrossFadeAlpha(0, 0);
            cardImage.CrossFadeAlpha(1, fadeSeconds);
        });
        showing = StartTask(ShowModelAndCharacterCard(card, finished));
    }

    void SetUpCharacterCardInformation(CharacterCard card)
    {
        var info = characterInfoArea;
        (info.Element.Sprite, info.Weapon.Sprite) = (Art.Get(card.ElementType, 84), Art.Get(card.Character.Weapon.CategoryEnum, 54));
        info.Title.Show(card);
        info.Stars.SetRarityIcon(card.Rarity);
        Motion.Reveal(info.Root);
    }

    /// <summary>
    /// The four seconds count from the end of her loading and her voice, not from the start.
    /// completed comes last because it may lead back into StartAnimation, whose Clear stops this
    /// very task.
    /// </summary>
    IEnumerator ShowModelAndCharacterCard(CharacterCard card, Action completed)
    {
        var part = ApplicationComponentManager.Get<CharacterParts>().FindByCharacterIdAndClothNo(card.CharacterId, card.ClothNo);
        // Without a costume there is nobody to wait for.
        if (part.IsDefined) yield return InitializeCharacterController(part.Get());
        yield return Wait.Seconds(changeCharacterWaitSeconds);
        yield return HideCharacter();
        completed();
    }

    IEnumerator HideCharacter()
    {
        cardImage.CrossFadeAlpha(0, fadeSeconds);
        characterController?.Fade?.FadeOut(fadeSeconds);
        Motion.Vanish(characterInfoArea.Root);
        // The tenth of a second on top lets the fades end before the next card's Clear destroys
        // her.
        yield return Wait.Seconds(fadeSeconds + 0.1f);
    }

    IEnumerator InitializeCharacterController(CharacterPart part)
    {
        var model = characterController = characterTemplate.Instantiate(characterPosition).GetComponent<BasicCharacterController>()!;
        var isLoaded = false;
        // Set before LoadViewModel, so that a load which ends at once is still noticed.
        model.OnLoadViewModelHandler = _ => isLoaded = true;
        // Head and body fall back to cloth 1 separately: a part with ClothNo 7 that has a body but
        // no head gives the id, 1 and 7.
        model.Initialize(new(CharacterModelLoadProfiles.Category.Character, [part.CharacterId, part.ExistsHead ? part.ClothNo : 1, part.ExistsBody ? part.ClothNo : 1]));
        model.LoadViewModel();
        while (!isLoaded) yield return Wait.NextFrame;
        model.Fade?.FadeIn(fadeSeconds);
        if (part.ExistsBody) yield return PlayAction(model, part);
    }

    /// <summary>What she says and does when she puts this on.</summary>
    static IEnumerator PlayAction(BasicCharacterController model, CharacterPart part)
    {
        string? reaction = null;
        // Asks for the costume's own reaction first; the last callback turns to the one for the
        // character's impression type instead.
        CharacterPartsResourcesManager.Instance.LoadChangeClothReactionJson(part.CharacterId, part.ClothNo, "body", text => reaction = text,
            () => CharacterResourcesManager.Instance.LoadChangeClothReactionJson(part.CharacterId, (int)part.ImpressionType, text => reaction = text));
        while (reaction == null) yield return Wait.NextFrame;
        var action = JsonRecords.Read<ActionCommand>(reaction)!;
        model.PlayMotion(action.motion);
        if (action.facial is { } face) model.PlayFacial(face);
        if (!action.voiceFile.IsNullOrEmpty()) model.PlayVoice(action.voiceFile, 0);
        if (!action.eyesView.IsNullOrEmpty()) model.IK!.EyesLookAt(action.eyesView);
        else model.IK!.TraceAt(Camera.Main!.Transform);
        while (AudioManager.Instance.IsPlayingVoice(model.InstanceId)) yield return Wait.NextFrame;
    }
}
