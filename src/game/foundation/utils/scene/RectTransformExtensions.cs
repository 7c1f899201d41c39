/*
 * Turns names from text into enum values and these into anchors or pivots of a rectangle.
 * `SetAnchor` and `SetPivot` share `Corner`, which works out the first nine places from their
 * numbers, while the stretched anchors have their points written out.
 */
using System.Numerics;
using Engine;

namespace Tessin;

/// <summary>Named places of a rectangle, as scripts spell them.</summary>
public static class RectTransformExtensions
{
    public static class Anchors
    {
        public enum Type
        {
            /// <summary>
            /// `Corner` counts on the first nine being 1 to 9 in this order. The names are parsed
            /// from text, so a respelled one would no longer be found.
            /// </summary>
            TopLeft = 1, TopCenter, TopRight, MiddleLeft, MiddleCenter, MiddleRight, BottomLeft, BottonCenter, BottomRight,
            StretchLeft, StretchCentor, StretchRight, TopStretch, MiddleStretch,
            /// <summary>Along the bottom edge.</summary>
            RightStretch,
            StretchAll,
        }

        public static Type GetType(string text) => Enum<Type>.Parse(text);
    }

    public static class Pivots
    {
        /// <summary>
        /// Must run like the first nine anchors, as `Corner` serves both.
        /// </summary>
        public enum Type { TopLeft = 1, TopCenter, TopRight, MiddleLeft, MiddleCenter, MiddleRight, BottomLeft, BottonCenter, BottomRight }

        public static Type GetType(string text) => Enum<Type>.Parse(text);
    }

    /// <summary>Size and anchored position are left to the caller.</summary>
    public static void SetAnchor(this RectTransform rect, Anchors.Type anchor)
    {
        // A number without a name, such as 0, leaves the rectangle as it is.
        if (anchor is < Anchors.Type.TopLeft or > Anchors.Type.StretchAll) return;
        (rect.AnchorMin, rect.AnchorMax) = anchor switch
        {
            Anchors.Type.StretchLeft => (new(0, 0), new(0, 1)),
            Anchors.Type.StretchCentor => (new(0.5f, 0), new(0.5f, 1)),
            Anchors.Type.StretchRight => (new(1, 0), new(1, 1)),
            Anchors.Type.TopStretch => (new(0, 1), new(1, 1)),
            Anchors.Type.MiddleStretch => (new(0, 0.5f), new(1, 0.5f)),
            Anchors.Type.RightStretch => (new(0, 0), new(1, 0)),
            Anchors.Type.StretchAll => (new(0, 0), new(1, 1)),
            _ => (Corner((int)anchor), Corner((int)anchor)),
        };
    }

    /// <summary>
    /// For `BottonCenter`, 8, `Corner` has 7 % 3 = 1 and 7 / 3 = 2 in whole numbers, which gives
    /// (0.5, 0). Numbers outside the nine change nothing.
    /// </summary>
    public static void SetPivot(this RectTransform rect, Pivots.Type pivot)
    {
        if (pivot is >= Pivots.Type.TopLeft and <= Pivots.Type.BottomRight) rect.Pivot = Corner((int)pivot);
    }

    /// <summary>The first nine run row by row from the upper left corner.</summary>
    static Vector2 Corner(int place) => new((place - 1) % 3 * 0.5f, 1 - (place - 1) / 3 * 0.5f);
}
