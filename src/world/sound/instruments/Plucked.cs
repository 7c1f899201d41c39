namespace Tessin.World;

/// <summary>
/// Plucked strings: a burst runs around a loop as long as one cycle and loses brightness at every turn.
/// </summary>
/// <param name="seconds">time middle C takes to fall by 60 dB</param>
/// <param name="softness">0 = steel, 0.5 = nylon, more = muted</param>
/// <param name="place">where the string is plucked, as a part of its length</param>
/// <param name="damp">seconds to fall silent once the note ends</param>
sealed class Plucked(double seconds, double softness, double place, double damp) : Instrument
{
    public override double Tail => 3;

    public override void Play(IReadOnlyList<Note> notes, Sound onto, int seed)
    {
        // No two strokes in a row are the same.
        for (var i = 0; i < notes.Count; i++) Pluck(notes[i], onto, new Random(seed * 7919 + (int)notes[i].Pitch + i % 5 * 131));
    }

    void Pluck(Note note, Sound onto, Random dice)
    {
        double hertz = note.Hertz, period = Sound.Rate / hertz, w = 2 * Math.PI / period;

        // The loop's low-pass: out = (1 - b) in + b last. High strings lose more per second, so they get less per turn.
        var b = Math.Clamp(softness * Math.Pow(2, (60 - note.Pitch) / 30), 0.02, 0.72);
        var delay = Math.Atan2(b * Math.Sin(w), 1 - b * Math.Cos(w)) / w;
        var magnitude = (1 - b) / Math.Sqrt(1 - 2 * b * Math.Cos(w) + b * b);
        var life = seconds * Math.Pow(2, (60 - note.Pitch) / 20);
        var keep = Math.Min(0.99999, Math.Pow(10, -3 * period / (life * Sound.Rate)) / magnitude);

        var length = period - delay;
        var size = (int)(length - 0.3);
        double rest = length - size, tune = (1 - rest) / (1 + rest);

        // The finger: a soft pulse with some noise, combed by the place it plucks.
        var line = new double[size];
        double bright = (0.25 + 0.6 * note.Force) * (1 - softness), held = 0, held2 = 0, mean = 0;
        for (var i = 0; i < size * 2; i++)
        {
            var raw = (dice.NextDouble() * 2 - 1) * 0.55 + (i % size < size * place ? 1 / place : -1 / (1 - place)) * 0.12;
            held += (raw - held) * bright;
            held2 += (held - held2) * bright;
            line[i % size] = held2;
        }
        var shift = Math.Max(1, (int)(size * place));
        var burst = new double[size];
        for (var i = 0; i < size; i++) { burst[i] = line[i] - line[(i + size - shift) % size] * 0.9; mean += burst[i] / size; }
        double power = 0;
        for (var i = 0; i < size; i++) { line[i] = burst[i] - mean; power += line[i] * line[i]; }
        var gain = note.Force * 0.25 / Math.Sqrt(power / size + 1e-9);

        int at = Sound.Samples(note.Start), hold = Sound.Samples(note.Length), read = 0;
        double low = 0, all = 0, last = 0, level = 1, choke = Math.Pow(10, -3 / (damp * Sound.Rate)), loudest = 1;
        for (var i = 0; at + i < onto.Length; i++)
        {
            var x = line[read];
            low = (1 - b) * x * keep + b * low;
            all = tune * low + last - tune * all;
            last = low;
            line[read] = all + 1e-20;
            if (++read == size) read = 0;
            if (i > hold) level *= choke;
            loudest = Math.Max(loudest * 0.9995, Math.Abs(x * gain * level));
            if (loudest < 2e-5) break;
            if (at + i < 0) continue;
            var y = (float)(x * gain * level * Math.Min(1, i / 24.0));
            onto.Left[at + i] += y;
            onto.Right[at + i] += y;
        }
    }
}
