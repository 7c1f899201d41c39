/*
 * Turns the text rows of a score, played in a given order of sections, into notes timed in
 * seconds. Events walks the sections and cuts one row into events counted in bars. Notes reads the
 * chords row that way first, then the part's own row, and finds the pitches of each token in the
 * chord sounding at that moment. Swung changes bars to seconds only after all time has been shared
 * out.
 */
namespace Tessin.World;

/// <summary>A player reads the part: from the text of a score to notes in time.</summary>
sealed class Reading(Score score, string[] order)
{
    readonly record struct Event(double At, double Length, string Token, double Force, int Shift);

    static readonly Dictionary<string, double> forces = new() { ["pp"] = 0.34, ["p"] = 0.44, ["mp"] = 0.55, ["mf"] = 0.66, ["f"] = 0.80, ["ff"] = 0.94 };

    public double Seconds => order.Sum(s => score.Sections[s].Bars) * score.BarSeconds;

    /// <summary>The notes of a part, in seconds.</summary>
    public List<Note> Notes(Score.Part part)
    {
        var chords = Events("chords");
        var drums = part.Instrument == "drums";
        var voices = new int[chords.Count][];
        // Each chord is given the voicing of the one before it, so the chords must be read in
        // order.
        for (var i = 0; i < chords.Count; i++) voices[i] = Chord.Read(chords[i].Token).Voices(part.Voices, part.Near, i > 0 ? voices[i - 1] : null);

        var notes = new List<Note>();
        // Seeded from the part's name, so a part gets the same unevenness at every reading.
        var dice = new Random(part.Name.Sum(c => c) + 17);
        foreach (var e in Events(part.Name))
        {
            var token = e.Token;
            bool strong = Take('!'), soft = Take('?'), brief = Take('\'');
            double start = Swung(e.At), end = Swung(e.At + e.Length);
            // The chord is the last one begun by now, with a little room for rounding in fractions
            // of a bar; after the last chord, next is the first again.
            int here = chords.FindLastIndex(c => c.At <= e.At + 1e-6), next = (here + 1) % chords.Count;
            var change = Swung(chords[here].At + chords[here].Length);
            // With Pedal the end moves to the chord's end in either direction, so short notes ring
            // on too; without it, tokens that begin with a letter may outlast the chord.
            if (part.Pedal || !char.IsLetter(token[0]) && end > change) end = change;    // a chord gives way to the next

            // Beats weigh more than what lies between them; nobody plays quite evenly.
            double beat = e.At % 1 * score.Beats, force = e.Force + Weight(beat) + (strong ? 0.15 : 0) - (soft ? 0.2 : 0) + 0.05 * (dice.NextDouble() - 0.5);
            var shift = drums ? 0 : 0.007 * (dice.NextDouble() - 0.5);
            var length = (end - start) * (brief ? 0.45 : 1);
            foreach (var pitch in Pitches(token))
            {
                notes.Add(new(start + shift, length, drums ? pitch : pitch + e.Shift + score.Key, Math.Clamp(force, 0.12, 1)));
                shift += part.Strum;
            }

            bool Take(char mark)
            {
                var i = token.IndexOf(mark);
                if (i < 0 || token.Length == 1) return false;
                token = token.Remove(i, 1);
                return true;
            }

            IEnumerable<double> Pitches(string text)
            {
                if (drums) return text.Select(c => (double)c);
                if (text == "*") return voices[here].Select(v => (double)v);
                if (part.Bass && text is "<" or ">") return [Low(Chord.Read(chords[next].Token).Bass) + (text == "<" ? -1 : 2)];
                // Digits beyond the number of voices go on an octave higher: with 4 voices, "6"
                // takes index 5 % 4 = 1 and adds 12 * (5 / 4) = 12.
                return text.Split('+').Select(t => !char.IsDigit(t[0]) ? Score.Pitch(t)
                    : part.Bass ? BassStep(Chord.Read(chords[here].Token), t[0] - '0')
                    : (double)voices[here][(t[0] - '1') % part.Voices] + 12 * ((t[0] - '1') / part.Voices));
            }

            double BassStep(Chord chord, int step) => Low(chord.Bass) + step switch
            {
                1 => 0,
                8 => 12,
                _ => (chord.Root + chord.Degree(step) - chord.Bass + 24) % 12
            };

            // Twelve neighbouring pitches hold each step just once: Near 40 gives 34 to 45, where
            // step 0 finds 36.
            int Low(int step) => Enumerable.Range((int)part.Near - 6, 12).First(p => p % 12 == step);
        }
        return [.. notes.OrderBy(n => n.Start)];
    }

