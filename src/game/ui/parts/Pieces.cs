using Engine;

namespace Tessin;

/// <summary>Small pieces of paper, tape and ribbon that many screens share.</summary>
public static class Pieces
{
    extension(Widget on)
    {
        /// <summary>A picture in a white rim, like a print.</summary>
        public Image Photo(Sprite? picture = null)
        {
            var photo = on.Picture(Skins.Photo).Named("Photo");
            var inside = photo.Picture(picture).Cover(14, 14, 14, 14).Named("Picture");
            (inside.KeepsAspect, inside.Covers) = (true, true);
            return photo;
        }

        /// <summary>A wide picture that tells of something and may lead there.</summary>
        public BannerParts Banner(float width, float height, Sprite? picture = null)
        {
            var print = on.Picture(Skins.Print).Sized(width, height).Named("Banner");
            var inside = print.Picture(picture).Cover(8, 8, 8, 8).Named("Picture");
            (inside.Radius, inside.KeepsAspect, inside.Covers) = (16, true, true);
            return new() { Root = print, Picture = inside };
        }

        /// <summary>Somebody's picture on her own colour. Of a bust it shows the face and shoulders.</summary>
        public Image Portrait(Sprite? picture, Color color, float width, float height, float zoom = 1.5f)
        {
            var photo = on.Surface(Color.White, 22).Sized(width, height).Named("Portrait");
            photo.TakesTouches = false;
            var window = photo.HeroineWindow(color, 15).Cover(8, 8, 8, 8);
            // Her face lies in the upper third of her picture.
            var size = Math.Max(width, height) * zoom;
            var image = window.Picture(picture).Sized(size, size * 1.125f).At(Anchor.Top, 0, height * 0.46f - size * 0.375f).Named("Picture");
            // Until she comes, only her colour is there.
            (image.KeepsAspect, image.Covers, image.Enabled) = (true, true, picture != null);
            return photo;
        }

        /// <summary>A heroine's colour, darker towards the foot; what is put on it is cut off at its edges.</summary>
        public Mask HeroineWindow(Color color, float radius)
        {
            var window = on.Put<Mask>("Window");
            window.Radius = radius;
            window.Surface(default).Cover().TakesTouches = false;
            window.Picture(Skins.Shade).Cover();
            return window.Wear(color);
        }

        /// <summary>Holds photos on a page, or lies under words.</summary>
        public Image Tape(float width = 200, float height = 60, Color? color = null) =>
            on.Picture(Skins.Tape).Sized(width, height).Tinted(color ?? Palette.Coral.WithAlpha(0.92f)).Named("Tape");

        /// <summary>A headline to be proud of, on a folded ribbon.</summary>
        public Image Ribbon(Tone tone, string words, float width, float height, float size)
        {
            var ribbon = on.Picture(Skins.Ribbon(tone)).Sized(width, height).Named("Ribbon");
            ribbon.Text(Look.Heading.Sized(size).OnDark(tone == Tone.Honey ? Palette.HoneyDark : Palette.CoralDark, size / 5), words).At(Anchor.Center, 0, -2);
            return ribbon;
        }

        /// <summary>A few words on a soft ground that is as wide as they are.</summary>
        public Image Tag(string words = "") => on.Surface(Color.Hex(0xFFE7C4), 20).Sized(40, 42).Named("Tag").Hold(Look.Note.In(Palette.Label), words, 16);

        /// <summary>A heroine's name on a strip of tape, as one writes it beside a photo.</summary>
        public Image NameTape(float size) => on.Tape(0, size * 1.5f).Turned(-2).Named("NameTape").Hold(Look.Heading.Sized(size), "", size * 0.6f);

        /// <summary>White words on dark glass: times and hints over pictures.</summary>
        public Image Glass(string words, float width, float height = 54) =>
            on.Picture(Skins.Glass(height)).Sized(width, height).Named("Glass").With(glass => glass.Text(Look.Number.Sized(height * 0.55f).In(Color.White), words).Cover(10, 0, 10, 2));

        public Image Glass(Icon icon, string words, float width, float height = 48)
        {
            var glass = on.Glass(words, width, height);
            glass.Words().Cover(height, 0, 10, 2).Style = Look.Number.Sized(height * 0.68f).In(Color.White);
            glass.Icon(icon, height * 0.9f).At(Anchor.Left, 8);
            return glass;
        }

