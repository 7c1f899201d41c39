using System.Security.Cryptography;
using System.Text.RegularExpressions;

namespace Tessin.Server;

/// <summary>Compares what a device says about itself with what is served now.</summary>
sealed partial class Versions(Database db, WorldFolder world)
{
    readonly WorldManifest manifest = world.Manifest;

    /// <summary>Grows whenever the master data are no longer the same.</summary>
    public long MasterVersion { get; } = FindMasterVersion(db, world);

    static long FindMasterVersion(Database db, WorldFolder world)
    {
        using var sum = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        foreach (var table in Directory.GetFiles(Path.Combine(world.Root, "master")).Order()) sum.AppendData(File.ReadAllBytes(table));
        var digest = Convert.ToHexStringLower(sum.GetHashAndReset());
        var last = db.First<MasterEdition>("1 ORDER BY Id DESC");
        return last?.Digest == digest ? last.Id : db.Add(new MasterEdition { Digest = digest }).Id;
    }

    /// <summary>A device that has nothing yet says 0 and is let through.</summary>
    public void Check(string userAgent)
    {
        if (Agent().Match(userAgent) is not { Success: true, Groups: var told }) return;
        if (Version.Parse(told["app"].ValueSpan) < Version.Parse(Clients.ApplicationVersion)) throw new Refusal("unsupported_app_version");
        if (long.Parse(told["master"].ValueSpan) is not 0 and var known && known != MasterVersion) throw new Refusal(Refusal.Outdated);
        if (long.Parse(told["resource"].ValueSpan) is not 0 and var held && Since(held) is { resources: { required: [_, ..] } or { optional: [_, ..] } } changes)
            throw new OutdatedResources(changes);
    }

    /// <summary>The files that have changed since a version; all of them for version 0.</summary>
    public DownloadResourceVersion Since(long version)
    {
        // Made by a clock that stood ahead, and the world was made anew since.
        if (version > manifest.Version) version = 0;
        var changed = manifest.Files.Where(file => file.Version > version).ToLookup(file => file.Required, file => new DownloadResourceFile { File = file.File, Size = file.Size });
        return new() { latestVersion = manifest.Version, resources = new() { required = [.. changed[true]], optional = [.. changed[false]] } };
    }

    [GeneratedRegex(@"^Tessin/(?<app>\d{1,4}(\.\d{1,4}){1,3}) \(.*; Resource (?<resource>\d{1,18}); Master (?<master>\d{1,18})\)$")]
    private static partial Regex Agent();

    sealed class OutdatedResources(DownloadResourceVersion changes) : Refusal("unsupported_resource_version")
    {
        public override object Body => new UnsupportedResourceVersionFormat { error = Code, resourceVersion = changes };
    }
}

/// <summary>A state of the master data. Its id is the version that devices are told.</summary>
sealed class MasterEdition : KeyedEntity
{
    public string Digest { get; set; } = "";
}
