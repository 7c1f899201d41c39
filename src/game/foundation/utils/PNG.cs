/*
 * Reads width and height at fixed places as soon as the object is made, so fewer than 24 bytes
 * throw there.
 */
using System.Buffers.Binary;

namespace Tessin;

/// <summary>The size of a PNG picture, from its first bytes alone.</summary>
public sealed class PNG(byte[] bytes)
{
    public HeaderInfo Header { get; } = new(bytes);

    public sealed class HeaderInfo(byte[] bytes)
    {
        /// <summary>
        /// The signature takes 8 bytes, the first chunk's length and type 4 each.
        /// </summary>
        const int widthIndex = 16, heightIndex = 20;

        public int Width { get; } = BinaryPrimitives.ReadInt32BigEndian(bytes.AsSpan(widthIndex));
        public int Height { get; } = BinaryPrimitives.ReadInt32BigEndian(bytes.AsSpan(heightIndex));
    }
}

public static class PngUtils
{
    public static PNG parse(byte[] bytes) => new(bytes);
}
