/*
 * Loads what a monster is shown with: body, materials, three kinds of icons and cutscenes, all
 * from the one bundle named after its model. Most requests pass through a cache whose key holds
 * whatever tells the results apart, and a loader reads the asset by a name built from the same
 * values. The body takes the longest path: the bundle is opened, then the model's voice packages
 * are downloaded, and only then is the prefab loaded. Snap icons, target icons and cutscenes may
 * come back as null, so their callbacks must allow for it.
 */
using Engine;

namespace Tessin;

/// <summary>The monsters' models. Variants of one share its bundle and body and differ in materials and icons.</summary>
public sealed class MonsterPartsResourcesManager : SceneScopeResourcesManager<MonsterPartsResourcesManager>
{
    readonly AssetCache<Sprite> iconSpriteCache;
    readonly AssetCache<Sprite?> snapIconSpriteCache, targetIconSpriteCache;
    readonly AssetCache<Template> partsCache;
    readonly AssetCache<Template?> cutsceneCache;

    public MonsterPartsResourcesManager()
    {
        (iconSpriteCache, snapIconSpriteCache, targetIconSpriteCache) = (Bundles.Cache<Sprite>(20), Bundles.Cache<Sprite?>(4), Bundles.Cache<Sprite?>(4));
        (partsCache, cutsceneCache) = (Bundles.Cache<Template>(4), Bundles.Cache<Template?>(24));
    }

    public override int MaxCache => 12;

    /// <summary>
    /// Every load in this class goes through this name, so a change here moves them all. Model 42
    /// gives personal/monster_parts/0000000042.
    /// </summary>
    public static string GetAssetBundleName(long modelId) => $"personal/monster_parts/{modelId:D10}";

    public void LoadAssetBundle(long modelId, Action<Bundle> onLoaded) => Bundles.Open(GetAssetBundleName(modelId), onLoaded);

    /// <summary>Comes when the monster's voices are there too.</summary>
    public void LoadViewModel(CharacterModelLoadProfile loadProfile, Action<Template> callback) => partsCache.Get($"{loadProfile.ModelId}_{loadProfile.Size}", callback, use =>
        LoadAssetBundle(loadProfile.ModelId, _ => FetchVoices(loadProfile.ModelId, () =>
            Bundles.Load(GetAssetBundleName(loadProfile.ModelId), "BodyPrefab_" + loadProfile.Size, use))));

    /// <summary>
    /// Calls back once, after the last package has arrived. A model without an entry in the
    /// configuration counts as having no packages.
    /// </summary>
    static void FetchVoices(long modelId, Action callback)
    {
        var configuration = ApplicationComponentManager.Get<SystemConfigurations>().LoadOrException();
        var packages = configuration.MonsterVoicePatterns.Find(p => p.modelId == modelId)?.patterns ?? [];
        // Counted before the first download starts, so that one which finishes at once can't bring
        // the count to zero early. With three packages the callbacks take it to 2, 1 and 0, and
        // the last goes on.
        var missing = packages.Count;
        // With nothing to download no package would ever call back, so it happens here and the
        // loop below does nothing.
        if (missing == 0) callback();
        foreach (var package in packages)
            MonsterVoiceResourcesManager.Instance.AsyncDownload(modelId, package, () =>
            {
                if (--missing == 0) callback();
            });
    }

    /// <summary>The name is that of a place on the model where variants differ.</summary>
    public void LoadMaterial(long modelId, long materialId, string name, Action<Material> callback) =>
        Bundles.Load(GetAssetBundleName(modelId), $"mt_{name}_{materialId:D3}", callback);

    public void LoadIcon(long modelId, long materialId, Action<Sprite> callback) => iconSpriteCache.Get($"{modelId}_{materialId}", callback, use =>
        Bundles.LoadPicture(GetAssetBundleName(modelId), $"icon_{materialId:D3}", use));

    public void LoadSnapIcon(long modelId, long materialId, Action<Sprite?> callback) => LoadSprite(snapIconSpriteCache, modelId, materialId, "snap_icon", callback);
    public void LoadTargetIcon(long modelId, long materialId, Action<Sprite?> callback) => LoadSprite(targetIconSpriteCache, modelId, materialId, "target_icon", callback);

    /// <summary>
    /// Each kind of icon needs its own cache, because the key holds only model and material: 42_1
    /// would stand for both the snap and the target icon. The material has two digits here, but
    /// three in LoadIcon and LoadMaterial.
    /// </summary>
    void LoadSprite(AssetCache<Sprite?> cache, long modelId, long materialId, string name, Action<Sprite?> callback) =>
        cache.Get($"{modelId}_{materialId}", callback, use => Bundles.TryLoad(GetAssetBundleName(modelId), $"{name}_{materialId:D2}", use));

    /// <summary>
    /// The key leaves out the size, since the asset is found by model and name alone and all sizes
    /// share it.
    /// </summary>
    public void LoadCutscene(CharacterModelLoadProfile loadProfile, string name, Action<Template?> callback) =>
        cutsceneCache.Get($"{loadProfile.ModelId}_{name}", callback, use => Bundles.TryLoadWithEffects(GetAssetBundleName(loadProfile.ModelId), name, use));
}
