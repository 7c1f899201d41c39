/*
 * Carries out the steps of the title's state machine: greeting, account, downloads, and the
 * question whether to resume a battle or a draw that was cut off. The machine calls the public
 * methods; those that wait for the player or a service send an event through fsm later, while the
 * Exists and Is methods answer its branches at once. Initialize has to run first, since it fetches
 * the services the others use. The waiting sign is shared between steps: Login turns it on and
 * ResourceDownload or a lost account's popup turns it off. GoTo and Reload end the title by
 * loading a scene.
 */
using System.Collections;
using Engine;
using AccountError = Tessin.AccountService.AccountError;

namespace Tessin;

/// <summary>
/// The steps from the title to the first screen, for the scene's state machine. A step that ends later answers with an event;
/// one whose request fails answers nothing, because the error popup leads back to a new title.
/// </summary>
public sealed class TitleStateController : VeskaBehaviour
{
    const int errorLayer = 2, pictureSeconds = 5;
    /// <summary>
    /// A decimal megabyte, for the size shown in the download question.
    /// </summary>
    const long megabyte = 1_000_000;

    internal Button pressButton = null!, configurationButton = null!, inquiryButton = null!, dataRepairButton = null!;
    /// <summary>Of the flashing prompt. It flashes faster for a moment before the title is left.</summary>
    internal Animator animator = null!;
    internal float flashSpeed = 1, flashDuration;
    internal Template accountCreatePopup = null!, configurationPopup = null!, inquiryPopup = null!, dataRepairPopup = null!, redumeBattlePopup = null!;
    internal StateMachine fsm = null!;
    internal Label applicationVersion = null!;
    internal AudioClip? audioClip;
    internal float titleCallWaitSeconds, charactersShowWaitSeconds;
    internal SceneObject charactersObject = null!;

    /// <summary>
    /// Written by the popup of ConfirmRedumeBattle and read in the next state. It starts as false,
    /// so a popup closed without an answer counts as giving the battle up.
    /// </summary>
    bool confirmRedumeBattleAnswer;
    AccountService accountService = null!;
    QuestStageTransactionService stageTransactionService = null!;
    PvpTransactionService pvpTransactionService = null!;
    HelpService helpService = null!;
    GachaService gachaService = null!;

    /// <summary>
    /// Belongs to the machine's first state, to which no other state leads back. It must run once
    /// per title, because the version is appended to the label and a second run would show it
    /// twice.
    /// </summary>
    public void Initialize()
    {
        accountService = ApplicationComponentManager.Get<AccountService>();
        stageTransactionService = ApplicationComponentManager.Get<QuestStageTransactionService>();
        pvpTransactionService = ApplicationComponentManager.Get<PvpTransactionService>();
        helpService = ApplicationComponentManager.Get<HelpService>();
        gachaService = ApplicationComponentManager.Get<GachaService>();
        applicationVersion.Text += Clients.ApplicationVersion;
        AndroidBackKeyManager.Instance.SetApplicationExitAction();
        // An error may have led here out of the store.
        Overlay.HeaderUI.IsOpenedPaymentWindow = false;
        PaymentManager.LastInstance?.Drop();
        // Showing the group lets TitleHeroines choose the voice and save it. That has to happen
        // before PlayTitleCall loads it, hence 0.1 seconds here against 0.5 there; the other way
        // round, the voice might not be that of the heroine in front.
        WaitAction(charactersShowWaitSeconds, () => charactersObject.Active = true);
    }

    /// <summary>The heroine of the start calls the title, if her voice is still there; else another one.</summary>
    public void PlayTitleCall() => WaitAction(titleCallWaitSeconds, () =>
    {
        // Without a saved voice, or with one that has no clip, a new one is chosen. If that has no
        // clip either, the clip the scene loaded is played.
        var voice = Memory.PopLoad<CallVoice>(Keys.Title.CALL_VOICE).OrNull();
        if (voice?.TitleCall == null)
        {
            voice = new CallVoice();
            voice.InitializeVoice();
        }
        AudioManager.Instance.PlayVoiceOneShot(voice.TitleCall ?? audioClip);
    });

    // Signing up and logging in

    public bool ExistsAccount() => accountService.Exists();
    public bool IsAccountClosed() => accountService.IsClosed();
    public bool IsAccountDamaged() => accountService.IsDamaged();

