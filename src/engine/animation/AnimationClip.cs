namespace Engine;

/// <summary>
/// What a track changes. Rotations are quaternions (x y z w) in the engine's axes; places and scales three numbers.
/// Values, weights and textures belong to the renderer or widget on the node; `Active` switches the node (above 0.5).
/// </summary>
public enum TrackKind { Rotation, Position, Scale, Value, Weight, Texture, Active }

/// <summary>
/// Keys of one property of one node. Between keys the value runs smoothly, or stays when `Steps` is set.
/// `Relative` positions are added to the place in which the node was found: for widgets, wherever they stand.
/// </summary>
public sealed class Track
{
    public string Node { get; set; } = "";
    public TrackKind Kind { get; set; }
    /// <summary>The property of a value or texture, the name of a morph.</summary>
    public string Property { get; set; } = "";
    public bool Steps { get; set; }
    public bool Relative { get; set; }
    public float[] Times { get; set; } = [];
    /// <summary>All keys' numbers one after another.</summary>
    public float[] Values { get; set; } = [];
    /// <summary>The keys of a texture track, by the controller's names.</summary>
    public string[] Textures { get; set; } = [];

    internal int Width => Times.Length == 0 ? 0 : Values.Length / Times.Length;

    /// <summary>The last key at or before a time.</summary>
    internal int KeyAt(float time)
    {
        var (low, high) = (0, Times.Length - 1);
        while (low < high)
        {
            var middle = (low + high + 1) / 2;
            if (Times[middle] <= time) low = middle;
            else high = middle - 1;
        }
        return low;
    }

    internal void Sample(float time, Span<float> result)
    {
        var width = result.Length;
        var i = KeyAt(time);
        if (Steps || i == Times.Length - 1 || time <= Times[i])
        {
            Values.AsSpan(i * width, width).CopyTo(result);
            return;
        }
        var span = Times[i + 1] - Times[i];
        var t = (time - Times[i]) / span;
        var (t2, t3) = (t * t, t * t * t);
        var fromValue = 2 * t3 - 3 * t2 + 1;
        var fromSlope = t3 - 2 * t2 + t;
        var toValue = 3 * t2 - 2 * t3;
        var toSlope = t3 - t2;
        for (var n = 0; n < width; n++)
        {
            var (a, b) = (Values[i * width + n], Values[(i + 1) * width + n]);
            result[n] = fromValue * a + fromSlope * span * Slope(i, n, width) + toValue * b + toSlope * span * Slope(i + 1, n, width);
        }
    }

    /// <summary>The way from the key before to the key after; level at the ends, unless the clip runs round.</summary>
    float Slope(int i, int n, int width)
    {
        var last = Times.Length - 1;
        float Value(int key) => Values[key * width + n];
        if (i > 0 && i < last) return (Value(i + 1) - Value(i - 1)) / (Times[i + 1] - Times[i - 1]);
        if (last < 2 || MathF.Abs(Value(0) - Value(last)) > 1e-4f) return 0;
        return (Value(1) - Value(last - 1)) / (Times[1] - Times[0] + Times[last] - Times[last - 1]);
    }
}

/// <summary>Calls an operation marked with `ClipHandler` on the animated object at a moment of a clip.</summary>
public sealed record ClipEvent(float Time, string Method, string Text = "");

/// <summary>Marks the operations that clips may call by name; no other can be reached from data.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class ClipHandlerAttribute : Attribute;

public sealed class AnimationClip
{
    public string Name { get; set; } = "";
    public float Length { get; set; }
    public bool Loop { get; set; }
    public List<Track> Tracks { get; set; } = [];
    public List<ClipEvent> Events { get; set; } = [];

    /// <summary>Whether a moment lies between two times, the first left out. Times count on when the clip runs round.</summary>
    internal bool Passes(float moment, float from, float to) => Loop && Length > 0 && to > Length
        ? MathF.Floor((from - moment) / Length) != MathF.Floor((to - moment) / Length)
        : from < moment && moment <= to;
}
