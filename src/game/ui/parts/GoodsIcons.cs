using Engine;

namespace Tessin;

/// Things that heroines wear.
public static class GoodsIcons
{
    extension(Widget on)
    {
        /// With everything that lists and slots may lay over it. Small ones show only what they are worth.
        public GoodsIconParts GoodsIcon(float size = 188)
        {
            var (k, small) = (size / 200, size < GoodsIconParts.Small);
            var root = on.Area(size, size).Named("GoodsIcon");
            var ring = root.Ring(size * 0.15f);
            root.Picture(Skins.CardBack(size)).Sized(size, size);
            var ground = root.Picture(Skins.GoodsGround(1)).Box(12 * k, 12 * k, 176 * k, 176 * k).Named("Ground");
            var picture = ground.Picture().Sized(98 * k, 98 * k).At(Anchor.Top, 0, 4 * k);
            picture.KeepsAspect = true;
            ground.Picture(Skins.Shade).Tinted(Palette.Plum.WithAlpha(0.7f)).Box(0, 84 * k, 176 * k, 92 * k);
            var frame = root.Picture(Skins.CardFrame(1, size)).At(0, 0).Named("Rarity");
            var sub = root.Surface(Palette.Mint, 12 * k).Box(100 * k, 102 * k, 90 * k, 30 * k).Named("Sub");
            sub.TakesTouches = false;
            var parts = new GoodsIconParts
            {
                Root = root, Size = size, Selected = ring, Ground = ground, Picture = picture, Rarity = frame, Parameter = root.Picture(Skins.ParameterMark(0)).Sized(52 * k, 52 * k).At(-2 * k, -2 * k),
                Level = root.Text(Look.CardLevel(size * 0.78f), "LV 1", Anchor.Left).Box(18 * k, 102 * k, 90 * k, 32 * k), Value = root.Text(Look.CardLevel(small ? 156 : size * 1.08f), "").Box(16 * k, (small ? 122 : 134) * k, 168 * k, (small ? 52 : 40) * k),
                Sub = sub, SubText = sub.Text(Look.Name.Sized(19 * k).In(Color.White)).Cover(2, 0, 2, 1), Cover = root.Cover("", size * 0.13f), Face = root.Surface(Color.White, 33 * k).Sized(66 * k, 66 * k).At(Anchor.TopRight, -10 * k, -10 * k),
                Tick = root.Tick(72 * k).At(Anchor.Center), Liking = root.Picture(Skins.Flag).Sized(104 * k, 46 * k).At(small ? Anchor.TopRight : Anchor.Top, -(small ? 22 : 12) * k, -16 * k),
            };
            parts.Wearer = parts.Face.Picture().Cover(4 * k, 4 * k, 4 * k, 4 * k);
            (parts.Wearer.Radius, parts.Face.TakesTouches) = (29 * k, false);
            parts.Liking.Icon(Icon.Heart, 38 * k).At(Anchor.Left, -12 * k, -2);
            parts.LikingText = parts.Liking.Text(Look.Number.Sized(23 * k).In(Color.White)).Cover(22 * k, 0, 2, 0);
            foreach (var overlay in (Image[])[ring, sub, parts.Cover, parts.Face, parts.Tick, parts.Liking]) overlay.SceneObject.Active = false;
            parts.Level.SceneObject.Active = !small;
            return parts;
        }
    }
}

public sealed class GoodsIconParts
{
    public required Area Root;
    public required float Size;
    public required Image Ground, Picture, Rarity, Parameter, Sub, Selected, Cover, Face, Tick, Liking;
    public required Label Level, Value, SubText;
    public Image Wearer = null!;

    /// With room for its worth alone.
    public bool IsSmall => Size < Small;
    internal const float Small = 130;
    public Label LikingText = null!;

    /// Taps go through until somebody asks for it.
    public Button Button => Ground.OwnButton<SingleIntervalButton>(givesWay: false);
}
