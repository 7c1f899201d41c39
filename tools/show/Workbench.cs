using System.Reflection.Metadata;
using Engine;
using Tessin.Show;
using Tessin.World;

[assembly: MetadataUpdateHandler(typeof(Workbench))]

/// <summary>Shows a screen, popup or cell alone. It is built anew after each change of the code.</summary>
static class Workbench
{
    static volatile bool changed;

    /// <summary>Called when a saved change has come into the running program.</summary>
    internal static void UpdateApplication(Type[]? _) => changed = true;

    static int Main(string[] arguments)
    {
        var values = arguments.Where(word => word.Contains('=')).ToArray();
        var words = arguments.Except(values).Where(word => word != "--shoot").ToArray();
        var found = words.Length == 0 ? Exhibit.All : [.. words.SelectMany(Exhibit.Find)];
        if (found.Count == 0)
        {
            Console.Error.WriteLine($"Nothing is called '{words[0]}'. There are: {string.Join(", ", Exhibit.All.Select(one => one.Name))}");
            return 1;
        }
        foreach (var screen in found.OfType<ScreenExhibit>()) screen.Values = values;

        if (!WorldBuilder.IsCurrent(KeptPlayer.World)) Console.WriteLine("The sample world is made first, since it is missing or has changed. That can take some minutes.");
        var data = Directory.CreateTempSubdirectory("tessin").FullName;
        var shoots = arguments.Contains("--shoot");
        var failed = 0;
        try
        {
            KeptPlayer.MoveInto(data);
            if (shoots) Window.Open("Show", hidden: true);
            KeptPlayer.Run(data, () =>
            {
                KeptPlayer.LogIn();
                if (!shoots)
                {
                    Show(found);
                    return;
                }
                // Each tells its own trouble.
                Log.Sink = _ => { };
                failed = found.Count(one => !Shoot(one));
            });
        }
        finally
        {
            Directory.Delete(data, true);
            if (Environment.GetEnvironmentVariable("SHOW_CLOSED") is { } sign) File.WriteAllText(sign, "");
        }
        return failed > 0 ? 1 : 0;
    }

    /// <summary>One thing, or a list to choose from; the Home key leads back there.</summary>
    static void Show(IReadOnlyList<Exhibit> found)
    {
        Exhibit? shown = found.Count == 1 ? found[0] : null;
        var list = new ListScene(found, one => (shown, changed) = (one, true));
        Scenes.Register("List", () => list);
        do
        {
            changed = false;
            if (shown == null) Scenes.Load("List");
            else Open(shown);
            // The key that was struck is gone then.
            Window.RunFrame();
        } while (Window.Run(IsNewWanted));

        bool IsNewWanted()
        {
            if (found.Count == 1 || !Input.Pressed.Contains(Key.Home)) return changed;
            shown = null;
            return true;
        }
    }

    /// <summary>What can't be shown now may be mended by the next change.</summary>
    static void Open(Exhibit one)
    {
        try { one.Open(); }
        catch (Exception error) { Log.Error(error.Message); }
    }

    /// <summary>Keeps a picture, and tells what is wrong.</summary>
    static bool Shoot(Exhibit one)
    {
        var trouble = one.Try();
        var picture = Path.Combine(Directory.CreateDirectory(Path.Combine(KeptPlayer.Repository, "artifacts", "show")).FullName, one.Name + ".png");
        File.WriteAllBytes(picture, Window.Capture().ToPng());
        Console.WriteLine(one.Name);
        foreach (var line in trouble) Console.WriteLine("    " + line);
        return trouble.Count == 0;
    }
}
