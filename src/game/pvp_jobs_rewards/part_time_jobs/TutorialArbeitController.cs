/*
 * Guides the player through a shift in the shop's first place. Initialize picks the entry point
 * from that place and the check point; from there the routines run into each other, from choosing
 * a heroine and hours to the cheer, the result and the progress request. The controller of the
 * screen does the real work, and this class polls its state each frame. Its list of places must be
 * filled before Initialize, or a running shift isn't recognised.
 */
using System.Collections;
using Engine;
using static Tessin.UserTutorialStatuses;
using Guide = Tessin.KPITrackTarget.Target.SubTutorial;

namespace Tessin;

/// <summary>Leads through one whole shift: who, for how long, a cheer, and what it brings. It can be taken up again in its midst.</summary>
public sealed class TutorialArbeitController : GuideController
{
    internal ArbeitUIController arbeitUIController = null!;
    internal ArbeitUICharacterSelectController arbeitUICharacterSelectController = null!;
    internal Button leftArbeitMemberSelectButton = null!, arbeitMemberCheerButton = null!, arbeitCheerItemButton = null!;

    CheckPoint.Type GetCheckPoint() => tutorialStateController.GetCheckPointByKind(Kind.Type.Shop);

    private protected override bool IsDue => GetCheckPoint() is CheckPoint.Type.Start or CheckPoint.Type.ArbeitStarted;

    /// <summary>
    /// Null while place 1 is free. Both properties below are then false, so a free place counts
    /// neither as working nor as finished.
    /// </summary>
    UserShopJobSpace? First => arbeitUIController.UserShopJobSpaceList.FirstOrDefault(space => space.UserCharacterId != 0 && space.SpaceNo == 1);
    public bool IsWorking => First is { IsFinish: false };
    public bool IsWorkFinished => First is { IsFinish: true };

    public void Initialize()
    {
        if (!IsTutorial) return;
        // The place is asked before the check point, because a shift under way or ended tells more
        // exactly where to go on. With the place free and ArbeitStarted stored, only the closing
        // words remain.
        if (IsWorking) StartTask(StartCheerGuide());
        else if (IsWorkFinished) StartTask(WaitArbeitFinish());
        else if (GetCheckPoint() == CheckPoint.Type.ArbeitStarted) StartTask(StartFinishGuide());
        else StartTask(StartArbeitGuide());
    }

    IEnumerator StartArbeitGuide()
    {
        KPIManager.Instance.SendEvent(Guide.ArbeitStart);
        yield return Tell("Arbeit", leftArbeitMemberSelectButton.Rect);
        KPIManager.Instance.SendEvent(Guide.ArbeitFinishGuide1);
        yield return LeadTo(leftArbeitMemberSelectButton);
        yield return Tell("ArbeitMemberSelect");
        yield return SelectArbeitMember();
        yield return SelectArbeitHour();
        yield return StartCheerGuide();
    }

    IEnumerator SelectArbeitMember()
    {
        var cells = arbeitUICharacterSelectController.CharacterCellControllers;
        // Leaves the first heroine as the one choice, the one the next step points to; the list
        // must hold at least one.
        foreach (var other in cells.Skip(1)) other.Deactivate();
        yield return LeadTo(cells[0].button, fromBelow: true);
        KPIManager.Instance.SendEvent(Guide.ArbeitFinishMember);
    }

    IEnumerator SelectArbeitHour()
    {
        while (arbeitUICharacterSelectController.ArbeitShiftPopupController == null) yield return Wait.NextFrame;
        // The popup exists only after a heroine was tapped, hence the wait before it. The wait
        // after it lasts until the start request is answered, by which time SetDisplay has renewed
        // the places.
        yield return LeadTo(arbeitUICharacterSelectController.ArbeitShiftPopupController.ArbeitShiftItemControllers[0].button);
        while (arbeitUIController.IsAPIRequest) yield return Wait.NextFrame;
        KPIManager.Instance.SendEvent(Guide.ArbeitFinishTimeSelect);
    }

