/*
 * Offers the title's two account actions and brings its own contents back when the popup opened
 * for either closes. A take-over runs from the inner popup's OK through TakeOver to
 * AccountService: success clears a left-over battle, closes both windows and calls
 * TakeOverCallback, while a refusal keeps the entries and closes only the inner one. Both ways of
 * closing end in Close, but only Cancel raises OnCancelEvent.
 */
using Engine;

namespace Tessin;

/// <summary>The title's settings: showing this device's account, and taking over one from another device.</summary>
public sealed class ConfigurationPopupWindow : OverlayPopupWindow
{
    /// <summary>Hidden while another popup has the word.</summary>
    internal SceneObject contents = null!;
    internal Label title = null!;
    internal Template accountConfirmPopup = null!, accountTakeoverPopup = null!;

    /// <summary>What was refused last. The player mends it rather than typing it anew.</summary>
    static (string Id, string Password) refused = ("", "");

    /// <summary>
    /// Still set after that popup has closed, which is why Close asks for IsDestroyed as well.
    /// </summary>
    AccountTakeoverConfirmPopupWindow? accountTakeoverPopupWindow;
    /// <summary>
    /// Set once closing begins, so that the inner popup's closing doesn't bring the contents back
    /// for a moment.
    /// </summary>
    bool isLeaving;
    AccountService accountService = null!;
    QuestStageTransactionService stageTransactionService = null!;
    PvpTransactionService pvpTransactionService = null!;

    public GameEvent OnCancelEvent { get; } = new();

    /// <summary>After a successful take-over.</summary>
    public Action? TakeOverCallback { get; set; }

    public override void Initialize()
    {
        base.Initialize();
        accountService = ApplicationComponentManager.Get<AccountService>();
        stageTransactionService = ApplicationComponentManager.Get<QuestStageTransactionService>();
        pvpTransactionService = ApplicationComponentManager.Get<PvpTransactionService>();
        title.Text = "設定";
    }

    public void HideContents() => contents.Active = false;

    public void ShowContents()
    {
        if (!IsDestroyed && !isLeaving) contents.Active = true;
    }

    public void OnAccountConfirmButton()
    {
        HideContents();
        Overlay.Popup.Open<AccountConfirmPopupWindow>(accountConfirmPopup).OnCloseEvent.Add(ShowContents);
    }

    public void OnAccountTakeoverButton()
    {
        HideContents();
        var popup = accountTakeoverPopupWindow = Overlay.Popup.Open<AccountTakeoverConfirmPopupWindow>(accountTakeoverPopup);
        // Empty strings at first and after a success; after a refusal, the trimmed entries of that
        // attempt.
        popup.SetId(refused.Id);
        popup.SetPassword(refused.Password);
        // OK doesn't close the popup here; TakeOver decides, so that empty fields can be filled in
        // on the same page.
        popup.OnOkEvent.Add(() => TakeOver(popup));
        popup.OnCancelEvent.Add(popup.Close);
        // Also after a refusal: nothing else would bring them back.
        popup.OnCloseEvent.Add(ShowContents);
    }

    void TakeOver(AccountTakeoverConfirmPopupWindow popup)
    {
        // What is pasted often brings a blank or a line's end along.
        var (id, password) = (popup.GetId().Trim(), popup.GetPassword().Trim());
        popup.ResetError();
        // Both fields are checked before stopping, so two empty ones are reported in one message.
        if (id == "") popup.AddError(AccountTakeoverConfirmPopupWindow.ErrorType.EmptyId);
        if (password == "") popup.AddError(AccountTakeoverConfirmPopupWindow.ErrorType.EmptyPassword);
        if (popup.HasError)
        {
            popup.HideContents();
            var message = Overlay.Popup.OpenSimple("データ引き継ぎエラー", popup.GetError());
            message.SetOkButtonText("閉じる");
            // Brings the inner popup back with its entries untouched; this window stays hidden
            // behind it.
            message.OnCloseEvent.Add(popup.ShowContents);
            return;
        }
        accountService.TakeOver(id, password, () =>
        {
            // Cleared so that the next opening doesn't offer entries that have already been used.
            refused = ("", "");
            // It belongs to the account that is leaving.
            if (ExistsBattleTransaction()) ClearBattleTransaction();
            Close();
            TakeOverCallback?.Invoke();
        }, _ =>
        {
            // Kept before closing, because the fields go with the popup. The field is static, so
            // the entries also outlast this window.
            refused = (id, password);
            popup.Close();
        });
    }

    /// <summary>
    /// One open battle of either kind is enough, and ClearBattleTransaction then deletes both
    /// kinds.
    /// </summary>
    public bool ExistsBattleTransaction() => stageTransactionService.ExistsTransaction() || pvpTransactionService.ExistsTransaction();

    public void ClearBattleTransaction()
    {
        stageTransactionService.DeleteLocalTransaction();
        pvpTransactionService.DeleteLocalTransaction();
    }

    public void Cancel()
    {
        Close();
        OnCancelEvent.Invoke();
    }

    public override void Close()
    {
        // Has to come first, since closing the inner popup calls ShowContents.
        isLeaving = true;
        if (accountTakeoverPopupWindow is { IsDestroyed: false } inner)
        {
            // With the inner popup open, this window closes only after it. The handler is added
            // before inner.Close, so it can't miss the event even if that is raised at once.
            inner.OnCloseEvent.Add(base.Close);
            inner.Close();
        }
        else base.Close();
    }

    public static readonly Template Template = PopupFrames.Template<ConfigurationPopupWindow>("ConfigurationPopup", (popup, ui) =>
    {
        (popup.accountConfirmPopup, popup.accountTakeoverPopup) = (AccountConfirmPopupWindow.Template, AccountTakeoverConfirmPopupWindow.Template);
        var page = ui.PopupContents();
        popup.contents = page.SceneObject;
        popup.title = page.PopupPage(gap: 14);
        Choice("アカウント確認", "引き継ぎIDと引き継ぎコードを見る", popup.OnAccountConfirmButton, "AccountConfirmButton");
        page.Area(10, 16);
        Choice("データ引き継ぎ", "ほかの端末のデータで遊ぶ", popup.OnAccountTakeoverButton, "AccountTakeoverButton");
        // Wired to Cancel and not to Close, so that the opener hears of it when the player leaves
        // without a take-over.
        page.PopupButton("閉じる").Loose().Named("CloseButton").Clicked.Wire(popup.Cancel);

        void Choice(string words, string note, Action act, string name)
        {
            page.Button<SingleIntervalButton>(Look.Secondary, words).Sized(620, 112).Named(name).Clicked.Wire(act);
            page.Text(Look.Note, note);
        }
    });
}
