using System.Collections.Concurrent;

namespace Tessin;

/// <summary>The ciphers of the enciphered columns, one a tag. Tables are read by the thousand rows, so each is made once.</summary>
sealed class ColumnCipher(Secrets secrets)
{
    static volatile ColumnCipher current = new(Secrets.Current);

    readonly Secrets secrets = secrets;
    readonly byte[] iv = secrets.ColumnIV.ToBytes();
    readonly string[] tags = [.. secrets.ColumnTags.Chunk(2).Select(tag => new string(tag))];
    readonly ConcurrentDictionary<string, Rijndael> ciphers = new();

    /// <summary>Belongs to the secrets in force.</summary>
    public static ColumnCipher Current => current.secrets == Secrets.Current ? current : current = new(Secrets.Current);

    public string Tag(int number) => tags[number];

    public byte[] Encrypt(byte[] bytes, string tag) => CryptUtils.Encipher(bytes, Of(tag), iv);
    public byte[] Decrypt(byte[] bytes, string tag) => CryptUtils.Decipher(bytes, Of(tag), iv);

    Rijndael Of(string tag) => ciphers.GetOrAdd(tag, t => new(secrets.ColumnKeyPattern.Formats(t).ToBytes(), 256));
}
