using Engine;

namespace Tessin;

/// <summary>The close-up's buttons. They can be put away for an undisturbed look.</summary>
public sealed class CommunicationUIController : VeskaBehaviour
{
    internal CanvasGroupController canvasGroupController = null!;

    /// <summary>Runs before the screen is left.</summary>
    [Unsaved] public Action? OnClickBackButtonHandler { get; set; }

    public void Initialize() => HideUIToggle();
    public void ShowUIToggle() => canvasGroupController.Show();
    public void HideUIToggle() => canvasGroupController.Hide();
    public void OnClickUIToggle() => canvasGroupController.SwitchDisplay();

    public void GoToBack()
    {
        OnClickBackButtonHandler?.Invoke();
        GoTo(Screens.Profile, LoadType.Simple);
    }
}

/// <summary>The camera that circles around her.</summary>
public sealed class CommunicationCameraController : AbstractCameraController
{
    protected override void Update()
    {
        if (!GestureEnable) return;
        OneFingerGesture();
        TwoFingerGesture();
        WheelGesture();
    }
}
