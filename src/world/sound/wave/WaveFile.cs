namespace Tessin.World;

/// <summary>Turns sound into WAV files: 16-bit samples, or a quarter of that as IMA ADPCM.</summary>
static class WaveFile
{
    // The format's table of step sizes, each a tenth more than the last.
    static readonly int[] steps =
    [
        7, 8, 9, 10, 11, 12, 13, 14, 16, 17, 19, 21, 23, 25, 28, 31, 34, 37, 41, 45, 50, 55, 60, 66, 73, 80, 88, 97, 107, 118, 130, 143, 157, 173, 190, 209, 230, 253, 279,
        307, 337, 371, 408, 449, 494, 544, 598, 658, 724, 796, 876, 963, 1060, 1166, 1282, 1411, 1552, 1707, 1878, 2066, 2272, 2499, 2749, 3024, 3327, 3660, 4026, 4428,
        4871, 5358, 5894, 6484, 7132, 7845, 8630, 9493, 10442, 11487, 12635, 13899, 15289, 16818, 18500, 20350, 22385, 24623, 27086, 29794, 32767
    ];
    static readonly int[] moves = [-1, -1, -1, -1, 2, 4, 6, 8];

    /// <summary>Plain samples, for effects that must start at once and stay crisp.</summary>
    public static byte[] Plain(Sound sound)
    {
        short[] left = Samples(sound.Left), right = Samples(sound.Right);
        var file = Begin(1, 2, Sound.Rate, 4, 16, sound.Length, sound.Length * 4, out var writer);
        for (var i = 0; i < sound.Length; i++)
        {
            writer.Write(left[i]);
            writer.Write(right[i]);
        }
        return file.ToArray();
    }

    /// <summary>Packed stereo, for music.</summary>
    public static byte[] Music(Sound sound) => Packed([Samples(sound.Left), Samples(sound.Right)], Sound.Rate, musicBlock);

    /// <summary>Packed mono at half the rate: voices hold nothing above 10 kHz.</summary>
    public static byte[] Voice(Sound sound)
    {
        var half = new float[(sound.Length + 1) / 2];
        Biquad first = Biquad.LowPass(9300, 0.54), second = Biquad.LowPass(9300, 1.31);
        for (var i = 0; i < sound.Length; i++)
        {
            var x = second.Next(first.Next((sound.Left[i] + sound.Right[i]) / 2));
            if (i % 2 == 0) half[i / 2] = x;
        }
        return Packed([Samples(half)], Sound.Rate / 2, 512);
    }

    const int musicBlock = 2048;

    /// <summary>The nearest length that packed music can have to the sample, so that loops and intros join without a gap.</summary>
    public static int Fit(int samples)
    {
        int perBlock = PerBlock(musicBlock, 2), rest = samples % perBlock;
        return samples - rest + (rest == 0 ? 0 : Math.Clamp((rest + 3) / 8 * 8 + 1, 9, perBlock));
    }

    static int PerBlock(int block, int channels) => (block / channels - 4) * 2 + 1;

    static byte[] Packed(short[][] channels, int rate, int block)
    {
        // The last block is only as long as it must be: a word holds eight samples.
        int count = channels[0].Length, perBlock = PerBlock(block, channels.Length), whole = count / perBlock, rest = count % perBlock, words = (rest + 6) / 8;
        var size = whole * block + (rest > 0 ? 4 * channels.Length * (1 + words) : 0);
        var file = Begin(0x11, channels.Length, rate, block, 4, count, size, out var writer);
        var coders = channels.Select(c => new Coder(c)).ToArray();
        for (var b = 0; b * perBlock < count; b++)
        {
            foreach (var coder in coders) coder.Begin(writer);
            for (var i = 0; i < (b < whole ? perBlock / 8 : words); i++)
                foreach (var coder in coders) writer.Write(coder.Eight());
        }
        return file.ToArray();
    }

    static MemoryStream Begin(int format, int channels, int rate, int block, int bits, int count, int size, out BinaryWriter writer)
    {
        var packed = format != 1;
        var perBlock = packed ? PerBlock(block, channels) : 1;
        var stream = new MemoryStream(size + 64);
        writer = new BinaryWriter(stream);
        writer.Write("RIFF"u8); writer.Write((packed ? 52 : 36) + size); writer.Write("WAVEfmt "u8);
        writer.Write(packed ? 20 : 16); writer.Write((short)format); writer.Write((short)channels); writer.Write(rate);
        writer.Write((int)((long)rate * block / perBlock)); writer.Write((short)block); writer.Write((short)bits);
        if (packed)
        {
            writer.Write((short)2); writer.Write((short)perBlock);
            writer.Write("fact"u8); writer.Write(4); writer.Write(count);
        }
        writer.Write("data"u8); writer.Write(size);
        return stream;
    }

    static short[] Samples(float[] channel)
    {
        var samples = new short[channel.Length];
        uint dice = 1;
        for (var i = 0; i < samples.Length; i++)
        {
            if (channel[i] == 0) continue;     // silence stays silent
            // A touch of noise keeps soft endings smooth.
            dice = dice * 1664525 + 1013904223;
            var noise = ((dice >> 24) - (float)(dice >> 16 & 255)) / 256;
            samples[i] = (short)Math.Clamp(MathF.Round(channel[i] * 32767 + noise), -32768, 32767);
        }
        return samples;
    }

    /// <summary>One channel's way through the samples, four bits at a time.</summary>
    sealed class Coder(short[] samples)
    {
        int at, value, index;

        int Next => at < samples.Length ? samples[at++] : value;

        public void Begin(BinaryWriter writer)
        {
            value = Next;
            writer.Write((short)value);
            writer.Write((short)index);
        }

        public uint Eight()
        {
            uint word = 0;
            for (var i = 0; i < 8; i++) word |= (uint)Best(Next) << 4 * i;
            return word;
        }

        int Best(int wanted)
        {
            // The sample after this one is looked at too: the step that suits both makes less noise.
            int ahead = at < samples.Length ? samples[at] : wanted, best = 0;
            var least = long.MaxValue;
            int near = Math.Min(7, Math.Abs(wanted - value) * 4 / steps[index]), sign = wanted < value ? 8 : 0;
            for (var size = Math.Max(0, near - 1); size <= Math.Min(7, near + 1); size++)
            {
                int v = Step(value, index, size | sign), next = Math.Clamp(index + moves[size], 0, 88);
                var reach = Math.Min(7, Math.Abs(ahead - v) * 4 / steps[next]);
                var error = Square(wanted - v) + Square(ahead - Step(v, next, reach | (ahead < v ? 8 : 0))) * 3 / 4;
                if (error < least) (least, best) = (error, size | sign);
            }
            value = Step(value, index, best);
            index = Math.Clamp(index + moves[best & 7], 0, 88);
            return best;
        }

        static long Square(long x) => x * x;

        static int Step(int value, int index, int code)
        {
            int step = steps[index], change = step >> 3;
            if ((code & 4) != 0) change += step;
            if ((code & 2) != 0) change += step >> 1;
            if ((code & 1) != 0) change += step >> 2;
            return Math.Clamp(value + ((code & 8) != 0 ? -change : change), -32768, 32767);
        }
    }
}
