/*
 * Recognises a sound file by its first bytes, reads its channels, rate and length, and keeps a
 * function that makes a reader for it. Load picks the Ogg or WAV path; LoadWave walks the chunks
 * of a WAV file to find the format and the samples. Samples are unpacked only by the readers that
 * Open returns. These share the file's byte array, so it must not change after loading.
 */
using System.Buffers.Binary;
using NVorbis;

namespace Engine;

/// <summary>A sound: WAV (16-bit or IMA ADPCM) or Ogg Vorbis. It stays packed in memory and is unpacked while it plays.</summary>
public sealed class AudioClip
{
    /// <summary>
    /// Makes a new reader on each call, so that voices playing the same clip each keep their own
    /// position.
    /// </summary>
    readonly Func<SampleReader> open;

    AudioClip(string name, int channels, int rate, long frames, Func<SampleReader> open)
    {
        Name = name;
        Channels = channels;
        Rate = rate;
        Frames = frames;
        this.open = open;
        if (channels is not (1 or 2) || rate <= 0) throw new InvalidDataException($"'{name}' is not a sound of one or two channels.");
    }

    public string Name { get; }
    public int Channels { get; }
    public int Rate { get; }
    public long Frames { get; }

    /// <summary>In seconds.</summary>
    public double Length => (double)Frames / Rate;

    internal SampleReader Open() => open();

    public static AudioClip Load(byte[] file, string name)
    {
        try
        {
            if (file.AsSpan().StartsWith("OggS"u8))
            {
                // This reader serves only to learn the sound's properties; the function below
                // builds its own.
                using var vorbis = new VorbisReader(new MemoryStream(file));
                return new(name, vorbis.Channels, vorbis.SampleRate, vorbis.TotalSamples, () => new VorbisSamples(new(new MemoryStream(file))));
            }
            if (file.AsSpan().StartsWith("RIFF"u8)) return LoadWave(file, name);
        }
        catch (Exception error) when (error is not InvalidDataException)
        {
            // Turns whatever a parser throws, such as an index error from a format chunk that is
            // too short, into the one exception type that callers have to expect.
            throw new InvalidDataException($"The sound '{name}' is damaged: {error.Message}", error);
        }
        throw new InvalidDataException($"'{name}' is neither a WAV nor an Ogg file.");
    }

    static AudioClip LoadWave(byte[] file, string name)
    {
        ReadOnlySpan<byte> format = default;
        // Chunks start after the 12 bytes of the RIFF header, each with a four-letter kind and a
        // four-byte size.
        for (var at = 12; at + 8 <= file.Length;)
        {
            var size = (int)BinaryPrimitives.ReadUInt32LittleEndian(file.AsSpan(at + 4));
            var kind = file.AsSpan(at, 4);
            // A size above int.MaxValue turns negative in the cast.
            if (size < 0 || at + 8 + size > file.Length) break;
            if (kind.SequenceEqual("fmt "u8)) format = file.AsSpan(at + 8, size);
            if (kind.SequenceEqual("data"u8) && !format.IsEmpty)
            {
                var (start, channels, rate) = (at + 8, (int)format[2], BinaryPrimitives.ReadInt32LittleEndian(format[4..]));
                var (type, block, bits) = (format[0], BinaryPrimitives.ReadUInt16LittleEndian(format[12..]), format[14]);
                // Two bytes a sample: 176400 bytes in two channels are 44100 frames.
                if (type == 1 && bits == 16)
                    return new(name, channels, rate, size / 2 / channels, () => new PcmSamples(file, start, size / 2 / channels, channels));
                if (type == 0x11 && block > 4 * channels)
                    return new(name, channels, rate, AdpcmSamples.Count(size, block, channels), () => new AdpcmSamples(file, start, size, block, channels));
                break;
            }
            // Chunks are padded to even length: one of 5 bytes moves on by 8 + 5 + 1 = 14.
            at += 8 + size + (size & 1);
        }
        throw new InvalidDataException($"The sound '{name}' is cut short or packed in an unknown way.");
    }
}
