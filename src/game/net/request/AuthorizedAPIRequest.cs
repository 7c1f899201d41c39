/*
 * Sends requests under the player's bearer token and recovers once when that token has expired.
 * Each send reads Headers, which notes the token used; a refusal for expiry hands it to
 * TokenRefreshPool, which calls back to send again once another token is stored. Other failures go
 * to the base handler, and the two subclasses only choose the endpoint.
 */
using System.Text.RegularExpressions;
using Engine;

namespace Tessin;

/// <summary>A request in the player's name. When the access token has run out, it is renewed and the request sent once more.</summary>
public abstract partial class AuthorizedAPIRequest<R>(APIRequest.APIRequestMethods method, string path) : APIRequest<R>(method, path) where R : class
{
    const string AuthorizedHeaderKey = "Authorization";

    readonly ApiTokens apiTokens = ApplicationComponentManager.Get<ApiTokens>();
    /// <summary>
    /// Never raised again, so a request object renews once in its life: a second refusal for expiry
    /// goes to the base handler.
    /// </summary>
    int maxRefreshCount = 1;
    string? sentToken;

    /// <summary>Reads the token at every send, so that a repeated request carries the new one.</summary>
    internal override List<(string Name, string Value)> Headers
    {
        get
        {
            sentToken = apiTokens.LoadOrException().access_token;
            return [.. base.Headers, (AuthorizedHeaderKey, $"Bearer {sentToken}")];
        }
    }

    internal override void HandleOnStateFailure(APIResponse response)
    {
        if (response.StatusCode != 401 || maxRefreshCount == 0 || BearerError(response) != "expired_token")
        {
            base.HandleOnStateFailure(response);
            return;
        }
        maxRefreshCount--;
        ApplicationComponentManager.Get<TokenRefreshPool>().Request(sentToken, () => Send(true));
    }

    static string? BearerError(APIResponse response)
    {
        var match = BearerErrorPattern().Match(response.GetHeader("WWW-Authenticate").GetOrElse(""));
        var error = match.Success ? match.Groups["error"].Value : null;
        Log.Info($"bearer: {error}");
        return error;
    }

    /// <summary>
    /// Anchored at both ends: Bearer error="expired_token" gives expired_token, while a header with
    /// a realm before the error doesn't match, and BearerError returns null.
    /// </summary>
    [GeneratedRegex("^Bearer error=\"(?<error>.+?)\"$")]
    private static partial Regex BearerErrorPattern();
}

public abstract class AuthorizedGameAPIRequest<R>(APIRequest.APIRequestMethods method, string path) : AuthorizedAPIRequest<R>(method, path) where R : class
{
    internal override SwitchableAPIEndpoint Endpont => GlobalSettings.GameAPIEndpoint;
}

public abstract class PaymentAPIRequest<R>(APIRequest.APIRequestMethods method, string path) : AuthorizedAPIRequest<R>(method, path) where R : class
{
    internal override SwitchableAPIEndpoint Endpont => GlobalSettings.PaymentAPIEndpoint;
}
