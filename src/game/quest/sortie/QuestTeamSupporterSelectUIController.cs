/*
 * Holds the state of the sortie: which view is open, which team was chosen and who helps. Each
 * view reports clicks to handlers that SetDisplay gives it; a handler stores the choice, hides its
 * view and calls Go, which sets up the next one. The way leads from team to supporter to
 * confirmation and back by single steps, while labyrinths go from the team straight to the start.
 * Both ways meet in OnClickSortieHandler, which checks period and stamina before GoToBattle sends
 * the team off.
 */
using Engine;
using UrlKey = Tessin.HelpService.Scenes.UrlKey;

namespace Tessin;

/// <summary>Leads through the three views, and starts the stage.</summary>
public sealed class QuestTeamSupporterSelectUIController : VeskaBehaviour
{
    public enum TransitionState { TeamSelect, SupportSelect, SortieConfirm }

    internal Template sceneInfo = null!;
    internal Transform sceneInfoParent = null!;
    internal ElementInfoController recomendElementInfoController = null!;
    internal QuestTeamSelectController teamSelectController = null!;
    internal QuestSupporterSelectController supporterSelectController = null!;
    internal QuestSortieConfirmController sortieConfrimController = null!;

    SceneInfoController sceneInfoController = null!;
    ScenePassData scenePassData = null!;
    TransitionState currentTransitionState;
    /// <summary>
    /// Set by Choose alone, so the supporter view and GoToBattle rely on a team having been chosen
    /// first.
    /// </summary>
    TeamEditFormationController formationController = null!;
    /// <summary>-1: the team that was chosen last.</summary>
    int selectTeamNo = -1;
    /// <summary>Null: the team's own supporter.</summary>
    OtherUser? selectOtherUser;

    /// <summary>After every choice of a supporter. A guide puts its own in its place.</summary>
    [Unsaved] public Action OnClickSupporterHandler { get; set; } = () => { };

    QuestStage Stage => scenePassData.questStage!;

    public void Initialize(ScenePassData scenePassData)
    {
        this.scenePassData = scenePassData;
        sceneInfoController = sceneInfo.Instantiate(sceneInfoParent).GetComponent<SceneInfoController>()!;
        (currentTransitionState, selectOtherUser, selectTeamNo) = (TransitionState.TeamSelect, null, -1);
        supporterSelectController.Hide();
        sortieConfrimController.Hide();
        // Hidden first, because the block below only runs if the stage recommends an element.
        recomendElementInfoController.SceneObject.Active = false;
        Stage.RecommendElementType.Each(element =>
        {
            recomendElementInfoController.ElementType = element;
            recomendElementInfoController.SceneObject.Active = true;
        });
        SetDisplay();
    }

    /// <summary>Sets the view of the present state up anew.</summary>
    public void SetDisplay()
    {
        // The handlers are assigned anew each time, so one put in from outside lasts only until
        // this state is set up again.
        switch (currentTransitionState)
        {
            case TransitionState.TeamSelect:
                SetInfo("チーム選択", UrlKey.TeamSelect);
                // On the first visit selectTeamNo is -1; on the way back it holds the number from
                // Choose, so the same team comes up again.
                teamSelectController.Initialize(scenePassData, selectTeamNo);
                (teamSelectController.OnClickSupporterSelectHandler, teamSelectController.OnClickSortieHandler) = (OnClickSupporterSelectHandler, OnClickSortieHandlerInTeamSelect);
                teamSelectController.Show();
                break;
            case TransitionState.SupportSelect:
                SetInfo("サポーター選択", UrlKey.SupportSelect);
                var view = supporterSelectController;
                view.Initialize();
                // Supporter and leader are read from the formation at this moment, so a team
                // changed after going back shows its present members.
                view.SetUserSupporterFrame(selectTeamNo, formationController.GetSelectTeamSupporter(), formationController.GetSelectTeamLeader(), teamSelectController.CurrentShowType);
                (view.OnClickReturnHandler, view.OnClickUserHandler, view.OnClickOtherUserHandler) = (SupporterSelectClickReturnButtonHandler, OnClickUserHandler, OnClickOtherUserHandler);
                view.Show();
                break;
            case TransitionState.SortieConfirm:
                SetInfo("出撃確認", UrlKey.TeamSelect);
                sortieConfrimController.Initialize(selectTeamNo, selectOtherUser);
                (sortieConfrimController.OnClickReturnHandler, sortieConfrimController.OnClickSortieHandler) = (SortieConfirmClickReturnButtonHandler, OnClickSortieHandler);
                sortieConfrimController.Show();
                break;
        }
    }

    void SetInfo(string title, UrlKey help)
    {
        sceneInfoController.SetTitleText(title);
        sceneInfoController.UrlKey = help;
    }

