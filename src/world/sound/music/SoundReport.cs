/*
 * Builds a text report on a rendered score, measuring the sound itself and also reading the score
 * again for notes that clash. Of gathers everything: loudness, peak and octave bands of one sound,
 * then the loudness of each section and the jump at the seams when there is a loop. Clashes does
 * not listen to the sound; it compares the notes that Reading gives for each part.
 */
using System.Text;

namespace Tessin.World;

/// <summary>What ears notice first, in numbers: loudness, balance, seams, clashing notes.</summary>
static class SoundReport
{
    public static string Of(Score score, Sound? intro, Sound? loop)
    {
        // The loop is measured if there is one, else the intro, so at least one of them must be
        // given.
        var sound = loop ?? intro!;
        var text = new StringBuilder($"{score.Name,-13}{score.Title}\n   {sound.Seconds:0.0} s, {Mastering.Loudness(sound):0.0} LUFS, ");
        text.Append($"peak {Tuning.Decibels(Peak(sound)):0.0} dB; octaves from 63 Hz:");
        for (double hertz = 63; hertz < 17000; hertz *= 2) text.Append($" {Band(sound, hertz):0}");
        if (loop != null)
        {
            text.Append("\n   sections:");
            double at = 0;
            foreach (var name in score.Order)
            {
                // Sections are cut by their written length, so the loop must begin where the order
                // does.
                var seconds = score.Sections[name].Bars * score.BarSeconds;
                text.Append($" {name} {Mastering.Loudness(loop.Cut(Sound.Samples(at), Sound.Samples(seconds))):0.0}");
                at += seconds;
            }
            text.Append($"\n   step at the loop's seam {Step(loop, loop):0.0000}" + (intro != null ? $", after the intro {Step(intro, loop):0.0000}" : ""));
        }
        foreach (var clash in Clashes(score, score.Intro).Concat(Clashes(score, score.Order)).Distinct()) text.Append("\n   rubs: " + clash);
        return text.ToString();
    }

    static double Peak(Sound sound) => Math.Max(sound.Left.Max(Math.Abs), sound.Right.Max(Math.Abs));

    /// <summary>The jump between the last sample of one sound and the first of the next.</summary>
    static double Step(Sound before, Sound after) => Math.Max(Math.Abs(before.Left[^1] - after.Left[0]), Math.Abs(before.Right[^1] - after.Right[0]));

    static double Band(Sound sound, double hertz)
    {
        Biquad first = Biquad.BandPass(hertz, 1.414), second = first;
        double power = 0;
        // Both channels are averaged and filtered twice for steeper sides; the 1e-12 below keeps
        // silence at -120 dB instead of minus infinity.
        for (var i = 0; i < sound.Length; i++) power += Math.Pow(second.Next(first.Next((sound.Left[i] + sound.Right[i]) / 2)), 2);
        return 10 * Math.Log10(power / sound.Length + 1e-12);
    }

    /// <summary>Notes of two parts a half-tone (or an octave and a half-tone) apart for longer than passing notes are.</summary>
    static IEnumerable<string> Clashes(Score score, string[] order)
    {
        var reading = new Reading(score, order);
        // A drum's pitch is only a character code, so half-tones between drums and other parts
        // mean nothing.
        var notes = score.Parts.Where(p => p.Instrument != "drums").SelectMany(p => reading.Notes(p).Select(n => (Part: p.Name, Note: n))).ToList();
        for (var i = 0; i < notes.Count; i++)
            for (var j = i + 1; j < notes.Count; j++)
            {
                var (a, b) = (notes[i].Note, notes[j].Note);
                // Negative when the two notes do not overlap, which the test for 0.3 s also rules
                // out.
                double start = Math.Max(a.Start, b.Start), seconds = Math.Min(a.End, b.End) - start;
                // The 0.02 of a bar counts a note played slightly early to the bar it belongs to:
                // 3.99 bars becomes 4.01 and is reported as bar 5.
                if (notes[i].Part != notes[j].Part && seconds > 0.3 && Math.Round(Math.Abs(a.Pitch - b.Pitch)) is 1 or 13)
                    yield return $"bar {(int)(start / score.BarSeconds + 0.02) + 1}, {notes[i].Part} and {notes[j].Part}, {seconds:0.0} s";
            }
    }
}
