namespace Engine;

/// <summary>One sounding clip within the mixer. Its settings may change from the main thread while it plays.</summary>
sealed class Voice(AudioClip clip, double delay, bool loop)
{
    readonly SampleReader reader = clip.Open();
    readonly float[] block = new float[2048];
    readonly double step = (double)clip.Rate / Mixer.Rate;
    long waiting = (long)Math.Round(delay * Mixer.Rate);
    int at, filled;
    double fraction = 1;
    (float Left, float Right) before, after;
    float leftNow = -1, rightNow;
    bool ended;

    public volatile float Volume = 1, Pan;
    public volatile bool IgnoresPause, Stopping;

    public AudioClip Clip => clip;

    /// <summary>The frame in which it was started.</summary>
    public int Begun { get; } = Time.Frame;

    public bool IsOver { get; private set; }

    /// <summary>Adds this voice to a stretch of left and right samples.</summary>
    public void Mix(Span<float> output)
    {
        var skip = (int)Math.Min(waiting, output.Length / 2);
        waiting -= skip;
        if (Stopping && waiting > 0) IsOver = true;
        if (waiting > 0 || skip * 2 == output.Length) return;
        // Steps in loudness are spread over the stretch, or they would click.
        var volume = Stopping ? 0 : Volume;
        var (left, right) = (volume * Math.Min(1, 1 - Pan), volume * Math.Min(1, 1 + Pan));
        // A loop holds its own last notes from its first sample on; only an intro leads into them.
        if (leftNow < 0) (leftNow, rightNow) = loop && delay == 0 ? (0, 0) : (left, right);
        var frames = output.Length / 2 - skip;
        var (leftStep, rightStep) = ((left - leftNow) / frames, (right - rightNow) / frames);
        for (var i = skip * 2; i < output.Length; i += 2)
        {
            while (fraction >= 1)
            {
                fraction--;
                before = after;
                if (!Next())
                {
                    if (ended)
                    {
                        IsOver = true;
                        return;
                    }
                    ended = true;
                    after = default;
                }
            }
            leftNow += leftStep;
            rightNow += rightStep;
            var f = (float)fraction;
            output[i] += (before.Left + (after.Left - before.Left) * f) * leftNow;
            output[i + 1] += (before.Right + (after.Right - before.Right) * f) * rightNow;
            fraction += step;
        }
        if (Stopping) IsOver = true;
    }

    bool Next()
    {
        if (at >= filled)
        {
            at = 0;
            filled = reader.Read(block);
            if (filled == 0 && loop)
            {
                reader.Rewind();
                filled = reader.Read(block);
            }
            if (filled == 0) return false;
        }
        after = clip.Channels == 1 ? (block[at], block[at]) : (block[at], block[at + 1]);
        at += clip.Channels;
        return true;
    }
}
