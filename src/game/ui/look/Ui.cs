using System.Numerics;
using Engine;

namespace Tessin;

/// <summary>
/// The parts that screens, popups and cells are made of. Each call puts one into the widget before the dot, on top of what is
/// there, and returns it, so that it can be placed and wired in the same line.
/// </summary>
public static class Ui
{
    /// <summary>Fingers need so much room; smaller buttons take touches around them.</summary>
    const float fingertip = 88;

    static Ui() => Label.Soften = Palette.Soften;

    /// <summary>A canvas that fills the screen.</summary>
    public static Canvas Screen(string name, Camera? camera = null, int order = 0)
    {
        var canvas = new SceneObject(name, rect: true) { Layer = 5 }.AddComponent<Canvas>();
        (canvas.Kind, canvas.Camera, canvas.Order) = (camera == null ? CanvasKind.Overlay : CanvasKind.Camera, camera, order);
        return canvas;
    }

    /// <summary>A cell, popup or other thing that is put on the stage many times: a rectangle with one component that drives it.</summary>
    public static Template Template<T>(string name, float width, float height, Action<T, Area> build) where T : Component, new() => new(name, parent =>
    {
        var area = new SceneObject(name, parent, rect: true).AddComponent<Area>().Sized(width, height);
        build(area.SceneObject.AddComponent<T>(), area);
        return area.SceneObject;
    });

    extension(Widget on)
    {
        /// <summary>An empty rectangle that holds others.</summary>
        public Area Area(float width = 0, float height = 0) => on.Put<Area>("Area").Sized(width, height);

        public Label Text(TextStyle style, string text = "", Anchor align = Anchor.Center)
        {
            var label = on.Put<Label>("Text");
            label.Style = style;
            label.Text = text;
            label.Align = align;
            label.Rect.Fit = FitTo.Both;
            return label;
        }

        /// <summary>A picture that lets touches through.</summary>
        public Image Picture(Sprite? sprite = null)
        {
            var image = on.Put<Image>("Image");
            (image.Sprite, image.TakesTouches) = (sprite, false);
            image.SetNativeSize();
            return image;
        }

        /// <summary>A surface of one colour that keeps touches from what lies behind.</summary>
        public Image Surface(Color color, float radius = 0)
        {
            var image = on.Put<Image>("Surface");
            (image.Color, image.Radius) = (color, radius);
            return image;
        }

        /// <summary>Takes touches and shows nothing.</summary>
        public TouchArea TouchArea() => on.Put<TouchArea>("TouchArea").Cover();

        public Image Icon(Icon icon, float size) => on.Picture(Art.Get(icon, size)).Named(icon.ToString());
        public Image Icon(Elements.Type element, float size) => on.Picture(Art.Get(element, size)).Sized(size, size).Named("Element");
        public Image Icon(Weapons.Category weapon, float size) => on.Picture(Art.Get(weapon, size)).Named("Weapon");
        public Image Icon(Glyph glyph, float size, Color? color = null) => on.Picture(Art.Get(glyph, size)).Tinted(color ?? Color.White).Named(glyph.ToString());

        // Surfaces

        public Image Panel(float radius = 30) => on.Backing(Skins.Panel(radius)).Named("Panel");

        /// <summary>A sunken area inside a panel.</summary>
        public Image Well(float radius = 20) => on.Backing(Skins.Well(radius)).Named("Well");

        /// <summary>A title line over a part of a screen.</summary>
        public Image NameBar(string text, float height = 82) =>
            on.Backing(Skins.NameBar(height)).Sized(1016, height).Named("NameBar").With(bar => bar.Text(Look.Heading, text).Cover(24, 0, 24, 0));

        Image Backing(Sprite sprite)
        {
            var image = on.Picture(sprite);
            image.TakesTouches = true;
            return image;
        }

        // Buttons

        public Button Button(ButtonLook look, string words) => on.Button<Button>(look, words);

        /// <summary>With a class of its own, such as one that refuses double taps.</summary>
        public T Button<T>(ButtonLook look, string words) where T : Button, new()
        {
            var button = on.Control<T>(look.Face, look.DisabledFace, look.Height);
            var label = button.Text(look.Words, words).At(Anchor.Center, 0, -3);
            button.Sized(Math.Max(look.Height * 1.8f, label.PreferredWidth + look.Height * 0.7f), look.Height);
            label.Cover(12, 0, 12, 6);
            button.StateChanged.Add((state, _) =>
            {
                var style = state == SelectState.Disabled ? look.DisabledWords : look.Words;
                if (label.Style != style) label.Style = style;
            });
            return button.Sound(look.Outline == null ? SEKey.SE_common002 : SEKey.SE_common001);
        }

