using System.Collections;
using Engine;

namespace Tessin;

/// <summary>The effects and cut-scenes that all battles share.</summary>
public sealed class CommonEffectResourcesManager : SceneScopeResourcesManager<CommonEffectResourcesManager>
{
    static readonly int[] ids = [1, 2, 3, 4, 5];

    bool loaded;

    public override int MaxCache => ids.Length;

    static string GetAssetBundleName(long id) => $"common/effects/{id:D4}";

    /// <summary>Opens what has been downloaded, so that effects come at once while skills play. To be run by the caller.</summary>
    public IEnumerator PreLoad()
    {
        yield return CommonTextureResourcesManager.Instance.PreLoad();
        if (loaded) yield break;
        foreach (var id in ids)
            if (AssetBundleResourceManager.Instance.Load(GetAssetBundleName(id)) is { } bundle) Bundles.MarkControl(bundle);
        loaded = true;
    }

    public override void Unload()
    {
        base.Unload();
        loaded = false;
    }

    public void LoadCutscene(string name, Action<Template?> callback) => Bundles.TryLoad(GetAssetBundleName(1), name, callback);

    public Template? LoadSystemEffect(string name) => Bundles.LoadNow<Template>(GetAssetBundleName(2), name);
}
