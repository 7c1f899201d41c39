/*
 * Builds two pieces for showing results, a rank between branches and a heroine's photo with her
 * affection. Each builder returns a parts object, and its Show fills in what the builder left
 * open. Show may be called again: the rank is replaced, while the photo's window and picture are
 * reused.
 */
using Engine;

namespace Tessin;

/// <summary>What tells how a battle went.</summary>
public static class ResultParts
{
    extension(Widget on)
    {
        /// <summary>The rank of an event's stage between golden branches.</summary>
        public RankStampParts ClearRank(float size = 250)
        {
            var stamp = on.Area(size, size).Named("ClearRank");
            stamp.Picture(Shapes.Dot).Tinted(Color.Hex(0xFFE9A8)).Cover(-20, -20, -20, -20);
            stamp.Picture(Skins.Laurel(size)).Cover();
            // At 250 the rank's size is 100, and its place ends 15 above the foot.
            return new() { Root = stamp, Place = stamp.Area().Cover(0, 0, 0, size * 0.06f).Named("Rank"), Size = size * 0.4f };
        }

        /// <summary>A heroine's photo on its peg, with her affection below.</summary>
        public LovePhotoParts LovePhoto(float width = 216, float height = 330)
        {
            var photo = on.Picture(Skins.Photo).Sized(width, height).Named("LovePhoto");
            photo.Surface(Color.White).Cover(12, 12, 12, 12);
            var window = photo.HeroineWindow(Palette.Enemy, 5).Cover(13, 13, 13, 78);
            var love = photo.LoveGauge(width - 12);
            love.Root.At(Anchor.Bottom, 0, 8);
            var helper = photo.Text(Look.Label, "サポーター").At(Anchor.Bottom, 0, 22);
            var up = photo.Flag("LEVEL UP!").At(Anchor.BottomRight, -10, 80).Named("LevelUp");
            photo.Picture(Skins.Peg).At(Anchor.Top, 0, -28);
            // The picture must come after the window's two colour layers, because Wear finds those
            // by child index 0 and 1.
            return new() { Root = photo, Window = window, Picture = window.Picture().Named("Picture"), Love = love, Helper = helper, LevelUp = up };
        }
    }
}

public sealed class RankStampParts
{
    public required Area Root, Place;
    public required float Size;

    public void Show(string rank)
    {
        // Copied first, as destroying a child may change the list being walked.
        foreach (var old in Place.Transform.Children.ToArray()) old.SceneObject.Destroy();
        // Three letters or more shrink to fit: 100 becomes 82.
        Place.Rank(rank, rank.Length > 2 ? Size * 0.82f : Size).At(Anchor.Center);
    }
}

public sealed class LovePhotoParts
{
    public required Image Root, Picture, LevelUp;
    public required Mask Window;
    /// <summary>A helper has the word in its place.</summary>
    public required LoveParts Love;
    public required Label Helper;

    /// <summary>Her bust; it stands on the photo's lower edge.</summary>
    public void Show(Sprite bust, Color color)
    {
        Window.Wear(color);
        Picture.Sprite = bust;
        // Fits the default 216 by 330 photo: the window is 190 by 239, so the bust loses 30 at
        // each side and 46 below, and its top stays 4 under the rim.
        Picture.Sized(250, 281).At(Anchor.Bottom, 0, -46);
    }
}
