/*
 * Keeps a scene object's local place, turn and scale, and derives its world matrix, position and
 * rotation only when they are asked for. A changed local value marks the transform and all below
 * it as stale through Touch; a later read goes through Refresh, which brings the ancestors up to
 * date first. The tree is held from both ends: a transform knows its Parent and stands in that
 * one's child list, or its object stands in the scene's Roots. SetParent changes both ends
 * together, while world setters only convert to local values and pass them on to the local
 * setters.
 */
using System.Numerics;

namespace Engine;

/// <summary>The place of a scene object: metres, x to the right, y up, z forward.</summary>
public class Transform : Component
{
    readonly List<Transform> children = [];
    /// <summary>
    /// `position`, like `rotation` and `matrix` below, is a cached world value, valid only while
    /// `dirty` is false.
    /// </summary>
    Vector3 localPosition, localScale = Vector3.One, position;
    Quaternion localRotation = Quaternion.Identity, rotation = Quaternion.Identity;
    Matrix4x4 matrix = Matrix4x4.Identity;
    /// <summary>
    /// While this is set, it is set for all below too: Refresh cleans the ancestors before it uses
    /// them, and a newly hung child is touched.
    /// </summary>
    bool dirty = true;

    public Transform? Parent { get; private set; }
    public IReadOnlyList<Transform> Children => children;
    internal List<Transform> ChildList => children;
    public int ChildCount => children.Count;
    public Transform GetChild(int index) => children[index];

    public Vector3 LocalPosition
    {
        get => localPosition;
        set
        {
            // An equal value gives neither OnMoved nor a stale mark, which is why SetParent calls
            // both itself.
            if (localPosition == value) return;
            localPosition = value;
            OnMoved();
            Touch();
        }
    }

    public Quaternion LocalRotation
    {
        get => localRotation;
        set
        {
            if (localRotation == value) return;
            localRotation = value;
            Touch();
        }
    }

    public Vector3 LocalScale
    {
        get => localScale;
        set
        {
            if (localScale == value) return;
            localScale = value;
            Touch();
        }
    }

    public Vector3 LocalEuler { get => localRotation.ToEuler(); set => LocalRotation = Rotation.FromEuler(value); }

    /// <summary>Local space to world space, for row vectors.</summary>
    public Matrix4x4 Matrix { get { Refresh(); return matrix; } }

    /// <summary>
    /// A scale of 0 on an axis leaves nothing to invert; ToLocal then returns the point unchanged.
    /// </summary>
    public Matrix4x4 InverseMatrix => Matrix4x4.Invert(Matrix, out var inverse) ? inverse : Matrix4x4.Identity;

    public Vector3 Position
    {
        get { Refresh(); return position; }
        set => LocalPosition = Parent is null ? value : Parent.ToLocal(value);
    }

    public Quaternion WorldRotation
    {
        get { Refresh(); return rotation; }
        // World is parent times local, so the parent's turn is taken off from the left.
        // Normalizing keeps rounding from building up.
        set => LocalRotation = Parent is null ? value : Quaternion.Normalize(Quaternion.Inverse(Parent.WorldRotation) * value);
    }

    public Vector3 Euler { get => WorldRotation.ToEuler(); set => WorldRotation = Rotation.FromEuler(value); }

