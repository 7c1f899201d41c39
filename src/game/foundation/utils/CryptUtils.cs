/*
 * Turns bytes or texts into ciphertext and back, with Base64 around it where asked. The public
 * overloads only convert: texts and text keys become UTF-8 bytes, and every call ends in
 * `Encipher` or `Decipher`, which do the chaining and padding around a `Rijndael` that handles one
 * block at a time. No state is kept between calls and the IV isn't written into the output, so the
 * reader must bring the same key, IV and block size as the writer.
 */
using System.Security.Cryptography;
using System.Text;

namespace Tessin;

/// <summary>
/// The game's one cipher: Rijndael in CBC mode with PKCS#7 padding. With a 256-bit block, as files and columns use it, it
/// isn't AES. Nothing guards the data against changes, so whoever deciphers must expect nonsense.
/// The key's own length decides, whatever `keySize` says.
/// </summary>
public static class CryptUtils
{
    /// <summary>
    /// The IV's UTF-8 bytes must fill exactly one block: 32 bytes for 256 bits, 16 for 128. The
    /// caller's array stays untouched, since the work is done in a copy.
    /// </summary>
    public static byte[] Encrypt(byte[] bytes, string iv, byte[] key, int blockSize = 256, int keySize = 256) => Encipher(bytes, Cipher(key, blockSize, keySize), iv.ToBytes());
    public static byte[] EncryptString(string str, string iv, byte[] key, int blockSize = 256, int keySize = 256) => Encrypt(str.ToBytes(), iv, key, blockSize, keySize);
    public static string EncryptToBase64(byte[] bytes, string iv, byte[] key, int blockSize = 256, int keySize = 256) => Convert.ToBase64String(Encrypt(bytes, iv, key, blockSize, keySize));
    public static string EncryptStringToBase64(string str, string iv, byte[] key, int blockSize = 256, int keySize = 256) => EncryptToBase64(str.ToBytes(), iv, key, blockSize, keySize);

    public static byte[] Decrypt(byte[] bytes, string iv, byte[] key, int blockSize = 256, int keySize = 256) => Decipher(bytes, Cipher(key, blockSize, keySize), iv.ToBytes());
    /// <summary>
    /// Bytes that aren't valid UTF-8 become replacement characters instead of raising an error, so
    /// garbled data that passes the padding check comes back as garbled text.
    /// </summary>
    public static string DecryptString(byte[] bytes, string iv, byte[] key, int blockSize = 256, int keySize = 256) => Encoding.UTF8.GetString(Decrypt(bytes, iv, key, blockSize, keySize));
    /// <summary>
    /// Text that isn't Base64 fails with a `FormatException` before any deciphering; a wrong length
    /// or padding gives a `CryptographicException`.
    /// </summary>
    public static byte[] DecryptFromBase64(string str, string iv, byte[] key, int blockSize = 256, int keySize = 256) => Decrypt(Convert.FromBase64String(str), iv, key, blockSize, keySize);
    public static string DecryptStringFromBase64(string str, string iv, byte[] key, int blockSize = 256, int keySize = 256) =>
        DecryptString(Convert.FromBase64String(str), iv, key, blockSize, keySize);

    // The same with the key as a text.
    public static byte[] Encrypt(byte[] bytes, string iv, string key, int blockSize = 256, int keySize = 256) => Encrypt(bytes, iv, key.ToBytes(), blockSize, keySize);
    public static byte[] EncryptString(string str, string iv, string key, int blockSize = 256, int keySize = 256) => EncryptString(str, iv, key.ToBytes(), blockSize, keySize);
    public static string EncryptToBase64(byte[] bytes, string iv, string key, int blockSize = 256, int keySize = 256) => EncryptToBase64(bytes, iv, key.ToBytes(), blockSize, keySize);
    public static string EncryptStringToBase64(string str, string iv, string key, int blockSize = 256, int keySize = 256) => EncryptStringToBase64(str, iv, key.ToBytes(), blockSize, keySize);
    public static byte[] Decrypt(byte[] bytes, string iv, string key, int blockSize = 256, int keySize = 256) => Decrypt(bytes, iv, key.ToBytes(), blockSize, keySize);
    public static string DecryptString(byte[] bytes, string iv, string key, int blockSize = 256, int keySize = 256) => DecryptString(bytes, iv, key.ToBytes(), blockSize, keySize);
    public static byte[] DecryptFromBase64(string str, string iv, string key, int blockSize = 256, int keySize = 256) => DecryptFromBase64(str, iv, key.ToBytes(), blockSize, keySize);
    public static string DecryptStringFromBase64(string str, string iv, string key, int blockSize = 256, int keySize = 256) => DecryptStringFromBase64(str, iv, key.ToBytes(), blockSize, keySize);

    static Rijndael Cipher(byte[] key, int blockSize, int keySize) =>
        keySize is 128 or 192 or 256 ? new Rijndael(key, blockSize) : throw new CryptographicException("The key size must be 128, 192 or 256 bits.");

    internal static byte[] Encipher(ReadOnlySpan<byte> bytes, Rijndael cipher, ReadOnlySpan<byte> iv)
    {
        var size = CheckedSize(cipher, iv);
        // There is always room for at least one byte of padding: with 32-byte blocks, 40 bytes
        // grow to 64, but 32 also grow to 64 and none to 32.
        var result = new byte[(bytes.Length / size + 1) * size];
        bytes.CopyTo(result);
        // Each added byte holds their count, 24 for those 40 bytes, which tells `Decipher` how
        // much to cut.
        result.AsSpan(bytes.Length).Fill((byte)(result.Length - bytes.Length));
        for (var at = 0; at < result.Length; at += size)
        {
            var block = result.AsSpan(at, size);
            Combine(block, iv);
            cipher.Encipher(block);
            // Points at the ciphertext just written into `result`, so the next block is mixed with
            // it and equal plain blocks come out different.
            iv = block;
        }
        return result;
    }

    internal static byte[] Decipher(ReadOnlySpan<byte> bytes, Rijndael cipher, ReadOnlySpan<byte> iv)
    {
        var size = CheckedSize(cipher, iv);
        // Empty data is refused too, as `Encipher` writes at least one block; the last byte read
        // below therefore exists.
        if (bytes.Length == 0 || bytes.Length % size != 0) throw new CryptographicException("The data doesn't consist of whole blocks.");
        var result = bytes.ToArray();
        for (var at = 0; at < result.Length; at += size)
        {
            var block = result.AsSpan(at, size);
            cipher.Decipher(block);
            Combine(block, iv);
            // Taken from the input, since the same block in `result` now holds plain text and the
            // next one needs the ciphertext.
            iv = bytes.Slice(at, size);
        }
        var padding = result[^1];
        // The range is tested first because it keeps the slice inside the array; then every byte
        // of the tail must equal the count.
        if (padding < 1 || padding > size || result.AsSpan(result.Length - padding).ContainsAnyExcept(padding)) throw new CryptographicException("The padding is wrong.");
        return result[..^padding];
    }

    static int CheckedSize(Rijndael cipher, ReadOnlySpan<byte> iv) =>
        iv.Length == cipher.BlockBytes ? iv.Length : throw new CryptographicException("The initialisation vector must be as long as a block.");

    /// <summary>
    /// XOR in place: mixing in the same bytes twice restores the block, so both directions use it.
    /// </summary>
    static void Combine(Span<byte> block, ReadOnlySpan<byte> other)
    {
        for (var i = 0; i < block.Length; i++) block[i] ^= other[i];
    }
}