    /// <summary>
    /// Does not hide the view that is being left; callers do that first, or both would be active.
    /// </summary>
    void Go(TransitionState state)
    {
        currentTransitionState = state;
        SetDisplay();
    }

    /// <summary>
    /// The number is read when the button is clicked, as the player may have moved to another team
    /// since the view was opened.
    /// </summary>
    void Choose(TeamEditFormationController formationController) => (this.formationController, selectTeamNo) = (formationController, formationController.GetSelectedTeamNo());

    public void OnClickSupporterSelectHandler(TeamEditFormationController formationController)
    {
        Choose(formationController);
        teamSelectController.Hide();
        Go(TransitionState.SupportSelect);
    }

    /// <summary>In labyrinths nobody helps.</summary>
    public void OnClickSortieHandlerInTeamSelect(TeamEditFormationController formationController)
    {
        Choose(formationController);
        // A helper may be left from an earlier choice, and GoToBattle would take that one along.
        selectOtherUser = null;
        OnClickSortieHandler();
    }

    public void SupporterSelectClickReturnButtonHandler()
    {
        supporterSelectController.Hide();
        Go(TransitionState.TeamSelect);
    }

    public void OnClickUserHandler()
    {
        selectOtherUser = null;
        SelectedSupporter();
    }

    public void OnClickOtherUserHandler(QuestOtherUserCellController otherUserCell)
    {
        selectOtherUser = otherUserCell.OtherUser;
        SelectedSupporter();
    }

    public void SelectedSupporter()
    {
        supporterSelectController.Hide();
        Go(TransitionState.SortieConfirm);
        // Comes after Go, because SetDisplay has just assigned the confirming view's handlers. A
        // guide that replaces them from here is not overwritten.
        OnClickSupporterHandler();
    }

    public void SortieConfirmClickReturnButtonHandler()
    {
        sortieConfrimController.Hide();
        // The helper chosen before stays stored, but the confirming view is reached again only
        // through a new choice, which replaces it.
        Go(TransitionState.SupportSelect);
    }

    public void OnClickSortieHandler()
    {
        // The period comes first, so nobody is asked to recover stamina for a quest that is over.
        // Stamina equal to the cost is enough: 10 against a cost of 10 goes to battle.
        if (QuestPeriod.IsOver(scenePassData.quest!)) QuestPeriod.LeadAway(this);
        else if (UserDataManager.Instance.CurrentUser.Stamina < Stage.Stamina) Overlay.Popup.OpenStaminaRecover();
        else GoToBattle();
    }

    public void GoToBattle()
    {
        var members = ApplicationComponentManager.Get<UserTeamMembers>().FindByTeamNo(selectTeamNo);
        // A helper is taken only if the team has all four entries, since the next step writes to
        // index 3. With three entries the helper is dropped and the team goes without one.
        var helper = Option.Of(members.Count == 4 ? selectOtherUser : null);
        helper.Each(chosen => members[3] = chosen.UserTeamMember);
        // Entries without a main card leave only after the helper is in place. Removing them
        // earlier would shift the supporter: with an empty second place, index 3 would no longer
        // exist.
        members = members.FindAll(member => member.MainUserCharacterCardId > 0);
        SceneComponentManager.Get<QuestStageTransactionService>().Start(new(Stage, members, helper, helper.Map(chosen => chosen.RelationshipType)), () =>
        {
            // An error has led to the title meanwhile, which offers the battle.
            if (IsDestroyed) return;
            Log.Info("on success");
            // Remembered only once the stage has really started, so a failed start does not change
            // the stored team.
            formationController.SaveSelectTeamNo(selectTeamNo);
            var length = PlayVoice(members);
            // Loading begins at once, but the change of screen waits for the length of the voice,
            // so that she can finish.
            SceneTransitionManager.Instance.ApplyBeginLoading(LoadType.Normal, 0);
            WaitAction(length, () => GoTo(Screens.Battle));
        });
    }

    /// <summary>One of them says that she is ready. Tells how long it takes her.</summary>
    public float PlayVoice(List<UserTeamMember> startMembers)
    {
        // Needs at least one member, as there is no card to pick from an empty list. A member
        // whose card cannot be found throws here.
        var card = startMembers[RandomUtils.Range(startMembers.Count - 1)].MainUserCharacterCard.GetOrException();
        var voice = new AudioManager.VoiceSetting(CharacterModelLoadProfiles.Category.Character, card.CharacterId, RandomUtils.Range(1) == 0 ? "H0102" : "H0103", -1);
        AudioManager.Instance.PlayExtraVoice(voice);
        return AudioManager.Instance.GetExtraVoiceLength(voice);
    }
}
