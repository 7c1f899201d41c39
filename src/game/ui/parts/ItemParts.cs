/*
 * Builds the lines, cells and controls that show things with their amounts, as extension methods
 * on the parent widget. Most return a holder of references with texts that are empty or zero, and
 * the caller fills them, directly or through Set and Show where a holder has them. Offer is put
 * together from a Stepper without end buttons, and its count is shown through that stepper's own
 * Show. Nothing here keeps amounts or limits: the widgets show what they are told.
 */
using Engine;

namespace Tessin;

/// <summary>Things and amounts: what is given, owned, used up and bought.</summary>
public static class ItemParts
{
    extension(Widget on)
    {
        /// <summary>Something that can be had, with its amount in the corner.</summary>
        public RewardParts Reward(float size = 120)
        {
            // Everything in the cell is a share of its size: at 120 the picture is 76.8 wide and
            // raised by 4.8, and the count is written at 27.6.
            var cell = on.Picture(Skins.Reward(size)).Named("Reward");
            return new()
            {
                Root = cell, Picture = cell.Picture().Sized(size * 0.64f, size * 0.64f).At(Anchor.Center, 0, -size * 0.04f),
                Count = cell.Text(Look.Number.Sized(size * 0.23f).OnDark(Palette.WoodDark), "").At(Anchor.BottomRight, size * 0.06f, size * 0.03f),
            };
        }

        /// <summary>Something that is given: what for, its picture, name and count; stamped when the player has it.</summary>
        public RewardLineParts RewardLine(float width = 808)
        {
            var line = on.Panel(24).Sized(width, 144).Named("RewardLine");
            // The icon's area is empty and the stamp hidden until the caller acts. Name and count
            // follow the width, so the count always ends 26 before the right edge (190 - 164).
            return new()
            {
                Root = line, Icon = line.Area(120, 120).At(Anchor.Left, 14).Named("Icon"), Label = line.Tag().At(152, 16).Words(),
                Name = line.Text(Look.Name, "", Anchor.Left).Box(156, 66, width - 300, 60), Count = line.Text(Look.Number, "", Anchor.Right).Box(width - 190, 66, 164, 60),
                Clear = line.Stamp("CLEAR", 34).At(Anchor.TopRight, 18, 10).Hidden(),
            };
        }

        /// <summary>An amount in a well, with its icon and what it is.</summary>
        public Image Gain(Icon icon, string label, float width = 400)
        {
            // Caption and number share one stretch of the well, the caption from the left and the
            // number from the right, so long ones approach each other. The icon ends at 16 + 68 =
            // 84, before both.
            var well = on.Well().Sized(width, 92).Named("Gain");
            well.Text(Look.Number.Sized(44), "0", Anchor.Right).Cover(96, 0, 24, 0);
            well.Icon(icon, 68).At(Anchor.Left, 16);
            well.Text(Look.Label.Sized(26), label, Anchor.Left).Box(96, 0, width - 100, 92);
            return well;
        }

        /// <summary>Something the player owns, with what it is good for.</summary>
        public ItemLineParts ItemLine()
        {
            var line = on.Panel(28).Sized(1024, 172).Named("ItemLine");
            // Wraps at 168 + 640 = 808, just before the button, which starts at 1024 - 24 - 186 =
            // 814.
            var words = line.Text(Look.Note.Sized(25), "", Anchor.TopLeft).Box(168, 76, 640, 80);
            words.Overflow = Overflow.Wrap;
            return new()
            {
                Root = line, Icon = line.Area(120, 120).At(Anchor.Left, 24), Name = line.Text(Look.Name.Sized(35), "", Anchor.Left).Box(168, 14, 620, 56), Description = words,
                Use = line.Button<SingleIntervalButton>(Look.Secondary.Medium, "使う").Sized(186, 92).At(Anchor.Right, 24).Named("UseButton"),
            };
        }

