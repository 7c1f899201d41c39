namespace Tessin;

/// <summary>
/// Goes on while numbers run up. To be stopped also when what counts is destroyed. Several that count together are heard as one:
/// equal waves would only add up to a bang.
/// </summary>
public sealed class CountingSound
{
    static readonly HashSet<CountingSound> counting = [];
    static int loopSEId;

    public void Start()
    {
        if (counting.Count == 0) loopSEId = AudioManager.Instance.PlaySELoop(SEKey.SE_common012);
        counting.Add(this);
    }

    public void Stop()
    {
        if (!counting.Remove(this) || counting.Count > 0) return;
        // At the end of the program the sounds may have gone before.
        var audio = AudioManager.LastInstance;
        if (audio != null) audio.StopSELoop(loopSEId);
    }
}