        /// <summary>A word with a sign before it.</summary>
        public Button Button(ButtonLook look, Glyph glyph, string words) => on.Button<Button>(look, glyph, words);

        public T Button<T>(ButtonLook look, Glyph glyph, string words) where T : Button, new() =>
            on.Button<T>(look, words).Lead(row => row.Icon(glyph, look.FontSize * 1.1f, look.Outline == null ? Palette.Note : null));

        public Button Button(ButtonLook look, Icon icon, string words) => on.Button<Button>(look, icon, words);

        public T Button<T>(ButtonLook look, Icon icon, string words) where T : Button, new() =>
            on.Button<T>(look, words).Lead(row => row.Icon(icon, look.FontSize * 1.3f));

        public Button RoundButton(ButtonLook look, Glyph glyph, float size = 88) => on.RoundButton<Button>(look, glyph, size);

        public T RoundButton<T>(ButtonLook look, Glyph glyph, float size = 88) where T : Button, new()
        {
            var button = on.Control<T>(Skins.Disc(look.Tone, size), Skins.Disc(Tone.Grey, size), size).Sized(size, size);
            var sign = button.Icon(glyph, size * 0.5f, look.Outline == null ? Palette.Note : Color.White).At(Anchor.Center, 0, -3);
            button.StateChanged.Add((state, _) => sign.Color = sign.Color.WithAlpha(state == SelectState.Disabled ? 0.5f : 1));
            return button.Sound(SEKey.SE_common003);
        }

        /// <summary>Reacts like a button and shows only what is put on it.</summary>
        public T Tappable<T>() where T : Button, new()
        {
            var area = on.Put<TouchArea>("Button");
            var button = area.SceneObject.AddComponent<T>();
            button.Transition = SelectTransition.None;
            return button;
        }

        public Button Tappable() => on.Tappable<Button>();

        T Control<T>(Sprite face, Sprite disabled, float height) where T : Selectable, new()
        {
            var image = on.Backing(face).Named(typeof(T).Name);
            image.Reach = Math.Max(0, (fingertip - height) / 2);
            var control = image.SceneObject.AddComponent<T>();
            (control.Transition, control.Sprites) = (SelectTransition.SpriteSwap, new(Disabled: disabled));
            image.SceneObject.AddComponent<PressMotion>();
            return control;
        }

        // Choices

        /// <summary>
        /// One of a row of tabs. The current one is honey and a little taller: by its controller's `SetHighlight`, or while it can't be pressed.
        /// </summary>
        public ButtonTextController TabButton(string words, float width = 200)
        {
            var (current, other) = (Look.Heading.Sized(36).OnDark(Palette.HoneyDark), Look.Heading.Sized(34).In(Color.Hex(0x6B4A3C)));
            var image = on.Picture(Skins.Tab(false)).Sized(width, 84).Named("TabButton");
            (image.TakesTouches, image.Reach) = (true, 8);
            var (button, label) = (image.SceneObject.AddComponent<Button>().Sound(SEKey.SE_common003), image.Text(other, words).Cover(12, 0, 12, 6));
            // Named, because what stands on a hidden view finds it only when it is shown.
            (button.Transition, button.TargetGraphic) = (SelectTransition.None, image);
            var tab = image.SceneObject.AddComponent<ButtonTextController>();
            (tab.button, tab.texts, tab.highlightedSprite) = (button, [label], Skins.Tab(true));
            var (isOpen, isCurrent) = (false, false);
            tab.highlighted = now =>
            {
                (isCurrent, label.Style, image.Overhang) = (now, now ? current : other, now ? 8 : 0);
                Dim();
            };
            button.StateChanged.Add((_, _) =>
            {
                if (isOpen == button.Interactable)
                {
                    isOpen = !isOpen;
                    tab.SetHighlight(isOpen);
                }
                Dim();
            });
            return tab;

            // White on honey would fade away, and the current one is never pressed.
            void Dim() => label.Color = label.Color.WithAlpha(button.Locked && !isCurrent ? 0.5f : 1);
        }

        /// <summary>A small choice with a tick while it is on.</summary>
        public Toggle Chip(string words, ToggleGroup? group = null)
        {
            var (yes, no) = ((Look.Heading with { Size = 28 }).OnDark(Palette.MintDark), Look.Heading with { Size = 28 });
            var chip = on.Choice(Skins.Chip(true), Skins.Chip(false), words, yes, no, group, (_, label, now) => label.Cover(now ? 50 : 12, 0, 12, 6));
            chip.Mark = chip.Icon(Glyph.Check, 30).At(Anchor.Left, 18, -3);
            return chip.Sized(chip.Words().PreferredWidth + 88, 66);
        }

