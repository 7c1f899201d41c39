using Engine;

namespace Tessin;

/// <summary>All about a card that can be drawn, as it would come.</summary>
public sealed class GachaCharacterCardSnapController : OverlayPopupWindow
{
    /// <summary>What isn't a button on the page closes it too.</summary>
    public void SetSnapData(GachaCharacterCardInfo praised)
    {
        var ground = GetComponent<Area>()!.Tappable().Cover().Sound(SEKey.SE_common002).Named("Ground");
        ground.Clicked.Add(Close);
        CharacterCardDetailsController.Fill(ground.Area().Cover(), praised.ToCard()).Clicked.Add(Close);
    }

    public static readonly Template Template = PopupFrames.Template<GachaCharacterCardSnapController>("GachaCardSnap", (_, page) => page.Cover());
}