    /// <summary>The scale in the world, with its signs; exact where no parent is turned under an uneven scale.</summary>
    public Vector3 WorldScale => Parent is null ? localScale : Parent.WorldScale * localScale;

    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, WorldRotation);
    public Vector3 Right => Vector3.Transform(Vector3.UnitX, WorldRotation);
    public Vector3 Up => Vector3.Transform(Vector3.UnitY, WorldRotation);

    public Vector3 ToWorld(Vector3 local) => Vector3.Transform(local, Matrix);
    public Vector3 ToLocal(Vector3 world) => Vector3.Transform(world, InverseMatrix);

    /// <summary>Directions are turned only.</summary>
    public Vector3 DirectionToWorld(Vector3 local) => Vector3.Transform(local, WorldRotation);
    public Vector3 DirectionToLocal(Vector3 world) => Vector3.Transform(world, Quaternion.Inverse(WorldRotation));

    /// <summary>Turns about the object's own axes, in degrees.</summary>
    public void Rotate(Vector3 degrees) => LocalRotation = Quaternion.Normalize(localRotation * Rotation.FromEuler(degrees));

    /// <summary>Turns forward to a point; a point in the same place changes nothing.</summary>
    public void LookAt(Vector3 point, Vector3? up = null)
    {
        var direction = point - Position;
        // The limit is on the squared length: closer than a millionth of a metre counts as the
        // same place.
        if (direction.LengthSquared() > 1e-12f) WorldRotation = Rotation.Look(direction, up ?? Vector3.UnitY);
    }

    /// <summary>Hangs the object under another one (or none), as its last child. It keeps its place in the world or its local one.</summary>
    public void SetParent(Transform? parent, bool worldPositionStays = true)
    {
        if (ReferenceEquals(parent, Parent)) return;
        // Checked before anything is changed, so the exception leaves the tree as it was.
        for (var above = parent; above != null; above = above.Parent)
            if (ReferenceEquals(above, this)) throw new InvalidOperationException($"'{SceneObject.Name}' can't hang below itself.");
        // Must be read before Parent changes, since all three are derived from it.
        var (at, turn, size) = worldPositionStays ? (Position, WorldRotation, WorldScale) : default;
        if (Parent is { } former) former.children.Remove(this);
        else SceneObject.Scene?.Roots.Remove(SceneObject);
        Parent = parent;
        if (parent is { }) parent.children.Add(this);
        else SceneObject.Scene!.Roots.Add(SceneObject);
        // The setters below return early on equal local values, yet the world values change with
        // the new parent.
        Touch();
        if (worldPositionStays)
        {
            (Position, WorldRotation) = (at, turn);
            // Also where the local place happens to be the same as before.
            OnMoved();
            var outer = parent is { } ? parent.WorldScale : Vector3.One;
            // Per axis: a world size of 2 under an outer scale of 4 becomes 0.5 locally. Under an
            // outer 0 the world size itself is kept.
            LocalScale = new(Divide(size.X, outer.X), Divide(size.Y, outer.Y), Divide(size.Z, outer.Z));
        }
        if (parent is { } && SceneObject.Scene is { } && !ReferenceEquals(parent.SceneObject.Scene, SceneObject.Scene)) Scenes.Adopt(SceneObject, parent.SceneObject.Scene);
        OnParentChanged();
        SceneObject.RefreshActive();

        static float Divide(float a, float b) => b == 0 ? a : a / b;
    }

    public int SiblingIndex
    {
        get => Parent is { } p ? p.children.IndexOf(this) : SceneObject.Scene.Roots.IndexOf(SceneObject);
        set
        {
            if (Parent is { } p) Move(p.children, this, value);
            else Move(SceneObject.Scene.Roots, SceneObject, value);

            static void Move<T>(List<T> list, T item, int index)
            {
                // Removed first, so the index counts among the others: A moved to 1 in A, B, C
                // gives B, A, C. int.MaxValue is clamped to the end.
                list.Remove(item);
                list.Insert(Math.Clamp(index, 0, list.Count), item);
                Layout.Changed = true;
            }
        }
    }

    public void SetAsFirstSibling() => SiblingIndex = 0;
    public void SetAsLastSibling() => SiblingIndex = int.MaxValue;

    /// <summary>A child by name or by a path of names: "JOINT/hips".</summary>
    public Transform? Find(string path)
    {
        Transform? place = this;
        foreach (var name in path.Split('/'))
        {
            // Takes the first match at each step and doesn't go back: if a second child of the
            // same name holds the rest of the path, the result is null.
            place = place.children.Find(c => !c.destroyed && c.SceneObject.Name == name);
            if (place is null) return null;
        }
        return place;
    }

    /// <summary>The first transform of that name here or below, parent first.</summary>
    public Transform? FindDeep(string name)
    {
        // A destroyed transform hides its whole branch from the search.
        if (destroyed) return null;
        if (SceneObject.Name == name) return this;
        foreach (var child in children)
            if (child.FindDeep(name) is { } found) return found;
        return null;
    }

    /// <summary>This transform and all below it, parent first.</summary>
    public IEnumerable<Transform> Subtree()
    {
        yield return this;
        // Walks the live lists lazily, so hanging children elsewhere during the loop makes it
        // throw; copy the result first.
        foreach (var child in children)
            foreach (var below in child.Subtree()) yield return below;
    }

    /// <summary>
    /// Takes the object out of the list that holds it, but leaves Parent set.
    /// </summary>
    internal void Leave()
    {
        if (Parent is { } p) p.children.Remove(this);
        else SceneObject.Scene.Roots.Remove(SceneObject);
    }

    /// <summary>
    /// The LocalPosition setter calls this before Touch, so world values read in an override may
    /// still be the old ones.
    /// </summary>
    private protected virtual void OnMoved() { }
    private protected virtual void OnParentChanged() { }

    /// <summary>Moves without the notice that a rectangle takes of being moved.</summary>
    private protected void PlaceAt(Vector3 place)
    {
        if (localPosition == place) return;
        localPosition = place;
        Touch();
    }

    void Touch()
    {
        // All below are stale already, so repeated moves between two reads cost next to nothing.
        if (dirty) return;
        dirty = true;
        foreach (var child in children) child.Touch();
    }

    void Refresh()
    {
        if (!dirty) return;
        dirty = false;
        var local = Matrix4x4.CreateScale(localScale) * Matrix4x4.CreateFromQuaternion(localRotation);
        local.Translation = localPosition;
        if (Parent is { } p)
        {
            p.Refresh();
            // Row vectors apply the left factor first: a local x of 1 under a parent at x 10 with
            // scale 2 lands at 12. Quaternions multiply the other way round, parent first.
            matrix = local * p.matrix;
            rotation = p.rotation * localRotation;
        }
        else (matrix, rotation) = (local, localRotation);
        position = matrix.Translation;
    }
}
