/*
 * Loads the animation controllers of heroines and monsters, each from a bundle of its own, and
 * hands them to a callback. A heroine's load runs as a task that first waits for the shared
 * movements and then opens her bundle; a monster's starts straight away. A bundle without the
 * controller raises an error instead of calling back.
 */
using System.Collections;
using Engine;

namespace Tessin;

/// <summary>What moves the heroines' models.</summary>
public sealed class CharacterAnimResourcesManager : SceneScopeResourcesManager<CharacterAnimResourcesManager>
{
    public static string GetControllerAssetBundleName(CharacterModelLoadProfile loadProfile) => $"personal/character_animations/{loadProfile.CharacterId:D10}";

    public void LoadController(CharacterModelLoadProfile loadProfile, string controllerName, Action<AnimationController> callback)
    {
        StartTask(Load());

        IEnumerator Load()
        {
            // PreLoad ends only once the shared bundle is open, so while that can't be had the
            // controller isn't asked for.
            yield return CharacterCommonAnimResourcesManager.Instance.PreLoad();
            Bundles.Load(GetControllerAssetBundleName(loadProfile), controllerName, callback);
        }
    }
}

/// <summary>The movements that all heroines share. Their controllers name them, so this bundle must be open first.</summary>
public sealed class CharacterCommonAnimResourcesManager : ApplicationScopeResourcesManager<CharacterCommonAnimResourcesManager>
{
    public static string GetPackageAssetBundleName(int package) => $"common/character_animations/{package:D4}";

    /// <summary>To be run by the caller.</summary>
    public IEnumerator PreLoad() => Bundles.OpenAndWait(GetPackageAssetBundleName(1));
}

public sealed class MonsterAnimResourcesManager : SceneScopeResourcesManager<MonsterAnimResourcesManager>
{
    public override int MaxCache => 10;

    /// <summary>
    /// Goes by the model's id, not the character's as for heroines, so monsters of one model share
    /// a bundle: model 42 gives `personal/monster_animations/0000000042`.
    /// </summary>
    public static string GetControllerAssetBundleName(CharacterModelLoadProfile loadProfile) => $"personal/monster_animations/{loadProfile.ModelId:D10}";

    public void LoadController(CharacterModelLoadProfile loadProfile, string controllerName, Action<AnimationController> callback) =>
        Bundles.Load(GetControllerAssetBundleName(loadProfile), controllerName, callback);
}
