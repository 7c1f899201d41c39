/*
 * Runs the present box popup with its two pages, waiting presents and received history. Start
 * shows the first page and fills it from the local table. Receiving goes through
 * PresentReceiveService, and closing the popup that tells the outcome reads the table again. The
 * history is asked of the server at each press, stored, and put on screen once its cells are made.
 * Both pages share one scroll view, and isHistoryDisplay tells which of them is showing.
 */
using System.Numerics;
using Engine;
using Reason = Tessin.UserPresentReceiveAPIFormat.OneReceivedResult.Reason;
using Result = Tessin.UserPresentReceiveAPIFormat.OneReceivedResult;

namespace Tessin;

/// <summary>What waits for the player, and on a second page what has been received.</summary>
public sealed class PresentBoxPopupWindowController : OverlayPopupWindow
{
    const string LabelPresentBox = "プレゼント", DescriptionPresentBox = "表示される件数は100件までです。\n受取期限を過ぎたプレゼントは削除されます。";
    const string LabelHistory = "受け取り履歴", DescriptionHistory = "受け取り履歴には100件まで表示されます。";
    const string PresentReceivedMessage = "プレゼントを受け取りました。";
    const string AwakeningItemConvertedFromCharacterCardMessage = "<color=red>※既に所持しているスナップは\n覚醒アイテムに変化しました。</color>";
    const string AwakeningItemConvertedFromCharacterPartMessage = "<color=red>※既に所持している衣装は\n覚醒アイテムに変化しました。</color>";
    const string UserPresentExpiredMessage = "<color=red>※受取期限が切れているため{0}件のプレゼントを受け取れませんでした。</color>";
    const string UserAccessoriesFullStockedMessage = "<color=red>※グッズ所持数上限により{0}件のグッズを受け取れませんでした。</color>";
    const int cellsEachFrame = 10;

    internal Label labelHeader = null!, description = null!;
    internal SceneObject nonPresentText = null!, presentContent = null!, historyContent = null!, presentButtons = null!, historyButtons = null!;
    internal ScrollView scrollRect = null!;
    internal Scrollbar scrollbar = null!;
    internal Button allReceiveButton = null!;
    internal Template presentCell = null!, historyCell = null!, itemReceivedPopup = null!;

    /// <summary>
    /// Turns true only when the history cells are all in place, not when the button is pressed.
    /// </summary>
    bool isHistoryDisplay;
    /// <summary>
    /// Holds all rows read from the table, expired ones included. The cells are made from a
    /// filtered copy.
    /// </summary>
    List<UserPresent> userPresentList = [];
    CellFiller presents = null!, histories = null!;
    UserPresents userPresents = null!;
    UserPresentReceivedHistories userPresentReceivedHistories = null!;
    PresentReceiveService presentReceiveService = null!;

    public override void Initialize()
    {
        base.Initialize();
        (userPresents, userPresentReceivedHistories) = (ApplicationComponentManager.Get<UserPresents>(), ApplicationComponentManager.Get<UserPresentReceivedHistories>());
        presentReceiveService = ApplicationComponentManager.Get<PresentReceiveService>();
        (presents, histories) = (new(this, presentContent.Transform), new(this, historyContent.Transform));
    }

    protected override void Start()
    {
        // The list is still empty here, so the text for an empty box is switched on. LoadPresents
        // sets it again right after, from the rows it has read.
        InitializePresentBox();
        LoadPresents();
    }

    /// <summary>
    /// Also serves the way back from the history. It makes no cells, because those of the presents
    /// were only hidden.
    /// </summary>
    void InitializePresentBox()
    {
        ShowPage(false, LabelPresentBox, DescriptionPresentBox);
        presentContent.Active = true;
        historyContent.Active = false;
    }

    /// <summary>
    /// Switches the texts, the buttons and the scroll target, but not which content is active. That
    /// is left to the caller, because the history becomes visible only after it has been filled.
    /// </summary>
    void ShowPage(bool history, string label, string about)
    {
        (labelHeader.Text, description.Text) = (label, about);
        (presentButtons.Active, historyButtons.Active) = (!history, history);
        nonPresentText.Active = !history && userPresentList.Count == 0;
        scrollRect.Content = (history ? historyContent : presentContent).RectTransform!;
        scrollRect.VerticalNormalizedPosition = 1;
    }

