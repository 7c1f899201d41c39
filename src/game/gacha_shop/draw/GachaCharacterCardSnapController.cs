using Engine;

namespace Tessin;

/// All about a card that can be drawn, as it would come.
public sealed class GachaCharacterCardSnapController : OverlayPopupWindow
{
    public void SetSnapData(GachaCharacterCardInfo praised)
    {
        var card = new UserCharacterCard { CharacterCardId = praised.characterCardId, Level = praised.setting.level, EvolutionStep = praised.setting.evolutionStep, AwakeningStep = praised.setting.awakeningStep, SkillLevel1 = 1, SkillLevel2 = 1, SkillLevel3 = 1 };
        card.Exp = card.CurrentLevel.Exp;
        CharacterCardDetailsController.Fill(GetComponent<Area>()!, card).Clicked.Add(Close);
    }

    public static readonly Template Template = PopupFrames.Template<GachaCharacterCardSnapController>("GachaCardSnap", (popup, page) =>
    {
        page.Cover();
    });
}
