using Engine;

namespace Tessin.Tests;

/// What the overlay lays around and over the designed screens: header, footer, popups.
static class SampleFrames
{
    static readonly (Icon Icon, string Words)[] places = [(Icon.Shop, "ホーム"), (Icon.Map, "クエスト"), (Icon.Photos, "編成"), (Icon.Girl, "ヒロイン"), (Icon.Apron, "バイト"), (Icon.Camera, "ガチャ")];

    extension(Widget ui)
    {
        /// The player's state, and below it the screen's title.
        public void State(string? title = null)
        {
            var header = ui.Header();
            (header.Rank.Text, header.Stamina.Text, header.Coins.Text, header.Clock.Text, header.StaminaTime.Text, header.TicketTime.Text) = ("24", " 96/120", "1280", "18:24", "00:48:20", "00:41:10");
            (header.RankGauge.FillAmount, header.RankPointer.LocalEuler) = (0.3f, new(0, 0, 20));
            header.Tickets[2].Enabled = false;
            if (title == null) return;
            ui.Sign(title);
            ui.HelpButton();
        }

        /// The awning with the title, on screens without the player's state.
        public void Title(string title)
        {
            ui.Awning();
            ui.Sign(title, belowHeader: false);
            ui.HelpButton(belowHeader: false);
        }

        /// The counter with its places; the plant stands where the menu button isn't.
        public void Places(Icon? current, bool menu = false)
        {
            var footer = ui.Footer();
            for (var i = 0; i < places.Length; i++)
            {
                var button = footer.FooterButton(places[i].Icon, places[i].Words, i);
                button.SetSprite(places[i].Icon == current);
                button.SetNoticeIconActive(i is 1 or 5 && places[i].Icon != current);
                // The guide looks for it by this name.
                if (places[i].Icon == Icon.Camera) button.Named("GachaButton");
            }
            footer.Transform.Find("Plant")!.SceneObject.Active = !menu;
            if (menu) ui.MenuButton();
        }

        /// The page of a popup over what is there. With a list it lies closer to its band and buttons.
        public Area Popup(string title, float gap = 24, bool list = false, float width = 920)
        {
            ui.Surface(Palette.Dimming).Cover();
            var page = ui.Area(width, Popups.Height(2)).At(Anchor.Center).Named("Popup");
            page.PopupPage(title, gap, list);
            return page;
        }

        /// A popup of a fixed height with a scrolled list; above it there is room for more.
        public Image ListPopup(string title, float height, Action<Widget> fill, float above = 0)
        {
            ui.Surface(Palette.Dimming).Cover();
            var window = ui.PopupWindow(title, height).At(Anchor.Center);
            fill(window.Well().Cover(32, 124 + above, 32, 204).List(12).Cover(14, 0, 14, 0));
            window.PopupButton("閉じる");
            return window;
        }

        /// The picture of a place behind a screen, paler when lists lie on it.
        public void Ground(Sprite picture, float white = 0)
        {
            var ground = ui.Picture(picture).Cover();
            (ground.KeepsAspect, ground.Covers) = (true, true);
            if (white > 0) ui.Surface(Color.Hex(0xFFF6E4, white)).Cover();
        }
    }

    extension(Area page)
    {
        /// As `OkCancelButtons`, without a popup to hear them.
        public Button YesNo(string no = "いいえ", string yes = "はい")
        {
            var (cancel, ok) = page.PopupButtons(no, yes);
            cancel.Loose();
            return ok.Loose();
        }

        public Button Close(string words = "閉じる") => page.PopupButton(words).Loose();
    }
}
