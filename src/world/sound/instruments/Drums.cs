/*
 * Synthesises each drum from decaying tones, ringing modes and noise, with no recordings. Play
 * reads a note's pitch as a letter, has Hit paint that drum the first time it is needed, and mixes
 * the kept stroke into the target at each further note. Hit picks the recipe and leaves toms,
 * jingles and metal partials to helpers. Strokes are cached only for the length of one Play call.
 * Shutter is also called directly by the sound effects, outside any score.
 */
using static Tessin.World.Patch;

namespace Tessin.World;

/// <summary>The drum kit: the pitch of a note is the letter of a drum.</summary>
sealed class Drums : Instrument
{
    /// <summary>
    /// Seconds to leave after the last note; it has to cover the longest stroke, which is 2.6 s in
    /// Hit.
    /// </summary>
    public override double Tail => 3;

    /// <summary>
    /// Only start, pitch and force of a note are used. A stroke always rings out, whatever length
    /// the note has.
    /// </summary>
    public override void Play(IReadOnlyList<Note> notes, Sound onto, int seed)
    {
        // Two takes of each drum, and six strengths, keep repeated hits alive.
        var takes = new Dictionary<(char, int, int), Sound>();
        for (var i = 0; i < notes.Count; i++)
        {
            var drum = (char)notes[i].Pitch;
            // Takes alternate by the note's place in the whole list, not per drum: a drum that
            // falls on every second note gets the same take each time. Force is rounded to sixths,
            // so 0.7 becomes 4 and is painted at about 0.67.
            var key = (drum, i % 2, (int)Math.Round(notes[i].Force * 6));
            if (!takes.TryGetValue(key, out var hit)) takes[key] = hit = Hit(drum, key.Item3 / 6.0, 3 + key.Item2);
            // Level follows the exact force, not the rounded one, and is squared to widen the
            // dynamics: 0.9 gives 0.81, 0.5 only 0.25. The cached stroke itself stays at full
            // level, so notes of different force can share it.
            onto.Add(hit, Sound.Samples(notes[i].Start), notes[i].Force * notes[i].Force);
        }
    }

    // Some overtones let small speakers carry the low drums.
    static readonly Wave deep = Wave.Of(1, 0.22, 0.10, 0.04);

    /// <summary>
    /// The clatter of a cymbal: 28 partials between 380 Hz and "top" that share no common root, so
    /// no pitch is heard. The caller's fixed seed makes them the same in both takes; only the
    /// layers that Hit adds differ.
    /// </summary>
    static Mode[] Metal(double top, double seconds, double gain, double pan, int seed)
    {
        var dice = new Random(seed);
        return [.. Enumerable.Range(0, 28).Select(i =>
        {
            // The range is cut into 28 slots of equal ratio with one random partial in each, so
            // they are irregular but leave no large holes. With a top of 9500 a slot is about 12%
            // wide, and slot 14 begins at 380 * 5 = 1900 Hz.
            var f = 380 * Math.Pow(top / 380, (i + dice.NextDouble()) / 28);
            // Partials below 2500 Hz are weakened in proportion, down to about 0.15 at 380 Hz, or
            // the metal would sound like a gong. Lives vary from 0.5 to 1.3 times the given
            // seconds.
            double strength = gain * (0.4 + 0.6 * dice.NextDouble()) * Math.Min(1, f / 2500), life = seconds * (0.5 + 0.8 * dice.NextDouble());
            return new Mode(f, strength, life, Math.Clamp(pan + dice.NextDouble() - 0.5, -1, 1));
        })];
    }

