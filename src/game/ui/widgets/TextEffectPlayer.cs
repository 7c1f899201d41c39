/*
 * Resets an animated label before playing it and after pausing it, so each Play starts afresh; the
 * label has to be set before any call.
 */
using Engine;

namespace Tessin;

/// <summary>Plays the letters of an animated text.</summary>
public sealed class TextEffectPlayer : VeskaBehaviour
{
    internal AnimatedLabel text = null!;

    public void Play()
    {
        text.Reset();
        text.Play();
    }

    public void Stop()
    {
        text.Pause();
        text.Reset();
    }

    public void SetText(string text) => this.text.Text = text;

    public void SetText(string text, float fontSize)
    {
        SetText(text);
        this.text.FontSize = fontSize;
    }
}
