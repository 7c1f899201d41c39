using Engine;

namespace Tessin;

/// <summary>What frames every screen, in its place: the shop's awning and counter, title signs, popups, the talk window.</summary>
public static class Frames
{
    extension(Widget on)
    {
        /// <summary>The background of menus: a papered wall.</summary>
        public Area Wall()
        {
            var wall = on.Area().Cover().Named("Wall");
            wall.Picture(Skins.WallPaper).Cover();
            return wall;
        }

        /// <summary>The awning alone, for screens without a header.</summary>
        public Image Awning() => on.Picture(Skins.Awning(56)).At(Anchor.Top).Named("Awning");

        /// <summary>The screen's title on a wooden sign that hangs from the awning; below the header it hangs lower.</summary>
        public Image Sign(string title, bool belowHeader = true)
        {
            var sign = on.Picture(Skins.Sign).Box(24, belowHeader ? 164 : 72, 430, 82).Named("Sign");
            foreach (var x in (int[])[40, 382]) sign.Surface(Color.Hex(0x9C6A45)).Box(x, -32, 8, 34).TakesTouches = false;
            sign.Text(Look.Heading.OnDark(Palette.WoodDark), title).Cover(20, 0, 20, 4);
            return sign;
        }

        public Button HelpButton(bool belowHeader = true) => on.RoundButton(Look.Cancel, Glyph.Help, 72).At(Anchor.TopRight, 24, belowHeader ? 168 : 76).Named("HelpButton");

        /// <summary>The way back, above the footer.</summary>
        public Button BackButton(string words = "もどる") => on.Button(Look.Cancel.Medium, Glyph.Back, words).At(32, 1616).Named("BackButton");

        /// <summary>A page of paper with a title band. The window's height follows its text: see `Popups.Height`.</summary>
        public Image PopupWindow(string title, float height, float width = 920)
        {
            var window = on.Picture(Skins.Popup(width)).Sized(width, height).Named("Window");
            window.TakesTouches = true;
            window.Text(Look.Title.In(Color.Black), title).Box(40, 22, width - 80, 66).Named("Title");
            return window;
        }

        /// <summary>The one button of a popup that only tells.</summary>
        public Button PopupButton(string words = "OK") => on.Button<SingleIntervalButton>(Look.Primary, words).Sized(400, 112).At(Anchor.Bottom, 0, 68).Named("OkButton");

        /// <summary>No on the left, yes on the right.</summary>
        public (Button Cancel, Button Ok) PopupButtons(string cancel = "いいえ", string ok = "はい") =>
            (on.Button<SingleIntervalButton>(Look.Cancel, cancel).Sized(340, 112).At(Anchor.Bottom, -192, 68).Named("CancelButton"),
             on.Button<SingleIntervalButton>(Look.Primary, ok).Sized(340, 112).At(Anchor.Bottom, 192, 68).Named("OkButton"));

        /// <summary>What heroines say, with the speaker's name over it.</summary>
        public Image TalkWindow() => on.Picture(Skins.TalkWindow).Box(28, 1452, 1024, 468).Named("TalkWindow");

        public Image NamePlate(string name, bool player = false) =>
            on.Picture(Skins.NamePlate(player)).Sized(430, 96).Named("NamePlate")
                .With(plate => plate.Text(Look.Heading.OnDark(player ? Palette.MintDark : Palette.CoralDark), name).Cover(20, 0, 20, 8));

        /// <summary>An amount of something, behind its icon.</summary>
        public Image Stock(Icon icon, float width, string amount = "0")
        {
            var pill = on.Picture(Skins.Pill(60)).Sized(width, 60).Named("Stock");
            pill.Icon(icon, 76).At(Anchor.Left, -14);
            pill.Text(Look.Number, amount).Cover(56, 0, 16, 0);
            return pill;
        }

