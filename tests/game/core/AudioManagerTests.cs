/*
 * Checks music, voices and effects by stepping the game loop in simulated time and looking at
 * which audio sources play. The constructor registers silent clips of known length, so the time
 * passed tells which of them must have ended. All tests go through the one AudioManager instance,
 * which the base constructor has brought up before the clips are registered.
 */
using Engine;
using BGMKey = Tessin.BGMResourcesManager.BGMKey;
using VoiceSetting = Tessin.AudioManager.VoiceSetting;

namespace Tessin.Tests;

public class AudioManagerTests : CoreTest
{
    static AudioManager Audio => AudioManager.Instance;

    /// <summary>
    /// Reads the sources anew at each use, so a count holds only for that moment. A paused voice
    /// still counts as playing here.
    /// </summary>
    List<AudioSource> Sounding => [.. Audio.GetComponents<AudioSource>().Where(s => s.IsPlaying)];

    public AudioManagerTests()
    {
        Resources.Register("Sounds/BGM/TESSIN_BGM01_loop", () => AudioClip.Load(Wave(5), "title"));
        Resources.Register("Sounds/SE/SE_common001", () => AudioClip.Load(Wave(1), "tap"));
        Bundle("common/bgm/0000", b =>
        {
            b.AddSound("TESSIN_BGM07_intro", Wave(0.5));
            b.AddSound("TESSIN_BGM07_loop", Wave(1));
            b.AddSound("TESSIN_BGM08_loop", Wave(1));
        });
        Bundle("common/se/0200", b => b.AddSound("SE_battle257", Wave(1)));
        Bundle("personal/character_voices/0000000003/0000", b => b.AddSound("H0096", Wave(2)));
        Bundle("personal/story_voices/story/01/story_01_005", b => b.AddSound("line", Wave(2)));
        Audio.SetVolumeBGM(0.8f);
    }

    [Fact]
    public void A_new_music_starts_at_full_volume_while_the_old_one_fades_out()
    {
        Audio.PlayBGM(BGMKey.Type.TESSIN_BGM01);
        Run(0.2f);
        var first = Sounding.Single();
        Audio.PlayExtraBGM("TESSIN_BGM08");
        Assert.Equal((false, true), (Audio.IsPlayingBGM(BGMKey.Type.TESSIN_BGM01), Audio.IsPlayingBGM("TESSIN_BGM08")));
        Run(0.5f);
        var second = Sounding.Single(s => s != first);
        Assert.Equal(0.8f, second.Volume);
        // Half of the one-second fade has passed, so 0.8 has come down to about 0.4.
        Assert.InRange(first.Volume, 0.3f, 0.5f);

        // A third one within that second: the first is silent at once, not left as it is.
        Audio.PlayBGM(BGMKey.Type.TESSIN_BGM01);
        Run(0.5f);
        Assert.Equal(2, Sounding.Count);
        // The third music has taken over the first source, whose clip is the title again. 1.2
        // seconds after the switch only that source is left.
        Assert.Equal("title", first.Clip!.Name);
        Run(0.7f);
        Assert.Equal([first], Sounding);

        Audio.StopBGM();
        Assert.Equal((false, 0), (Audio.IsPlayingBGM(), Sounding.Count));
    }

    [Fact]
    public void An_intro_leads_into_its_loop()
    {
        Audio.PlayExtraBGM("TESSIN_BGM07");
        // Thirty steps of 0.05 make 1.5 seconds: the intro's 0.5 and the loop's 1. Asking before
        // each step would show a gap between the two.
        for (var i = 0; i < 30; i++, Run(0.05f)) Assert.True(Audio.IsPlayingBGM("TESSIN_BGM07"));
        Assert.True(Sounding.Single().Loop);
        Audio.PlayExtraBGM("TESSIN_BGM99");
        Run(1.1f);
        Assert.False(Audio.IsPlayingBGM());
    }

    [Fact]
    public void A_speakers_new_line_cuts_off_her_old_one_and_pausing_holds_it()
    {
        Say(-1);
        Say(-1);
        // This is -1 seen as an unsigned 32-bit number, so the two speakers stay apart only if the
        // whole long is compared.
        Say(4294967295);
        Assert.Equal(2, Sounding.Count);
        Audio.Pause();
        Run(3);
        Assert.Equal((true, true), (Audio.IsPlayingVoice(-1), Audio.IsPlayingVoice(4294967295)));
        Audio.PlayExtraVoiceAtIgnorePause(new VoiceSetting(CharacterModelLoadProfiles.Category.Character, 3, "line", 1, "Story_01_005"));
        Run(2.2f);
        // The voice that ignores the pause has ended after its 2 seconds; the two left are the
        // held ones.
        Assert.Equal(2, Sounding.Count);
        Audio.UnPause();
        Run(2.2f);
        Assert.Empty(Sounding);
        Assert.False(Audio.IsPlayingVoice(7));

        static void Say(long speaker) => Audio.PlayExtraVoice(new(CharacterModelLoadProfiles.Category.Character, 3, "H0096", speaker));
    }

    [Fact]
    public void Leaving_a_scene_ends_the_voices_but_not_the_music()
    {
        Audio.PlayBGM(BGMKey.Type.TESSIN_BGM01);
        Audio.PlayExtraVoice(new(CharacterModelLoadProfiles.Category.Character, 3, "H0096", 1));
        Engine.Scenes.Load("Home");
        Assert.Equal((true, false), (Audio.IsPlayingBGM(), Audio.IsPlayingVoice(1)));
    }

    [Fact]
    public void Effects_loop_until_they_are_stopped_by_their_number()
    {
        // Names are case-sensitive here, and one that is not found has length 0.
        Assert.Equal((1, 1, 0), (Audio.GetSELength(SEKey.SE_common001), Audio.GetExtraSELength("SE_battle257"), Audio.GetExtraSELength("se_battle257")));
        var loop = Audio.PlayExtraSELoop("SE_battle257");
        Run(3);
        Assert.Single(Sounding);
        Audio.StopSELoop(loop);
        Assert.Empty(Sounding);
        Assert.Equal(-1, Audio.PlayExtraSELoop("SE_abc"));
    }
}