        /// <summary>Something to be used up: how many the player has and, where a recipe asks for it, how many are needed.</summary>
        public MaterialParts Material(float width = 840, bool needed = true)
        {
            var line = on.Well().Sized(width, 124).Named("Material");
            // One column of 170: a caption of 60, then a number of 110. The needed amount at 132
            // therefore ends where the owned one starts, at 302; without a recipe the owned one
            // moves to 132.
            Label Amount(string label, float x)
            {
                line.Text(Look.Label.Sized(24), label, Anchor.Left).Box(x, 66, 60, 42);
                return line.Text(Look.Number.Sized(32), "0", Anchor.Left).Box(x + 60, 64, 110, 44);
            }
            return new()
            {
                Root = line, ItemIconParent = line.Area(120, 120).At(Anchor.Left, 4).Named("Icon"), ItemNameText = line.Text(Look.Name.Sized(30), "", Anchor.Left).Box(132, 14, width - 152, 46),
                CarryCountText = Amount("所持", needed ? 302 : 132), NeedCountText = needed ? Amount("必要", 132) : null,
            };
        }

        /// <summary>How many of something: one less, one more, and all or none of them.</summary>
        public StepperParts Stepper(float middle = 92, bool ends = true)
        {
            // With ends the width is that of the last button's right edge, middle + 160 + 112. For
            // a middle of 92 the parts lie at 0 to 64, 74 to 166, 176 to 240 and 252 to 364.
            var stepper = on.Area(ends ? middle + 272 : middle + 164, 72).Named("Stepper");
            // One takes the other's place, which a double tap must not undo.
            Button End(ButtonLook look, string words) => stepper.Button<SingleIntervalButton>(look.Small, words).Box(middle + 160, 2, 112, 68).With(button =>
            {
                button.Words().Style = look.Small.Words.Sized(24);
                button.Clicked.Add(() => Taps.Change());
            });
            // None and Most are made together or not at all, which Show relies on. Both start out
            // visible in the same place, so call Show once before the stepper is seen.
            return new()
            {
                Root = stepper, Less = stepper.RoundButton(Look.Secondary, Glyph.Minus, 64).At(Anchor.Left).Named("LessButton"),
                More = stepper.RoundButton(Look.Secondary, Glyph.Plus, 64).At(middle + 84, 4).Named("MoreButton"),
                Count = stepper.Surface(Palette.Paper, 16).Box(74, 6, middle, 60).With(box => box.TakesTouches = false).Text(Look.Number.Sized(36), "0").Cover(),
                None = ends ? End(Look.Cancel, "リセット") : null, Most = ends ? End(Look.Secondary, "最大") : null,
            };
        }

        /// <summary>Something on a shelf, to be bought or exchanged, several at a time.</summary>
        public OfferParts Offer(string buy)
        {
            var line = on.Panel(28).Sized(1024, 196).Named("Offer");
            var price = line.Row(8, Anchor.Right).Box(520, 98, 236, 68);
            // Ends at 168 + 314 = 482, clear of the price row that begins at 520.
            var stepper = line.Stepper(150, ends: false);
            stepper.Root.At(168, 98);
            // Info lies exactly over the stepper, so whoever shows it must hide the stepper. Coin
            // has to stay before Price: initializers run in order, and the row receives its
            // children in that order.
            return new()
            {
                Root = line, Icon = line.Area(120, 120).At(Anchor.Left, 24), Name = line.Text(Look.Name.Sized(34), "", Anchor.Left).Box(168, 22, 600, 54),
                Limit = line.Tag().At(Anchor.TopRight, 24, 24), Stepper = stepper,
                Info = line.RoundButton(Look.Secondary, Glyph.Info, 72).At(168, 98).Named("InfoButton").Hidden(), Coin = price.Picture().Sized(52, 52), Price = price.Text(Look.Number.Sized(38), "0"),
                Buy = line.Button<SingleIntervalButton>(Look.Primary.Medium, buy).Sized(220, 92).At(Anchor.BottomRight, 24, 22).Named("BuyButton"),
            };
        }

        /// <summary>A package of coins.</summary>
        public CoinOfferParts CoinOffer()
        {
            var line = on.Well().Sized(840, 136).Named("CoinOffer");
            line.Icon(Icon.Gem, 96).At(Anchor.Left, 22);
            // The flag isn't hidden here, so the caller decides for each package whether it shows.
            // It starts at 396, where the amount's box ends.
            return new()
            {
                Root = line, Amount = line.Text(Look.Number.Sized(36), "", Anchor.Left).Box(136, 0, 260, 136), Valuable = line.Flag("おトク！").At(Anchor.Left, 396),
                Buy = line.Button<SingleIntervalButton>(Look.Primary.Medium, "").Sized(260, 92).At(Anchor.Right, 20).Named("BuyButton"),
            };
        }

