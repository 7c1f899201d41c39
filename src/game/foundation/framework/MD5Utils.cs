using System.Security.Cryptography;

namespace Tessin;

/// <summary>Digests as 16 bytes or as 32 small hexadecimal digits.</summary>
public static class MD5Utils
{
    public static byte[] digestToBytes(byte[] orgBytes) => MD5.HashData(orgBytes);
    public static string digest(byte[] orgBytes) => Convert.ToHexStringLower(MD5.HashData(orgBytes));

    /// <summary>From the stream's position to its end.</summary>
    public static string digest(Stream io) => Convert.ToHexStringLower(MD5.HashData(io));
}
