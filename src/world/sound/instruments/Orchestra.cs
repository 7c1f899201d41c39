/*
 * Builds one instrument for each name a score may use and hands it out by that name. The table
 * holds only recipes; Struck, Plucked, Singing, Ensemble and Drums turn them into sound. Bars,
 * Piano and Bass work out the modes of one struck note, and run when Struck plays that note, not
 * when the table is built. The instruments are shared, and Concert records parts in parallel, so
 * two parts may play the same one at once: an instrument must keep no state of a performance in
 * its fields.
 */
namespace Tessin.World;

/// <summary>The instruments, by the names that scores use.</summary>
static class Orchestra
{
    /// <summary>
    /// Upper and lower case count: "Piano" is not found and throws.
    /// </summary>
    public static Instrument Get(string name) =>
        instruments.TryGetValue(name, out var made) ? made : throw new InvalidDataException($"There is no instrument '{name}'.");

    // Spectra, first overtone to last, of soft and of strong notes.
    static readonly Wave breathy = Wave.Of(1, 0.16, 0.05, 0.012, 0.004), fluty = Wave.Of(1, 0.52, 0.30, 0.10, 0.06, 0.03, 0.012, 0.005);
    static readonly Wave reedSoft = Wave.Of(1, 0.10, 0.45, 0.06, 0.18, 0.03, 0.06);
    /// <summary>
    /// Each even overtone is weaker than the odd one before it (0.22 after 1, 0.20 after 0.72),
    /// which gives the hollow sound of a clarinet.
    /// </summary>
    static readonly Wave reed = Wave.Of(1, 0.22, 0.72, 0.20, 0.46, 0.14, 0.24, 0.10, 0.12, 0.06, 0.05, 0.03);
    static readonly Wave bowSoft = new(k => 1 / Math.Pow(k, 1.7)), bow = new(k => (k is 3 or 4 or 5 ? 1.25 : 1) / Math.Pow(k, 1.12));
    /// <summary>
    /// In horn the ground tone is held back to 0.79, hardly above the second overtone's 0.77, so
    /// strong notes sound brassy.
    /// </summary>
    static readonly Wave hornSoft = new(k => 1 / Math.Pow(k, 2.2)), horn = new(k => Math.Min(1, 1.25 * Math.Exp(-k * 0.24)) * (k == 1 ? 0.8 : 1));
    static readonly Wave warm = new(k => 1 / Math.Pow(k, 1.35)), pipes = Wave.Of(1, 0.8, 0.35, 0.4, 0, 0.2, 0, 0.22);

