using static Tessin.UserTutorialStatuses;

namespace Tessin;

/// <summary>Sends heroines to work in the player's shop.</summary>
public sealed class ShopService
{
    readonly UserShopJobSpaces userShopJobSpaces = ApplicationComponentManager.Get<UserShopJobSpaces>();
    readonly ShopJobShifts shopJobShifts = ApplicationComponentManager.Get<ShopJobShifts>();
    readonly ShopJobSupportItems shopJobSupportItems = ApplicationComponentManager.Get<ShopJobSupportItems>();
    readonly ShopLevels shopLevels = ApplicationComponentManager.Get<ShopLevels>();
    readonly UserCharacters userCharacters = ApplicationComponentManager.Get<UserCharacters>();

    public void Download(Action onSuccess) => new ShopDownloadAPIRequest
    {
        OnSuccess = (_, answer) =>
        {
            userShopJobSpaces.Replace(answer.userShopJobSpaces);
            shopJobShifts.Replace(answer.shopJobShifts);
            shopJobSupportItems.Replace(answer.shopJobSupportItems);
            shopLevels.Replace(answer.shopLevels);
            onSuccess();
        },
    }.Send(true);

    public void JobStart(int spaceNo, UserCharacter heroine, ShopJobShift shift, Action onSuccess) => new ShopJobStartAPIRequest(spaceNo, heroine, shift)
    {
        OnSuccess = (_, answer) =>
        {
            userShopJobSpaces.Update(answer.userShopJobSpace);
            MoveGuideOn();
            KPIManager.Instance.SendEvent(KPITrackTarget.Target.Arbeit.Start.WithValue1($"{heroine.CharacterId}"));
            onSuccess();
        },
    }.Send(true);

    /// <summary>
    /// The first job does, and the server knows that without being told. Whoever leaves before the guide's end isn't led through a
    /// second one.
    /// </summary>
    static void MoveGuideOn()
    {
        var guides = ApplicationComponentManager.Get<UserTutorialStatuses>();
        if (guides.GetCheckPointByKind(Kind.Type.Shop) != CheckPoint.Type.Start) return;
        guides.UpdateCheckPoint(UserDataManager.Instance.CurrentUser.Id, Kind.Type.Shop, CheckPoint.Type.ArbeitStarted, GameManager.Now);
    }

    /// <summary>Shortens a running job for friend points.</summary>
    public void JobSupport(int spaceNo, ShopJobSupportItem item, Action onSuccess) => new ShopJobSupportAPIRequest(spaceNo, item, UserDataManager.Instance.CurrentUser.FriendPoint)
    {
        OnSuccess = (_, answer) =>
        {
            UserDataManager.Instance.Renew(answer.user);
            userShopJobSpaces.Update(answer.userShopJobSpace);
            onSuccess();
        },
    }.Send(true);

    public void JobStop(int spaceNo, Action onSuccess) => new ShopJobResetAPIRequest(spaceNo)
    {
        OnSuccess = (_, answer) =>
        {
            userShopJobSpaces.Update(answer.userShopJobSpace);
            onSuccess();
        },
    }.Send(true);

    /// <summary>Collects what all finished jobs have brought.</summary>
    public void JobFinish(Action<ShopJobFinishAPIFormat> onSuccess) => new ShopJobFinishAPIRequest
    {
        OnSuccess = (_, answer) =>
        {
            UserDataManager.Instance.Renew(answer.user);
            userCharacters.UpdateAll(answer.userCharacters);
            userShopJobSpaces.UpdateAll(answer.userShopJobSpaces);
            if (answer.userPresents.Count > 0) PresentReceiveService.ReserveUpdate();
            MissionService.ReserveUpdate();
            if (answer.userShopJobSpaces.Count > 0) onSuccess(answer);
            // Another device was quicker, or an earlier answer got lost: the jobs stored here would stay finished for ever.
            else Download(() => onSuccess(answer));
        },
    }.Send(true);
}
