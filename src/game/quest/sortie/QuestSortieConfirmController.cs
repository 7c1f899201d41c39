using Engine;
using Mode = Tessin.TeamEditFormationDetailFrameController.Mode;

namespace Tessin;

/// <summary>The team as it will fight, with its supporter: a last look.</summary>
public sealed class QuestSortieConfirmController : QuestTeamSelectController
{
    internal Button returnButton = null!;

    [Unsaved] public Action? OnClickReturnHandler { get; set; }
    /// <summary>A guide puts its own in its place.</summary>
    [Unsaved] public new Action? OnClickSortieHandler { get; set; }

    public Button ReturnButton => returnButton;

    public void Initialize(int selectTeamNo, OtherUser? selectOtherUser) =>
        ShowTeam(selectTeamNo, Mode.Confirm, () =>
        {
            formationController.SetOtherUser(selectOtherUser);
            // This team goes, no other.
            formationController.TopController.ImageFlickController.HoldStill();
        });

    public override void OnReturnButton() => OnClickReturnHandler?.Invoke();
    public new void OnClickSortie() => OnClickSortieHandler?.Invoke();
}
