namespace Tessin.Server;

/// <summary>
/// What a request with a token was answered. A device that never heard the answer sends the same token again and gets it
/// without the work being done twice.
/// </summary>
sealed class KeptAnswer : KeyedEntity
{
    static readonly TimeSpan keeping = TimeSpan.FromDays(1);

    public long UserId { get; set; }
    public string Token { get; set; } = "";
    public string Path { get; set; } = "";
    public byte[] Body { get; set; } = [];
    public DateTime Time { get; set; }

    /// <summary>`renew` brings what was answered up to date: its rows may have changed meanwhile.</summary>
    public static object Answer<R>(PlayerCall call, Func<PlayerCall, R> answer, Action<PlayerCall, R>? renew) where R : class
    {
        if (!call.Has("token")) return answer(call);
        var token = call.Text("token");
        Demands.Demand(token.Length == 32);
        if (call.Db.First<KeptAnswer>("UserId = ? AND Token = ?", call.Player.Id, token) is { } kept)
        {
            Demands.Demand(kept.Path == call.Path);
            if (typeof(R).GetField("user") is not { } user) return kept.Body;
            // She may ask hours later.
            var known = Packer.Unpack<R>(kept.Body)!;
            user.SetValue(known, call.User);
            renew?.Invoke(call, known);
            return known;
        }
        call.Db.Execute($"DELETE FROM {nameof(KeptAnswer)} WHERE UserId = ? AND Time < ?", call.Player.Id, call.Now - keeping);
        var result = answer(call);
        var body = result as byte[] ?? Packer.Pack(result, plainLists: true);
        call.Db.Add(new KeptAnswer { UserId = call.Player.Id, Token = token, Path = call.Path, Body = body, Time = call.Now });
        return body;
    }
}
