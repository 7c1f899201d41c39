using Engine;

namespace Tessin;

/// <summary>The fitting room: its curtain, and the costumes on their rail.</summary>
public static class Wardrobe
{
    /// <summary>So far does each half of the curtain go to be open.</summary>
    public const float CurtainWay = 470;

    extension(Widget on)
    {
        /// <summary>
        /// Two halves that meet in the middle, below a scalloped pelmet. It hangs down to a height from the top and moves by
        /// `Movements.Curtain`.
        /// </summary>
        public Area Curtain(float bottom)
        {
            var root = on.Area().Cover().Named("Curtain");
            Half(root, bottom, false);
            Half(root, bottom, true);
            var sign = root.Area(450, 216).At(Anchor.Top, 0, 470).Named("Sign");
            foreach (var x in (int[])[110, 332]) sign.Surface(Color.Hex(0xFFE9C4)).Box(x, 0, 8, 50).TakesTouches = false;
            var board = sign.Picture(Skins.Print).Box(0, 38, 450, 178).Turned(-2);
            board.Icon(Icon.Dress, 112).At(Anchor.Left, 26, 0);
            board.Text(Look.Heading.Sized(38), "お着替え中…").Box(132, 42, 300, 60);
            board.Text(Look.Note, "すぐできるよ！").Box(132, 104, 300, 40);
            root.Picture(Skins.Pelmet).At(Anchor.Top, 0, 40);
            return root;
        }

        /// <summary>A costume on a print. The one she wears has a ring and a tick.</summary>
        public CostumeParts CostumeCell(float size = 188)
        {
            var cell = on.Area(size, size).Named("Costume");
            var ring = cell.Ring(28);
            var back = cell.Picture(Skins.Print).Cover();
            // Which sound is heard depends on the costume.
            var button = back.Pressable<Button>(SEKey.SE_common001);
            var cloth = back.Picture().Cover(9, 9, 9, 9).Named("Cloth");
            (cloth.Radius, cloth.KeepsAspect, cloth.Covers) = (15, true, true);
            var selected = cell.Area().Cover().Named("Selected");
            ring.Rect.SetParent(selected.Rect, false);
            selected.Tick().At(Anchor.BottomRight, -10, -10);
            return new() { Root = cell, Button = button, Cloth = cloth, Selected = selected, New = cell.Flag("NEW").At(-8, -10) };
        }
    }

    static void Half(Widget root, float bottom, bool mirrored)
    {
        var half = root.Area(560, bottom).At(mirrored ? Anchor.TopRight : Anchor.TopLeft, -20, 0).Named(mirrored ? "Right" : "Left");
        half.Picture(Skins.Curtain).Cover();
        half.Picture(Skins.Lace).Tinted(Color.Hex(0xFFE9C4)).At(Anchor.Bottom, 0, -14).Sized(560, 40).Tiled = true;
    }
}

public sealed class CostumeParts
{
    public required Area Root, Selected;
    public required Button Button;
    public required Image Cloth, New;
}