    /// <summary>
    /// Must stay below the waves: static fields are set from top to bottom, and a wave declared
    /// further down would still be null here.
    /// </summary>
    static readonly Dictionary<string, Instrument> instruments = new()
    {
        // Struck: modes, attack, damper, knock.
        ["piano"] = new Struck(new(Piano, 0.0022, 0.16, 0.05, 420)),
        ["celesta"] = new Struck(new(Bars(2.2, (1, 1, 1), (2.0, 0.05, 0.5), (4.0, 0.16, 0.28), (2.76, 0.05, 0.10), (8.2, 0.03, 0.06)), 0.0016, 0.5, 0.03, 900)),
        ["bells"] = new Struck(new(Bars(3.0, (1, 1, 1), (2.756, 0.20, 0.30), (5.404, 0.12, 0.16), (8.93, 0.04, 0.08)), 0.0010, 0, 0.04, 2500)),
        ["musicbox"] = new Struck(new(Bars(1.9, (1, 1, 1), (1.0016, 0.5, 0.9), (2.0, 0.22, 0.6), (3.0, 0.12, 0.4), (5.95, 0.10, 0.14)), 0.0008, 0, 0.05, 3000)),
        ["marimba"] = new Struck(new(Bars(1.2, (1, 1, 1), (3.97, 0.24, 0.28), (9.6, 0.06, 0.10)), 0.0018, 0, 0.06, 700)),
        ["vibes"] = new Struck(new(Bars(4.5, (1, 1, 1), (3.99, 0.13, 0.35), (9.9, 0.03, 0.10)), 0.0020, 0.5, 0.02, 800)),
        ["bass"] = new Struck(new((note, _) => Bass(note, 12, 700, 3.2, 0.16), 0.0035, 0.09, 0.07, 650)),
        ["pickbass"] = new Struck(new((note, _) => Bass(note, 22, 1500, 2.2, 0.11), 0.0020, 0.07, 0.10, 1500)),

        // Plucked: length, softness, place, damper.
        ["guitar"] = new Plucked(3.2, 0.36, 0.17, 0.14),
        ["harp"] = new Plucked(3.8, 0.44, 0.34, 0.9),
        ["pizzicato"] = new Plucked(0.75, 0.55, 0.22, 0.2),
        ["koto"] = new Plucked(3.0, 0.17, 0.09, 0.4),

        // One player who sings the line.
        ["flute"] = new Singing(new(breathy, fluty) { Breath = 0.10, Air = 2.6 }),
        ["whistle"] = new Singing(new(Wave.Of(1, 0.04), Wave.Of(1, 0.10, 0.03)) { Breath = 0.07, Air = 1.5, Vibrato = 18, Glide = 0.05 }),
        ["clarinet"] = new Singing(new(reedSoft, reed) { Vibrato = 4, Tremor = 0.03, Breath = 0.02, Cutoff = 4200 }),
        ["violin"] = new Singing(new(bowSoft, bow) { Attack = 0.05, Release = 0.12, Glide = 0.045, Vibrato = 19, Rate = 5.7, Tremor = 0.06, Breath = 0.03, Air = 4, Cutoff = 5200 }),
        ["trumpet"] = new Singing(new(hornSoft, horn) { Attack = 0.022, Release = 0.05, Glide = 0.02, Vibrato = 9, Tremor = 0.05, Breath = 0.02, Cutoff = 5600 }),
        ["horn"] = new Singing(new(hornSoft, horn) { Attack = 0.045, Release = 0.10, Glide = 0.04, Vibrato = 5, Tremor = 0.04, Breath = 0.015, Cutoff = 2300 }),

        // Sections.
        ["strings"] = new Ensemble(new(bow, 7) { Together = 0.4, Attack = 0.13, Release = 0.55 }),
        ["violins"] = new Ensemble(new(bow, 7) { Together = 0.5, Attack = 0.07, Release = 0.3, Soft = 1500, Strong = 4600, Vibrato = 9 }),
        ["spiccato"] = new Ensemble(new(bow, 5) { Together = 0.8, Attack = 0.012, Release = 0.16, Decay = 0.16, Soft = 1500, Strong = 5200, Vibrato = 2 }),
        ["pad"] = new Ensemble(new(warm, 6) { Together = 0.4, Attack = 0.5, Release = 1.3, Soft = 650, Strong = 1700, Detune = 9, Width = 1 }),
        ["brass"] = new Ensemble(new(Wave.Saw, 4) { Together = 0.7, Attack = 0.035, Release = 0.18, Soft = 900, Strong = 4600, Open = 0.25, Detune = 5, Vibrato = 4, Scoop = 35 }),
        ["organ"] = new Ensemble(new(pipes, 2) { Attack = 0.02, Release = 0.12, Soft = 2200, Strong = 5000, Open = 1, Detune = 3, Vibrato = 5 }),

        ["drums"] = new Drums()
    };

