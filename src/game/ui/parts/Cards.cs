/*
 * Builds cards in two sizes of detail: small icons for lists and slots, and prints for drawn
 * cards, along with the star row and title that other screens share. CardIcon assembles its icon
 * from CardPieces, whose methods each add a widget to the same root, so the order of calls decides
 * what covers what. Badges get a controller component that is handed its sprites at once and
 * receives the card's values later. Builders return parts objects, through which callers fill in
 * pictures, texts and states.
 */
using Engine;

namespace Tessin;

/// <summary>Cards as small pictures and as prints.</summary>
public static class Cards
{
    extension(Widget on)
    {
        /// <summary>A card as a small picture, with everything that lists and slots may lay over it.</summary>
        public CardIconParts CardIcon(float size = 188)
        {
            var root = on.Area(size, size).Named("CardIcon");
            var pieces = new CardPieces(root, size);
            // Initializers run in the order written, and that order is the layering: the ring lies
            // under the face, the badges over it, and the cover over the badges. Member and Bonus
            // come last and stay visible above the cover.
            return new()
            {
                Root = root, Selected = pieces.Ring().Hidden(), Picture = pieces.Face().Picture, Rarity = pieces.Rarity(), Element = pieces.Element(),
                Weapon = pieces.Weapon(), Level = pieces.Level(), Steps = pieces.Steps(),
                Cover = pieces.Cover().Hidden(), Member = pieces.Member().Hidden(), Bonus = pieces.Bonus().Hidden(),
            };
        }

        /// <summary>A card's rarity.</summary>
        public CharacterCardRarityController Stars(int rarity, float size = 31)
        {
            // The spacing is negative, so neighbouring stars overlap a little: by 1.86 at size 31.
            var row = on.Put<RowLayout>("Stars");
            (row.Rect.Fit, row.Spacing) = (FitTo.Both, -size * 0.06f);
            var stars = row.SceneObject.AddComponent<CharacterCardRarityController>();
            // Five are made whatever the rarity, so the same row can be set to another one later.
            // The list has to be in place before SetRarityIcon is called.
            stars.rarityImageList = [.. Enumerable.Range(0, 5).Select(_ => row.Icon(Icon.Star, size))];
            stars.SetRarityIcon(rarity);
            return stars;
        }

        /// <summary>A card's title, which doesn't tell whose card it is, and her name.</summary>
        public CardTitleParts CardTitle(TextStyle style)
        {
            // The gap grows with the lettering: style size 46 gives 18.4. The title is empty until
            // Show is called.
            var row = on.Row(style.Size * 0.4f).Named("CardTitle");
            return new(row, row.Text(style, ""), row.NameTape(style.Size));
        }

        /// <summary>A print of a drawn card, laid on the table.</summary>
        public CardPrintParts CardPrint(float width)
        {
            // Plain numbers below are measures of a print 236 wide, and k scales them. The height
            // is worked out twice because height has no value yet while this tuple is being built.
            var (print, height, k) = (on.Picture(Skins.CardBack(width)).Sized(width, width * 1.34f).Named("Print"), width * 1.34f, width / 236);
            var picture = print.Picture().Box(10 * k, 10 * k, width - 20 * k, height - 66 * k).Named("Picture");
            (picture.Radius, picture.KeepsAspect, picture.Covers) = (8 * k, true, true);
            // Covers exactly the picture's box and leaves the paper's lower edge with stars and
            // name free. It isn't hidden here, so the caller decides whether it shows.
            var converted = print.Surface(Palette.Cover, 8 * k).Box(10 * k, 10 * k, width - 20 * k, height - 66 * k).Named("Converted");
            // Lets touches through to the print below.
            converted.TakesTouches = false;
            return new()
            {
                Root = print, Picture = picture, Stars = print.Stars(4, size: 40 * k).At(Anchor.Bottom, 0, 10 * k), New = print.Flag("NEW").At(Anchor.TopLeft, -8, -10),
                Converted = converted, Item = converted.Reward(112 * k),
                Heroine = print.NameTape(27 * k).At(Anchor.Bottom, 0, 46 * k),
            };
        }
    }

