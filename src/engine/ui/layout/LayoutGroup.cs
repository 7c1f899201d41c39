/*
 * Gives the active children of a UI object their sizes and places, one axis at a time: axis 0 runs
 * from the left, axis 1 from the top. A concrete group answers how much room it would like, and
 * spreads its children in Arrange. Both borrow a pooled list through Members and hand it back
 * through Done, while Place turns distances into a child's size and local position. The setters
 * raise Layout.Changed. A grid's height depends on its current width, so axis 0 has to be settled
 * before axis 1.
 */
using System.Numerics;

namespace Engine;

/// <summary>Places the active children of its object in their order. With `Fit` set, the object follows their size.</summary>
public abstract class LayoutGroup : Widget
{
    /// <summary>
    /// Shared without a lock, so layout has to stay on one thread. Being a stack, it lets several
    /// lists be out at once.
    /// </summary>
    static readonly Stack<List<RectTransform>> spare = new();

    Border padding;
    Anchor align = Anchor.TopLeft;

    public Border Padding { get => padding; set { padding = value; Layout.Changed = true; } }

    /// <summary>Where the children stand when there is more room than they need.</summary>
    public Anchor Align { get => align; set { align = value; Layout.Changed = true; } }

    public abstract float PreferredWidth { get; }
    public abstract float PreferredHeight { get; }

    internal abstract void Arrange(int axis);

    private protected override void Join(RectTransform rect, bool on) => Hold(ref rect.Arranger, this, on);

    private protected float PaddingBefore(int axis) => axis == 0 ? padding.Left : padding.Top;
    private protected float PaddingOf(int axis) => axis == 0 ? padding.Left + padding.Right : padding.Top + padding.Bottom;

    /// <summary>0 at the left or upper edge, 1 at the other.</summary>
    private protected float AlignOf(int axis) => axis == 0 ? align.Share().X : 1 - align.Share().Y;

    /// <summary>Those that take room. Give the list back by `Done`.</summary>
    private protected List<RectTransform> Members()
    {
        var members = spare.TryPop(out var list) ? list : [];
        foreach (var child in Rect.ChildList)
            if (child is RectTransform { Free: false, destroyed: false, SceneObject: { Active: true, destroyed: false } } rect) members.Add(rect);
        return members;
    }

    /// <summary>
    /// Clears before pushing, because Members hands out a pooled list as it is. The caller must not
    /// touch the list afterwards.
    /// </summary>
    private protected static void Done(List<RectTransform> members)
    {
        members.Clear();
        spare.Push(members);
    }

    /// <summary>Sets a child's size and place along one direction, `from` counted from the left or upper edge.</summary>
    private protected void Place(RectTransform child, int axis, float from, float length)
    {
        var size = child.Size;
        if (size[axis] != length)
        {
            size[axis] = length;
            child.Size = size;
        }
        // Local y grows upward while `from` counts downward, so axis 1 is turned round: with
        // height 100, from 10 and length 30 the lower edge lies 60 above LowerLeft, and a pivot of
        // 0.5 puts the position at 75.
        var corner = Rect.LowerLeft[axis] + (axis == 0 ? from : Rect.Size.Y - from - length);
        var place = child.LocalPosition;
        place[axis] = corner + length * child.Pivot[axis];
        child.LocalPosition = place;
    }
}

/// <summary>Children side by side, or one below the other.</summary>
public abstract class LineLayout : LayoutGroup
{
    float spacing;
    bool stretch;

    public float Spacing { get => spacing; set { spacing = value; Layout.Changed = true; } }

    /// <summary>Children take the whole width of a column or height of a row.</summary>
    public bool Stretch { get => stretch; set { stretch = value; Layout.Changed = true; } }

    private protected abstract int Main { get; }

    public override float PreferredWidth => Preferred(0);
    public override float PreferredHeight => Preferred(1);

    /// <summary>
    /// Adds up along the main axis and takes the largest across it. Children of 30 and 50 with
    /// spacing 10 and padding 5 on each side give 100 along and 60 across.
    /// </summary>
    float Preferred(int axis)
    {
        var members = Members();
        var result = 0f;
        foreach (var child in members)
        {
            var wanted = Layout.Wanted(child, axis);
            result = axis == Main ? result + wanted : Math.Max(result, wanted);
        }
        if (axis == Main && members.Count > 1) result += spacing * (members.Count - 1);
        Done(members);
        return result + PaddingOf(axis);
    }

