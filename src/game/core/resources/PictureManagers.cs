using Engine;

namespace Tessin;

/// <summary>The pictures behind stories and screens.</summary>
public sealed class BackgroundResourcesManager : SceneScopeResourcesManager<BackgroundResourcesManager>
{
    public override int MaxCache => 10;

    public static string GetAssetBundleName(long id) => $"personal/backgrounds/{id:D4}";

    public void LoadSprite(long id, Action<Sprite> callback) => Bundles.LoadPicture(GetAssetBundleName(id), "Image", callback);

    public void LoadTexture(long id, Action<Texture?> callback) => Bundles.TryLoad(GetAssetBundleName(id), "Image", callback);
}

/// <summary>The pictures that are shown while a scene loads.</summary>
public sealed class LoadingImageResourceManager : ApplicationScopeResourcesManager<LoadingImageResourceManager>
{
    public static string GetAssetBundleName(long id) => $"personal/loading_images/{id:D4}";

    /// <summary>Any key names one of the pictures. Null when there is none to be had: nobody waits for ever.</summary>
    public void LoadLoadingImage(long key, Action<Texture?> callback) => AssetBundleResourceManager.Instance.AsyncLoad(GetAssetBundleName(1), bundle =>
    {
        if (bundle == null || bundle.AssetNames.Count == 0)
        {
            callback(null);
            return;
        }
        Bundles.MarkControl(bundle);
        Bundles.Load(bundle, bundle.AssetNames[(int)(key % bundle.AssetNames.Count)], callback);
    });
}

/// <summary>The pictures of the buttons that lead to quests and their stages.</summary>
public sealed class QuestButtonImageResourcesManager : SceneScopeResourcesManager<QuestButtonImageResourcesManager>
{
    public override int MaxCache => 10;

    public static string GetAssetBundleName(long id) => $"personal/quest_button_images/{id:D4}";

    public void LoadQuestButtonSprite(long id, Action<Sprite?> callback) => Bundles.TryLoad(GetAssetBundleName(1), $"{id:D4}", callback);
    public void LoadQuestStageButtonSprite(long id, Action<Sprite?> callback) => Bundles.TryLoad(GetAssetBundleName(1), $"stage{id:D4}", callback);
}