        public Toggle Switch()
        {
            Image? knob = null;
            return on.Choice(Skins.Switch(true), Skins.Switch(false), "", Look.Note.OnDark(Palette.MintDark), Look.Note.In(Palette.Ink), null, (image, label, now) =>
            {
                knob ??= image.Picture(Skins.Knob(60, false));
                knob.At(now ? Anchor.Right : Anchor.Left, 6);
                label.Text = now ? "ON" : "OFF";
                label.Cover(now ? 0 : 62, 0, now ? 62 : 0, 0);
            }).Sized(148, 72);
        }

        Toggle Choice(Sprite yes, Sprite no, string words, TextStyle wordsOn, TextStyle wordsOff, ToggleGroup? group, Action<Image, Label, bool> more)
        {
            var image = on.Backing(no).Named("Toggle");
            image.Reach = 8;
            var toggle = image.SceneObject.AddComponent<Toggle>();
            toggle.Group = group;
            var label = toggle.Text(wordsOff, words).Cover(12, 0, 12, 6);
            Show(false);
            toggle.Shown.Add(Show);
            toggle.SceneObject.AddComponent<ToggleSE>().isToggleGroup = group != null;
            return toggle;

            void Show(bool now)
            {
                (image.Sprite, label.Style) = (now ? yes : no, now ? wordsOn : wordsOff);
                more(image, label, now);
            }
        }

        // Values

        /// <summary>A value that the player sets.</summary>
        public Slider Slider(float width = 330)
        {
            var back = on.Backing(Skins.SliderTrack).Sized(width, 24).Named("Slider");
            back.Reach = 32;
            var slider = back.SceneObject.AddComponent<Slider>();
            slider.Transition = SelectTransition.None;
            slider.Fill = slider.Area().Cover(3, 3, 3, 3).Picture(Skins.Filling(new("FF9A9A", "F0566F", ""), 18)).Cover().Rect;
            slider.Knob = slider.Area().Cover(32, 0, 32, 0).Picture(Skins.Knob(64, true)).Rect;
            return slider;
        }

        /// <summary>A value that is only shown.</summary>
        public Slider Gauge(GaugeLook look, float width, float height = 26)
        {
            var gauge = on.Picture(Skins.GaugeTrack(height)).Sized(width, height).Named("Gauge").SceneObject.AddComponent<Slider>();
            gauge.Transition = SelectTransition.None;
            var inset = MathF.Max(4, height * 0.16f);
            var fill = gauge.Area().Cover(inset, inset, inset, inset).Picture(Skins.Filling(look.Tone, height - inset * 2)).Cover();
            gauge.Fill = fill.Rect;
            if (look.Low is { } low)
            {
                var (usual, warning) = (fill.Sprite, Skins.Filling(low, height - inset * 2));
                gauge.Shown.Add(share => fill.Sprite = share < 0.2f ? warning : usual);
            }
            return gauge;
        }

        /// <summary>A line to write in.</summary>
        public InputField Field(string hint, int limit = 0)
        {
            var field = on.Backing(Skins.Field).Sized(400, 70).Named("InputField").SceneObject.AddComponent<InputField>();
            field.SceneObject.AddComponent<InputFieldSE>();
            field.Transition = SelectTransition.None;
            field.Limit = limit;
            var window = field.Put<Mask>("Text").Cover(22, 4, limit > 0 ? 70 : 22, 4);
            if (limit > 0)
            {
                // So many letters may still come.
                var left = field.Text(Look.SmallNumber.In(Palette.Note), $"{limit}").At(Anchor.Right, 20);
                field.Changed.Add(text => left.Text = $"{limit - text.Length}");
            }
            field.Hint = window.Text(Look.Body.In(Color.Hex(0x8D7A80)), hint).Cover().Aligned(Anchor.Left);
            field.Label = window.Text(Look.Body, "").Cover().Aligned(Anchor.Left).Plain();
            field.Label.Overflow = Overflow.Show;
            field.Caret = field.Label.Surface(Palette.Coral).Sized(3, 40);
            (field.Caret.TakesTouches, field.Caret.Enabled) = (false, false);
            return field;
        }

        /// <summary>A window on web pages.</summary>
        public PageView PageView()
        {
            var view = on.Put<PageView>("PageView");
            view.Look = new()
            {
                Title = Look.Heading, Heading = Look.Name.Sized(34), Body = Look.Body, Note = Look.Note, Link = Palette.MintDark,
                Button = (page, words) => page.Button(Look.Secondary.Medium, words), Field = (page, hint) => page.Field(hint),
            };
            return view;
        }

