/*
 * Starts music through `AudioManager`, built-in pieces by key and downloaded ones by name. The
 * automatic players ask a player on their own object once, at their start, and with a fade. Both
 * kinds of request pass through `BGMPlayer.MayPlay`, which decides whether the music that is
 * already playing may be replaced.
 */
using System.Collections;
using Engine;

namespace Tessin;

/// <summary>Plays built-in music, unless what is playing has to be left alone.</summary>
public sealed class BGMPlayer : VeskaBehaviour
{
    public void Play(BGMResourcesManager.BGMKey.Type key, bool canOverride, bool canOverrideSelf, bool withFade)
    {
        if (MayPlay(canOverride, canOverrideSelf, () => AudioManager.Instance.IsPlayingBGM(key))) AudioManager.Instance.PlayBGM(key, withFade);
    }

    /// <summary>
    /// Silence may be filled whatever the flags say. Otherwise `canOverride` is needed, and
    /// `isSame` is asked only if `canOverrideSelf` is false: with true and false, another piece is
    /// replaced while the same one plays on without a restart.
    /// </summary>
    internal static bool MayPlay(bool canOverride, bool canOverrideSelf, Func<bool> isSame) =>
        !AudioManager.Instance.IsPlayingBGM() || canOverride && (canOverrideSelf || !isSame());
}

/// <summary>Plays downloaded music, likewise.</summary>
public sealed class ExtraBGMPlayer : VeskaBehaviour
{
    public void Play(string name, bool canOverride, bool canOverrideSelf, bool withFade)
    {
        if (BGMPlayer.MayPlay(canOverride, canOverrideSelf, () => AudioManager.Instance.IsPlayingBGM(name))) AudioManager.Instance.PlayExtraBGM(name, withFade);
    }

    public void Stop(bool fade) => AudioManager.Instance.StopBGM(fade);

    /// <summary>
    /// Waits for the length of the effect, then starts the music without a fade and without asking
    /// `MayPlay`, so it replaces whatever is playing by then.
    /// </summary>
    public void PlayAfterSE(string seName, string bgmName)
    {
        StartTask(Playing());

        IEnumerator Playing()
        {
            var length = AudioManager.Instance.GetExtraSELength(seName);
            AudioManager.Instance.PlayExtraSE(seName);
            yield return Wait.Seconds(length);
            AudioManager.Instance.PlayExtraBGM(bgmName, false);
        }
    }
}

/// <summary>A screen's music.</summary>
public sealed class AutoBGMPlayer : VeskaBehaviour
{
    internal BGMResourcesManager.BGMKey.Type key;
    internal bool canOverride = true, canOverrideSelf;

    protected override void Start() => GetComponentOrAddComponent<BGMPlayer>().Play(key, canOverride, canOverrideSelf, true);
}

public sealed class AutoExtraBGMPlayer : VeskaBehaviour
{
    internal string key = "";
    internal bool canOverride = true, canOverrideSelf;

    protected override void Start() => GetComponentOrAddComponent<ExtraBGMPlayer>().Play(key, canOverride, canOverrideSelf, true);
}
