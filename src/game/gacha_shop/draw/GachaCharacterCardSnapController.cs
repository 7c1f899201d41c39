using Engine;

namespace Tessin;

/// All about a card that can be drawn, as it would come.
public sealed class GachaCharacterCardSnapController : OverlayPopupWindow
{
    public void SetSnapData(GachaCharacterCardInfo praised) =>
        CharacterCardDetailsController.Fill(GetComponent<Area>()!, praised.ToCard()).Clicked.Add(Close);

    public static readonly Template Template = PopupFrames.Template<GachaCharacterCardSnapController>("GachaCardSnap", (popup, page) =>
    {
        page.Cover();
    });
}
