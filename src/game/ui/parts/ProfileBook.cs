/*
 * Builds a heroine's profile as two widgets: the edge of a closed card, which is itself a button,
 * and the open card. ProfileCard makes the panel, title and close button, then hands back a
 * ProfileCardParts whose value labels come from the local Row, or from Remark for Comments.
 * Nothing here reads a heroine or opens and closes the card, so the caller fills the empty labels
 * and wires both buttons.
 */
using Engine;

namespace Tessin;

/// <summary>What a heroine has written about herself.</summary>
public static class ProfileBook
{
    extension(Widget on)
    {
        /// <summary>The closed card: it sticks out from behind the counter until it is pulled up.</summary>
        public Button ProfileCardEdge()
        {
            var card = on.Picture(Skins.Print).Sized(372, 210).Turned(3).Named("ProfileOpenButton");
            // The band is 210 - 9 - 118 = 83 high; the row below is boxed to lie within it.
            card.Surface(Color.Hex(0xBFEADF), 16).Cover(9, 9, 9, 118).TakesTouches = false;
            var row = card.Row(12, Anchor.Center).Box(0, 12, 372, 78);
            row.Icon(Icon.Profile, 66);
            row.Text(Look.Name.Sized(31), "プロフィール");
            row.Icon(Glyph.Up, 30, Palette.MintDark);
            return card.Pressable<Button>(SEKey.SE_common001);
        }

        /// <summary>The open card.</summary>
        public ProfileCardParts ProfileCard()
        {
            const float width = 1024;
            var card = on.Panel(40).Sized(width, 1000).Named("ProfileCard");
            card.Surface(Color.Hex(0xBFEADF), 36).Cover(6, 6, 6, 896).TakesTouches = false;
            for (var i = 0; i < 9; i++) card.Picture(Skins.Circle(30, 15)).Tinted(Color.Hex(0x8FCFC0)).At(66 + i * 108, 18);
            var title = card.Tape(340, 62, Palette.Coral).At(Anchor.Top, 0, 50).Turned(-1.5f);
            title.Text(Look.Heading.Sized(38).OnDark(Palette.CoralDark), "プロフィール").Cover(0, 0, 0, 4);
            var close = card.RoundButton(Look.Cancel, Glyph.Close, 80).At(Anchor.TopRight, 22, -26).Named("ProfileCloseButton");
            return new()
            {
                Root = card, CloseButton = close,
                SchoolYear = Row("どんな人", 28, 130, 470), Birthday = Row("誕生日", 526, 130, 470), BloodType = Row("血液型", 28, 206, 470), Height = Row("身長", 526, 206, 470),
                Weight = Row("体重", 28, 282, 968), ThreeSize = Row("採寸", 28, 358, 968), Hobby = Row("趣味", 28, 434, 968), Likes = Row("好き", 28, 510, 968), Dislikes = Row("苦手", 28, 586, 968),
                Comments = Remark(card), Voice = Row("声", 28, 842, 968),
            };

            // Two rows of 470 with 28 between them span 968, the same as one wide row. The dotted
            // line starts at 136, just past the chip's 124, and the value at 142: for w = 470 it
            // has 324 to write in.
            Label Row(string label, float x, float y, float w)
            {
                var row = card.Area().Box(x, y, w, 72);
                var chip = row.Surface(Color.Hex(0xFFE3C0), 16).Box(0, 12, 124, 46);
                chip.TakesTouches = false;
                chip.Text(Look.Label.Sized(27), label).Cover();
                row.DottedLine(w - 136).At(Anchor.BottomRight, 0, 4);
                return row.Text(Look.Body.Sized(31), "", Anchor.Left).Box(142, 6, w - 146, 58);
            }
        }
    }

    /// <summary>What others say of her, on a slip of its own.</summary>
    static Label Remark(Widget card)
    {
        var slip = card.Surface(Color.Hex(0xFFF1C9), 20).Box(28, 686, 968, 142);
        slip.TakesTouches = false;
        // Put on the card and not on the slip, since it straddles the slip's top edge: 670 to 704
        // around 686.
        card.Picture(Skins.Pin).Box(494, 670, 34, 34);
        var text = slip.Text(Look.Body.Sized(31)).Cover(36, 18, 36, 14);
        text.Overflow = Overflow.Wrap;
        return text;
    }
}

/// <summary>
/// Only the values can be reached from here; their captions stay inside the card.
/// </summary>
public sealed class ProfileCardParts
{
    public required Image Root;
    public required Button CloseButton;
    public required Label SchoolYear, Birthday, BloodType, Height, Weight, ThreeSize, Hobby, Likes, Dislikes, Comments, Voice;
}
