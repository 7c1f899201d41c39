using Engine;

namespace Tessin;

/// <summary>Owner of the layer that lies over every screen for the whole run.</summary>
public sealed class OverlayUIManager : ApplicationVeskaBehaviour<OverlayUIManager>
{
    public const string TemplatePath = "Prefabs/UI/OverlayUI";

    public OverlayUIManagerFunctions F { get; private set; } = null!;

    protected override void Awake() => F = Resources.Load<Template>(TemplatePath)!.Instantiate(Transform).GetComponent<OverlayUIManagerFunctions>()!;
}

/// <summary>The parts of the overlay.</summary>
public sealed class OverlayUIManagerFunctions : VeskaBehaviour
{
    internal ImageFadeController overlayImageFadeController = null!;
    internal OverlayLayoutController layoutController = null!;
    internal OverlayLoadingController loadingController = null!;
    internal OverlayHeaderUIController headerUIController = null!;
    internal OverlayHomeUIController homeUIController = null!;
    internal OverlayPopupContainer popupContainer = null!;
    internal OverlayNavigatorController navigatorController = null!;

    public ImageFadeController Fade => overlayImageFadeController;
    public OverlayLayoutController Layout => layoutController;
    public OverlayLoadingController Loading => loadingController;
    public OverlayHeaderUIController HeaderUI => headerUIController;
    public OverlayHomeUIController HomeUI => homeUIController;
    public OverlayPopupContainer Popup => popupContainer;
    public OverlayNavigatorController Navigator => navigatorController;

    /// <summary>Nothing is open, covered or waited for, so that something may come up by itself.</summary>
    public bool IsFree => Popup.CountWindows() == 0 && !Loading.loading.Active && !Fade.IsFadeOut;

    // What nobody sees needn't be drawn.
    protected override void LateUpdate() => Camera.AreAllCovered = Fade is { IsFadeOut: true, IsInFade: false };
    protected override void OnDisable() => Camera.AreAllCovered = false;
}
