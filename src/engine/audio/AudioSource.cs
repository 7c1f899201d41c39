namespace Engine;

/// <summary>Plays a clip, and short ones on top of it. Sound doesn't follow the time scale.</summary>
public sealed class AudioSource : Behaviour
{
    readonly List<Voice> shots = [];
    Voice? voice;
    float volume = 1, pan;
    bool ignoresPause;

    public AudioClip? Clip { get; set; }
    public bool Loop { get; set; }

    /// <summary>0 to 1 as ears judge it: at 0.5 it sounds about half as loud.</summary>
    public float Volume { get => volume; set { volume = Math.Clamp(value, 0, 1); Refresh(); } }

    /// <summary>-1 left, 1 right.</summary>
    public float Pan { get => pan; set { pan = Math.Clamp(value, -1, 1); Refresh(); } }

    /// <summary>Goes on while the mixer is paused.</summary>
    public bool IgnoresPause { get => ignoresPause; set { ignoresPause = value; Refresh(); } }

    /// <summary>Also true while a delayed start waits.</summary>
    public bool IsPlaying => voice is { IsOver: false, Stopping: false };

    /// <summary>Starts the clip anew, exactly so many seconds from now.</summary>
    public void Play(double delay = 0)
    {
        Stop();
        if (Clip == null || !IsActiveAndEnabled) return;
        voice = Mixer.Play(Set(new Voice(Clip, delay, Loop), 1));
    }

    /// <summary>Plays a clip once on top of what sounds. Several starts in one frame are one: equal waves would only add up to a bang.</summary>
    public void PlayOneShot(AudioClip clip, float scale = 1)
    {
        if (!IsActiveAndEnabled) return;
        shots.RemoveAll(s => s.IsOver);
        if (shots.Any(s => s.Clip == clip && s.Begun == Time.Frame && !s.Stopping)) return;
        shots.Add(Mixer.Play(Set(new Voice(clip, 0, false), scale)));
    }

    public void Stop()
    {
        if (voice != null) voice.Stopping = true;
        voice = null;
    }

    protected override void OnDisable()
    {
        Stop();
        foreach (var shot in shots) shot.Stopping = true;
    }

    void Refresh()
    {
        if (voice != null) Set(voice, 1);
    }

    Voice Set(Voice v, float scale)
    {
        (v.Volume, v.Pan, v.IgnoresPause) = (volume * volume * scale, pan, ignoresPause);
        return v;
    }
}
