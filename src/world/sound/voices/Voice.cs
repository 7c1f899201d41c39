namespace Tessin.World;

enum Mood { Calm, Happy, Sad, Angry, Shy, Surprised }

/// <summary>
/// A heroine's way of speaking: not words but little tunes, sung on the vowels of the line.
/// All notes are D E F# A B, like the game's other sounds.
/// </summary>
sealed class Voice
{
    /// <summary>The note on which she speaks.</summary>
    public string Home = "d4";
    /// <summary>1 = usual; less = a larger, darker mouth; more = a smaller, brighter one.</summary>
    public double Size = 1;
    /// <summary>Seconds of one syllable.</summary>
    public double Beat = 0.12;
    /// <summary>How far the tune moves, how much breath is in it, how clear it is.</summary>
    public double Span = 1, Breath = 0.10, Clear = 0.5;
    /// <summary>Second syllables come late by this part of a beat.</summary>
    public double Lilt;
    /// <summary>Part of the beat that sounds: 1 = smooth, 0.6 = clipped.</summary>
    public double Legato = 0.92;
    public double Vibrato = 12;
    /// <summary>The instrument that softly plays along.</summary>
    public string Friend = "celesta";

    static readonly int[] scale = [2, 4, 6, 9, 11];

    /// <param name="Tune">steps of the scale over a clause, from its first to its last syllable</param>
    /// <param name="Slide">half-tones off the note at which a syllable begins</param>
    public readonly record struct Manner(double[] Tune, double Force, double Pace, double Breath, double Slide);

    static Manner For(Mood mood) => mood switch
    {
        Mood.Happy => new([0, 2, 1, 2], 0.80, 0.95, 0, -0.8),
        Mood.Sad => new([1, 0, 0, -2], 0.50, 1.15, 0.10, 0.6),
        Mood.Angry => new([2, 1, 2, 0], 0.95, 0.90, 0, 1.2),
        Mood.Shy => new([0, 1, 0, 0], 0.45, 1.05, 0.16, 0),
        Mood.Surprised => new([0, 2, 3, 3], 0.85, 0.90, 0.04, -1.8),
        _ => new([1, 1, 0, -1], 0.65, 1, 0, -0.3)
    };

    readonly record struct Syllable(double Start, double Length, Mora Mora, double Pitch, double Force);

    /// <summary>A phrase at her own tempo: greetings, calls, answers.</summary>
    public Sound Call(string line, Mood mood) => Say(line, mood, Beat * For(mood).Pace);

    /// <summary>
    /// Speaks a line while it appears on the screen at some seconds a character. Fast text is not spoken
    /// letter by letter: one syllable covers as many characters as her own beat takes.
    /// </summary>
    public Sound Say(string line, Mood mood, double pace = 0.05)
    {
        var manner = For(mood);
        var syllables = Compose(line, mood, pace);
        var sound = Sound.Of(line.Length * pace + 0.9);
        if (syllables.Count == 0) return sound.Cut(0, 4410);
        new Mouth(this, manner).Speak(syllables.Select(s => (s.Start, s.Length, s.Mora, s.Pitch, s.Force)).ToList(), sound);

        var friend = new Sound(sound.Length);
        Orchestra.Get(Friend).Play([.. syllables.Select(s => new Note(s.Start, s.Length, s.Pitch + (s.Pitch < 62 ? 12 : 0), s.Force * 0.7))], friend, 2);
        sound.Add(friend, 0, Tuning.Gain(Mastering.Loudness(sound, 0.3) - Mastering.Loudness(friend, 0.3) - 10));
        sound.Add(new Reverb(0.5, 0.45, 8).Answer(sound, predelay: 0.004), 0, 0.16);
        Biquad.Run(sound, Biquad.HighPass(130));
        Biquad.Run(sound, Biquad.HighShelf(2600, 3.5));
        // The shortest cries would otherwise have to shout to weigh as much as a phrase.
        var weight = Math.Max(Mastering.Loudness(sound, 0.4), Mastering.Loudness(sound, 0.1) - 2.5);
        sound.Scale(Tuning.Gain(-17 + 5 * (manner.Force - 0.7) - weight));
        return Mastering.Limit(sound).Trimmed(0.03, 0.001);
    }

    List<Syllable> Compose(string line, Mood mood, double pace)
    {
        var (tune, force, _, _, _) = For(mood);
        var morae = Kana.Read(line);
        var group = Math.Max(1, (int)Math.Round(Beat / pace));

        // Which characters are sung: the first sounding one of every group; a pause begins a new group.
        var sung = new List<(int At, int Length)>();
        for (var i = 0; i < morae.Count;)
        {
            if (morae[i].Silent) { i++; continue; }
            var end = i + 1;
            while (end < morae.Count && end < i + group && !morae[end].Silent) end++;
            while (group == 1 && end < morae.Count && morae[end].Consonant == '~') end++;
            sung.Add((i, end - i));
            i = end;
        }

        int home = Score.Pitch(Home), first = 0;
        var asks = line.TrimEnd('」', ' ').EndsWith('？');
        var list = new List<Syllable>();
        for (var n = 0; n < sung.Count; n++)
        {
            var (at, length) = sung[n];
            // Each clause between pauses has its own arch; the last one ends the line.
            if (n > 0 && Pause(n - 1)) first = n;
            var last = n;
            while (last + 1 < sung.Count && !Pause(last)) last++;
            var x = last > first ? (n - first) / (double)(last - first) * 3 : 0;
            var step = tune[(int)x] + (tune[Math.Min(3, (int)x + 1)] - tune[(int)x]) * (x - (int)x);
            bool final = n == last, end = n == sung.Count - 1;
            if (!final && n > first) step += (line[at] * 7 + n * 3) % 3 - 1;
            if (end && asks) step = Math.Max(step, 1) + 1;
            if (end && group == 1 && length > 1) step++;      // a long last vowel calls out
            double late = n % 2 == 1 ? Lilt * length * pace : 0, seconds = length * pace * (final ? 1.25 : Legato) - late;
            if (end && group == 1) seconds += mood == Mood.Angry ? 0.03 : 0.10;
            var accent = n == first ? 0.06 : final && !end ? -0.05 : 0;
            list.Add(new(0.02 + at * pace + late, seconds, morae[at], Note(home, (int)Math.Round(step * Span)), Math.Clamp(force + accent, 0.2, 1)));
        }
        return list;

        bool Pause(int after) => morae.Skip(sung[after].At).Take(sung[after + 1].At - sung[after].At).Any(m => m is { Silent: true, Consonant: ' ' });
    }

    /// <summary>The note some steps of the scale away; never higher than B4.</summary>
    static double Note(int home, int steps)
    {
        var pitch = home;
        for (; steps != 0; steps -= Math.Sign(steps))
            do pitch += Math.Sign(steps); while (!scale.Contains(pitch % 12));
        while (pitch > 71) pitch -= 12;
        return pitch;
    }
}
