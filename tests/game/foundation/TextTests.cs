/*
 * Tests text conversions: enum parsing, full-width characters, MD5 digests and numbers with
 * thousands separators, mostly at their limits.
 */
namespace Tessin.Tests;

public class TextTests
{
    /// <summary>
    /// Storm and Gale share 60, and 1 is left out, so order, gaps and doubles can be tested.
    /// </summary>
    enum Wind { North, East = 2, Storm = 60, Gale = 60, Calm = 5 }

    /// <summary>
    /// Case, outer spaces and a sign are accepted, and so is a number without a name, such as 42.
    /// </summary>
    [Theory]
    [InlineData("north", Wind.North), InlineData(" EAST ", Wind.East), InlineData("+5", Wind.Calm), InlineData("42", (Wind)42), InlineData("-1", (Wind)(-1))]
    public void Names_and_numbers_parse(string text, object expected) => Assert.Equal(expected, Enum<Wind>.Parse(text));

    /// <summary>
    /// Comma lists are refused, and 2147483648 is one more than an int can hold.
    /// </summary>
    [Theory]
    [InlineData(""), InlineData("  "), InlineData("West"), InlineData("North,"), InlineData("0,2"), InlineData("2147483648")]
    public void Other_texts_dont(string text)
    {
        Assert.Throws<ArgumentException>(() => Enum<Wind>.Parse(text));
        Assert.False(Enum<Wind>.ParseOption(text).IsDefined);
    }

    [Fact]
    public void Values_come_in_order_with_their_doubles() => Assert.Equal([0, 2, 5, 60, 60], Enum<Wind>.GetValues().Select(v => (int)v));

    [Fact]
    public void Full_width_text_shifts_down_whatever_it_is()
    {
        Assert.Equal("123~", "１２３～".ConvertToHalfWidth());
        // Each character drops by 0xFEE0 without a range check, so "A" (0x41) wraps round in 16
        // bits to 0x0161. Empty text gives null.
        Assert.Equal("\u0161", "A".ConvertToHalfWidth());
        Assert.Null("".ConvertToHalfWidth());
    }

    [Fact]
    public void Digests_and_numbers_have_their_form()
    {
        Assert.Equal("900150983cd24fb0d6963f7d28e17f72", "abc".ToMD5HexDigest());
        Assert.Equal("900150983cd24fb0d6963f7d28e17f72", MD5Utils.digest(new MemoryStream("abc".ToBytes())));
        // The smallest long has no positive counterpart, so formatting must not negate it first.
        Assert.Equal("-9,223,372,036,854,775,808", NumberUtils.ToStringWithComma(long.MinValue));
        Assert.Equal("0", NumberUtils.ToStringWithComma(0));
    }
}
