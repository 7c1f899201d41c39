/*
 * Creates accounts, exchanges passwords or refresh tokens for access tokens, and edits profiles.
 * Signing up returns a generated name and password, of which only a salted hash of the password is
 * stored. Logging in checks them and issues a long-lived refresh token with a short-lived access
 * token; refreshing issues only a new access token. `Recognise` then turns the access token of a
 * request's header into its player. Whatever fails a check ends in a refusal.
 */
using System.Security.Cryptography;
using System.Text;
using System.Text.RegularExpressions;
using static Tessin.Server.Demands;

namespace Tessin.Server;

/// <summary>Signing up, logging in, and what a player tells about himself.</summary>
static partial class Accounts
{
    /// <summary>
    /// The number isn't stored with the hashes, so changing it would make every existing password
    /// fail.
    /// </summary>
    const int hashRounds = 100_000;
    /// <summary>Within an hour. Whoever finds the address can sign up, and could fill the disk.</summary>
    const int mostUnplayed = 100;
    /// <summary>
    /// Leaves out i, l, o, 0 and 1, which are easily mistaken for one another when a player copies
    /// them by hand.
    /// </summary>
    const string clearLetters = "abcdefghjkmnpqrstuvwxyz23456789";
    static readonly TimeSpan accessTime = TimeSpan.FromHours(1), refreshTime = TimeSpan.FromDays(90);

    public static void Map(Routes routes)
    {
        routes.Open("POST", "/users/", SignUp);
        routes.Open("POST", "/token/", call => new Json(call.Text("grant_type") switch
        {
            "password" => LogIn(call),
            "refresh_token" => Refresh(call),
            _ => throw new Refusal("unsupported_grant_type"),
        }));
        routes.Post("/users/@me/profile/edit", EditProfile);
    }

    static UsersCreateAPIFormat SignUp(Call call)
    {
        var nickname = call.Text("nickname").Trim();
        CheckNickname(nickname);
        // Counts players who aren't made up, whose `LastAccess` still lies in the year 1, where an
        // unset date stands, and whose stamina dates from the last hour. With 99 of them one more
        // may sign up, with 100 nobody may.
        Demand(call.Db.Count<Player>("NOT IsMadeUp AND LastAccess < '0002' AND StaminaSince > ?", call.Now.AddHours(-1)) < mostUnplayed, "too_many_accounts");
        var password = RandomNumberGenerator.GetString(clearLetters, 12);
        // Hashing is slow on purpose, so it comes before the transaction.
        var hash = Hash(password);
        return call.Db.Transact(() =>
        {
            var player = Newcomers.Welcome(call, new Player
            {
                Nickname = nickname,
                GreetingMessage = "よろしくお願いします。",
                AliasId = Unused("AliasId", "123456789", 9),
                Username = Unused("Username", clearLetters, 10),
                PasswordHash = hash,
            });
            // The only time the password leaves the server in clear; afterwards just its hash is
            // left.
            return new UsersCreateAPIFormat { account = new() { username = player.Username, password = password }, user = player.Show(call.Master, call.Now) };
        });

        // Draws again until no player has the text. It runs inside the transaction that adds the
        // player, so check and insertion belong together. The column name becomes part of the
        // query itself and must come from code, never from a request.
        string Unused(string column, string letters, int length)
        {
            while (true)
                if (RandomNumberGenerator.GetString(letters, length) is var text && call.Db.First<Player>($"{column} = ?", text) is null) return text;
        }
    }

    static LoginAPIFormat LogIn(Call call)
    {
        CheckClient(call);
        var player = call.Db.First<Player>("Username = ? AND NOT IsMadeUp", call.Text("username")).OrRefuse("invalid_grant");
        // A wrong password gets the same refusal as an unknown name.
        Demand(IsPassword(call.Text("password"), player.PasswordHash), "invalid_grant");
        return call.Db.Transact(() =>
        {
            // Tokens stay for a day after they expire, so that `Recognise` can still answer
            // "expired_token" for them instead of "invalid_token".
            call.Db.Execute($"DELETE FROM {nameof(Token)} WHERE UserId = ? AND Expiry < ?", player.Id, call.Now.AddDays(-1));
            return Answer(call, player.Id, Issue(call, player.Id, isRefresh: true, refreshTime));
        });
    }

    /// <summary>The client goes on with the refresh token of its last login.</summary>
    static LoginAPIFormat Refresh(Call call)
    {
        CheckClient(call);
        var text = call.Text("refresh_token");
        return call.Db.Transact(() =>
        {
            var token = Token.Find(call.Db, text);
            Demand(token is { IsRefresh: true } && token.Expiry > call.Now, "invalid_grant");
            // Hands back the same refresh token with its expiry unchanged, so 90 days after a
            // login the player has to log in again, however often he refreshed.
            return Answer(call, token.UserId, text);
        });
    }

    static void CheckClient(Call call) => Demand(
        call.Text("client_id") == Clients.ClientId && CryptographicOperations.FixedTimeEquals(call.Text("client_secret").ToBytes(), Clients.ClientSecret.ToBytes()),
        "invalid_client");