    /// <summary>The button of a small picture, made when it is first asked for: until then touches go through.</summary>
    internal static Button OwnButton(this Image face) => face.OwnButton<Button>();
    /// <summary>
    /// A button that is already there is returned as it is, so T and givesWay count only on the
    /// call that makes it. The result is typed Button because the existing one needn't be a T.
    /// </summary>
    internal static Button OwnButton<T>(this Image face, bool givesWay = true) where T : Button, new() =>
        face.GetComponent<Button>() ?? face.Pressable<T>(SEKey.SE_common003, givesWay);
}

/// <summary>What small pictures of cards are made of. Each call makes one part, on top of what is there.</summary>
public sealed class CardPieces(Widget icon, float size)
{
    /// <summary>
    /// Enum.GetValues sorts by value, and both Weapon and Bonus build their sprites in this order,
    /// so sprite i belongs to the i-th category.
    /// </summary>
    static readonly Weapons.Category[] weapons = Enum.GetValues<Weapons.Category>();

    /// <summary>Measures are those of an icon 200 wide.</summary>
    readonly float k = size / 200;

    /// <summary>The card's paper with its picture. Taps go through until somebody makes a button of it.</summary>
    public (Image Paper, Image Picture) Face()
    {
        var paper = icon.Picture(Skins.CardBack(size)).Sized(size, size).Named("Face");
        // Leaves a paper edge of 13 on each side: 13 + 174 + 13 = 200.
        var picture = paper.Picture().Box(13 * k, 13 * k, 174 * k, 174 * k).Named("Picture");
        picture.Radius = 14 * k;
        // Darkens the picture's foot, 110 + 64 = 174, so that the level and the steps stay
        // readable on it.
        picture.Picture(Skins.Shade).Tinted(Palette.Plum.WithAlpha(0.75f)).Box(0, 110 * k, 174 * k, 64 * k);
        return (paper, picture);
    }

    /// <summary>
    /// The frame spans the whole icon, so it passes size unscaled. Sprites run from one star to
    /// five, which puts the one-star frame at index 0.
    /// </summary>
    public RarityInfoController Rarity()
    {
        var (image, badge) = Badge<RarityInfoController>(0, 0, size);
        (badge.rarityImage, badge.raritySprites) = (image, [.. Enumerable.Range(1, 5).Select(stars => Skins.CardFrame(stars, size))]);
        return badge;
    }

    /// <summary>
    /// The sprites follow the order of Elements.All, so a change there changes which index means
    /// which element.
    /// </summary>
    public ElementInfoController Element()
    {
        var (image, badge) = Badge<ElementInfoController>(-2, -2, 56 * k);
        (badge.elementImage, badge.elementSprites) = (image, [.. Elements.All.Select(element => Art.Get(element, 56 * k)!)]);
        return badge;
    }

    /// <summary>
    /// Ends flush with the icon's right edge: 146 + 54 = 200.
    /// </summary>
    public WeaponInfoController Weapon()
    {
        var (image, badge) = Badge<WeaponInfoController>(146, -2, 54 * k);
        (badge.weaponImage, badge.weaponSprites) = (image, [.. weapons.Select(weapon => Art.Get(weapon, 54 * k))]);
        return badge;
    }

    /// <summary>
    /// The controller sits on the text's own object and holds two styles of the same size, one for
    /// ordinary levels and one for the maximum.
    /// </summary>
    public LevelInfoController Level()
    {
        var text = icon.Text(Look.CardLevel(size), "LV1").At(17 * k, 138 * k).Named("Level");
        var badge = text.SceneObject.AddComponent<LevelInfoController>();
        (badge.levelText, badge.normalNumFont, badge.maxNumFont) = (text, Look.CardLevel(size), Look.CardLevel(size, true));
        return badge;
    }

