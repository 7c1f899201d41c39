using System.Security.Cryptography;
using System.Text;
using Org.BouncyCastle.Crypto;
using Org.BouncyCastle.Crypto.Engines;
using Org.BouncyCastle.Crypto.Modes;
using Org.BouncyCastle.Crypto.Paddings;
using Org.BouncyCastle.Crypto.Parameters;

namespace Tessin;

/// The game's one cipher: Rijndael in CBC mode with PKCS#7 padding. With a 256-bit block, as files and columns use it, it isn't AES.
/// Nothing guards the data against changes, so whoever deciphers must expect nonsense.
public static class CryptUtils
{
    public static byte[] Encrypt(byte[] bytes, string iv, byte[] key, int blockSize = 256, int keySize = 256) => Run(true, bytes, iv, key, blockSize);
    public static byte[] Decrypt(byte[] bytes, string iv, byte[] key, int blockSize = 256, int keySize = 256) => Run(false, bytes, iv, key, blockSize);
    public static byte[] Encrypt(byte[] bytes, string iv, string key, int blockSize = 256, int keySize = 256) => Encrypt(bytes, iv, Encoding.UTF8.GetBytes(key), blockSize, keySize);
    public static byte[] Decrypt(byte[] bytes, string iv, string key, int blockSize = 256, int keySize = 256) => Decrypt(bytes, iv, Encoding.UTF8.GetBytes(key), blockSize, keySize);

    static byte[] Run(bool encrypt, byte[] bytes, string iv, byte[] key, int blockSize)
    {
        try
        {
            var cipher = new PaddedBufferedBlockCipher(new CbcBlockCipher(new RijndaelEngine(blockSize)), new Pkcs7Padding());
            cipher.Init(encrypt, new ParametersWithIV(new KeyParameter(key), Encoding.UTF8.GetBytes(iv)));
            return cipher.DoFinal(bytes);
        }
        catch (Exception error) when (error is CryptoException or ArgumentException)
        {
            throw new CryptographicException(error.Message);
        }
    }
}
