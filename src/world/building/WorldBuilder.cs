namespace Tessin.World;

/// <summary>The sample world: everything the game shows, plays and says, made from the designers' files.</summary>
public static class WorldBuilder
{
    // Long steps come first, so that no core has to wait for them at the end.
    static IReadOnlyList<Step> Steps =>
        [.. PictureSteps.All, .. FigureSteps.All, .. PlaceSteps.Steps, EffectBook.Step, .. FilmSteps.All, .. SoundSteps.All, .. StorySteps.All, MasterSteps.All(Posters.Name), Pages.Step];

    /// <summary>Makes or renews the world in a folder. Call it from the thread that owns the window, if there is one.</summary>
    public static void Build(string folder, Action<BuildProgress>? progress = null)
    {
        new Builder(folder, Steps).Run(progress);
        File.WriteAllText(NoteOf(folder), Describe(folder));
    }

    /// <summary>Tells at a glance whether the whole world has been built from what there is now, and is still whole.</summary>
    public static bool IsCurrent(string folder) => File.Exists(NoteOf(folder)) && File.ReadAllText(NoteOf(folder)) == Describe(folder);

    /// <summary>What it is made from, how much that is, and when: a file that is deleted or cut off tells itself.</summary>
    static string Describe(string folder)
    {
        var files = new DirectoryInfo(folder).GetFiles("*", SearchOption.AllDirectories).Where(file => file.Name != Path.GetFileName(NoteOf(folder)));
        return $"{Sources.Digest(Sources.List(""), [""])} {files.Sum(file => file.Length)} {Seasons.Current}";
    }

    static string NoteOf(string folder) => Path.Combine(folder, "sources.md5");

    /// <summary>The tables, stories and pages alone: all that a server can be tried with, in a second.</summary>
    public static void BuildTexts(string folder) => new Builder(folder, [StorySteps.Texts, MasterSteps.All(), Pages.Step]).Run();
}
