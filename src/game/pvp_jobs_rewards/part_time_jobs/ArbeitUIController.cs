/*
 * Shows the shop's places and sends the player's orders to start, cheer on or stop a shift. A
 * click stores selectSpaceIndex and opens a drawer or popup, whose handler calls Send; the answer
 * ends in SetDisplay, which redraws everything from the stored places. Initialize must run before
 * SetDisplay, since it fetches the service and marks the first display. SetDisplay also hands
 * ended shifts on to ExecFinish.
 */
using Engine;

namespace Tessin;

/// <summary>The shop's places, who works there, and what can be done about it.</summary>
public sealed partial class ArbeitUIController : VeskaBehaviour
{
    internal SceneInfoController sceneInfo = null!;
    internal ArbeitMapController mapController = null!;
    internal Label shopLevel = null!, nextPlayerRank = null!;
    internal ArbeitFrame[] frames = [];
    internal ArbeitUICharacterSelectController characterSelectController = null!;
    internal ArbeitUICheerItemSelectController cheerItemSelectController = null!;

    ShopService shopService = null!;
    /// <summary>
    /// Counted from zero and read only when a handler runs, so it means the place clicked last.
    /// Requests get it plus one: frame 0 is sent as place 1.
    /// </summary>
    int selectSpaceIndex;
    bool isFirstSetDisplay;

    /// <summary>
    /// Keeps the places as last displayed until SetDisplay replaces them, which lets
    /// CheckDelete2DCharacter compare old with new.
    /// </summary>
    [Unsaved] public List<UserShopJobSpace> UserShopJobSpaceList { get; private set; } = [];
    /// <summary>From sending a request until its answer has been dealt with.</summary>
    [Unsaved] public bool IsAPIRequest { get; private set; }

    public void Initialize()
    {
        shopService = SceneComponentManager.Get<ShopService>();
        sceneInfo.UrlKey = HelpService.Scenes.UrlKey.Arbeit;
        mapController.Initialize();
        isFirstSetDisplay = true;
    }

    /// <summary>Everything anew from what is stored.</summary>
    public void SetDisplay(bool isCheered)
    {
        var (rank, levels) = (UserDataManager.Instance.CurrentUser.Rank, ApplicationComponentManager.Get<ShopLevels>());
        shopLevel.Text = $"ショップLv {levels.FindByUserRank(rank).Level}";
        // Where no further level exists the text stays empty, and the next line hides the label.
        nextPlayerRank.Text = levels.FindNextByUserRank(rank).Map(level => $"プレイヤーLv{level.UserRank}でレベルアップ").GetOrElse("");
        nextPlayerRank.SceneObject.Active = nextPlayerRank.Text != "";
        var spaces = ApplicationComponentManager.Get<UserShopJobSpaces>().FindAll();
        // Must come before the list is replaced and the frames are filled anew, because it needs
        // the old places and the heroines still held by the frames.
        CheckDelete2DCharacter(spaces);
        UserShopJobSpaceList = spaces;
        for (var i = 0; i < frames.Length; i++)
        {
            frames[i].Root.SceneObject.Active = i < spaces.Count;
            // On the first display the heroines enter the map one after another: places 0, 1 and 2
            // wait 0, 1.5 and 3 seconds. Later displays don't wait.
            if (i < spaces.Count) ShowSpace(frames[i], spaces[i], isFirstSetDisplay ? i * 1.5f : 0);
        }
        StartPlayJobVoice();
        SetActiveSelectFrame(null);
        // Hides the layer of the last ending; while it is active, FinishCheck does nothing.
        EndDirection();
        characterSelectController.Initialize();
        cheerItemSelectController.SetDisplay();
        isFirstSetDisplay = false;
        if (!isFinish) return;
        // Set only when a finish request follows, whose answer clears it again. A cheer that
        // leaves time on the shift doesn't silence a later finish.
        notPlayFinishVoice = isCheered;
        ExecFinish();
    }

    bool isFinish => UserShopJobSpaceList.Exists(space => space.UserCharacterId != 0 && space.IsFinish);

    void ShowSpace(ArbeitFrame frame, UserShopJobSpace space, float firstWait)
    {
        var isTaken = space.UserCharacterId != 0;
        frame.Info.SceneObject.Active = isTaken;
        frame.CheerButton.SceneObject.Active = isTaken;
        frame.StopButton.SceneObject.Active = isTaken;
        frame.Free.SceneObject.Active = !isTaken;
        if (!isTaken) return;
        // Must precede the map call, which reads the heroine from Info. One whose shift has ended
        // isn't put on the map.
        frame.Info.Initialize(space);
        if (!space.IsFinish) mapController.CreateCharacter(frame.Info.UserCharacter.CharacterId, firstWait);
    }

