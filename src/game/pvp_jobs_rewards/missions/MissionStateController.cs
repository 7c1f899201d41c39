/*
 * Runs the mission screen: loads the missions, reacts to tabs and taps, and receives rewards.
 * LoadRoutine waits for the first answer of MissionService, builds the first list and then lets
 * tab changes call Rebuild. A tap on a mission opens its details or receives its reward. After
 * receiving, the updated answer goes through Show, which replaces missionSetInfos and renews tabs
 * and list from it.
 */
using System.Collections;
using Engine;
using Other = Tessin.KPITrackTarget.Target.Other;
using Status = Tessin.UserMissionResult.ResultStatus;

namespace Tessin;

/// <summary>The missions by category: what is done is rewarded, what isn't is explained.</summary>
public sealed class MissionStateController : SceneStateController
{
    /// <summary>
    /// Limit for one tap on receive all: with 45 waiting, the first 20 are sent.
    /// </summary>
    const int mostAtOnce = 20;

    internal MissionCellListController missionCellListController = null!;
    internal MissionTabListContoller missionTabListController = null!;
    internal Template missionDetailPopup = null!, missionRewardReceivedPopup = null!;
    internal SceneInfoController sceneInfoController = null!;

    MissionService missionService = null!;
    List<MissionSetInfo> missionSetInfos = [];
    /// <summary>
    /// The list build that a tab change or Show started last; the first build, in LoadRoutine,
    /// isn't kept here.
    /// </summary>
    FrameTask? building;

    protected override IEnumerator LoadRoutine()
    {
        missionService = new();
        sceneInfoController.UrlKey = HelpService.Scenes.UrlKey.Mission;
        Overlay.Layout.SetByScene(Screens.Mission);
        RenewDaily(() =>
        {
            MissionService.ReserveUpdate();
            missionService.Update(Show);
        });
        // Filled by the callback; until then loading doesn't finish.
        MissionSetInfosAPIFormat? answer = null;
        missionService.Update(received => answer = received);
        while (answer == null) yield return Wait.NextFrame;
        missionSetInfos = answer.missionSetInfos;
        missionCellListController.onTap = OnMissionRewardIconTap;
        // A tab has to be current before the list is built, as the category is read from
        // CurrentTab.
        missionTabListController.SelectFirstTab();
        missionTabListController.ShowWaiting(missionSetInfos);
        yield return InitializeMissionCellList();
        // Connected after the first build, so that selecting the first tab above doesn't start a
        // second one beside it.
        missionTabListController.onSelectTab = Rebuild;
        FinishLoading = true;
        KPIManager.Instance.SendEvent(Other.OpenMission);
    }

    protected override void OnReady() { }

    IEnumerator InitializeMissionCellList() => missionCellListController.Initialize(missionTabListController.CurrentTab.missionSetCategory, missionSetInfos);

    void Rebuild()
    {
        // A build spreads over frames and reuses cells, so an older one left running would mix its
        // missions into the new list.
        building?.Stop();
        building = StartTask(InitializeMissionCellList());
    }

    /// <summary>
    /// A mission whose reward was already received matches no case, and its tap does nothing.
    /// </summary>
    void OnMissionRewardIconTap(MissionSetInfo info)
    {
        switch (info.UserMissionResult.MissitionResultStatus)
        {
            case Status.NotCleared: Overlay.Popup.Open<MissionDetailPopupWindowController>(missionDetailPopup).SetUp(info.Mission); break;
            case Status.ClearedAndNotReceived: RewardReceive([info.UserMissionResult]); break;
        }
    }

    /// <summary>Of every category.</summary>
    public void OnAllReceiveTap() =>
        RewardReceive([.. missionSetInfos.Select(info => info.UserMissionResult).Where(result => result.IsMissionClearAndNotReceived).Take(mostAtOnce)]);

    void RewardReceive(List<UserMissionResult> results)
    {
        if (results.Count == 0)
        {
            Overlay.Popup.OpenSimple("確認", "受け取れる報酬はありません。");
            return;
        }
        var asked = results.Select(result => result.Id).ToHashSet();
        missionService.ReceiveAll(results, (answer, updated) =>
        {
            // missionSetInfos still holds the old list here, as Show comes last. Events go out for
            // the missions asked for, while the popup lists those the answer names.
            foreach (var info in missionSetInfos.Where(info => asked.Contains(info.UserMissionResult.Id)))
                KPIManager.Instance.SendEvent(Other.ReceiveMissionReward.WithValue1($"{info.Mission.Id}"));
            var received = answer.userMissionResults.Select(result => result.Id).ToHashSet();
            Overlay.Popup.Open<MissionRewardReceivedPopupWindowController>(missionRewardReceivedPopup)
                .SetUp(updated.missionSetInfos.FindAll(info => received.Contains(info.UserMissionResult.Id)));
            Show(updated);
        });
    }

    void Show(MissionSetInfosAPIFormat answer)
    {
        missionSetInfos = answer.missionSetInfos;
        // Comes before the check, so the home count is renewed even when this screen was destroyed
        // during the request.
        Overlay.HomeUI.SetMissionCount(missionSetInfos.Count(info => info.UserMissionResult.IsMissionClearAndNotReceived));
        if (IsDestroyed) return;
        missionTabListController.ShowWaiting(missionSetInfos);
        Rebuild();
    }

    public void OnReturnButtonTap() => GoTo(Screens.Home);
}
