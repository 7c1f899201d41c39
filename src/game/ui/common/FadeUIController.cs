using Engine;

namespace Tessin;

/// <summary>A panel that shows and hides itself, on request after some time. Its animation answers the triggers "Show" and "Hide".</summary>
public class FadeUIController : VeskaBehaviour
{
    internal Animator? animator;

    FrameTask? countDown;

    /// <summary>What was asked for last, however far the animation is.</summary>
    public bool Visibility { get; private set; }

    protected override void Awake()
    {
        if (animator != null) return;
        animator = GetComponentOrAddComponent<Animator>();
        animator.Controller ??= Motion.Panel;
    }

    public void FadeIn() => Set(true);

    public void FadeIn(float seconds)
    {
        FadeIn();
        countDown = WaitAction(seconds, FadeOut);
    }

    public void FadeOut() => Set(false);

    void Set(bool visible)
    {
        StopCountDown();
        Visibility = visible;
        // The last word counts, also within one frame.
        animator!.ResetTrigger(visible ? "Hide" : "Show");
        animator.SetTrigger(visible ? "Show" : "Hide");
    }

    // These leave the time that is running alone.
    public void FadeInNow() => SetNow(true);
    public void FadeOutNow() => SetNow(false);

    void SetNow(bool visible)
    {
        Visibility = visible;
        animator!.Play(visible ? "Show" : "Hide", normalizedTime: 1);
    }

    public void StopCountDown()
    {
        countDown?.Stop();
        countDown = null;
    }

    /// <summary>At the end of the hide animation.</summary>
    [ClipHandler]
    public virtual void OnAnimatorUIHide() { }
}
