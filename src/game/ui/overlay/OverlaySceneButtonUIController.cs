/*
 * Draws a button of the footer in two states and carries a badge for news. Build makes the parts
 * and stores what SetSprite needs to lay them out again at each change of state, while the badge
 * is switched apart from that.
 */
using Engine;

namespace Tessin;

/// <summary>A button on the counter. The one of the present screen is coral and taller.</summary>
public sealed class OverlaySceneButtonUIController : VeskaBehaviour
{
    internal Image buttonImage = null!;
    /// <summary>On the corner, while there is something new.</summary>
    internal Image noticeIcon = null!;

    Image icon = null!;
    Label words = null!;
    Icon picture;
    float x;

    public Button Button { get; private set; } = null!;

    public void SetSprite(bool active)
    {
        buttonImage.Sprite = Skins.FooterButton(active);
        // 1724 + 186 and 1754 + 156 both make 1910: the lower edge stays where it is and the
        // active button grows upwards by 30.
        buttonImage.Box(x, active ? 1724 : 1754, 140, active ? 186 : 156);
        icon.Sprite = Art.Get(picture, active ? 106 : 84);
        icon.SetNativeSize();
        icon.At(Anchor.Top, 0, active ? 14 : 12);
        words.Style = active ? Look.Name.Sized(30).OnDark(Palette.CoralDark) : Look.Name.Sized(27).In(Color.Hex(0x5A4150));
        words.At(Anchor.Bottom, 0, active ? 28 : 22);
    }

    public void SetNoticeIconActive(bool active)
    {
        // Without this, setting the same state again would repeat the pop of a badge that is
        // already shown.
        if (noticeIcon.SceneObject.Active == active) return;
        noticeIcon.SceneObject.Active = active;
        if (active) Motion.Pop(noticeIcon);
    }

    internal static OverlaySceneButtonUIController Build(Widget on, Icon picture, string text, float x)
    {
        var face = on.Picture().Named($"{picture}Button");
        var place = face.SceneObject.AddComponent<OverlaySceneButtonUIController>();
        place.buttonImage = face;
        place.picture = picture;
        place.x = x;
        place.Button = face.Pressable<SingleIntervalButton>(SEKey.SE_common001);
        (place.icon, place.words) = (face.Picture(), face.Text(Look.Name, text));
        // Uses the face, the picture, x, the icon and the words, so it has to come after all of
        // these are assigned.
        place.SetSprite(false);
        place.noticeIcon = face.Badge().Hidden();
        return place;
    }
}