        // Marks

        /// <summary>How many new things there are; put on the corner of a button.</summary>
        public Image Badge(string count = "!")
        {
            var badge = on.Picture(Skins.Badge).Named("Badge");
            // Grows with its number.
            var row = badge.SceneObject.AddComponent<RowLayout>();
            (row.Padding, row.Align) = (new(15, 0, 15, 0), Anchor.Center);
            badge.Text(Look.Number.Sized(28).OnDark(Palette.CoralDark), count);
            badge.Rect.Fit = FitTo.Width;
            badge.Rect.MinimumWidth = 52;
            return badge.At(Anchor.TopRight, -13, -13);
        }

        public Image Flag(string word)
        {
            var flag = on.Picture(Skins.Flag).Named("Flag");
            var label = flag.Text(Look.Number.Sized(26).OnDark(Palette.CoralDark), word).At(Anchor.Center);
            return flag.Sized(label.PreferredWidth + 40, 48);
        }

        /// <summary>A word stamped on something that is over.</summary>
        public Image Stamp(string word = "CLEAR", float size = 38)
        {
            var stamp = on.Picture(Skins.Stamp).Named("Stamp");
            var label = stamp.Text(Look.Number.Sized(size).In(Palette.Coral), word).At(Anchor.Center);
            return stamp.Sized(label.PreferredWidth + 32, size * 1.5f).Turned(8);
        }

        /// <summary>A rank from F to SSS.</summary>
        public Label Rank(string rank, float size = 60)
        {
            var (light, dark) = ranks.GetValueOrDefault(rank, ranks["F"]);
            return on.Sticker(rank, size, Color.Hex(light), Color.Hex(dark)).Named("Rank");
        }

        /// <summary>Good news in a word, with a white edge around its own.</summary>
        public Label Sticker(string words, float size, Color light, Color dark)
        {
            var edge = on.Text(Look.Number.Sized(size) with { Color = Color.White, Outline = size * 0.22f, OutlineColor = Color.White }, words).Turned(8).Named("Sticker");
            edge.Text(Look.Number.Sized(size) with { Color = light, Outline = size * 0.12f, OutlineColor = dark }, words).Cover();
            return edge;
        }

        /// <summary>Marks what is chosen.</summary>
        public Image Tick(float size = 56)
        {
            var tick = on.Picture(Skins.Disc(Tone.Mint, size)).Named("Tick");
            tick.Icon(Glyph.Check, size * 0.58f).At(Anchor.Center, 0, -2);
            return tick;
        }

        /// <summary>A glow around what is selected.</summary>
        public Image Ring(float radius = 30) => on.Picture(Skins.Ring(radius)).Cover(-9, -9, -9, -9).Named("Ring");

        /// <summary>Darkens something that can't be chosen, with a word on it.</summary>
        public Image Cover(string words = "", float radius = 26)
        {
            var cover = on.Surface(Palette.Cover, radius).Cover().Named("Cover");
            cover.TakesTouches = false;
            if (words != "") cover.Text(Look.Heading.Sized(36).OnDark(Palette.Plum, 6), words).Cover(4, 0, 4, 0);
            return cover;
        }

        // Arranging

        public ColumnLayout Column(float gap = 20, Anchor align = Anchor.Top) => on.Line<ColumnLayout>(gap, align);
        public RowLayout Row(float gap = 20, Anchor align = Anchor.Left) => on.Line<RowLayout>(gap, align);

        T Line<T>(float gap, Anchor align) where T : LineLayout, new()
        {
            var line = on.Put<T>(typeof(T).Name);
            (line.Spacing, line.Align, line.Rect.Fit) = (gap, align, FitTo.Both);
            return line;
        }

        public GridLayout Grid(float cellWidth, float cellHeight, float gap, int columns = 0)
        {
            var grid = on.Put<GridLayout>("Grid");
            grid.CellSize = new(cellWidth, cellHeight);
            grid.Spacing = new(gap);
            grid.Columns = columns;
            grid.Rect.Fit = columns > 0 ? FitTo.Both : FitTo.Height;
            return grid;
        }

        /// <summary>A list that is scrolled; what is put into it stands one below the other.</summary>
        public ScrollView List(float gap = 20) => on.List<ScrollView, ColumnLayout>(column => (column.Spacing, column.Align) = (gap, Anchor.Top));

