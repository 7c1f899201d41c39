using Engine;

namespace Tessin;

/// <summary>What a scene's state machine asks of the transitions and of the cover over the picture.</summary>
public sealed class SceneTransitionController : VeskaBehaviour
{
    internal StateMachine defaultFsm = null!;

    public void ApplyBeginLoading() => SceneTransitionManager.Instance.ApplyBeginLoading(LoadType.Normal, 0);
    public void ApplyEndLoading() => SceneTransitionManager.Instance.ApplyEndLoading(() => { });

    public void LoadAsync(Screens sceneType, LoadType loadType) =>
        SceneTransitionManager.Instance.LoadAsync(sceneType, loadType);

    public void FadeOut(float seconds, Color color, string eventMessage) => Overlay.Fade.FadeOut(seconds, color, () => defaultFsm.Send(eventMessage));
    public void FadeIn(float seconds, Color color, string eventMessage) => Overlay.Fade.FadeIn(seconds, color, () => defaultFsm.Send(eventMessage));
}

/// <summary>Tells a state machine of every touch, wherever it falls.</summary>
public sealed class ScreenEventController : VeskaBehaviour
{
    internal bool enable = true;
    internal StateMachine? defaultFsm;
    internal string tapEventMessage = "CUSTOM_ON_TAP";

    protected override void Update()
    {
        if (enable && Input.PointerPressed && defaultFsm != null) defaultFsm.Send(tapEventMessage);
    }
}
