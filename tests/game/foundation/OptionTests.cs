/*
 * Fixes the contract of Option: Some counts as defined even with null inside, None runs no
 * callbacks, and the typed GetOrElse overloads convert through text. The tests need no set-up and
 * compare either contents or object identity, depending on which is promised.
 */
namespace Tessin.Tests;

public class OptionTests
{
    enum Colour { Red }

    /// <summary>
    /// Infers T from the argument, which a constructor call cannot do, and returns the base type
    /// Option&lt;T&gt;.
    /// </summary>
    static Option<T> Some<T>(T value) => new Some<T>(value);

    [Fact]
    public void Some_holds_anything_even_null_and_None_nothing()
    {
        var nothing = new None<string?>();
        Assert.True(Some<string?>(null).IsDefined);
        // The stored null is returned, not the fallback, because only None falls back.
        Assert.Null(Some<string?>(null).GetOrElse("x"));
        Assert.Equal("x", nothing.GetOrElse("x"));
        Assert.Equal("y", nothing.GetOrElse(() => "y"));
        Assert.NotEqual("Option is Empty", Assert.Throws<InvalidOperationException>(() => nothing.Get()).Message);
        Assert.Equal("Option is Empty", Assert.Throws<InvalidOperationException>(() => nothing.GetOrException()).Message);
        Assert.Throws<FormatException>(() => nothing.GetOrException(new FormatException()));
        Assert.Equal(1, Some(1).GetOrException(new FormatException()));
        // Two options with equal contents are not equal themselves, so compare the values they
        // hold.
        Assert.NotEqual(Some(1), Some(1));
    }

    [Fact]
    public void Callbacks_run_only_where_there_is_a_value()
    {
        var seen = new List<int>();
        var (one, none) = (Some(1), new None<int>());
        one.ForEach(seen.Add);
        none.ForEach(seen.Add);
        Assert.Equal([1], seen);
        // A passing filter returns the same object, not a copy.
        Assert.Same(one, one.Filter(v => v == 1));
        Assert.False(one.Filter(v => v == 2).IsDefined);
        Assert.Equal("1!", one.Map(v => v + "!").Get());
        Assert.Same(none, one.FlatMap(_ => none));
        // The throwing mapper proves that it is not run. Its explicit return type is needed
        // because a throw gives the compiler nothing to infer from.
        Assert.False(none.Map(int (_) => throw new FormatException()).IsDefined);
        Assert.Equal(5L, one.Map(v => StructUtil.Wrap(v + 4L)).Get());
    }

    [Fact]
    public void Typed_defaults_read_the_value_through_its_text()
    {
        Assert.Equal(42, Some(42).GetOrElse(() => new WrappedFloat(0)));
        Assert.Equal(12, Some("12").GetOrElse(() => new WrappedInt(0)));
        Assert.True(Some(" true ").GetOrElse(() => new WrappedBool(false)));
        Assert.Equal(7L, new None<string>().GetOrElse(() => new WrappedLong(7)));
        // 1L << 40 is 1,099,511,627,776, too large for an int. A value that does not convert
        // throws; the default is for None only.
        Assert.Throws<OverflowException>(() => Some(1L << 40).GetOrElse(() => new WrappedInt(0)));
        // The text of an enum value is its name, "Red", not its number.
        Assert.Throws<FormatException>(() => Some(Colour.Red).GetOrElse(() => new WrappedInt(0)));
        Assert.Throws<FormatException>(() => Some(42).GetOrElse(() => new WrappedBool(false)));
    }
}
