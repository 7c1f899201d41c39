namespace Tessin;

/// <summary>Shares out of 10000.</summary>
static class Rate
{
    /// <summary>
    /// Multiplies in 64 bits: a boss's health times its healing rate leaves 32. What still doesn't
    /// fit stops at the end of the range, so that damage never turns into healing.
    /// </summary>
    public static int Of(long value, long rate) => (int)Math.Clamp(value * rate / 10000, int.MinValue, int.MaxValue);
}
