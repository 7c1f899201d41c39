namespace Tessin.World;

/// <summary>
/// One cycle of a periodic sound, kept once for every count of harmonics, so that no pitch
/// ever brings overtones beyond what 44.1 kHz can hold.
/// </summary>
sealed class Wave
{
    const int size = 4096;      // 12 bits of the phase
    static readonly int[] steps = [1, 2, 3, 4, 5, 6, 8, 10, 12, 16, 20, 24, 32, 40, 48, 64, 96, 128, 192, 256, 384];
    readonly float[][] cycles = new float[steps.Length][];

    public static readonly Wave Sine = new(k => k == 1 ? 1 : 0);
    public static readonly Wave Saw = new(k => 1.0 / k);
    public static readonly Wave Triangle = new(k => k % 2 == 1 ? (k % 4 == 1 ? 1.0 : -1.0) / (k * k) : 0);

    public Wave(Func<int, double> strength)
    {
        var sum = new double[size];
        for (int s = 0, k = 1; s < steps.Length; s++)
        {
            for (; k <= steps[s]; k++)
            {
                var a = strength(k);
                if (a == 0) continue;
                for (var i = 0; i < size; i++) sum[i] += a * Math.Sin(2 * Math.PI * (k * i % size) / size);
            }
            cycles[s] = new float[size + 1];
            for (var i = 0; i <= size; i++) cycles[s][i] = (float)sum[i % size];
        }
    }

    public static Wave Of(params double[] strengths) => new(k => k <= strengths.Length ? strengths[k - 1] : 0);

    /// <summary>The cycle to read for a pitch, with room for vibrato.</summary>
    public float[] For(double hertz)
    {
        var s = steps.Length - 1;
        while (s > 0 && steps[s] * hertz * 1.03 > Sound.Rate * 0.46) s--;
        return cycles[s];
    }

    /// <summary>Reads a cycle. The phase is a whole number that starts over by itself: 2^32 is one cycle.</summary>
    public static float Read(float[] cycle, uint phase)
    {
        var i = phase >> 20;
        var a = cycle[i];
        return a + (cycle[i + 1] - a) * ((phase & 0xFFFFF) * (1f / 0x100000));
    }

    /// <summary>What the phase gains with every sample.</summary>
    public static uint Pace(double hertz) => (uint)(hertz * (4294967296.0 / Sound.Rate));

    public static uint Phase(double part) => (uint)(part * 4294967295.0);
}
