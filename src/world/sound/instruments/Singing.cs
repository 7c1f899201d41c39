/*
 * Sings the notes as one voice, so a new note cuts off the one before. Play first writes pitch,
 * strength, vibrato depth and breath into frames of 32 samples, then smooths the strength, and
 * last runs one oscillator and two filters through the frames. These are not reset between notes,
 * which keeps slurs free of clicks. Notes must come in order of time, since each is shaped by its
 * neighbours.
 */
namespace Tessin.World;

/// <summary>One player who sings a line: notes that touch are slurred, long ones get vibrato.</summary>
sealed class Singing(Singing.Recipe recipe) : Instrument
{
    /// <param name="Mellow">sound of soft notes</param>
    /// <param name="Full">sound of strong notes</param>
    public record Recipe(Wave Mellow, Wave Full)
    {
        /// <summary>
        /// In seconds. Strength covers about 86% of its way within Attack or Release. Glide is the
        /// whole slide and a divisor, so it must stay above 0.
        /// </summary>
        public double Attack = 0.03, Release = 0.07, Glide = 0.035;
        /// <summary>Cents and beats a second of the vibrato, and how much the strength sways with it.</summary>
        public double Vibrato = 14, Rate = 5.2, Tremor = 0.10;
        /// <summary>Share of breath, and its colour as a multiple of the pitch.</summary>
        public double Breath = 0.05, Air = 2.5;
        public double Cutoff = 6000;
    }

    const int step = 32;

    public override double Tail => 1;

    public override void Play(IReadOnlyList<Note> notes, Sound onto, int seed)
    {
        // First the player's mind: pitch, strength and vibrato every 0.7 ms.
        var frames = onto.Length / step + 2;
        var rate = Sound.Rate / (double)step;
        float[] cents = new float[frames], force = new float[frames], sway = new float[frames], puff = new float[frames];
        Array.Fill(cents, 6000f);
        for (var n = 0; n < notes.Count; n++)
        {
            var note = notes[n];
            var slurred = n > 0 && notes[n - 1].End > note.Start - 0.02 && notes[n - 1].Start < note.Start;
            // Gaps under 20 ms are bridged: a note from 1.00 to 1.50 is held to 1.515 if the next
            // starts there. Of two notes with the same start, the first gets no frames.
            var goesOn = n + 1 < notes.Count && notes[n + 1].Start < note.End + 0.02;
            var from = slurred ? notes[n - 1].Pitch : note.Pitch - 0.35;
            int start = (int)(note.Start * rate), end = (int)((goesOn ? notes[n + 1].Start : note.End) * rate);
            // A note with no close follower keeps writing its pitch for about half a second past
            // its end, so that the release fades on the same pitch.
            for (var i = Math.Max(0, start); i < frames && (i < end || !goesOn); i++)
            {
                var t = (i - start) / rate;
                cents[i] = (float)(100 * (from + (note.Pitch - from) * Tuning.Smooth(t / recipe.Glide)));
                if (i >= end) { if (t > note.Length + 0.5) break; continue; }
                var swell = 0.92 + 0.08 * Math.Sin(Math.PI * Math.Min(1, t / Math.Max(note.Length, 0.3)));
                var dip = slurred ? 1 - 0.30 * Math.Exp(-Math.Pow((t - 0.012) / 0.014, 2)) : 1;
                force[i] = (float)(note.Force * swell * dip);
                sway[i] = (float)Tuning.Smooth((t - 0.16) / 0.35);
                puff[i] = (float)((slurred ? 0.5 : 2.2) * Math.Exp(-t / 0.03));
            }
        }
        double heard = 0;
        for (var i = 0; i < frames; i++)
        {
            // Moves towards the target with half of Attack or Release as time constant.
            // Overwriting force in place works because each target is read just before it is
            // replaced.
            heard += (force[i] - heard) * (1 - Math.Exp(-1 / (rate * (force[i] > heard ? recipe.Attack : recipe.Release) * 0.5)));
            force[i] = (float)heard;
        }

        // Then the sound.
        var dice = new Random(seed);
        Sweep breath = new(), soft = new();
        uint phase = 0;
        double wave = 0;
        for (var i = 0; i + 1 < frames; i++)
        {
            if (force[i] < 0.001 && force[i + 1] < 0.001) continue;
            wave += recipe.Rate * (1 + 0.06 * Math.Sin(i * 0.0031)) / rate;
            var beat = Math.Sin(2 * Math.PI * wave) * sway[i];
            var hertz = Tuning.Hertz((cents[i] + recipe.Vibrato * beat) / 100);
            float[] mellow = recipe.Mellow.For(hertz), full = recipe.Full.For(hertz);
            breath.Tune(hertz * recipe.Air, 1.6);
            soft.Tune(recipe.Cutoff * (0.45 + 0.55 * force[i]), 0.6);
            var pace = Wave.Pace(hertz);
            float tremor = (float)(1 + recipe.Tremor * beat), a = force[i] * tremor, b = force[i + 1] * tremor;
            var air = (float)(recipe.Breath * (1 + puff[i]));
            for (int k = 0, at = i * step; k < step && at < onto.Length; k++, at++)
            {
                var f = a + (b - a) * k / step;
                var tone = Wave.Read(mellow, phase) * (1 - f) + Wave.Read(full, phase) * f;
                // Strength counts twice: f blends mellow into full and also sets the level, so
                // soft notes are both darker and quieter.
                var x = soft.Low(tone + air * breath.Band(dice.NextSingle() * 2 - 1) * 3) * f * 0.2f;
                onto.Left[at] += x;
                onto.Right[at] += x;
                phase += pace;
            }
        }
    }
}
