namespace Tessin.World;

/// <summary>A band plays a score and an engineer mixes it into an intro and a loop without a seam.</summary>
static class Concert
{
    /// <summary>Loudness of a part at level 0, before the whole is brought to the score's loudness.</summary>
    const double lead = -24;

    /// <summary>The intro's last moment already is the loop's end, so that the loop takes over without a step.</summary>
    const double handover = 0.06;

    /// <summary>No rumble, a gap for the heroines' voices, some air on top.</summary>
    static readonly Biquad[] polish = [Biquad.HighPass(32), Biquad.Bell(700, -2, 0.7), Biquad.HighShelf(3400, 3.5)];

    /// <summary>Plays a piece. One without an order is a jingle: an intro that rings out, and no loop.</summary>
    public static (Sound? Intro, Sound? Loop) Play(Score score)
    {
        Reading loop = new(score, score.Order), intro = new(score, score.Intro);
        var jingle = score.Order.Length == 0;
        int loopLength = WaveFile.Fit(Sound.Samples(loop.Seconds)), introLength = WaveFile.Fit(Sound.Samples(intro.Seconds + (jingle ? 3 : 0)));
        Sound dry = new(loopLength), dryIntro = new(introLength), wet = new(loopLength), wetIntro = new(introLength);

        // Players practise at the same time, but are mixed in their order: equal scores give equal files.
        var played = score.Parts.AsParallel().AsOrdered().WithMergeOptions(ParallelMergeOptions.NotBuffered)
            .Select(part => (Part: part, Loop: Record(part, loop, loopLength), Intro: Record(part, intro, introLength)));
        foreach (var (part, sound, opening) in played)
        {
            if ((sound ?? opening) is not { } known) continue;
            var gain = Tuning.Gain(lead + part.Level - Mastering.Loudness(known));

            // What rings on past the loop's end goes on at its start.
            for (var turn = 0; sound != null && turn * loopLength < sound.Length; turn++)
            {
                dry.Add(sound, -turn * loopLength, gain);
                wet.Add(sound, -turn * loopLength, gain * part.Room);
            }
            if (opening == null) continue;
            dryIntro.Add(opening, 0, gain);
            wetIntro.Add(opening, 0, gain * part.Room);
        }

        var room = new Reverb(score.Reverb);
        dryIntro.Add(room.Answer(wetIntro));
        if (jingle) return (Finish(dryIntro, 0, introLength, score).Trimmed(0.3), null);
        dry.Add(room.Answer(wet, loops: true));

        // Intro, then the loop twice and a bit: what is kept of the loop is its second turn.
        var join = Math.Min(introLength, Sound.Samples(handover));
        for (var i = 0; i < join; i++)
        {
            float t = (i + 1f) / join, old = MathF.Cos(t * MathF.PI / 2), fresh = MathF.Sin(t * MathF.PI / 2);
            int a = introLength - join + i, b = loopLength - join + i;
            dryIntro.Left[a] = dryIntro.Left[a] * old + dry.Left[b] * fresh;
            dryIntro.Right[a] = dryIntro.Right[a] * old + dry.Right[b] * fresh;
        }
        var whole = new Sound(introLength + 2 * loopLength + Sound.Samples(0.5));
        whole.Add(dryIntro);
        for (var turn = 0; turn < 3; turn++) whole.Add(dry, introLength + turn * loopLength);
        Finish(whole, introLength + loopLength, loopLength, score);
        return (introLength > 0 ? whole.Cut(0, introLength) : null, whole.Cut(introLength + loopLength, loopLength));
    }

    static Sound? Record(Score.Part part, Reading reading, int length)
    {
        var notes = reading.Notes(part);
        if (notes.Count == 0) return null;
        var instrument = Orchestra.Get(part.Instrument);
        var sound = new Sound(length + Sound.Samples(instrument.Tail));
        instrument.Play([.. notes.Select(n => n with { Start = Math.Max(0, n.Start) })], sound, part.Name.Length);
        Biquad.Run(sound, Biquad.HighPass(part.High));
        return sound.Pan(part.Pan);
    }

    /// <summary>Brings a mix to the score's loudness, judged by one stretch of it.</summary>
    static Sound Finish(Sound mix, int from, int length, Score score)
    {
        foreach (var filter in polish) Biquad.Run(mix, filter);
        return Mastering.Limit(mix.Scale(Tuning.Gain(score.Loudness - Mastering.Loudness(mix.Cut(from, length)))));
    }
}
