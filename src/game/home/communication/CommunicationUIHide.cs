using System.Collections;
using Engine;

namespace Tessin;

/// <summary>Hides what hangs on its object at the touch of a button.</summary>
public sealed class CommunicationUIHideByButtonController : VeskaBehaviour
{
    CanvasGroup canvasGroup = null!;

    protected override void Start() => canvasGroup = GetComponent<CanvasGroup>()!;

    public bool isDisplay => canvasGroup.Alpha == 1;

    public void Show() => (canvasGroup.Alpha, canvasGroup.Interactable) = (1, true);

    /// <summary>It still catches touches.</summary>
    public void Hide() => (canvasGroup.Alpha, canvasGroup.Interactable) = (0, false);

    public void SwitchDisplay()
    {
        if (isDisplay) Hide();
        else Show();
    }
}

/// <summary>Lets controls fade to a trace of themselves when they have been seen long enough.</summary>
public sealed class CommunicationUIHideByTimeController : VeskaBehaviour
{
    internal float displayTime = 6;
    /// <summary>In percent: what a frame takes off, and what stays.</summary>
    internal float durationRatio = 4, alphaRatio;

    float minAlpha, duration;
    CanvasGroup canvasGroup = null!;
    FrameTask? fadeTask;

    protected override void Start()
    {
        (canvasGroup, minAlpha, duration) = (GetComponent<CanvasGroup>()!, alphaRatio / 100, durationRatio / 100);
        Display();
    }

    /// <summary>All of it again.</summary>
    public void Display()
    {
        canvasGroup.Alpha = 1;
        fadeTask?.Stop();
        fadeTask = StartTask(GraduallyHide());
    }

    IEnumerator GraduallyHide()
    {
        yield return Wait.Seconds(displayTime);
        while (canvasGroup.Alpha > minAlpha)
        {
            canvasGroup.Alpha = Math.Max(canvasGroup.Alpha - duration, minAlpha);
            yield return Wait.EndOfFrame;
        }
    }
}
