/*
 * Keeps one controller for each heroine and swaps the one on show. Initialize and then
 * LoadAllCharacters must run first; the controllers match userCharacterList index by index, and
 * null marks one not loaded yet. StartChange announces the turn and starts a task in which the old
 * heroine slides and fades out, the new one comes in from the opposite side, and only then index
 * and current heroine move on. Until that is done isChangingCharacter shuts out further changes.
 */
using System.Collections;
using Engine;

namespace Tessin;

/// <summary>The player's heroines, one at a time. She and her neighbours are loaded first, the others while the player looks at her.</summary>
public sealed partial class ProfileCharacterListController : VeskaBehaviour
{
    const float fadeSeconds = 0.3f;

    /// <summary>Carries a `ProfileCharacterController`.</summary>
    internal Template characterBase = null!;

    readonly List<ProfileCharacterController?> profileCharacterControllers = [];
    List<UserCharacter> userCharacterList = [];
    UserCharacter currentUserCharacter = null!;
    NewCharacters newCharacters = null!;
    int currentCharacterIndex;
    bool isChangingCharacter;

    /// <summary>The player turns to her: what is touched from now on is meant for her.</summary>
    public GameEvent<UserCharacter> OnCharacterTurnedHandler { get; } = new();

    /// <summary>She stands there, and can be asked to do something.</summary>
    public GameEvent<UserCharacter> OnCharacterChangedHandler { get; } = new();

    /// <summary>
    /// Null before loading has begun, and as long as her slot is still empty.
    /// </summary>
    ProfileCharacterController? Current => profileCharacterControllers.ElementAtOrDefault(currentCharacterIndex);

    public void Initialize(List<UserCharacter> userCharacterList, UserCharacter currentUserCharacter)
    {
        (this.userCharacterList, this.currentUserCharacter, isChangingCharacter) = (userCharacterList, currentUserCharacter, false);
        newCharacters = ApplicationComponentManager.Get<NewCharacters>();
        // Compared by Id. If she isn't in the list, the index stays as it was, which is 0 at
        // first.
        if (userCharacterList.FindIndex(heroine => heroine.Id == currentUserCharacter.Id) is >= 0 and var index) currentCharacterIndex = index;
    }

    /// <summary>To be run by the caller.</summary>
    public IEnumerator LoadAllCharacters()
    {
        profileCharacterControllers.Clear();
        // The slots must be there before loading, because LoadCharacter writes to them by index.
        profileCharacterControllers.AddRange(userCharacterList.Select(_ => (ProfileCharacterController?)null));
        // Of five heroines with index 0 current, 0, 1 and 4 are loaded here, 2 and 3 afterwards.
        // With one or two heroines the same index comes up again, which the null check catches.
        // The list must not be empty.
        foreach (var index in (int[])[currentCharacterIndex, GetNextIndex(currentCharacterIndex), GetPrevIndex(currentCharacterIndex)])
            if (profileCharacterControllers[index] == null) yield return LoadCharacter(userCharacterList[index], index);
        ShowCharacter();
        // Not waited for, so the caller can go on once she and her neighbours are there.
        StartTask(LoadRestCharacters());
    }

    IEnumerator LoadRestCharacters()
    {
        for (var index = 0; index < userCharacterList.Count; index++)
            if (profileCharacterControllers[index] == null) yield return LoadCharacter(userCharacterList[index], index);
    }

    IEnumerator LoadCharacter(UserCharacter userCharacter, int index)
    {
        var isLoaded = false;
        var character = characterBase.Instantiate(Transform).GetComponent<ProfileCharacterController>()!;
        // Has to be set before LoadViewModel is called, or the end of loading could be missed and
        // the loop below would go on waiting.
        character.OnLoadViewModelHandler = _ =>
        {
            // Before anybody sees her.
            character.Hide();
            isLoaded = true;
        };
        character.Initialize(userCharacter);
        character.LoadViewModel();
        while (!isLoaded) yield return Wait.NextFrame;
        // Stored only when the model is ready, so a filled slot means that she can be shown.
        // ChangeCharacter relies on this.
        profileCharacterControllers[index] = character;
    }

    public void ShowCharacter() => Current!.Show();

    /// <summary>
    /// The list is a ring: of five heroines, 4 is followed by 0, and 0 is preceded by 4.
    /// </summary>
    public int GetNextIndex(int index) => index + 1 < userCharacterList.Count ? index + 1 : 0;
    public int GetPrevIndex(int index) => index > 0 ? index - 1 : userCharacterList.Count - 1;

    public void ChangeCharacterNext() => StartChange(GetNextIndex(currentCharacterIndex), fromRight: true);
    public void ChangeCharacterPrev() => StartChange(GetPrevIndex(currentCharacterIndex), fromRight: false);

    void StartChange(int newIndex, bool fromRight)
    {
        if (isChangingCharacter) return;
        // Set before the event, so that listeners already find touches and further changes
        // refused.
        isChangingCharacter = true;
        OnCharacterTurnedHandler.Invoke(userCharacterList[newIndex]);
        StartTask(ChangeCharacter(newIndex, fromRight));
    }

    IEnumerator ChangeCharacter(int newIndex, bool fromRight)
    {
        var (leaving, isGone) = (Current!, false);
        if (fromRight) leaving.MoveToLeft();
        else leaving.MoveToRight();
        // She is hidden when the fade ends, even if her slide has some way to go. The loop below
        // also holds on while the next heroine is still loading.
        leaving.Fade!.FadeOut(fadeSeconds, EasingKind.InCubic, () =>
        {
            leaving.Hide();
            isGone = true;
        });
        while (!isGone || profileCharacterControllers[newIndex] == null) yield return Wait.NextFrame;
        // The index still points to the one leaving, so it is her voice that stops and her pose
        // that is reset, out of sight.
        OnActionFinish();

        var coming = profileCharacterControllers[newIndex]!;
        // No frame passes before she is put at the side, so she isn't seen at her old place. A
        // single heroine is both leaving and coming, and is shown again here.
        coming.Show();
        if (fromRight) coming.SetPositionRight();
        else coming.SetPositionLeft();
        coming.MoveToCenter();
        var isHere = false;
        coming.Fade!.FadeIn(fadeSeconds, EasingKind.OutCubic, () => isHere = true);
        while (!isHere) yield return Wait.NextFrame;

        (currentUserCharacter, currentCharacterIndex) = (coming.ModelLoadProfile.SelectIn(userCharacterList).GetOrException(), newIndex);
        // Only now: a quick tap would begin its change from the heroine who has just left.
        isChangingCharacter = false;
        // She is taken off the new ones before the listeners hear of her.
        newCharacters.DeleteByCharacterId(currentUserCharacter.CharacterId);
        OnCharacterChangedHandler.Invoke(currentUserCharacter);
    }
}
