using Engine;

namespace Tessin;

/// The parts of a card's icon and of other small pictures in frames. Each stands where it belongs on an icon of any size.
public static class Cards
{
    extension(Widget on)
    {
        /// White paper under a card's picture, with its shadow.
        public Image CardBack(float size) => on.Picture(Skins.CardBack(size)).Sized(size, size).Named("Back");

        /// The card's own picture, with a shade over its lower third.
        public Image CardPicture(float size, Sprite? picture = null)
        {
            var k = size / 200;
            var image = on.Picture(picture).Box(13 * k, 13 * k, 174 * k, 174 * k).Named("Picture");
            image.Radius = 14 * k;
            image.Picture(Skins.Shade).Tinted(Palette.Plum.WithAlpha(0.75f)).Box(0, 110 * k, 174 * k, 64 * k);
            return image;
        }

        /// Frame and stars for 1 to 5 stars.
        public Image CardFrame(int rarity, float size) => on.Picture(Skins.CardFrame(rarity, size)).At(0, 0).Named("Rarity");

        public Image CardElement(Elements.Type element, float size) => on.Icon(element, size * 0.28f).At(-2 * size / 200, -2 * size / 200);

        public Image CardWeapon(Weapons.Category weapon, float size) => on.Icon(weapon, size * 0.27f).At(size * 0.73f, -2 * size / 200);

        public Label CardLevel(string text, float size) => on.Text(Look.CardLevel(size), text).At(size * 0.085f, size * 0.69f).Named("Level");

        /// Four steps of awakening.
        public Image[] CardSteps(int lit, float size) =>
            [.. Enumerable.Range(0, 4).Select(i => on.Picture(Skins.Diamond(i < lit, size * 0.08f)).At(size * (0.6f + i * 0.085f), size * 0.78f))];

        /// Something that can be had, with its amount in the corner.
        public RewardParts Reward(float size = 120)
        {
            var cell = on.Picture(Skins.Reward(size)).Named("Reward");
            return new()
            {
                Cell = cell, Picture = cell.Picture().Sized(size * 0.64f, size * 0.64f).At(Anchor.Center, 0, -size * 0.04f),
                Count = cell.Text(Look.Number.Sized(size * 0.23f).OnDark(Palette.WoodDark), "").At(Anchor.BottomRight, size * 0.06f, size * 0.03f),
            };
        }

        /// The cream plate on which skills' pictures lie.
        public Image SkillPlate(float size) => on.Picture(Skins.SkillPlate(size)).Named("SkillPlate");
    }
}

public sealed class RewardParts
{
    public required Image Cell, Picture;
    public required Label Count;

    public RewardParts Set(Sprite? picture, string count = "")
    {
        (Picture.Sprite, Picture.KeepsAspect, Count.Text) = (picture, true, count);
        return this;
    }
}
