/*
 * Runs the choice after the tutorial's draw: keep the card or draw again. ShowNavigator gives the
 * guide once, opens the popup and waits until one of its events has set the answer, then goes on
 * into Commit or Retry. Both send the gacha and deal held by the state controller and wait frame
 * by frame for the server's callback before they change the screen. Retry hands the new draw to
 * the direction screen through Memory, while Commit reports the kept card and leads to the gacha
 * screen.
 */
using System.Collections;
using Engine;
using Target = Tessin.KPITrackTarget.Target.Tutorial;

namespace Tessin;

/// <summary>The first draw may be repeated until its card pleases.</summary>
public sealed class TutorialGachaDirectionController : GuideController
{
    internal GachaDirectionStateController stateController = null!;

    static TutorialGachaService Draws => ApplicationComponentManager.Get<TutorialGachaService>();

    private protected override bool IsDue => tutorialStateController.GetStarterCheckPoint() == UserTutorialStatuses.CheckPoint.Type.Home;

    /// <summary>Ends when the player has chosen, and the server has answered.</summary>
    public IEnumerator ShowNavigator(IReadOnlyList<GachaResult> results)
    {
        // Stays in force through the guide and the choice, and is taken back once the popup has
        // closed.
        Navigator.DisableAllButtons();
        if (!Memory.Exists(Keys.Tutorial.ALREADY_READ_GACHA_RETRY_GUIDE))
        {
            yield return Tell("GachaRetry");
            // Saved only after the guide has been told to its end, so a player who leaves halfway
            // hears it again.
            Memory.Save(Keys.Tutorial.ALREADY_READ_GACHA_RETRY_GUIDE, true);
        }
        var popup = Overlay.Popup.Open<GachaRetryConfirmWindowPopup>(GachaRetryConfirmWindowPopup.Template);
        // Needs at least one result; only the first card is shown and judged.
        popup.Set(results[0].Card);
        // Null means not answered yet, and the loop below waits on that; false asks for another
        // draw, true keeps the card.
        bool? keeps = null;
        popup.OnRetryEvent.Add(() => keeps = false);
        popup.OnCommitEvent.Add(() => keeps = true);
        while (keeps == null) yield return Wait.NextFrame;
        popup.Close();
        Navigator.CancelDisableAllButtons();
        yield return keeps.Value ? Commit() : Retry();
    }

    IEnumerator Retry()
    {
        var (gacha, deal, isDrawn) = (stateController.GachaInfo, stateController.GachaDealInfo, false);
        Draws.ExecuteGacha(gacha.Id, deal.id, stateController.DisplayTime, result =>
        {
            Memory.Save(Keys.Gacha.BEFORE_GACHA_STEP, stateController.BeforeGachaStep);
            Memory.Save(Keys.Gacha.GACHA_INFO, gacha);
            Memory.Save(Keys.Gacha.GACHA_DEAL_INFO, deal);
            Memory.Save(Keys.Gacha.DISPLAY_TIME, stateController.DisplayTime);
            Memory.Save(Keys.Gacha.GACHA_RESULT, result);
            // Set last, so that the screen can't change before all five values for the next visit
            // are in Memory.
            isDrawn = true;
        });
        while (!isDrawn) yield return Wait.NextFrame;
        // Its films play once in each visit.
        GoTo(Screens.GachaDirection, LoadType.Simple);
    }

    IEnumerator Commit()
    {
        // Doubles as the signal for the wait below: it stays null until the callback brings the
        // answer.
        GachaExecuteAPIFormat? kept = null;
        Draws.CommitGacha(stateController.GachaInfo.Id, stateController.GachaDealInfo.id, stateController.DisplayTime, answer => kept = answer);
        while (kept == null) yield return Wait.NextFrame;
        KPIManager.Instance.SendEvent(Target.CommitGacha.WithValue1($"{kept.results[0].characterCardIdWithSetting.characterCardId}"));
        yield return Tell("GachaFinish");
        GoTo(Screens.Gacha, LoadType.Simple);
    }
}

/// <summary>Whether the first card is to stay.</summary>
public sealed class GachaRetryConfirmWindowPopup : OverlayPopupWindow
{
    internal CardPrintParts print = null!;

    public GameEvent OnRetryEvent { get; } = new();
    public GameEvent OnCommitEvent { get; } = new();

    public void Set(CharacterCard card)
    {
        // Comes first, so that the marks for new and converted cards end up hidden whatever
        // ShowCard makes of them.
        GachaDirectionCardIconController.ShowCard(print, card);
        (print.New.SceneObject.Active, print.Converted.SceneObject.Active) = (false, false);
    }

    public void OnRetry()
    {
        if (!IsClosed) OnRetryEvent.Invoke();
    }

    public void OnCommit()
    {
        if (!IsClosed) OnCommitEvent.Invoke();
    }

    public static readonly Template Template = PopupFrames.Template<GachaRetryConfirmWindowPopup>("GachaRetryConfirmPopup", (popup, page) =>
    {
        page.PopupPage("確認", 30);
        page.PopupMessage("このスナップに決めますか？\n何度でも撮りなおせます。");
        popup.print = page.CardPrint(300);
        var (retry, commit) = page.PopupButtons("撮りなおす", "決める！");
        retry.Loose().Clicked.Wire(popup.OnRetry);
        commit.Loose().Clicked.Wire(popup.OnCommit);
    });
}
