namespace Tessin;

/// <summary>Addresses that belong to the installation. The program sets them before the game starts.</summary>
public static class GlobalSettings
{
    public static string SupportMailAdress { get; set; } = "";
    public static string StoreURL { get; set; } = "";
    /// <summary>The public key by which the store signs its answers.</summary>
    public static string GooglePlayLicenseKey { get; set; } = "";

    public static SwitchableGameAPIEndpoint GameAPIEndpoint { get; } = new();
    public static SwitchableAuthAPIEndpoint AuthAPIEndpoint { get; } = new();
    public static SwitchablePaymentAPIEndpoint PaymentAPIEndpoint { get; } = new();

    /// <summary>The base address of one server in each environment.</summary>
    public readonly record struct ApiEndpointSet(string debug, string debug2, string test, string stage, string product);

    /// <summary>Passwords and tokens travel over https only, except to a server on this machine.</summary>
    public static bool IsServer(string address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var uri) && (uri.Scheme == Uri.UriSchemeHttps || uri.Scheme == Uri.UriSchemeHttp && uri.IsLoopback);

    /// <summary>True for a page of the game server, which is fetched with the player's token; all others open as they are.</summary>
    public static bool IsInAppHost(Uri address) => address.IdnHost == GameAPIEndpoint.WithPath("/").IdnHost;
}

public abstract class SwitchableAPIEndpoint
{
    public abstract GlobalSettings.ApiEndpointSet EndpointSet { get; }

    public string SwitchedEndpoint => EndpointSet.product;

    /// <summary>The path (with its query) on this server. A path that comes from outside can't name another host.</summary>
    public Uri WithPath(string path) => new($"{new Uri(SwitchedEndpoint).GetLeftPart(UriPartial.Authority)}/{path.TrimStart('/')}");
}

/// <summary>An endpoint whose address the program sets.</summary>
public abstract class SettableAPIEndpoint : SwitchableAPIEndpoint
{
    public string Address { get; set; } = "";
    public override GlobalSettings.ApiEndpointSet EndpointSet => new("", "", "", "", Address);
}

public sealed class SwitchableGameAPIEndpoint : SettableAPIEndpoint;
public sealed class SwitchableAuthAPIEndpoint : SettableAPIEndpoint;
public sealed class SwitchablePaymentAPIEndpoint : SettableAPIEndpoint;
