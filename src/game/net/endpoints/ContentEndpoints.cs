using static Tessin.APIRequest.APIRequestMethods;

namespace Tessin;

/// <summary>Asks whether there are unread notices since the last inquiry ("yyyyMMddHHmmss", null at the first one).</summary>
public sealed class NoticesReadStatusAPIRequest(string? lastInquiredTime)
    : AuthorizedGameAPIRequest<NoticesReadStatusAPIFormat>(GET, $"/users/@me/notices/read_status?lastInquiredTime={lastInquiredTime}")
{
    internal override Encode ResponseEncode => Encode.Json;
}

public sealed class NoticesReadStatusAPIFormat
{
    public string status = "";
    public string lastInquiredTime = "";
}

public sealed class BannerDownloadAPIRequest(string aliasId)
    : AuthorizedGameAPIRequest<byte[]>(GET, $"/banners/{PathSegment(aliasId)}/download")
{
    internal override Encode ResponseEncode => Encode.Bytes;
}

/// <summary>A page of the in-app browser, for the logged-in player.</summary>
public sealed class WebViewAPIRequest(Uri uri, string? method, Dictionary<string, string> args)
    : AuthorizedGameAPIRequest<string>(WebPage.Method(method), WebPage.Path(uri))
{
    internal override Encode ResponseEncode => Encode.Text;
    internal override FormFields Parameters => [.. base.Parameters, .. WebPage.Fields(args)];
}

/// <summary>The same for pages that can be read before signing up.</summary>
public sealed class UnAuthorizedWebViewAPIRequest(Uri uri, string? method, Dictionary<string, string> args)
    : GameAPIRequest<string>(WebPage.Method(method), WebPage.Path(uri))
{
    internal override Encode ResponseEncode => Encode.Text;
    internal override FormFields Parameters => [.. base.Parameters, .. WebPage.Fields(args)];
}

static class WebPage
{
    /// <summary>All pages of the game server live here. What a page asks for elsewhere would run with the player's token.</summary>
    const string root = "/web/";

    public static APIRequest.APIRequestMethods Method(string? name) => name?.ToLowerInvariant() switch
    {
        "post" => POST,
        "put" => PUT,
        "delete" => DELETE,
        _ => GET,
    };

    /// <summary>The page's host plays no part: the request goes to the game server.</summary>
    public static string Path(Uri uri) => uri.AbsolutePath.StartsWith(root) && !Uri.UnescapeDataString(uri.AbsolutePath).Contains("..")
        ? uri.PathAndQuery
        : throw new InvalidOperationException($"not a web page of the game: {uri.AbsolutePath}");

    public static FormFields Fields(Dictionary<string, string> args) => [.. args.Select(arg => (arg.Key, (object?)arg.Value))];
}

public sealed class TutorialProgressAPIRequest(UserTutorialStatuses.Kind.Type kindType, UserTutorialStatuses.CheckPoint.Type checkPointType)
    : AuthorizedGameAPIRequest<TutorialProgressAPIFormat>(POST, "/users/@me/tutorials/progress")
{
    internal override FormFields Parameters => [.. base.Parameters, ("tutorialKind", kindType), ("checkPoint", UserTutorialStatuses.CheckPoint.GetName(checkPointType))];
}

public sealed class TutorialProgressAPIFormat
{
    public UserTutorialStatus userTutorialStatus = null!;
}
