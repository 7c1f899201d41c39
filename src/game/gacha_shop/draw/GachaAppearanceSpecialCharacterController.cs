using System.Collections;
using Engine;

namespace Tessin;

/// The heroine of a praised card in its clothes: she comes, shows herself, says her word and makes room for the next.
public sealed class GachaAppearanceSpecialCharacterController : VeskaBehaviour
{
    const float staySeconds = 4, fadeSeconds = 1;

    internal FeaturedParts info = null!;
    /// The card's own picture, behind her.
    internal Image cardImage = null!;
    internal Transform characterPosition = null!;
    internal Template characterTemplate = null!;

    long shown;
    FrameTask? showing;
    BasicCharacterController? heroine;

    /// Nobody is praised.
    public void Clear()
    {
        showing?.Stop();
        DestroyChilds(characterPosition);
        (heroine, shown) = (null, 0);
        info.Root.SceneObject.Active = cardImage.Enabled = false;
    }

    public void StartAnimation(GachaCharacterCardInfo praised, Action finished)
    {
        Clear();
        shown = praised.characterCardId;
        var card = ApplicationComponentManager.Get<CharacterCards>().FindById(praised.characterCardId).GetOrException();
        (info.Element.Sprite, info.Weapon.Sprite, info.Name.Text) = (Art.Get(card.ElementType, 84), Art.Get(card.Character.Weapon.CategoryEnum, 54), $"{card.Name} {card.Character.FirstName}");
        info.Stars.SetRarityIcon(card.Rarity);
        CharacterCardResourcesManager.Instance.LoadCardImageAlphaSprite(card.Id, picture =>
        {
            if (IsDestroyed || shown != card.Id) return;
            (cardImage.Sprite, cardImage.Enabled) = (picture, true);
            cardImage.CrossFadeAlpha(0, 0);
            cardImage.CrossFadeAlpha(1, fadeSeconds);
        });
        Motion.Reveal(info.Root);
        showing = StartTask(Showing(card, finished));
    }

    IEnumerator Showing(CharacterCard card, Action finished)
    {
        var part = ApplicationComponentManager.Get<CharacterParts>().FindByCharacterIdAndClothNo(card.CharacterId, card.ClothNo);
        // Without a costume there is nobody to wait for.
        if (part.IsDefined) yield return Present(part.Get());
        yield return Wait.Seconds(staySeconds);
        while (heroine != null && AudioManager.Instance.IsPlayingVoice(heroine.InstanceId)) yield return Wait.NextFrame;
        cardImage.CrossFadeAlpha(0, fadeSeconds);
        heroine?.Fade?.FadeOut(fadeSeconds);
        Motion.Vanish(info.Root);
        yield return Wait.Seconds(fadeSeconds);
        finished();
    }

    IEnumerator Present(CharacterPart part)
    {
        var model = heroine = characterTemplate.Instantiate(characterPosition).GetComponent<BasicCharacterController>()!;
        var isLoaded = false;
        model.OnLoadViewModelHandler = _ => isLoaded = true;
        model.Initialize(new(CharacterModelLoadProfiles.Category.Character, [part.CharacterId, part.ExistsHead ? part.ClothNo : 1, part.ExistsBody ? part.ClothNo : 1]));
        model.LoadViewModel();
        while (!isLoaded) yield return Wait.NextFrame;
        model.Fade?.FadeIn(fadeSeconds);
        if (!part.ExistsBody) yield break;
        string? reaction = null;
        CharacterPartsResourcesManager.Instance.LoadChangeClothReactionJson(part.CharacterId, part.ClothNo, "body", text => reaction = text,
            () => CharacterResourcesManager.Instance.LoadChangeClothReactionJson(part.CharacterId, (int)part.ImpressionType, text => reaction = text));
        while (reaction == null) yield return Wait.NextFrame;
        var action = JsonRecords.Read<ActionCommand>(reaction)!;
        model.PlayMotion(action.motion);
        if (action.facial is { } face) model.PlayFacial(face);
        if (!action.voiceFile.IsNullOrEmpty()) model.PlayVoice(action.voiceFile, 0);
        if (!action.eyesView.IsNullOrEmpty()) model.IK!.EyesLookAt(action.eyesView);
        else model.IK!.TraceAt(Camera.Main!.Transform);
    }
}
