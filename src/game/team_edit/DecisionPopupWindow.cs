using Engine;

namespace Tessin;

/// <summary>A popup in which the player chooses something and decides. Who has opened it hears of that, reads the choice and closes it.</summary>
public abstract class DecisionPopupWindow : OverlayPopupWindow
{
    public GameEvent OnDecisionEvent { get; } = new();

    public void OnDecision()
    {
        if (!IsClosed) OnDecisionEvent.Invoke();
    }

    /// <summary>Its two buttons; gives back the one that decides.</summary>
    private protected Button AddButtons(Area page, string cancel, string decide)
    {
        var (no, yes) = page.PopupButtons(cancel, decide);
        no.Loose().Clicked.Wire(Close);
        yes.Loose().Clicked.Wire(OnDecision);
        return yes;
    }
}
