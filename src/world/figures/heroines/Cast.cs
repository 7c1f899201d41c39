namespace Tessin.World;

/// <summary>The twelve heroines.</summary>
static class Cast
{
    static readonly (string File, Func<Heroine> Make)[] all =
    [
        ("Hiyori", () => Hiyori.Heroine), ("Minori", () => Minori.Heroine), ("Sumi", () => Sumi.Heroine), ("Hayate", () => Hayate.Heroine),
        ("Mashiro", () => Mashiro.Heroine), ("Tomoe", () => Tomoe.Heroine),
        ("Nazuna", () => Nazuna.Heroine), ("Ran", () => Ran.Heroine), ("Fumi", () => Fumi.Heroine), ("Komugi", () => Komugi.Heroine), ("Ritsu", () => Ritsu.Heroine),
        ("Sae", () => Sae.Heroine),
    ];

    public static IEnumerable<int> Ids => Enumerable.Range(1, all.Length);

    public static Heroine Get(int id) => all[id - 1].Make();

    /// <summary>By the name of her file, in any letters; 0 for nobody.</summary>
    public static int Find(string name) => Array.FindIndex(all, one => one.File.Equals(name, StringComparison.OrdinalIgnoreCase)) + 1;

    /// <summary>The code that makes one heroine, for steps that must run again when it changes.</summary>
    public static string[] Code(int id) => ["figures/face", "figures/hair", "figures/modelling", "figures/people", "figures/files", "figures/Figure",
        "figures/heroines/He", $"figures/heroines/{all[id - 1].File}", "figures/weapons", "motion/Po"];
}
