using Engine;

namespace Tessin;

/// Cards as small pictures and as prints.
public static class Cards
{
    extension(Widget on)
    {
        /// A card as a small picture, with everything that lists and slots may lay over it.
        public CardIconParts CardIcon(float size = 188)
        {
            var k = size / 200;
            var root = on.Area(size, size).Named("CardIcon");
            var ring = root.Ring(size * 0.15f);
            root.Picture(Skins.CardBack(size)).Sized(size, size);
            var picture = root.Picture().Box(13 * k, 13 * k, 174 * k, 174 * k).Named("Picture");
            picture.Radius = 14 * k;
            picture.Picture(Skins.Shade).Tinted(Palette.Plum.WithAlpha(0.75f)).Box(0, 110 * k, 174 * k, 64 * k);
            var parts = new CardIconParts
            {
                Root = root, Size = size, Selected = ring, Picture = picture, Rarity = root.Picture(Skins.CardFrame(1, size)).At(0, 0).Named("Rarity"),
                Element = root.Icon(Elements.Type.Fire, size * 0.28f).At(-2 * k, -2 * k), Weapon = root.Icon(Weapons.Category.Sword, size * 0.27f).At(size * 0.73f, -2 * k),
                Level = root.Text(Look.CardLevel(size), "LV1").At(size * 0.085f, size * 0.69f).Named("Level"),
                Steps = [.. Enumerable.Range(0, 4).Select(i => root.Picture(Skins.Diamond(false, size * 0.08f)).At(size * (0.6f + i * 0.085f), size * 0.78f))],
                Cover = root.Cover("", size * 0.13f), Member = root.Picture(Skins.MemberMark(true)).At(Anchor.Top, 0, -size * 0.08f).Named("Member"),
                Bonus = root.Picture(Skins.WeaponMark(Weapons.Category.Sword, size * 0.34f)).At(Anchor.BottomRight, -size * 0.06f, -size * 0.04f).Named("Bonus"),
            };
            parts.CoverText = parts.Cover.Text(Look.Heading.Sized(size * 0.17f).OnDark(Palette.Plum, 6)).Cover(4, 0, 4, 0);
            foreach (var overlay in (Image[])[ring, parts.Cover, parts.Member, parts.Bonus]) overlay.SceneObject.Active = false;
            return parts;
        }

        /// A print of a drawn card, laid on the table.
        public CardPrintParts CardPrint(float width = 232)
        {
            var print = on.Picture(Skins.CardBack(width)).Sized(width, width * 1.34f).Named("Print");
            var picture = print.Picture().Box(10, 10, width - 20, width * 1.34f - 66).Named("Picture");
            (picture.Radius, picture.KeepsAspect, picture.Covers) = (8, true, true);
            var converted = print.Surface(Palette.Cover, 8).Box(10, 10, width - 20, width * 1.34f - 66).Named("Converted");
            converted.TakesTouches = false;
            return new() { Root = print, Picture = picture, Stars = print.Stars(4, size: 40).At(Anchor.Bottom, 0, 10), New = print.Flag("NEW").At(Anchor.TopLeft, -8, -10), Converted = converted, Item = converted.Reward(112) };
        }
    }

    /// The button of a small picture, made when it is first asked for: until then touches go through.
    internal static Button OwnButton(this Image face, bool givesWay = true) => face.GetComponent<Button>() ?? face.Pressable<Button>(SEKey.SE_common003, givesWay);
}

public sealed class CardIconParts
{
    public required Area Root;
    public required float Size;
    public required Image Picture, Rarity, Element, Weapon, Selected, Cover, Member, Bonus;
    public required Image[] Steps;
    public required Label Level;
    public Label CoverText = null!;

    /// Taps go through until somebody asks for it.
    public Button Button => Picture.OwnButton(givesWay: false);

    /// Cards that can't be awakened have no steps.
    public CardIconParts Show(int rarity, Elements.Type element, Weapons.Category weapon, int level, bool isMax = false, int? steps = null)
    {
        (Rarity.Sprite, Element.Sprite, Weapon.Sprite) = (Skins.CardFrame(rarity, Size), Art.Get(element, Size * 0.28f), Art.Get(weapon, Size * 0.27f));
        (Level.Text, Level.Style) = ($"LV{level}", Look.CardLevel(Size, isMax));
        for (var i = 0; i < Steps.Length; i++) (Steps[i].Enabled, Steps[i].Sprite) = (steps != null, Skins.Diamond(i < steps, Size * 0.08f));
        return this;
    }

    public CardIconParts Covered(string words)
    {
        (Cover.SceneObject.Active, CoverText.Text) = (true, words);
        return this;
    }
}

public sealed class CardPrintParts
{
    public required Image Root, Picture, New, Converted;
    public required StarRow Stars;
    /// What a card became that the player already had.
    public required RewardParts Item;

    public void Show(Sprite picture, int rarity, Sprite? item = null, string count = "")
    {
        (Picture.Sprite, New.SceneObject.Active, Converted.SceneObject.Active) = (picture, item == null, item != null);
        Stars.Set(rarity);
        Item.Set(item, count).Root.At(Anchor.Center);
    }
}
