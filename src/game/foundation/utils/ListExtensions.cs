/*
 * Runs over read-only lists from front to back and gives back new lists, single values or options.
 * `FirstOption` and `LastOption` go through `ElementAtOption`; `Any`, `None`, `All` and `NotAll`
 * all end in `FindOption`. The overloads with `Wrapped...` types take a callback that returns a
 * wrapper, leave the work to the general method and hand out the plain value. No state is kept
 * between calls.
 */
using System.Text;

namespace Tessin;

/// <summary>Lists in a functional style. A result is always a new list, a lookup that misses is a `None`, and a null list is an error.</summary>
public static class ListExtensions
{
    extension<T>(IReadOnlyList<T> values)
    {
        public List<E> Map<E>(Func<T, E> mapper)
        {
            var result = new List<E>(values.Count);
            foreach (var value in values) result.Add(mapper(value));
            return result;
        }

        // The type arguments are spelled out to reach the general `Map`; without them the call
        // would choose this same overload and never end. The wrappers fill a list of their own
        // first, and a second pass takes out the values.
        public List<int> Map(Func<T, WrappedInt> mapper) => values.Map<T, WrappedInt>(mapper).Map(w => w.Value);
        public List<long> Map(Func<T, WrappedLong> mapper) => values.Map<T, WrappedLong>(mapper).Map(w => w.Value);
        public List<float> Map(Func<T, WrappedFloat> mapper) => values.Map<T, WrappedFloat>(mapper).Map(w => w.Value);
        public List<bool> Map(Func<T, WrappedBool> mapper) => values.Map<T, WrappedBool>(mapper).Map(w => w.Value);

        public List<(T Value, int Index)> ZipWithIndex()
        {
            var result = new List<(T, int)>(values.Count);
            // The count before adding is the index, so "a", "b" gives ("a", 0), ("b", 1).
            foreach (var value in values) result.Add((value, result.Count));
            return result;
        }

        // The mapper runs for the whole list before anything is joined, and a null list from it
        // makes `AddRange` throw.
        public List<T> FlatMap(Func<T, List<T>> mapper) => values.Map(mapper).Flatten();

        public List<T> Filter(Func<T, bool> filter)
        {
            var result = new List<T>();
            foreach (var value in values)
                if (filter(value)) result.Add(value);
            return result;
        }

        public List<T> FilterNot(Func<T, bool> filter) => values.Filter(v => !filter(v));

        // The seed carries the running result, so an empty list gives it back untouched. Seed 10
        // with the values 1, 2 and subtraction goes 10, 9, 7.
        public E FoldLeft<E>(E seed, Func<E, T, E> folder)
        {
            foreach (var value in values) seed = folder(seed, value);
            return seed;
        }

        public int FoldLeft(int seed, Func<int, T, WrappedInt> folder) => values.FoldLeft<T, int>(seed, (sum, v) => folder(sum, v).Value);
        public long FoldLeft(long seed, Func<long, T, WrappedLong> folder) => values.FoldLeft<T, long>(seed, (sum, v) => folder(sum, v).Value);
        public float FoldLeft(float seed, Func<float, T, WrappedFloat> folder) => values.FoldLeft<T, float>(seed, (sum, v) => folder(sum, v).Value);
        public bool FoldLeft(bool seed, Func<bool, T, WrappedBool> folder) => values.FoldLeft<T, bool>(seed, (sum, v) => folder(sum, v).Value);

        public Option<T> ReduceLeftOption(Func<T, T, T> reducer)
        {
            // The first value serves as the seed, so a single one comes back without a call of the
            // reducer; 5, 2, 1 with subtraction gives 3, then 2.
            if (values.Count == 0) return new None<T>();
            var result = values[0];
            for (var i = 1; i < values.Count; i++) result = reducer(result, values[i]);
            return new Some<T>(result);
        }

        public Option<T> ElementAtOption(int idx) => idx >= 0 && idx < values.Count ? new Some<T>(values[idx]) : new None<T>();

        public Option<T> FindOption(Func<T, bool> finder)
        {
            foreach (var value in values)
                if (finder(value)) return new Some<T>(value);
            return new None<T>();
        }

        public Option<T> FirstOption() => values.ElementAtOption(0);
        // An empty list asks for index -1, which `ElementAtOption` answers with `None`.
        public Option<T> LastOption() => values.ElementAtOption(values.Count - 1);

        public bool NonEmpty() => values.Count > 0;
        public bool IsEmpty() => values.Count == 0;
        public bool Any(Func<T, bool> matcher) => values.FindOption(matcher).IsDefined;
        public bool None(Func<T, bool> matcher) => !values.Any(matcher);
        // Looks for a counterexample and stops at the first: for 2, 5, 4 and "is even" it ends at
        // 5 with false. An empty list has none, so the answer is true.
        public bool All(Func<T, bool> matcher) => values.None(v => !matcher(v));
        public bool NotAll(Func<T, bool> matcher) => !values.All(matcher);
    }

    public static List<T> Flatten<T>(this IReadOnlyList<List<T>> values)
    {
        var result = new List<T>();
        foreach (var inner in values) result.AddRange(inner);
        return result;
    }

    public static List<T> Flatten<T>(this IReadOnlyList<Option<T>> values)
    {
        var result = new List<T>();
        foreach (var value in values) value.Each(result.Add);
        return result;
    }

    public static Option<int> ReduceLeftOption(this IReadOnlyList<int> values, Func<int, int, WrappedInt> reducer) => values.ReduceLeftOption((a, b) => reducer(a, b).Value);
    public static Option<long> ReduceLeftOption(this IReadOnlyList<long> values, Func<long, long, WrappedLong> reducer) => values.ReduceLeftOption((a, b) => reducer(a, b).Value);
    public static Option<float> ReduceLeftOption(this IReadOnlyList<float> values, Func<float, float, WrappedFloat> reducer) => values.ReduceLeftOption((a, b) => reducer(a, b).Value);
    public static Option<bool> ReduceLeftOption(this IReadOnlyList<bool> values, Func<bool, bool, WrappedBool> reducer) => values.ReduceLeftOption((a, b) => reducer(a, b).Value);

    public static string MkString<T>(this IEnumerable<T> e) => e.MkString("", "", "");
    public static string MkString<T>(this IEnumerable<T> e, string sep) => e.MkString("", sep, "");
    /// <summary>
    /// An empty sequence still gets both ends, and a null one adds nothing. The values 1, 2 with
    /// "[", ", " and "]" give "[1, 2]".
    /// </summary>
    public static string MkString<T>(this IEnumerable<T> e, string left, string sep, string? right) =>
        new StringBuilder(left).AppendJoin(sep, e).Append(right).ToString();

    /// <summary>
    /// A null entry counts as empty text but keeps its separators: "a", null, "b" with "-" gives
    /// "a--b".
    /// </summary>
    public static string Join(this IReadOnlyList<string?> values, string? separator) => string.Join(separator, values);
}
