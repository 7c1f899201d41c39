using System.Collections;
using Engine;

namespace Tessin;

/// <summary>Moves the mouth while a voice is heard. Sits beside the animator.</summary>
public sealed class CharacterLipSync : VeskaBehaviour
{
    public const string BOOL_NAME = "Talking";

    Animator animator = null!;
    FrameTask? syncing;

    protected override void Awake() => animator = GetComponent<Animator>()!;

    /// <summary>Whose voice it is; it may belong to another speaker than the last one.</summary>
    public void StartSync(long instanceId)
    {
        syncing?.Stop();
        syncing = StartTask(Sync());

        IEnumerator Sync()
        {
            animator.SetBool(BOOL_NAME, true);
            do yield return Wait.Seconds(0.05);
            while (AudioManager.Instance.IsPlayingVoice(instanceId));
            animator.SetBool(BOOL_NAME, false);
        }
    }

    protected override void OnDisable()
    {
        // Else the mouth would go on for good when she comes back.
        if (syncing is { Done: false }) animator.SetBool(BOOL_NAME, false);
        syncing?.Stop();
    }
}
