using Engine;

namespace Tessin;

/// <summary>All about one of the player's cards, in its element's colours.</summary>
public sealed class CharacterCardDetailsController : OverlayPopupWindow
{
    /// <summary>To be called once, when the popup has been opened.</summary>
    public void SetCharacterCard(UserCharacterCard userCharacterCard) =>
        Fill(GetComponent<Area>()!, userCharacterCard).Clicked.Add(Close);

    /// <summary>Shows the card on the popup's page; the answer closes it.</summary>
    internal static Button Fill(Area on, UserCharacterCard userCharacterCard)
    {
        var card = userCharacterCard.CharacterCard;
        var page = on.CardDetail(card.ElementType).SetState(userCharacterCard);
        CharacterCardImageController.Drive(page.Photo).SetImage(card.Id, card.ElementType, card.Character.Weapon, card.Rarity);
        CharacterCardSkillsController.Drive(page, card.ElementType).SetSkill(userCharacterCard);
        return page.Root.Button(Look.Cancel, "閉じる").Sized(400, 100).At(Anchor.Bottom, 0, 26).Named("CloseButton");
    }

    public static readonly Template Template = PopupFrames.Template<CharacterCardDetailsController>("CardDetails", (_, page) => page.Cover());
}
