using System.Security.Cryptography;
using System.Text.Json;

namespace Tessin;

/// <summary>
/// What must be known to nobody but this installation: random texts, made at the first start and kept in a file that only
/// its owner can read. The local server shares it. Without it the account's record can't be read, so it has a copy.
/// </summary>
public sealed class Secrets
{
    public string RecordFileKey { get; init; } = Text(32);
    public string RecordFileIV { get; init; } = Text(32);
    /// <summary>A column's tag comes in place of "{0}".</summary>
    public string ColumnKeyPattern { get; init; } = Text(18) + "{0}" + Text(12);
    public string ColumnIV { get; init; } = Text(32);
    /// <summary>Two characters each.</summary>
    public string ColumnTags { get; init; } = Tags(64);
    // One for each of the four requests that report a battle's numbers.
    public string QuestContinueIV { get; init; } = Text(16);
    public string QuestCommitIV { get; init; } = Text(16);
    public string PvpStartIV { get; init; } = Text(16);
    public string PvpCommitIV { get; init; } = Text(16);
    public string ClientSecret { get; init; } = Text(32);

    const string letters = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789";

    static string Text(int length) => RandomNumberGenerator.GetString(letters, length);

    static string Tags(int count)
    {
        var tags = new HashSet<string>();
        while (tags.Count < count) tags.Add(Text(2));
        return string.Concat(tags);
    }

    static Secrets? current;
    static readonly Lock making = new();

    /// <summary>Those of this installation; read or made at first use.</summary>
    public static Secrets Current
    {
        get
        {
            if (current is { } known) return known;
            lock (making) return current ??= Open(Path.Combine(DataDirectory.Path, "secrets.json"));
        }
        set => current = value;
    }

    public static Secrets Open(string path)
    {
        var folder = Path.GetDirectoryName(path)!;
        Directory.CreateDirectory(folder);
        var file = new TwinFile(path, ownerOnly: true);
        var secrets = file.Read(bytes => Parse(bytes) is { } own && own.FitIn(folder) ? own : throw new InvalidDataException("It belongs to another shop."))
            ?? file.Read(Parse) ?? new();
        // A newer program may need more of them than the file holds.
        file.Write(JsonSerializer.SerializeToUtf8Bytes(secrets));
        return secrets;
    }

    static Secrets? Parse(byte[] bytes) => JsonSerializer.Deserialize<Secrets>(bytes);

    /// <summary>
    /// Whoever wanted to play on another server may have put that one's in their place. Then nobody could read the account of the
    /// shop here, and a new one would be written over it.
    /// </summary>
    bool FitIn(string folder)
    {
        var account = Path.Combine(folder, FileStorageManager.DataDirectory, "BDB", "Accounts.dat");
        return !File.Exists(Path.Combine(folder, "server.db")) || !File.Exists(account) || CanRead(account) || CanRead(account + ".copy");
    }

    bool CanRead(string account)
    {
        try { return Packer.Unpack<ApiAccount>(CryptUtils.Decrypt(File.ReadAllBytes(account), RecordFileIV, RecordFileKey)) is { username: not null }; }
        catch (Exception) { return false; }
    }
}
