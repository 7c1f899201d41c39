using Engine;

namespace Tessin;

/// <summary>The town of quests, their lists, and who waits there.</summary>
public static class QuestParts
{
    extension(Widget on)
    {
        /// <summary>A place on the town's map with its name, the time that is left, and a lock while it is closed.</summary>
        public PlaceParts PlaceButton(Place place, string name, float width)
        {
            var button = on.Tappable<SingleIntervalButton>().Sound(SEKey.SE_common001).Sized(width, width * 344 / 420).Named($"{place}Button");
            button.SceneObject.AddComponent<PressMotion>();
            var picture = button.Picture(TownMap.Sticker(place, width)).Cover().Named("Picture");
            var big = width > 450;
            var plate = button.Picture(Skins.Pill(big ? 80 : 66)).Named("QuestName");
            var label = plate.Text(Look.Name.Sized(big ? 42 : 33), name).At(Anchor.Center, 0, -2);
            plate.Sized(label.PreferredWidth + 64, big ? 80 : 66).At(Anchor.Bottom, 0, -34);
            // It hangs out of the button below, and is a part of it all the same.
            plate.TakesTouches = true;
            var soon = button.Picture(Skins.Pill(66)).Sized(250, 66).At(Anchor.Bottom, 0, -34).Named("NotReleased");
            soon.Text(Look.Name.Sized(31).In(Palette.Note), "近日公開").At(Anchor.Center, 0, -2);
            var time = button.Surface(Palette.Coral, 20).Sized(232, 76).At(Anchor.Top, 0, -56).Named("Time");
            time.TakesTouches = false;
            time.Surface(Color.White.WithAlpha(0.95f), 17).Cover(3, 3, 3, 3).TakesTouches = false;
            return new()
            {
                Button = button, Picture = picture, NamePlate = plate, NotReleased = soon, Time = time,
                TimeText = time.Text(Look.Number.Sized(25).In(Palette.CoralDark) with { LineHeight = 1.15f }, "").At(Anchor.Center),
                Lock = button.Icon(Icon.Lock, 110).At(Anchor.Center, 0, 6), New = button.Flag("NEW").At(Anchor.TopLeft, 4, 18),
            };
        }

        /// <summary>A quest in a list. The colour of its level fades into the picture.</summary>
        public QuestCellParts QuestCell(StageKind kind = StageKind.Elementary)
        {
            var cell = on.Panel().Sized(1016, 318).Named("QuestCell");
            var window = cell.Put<Mask>("Window").Cover(5, 5, 5, 5);
            window.Radius = 26;
            var picture = window.Picture().Cover().Named("Picture");
            (picture.KeepsAspect, picture.Covers) = (true, true);
            var wash = window.Picture(Skins.Wash(kind)).Box(0, 0, 640, 308).Named("Wash");
            var edge = Edge(kind);
            window.Picture(Skins.Shade).Tinted(Palette.Plum.WithAlpha(0.75f)).Box(0, 208, 1006, 100);
            // As wide as the picture leaves room for.
            var head = cell.Text(Look.Name.Sized(29).OnDark(edge, 8), "", Anchor.Left).Box(36, 92, 460, 40);
            var title = cell.Text(Look.Heading.Sized(40).OnDark(edge, 10), "", Anchor.Left).Box(36, 134, 456, 72);
            var rate = cell.Area(420, 60).At(36, 240).Named("ClearRate");
            var gauge = rate.Gauge(GaugeLook.Progress, 250, 30).At(Anchor.Left);
            return new()
            {
                Button = cell.Pressable<SingleIntervalButton>(SEKey.SE_common001), Picture = picture, Wash = wash, Head = head, Title = title,
                ClearRate = rate, Gauge = gauge, Rate = rate.Text(Look.Number.Sized(34).OnDark(Palette.Plum, 8), "0%", Anchor.Left).Box(270, 0, 150, 60),
                Period = cell.Text(Look.Number.Sized(30).OnDark(Palette.Plum, 8), "", Anchor.Left).Box(36, 250, 760, 46),
                Shop = cell.Flag("交換所オープン中").At(22, 12).Hidden(), Reward = cell.Area(120, 120).At(Anchor.BottomRight, 28, 26).Named("Reward"),
                Clear = cell.Stamp().At(Anchor.BottomRight, 16, 60).Hidden(),
                New = cell.Flag("NEW").At(22, 12), Cover = cell.Picture(Skins.Veil(kind)).Cover().Named("Cover"), Lock = cell.Icon(Icon.Lock, 120).At(Anchor.Center),
            };
        }

        /// <summary>On the shelf of buttons: the level that is shown. A tap shows the other one.</summary>
        public Button LevelButton() => on.Button(Look.Secondary.Medium, Glyph.Swap, "難易度：初級").Sized(380, 92).At(Anchor.BottomRight, 32, 212).Named("LevelButton");

        /// <summary>A quest's picture with its title, and when it is open.</summary>
        public (Image Picture, Label Title, Label Period) QuestHead()
        {
            var banner = on.Banner(1016, 250);
            banner.Root.At(32, 262);
            banner.Picture.Picture(Skins.Wash(StageKind.Elementary)).Cover(0, 0, 400, 0);
            return (banner.Picture, banner.Root.Text(Look.Heading.Sized(46).OnDark(Palette.MintDark, 12), "", Anchor.Left).Box(44, 80, 500, 90),
                on.Glass("", 1016).At(32, 518).Words());
        }