    /// <summary>One stroke at full level; force changes its colour.</summary>
    static Sound Hit(char drum, double force, int take)
    {
        // The length must cover the drum's longest layer: the crash noise lasts 2.4 s, the big
        // drum's tone 1.1 s. A new drum that rings longer than 0.6 s needs its letter here as well
        // as in the switch.
        var sound = Sound.Of(drum is 'c' or 'r' or 'i' ? 2.6 : drum is 'o' or 'd' or 'K' ? 1.2 : 0.6);
        // Force 0 to 1 gives f from 0.5 to 1; v tunes the odd take 2% higher. The drums k, s, h
        // and r use f, so force changes the colour of those alone. The drums k, K, i and z use
        // neither v nor the take, so their two takes are alike.
        double f = 0.5 + force / 2, v = take % 2 == 0 ? 1 : 1.02;
        // Letters are case-sensitive: k and K are different drums. A letter without a recipe
        // throws, which also catches ordinary pitches sent to the drums by mistake.
        return drum switch
        {
            'k' => sound // soft bass drum
                .Tone(0, 0.5, deep, t => 56 + 75 * Math.Exp(-t / 0.022), Fall(0.8, 0.38, 0.003))
                .Hiss(0, 0.03, At(1400 * f), 0.7, Fall(0.10, 0.03), width: 0),
            'K' => sound // bass drum of the battles
                .Tone(0, 0.5, deep, t => 58 + 140 * Math.Exp(-t / 0.016), Fall(0.85, 0.36, 0.002))
                .Hiss(0, 0.03, At(2600), 0.7, Fall(0.28, 0.022), width: 0),
            's' => sound // snare
                .Ring(0, 0.0008, new(187 * v, 0.40, 0.17), new(331 * v, 0.24, 0.12), new(478, 0.10, 0.08))
                .Hiss(0, 0.4, At(3300), 0.45, t => Fall(0.95 * f, 0.24)(t) + Fall(0.6, 0.05)(t), seed: take),
            'x' => sound // stick on the rim
                .Ring(0, 0.0004, new(512 * v, 0.22, 0.06), new(1720, 0.30, 0.07), new(2540, 0.12, 0.05), new(820, 0.14, 0.05)),
            'b' => sound // brush
                .Hiss(0, 0.3, At(3800), 0.5, t => 0.6 * Math.Min(1, t / 0.012) * Math.Pow(10, -3 * t / 0.22), 0.1, seed: take),
            'h' => sound // closed hi-hat
                .Ring(0, 0.0006, Metal(9500, 0.05, 0.020, 0.25, 3))
                .Hiss(0, 0.12, At(8000), 0.8, Fall(0.42 * f, 0.075), 0.25, 0.2, take),
            'o' => sound // open hi-hat
                .Ring(0, 0.0006, Metal(9500, 0.35, 0.020, 0.25, 3))
                .Hiss(0, 0.5, At(8800), 0.7, Fall(0.32, 0.42), 0.25, 0.3, take),
            'r' => sound // ride cymbal
                .Ring(0, 0.0006, [.. Metal(8000, 1.7, 0.011, -0.3, 9), new(3110 * v, 0.08, 0.35, -0.3), new(4720, 0.05, 0.3, -0.3)])
                .Hiss(0, 0.9, At(8000), 0.7, Fall(0.08 * f, 0.8), -0.3, 0.3, take),
            'c' => sound // crash cymbal
                .Ring(0, 0.002, Metal(9000, 2.2, 0.014, 0.2, 21))
                .Hiss(0, 2.4, t => 5200 + 3000 * Math.Exp(-t / 0.2), 0.45, t => 0.30 * Math.Min(1, t / 0.004) * Math.Pow(10, -3 * t / 1.9), 0.15, 0.9, take),
            't' or 'u' or 'v' => Tom(sound, drum == 't' ? 172 : drum == 'u' ? 124 : 88, drum == 't' ? 0.3 : drum == 'u' ? 0 : -0.35, take),
            'd' => sound // big drum of the boss and the story
                .Tone(0, 1.1, deep, t => 58 + 26 * Math.Exp(-t / 0.05), Fall(0.9, 0.95, 0.004))
                .Ring(0, 0.002, new(118, 0.25, 0.4, -0.2), new(171, 0.16, 0.3, 0.2), new(233, 0.08, 0.2))
                .Hiss(0, 0.2, At(420), 0.6, Fall(0.5, 0.10), seed: take),
            'm' => Jingles(sound, take),
            'a' => sound // shaker
                .Hiss(0, 0.12, At(5200), 0.9, t => 0.36 * Math.Pow(Math.Sin(Math.PI * Math.Min(1, t / 0.075)), 2), -0.35, 0.15, take),
            'w' => sound // wood block
                .Ring(0, 0.0005, new(920 * v, 0.4, 0.085, 0.3), new(1490, 0.18, 0.05, 0.3), new(2610, 0.06, 0.03, 0.3)),
            'q' => sound // clap
                .Hiss(0, 0.010, At(1500), 1, Fall(1.1, 0.03), seed: take).Hiss(0.011, 0.010, At(1600), 1, Fall(1.0, 0.03), seed: take + 5)
                .Hiss(0.022, 0.25, At(1450), 0.9, Fall(1.3, 0.16), seed: take + 9),
            'y' => sound // finger snap
                .Ring(0, 0.0006, new(1850 * v, 0.3, 0.035, -0.25), new(2700, 0.2, 0.03, -0.25))
                .Hiss(0, 0.1, At(2300), 1.5, Fall(0.5, 0.06), -0.25, 0.2, take),
            'i' => sound // triangle
                .Ring(0, 0.001, new(3390, 0.05, 1.4, 0.4), new(5230, 0.09, 1.8, 0.4), new(6890, 0.05, 1.2, 0.4), new(8420, 0.04, 0.9, 0.4)),
            'z' => Shutter(sound, 0),
            _ => throw new InvalidDataException($"There is no drum '{drum}'.")
        };
    }

