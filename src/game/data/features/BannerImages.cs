using System.Diagnostics.CodeAnalysis;
using System.Text.RegularExpressions;

namespace Tessin;

/// <summary>Downloaded banner images, one for each alias, filed under the digest of its bytes.</summary>
public sealed partial class BannerImages
{
    static FileStorageManager Files => FileStorageManager.Instance;

    public string CreateRootDirectoryPath() => "Banners";
    public string CreateDirectoryPath(string aliasId) => $"{CreateRootDirectoryPath()}/{aliasId}";
    public string CreatePath(string aliasId, string hash) => $"{CreateDirectoryPath(aliasId)}/{hash}";

    public string GetHash(byte[] bytes) => MD5Utils.digest(bytes);

    /// <summary>A damaged image counts as missing, so that it is fetched again.</summary>
    public bool Exists([NotNullWhen(true)] string? aliasId, [NotNullWhen(true)] string? hash) =>
        IsAlias(aliasId) && hash is not null && HashPattern().IsMatch(hash)
        && Files.Exists(CreatePath(aliasId, hash)) && Files.GetDigest(CreatePath(aliasId, hash)) == hash;

    public byte[] Load(string aliasId, string hash) => Exists(aliasId, hash)
        ? Files.LoadInBytes(CreatePath(aliasId, hash))
        : throw new FileNotFoundException($"No banner image {aliasId}/{hash}.");

    public void Save(string aliasId, byte[] bytes)
    {
        if (!IsAlias(aliasId)) return;
        var directory = CreateDirectoryPath(aliasId);
        Files.DeleteDirectory(directory, true);
        Files.CreateDirectory(directory, true);
        Files.Save(CreatePath(aliasId, GetHash(bytes)), bytes);
    }

    public void Delete(string aliasId)
    {
        if (IsAlias(aliasId)) Files.DeleteDirectory(CreateDirectoryPath(aliasId), true);
    }

    public void DeleteAll() => Files.DeleteDirectory(CreateRootDirectoryPath(), true);

    /// <summary>Aliases and hashes come from the server and become names of directories and files, which are deleted whole.</summary>
    static bool IsAlias([NotNullWhen(true)] string? text) => text != null && AliasPattern().IsMatch(text);

    [GeneratedRegex(@"\A[A-Za-z0-9_-]+\z")]
    private static partial Regex AliasPattern();

    [GeneratedRegex(@"\A[0-9a-f]{32}\z")]
    private static partial Regex HashPattern();
}
