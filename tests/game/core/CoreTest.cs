using Engine;

namespace Tessin.Tests;

/// <summary>The game with its managers up, on empty screens.</summary>
public abstract class CoreTest : NetTest
{
    /// <summary>What the screens do when they start, by their name.</summary>
    protected readonly Dictionary<string, Action> OnStart = [];

    protected CoreTest() => EmptyScreens.Boot(OnStart);

    protected static OverlayUIManagerFunctions Overlay => OverlayUIManager.Instance.F;

    protected static string CurrentScene => Engine.Scenes.Current.Name;

    /// <summary>All tables, empty, as a download makes them.</summary>
    protected static void MakeTables() => DBStorageManager.Instance.InTransaction(() =>
    {
        foreach (var table in typeof(Quests).Assembly.GetTypes()
            .Where(type => !type.IsGenericType && type.BaseType is { IsGenericType: true } parent && parent.GetGenericTypeDefinition() == typeof(DBDaoBase<>)))
            table.GetMethod(nameof(Quests.CreateTable))!.Invoke(Activator.CreateInstance(table), [false]);
    });

    protected static void Run(float seconds)
    {
        for (var passed = 0f; passed < seconds; passed += 0.05f) Loop.Step(0.05f);
    }

    /// <summary>Downloaded assets, as the builders write them.</summary>
    protected static void Bundle(string name, Action<BundleWriter> fill) => Bundle(Path.Combine(DataDirectory.Path, "DAT", "Resources", name), name, fill);

    /// <summary>A clear picture.</summary>
    protected static byte[] Png(int width = 4, int height = 2) => new Texture(width, height, new byte[width * height * 4]).ToPng();

    /// <summary>Silence as a WAV file.</summary>
    protected static byte[] Wave(double seconds)
    {
        const int rate = 8000;
        var size = (int)(seconds * rate) * 2;
        var file = new MemoryStream();
        var writer = new BinaryWriter(file);
        writer.Write("RIFF"u8);
        writer.Write(36 + size);
        writer.Write("WAVEfmt "u8);
        writer.Write(16);
        foreach (var value in (short[])[1, 1, rate, 0, rate * 2, 0, 2, 16]) writer.Write(value);
        writer.Write("data"u8);
        writer.Write(size);
        writer.Write(new byte[size]);
        return file.ToArray();
    }

    protected int CountLogged(string text) => Logged.Count(e => e.Text.Contains(text));
}
