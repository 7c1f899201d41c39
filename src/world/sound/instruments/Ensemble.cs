namespace Tessin.World;

/// <summary>Several players on every note, each a little out of tune and time: strings, brass, pads.</summary>
sealed class Ensemble(Ensemble.Recipe recipe) : Instrument
{
    public record Recipe(Wave Wave, int Players)
    {
        /// <summary>Spread of the players' tuning in cents, and their vibrato.</summary>
        public double Detune = 7, Vibrato = 6;
        /// <summary>Seconds to full strength, and to 60 dB less after the end.</summary>
        public double Attack = 0.09, Release = 0.45;
        /// <summary>Seconds after which a held note has lost half its strength; 0 = it holds.</summary>
        public double Decay;
        /// <summary>The low-pass: frequency for a soft and for a strong note, and the part of it that is there from the start.</summary>
        public double Soft = 1200, Strong = 4200, Open = 0.7;
        /// <summary>How much the players' waves begin together: short notes need it for an even level.</summary>
        public double Together;
        public double Resonance = 0.7, Width = 0.8;
        /// <summary>Cents below the pitch at which a note starts.</summary>
        public double Scoop;
    }

    public override double Tail => recipe.Release + 0.1;

    public override void Play(IReadOnlyList<Note> notes, Sound onto, int seed)
    {
        for (var i = 0; i < notes.Count; i++) Play(notes[i], onto, new Random(seed * 7919 + (int)(notes[i].Pitch * 13) + i % 5 * 131));
    }

    void Play(Note note, Sound onto, Random dice)
    {
        const int step = 32;
        var players = recipe.Players;
        var phase = new uint[players];
        var speed = new double[players];
        var sway = new (double Rate, double Phase)[players];
        var left = new float[players];
        var right = new float[players];
        for (var p = 0; p < players; p++)
        {
            var side = players == 1 ? 0 : 2.0 * p / (players - 1) - 1;
            phase[p] = Wave.Phase(dice.NextDouble() * (1 - recipe.Together));
            speed[p] = recipe.Detune * (((p * 2 + 1) % players * 2.0 / players) - 1 + 0.3 * (dice.NextDouble() - 0.5));
            sway[p] = (4.6 + 1.3 * dice.NextDouble(), dice.NextDouble());
            left[p] = (float)Math.Sqrt((1 - side * recipe.Width) / 2);
            right[p] = (float)Math.Sqrt((1 + side * recipe.Width) / 2);
        }

        var cycle = recipe.Wave.For(note.Hertz);
        Sweep l = new(), r = new(), l2 = new(), r2 = new();
        var top = recipe.Soft * Math.Pow(recipe.Strong / recipe.Soft, note.Force) * Math.Pow(2, (note.Pitch - 60) / 36);
        var gain = 0.22 * Math.Pow(note.Force, 1.3) / Math.Sqrt(players);
        int at = Sound.Samples(note.Start), held = Sound.Samples(note.Length), end = held + Sound.Samples(recipe.Release);
        double fall = Math.Pow(10, -3 / (recipe.Release * Sound.Rate)), release = 1;
        float level = 0, next = 0;
        Span<float> x = stackalloc float[step], y = stackalloc float[step];
        for (var start = 0; start < end && at + start < onto.Length; start += step)
        {
            double time = start / (double)Sound.Rate, rise = Tuning.Smooth(time / recipe.Attack);
            double decay = recipe.Decay > 0 ? Math.Pow(0.5, time / recipe.Decay) : 1, scoop = recipe.Scoop * Math.Exp(-time / (recipe.Attack * 0.6));
            var open = top * (recipe.Open + (1 - recipe.Open) * rise * decay);
            l.Tune(open, recipe.Resonance); r.Tune(open, recipe.Resonance); l2.Tune(open * 1.4, 0.6); r2.Tune(open * 1.4, 0.6);
            level = next;
            next = (float)(gain * rise * decay);

            x.Clear();
            y.Clear();
            for (var p = 0; p < players; p++)
            {
                var cents = speed[p] - scoop + recipe.Vibrato * Math.Min(1, time * 2.5) * Math.Sin(2 * Math.PI * (sway[p].Phase + time * sway[p].Rate));
                uint place = phase[p], pace = Wave.Pace(note.Hertz * Math.Pow(2, cents / 1200));
                float toLeft = left[p], toRight = right[p];
                for (var i = 0; i < step; i++, place += pace)
                {
                    var v = Wave.Read(cycle, place);
                    x[i] += v * toLeft;
                    y[i] += v * toRight;
                }
                phase[p] = place;
            }
            for (var i = 0; i < step && at + start + i < onto.Length; i++)
            {
                if (start + i > held) release *= fall;
                var g = (level + (next - level) * i / step) * (float)release * Math.Clamp((end - start - i) / 200f, 0, 1);
                onto.Left[at + start + i] += l2.Low(l.Low(x[i])) * g;
                onto.Right[at + start + i] += r2.Low(r.Low(y[i])) * g;
            }
        }
    }
}
