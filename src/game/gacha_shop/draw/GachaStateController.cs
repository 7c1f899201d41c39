/*
 * Runs the draw screen from loading to the moment a draw is paid. LoadRoutine picks the service,
 * fetches the open draws, drops those that can't be used and hands the rest to the head and the
 * page. A tapped deal goes through OnTapDeal, with a question in between, to OnDrawGacha, which
 * saves the result in Memory and moves to the reveal. The draw's id is saved too, and the next
 * load of this screen opens on it.
 */
using System.Collections;
using Engine;
using Target = Tessin.KPITrackTarget.Target.Gacha;

namespace Tessin;

/// <summary>The draws that are open, a page each. What has been drawn goes on to the reveal.</summary>
public sealed class GachaStateController : SceneStateController
{
    internal GachaCommonUIController gachaCommonUIController = null!;
    internal GachaUIController gachaUIController = null!;
    internal TutorialGachaController tutorialGachaController = null!;
    internal SceneObject nothingObject = null!;

    GachaService gachaService = null!;
    /// <summary>
    /// In the order of the banners: OnGachaChange uses the page number as its index.
    /// </summary>
    List<GachaRelatedInfo> gachaRelatedInfos = [];
    /// <summary>A draw begins a new round then, or a new day its limits.</summary>
    DateTime listEnd;

    static User User => UserDataManager.Instance.CurrentUser;

    protected override IEnumerator LoadRoutine()
    {
        gachaService = tutorialGachaController.IsTutorial ? ApplicationComponentManager.Get<TutorialGachaService>() : ApplicationComponentManager.Get<GachaService>();
        yield return LoadGachaList();
        // Outside the guide the screen loads itself again once the list is old; during it the
        // screen stays.
        if (!tutorialGachaController.IsTutorial) RenewWhen(() => IsListOld, () => GoTo(Screens.Gacha, LoadType.Simple));
        // Handed over as a function, because a change of draw empties and refills the buttons.
        tutorialGachaController.Initialize(() => gachaUIController.GachaExecuteButtons);
        gachaUIController.OnTapGachaAppearancesHandler.Add(ShowLineUp);
        gachaUIController.OnTapGachaExecHandler.Add(OnTapDeal);
        FinishLoading = true;
        KPIManager.Instance.SendEvent(Target.OpenGacha);
    }

    protected override void OnReady()
    {
        ApplicationComponentManager.Get<UserTraces>().UpdateLastConfirmedGachaTime(GameManager.Now);
        Overlay.Layout.SetNoticeIconActiveByScene(Screens.Gacha, false);
    }

    bool IsListOld => GameManager.Now >= listEnd;

    IEnumerator LoadGachaList()
    {
        GachaListAPIFormat? answer = null;
        gachaService.LoadGachaList(list => answer = list, true);
        while (answer == null) yield return Wait.NextFrame;
        var now = gachaUIController.ListTime = GameManager.Now;
        // The earliest end counts, taken from the whole answer, so draws filtered out below count
        // too. With draws closing in 3600 and 10800 seconds and the day ending in 7200, it is 3600
        // from now. The day's end also keeps Min from meeting an empty list.
        listEnd = answer.gachaRelatedInfos.Select(info => now.AddSeconds(info.gachaInfo.closeRemainingSeconds)).Append(DateUtils.DayOf(now).AddDays(1)).Min();
        // With a gachaStepMax of 5, a step-up draw stays at step 4 and goes at 5. A ticket draw
        // stays while at least one of its current deals can be paid.
        gachaRelatedInfos = answer.gachaRelatedInfos.FindAll(info => info.gachaInfo.GachaKindType switch
        {
            GachaInfo.GachaKind.StepUp => info.currentUserInfo.gachaStep < info.gachaInfo.gachaStepMax,
            GachaInfo.GachaKind.Ticket => info.CurrentGachaDealInfos.Exists(deal => gachaService.CanExecute(answer.paidCoin, answer.freeCoin, deal)),
            _ => true,
        });
        // Comes before the check for an empty list, so the coins show even when no draw is left.
        yield return gachaCommonUIController.SetUp(answer.paidCoin, answer.freeCoin, gachaRelatedInfos, OnGachaChange);
        var last = Memory.PopLoad<long>(Keys.Gacha.DREW_GACHA_ID);
        (gachaUIController.SceneObject.Active, nothingObject.Active) = (gachaRelatedInfos.Count > 0, gachaRelatedInfos.Count == 0);
        if (gachaRelatedInfos.Count == 0) yield break;
        // FindIndex gives -1 when the last draw is no longer listed, and Max turns that into the
        // first page. Without a saved id it is the first page as well.
        var index = Math.Max(0, last.Map(id => gachaRelatedInfos.FindIndex(info => info.gachaInfo.Id == id)).GetOrElse(0));
        gachaUIController.SetUp(answer.displayTime, gachaRelatedInfos[index]);
        UpdateHeaderInfo(index);
        gachaCommonUIController.ChangeIndex(index);
    }

