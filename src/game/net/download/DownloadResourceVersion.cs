namespace Tessin;

/// <summary>The server's newest asset version and what has changed since the device's own. The device keeps the number alone.</summary>
public sealed class DownloadResourceVersion
{
    public long latestVersion;
    public DownloadResource? resources;
}

public sealed class DownloadResource
{
    /// <summary>What must be there before the game begins.</summary>
    public List<DownloadResourceFile>? required = [];
    /// <summary>Fetched on first use, and renewed only where it has been.</summary>
    public List<DownloadResourceFile>? optional = [];

    public bool HasRequiredChanges => required is { Count: > 0 };
}

public sealed class DownloadResourceFile : KeyedEntity
{
    public string File { get; set; } = "";
    public long Size { get; set; }
}

/// <summary>Which asset version the device holds: 0 before the first download.</summary>
public sealed class DownloadResourceVersions : FileDaoBase<DownloadResourceVersion>
{
    public override string FileName => "DownloadResourceVersions.dat";

    public long GetVersion() => Load().Map(record => record.latestVersion).GetOrElse(0);

    public void UpdateVersion(long version) => Save(new DownloadResourceVersion { latestVersion = version });
}
