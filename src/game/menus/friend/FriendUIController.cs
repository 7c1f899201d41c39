/*
 * Runs the four tabs of the friends screen: which area shows, what its list holds and what follows
 * a press in a cell. ChangeTab sets the fixed widgets and currentTab, and ResetList starts the
 * routine that fetches data if needed and builds the cells for that tab. A press in a cell comes
 * back through the handlers set in CreateCell, passes a question in Ask and goes to FriendService,
 * whose callbacks lead to Rebuild and a fresh list. Initialize has to run before ResetList.
 */
using System.Collections;
using Engine;
using Kind = Tessin.FriendService.FriendDataListKind;

namespace Tessin;

/// <summary>Friends, requests in both directions, and players who might become friends.</summary>
public sealed class FriendUIController : VeskaBehaviour
{
    /// <summary>
    /// The values double as indexes into tabButtons, so reordering them means reordering the
    /// buttons too.
    /// </summary>
    public enum Tab { Friend, SentPetition, ReceivedPetition, NewPetition }

    internal SceneObject countObject = null!, commonListObject = null!, newPetitionObject = null!, nobodyObject = null!, nobodyNewObject = null!;
    internal Label countHeaderText = null!, countText = null!;
    internal Button allRefuseButton = null!;
    internal Button[] tabButtons = [];
    internal Transform otherUserCellParent = null!, newOtherUserCellParent = null!;
    internal Template otherUserCell = null!;
    internal InputField idInputField = null!;
    internal SceneInfoController sceneInfo = null!;

    Tab currentTab;
    /// <summary>
    /// The task that builds the present list, kept so that ResetList can stop it.
    /// </summary>
    FrameTask? building;
    CellFiller cells = null!, newCells = null!;
    FriendService friendService = null!;
    UserFriends userFriendDao = null!;
    UserFriendRecommends userFriendReccomendDao = null!;
    UserFriendSentPetitions userFriendSentPetitionDao = null!;
    UserFriendReceivedPetitions userFriendReceivedPetitionDao = null!;

    public void Initialize()
    {
        sceneInfo.UrlKey = HelpService.Scenes.UrlKey.Friend;
        // Sets the widgets but loads nothing; the caller starts the first list with ResetList.
        ChangeTab(Tab.Friend);
        friendService = ApplicationComponentManager.Get<FriendService>();
        (userFriendDao, userFriendReccomendDao) = (ApplicationComponentManager.Get<UserFriends>(), ApplicationComponentManager.Get<UserFriendRecommends>());
        (userFriendSentPetitionDao, userFriendReceivedPetitionDao) = (ApplicationComponentManager.Get<UserFriendSentPetitions>(), ApplicationComponentManager.Get<UserFriendReceivedPetitions>());
        (cells, newCells) = (new(this, otherUserCellParent, nobodyObject), new(this, newOtherUserCellParent, nobodyNewObject));
    }

    void ChangeTab(Tab tab)
    {
        currentTab = tab;
        // The tab in use can't be pressed again. For SentPetition, which is 1, buttons 0, 2 and 3
        // stay pressable.
        for (var i = 0; i < tabButtons.Length; i++) tabButtons[i].Interactable = i != (int)tab;
        var isNew = tab == Tab.NewPetition;
        countObject.Active = !isNew;
        commonListObject.Active = !isNew;
        newPetitionObject.Active = isNew;
        allRefuseButton.SceneObject.Active = tab == Tab.ReceivedPetition;
        // Their number comes with the list.
        countText.Text = "";
        // New players have no count and countObject is hidden for them, so the last arm leaves the
        // words as they are.
        countHeaderText.Text = tab switch { Tab.Friend => "フレンド数", Tab.SentPetition => "申請中", Tab.ReceivedPetition => "承認待ち", _ => countHeaderText.Text };
    }

    public void OnClickTab(Tab tab)
    {
        ChangeTab(tab);
        ResetList();
    }

    /// <summary>Puts an end to a list that is still being built.</summary>
    public FrameTask ResetList()
    {
        // The old routine reads currentTab after its wait, so if left running it would add a
        // second set of cells to the new tab.
        building?.Stop();
        return building = StartTask(ListCreateRoutine());
    }

