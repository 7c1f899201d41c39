/*
 * Evaluate looks for the first key at or after the given time and blends into it from the key
 * before with a cubic. Keys must come in ascending time, as nothing sorts or checks them.
 */
namespace Engine;

/// <summary>A curve through keys, with a slope at each. Before the first and after the last key it keeps their values.</summary>
public sealed class Curve
{
    public readonly record struct Key(float Time, float Value, float Slope = 0);

    readonly Key[] keys;

    public Curve(params Key[] keys) => this.keys = keys;

    public static readonly Curve Linear = new(new(0, 0, 1), new(1, 1, 1));
    public static readonly Curve Smooth = new(new Key(0, 0), new Key(1, 1));

    public IReadOnlyList<Key> Keys => keys;

    public float Evaluate(float time)
    {
        if (keys.Length == 0) return 0;
        if (time <= keys[0].Time) return keys[0].Value;
        for (var i = 1; i < keys.Length; i++)
        {
            if (time > keys[i].Time) continue;
            var (a, b) = (keys[i - 1], keys[i]);
            var span = b.Time - a.Time;
            if (span <= 0) return b.Value;
            var t = (time - a.Time) / span;
            var (t2, t3) = (t * t, t * t * t);
            // Slopes are value per unit of time, hence the factor span. Smooth at 0.25 gives 3 *
            // 0.0625 - 2 * 0.015625 = 0.15625.
            return (2 * t3 - 3 * t2 + 1) * a.Value + (t3 - 2 * t2 + t) * span * a.Slope
                 + (3 * t2 - 2 * t3) * b.Value + (t3 - t2) * span * b.Slope;
        }
        return keys[^1].Value;
    }
}
