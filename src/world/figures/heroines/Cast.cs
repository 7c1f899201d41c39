namespace Tessin.World;

/// The twelve heroines.
static class Cast
{
    public static Heroine Get(int id) => id switch
    {
        1 => Hiyori.Heroine,
        2 => Minori.Heroine,
        3 => Sumi.Heroine,
        4 => Hayate.Heroine,
        5 => Mashiro.Heroine,
        6 => Tomoe.Heroine,
        7 => Nazuna.Heroine,
        8 => Ran.Heroine,
        9 => Fumi.Heroine,
        10 => Komugi.Heroine,
        11 => Ritsu.Heroine,
        12 => Sae.Heroine,
        _ => throw new ArgumentOutOfRangeException(nameof(id)),
    };

    public static IEnumerable<int> Ids => Enumerable.Range(1, 12);
}
