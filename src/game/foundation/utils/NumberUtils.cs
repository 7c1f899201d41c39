/*
 * Writes whole numbers with their thousands grouped; zero still shows its one digit.
 */
namespace Tessin;

public static class NumberUtils
{
    public const string WithCommaFormat = "{0:#,0}";

    public static string ToStringWithComma(long num) => WithCommaFormat.Formats(num);
    public static string ToStringWithComma(int num) => WithCommaFormat.Formats(num);
}
