/*
 * Computes a room's echo of a stereo sound with a feedback delay network. Answer sends each block
 * through an Entrance per side, reads all delay lines, mixes them with Cross and writes the mix
 * plus the new input back into the lines. All running state is created inside Answer, so one
 * Reverb can serve many sounds. The result holds no dry sound and is as long as the input, so
 * without looping a tail needs silence at the input's end to ring into.
 */
using System.Numerics;

namespace Tessin.World;

/// <summary>Reverberation: sixteen crossing paths that feed one another, with softer highs at every turn. Short sounds need only eight.</summary>
sealed class Reverb(double seconds, double damping = 0.35, int count = 16)
{
    /// <summary>
    /// Delays in samples, about 30 to 86 ms. All are prime, so the echoes of different paths seldom
    /// fall together, and the shortest must stay longer than a block.
    /// </summary>
    static readonly int[] lengths = [1327, 1451, 1559, 1693, 1801, 1949, 2087, 2243, 2393, 2557, 2719, 2903, 3109, 3319, 3547, 3793];
    /// <summary>
    /// Takes evenly spread lengths: a count of 8 keeps every second one. The count must be a power
    /// of two up to 16, for this division and for the pairing in Answer.
    /// </summary>
    readonly int[] paths = [.. lengths.Where((_, i) => i % (16 / count) == 0)];

    /// <summary>Work goes in blocks shorter than the shortest path, so a block never needs its own echo.</summary>
    const int block = 1024;

    /// <summary>The room's answer alone. A periodic input is run through twice, so that the second turn loops.</summary>
    public Sound Answer(Sound input, bool loops = false, double predelay = 0.014)
    {
        var output = new Sound(input.Length);
        var mix = 1 / MathF.Sqrt(count);
        var lines = paths.Select(n => new float[n]).ToArray();
        var x = paths.Select(_ => new float[block]).ToArray();
        var at = new int[count];
        var low = new float[count];
        Entrance left = new(0), right = new(23);
        float[] l = new float[block], r = new float[block];
        int wait = Sound.Samples(predelay), length = input.Length;

        // Turn 0 is muted and only fills the lines, filters and entrances; turn 1 starts from that
        // state, so the end of the loop already rings in its beginning.
        for (var turn = loops ? 0 : 1; turn < 2; turn++)
            for (var start = 0; start < length; start += block)
            {
                var n = Math.Min(block, length - start);
                for (var i = 0; i < n; i++)
                {
                    var from = start + i - wait;
                    if (from < 0 && loops) from += length;
                    l[i] = from < 0 ? 0 : input.Left[from];
                    r[i] = from < 0 ? 0 : input.Right[from];
                }
                left.Pass(l.AsSpan(0, n));
                right.Pass(r.AsSpan(0, n));

                for (var k = 0; k < count; k++)
                {
                    // Every path is heard on one side, then loses strength and highs.
                    float[] line = lines[k], side = k % 2 == 0 ? output.Left : output.Right, wave = x[k];
                    float loud = turn == 0 ? 0 : (k & 2) == 0 ? 0.8f : -0.8f, soft = (float)(1 - damping), held = low[k];
                    // Loses 60 dB in the given seconds: for 2 seconds, the path of 1327 samples
                    // keeps 10^(-3 * 1327 / 88200), about 0.90, on each pass.
                    var keep = (float)Math.Pow(10, -3 * paths[k] / (seconds * Sound.Rate));
                    // Reads the oldest n samples, in two pieces if they run over the line's end.
                    // at[k] stays put, because the write below must overwrite just these cells.
                    for (int done = 0, p = at[k]; done < n; p = 0)
                    {
                        var old = line.AsSpan(p, Math.Min(n - done, line.Length - p));
                        Span<float> heard = side.AsSpan(start + done, old.Length), turned = wave.AsSpan(done, old.Length);
                        for (var i = 0; i < old.Length; i++)
                        {
                            var y = old[i];
                            heard[i] += y * loud;
                            held += (y - held) * soft;
                            turned[i] = held * keep;
                        }
                        done += old.Length;
                    }
                    low[k] = held;
                }
                // A Hadamard mix: each round pairs paths whose numbers differ in one bit. Four
                // rounds for 16 paths raise the level fourfold, which mix = 1/4 takes back, so
                // only keep and the damping drain the loop.
                for (var half = 1; half < count; half *= 2)
                    for (var k = 0; k < count; k++)
                        if ((k & half) == 0) Cross(x[k], x[k + half]);
                for (var k = 0; k < count; k++)
                {
                    float[] line = lines[k], fresh = k % 2 == 0 ? l : r, wave = x[k];
                    var p = at[k];
                    for (var i = 0; i < n; i++)
                    {
                        line[p] = wave[i] * mix + fresh[i] * 0.35f + 1e-18f;
                        if (++p == line.Length) p = 0;
                    }
                    at[k] = p;
                }
            }
        return output;
    }

    static void Cross(float[] a, float[] b)
    {
        for (var i = 0; i < block; i += Vector<float>.Count)
        {
            // Sum and difference must both come from the old values, hence the copies. The whole
            // block is worked even when n is shorter; Answer ignores the rest.
            Vector<float> p = new(a, i), q = new(b, i);
            (p + q).CopyTo(a, i);
            (p - q).CopyTo(b, i);
        }
    }

    /// <summary>Where sound enters: neither rumble nor glare, and smeared so that no echo stands out.</summary>
    sealed class Entrance(int more)
    {
        readonly float[][] lines = [new float[149 + more], new float[211 + more], new float[347 + more], new float[463 + more]];
        readonly int[] at = new int[4];
        Biquad cut = Biquad.HighPass(190), roof = Biquad.LowPass(7500);

        public void Pass(Span<float> sound)
        {
            for (var i = 0; i < sound.Length; i++) sound[i] = roof.Next(cut.Next(sound[i]));
            for (var d = 0; d < lines.Length; d++)
                for (var rest = sound; rest.Length > 0;)
                {
                    var line = lines[d].AsSpan(at[d]);
                    if (line.Length > rest.Length) line = line[..rest.Length];
                    for (var i = 0; i < line.Length; i++)
                    {
                        // An all-pass step: with the same 0.62 fed back and forward, it spreads
                        // the sound in time but leaves the strength of each frequency as it was.
                        float old = line[i], fresh = rest[i] - 0.62f * old;
                        line[i] = fresh;
                        rest[i] = old + 0.62f * fresh;
                    }
                    at[d] = (at[d] + line.Length) % lines[d].Length;
                    rest = rest[line.Length..];
                }
        }
    }
}
