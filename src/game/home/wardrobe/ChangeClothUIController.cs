/*
 * Keeps the two costume lists, one for bodies and one for heads, and decides what may be done with
 * the selection. Initialize fills both with costumes the player owns and then selects what the
 * heroine wears. A tap in either list goes out as a pair of head and body numbers through
 * OnChangeSelectedClothHandler; the state controller later calls back to show the lists and set
 * the decision button. The ways out are GoToBack, which asks first if the selection differs from
 * what she wears, and DecisionToHome, which sends the selection as a request.
 */
using Engine;

namespace Tessin;

/// <summary>The costumes to choose from, on a tab for the body and one for the head, and the ways out.</summary>
public sealed class ChangeClothUIController : VeskaBehaviour
{
    internal ChangeClothItemListController headItemListController = null!, bodyItemListController = null!;
    internal CanvasGroupController canvasGroupController = null!;
    internal Button headTab = null!, bodyTab = null!, decisionButton = null!;
    internal Label clothName = null!;
    internal SceneInfoController sceneInfoController = null!;

    UserCharacters userCharacters = null!;
    CharacterParts characterParts = null!;
    UserCharacterParts userCharacterParts = null!;
    /// <summary>Wears what she wore before this visit.</summary>
    UserCharacter userCharacter = null!;

    /// <summary>Head and body.</summary>
    public GameEvent<int, int> OnChangeSelectedClothHandler { get; } = new();
    /// <summary>
    /// Set by the state controller, which knows where back leads. While it is null, going back does
    /// nothing.
    /// </summary>
    [Unsaved] public Action? OnClickBackTransitionButtonHandler { get; set; }

    public void Initialize(UserCharacter userCharacter)
    {
        this.userCharacter = userCharacter;
        userCharacters = ApplicationComponentManager.Get<UserCharacters>();
        characterParts = ApplicationComponentManager.Get<CharacterParts>();
        userCharacterParts = ApplicationComponentManager.Get<UserCharacterParts>();
        sceneInfoController.UrlKey = HelpService.Scenes.UrlKey.ChangeCloth;

        var characterId = userCharacter.CharacterId;
        var owned = userCharacterParts.FindByCharacterId(characterId).Select(part => part.CharacterPartId).ToHashSet();
        // Keeps those parts of this heroine whose id the player holds: of parts 1, 2 and 3, with 1
        // and 3 owned, 1 and 3 remain. A part that has both a body and a head then goes into both
        // lists.
        var costumes = characterParts.FindByCharacterId(characterId).FindAll(part => owned.Contains(part.Id));
        // The lists are filled one after the other and ShowCurrent runs last, because it selects
        // an entry in both and reads a name back.
        bodyItemListController.Initialize(characterId, costumes.FindAll(part => part.ExistsBody), NewCharacterParts.Body, () =>
            headItemListController.Initialize(characterId, costumes.FindAll(part => part.ExistsHead), NewCharacterParts.Head, ShowCurrent));
    }

    void ShowCurrent()
    {
        SetBodyItemSelected(userCharacter.BodyClothNo);
        SetHeadItemSelected(userCharacter.HeadClothNo);
        ShowBodyItemList();
        InteractableDecisionButton(false);
        // Added at this late point so that pressing a tab before the lists are filled does
        // nothing.
        bodyTab.Clicked.Add(OnClickBodyItemTab);
        headTab.Clicked.Add(OnClickHeadItemTab);
    }

    // The selection

    public void OnChangeSelectedCloth() => OnChangeSelectedClothHandler.Invoke(GetSelectedHeadClothNo(), GetSelectedBodyClothNo());

    public int GetSelectedHeadClothNo() => headItemListController.GetSelectedClothNo();
    public int GetSelectedBodyClothNo() => bodyItemListController.GetSelectedClothNo();
    public string GetSelectedHeadClothName() => headItemListController.GetSelectedHeadClothName();
    public string GetSelectedBodyClothName() => bodyItemListController.GetSelectedBodyClothName();
    /// <summary>
    /// The list in view is the one the player has just picked from, so its costume supplies the
    /// reaction.
    /// </summary>
    public ActionCommand? GetSelectedReaction() => (isShowBodyItemList ? bodyItemListController : headItemListController).GetSelectedReaction();

