using System.Collections;
using Engine;

namespace Tessin;

/// <summary>Blinks now and then, as long as it is enabled. Sits beside the animator.</summary>
public sealed class CharacterAutoBlink : VeskaBehaviour
{
    public const string TRIGGER_NAME = "DoWink";

    public float minIntervalSeconds = 0.3f, maxIntervalSeconds = 4;

    Animator animator = null!;
    FrameTask? blinking;

    protected override void OnEnable()
    {
        animator = GetComponent<Animator>()!;
        Play();
    }

    protected override void OnDisable() => Stop();

    public void Play()
    {
        if (blinking is { Done: false }) return;
        blinking = StartTask(Blink());
    }

    public void Stop() => blinking?.Stop();

    public void SetDefaultCharacterParameter() => (minIntervalSeconds, maxIntervalSeconds) = (1, 4);

    IEnumerator Blink()
    {
        while (true)
        {
            yield return Wait.Seconds(RandomUtils.Range(minIntervalSeconds, maxIntervalSeconds));
            // Her movements may still be on their way.
            if (animator.Controller != null) animator.SetTrigger(TRIGGER_NAME);
        }
    }
}
