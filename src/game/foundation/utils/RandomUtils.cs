namespace Tessin;

/// <summary>The game's one source of chance. Screens and the battle's worker draw from it at the same time.</summary>
public static class RandomUtils
{
    static readonly Lock turn = new();

    /// <summary>Tests put their own in.</summary>
    internal static Random Random { get; set; } = new();

    /// <summary>From min to max, both included. With nothing to choose the answer is min, and no draw is made.</summary>
    public static int Range(int min, int max)
    {
        var end = unchecked(max + 1);
        ArgumentOutOfRangeException.ThrowIfLessThan(end, min, nameof(max));
        if (end - (long)min <= 1) return min;
        lock (turn) return Random.Next(min, end);
    }

    public static int Range(int max) => Range(0, max);

    /// <summary>From min (included) to max.</summary>
    public static float Range(float min, float max)
    {
        lock (turn) return (max - min) * (float)Random.NextDouble() + min;
    }

    /// <summary>A rate out of 10000.</summary>
    public static bool IsWin(int rate) => Range(1, 10000) <= rate;

    public static List<T> Shuffle<T>(IReadOnlyList<T> list)
    {
        List<T> result = [.. list];
        for (var i = 0; i < result.Count; i++)
        {
            var drawn = i + Range(result.Count - i - 1);
            var value = result[drawn];
            result.RemoveAt(drawn);
            result.Insert(i, value);
        }
        return result;
    }

    /// <summary>One entry, by weight.</summary>
    public static Lot<T> Draw<T>(IReadOnlyList<Lot<T>> entries)
    {
        var drawn = Range(unchecked(entries.Sum(e => e.Weight) - 1));
        var sum = 0;
        foreach (var entry in entries)
            if (drawn < (sum += entry.Weight)) return entry;
        throw new InvalidOperationException("random index is out of range.");
    }
}
