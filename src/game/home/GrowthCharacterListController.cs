/*
 * Loads a picture for each heroine in the list and slides between them. Initialize comes first,
 * then the caller runs LoadCharacters to its end, since Change takes pictures by index and needs
 * at least one. The pictures stand in the same order as userCharacterList, so
 * currentCharacterIndex serves for both. Listeners hear of a new heroine through
 * OnCharacterChangedHandler.
 */
using System.Collections;
using Engine;

namespace Tessin;

/// <summary>The player's heroines one at a time; the next and the last one follow each other.</summary>
public sealed class GrowthCharacterListController : VeskaBehaviour
{
    internal Template characterBase = null!;

    readonly List<GrowthCharacterController> growthCharacterControllerList = [];
    List<UserCharacter> userCharacterList = [];
    UserCharacter currentUserCharacter = null!;
    int currentCharacterIndex, loadedCount;
    bool isChangingCharacter;

    public GameEvent<UserCharacter> OnCharacterChangedHandler { get; } = new();

    public bool isAllLoadViewModel => loadedCount == userCharacterList.Count;

    public void Initialize(List<UserCharacter> heroines, UserCharacter current)
    {
        loadedCount = 0;
        userCharacterList = heroines;
        currentUserCharacter = current;
        isChangingCharacter = false;
        if (heroines.FindIndex(heroine => heroine.Id == current.Id) is >= 0 and var index) currentCharacterIndex = index;
    }

    /// <summary>To be run by the caller.</summary>
    public IEnumerator LoadCharacters()
    {
        foreach (var heroine in userCharacterList)
        {
            var picture = characterBase.Instantiate(Transform).GetComponent<GrowthCharacterController>()!;
            // Added before its image has come, so the order follows the heroines and not the speed
            // of loading.
            growthCharacterControllerList.Add(picture);
            picture.LoadImage(heroine, loaded =>
            {
                if (loaded.UserCharacter.CharacterId == currentUserCharacter.CharacterId) loaded.Show();
                else loaded.Hide();
                loadedCount++;
            });
        }
        while (!isAllLoadViewModel) yield return Wait.NextFrame;
    }

    public void ChangeCharacterNext() => Change(1);
    public void ChangeCharacterPrev() => Change(-1);

    void Change(int way)
    {
        // A call during a slide is dropped, not kept for later; the end of the coming picture's
        // fade lets the next one in.
        if (isChangingCharacter) return;
        isChangingCharacter = true;
        var count = growthCharacterControllerList.Count;
        // Adding count keeps the remainder from going below zero: of 5 pictures, back from 0 gives
        // (0 - 1 + 5) % 5 = 4, and on from 4 gives 10 % 5 = 0.
        var (leaving, target) = (growthCharacterControllerList[currentCharacterIndex], (currentCharacterIndex + way + count) % count);
        var coming = growthCharacterControllerList[target];
        if (way > 0) leaving.MoveToLeft();
        else leaving.MoveToRight();
        leaving.FadeOut(leaving.Hide);
        coming.Show();
        coming.SetAlpha(0);
        if (way > 0) coming.SetPositionRight();
        else coming.SetPositionLeft();
        coming.MoveToCenter();
        coming.FadeIn(() => isChangingCharacter = false);
        (currentUserCharacter, currentCharacterIndex) = (coming.UserCharacter, target);
        // Listeners run while the slide has only begun, but heroine and index are already the new
        // ones.
        OnCharacterChangedHandler.Invoke(currentUserCharacter);
    }
}
