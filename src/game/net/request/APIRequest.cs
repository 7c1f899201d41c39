/*
 * Sends one API call and sees it through to exactly one kind of handler. Send builds the address
 * and fields, HttpCall reports back to HandleOnCallback, and a finished call goes by its status
 * code to success, bad request, maintenance or another failure. Successful answers are decoded off
 * the main thread before Succeed passes the record to OnSuccess. Failures run OnFailure first,
 * then the caller's handler or the default one. Resending uses the same object, so its token and
 * its resynced flag outlive a single try.
 */
using System.Globalization;
using Engine;

namespace Tessin;

/// <summary>
/// A call to one of the API servers. A subclass says where and how; this sends it, follows the server's clock and leads
/// the answer to its handler. Everything happens on the main thread but the decoding.
/// </summary>
public abstract class APIRequest(APIRequest.APIRequestMethods method, string path)
{
    /// <summary>
    /// The member names are sent as the HTTP verbs through ToString, so renaming one changes the
    /// request.
    /// </summary>
    public enum APIRequestMethods { GET, POST, PUT, DELETE }

    public enum Encode { Json, MessagePack, Bytes, Text }

    /// <summary>
    /// OffLine comes only from Send, before any call is made. Error also stands for a successful
    /// answer that couldn't be decoded.
    /// </summary>
    public enum APIConnectErrors { OffLine, TimedOut, ConnectionTimedOut, Aborted, Error }

    /// <summary>
    /// The first format takes a numeric offset such as +0100, the second the usual GMT form.
    /// </summary>
    static readonly string[] ExpectedServerDateFormats = ["ddd, d MMM yyyy HH':'mm':'ss zzz", "r"];

    /// <summary>
    /// indicator keeps what the current send was given, so that each PlayLoading gets its
    /// StopLoading. resynced is never set back: one object gets one resync.
    /// </summary>
    bool indicator, resynced;

    /// <summary>Stays the same when the request is sent again, so that the server does its work once.</summary>
    public string RetryToken { get; init; } = NewToken();

    /// <summary>
    /// A caller may make a token beforehand and set it as RetryToken, so that a request object made
    /// anew still counts as the same request.
    /// </summary>
    public static string NewToken() => Guid.NewGuid().ToString("N").ToMD5HexDigest();

    // A handler of the caller's own takes the place of the default one.
    public Action<APIResponse, string?>? OnBadRequest { get; set; }
    public Action<APIResponse>? OnInternalServerError { get; set; }
    public Action<APIResponse>? OnServerMaintenance { get; set; }
    public Action<APIResponse>? OnUnsupportedStatusCode { get; set; }
    /// <summary>
    /// A handler set here also replaces the retry dialog, even where UseRetry is true. Sending
    /// again is then up to the caller.
    /// </summary>
    public Action<APIConnectErrors>? OnConnectError { get; set; }

    /// <summary>For questions that the player hasn't asked. Whoever waits for the answer must be able to do without.</summary>
    public void FailSilently()
    {
        // Overwrites handlers set earlier. Ignoring bad requests also means that an outdated
        // resource version starts no resync. OnFailure still runs.
        OnBadRequest = (_, _) => { };
        OnInternalServerError = OnServerMaintenance = OnUnsupportedStatusCode = _ => { };
        OnConnectError = _ => { };
    }

    internal abstract SwitchableAPIEndpoint Endpont { get; }
    internal APIRequestMethods Method => method;
    internal string Path => path;
    /// <summary>
    /// Applies to successful answers only; the bodies of 400 and 503 are read as JSON regardless.
    /// </summary>
    internal virtual Encode ResponseEncode => Encode.MessagePack;

    /// <summary>Gives the request its token, and the player a way to repeat it when the connection fails.</summary>
    public virtual bool UseRetry => false;

    internal virtual List<(string Name, string Value)> Headers => [];
    /// <summary>
    /// An override must spread the base fields, or the retry token is lost.
    /// </summary>
    internal virtual FormFields Parameters => Token(APIRequestMethods.POST);
    internal virtual FormFields QueryParameters => Token(APIRequestMethods.GET);

    /// <summary>
    /// The token travels once: in the fields of a POST or in the query of a GET. PUT and DELETE
    /// match neither carrier and go without one, even with UseRetry.
    /// </summary>
    FormFields Token(APIRequestMethods carrier) => UseRetry && method == carrier ? [("token", RetryToken)] : [];