    internal override void Arrange(int axis)
    {
        var members = Members();
        var room = Rect.Size[axis] - PaddingOf(axis);
        if (axis != Main)
        {
            foreach (var child in members)
            {
                var length = stretch ? room : Layout.Wanted(child, axis);
                Place(child, axis, PaddingBefore(axis) + (room - length) * AlignOf(axis), length);
            }
        }
        else
        {
            // Weighted children share what the others and the gaps leave. In a room of 310 with
            // spacing 10, one child of 80 and two of weights 1 and 2, 100 is needed and the rest
            // splits into 70 and 140.
            var (needed, weights) = (spacing * Math.Max(0, members.Count - 1), 0f);
            foreach (var child in members)
            {
                weights += child.Weight;
                if (child.Weight <= 0) needed += Layout.Wanted(child, axis);
            }
            // Without room to spare, weighted children shrink to 0 and the others keep their size
            // and run over the edge.
            var left = Math.Max(0, room - needed);
            // Weighted children use up the spare room, so alignment counts only without them.
            var at = PaddingBefore(axis) + (weights > 0 ? 0 : (room - needed) * AlignOf(axis));
            foreach (var child in members)
            {
                var length = child.Weight > 0 ? left * child.Weight / weights : Layout.Wanted(child, axis);
                Place(child, axis, at, length);
                at += length + spacing;
            }
        }
        Done(members);
    }
}

public sealed class RowLayout : LineLayout
{
    private protected override int Main => 0;
}

public sealed class ColumnLayout : LineLayout
{
    private protected override int Main => 1;
}

/// <summary>Equal cells, line by line.</summary>
public sealed class GridLayout : LayoutGroup
{
    Vector2 cell = new(100), spacing;
    int columns;

    public Vector2 CellSize { get => cell; set { cell = value; Layout.Changed = true; } }
    public Vector2 Spacing { get => spacing; set { spacing = value; Layout.Changed = true; } }

    /// <summary>0: as many as there is room for.</summary>
    public int Columns { get => columns; set { columns = value; Layout.Changed = true; } }

    /// <summary>
    /// One spacing is added because the last cell has none after it: 320 wide with cells of 100 and
    /// spacing 10 gives 330 / 110 = 3. The 0.01 keeps rounding from losing a column, and the
    /// minimum of 1 keeps Across usable as a divisor.
    /// </summary>
    int Across => columns > 0 ? columns : Math.Max(1, (int)((Rect.Size.X - PaddingOf(0) + spacing.X + 0.01f) / (cell.X + spacing.X)));

    /// <summary>
    /// With no fixed columns it asks for a single line of all cells, since Across would depend on
    /// the width being asked for.
    /// </summary>
    public override float PreferredWidth => Length(0, Math.Min(columns > 0 ? columns : int.MaxValue, Count()));
    public override float PreferredHeight => Length(1, (Count() + Across - 1) / Across);

    int Count()
    {
        var members = Members();
        var count = members.Count;
        Done(members);
        return count;
    }

    /// <summary>
    /// The outer Max covers zero cells, which would otherwise come out as minus one spacing.
    /// </summary>
    float Length(int axis, int cells) => PaddingOf(axis) + Math.Max(0, cells * (cell[axis] + spacing[axis]) - spacing[axis]);

    internal override void Arrange(int axis)
    {
        var members = Members();
        var across = Across;
        var lines = axis == 0 ? Math.Min(across, members.Count) : (members.Count + across - 1) / across;
        // The grid is aligned as one block, so a short last line starts where the others do.
        var start = PaddingBefore(axis) + (Rect.Size[axis] - Length(axis, lines)) * AlignOf(axis);
        for (var i = 0; i < members.Count; i++)
            Place(members[i], axis, start + (axis == 0 ? i % across : i / across) * (cell[axis] + spacing[axis]), cell[axis]);
        Done(members);
    }
}
