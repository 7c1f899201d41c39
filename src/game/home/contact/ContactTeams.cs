/*
 * Fills the carousel's pages with heroines and leads from a heroine to her profile.
 * ContactOrganizationController deals out the ids, one row to a page; ContactTeamController passes
 * them on to its cards and decides what a click does; ContactTeamCharacterController looks up the
 * player's data and dresses the card. Initialize must run from top to bottom before LoadImage,
 * because the pictures are chosen by the ids it stores.
 */
using System.Collections;
using Engine;

namespace Tessin;

/// <summary>The heroines in their four teams.</summary>
public sealed class ContactOrganizationController : VeskaBehaviour
{
    /// <summary>
    /// The first index is the page and the second the place on it: characterIds[1][0] is 4, the
    /// first heroine of the second page.
    /// </summary>
    internal static readonly long[][] characterIds = [[1, 2, 3], [4, 5, 6], [7, 8, 9], [10, 11, 12]];

    internal InfiniteScroll infiniteScroll = null!;

    List<ContactTeamController> contactTeams = [];

    public void Initialize()
    {
        infiniteScroll.Initialize();
        contactTeams = [.. infiniteScroll.Items.Select(item => item.GetComponent<ContactTeamController>()!)];
        // Pages and rows are matched by position, so the scroll may not make more items than there
        // are rows.
        for (var i = 0; i < contactTeams.Count; i++) contactTeams[i].Initialize(characterIds[i]);
    }

    /// <summary>To be run by the caller; ends when everybody is there.</summary>
    public IEnumerator LoadImage()
    {
        // Each heroine adds one when her picture has arrived, in whatever order; with four teams
        // of three the wait ends at 12.
        var loadedCount = 0;
        foreach (var heroine in contactTeams.SelectMany(team => team.contactTeamCharacters)) heroine.LoadImage(() => loadedCount++);
        while (loadedCount < contactTeams.Sum(team => team.contactTeamCharacters.Length)) yield return Wait.NextFrame;
    }
}

/// <summary>One page of the carousel.</summary>
public sealed class ContactTeamController : VeskaBehaviour
{
    internal ContactTeamCharacterController[] contactTeamCharacters = [];

    public void Initialize(long[] characterIds)
    {
        for (var i = 0; i < characterIds.Length; i++)
        {
            contactTeamCharacters[i].OnCharacterButtonHandler = characterId =>
            {
                // The id is stored before the change of screen, so it is already in Memory when
                // the profile starts.
                Memory.Save(Keys.Profile.CHARACTER_ID, characterId);
                GoTo(Screens.Profile);
            };
            contactTeamCharacters[i].Initialize(characterIds[i]);
        }
    }
}

/// <summary>A heroine as she stands in her team. Whom the player hasn't met is only an outline without a name.</summary>
public sealed class ContactTeamCharacterController : VeskaBehaviour
{
    internal HeroineCardParts card = null!;
    internal CharacterNameUIController characterNameUIController = null!;
    internal UserCharacterLoveUIController userCharacterLoveUIController = null!;

    long characterId;

    [Unsaved] public Action<long>? OnCharacterButtonHandler { get; set; }

    /// <summary>
    /// Meant to run once per card, since a run adds a click handler. An unknown id throws, while a
    /// heroine the player doesn't own is an ordinary case: an empty option.
    /// </summary>
    public void Initialize(long characterId)
    {
        this.characterId = characterId;
        var character = ApplicationComponentManager.Get<Characters>().FindById(characterId).GetOrException();
        SetCharacterInfo(character, ApplicationComponentManager.Get<UserCharacters>().FindByCharacterId(characterId));
    }

    void SetCharacterInfo(Character character, Option<UserCharacter> owned)
    {
        var newCharacters = ApplicationComponentManager.Get<NewCharacters>();
        card.Wear(Characters.GetCharacterImageColor(characterId), owned.IsDefined);
        characterNameUIController.SetCharacterName(character, owned.IsDefined);
        userCharacterLoveUIController.SetCharacterLove(owned);
        card.New.SceneObject.Active = owned.IsDefined && newCharacters.isNew(characterId);
        card.Favorite.SceneObject.Active = owned.IsDefined && ApplicationComponentManager.Get<UserOptions>().Get().favoriteCharacterId == characterId;
        card.Button.Interactable = owned.IsDefined;
        if (owned.IsDefined) card.Button.Clicked.Add(() =>
        {
            // Looking at her ends her being new, so the mark is gone when the player comes back.
            newCharacters.DeleteByCharacterId(characterId);
            OnCharacterButtonHandler?.Invoke(characterId);
        });
    }

    public void LoadImage(Action callback) => CharacterResourcesManager.Instance.LoadStandingImage(characterId, picture =>
    {
        // The picture can arrive after the screen was left; then the card is gone and the callback
        // isn't called either.
        if (IsDestroyed) return;
        card.Standing.Sprite = card.Shadow.Sprite = picture;
        callback();
    });
}