    /// <summary>
    /// The pitch starts 35% high and drops within a few hundredths of a second, as a struck skin
    /// does: 172 Hz begins at about 232. The ratios 1.59 and 2.14 are close to the overtones of a
    /// round membrane, so they must scale with hertz.
    /// </summary>
    static Sound Tom(Sound sound, double hertz, double pan, int take) => sound
        .Tone(0, 0.55, Wave.Sine, t => hertz * (1 + 0.35 * Math.Exp(-t / 0.03)), Fall(0.75, 0.42, 0.002), pan)
        .Ring(0, 0.002, new(hertz * 1.59, 0.16, 0.16, pan), new(hertz * 2.14, 0.08, 0.1, pan))
        .Hiss(0, 0.08, At(900), 0.6, Fall(0.2, 0.06), pan, 0.2, take);

    /// <summary>
    /// Five thin bursts of noise, each a small pair of discs. The take seeds both the draws and the
    /// noise, so the two takes differ in timing and pitch.
    /// </summary>
    static Sound Jingles(Sound sound, int take)
    {
        var dice = new Random(take);
        for (var i = 0; i < 5; i++)
        {
            // The first burst is always at 0, so the stroke is on time. The others fall at random
            // within i * 14 ms, at most 56 ms late, and may overtake each other.
            double start = i * 0.014 * dice.NextDouble(), hertz = 5600 + 1800 * dice.NextDouble(), seconds = 0.12 + 0.1 * dice.NextDouble();
            // The first is the loudest and marks the beat; the rest are the rattle after it.
            sound.Hiss(start, 0.3, At(hertz), 3, Fall(i == 0 ? 0.7 : 0.42, seconds), 0.3, 0.2, take + i);
        }
        return sound;
    }

    /// <summary>The camera: curtain, then mirror. It answers the theme and belongs to the draw.</summary>
    public static Sound Shutter(Sound sound, double start) => sound
        .Ring(start, 0.0004, new(1180, 0.16, 0.035, -0.1), new(2350, 0.14, 0.03), new(3900, 0.07, 0.02, 0.1))
        .Hiss(start, 0.05, At(3400), 0.7, Fall(0.35, 0.028), width: 0.2)
        .Ring(start + 0.075, 0.0004, new(840, 0.18, 0.045, 0.1), new(1720, 0.14, 0.035), new(2900, 0.06, 0.02, -0.1))
        .Hiss(start + 0.075, 0.08, At(2300), 0.7, Fall(0.32, 0.045), width: 0.2);
}