    IEnumerator ListCreateRoutine()
    {
        // Both lists are emptied before the wait, so that no cells of the former tab stay while
        // data is fetched.
        cells.Clear();
        newCells.Clear();
        var isFinishAPI = false;
        // Data that the service counts as up to date is used at once. Otherwise a request goes
        // out, and the loop below waits for its callback to set the flag.
        if (friendService.IsUpdated(KindOf(currentTab))) isFinishAPI = true;
        else Refresh(() => isFinishAPI = true);
        while (!isFinishAPI) yield return Wait.NextFrame;
        // The first three arms share one list and differ in source, date, upper limit and the
        // record put on the cell. New players go to their own list without a count, highest rank
        // first and then by id: rank 5 id 9, rank 8 id 4 and rank 5 id 2 come out as ids 4, 2, 9.
        yield return currentTab switch
        {
            Tab.Friend => Fill(userFriendDao.SelectAll(), friend => friend.FormedTime, Rank.MaxFriend, friend => Cell(friend.OtherUser).UserFriend = friend),
            Tab.SentPetition => Fill(userFriendSentPetitionDao.SelectAll(), Time, Rank.MaxSentPetition, Request),
            Tab.ReceivedPetition => Fill(userFriendReceivedPetitionDao.SelectAll(), Time, Rank.MaxReceivedPetition, Request),
            _ => newCells.Fill([.. userFriendReccomendDao.SelectAll().OrderByDescending(user => user.Rank).ThenBy(user => user.Id)], 1, user => CreateCell(newOtherUserCellParent, user)),
        };

        static DateTime Time(UserFriendPetition petition) => petition.PetitionedTime;
        // The record may be set after CreateCell has drawn the cell, since SetDisplay doesn't read
        // it; the actions behind the buttons do.
        void Request(UserFriendPetition petition) => Cell(petition.OtherUser).UserFriendPetition = petition;
        FriendOtherUserCellController Cell(OtherUser user) => CreateCell(otherUserCellParent, user);
    }

    /// <summary>
    /// Looked up at each use, so the limits follow the rank the player has at that moment.
    /// </summary>
    static PlayerRank Rank => UserDataManager.Instance.CurrentUser.CurrentRank;

    /// <summary>The newest come first.</summary>
    FrameTask Fill<T>(List<T> rows, Func<T, DateTime> time, int maximum, Action<T> make)
    {
        // Three rows with a limit of 50 read as 3/50. An empty list shows 0 and turns off refusing
        // them all, as there is nothing to send.
        countText.Text = $"{rows.Count}/{maximum}";
        allRefuseButton.Interactable = rows.Count > 0;
        return cells.Fill([.. rows.OrderByDescending(time)], 1, make);
    }

    static Kind KindOf(Tab tab) =>
        tab switch { Tab.Friend => Kind.Friend, Tab.SentPetition => Kind.SentPetition, Tab.ReceivedPetition => Kind.RecievedPetition, _ => Kind.RecommendFriend };

    void Refresh(Action onSuccess)
    {
        switch (currentTab)
        {
            case Tab.Friend: friendService.UpdateFriend(onSuccess); break;
            case Tab.SentPetition: friendService.UpdateSentPetition(onSuccess, () => { }); break;
            case Tab.ReceivedPetition: friendService.UpdateRecievedPetition(onSuccess, () => { }); break;
            default: friendService.UpdateRecommendFriend(onSuccess); break;
        }
    }

    FriendOtherUserCellController CreateCell(Transform parent, OtherUser otherUser)
    {
        var cell = otherUserCell.Instantiate(parent).GetComponent<FriendOtherUserCellController>()!;
        // SetDisplay reads the player and the tab that Initialize stores, so it has to stay behind
        // it.
        cell.Initialize(otherUser, currentTab);
        cell.SetMode(TeamEditFormationDetailFrameController.Mode.Confirm);
        cell.SetDisplay();
        (cell.OnClickActionHandler, cell.OnClickFriendApproveHandler, cell.OnClickFriendRefuseHandler) = (OnClickActionHandler, OnClickFriendApproveHandler, OnClickFriendRefuseHandler);
        return cell;
    }

    // What can be done about a player: a question first, a word afterwards.

    void OnClickActionHandler(FriendOtherUserCellController cell)
    {
        // Received requests have no case: their cells show approve and refuse instead, which have
        // handlers of their own.
        switch (currentTab)
        {
            case Tab.Friend: Ask("フレンド解除", cell, "さんの\nフレンド登録を解除しますか？", ExecFriendCancel); break;
            case Tab.SentPetition: Ask("申請取消", cell, "さんへの\nフレンド申請を取り消しますか？", ExecFriendPetitionCancel); break;
            case Tab.NewPetition: Ask("フレンド申請", cell, "さんへ\nフレンド申請しますか？", ExecFriendPetition); break;
        }
    }

