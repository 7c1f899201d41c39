using System.Collections;
using Engine;

namespace Tessin;

public sealed class WeaponResourcesManager : SceneScopeResourcesManager<WeaponResourcesManager>
{
    public static string GetViewModelAssetBundleName(long weaponId) => $"personal/weapons/{weaponId:D10}";

    public void LoadViewModel(long weaponId, Action<Template?> callback)
    {
        StartTask(Load());

        IEnumerator Load()
        {
            // Weapons wear effects that lie there.
            yield return CommonEffectResourcesManager.Instance.PreLoad();
            Bundles.TryLoad(GetViewModelAssetBundleName(weaponId), "WeaponPrefab", callback);
        }
    }
}
