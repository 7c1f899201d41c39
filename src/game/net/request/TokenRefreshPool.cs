using Engine;

namespace Tessin;

/// <summary>Renews the access token once for all requests that met its end. Main thread only.</summary>
public sealed class TokenRefreshPool
{
    readonly ApiTokens apiTokens = ApplicationComponentManager.Get<ApiTokens>();
    List<Action> callbackPool = [];
    bool processing;

    /// <summary>Calls back when there is another token than the refused one; at once for a latecomer, since it was renewed meanwhile.</summary>
    public void Request(string? refused, Action callback)
    {
        if (apiTokens.LoadOrException().access_token != refused)
        {
            callback();
            return;
        }
        Log.Info("[AuthorizedApiRequest] accept request refresh.");
        callbackPool.Add(callback);
        if (processing) return;
        processing = true;
        try
        {
            new RefreshAPIRequest { OnSuccess = (_, answer) => Refreshed(answer), Failed = () => TakeWaiting() }.Send(true);
        }
        catch
        {
            TakeWaiting();
            throw;
        }
    }

    void Refreshed(LoginAPIFormat answer)
    {
        Log.Info("[AuthorizedApiRequest] refresh access token success.");
        // The list is empty before anybody is called: a request must never be sent twice.
        var waiting = TakeWaiting();
        var token = apiTokens.LoadOrException();
        token.access_token = answer.access_token;
        apiTokens.Save(token);
        foreach (var callback in waiting) Guard.Run(callback);
    }

    List<Action> TakeWaiting()
    {
        var waiting = callbackPool;
        callbackPool = [];
        processing = false;
        return waiting;
    }
}
