using Engine;

namespace Tessin;

/// <summary>What sorts lists and sets things.</summary>
public static class ChoiceParts
{
    extension(Widget on)
    {
        /// <summary>The line over a list of cards or goods: how many there are, the order, and the way to other orders.</summary>
        public ListHeadParts ListHead(string title)
        {
            var head = on.Area(1024, 76).Named("ListHead");
            head.Text(Look.Label, title, Anchor.Left).Box(8, 4, 150, 68);
            return new()
            {
                Root = head, Count = head.Text(Look.Number.Sized(32), "0/0", Anchor.Left).Box(150, 4, 260, 68),
                Sort = head.Button(Look.Cancel.Small, Glyph.Sort, "レアリティ").Sized(310, 68).At(Anchor.Right, 190).Named("SortButton"),
                Order = head.Button(Look.Cancel.Small, "降順").Sized(174, 68).At(Anchor.Right, 4).Named("OrderButton"),
            };
        }

        /// <summary>The first place of a list; empties what is chosen above it.</summary>
        public Button RemoveCell()
        {
            var cell = on.Button(Look.Cancel.Tall(188), "").Sized(188, 188).Named("RemoveButton");
            cell.Icon(Glyph.Close, 76, Palette.Coral).At(Anchor.Center, 0, -28);
            cell.Text(Look.Name.Sized(30), "はずす").At(Anchor.Bottom, 0, 30);
            return cell;
        }

        /// <summary>A heading and choices of which one is on.</summary>
        public Toggle[] Choices(string heading, int columns, params string[] words)
        {
            on.Text(Look.Label, heading).Named("Heading");
            var grid = on.Grid((840 - (columns - 1) * 14) / columns, 66, 14, columns);
            var group = grid.SceneObject.AddComponent<ToggleGroup>();
            return [.. words.Select(word => grid.Chip(word, group))];
        }

        /// <summary>Fire, water, air, light, dark; any number may be on.</summary>
        public Toggle[] ElementChoices() => on.PictureChoices("属性", 5, (chip, i) => chip.Icon((Elements.Type)i, 56).At(Anchor.Center, 0, -3));

        /// <summary>One to four stars; any number may be on.</summary>
        public Toggle[] RarityChoices() => on.PictureChoices("レアリティ", 4, (chip, i) => chip.Stars(i + 1, size: 32).At(Anchor.Center, 0, -3));

        /// <summary>A tick and the colour tell which are on.</summary>
        Toggle[] PictureChoices(string heading, int count, Action<Toggle, int> picture)
        {
            on.Text(Look.Label, heading).Named("Heading");
            var row = on.Row(14);
            return [.. Enumerable.Range(0, count).Select(i =>
            {
                var chip = row.Chip("").Sized((840 - (count - 1) * 14) / count, 84);
                chip.Mark!.SceneObject.Destroy();
                chip.Mark = chip.Tick(46).At(Anchor.TopRight, -8, -10);
                picture(chip, i);
                return chip;
            })];
        }

        /// <summary>Yes or no as two chips, of which one is always on.</summary>
        public (Toggle On, Toggle Off) OnOff(string yes = "ON", string no = "OFF")
        {
            var pair = on.Row(14).Named("OnOff");
            var group = pair.SceneObject.AddComponent<ToggleGroup>();
            return (pair.Chip(yes, group).Sized(150, 72), pair.Chip(no, group).Sized(150, 72));
        }
    }
}

public sealed class ListHeadParts
{
    public required Area Root;
    public required Label Count;
    public required Button Sort, Order;
}
