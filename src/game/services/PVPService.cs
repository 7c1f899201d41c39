/*
 * Keeps the player's league data on the device and tells what state the season is in. GetUserPVP
 * stores the standing, the season and the reward tables, then sets a time mark; IsReceived reads
 * that mark together with the closing time to tell whether the stored data will still do. The flag
 * for waiting rewards is set or removed by the same answer, and removed once ReceiveRewards has
 * succeeded. OpenRewardPopup stands apart and only shows the result of a committed match.
 */
using Engine;

namespace Tessin;

/// <summary>The league of the shops apart from its battles: standing, rivals and rewards.</summary>
public sealed class PVPService
{
    readonly UserPvpStatuses userPvpStatuses = ApplicationComponentManager.Get<UserPvpStatuses>();
    readonly PvpEvents pvpEvents = ApplicationComponentManager.Get<PvpEvents>();
    readonly PvpClasses pvpClasses = ApplicationComponentManager.Get<PvpClasses>();
    readonly PvpFirstRankUpRewards pvpFirstRankUpRewards = ApplicationComponentManager.Get<PvpFirstRankUpRewards>();
    readonly PvpRankRewards pvpRankRewards = ApplicationComponentManager.Get<PvpRankRewards>();
    readonly PVPRankingRewards pvpRankingRewards = ApplicationComponentManager.Get<PVPRankingRewards>();

    static ApplicationMemoryStorageManager Memory => ApplicationMemoryStorageManager.Instance;

    public void GetUserPVP(Action onSuccess) => new UserPvpAPIRequest
    {
        OnSuccess = (_, answer) =>
        {
            userPvpStatuses.Save(answer.userPvpStatus);
            // Without a running season the old one has to go, or IsDefined would still find it.
            if (answer.pvpEvent != null) pvpEvents.Save(answer.pvpEvent);
            else pvpEvents.Delete();
            pvpClasses.Save(answer.pvpClasses);
            pvpFirstRankUpRewards.Save(answer.pvpFirstRankUpRewards);
            pvpRankRewards.Save(answer.pvpRankRewards ?? []);
            pvpRankingRewards.Save(answer.pvpRankingRewards ?? []);
            // CanReceiveRewards asks only whether the key exists, whatever its value. Saving false
            // here would therefore count as yes, which is why the key is deleted.
            if (answer.canReceiveRewards) Memory.Save(Keys.PVP.CAN_RECEIVE_REWARD, true);
            else Memory.Delete(Keys.PVP.CAN_RECEIVE_REWARD);
            // Set after all the saves, so that the mark never vouches for data that isn't stored
            // yet.
            MarkGetUserPVP();
            onSuccess();
        },
    }.Send(true);

    public void GetRivals(Action<List<RivalUser>> onSuccess) => new UserPvpRivalsAPIRequest { OnSuccess = (_, answer) => onSuccess(answer.rivals) }.Send(true);

    /// <summary>What the last season has earned.</summary>
    public void ReceiveRewards(Action<PvpRewardReceivedAPIFormat> onSuccess) => new PvpRewardReceiveAPIRequest
    {
        OnSuccess = (_, answer) =>
        {
            Memory.Delete(Keys.PVP.CAN_RECEIVE_REWARD);
            PresentReceiveService.ReserveUpdate();
            onSuccess(answer);
        },
    }.Send(true);

    public void MarkGetUserPVP() => Memory.Save(Keys.PVP.UPDATE_GOT, Clock.Now);
    /// <summary>
    /// Makes IsReceived say no, while the stored league data stays.
    /// </summary>
    public void DeleteGetUserPVP() => Memory.Delete(Keys.PVP.UPDATE_GOT);

    public bool CanReceiveRewards() => Memory.Exists(Keys.PVP.CAN_RECEIVE_REWARD);

    /// <summary>What is here is from this hour, and its season still runs.</summary>
    public bool IsReceived() => Memory.Load<DateTime>(Keys.PVP.UPDATE_GOT).Exists(DateUtils.IsThisHour) && !IsClosed();

    public bool IsDefined() => pvpEvents.Load().IsDefined;
    /// <summary>
    /// False when no season is stored, so it doesn't mean that one is running; IsDefined tells
    /// that.
    /// </summary>
    public bool IsClosed() => pvpEvents.Load().Exists(season => season.CloseTime < Clock.Now);
    /// <summary>
    /// Gives DateTime.MinValue when no season is stored, which looks like a season long over.
    /// </summary>
    public DateTime GetCloseTime() => pvpEvents.Load().Map(season => season.CloseTime).GetOrElse(DateTime.MinValue);

    /// <summary>Tells of a promotion, and then of what it brings for the first time.</summary>
    public void OpenRewardPopup(PvpTransactionService.TransactionCommitResult result, Template rewardPopup, Action? onClose)
    {
        // The scene is noted before the popup opens, to be compared when it closes.
        var (popups, scene) = (OverlayUIManager.Instance.F.Popup, Scenes.Current);
        var (before, after) = (result.BeforeUserPvpStatus.PvpClassRank, result.AfterUserPvpStatus.PvpClassRank);
        popups.OpenSimple("店舗クラス", $"店舗クラスが昇格しました。\n\nクラス{before}　→　<color=#FF0000FF>クラス{after}</color>").OnCloseEvent.Add(() =>
        {
            // It also closes when something else has led the player away.
            if (Scenes.Current != scene) return;
            // A class that is only won back brings nothing.
            if (result.FirstRankUpRewards.Count == 0)
            {
                // With no rewards to show, the first popup's closing is the end; otherwise onClose
                // waits for the second popup to close.
                onClose?.Invoke();
                return;
            }
            var popup = popups.Open<RewardPopupWindow>(rewardPopup);
            popup.SetTitle("初昇格報酬");
            popup.SetReward(result.FirstRankUpRewards, $"クラス{after}初昇格報酬");
            popup.OnOkEvent.Add(popup.Close);
            if (onClose != null) popup.OnCloseEvent.Add(onClose);
        });
    }
}
