using Engine;

namespace Tessin;

/// <summary>What stands on the pages of the heroines' album.</summary>
public static class HeroineParts
{
    /// <summary>Her way from this love level to the next; full when there is none.</summary>
    public static void ShowLove(this Slider gauge, UserCharacter heroine) =>
        gauge.Show(heroine.CurrentLoveLevel.Exp, heroine.NextLoveLevel.Map(level => level.Exp).GetOrElse(0L), heroine.LoveExp);

    extension(Widget on)
    {
        /// <summary>The ground of a page about one heroine, in her colour.</summary>
        public AlbumPage AlbumPage() => on.Area().Cover().Named("Page").SceneObject.AddComponent<AlbumPage>().Make();

        /// <summary>Her name on a strip of tape, with its reading above.</summary>
        public NameParts HeroineName(float width)
        {
            var root = on.Area(width, 128).Named("Name");
            var tape = root.Tape(width, 52, Palette.Pale(Palette.Coral, 0.6f)).At(0, 66);
            return new()
            {
                Root = root, Tape = tape, Reading = root.Text(Look.Note.Sized(26).In(Palette.Ink)).Box(0, 0, width, 36),
                Name = root.Text(Look.Heading.Sized(55) with { Outline = 5, OutlineColor = Palette.Paper }).Box(8, 30, width - 16, 84),
            };
        }

        /// <summary>How fond she is of the player, on her own pages.</summary>
        public LoveParts LoveMeter(float width = 480)
        {
            var root = on.Panel(38).Sized(width, 116).Named("Love");
            root.Icon(Icon.Heart, 104).At(Anchor.Left, 12, -2);
            return new()
            {
                Root = root, Level = root.Text(Look.Number.Sized(38), "LV 1", Anchor.Left).Box(130, 10, width - 160, 48), Gauge = root.Gauge(GaugeLook.Love, width - 156, 38).At(126, 60),
                Exp = root.Text(Look.Number.Sized(25).OnDark(Palette.Plum), "").Box(126, 60, width - 156, 38),
            };
        }

        /// <summary>The same where room is scarce: the level in a heart, and the way to the next.</summary>
        public LoveParts LoveGauge(float width)
        {
            var row = on.Area(width, 64).Named("Love");
            var gauge = row.Gauge(GaugeLook.Love, width - 56, 28).At(Anchor.Right);
            var heart = row.Icon(Icon.Heart, 68).At(Anchor.Left, -4);
            return new()
            {
                Root = row, Gauge = gauge, Level = heart.Text(Look.SmallNumber.OnDark(Palette.CoralDark, 6), "1").At(Anchor.Center, 0, -3),
                Exp = gauge.Text(Look.Tiny.OnDark(Palette.Plum)).At(Anchor.Center)
            };
        }

        /// <summary>Makes her the one whom the home screen shows.</summary>
        public FavoriteParts FavoriteToggle()
        {
            var root = on.Area(150, 172).Named("Favorite");
            var button = root.Tappable().Cover().Named("FavoriteButton");
            var image = root.Icon(Icon.Rosette, 136).At(Anchor.Top, 0, 0);
            root.Text(Look.Name.Sized(28).OnDark(Palette.CoralDark), "イチオシ").At(Anchor.Bottom, 0, 0);
            return new() { Root = root, Button = button, Picture = image, Tick = root.Tick(52).At(Anchor.TopRight, 2, 72) };
        }

        /// <summary>One of the tabs at the right edge of an album's page. They lead on.</summary>
        public TabParts IndexTab(Icon icon, string words, string color)
        {
            var face = on.Picture(Skins.IndexTab(color)).Sized(238, 144).Named($"{icon}Button");
            var button = face.Pressable<SingleIntervalButton>(SEKey.SE_common001);
            button.Icon(icon, 88).At(Anchor.Top, 6, 10);
            button.Text(Look.Name.Sized(28), words).Box(30, 96, 200, 40);
            return new() { Button = button, New = button.Badge().At(-10, -12).Hidden() };
        }

        /// <summary>A team of three. Each stands before a print in her colour and may reach over to her neighbours.</summary>
        public HeroineCardParts[] HeroineTrio()
        {
            var (prints, people, labels) = (on.Area().Cover().Named("Prints"), on.Area().Cover().Named("People"), on.Area().Cover().Named("Labels"));
            return [.. Enumerable.Range(0, 3).Select(i => Card(prints, people, labels, 24 + i * pitch, i == 1 ? 30 : 0))];
        }

        /// <summary>White corners around the view.</summary>
        public Area ViewFinder()
        {
            var finder = on.Area().Cover(44, 190, 44, 420).Named("Finder");
            Anchor[] corners = [Anchor.TopLeft, Anchor.TopRight, Anchor.BottomRight, Anchor.BottomLeft];
            for (var i = 0; i < 4; i++) finder.Picture(Skins.FinderCorner).At(corners[i]).Turned(-90 * i);
            return finder;
        }

