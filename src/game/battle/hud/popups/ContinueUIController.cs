/*
 * Asks whether to continue for coins and raises one event for yes and one for no. The window's
 * buttons only note the answer and close it; `OnClosedWindow` then decides. A yes without enough
 * coins opens the store and afterwards asks again, so neither event comes until the question is
 * settled. The coins aren't taken here.
 */
using Engine;

namespace Tessin;

/// <summary>Offers a beaten team's return for coins.</summary>
public sealed class ContinueUIController : VeskaBehaviour
{
    internal Template continuePopupWindowTemplate = null!;

    public readonly GameEvent OnContinueOkEvent = new(), OnContinueCancelEvent = new();

    ContinuePopupWindow? window;
    /// <summary>
    /// False unless OK was pressed, so a window closed in any other way counts as a refusal.
    /// </summary>
    bool continueOk;

    /// <summary>
    /// Read anew each time, so coins just bought count.
    /// </summary>
    static long Stock => UserDataManager.Instance.CurrentUser.Wallet.AnyCoin;

    public void OpenPopup()
    {
        continueOk = false;
        window = Overlay.Popup.Open<ContinuePopupWindow>(continuePopupWindowTemplate);
        window.Set(Stock);
        window.OnOkEvent.Add(OnContinueOk);
        window.OnCancelEvent.Add(OnContinueCancel);
        window.OnCloseEvent.Add(OnClosedWindow);
    }

    public void OnContinueOk() => Answer(true);
    public void OnContinueCancel() => Answer(false);

    void Answer(bool ok)
    {
        // Must be set before `Close`, whose event leads to the code that reads it.
        continueOk = ok;
        window!.Close();
    }

    public void OnClosedWindow()
    {
        // A second close event finds no window and is ignored, so one window gives one answer.
        if (window is null) return;
        window = null;
        if (!continueOk) OnContinueCancelEvent.Invoke();
        else if (Stock >= ContinuePopupWindow.Price) OnContinueOkEvent.Invoke();
        // Whether she bought any or not, she is asked again.
        else CoinStore.Open(_ => OpenPopup());
    }
}

public sealed class ContinuePopupWindow : OkCancelPopupWindow
{
    internal Label description = null!, coinValue = null!;

    long continueCoin;

    internal static long Price => SceneComponentManager.Get<SystemConfigurations>().LoadOrException().ContinueCoin;

    public override void Initialize()
    {
        base.Initialize();
        continueCoin = Price;
        description.Text = $"想聖石を{continueCoin}消費して\nコンティニューしますか？";
    }

    public void Set(long anyCoin)
    {
        coinValue.Text = $"{anyCoin}";
        // Exactly the price is enough and stays uncoloured, as in `OnClosedWindow`. `Initialize`
        // must have run, or the price would still be 0.
        if (anyCoin < continueCoin) coinValue.Color = new(1, 0, 0);
    }

    public static readonly Template Template = PopupFrames.Template<ContinuePopupWindow>("ContinuePopup", (popup, page) =>
    {
        page.PopupPage("コンティニュー", 30);
        popup.description = page.PopupMessage();
        popup.coinValue = page.Gain(Icon.Gem, "所持している想聖石", 700).Words();
        page.OkCancelButtons(popup);
    });
}
