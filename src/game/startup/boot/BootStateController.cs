using System.Collections;
using Engine;

namespace Tessin;

/// <summary>The first moments of every run: a heroine calls out the maker's jingle, and the title follows.</summary>
public sealed class BootStateController : VeskaBehaviour
{
    const float transitionSeconds = 0.3f;

    /// <summary>Keeps the picture dark until there is something to see.</summary>
    internal Image maskImage = null!;
    internal float fadeTime = 1;
    internal AudioClip? audioClip;

    protected override void Start()
    {
        HttpCache.BeginMaintenance();
        KPIManager.Instance.Initialize();
        StartTask(Open());
    }

    IEnumerator Open()
    {
        yield return Wait.Seconds(0.5);
        maskImage.Enabled = false;
        Overlay.Fade.FadeIn(fadeTime, () => StartTask(Call()));
    }

    IEnumerator Call()
    {
        var voice = new CallVoice();
        voice.InitializeVoice();
        AudioManager.Instance.PlayVoiceOneShot(voice.CorporationCall ?? audioClip);
        Memory.Save(Keys.Title.CALL_VOICE, voice);
        yield return Wait.Seconds(fadeTime);
        Overlay.Fade.FadeOut(fadeTime, () =>
        {
            maskImage.Enabled = true;
            SceneTransitionManager.Instance.LoadAsync(Screens.Title, LoadType.Simple, transitionSeconds, transitionSeconds);
        });
    }
}
