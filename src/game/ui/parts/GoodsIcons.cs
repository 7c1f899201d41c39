/*
 * Builds the icon of a wearable thing at any size from one layout drawn for 200 units. GoodsIcon
 * creates all layers at once, switches the optional ones off and returns their references in
 * GoodsIconParts, through which callers fill in pictures and texts and switch layers on. Below the
 * limit in GoodsIconParts the level is off and the value gets more room.
 */
using Engine;

namespace Tessin;

/// <summary>Things that heroines wear.</summary>
public static class GoodsIcons
{
    extension(Widget on)
    {
        /// <summary>With everything that lists and slots may lay over it. Small ones show only what they are worth.</summary>
        public GoodsIconParts GoodsIcon(float size = 188)
        {
            // All measures below are for a size of 200 and scaled by k: at the default 188, k is
            // 0.94 and a margin of 12 becomes 11.28.
            var (k, small) = (size / 200, size < GoodsIconParts.Small);
            var root = on.Area(size, size).Named("GoodsIcon");
            var ring = root.Ring(size * 0.15f);
            root.Picture(Skins.CardBack(size)).Sized(size, size);
            var ground = root.Picture(Skins.GoodsGround(1)).Box(12 * k, 12 * k, 176 * k, 176 * k).Named("Ground");
            var picture = ground.Picture().Sized(98 * k, 98 * k).At(Anchor.Top, 0, 4 * k);
            picture.KeepsAspect = true;
            ground.Picture(Skins.Shade).Tinted(Palette.Plum.WithAlpha(0.7f)).Box(0, 84 * k, 176 * k, 92 * k);
            var frame = root.Picture(Skins.CardFrame(1, size)).At(0, 0).Named("Rarity");
            var sub = root.Surface(Palette.MintDark, 12 * k).Box(94 * k, 99 * k, 98 * k, 34 * k).Named("Sub");
            sub.TakesTouches = false;
            var parameter = root.Picture(Skins.ParameterMark(0)).Sized(52 * k, 52 * k).At(-2 * k, -2 * k);
            var level = root.Text(Look.CardLevel(size * 0.78f), "LV 1", Anchor.Left).Box(15 * k, 102 * k, 78 * k, 32 * k);
            // Setting the level's text on a small icon doesn't bring it back; the object itself is
            // off.
            level.SceneObject.Active = !small;
            // Both variants end at 174 of 200 (122 + 52 and 134 + 40), so the small one grows
            // upwards into the level's place.
            var value = root.Text(Look.CardLevel(small ? 156 : size * 1.08f), "").Box(16 * k, (small ? 122 : 134) * k, 168 * k, (small ? 52 : 40) * k);
            var cover = root.Cover("", size * 0.13f);
            // The radius is half the side, which makes a circle; the wearer's picture lies 4
            // inside it, 58 wide with radius 29, and leaves a white rim.
            var face = root.Surface(Color.White, 33 * k).Sized(66 * k, 66 * k).At(Anchor.TopRight, -10 * k, -10 * k);
            var wearer = face.Picture().Cover(4 * k, 4 * k, 4 * k, 4 * k);
            (wearer.Radius, face.TakesTouches) = (29 * k, false);
            var tick = root.Tick(72 * k).At(Anchor.Center);
            // On larger icons the flag spans 36 to 140 of 200 and so ends just before the face,
            // which starts at 144.
            var liking = root.Picture(Skins.Flag).Sized(104 * k, 46 * k).At(small ? Anchor.TopRight : Anchor.Top, -(small ? 22 : 12) * k, -16 * k);
            liking.Icon(Icon.Heart, 38 * k).At(Anchor.Left, -12 * k, -2);
            // The texts made below for sub and liking are their children and appear with them.
            foreach (var overlay in (Image[])[ring, sub, cover, face, tick, liking]) overlay.SceneObject.Active = false;
            return new()
            {
                Size = size, IconImage = picture, RarityFrameImage = frame, RarityBgImage = ground, MainParameterTypeImage = parameter, Level = level, MainParameterValue = value,
                SubParameterObject = sub.SceneObject, SubParameterLabel = sub.Text(Look.Name.Sized(22 * k).In(Color.White)).Cover(2, 0, 2, 1), Cover = cover,
                CheckObject = tick.SceneObject, SelectedFrameObject = ring.SceneObject,
                FaceObject = face.SceneObject, CharacterFaceIconImage = wearer, RevisionObject = liking.SceneObject,
                RevisionText = liking.Text(Look.Number.Sized(23 * k).OnDark(Palette.CoralDark)).Cover(22 * k, 0, 2, 0),
            };
        }
    }
}

public sealed class GoodsIconParts
{
    /// <summary>
    /// The layout is fixed when the icon is built; a later change here would alter IsSmall but not
    /// the look.
    /// </summary>
    public required float Size;
    public required Image IconImage, RarityFrameImage, RarityBgImage, MainParameterTypeImage, Cover, CharacterFaceIconImage;
    public required Label Level, MainParameterValue, SubParameterLabel, RevisionText;
    public required SceneObject SubParameterObject, SelectedFrameObject, CheckObject, FaceObject, RevisionObject;

    /// <summary>With room for its worth alone.</summary>
    public bool IsSmall => Size < Small;
    /// <summary>
    /// Exclusive: 130 itself still gets the full layout. The builder and IsSmall both compare with
    /// this number and must go on agreeing.
    /// </summary>
    internal const float Small = 130;

    /// <summary>Taps go through until somebody asks for it.</summary>
    public Button Button => RarityBgImage.OwnButton<SingleIntervalButton>(givesWay: false);
}
