using Engine;

namespace Tessin;

/// <summary>The league of the shops, and rankings wherever they are.</summary>
public static class LeagueParts
{
    /// <summary>Of a class from 1 on.</summary>
    public static Sprite Plate(int classRank) => Art.Get($"league/{Enum.GetValues<PVPTopController.ClassPlate>().Last(plate => (int)plate <= classRank)}".ToLowerInvariant());

    /// <summary>For the first three places.</summary>
    public static Sprite[] Medals => [.. Enumerable.Range(1, 3).Select(n => Art.Get($"league/medal{n}"))];

    extension(Widget on)
    {
        /// <summary>The shop's class: a plate, its number and what it says on the ribbon.</summary>
        public ClassPlateParts ClassPlate(int rank)
        {
            var plate = on.Picture(Plate(rank)).Named("ClassPlate");
            // Everything keeps its place on a plate of any size.
            var number = plate.Picture(Skins.ClassNumber(rank)).Share(0.24f, 0.36f, 0.76f, 0.80f).Named("ClassNum");
            number.KeepsAspect = true;
            return new() { Root = plate, Number = number, Words = plate.Text(Look.Heading.OnDark(Palette.CoralDark, 8), "店舗クラス").Share(0.2f, 0.84f, 0.8f, 0.955f) };
        }

        /// <summary>A shop's team: who, where in the ranking, with whom and how strong.</summary>
        public TeamLineParts TeamLine(Color color)
        {
            var cell = on.Panel().Sized(1024, 276).Named("Team");
            cell.Surface(color, 12).Box(10, 18, 12, 240).TakesTouches = false;
            var place = cell.Tag().At(40, 18);
            place.Words().Style = Look.Number.Sized(28).In(Palette.Label);
            var power = cell.Surface(Palette.Plum, 20).Box(668, 16, 336, 68);
            power.TakesTouches = false;
            power.Text(Look.Note.Sized(24).In(Color.Hex(0xE8D8F0)), "戦闘力", Anchor.Left).Cover(18, 0, 0, 2);
            return new()
            {
                Root = cell, Place = place.Words(), Name = cell.Text(Look.Heading.Sized(36), "", Anchor.Left).Box(176, 12, 470, 58).Plain(),
                Cards = [.. Enumerable.Range(0, 4).Select(i => cell.Area(148, 148).At(40 + i * 156, 92))],
                Power = new(power.Text(Look.Number.Sized(44).In(Color.White), "", Anchor.Right).Cover(100, 0, 58, 2), power.Icon(Glyph.Up, 34).At(Anchor.Right, 16).Hidden()),
                PointWords = cell.Text(Look.Label.Sized(25), "", Anchor.Left).Box(672, 92, 200, 44), Points = cell.Text(Look.Number.Sized(40), "", Anchor.Right).Box(830, 86, 168, 54),
                TeamButton = cell.Button(Look.Secondary.Tall(108) with { FontSize = 30 }, "チーム\n確認").Box(790, 148, 214, 108).Named("TeamButton"),
            };
        }

        /// <summary>A shop's line in the league's ranking.</summary>
        public RankingLineParts RankingLine(int place)
        {
            var line = on.Panel(26).Sized(1024, 156).Named("RankingLine");
            var (medal, words) = line.Place(place, 118);
            medal.At(Anchor.Left, 22);
            words.Box(8, 0, 148, 152);
            return new()
            {
                Root = line, Medal = medal, Place = words, Cards = [line.Area(128, 128).At(Anchor.Left, 164)], Name = line.Text(Look.Heading.Sized(36), "", Anchor.Left).Box(318, 20, 480, 60).Plain(),
                Points = line.Text(Look.Note.Sized(28), "", Anchor.Left).Box(318, 82, 480, 46),
                TeamButton = line.Button(Look.Secondary.Small, "チーム確認").Sized(200, 84).At(Anchor.Right, 22).Named("TeamButton"),
            };
        }

        /// <summary>A player in the ranking of a stage, with the rank and the whole team that won it.</summary>
        public RankingLineParts ClearRankingLine(int place)
        {
            var line = on.Well().Sized(840, 224).Named("RankingLine");
            var (medal, words) = line.Place(place, 84);
            medal.At(12, 12);
            words.Box(4, 12, 100, 84);
            return new()
            {
                Root = line, Medal = medal, Place = words, Name = line.Text(Look.Name, "", Anchor.Left).Box(112, 14, 460, 48).Plain(),
                Points = line.Text(Look.Number.Sized(30), "", Anchor.Left).Box(112, 58, 460, 40),
                Cards = [.. Enumerable.Range(0, 4).Select(i => line.Area(104, 104).At(112 + i * 122, 106))], Rank = line.Area(160, 90).At(Anchor.TopRight, 10, 8),
                TeamButton = line.Button(Look.Secondary.Small, "編成").Sized(150, 68).At(Anchor.BottomRight, 18, 20).Named("TeamButton"),
            };
        }

        /// <summary>The first three have medals, the others a number.</summary>
        (Image Medal, Label Words) Place(int place, float size)
        {
            var (medal, words) = (on.Picture(Medals[Math.Clamp(place, 1, 3) - 1]).Sized(size, size * 134 / 118).Named("Medal"), on.Text(Look.Number.Sized(size * 0.4f), $"{place}位"));
            (medal.Enabled, words.Enabled) = (place <= 3, place > 3);
            return (medal, words);
        }

        /// <summary>The tickets for the league's battles, side by side; used ones are pale.</summary>
        public Image[] Tickets(float size = 66, int count = 3)
        {
            var row = on.Row(size * 0.12f).Named("Tickets");
            return [.. Enumerable.Range(0, count).Select(_ =>
            {
                var used = row.Icon(Icon.Ticket, size).Tinted(new(0.45f, 0.32f, 0.26f, 0.22f));
                return used.Icon(Icon.Ticket, size).Cover();
            })];
        }
    }

    /// <summary>Shares of the parent's width and height, from the upper left corner.</summary>
    static T Share<T>(this T part, float left, float top, float right, float bottom) where T : Widget
    {
        part.Cover();
        (part.Rect.AnchorMin, part.Rect.AnchorMax) = (new(left, 1 - bottom), new(right, 1 - top));
        return part;
    }
}

public sealed class ClassPlateParts
{
    public required Image Root, Number;
    public required Label Words;
}

/// <summary>How strong a team is; beside another one also by colour and an arrow.</summary>
public sealed class PowerParts(Label number, Image arrow)
{
    static readonly Color stronger = Color.Hex(0xFF8A94), other = Color.Hex(0x7FEAF2);

    public Label Number => number;
    public string Text { get => number.Text; set => number.Text = value; }

    public void Show(bool isStronger)
    {
        arrow.SceneObject.Active = true;
        (arrow.Sprite, number.Color) = (Art.Get(isStronger ? Glyph.Up : Glyph.Down, 34), isStronger ? stronger : other);
        arrow.Color = number.Color;
    }
}

public sealed class TeamLineParts
{
    public required Image Root;
    public required Label Name, Place, PointWords, Points;
    public required PowerParts Power;
    /// <summary>For the card icons, the leader's first.</summary>
    public required Area[] Cards;
    public required Button TeamButton;
}

public sealed class RankingLineParts
{
    public required Image Root, Medal;
    public required Label Place, Name, Points;
    /// <summary>For the icon of the leader's card, or of all.</summary>
    public required Area[] Cards;
    /// <summary>For the letters of the rank, in rankings of a stage.</summary>
    public Area? Rank;
    public required Button TeamButton;
}
