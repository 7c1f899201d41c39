using Engine;

namespace Tessin;

/// <summary>
/// How requests and downloads show themselves to the player. Overlay and error handling hang themselves in here when they
/// come up.
/// </summary>
public static class NetHooks
{
    /// <summary>The loading indicator is one switch, not a counter.</summary>
    public static Action PlayLoading { get; set; } = () => { };
    public static Action StopLoading { get; set; } = () => { };

    /// <summary>A popup that leads back to the title, over an optional web page.</summary>
    public static Action<string, string, WebLink?> HandleErrorMessage { get; set; } = (title, message, _) => Log.Error($"{title}: {message}");

    /// <summary>A popup on the error layer that closes itself on OK.</summary>
    public static Action<string, string, Action> OpenSimpleError { get; set; } = (title, message, _) => Log.Error($"{title}: {message}");
}

/// <summary>A page that a popup offers, with the text of its button.</summary>
public sealed record WebLink(string Url, string Button)
{
    /// <summary>Addresses come from servers; anything but a web page could start a program. Null for those.</summary>
    public static WebLink? Of(string? url, string button) =>
        Uri.TryCreate(url, UriKind.Absolute, out var address) && address.Scheme is "http" or "https" ? new WebLink(address.AbsoluteUri, button) : null;
}