    double Weight(double beat)
    {
        var off = beat - Math.Floor(beat + 1e-6);
        // In 4 beats, beat 0 gains 0.05, beat 2 gains 0.03, beat 2.5 loses 0.04 and beat 2.25
        // loses 0.07.
        return beat < 1e-6 ? 0.05 : off < 1e-6 ? (Math.Abs(beat - score.Beats / 2) < 1e-6 ? 0.03 : 0) : Math.Abs(off - 0.5) < 1e-6 ? -0.04 : -0.07;
    }

    /// <summary>Seconds at a place counted in bars; swing holds back what lies between the beats.</summary>
    double Swung(double bars)
    {
        double beat = bars * score.Beats, off = beat - Math.Floor(beat), half = 0.5 + score.Swing;
        // With Swing 0.1 the first half of a beat takes 0.6 of it: beat 1.5 sounds at 1.6, or 0.8
        // s at tempo 120. Whole beats stay where they are.
        return (Math.Floor(beat) + (off < 0.5 ? off * 2 * half : half + (off - 0.5) * 2 * (1 - half))) * 60 / score.Tempo;
    }

    List<Event> Events(string name)
    {
        var events = new List<Event>();
        double bar = 0;
        foreach (var place in order)
        {
            var section = score.Sections[place];
            // Marks and held notes end with the section, but last when a short row starts over
            // within it.
            var force = forces["mf"];
            var shift = 0;
            var sounds = false;
            for (var i = 0; i < section.Bars; i++, bar++)
                if (section.Rows.TryGetValue(name, out var row)) Share(row[i % row.Count], bar, 1);

            void Share(string text, double at, double length)
            {
                // Marks take no share of the time, and ToList has applied them all before the
                // first event of this bar or group is made.
                var words = Split(text).Where(w => !Mark(w)).ToList();
                for (var k = 0; k < words.Count; k++)
                {
                    double start = at + length * k / words.Count, span = length / words.Count;
                    // In bar 2, "a [b c]" puts a at 2.0 for 0.5 bars, then b at 2.5 and c at 2.75
                    // for 0.25 each.
                    if (words[k][0] == '[') Share(words[k][1..^1], start, span);
                    else if (words[k] == "-") sounds = false;
                    else if (words[k] != ".") { events.Add(new(start, span, words[k], force, shift)); sounds = true; }
                    else if (sounds) events[^1] = events[^1] with { Length = start + span - events[^1].At };
                }
            }

            bool Mark(string word)
            {
                if (word[0] != '(') return false;
                var mark = word[1..^1];
                if (mark is "up" or "down") shift = mark == "up" ? 12 : -12;
                else force = forces[mark];
                return true;
            }
        }
        return events;
    }

    /// <summary>Words, with [groups] kept whole.</summary>
    static IEnumerable<string> Split(string text)
    {
        int depth = 0, from = 0;
        for (var i = 0; i <= text.Length; i++)
        {
            if (i < text.Length && text[i] == '[') depth++;
            if (i < text.Length && text[i] == ']') depth--;
            if (i < text.Length && (depth > 0 || !char.IsWhiteSpace(text[i]))) continue;
            if (i > from) yield return text[from..i];
            from = i + 1;
        }
    }
}
