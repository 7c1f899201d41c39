using Engine;

namespace Tessin;

/// What requests and downloads need of the managers above them. Each of these hangs itself in here when it comes up.
public static class NetHooks
{
    /// The loading indicator is one switch, not a counter.
    public static Action PlayLoading { get; set; } = () => { };
    public static Action StopLoading { get; set; } = () => { };

    /// A popup that leads back to the title, over an optional web page.
    public static Action<string, string, WebLink?> HandleErrorMessage { get; set; } = (title, message, _) => Log.Error($"{title}: {message}");

    /// A popup on the error layer that closes itself on OK.
    public static Action<string, string, Action> OpenSimpleError { get; set; } = (title, message, _) => Log.Error($"{title}: {message}");

    /// The player's profile has come from the server.
    public static Action<User> RenewUser { get; set; } = _ => { };

    /// A whole asset download has ended: what has been loaded from the old files must go.
    public static Action ResourcesReplaced { get; set; } = () => { };
}

/// A page that a popup offers, with the text of its button.
public sealed record WebLink(string Url, string Button)
{
    /// Addresses come from servers; anything but a web page could start a program. Null for those.
    public static WebLink? Of(string? url, string button) =>
        Uri.TryCreate(url, UriKind.Absolute, out var address) && address.Scheme is "http" or "https" ? new WebLink(address.AbsoluteUri, button) : null;
}
