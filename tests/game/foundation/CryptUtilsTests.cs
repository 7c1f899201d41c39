/*
 * Checks CryptUtils and its Rijndael block cipher against fixed texts, against BouncyCastle for
 * each block and key size, and against the platform's AES. Rijndael is tested alone on single
 * blocks; the other tests go through CryptUtils, which adds chaining and padding. The last test
 * requires bad sizes and damaged data to surface as CryptographicException.
 */
using System.Security.Cryptography;
using Org.BouncyCastle.Crypto.Engines;
using Org.BouncyCastle.Crypto.Parameters;

namespace Tessin.Tests;

public class CryptUtilsTests
{
    /// <summary>
    /// Both have 32 characters, which fits the 256-bit block and key used when no sizes are given.
    /// </summary>
    const string secret = "0123456789abcdef0123456789ABCDEF", iv = "abcdefghijklmnopqrstuvwxyz012345";

    [Theory]
    [InlineData("", "KnpoKH9H1uqrNxjpyRqp3tWV53wJE4akLTeCRQI4D1c=")]
    [InlineData("hello", "bZA4kFh//q1ij2/9RZGs8A5CTS/f8t/2nfKjIPHbCN8=")]
    [InlineData("あいう", "sXX3iPzEhukeURcOG59srqWZzoyy3khZ9KeVm/X7asE=")]
    public void Texts_have_known_ciphers(string plain, string cipher)
    {
        Assert.Equal(cipher, CryptUtils.EncryptStringToBase64(plain, iv, secret));
        Assert.Equal(plain, CryptUtils.DecryptStringFromBase64(cipher, iv, secret));
    }

    /// <summary>
    /// Sizes are in bits and give nine pairs. Standard AES covers only the 128-bit block, hence the
    /// comparison with a general Rijndael engine.
    /// </summary>
    public static IEnumerable<object[]> Sizes =>
        from block in (int[])[128, 192, 256] from key in (int[])[128, 192, 256] select new object[] { block, key };

    [Theory, MemberData(nameof(Sizes))]
    public void Blocks_agree_with_another_implementation(int blockSize, int keySize)
    {
        // Seeding from the sizes gives a case the same bytes on each run, so a failure can be
        // repeated.
        var random = new Random(blockSize + keySize);
        byte[] key = new byte[keySize / 8], plain = new byte[blockSize / 8], expected = new byte[blockSize / 8];
        random.NextBytes(key);
        random.NextBytes(plain);
        var other = new RijndaelEngine(blockSize);
        other.Init(true, new KeyParameter(key));
        other.ProcessBlock(plain, 0, expected, 0);

        // Encipher and Decipher overwrite their argument, so a copy is used and plain stays intact
        // for the last comparison.
        var block = plain.ToArray();
        var cipher = new Rijndael(key, blockSize);
        cipher.Encipher(block);
        Assert.Equal(expected, block);
        cipher.Decipher(block);
        Assert.Equal(plain, block);
    }

    [Fact]
    public void Signatures_are_ordinary_AES()
    {
        byte[] key = secret.ToBytes()[..16], data = "12345_67".ToBytes();
        using var aes = Aes.Create();
        aes.Key = key;
        // With 128-bit block and key the result must equal CBC with PKCS7 padding, the default of
        // EncryptCbc.
        Assert.Equal(aes.EncryptCbc(data, iv.ToBytes()[..16]), CryptUtils.Encrypt(data, iv[..16], key, 128, 128));
    }

    /// <summary>
    /// Padding fills up to the next 32-byte block: 31 bytes gain one, while a full 32 gain a whole
    /// block and become 64.
    /// </summary>
    [Theory]
    [InlineData(0, 32), InlineData(31, 32), InlineData(32, 64)]
    public void Padding_always_adds_something(int length, int expected) => Assert.Equal(expected, CryptUtils.Encrypt(new byte[length], iv, secret).Length);

    [Fact]
    public void Wrong_sizes_keys_and_damage_are_cryptographic_errors()
    {
        // Three bytes encrypt to one 32-byte block. Dropping a byte breaks the block length, and
        // flipping one bit garbles the decrypted block including its padding.
        var cipher = CryptUtils.Encrypt([1, 2, 3], iv, secret);
        foreach (var wrong in (Action[])
        [
            () => CryptUtils.Encrypt([], iv, secret, 100),
            () => CryptUtils.Encrypt([], iv, secret, 256, 100),
            () => CryptUtils.Encrypt([], iv, secret[1..]),
            () => CryptUtils.Encrypt([], iv[..16], secret),
            () => CryptUtils.Decrypt([], iv, secret),
            () => CryptUtils.Decrypt(cipher[1..], iv, secret),
            () => CryptUtils.Decrypt([.. cipher[..^1], (byte)(cipher[^1] ^ 1)], iv, secret),
        ]) Assert.Throws<CryptographicException>(wrong);
    }
}
