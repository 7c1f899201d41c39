using System.Numerics;
using Engine;

namespace Tessin;

/// <summary>Puts parts in their places. Lengths are canvas units; a screen is 1080 wide and 1920 high.</summary>
public static class Placing
{
    extension<T>(T part) where T : Component
    {
        RectTransform Rect => (RectTransform)part.Transform;

        /// <summary>By the distance of the upper left corners: x to the right, y down.</summary>
        public T At(float x, float y) => part.At(Anchor.TopLeft, x, y);

        /// <summary>
        /// By the distance of the part's own edge, corner or middle from the same one of what it stands in: inwards, and from
        /// a middle to the right and down.
        /// </summary>
        public T At(Anchor anchor, float x = 0, float y = 0)
        {
            var share = anchor.Share();
            // It turns and scales about its middle, but grows away from where it is held.
            part.Rect.AnchorMin = share;
            part.Rect.AnchorMax = share;
            part.Rect.Pivot = new(0.5f);
            part.Rect.Grip = share;
            part.Rect.AnchoredPosition = new Vector2(share.X == 1 ? -x : x, share.Y == 0 ? y : -y) + part.Rect.Size * (new Vector2(0.5f) - share);
            return part;
        }

        /// <summary>A size of its own, whatever the content asks for.</summary>
        public T Sized(float width, float height)
        {
            (part.Rect.Fit, part.Rect.SizeDelta) = (FitTo.None, new(width, height));
            return part;
        }

        /// <summary>A width of its own; texts break their lines there and grow in height.</summary>
        public T Wide(float width)
        {
            part.Rect.Fit &= ~FitTo.Width;
            part.Rect.SizeDelta = part.Rect.SizeDelta with { X = width };
            if (part is Label label) label.Overflow = Overflow.Wrap;
            return part;
        }

        /// <summary>A place and size from the upper left corner.</summary>
        public T Box(float x, float y, float width, float height) => part.At(x, y).Sized(width, height);

        /// <summary>Over all of what it stands in, but for margins.</summary>
        public T Cover(float left = 0, float top = 0, float right = 0, float bottom = 0)
        {
            part.Rect.Fit = FitTo.None;
            part.Rect.Fill(left, top, right, bottom);
            return part;
        }

        /// <summary>Stands in a row, column or grid without being arranged.</summary>
        public T Loose()
        {
            part.Rect.Free = true;
            return part;
        }

        public T Turned(float degrees)
        {
            part.Transform.LocalEuler = new(0, 0, degrees);
            return part;
        }

        /// <summary>For those who look for the object by its name.</summary>
        public T Named(string name)
        {
            part.SceneObject.Name = name;
            return part;
        }

        /// <summary>Not shown until code activates it.</summary>
        public T Hidden()
        {
            part.SceneObject.Active = false;
            return part;
        }

        /// <summary>Lets its children be put in where it stands in the text.</summary>
        public T With(Action<T> fill)
        {
            fill(part);
            return part;
        }
    }

    /// <summary>Where a text stands in its place.</summary>
    public static Label Aligned(this Label label, Anchor align)
    {
        label.Align = align;
        return label;
    }

    /// <summary>Shows what players wrote: tags are letters like others.</summary>
    public static Label Plain(this Label label)
    {
        label.Rich = false;
        return label;
    }

    public static T Tinted<T>(this T graphic, Color color) where T : Graphic
    {
        graphic.Color = color;
        return graphic;
    }
}
