namespace Tessin;

/// <summary>The present box. Whoever puts something into it reserves a look at the server; the next refresh of the badges takes it.</summary>
public sealed class PresentReceiveService
{
    readonly UserPresents userPresents = ApplicationComponentManager.Get<UserPresents>();

    static ApplicationMemoryStorageManager Memory => ApplicationMemoryStorageManager.Instance;

    public static void ReserveUpdate() => Memory.Save(Keys.Home.IS_PRESENT_UPDATED, true);

    /// <summary>Uses the reservation up.</summary>
    public bool IsReserved() => !userPresents.ExistsTable() || Memory.PopLoad<bool>(Keys.Home.IS_PRESENT_UPDATED).IsDefined;

    public bool ExistsExpired() => userPresents.FindAll().Exists(present => present.Expired());

    public void Update(Action<List<UserPresent>> onSuccess, Action? onFinish = null) => new UserPresentListAPIRequest
    {
        OnSuccess = (_, answer) =>
        {
            userPresents.Replace(answer.userPresents);
            onSuccess(answer.userPresents);
            onFinish?.Invoke();
        },
    }.Send(true);

    /// <summary>The server skips what the player has no room for; the second callback tells that nothing was taken.</summary>
    public void Receive(List<long> userPresentIds, Action<UserPresentReceiveAPIFormat> onSuccess, Action<UserPresentReceiveAPIFormat> onAllSkipped)
    {
        var user = UserDataManager.Instance.CurrentUser;
        new UserPresentReceiveApiRequest(userPresentIds, user.Gold, user.Wallet.FreeCoin, user.FriendPoint)
        {
            OnSuccess = (_, answer) =>
            {
                UserDataManager.Instance.Renew(answer.user!);
                Gains.Store(answer);
                userPresents.Replace(answer.userPresents ?? []);
                if (answer.results.Exists(result => result.GetStatus() == UserPresentReceiveAPIFormat.OneReceivedResult.Status.Received)) onSuccess(answer);
                else onAllSkipped(answer);
            },
        }.Send(true);
    }
}
