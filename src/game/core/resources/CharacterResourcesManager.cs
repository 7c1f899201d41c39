/*
 * Gets a heroine's pictures, texts and cut-scenes out of the one bundle named after her id.
 * Pictures and cut-scenes are cached, while texts are loaded anew at each request. The public
 * methods mostly just choose an asset name and pass it to one of the private helpers, which differ
 * in what a missing asset means: an error for `LoadPicture` and `Read`, null for `LoadSprite`.
 * Callbacks may come within the call when the thing is cached, otherwise later.
 */
using Engine;

namespace Tessin;

/// <summary>What belongs to a heroine whatever she wears: her pictures, her documents and her cut-scenes.</summary>
public sealed class CharacterResourcesManager : SceneScopeResourcesManager<CharacterResourcesManager>
{
    /// <summary>
    /// Keyed by the heroine's id alone, so each kind of picture needs its own cache; in a shared
    /// one her face could come back as her icon.
    /// </summary>
    readonly AssetCache<Sprite> standingImageSpriteCache, bustupImageSpriteCache;
    readonly AssetCache<Sprite?> iconImageSpriteCache, faceImageSpriteCache;
    readonly AssetCache<Template?> cutsceneCache;

    public CharacterResourcesManager()
    {
        (standingImageSpriteCache, bustupImageSpriteCache) = (Bundles.Cache<Sprite>(12), Bundles.Cache<Sprite>(12));
        (iconImageSpriteCache, faceImageSpriteCache) = (Bundles.Cache<Sprite?>(12), Bundles.Cache<Sprite?>(12));
        // Larger than the others, since one heroine can fill several places, one for each
        // cut-scene name.
        cutsceneCache = Bundles.Cache<Template?>(24);
    }

    public override int MaxCache => 20;

    public static string GetAssetBundleName(long characterId) => $"personal/characters/{characterId:D10}";

    /// <summary>
    /// The bundle stays in the hands of `Bundles`, which closes it when later ones push it out, so
    /// take what you need from it soon.
    /// </summary>
    public void LoadAssetBundle(long characterId, Action<Bundle> callback) => Bundles.Open(GetAssetBundleName(characterId), callback);

    public void LoadStandingImage(long characterId, Action<Sprite> callback) => LoadPicture(standingImageSpriteCache, characterId, "StandingImage", callback);
    public void LoadBustupImage(long characterId, Action<Sprite> callback) => LoadPicture(bustupImageSpriteCache, characterId, "BustupImage", callback);
    public void LoadIconImage(long characterId, Action<Sprite?> callback) => LoadSprite(iconImageSpriteCache, characterId, "IconImage", callback);
    public void LoadFaceImage(long characterId, Action<Sprite?> callback) => LoadSprite(faceImageSpriteCache, characterId, "FaceImage", callback);

    /// <summary>
    /// The asset is stored as a texture and made into a sprite on loading; the cache keeps the
    /// sprite.
    /// </summary>
    void LoadPicture(AssetCache<Sprite> cache, long characterId, string asset, Action<Sprite> callback) => cache.Get($"{characterId}", callback, use =>
        Bundles.LoadPicture(GetAssetBundleName(characterId), asset, use));

    /// <summary>
    /// The asset is a sprite already. A missing or damaged one reaches the callback as null, so
    /// callers must be ready for that.
    /// </summary>
    void LoadSprite(AssetCache<Sprite?> cache, long characterId, string asset, Action<Sprite?> callback) =>
        cache.Get($"{characterId}", callback, use => Bundles.TryLoad(GetAssetBundleName(characterId), asset, use));

    public void LoadHomeScenarioAttention(long characterId, Action<string> callback) => Read(characterId, $"scenario_{characterId:D4}_attention", callback);
    public void LoadHomeScenarioWait(long characterId, Action<string> callback) => Read(characterId, $"scenario_{characterId:D4}_wait", callback);
    public void LoadHomeScenarioLoitering(long characterId, Action<string> callback) => Read(characterId, $"scenario_{characterId:D4}_loitering", callback);

    /// <summary>What two heroines talk about lies with the one of the smaller id.</summary>
    public void LoadHomeScenarioTalk(long characterId1, long characterId2, Action<string> callback)
    {
        // Sorting makes both orders of the pair find the same text: 12 and 3 as well as 3 and 12
        // give `scenario_0003_0012_talk` in the bundle of heroine 3.
        var (first, second) = (Math.Min(characterId1, characterId2), Math.Max(characterId1, characterId2));
        Read(first, $"scenario_{first:D4}_{second:D4}_talk", callback);
    }

    public void LoadProfileJson(long characterId, Action<string> callback) => Read(characterId, "character_profile", callback);
    public void LoadFavoriteReactionJson(long characterId, Action<string> callback) => Read(characterId, "character_reaction", callback);
    public void LoadChangeClothReactionJson(long characterId, int impression, Action<string> callback) => Read(characterId, $"cloth_reaction_body_{impression}", callback);

    /// <summary>What camera and touches do, after so many steps of her growth.</summary>
    public void LoadCommunicationReactionJson(long characterId, int unlockedCount, Action<string, string> callback) =>
        Read(characterId, $"communication_camera_{unlockedCount}", camera => Read(characterId, $"communication_touch_{unlockedCount}", touch => callback(camera, touch)));

    /// <summary>How she asks for a touch.</summary>
    public void LoadCommunicationRequestJson(long characterId, Action<string> callback) => Read(characterId, "communication_request", callback);

    /// <summary>All her movements on the shop's map.</summary>
    public void LoadArbeitSheet(long characterId, Action<Texture> onLoaded) => Bundles.Load(GetAssetBundleName(characterId), ShopFigures.Sheet, onLoaded);

    /// <summary>
    /// Opens the bundle by name each time, so chained reads, like that of camera and touch, still
    /// work if the bundle was closed between them. A missing text is an error and the callback
    /// doesn't come.
    /// </summary>
    void Read(long characterId, string asset, Action<string> callback) => Bundles.Load(GetAssetBundleName(characterId), asset, callback);

    /// <summary>
    /// The key joins id and name because a heroine may have several cut-scenes. On a miss the
    /// common effects are opened before the cut-scene is loaded.
    /// </summary>
    public void LoadCutscene(long characterId, string name, Action<Template?> callback) =>
        cutsceneCache.Get($"{characterId}_{name}", callback, use => Bundles.TryLoadWithEffects(GetAssetBundleName(characterId), name, use));
}
