namespace Tessin;

/// <summary>Goes on while numbers run up. To be stopped also when what counts is destroyed.</summary>
public sealed class CountingSound
{
    int? loopSEId;

    public void Start()
    {
        Stop();
        loopSEId = AudioManager.Instance.PlaySELoop(SEKey.SE_common012);
    }

    public void Stop()
    {
        // At the end of the program the sounds may have gone before.
        var audio = AudioManager.LastInstance;
        if (loopSEId is { } id && audio != null) audio.StopSELoop(id);
        loopSEId = null;
    }
}
