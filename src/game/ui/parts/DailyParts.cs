using Engine;

namespace Tessin;

/// <summary>What comes every day: stamps for logging in, missions, presents.</summary>
public static class DailyParts
{
    extension(Widget on)
    {
        /// <summary>A card on which every day gets a stamp, in two rows.</summary>
        public StampCardParts StampCard(string title)
        {
            var card = on.Picture(Skins.Popup(1024)).Sized(1024, 604).Named("StampCard");
            card.Text(Look.Title, title).Box(40, 20, 944, 66);
            var rows = Enumerable.Range(0, 2).Select(i => card.Row(10, Anchor.Center).Box(24, 132 + i * 206, 976, 196).Named($"Row{i + 1}")).ToArray();
            return new() { Root = card, Rows = rows, Reset = card.Text(Look.Note, "").Box(120, 546, 784, 40) };
        }

        /// <summary>One day of it. Its stamp comes down on it; those of earlier days are there from the start.</summary>
        public StampDayParts StampDay()
        {
            var cell = on.Panel(20).Sized(154, 196).Named("Day");
            var head = cell.Surface(Palette.MintDark, 12).Box(8, 8, 138, 42);
            head.TakesTouches = false;
            return new()
            {
                Root = cell, Day = head.Text(Look.Name.Sized(27).In(Color.White), "").Cover(2, 0, 2, 3), Icon = cell.Area(120, 120).At(Anchor.Bottom, 0, 14),
                Stamp = cell.Picture(Art.Get("daily/stamp")).Sized(126, 126).At(Anchor.Bottom, 6, 8).Turned(-12).Hidden().Named("Stamp"),
            };
        }

        /// <summary>A mission: what there is for it, how far it is, and the button for what has been earned.</summary>
        public MissionLineParts MissionLine(bool paper = true)
        {
            var ground = paper ? on.Panel(28).Sized(1024, 168) : (Widget)on.Area(1024, 168);
            var cell = ground.Area().Cover().Named("Mission");
            var button = cell.Button<SingleIntervalButton>(Look.Primary.Tall(92) with { FontSize = 36 }, "受取").Sized(206, 92).At(Anchor.Right, 24).Named("ReceiveButton");
            return new()
            {
                Root = ground, Icon = cell.Area(120, 120).At(Anchor.Left, 24), Name = cell.Text(Look.Name.Sized(34), "", Anchor.Left).Box(168, 18, 620, 58),
                Gauge = cell.Gauge(GaugeLook.Progress, 470, 30).At(170, 96), Progress = cell.Text(Look.Number.Sized(32), "", Anchor.Right).Box(644, 84, 132, 54), Button = button,
                Rest = cell.Tag().At(Anchor.TopRight, 24, -28), More = cell.RoundButton(Look.Secondary, Glyph.Right, 76).At(Anchor.Right, 88),
            };
        }

        /// <summary>A present that waits, or one that was received: then it has no button.</summary>
        public PresentLineParts PresentLine(bool waits = true)
        {
            var cell = on.Panel(26).Sized(920, 196).Named("Present");
            var words = waits ? 560 : 740;
            return new()
            {
                Root = cell, Icon = cell.Area(120, 120).At(18, 18), Name = cell.Text(Look.Name.Sized(33), "", Anchor.Left).Box(158, 12, words - 160, 52),
                Count = cell.Text(Look.Number.Sized(34), "", Anchor.Right).Box(-2 + words, 12, 160, 52),
                Description = cell.Text(Look.Note.Sized(25), "", Anchor.TopLeft).Box(158, 68, words, 70), When = cell.Tag().At(Anchor.BottomLeft, 154, 14),
                Button = waits ? cell.Button<SingleIntervalButton>(Look.Primary.Medium, "受取").Sized(164, 92).At(Anchor.BottomRight, 22, 24).Named("ReceiveButton") : null,
            };
        }
    }
}

public sealed class StampCardParts
{
    public required Image Root;
    public required RowLayout[] Rows;
    public required Label Reset;
}

public sealed class StampDayParts
{
    public required Image Root, Stamp;
    public required Label Day;
    public required Area Icon;
}

public sealed class MissionLineParts
{
    public required Widget Root;
    public required Area Icon;
    public required Label Name, Progress;
    /// <summary>The time left, only of the mission that ends with the day.</summary>
    public required Image Rest;
    public required Slider Gauge;
    /// <summary>For what has been earned; before that a sign stands there that more can be read.</summary>
    public required Button Button, More;

    /// <summary>The button's word: none before the mission is done.</summary>
    public void Show(string word, bool waits)
    {
        Button.Words().Text = word;
        Button.Interactable = waits;
        Button.SceneObject.Active = word != "";
        More.SceneObject.Active = word == "";
    }
}

public sealed class PresentLineParts
{
    public required Image Root, When;
    public required Area Icon;
    public required Label Name, Count, Description;
    public required Button? Button;
}
