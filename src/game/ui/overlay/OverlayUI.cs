using Engine;

namespace Tessin;

/// What the overlay looks like, and how its parts are wired. From the screen upwards: header and footer, popups, the guide,
/// the fade, what tells of waiting, errors.
static class OverlayUI
{
    const int order = 1000;

    public static readonly Template Template = new("OverlayUI", parent =>
    {
        var root = new SceneObject("OverlayUI", parent);
        var functions = root.AddComponent<OverlayUIManagerFunctions>();
        functions.layoutController = Canvas("Layout", 0).SceneObject.AddComponent<OverlayLayoutController>();
        var popups = Canvas("Popup", 1);
        functions.navigatorController = Canvas("Navigator", 2).SceneObject.AddComponent<OverlayNavigatorController>();
        functions.overlayImageFadeController = Fade(Canvas("Fade", 3));
        functions.loadingController = Loading(Canvas("Loading", 4));
        // An error may come while the picture is covered.
        functions.popupContainer = Popups(popups, Canvas("Error", 5));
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

    static OverlayPopupContainer Popups(Canvas ui, Canvas errors)
    {
        var container = ui.SceneObject.AddComponent<OverlayPopupContainer>();
        var (shade, errorShade) = (Shade(ui), Shade(errors));
        container.backgroundImage = ui.TouchArea().Named("Background").Hidden();
        container.layers = [Layer(ui, 0), Layer(ui, 1), Layer(errors, 2)];
        (shade.layers, errorShade.layers) = ([.. container.layers[..2]], [container.layers[2]]);
        // Keeps touches from the popups below.
        container.popupWrapImage = new("Popup", layer => layer!.GetComponent<Area>()!.TouchArea().SceneObject);
        return container;

        static Transform Layer(Canvas ui, int number) => ui.Area().Cover().Named($"Layer{number}").Transform;

        static PopupShade Shade(Canvas ui)
        {
            var image = ui.Surface(Palette.Dimming).Cover().Named("Shade");
            image.TakesTouches = false;
            var shade = image.SceneObject.AddComponent<PopupShade>();
            shade.image = image;
            return shade;
        }
    }
}
