/*
 * Loads the league scene. LoadRoutine makes sure that the player's standing is there, starts the
 * views and the tutorial, and then collects rewards if any are due. Their answer is kept in a
 * field from which OnReady opens the popup.
 */
using System.Collections;
using Engine;

namespace Tessin;

/// <summary>The league of the shops. What the last season has earned is handed over first.</summary>
public sealed class PVPStateController : SceneStateController
{
    internal PVPUIController pvpUIController = null!;
    internal TutorialPVPController tutorialPVPController = null!;

    PVPService pvpService = null!;
    /// <summary>
    /// Stays null if there was nothing to collect, and OnReady then opens no popup.
    /// </summary>
    PvpRewardReceivedAPIFormat? receivedPvpRewards;

    protected override IEnumerator LoadRoutine()
    {
        pvpService = new();
        yield return Wait.NextFrame;
        // Missions lead here without the quests' map, which asks for the standing otherwise.
        if (!pvpService.IsReceived() || !pvpService.IsDefined()) yield return Asked(pvpService.GetUserPVP);
        // Comes after the standing has been asked for, since the first view shows nothing without
        // it.
        pvpUIController.Initialize();
        FinishLoading = true;
        tutorialPVPController.Initialize();
        if (pvpService.CanReceiveRewards()) yield return Asked(done => pvpService.ReceiveRewards(answer =>
        {
            receivedPvpRewards = answer;
            done();
        }));

        // Turns a call with a callback into a routine that can be yielded. A callback that comes
        // at once is fine too: the flag is then set before the loop looks at it.
        static IEnumerator Asked(Action<Action> ask)
        {
            var isAnswered = false;
            ask(() => isAnswered = true);
            while (!isAnswered) yield return Wait.NextFrame;
        }
    }

    protected override void OnReady()
    {
        if (receivedPvpRewards is not { } rewards) return;
        var popup = Overlay.Popup.Open<PVPReceivedRewardViewPopupController>(PVPReceivedRewardViewPopupController.Template);
        // Either list of rewards may be missing in the answer; the popup then gets an empty one.
        popup.SetDisplay(rewards.rankingOrder, rewards.pvpClassRank, rewards.pvpRankingRewards ?? [], rewards.pvpRankRewards ?? []);
        popup.OnOkEvent.Add(popup.Close);
    }
}
