using System.Numerics;
using Engine;

namespace Tessin;

/// <summary>The board on which a heroine's growth is pinned, row by row, with ribbons between the prints.</summary>
public static class LoveBoard
{
    public const float Width = 644, RowHeight = 268;
    const float pitch = 188, middle = 104, print = 172;

    extension(Widget on)
    {
        public Image Board()
        {
            var board = on.Picture(Skins.Board).Named("Board");
            board.TakesTouches = true;
            board.Picture(Skins.Speckles).Cover(26, 26, 26, 26).Tiled = true;
            return board;
        }

        /// <summary>Up to three prints, and the seven ribbons that may lead from them to the next row.</summary>
        public GrowthRowParts GrowthRow()
        {
            var row = on.Area(Width - 40, RowHeight).Named("Row");
            var lines = row.Area().Cover().Named("Lines");
            return new()
            {
                Root = row,
                LeftCenter = Line(lines, -1, -1), LeftRight = Line(lines, -1, 0), CenterLeft = Line(lines, 0, -1), CenterCenter = Line(lines, 0, 0),
                CenterRight = Line(lines, 0, 1), RightLeft = Line(lines, 1, 0), RightCenter = Line(lines, 1, 1),
                Left = Cell(row, -1), Center = Cell(row, 0), Right = Cell(row, 1),
            };
        }
    }

    /// <summary>Runs from the middle of one print to that of another; both cover its ends.</summary>
    static Image Line(Widget lines, int from, int to)
    {
        var way = new Vector2((to - from) * pitch, RowHeight);
        var line = lines.Picture(Skins.Thread(false)).Sized(16, way.Length()).At(Anchor.Top, (from + to) * pitch / 2, middle + (RowHeight - way.Length()) / 2)
            .Turned(MathF.Atan2(way.X, way.Y) * 180 / MathF.PI).Named("Line");
        line.Tiled = true;
        return line;
    }

    static GrowthCellParts Cell(Widget row, int column)
    {
        var cell = row.Area(print, 208).At(Anchor.Top, column * pitch, 0).Named("Cell");
        var back = cell.Picture().At(Anchor.Center).Named("Background");
        var title = cell.Area().Box(8, 140, print - 16, 60).Named("Title");
        var words = title.Text(Look.Name.Sized(23)).Cover();
        words.Overflow = Overflow.Wrap;
        var parameter = cell.Text(Look.Name.Sized(36).OnDark(Color.Hex(0x1F4F86)) with { LineHeight = 1.15f }).At(Anchor.Center, 0, -2).Named("Parameter");
        return new()
        {
            Root = cell, Button = back.Pressable<SingleIntervalButton>(SEKey.SE_common001), Background = back,
            Selectable = cell.Picture().At(Anchor.Center).Named("Selectable"), TitleObject = title.SceneObject, Title = words, Parameter = parameter,
            Unlocked = cell.Picture().At(Anchor.Top, 0, -12).Named("Unlocked"),
        };
    }

    /// <summary>Prints with a title are form 0, rosettes with a parameter form 1.</summary>
    public static readonly Sprite[] SelectableImages = [Skins.GrowthRing(0), Skins.GrowthRing(1)], UnlockedImages = [Skins.Pin, Skins.Pin];

    /// <summary>By the cell's kind index; the first is not used.</summary>
    public static readonly Sprite[] BackgroundImages = [Skins.GrowthPrint(1), .. Enumerable.Range(1, 5).Select(Skins.GrowthPrint)];
}

public sealed class GrowthRowParts
{
    public required Area Root;
    /// <summary>From a column, in a direction.</summary>
    public required Image LeftCenter, LeftRight, CenterLeft, CenterCenter, CenterRight, RightLeft, RightCenter;
    public required GrowthCellParts Left, Center, Right;
}

public sealed class GrowthCellParts
{
    public required Area Root;
    public required Button Button;
    public required Image Selectable, Unlocked, Background;
    public required SceneObject TitleObject;
    public required Label Title, Parameter;

    /// <summary>What is still closed is pale like a print that hasn't been developed.</summary>
    public void Develop(bool open) => Background.Color = open ? Color.White : Color.Hex(0xD9CBBE);
}
