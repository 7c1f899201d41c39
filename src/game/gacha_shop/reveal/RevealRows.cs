using System.Numerics;

namespace Tessin;

/// <summary>How the cards of a draw lie: in even rows of four at most, each in its middle.</summary>
static class RevealRows
{
    /// <summary>In steps from the middle of all, to the right and down.</summary>
    public static IEnumerable<Vector2> Places(int count)
    {
        var rows = (count + 3) / 4;
        for (var (row, begin) = (0, 0); row < rows; row++)
        {
            var end = (int)MathF.Round(count * (row + 1f) / rows);
            for (var i = begin; i < end; i++) yield return new(i - (begin + end - 1) / 2f, row - (rows - 1) / 2f);
            begin = end;
        }
    }

    /// <summary>Few of them are shown larger.</summary>
    public static float Size(int count) => count switch { 1 => 2.2f, <= 3 => 1.25f, _ => 1 };
}
