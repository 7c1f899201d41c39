using System.Collections;
using Engine;

namespace Tessin;

/// A heroine's speech bubble outside of stories. It closes by itself when there was time to read it and her voice has ended.
public sealed class AutoCloseTalkPlayerController : BasicTalkPlayerController
{
    /// Game seconds from the complete text to the closing.
    internal float displayTime;

    double startDisplayAt;
    FrameTask? waitClose;

    /// Runs at every closing. Its owner clears it.
    [Unsaved] public Action? OnCloseHandler { get; set; }

    /// The length of the voice that goes with the next line, in real seconds.
    [Unsaved] public float MinimumDisplayTime { get; set; }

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
