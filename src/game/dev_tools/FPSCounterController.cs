/*
 * Averages the frame rate over spans of at least half a second: `Update` compares the frame number
 * and the clock with marks taken when the span began, shows the quotient and sets new marks.
 */
using Engine;

namespace Tessin;

/// <summary>Shows how many frames a second are drawn.</summary>
public sealed class FPSCounterController : VeskaBehaviour
{
    const float interval = 0.5f;

    internal Label fpsLabel = null!;
    int frameCount, prevFrame;
    float time, prevRealtime;

    protected override void Awake()
    {
        frameCount = 0;
        prevFrame = 0;
        time = 0;
        prevRealtime = 0;
        fpsLabel.Text = "";
    }

    /// <summary>
    /// New marks at each enabling keep the time spent switched off out of the first span.
    /// </summary>
    protected override void OnEnable() => (prevFrame, prevRealtime) = (Time.Frame, (float)Time.RealNow);

    protected override void Update()
    {
        (frameCount, time) = (Time.Frame - prevFrame, (float)Time.RealNow - prevRealtime);
        // 30 frames in 0.5 seconds show as 60.0 FPS.
        if (time < interval) return;
        fpsLabel.Text = $"{frameCount / time:0.0} FPS";
        (prevFrame, prevRealtime) = (Time.Frame, (float)Time.RealNow);
    }

    public static readonly Template Template = Ui.Template<FPSCounterController>("DebugUI", 190, 48, (counter, ui) => counter.fpsLabel = ui.At(12, 176).Glass("", 190, 48).Words());
}