    /// <summary>
    /// When false, the body is left alone and Succeed gets null.
    /// </summary>
    internal abstract bool HasResponse { get; }
    /// <summary>
    /// Runs off the main thread, so an implementation must not touch the scene or the interface.
    /// Null means that the answer couldn't be read.
    /// </summary>
    private protected abstract object? Decode(APIResponse response);
    private protected abstract void Succeed(APIResponse response, object? record);

    /// <summary>Text from outside as one segment of a path. Dots alone would climb up, even escaped once.</summary>
    protected static string PathSegment(string text) => text is "." or ".." ? text.Replace(".", "%252E") : Uri.EscapeDataString(text);

    public virtual void Send(bool indicator)
    {
        Log.Info("[ApiRequest] Send.");
        // Built before anything is shown, so an address that is refused throws with no loading
        // indicator left running.
        var address = BuildUri();
        if (!HttpCall.CanReach(address))
        {
            // Runs the handler before Send returns, so a caller has to set its handlers first.
            HandleOnConnectError(APIConnectErrors.OffLine);
            return;
        }
        // Set only once a call is really made; the offline path above neither plays nor stops the
        // indicator.
        this.indicator = indicator;
        // Parameters is evaluated here on every send, so a repeat reflects the present state of
        // any list it was built from.
        var call = new HttpCall(new HttpMethod(method.ToString()), address, HandleOnCallback) { Fields = Parameters };
        // Worked out at each send, so a repeat after a resync names the resource version held by
        // then.
        call.Headers.Add(("User-Agent", CurrentUserAgent));
        call.Headers.AddRange(Headers);
        // Comes before the call starts, as the callback stops the indicator again.
        if (indicator) NetHooks.PlayLoading();
        call.Send();
    }

    internal Uri BuildUri()
    {
        var address = Endpont.WithPath(path);
        // Tested with the path already in place. An address that isn't accepted throws and nothing
        // is sent.
        if (!GlobalSettings.IsServer(address.AbsoluteUri)) throw new InvalidOperationException("Passwords and tokens travel over https only.");
        var text = address.AbsoluteUri;
        // A path may bring its own query: one ending in ?characterLoveStoryId=5 goes on with &,
        // while a plain path gets ? for the first pair and & for the rest.
        foreach (var (name, value) in QueryParameters.Texts) text += $"{(text.Contains('?') ? '&' : '?')}{name}={value}";
        return new Uri(text);
    }

    /// <summary>Names the versions of what this device holds.</summary>
    internal static string CurrentUserAgent => CreateUserAgent(
        Clients.ApplicationVersion, Clients.OS.Name, Clients.Market.Name, Clients.GetResourceVersion(), Clients.GetMasterVersion());

    public static string CreateUserAgent(string applicationVersion, string os, string market, long resourceVersion, long masterVersion) =>
        $"Tessin/{applicationVersion} ({os}; {market}; Resource {resourceVersion}; Master {masterVersion})";

    void HandleOnCallback(HttpCall call)
    {
        Log.Info($"[ApiRequest] HandleOnCallback. state: {call.State}");
        // Stops the indicator for every outcome, before a handler can open a dialog or send again.
        if (indicator) NetHooks.StopLoading();
        // Finished means that an answer came, whatever its status code, so a 500 goes this way
        // too. Only the other states are connection errors.
        if (call.State == HttpCallStates.Finished) HandleOnFinish(new APIResponse(call));
        else HandleOnConnectError(ErrorOf(call.State));
    }

    internal static APIConnectErrors ErrorOf(HttpCallStates state) => state switch
    {
        HttpCallStates.Aborted => APIConnectErrors.Aborted,
        HttpCallStates.ConnectionTimedOut => APIConnectErrors.ConnectionTimedOut,
        HttpCallStates.TimedOut => APIConnectErrors.TimedOut,
        _ => APIConnectErrors.Error,
    };

    void HandleOnFinish(APIResponse response)
    {
        Log.Info($"[ApiRequest] HandleOnFinish. code: {response.StatusCode}");
        // Comes first and for every status, so handlers already see the corrected clock, even
        // after a failure.
        FollowServerTime(response);
        // Integer division keeps the hundreds: 204 gives 2 and counts as success, 304 gives 3 and
        // 503 gives 5. A successful answer that can't be decoded reaches OnFailure later, through
        // HandleOnConnectError, so no send runs it twice.
        if (response.StatusCode / 100 != 2) OnFailure();
        switch (response.StatusCode)
        {
            case >= 200 and < 300: HandleOnStateSuccess(response); break;
            case >= 400 and < 500: HandleOnStateFailure(response); break;
            case 500: (OnInternalServerError ?? DefaultOnInternalServerError)(response); break;
            case 503: (OnServerMaintenance ?? DefaultOnServerMaintenance)(response); break;
            // Takes 1xx, 3xx and the 5xx codes without a case of their own, such as 502.
            default: HandleOnUnsupportedStatusCode(response); break;
        }
    }

