using System.Security.Cryptography;

namespace Tessin.Server;

/// What the phone's store signs its sales with. The payment server believes nothing else. Made at first use.
sealed class StoreKey(string folder)
{
    const int Bits = 2048;

    readonly Lazy<RSA> key = new(() =>
    {
        var path = Path.Combine(folder, "store.pem");
        if (!File.Exists(path)) SafeFile.Write(path, file => file.Write(RSA.Create(Bits).ExportPkcs8PrivateKeyPem().ToBytes()), ownerOnly: true);
        var key = RSA.Create();
        key.ImportFromPem(File.ReadAllText(path));
        return key;
    });

    public string PublicHalf => Convert.ToBase64String(key.Value.ExportSubjectPublicKeyInfo());

    public string Sign(string text) => Convert.ToBase64String(key.Value.SignData(text.ToBytes(), HashAlgorithmName.SHA256, RSASignaturePadding.Pkcs1));

    public bool HasSigned(string text, string signature)
    {
        var bytes = new byte[Bits / 8];
        return Convert.TryFromBase64String(signature, bytes, out var length) && key.Value.VerifyData(text.ToBytes(), bytes[..length], HashAlgorithmName.SHA256, RSASignaturePadding.Pkcs1);
    }
}
