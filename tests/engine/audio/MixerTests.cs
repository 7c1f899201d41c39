/*
 * Checks the mixer sample by sample with clips whose samples count upwards. Ramp builds such a
 * clip as a WAV file in memory, sources play it, and Left renders some frames and gives the left
 * side as whole numbers, so that expected output reads as 0, 1, 2 and so on. Rendering moves the
 * mixer on, so successive calls of Left continue where the last one ended.
 */
using System.Text;

namespace Engine.Tests;

public class MixerTests : EngineTest
{
    /// <summary>A mono WAV whose samples count upwards.</summary>
    static AudioClip Ramp(int samples, int rate = Mixer.Rate)
    {
        var file = new MemoryStream();
        var writer = new BinaryWriter(file, Encoding.ASCII);
        writer.Write("RIFF"u8);
        writer.Write(36 + samples * 2);
        writer.Write("WAVEfmt "u8);
        writer.Write(16);
        writer.Write((short)1);
        writer.Write((short)1);
        writer.Write(rate);
        writer.Write(rate * 2);
        writer.Write((short)2);
        writer.Write((short)16);
        writer.Write("data"u8);
        writer.Write(samples * 2);
        // Sample i is (i + 1) * 8, or i + 1 after Left's scaling, since 8 / 32768 * 4096 = 1. 4095
        // samples end at 32760, just within a short.
        for (var i = 0; i < samples; i++) writer.Write((short)((i + 1) * 8));
        return AudioClip.Load(file.ToArray(), "ramp");
    }

    readonly AudioSource source = Make<AudioSource>("source");

    static int[] Left(int frames)
    {
        var output = new float[frames * 2];
        Mixer.Render(output);
        // The output alternates left and right, so the even places are the left side.
        return [.. output.Where((_, i) => i % 2 == 0).Select(s => (int)MathF.Round(s * 4096))];
    }

    [Fact]
    public void A_delayed_start_is_exact_to_the_sample_and_follows_an_intro_without_a_gap()
    {
        var loop = Make<AudioSource>("loop");
        (source.Clip, loop.Clip, loop.Loop) = (Ramp(10), Ramp(4), true);
        source.Play();
        // The delay is the intro's length in seconds. A source that still waits counts as playing.
        loop.Play(source.Clip.Length);
        Assert.True(loop.IsPlaying);
        Assert.Equal([0, 1, 2, 3, 4, 5, 6, 7, 8, 9], Left(10));
        // Samples sound one step late throughout, so the loop's first follows the intro's last.
        Assert.Equal([10, 1, 2, 3, 4, 1, 2, 3], Left(8));
        Assert.False(source.IsPlaying);
        loop.Stop();
        Assert.False(loop.IsPlaying);
    }

    [Fact]
    public void Pausing_holds_all_but_those_that_ignore_it()
    {
        var free = Make<AudioSource>("free");
        free.IgnoresPause = true;
        (source.Clip, free.Clip) = (Ramp(100), Ramp(100));
        source.Play();
        free.Play();
        Mixer.Paused = true;
        Assert.Equal([0, 1, 2], Left(3));
        Mixer.Paused = false;
        // The free source goes on with 3, 4, 5 while the held one begins with 0, 1, 2; together
        // that is 3, 5, 7.
        Assert.Equal([3, 5, 7], Left(3));
    }

    [Fact]
    public void Pan_and_volume_reach_the_right_side()
    {
        source.Clip = Ramp(50);
        (source.Pan, source.Volume) = (1, 0.5f);
        source.Play();
        var output = new float[40];
        Mixer.Render(output);
        Assert.All(output.Where((_, i) => i % 2 == 0), s => Assert.Equal(0, s));
        // Place 39 is the right side of frame 19, which carries the 19th sample. A volume of 0.5
        // arrives as a quarter, its square.
        Assert.Equal(19 * 8 / 32768f / 4, output[39], 5);
    }

    [Fact]
    public void Equal_shots_of_one_frame_sound_as_one()
    {
        var clip = Ramp(10);
        source.PlayOneShot(clip);
        source.PlayOneShot(clip);
        // Two sounds added up would give 0, 2, 4, 6.
        Assert.Equal([0, 1, 2, 3], Left(4));
    }

    [Fact]
    public void What_is_too_loud_together_is_turned_down_and_not_cut_off()
    {
        // Two calls of Ramp make two different clips, so these shots aren't merged, and their sum
        // would reach about twice full scale.
        source.PlayOneShot(Ramp(4095));
        source.PlayOneShot(Ramp(4095));
        var loud = Left(4096);
        Assert.InRange(loud.Max(), 4000, 4096);
        // Cut off, both places would hold the same highest value, because the plain sum passes
        // 4096 long before frame 3000.
        Assert.True(loud[3000] < loud[3063], "the wave is flat at its top");
        // Rendering Mixer.Rate frames lets the loudness recover; the quiet clip after it must come
        // out unchanged.
        Left(Mixer.Rate);
        source.PlayOneShot(Ramp(10));
        Assert.Equal([0, 1, 2, 3], Left(4));
    }

    [Fact]
    public void Half_the_rate_takes_twice_as_long_and_the_frames_drive_it_without_a_device()
    {
        source.Clip = Ramp(Mixer.Rate / 2, Mixer.Rate / 2);
        Assert.Equal(1, source.Clip.Length);
        source.Play();
        Steps(9);
        Assert.True(source.IsPlaying);
        Steps(2);
        Assert.False(source.IsPlaying);
    }

    [Theory]
    [InlineData("RIFF....WAVEnonsense"), InlineData("OggSnonsense"), InlineData("")]
    public void A_damaged_file_is_an_error_that_names_it(string text) =>
        Assert.Contains("broken", Assert.Throws<InvalidDataException>(() => AudioClip.Load(Encoding.ASCII.GetBytes(text), "broken")).Message);
}
