using System.Collections;
using Engine;

namespace Tessin;

// Looks for what is new behind the buttons. The checks read the player's tables, so they are spread over many frames.
public sealed partial class OverlayFooterUIController
{
    readonly Dictionary<Screens, FrameTask> checks = [];

    static UserShopJobSpaces JobSpaces => ApplicationComponentManager.Get<UserShopJobSpaces>();

    protected override void Awake() => UserDataManager.Instance.Renewed.Add(() =>
    {
        if (sceneButtonsContainer.ActiveInHierarchy) AsyncNoticeAll();
    });

    void AsyncNoticeAll()
    {
        // Before the first download there is nothing to look at.
        if (!JobSpaces.ExistsTable()) return;
        AsyncNoticeTeamEdit();
        AsyncNoticeArbeit();
    }

    public void AsyncNoticeTeamEdit() => Check(Screens.TeamEdit, CheckTeamEdit());
    public void AsyncNoticeArbeit() => Check(Screens.Arbeit, CheckArbeit());

    void Check(Screens scene, IEnumerator check)
    {
        if (checks.TryGetValue(scene, out var running)) running.Stop();
        checks[scene] = StartTask(check);
    }

    IEnumerator CheckTeamEdit()
    {
        yield return Wait.EndOfFrame;
        var cards = SceneComponentManager.Get<UserCharacterCards>();
        var lastLook = SceneComponentManager.Get<UserTraces>().Get().LastConfirmedUserCharacterCardTime;
        SetNoticeIconActiveByScene(Screens.TeamEdit, cards.Count() > 0 && cards.FindLast().GotTime > lastLook);
    }

    IEnumerator CheckArbeit()
    {
        yield return Wait.EndOfFrame;
        var spaces = JobSpaces.FindAll().FindAll(space => space.UserCharacterId != 0);
        var isFinished = spaces.Exists(space => space.IsFinish);
        SetNoticeIconActiveByScene(Screens.Arbeit, isFinished);
        var ends = spaces.Select(space => space.ShopJobEndTime).OfType<DateTime>().ToList();
        if (isFinished || ends.Count == 0) yield break;
        yield return Wait.Seconds((ends.Min() - GameManager.Now).TotalSeconds);
        SetNoticeIconActiveByScene(Screens.Arbeit, true);
    }
}