        /// <summary>The strip for what she would like. Her own words are a picture.</summary>
        public Image Wish()
        {
            var strip = on.Tape(560, 96, Palette.Coral).Turned(-2).Named("Wish");
            strip.Icon(Icon.Hand, 104).At(Anchor.Left, -20, -6).Turned(-10);
            strip.Picture().Box(90, 3, 450, 88).Named("Words");
            return strip;
        }
    }

    const float width = 340, height = 1250, pitch = 346;

    static HeroineCardParts Card(Widget prints, Widget people, Widget labels, float x, float y)
    {
        var print = prints.Photo().Box(x + 4, y + 44, width - 8, height - 90);
        var ground = print.Surface(Color.White).Cover(14, 14, 14, 14);
        ground.TakesTouches = false;
        var foot = ground.Picture(Skins.Shade).Cover();
        ground.Picture(Skins.Dots).Cover().Tinted(Color.White.WithAlpha(0.45f)).Tiled = true;
        ground.Picture(Shapes.Dot).Sized(520, 900).At(Anchor.Top, 0, 10).Tinted(Color.White.WithAlpha(0.8f));
        var tape = print.Tape(120, 44).At(Anchor.Top, 0, -20).Turned(-4);

        // Her picture is wider than the print; what is too much of it is clear.
        var (pictureWidth, pictureHeight) = (556, 1149);
        var shadow = people.Picture().Box(x + (width - pictureWidth) / 2 + 12, y + 60, pictureWidth, pictureHeight).Named("Shadow");
        var standing = people.Picture().Box(x + (width - pictureWidth) / 2, y + 48, pictureWidth, pictureHeight).Named("Standing");
        (shadow.KeepsAspect, standing.KeepsAspect) = (true, true);

        var root = labels.Area().Box(x, y, width, height).Named("Heroine");
        var button = root.Tappable().Cover().Named("Button");
        var label = root.Panel(24).Box(0, height - 214, width, 200).Named("Label");
        label.TakesTouches = false;
        var name = label.HeroineName(width - 16);
        name.Root.At(8, 10);
        var love = label.Row(8, Anchor.Center).At(Anchor.Bottom, -8, 14);
        love.Icon(Icon.Heart, 48);
        return new()
        {
            Ground = ground, Foot = foot, Tape = tape, Button = button, Shadow = shadow, Standing = standing, Name = name, Level = love.Text(Look.Number.Sized(34), "LV 1"),
            New = root.Flag("NEW").At(-4, 34), Favorite = root.Icon(Icon.Rosette, 128).At(Anchor.TopRight, -12, 18).Turned(-8),
        };
    }
}

/// <summary>Paper in a heroine's colour under white dots, a light behind her and a rug for her to stand on.</summary>
public sealed class AlbumPage : Component
{
    Image top = null!, foot = null!, rug = null!;

    /// <summary>Where she stands; hidden where a whole place is to be seen.</summary>
    public Image Rug => rug;

    internal AlbumPage Make()
    {
        var page = GetComponent<Area>()!;
        (top, foot) = (page.Surface(Color.White).Cover(), page.Picture(Skins.Shade).Cover());
        page.Picture(Skins.Dots).Cover().Tinted(Color.White.WithAlpha(0.4f)).Tiled = true;
        page.Picture(Shapes.Dot).Sized(1700, 1900).At(Anchor.Center, 0, -160).Tinted(Color.White.WithAlpha(0.75f));
        rug = page.Picture(Skins.Rug).At(Anchor.Bottom, 0, 210);
        Wear(Palette.Coral);
        return this;
    }

    public void Wear(Color color) => (top.Color, foot.Color, rug.Color) = (Palette.Pale(color, 0.62f), Palette.Pale(color, 0.3f), Palette.Pale(color, 0.72f));
}

public sealed class NameParts
{
    public required Area Root;
    public required Label Reading, Name;
    /// <summary>In her colour.</summary>
    public required Image Tape;
}

public sealed class LoveParts
{
    public required Widget Root;
    public required Label Level, Exp;
    public required Slider Gauge;
}

public sealed class FavoriteParts
{
    public required Area Root;
    public required Button Button;
    /// <summary>Grey while it is another one.</summary>
    public required Image Picture, Tick;
}

public sealed class TabParts
{
    public required Button Button;
    /// <summary>While something new waits behind it.</summary>
    public required Image New;
}

public sealed class HeroineCardParts
{
    public required Button Button;
    public required Image Ground, Foot, Tape, Shadow, Standing, New, Favorite;
    public required NameParts Name;
    public required Label Level;

    /// <summary>In her colour; those whom the player hasn't met yet are only an outline.</summary>
    public void Wear(Color color, bool owned)
    {
        if (!owned) color = Color.Hex(0xB9AAB6);
        Ground.Color = Palette.Pale(color, 0.6f);
        Foot.Color = Palette.Pale(color, 0.22f);
        Tape.Color = color.WithAlpha(0.9f);
        Name.Tape.Color = Palette.Pale(color, 0.35f);
        (Standing.Color, Shadow.Color) = (owned ? Color.White : Color.Hex(0x2E1F3D, 0.7f), Palette.Plum.WithAlpha(0.2f));
        Level.Transform.Parent!.SceneObject.Active = owned;
    }
}