    public void LoadPresents()
    {
        // Nothing has been asked for yet without a table.
        userPresentList = userPresents.ExistsTable() ? userPresents.FindBy("1 ORDER BY Id DESC") : [];
        // The count and the button go by the whole list, while the cells below leave out what has
        // expired.
        Overlay.HomeUI.SetPresentCount(userPresentList.Count);
        allReceiveButton.Interactable = userPresentList.Count > 0;
        nonPresentText.Active = !isHistoryDisplay && userPresentList.Count == 0;
        presents.Fill(userPresentList.FindAll(present => !present.Expired()), cellsEachFrame, present =>
        {
            var cell = Put<PresentBoxCellController>(presentCell, presentContent, present);
            cell.SetExpiry(present.ExpiryTime);
            // One present takes the same path as all of them, as a list with a single id.
            cell.SetOnReceiveClick(() => Receive([present.Id]));
        });
    }

    static T Put<T>(Template template, SceneObject content, UserPresentBase present) where T : PresentBoxCellBaseController
    {
        var cell = template.Instantiate(content.Transform).GetComponent<T>()!;
        cell.SetIcon(present.GetRewardKind(), present.RewardId, present.RewardCount);
        cell.SetName(present.Name);
        cell.SetCount(present.RewardCount);
        cell.SetDescription(present.Description);
        return cell;
    }

    /// <summary>
    /// Sends the ids of expired presents too. Those that the answer marks as skipped for that
    /// reason get their own line in the message.
    /// </summary>
    public void AllReceive() => Receive([.. userPresentList.Select(present => present.Id)]);

    /// <summary>
    /// The first handler reports what was received, followed by notes and by what was skipped. The
    /// second reports only the reasons for skipping. Both read the table again once their popup is
    /// dismissed.
    /// </summary>
    void Receive(List<long> ids) => presentReceiveService.Receive(ids, answer =>
    {
        var received = answer.results.FindAll(result => result.GetStatus() == Result.Status.Received);
        // A conversion note appears once, however many presents were converted, whereas the lines
        // for skipped ones carry a count.
        var note = "";
        if (received.Exists(result => result.ContainsReason(Reason.AwakeningItemConvertedFromCharacterCard))) note += $"\n{AwakeningItemConvertedFromCharacterCardMessage}";
        if (received.Exists(result => result.ContainsReason(Reason.AwakeningItemConvertedFromCharacterPart))) note += $"\n{AwakeningItemConvertedFromCharacterPartMessage}";
        var popup = Overlay.Popup.Open<ItemReceivedPopupWindow>(itemReceivedPopup);
        popup.SetMessage($"{PresentReceivedMessage}{note}{Skipped(answer.results.FindAll(result => result.GetStatus() == Result.Status.Skipped))}");
        popup.OnCloseEvent.Add(ShowWhatIsLeft);
    }, answer => Overlay.Popup.OpenSimple("確認", Skipped(answer.results)).OnOkEvent.Add(ShowWhatIsLeft));

    void ShowWhatIsLeft()
    {
        // When the player is led away, both popups close at once.
        if (!IsDestroyed) LoadPresents();
    }

    /// <summary>Why some were left in the box.</summary>
    static string Skipped(List<Result> results)
    {
        return Line(UserPresentExpiredMessage, Reason.UserPresentExpired) + Line(UserAccessoriesFullStockedMessage, Reason.UserAccessoriesFullStocked);

        // Gives an empty string when no result has the reason, so that the lines can simply be
        // joined. With 2 expired and none over the limit, the outcome is a line break and the
        // expiry line with 2 in it. A result that has both reasons counts in both lines.
        string Line(string message, Reason reason) => results.Count(result => result.ContainsReason(reason)) is > 0 and var count ? "\n" + string.Format(message, count) : "";
    }

    public void OnHistoryButton() => new UserPresentReceivedHistoryAPIRequest
    {
        OnSuccess = (_, answer) =>
        {
            // The rows are stored even if the popup has been closed in the meantime; only the
            // display needs it to exist.
            userPresentReceivedHistories.Replace(answer.userPresentReceivedHistories);
            if (!IsDestroyed) InitializeHistory(answer.userPresentReceivedHistories);
        },
    }.Send(true);

