using System.Collections;
using Engine;

namespace Tessin;

/// <summary>A heroine's speech bubble outside of stories. It closes by itself when there was time to read it and her voice has ended.</summary>
public sealed class AutoCloseTalkPlayerController : BasicTalkPlayerController
{
    /// <summary>Of the bubble's text, in canvas units.</summary>
    const float lineHeight = 46, letterWidth = 34, marginX = 70, marginY = 76;

    /// <summary>Game seconds from the complete text to the closing.</summary>
    internal float displayTime;

    /// <summary>Grows with the text; null where the window has a size of its own.</summary>
    internal Area? bubble;

    double startDisplayAt;
    FrameTask? waitClose;

    /// <summary>Who speaks when the caller doesn't say.</summary>
    [Unsaved] public string Speaker { get; set; } = "";

    /// <summary>Runs at every closing. Its owner clears it.</summary>
    [Unsaved] public Action? OnCloseHandler { get; set; }

    /// <summary>The length of the voice that goes with the next line, in real seconds.</summary>
    [Unsaved] public float MinimumDisplayTime { get; set; }

    /// <summary>A bubble on a screen.</summary>
    internal static AutoCloseTalkPlayerController Build(Widget ui, float width, bool tail = true)
    {
        var place = ui.Area(width, 200).Named("Talk");
        place.SceneObject.AddComponent<Animator>().Controller = Motion.Panel;
        var talk = place.SceneObject.AddComponent<AutoCloseTalkPlayerController>();
        var speech = place.Speech(width, tail);
        speech.Root.Cover();
        talk.wordsPanel = speech.Root.SceneObject;
        talk.wordsText = speech.Words;
        talk.namePanel = speech.Plate.SceneObject;
        talk.nameText = speech.Name;
        (talk.wordInterval, talk.displayTime, talk.bubble) = (0.04f, 2.5f, place);
        return talk;
    }

    public override void Talk(string words) => Talk(Speaker, words);

    public override void Talk(string? name, string words)
    {
        if (bubble != null)
        {
            var (width, letters) = (bubble.Rect.Size.X, (int)((bubble.Rect.Size.X - marginX) / letterWidth));
            bubble.Sized(width, marginY + lineHeight * words.Split('\n').Sum(line => Math.Max(1, (line.Length + letters - 1) / letters)));
        }
        base.Talk(name, words);
    }

    protected override void OnTalk()
    {
        startDisplayAt = Time.RealNow;
        waitClose?.Stop();
    }

    protected override void OnDisplayFinish()
    {
        base.OnDisplayFinish();
        waitClose = StartTask(WaitClose());
    }

    protected override void OnClose() => OnCloseHandler?.Invoke();

    IEnumerator WaitClose()
    {
        for (var shown = Time.Delta; shown < displayTime; shown += Time.Delta) yield return Wait.NextFrame;
        while (Time.RealNow < startDisplayAt + MinimumDisplayTime) yield return Wait.NextFrame;
        Close();
    }
}
