namespace Engine;

/// <summary>
/// Gives rectangles the sizes and places that their contents and neighbours ask for. Runs once a frame, and only when
/// something that counts has changed; code that needs a result at once asks for it by `Settle`.
/// </summary>
public static class Layout
{
    /// <summary>Set by whatever may move others.</summary>
    internal static bool Changed;

    static bool settling;

    public static void Settle()
    {
        if (!Changed || settling) return;
        settling = true;
        try
        {
            // A width may follow from a height that only the first round has settled.
            for (var round = 0; Changed && round < 3; round++)
            {
                Changed = false;
                foreach (var canvas in Canvas.All)
                {
                    if (canvas.Rect.Parent is RectTransform) continue;
                    Arrange(canvas.Rect, 0);
                    Arrange(canvas.Rect, 1);
                }
            }
            Changed = false;
        }
        finally { settling = false; }
    }

    /// <summary>From the top down: who fits its content takes its size, then places what it holds.</summary>
    static void Arrange(RectTransform rect, int axis)
    {
        if (rect.Free || rect.Parent is not RectTransform { Arranger: not null }) FitContent(rect, axis);
        rect.Arranger?.Arrange(axis);
        foreach (var child in rect.ChildList)
            if (child is RectTransform { SceneObject.ActiveInHierarchy: true, destroyed: false } below) Arrange(below, axis);
    }

    static void FitContent(RectTransform rect, int axis)
    {
        if (!Fits(rect, axis)) return;
        var size = rect.Size;
        size[axis] = Preferred(rect, axis);
        if (size != rect.Size) rect.Size = size;
    }

    internal static bool Fits(RectTransform rect, int axis) => (rect.Fit & (axis == 0 ? FitTo.Width : FitTo.Height)) != 0;

    /// <summary>The size that a rectangle wants to have among others.</summary>
    internal static float Wanted(RectTransform rect, int axis) => Fits(rect, axis) ? Preferred(rect, axis) : rect.Size[axis];

    static float Preferred(RectTransform rect, int axis) => axis == 0 ? rect.PreferredWidth : rect.PreferredHeight;
}
