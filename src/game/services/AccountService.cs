using Engine;

namespace Tessin;

/// <summary>The player's account on this device: signing up, logging in, and taking it over from another device.</summary>
public sealed class AccountService
{
    public enum AccountError { EmptyNickname, LengthShortage, LengthOver, NGWord, NicknameLengthNotAllowd, InvalidGrant, NoAgreement, Error, None }

    readonly ApiAccounts apiAccounts = ApplicationComponentManager.Get<ApiAccounts>();
    readonly ApiTokens apiTokens = ApplicationComponentManager.Get<ApiTokens>();

    static ApplicationMemoryStorageManager Memory => ApplicationMemoryStorageManager.Instance;

    public bool Exists() => apiAccounts.Exists();
    /// <summary>There is a record, and it tells nobody's name any more.</summary>
    public bool IsDamaged() => Exists() && !apiAccounts.Load().IsDefined && !apiAccounts.IsClosed;
    /// <summary>There is a record, and it can't be opened now.</summary>
    public bool IsClosed() => Exists() && !apiAccounts.Load().IsDefined && apiAccounts.IsClosed;

    public AccountError ValidateNickname(string nickname) => nickname.Length switch
    {
        0 => AccountError.EmptyNickname,
        < ApiAccounts.NickNameMinLength => AccountError.LengthShortage,
        > ApiAccounts.NickNameMaxLength => AccountError.LengthOver,
        _ => AccountError.None,
    };

    public void SignUp(string nickname, Action onSuccess, Action<AccountError> onFailure)
    {
        if (ValidateNickname(nickname) is var error and not AccountError.None)
        {
            onFailure(error);
            return;
        }
        new UsersCreateAPIRequest(nickname)
        {
            OnBadRequest = (_, code) => onFailure(code switch
            {
                UsersCreateAPIRequest.ErrorCodeNGWord => AccountError.NGWord,
                UsersCreateAPIRequest.ErrorCodeNicknameLengthNotAllowd => AccountError.NicknameLengthNotAllowd,
                _ => AccountError.Error,
            }),
            OnSuccess = (_, answer) =>
            {
                SaveAccount(answer);
                ForgetFormer();
                KPIManager.Instance.SendUser(answer.user.Id, answer.user.Rank);
                KPIManager.Instance.SendEvent(KPITrackTarget.Target.Tutorial.Start);
                Memory.Save(Keys.SignUp.CREATE_NEW_ACCOUNT, true);
                onSuccess();
            },
        }.Send(true);
    }

    /// <summary>With the stored account. Servers that have lost their records don't know it any more.</summary>
    public void Login(Action onSuccess, Action? onUnknown = null)
    {
        if (!Exists())
        {
            Log.Warning("[AccountService] There is no account to log in with.");
            return;
        }
        var account = apiAccounts.LoadOrException();
        var request = new LoginAPIRequest(account.username!, account.password!)
        {
            OnSuccess = (_, answer) =>
            {
                SaveToken(answer);
                onSuccess();
            },
        };
        request.OnBadRequest = (response, code) =>
        {
            if (code == "invalid_grant" && onUnknown != null) onUnknown();
            else request.DefaultOnBadRequest(response, code);
        };
        request.Send(false);
    }

    /// <summary>Replaces the stored account, once the server has accepted the other one.</summary>
    public void TakeOver(string id, string password, Action onSuccess, Action<AccountError> onFailure)
    {
        var request = new LoginAPIRequest(id, password)
        {
            OnSuccess = (_, answer) =>
            {
                SaveToken(answer);
                SaveAccount(id, password);
                // Lists that count as new are those of the account that leaves.
                Memory.Clear();
                ForgetFormer();
                PresentReceiveService.ReserveUpdate();
                Memory.Save(Keys.KPI.TAKE_OVER, true);
                onSuccess();
            },
        };
        request.OnBadRequest = (response, code) =>
        {
            onFailure(code == "invalid_grant" ? AccountError.InvalidGrant : AccountError.Error);
            request.DefaultOnBadRequest(response, code);
        };
        request.Send(true);
    }

    /// <summary>
    /// No download replaces these. Badges would tell for ever of costumes that this player doesn't own, and what another has asked for
    /// would be asked for in her name.
    /// </summary>
    static void ForgetFormer()
    {
        ApplicationComponentManager.Get<NewCharacters>().CreateTable(force: true);
        ApplicationComponentManager.Get<NewCharacterParts>().CreateTable(force: true);
        ApplicationComponentManager.Get<UserShopJobSpaces>().CreateTable(force: true);
        ApplicationComponentManager.Get<UnheardDraws>().Delete();
        HeldBattle.Clear();
    }

    public void SaveAccount(string id, string password) => apiAccounts.Save(new ApiAccount { username = id, password = password });
    public void SaveAccount(UsersCreateAPIFormat answer) => apiAccounts.Save(answer.account);
    public void SaveToken(LoginAPIFormat answer) => apiTokens.Save(new ApiToken { access_token = answer.access_token, refresh_token = answer.refresh_token });

    public string GetErrorString(AccountError error) => error switch
    {
        AccountError.EmptyNickname => "ニックネームが入力されていません。\n",
        AccountError.LengthShortage or AccountError.LengthOver or AccountError.NicknameLengthNotAllowd => "ニックネームは\n２文字から８文字までです。\n",
        AccountError.NGWord => "ニックネームに使用できない文字が\n含まれております。\n入力された内容をご確認ください。\n",
        AccountError.NoAgreement => "利用規約をご確認ください。\n",
        AccountError.Error => "エラーが発生しました。\nもう一度お試しください。\n",
        _ => "",
    };
}
