/*
 * Plays music, effects and voices through audio sources that the manager adds to its scene object.
 * The clips come from the resource managers, and a missing one is null and leaves the request
 * silent. Music alternates between two sources so that one can fade out while the other starts,
 * with a third for intros. Single effects share a source, each looping effect gets its own, and
 * each speaker's source is created on demand and found again by instance id. Awake must run before
 * anything is played: it creates the fixed sources and fetches the options that hold the volumes.
 */
using System.Collections;
using System.Diagnostics.CodeAnalysis;
using System.Text.RegularExpressions;
using Engine;
using BGMKey = Tessin.BGMResourcesManager.BGMKey;
using FileType = Tessin.BGMResourcesManager.FileType;

namespace Tessin;

public enum AudioSourceType { BGM, SE, Voice, Unknown }

/// <summary>All that is heard: one music at a time, effects on top of each other, and one voice for each speaker.</summary>
public sealed partial class AudioManager : ApplicationVeskaBehaviour<AudioManager>
{
    /// <summary>One voice line. Names like "H0094" are a heroine's or monster's own, others belong to a story.</summary>
    public sealed class VoiceSetting
    {
        public VoiceSetting(CharacterModelLoadProfiles.Category category, long modelId, string file, long instanceId, float panStereo = 0)
        {
            Category = category;
            ModelId = modelId;
            File = file;
            InstanceId = instanceId;
            PanStereo = panStereo;
        }

        /// <summary>
        /// The type of the fifth argument picks the constructor: a number is the pan, a string the
        /// story asset. A story line made here keeps pan 0.
        /// </summary>
        public VoiceSetting(CharacterModelLoadProfiles.Category category, long modelId, string file, long instanceId, string? storyVoiceAssetName)
            : this(category, modelId, file, instanceId) => StoryVoiceAssetName = storyVoiceAssetName;

        public CharacterModelLoadProfiles.Category Category { get; }
        public long ModelId { get; }
        public string File { get; }

        /// <summary>Who speaks: a new line of hers cuts off the old one.</summary>
        public long InstanceId { get; }
        public string? StoryVoiceAssetName { get; }
        public float PanStereo { get; }
    }

    public sealed record CardVoiceSetting(long CardId, string File, long InstanceId);

    /// <summary>What a heroine's voice can say, for whoever asks for it by name.</summary>
    public static class VoiceKey
    {
        public enum Type
        {
            Attack001, Damage001, Win001, BattleStart001, Greeting001, Joy001, Joy002, Shame001,
            Shame002, Anger001, Anger002, Sad001, Sad002, Ecstasy001, Ecstasy002, Attack002,
        }

        public static Type GetType(string name) => Enum<Type>.Parse(name, true);
    }

    /// <summary>Silent voices are put away beyond so many speakers.</summary>
    const int voiceSources = 10;

    /// <summary>
    /// Music always starts on currentBgmSource, which is one of bgmSource1 and bgmSource2; the
    /// other is idle or fading out.
    /// </summary>
    AudioSource currentBgmSource = null!, bgmSource1 = null!, bgmSource2 = null!, bgmIntroSource = null!, seSource = null!, ignorePauseVoiceSource = null!;
    /// <summary>
    /// Keyed by the source's own InstanceId, the number that PlayLoop hands out.
    /// </summary>
    readonly Dictionary<int, AudioSource> loopSEAudioSourceBuffer = [];
    /// <summary>
    /// Keyed by the speaker's padded id from KeyOf, so one speaker never has two sources.
    /// </summary>
    readonly Dictionary<string, AudioSource> voiceAudioSourceBuffer = [];
    FrameTask? fade;
    /// <summary>
    /// Finishes the running fade at once. It is an empty action while no fade runs, so it can be
    /// called without a check.
    /// </summary>
    Action endFade = () => { };
    /// <summary>
    /// Can outlive its music, since StopBGM leaves it alone when nothing plays; it counts only
    /// together with IsPlayingBGM().
    /// </summary>
    string? currentBGMKey;
    UserOption userOption = null!;

    protected override void Awake()
    {
        userOption = ApplicationComponentManager.Get<UserOptions>().Get();
        bgmSource1 = Source(true);
        bgmSource2 = Source(true);
        bgmIntroSource = Source(true);
        seSource = Source(true);
        ignorePauseVoiceSource = Source(true);
        currentBgmSource = bgmSource1;
    }

    /// <summary>
    /// With ignoresPause false, Mixer.Paused halts the source. That is the case for looping effects
    /// and speakers' voices, while the five sources made in Awake play on.
    /// </summary>
    AudioSource Source(bool ignoresPause)
    {
        var source = SceneObject.AddComponent<AudioSource>();
        source.IgnoresPause = ignoresPause;
        return source;
    }