        /// <summary>What something costs beside what the player has.</summary>
        public (Label Owned, Label Needed) Cost()
        {
            var row = on.Area(840, 64).Named("Cost");
            // Two pills of 408 leave a gap of 24 in the 840.
            var (owned, needed) = (row.Stock(Icon.Coin, 408).At(Anchor.Left), row.Stock(Icon.Coin, 408).At(Anchor.Right));
            owned.Text(Look.Label.Sized(24), "所持", Anchor.Left).Cover(66, 0, 0, 0);
            return (owned.Words().Aligned(Anchor.Right), needed.Words().Aligned(Anchor.Right));
        }
    }
}

public sealed class RewardParts
{
    public required Image Root, Picture;
    public required Label Count;

    /// <summary>
    /// Leaving out the count clears the one shown before, so a cell can be used again for another
    /// reward. Returns itself so that it can be called right where the cell is built.
    /// </summary>
    public RewardParts Set(Sprite? picture, string count = "")
    {
        (Picture.Sprite, Picture.KeepsAspect, Count.Text) = (picture, true, count);
        return this;
    }
}

public sealed class RewardLineParts
{
    public required Image Root, Clear;
    /// <summary>For a `RewardIconController`.</summary>
    public required Area Icon;
    public required Label Label, Name, Count;
}

public sealed class ItemLineParts
{
    public required Image Root;
    public required Area Icon;
    public required Label Name, Description;
    public required Button Use;
}

public sealed class MaterialParts
{
    public required Image Root;
    public required Area ItemIconParent;
    public required Label ItemNameText, CarryCountText;
    /// <summary>
    /// Null when the line was built without a recipe. Show doesn't touch it; the caller writes the
    /// needed amount.
    /// </summary>
    public required Label? NeedCountText;

    /// <summary>
    /// Call once for each line: every call puts another cell under the icon's parent and removes
    /// none.
    /// </summary>
    public void Show(Item item, long owned)
    {
        (ItemNameText.Text, CarryCountText.Text, ItemIconParent.Transform.LocalScale) = (item.Name, $"{owned}", new(0.87f));
        var cell = ItemCellController.Template.Instantiate(ItemIconParent.Transform).GetComponent<ItemCellController>()!;
        cell.LoadIconImage(item.Id);
        // The line tells the amount itself, so the cell's own count is turned off.
        cell.SetActiveItemCount(false);
    }
}

public sealed class StepperParts
{
    public required Area Root;
    public required Label Count;
    public required Button Less, More;
    /// <summary>They stand in the same place: none once it is full.</summary>
    public required Button? Most, None;

    /// <summary>
    /// The caller decides what full means, as the stepper knows no maximum. With a count of 3 that
    /// is full, less works, more doesn't, and None takes the place of Most; with 0 and full,
    /// neither less nor more works.
    /// </summary>
    public StepperParts Show(int count, bool isFull)
    {
        (Count.Text, Less.Interactable, More.Interactable) = ($"{count}", count > 0, !isFull);
        // Checking Most is enough for both, since Stepper makes them as a pair.
        if (Most != null) (Most.SceneObject.Active, None!.SceneObject.Active) = (!isFull, isFull);
        return this;
    }
}

public sealed class OfferParts
{
    public required Image Root, Limit, Coin;
    public required Area Icon;
    public required Label Name, Price;
    /// <summary>
    /// Built without ends, so its Most and None are null and only count, less and more react to
    /// Show.
    /// </summary>
    public required StepperParts Stepper;
    /// <summary>In the stepper's place where only one can be bought and there is more to tell.</summary>
    public required Button Info;
    public required Button Buy;
}

public sealed class CoinOfferParts
{
    public required Image Root, Valuable;
    public required Label Amount;
    /// <summary>
    /// Made without words; the caller has to write them.
    /// </summary>
    public required Button Buy;
}
