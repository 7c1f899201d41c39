/*
 * Loads sound effects, built-in ones from the application's resources and downloaded ones from
 * bundles, through one shared cache. A downloaded effect's bundle follows from the last three
 * digits of its name, rounded down to a hundred: "SE_0123" lies in package "0100".
 */
using Engine;

namespace Tessin;

/// <summary>The sound effects.</summary>
public sealed class SEResourcesManager : ApplicationScopeResourcesManager<SEResourcesManager>
{
    public static class SEKey
    {
        /// <summary>Effects that the application itself brings. Scripts and animations name them.</summary>
        public enum Type
        {
            /// <summary>
            /// Members without a number count on from the one before: SE_common002 is 102,
            /// SE_common015 is 1015 and SE_scene015 is 2015. Inserting one in the middle shifts
            /// those after it.
            /// </summary>
            SE_common001 = 101, SE_common002,
            SE_common003 = 1003, SE_common004, SE_common005, SE_common006, SE_common007, SE_common008, SE_common009,
            SE_common010, SE_common011, SE_common012, SE_common013, SE_common014, SE_common015,
            SE_scene001 = 2001, SE_scene002, SE_scene003, SE_scene004, SE_scene005, SE_scene006, SE_scene007, SE_scene008,
            SE_scene009, SE_scene010, SE_scene011, SE_scene012, SE_scene013, SE_scene014, SE_scene015,
        }

        public static Type GetType(string name) => Enum<Type>.Parse(name, true);
    }

    readonly AssetCache<AudioClip> seCache;

    public SEResourcesManager() => seCache = Bundles.Cache<AudioClip>(10);

    /// <summary>
    /// The "Default_" prefix keeps built-in effects apart from downloaded ones, which are cached
    /// under "Extra_".
    /// </summary>
    public AudioClip? LoadDefault(SEKey.Type key) => seCache.Get($"Default_{key}", () => ResourcesManager.Instance.Load<AudioClip>($"Sounds/SE/{key}"));

    /// <summary>Null without the downloaded effect.</summary>
    public AudioClip? LoadExtra(string seFile) =>
        (seFile.StartsWith("SE_") || seFile.StartsWith("ME_")) && SoundPackages.Of(seFile, 3, 100) is { } package
            ? seCache.Get("Extra_" + seFile, () => Bundles.LoadNow<AudioClip>("common/se/" + package, seFile))
            : null;
}