    static void Play(AudioSource source, AudioClip clip, float volume, bool loop = false, double delay = 0)
    {
        // Silence disables a music source when it stops it, so it has to be enabled again before
        // it is reused.
        source.Enabled = true;
        source.Clip = clip;
        source.Volume = volume;
        source.Loop = loop;
        source.Play(delay);
    }

    // Music

    public void PlayBGM(BGMKey.Type key, bool withFade = true)
    {
        PlayMusic(null, BGMResourcesManager.Instance.LoadDefault(key, FileType.Loop), withFade);
        // Set after PlayMusic, because the StopBGM in there clears the key of the music it ends.
        currentBGMKey = KeyOf(key);
    }

    /// <summary>A downloaded music, by its file's name.</summary>
    public void PlayExtraBGM(string path, bool withFade = true)
    {
        var music = BGMResourcesManager.Instance;
        PlayMusic(music.LoadExtra(path, FileType.Intro), music.LoadExtra(path, FileType.Loop), withFade);
        currentBGMKey = path;
    }

    /// <summary>
    /// The prefix keeps built-in music apart from downloaded music, whose key is the bare file
    /// name.
    /// </summary>
    static string KeyOf(BGMKey.Type key) => $"Default_{key}";

    void PlayMusic(AudioClip? intro, AudioClip? main, bool withFade)
    {
        // Comes before the null check, so the old music ends even when the new clip is missing.
        // With a fade it also swaps currentBgmSource, so the Play calls below must follow it.
        StopBGM(withFade);
        if (main == null)
        {
            Log.Info("audio clip not found.");
            return;
        }
        if (intro != null) Play(bgmIntroSource, intro, userOption.VolumeBGM);
        // The loop is started now but delayed by the intro's length: after an intro of 4.5 seconds
        // it sets in at 4.5, without one at 0.
        Play(currentBgmSource, main, userOption.VolumeBGM, true, intro?.Length ?? 0);
    }

    /// <summary>The old music can fade out while the next one starts on the other source.</summary>
    public void StopBGM(bool withFade = false)
    {
        // The intro has no fade; it is cut off even when withFade is true.
        bgmIntroSource.Stop();
        if (!currentBgmSource.IsPlaying)
        {
            Log.Info("currmnt bgm source is not playing");
            return;
        }
        if (withFade)
        {
            // Frees the other source before it becomes the current one. If A still fades on source
            // 1 while B plays on source 2, a request for C silences A at once, lets B fade and
            // starts C on source 1.
            endFade();
            fade = StartTask(FadeOut(currentBgmSource));
            currentBgmSource = currentBgmSource == bgmSource1 ? bgmSource2 : bgmSource1;
        }
        else Silence(currentBgmSource);
        currentBGMKey = null;
    }

    IEnumerator FadeOut(AudioSource source, float fadeOutSeconds = 1)
    {
        // The starting volume is kept twice: left counts down, origin sets the pace and is
        // restored at the end.
        var (origin, left) = (source.Volume, source.Volume);
        // Also for a fade that the next one cuts short.
        endFade = () =>
        {
            // Resets itself first, so that a second call does nothing to a source that may already
            // play new music.
            endFade = () => { };
            fade?.Stop();
            Silence(source);
            source.Volume = origin;
        };
        while (left > 0)
        {
            // The step is a share of the starting volume, so a fade takes fadeOutSeconds from any
            // volume. From 0.8 with frames of 0.1 seconds it drops 0.08 a frame and ends after
            // about ten.
            left -= origin * (Time.Delta / fadeOutSeconds);
            source.Volume = left;
            yield return Wait.NextFrame;
        }
        endFade();
    }

    static void Silence(AudioSource source)
    {
        source.Stop();
        (source.Clip, source.Enabled) = (null, false);
    }

    /// <summary>
    /// The intro counts too, as it sounds on its own source ahead of the loop.
    /// </summary>
    public bool IsPlayingBGM() => bgmIntroSource.IsPlaying || currentBgmSource.IsPlaying;
    public bool IsPlayingBGM(BGMKey.Type key) => IsPlayingBGM(KeyOf(key));
    public bool IsPlayingBGM(string path) => IsPlayingBGM() && currentBGMKey == path;

    // Effects

    public void PlaySE(SEKey key) => PlayShot(SEResourcesManager.Instance.LoadDefault(key));
    public void PlayExtraSE(string path) => PlayShot(SEResourcesManager.Instance.LoadExtra(path));

    void PlayShot(AudioClip? clip)
    {
        if (!IsThere(clip)) return;
        seSource.Volume = userOption.VolumeSE;
        // One-shots overlap on the one source, so a new effect doesn't cut off the last. They
        // share its volume.
        seSource.PlayOneShot(clip);
    }

