/*
 * Loads the small card and costume pictures from downloaded bundles, each manager through a sprite
 * cache of its own. A request hands the cache a key, the caller's callback and a loader; the
 * loader fetches the master record, builds the bundle's path from it and passes on the picture.
 * The card manager lives with the application, the costume manager with the scene.
 */
using Engine;

namespace Tessin;

/// <summary>The small pictures of cards.</summary>
public sealed class CharacterCardIconResourcesManager : ApplicationScopeResourcesManager<CharacterCardIconResourcesManager>
{
    readonly AssetCache<Sprite> cardIconImageSpriteCache;

    public CharacterCardIconResourcesManager() => cardIconImageSpriteCache = Bundles.Cache<Sprite>(50);

    public override int MaxCache => 20;

    public void LoadIconSprite(long characterCardId, Action<Sprite> callback) => cardIconImageSpriteCache.Get($"{characterCardId}", callback, use =>
    {
        // The caller knows only the card's id, while bundles are grouped by character and rarity,
        // so an unknown id throws here. Card 12 of character 3 is named 0000000012_icon, under the
        // folder 0000000003.
        var card = ApplicationComponentManager.Get<CharacterCards>().FindById(characterCardId).GetOrException();
        Bundles.LoadPicture($"personal/character_card_icons/{card.CharacterId:D10}/{card.Rarity}", $"{characterCardId:D10}_icon", use);
    });
}

/// <summary>The small pictures of costumes.</summary>
public sealed class CharacterPartIconResourcesManager : SceneScopeResourcesManager<CharacterPartIconResourcesManager>
{
    readonly AssetCache<Sprite> iconSpriteCache;

    public CharacterPartIconResourcesManager() => iconSpriteCache = Bundles.Cache<Sprite>(50);

    public override int MaxCache => 100;

    /// <summary>The name is "head" or "body".</summary>
    public void LoadIcon(long characterId, int clothNo, string name, Action<Sprite> callback) => iconSpriteCache.Get($"{characterId}_{clothNo}_{name}", callback, use =>
    {
        // Needed for the rarity alone, which is part of the path but not of the cache key.
        var part = ApplicationComponentManager.Get<CharacterParts>().FindByCharacterIdAndClothNo(characterId, clothNo).GetOrException();
        Bundles.LoadPicture($"personal/character_part_icons/{characterId:D10}/{part.Rarity}", $"{clothNo:D10}_icon_{name}", use);
    });
}
