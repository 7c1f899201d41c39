namespace Tessin;

/// Addresses that belong to the installation. The program sets them before the game starts.
public static class GlobalSettings
{
    public static string SupportMailAdress { get; set; } = "";
    public static string StoreURL { get; set; } = "";
    /// The public key by which the store signs its answers.
    public static string GooglePlayLicenseKey { get; set; } = "";

    public static SwitchableGameAPIEndpoint GameAPIEndpoint { get; } = new();
    public static SwitchableAuthAPIEndpoint AuthAPIEndpoint { get; } = new();
    public static SwitchablePaymentAPIEndpoint PaymentAPIEndpoint { get; } = new();

    /// The base address of one server in each environment.
    public readonly record struct ApiEndpointSet(string debug, string debug2, string test, string stage, string product);

    /// True for a page of the game server, which is fetched with the player's token; all others open as they are.
    public static bool IsInAppHost(Uri address) => address.IdnHost == GameAPIEndpoint.WithPath("/").IdnHost;
}

public abstract class SwitchableAPIEndpoint
{
    public abstract GlobalSettings.ApiEndpointSet EndpointSet { get; }

    public string SwitchedEndpoint => EndpointSet.product;

    /// The path (with its query) on this server. A path that comes from outside can't name another host.
    public Uri WithPath(string path) => new($"{new Uri(SwitchedEndpoint).GetLeftPart(UriPartial.Authority)}/{path.TrimStart('/')}");
}

/// An endpoint whose address the program sets.
public abstract class SettableAPIEndpoint : SwitchableAPIEndpoint
{
    public string Address { get; set; } = "";
    public override GlobalSettings.ApiEndpointSet EndpointSet => new("", "", "", "", Address);
}

public sealed class SwitchableGameAPIEndpoint : SettableAPIEndpoint;
public sealed class SwitchableAuthAPIEndpoint : SettableAPIEndpoint;
public sealed class SwitchablePaymentAPIEndpoint : SettableAPIEndpoint;