    /// <summary>Who has gone home also leaves the map.</summary>
    void CheckDelete2DCharacter(List<UserShopJobSpace> now)
    {
        // Compares heroines, not places: with 7 in an old place, she is deleted only if no new
        // place holds 7. On the first display the old list is empty and nothing happens.
        for (var i = 0; i < Math.Min(UserShopJobSpaceList.Count, frames.Length); i++)
            if (UserShopJobSpaceList[i].UserCharacterId is not 0 and var before && !now.Exists(space => space.UserCharacterId == before))
                mapController.DeleteCharacter(frames[i].Info.UserCharacter.CharacterId);
    }

    void SetActiveSelectFrame(int? index)
    {
        // With null no index matches, so all marks go off.
        for (var i = 0; i < frames.Length; i++) frames[i].SelectImage.SceneObject.Active = i == index;
    }

    // Somebody begins

    public void OnClickFrame(int index)
    {
        selectSpaceIndex = index;
        // The other drawer closes before the mark is set, because its close handler takes the
        // marks off all frames.
        if (cheerItemSelectController.IsOpen) cheerItemSelectController.OnClickClose();
        SetActiveSelectFrame(index);
        characterSelectController.OnClickCloseButtonHandler = () => SetActiveSelectFrame(null);
        characterSelectController.OnClickShiftButtonHandler = (heroine, shift) => Send(done => shopService.JobStart(selectSpaceIndex + 1, heroine, shift, done), () =>
        {
            PlayStartVoice(heroine);
            SetDisplay(false);
        });
        characterSelectController.SlideIn();
    }

    void Send(Action<Action> request, Action answered)
    {
        IsAPIRequest = true;
        request(() =>
        {
            // Cleared before the answer is dealt with, since that may send the next request, as
            // SetDisplay does through ExecFinish; clearing it afterwards would wipe the new
            // request's flag. After destruction the answer is dropped.
            IsAPIRequest = false;
            if (!IsDestroyed) answered();
        });
    }

    // Somebody is cheered on

    public void OnClickCheer(int index)
    {
        selectSpaceIndex = index;
        if (characterSelectController.IsOpen) characterSelectController.OnClickClose();
        SetActiveSelectFrame(index);
        cheerItemSelectController.OnClickCloseButtonHandler = () => SetActiveSelectFrame(null);
        cheerItemSelectController.OnClickItemButtonHandler = OnClickCheerButtonHandler;
        cheerItemSelectController.SlideIn();
    }

    void OnClickCheerButtonHandler(ShopJobSupportItem item, int itemIndex)
    {
        var popup = Overlay.Popup.OpenConfirm("応援", $"フレンドポイントを{item.FriendPoint}pt\n消費して、アルバイト時間を\n{item.ReducedMinutes / 60}時間短縮しますか？");
        popup.SetOkButtonText("短縮する");
        popup.SetCancelButtonText("やめる");
        // HasEnded is read when OK is pressed, not when the popup opens. If the shift is over,
        // nothing is sent and the drawer slides out after the notice.
        popup.OnOkEvent.Add(() => Unless(HasEnded, () => Send(done => shopService.JobSupport(selectSpaceIndex + 1, item, done), () =>
        {
            cheerItemSelectController.SlideOut();
            PlayCheerVoice(frames[selectSpaceIndex].Info.UserCharacter, itemIndex);
            SetDisplay(true);
        }), cheerItemSelectController.SlideOut));
    }

    bool HasEnded => UserShopJobSpaceList[selectSpaceIndex].IsFinish;

    /// <summary>The time may have run out while the player thought about it.</summary>
    void Unless(bool hasEnded, Action act, Action? told = null)
    {
        if (!hasEnded) act();
        else Overlay.Popup.OpenSimple("確認", "既に終了しています。").OnOkEvent.Add(() =>
        {
            told?.Invoke();
            // Finds the ended shift and sends its finish request, so the player gets the result
            // after this notice.
            SetDisplay(false);
        });
    }

    // Somebody is called back

    public void OnClickStop(int index)
    {
        selectSpaceIndex = index;
        CloseDrawers();
        SetActiveSelectFrame(index);
        ShowStopMassagePopup();
    }

    /// <summary>While one is open, no result is shown.</summary>
    public void CloseDrawers()
    {
        foreach (var drawer in (ArbeitDrawerController[])[characterSelectController, cheerItemSelectController])
            if (drawer.IsOpen) drawer.OnClickClose();
    }

    void ShowStopMassagePopup()
    {
        var popup = Overlay.Popup.OpenConfirm("中断", "アルバイトを中断すると\n親愛度や報酬がもらえません。\nよろしいですか？");
        // Only cancelling needs this; after OK, SetDisplay takes the mark off.
        popup.OnCancelEvent.Add(() => SetActiveSelectFrame(null));
        popup.OnOkEvent.Add(ExecStop);
    }

    void ExecStop() => Unless(HasEnded, () => Send(done => shopService.JobStop(selectSpaceIndex + 1, done), () => SetDisplay(false)));
}

/// <summary>One of the shop's places.</summary>
public sealed class ArbeitFrame
{
    public required Widget Root, Free, SelectImage;
    public required ArbeitCharacterInfoController Info;
    public required Button CheerButton, StopButton;
    /// <summary>The place itself, while nobody is there.</summary>
    public required Button Choose;
}
