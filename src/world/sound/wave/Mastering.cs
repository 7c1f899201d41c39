namespace Tessin.World;

/// <summary>Loudness as people hear it, and the last step before a file.</summary>
static class Mastering
{
    /// <summary>
    /// Loudness in LUFS (ITU-R BS.1770): weighted like the ear, pauses left out.
    /// With a window of seconds: the loudest moment of that length.
    /// </summary>
    public static double Loudness(Sound sound, double window = 0)
    {
        var (shelf, cut) = Weights();
        Biquad sl = shelf, sr = shelf, cl = cut, cr = cut;
        var hop = Sound.Samples(0.1);
        var power = new double[sound.Length / hop + 1];
        for (var i = 0; i < sound.Length; i++)
        {
            double l = cl.Next(sl.Next(sound.Left[i])), r = cr.Next(sr.Next(sound.Right[i]));
            power[i / hop] += (l * l + r * r) / hop;
        }
        var span = Math.Min(power.Length, (int)Math.Round((window > 0 ? window : 0.4) / 0.1));
        var blocks = new List<double>();
        for (var i = 0; i + span <= power.Length; i++) blocks.Add(power.AsSpan(i, span).ToArray().Sum() / span);
        if (window > 0) return Lufs(blocks.Max());
        var loud = blocks.Where(b => Lufs(b) > -70).ToList();
        if (loud.Count == 0) return -70;
        var gate = Lufs(loud.Average()) - 10;
        return Lufs(loud.Where(b => Lufs(b) > gate).Average());

        static double Lufs(double power) => -0.691 + 10 * Math.Log10(power + 1e-12);
    }

    /// <summary>The two filters of the standard, worked out for this sample rate.</summary>
    static (Biquad Shelf, Biquad Cut) Weights()
    {
        double k = Math.Tan(Math.PI * 1681.974450955533 / Sound.Rate), q = 0.7071752369554196, a = 1 + k / q + k * k;
        double high = Math.Pow(10, 3.999843853973347 / 20), band = Math.Pow(high, 0.4996667741545416) * k / q;
        var shelf = Biquad.Raw((high + band + k * k) / a, 2 * (k * k - high) / a, (high - band + k * k) / a, 2 * (k * k - 1) / a, (1 - k / q + k * k) / a);

        k = Math.Tan(Math.PI * 38.13547087602444 / Sound.Rate);
        q = 0.5003270373238773;
        a = 1 + k / q + k * k;
        return (shelf, Biquad.Raw(1, -2, 1, 2 * (k * k - 1) / a, (1 - k / q + k * k) / a));
    }

    /// <summary>Holds peaks under a ceiling: looks 5 ms ahead, so the gain has moved before the peak comes.</summary>
    public static Sound Limit(Sound sound, double ceiling = -1.5)
    {
        int ahead = 220, n = sound.Length;
        float top = (float)Tuning.Gain(ceiling), back = (float)(1 - Math.Exp(-1 / (0.15 * Sound.Rate)));
        var need = new float[n + ahead];
        Array.Fill(need, 1f);
        for (var i = 0; i < n; i++)
        {
            var peak = Math.Max(Math.Abs(sound.Left[i]), Math.Abs(sound.Right[i]));
            if (peak > top) need[i] = top / peak;
        }

        // Least gain among the coming samples, slow to return, then smoothed over the same span.
        var coming = new int[ahead + 2];
        int first = 0, last = 0;
        float held = 1;
        double sum = ahead;
        var recent = new float[ahead];
        Array.Fill(recent, 1f);
        for (var i = -ahead; i < n; i++)
        {
            var fresh = i + ahead;
            while (last > first && need[coming[(last - 1) % coming.Length]] >= need[fresh]) last--;
            coming[last++ % coming.Length] = fresh;
            while (coming[first % coming.Length] < i) first++;
            held = Math.Min(need[coming[first % coming.Length]], held + (1 - held) * back);
            var slot = (i + ahead) % ahead;
            sum += held - recent[slot];
            recent[slot] = held;
            if (i < 0) continue;
            var g = (float)(sum / ahead);
            sound.Left[i] *= g;
            sound.Right[i] *= g;
        }
        return sound;
    }
}