        /// <summary>A scrolled grid of equal cells.</summary>
        public ScrollView GridList(float cellWidth, float cellHeight, float gap, int columns = 0) =>
            on.List<ScrollView, GridLayout>(grid =>
            {
                grid.CellSize = new(cellWidth, cellHeight);
                grid.Spacing = new(gap);
                grid.Columns = columns;
                grid.Align = Anchor.Top;
            });

        public TView List<TView, TLayout>(Action<TLayout> arrange) where TView : ScrollView, new() where TLayout : LayoutGroup, new()
        {
            var view = on.Put<TView>("List").Cover();
            view.Put<TouchArea>("Ground").Cover();
            view.SceneObject.AddComponent<Mask>();
            var content = view.Put<TLayout>("Content");
            content.Padding = new(0, 16, 0, 24);
            arrange(content);
            content.Rect.Fit = FitTo.Height;
            (content.Rect.AnchorMin, content.Rect.AnchorMax, content.Rect.Pivot) = (new(0, 1), new(1, 1), new(0.5f, 1));
            (content.Rect.SizeDelta, content.Rect.AnchoredPosition) = (Vector2.Zero, Vector2.Zero);
            view.Content = content.Rect;
            return view;
        }

        /// <summary>A thin bar at the right edge of a list.</summary>
        public Scrollbar Bar(ScrollView view)
        {
            var track = on.Surface(Color.Hex(0xECD9BE), 6).Named("Scrollbar");
            var bar = track.SceneObject.AddComponent<Scrollbar>();
            track.Reach = 16;
            bar.Handle = track.Surface(Palette.Mint, 6).Cover().Rect;
            view.VerticalBar = bar;
            return bar;
        }
    }

    static readonly Dictionary<string, (uint Light, uint Dark)> ranks = new()
    {
        ["SSS"] = (0xFFF07A, 0xE0307A), ["SS"] = (0xFFE45A, 0xC2531A), ["S"] = (0xFFD23A, 0xB3680C), ["A"] = (0xFF9AA4, 0xB32D4E), ["B"] = (0x7FE0CF, 0x0F766B),
        ["C"] = (0x8FD0FF, 0x1D5FC0), ["D"] = (0xCFA8FF, 0x5B3A8E), ["E"] = (0xD8CCC5, 0x6A5A62), ["F"] = (0xB8AAB2, 0x43303C),
    };

    /// <summary>Makes a button of a picture. Where the picture is only a part of what is seen it doesn't give way.</summary>
    public static T Pressable<T>(this Image face, SEKey sound, bool givesWay = true) where T : Button, new()
    {
        face.TakesTouches = true;
        var button = face.SceneObject.AddComponent<T>();
        button.Transition = SelectTransition.None;
        if (givesWay) face.SceneObject.AddComponent<PressMotion>();
        return button.Sound(sound);
    }

    /// <summary>What is heard when it is tapped.</summary>
    public static T Sound<T>(this T button, SEKey key) where T : Button
    {
        (button.GetComponent<ButtonSE>() ?? button.SceneObject.AddComponent<ButtonSE>()).SetKey(key);
        return button;
    }

    /// <summary>The text of a button or of any other part that has one.</summary>
    public static Label Words(this Component part) => part.GetComponentInChildren<Label>(true)!;

    /// <summary>A way from one end to the other. Full where there is nothing left to reach.</summary>
    public static void Show(this Slider gauge, long from, long to, float value) => (gauge.Minimum, gauge.Maximum, gauge.Value) = from < to ? (from, to, value) : (0, 1, 1);

    /// <summary>Puts a picture before a button's words; both stand in the middle together.</summary>
    static T Lead<T>(this T button, Func<Widget, Image> picture) where T : Button
    {
        var label = button.Words();
        var row = button.Row(10, Anchor.Center).Cover(12, 0, 12, 6);
        var image = picture(row);
        label.Rect.SetParent(row.Rect, false);
        label.Rect.Fit = FitTo.Both;
        button.Rect.SizeDelta += new Vector2(image.Rect.Size.X + 10, 0);
        return button;
    }
}

/// <summary>The tones of a gauge, and those it has under a fifth.</summary>
public sealed record GaugeLook(Tone Tone, Tone? Low = null)
{
    public static readonly GaugeLook Life = new(new Tone("C9F27A", "5FBF4A", ""), new Tone("FF8A8A", "EA3D58", "")),
        Progress = new(new Tone("7FE0CF", "2DB5A3", "")), Experience = new(new Tone("FFB3A0", "FF7A6A", "")), Love = new(Tone.Coral), Stamina = new(Tone.Honey);

    public static GaugeLook Of(Elements.Type element) => new(new Tone(ElementTone.Of(element).LabelHex, ElementTone.Of(element).Header, ""));
}