    void OnGachaChange(int index)
    {
        gachaUIController.ChangeGacha(gachaRelatedInfos[index]);
        UpdateHeaderInfo(index);
    }

    /// <summary>
    /// The first deal decides for the whole draw, so a draw needs at least one.
    /// </summary>
    void UpdateHeaderInfo(int index)
    {
        var first = gachaRelatedInfos[index].gachaDealInfos[0];
        if (first.PaymentKind == GachaDealInfo.GachaPaymentKind.Ticket)
        {
            gachaCommonUIController.ApplyTikect(first.paymentId);
            gachaCommonUIController.ShowTicket();
        }
        else gachaCommonUIController.ShowCoin();
    }

    void ShowLineUp(GachaInfo gacha, string displayTime) => gachaService.LoadGachaAppearance(gacha.Id, displayTime, answer =>
    {
        if (answer.at10thGachaStepRound != null)
            Overlay.Popup.Open<GachaMultiAppearanceWindowPopup>(GachaMultiAppearanceWindowPopup.Template).SetAppearance(answer.atFirstGachaStepRound, answer.at10thGachaStepRound);
        else Overlay.Popup.Open<GachaAppearanceWindowPopup>(GachaAppearanceWindowPopup.Template).SetAppearance(answer.atFirstGachaStepRound);
    });

    /// <summary>
    /// The guide draws at once, without a question or a check of the purse.
    /// </summary>
    void OnTapDeal(GachaInfo gacha, GachaDealInfo deal, int step, string displayTime)
    {
        if (tutorialGachaController.IsTutorial)
        {
            OnDrawGacha(gacha, deal, step, displayTime);
            return;
        }
        if (gachaService.CanExecute(User.Wallet.Coin, User.Wallet.FreeCoin, deal))
        {
            var popup = Overlay.Popup.Open<GachaExecuteConfirmWindowPopup>(GachaExecuteConfirmWindowPopup.Template);
            popup.SetUp(gachaService, deal);
            popup.OnOkEvent.Add(() =>
            {
                // The server would refuse it. The player is told as soon as this popup has gone.
                if (!IsListOld) OnDrawGacha(gacha, deal, step, displayTime);
                popup.Close();
            });
            popup.OnCancelEvent.Add(popup.Close);
            return;
        }
        var missing = $"{gachaService.GetPaymentCostName(deal)}が不足しています。";
        // A lack of tickets is just reported; a lack of coins leads to the coin store on OK.
        if (deal.PaymentKind == GachaDealInfo.GachaPaymentKind.Ticket) Overlay.Popup.OpenSimple("確認", missing);
        else Overlay.Popup.OpenConfirm("確認", missing + "\n購入しますか？").OnOkEvent.Add(gachaCommonUIController.OnTapPayment);
    }

    /// <summary>
    /// The reveal finds its data in Memory, so LayReady has to come before GoTo.
    /// </summary>
    public void OnDrawGacha(GachaInfo gacha, GachaDealInfo deal, int step, string displayTime) => gachaService.ExecuteGacha(gacha.Id, deal.id, displayTime, result =>
    {
        gachaCommonUIController.ApplyCoin();
        if (deal.PaymentKind == GachaDealInfo.GachaPaymentKind.Ticket) gachaCommonUIController.ApplyTikect(deal.paymentId);
        KPIManager.Instance.SendEvent(Target.ExecuteGacha.WithValue1($"{gacha.Id}"));
        LayReady(gacha, deal, step, displayTime, result);
        GoTo(Screens.GachaDirection, LoadType.Simple);
    });

    /// <summary>For the reveal.</summary>
    public static void LayReady(GachaInfo gacha, GachaDealInfo deal, int step, string displayTime, GachaExecuteAPIFormat result)
    {
        Memory.Save(Keys.Gacha.BEFORE_GACHA_STEP, step);
        Memory.Save(Keys.Gacha.GACHA_INFO, gacha);
        Memory.Save(Keys.Gacha.GACHA_DEAL_INFO, deal);
        Memory.Save(Keys.Gacha.DISPLAY_TIME, displayTime);
        Memory.Save(Keys.Gacha.GACHA_RESULT, result);
        // Taken up by LoadGachaList, to return to this draw's page.
        Memory.Save(Keys.Gacha.DREW_GACHA_ID, gacha.Id);
    }
}
