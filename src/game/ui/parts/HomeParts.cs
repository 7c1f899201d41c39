using Engine;

namespace Tessin;

/// <summary>What only the home screen shows, or what opens from there.</summary>
public static class HomeParts
{
    extension(Widget on)
    {
        /// <summary>Banners side by side, stuck to the wall as prints, with a dot for each.</summary>
        public BannerStripParts BannerStrip(float width = 640, float height = 196)
        {
            var root = on.Area(width, height + 44).Named("Banners");
            var pages = root.Pages(width + 24, height + 24).At(-12, -12);
            root.Tape(128, 44).At(width - 84, -20).Turned(-28);
            return new() { Root = root, Pages = pages, Dots = root.PageDots(pages.GetComponent<PageScrollHandler>()!).At(Anchor.Bottom, 0, 0) };
        }

        /// <summary>A page of such a strip.</summary>
        public BannerParts BannerPage(float width = 640, float height = 196)
        {
            var banner = on.Area(width + 24, height + 24).Named("Page").Banner(width, height);
            banner.Root.At(12, 12);
            return banner;
        }

        /// <summary>A round button with its name below.</summary>
        public Button HomeButton(Icon icon, string words)
        {
            var button = on.RoundButton(Look.Cancel, icon, 124);
            button.Text(Look.Name.Sized(28).OnDark(Palette.WoodDark), words).At(Anchor.Bottom, 0, -14);
            return button;
        }

        /// <summary>What a heroine says outside of stories. The tail points down to her.</summary>
        public SpeechParts Speech(float width = 600, bool tail = true)
        {
            var root = on.Panel(40).Sized(width, 168).Named("Speech");
            if (tail) root.Picture(Skins.Tail).At(Anchor.BottomRight, 96, -40);
            var plate = root.Tape(170, 50, Palette.Coral).At(28, -26).Turned(-3);
            var words = root.Text(Look.Body.Sized(34), "", Anchor.Left).Cover(40, 30, 30, 18);
            words.Overflow = Overflow.Wrap;
            return new() { Root = root, Plate = plate, Name = plate.Text(Look.Name.Sized(29).OnDark(Palette.CoralDark)).Cover(10, 0, 10, 2), Words = words };
        }

        /// <summary>At the head of the popups that give stamina back.</summary>
        public StaminaParts StaminaMeter()
        {
            var root = on.Area(720, 150).Named("Stamina");
            root.Icon(Icon.Bolt, 150).At(Anchor.Left);
            return new()
            {
                Root = root, Text = root.Text(Look.Number.Sized(62), "  0/  0", Anchor.Left).Box(176, 6, 520, 76),
                Gauge = root.Gauge(GaugeLook.Stamina, 530, 42).At(176, 92),
            };
        }

        /// <summary>Stands there only while one of the player's heroines has her birthday.</summary>
        public Button BirthdayButton()
        {
            var print = on.Photo().Sized(232, 252).Turned(-5).Named("BirthdayButton");
            var ground = print.Surface(Color.Hex(0xFFE0E6)).Cover(14, 14, 14, 14);
            ground.Picture(Skins.Dots).Cover().Tinted(Color.White.WithAlpha(0.7f)).Tiled = true;
            print.Icon(Icon.Cake, 144).At(Anchor.Center, 0, -30);
            print.Text(Look.Name.Sized(30).In(Palette.CoralDark), "お誕生日！").At(Anchor.Bottom, 0, 22);
            print.Tape(108, 44, Palette.Honey.WithAlpha(0.92f)).At(62, -22).Turned(6);
            return print.Pressable<SingleIntervalButton>(SEKey.SE_common001);
        }
    }
}

public sealed class BannerStripParts
{
    public required Area Root;
    public required PageScrollRect Pages;
    public required PageScrollRectIndex Dots;
}

public sealed class SpeechParts
{
    public required Image Root, Plate;
    public required Label Name, Words;
}

public sealed class StaminaParts
{
    public required Area Root;
    public required Label Text;
    /// <summary>Fills up while the number counts.</summary>
    public required Slider Gauge;
}
