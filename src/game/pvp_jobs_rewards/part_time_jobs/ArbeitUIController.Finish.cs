/*
 * Collects shifts that have ended and plays their ending. Update asks FinishCheck each frame, and
 * SetDisplay may call ExecFinish directly; both lead to one request, whose answer starts
 * FinishDirectRoutine. IsRunningCoroutine and finishDirectObject.Active carry the state between
 * touches: filling, full and waiting, or hidden. Confirming the popup calls SetDisplay, which
 * begins again if another shift has ended.
 */
using System.Collections;
using Engine;

namespace Tessin;

// The end of shifts: one request for all that have ended, hearts that fill, then the result.
public sealed partial class ArbeitUIController
{
    internal SceneObject finishDirectObject = null!;
    internal Area finishDirection = null!;
    internal float wait1 = 0.8f;

    readonly List<FrameTask> coroutineStack = [];
    readonly CountingSound sound = new();
    User beforeUser = null!;
    ShopJobFinishAPIFormat afterAPIFormat = null!;
    /// <summary>
    /// Set by SetDisplay after a cheer, so that the cheer voice isn't talked over; it holds for one
    /// answer and is then cleared.
    /// </summary>
    bool notPlayFinishVoice;

    [Unsaved] public bool IsRunningCoroutine { get; private set; }
    [Unsaved] public ArbeitFinishPopupController? FinishPopupController { get; private set; }

    /// <summary>The hearts are full; a touch shows the result.</summary>
    public bool WaitsForResult => finishDirectObject.Active && !IsRunningCoroutine;

    protected override void Update() => FinishCheck();

    /// <summary>Never in the midst of something else.</summary>
    void FinishCheck()
    {
        if (IsAPIRequest || IsRunningCoroutine || characterSelectController.IsOpen || cheerItemSelectController.IsOpen || finishDirectObject.Active
            || FinishPopupController != null || Overlay.Popup.CountWindows() > 0 || !isFinish) return;
        ExecFinish();
    }

    void ExecFinish()
    {
        beforeUser = UserDataManager.Instance.CurrentUser;
        foreach (var (_, _, heroine) in Finished()) KPIManager.Instance.SendEvent(KPITrackTarget.Target.Arbeit.Finish.WithValue1($"{heroine.CharacterId}"));
        Send(done => shopService.JobFinish(answer =>
        {
            afterAPIFormat = answer;
            done();
        }), () =>
        {
            if (!notPlayFinishVoice) PlayFinishVoice(afterAPIFormat.userCharacters);
            notPlayFinishVoice = false;
            // Handles of the previous ending are dropped; the stack then holds this routine and
            // the fillings it starts, so that one touch can stop them together.
            coroutineStack.Clear();
            coroutineStack.Add(StartTask(FinishDirectRoutine()));
        });
    }

    /// <summary>
    /// Take keeps the index within frames. Info still holds the heroine as ShowSpace last set her,
    /// which gives the values from before the answer. With places 0 and 2 ended, it yields indexes
    /// 0 and 2.
    /// </summary>
    IEnumerable<(int Index, ArbeitFrame Frame, UserCharacter Before)> Finished() => UserShopJobSpaceList.Take(frames.Length)
        .Select((space, i) => (space, i)).Where(one => one.space.UserCharacterId != 0 && one.space.IsFinish).Select(one => (one.i, frames[one.i], frames[one.i].Info.UserCharacter));

    IEnumerator FinishDirectRoutine()
    {
        IsRunningCoroutine = true;
        Overlay.Layout.SetOff();
        finishDirectObject.Active = true;
        foreach (var frame in frames) frame.CheerButton.SceneObject.Active = frame.StopButton.SceneObject.Active = false;
        // One who ended while the answer was on its way comes with the next.
        var gladOnes = new List<ArbeitCharacterInfoController>();
        foreach (var (_, frame, before) in Finished())
        {
            if (afterAPIFormat.userCharacters.Find(heroine => heroine.Id == before.Id) is not { } after) continue;
            frame.Info.InitializeLoveExpDirect(before, after);
            gladOnes.Add(frame.Info);
        }
        finishDirection.SceneObject.Active = true;
        finishDirection.GetComponentInChildren<TextEffectPlayer>()!.Play();
        AudioManager.Instance.PlaySE(SEKey.SE_scene014);
        yield return Wait.Seconds(wait1);
        sound.Start();
        // All fillings start at once and are then awaited in turn, so the wait lasts as long as
        // the longest: 1 s and 3 s take 3 s, not 4.
        var filling = gladOnes.ConvertAll(info => info.StartTask(info.LoveExpDirectRoutine()));
        coroutineStack.AddRange(filling);
        foreach (var one in filling) yield return one;
        sound.Stop();
        IsRunningCoroutine = false;
    }

    /// <summary>The first touch shows the end, the next one the result.</summary>
    public void OnClickFinishDirectButton()
    {
        if (!IsRunningCoroutine)
        {
            EndDirection();
            ShowFinishPopup();
            return;
        }
        foreach (var direction in coroutineStack) direction.Stop();
        sound.Stop();
        foreach (var frame in frames) frame.Info.SkipUpdate();
        // A stopped routine doesn't reach its own last line, so the flag is cleared here;
        // otherwise the next touch would skip again instead of showing the result.
        IsRunningCoroutine = false;
    }

    void ShowFinishPopup()
    {
        var popup = FinishPopupController = Overlay.Popup.Open<ArbeitFinishPopupController>(ArbeitFinishPopupController.Template);
        popup.SetDisplay(afterAPIFormat.userPresents ?? [], beforeUser);
        popup.OnClickConfirmButtonHandler = () =>
        {
            // Comes before FinishPopupController is cleared: if SetDisplay sends the next request,
            // IsAPIRequest already holds FinishCheck back.
            SetDisplay(false);
            popup.Close();
            FinishPopupController = null;
            Overlay.Layout.SetByScene(Screens.Arbeit);
        };
    }

    void EndDirection() => finishDirectObject.Active = finishDirection.SceneObject.Active = false;

    protected override void OnDestroy() => sound.Stop();
}
