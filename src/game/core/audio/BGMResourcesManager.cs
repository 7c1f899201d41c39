using Engine;

namespace Tessin;

/// <summary>The music.</summary>
public sealed class BGMResourcesManager : ApplicationScopeResourcesManager<BGMResourcesManager>
{
    public static class BGMKey
    {
        /// <summary>Music that the application itself brings.</summary>
        public enum Type { TESSIN_BGM01 }

        public static Type GetType(string name) => Enum<Type>.Parse(name, true);

        public static string GetFileName(Type type) => type == Type.TESSIN_BGM01 ? "TESSIN_BGM01" : throw new InvalidOperationException("unsupported type: " + type);
    }

    public enum FileType { Intro, Loop }

    static string GetSuffix(FileType type) => type switch
    {
        FileType.Intro => "intro",
        FileType.Loop => "loop",
        _ => throw new InvalidOperationException("unsupported filetype: " + type),
    };

    public AudioClip? LoadDefault(BGMKey.Type key, FileType type) => ResourcesManager.Instance.Load<AudioClip>($"Sounds/BGM/{BGMKey.GetFileName(key)}_{GetSuffix(type)}");

    /// <summary>Null without the downloaded music, and where it has no such part.</summary>
    public AudioClip? LoadExtra(string fileName, FileType type)
    {
        Log.Info("bgm resource load : " + fileName);
        if (!fileName.StartsWith("TESSIN_BGM") || SoundPackages.Of(fileName, 2, 10) is not { } package) return null;
        Log.Info("package: " + package);
        Log.Info("bundle name: common/bgm/" + package);
        return Bundles.LoadNow<AudioClip>("common/bgm/" + package, $"{fileName}_{GetSuffix(type)}");
    }

    public override void Unload()
    {
        Log.Info("bgm resource unload");
        base.Unload();
    }
}

/// <summary>Sounds lie in packages by the number at the end of their names.</summary>
static class SoundPackages
{
    /// <summary>The package of a name that ends in so many digits; null when it doesn't.</summary>
    public static string? Of(string name, int digits, int size) => name.Length >= digits ? Of(name[^digits..], size) : null;

    public static string? Of(string number, int size) =>
        int.TryParse(number, System.Globalization.NumberStyles.None, null, out var value) ? $"{value - value % size:D4}" : null;
}
