/*
 * Takes one bundle of character parts through opening, loading, instantiating and closing, a
 * method for each step. The order counts: LoadAsset and UnloadAssetBundle throw without an open
 * bundle, CreateInstance without a loaded template.
 */
using System.Collections;
using Engine;

namespace Tessin;

/// <summary>Opens one of the downloaded bundles by hand, step by step.</summary>
public sealed class TestAssetController : VeskaBehaviour
{
    Bundle? assetBundle;
    Template? template;

    Bundle Opened => assetBundle ?? throw new InvalidOperationException("The bundle isn't open.");

    public void LoadAssetBundle()
    {
        StartTask(Load());

        IEnumerator Load()
        {
            Log.Info("start load asset bundle.");
            var loading = Bundle.OpenAsync(ApplicationComponentManager.Get<AssetBundleResources>().GetAbsolutePath(CharacterPartsResourcesManager.GetPartsAssetBundleName(1, 1)));
            while (!loading.Done) yield return Wait.NextFrame;
            // Set only when the opening is done; LoadAssetBundle itself returns earlier.
            assetBundle = loading.Result;
            Log.Info($"finish load asset bundle. : {assetBundle?.Name}");
        }
    }

    /// <summary>With force, what came from it goes too.</summary>
    public void UnloadAssetBundle(bool force)
    {
        Opened.Close();
        assetBundle = null;
        // Without force the template stays in its field; with it, CreateInstance throws until
        // LoadAsset has run again.
        if (force) template = null;
    }

    public void UnloadUnusedAsset()
    {
        Log.Info("unload unused asset!!");
        // What the fields here still refer to isn't collected.
        GC.Collect();
    }

    public void LoadAsset() => template = Opened.Load<Template>("HeadPrefab");
    public void CreateInstance() => (template ?? throw new InvalidOperationException("Nothing has been loaded.")).Instantiate();
    public void ReloadScene() => Scenes.LoadAsync("ShaderTest");
    public void GoToTitle() => Scenes.LoadAsync("Title");
}
