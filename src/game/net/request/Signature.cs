namespace Tessin;

/// <summary>
/// What a battle report is signed with: its numbers, enciphered under a key made from one of them. The server can do the
/// same and compare.
/// </summary>
public static class Signature
{
    const int aesBits = 128;

    public static string Of(string iv, long keyNumber, params long[] values) => Convert.ToBase64String(
        CryptUtils.Encrypt(string.Join('_', values).ToBytes(), iv, MD5Utils.digestToBytes(keyNumber.ToString().ToBytes()), aesBits, aesBits));

    /// <summary>The fields that report a finished battle.</summary>
    internal static FormFields Report(string iv, long transactionId, long totalDamage, long totalTurns) =>
    [
        ("transactionId", transactionId),
        ("signature", Of(iv, transactionId, totalDamage, totalTurns)),
        ("totalDamage", totalDamage),
        ("totalTurns", totalTurns),
    ];
}
