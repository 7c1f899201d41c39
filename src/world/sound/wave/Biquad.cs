/*
 * Filters audio sample by sample with two small structs that carry their own history. Biquad's
 * factories work out coefficients through Make and Raw; Next then advances one sample, and Run
 * filters a stereo Sound in place. Sweep needs Tune before its first sample and may be tuned again
 * between samples, since Tune leaves the history alone. A copy of either struct goes its own way,
 * so each channel needs its own.
 */
namespace Tessin.World;

/// <summary>Second-order filter for fixed settings: the equaliser of parts and masters.</summary>
struct Biquad
{
    double b0, b1, b2, a1, a2, x1, x2, y1, y2;

    public float Next(float x)
    {
        // The tiny constant keeps the fed-back values from fading into denormal numbers, which
        // many processors handle slowly.
        var y = b0 * x + b1 * x1 + b2 * x2 - a1 * y1 - a2 * y2 + 1e-20;
        x2 = x1; x1 = x; y2 = y1; y1 = y;
        return (float)y;
    }

    public static Biquad HighPass(double hertz, double q = 0.707) => Make(hertz, q, (c, a) => ((1 + c) / 2, -1 - c, (1 + c) / 2, 1 + a, -2 * c, 1 - a));
    public static Biquad LowPass(double hertz, double q = 0.707) => Make(hertz, q, (c, a) => ((1 - c) / 2, 1 - c, (1 - c) / 2, 1 + a, -2 * c, 1 - a));
    public static Biquad BandPass(double hertz, double q) => Make(hertz, q, (c, a) => (a, 0, -a, 1 + a, -2 * c, 1 - a));

    public static Biquad Bell(double hertz, double decibels, double q = 1)
    {
        // The square root of the wanted gain: one g in the numerator and one in the denominator
        // make g * g at the centre, so 6 dB gives g = 1.41 and a gain near 2.
        var g = Math.Pow(10, decibels / 40);
        return Make(hertz, q, (c, a) => (1 + a * g, -2 * c, 1 - a * g, 1 + a / g, -2 * c, 1 - a / g));
    }

    public static Biquad HighShelf(double hertz, double decibels)
    {
        double g = Math.Pow(10, decibels / 40), r = 2 * Math.Sqrt(g);
        return Make(hertz, 0.707, (c, a) => (
            g * (g + 1 + (g - 1) * c + r * a), -2 * g * (g - 1 + (g + 1) * c), g * (g + 1 + (g - 1) * c - r * a),
            g + 1 - (g - 1) * c + r * a, 2 * (g - 1 - (g + 1) * c), g + 1 - (g - 1) * c - r * a));
    }

    public static Biquad Raw(double b0, double b1, double b2, double a1, double a2) => new() { b0 = b0, b1 = b1, b2 = b2, a1 = a1, a2 = a2 };

    static Biquad Make(double hertz, double q, Func<double, double, (double, double, double, double, double, double)> recipe)
    {
        // Capped at 19845 Hz, below half the sample rate, beyond which the formulas no longer
        // hold.
        var w = 2 * Math.PI * Math.Min(hertz, Sound.Rate * 0.45) / Sound.Rate;
        var (b0, b1, b2, a0, a1, a2) = recipe(Math.Cos(w), Math.Sin(w) / (2 * q));
        return Raw(b0 / a0, b1 / a0, b2 / a0, a1 / a0, a2 / a0);
    }

    public static void Run(Sound sound, Biquad filter)
    {
        var (l, r) = (filter, filter);
        for (var i = 0; i < sound.Length; i++) { sound.Left[i] = l.Next(sound.Left[i]); sound.Right[i] = r.Next(sound.Right[i]); }
    }
}

/// <summary>Second-order filter whose frequency may move while it sounds.</summary>
struct Sweep
{
    float g, k, a1, s1, s2;

    public void Tune(double hertz, double q = 0.707)
    {
        g = (float)Math.Tan(Math.PI * Math.Clamp(hertz, 20, Sound.Rate * 0.42) / Sound.Rate);
        k = (float)(1 / q);
        a1 = 1 / (1 + g * (g + k));
    }

    (float Low, float Band) Step(float x)
    {
        float band = a1 * (s1 + g * (x - s2)), low = s2 + g * band;
        s1 = 2 * band - s1 + 1e-20f;
        s2 = 2 * low - s2;
        return (low, band);
    }

    public float Low(float x) => Step(x).Low;
    /// <summary>
    /// Times k, the centre frequency passes at gain 1 whatever q is.
    /// </summary>
    public float Band(float x) => Step(x).Band * k;
}
