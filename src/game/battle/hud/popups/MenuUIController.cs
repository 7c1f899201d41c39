/*
 * Opens the battle's menu, hands it the situation and title stored by Initialize, and tells
 * listeners when it opens, when it closes and when the player gives up. The window field doubles
 * as the mark that a menu is open.
 */
using Engine;

namespace Tessin;

/// <summary>The way to the battle's menu. The battle stands still while it is open.</summary>
public sealed class MenuUIController : VeskaBehaviour
{
    internal Template menuPopupWindowTemplate = null!;

    public readonly GameEvent OnMenuOpenedEvent = new(), OnMenuClosedEvent = new(), OnSelectedAbandon = new();

    Battle.MenuPopupWindow? window;
    BattleSituation situation = null!;
    string stageTitle = "";

    public void Initialize(BattleSituation situation, string stageTitle) => (this.situation, this.stageTitle) = (situation, stageTitle);

    public void OnClick()
    {
        // Clicks while the menu is open do nothing. The check is here alone, not in OpenMenu.
        if (window == null) OpenMenu();
    }

    public void OpenMenu()
    {
        window = Overlay.Popup.Open<Battle.MenuPopupWindow>(menuPopupWindowTemplate);
        window.SetDisplay(stageTitle, situation);
        window.OnCloseEvent.Add(OnClosedWindow);
        window.OnAbandonOkEvent.Add(OnAbandonOK);
        OnMenuOpenedEvent.Invoke();
    }

    public void OnAbandonOK() => OnSelectedAbandon.Invoke();

    public void OnClosedWindow()
    {
        if (window is null) return;
        // Emptied before the event, so listeners find the menu closed and a repeated close notice
        // stops at the check above.
        window = null;
        OnMenuClosedEvent.Invoke();
    }
}
