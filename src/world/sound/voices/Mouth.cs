/*
 * Sings a list of syllables into a sound by shaping a buzzing tone and noise with moving
 * resonances. Speak first lets Plan write curves of pitch, tone, air and mouth shape, one value
 * for every 32 samples, and smooth them. Sing then walks these frames, blends tone and air from
 * each to the next, and sends the cords through five resonances in a row. Syllables must be in
 * order of their start, and there must be at least one.
 */
namespace Tessin.World;

/// <summary>Vocal cords, breath and a mouth that moves from vowel to vowel.</summary>
sealed class Mouth(Voice voice, Voice.Manner manner)
{
    const int step = 32;
    const double rate = Sound.Rate / (double)step;

    /// <summary>
    /// How fast the overtones fade: the fourth has 4^-1.5 = 0.125 of the first in the dull tone and
    /// 0.35 in the bright one. Sing uses the same exponents to foresee loudness, so they must match
    /// the waves.
    /// </summary>
    const double dull = 1.5, bright = 0.75;

    // A soft and a clear tone of the cords.
    static readonly Wave soft = new(k => Math.Pow(k, -dull)), clear = new(k => Math.Pow(k, -bright));

    /// <summary>The mouth's resonances for a woman's vowels, in hertz.</summary>
    static double[] Vowel(char vowel) => vowel switch
    {
        'a' => [880, 1420, 2850, 4100],
        'i' => [340, 2500, 3250, 4250],
        'u' => [390, 1380, 2700, 4050],
        'e' => [560, 2150, 2950, 4150],
        'o' => [560, 930, 2800, 4000],
        _ => [290, 1250, 2500, 3900]      // n
    };

    sealed class Frames(int count)
    {
        public readonly float[] Pitch = new float[count], Tone = new float[count], Air = new float[count], AirHertz = new float[count];
        public readonly float[][] Formants = [new float[count], new float[count], new float[count], new float[count]];
    }

    public void Speak(List<(double Start, double Length, Mora Mora, double Pitch, double Force)> syllables, Sound sound)
    {
        // One frame more than there are whole steps, because Sing blends each frame with the one
        // after it.
        var count = sound.Length / step + 1;
        var f = new Frames(count);
        Plan(syllables, f, count);
        Sing(f, sound, syllables[0].Pitch);
    }

    void Plan(List<(double Start, double Length, Mora Mora, double Pitch, double Force)> syllables, Frames f, int count)
    {
        var next = 0;
        for (var i = 0; i < count; i++)
        {
            var time = i / rate;
            while (next + 1 < syllables.Count && syllables[next + 1].Start <= time) next++;
            var s = syllables[next];
            // A consonant takes at most 45% of its syllable, so a vowel always remains: an 's' of
            // 0.060 s in a syllable of 0.1 s shrinks to 0.045 s.
            double t = time - s.Start, consonant = Math.Min(Onset(s.Mora.Consonant), s.Length * 0.45);
            var shape = Vowel(s.Mora.Vowel);
            double tone = 0, air = 0, airHertz = 3000;

            if (t >= 0 && t < s.Length)
            {
                // The vowel swells a little and sinks; long ones hold.
                var x = (t - consonant) / (s.Length - consonant);
                // x runs from 0 to 1 over the vowel and is negative during the consonant. The tone
                // starts at 0.88, peaks near 0.95 about a third of the way in, and ends at 0.73.
                tone = x < 0 ? 0 : 0.88 + 0.12 * Math.Sin(Math.PI * Math.Min(1, x * 1.4)) - 0.15 * x;
                if (x < 0) (tone, air, airHertz, shape) = Begin(s.Mora.Consonant, t / consonant, shape);
            }
            f.Tone[i] = (float)(tone * (0.35 + 0.65 * s.Force));
            f.Air[i] = (float)(air * (0.5 + 0.5 * s.Force));
            f.AirHertz[i] = (float)airHertz;
            // The slide fades to about a third after 0.035 s; once the syllable is over, the pitch
            // sinks by up to 0.6 half-tones within an eighth of a second.
            var bend = t < s.Length ? manner.Slide * Math.Exp(-Math.Max(0, t) / 0.035) : -0.6 * Math.Min(1, (t - s.Length) * 8);
            // Vibrato is in hundredths of a half-tone; it waits 0.14 s and then grows to full
            // width over a sixth of a second, so short syllables stay straight.
            f.Pitch[i] = (float)(s.Pitch + bend + (t > 0.14 ? voice.Vibrato / 100 * Math.Min(1, (t - 0.14) * 6) * Math.Sin(2 * Math.PI * 5.4 * t) : 0));
            for (var k = 0; k < 4; k++) f.Formants[k][i] = (float)(shape[k] * voice.Size);
        }
        Smooth(f.Pitch, 0.016);
        Smooth(f.Tone, 0.0055);
        // Air is smoothed least, so that the bursts of consonants stay sharp.
        Smooth(f.Air, 0.004);
        foreach (var formant in f.Formants) Smooth(formant, 0.011);
    }

