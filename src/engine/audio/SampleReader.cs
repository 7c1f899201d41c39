/*
 * Readers that turn packed sound into interleaved floats, one for each kind that AudioClip loads.
 * A caller repeats Read until it returns 0, and may then call Rewind to start over. Each reader
 * holds its own position, while the file bytes are only read. ADPCM is unpacked a whole block at a
 * time into a buffer, from which Read hands out pieces.
 */
using System.Buffers.Binary;
using NVorbis;

namespace Engine;

/// <summary>Unpacks a sound from its beginning, a stretch at a time.</summary>
abstract class SampleReader
{
    /// <summary>Fills whole frames of all channels and says how many numbers it wrote; 0 at the end.</summary>
    public abstract int Read(Span<float> samples);
    public abstract void Rewind();
}

sealed class PcmSamples(byte[] file, int start, int frames, int channels) : SampleReader
{
    int at;

    public override int Read(Span<float> samples)
    {
        // Rounds down to whole frames, so a buffer smaller than one frame gives 0, which looks
        // like the end.
        var count = Math.Min(samples.Length / channels, frames - at) * channels;
        var from = file.AsSpan(start + at * channels * 2, count * 2);
        for (var i = 0; i < count; i++) samples[i] = BinaryPrimitives.ReadInt16LittleEndian(from[(i * 2)..]) / 32768f;
        at += count / channels;
        return count;
    }

    public override void Rewind() => at = 0;
}

sealed class VorbisSamples(VorbisReader reader) : SampleReader
{
    /// <summary>
    /// ReadSamples counts frames, while this class promises single numbers, hence the factor.
    /// </summary>
    public override int Read(Span<float> samples) => reader.ReadSamples(samples) * reader.Channels;
    public override void Rewind() => reader.SeekTo(0);
}

/// <summary>Four bits a sample in blocks that each begin with a whole one.</summary>
sealed class AdpcmSamples(byte[] file, int start, int size, int block, int channels) : SampleReader
{
    static readonly int[] indexSteps = [-1, -1, -1, -1, 2, 4, 6, 8];
    static readonly int[] steps =
    [
        7, 8, 9, 10, 11, 12, 13, 14, 16, 17, 19, 21, 23, 25, 28, 31, 34, 37, 41, 45, 50, 55, 60,
        66, 73, 80, 88, 97, 107, 118, 130, 143, 157, 173, 190, 209, 230, 253, 279, 307, 337, 371, 408, 449, 494, 544,
        598, 658, 724, 796, 876, 963, 1060, 1166, 1282, 1411, 1552, 1707, 1878, 2066, 2272, 2499, 2749, 3024, 3327, 3660, 4026, 4428, 4871,
        5358, 5894, 6484, 7132, 7845, 8630, 9493, 10442, 11487, 12635, 13899, 15289, 16818, 18500, 20350, 22385, 24623, 27086, 29794, 32767,
    ];

    readonly float[] unpacked = new float[BlockFrames(block, channels) * channels];
    /// <summary>
    /// The next block's offset in bytes, then the position and end within unpacked, counted in
    /// single numbers.
    /// </summary>
    int next, at, filled;

    /// <summary>
    /// Each channel has a 4-byte header that holds one whole sample, and every further byte holds
    /// two. A stereo block of 2048 bytes gives 2040 * 2 / 2 + 1 = 2041 frames.
    /// </summary>
    static int BlockFrames(int block, int channels) => (block - 4 * channels) * 2 / channels + 1;

    /// <summary>
    /// Has to agree with Unpack, which also accepts a shorter last block if it is longer than its
    /// headers. With 2500 bytes in mono blocks of 1024 this is 2 * 2041 + 897 = 4979.
    /// </summary>
    public static long Count(int size, int block, int channels)
    {
        var (whole, rest) = (size / block, size % block);
        return (long)whole * BlockFrames(block, channels) + (rest > 4 * channels ? BlockFrames(rest, channels) : 0);
    }

    public override int Read(Span<float> samples)
    {
        if (at == filled && !Unpack()) return 0;
        // Never crosses a block, so fewer numbers than asked for don't mean the end.
        var count = Math.Min(samples.Length / channels * channels, filled - at);
        unpacked.AsSpan(at, count).CopyTo(samples);
        at += count;
        return count;
    }

    public override void Rewind() => next = at = filled = 0;

    bool Unpack()
    {
        var data = file.AsSpan(start + next, Math.Min(block, size - next));
        if (data.Length <= 4 * channels) return false;
        next += data.Length;
        Span<int> value = stackalloc int[2], index = stackalloc int[2];
        for (var c = 0; c < channels; c++)
        {
            value[c] = BinaryPrimitives.ReadInt16LittleEndian(data[(c * 4)..]);
            // 88 is the last index of the step table; a damaged header could hold more.
            index[c] = Math.Min(data[c * 4 + 2], (byte)88);
            unpacked[c] = value[c] / 32768f;
        }
        var frames = BlockFrames(data.Length, channels);
        for (var i = 0; i < frames - 1; i++)
            for (var c = 0; c < channels; c++)
            {
                // Channels take turns in words of eight samples.
                var b = data[4 * channels + (i / 8 * channels + c) * 4 + i % 8 / 2];
                // The low half of a byte comes first. In stereo, i = 9 of the second channel lies
                // in the high half of byte 8 + (1 * 2 + 1) * 4 = 20.
                var code = (i & 1) == 0 ? b & 15 : b >> 4;
                var step = steps[index[c]];
                // Bits 4, 2 and 1 add the step, its half and its quarter to an eighth of it; bit 8
                // is the sign. With step 7, code 5 adds 0 + 7 + 1 = 8, code 13 subtracts 8, and
                // both raise the index by 4.
                var change = step >> 3;
                if ((code & 4) != 0) change += step;
                if ((code & 2) != 0) change += step >> 1;
                if ((code & 1) != 0) change += step >> 2;
                value[c] = Math.Clamp((code & 8) != 0 ? value[c] - change : value[c] + change, short.MinValue, short.MaxValue);
                index[c] = Math.Clamp(index[c] + indexSteps[code & 7], 0, 88);
                unpacked[(i + 1) * channels + c] = value[c] / 32768f;
            }
        (at, filled) = (0, frames * channels);
        return true;
    }
}
