using System.Reflection;

namespace Tessin.Server.Tests;

/// <summary>
/// What a device does with the server's answers: it keeps the rows they bring, in the game's own tables. At any time it must
/// hold what the server would send it anew.
/// </summary>
public sealed class Device(Action<Func<bool>> until, List<string> popups, IEnumerable<Engine.LogEntry> log)
{
    public User User { get; private set; } = new();
    /// <summary>Looks at each request before it goes out.</summary>
    public Action<APIRequest>? Sending { get; set; }
    /// <summary>Every kind of request that was made.</summary>
    public HashSet<Type> Asked { get; } = [];

    static Database Tables => DBStorageManager.Instance.DB;

    /// <summary>Sends a request that must succeed and keeps what comes back.</summary>
    public R Ask<R>(APIRequest<R> request) where R : class
    {
        R? answer = null;
        var done = false;
        request.OnSuccess = (_, record) => (answer, done) = (record, true);
        Send(request, () => done || popups.Count > 0);
        Assert.True(popups.Count == 0, $"{request.GetType().Name}: {string.Join(", ", popups)}\n{log.LastOrDefault(entry => entry.Text.StartsWith("[Server]")).Text}");
        if (answer != null) Keep(answer);
        return answer!;
    }

    /// <summary>Sends a request that must be refused; answers the code.</summary>
    public string? Refused(APIRequest request)
    {
        string? code = null;
        var done = false;
        request.OnBadRequest = (_, error) => (code, done) = (error, true);
        Send(request, () => done || popups.Count > 0);
        Assert.Empty(popups);
        return code;
    }

    void Send(APIRequest request, Func<bool> done)
    {
        Sending?.Invoke(request);
        Asked.Add(request.GetType());
        request.Send(false);
        until(done);
    }

    public void LogIn(ApiAccount account)
    {
        var tokens = Ask(new LoginAPIRequest(account.username!, account.password!));
        ApplicationComponentManager.Get<ApiTokens>().Save(new ApiToken { access_token = tokens.access_token, refresh_token = tokens.refresh_token });
    }

    /// <summary>A new account, logged in.</summary>
    public ApiAccount SignUp(string nickname)
    {
        var account = Ask(new UsersCreateAPIRequest(nickname)).account;
        LogIn(account);
        return account;
    }

    public void Download()
    {
        foreach (var table in (Action[])[Make<UserItem>, Make<UserAccessory>, Make<UserTutorialStatus>, Make<UserCharacter>, Make<UserCharacterCard>, Make<UserCharacterPart>,
            Make<UserTeamMember>, Make<UserCharacterLoveStory>, Make<UserCharacterCardStory>, Make<UserGrowthTreeCellStatus>, Make<UserGrowthUnlockedStatus>, Make<UserQuestStageProgress>,
            Make<UserShopJobSpace>]) table();
        Ask(new UsersUserDataPackAPIRequest());
        Ask(new CharactersUserDataPackAPIRequest());
        Ask(new QuestsUserDataPackAPIRequest());
        Ask(new ShopDownloadAPIRequest());

        static void Make<T>()
        {
            Tables.Execute($"DROP TABLE IF EXISTS {typeof(T).Name}");
            Tables.CreateTable<T>();
        }
    }

    public List<T> All<T>() where T : KeyedEntity, new() => Tables.Query<T>($"SELECT * FROM {typeof(T).Name} ORDER BY Id");

    void Keep(object answer)
    {
        foreach (var field in answer.GetType().GetFields(BindingFlags.Instance | BindingFlags.Public))
            switch (field.GetValue(answer))
            {
                case User user: User = user; break;
                case UserWallet wallet: User.Wallet = wallet; break;
                case KeyedEntity row: Keep(row); break;
                case System.Collections.IEnumerable rows and not string:
                    foreach (var row in rows.OfType<KeyedEntity>())
                        // The game inserts these without looking, which fails for rows that it has.
                        Assert.False(Keep(row) && field.Name.StartsWith("gotUser") && row is not UserItem, $"{field.Name} names a row again.");
                    foreach (var result in rows.OfType<GachaResult>()) Keep(result);
                    break;
                case ExchangeShopsDefaultAPIFormat or QuestStageStoryReadResultAPIFormat: Keep(field.GetValue(answer)!); break;
            }
    }

    /// <summary>True for a row that was there before.</summary>
    static bool Keep(KeyedEntity row)
    {
        if (!row.GetType().Name.StartsWith("User") || row is UserPresentBase or UserFriendBase or UserCharacterBirthdayStory or UserMissionResult or Tessin.User) return false;
        if (Tables.Update(row) > 0) return true;
        Tables.Insert(row);
        return false;
    }

    /// <summary>Compares everything kept with what the server sends to a device that has nothing.</summary>
    public void AgreesWithServer() => Compare(() => User, Download);

    /// <summary>What is kept, before and after it is sent anew.</summary>
    public void Compare(Func<User> user, Action download)
    {
        var kept = Rows();
        download();
        var sent = Rows();
        Assert.True(kept.SequenceEqual(sent), $"Kept: {string.Join('\n', kept.Except(sent))}\nSent: {string.Join('\n', sent.Except(kept))}");

        string[] Rows() => [JsonRecords.Write(user()), .. Text<UserItem>(), .. Text<UserAccessory>(), .. Text<UserTutorialStatus>(), .. Text<UserCharacter>(),
            .. Text<UserCharacterCard>(), .. Text<UserCharacterPart>(),
            .. Text<UserTeamMember>(), .. Text<UserCharacterLoveStory>(), .. Text<UserCharacterCardStory>(), .. Text<UserGrowthTreeCellStatus>(),
            .. Text<UserGrowthUnlockedStatus>(), .. Text<UserQuestStageProgress>(), .. Text<UserShopJobSpace>()];
        IEnumerable<string> Text<T>() where T : KeyedEntity, new() => All<T>().Select(row => typeof(T).Name + JsonRecords.Write(row));
    }
}
