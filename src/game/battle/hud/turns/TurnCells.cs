/*
 * Holds the two halves of a place in the row of turns: the face, and the coloured ground that lies
 * under it in a container of its own. Only the face is moved; the ground copies its x in
 * LateUpdate. Both are built through Cell, which gives them the same anchors, so that the copied x
 * means the same place. The small cell for a future turn is a face too, with arrows instead of a
 * number.
 */
using Engine;

namespace Tessin;

/// <summary>A fighter's face in the row of turns.</summary>
public sealed class TurnCellUIController : FadeUIController
{
    internal Image iconImage = null!;
    /// <summary>Enemies also show the number by which they are known.</summary>
    internal Image? positionImage, bgInImage, bgOverImage;

    protected override void Awake()
    {
        base.Awake();
        // Hidden until a sprite is set, as the face is loaded and may come later than the cell.
        iconImage.Enabled = false;
        if (positionImage != null) positionImage.Enabled = false;
    }

    public void SetPosition(Sprite? number)
    {
        // Null hides the plate. A cell from FutureTemplate has none, so the number is dropped
        // there.
        if (positionImage != null) (positionImage.Sprite, positionImage.Enabled) = (number, number != null);
    }

    public void SetIcon(Sprite? icon) => (iconImage.Sprite, iconImage.Enabled) = (icon, icon != null);

    /// <summary>Her turn would come after all that are seen.</summary>
    public void SetBackgroundOver()
    {
        // Only FutureTemplate gives a cell both arrows. In the row itself the call does nothing.
        if (bgInImage == null || bgOverImage == null) return;
        (bgInImage.SceneObject.Active, bgOverImage.SceneObject.Active) = (false, true);
    }

    public static readonly Template Template = Cell<TurnCellUIController>("TurnCell", (cell, ui) =>
    {
        cell.iconImage = ui.Picture().Cover(6, 6, 6, 6);
        cell.iconImage.Radius = 10;
        cell.positionImage = ui.Picture(Skins.NumberPlate(1)).At(-10, -10);
    });

    /// <summary>Hangs below the row, between the places where the turn would come.</summary>
    public static readonly Template FutureTemplate = Cell<TurnCellUIController>("FutureTurnCell", (cell, ui) =>
    {
        var frame = ui.Picture(Skins.CardBack(72)).At(Anchor.Top);
        cell.bgInImage = ui.Icon(Glyph.Up, 44, Palette.Chosen).At(Anchor.Top, 0, -34);
        // The arrow up is seen at first and the one to the right is hidden, until
        // SetBackgroundOver swaps them.
        cell.bgOverImage = ui.Icon(Glyph.Right, 44, Palette.Chosen).At(Anchor.Top, 0, -34).Hidden();
        frame.Surface(Palette.Chosen, 8).Cover(2, 2, 2, 2).TakesTouches = false;
        cell.iconImage = frame.Picture().Cover(5, 5, 5, 5);
        cell.iconImage.Radius = 7;
    });

    /// <summary>Held by its left edge, from which the row counts.</summary>
    internal static Template Cell<T>(string name, Action<T, Area> build) where T : FadeUIController, new() => Ui.Template<T>(name, 120, 120, (cell, ui) =>
    {
        // Both anchors and the pivot are at the upper left, so an x of 50 puts the left edge 50
        // units from the left of the container.
        ui.Rect.AnchorMin = new(0, 1);
        ui.Rect.AnchorMax = new(0, 1);
        ui.Rect.Pivot = new(0, 1);
        ui.Rect.AnchoredPosition = default;
        build(cell, ui);
    });
}

/// <summary>Lies under a face and goes wherever that goes.</summary>
public sealed class TurnCellBgUIController : FadeUIController
{
    internal Image image = null!, ring = null!;

    /// <summary>
    /// The target has to be given through SetTarget before the first LateUpdate, which reads it
    /// without a check for null.
    /// </summary>
    RectTransform selfRectTransform = null!, targetRect = null!;
    /// <summary>
    /// The full colour is kept here, because SetFocus paints the image with 0.8 of each channel,
    /// alpha included, and has to find the way back.
    /// </summary>
    Color color;

    protected override void Awake()
    {
        base.Awake();
        selfRectTransform = RectTransform!;
    }

    /// <summary>
    /// The ring itself is the mark; there is no second flag to keep in step.
    /// </summary>
    public bool IsFocused => ring.Enabled;

    public void SetTarget(RectTransform target) => targetRect = target;

    /// <summary>
    /// Paints in full colour whatever the focus, so SetFocus has to come after it.
    /// </summary>
    public void SetColor(Color color) => this.color = image.Color = color;

    /// <summary>Whose turn it is shows in full colour.</summary>
    public void SetFocus(bool focus) => (image.Color, ring.Enabled) = (focus ? color : color * new Color(0.8f, 0.8f, 0.8f, 0.8f), focus);

    protected override void LateUpdate()
    {
        // Only x is taken over. Once the face is destroyed, the ground stays where it was until it
        // is destroyed too.
        if (!targetRect.IsDestroyed) selfRectTransform.AnchoredPosition = selfRectTransform.AnchoredPosition with { X = targetRect.AnchoredPosition.X };
    }

    public static readonly Template Template = TurnCellUIController.Cell<TurnCellBgUIController>("TurnCellBg", (cell, ui) =>
    {
        var ground = ui.Picture(Skins.CardBack(120));
        cell.image = ground.Surface(Color.White, 12).Cover(6, 6, 6, 6);
        cell.image.TakesTouches = false;
        cell.image.Picture(Skins.Shade).Tinted(new(0.2f, 0.1f, 0.24f, 0.35f)).Cover();
        cell.ring = ground.Ring(24);
    });
}
