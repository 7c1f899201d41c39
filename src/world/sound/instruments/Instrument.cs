namespace Tessin.World;

/// <summary>A note: seconds, seconds, MIDI number (60 = middle C), strength from 0 to 1.</summary>
readonly record struct Note(double Start, double Length, double Pitch, double Force)
{
    public double End => Start + Length;
    public double Hertz => Tuning.Hertz(Pitch);
}

static class Tuning
{
    public static double Hertz(double pitch) => 440 * Math.Pow(2, (pitch - 69) / 12);
    public static double Gain(double decibels) => Math.Pow(10, decibels / 20);
    public static double Decibels(double gain) => 20 * Math.Log10(Math.Max(gain, 1e-9));
    public static double Smooth(double x) { x = Math.Clamp(x, 0, 1); return x * x * (3 - 2 * x); }
}

abstract class Instrument
{
    /// <summary>How long a note may ring on after its end, in seconds.</summary>
    public virtual double Tail => 4;

    /// <summary>Plays notes, in order of time, onto a sound. Equal notes and seeds give equal sound.</summary>
    public abstract void Play(IReadOnlyList<Note> notes, Sound onto, int seed = 1);
}
