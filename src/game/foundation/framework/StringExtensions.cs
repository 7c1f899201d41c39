using System.Diagnostics.CodeAnalysis;
using System.Text;

namespace Tessin;

public static class StringExtensions
{
    public static string Formats(this string format, params object?[] values) => string.Format(format, values);

    public static bool IsNullOrEmpty([NotNullWhen(false)] this string? source) => string.IsNullOrEmpty(source);

    /// <summary>An empty text is there too.</summary>
    public static bool IsDefined([NotNullWhen(true)] this string? source) => source is not null;

    /// <summary>False for a missing text.</summary>
    public static bool IsEmpty([NotNullWhen(true)] this string? source) => source is "";

    public static byte[] ToBytes(this string source, Encoding? encoding = null) => (encoding ?? Encoding.UTF8).GetBytes(source);
    public static string ToMD5HexDigest(this string source, Encoding? encoding = null) => MD5Utils.digest(source.ToBytes(encoding));

    /// <summary>Shifts every character by the distance between the full-width forms and ASCII, whatever it is; an empty text gives none.</summary>
    public static string? ConvertToHalfWidth(this string source) => source == "" ? null : string.Concat(source.Select(c => (char)(c - 0xFEE0)));
}
