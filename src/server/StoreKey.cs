using System.Security.Cryptography;
using Engine;

namespace Tessin.Server;

/// <summary>
/// What the phone's store signs its sales with. The payment server believes nothing else. Made at first use, and anew when it
/// can't be read.
/// </summary>
sealed class StoreKey(string folder)
{
    const int bits = 2048;

    readonly Lazy<RSA> key = new(() =>
    {
        var path = Path.Combine(folder, "store.pem");
        if (Read(path) is { } kept) return kept;
        var key = RSA.Create(bits);
        SafeFile.Write(path, file => file.Write(key.ExportPkcs8PrivateKeyPem().ToBytes()), ownerOnly: true);
        return key;
    });

    static RSA? Read(string path)
    {
        if (!File.Exists(path)) return null;
        var key = RSA.Create();
        try
        {
            key.ImportFromPem(File.ReadAllText(path));
            return key;
        }
        catch (Exception error) when (error is ArgumentException or CryptographicException)
        {
            Log.Error($"[Server] {path} can't be read: {error.Message}");
            return null;
        }
    }

    public string PublicHalf => Convert.ToBase64String(key.Value.ExportSubjectPublicKeyInfo());

    public string Sign(string text) => Convert.ToBase64String(key.Value.SignData(text.ToBytes(), HashAlgorithmName.SHA256, RSASignaturePadding.Pkcs1));

    public bool HasSigned(string text, string signature)
    {
        var bytes = new byte[bits / 8];
        return Convert.TryFromBase64String(signature, bytes, out var length)
            && key.Value.VerifyData(text.ToBytes(), bytes[..length], HashAlgorithmName.SHA256, RSASignaturePadding.Pkcs1);
    }
}