    void OnClickFriendApproveHandler(FriendOtherUserCellController cell) => Ask("申請承認", cell, "さんの\nフレンド申請を承認しますか？", ExecApprove);
    void OnClickFriendRefuseHandler(FriendOtherUserCellController cell) => Ask("申請拒否", cell, "さんの\nフレンド申請を拒否しますか？", ExecRefuse);
    public void OnClickAllRefuse() => Overlay.Popup.OpenConfirm("申請一括拒否", "フレンド申請を一括拒否しますか？").OnOkEvent.Add(ExecAllRefuseCancel);

    /// <summary>Her name is her own text, and no markup of ours.</summary>
    static void Ask(string title, FriendOtherUserCellController cell, string question, Action<FriendOtherUserCellController> act) =>
        Overlay.Popup.OpenConfirm(title, RichText.Quote(cell.OtherUser.Nickname) + question).OnOkEvent.Add(() => act(cell));

    /// <summary>
    /// UserFriend is set on the friends tab alone, the one from which this is reached. Here the
    /// list is rebuilt at once behind the popup, whereas Tell waits for its OK.
    /// </summary>
    void ExecFriendCancel(FriendOtherUserCellController cell) => friendService.SendRemove(cell.UserFriend!, () =>
    {
        Overlay.Popup.OpenSimple("フレンド解除", "フレンドを解除しました。");
        Rebuild();
    });

    /// <summary>
    /// Needs the request that ListCreateRoutine put on the cell, as do approving and refusing.
    /// </summary>
    void ExecFriendPetitionCancel(FriendOtherUserCellController cell) => friendService.Cancel(cell.UserFriendPetition!, Tell("申請取消", "フレンド申請を取り消しました。"));
    /// <summary>
    /// A new player's cell carries no request record, so this goes by the player instead.
    /// </summary>
    void ExecFriendPetition(FriendOtherUserCellController cell) => friendService.SendPetition(cell.OtherUser, Tell("フレンド申請", "申請を送りました。"), Rebuild);
    void ExecApprove(FriendOtherUserCellController cell) => friendService.SendApprove(cell.UserFriendPetition!, Tell("申請承認", "申請を承認しました。"), Rebuild);
    void ExecRefuse(FriendOtherUserCellController cell) => friendService.SendRefuse(cell.UserFriendPetition!, Tell("申請拒否", "申請を拒否しました。"));
    /// <summary>
    /// The requests are read when the question is answered with OK, not when it is opened.
    /// </summary>
    void ExecAllRefuseCancel() => friendService.SendRefuses(userFriendReceivedPetitionDao.SelectAll(), Tell("申請一括拒否", "申請を一括拒否しました。"));

    /// <summary>
    /// Opens nothing yet: it returns an action for the service to call. The list is rebuilt once
    /// the player confirms the popup, so the old cells stay behind it until then.
    /// </summary>
    Action Tell(string title, string text) => () => Overlay.Popup.OpenSimple(title, text).OnOkEvent.Add(Rebuild);

    void Rebuild()
    {
        // An answer or a popup can outlast the screen, and no task should be started on a
        // destroyed one.
        if (!IsDestroyed) ResetList();
    }

    // Search

    public void OnClickFind()
    {
        // Spaces around the id are dropped, so a field with nothing but spaces counts as empty and
        // no search is sent.
        var id = idInputField.Text.Trim();
        Log.Info("OnClickFind: input text=" + id);
        if (id == "") Overlay.Popup.OpenSimple("検索失敗", "IDが入力されていません。");
        else if (id == UserDataManager.Instance.CurrentUser.AliasId) Overlay.Popup.OpenSimple("検索失敗", "他のユーザーIDを入力してください。");
        else ExecUserSearch(id);
    }

    void ExecUserSearch(string aliasId) => friendService.UserSearch(aliasId, found =>
    {
        // The answer may arrive after the player has left, when the list and the field are gone.
        if (IsDestroyed) return;
        // The player found takes the place of the recommended ones, until the next ResetList fills
        // the list again.
        newCells.Clear();
        CreateCell(newOtherUserCellParent, found);
        idInputField.Text = "";
    });

    public void GoToBack() => SceneTransitionManager.Instance.LoadAsyncReturnScene();
}