        /// <summary>A coloured strip at the left edge of a panel, with its word from top to bottom.</summary>
        public Image Strip(string word, Color color)
        {
            var strip = on.Surface(color).Named("Strip");
            strip.TakesTouches = false;
            var label = strip.Text(Look.Name.Sized(30).In(Color.White), word).Cover();
            label.Vertical = true;
            return strip;
        }

        /// <summary>A label and its value over a dotted line, in wells.</summary>
        public Label WellRow(string label, float y, float height = 46)
        {
            var row = on.Area().At(16, y).Sized(on.Rect.Size.X - 32, height);
            row.Text(Look.Label.Sized(26), label, Anchor.Left).Cover();
            row.DottedLine(row.Rect.Size.X).At(Anchor.Bottom);
            return row.Text(Look.Number.Sized(32), "", Anchor.Right).Cover();
        }

        /// <summary>From what a value is to what it will be.</summary>
        public (Label Before, Label After) Growth(string label, float y, float width = 400)
        {
            var row = on.Area(width, 58).At(0, y).Named("Growth");
            row.Text(Look.Label, label, Anchor.Left).Cover(4, 0, 0, 0);
            row.Icon(Glyph.Right, 34, Palette.Coral).At(Anchor.Right, 104);
            row.DottedLine(width).At(Anchor.Bottom);
            return (row.Text(Look.Number, "", Anchor.Right).Cover(0, 0, 150, 0), row.Text(Look.Number.In(Palette.CoralDark), "", Anchor.Right).Cover(0, 0, 6, 0));
        }

        public Image DottedLine(float width)
        {
            var line = on.Picture(Skins.DottedLine).Tinted(Color.Hex(0xE2C49C)).Sized(width, 4);
            line.Tiled = true;
            return line;
        }

        /// <summary>A round button with a coloured picture.</summary>
        public Button RoundButton(ButtonLook look, Icon icon, float size = 88)
        {
            var button = on.RoundButton(look, Glyph.Help, size).Named($"{icon}Button");
            var picture = button.Transform.GetChild(0).GetComponent<Image>()!;
            picture.Sprite = Art.Get(icon, size * 0.65f);
            picture.Sized(size * 0.65f, size * 0.65f).Tinted(Color.White);
            return button;
        }

        /// <summary>In place of a list without lines.</summary>
        public Area Nothing(string words)
        {
            var place = on.Area(900, 380).Named("Nothing");
            place.Picture(Art.Get("daily/emptybox")).At(Anchor.Center, 0, -60);
            place.Text(Look.Heading.Sized(38).In(Palette.Label), words).At(Anchor.Center, 0, 110);
            return place;
        }

        /// <summary>Turns while the game waits for something.</summary>
        public Image Spinner() => on.Picture(Skins.Reel(160, "8A7690")).Named("Spinner").With(reel => reel.SceneObject.AddComponent<Spinning>());
    }

    /// <summary>As wide as the words on it.</summary>
    static Image Hold(this Image ground, TextStyle style, string words, float margin)
    {
        ground.TakesTouches = false;
        var row = ground.SceneObject.AddComponent<RowLayout>();
        (row.Padding, row.Align, ground.Rect.Fit) = (new(margin, 0, margin, 2), Anchor.Center, FitTo.Width);
        ground.Text(style, words);
        return ground;
    }

    /// <summary>Her name, on tape of her own colour.</summary>
    public static void ShowName(this Image nameTape, Character heroine) =>
        (nameTape.Words().Text, nameTape.Color) = (heroine.FirstName, Palette.Pale(Characters.GetCharacterImageColor(heroine.Id), 0.5f));

    /// <summary>Paints a heroine's window in the colour of another one.</summary>
    public static Mask Wear(this Mask window, Color color)
    {
        window.Transform.GetChild(0).GetComponent<Image>()!.Color = Color.Lerp(color, Color.White, 0.5f);
        window.Transform.GetChild(1).GetComponent<Image>()!.Color = color.WithAlpha(0.8f);
        return window;
    }
}

public sealed class BannerParts
{
    public required Image Root, Picture;

    /// <summary>Taps go through until somebody asks for it.</summary>
    public Button Button => Root.GetComponent<Button>() ?? Root.Pressable<SingleIntervalButton>(SEKey.SE_common001);
}

/// <summary>Turns a picture like a reel.</summary>
public sealed class Spinning : Behaviour
{
    protected override void Update() => Transform.Rotate(new(0, 0, -300 * Time.RealDelta));
}
