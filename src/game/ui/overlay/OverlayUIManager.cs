using Engine;

namespace Tessin;

/// Owner of the layer that lies over every screen for the whole run.
public sealed class OverlayUIManager : ApplicationVeskaBehaviour<OverlayUIManager>
{
    public OverlayUIManagerFunctions F { get; private set; } = null!;

    protected override void Awake() => F = OverlayUI.Template.Instantiate(Transform).GetComponent<OverlayUIManagerFunctions>()!;
}

/// The parts of the overlay.
public sealed class OverlayUIManagerFunctions : VeskaBehaviour
{
    internal ImageFadeController overlayImageFadeController = null!;
    internal OverlayLayoutController layoutController = null!;
    internal OverlayLoadingController loadingController = null!;
    internal OverlayPopupContainer popupContainer = null!;
    internal OverlayNavigatorController navigatorController = null!;

    public ImageFadeController Fade => overlayImageFadeController;
    public OverlayLayoutController Layout => layoutController;
    public OverlayLoadingController Loading => loadingController;
    public OverlayPopupContainer Popup => popupContainer;
    public OverlayNavigatorController Navigator => navigatorController;
}

/// What the overlay looks like, and how its parts are wired.
static class OverlayUI
{
    const int order = 1000;

    public static readonly Template Template = new("OverlayUI", parent =>
    {
        var root = new SceneObject("OverlayUI", parent);
        var functions = root.AddComponent<OverlayUIManagerFunctions>();
        functions.layoutController = Canvas("Layout", 0).SceneObject.AddComponent<OverlayLayoutController>();
        functions.navigatorController = Canvas("Navigator", 1).SceneObject.AddComponent<OverlayNavigatorController>();
        functions.overlayImageFadeController = Fade(Canvas("Fade", 2));
        functions.loadingController = Loading(Canvas("Loading", 3));
        // On top of all: an error may come while the picture is covered.
        functions.popupContainer = Popups(Canvas("Popup", 4));
        return root;

        Canvas Canvas(string name, int level)
        {
            var canvas = Ui.Screen(name, order: order + level);
            canvas.Transform.SetParent(root.Transform, false);
            return canvas;
        }
    });

    static ImageFadeController Fade(Canvas ui)
    {
        var fade = ui.SceneObject.AddComponent<ImageFadeController>();
        fade.fadeImage = ui.Surface(Color.Black).Cover();
        return fade;
    }

    static OverlayLoadingController Loading(Canvas ui)
    {
        var loading = ui.SceneObject.AddComponent<OverlayLoadingController>();
        loading.sceneLoading = ui.Surface(Palette.Plum).Cover().With(cover => cover.Text(Look.Title, "読み込み中…").At(Anchor.BottomRight, 60, 60)).SceneObject;
        // Takes all touches: nothing else stops a second tap while a request runs.
        loading.loading = ui.Surface(Color.Clear).Cover().With(cover => cover.Text(Look.Title, "通信中…").At(Anchor.Center)).SceneObject;
        (loading.gauge, loading.gaugeText) = (ui.Gauge(GaugeLook.Progress, 900).At(Anchor.Bottom, 0, 200), ui.Text(Look.Number).At(Anchor.Bottom, 0, 240));
        return loading;
    }

    static OverlayPopupContainer Popups(Canvas ui)
    {
        var container = ui.SceneObject.AddComponent<OverlayPopupContainer>();
        container.backgroundImage = ui.Surface(Palette.Dimming).Cover().Hidden();
        container.layers = [.. Enumerable.Range(0, 3).Select(layer => ui.Area().Cover().Named($"Layer{layer}").Transform)];
        return container;
    }
}
