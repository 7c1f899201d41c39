/*
 * Checks the components that start music and effects by themselves: players on scene objects,
 * counters, toggles and text fields. The music is registered or bundled as generated waves, so it
 * really plays and the audio manager can be asked about it. Most effects have no clip, and a test
 * counts the log lines about missing ones, often as a difference from a count taken just before
 * the deed.
 */
using Engine;
using BGMKey = Tessin.BGMResourcesManager.BGMKey.Type;

namespace Tessin.Tests;

public class SoundHookTests : ScreenTest
{
    /// <summary>None of the effects is there, and each that is missed is logged.</summary>
    int Effects => CountLogged("not found audio clip");

    static AudioManager Audio => AudioManager.Instance;

    [Fact]
    public void A_screen_keeps_its_own_music_running_and_takes_the_place_of_others()
    {
        Resources.Register("Sounds/BGM/TESSIN_BGM01_loop", () => AudioClip.Load(Wave(5), "title"));
        Bundle("common/bgm/0000", b => b.AddSound("TESSIN_BGM08_loop", Wave(5)));
        // Counts the sources that are playing, whatever they play, so that music started twice
        // would show as 2.
        int Playing() => Audio.GetComponents<AudioSource>().Count(s => s.IsPlaying);

        Canvas.Area().SceneObject.AddComponent<AutoBGMPlayer>();
        Run(0.3f);
        Canvas.Area().SceneObject.AddComponent<AutoBGMPlayer>();
        Frames(2);
        // Both players ask for the same music, yet one source plays: the second finds it running
        // and adds none.
        Assert.Equal((true, 1), (Audio.IsPlayingBGM(BGMKey.TESSIN_BGM01), Playing()));

        // Without canOverride it gives way to the music that is running. The next player has the
        // same key but keeps the default, and takes over.
        var modest = Canvas.Area().SceneObject.AddComponent<AutoExtraBGMPlayer>();
        (modest.key, modest.canOverride) = ("TESSIN_BGM08", false);
        Frames(2);
        Assert.False(Audio.IsPlayingBGM("TESSIN_BGM08"));
        Canvas.Area().SceneObject.AddComponent<AutoExtraBGMPlayer>().key = "TESSIN_BGM08";
        Frames(2);
        Assert.True(Audio.IsPlayingBGM("TESSIN_BGM08"));
    }

    [Fact]
    public void Music_after_an_effect_waits_for_its_end()
    {
        Bundle("common/bgm/0000", b => b.AddSound("TESSIN_BGM08_loop", Wave(5)));
        Bundle("common/se/0200", b => b.AddSound("SE_battle257", Wave(2)));
        Canvas.Area().SceneObject.AddComponent<ExtraBGMPlayer>().PlayAfterSE("SE_battle257", "TESSIN_BGM08");
        // The effect lasts 2 seconds: at 1.8 there is no music yet, and at 1.8 + 0.4 = 2.2 it has
        // begun.
        Run(1.8f);
        Assert.False(Audio.IsPlayingBGM());
        Run(0.4f);
        Assert.True(Audio.IsPlayingBGM("TESSIN_BGM08"));
    }

    [Fact]
    public void Numbers_that_count_together_are_heard_as_one()
    {
        Resources.Register("Sounds/SE/SE_common012", () => AudioClip.Load(Wave(1), "count"));
        int Playing() => Audio.GetComponents<AudioSource>().Count(s => s.IsPlaying);
        // The two share one sound that lasts until the last of them stops: 1 source after both
        // starts, still 1 after the first Stop, 0 after the second.
        CountingSound first = new(), second = new();
        first.Start();
        second.Start();
        Assert.Equal(1, Playing());
        first.Stop();
        Assert.Equal(1, Playing());
        second.Stop();
        Assert.Equal(0, Playing());
    }

    [Fact]
    public void In_a_group_only_the_chosen_toggle_sounds_and_none_that_code_changes()
    {
        var group = Canvas.Put<ToggleGroup>();
        var (first, second) = (Canvas.Chip("1", group), Canvas.Chip("2", group));
        first.IsOn = true;
        // The first toggle may have sounded already, so what follows is measured from here.
        var before = Effects;
        second.IsOn = true;
        // Choosing the second also switches the first off. That change is silent, or the
        // difference would be 2.
        Assert.Equal(1, Effects - before);
        var sound = first.GetComponent<ToggleSE>()!;
        // IsSkip must be set before the change and taken back after it. The difference below stays
        // at 1, as it is still measured from the same count.
        sound.IsSkip = true;
        first.IsOn = true;
        sound.IsSkip = false;
        Assert.Equal(1, Effects - before);
    }

    [Fact]
    public void A_field_sounds_when_it_begins_to_listen_and_an_object_each_time_it_shows()
    {
        var field = Canvas.Field("なまえ");
        Frames(1);
        var before = Effects;
        field.Focus();
        Frames(3);
        Assert.Equal(1, Effects - before);

        var area = Canvas.Area();
        area.SceneObject.AddComponent<AutoExtraSEPlayer>();
        area.SceneObject.AddComponent<AutoSEPlayer>();
        Frames(1);
        area.SceneObject.Active = false;
        area.SceneObject.Active = true;
        Frames(1);
        // Measured from before the focus, so the field's own sound is among the 4 and the two
        // players add 3 over both showings.
        Assert.Equal(4, Effects - before);
    }

    [Fact]
    public void Animations_name_their_sounds()
    {
        var player = Canvas.Area().SceneObject.AddComponent<SEPlayer>();
        player.PlaySEFromAnimation("se_common013");
        // The clip is missing, so one log line shows that the name was understood. An unknown name
        // throws instead.
        Assert.Equal(1, Effects);
        Assert.ThrowsAny<ArgumentException>(() => player.PlaySEFromAnimation("SE_nothing"));
    }
}
