/*
 * Adds to the common team view what the league needs: it loads the teams for editing, and passes
 * the way back and the chosen team number on to handlers set by PVPUIController.
 */
using Engine;
using Mode = Tessin.TeamEditFormationDetailFrameController.Mode;

namespace Tessin;

/// <summary>The player's teams, to choose the one that fights in the league.</summary>
public sealed class PVPTeamSelectController : TeamViewController
{
    [Unsaved] public Action OnTapGoToBackHandler { get; set; } = () => { };
    [Unsaved] public Action<int> OnTapDecisionHandler { get; set; } = _ => { };

    public void SetSelectTeamNo(int teamNo, Action callback) => Load(teamNo, Mode.Edit, callback);

    public void OnTapGoToBack() => OnTapGoToBackHandler();

    public void OnTapDecision()
    {
        // The number is passed on only if the check succeeds; otherwise the view stays open and
        // nothing is saved.
        if (CanSetOut()) OnTapDecisionHandler(formationController.GetSelectedTeamNo());
    }
}
