/*
 * Turns a web page's message into a typed action that handlers can act on. The path picks the
 * case, and the constructor takes out of the arguments what it needs itself, so the caller's
 * dictionary is changed and what is left can go on with a request. An unknown path or a missing
 * argument throws.
 */
namespace Tessin;

public enum WebViewActionType { LoadingScene, RequestingApi, OpeningUri, ClosingWebView }

/// <summary>What a page asks the game for: its message's path, and arguments of which the form's own fields remain.</summary>
public sealed class WebViewAction
{
    public string Path { get; }
    public Dictionary<string, string> Args { get; }
    public WebViewActionType Type { get; }
    public Screens SceneTransitionType { get; }
    public Uri? Uri { get; }
    public string HttpMethod { get; } = "get";

    public WebViewAction(string path, Dictionary<string, string> args)
    {
        (Path, Args) = (path, args);
        switch (path)
        {
            case "close":
                Type = WebViewActionType.ClosingWebView;
                break;
            case "scene":
                (Type, SceneTransitionType) = (WebViewActionType.LoadingScene, SceneTransitionManager.Scenes.GetType(Take("name")));
                break;
            case "link":
                Uri = new(System.Uri.UnescapeDataString(Take("url")));
                // ReplaceHtmlFormTagUri puts this field into post forms; a message without it
                // stays with get. Once removed, it isn't passed on among the form's data.
                if (args.Remove("_method", out var method)) HttpMethod = method;
                Type = GlobalSettings.IsInAppHost(Uri) ? WebViewActionType.RequestingApi : WebViewActionType.OpeningUri;
                break;
            default:
                throw new InvalidOperationException("Bad WebViewAction path: " + path);
        }
    }

    string Take(string name) => Args.Remove(name, out var value) ? value : throw new InvalidOperationException($"The page's message '{Path}' has no '{name}'.");
}
