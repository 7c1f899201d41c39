/*
 * Shows one heroine's name, colours, love, count of openable cells and growth tree. Initialize has
 * to come first, since it prepares the child controllers that the Set methods write to; after that
 * CharacterChange repaints the board for another heroine, and Refresh just what an opened cell
 * alters. A flick to change goes through a check that no cell is being opened, then to a handler
 * set from outside.
 */
using Engine;

namespace Tessin;

/// <summary>A heroine and her board.</summary>
public sealed class GrowthUIController : VeskaBehaviour
{
    internal GrowthCharacterChangeController growthCharacterChangeController = null!;
    internal UserCharacterLoveUIController userCharacterLoveUIController = null!;
    internal CharacterNameUIController characterNameUIController = null!;
    internal UserCharacterUnlockableCountController userCharacterUnlockableCountController = null!;
    internal GrowthUnitListController growthUnitListController = null!;
    internal ScrollView scrollRect = null!;
    internal SceneInfoController sceneInfoController = null!;
    internal AlbumPage page = null!;
    internal Image nameTape = null!;

    [Unsaved] public Action? OnClickBackTransitionButtonHandler { get; set; }
    [Unsaved] public Action? OnChangeCharacterNextHandler { get; set; }
    [Unsaved] public Action? OnChangeCharacterPrevHandler { get; set; }

    public void Initialize(UserCharacter heroine)
    {
        sceneInfoController.UrlKey = HelpService.Scenes.UrlKey.Growth;
        // Has to precede SetUnlockableCount and SetUnit, which both ask this controller for
        // figures from the service it fetches here.
        userCharacterUnlockableCountController.Initialize();
        SetCharacterName(heroine);
        SetUserCharacterLove(heroine);
        SetUnlockableCount(heroine);
        SetScrollRect();
        growthCharacterChangeController.OnLeftFlickHandler = OnChangeCharacterNext;
        growthCharacterChangeController.OnRightFlickHandler = OnChangeCharacterPrev;
        growthUnitListController.Initialize();
        SetUnit(heroine);
        // Comes after the list's Initialize, because the method is handed to rows that exist by
        // then.
        growthUnitListController.SetRefreshMethod(Refresh);
    }

    // She stays while one of her cells is being opened.

    public void OnChangeCharacterNext()
    {
        if (!growthUnitListController.IsImpossibleOperation) OnChangeCharacterNextHandler?.Invoke();
    }

    public void OnChangeCharacterPrev()
    {
        if (!growthUnitListController.IsImpossibleOperation) OnChangeCharacterPrevHandler?.Invoke();
    }

    public void CharacterChange(UserCharacter heroine)
    {
        SetCharacterName(heroine);
        SetUserCharacterLove(heroine);
        SetUnlockableCount(heroine);
        SetUnit(heroine);
        SetScrollRect();
    }

    /// <summary>After a cell has been opened.</summary>
    public void Refresh(UserCharacter heroine)
    {
        // Name, love and scroll position are left alone, so the player keeps his place in the
        // tree.
        SetUnlockableCount(heroine);
        SetUnit(heroine);
    }

    public void SetCharacterName(UserCharacter heroine)
    {
        characterNameUIController.SetCharacterName(heroine.Character);
        var color = Characters.GetCharacterImageColor(heroine.CharacterId);
        page.Wear(color);
        nameTape.Color = Palette.Pale(color, 0.3f);
    }

    public void SetUserCharacterLove(UserCharacter heroine) => userCharacterLoveUIController.SetCharacterLove(heroine);
    public void SetUnlockableCount(UserCharacter heroine) => userCharacterUnlockableCountController.SetUnlockableCount(heroine);
    public void SetScrollRect() => scrollRect.VerticalNormalizedPosition = 1;

    public void SetUnit(UserCharacter heroine)
    {
        growthUnitListController.SetUnit(heroine);
        // Must follow the list's SetUnit, which resets each row before painting it. Nothing is
        // marked when no cell can be opened.
        if (userCharacterUnlockableCountController.HasUnlockableCount(heroine)) growthUnitListController.SetNextUnlockableUnit(heroine);
    }

    public void GoToBack()
    {
        // Runs before the change of screen, so what the handler stores is there when the profile
        // opens.
        OnClickBackTransitionButtonHandler?.Invoke();
        GoTo(Screens.Profile, LoadType.Simple);
    }
}
