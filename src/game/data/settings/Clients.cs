/*
 * Gathers the fixed names and numbers that identify this client, and looks up the resource and
 * master versions anew at each call.
 */
namespace Tessin;

/// <summary>Who this client is to the servers.</summary>
public static class Clients
{
    public const string ApplicationVersion = "1.0.0";
    public const int BundleVersionCode = 2;
    public const string ClientId = "veska_a";
    public static string ClientSecret => Secrets.Current.ClientSecret;

    public static class Market { public const string Name = "GooglePlay"; }
    public static class OS { public const string Name = "Android"; }

    public static long GetResourceVersion() => ApplicationComponentManager.Get<DownloadResourceVersions>().GetVersion();
    /// <summary>
    /// 0 stands in while memory storage holds no master version.
    /// </summary>
    public static long GetMasterVersion() => ApplicationMemoryStorageManager.Instance.Load<long>(Keys.Global.MASTER_VERSION).GetOrElse(0);
}
