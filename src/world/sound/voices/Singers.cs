namespace Tessin.World;

/// <summary>Who has a voice, and what each calls out when.</summary>
static class Singers
{
    public enum Kind { Heroine, Monster }

    /// <summary>How she puts it: the columns of the table of lines.</summary>
    public enum Wording { Friendly, Polite, Brief }

    public sealed class Speaker
    {
        public Kind Kind;
        public long Id;
        public string Name = "";
        public Wording Manner;
        public Voice Voice = new();
    }

    public sealed class Line
    {
        public string Clip = "", Friendly = "", Polite = "", Brief = "";
        public Mood Mood;

        public string For(Wording manner) => manner switch { Wording.Polite when Polite != "" => Polite, Wording.Brief when Brief != "" => Brief, _ => Friendly };
    }

    /// <summary>What goes with the great skill of a card.</summary>
    public sealed class CardCall
    {
        public long Card;
        public Mood Mood;
        public string Words = "";
    }

    public static readonly string[] Data = ["voices/speakers.tsv", "voices/lines.tsv", "voices/cries.tsv"];

    static readonly Lazy<List<Speaker>> all = new(() => Table.Read<Speaker>(Data[0]));

    public static IReadOnlyList<Speaker> All => all.Value;
    public static Speaker Heroine(long id) => All.First(s => s.Kind == Kind.Heroine && s.Id == id);

    /// <summary>The calls of a speaker with the names under which the game asks for them.</summary>
    public static IEnumerable<(string Clip, string Line, Mood Mood)> Calls(Speaker speaker) => speaker.Kind == Kind.Heroine
        ? Table.Read<Line>(Data[1]).Select(l => (l.Clip, l.For(speaker.Manner), l.Mood))
        : Table.Read<Line>(Data[2]).Where(l => speaker.Id == Bestiary.Mascot || l.Clip.StartsWith("H01")).Select(l => (l.Clip, l.Friendly, l.Mood));
}
