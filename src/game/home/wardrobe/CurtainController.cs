using Engine;

namespace Tessin;

/// <summary>Hides the heroine while she changes.</summary>
public sealed class CurtainController : VeskaBehaviour
{
    /// <summary>Seconds between the call to open and the opening.</summary>
    internal float duration = 0.4f;

    Animator animator = null!;
    Action? callback;

    protected override void Awake() => animator = GetComponent<Animator>()!;

    public void Close(Action callback)
    {
        AudioManager.Instance.PlaySE(SEKey.SE_scene006);
        Move("close", callback);
    }

    public void Open(Action callback)
    {
        AudioManager.Instance.PlaySE(SEKey.SE_scene007);
        WaitAction(duration, () => Move("open", callback));
    }

    void Move(string trigger, Action callback)
    {
        this.callback = callback;
        animator.SetTrigger(trigger);
    }

    /// <summary>The animations call it when they end.</summary>
    [ClipHandler]
    public void CallCallback()
    {
        var ended = callback;
        callback = null;
        ended?.Invoke();
    }
}
