/*
 * Pins down the collection helpers and the bounded MemoryStorage at their edges: empty lists, null
 * elements, missing dictionaries and eviction. Look-ups answer with an option, so a stored null
 * and an absent entry stay distinguishable.
 */
namespace Tessin.Tests;

public class CollectionTests
{
    /// <summary>
    /// Shared by the tests, so no test may change these lists.
    /// </summary>
    static readonly List<int> none = [], three = [1, 2, 3];

    [Fact]
    public void Lists_fold_and_reduce_from_the_left()
    {
        // From the left (1 - 2) - 3 is -4; from the right 1 - (2 - 3) would be 2.
        Assert.Equal(-4, three.ReduceLeftOption((a, b) => a - b).Get());
        Assert.Equal(-4, three.ReduceLeftOption((a, b) => new WrappedInt(a - b)).Get());
        Assert.False(none.ReduceLeftOption((a, b) => a - b).IsDefined);
        Assert.Equal("123", three.FoldLeft("", (text, n) => text + n));
        // The wrapped result selects another overload but comes out as a plain long: 10 + 1 + 2 +
        // 3 = 16.
        Assert.Equal(16L, three.FoldLeft(10L, (sum, n) => new WrappedLong(sum + n)));
    }

    [Fact]
    public void Look_ups_go_by_place_not_by_value()
    {
        Assert.True(new List<string?> { null }.FirstOption().IsDefined);
        Assert.False(none.LastOption().IsDefined);
        // Index 3 is one past the end and -1 lies before the start; both give an empty option
        // instead of throwing.
        Assert.Equal([true, false, false], new[] { 0, 3, -1 }.Select(i => three.ElementAtOption(i).IsDefined));
        Assert.Equal(2, three.FindOption(n => n > 1).Get());
        // On an empty list All and None hold whatever the predicate says, while Any and NotAll
        // fail.
        Assert.True(none.All(_ => false) && none.None(_ => true) && !none.Any(_ => true) && !none.NotAll(_ => false));
    }

    [Fact]
    public void Lists_flatten_and_join()
    {
        Assert.Equal([1, 3], new List<Option<int>> { new Some<int>(1), new None<int>(), new Some<int>(3) }.Flatten());
        Assert.Equal([1, 1, 2, 2, 3, 3], three.FlatMap(n => [n, n]));
        Assert.Equal([("a", 0), ("b", 1)], new List<string> { "a", "b" }.ZipWithIndex());
        Assert.Equal("[]", none.MkString("[", ", ", "]"));
        // A null element turns into empty text but keeps its separators.
        Assert.Equal("[a, , b]", new[] { "a", null, "b" }.MkString("[", ", ", "]"));
    }

    [Fact]
    public void A_missing_dictionary_is_an_empty_one()
    {
        Dictionary<string, string?>? missing = null;
        var dic = new Dictionary<string, string?> { ["a"] = null };
        Assert.False(missing.GetValueOption("a").IsDefined);
        Assert.Empty(missing.Map(pair => pair.Key));
        Assert.True(dic.GetValueOption("a").IsDefined);
        Assert.Equal("x", dic.GetValueOrElse("b", () => "x"));
        Assert.Null(dic.Find("b"));
        // The option-based helpers accept a null dictionary; Find gives null for a missing key but
        // throws when the dictionary itself is null.
        Assert.ThrowsAny<NullReferenceException>(() => missing!.Find("a"));
    }

    [Fact]
    public void A_bounded_store_drops_what_was_first_stored()
    {
        var store = new MemoryStorage();
        store.Initialize(3);
        // The limit is three. Neither saving "a" again nor loading it renews its place, so "d"
        // pushes out "a" and leaves b, c, d.
        foreach (var key in "abca") store.Save(key.ToString(), key);
        store.Load<char>("a");
        store.Save("d", 'd');
        Assert.Equal(["b", "c", "d"], Enumerable.Range(0, store.Count).Select(store.KeysAt));
        Assert.Equal("out of index", Assert.Throws<InvalidOperationException>(() => store.KeysAt(3)).Message);

        // A wrong type must throw before the entry is removed, since the next line still takes "b"
        // out.
        Assert.Throws<InvalidCastException>(() => store.PopLoad<int>("b"));
        Assert.Equal('b', store.PopLoad<char>("b").Get());
        Assert.False(store.PopLoad<char>("b").IsDefined);
        // Once taken out, a key counts as new and goes to the end: c, d, b.
        store.Save("b", 'b');
        Assert.Equal("b", store.KeysAt(2));
        store.Save<string?>("c", null);
        Assert.Null(store.Load<string?>("c").Get());
    }
}
