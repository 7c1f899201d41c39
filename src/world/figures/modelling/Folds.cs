namespace Tessin.World;

/// <summary>Her left (+1) and her right (-1).</summary>
static class Sides
{
    public static readonly int[] Both = [1, -1];

    public static string Suffix(int side) => side > 0 ? "_L" : "_R";
}

/// <summary>The wave of cloth that hangs around a figure; no two folds are alike. Mesh and brush share it.</summary>
static class Folds
{
    /// <summary>-1 in a valley and 1 on a ridge.</summary>
    public static float At(float u, int count) => MathF.Cos(Phase(u, count));

    static float Phase(float u, int count) => MathF.Tau * (count * u + 0.10f * MathF.Sin(MathF.Tau * 2 * u + 0.7f) + 0.055f * MathF.Sin(MathF.Tau * 3 * u + 2));

    public static IEnumerable<float> Valleys(int count)
    {
        for (var i = 0; i < count; i++)
        {
            float want = MathF.Tau * (i + 0.5f), a = (i - 0.5f) / count, b = (i + 1.5f) / count;
            for (var k = 0; k < 16; k++)
            {
                var middle = (a + b) / 2;
                if (Phase(middle, count) < want) a = middle;
                else b = middle;
            }
            yield return (a + b) / 2;
        }
    }
}