    static LoginAPIFormat Answer(Call call, long userId, string refreshToken) => new()
    {
        token_type = "Bearer",
        access_token = Issue(call, userId, isRefresh: false, accessTime),
        refresh_token = refreshToken,
        expires_in = (int)accessTime.TotalSeconds,
    };

    /// <summary>
    /// Returns 32 random bytes as 64 hex digits and stores only their digest, so the text can't be
    /// read back from the database later.
    /// </summary>
    static string Issue(Call call, long userId, bool isRefresh, TimeSpan lifetime)
    {
        var text = Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(32));
        call.Db.Add(new Token { UserId = userId, Hash = Token.HashOf(text), IsRefresh = isRefresh, Expiry = call.Now + lifetime });
        return text;
    }

    /// <summary>Whom an "Authorization" header belongs to.</summary>
    public static Player Recognise(Database db, string header, DateTime now)
    {
        var token = header.StartsWith("Bearer ") ? Token.Find(db, header[7..]) : null;
        // Refresh tokens are turned away here, just as `Refresh` turns away access tokens: neither
        // kind can stand in for the other.
        if (token is not { IsRefresh: false }) throw new Refusal("invalid_token") { Status = 401 };
        if (token.Expiry <= now) throw new Refusal("expired_token") { Status = 401 };
        return db.Find<Player>(token.UserId)!;
    }

    /// <summary>
    /// Gives the salt and the stretched password in hex, parted by a colon, as `IsPassword` takes
    /// them apart. The fresh salt gives equal passwords different hashes.
    /// </summary>
    static string Hash(string password)
    {
        var salt = RandomNumberGenerator.GetBytes(16);
        return $"{Convert.ToHexStringLower(salt)}:{Convert.ToHexStringLower(Stretch(password, salt))}";
    }

    /// <summary>
    /// A stored text that doesn't have exactly two parts matches no password. The comparison takes
    /// equally long wherever the bytes differ.
    /// </summary>
    static bool IsPassword(string password, string hash) =>
        hash.Split(':') is [var salt, var stretched] && CryptographicOperations.FixedTimeEquals(Stretch(password, Convert.FromHexString(salt)), Convert.FromHexString(stretched));

    static byte[] Stretch(string password, byte[] salt) => Rfc2898DeriveBytes.Pbkdf2(password, salt, hashRounds, HashAlgorithmName.SHA256, 32);

    static UserProfileAPIFormat EditProfile(PlayerCall call)
    {
        // Trimmed before the checks, so spaces at the ends don't count towards the lengths. Both
        // texts are checked before either is changed. Lengths are in UTF-16 units: a letter made
        // of two halves counts as 2.
        var (nickname, greeting) = (call.Text("nickname").Trim(), call.Text("greetingMessage").Trim());
        CheckNickname(nickname);
        Demand(greeting.Length is >= 2 and <= 20, UserProfileAPIRequest.ErrorCodeGreetingMessageLengthNotAllowd);
        Demand(IsAllowed(greeting), UserProfileAPIRequest.ErrorCodeInvalidText);
        (call.Player.Nickname, call.Player.GreetingMessage) = (nickname, greeting);
        return new() { user = call.User };
    }

    static void CheckNickname(string nickname)
    {
        Demand(nickname.Length is >= ApiAccounts.NickNameMinLength and <= ApiAccounts.NickNameMaxLength, UserProfileAPIRequest.ErrorCodeNicknameLengthNotAllowd);
        Demand(IsAllowed(nickname), UserProfileAPIRequest.ErrorCodeNGWord);
    }

    /// <summary>Rare letters, as in 𠮷野, consist of two halves. No font of the game has other such signs.</summary>
    static bool IsAllowed(string text) => !Forbidden().IsMatch(text) && text.EnumerateRunes().All(sign => sign.IsBmp ? sign != Rune.ReplacementChar : Rune.IsLetter(sign));

    /// <summary>Texts that break the layout, show nothing or pretend to speak for the game, and the rudest ones.</summary>
    [GeneratedRegex(@"[\p{Cc}\p{Cf}\p{Cn}\p{Co}<>\u115F\u1160\u2800\u3164\uFFA0]|運営|公式|管理[人者]|死ね|殺す|admin", RegexOptions.IgnoreCase)]
    private static partial Regex Forbidden();
}

/// <summary>Lets its bearer act for a player. Only its digest is kept.</summary>
sealed class Token : KeyedEntity
{
    public long UserId { get; set; }
    public string Hash { get; set; } = "";
    public bool IsRefresh { get; set; }
    public DateTime Expiry { get; set; }

    /// <summary>
    /// Has no salt, unlike a password's hash: `Find` looks a token up by its digest, so the same
    /// text must give the same digest each time.
    /// </summary>
    public static string HashOf(string text) => Convert.ToHexStringLower(SHA256.HashData(text.ToBytes()));
    public static Token? Find(Database db, string text) => db.First<Token>("Hash = ?", HashOf(text));
}