    /// <summary>
    /// Closing the notice leads back to the waiting title; a closed account gets no further from
    /// here.
    /// </summary>
    public void TellClosedAccount() => Overlay.Popup.OpenSimple("お知らせ", AccountConfirmPopupWindow.ClosedText).OnCloseEvent.Add(() => fsm.Send("CANCEL"));
    public void TellDamagedAccount() => TellLostAccount("この端末のアカウントの記録が\nこわれていて、読めませんでした。");
    public void TellUnknownAccount() => TellLostAccount("この端末のアカウントは、\nお店の記録にありませんでした。");

    /// <summary>The player may have written down the ID and the code of one that can still be played.</summary>
    void TellLostAccount(string reason)
    {
        // Login left the waiting sign on, and an unknown account is found only during the login,
        // so the sign has to go before the question.
        Overlay.Loading.Stop();
        var question = Overlay.Popup.OpenConfirm("お知らせ", $"{reason}\n\n引き継ぎIDと引き継ぎコードがあれば、\nつづきから遊べます。\nなければ、はじめからの開店になります。");
        question.SetOkButtonText("引き継ぐ");
        question.SetCancelButtonText("はじめから");
        question.OnOkEvent.Add(() => fsm.Send("TAKE_OVER"));
        question.OnCancelEvent.Add(() => fsm.Send("NEW"));
    }

    /// <summary>
    /// Opens the settings and presses their takeover button for the player. The window's own
    /// callbacks then send TAKE_OVER, which leads to the login, or CANCEL.
    /// </summary>
    public void TakeOver() => OpenConfigurationWindow().OnAccountTakeoverButton();

    public void CreateAccount() => CreateAccountWindow();

    public void CreateAccountWindow()
    {
        var popup = Overlay.Popup.Open<AccountCreateConfirmPopupWindow>(accountCreatePopup);
        (popup.onAgreementButton, popup.onPrivacyPolicyButton) = (helpService.OpenHelpTermsOfService, helpService.OpenHelpPrivacyPolicy);
        popup.OnOkEvent.Add(() => SignUp(popup));
        popup.OnCancelEvent.Add(() =>
        {
            popup.Close();
            fsm.Send("CANCEL");
        });
    }

    void SignUp(AccountCreateConfirmPopupWindow popup)
    {
        // A null from the trimming becomes an empty name, so that ValidateNickname judges it like
        // any other input.
        var nickname = User.TrimForNickname(popup.GetNickName()) ?? "";
        popup.ResetError();
        // The name is checked before the agreement, so one error shows at a time. No event is sent
        // on an error, including one from the request itself: the popup stays open and the player
        // can try again.
        if (accountService.ValidateNickname(nickname) is var error and not AccountError.None) popup.AddError(error);
        else if (!popup.IsToggleOn()) popup.AddError(AccountError.NoAgreement);
        else accountService.SignUp(nickname, () =>
        {
            // It would belong to an account that was lost.
            ClearBattleTransaction();
            popup.Close();
            fsm.Send("OK");
        }, popup.AddError);
    }

    /// <summary>The sign of waiting stays on for the steps that follow.</summary>
    public void Login()
    {
        // From here on the back key no longer has the exit action that Initialize set.
        AndroidBackKeyManager.Instance.ClearBackKeyActions();
        Overlay.Loading.Play();
        accountService.Login(() => fsm.Send("OK"), () => fsm.Send("UNKNOWN"));
    }

    // Downloads

    public void DataDownload()
    {
        // Shared by the callbacks and ShowWaiting. It must be true before OK is sent: the next
        // step stops the waiting sign, and a loop still running would turn it on again a frame
        // later.
        var done = false;
        // The steps are nested, so the shop's download starts only after the packs have come, and
        // OK is sent only after both.
        ApplicationComponentManager.Get<DataDownloadService>().ProcessDownload(this, () =>
        {
            UserDataManager.Instance.StartTimerRecovery();
            // Its badge looks at the jobs before anybody enters the shop.
            new ShopService().Download(() =>
            {
                done = true;
                fsm.Send("OK");
            });
        });
        StartTask(ShowWaiting());

        // One of the packs takes the sign away when it has come, whatever the others do.
        IEnumerator ShowWaiting()
        {
            while (!done)
            {
                Overlay.Loading.Play();
                yield return Wait.NextFrame;
            }
        }
    }

