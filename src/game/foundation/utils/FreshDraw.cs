namespace Tessin;

/// <summary>Draws at random, and nothing again while something new is left. Keys tell what is the same.</summary>
public sealed class FreshDraw<TKey> where TKey : notnull
{
    readonly HashSet<TKey> drawn = [];

    /// <summary>Null when there is nothing to draw.</summary>
    public T? Draw<T>(IReadOnlyList<T> from, Func<T, TKey> key) where T : class
    {
        if (from.Count == 0) return null;
        List<T> fresh = [.. from.Where(one => !drawn.Contains(key(one)))];
        if (fresh.Count == 0)
        {
            fresh = [.. from];
            drawn.ExceptWith(from.Select(key));
        }
        var chosen = fresh[RandomUtils.Range(fresh.Count - 1)];
        drawn.Add(key(chosen));
        return chosen;
    }
}