    static void FollowServerTime(APIResponse response) => response.GetHeader("Date").Each(text =>
    {
        // Brings the header to UTC, adds nine hours and drops the kind, so that later code doesn't
        // convert it again. 20:00 GMT becomes 05:00 of the next day; 20:00 +0100 is 19:00 UTC and
        // becomes 04:00. A date in neither format leaves the clock as it was.
        if (DateTime.TryParseExact(text, ExpectedServerDateFormats, CultureInfo.InvariantCulture,
            DateTimeStyles.AdjustToUniversal | DateTimeStyles.AssumeUniversal, out var date))
            ServerClock.Update(DateTime.SpecifyKind(date.AddHours(9), DateTimeKind.Unspecified));
    });

    void HandleOnStateSuccess(APIResponse response)
    {
        Log.Info("[APIRequest] HandleOnStateSuccess");
        // The callback has already stopped the indicator, so decoding plays it a second time with
        // its own stop below.
        if (indicator) NetHooks.PlayLoading();
        // The first lambda decodes off the main thread; the second gets the record back on it,
        // where handlers may touch the interface.
        ApplicationThreadManager.Instance.Request(() => HasResponse ? Decode(response) : null, record =>
        {
            if (indicator) NetHooks.StopLoading();
            // A broken answer is no success: whoever waits for the record would go on without it.
            if (HasResponse && record == null) HandleOnConnectError(APIConnectErrors.Error);
            else Succeed(response, record);
        });
    }

    /// <summary>Any way of failing, before its handler runs.</summary>
    private protected virtual void OnFailure() { }

    internal virtual void HandleOnStateFailure(APIResponse response)
    {
        // A body without a readable error gives null, which ends in the default case of
        // DefaultOnBadRequest. Other 4xx codes are treated as unsupported.
        if (response.StatusCode == 400) (OnBadRequest ?? DefaultOnBadRequest)(response, response.ContentAsJson<BadRequestFormat>()?.error);
        else HandleOnUnsupportedStatusCode(response);
    }

    void HandleOnUnsupportedStatusCode(APIResponse response) => (OnUnsupportedStatusCode ?? DefaultOnUnsupportedStatusCode)(response);

    void HandleOnConnectError(APIConnectErrors error)
    {
        // Also reached for a 2xx answer whose body couldn't be decoded. With UseRetry such a
        // request is offered for sending again under the same token.
        OnFailure();
        (OnConnectError ?? DefaultOnConnectError)(error);
    }

    public virtual void DefaultOnBadRequest(APIResponse response, string? error)
    {
        Log.Info($"[ApiRequest] DefaultOnBadRequest. {error}");
        // Only unsupported_resource_version can lead to another send; the other cases end in a
        // dialog.
        switch (error)
        {
            case "invalid_request":
                ShowError("エラー", "エラーが発生しました。\nerror[invalid_request]");
                break;
            case "unsupported_app_version":
                ShowError("アップデートのお知らせ", "アプリが更新されています。\nバージョンアップをしてください。", WebLink.Of(GlobalSettings.StoreURL, "ストア"));
                break;
            case "unsupported_resource_version":
                Resync(response);
                break;
            case "unsupported_master_version":
                ShowError("更新", "データが更新されています。\n更新を行うため、タイトルに戻ります。");
                break;
            default:
                ShowError("エラー", $"不明のエラーが発生しました。\nerror[{error}]");
                break;
        }
    }

    // With nothing to download the request is worth one more try; a server that still refuses it would be asked for ever.
    void Resync(APIResponse response)
    {
        // First refusal: sync, find nothing to download, send again. Second refusal: this branch
        // shows the update dialog and the loop ends.
        if (resynced)
        {
            ShowResourceUpdate();
            return;
        }
        // Set before the sync starts, as its result arrives in a callback and the resend may be
        // refused again.
        resynced = true;
        var version = response.ContentAsJson<UnsupportedResourceVersionFormat>()?.resourceVersion
            ?? throw new InvalidDataException("The answer names no resource version.");
        ApplicationComponentManager.Get<ResourceDownloadService>().SyncResourceVersion(version, result =>
        {
            // A needed download goes through the title screen. Otherwise the same object is sent
            // again with its token, now with the indicator, even if the first send went without.
            if (result.NeedUpdate) ShowResourceUpdate();
            else Send(true);
        });
    }

