using System.Text;

namespace Engine;

/// <summary>A letter of a text with what its tags say.</summary>
readonly record struct Letter(int Character, Color? Color, float? Size);

/// <summary>
/// Reads texts with colour and size tags. Tags that aren't any are letters like others; one that is still being written at
/// the text's end isn't shown yet.
/// </summary>
public static class RichText
{
    /// <summary>For words of others within a text with tags: theirs stay letters.</summary>
    public static string Quote(string words) => words.Replace("<", "<\u200B");

    [ThreadStatic] static Stack<Color>? colors;
    [ThreadStatic] static Stack<float>? sizes;

    internal static void Read(string text, bool tags, List<Letter> letters)
    {
        letters.Clear();
        (colors ??= new()).Clear();
        (sizes ??= new()).Clear();
        for (var i = 0; i < text.Length;)
        {
            if (tags && text[i] == '<')
            {
                var end = text.IndexOf('>', i);
                if (end < 0 && IsBegunTag(text.AsSpan(i))) return;
                if (end > 0 && Apply(text.AsSpan(i + 1, end - i - 1)))
                {
                    i = end + 1;
                    continue;
                }
            }
            // A lone half of a surrogate pair is nothing to draw, and neither is a blank without width.
            if (Rune.DecodeFromUtf16(text.AsSpan(i), out var rune, out var length) == System.Buffers.OperationStatus.Done && rune.Value is not ('\r' or 0x200B))
                letters.Add(new(rune.Value, colors.Count > 0 ? colors.Peek() : null, sizes.Count > 0 ? sizes.Peek() : null));
            i += Math.Max(1, length);
        }
    }

    static bool Apply(ReadOnlySpan<char> tag)
    {
        if (tag.StartsWith("color=", StringComparison.OrdinalIgnoreCase) && Color.TryParse(tag[6..].Trim('"').ToString(), out var color)) colors!.Push(color);
        else if (tag.StartsWith("size=", StringComparison.OrdinalIgnoreCase) && float.TryParse(tag[5..].Trim('"'), out var size)) sizes!.Push(size);
        else if (tag.Equals("/color", StringComparison.OrdinalIgnoreCase)) colors!.TryPop(out _);
        else if (tag.Equals("/size", StringComparison.OrdinalIgnoreCase)) sizes!.TryPop(out _);
        else return false;
        return true;
    }

    static bool IsBegunTag(ReadOnlySpan<char> text)
    {
        foreach (var tag in (ReadOnlySpan<string>)["<color=", "<size=", "</color>", "</size>"])
            if (tag.AsSpan().StartsWith(text, StringComparison.OrdinalIgnoreCase) || text.StartsWith(tag, StringComparison.OrdinalIgnoreCase)) return true;
        return false;
    }
}
