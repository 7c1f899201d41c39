using System.Reflection.Metadata;
using Engine;
using Tessin.Show;

[assembly: MetadataUpdateHandler(typeof(Workbench))]

/// Shows a screen, popup or cell alone. It is built anew after each change of the code.
static class Workbench
{
    static volatile bool changed;

    /// Called when a saved change has come into the running program.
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

        var data = Directory.CreateTempSubdirectory("tessin").FullName;
        var shoots = arguments.Contains("--shoot");
        var failed = 0;
        Window.Open("Show", hidden: shoots);
        try
        {
            KeptPlayer.MoveInto(data);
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
        finally { Directory.Delete(data, true); }
        return failed > 0 ? 1 : 0;
    }

    static void Show(IReadOnlyList<Exhibit> found)
    {
        do
        {
            changed = false;
            found[0].Open();
        } while (Window.Run(() => changed));
    }

    /// Keeps a picture, and tells what is wrong.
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