    static double Onset(char consonant) => consonant switch
    {
        's' or 'S' or 'C' or 'T' => 0.060,
        'z' or 'J' or 'h' or 'f' => 0.050,
        'n' or 'm' or 'N' => 0.045,
        'y' or 'w' => 0.030,
        'r' => 0.024,
        ' ' or '~' => 0.012,
        _ => 0.038
    };

    /// <summary>Tone, air, the air's frequency and the mouth's shape at a part (0 to 1) of the consonant.</summary>
    static (double, double, double, double[]) Begin(char consonant, double part, double[] vowel)
    {
        var open = part > 0.62;     // a closed mouth opens with a small burst
        // k, t and p are silent until the burst, while g, d and b hum quietly before it. The air
        // of k follows the vowel's second resonance: 2500 Hz for 'i' gives 2750, while 930 Hz for
        // 'o' is raised to 1500.
        return consonant switch
        {
            'k' => (0, open ? 0.50 : 0, Math.Max(1500, vowel[1] * 1.1), vowel),
            't' => (0, open ? 0.45 : 0, 3900, vowel),
            'p' => (0, open ? 0.40 : 0, 1100, vowel),
            'g' => (open ? 0.6 : 0.22, open ? 0.25 : 0, vowel[1] * 1.1, [260, vowel[1], vowel[2], vowel[3]]),
            'd' => (open ? 0.6 : 0.22, open ? 0.22 : 0, 3600, [260, 1800, 2700, 3900]),
            'b' => (open ? 0.6 : 0.22, open ? 0.15 : 0, 1000, [260, 900, 2400, 3800]),
            's' => (0, 0.34, 5200, vowel),
            'S' => (0, 0.40, 3400, vowel),
            'C' => (0, part > 0.3 ? 0.42 : 0, 3500, vowel),
            'T' => (0, part > 0.3 ? 0.36 : 0, 4900, vowel),
            'z' => (0.35, 0.22, 4800, [260, 1700, 2700, 3900]),
            'J' => (0.35, 0.26, 3300, [260, 2000, 2800, 3900]),
            'h' => (0.10, 0.34, vowel[1], vowel),
            'f' => (0.05, 0.26, 1300, vowel),
            'n' or 'N' => (0.50, 0, 2000, [270, 1500, 2500, 3800]),
            'm' => (0.50, 0, 2000, [260, 1050, 2300, 3700]),
            'r' => (part < 0.7 ? 0.35 : 0.8, 0, 2000, [380, 1500, 2200, 3800]),
            'y' => (0.75, 0, 2000, [320, 2450, 3150, 4200]),
            'w' => (0.70, 0, 2000, [330, 800, 2500, 3900]),
            _ => (0.70, 0, 2000, vowel)
        };
    }

    static void Smooth(float[] values, double seconds)
    {
        // Forward and back, so that nothing comes late.
        var k = (float)(1 - Math.Exp(-1 / (seconds * rate)));
        for (var i = 1; i < values.Length; i++) values[i] = values[i - 1] + (values[i] - values[i - 1]) * k;
        for (var i = values.Length - 2; i >= 0; i--) values[i] = values[i + 1] + (values[i] - values[i + 1]) * k;
    }

