using Engine;

namespace Tessin;

/// Larger pieces that several screens share.
public static class Pieces
{
    extension(Widget on)
    {
        // In an element's colours

        /// The background of screens about one card.
        public Area ElementWall(Elements.Type element)
        {
            var (wall, tone) = (on.Area().Cover().Named("Wall"), ElementTone.Of(element));
            wall.Surface(Hex(tone.Back)).Cover();
            wall.Picture(Skins.Shade).Cover().Tinted(Hex(tone.BackFoot));
            wall.Picture(Skins.Dots).Cover().Tinted(new(1, 1, 1, 0.07f)).Tiled = true;
            wall.Picture(Skins.ElementHead(element)).At(Anchor.Top);
            return wall;
        }

        /// A dark panel behind white text.
        public Image ElementPanel(Elements.Type element) => on.Surface(Hex(ElementTone.Of(element).Panel).WithAlpha(0.5f), 26).Named("Panel");

        /// A label and its value over a fading line.
        public Label ElementRow(Elements.Type element, string label, float y, float height = 64)
        {
            var (row, tone) = (on.Area(), ElementTone.Of(element));
            row.At(20, y).Sized(on.Rect.Size.X - 40, height);
            row.Text(Look.Label.In(tone.Label), label, Anchor.Left).Cover(6, 0, 0, 4);
            row.Picture(Skins.FadingLine).Tinted(Hex(tone.IconTop)).At(Anchor.Bottom).Sized(row.Rect.Size.X, 3);
            return row.Text(Look.Number.Sized(42).In(Color.White), "", Anchor.Right).Cover(120, 0, 6, 4);
        }

        // On paper

        /// A label and its value over a dotted line, in wells.
        public Label WellRow(string label, float y, float height = 46)
        {
            var row = on.Area().At(16, y).Sized(on.Rect.Size.X - 32, height);
            row.Text(Look.Label.Sized(26), label, Anchor.Left).Cover();
            row.Picture(Skins.DottedLine).Tinted(Color.Hex(0xE2C49C)).At(Anchor.Bottom).Sized(row.Rect.Size.X, 4).Tiled = true;
            return row.Text(Look.Number.Sized(32), "", Anchor.Right).Cover();
        }

        /// A picture in a white rim, like a print.
        public Image Photo(Sprite? picture = null)
        {
            var photo = on.Picture(Skins.Photo).Named("Photo");
            var inside = photo.Picture(picture).Cover(14, 14, 14, 14).Named("Picture");
            (inside.KeepsAspect, inside.Covers) = (true, true);
            return photo;
        }

        /// A coloured strip at the left edge of a panel, with its word from top to bottom.
        public Image Strip(string word, Color color)
        {
            var strip = on.Surface(color).Named("Strip");
            strip.TakesTouches = false;
            var label = strip.Text(Look.Name.Sized(30).In(Color.White), word).Cover();
            label.Vertical = true;
            return strip;
        }

        // Buttons with more than a word

        /// A round button over the home screen, with its name below.
        public Button HomeButton(Icon icon, string words)
        {
            var button = on.RoundButton(Look.Cancel, Glyph.Help, 124).Named($"{icon}Button");
            var picture = button.TargetImage!.Rect.GetChild(0).GetComponent<Image>()!;
            picture.Sprite = Art.Get(icon, 80);
            picture.Sized(80, 80).Tinted(Color.White);
            button.Text(Look.Name.Sized(28).OnDark(Palette.WoodDark), words).At(Anchor.Bottom, 0, -14);
            return button;
        }

        /// A large button with its price below the words.
        public Button Deal(ButtonLook look, string words, Icon coin, string price)
        {
            var button = on.Button(look.Tall(168), words).Sized(496, 168).Named("Deal");
            button.Words().Cover(12, 14, 12, 70);
            var pill = button.Surface(new(1, 1, 1, 0.9f), 26).Named("Price").Sized(190, 52).At(Anchor.Bottom, 0, 28);
            pill.TakesTouches = false;
            var row = pill.Row(10, Anchor.Center).Cover();
            row.Icon(coin, 44);
            row.Text(Look.Number.Sized(34), price);
            return button;
        }

        /// Turns while the game waits for something.
        public Image Spinner() => on.Picture(Skins.Reel(160, "8A7690")).Named("Spinner").With(reel => reel.SceneObject.AddComponent<Spinning>());

        /// A stage of a quest.
        public StageParts Stage(StageKind kind, string title)
        {
            var cell = on.Panel().Sized(1016, 312).Named("Stage");
            var window = cell.Put<Mask>("Window").Cover(3, 3, 3, 3);
            window.Radius = 27;
            var band = window.Area().Box(0, 0, 1010, 190);
            var picture = band.Picture().Cover().Named("Picture");
            (picture.KeepsAspect, picture.Covers) = (true, true);
            var (color, edge) = kind switch
            {
                StageKind.Elementary => (Color.Hex(0x12695F), Color.Hex(0x0F5E56)), StageKind.Advanced => (Color.Hex(0x4A2A66), Color.Hex(0x3B2052)), _ => (Color.Hex(0xA8404C), Color.Hex(0x8E2747)),
            };
            // The colour fades into the picture over its first half.
            band.Picture(Skins.Shade).Tinted(color).Sized(190, 560).At(Anchor.Left, 185).Turned(-90);
            if (kind == StageKind.Story)
                for (var x = 24; x < 1010; x += 59)
                    foreach (var y in (int[])[8, 162]) band.Surface(new(1, 1, 1, 0.35f), 5).Box(x, y, 35, 20).TakesTouches = false;
            var row = cell.Row(22).Box(44, 204, 640, 92);
            row.Icon(Icon.Bolt, 58);
            return new()
            {
                Cell = cell, Picture = picture, Title = cell.Text(Look.Heading.Sized(48).OnDark(edge), title, Anchor.Left).Box(36, 84, 700, 86), Row = row,
                Stamina = row.Text(Look.Number, "x 0"), Info = cell.RoundButton(Look.Secondary, Glyph.Info, 72).At(Anchor.BottomRight, 270, 24).Named("InfoButton"),
                Reward = cell.Reward(144), New = cell.Flag("NEW").At(22, 14), Cover = cell.Cover("", 30), Lock = cell.Icon(Icon.Lock, 120).At(Anchor.Center), Clear = cell.Stamp().At(Anchor.BottomRight, 24, 74),
            };
        }
    }

    internal static Color Hex(string digits) => Color.Hex(Convert.ToUInt32(digits, 16));
}

public enum StageKind { Elementary, Advanced, Story }

public sealed class StageParts
{
    public required Image Cell, Picture, New, Cover, Lock, Clear;
    public required Label Title, Stamina;
    /// Behind the stamina stand the elements of those who wait there.
    public required RowLayout Row;
    public required Button Info;
    public required RewardParts Reward;

    /// What is not yet open, and what is over.
    public StageParts Set(bool isNew, bool isLocked, bool isCleared)
    {
        Reward.Cell.At(Anchor.BottomRight, 34, 32);
        (New.SceneObject.Active, Cover.SceneObject.Active, Lock.SceneObject.Active, Clear.SceneObject.Active) = (isNew, isLocked, isLocked, isCleared);
        return this;
    }
}

/// Turns a picture like a reel.
public sealed class Spinning : Behaviour
{
    protected override void Update() => Transform.Rotate(new(0, 0, -300 * Time.RealDelta));
}
