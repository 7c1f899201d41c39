/*
 * Shows a title card: fade in, a pause, fade out, then the caller's callback. Show guards the
 * whole run with IsPlaying, fills the labels through SetTitle and leaves the timing to Display.
 * Initialize puts everything back to the hidden state, both at the start and after a run.
 */
using System.Collections;
using Engine;

namespace Tessin;

/// <summary>The card with a story's chapter and title.</summary>
public sealed class StoryTitleController : VeskaBehaviour
{
    internal Label chapter = null!, episode = null!;
    internal Image backgroundImage = null!;
    internal CanvasGroup canvasGroup = null!;
    /// <summary>Has the groups "FadeIn" and "FadeOut".</summary>
    internal BasicTweenPlayer tweenPlayer = null!;
    internal float displaySeconds = 1.5f;

    public bool IsPlaying { get; private set; }

    public void Initialize()
    {
        IsPlaying = false;
        ResetView();
    }

    public void ResetView()
    {
        canvasGroup.Alpha = 0;
        (chapter.Text, episode.Text) = ("", "");
        // SetTitle only ever switches labels on, so they have to be off beforehand.
        chapter.SceneObject.Active = episode.SceneObject.Active = backgroundImage.SceneObject.Active = false;
    }

    /// <summary>Ignored, with its callback, while another title is shown.</summary>
    public void Show(string? chapter, string? episode, Action callback)
    {
        if (IsPlaying) return;
        IsPlaying = true;
        backgroundImage.SceneObject.Active = true;
        SetTitle(chapter, episode);
        Display(() =>
        {
            // Reset before the callback, so that the callback itself may show the next title; with
            // IsPlaying still true that call would be ignored.
            Initialize();
            callback();
        });
    }

    public void SetTitle(string? chapter, string? episode)
    {
        Set(this.chapter, chapter);
        Set(this.episode, episode);

        static void Set(Label label, string? text)
        {
            // A missing chapter or title leaves its label hidden, as ResetView left it.
            if (text.IsNullOrEmpty()) return;
            label.SceneObject.Active = true;
            label.Text = text!;
        }
    }

    public void Display(Action callback)
    {
        StartTask(Displaying());

        IEnumerator Displaying()
        {
            yield return Play("FadeIn");
            yield return Wait.Seconds(displaySeconds);
            yield return Play("FadeOut");
            callback();
        }

        IEnumerator Play(string group)
        {
            // Turns the player's callback into something a coroutine can wait for. Each group has
            // its own flag, so the end of the fade-in can't count for the fade-out.
            var done = false;
            tweenPlayer.Play(group, () => done = true);
            while (!done) yield return Wait.NextFrame;
        }
    }
}
