/*
 * Links the tracks of animation clips to the nodes and components they change. Bind gives each
 * track of a clip a slot index; Find creates a slot for a target not met before and Read stores
 * its present state in Rest or RestTextures. Apply writes a whole set back to the scene, so its
 * two arrays must be laid out like those: numbers by a slot's At and Width, textures by slot
 * index. Slots are only ever appended, which keeps indexes and offsets valid; LookAgain forgets
 * just the lookups.
 */
using System.Numerics;

namespace Engine;

/// <summary>The things that an animator moves, each found once, with room for its numbers in one array.</summary>
sealed class Pose(Transform root)
{
    readonly Dictionary<(string, TrackKind, string), int> known = [];
    readonly Dictionary<string, Transform?> nodes = [];
    readonly Dictionary<AnimationClip, int[]> bound = [];
    readonly List<Slot> slots = [];
    /// <summary>Where the nodes stood that relative tracks move.</summary>
    readonly Dictionary<int, Vector3> homes = [];

    /// <summary>
    /// Replaced by a longer array whenever a slot is added, so fetch it again after Bind. A
    /// Rotation slot of width 4 followed by a Position slot of width 3 lie at 0 and 4, and the
    /// length is 7.
    /// </summary>
    public float[] Rest = [];
    public Texture?[] RestTextures = [];

    public int SlotCount => slots.Count;

    public readonly record struct Slot(Transform Node, IAnimatable? Thing, TrackKind Kind, string Property, int At, int Width, bool Relative);

    public Slot this[int index] => slots[index];

    /// <summary>For each track of a clip the slot it moves, or -1 where the node doesn't exist.</summary>
    public int[] Bind(AnimationClip clip)
    {
        if (bound.TryGetValue(clip, out var result)) return result;
        result = new int[clip.Tracks.Count];
        for (var i = 0; i < result.Length; i++) result[i] = Find(clip.Tracks[i]);
        return bound[clip] = result;
    }

    /// <summary>
    /// For a new controller: what was missing may have come, and what is gone been replaced. The places that only the former
    /// one moved are kept, so that they return to rest.
    /// </summary>
    public void LookAgain()
    {
        bound.Clear();
        // Dictionary allows Remove during its own enumeration. A destroyed node's slot stays in
        // the list, and a later Bind appends a new slot for its replacement.
        foreach (var (track, slot) in known)
            if (slot < 0 || slots[slot].Node.destroyed) known.Remove(track);
        foreach (var (name, node) in nodes)
            if (node == null) nodes.Remove(name);
    }

    int Find(Track track)
    {
        var key = (track.Node, track.Kind, track.Property);
        if (known.TryGetValue(key, out var index)) return index;
        // A failed search is stored as well, so a missing node isn't looked for again until
        // LookAgain.
        if (!nodes.TryGetValue(track.Node, out var node)) nodes[track.Node] = node = track.Node == "" ? root : root.FindDeep(track.Node);
        var thing = track.Kind is TrackKind.Value or TrackKind.Texture or TrackKind.Weight ? node?.GetComponent<IAnimatable>() : null;
        if (node is null || track.Kind is TrackKind.Value or TrackKind.Texture or TrackKind.Weight && thing == null) return known[key] = -1;
        var slot = new Slot(node, thing, track.Kind, track.Property, Rest.Length, track.Width, track.Relative);
        Array.Resize(ref Rest, Rest.Length + slot.Width);
        Array.Resize(ref RestTextures, slots.Count + 1);
        // Must follow the resizing, as it writes into the new room, and precede Add, as
        // slots.Count is still the index that this slot will get.
        Read(slot, slots.Count);
        slots.Add(slot);
        return known[key] = slots.Count - 1;
    }

    /// <summary>
    /// Relative positions match no case and so rest at zero, which Apply turns into the home
    /// position itself.
    /// </summary>
    void Read(Slot slot, int index)
    {
        var value = Rest.AsSpan(slot.At, slot.Width);
        switch (slot.Kind)
        {
            case TrackKind.Rotation: slot.Node.LocalRotation.AsVector4().CopyTo(value); break;
            case TrackKind.Position when !slot.Relative: slot.Node.LocalPosition.CopyTo(value); break;
            case TrackKind.Scale: slot.Node.LocalScale.CopyTo(value); break;
            case TrackKind.Active: value[0] = slot.Node.SceneObject.Active ? 1 : 0; break;
            case TrackKind.Texture: RestTextures[index] = slot.Thing!.GetTexture(slot.Property); break;
            case TrackKind.Value or TrackKind.Weight: slot.Thing!.GetValue(slot.Property, value); break;
        }
    }

    public void Apply(float[] values, Texture?[] textures)
    {
        for (var i = 0; i < slots.Count; i++)
        {
            var slot = slots[i];
            if (slot.Node.destroyed) continue;
            var value = values.AsSpan(slot.At, slot.Width);
            switch (slot.Kind)
            {
                case TrackKind.Rotation: slot.Node.LocalRotation = Quaternion.Normalize(new(value[0], value[1], value[2], value[3])); break;
                case TrackKind.Position when slot.Relative:
                    // Home is taken once, before the first write. Read again later, it would
                    // include the last offset and the node would drift: home (2,0,0) with value
                    // (0,1,0) must give (2,1,0) each time.
                    if (!homes.TryGetValue(i, out var home)) homes[i] = home = slot.Node.LocalPosition;
                    slot.Node.LocalPosition = home + new Vector3(value);
                    break;
                case TrackKind.Position: slot.Node.LocalPosition = new(value); break;
                case TrackKind.Scale: slot.Node.LocalScale = new(value); break;
                case TrackKind.Active: slot.Node.SceneObject.Active = value[0] > 0.5f; break;
                case TrackKind.Texture: slot.Thing!.SetTexture(slot.Property, textures[i]); break;
                case TrackKind.Value or TrackKind.Weight: slot.Thing!.SetValue(slot.Property, value); break;
            }
        }
    }
}