    static void ShowResourceUpdate() => ShowError("更新", "リソースが更新されています。\n更新を行うため、タイトルに戻ります。");

    public void DefaultOnInternalServerError(APIResponse response)
    {
        Log.Info("[ApiRequest] HandleOnInternalServerError. ");
        ShowError("エラー", "通信エラーが発生しました。code: 500");
    }

    public void DefaultOnServerMaintenance(APIResponse response)
    {
        Log.Info("[ApiRequest] DefaultOnServerMaintenance. ");
        // The body may hold no maintenance notice, in which case a general connection message
        // takes its place.
        if (response.ContentAsJson<MaintenanceFormat>() is { } maintenance) ShowMaintenance(maintenance);
        else ShowError("通信エラー", "サーバー接続に失敗しました。\nしばらく時間をおいてから\nお試しください。");
    }

    internal static void ShowMaintenance(MaintenanceFormat maintenance) =>
        ShowError("メンテナンスのお知らせ", maintenance.message, WebLink.Of(maintenance.url, "公式サイト"));

    public void DefaultOnUnsupportedStatusCode(APIResponse response)
    {
        Log.Info($"[ApiRequest] DefaultOnUnsupportedStatusCode. status code: {response.StatusCode}");
        ShowError("エラー", $"不明の通信エラーが発生しました。code[{response.StatusCode}]");
    }

    public virtual void DefaultOnConnectError(APIConnectErrors error)
    {
        Log.Info($"[ApiRequest] DefaultOnConnectError. error: {error}");
        // Without UseRetry the player only reads what went wrong, and the request is over.
        if (!UseRetry)
        {
            ShowError("エラー", GetConnectErrorMessage(error));
            return;
        }
        // Stops game time while the dialog is open, so a battle doesn't run on without its answer.
        // The callback sets the scale to 1, not to an earlier value, before sending. Another
        // failure opens the dialog again; tries aren't counted.
        Time.Scale = 0;
        NetHooks.OpenSimpleError("エラー", "通信エラーが発生しました\nリトライします。\n", () =>
        {
            Time.Scale = 1;
            Send(true);
        });
    }

    public static string GetConnectErrorMessage(APIConnectErrors error) => error switch
    {
        APIConnectErrors.OffLine => "現在オフライン状態です。\n電波状況の良い場所で\nもう一度実行してください。",
        APIConnectErrors.TimedOut or APIConnectErrors.ConnectionTimedOut => "サーバとの接続がタイムアウトしました。\n電波状況の良い場所で\nもう一度実行してください。",
        APIConnectErrors.Aborted => "通信が切断されました。",
        APIConnectErrors.Error => "通信エラーが発生しました。",
        _ => $"不明の接続エラーが発生しました。 error[{error}]",
    };

    static void ShowError(string title, string message, WebLink? link = null) => NetHooks.HandleErrorMessage(title, message, link);
}

/// <summary>A request with the record that its answer is read into.</summary>
public abstract class APIRequest<R>(APIRequest.APIRequestMethods method, string path) : APIRequest(method, path) where R : class
{
    /// <summary>The record is absent only when it is `Nothing`.</summary>
    public Action<APIResponse, R>? OnSuccess { get; set; }

    internal override bool HasResponse => typeof(R) != typeof(Nothing);

    /// <summary>
    /// For Bytes and Text, R must be the type of that content, because Succeed casts the result to
    /// R.
    /// </summary>
    private protected override object? Decode(APIResponse response) => ResponseEncode switch
    {
        Encode.Json => response.ContentAsJson<R>(),
        Encode.MessagePack => response.ContentAsMessagePack<R>(),
        Encode.Bytes => response.ContentAsBinary,
        Encode.Text => response.ContentAsText,
        _ => throw new InvalidOperationException($"unsupported encode type: {ResponseEncode}"),
    };

    /// <summary>
    /// A null record gets here only for Nothing, as a failed decoding was turned into a connection
    /// error before. Without an OnSuccess handler the answer is dropped; there is no default.
    /// </summary>
    private protected override void Succeed(APIResponse response, object? record) => OnSuccess?.Invoke(response, (R)record!);
}

/// <summary>
/// Fixes the server and leaves all else to APIRequest. The endpoint is read at each send, so a
/// switch between two tries takes effect on the second.
/// </summary>
public abstract class GameAPIRequest<R>(APIRequest.APIRequestMethods method, string path) : APIRequest<R>(method, path) where R : class
{
    internal override SwitchableAPIEndpoint Endpont => GlobalSettings.GameAPIEndpoint;
}
