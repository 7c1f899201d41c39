/*
 * Finds voice clips in downloaded bundles and keeps them in a cache for each manager. Characters
 * and monsters share the base class, which turns a line's number into a package and leaves the
 * bundle's path to the subclass. Story voices have their own manager, since their bundle is named
 * by an asset and not by a speaker's id. AsyncDownload fetches the same bundles that the load
 * methods read.
 */
using Engine;

namespace Tessin;

/// <summary>The voices of one kind of speakers, by the speaker's id.</summary>
public abstract class VoiceResourcesManager<T> : SceneScopeResourcesManager<T> where T : VoiceResourcesManager<T>, new()
{
    readonly AssetCache<AudioClip> voiceCache;

    protected VoiceResourcesManager() => voiceCache = Bundles.Cache<AudioClip>(10);

    /// <summary>
    /// Must give the same path for the same id and package, as both LoadExtra and AsyncDownload
    /// rely on it.
    /// </summary>
    protected abstract string GetAssetBundleName(long id, string package);

    /// <summary>A line such as "H0096". Null without the downloaded voice.</summary>
    public AudioClip? LoadExtra(long id, string voiceClipName) => voiceCache.Get($"{id}_{voiceClipName}", () =>
    {
        if (!voiceClipName.StartsWith('H')) return null;
        // All that follows the H must be digits, and the number is rounded down to a hundred:
        // "H0096" lies in package "0000", "H0123" in "0100".
        if (SoundPackages.Of(voiceClipName[1..], 100) is { } package) return Bundles.LoadNow<AudioClip>(GetAssetBundleName(id, package), voiceClipName);
        Log.Info("character voice clip name unsupport format. : " + voiceClipName);
        return null;
    });

    /// <summary>
    /// Takes the finished package, such as "0100", not the name of a line.
    /// </summary>
    public void AsyncDownload(long id, string package, Action onLoaded) => Bundles.Fetch(GetAssetBundleName(id, package), onLoaded);
}

public sealed class CharacterVoiceResourcesManager : VoiceResourcesManager<CharacterVoiceResourcesManager>
{
    public override int MaxCache => 20;
    /// <summary>
    /// The id is padded to ten digits: 42 gives "0000000042".
    /// </summary>
    protected override string GetAssetBundleName(long id, string package) => $"personal/character_voices/{id:D10}/{package}";
}

public sealed class MonsterVoiceResourcesManager : VoiceResourcesManager<MonsterVoiceResourcesManager>
{
    public override int MaxCache => 10;
    protected override string GetAssetBundleName(long id, string package) => $"personal/monster_voices/{id:D10}/{package}";
}

/// <summary>The lines that are spoken in one story only.</summary>
public sealed class StoryVoiceResourcesManager : SceneScopeResourcesManager<StoryVoiceResourcesManager>
{
    readonly AssetCache<AudioClip> voiceCache;

    public StoryVoiceResourcesManager() => voiceCache = Bundles.Cache<AudioClip>(10);

    public override int MaxCache => 2;

    public static string GetAssetBundleName(string assetFileName)
    {
        // Case and outer spaces are dropped before the check. "Main_01_003" becomes "main_01_003"
        // and lies under main/01; a name with fewer than three parts between underscores throws.
        var name = assetFileName.ToLowerInvariant().Trim();
        // It comes from a table and becomes a path.
        return name.All(c => char.IsAsciiLetterOrDigit(c) || c is '_' or '-') && name.Split('_') is [var first, var second, _, ..]
            ? $"personal/story_voices/{first}/{second}/{name}"
            : throw new InvalidOperationException("unsupported story asset file name: " + name);
    }

    /// <summary>Null without the downloaded voice.</summary>
    public AudioClip? LoadVoice(string assetFileName, string voiceClipName)
    {
        // Worked out before the cache is asked, so an unsupported asset name throws here and not
        // inside the loader.
        var bundle = GetAssetBundleName(assetFileName);
        Log.Info("load story voice asset file name: " + assetFileName);
        Log.Info("load story voice asset name: " + bundle);
        Log.Info("load story voice voice clip name: " + voiceClipName);
        return voiceCache.Get($"{assetFileName}/{voiceClipName}", () =>
        {
            var clip = Bundles.LoadNow<AudioClip>(bundle, voiceClipName);
            // Tells a bundle that isn't there from one that lacks this clip; the caller gets null
            // for both.
            if (clip == null) Log.Info(AssetBundleResourceManager.Instance.Exists(bundle) ? "load story voice not contains voice clip." : "load story voice not found asset bundle.");
            return clip;
        });
    }

    public void AsyncDownload(string assetFileName, Action onLoaded) => Bundles.Fetch(GetAssetBundleName(assetFileName), onLoaded);
}
