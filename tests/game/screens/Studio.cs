using Engine;

namespace Tessin.Tests;

/// <summary>For tests that draw: the built world, where there is one, and pictures of what they show in `artifacts/look`.</summary>
static class Studio
{
    static readonly string repository = FindRoot();

    public static readonly string World = Path.Combine(repository, "data", "world");
    public static bool IsReady => File.Exists(Path.Combine(World, "builtin"));

    /// <summary>Lets the game find the world's files, as if it had downloaded them.</summary>
    public static void Open()
    {
        // Monsters ask it for their voices.
        ApplicationComponentManager.Get<SystemConfigurations>().Save(new());
        if (IsReady) ApplicationComponentManager.Get<AssetBundleResources>().Lent = Path.Combine(World, "assets");
    }

    public static void Keep(string name)
    {
        var folder = Directory.CreateDirectory(Path.Combine(repository, "artifacts", "look"));
        File.WriteAllBytes(Path.Combine(folder.FullName, $"{name}.png"), Window.Capture().ToPng());
    }

    static string FindRoot()
    {
        var folder = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(folder, "Tessin.slnx"))) folder = Path.GetDirectoryName(folder)!;
        return folder;
    }
}