        /// <summary>Who waits at the end of a stage: picture, name, level, element, and what leaves it cold.</summary>
        public BossParts Boss()
        {
            var panel = on.Surface(Palette.Plum, 24).Sized(840, 250).Named("Boss");
            panel.Picture(Skins.Shade).Tinted(Color.Hex(0x6A3F7E)).Cover(4, 4, 4, 4).Radius = 20;
            panel.Text(Look.Number.Sized(30).In(Color.Hex(0xFFE07A)), "BOSS", Anchor.Left).Box(262, 18, 140, 40);
            panel.Text(Look.Number.Sized(34).In(Color.White), "LV", Anchor.Left).Box(262, 108, 56, 48);
            var photo = panel.Photo().Sized(226, 226).At(Anchor.Left, 16);
            var picture = photo.Transform.GetChild(0).GetComponent<Image>()!.Tinted(Color.Hex(0xFFDDBF));
            return new()
            {
                Root = panel, Picture = picture, Name = panel.Text(Look.Heading.Sized(40).In(Color.White), "", Anchor.Left).Box(262, 54, 480, 60),
                Level = panel.Text(Look.Number.Sized(34).In(Color.White), "", Anchor.Left).Box(318, 108, 200, 48),
                Elements = [.. Elements.All.Select(element => panel.Icon(element, 88).At(Anchor.TopRight, 20, 20))],
                ResistanceTitle = panel.Text(Look.Label.Sized(24).In(Color.Hex(0xE8C4FF)), "効かない状態", Anchor.Left).Box(262, 154, 160, 60),
                Resistances = [.. Enumerable.Range(0, 6).Select(i => panel.Picture().Box(424 + i * 66, 156, 58, 58))],
            };
        }

        /// <summary>A stage of a quest: a battle, or a story on film.</summary>
        public StageParts Stage(StageKind level)
        {
            var cell = on.Panel().Sized(1016, 312).Named("Stage");
            var window = cell.Put<Mask>("Window").Cover(3, 3, 3, 3);
            window.Radius = 27;
            var band = window.Area().Box(0, 0, 1010, 190);
            var picture = band.Picture().Cover().Named("Picture");
            (picture.KeepsAspect, picture.Covers) = (true, true);
            // The colour fades into the picture over its first half.
            var wash = band.Picture(Skins.Wash(level)).Box(0, 0, 560, 190).Named("Wash");
            var film = band.Area().Cover().Named("Film");
            film.Picture(Skins.Wash(StageKind.Story)).Box(0, 0, 560, 190);
            for (var x = 24; x < 1010; x += 59)
                foreach (var y in (int[])[8, 162]) film.Surface(new(1, 1, 1, 0.35f), 5).Box(x, y, 35, 20).TakesTouches = false;
            var (battle, story) = (cell.Row(22).Box(44, 204, 640, 92).Named("Battle"), cell.Row(22).Box(44, 204, 640, 92).Named("Story"));
            battle.Icon(Icon.Bolt, 58);
            story.Icon(Icon.Photos, 58);
            story.Text(Look.Name.In(Palette.Note), "ストーリー");
            Label Title(StageKind kind) => cell.Text(Look.Heading.Sized(48).OnDark(Edge(kind)), "", Anchor.Left).Box(36, 84, 530, 86);
            return new()
            {
                Button = cell.Pressable<SingleIntervalButton>(SEKey.SE_common001), Picture = picture, Wash = wash, Film = film,
                Title = Title(level), StoryTitle = Title(StageKind.Story), Battle = battle, Story = story,
                Stamina = battle.Text(Look.Number, "x 0"), Elements = [.. Elements.All.Select(element => battle.Icon(element, 60))],
                Reward = cell.Area(120, 120).At(Anchor.BottomRight, 44, 36).Named("Reward"), New = cell.Flag("NEW").At(22, 14),
                Clear = cell.Stamp().At(Anchor.BottomRight, 24, 74), Rank = cell.Area().At(Anchor.TopRight, 100, 56),
                Cover = cell.Picture(Skins.Veil(level)).Cover().Named("Cover"), Lock = cell.Icon(Icon.Lock, 120).At(Anchor.Center),
                Info = cell.RoundButton(Look.Secondary, Glyph.Info, 72).At(Anchor.BottomRight, 270, 24).Named("InfoButton"),
            };
        }
    }

    /// <summary>The edge of words on the colour of a level.</summary>
    static Color Edge(StageKind kind) => kind switch { StageKind.Elementary => Color.Hex(0x0F5E56), StageKind.Advanced => Color.Hex(0x3B2052), _ => Color.Hex(0x8E2747) };
}

public sealed class PlaceParts
{
    public required Button Button;
    public required Image Picture, NamePlate, NotReleased, Time, Lock, New;
    public required Label TimeText;

    /// <summary>The picture is dim while the place is closed.</summary>
    public static readonly Color Dim = Color.Hex(0xC4BAD4);
}

public sealed class QuestCellParts
{
    public required Button Button;
    public required Image Picture, Wash, Shop, Clear, New, Cover, Lock;
    public required Label Head, Title, Rate, Period;
    public required Area ClearRate;
    public required Slider Gauge;
    /// <summary>For a `RewardIconController`.</summary>
    public required Area Reward;
}

public sealed class BossParts
{
    public required Image Root, Picture;
    public required Label Name, Level, ResistanceTitle;
    /// <summary>One of these is shown: fire, water, air, light, dark.</summary>
    public required Image[] Elements;
    public required Image[] Resistances;
}

public enum StageKind { Elementary, Advanced, Story }

public sealed class StageParts
{
    public required Button Button, Info;
    public required Image Picture, Wash, New, Cover, Lock, Clear;
    public required Label Title, StoryTitle, Stamina;
    /// <summary>What battles need and who waits there; in its place stories say that they are some.</summary>
    public required RowLayout Battle, Story;
    /// <summary>Fire, water, air, light, dark.</summary>
    public required Image[] Elements;
    public required Area Film;
    /// <summary>For a `RewardIconController`, and for the player's best rank.</summary>
    public required Area Reward, Rank;
}
