using Engine;

namespace Tessin;

/// <summary>The rewards for coming by every day.</summary>
public sealed class LoginBonusReceiveService
{
    static ApplicationMemoryStorageManager Memory => ApplicationMemoryStorageManager.Instance;

    public void Receive(Action<LoginBonusReceiveAPIFormat> onSuccess) => new LoginBonusReceiveAPIRequest
    {
        OnSuccess = (_, answer) =>
        {
            MarkReceive();
            if (answer.user != null) UserDataManager.Instance.Renew(answer.user);
            onSuccess(answer);
        },
    }.Send(true);

    public void MarkReceive() => Memory.Save(Keys.LoginBonus.UPDATE_RECIEVED, Clock.Now);

    /// <summary>Asked for in this hour. Whether there is a new one is the server's to say.</summary>
    public bool IsReceived() => Memory.Load<DateTime>(Keys.LoginBonus.UPDATE_RECIEVED).Exists(DateUtils.IsThisHour);
}
