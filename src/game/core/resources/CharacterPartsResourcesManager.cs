using Engine;

namespace Tessin;

/// <summary>The heads and bodies of the heroines, one bundle a costume, with what a heroine says about it.</summary>
public sealed class CharacterPartsResourcesManager : ApplicationScopeResourcesManager<CharacterPartsResourcesManager>
{
    readonly AssetCache<Template> partsCache;

    public CharacterPartsResourcesManager() => partsCache = Bundles.Cache<Template>(12);

    public override int MaxCache => 20;

    public static string GetPartsAssetBundleName(long characterId, int clothNo) => $"personal/character_parts/{characterId:D10}/{clothNo:D10}";

    /// <summary>Gets a model ready for a later `LoadViewModel`.</summary>
    public void PreLoadViewModel(long characterId, int headClothNo, int bodyClothNo, Action callback) => Load(characterId, headClothNo, bodyClothNo, (_, _) => callback());

    public void LoadViewModel(CharacterModelLoadProfile loadProfile, Action<Template, Template> callback) =>
        Load(loadProfile.CharacterId, (int)loadProfile.HeadPartsId, (int)loadProfile.BodyPartsId, callback);

    void Load(long characterId, int headClothNo, int bodyClothNo, Action<Template, Template> callback) =>
        LoadPart("Head", characterId, headClothNo, head => LoadPart("Body", characterId, bodyClothNo, body => callback(head, body)));

    void LoadPart(string part, long characterId, int clothNo, Action<Template> callback) =>
        partsCache.Get($"{part}_{characterId}_{clothNo}", callback, use => Bundles.Load(GetPartsAssetBundleName(characterId, clothNo), part + "Prefab", use));

    /// <summary>What camera and touches do in this costume, after so many steps of her growth.</summary>
    public void LoadCommunicationJson(long characterId, int clothNo, int unlockedCount, Action<string, string> existCallback, Action notExistCallback) =>
        Read(characterId, clothNo, [$"communication_camera_{unlockedCount}", $"communication_touch_{unlockedCount}"], texts => existCallback(texts[0], texts[1]), notExistCallback);

    public void LoadChangeClothReactionJson(long characterId, int clothNo, string partsName, Action<string> existCallback, Action notExistCallback) =>
        Read(characterId, clothNo, ["cloth_reaction_" + partsName], texts => existCallback(texts[0]), notExistCallback);

    /// <summary>All of the texts or none. Their bundle isn't kept: the model's may be another one.</summary>
    void Read(long characterId, int clothNo, string[] names, Action<string[]> existCallback, Action notExistCallback)
    {
        AssetBundleResourceManager.Instance.AsyncLoad(GetPartsAssetBundleName(characterId, clothNo), bundle =>
        {
            // The player has been told.
            if (bundle == null) return;
            if (!names.All(bundle.Contains))
            {
                notExistCallback();
                return;
            }
            // All are asked for at once, since another load may close the bundle meanwhile.
            var (texts, missing) = (new string[names.Length], names.Length);
            foreach (var (index, name) in names.Index())
                Bundles.Load<string>(bundle, name, text =>
                {
                    texts[index] = text!;
                    if (--missing == 0) existCallback(texts);
                });
        });
    }
}