    public void ResourceDownload() => ApplicationComponentManager.Get<ResourceDownloadService>().SyncResourceVersion(result =>
    {
        // Takes away the sign that has been on since the login, so that it doesn't cover the
        // question about the download.
        Overlay.Loading.Stop();
        if (result.NeedUpdate) StartTask(Download(result.ResourceDownloadPlan));
        else fsm.Send("OK");
    });

    /// <summary>
    /// Asks first, then loads by the plan and shows the progress. OK is sent only at the very end,
    /// so the machine stays in its state meanwhile.
    /// </summary>
    IEnumerator Download(ResourceDownloadPlan plan)
    {
        // The others may be among what is missing.
        Overlay.Loading.SetLoadingImageType(true);
        var (ok, cancel) = (false, false);
        var question = Overlay.Popup.OpenConfirm("確認",
            $"<size=32>更新データのダウンロードを行います。\n\nダウンロードサイズ:{plan.TotalWeight / megabyte:N2}MB\n\nダウンロードサイズが50MBを超える場合、\nWi-Fi環境でのダウンロードを推奨します。</size>");
        question.OnOkEvent.Add(() => ok = true);
        question.OnCancelEvent.Add(() => cancel = true);
        // Closing counts as a refusal, but it may also follow OK and set both flags. That is why
        // the check after the loop looks at ok alone.
        question.OnCloseEvent.Add(() => cancel = true);
        while (!ok && !cancel) yield return Wait.NextFrame;
        if (!ok)
        {
            // The game can't go on without these files, so a refusal leads to a new title instead
            // of an event.
            Reload();
            yield break;
        }
        Overlay.Loading.PlaySceneLoading();
        Overlay.Loading.ShowDownloadGauge(0, plan.TotalCount, plan.CompletedCount);
        var nextPicture = Time.RealNow + pictureSeconds;
        yield return ApplicationComponentManager.Get<ResourceDownloadService>().LoadByPlan((now, _) =>
        {
            Overlay.Loading.UpdateCurrentDownloadGauge(now.CompletedCount);
            // Pictures change only when progress is reported, and at least five seconds apart.
            // With reports after 4, 6, 9 and 12 seconds, the picture changes at 6 and at 12, since
            // the next change is due at 11.
            if (Time.RealNow < nextPicture) return;
            // Something to look at when it takes long.
            Overlay.Loading.ChangeLoadingImage();
            nextPicture = Time.RealNow + pictureSeconds;
        }, this);
        // Fills the gauge whatever the last report said, and the second after it lets the player
        // see it full.
        Overlay.Loading.UpdateCurrentDownloadGauge(plan.TotalCount);
        yield return Wait.Seconds(1);
        Overlay.Loading.HideDownloadGauge();
        fsm.Send("OK");
    }

    /// <summary>
    /// Static, so that other popups can add it as a handler without knowing the controller. The
    /// title is built anew, with a new machine in its first state.
    /// </summary>
    internal static void Reload() =>
        SceneTransitionManager.Instance.LoadAsync(Screens.Title, LoadType.Simple);

    // A battle that was cut off

    /// <summary>The game ended when the server had just been asked to begin it.</summary>
    public bool ExistsUnheardBattle() => stageTransactionService.ExistsUnheard() || pvpTransactionService.ExistsUnheard();

    /// <summary>
    /// Expects ExistsUnheardBattle to be true, since everything that isn't a stage is treated as a
    /// PvP battle. Only the PvP service can answer GONE, after which the local records are cleared.
    /// </summary>
    public void StartUnheardBattle()
    {
        if (stageTransactionService.ExistsUnheard()) stageTransactionService.ResumeUnheard(() => fsm.Send("STARTED"));
        else pvpTransactionService.ResumeUnheard(() => fsm.Send("STARTED"), () => fsm.Send("GONE"));
    }

    /// <summary>
    /// Counts unheard battles too; the machine tells them apart later, once the player has agreed
    /// to resume.
    /// </summary>
    public bool ExistsBattleTransaction() => ExistsUnheardBattle() || stageTransactionService.ExistsTransaction() || pvpTransactionService.ExistsTransaction();
    public bool ExistsContinueProcessingTransaction() => stageTransactionService.ExistsContinueProcessingTransaction();
    public void RedumeContinue(string eventMessage) => stageTransactionService.RedumeContinue(() => fsm.Send(eventMessage));

