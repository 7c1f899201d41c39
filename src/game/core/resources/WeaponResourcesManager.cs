/*
 * Loads a weapon's model from a bundle of its own, named by the ten-digit id; the callback must
 * accept null.
 */
using Engine;

namespace Tessin;

public sealed class WeaponResourcesManager : SceneScopeResourcesManager<WeaponResourcesManager>
{
    public static string GetViewModelAssetBundleName(long weaponId) => $"personal/weapons/{weaponId:D10}";

    public void LoadViewModel(long weaponId, Action<Template?> callback) => Bundles.TryLoadWithEffects(GetViewModelAssetBundleName(weaponId), "WeaponPrefab", callback);
}