    /// <summary>The shop pays the first cheer. A shift that ends by itself meanwhile needs none.</summary>
    IEnumerator StartCheerGuide()
    {
        var user = UserDataManager.Instance.CurrentUser;
        // Adds the price of the first item, so it can be paid whatever the player owned: 20 points
        // and a price of 50 make 70.
        user.FriendPoint += ApplicationComponentManager.Get<ShopJobSupportItems>().FindAll()[0].FriendPoint;
        UserDataManager.Instance.Renew(user);
        yield return Tell("ArbeitFinishMemberSelect", arbeitMemberCheerButton.Rect);
        KPIManager.Instance.SendEvent(Guide.ArbeitFinishCheerGuide);
        // Asked anew before each step, since the shift can end during any of them; the steps left
        // are then passed over.
        if (!IsWorkFinished) yield return LeadUnlessFinished(() => arbeitMemberCheerButton, fromBelow: true);
        if (!IsWorkFinished) yield return Tell("ArbeitCheer");
        if (!IsWorkFinished) yield return LeadUnlessFinished(() => arbeitCheerItemButton, fromBelow: true);
        // This button appears only with the confirm popup, so it is searched for by name until
        // found.
        if (!IsWorkFinished) yield return LeadUnlessFinished(() => Overlay.Popup.GetComponentsInChildren<Button>().FirstOrDefault(button => button.SceneObject.Name == "OkButton"));
        KPIManager.Instance.SendEvent(Guide.ArbeitFinishCheer);
        yield return WaitArbeitFinish();
    }

    /// <summary>
    /// Takes a function rather than a button, because the button may not exist yet. Leading runs as
    /// its own task so that it can be broken off when the shift ends without a tap.
    /// </summary>
    IEnumerator LeadUnlessFinished(Func<Button?> find, bool fromBelow = false)
    {
        while (find() == null && !IsWorkFinished) yield return Wait.NextFrame;
        // Reached without a button when the shift ended first; there is nothing to point at.
        if (find() is not { } button) yield break;
        var leading = StartTask(LeadTo(button, fromBelow));
        while (!leading.Done && !IsWorkFinished) yield return Wait.NextFrame;
        leading.Stop();
        Navigator.CleanArrows();
    }

    /// <summary>The hearts fill by themselves; then the result, and a closing word.</summary>
    IEnumerator WaitArbeitFinish()
    {
        Navigator.CancelDisableAllButtons();
        // The shift may have ended while the player was still looking at the cheers.
        arbeitUIController.CloseDrawers();
        while (arbeitUIController.IsAPIRequest || arbeitUIController.IsRunningCoroutine || !arbeitUIController.WaitsForResult) yield return Wait.NextFrame;
        // The wait ends only with the hearts full, so this counts as the second touch and opens
        // the popup at once. The next line relies on that.
        arbeitUIController.OnClickFinishDirectButton();
        yield return LeadTo(arbeitUIController.FinishPopupController!.ConfirmButton);
        yield return StartFinishGuide();
    }

    IEnumerator StartFinishGuide()
    {
        yield return Tell("ArbeitFinish");
        yield return FinishTutorial();
    }

    IEnumerator FinishTutorial()
    {
        // Set by the answer only after the new status is stored; the loop below holds the guide
        // until then.
        var isOver = false;
        new TutorialProgressAPIRequest(Kind.Type.Shop, CheckPoint.Type.ArbeitStarted)
        {
            OnSuccess = (_, answer) =>
            {
                KPIManager.Instance.SendEvent(Guide.ArbeitFinish);
                SceneComponentManager.Get<UserTutorialStatuses>().InsertOrUpdate(answer.userTutorialStatus);
                isOver = true;
            },
        }.Send(true);
        while (!isOver) yield return Wait.NextFrame;
        Navigator.CancelDisableAllButtons();
    }
}