    public void ConfirmRedumeBattle()
    {
        var popup = Overlay.Popup.Open<OkCancelPopupWindow>(redumeBattlePopup, errorLayer);
        popup.OnOkEvent.Add(() => Answer(true));
        popup.OnCancelEvent.Add(() => Answer(false));
        popup.OnCloseEvent.Add(() => fsm.Send("CALLBACK"));

        void Answer(bool answer)
        {
            // The answer must be stored before Close, because closing sends CALLBACK and the next
            // state reads the answer.
            confirmRedumeBattleAnswer = answer;
            popup.Close();
        }
    }

    public bool IsAnsweredRedumeBattle() => confirmRedumeBattleAnswer;

    /// <summary>
    /// Clears both kinds, as the callers don't know which one exists. It serves the refusal of a
    /// battle as well as a new account.
    /// </summary>
    public void ClearBattleTransaction()
    {
        stageTransactionService.DeleteLocalTransaction();
        pvpTransactionService.DeleteLocalTransaction();
    }

    // A draw that was cut off

    public bool ExistsUnheardDraw() => gachaService.ExistsUnheard();

    public void AskForDraw()
    {
        var question = Overlay.Popup.OpenConfirm("撮影の続き",
            "撮影の途中で終わっていました。\n続きを見ますか？\n\n<size=30>料金がかかるのは一度だけです。\n「いいえ」でも、撮れていたスナップは\nもう受け取っています。</size>");
        question.OnOkEvent.Add(() => gachaService.ResumeUnheard((gacha, deal, displayTime, result) =>
        {
            // The result is laid ready before the scene changes, as the direction scene has to
            // find it there. No event is sent on this way, because the title is left.
            GachaStateController.LayReady(gacha, deal, deal.gachaStep, displayTime, result);
            GoTo(Screens.GachaDirection, LoadType.Simple);
        }, () => fsm.Send("CANCEL")));
        question.OnCancelEvent.Add(() =>
        {
            // A refusal forgets the draw, so the next title doesn't ask about it again.
            gachaService.ForgetUnheard();
            fsm.Send("CANCEL");
        });
    }

    // The three small buttons

    public void OpenConfiguration() => OpenConfigurationWindow();

    /// <summary>
    /// Returns the window so that TakeOver can go on in it, while OpenConfiguration just leaves it
    /// open.
    /// </summary>
    ConfigurationPopupWindow OpenConfigurationWindow()
    {
        var popup = Overlay.Popup.Open<ConfigurationPopupWindow>(configurationPopup);
        popup.TakeOverCallback = () => fsm.Send("TAKE_OVER");
        popup.OnCancelEvent.Add(() => fsm.Send("CANCEL"));
        return popup;
    }

    public void OpenInquiry()
    {
        var popup = Overlay.Popup.Open<InquiryPopupWindow>(inquiryPopup);
        popup.OnOkEvent.Add(() => fsm.Send("OPEN_MAILER"));
        popup.OnCancelEvent.Add(() => fsm.Send("OPEN_HELP"));
        // Closing is what leads back to the waiting title; the two events above don't move the
        // machine out of Inquiry.
        popup.OnCloseEvent.Add(() => fsm.Send("CANCEL"));
    }

    /// <summary>
    /// This is the way back for a player who changes their mind. A repair that has run loads a new
    /// title by itself.
    /// </summary>
    public void OpenDataRepair() => Overlay.Popup.Open<DataRepairPopupWindow>(dataRepairPopup).OnCloseEvent.Add(() => fsm.Send("CANCEL"));

    // Leaving

    public void ButtonActive() => SetButtons(true);
    public void ButtonInactive() => SetButtons(false);

    void SetButtons(bool active)
    {
        foreach (var button in (Button[])[pressButton, configurationButton, inquiryButton, dataRepairButton]) button.Interactable = active;
    }

    public void GoTo(Screens sceneType)
    {
        // The scene changes only after the flashing, so the buttons are turned off first to keep a
        // tap in that time from sending another event.
        ButtonInactive();
        animator.Speed *= flashSpeed;
        WaitAction(flashDuration, () => SceneTransitionManager.Instance.LoadAsync(sceneType, LoadType.Normal));
    }
}