    void Sing(Frames f, Sound sound, double seed)
    {
        // Seeded from the first pitch and the voice's size, so the same line in the same voice has
        // the same noise.
        var dice = new Random((int)(seed * 100) + (int)(voice.Size * 1000));
        var throat = new Resonance[5];
        Sweep hiss = new(), roof = new();
        roof.Tune(6800, 0.6);
        uint phase = 0;
        double drift = 0, level = 1;
        var clearness = (float)voice.Clear;
        for (var i = 0; i + 1 < f.Pitch.Length; i++)
        {
            // The next frame's tone counts too, since this block already fades towards it.
            if (f.Tone[i] < 0.0005 && f.Air[i] < 0.0005 && f.Tone[i + 1] < 0.0005) continue;
            // A random walk drawn back to zero, which cannot stray more than half a half-tone from
            // the note.
            drift += (dice.NextDouble() - 0.5) * 0.02 - drift * 0.02;
            var hertz = Tuning.Hertz(f.Pitch[i] + drift);
            var pace = Wave.Pace(hertz);
            float[] a = soft.For(hertz), b = clear.For(hertz);

            // The first resonance stays above the note, as singers do; then every vowel is brought to one level.
            var first = Math.Max(f.Formants[0][i], hertz * 1.08);
            throat[0].Tune(first, 90 + first * 0.06);
            throat[1].Tune(f.Formants[1][i], 110);
            throat[2].Tune(f.Formants[2][i], 190);
            throat[3].Tune(f.Formants[3][i], 300);
            throat[4].Tune(5200 * voice.Size, 500);
            double power = 0;
            // Adds up the power the first overtones will have behind the throat; resonances in a
            // row multiply. At 600 Hz only nine lie below 6000 Hz.
            for (var k = 1; k <= 12 && k * hertz < 6000; k++)
            {
                var part = (1 - clearness) * Math.Pow(k, -dull) + clearness * Math.Pow(k, -bright);
                var (sin, cos) = Math.SinCos(2 * Math.PI * k * hertz / Sound.Rate);
                part *= part;
                for (var r = 0; r < 5; r++) part *= throat[r].Power(sin, cos);
                power += part;
            }
            double wanted = 0.25 / Math.Sqrt(power + 1e-9), before = i == 0 ? wanted : level;
            // The gain goes only a quarter of the way in each frame and is blended across the
            // block, so a change of vowel makes no jump in loudness.
            level = before + (wanted - before) * 0.25;

            hiss.Tune(f.AirHertz[i], 1.4);
            var wind = (float)(voice.Breath + manner.Breath);
            for (int k = 0, at = i * step; k < step && at < sound.Length; k++, at++)
            {
                float p = k / (float)step, tone = f.Tone[i] + (f.Tone[i + 1] - f.Tone[i]) * p, air = f.Air[i] + (f.Air[i + 1] - f.Air[i]) * p;
                float cords = Wave.Read(a, phase) * (1 - clearness) + Wave.Read(b, phase) * clearness, noise = dice.NextSingle() * 2 - 1;
                var x = (cords + wind * noise * (0.6f + 0.4f * cords)) * tone * (float)(before + (level - before) * p);
                for (var r = 0; r < 5; r++) x = throat[r].Next(x);
                // The hiss of consonants joins behind the throat, so only its own frequency
                // colours it, not the vowel.
                x = roof.Low(x + hiss.Band(noise) * air * 0.16f);
                sound.Left[at] += x;
                sound.Right[at] += x;
                phase += pace;
            }
        }
    }

    /// <summary>One resonance of the throat; deep tones pass unchanged.</summary>
    struct Resonance
    {
        /// <summary>
        /// Tune changes a, b and c but leaves the last two outputs, so the sound runs on through
        /// each new shape. As this is a struct, it must be used in place in the array; a copy would
        /// keep its own outputs.
        /// </summary>
        double a, b, c, y1, y2;

        public void Tune(double hertz, double width)
        {
            c = -Math.Exp(-2 * Math.PI * width / Sound.Rate);
            b = 2 * Math.Exp(-Math.PI * width / Sound.Rate) * Math.Cos(2 * Math.PI * hertz / Sound.Rate);
            // Makes the gain at 0 Hz exactly 1, whatever the frequency and width.
            a = 1 - b - c;
        }

        public float Next(float x)
        {
            // The tiny constant keeps a fading tail out of the range of denormal numbers, which
            // are slow to compute.
            var y = a * x + b * y1 + c * y2 + 1e-20;
            y2 = y1;
            y1 = y;
            return (float)y;
        }

        /// <summary>How much of a tone's power passes, by the sine and cosine of its step.</summary>
        public readonly double Power(double sin, double cos)
        {
            // The real and imaginary parts of 1 - b/z - c/z², with the double angle written out
            // from sin and cos.
            double re = 1 - b * cos - c * (2 * cos * cos - 1), im = b * sin + c * 2 * sin * cos;
            return a * a / (re * re + im * im);
        }
    }
}
