using System.Collections;
using Engine;

namespace Tessin;

/// <summary>Brings a battle's field into the running scene: a scene of its own, with its models and textures beside it.</summary>
public sealed class FieldResourcesManager : SceneScopeResourcesManager<FieldResourcesManager>
{
    public override int MaxCache => 10;

    public static string GetAssetBundleBaseName(long fieldId) => $"personal/fields/{fieldId:D4}";

    /// <summary>To be run by the caller.</summary>
    public IEnumerator AdditionalLoadFieldScene(long fieldId, int sceneNum, Action<Scene>? callback)
    {
        var (home, scene) = (GetAssetBundleBaseName(fieldId), $"Field{fieldId:D4}_{sceneNum:D2}");
        yield return Bundles.OpenAndWait($"{home}/models");
        yield return Bundles.OpenAndWait($"{home}/textures");
        // A worker reads it, and the scene takes it from there.
        var (content, isRead) = ((Template?)null, false);
        Bundles.TryLoad<Template>($"{home}/{scene.ToLowerInvariant()}", scene, found => (content, isRead) = (found, true));
        while (!isRead) yield return Wait.NextFrame;
        var load = Scenes.LoadAsync(scene, LoadMode.Add);
        while (!load.Done) yield return Wait.NextFrame;
        GC.KeepAlive(content);
        callback?.Invoke(Scenes.Find(scene)!);
    }
}