    void InitializeHistory(List<UserPresentReceivedHistory> rows)
    {
        ShowPage(true, LabelHistory, DescriptionHistory);
        StartTask(LoadHistories());

        System.Collections.IEnumerator LoadHistories()
        {
            // The presents stay active while the history cells are made. The two contents and the
            // flag then change together.
            yield return histories.Fill(rows, cellsEachFrame, present => Put<PresentHistoryCellController>(historyCell, historyContent, present).SetReceived(present.ReceivedTime));
            (presentContent.Active, historyContent.Active, isHistoryDisplay) = (false, true, true);
        }
    }

    public void OnNotReceived()
    {
        // Does nothing while the history is still being filled. Going back then would be undone
        // when LoadHistories ends and switches to the history.
        if (!isHistoryDisplay) return;
        isHistoryDisplay = false;
        InitializePresentBox();
    }

    public void OnClose() => Close();

    /// <summary>A handle that would be too short to be caught.</summary>
    public void OnScroll(Vector2 position)
    {
        // A handle of 0.04 is raised to 0.2, while one of 0.15 is left as it is. It is done on
        // scrolling, as the list's Scrolled event calls this.
        if (scrollbar.Size < 0.1f) scrollbar.Size = 0.2f;
    }

    public static readonly Template Template = PopupFrames.Template<PresentBoxPopupWindowController>("PresentBoxPopup", (popup, ui) =>
    {
        var window = ui.Sized(1020, 1720).PopupWindow(LabelPresentBox, 1720, 1020).Cover();
        popup.labelHeader = window.Words();
        popup.description = window.Text(Look.Note.Sized(26), "").Box(40, 128, 940, 84);
        var well = window.Well().Cover(28, 220, 28, 204);
        var list = popup.scrollRect = well.List(12).Cover(10, 0, 10, 0);
        list.Scrolled.Wire(popup.OnScroll);
        popup.presentContent = list.Content.SceneObject;
        var history = list.Put<ColumnLayout>("History");
        history.Padding = new(0, 16, 0, 24);
        history.Spacing = 12;
        history.Align = Anchor.Top;
        history.Rect.Fit = FitTo.Height;
        // Beside the presents, not among them.
        history.Transform.SetParent(list.Transform, false);
        popup.historyContent = history.At(Anchor.Top).Hidden().SceneObject;
        popup.nonPresentText = well.Nothing("プレゼントはありません").At(Anchor.Center).Hidden().SceneObject;
        popup.scrollbar = window.Bar(list).At(Anchor.TopRight, 10, 240).Sized(10, 1250);
        (popup.presentCell, popup.historyCell, popup.itemReceivedPopup) = (PresentBoxCellController.Template, PresentHistoryCellController.Template, ItemReceivedPopupWindow.Template);

        // The two button areas cover the same space, so only one may be active at a time. ShowPage
        // sees to that, and the history's area starts hidden.
        var buttons = window.Area().Cover().Named("PresentButtons");
        popup.presentButtons = buttons.SceneObject;
        buttons.Button(Look.Cancel, "閉じる").Sized(230, 112).At(Anchor.Bottom, -328, 62).Named("CloseButton").Clicked.Wire(popup.OnClose);
        buttons.Button<SingleIntervalButton>(Look.Secondary, "履歴").Sized(220, 112).At(Anchor.Bottom, -88, 62).Clicked.Wire(popup.OnHistoryButton);
        popup.allReceiveButton = buttons.Button<SingleIntervalButton>(Look.Primary, "すべて受取").Sized(390, 112).At(Anchor.Bottom, 232, 62);
        popup.allReceiveButton.Clicked.Wire(popup.AllReceive);

        buttons = window.Area().Cover().Named("HistoryButtons").Hidden();
        popup.historyButtons = buttons.SceneObject;
        buttons.Button(Look.Secondary, Glyph.Back, "プレゼントへ").Sized(430, 112).At(Anchor.Bottom, -190, 62).Clicked.Wire(popup.OnNotReceived);
        buttons.Button(Look.Cancel, "閉じる").Sized(300, 112).At(Anchor.Bottom, 200, 62).Clicked.Wire(popup.OnClose);
    }, 1020);
}
