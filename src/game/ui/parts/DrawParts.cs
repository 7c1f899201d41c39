/*
 * Builds the pieces of the draw screens as extension methods on the widget that is to hold them:
 * the wall behind, the step flag, the praised card's panel, the list of chances and the button
 * with its price. Each adds its widgets to that parent and places them by fixed numbers. Where a
 * caller needs only the whole, the widget itself comes back; Featured and LineUp return a holder
 * of references, since their pictures and texts are still empty. A line-up takes its final height
 * only when Show is called on its holder.
 */
using Engine;

namespace Tessin;

/// <summary>The photo studio in which cards are drawn.</summary>
public static class DrawParts
{
    extension(Widget on)
    {
        /// <summary>The photo studio behind the draws: warm rays, and prints that hang on their cord.</summary>
        public Area StudioWall()
        {
            var wall = on.Area().Cover().Named("Wall");
            wall.Surface(Color.Hex(0xFFE4CE)).Cover();
            wall.Picture(Skins.Shade).Tinted(Color.Hex(0xFFD2B4)).Cover();
            // The square is centred on a width of 1080: -560 + 2200 / 2 = 540.
            wall.Picture(Skins.Rays).Tinted(Color.Hex(0xFFF8E8)).Box(-560, -200, 2200, 2200);
            wall.Picture(Skins.Cord(1080, 84)).At(0, 640);
            (float X, float Y, float Turn, uint Sky, uint Hill)[] prints = [(14, 682, 7, 0x9CE2EA, 0x7CC474), (148, 738, -5, 0xFFD9A0, 0xF0876F),
                (804, 742, 5, 0xD5C8FF, 0x8D7BC9), (940, 688, -7, 0xFFC4D2, 0xE8607F)];
            foreach (var (x, y, turn, sky, hill) in prints)
            {
                var print = wall.Picture(Skins.CardBack(126)).Box(x, y, 126, 146).Turned(turn);
                // The hills are larger than this window and rely on the mask to cut them: the
                // first reaches down to 58 + 80 = 138 of 96, the second right to 44 + 120 = 164 of
                // 108.
                var window = print.Put<Mask>("Window").Box(9, 9, 108, 96);
                window.Surface(Color.Hex(sky)).Cover();
                window.Surface(Color.Hex(hill), 50).Box(-30, 58, 110, 80);
                window.Surface(Color.Hex(hill).WithAlpha(0.75f), 50).Box(44, 46, 120, 90);
                window.Surface(Color.Hex(0xFFF6CF), 11).Box(74, 12, 22, 22);
                print.Picture(Skins.Peg).Sized(20, 44).At(Anchor.Top, 0, -24);
            }
            return wall;
        }

        /// <summary>Which step of several a deal is.</summary>
        public Image StepLabel(int step)
        {
            var label = on.Picture(Skins.Flag).Sized(150, 54).Turned(6).Named("Step");
            label.Text(Look.Number.Sized(30).In(Color.White), $"STEP {step}").At(Anchor.Center);
            return label;
        }

        /// <summary>The card that is praised, with the way to all about her.</summary>
        public FeaturedParts Featured()
        {
            var panel = on.Panel().Sized(700, 126).Named("CharacterInfo");
            var title = panel.CardTitle(Look.Name.Sized(33));
            // Starts 10 to the right of the element's picture, which ends at 22 + 84 = 106.
            title.Root.At(116, 8);
            return new()
            {
                Root = panel, Element = panel.Picture().Sized(84, 84).At(Anchor.Left, 22), Title = title, Stars = panel.Stars(5, size: 44).At(160, 66),
                Weapon = panel.Picture().Sized(54, 54).At(Anchor.BottomRight, 118, 14), Loupe = panel.RoundButton(Look.Secondary, Glyph.Zoom, 84).At(Anchor.Right, 18).Named("InfoButton"),
            };
        }

        /// <summary>Cards of one rarity with the chance of each.</summary>
        public LineUpParts LineUp(int rarity, float width = 800)
        {
            var section = on.Column(0).Named("Section");
            var bar = section.Picture(Skins.NameBar(64)).Sized(width, 64);
            bar.Stars(rarity, size: 44).At(Anchor.Center, 0, -2);
            // The height of 10 only holds the place until Show measures the names.
            var rows = section.Area(width, 10).Named("Rows");
            // Both labels share size, line height and top offset, so that each rate stays level
            // with its name. Change them together.
            var (names, rates) = (rows.Text(Look.Body.Sized(29) with { LineHeight = 1.7f }, "", Anchor.TopLeft).At(22, 12),
                rows.Text(Look.Number.Sized(29) with { LineHeight = 1.7f }, "", Anchor.TopRight).At(Anchor.TopRight, 22, 12));
            return new() { Root = section, Rows = rows, Names = names, Rates = rates };
        }

        /// <summary>A large button with its price below the words.</summary>
        public Button Deal(ButtonLook look, string words, Icon coin, string price)
        {
            var button = on.Button(look.Tall(168), words).Sized(496, 168).Named("Deal");
            // Leaves the words the upper 84 of 168 (14 off the top, 70 off the bottom), as the
            // price stands at the foot.
            button.Words().Cover(12, 14, 12, 70);
            var pill = button.Surface(new(1, 1, 1, 0.9f), 26).Named("Price").Sized(190, 52).At(Anchor.Bottom, 0, 28);
            pill.TakesTouches = false;
            var row = pill.Row(10, Anchor.Center).Cover();
            row.Icon(coin, 44);
            row.Text(Look.Number.Sized(34), price);
            return button;
        }
    }
}

public sealed class FeaturedParts
{
    /// <summary>
    /// Element and Weapon are made without a picture; the caller supplies both.
    /// </summary>
    public required Image Root, Element, Weapon;
    public required CardTitleParts Title;
    public required CharacterCardRarityController Stars;
    public required Button Loupe;
}

public sealed class LineUpParts
{
    public required ColumnLayout Root;
    public required Area Rows;
    public required Label Names, Rates;

    /// <summary>A line for each card; the section grows with them.</summary>
    public void Show(string names, string rates)
    {
        (Names.Text, Rates.Text) = (names, rates);
        // Must follow the new texts, because the height is measured from them. Only the names are
        // measured, so the rates should have no more lines. The 32 is the 12 above the text and 20
        // below; the width stays as it was built.
        Rows.Sized(Rows.Rect.Size.X, Names.PreferredHeight + 32);
    }
}