    /// <summary>
    /// The attribute tells the compiler that clip isn't null after a true answer, so callers need
    /// no second check.
    /// </summary>
    static bool IsThere([NotNullWhen(true)] AudioClip? clip)
    {
        if (clip == null) Log.Info("not found audio clip");
        return clip != null;
    }

    // In seconds; 0 for a missing one.
    public float GetSELength(SEKey key) => LengthOf(SEResourcesManager.Instance.LoadDefault(key));
    public float GetExtraSELength(string path) => LengthOf(SEResourcesManager.Instance.LoadExtra(path));

    static float LengthOf(AudioClip? clip) => (float)(clip?.Length ?? 0);

    /// <summary>The answer is the only handle to stop it; -1 when there is nothing to hear.</summary>
    public int PlaySELoop(SEKey key) => PlayLoop(SEResourcesManager.Instance.LoadDefault(key));
    public int PlayExtraSELoop(string path) => PlayLoop(SEResourcesManager.Instance.LoadExtra(path));

    int PlayLoop(AudioClip? clip)
    {
        if (!IsThere(clip)) return -1;
        // A source of its own lets this loop be stopped without touching other effects. It lives
        // until StopSELoop destroys it, so the caller has to keep the id.
        var source = Source(false);
        Play(source, clip, userOption.VolumeSE, true);
        loopSEAudioSourceBuffer[source.InstanceId] = source;
        return source.InstanceId;
    }

    public void StopSELoop(int id)
    {
        // Removing and finding are one step: a second stop with the same id, or the -1 of a
        // missing clip, finds no entry and only logs.
        if (!loopSEAudioSourceBuffer.Remove(id, out var source))
        {
            Log.Info("se audio source not found.");
            return;
        }
        source.Stop();
        source.Destroy();
    }

    // Voices

    public void PlayExtraVoice(VoiceSetting setting) => PlayVoice(setting.InstanceId, GetExtraVoiceClip(setting), setting.PanStereo);
    public void PlayExtraVoiceAtIgnorePause(VoiceSetting setting) => PlayVoiceAtIgnorePause(GetExtraVoiceClip(setting));
    public void PlayCardVoice(CardVoiceSetting setting) => PlayVoice(setting.InstanceId, CharacterCardResourcesManager.Instance.LoadVoice(setting.CardId, setting.File), 0);
    /// <summary>
    /// Speaks under the manager's own InstanceId, so a second clip played this way replaces the
    /// first.
    /// </summary>
    public void PlayVoiceOneShot(AudioClip? audio) => PlayVoice(InstanceId, audio, 0);

    /// <summary>The first line that exists.</summary>
    public void PlayExtraVoiceByPriority(List<VoiceSetting> settings)
    {
        // The pattern doesn't match null, so nothing plays when no line has a clip. FindFirst
        // hands over the clip it found, which spares a second lookup.
        if (FindFirst(settings) is var (setting, clip)) PlayVoice(setting.InstanceId, clip, setting.PanStereo);
    }

    public void PlayExtraVoiceAtIgnorePauseByPriority(List<VoiceSetting> settings)
    {
        if (FindFirst(settings) is var (_, clip)) PlayVoiceAtIgnorePause(clip);
    }

    (VoiceSetting Setting, AudioClip Clip)? FindFirst(List<VoiceSetting> settings)
    {
        foreach (var setting in settings)
            if (GetExtraVoiceClip(setting) is { } clip) return (setting, clip);
        return null;
    }

    /// <summary>Tells which line it was, for the lips.</summary>
    public VoiceSetting PlayExtraVoiceAtRandom(IReadOnlyList<VoiceSetting> settings)
    {
        // The list must hold at least one line; an empty one has no valid index and throws.
        var setting = settings[RandomUtils.Range(settings.Count - 1)];
        PlayExtraVoice(setting);
        // Returned even when the clip is missing and nothing is heard.
        return setting;
    }

    public VoiceSetting PlayExtraVoiceAtIgnorePause(IReadOnlyList<VoiceSetting> settings)
    {
        var setting = settings[RandomUtils.Range(settings.Count - 1)];
        PlayExtraVoiceAtIgnorePause(setting);
        return setting;
    }

    public float GetExtraVoiceLength(VoiceSetting setting) => LengthOf(GetExtraVoiceClip(setting));

