namespace Tessin.World;

/// <summary>Stereo sound at 44.1 kHz.</summary>
sealed class Sound(int length)
{
    public const int Rate = 44100;

    public readonly float[] Left = new float[length], Right = new float[length];

    public int Length => Left.Length;
    public double Seconds => Length / (double)Rate;

    public static Sound Of(double seconds) => new(Samples(seconds));
    public static int Samples(double seconds) => (int)Math.Round(seconds * Rate);

    public void Add(Sound other, int at = 0, double gain = 1)
    {
        var g = (float)gain;
        for (int i = Math.Max(0, -at), end = Math.Min(other.Length, Length - at); i < end; i++)
        {
            Left[at + i] += other.Left[i] * g;
            Right[at + i] += other.Right[i] * g;
        }
    }

    public Sound Scale(double gain)
    {
        var g = (float)gain;
        for (var i = 0; i < Length; i++) { Left[i] *= g; Right[i] *= g; }
        return this;
    }

    /// <summary>Moves the sound to one side; the middle keeps its level.</summary>
    public Sound Pan(double pan)
    {
        float l = (float)Math.Min(1, 1 - pan), r = (float)Math.Min(1, 1 + pan);
        for (var i = 0; i < Length; i++) { Left[i] *= l; Right[i] *= r; }
        return this;
    }

    public Sound Cut(int from, int length)
    {
        var part = new Sound(length);
        part.Add(this, -from);
        return part;
    }

    /// <summary>What rings on past the end goes on at the start, as it does when the sound loops.</summary>
    public Sound Folded(int length)
    {
        var loop = new Sound(length);
        for (var at = 0; at < Length; at += length) loop.Add(this, -at);
        return loop;
    }

    /// <summary>Drops the silence at the end and lets the rest run out softly.</summary>
    public Sound Trimmed(double fade = 0.02, double floor = 0.0004)
    {
        var end = Length;
        while (end > 1 && Math.Abs(Left[end - 1]) < floor && Math.Abs(Right[end - 1]) < floor) end--;
        var sound = Cut(0, Math.Min(Length, end + Samples(fade)));
        var n = Math.Min(sound.Length, Samples(fade) * 2);
        for (var i = 0; i < n; i++)
        {
            var g = 0.5f - 0.5f * MathF.Cos(MathF.PI * i / n);
            sound.Left[sound.Length - 1 - i] *= g;
            sound.Right[sound.Length - 1 - i] *= g;
        }
        return sound;
    }
}