    /// <summary>
    /// Four diamonds, 16 wide and 17 apart, fill 3 × 17 + 16 = 67, the width of the area. Its right
    /// edge, 120 + 67 = 187, meets that of the picture.
    /// </summary>
    public AwakeningStepInfoController Steps()
    {
        var row = icon.Area(67 * k, 16 * k).At(120 * k, 156 * k).Named("Steps");
        var badge = row.SceneObject.AddComponent<AwakeningStepInfoController>();
        (badge.onSprite, badge.offSprite) = (Skins.Diamond(true, 16 * k), Skins.Diamond(false, 16 * k));
        // Reads offSprite from the badge, so the sprites must be assigned first. All four begin
        // unlit.
        badge.awakeningImage = [.. Enumerable.Range(0, 4).Select(i => row.Picture(badge.offSprite).At(i * 17 * k, 0))];
        return badge;
    }

    public Image Ring() => icon.Ring(size * 0.15f);

    /// <summary>For cards that can't be chosen; its text tells why.</summary>
    public Image Cover()
    {
        var cover = icon.Cover("", size * 0.13f);
        cover.Text(Look.Heading.Sized(size * 0.17f).OnDark(Palette.Plum, 6)).Cover(4, 0, 4, 0);
        return cover;
    }

    /// <summary>
    /// Stands out over the top edge. Its offset scales with the icon, but the sprite is fetched
    /// without a size.
    /// </summary>
    public Image Member() => icon.Picture(Skins.MemberMark(true)).At(Anchor.Top, 0, -16 * k).Named("Member");

    /// <summary>
    /// Reaches past the icon's lower right corner, to 212 across and 208 down on an icon of 200, so
    /// tight neighbours may touch it.
    /// </summary>
    public RevisionBlowInfoController Bonus()
    {
        var (image, badge) = Badge<RevisionBlowInfoController>(144, 140, 68 * k);
        (badge.revisionWeaponIcon, badge.revisionWeaponIcons) = (image, [.. weapons.Select(weapon => Skins.WeaponMark(weapon, 68 * k))]);
        return badge;
    }

    (Image, T) Badge<T>(float x, float y, float side) where T : InfoController, new()
    {
        // Only x and y are scaled here; side must arrive already scaled. The widget's name is the
        // type's name without its last 14 letters, so RarityInfoController gives "Rarity", and T
        // has to end in InfoController for that to work.
        var image = icon.Picture().Box(x * k, y * k, side, side).Named(typeof(T).Name[..^"InfoController".Length]);
        return (image, image.SceneObject.AddComponent<T>());
    }
}

public sealed class CardIconParts
{
    public required Area Root;
    /// <summary>
    /// Selected, Cover and Member start hidden, as does Bonus. Picture is the inner image; the
    /// paper around it is its parent.
    /// </summary>
    public required Image Picture, Selected, Cover, Member;
    public required RarityInfoController Rarity;
    public required ElementInfoController Element;
    public required WeaponInfoController Weapon;
    public required LevelInfoController Level;
    public required AwakeningStepInfoController Steps;
    public required RevisionBlowInfoController Bonus;
}

public sealed record CardTitleParts(RowLayout Root, Label Title, Image Heroine)
{
    /// <summary>
    /// Fills both halves together, the card's own name and the name of its character, so that they
    /// can't belong to different cards.
    /// </summary>
    public void Show(CharacterCard card)
    {
        Title.Text = card.Name;
        Heroine.ShowName(card.Character);
    }
}

public sealed class CardPrintParts
{
    public required Image Root, Picture, New, Converted, Heroine;
    /// <summary>
    /// Made with four stars by CardPrint, so the drawn card's rarity still has to be set.
    /// </summary>
    public required CharacterCardRarityController Stars;
    /// <summary>What a card became that the player already had.</summary>
    public required RewardParts Item;
}
