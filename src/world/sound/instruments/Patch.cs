namespace Tessin.World;

/// <summary>The strokes from which drums and game sounds are painted: tones and hisses that move in time.</summary>
static class Patch
{
    const int step = 16;

    /// <summary>Room for a sound; Trimmed cuts what stays empty.</summary>
    public static Sound Blank => Sound.Of(3.5);

    /// <summary>A tone whose pitch and level follow curves over seconds.</summary>
    public static Sound Tone(this Sound sound, double start, double seconds, Wave wave, Func<double, double> hertz, Func<double, double> level, double pan = 0)
    {
        int at = Sound.Samples(start), n = Math.Min(Sound.Samples(seconds), sound.Length - at);
        float l = (float)Math.Min(1, 1 - pan), r = (float)Math.Min(1, 1 + pan), now = (float)level(0), next = now;
        uint phase = 0, pace = 0;
        var cycle = wave.For(hertz(0));
        for (var i = 0; i < n; i++)
        {
            if (i % step == 0)
            {
                var f = Math.Clamp(hertz(i / (double)Sound.Rate), 5, 18000);
                cycle = wave.For(f);
                pace = Wave.Pace(f);
                now = next;
                next = (float)level((i + step) / (double)Sound.Rate);
            }
            var x = Wave.Read(cycle, phase) * (now + (next - now) * (i % step) / step) * Edge(i, n);
            sound.Left[at + i] += x * l;
            sound.Right[at + i] += x * r;
            phase += pace;
        }
        return sound;
    }

    /// <summary>Noise through a band whose place and level follow curves; width 0 = centre, 1 = left and right differ fully.</summary>
    public static Sound Hiss(this Sound sound, double start, double seconds, Func<double, double> hertz, double q, Func<double, double> level,
        double pan = 0, double width = 0.4, int seed = 5)
    {
        int at = Sound.Samples(start), n = Math.Min(Sound.Samples(seconds), sound.Length - at);
        float l = (float)Math.Min(1, 1 - pan), r = (float)Math.Min(1, 1 + pan), w = (float)width, now = (float)level(0), next = now;
        var dice = new Random(seed);
        Sweep left = new(), right = new(), left2 = new(), right2 = new();
        for (var i = 0; i < n; i++)
        {
            if (i % step == 0)
            {
                var f = hertz(i / (double)Sound.Rate);
                left.Tune(f, q); left2.Tune(f, q);
                right.Tune(f, q); right2.Tune(f, q);
                now = next;
                next = (float)level((i + step) / (double)Sound.Rate);
            }
            float g = (now + (next - now) * (i % step) / step) * Edge(i, n), a = dice.NextSingle() * 2 - 1, b = dice.NextSingle() * 2 - 1;
            sound.Left[at + i] += left2.Band(left.Band(a)) * g * l;
            sound.Right[at + i] += right2.Band(right.Band(a * (1 - w) + b * w)) * g * r;
        }
        return sound;
    }

    public static Sound Ring(this Sound sound, double start, double attack, params Mode[] modes)
    {
        Struck.Ring(sound, start, modes, attack);
        return sound;
    }

    /// <summary>A fall by 60 dB over some seconds, after a short rise.</summary>
    public static Func<double, double> Fall(double gain, double seconds, double rise = 0.001) =>
        t => gain * Math.Pow(10, -3 * t / seconds) * Math.Min(1, t / rise);

    /// <summary>A smooth rise and fall with its top at a part of the length.</summary>
    public static Func<double, double> Hill(double gain, double seconds, double top = 0.5) => t =>
        gain * (t < top * seconds ? Tuning.Smooth(t / (top * seconds)) : Tuning.Smooth((seconds - t) / ((1 - top) * seconds)));

    public static Func<double, double> At(double value) => _ => value;

    /// <summary>A glide from one frequency to another, in equal steps of pitch.</summary>
    public static Func<double, double> Glide(double from, double to, double seconds) => t => from * Math.Pow(to / from, Math.Clamp(t / seconds, 0, 1));

    static float Edge(int i, int n) => Math.Min(1, Math.Min(i / 20f, (n - i) / 60f));
}
