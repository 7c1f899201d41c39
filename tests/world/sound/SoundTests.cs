/*
 * Checks sound by its numbers: the length of packed music, the seam of a loop, and the time a
 * voice takes for a line.
 */
using Engine;

namespace Tessin.World.Tests;

public class SoundTests
{
    [Theory]
    [InlineData(100_000)]
    [InlineData(2041 * 40)]
    [InlineData(2041 * 40 + 3)]
    public void Packed_music_keeps_its_length_to_the_sample(int length)
    {
        // Fit may move the length by up to 8 samples; from then on, packing and loading must give
        // back exactly that many.
        int fitted = WaveFile.Fit(length);
        Assert.InRange(fitted, length - 8, length + 8);
        Assert.Equal(fitted, AudioClip.Load(WaveFile.Music(new Sound(fitted)), "music").Frames);
    }

    [Fact]
    public void A_piece_loops_without_a_step()
    {
        const string score = """
            name TEST
            key D
            tempo 180
            part lead flute 0 room 0.3
            part harp harp -3 near e4
            section A
            chords C | G
            lead e5 . g5 . | d5 . . b4
            harp 1 2 3 4
            order A
            """;
        var (_, loop) = Concert.Play(Score.Read(score));
        // The jump from the last sample back to the first may be no greater than the greatest
        // between neighbours within the loop.
        float step = Math.Abs(loop!.Left[0] - loop.Left[^1]), usual = loop.Left.Zip(loop.Left.Skip(1), (a, b) => Math.Abs(a - b)).Max();
        Assert.True(step <= usual, $"a step of {step} where {usual} is the most within");
        // Two chords of four beats at 180 a minute: 8 * 60 / 180, about 2.667 seconds.
        Assert.Equal(2 * 4 * 60 / 180.0, loop.Seconds, 3);
    }

    /// <summary>Text appears at 0.05 seconds a character; her voice must neither run ahead nor trail behind.</summary>
    [Theory]
    [InlineData(1, "店長、おかえりなさい！ たなのせいり、おわってますよ。")]
    [InlineData(12, "……規則です。")]
    public void A_voice_keeps_pace_with_the_text(long heroine, string line)
    {
        var voice = Singers.Heroine(heroine).Voice.Say(line, Mood.Calm);
        // The second line has 7 characters and takes 0.35 seconds to appear, so its voice may last
        // from 0.21 to 1.25.
        Assert.InRange(voice.Seconds, line.Length * 0.05 * 0.6, line.Length * 0.05 + 0.9);
    }
}
