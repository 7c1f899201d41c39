/*
 * Gets a card's pictures, battle position and voices out of the one bundle named after the card's
 * id. Pictures and positions go through caches: a known one comes back within the call, another is
 * loaded by `Bundles` and stored before the callback. Voices skip the caches and the download.
 */
using Engine;

namespace Tessin;

/// <summary>What belongs to one card: its picture, how battles frame it, and its voices.</summary>
public sealed class CharacterCardResourcesManager : SceneScopeResourcesManager<CharacterCardResourcesManager>
{
    /// <summary>
    /// The card's id alone is the key in each cache, so the plain and the alpha picture need
    /// separate ones.
    /// </summary>
    readonly AssetCache<Sprite> cardImageSpriteCache, cardImageAlphaSpriteCache;
    readonly AssetCache<Texture?> cardImageTextureCache, cardImageAlphaTextureCache;
    readonly AssetCache<BattleCardPosition> cardPositionCache;

    /// <summary>
    /// `Bundles.Cache` also registers each cache with the bundles, so that unloading them empties
    /// it.
    /// </summary>
    public CharacterCardResourcesManager()
    {
        (cardImageSpriteCache, cardImageAlphaSpriteCache) = (Bundles.Cache<Sprite>(8), Bundles.Cache<Sprite>(8));
        (cardImageTextureCache, cardImageAlphaTextureCache) = (Bundles.Cache<Texture?>(8), Bundles.Cache<Texture?>(8));
        cardPositionCache = Bundles.Cache<BattleCardPosition>(8);
    }

    public override int MaxCache => 50;

    public static string GetAssetBundleName(long characterCardId) => $"personal/character_cards/{characterCardId:D10}";

    public void LoadCardImageTexture(long characterCardId, Action<Texture?> callback) => Load(cardImageTextureCache, characterCardId, "CardImage", callback);

    /// <summary>
    /// Built from the same asset as the texture above, but a missing picture is an error here,
    /// where the texture comes as null.
    /// </summary>
    public void LoadCardImageSprite(long characterCardId, Action<Sprite> callback) => cardImageSpriteCache.Get($"{characterCardId}", callback, use =>
        Bundles.LoadPicture(GetAssetBundleName(characterCardId), "CardImage", use));

    /// <summary>The heroine of the picture alone, without what stands behind her.</summary>
    public void LoadCardImageAlphaTexture(long characterCardId, Action<Texture?> callback) => Load(cardImageAlphaTextureCache, characterCardId, "CardImageAlpha", callback);

    public void LoadCardImageAlphaSprite(long characterCardId, Action<Sprite> callback) => cardImageAlphaSpriteCache.Get($"{characterCardId}", callback, use =>
        Bundles.LoadPicture(GetAssetBundleName(characterCardId), "CardImageAlpha", use));

    /// <summary>
    /// The text is parsed only when the position isn't cached; the cache holds the finished record.
    /// </summary>
    public void LoadBattleCardPosition(long characterCardId, Action<BattleCardPosition> callback) => cardPositionCache.Get($"{characterCardId}", callback, use =>
        Bundles.Load<string>(GetAssetBundleName(characterCardId), "BattleCardPosition", text => use(JsonRecords.Read<BattleCardPosition>(text)!)));

    /// <summary>At once; null without the card's bundle or the line.</summary>
    public AudioClip? LoadVoice(long characterCardId, string name) => Bundles.LoadNow<AudioClip>(GetAssetBundleName(characterCardId), name);

    /// <summary>
    /// Calls back with null for an asset that is missing, damaged or no texture, but not at all
    /// when the bundle can't be had.
    /// </summary>
    void Load(AssetCache<Texture?> cache, long characterCardId, string asset, Action<Texture?> callback) =>
        cache.Get($"{characterCardId}", callback, use => Bundles.TryLoad(GetAssetBundleName(characterCardId), asset, use));
}
