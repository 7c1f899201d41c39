using Engine;
using static Tessin.APIRequest.APIRequestMethods;

namespace Tessin;

/// <summary>A request to the authentication server.</summary>
public abstract class AuthAPIRequest<R>(APIRequest.APIRequestMethods method, string path) : APIRequest<R>(method, path) where R : class
{
    internal override SwitchableAPIEndpoint Endpont => GlobalSettings.AuthAPIEndpoint;

    /// <summary>For callers with a handler of their own. The routing of answers keeps to the common default.</summary>
    public new virtual void DefaultOnBadRequest(APIResponse response, string? error)
    {
        if (error != "invalid_grant")
        {
            base.DefaultOnBadRequest(response, error);
            return;
        }
        Log.Info($"[ApiRequest] DefaultOnBadRequest. {error}");
        NetHooks.HandleErrorMessage("エラー", "認証に失敗しました。\nサポートまでお問い合わせください。", null);
    }
}

public sealed class LoginAPIRequest(string username, string password) : AuthAPIRequest<LoginAPIFormat>(POST, "/token/")
{
    internal override Encode ResponseEncode => Encode.Json;

    internal override FormFields Parameters =>
    [
        .. base.Parameters,
        ("grant_type", "password"),
        ("username", username),
        ("password", password),
        ("client_id", Clients.ClientId),
        ("client_secret", Clients.ClientSecret),
    ];
}

/// <summary>Asks for a new access token with the stored refresh token.</summary>
public sealed class RefreshAPIRequest() : AuthAPIRequest<LoginAPIFormat>(POST, "/token/")
{
    readonly ApiTokens apiTokens = ApplicationComponentManager.Get<ApiTokens>();

    internal Action? Failed { get; init; }

    internal override Encode ResponseEncode => Encode.Json;

    internal override FormFields Parameters =>
    [
        .. base.Parameters,
        ("grant_type", "refresh_token"),
        ("refresh_token", apiTokens.LoadOrException().refresh_token),
        ("client_id", Clients.ClientId),
        ("client_secret", Clients.ClientSecret),
    ];

    private protected override void OnFailure() => Failed?.Invoke();
}

public sealed class LoginAPIFormat
{
    public string? token_type;
    public string refresh_token = "";
    /// <summary>Seconds that the access token is good for.</summary>
    public int expires_in;
    public string access_token = "";
}
