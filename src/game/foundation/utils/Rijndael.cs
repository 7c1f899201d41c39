using System.Buffers.Binary;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Security.Cryptography;

namespace Tessin;

/// <summary>
/// The block cipher as its designers specified it, with blocks and keys of 128, 192 or 256 bits. The standard library has
/// the 128-bit block only, and general packages are too slow for reading tables full of enciphered columns.
/// One object may serve many threads.
/// </summary>
sealed class Rijndael
{
    static readonly byte[] sBox = new byte[256], inverse = new byte[256];
    // What one byte of the first row adds to a mixed column; other rows are rotations of it.
    static readonly uint[] mixed = new uint[256], unmixed = new uint[256];

    readonly int columns, rounds;
    // Where a column's second to fourth bytes come from when the rows are shifted.
    readonly int shift1, shift2, shift3;
    readonly uint[] keys, inverseKeys;

    public int BlockBytes => columns * 4;

    static Rijndael()
    {
        // Walks the field by its generator 3 and, the other way, by its inverse.
        byte p = 1, q = 1;
        do
        {
            p = (byte)(p ^ Double(p));
            q ^= (byte)(q << 1);
            q ^= (byte)(q << 2);
            q ^= (byte)(q << 4);
            if ((q & 0x80) != 0) q ^= 0x09;
            sBox[p] = (byte)(q ^ byte.RotateLeft(q, 1) ^ byte.RotateLeft(q, 2) ^ byte.RotateLeft(q, 3) ^ byte.RotateLeft(q, 4) ^ 0x63);
        } while (p != 1);
        sBox[0] = 0x63;
        for (var i = 0; i < 256; i++)
        {
            var s = sBox[i];
            inverse[s] = (byte)i;
            mixed[i] = (uint)(Double(s) | s << 8 | s << 16 | (Double(s) ^ s) << 24);
            byte two = Double((byte)i), four = Double(two), eight = Double(four);
            unmixed[s] = (uint)((eight ^ four ^ two) | (eight ^ i) << 8 | (eight ^ four ^ i) << 16 | (eight ^ two ^ i) << 24);
        }
    }

    static byte Double(byte b) => (byte)(b << 1 ^ (b >> 7) * 0x1b);

    public Rijndael(ReadOnlySpan<byte> key, int blockSize)
    {
        if (blockSize is not (128 or 192 or 256)) throw new CryptographicException("The block size must be 128, 192 or 256 bits.");
        if (key.Length is not (16 or 24 or 32)) throw new CryptographicException("The key must be 16, 24 or 32 bytes long.");
        columns = blockSize / 32;
        var keyColumns = key.Length / 4;
        rounds = Math.Max(columns, keyColumns) + 6;
        (shift1, shift2, shift3) = columns == 8 ? (1, 3, 4) : (1, 2, 3);

        keys = new uint[columns * (rounds + 1)];
        byte constant = 1;
        for (var i = 0; i < keys.Length; i++)
        {
            if (i < keyColumns)
            {
                keys[i] = BinaryPrimitives.ReadUInt32LittleEndian(key[(i * 4)..]);
                continue;
            }
            var word = keys[i - 1];
            if (i % keyColumns == 0)
            {
                word = Substitute(uint.RotateRight(word, 8)) ^ constant;
                constant = Double(constant);
            }
            else if (keyColumns > 6 && i % keyColumns == 4) word = Substitute(word);
            keys[i] = keys[i - keyColumns] ^ word;
        }

        inverseKeys = [.. keys];
        for (var i = columns; i < keys.Length - columns; i++)
        {
            var word = Substitute(keys[i]);
            inverseKeys[i] = unmixed[(byte)word] ^ uint.RotateLeft(unmixed[(byte)(word >> 8)], 8) ^ uint.RotateLeft(unmixed[(byte)(word >> 16)], 16) ^ uint.RotateLeft(unmixed[word >> 24], 24);
        }
    }

    static uint Substitute(uint w) => (uint)(sBox[(byte)w] | sBox[(byte)(w >> 8)] << 8 | sBox[(byte)(w >> 16)] << 16 | sBox[w >> 24] << 24);

    /// <summary>Enciphers one block in place.</summary>
    public void Encipher(Span<byte> block) => Run(block, keys, mixed, sBox, 0, columns, shift1, shift2, shift3);

    /// <summary>Deciphers one block in place.</summary>
    public void Decipher(Span<byte> block) => Run(block, inverseKeys, unmixed, inverse, rounds * columns, -columns, columns - shift1, columns - shift2, columns - shift3);

    void Run(Span<byte> block, uint[] keys, uint[] mixes, byte[] last, int key, int keyStep, int from1, int from2, int from3)
    {
        // Every look-up is by a byte into 256 entries or by a column into the state, so bounds needn't be checked.
        ref var mix = ref MemoryMarshal.GetArrayDataReference(mixes);
        ref var roundKey = ref MemoryMarshal.GetArrayDataReference(keys);
        // The columns stand there twice, so that the shifted rows don't run over the end.
        Span<uint> state = stackalloc uint[16], next = stackalloc uint[16];
        ref uint from = ref state[0], to = ref next[0];
        for (var i = 0; i < columns; i++) Unsafe.Add(ref from, i) = Unsafe.Add(ref from, i + columns) = BinaryPrimitives.ReadUInt32LittleEndian(block[(i * 4)..]) ^ keys[key + i];
        for (var round = 1; round < rounds; round++)
        {
            key += keyStep;
            for (var i = 0; i < columns; i++)
                Unsafe.Add(ref to, i) = Unsafe.Add(ref to, i + columns) = Unsafe.Add(ref roundKey, key + i)
                    ^ Unsafe.Add(ref mix, (byte)Unsafe.Add(ref from, i))
                    ^ uint.RotateLeft(Unsafe.Add(ref mix, (byte)(Unsafe.Add(ref from, i + from1) >> 8)), 8)
                    ^ uint.RotateLeft(Unsafe.Add(ref mix, (byte)(Unsafe.Add(ref from, i + from2) >> 16)), 16)
                    ^ uint.RotateLeft(Unsafe.Add(ref mix, (int)(Unsafe.Add(ref from, i + from3) >> 24)), 24);
            ref var former = ref from;
            from = ref to;
            to = ref former;
        }
        key += keyStep;
        for (var i = 0; i < columns; i++)
        {
            var word = (uint)(last[(byte)Unsafe.Add(ref from, i)] | last[(byte)(Unsafe.Add(ref from, i + from1) >> 8)] << 8
                | last[(byte)(Unsafe.Add(ref from, i + from2) >> 16)] << 16 | last[Unsafe.Add(ref from, i + from3) >> 24] << 24);
            BinaryPrimitives.WriteUInt32LittleEndian(block[(i * 4)..], word ^ keys[key + i]);
        }
    }
}