    /// <summary>Bars and reeds: each mode is a multiple of the pitch, a strength, a part of the length.</summary>
    static Func<Note, Random, IEnumerable<Mode>> Bars(double seconds, params (double Times, double Gain, double Life)[] modes) => (note, dice) =>
    {
        // Life halves with every 20 half-tones up: at pitch 80 a bar rings half as long as at 60.
        // Low notes sit left, high ones right.
        double life = seconds * Math.Pow(2, (60 - note.Pitch) / 20), side = Math.Clamp((note.Pitch - 72) / 40, -0.5, 0.5);
        double gain = 0.5 * Math.Pow(note.Force, 1.4), overtones = 0.35 + 0.9 * note.Force;
        // Only the first mode escapes the force-dependent overtones factor, so the ground tone
        // must lead each list. Dice are thrown while the modes are read: Struck reads them once,
        // into an array, before its knock uses the same dice. Pan stays within 0.65 of the centre;
        // beyond 1 the square roots in Struck.Ring would fail.
        return modes.Select((m, i) => new Mode(note.Hertz * m.Times, gain * m.Gain * (i == 0 ? 1 : overtones), life * m.Life, side + 0.3 * (dice.NextDouble() - 0.5)));
    };

    /// <summary>A piano with felt on its hammers: two strings a note, stiff enough to stretch the overtones.</summary>
    static IEnumerable<Mode> Piano(Note note, Random dice)
    {
        double f = note.Hertz, stiff = 0.00032 * Math.Pow(2, Math.Max(0, note.Pitch - 55) / 11), side = Math.Clamp((note.Pitch - 62) / 50, -0.6, 0.6);
        // Felt is the span in hertz over which overtones fade by a factor e: 1550 at force 0.5,
        // 3500 at full force. The floor of 1.1 f keeps high notes from turning dull.
        double life = 7.5 * Math.Pow(2, (60 - note.Pitch) / 17), felt = Math.Max(900 + 2600 * note.Force * note.Force, f * 1.1);
        var gain = 0.20 * Math.Pow(note.Force, 1.3) * Math.Pow(2, (note.Pitch - 60) / 40);
        for (var k = 1; k <= 26; k++)
        {
            // Stiffness sharpens high overtones: for middle C the tenth lies about 2.2% above ten
            // times the pitch.
            var hertz = k * f * Math.Sqrt(1 + stiff * k * k);
            if (hertz > 9000) break;
            // The hammer strikes at 1/7.6 of the string, so overtones near 7.6 and 15.2 almost
            // vanish. Dividing by 0.4 brings the first to about 1.
            double place = Math.Abs(Math.Sin(Math.PI * k / 7.6)) / 0.4, strength = gain * place * Math.Exp((f - hertz) / felt) / Math.Sqrt(k);
            var last = life / (1 + 0.22 * (k - 1) + hertz / 4000);
            // The louder string dies in 0.38 of the other's time, so a note falls fast at first
            // and then lingers. Their detuning beats slowly, about once in five seconds at 440 Hz.
            yield return new(hertz * (1 - 0.00022), strength * 0.72, last * 0.38, side - 0.25);
            yield return new(hertz * (1 + 0.00022), strength * 0.34, last, side + 0.25);
        }
        // The wooden frame answers low and short.
        foreach (var (hertz, part) in new[] { (96.0, 0.05), (163, 0.045), (247, 0.03) }) yield return new(hertz, gain * part, 0.16, 0.2 * dice.NextDouble());
    }

    static IEnumerable<Mode> Bass(Note note, int count, double bright, double seconds, double place)
    {
        var gain = 0.5 * Math.Pow(note.Force, 1.1);
        for (var k = 1; k <= count; k++)
        {
            double hertz = k * note.Hertz * (1 + 0.00006 * k * k), felt = Math.Exp(-hertz / (bright * (0.6 + note.Force)));
            // The 0.25 keeps overtones alive that the plucking place would silence, such as the
            // sixth at place 0.16.
            yield return new(hertz, gain * (0.25 + Math.Abs(Math.Sin(Math.PI * k * place))) / Math.Pow(k, 0.7) * felt, seconds / (1 + 0.35 * (k - 1)));
        }
    }
}
