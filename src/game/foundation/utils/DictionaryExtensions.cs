/*
 * Reads dictionaries without null checks at the caller. `GetValueOrElse` rests on
 * `GetValueOption`, which treats a missing dictionary and a missing key alike.
 */
using System.Diagnostics.CodeAnalysis;

namespace Tessin;

/// <summary>Lookups in dictionaries that may be missing altogether: a missing one counts as empty, except in `Find`.</summary>
public static class DictionaryExtensions
{
    extension<K, V>([NotNullWhen(true)] IDictionary<K, V>? dic) where K : notnull
    {
        public bool IsDefined() => dic is not null;
    }

    extension<K, V>(IDictionary<K, V>? dic) where K : notnull
    {
        public bool IsNullOrEmpty() => dic is null || dic.Count == 0;

        public void ForEach(Action<KeyValuePair<K, V>> action)
        {
            if (dic is null) return;
            foreach (var pair in dic) action(pair);
        }

        // Maps a copy of the entries, so the mapper may change the dictionary itself.
        public List<E> Map<E>(Func<KeyValuePair<K, V>, E> mapper) => new List<KeyValuePair<K, V>>(dic ?? new Dictionary<K, V>()).Map(mapper);

        // A key stored with a null value still counts as found and gives a `Some`.
        public Option<V> GetValueOption(K key) => !dic.IsNullOrEmpty() && dic!.TryGetValue(key, out var value) ? new Some<V>(value) : new None<V>();
        public V GetValueOrElse(K key, V value) => dic.GetValueOption(key).GetOrElse(value);
        public V GetValueOrElse(K key, Func<V> elser) => dic.GetValueOption(key).GetOrElse(elser);
    }

    /// <summary>
    /// For value types an absent key looks like a stored default, such as 0; use `GetValueOption`
    /// to tell them apart.
    /// </summary>
    public static V? Find<K, V>(this IDictionary<K, V> source, K key) where K : notnull => source.TryGetValue(key, out var value) ? value : default;
}