    public void SetBodyItemSelected(int clothNo) => bodyItemListController.SetSelected(clothNo);
    public void SetHeadItemSelected(int clothNo) => headItemListController.SetSelected(clothNo);

    /// <summary>
    /// Both halves must match. Worn head 3 and body 5 against selected head 3 and body 7 gives
    /// false, which lets the decision button be pressed and makes going back ask first.
    /// </summary>
    bool isSelectedSameClothNo => GetSelectedHeadClothNo() == userCharacter.HeadClothNo && GetSelectedBodyClothNo() == userCharacter.BodyClothNo;

    public void ConfirmSelectedClothNo() => InteractableDecisionButton(!isSelectedSameClothNo);
    public void InteractableDecisionButton(bool interactable) => decisionButton.Interactable = interactable;

    // The lists

    /// <summary>The tab that can't be pressed is the one shown.</summary>
    public bool isShowBodyItemList => !bodyTab.Interactable;

    public void OnClickBodyItemTab() => ShowBodyItemList();
    public void OnClickHeadItemTab() => ShowHeadItemList();

    public void ShowBodyItemList() => Show(bodyItemListController, bodyTab, headItemListController, headTab);
    public void ShowHeadItemList() => Show(headItemListController, headTab, bodyItemListController, bodyTab);

    void Show(ChangeClothItemListController shown, Button itsTab, ChangeClothItemListController hidden, Button otherTab)
    {
        shown.Show();
        hidden.Hide();
        (itsTab.Interactable, otherTab.Interactable) = (false, true);
        // Has to follow the change of the tabs: which list's name is written depends on whether
        // bodyTab can be pressed.
        SetSelectedClothName();
    }

    public void SetSelectedClothName() => clothName.Text = isShowBodyItemList ? GetSelectedBodyClothName() : GetSelectedHeadClothName();

    public void ShowSelectItemArea(bool shown)
    {
        if (shown) canvasGroupController.Show();
        else canvasGroupController.Hide();
    }

    // The ways out

    public void GoToBack()
    {
        if (isSelectedSameClothNo) OnClickBackTransitionButtonHandler?.Invoke();
        else ShowConfirmPopup();
    }

    void ShowConfirmPopup() =>
        Overlay.Popup.OpenConfirm("確認", "着替えを反映させずに戻ります。\nよろしいですか？").OnOkEvent.Add(() => OnClickBackTransitionButtonHandler?.Invoke());

    public void DecisionToHome()
    {
        // Read once before sending, so that the request and the reports below speak of the same
        // pair even if the selection moves on before the answer comes.
        var (headClothNo, bodyClothNo) = (GetSelectedHeadClothNo(), GetSelectedBodyClothNo());
        new UserCharacterClothesChangeAPIRequest(userCharacter, headClothNo, bodyClothNo)
        {
            OnSuccess = (_, answer) =>
            {
                userCharacters.Update(answer.userCharacter);
                // The same key as on the way back, so both ways out give the profile her id.
                Memory.Save(Keys.Profile.CHARACTER_ID, userCharacter.CharacterId);
                // A half that stayed the same isn't reported. This relies on userCharacter still
                // carrying the numbers from before the visit: worn head 3 and body 5, sent 3 and
                // 7, reports body 7 alone.
                if (headClothNo != userCharacter.HeadClothNo) Track(KPITrackTarget.Target.Character.ChangeHeadCloth, headClothNo);
                if (bodyClothNo != userCharacter.BodyClothNo) Track(KPITrackTarget.Target.Character.ChangeBodyCloth, bodyClothNo);
                GoTo(Screens.Profile, LoadType.Simple);
            },
        }.Send(true);
    }

    void Track(KPITrackTarget.TrackValue change, int clothNo) => KPIManager.Instance.SendEvent(change.WithValue1($"{userCharacter.CharacterId}").WithValue2($"{clothNo}"));
}
