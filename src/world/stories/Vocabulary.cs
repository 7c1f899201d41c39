/*
 * Looks up the writers' words in tables and gives what the documents and voices need for them.
 * Each table is read once, on first use. FindFace and FindSpeaker answer null for an unknown word
 * and leave the decision to the caller, whereas MusicFile and PlaceId throw InvalidDataException,
 * which Script reports with file and line.
 */
using static Tessin.AbstractCharacterController;

namespace Tessin.World;

/// <summary>The words that writers use for faces, music, places and people.</summary>
static class Vocabulary
{
    /// <summary>
    /// The tables below pick the first three by index, so their order matters. The steps list all
    /// four among their data.
    /// </summary>
    public static readonly string[] Data = ["stories/faces.tsv", "stories/music.tsv", "pictures/places.tsv", "voices/speakers.tsv"];

    public sealed class Face
    {
        public string Word { get; set; } = "";
        public FacialSetting Setting { get; set; } = new();
        public Mood Mood { get; set; }
    }

    sealed class Music
    {
        public string Word { get; set; } = "";
        public string File { get; set; } = "";
    }

    sealed class Place
    {
        public int Id { get; set; }
        public string Name { get; set; } = "";
    }

    /// <summary>
    /// Lazy lets one thread read while others wait, which scripts parsed in parallel need. A word
    /// listed twice makes ToDictionary throw.
    /// </summary>
    static readonly Lazy<Dictionary<string, Face>> faces = new(() => Table.Read<Face>(Data[0]).ToDictionary(f => f.Word));
    static readonly Lazy<Dictionary<string, string>> music = new(() => Table.Read<Music>(Data[1]).ToDictionary(m => m.Word, m => m.File));
    static readonly Lazy<Dictionary<string, int>> places = new(() => Table.Read<Place>(Data[2]).ToDictionary(p => p.Name, p => p.Id));
    static readonly Lazy<Dictionary<string, Singers.Speaker>> people = new(() => Singers.All.ToDictionary(s => s.Name));

    public static IEnumerable<Face> Faces => faces.Value.Values;
    public static Face? FindFace(string word) => faces.Value.GetValueOrDefault(word);

    /// <summary>Several of a kind are told apart by a number: ハネタネ, ハネタネ2.</summary>
    public static Singers.Speaker? FindSpeaker(string name) => people.Value.GetValueOrDefault(name.TrimEnd('2', '3'));

    public static string MusicFile(string word) => music.Value.GetValueOrDefault(word) ?? throw new InvalidDataException($"There is no music '{word}'.");
    public static IEnumerable<int> PlaceIds => places.Value.Values;
    public static int PlaceId(string name) => places.Value.TryGetValue(name, out var id) ? id : throw new InvalidDataException($"There is no place '{name}'.");
}
