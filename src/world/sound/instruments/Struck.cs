using System.Numerics;

namespace Tessin.World;

/// <summary>One of the tones in which a struck thing rings; Seconds is the time it takes to fall by 60 dB.</summary>
readonly record struct Mode(double Hertz, double Gain, double Seconds, double Pan = 0);

/// <summary>Struck things: strings, bars, reeds and bells as a sum of ringing modes.</summary>
sealed class Struck(Struck.Recipe recipe) : Instrument
{
    /// <param name="Modes">the modes of a note</param>
    /// <param name="Attack">seconds until the full strength: soft mallets and felt take longer</param>
    /// <param name="Damp">seconds a damper needs for 60 dB after the note's end; 0 = rings on</param>
    /// <param name="Knock">strength and frequency of the short knock of hammer, mallet or pluck</param>
    public record Recipe(Func<Note, Random, IEnumerable<Mode>> Modes, double Attack, double Damp, double Knock, double KnockHertz);

    public override double Tail => 5;

    public override void Play(IReadOnlyList<Note> notes, Sound onto, int seed)
    {
        for (var i = 0; i < notes.Count; i++)
        {
            var note = notes[i];
            var dice = new Random(seed * 7919 + (int)(note.Pitch * 31));
            Ring(onto, note.Start, recipe.Modes(note, dice).ToArray(), recipe.Attack, recipe.Damp > 0 ? note.Length : 0, recipe.Damp);
            if (recipe.Knock > 0) Knock(onto, note, dice);
        }
    }

    void Knock(Sound onto, Note note, Random dice)
    {
        var tone = new Sweep();
        tone.Tune(recipe.KnockHertz * (0.7 + 0.6 * note.Force), 1.2);
        int at = Sound.Samples(note.Start), n = Sound.Samples(0.05);
        var gain = recipe.Knock * note.Force * note.Force;
        for (var i = 0; i < n && at + i < onto.Length; i++)
        {
            var x = tone.Band((float)(gain * (dice.NextDouble() * 2 - 1) * Math.Exp(-i / (0.006 * Sound.Rate)) * Math.Min(1, i / 30.0)));
            onto.Left[at + i] += x;
            onto.Right[at + i] += x;
        }
    }

    /// <summary>Adds ringing modes to a sound, eight at a time.</summary>
    public static void Ring(Sound onto, double start, Mode[] modes, double attack = 0.001, double hold = 0, double damp = 0)
    {
        const int block = 256;
        var lanes = Vector<float>.Count;
        Array.Sort(modes, (a, b) => b.Seconds.CompareTo(a.Seconds));
        var groups = (modes.Length + lanes - 1) / lanes;
        float[] Lanes() => new float[groups * lanes];
        float[] re = Lanes(), im = Lanes(), c = Lanes(), s = Lanes(), l = Lanes(), r = Lanes();
        for (var i = 0; i < modes.Length; i++)
        {
            var m = modes[i];
            if (m.Hertz > Sound.Rate * 0.45) continue;
            double w = 2 * Math.PI * m.Hertz / Sound.Rate, fade = Math.Pow(10, -3 / (Math.Max(m.Seconds, 0.005) * Sound.Rate));
            re[i] = 1;
            c[i] = (float)(Math.Cos(w) * fade);
            s[i] = (float)(Math.Sin(w) * fade);
            l[i] = (float)(m.Gain * Math.Sqrt((1 - m.Pan) / 2));
            r[i] = (float)(m.Gain * Math.Sqrt((1 + m.Pan) / 2));
        }

        int at = Sound.Samples(start), rise = Math.Max(1, Sound.Samples(attack)), held = hold > 0 ? Sound.Samples(hold) : int.MaxValue;
        double choke = damp > 0 ? Math.Pow(10, -3 / (damp * Sound.Rate)) : 1, level = 1;
        Span<Vector<float>> sumL = stackalloc Vector<float>[block], sumR = stackalloc Vector<float>[block];
        for (var n = 0; at + n < onto.Length; n += block)
        {
            // Modes that have died away are left out: the list is sorted by length.
            var time = n / (double)Sound.Rate;
            var alive = modes.Length;
            while (alive > 0 && modes[alive - 1].Seconds * 1.6 < time) alive--;
            if (alive == 0 || level < 1e-5) break;

            var count = Math.Min(block, onto.Length - at - n);
            sumL.Clear();
            sumR.Clear();
            for (var g = 0; g < alive; g += lanes)
            {
                Vector<float> x = new(re, g), y = new(im, g), cos = new(c, g), sin = new(s, g), left = new(l, g), right = new(r, g);
                for (var i = 0; i < count; i++)
                {
                    sumL[i] += y * left;
                    sumR[i] += y * right;
                    var next = x * cos - y * sin;
                    y = x * sin + y * cos;
                    x = next;
                }
                x.CopyTo(re, g);
                y.CopyTo(im, g);
            }
            for (var i = 0; i < count; i++)
            {
                if (n + i > held) level *= choke;
                var gain = (float)(n + i < rise ? level * (0.5 - 0.5 * Math.Cos(Math.PI * (n + i) / rise)) : level);
                if (at + n + i < 0) continue;
                onto.Left[at + n + i] += Vector.Sum(sumL[i]) * gain;
                onto.Right[at + n + i] += Vector.Sum(sumR[i]) * gain;
            }
        }
    }
}