        /// <summary>The player's state over most screens.</summary>
        public HeaderParts Header()
        {
            var header = on.Area().Cover().Named("Header");
            header.Picture(Skins.Awning(140)).At(Anchor.Top);
            var dial = header.Tappable().Box(14, 6, 148, 148).Named("RankButton");
            dial.Picture(Skins.Dial).Cover();
            // The arc begins at the left; half of the ring is the whole way.
            var arc = dial.Picture(Skins.Circle(129, 13)).At(Anchor.Center).Turned(90).Tinted(Palette.Coral);
            (arc.Filling, arc.FillAmount) = (FillKind.Radial, 0);
            var needle = dial.Area().At(Anchor.Center);
            needle.Transform.LocalScale = new(-1, 1, 1);
            var pointer = needle.Area();
            pointer.Picture(Skins.Needle).At(Anchor.Center, 0, -53);
            dial.Text(Look.Tiny.Sized(23), "RANK").At(Anchor.Center, 0, -24);

            // Shown while the dial is pressed.
            var next = header.Panel(24).Box(14, 160, 230, 68).Named("NextExp");

            var stamina = header.Tappable<SingleIntervalButton>().Sound(SEKey.SE_common001).Box(184, 20, 262, 60).Named("StaminaButton");
            var stones = header.Area().Box(712, 20, 250, 60);
            var time = Look.Number.Sized(27).OnDark(Palette.MintDark);
            return new()
            {
                Root = header, NextExpPanel = next.Hidden(), NextExp = next.Text(Look.Number.Sized(32), "あと0").Cover(14, 0, 14, 0), RankButton = dial, RankGauge = arc, RankPointer = pointer.Transform,
                Rank = dial.Text(Look.BigNumber.Sized(50), "1").At(Anchor.Center, 0, 14),
                StaminaButton = stamina, Stamina = stamina.Stock(Icon.Bolt, 262).Words(), StaminaTime = header.Text(time, "00:00:00").At(240, 88),
                Tickets = [.. Enumerable.Range(0, 3).Select(i =>
                {
                    header.Icon(Icon.Ticket, 66).At(474 + i * 78, 18).Tinted(new(0.05f, 0.4f, 0.37f, 0.4f));
                    return header.Icon(Icon.Ticket, 66).At(474 + i * 78, 18);
                })],
                TicketTime = header.Text(time, "00:00:00").At(500, 88),
                Coins = stones.Stock(Icon.Gem, 250).Words().Cover(60, 0, 60, 0), PurchaseButton = header.RoundButton(Look.Primary, Glyph.Plus, 70).At(908, 14).Named("PurchaseButton"),
                Clock = header.Text(Look.Number.Sized(30).OnDark(Palette.MintDark), "00:00").At(984, 20),
                Battery = header.Picture(Skins.Battery(Skins.BatterySteps)).At(1002, 62),
            };
        }

        /// <summary>The counter at the foot of the screen. Buttons stand on it by their number from the left.</summary>
        public Area Footer()
        {
            var footer = on.Area().Cover().Named("Footer");
            footer.Picture(Skins.Counter).At(Anchor.Bottom).TakesTouches = true;
            footer.Picture(Skins.Plant).At(Anchor.BottomRight, 20, 54).Named("Plant");
            return footer;
        }

        /// <summary>
        /// The counter of screens without those buttons: the way back stands on it, and what the screen is for. The second tap of
        /// two must not meet what comes up in their places.
        /// </summary>
        public ActionFooterParts ActionFooter(string? action = null, Icon? icon = null)
        {
            var footer = on.Area().Cover().Named("Footer");
            footer.Picture(Skins.Counter).At(Anchor.Bottom).TakesTouches = true;
            Button? main = null;
            if (action != null)
            {
                main = icon is { } picture ? footer.Button<SingleIntervalButton>(Look.Primary, picture, action) : footer.Button<SingleIntervalButton>(Look.Primary, action);
                main.Sized(560, 112).At(488, 1780).Named("MainButton");
            }
            var back = footer.Button<SingleIntervalButton>(Look.Cancel.Medium, Glyph.Back, "もどる").Sized(250, 92).At(32, 1792).Named("BackButton");
            return new() { Root = footer, Back = back, Main = main };
        }

        /// <summary>The ledge above the counter on which a screen's own buttons stand; lists end behind it.</summary>
        public Image ButtonShelf()
        {
            on.Picture(Skins.Shade).Tinted(Color.Hex(0x5C3434, 0.22f)).Box(0, 1568, 1080, 26).Named("ShelfShadow");
            var shelf = on.Surface(Color.Hex(0xFFF0DA)).Box(0, 1594, 1080, 146).Named("ButtonShelf");
            shelf.Surface(Color.White).Box(0, 0, 1080, 6).TakesTouches = false;
            return shelf;
        }

        public OverlaySceneButtonUIController FooterButton(Icon icon, string words, int place) => OverlaySceneButtonUIController.Build(on, icon, words, 17 + place * 150);

        public Button MenuButton()
        {
            var button = on.Picture(Skins.MenuButton).Box(922, 1754, 146, 156).Named("MenuButton").Pressable<SingleIntervalButton>(SEKey.SE_common001);
            button.Icon(Glyph.Menu, 84).At(Anchor.Top, 0, 12);
            button.Text(Look.Name.Sized(28).OnDark(Palette.MintDark), "メニュー").At(Anchor.Bottom, 0, 22);
            return button;
        }
    }
}

/// <summary>Measures of popups.</summary>
public static class Popups
{
    /// <summary>For so many lines of text above the buttons.</summary>
    public static float Height(int lines) => 474 + 63 * lines;
}

/// <summary>What the header shows and code fills.</summary>
public sealed class HeaderParts
{
    public required Area Root;
    public required Button RankButton, StaminaButton, PurchaseButton;
    public required Image NextExpPanel;
    public required Label Rank, NextExp, Stamina, StaminaTime, TicketTime, Coins, Clock;
    /// <summary>Half of it is a whole rank's way.</summary>
    public required Image RankGauge;
    /// <summary>Turned from -79 to 79 degrees.</summary>
    public required Transform RankPointer;
    public required Image[] Tickets;
    public required Image Battery;
}

public sealed class ActionFooterParts
{
    public required Area Root;
    public required Button Back;
    public required Button? Main;
}
