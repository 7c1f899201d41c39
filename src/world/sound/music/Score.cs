using System.Globalization;

namespace Tessin.World;

/// <summary>
/// A piece as text. It is written in C major or A minor and sounds in its key.
/// <code>
/// key D      tempo 112      beats 4
/// part lead flute 0 pan 0.1 room 0.3        name, instrument, loudness against the others
/// section A
/// chords C | F G | Am                        names share a bar equally
/// lead   e5 . . d5 c5 . g4 . | ...           so do notes; "." holds on, "-" is a rest
/// piano  1 3 2 3                             voices of the current chord, lowest first; "*" = all
/// bass   1 . 5 . | 1 . 8 &lt;                   steps above the bass note; "&lt;" "&gt;" lead to the next one
/// order  A B A
/// </code>
/// A row shorter than its section starts over. [x y] shares one place; x+y sound together; "'" is short, "!" strong,
/// "?" soft. (p) (mf) (up) (down) hold for the rest of the row. "%" repeats a bar, "=A" a row.
/// </summary>
sealed class Score
{
    public string Name = "", Title = "";
    public double Tempo = 120, Beats = 4, Swing, Loudness = -18, Reverb = 1.7;
    public int Key;
    public readonly List<Part> Parts = [];
    public readonly Dictionary<string, Section> Sections = [];
    public string[] Order = [], Intro = [];

    public double BarSeconds => Beats * 60 / Tempo;

    public sealed class Part
    {
        public required string Name, Instrument;
        public double Level, Pan, Room = 0.2, Near = 64, High = 60, Strum;
        public int Voices = 4;
        public bool Bass, Pedal;
    }

    public sealed class Section
    {
        public readonly Dictionary<string, List<string>> Rows = [];
        public int Bars => Rows["chords"].Count;
    }

    public static Score Read(string text)
    {
        var score = new Score();
        Section? section = null;
        foreach (var line in text.Split('\n').Select(l => l.Split("#:")[0].Trim()).Where(l => l.Length > 0))
        {
            var words = line.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
            var rest = line[words[0].Length..].Trim();
            switch (words[0])
            {
                case "name": score.Name = rest; break;
                case "title": score.Title = rest; break;
                case "key": score.Key = KeyShift(rest); break;
                case "tempo": score.Tempo = Number(words[1]); break;
                case "beats": score.Beats = Number(words[1]); break;
                case "swing": score.Swing = Number(words[1]); break;
                case "loudness": score.Loudness = Number(words[1]); break;
                case "reverb": score.Reverb = Number(words[1]); break;
                case "part": score.Parts.Add(ReadPart(words)); break;
                case "section": score.Sections[words[1]] = section = new(); break;
                case "order": score.Order = words[1..]; break;
                case "intro": score.Intro = words[1..]; break;
                default:
                    if (section == null) throw new InvalidDataException($"{score.Name}: '{words[0]}' stands outside a section.");
                    if (words[0] != "chords" && score.Parts.All(p => p.Name != words[0]))
                        throw new InvalidDataException($"{score.Name}: there is no part '{words[0]}'.");
                    if (!section.Rows.TryGetValue(words[0], out var row)) section.Rows[words[0]] = row = [];
                    score.AddBars(row, words[0], rest);
                    break;
            }
        }
        return score;
    }

    void AddBars(List<string> row, string part, string text)
    {
        foreach (var bar in text.Split('|').Select(b => b.Trim()).Where(b => b.Length > 0))
            if (bar == "%") row.Add(row[^1]);
            else if (bar[0] == '=')
            {
                var words = bar[1..].Split(' ', 2);
                var (from, name) = words[0].Split('.') is [var s, var p] ? (s, p) : (words[0], part);
                var copy = Sections[from].Rows[name];
                row.AddRange(words.Length > 1 ? copy.Select((b, i) => i == 0 ? words[1] + " " + b : b) : copy);
            }
            else row.Add(bar);
    }

    static Part ReadPart(string[] words)
    {
        var part = new Part { Name = words[1], Instrument = words[2], Level = Number(words[3]) };
        for (var i = 4; i < words.Length; i++)
            switch (words[i])
            {
                case "pan": part.Pan = Number(words[++i]); break;
                case "room": part.Room = Number(words[++i]); break;
                case "near": part.Near = Pitch(words[++i]); break;
                case "cut": part.High = Number(words[++i]); break;
                case "strum": part.Strum = Number(words[++i]); break;
                case "voices": part.Voices = (int)Number(words[++i]); break;
                case "bass": part.Bass = true; break;
                case "pedal": part.Pedal = true; break;
                default: throw new InvalidDataException($"Part {part.Name}: what is '{words[i]}'?");
            }
        return part;
    }

    static double Number(string text) => double.Parse(text, CultureInfo.InvariantCulture);

    /// <summary>Half-tones from C major or A minor to the key, at most six.</summary>
    static int KeyShift(string key)
    {
        var shift = Chord.Read(key).Root - (key.EndsWith('m') ? 9 : 0);
        return (shift + 18) % 12 - 6;
    }

    /// <summary>Reads a note name such as f#4.</summary>
    public static int Pitch(string text)
    {
        int step = Chord.Letter(text[0]), octave = text[^1] - '0';
        if (step < 0 || octave is < 0 or > 9) throw new InvalidDataException($"What is '{text}'?");
        return 12 * (octave + 1) + step + (text.Length > 2 ? text[1] == '#' ? 1 : -1 : 0);
    }
}