    /// <summary>Null when it hasn't been downloaded or doesn't exist.</summary>
    public AudioClip? GetExtraVoiceClip(VoiceSetting voiceSetting)
    {
        // The file name decides before the category does. "H0094" goes to the character or monster
        // voices and throws for another category; a story line never has its category checked.
        if (OwnVoice().IsMatch(voiceSetting.File))
            return voiceSetting.Category switch
            {
                CharacterModelLoadProfiles.Category.Character => CharacterVoiceResourcesManager.Instance.LoadExtra(voiceSetting.ModelId, voiceSetting.File),
                CharacterModelLoadProfiles.Category.Monster => MonsterVoiceResourcesManager.Instance.LoadExtra(voiceSetting.ModelId, voiceSetting.File),
                var category => throw new InvalidOperationException("unsupported resource category: " + category),
            };
        if (voiceSetting.StoryVoiceAssetName is { } asset) return StoryVoiceResourcesManager.Instance.LoadVoice(asset, voiceSetting.File);
        Log.Info("story voice asset name is null");
        return null;
    }

    [GeneratedRegex("H[0-9]{4}")]
    private static partial Regex OwnVoice();

    void PlayVoice(long instanceId, AudioClip? clip, float pan)
    {
        // Returns before a source is fetched, so a missing clip neither creates a source nor cuts
        // off what the speaker is saying.
        if (clip == null)
        {
            Log.Info("audio not found.");
            return;
        }
        var source = GetVoiceSource(instanceId);
        // Set for every line, because the source is reused and would keep the pan of the speaker's
        // last one.
        source.Pan = pan;
        Play(source, clip, userOption.VolumeVoice);
    }

    void PlayVoiceAtIgnorePause(AudioClip? clip)
    {
        if (IsThere(clip)) Play(ignorePauseVoiceSource, clip, userOption.VolumeVoice);
    }

    /// <summary>
    /// Pads to ten digits: 42 becomes "0000000042". Every lookup in voiceAudioSourceBuffer has to
    /// go through here.
    /// </summary>
    static string KeyOf(long instanceId) => $"{instanceId:D10}";

    AudioSource GetVoiceSource(long instanceId)
    {
        if (voiceAudioSourceBuffer.TryGetValue(KeyOf(instanceId), out var known)) return known;
        // Tidies up only when a new speaker arrives and more than ten sources are held, so the
        // twelfth speaker is the first to trigger it. Sources still playing stay, and the buffer
        // can grow past the limit.
        if (voiceAudioSourceBuffer.Count > voiceSources)
            foreach (var (key, source) in voiceAudioSourceBuffer.ToArray())
            {
                if (source.IsPlaying) continue;
                source.Destroy();
                voiceAudioSourceBuffer.Remove(key);
            }
        return voiceAudioSourceBuffer[KeyOf(instanceId)] = Source(false);
    }

    public bool IsPlayingVoice(long instanceId) => voiceAudioSourceBuffer.TryGetValue(KeyOf(instanceId), out var source) && source.IsPlaying;

    public void StopVoice()
    {
        // The sources stay in the buffer for the speakers' next lines; only GetVoiceSource
        // destroys them.
        foreach (var source in voiceAudioSourceBuffer.Values) source.Stop();
        StopIgnorePauseVoice();
    }

    public void StopVoice(long instanceId)
    {
        if (voiceAudioSourceBuffer.TryGetValue(KeyOf(instanceId), out var source)) source.Stop();
    }

    public void StopIgnorePauseVoice() => ignorePauseVoiceSource.Stop();

    // Volumes. Saving them is up to the options screen.

    public void SetVolumeBGM(float volume) => SetVolume(AudioSourceType.BGM, volume);
    public void SetVolumeSE(float volume) => SetVolume(AudioSourceType.SE, volume);
    public void SetVolumeVoice(float volume) => SetVolume(AudioSourceType.Voice, volume);

    void SetVolume(AudioSourceType type, float volume)
    {
        // Covers sources that already exist, including both music sources, so sound being heard
        // changes at once. Unknown yields none.
        IEnumerable<AudioSource> sources = type switch
        {
            AudioSourceType.BGM => [bgmIntroSource, bgmSource1, bgmSource2],
            AudioSourceType.SE => [seSource, .. loopSEAudioSourceBuffer.Values],
            AudioSourceType.Voice => [ignorePauseVoiceSource, .. voiceAudioSourceBuffer.Values],
            _ => [],
        };
        foreach (var source in sources) source.Volume = volume;
        // Later Play calls read the volume from userOption, so without this the next sound would
        // return to the old one.
        if (type == AudioSourceType.BGM) userOption.VolumeBGM = volume;
        if (type == AudioSourceType.SE) userOption.VolumeSE = volume;
        if (type == AudioSourceType.Voice) userOption.VolumeVoice = volume;
    }

    /// <summary>Halts speakers and looping effects where they are; music, single effects and the replay of old lines go on.</summary>
    public void Pause() => Mixer.Paused = true;
    public void UnPause() => Mixer.Paused = false;
}
