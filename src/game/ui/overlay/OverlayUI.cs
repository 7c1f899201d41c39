/*
 * Builds the object tree of the overlay in code and stores its controllers where the rest of the
 * game reaches them, in OverlayUIManagerFunctions. The template makes a canvas for each level and
 * gives it to a builder, which adds the controller and fills its fields. What depends on the state
 * of the moment, such as the strength of the shades or whether the picture is covered, is wired as
 * a function and read only when asked, by which time all parts exist.
 */
using Engine;

namespace Tessin;

/// <summary>
/// What the overlay looks like, and how its parts are wired. From the screen upwards: header and footer, popups, the guide,
/// the fade, what tells of waiting, popups that came while the picture was covered, errors.
/// </summary>
static class OverlayUI
{
    /// <summary>
    /// Lowest sorting order of the overlay; each canvas adds its level, from 1000 for the layout to
    /// 1007 for touches. Level 5 has no canvas of its own, as the popups move there while the
    /// picture is covered.
    /// </summary>
    const int order = 1000;

    /// <summary>A little flash around the fingertip.</summary>
    static readonly Template tapEffect = new("TapEffect", parent =>
    {
        var effect = new SceneObject("TapEffect", parent);
        var flash = effect.AddComponent<ParticleSystem>();
        (flash.StartsByItself, flash.StaysBehind, flash.Sprite) = (false, true, Skins.Flash);
        flash.Life = new(0.32f);
        flash.Speed = default;
        flash.Size = new(150);
        flash.Turn = new(-30, 30);
        (flash.Growth, flash.Alpha) = (new(new(0, 0.35f, 2.6f), new(1, 1)), new(new(0, 0.95f), new(0.5f, 0.8f, -1.2f), new(1, 0)));
        effect.AddComponent<TimeUnscaleParticles>();
        return effect;
    });

    public static readonly Template Template = new("OverlayUI", parent =>
    {
        var root = new SceneObject("OverlayUI", parent);
        var functions = root.AddComponent<OverlayUIManagerFunctions>();
        functions.layoutController = Layout(Canvas("Layout", 0), functions);
        // Kept in a local because the popup container, built further down, needs this canvas
        // together with the one for errors.
        var popups = Canvas("Popup", 1);
        functions.navigatorController = OverlayNavigatorController.Build(Canvas("Navigator", 2));
        functions.overlayImageFadeController = Fade(Canvas("Fade", 3));
        functions.loadingController = Loading(Canvas("Loading", 4));
        functions.popupContainer = Popups(popups, Canvas("Error", 6));
        (functions.popupContainer.canvas, functions.popupContainer.order, functions.popupContainer.orderOverCover) = (popups, popups.Order, order + 5);
        // Asked whenever a popup opens. When true, the popup canvas goes from 1001 to 1005, above
        // the loading canvas at 1004 but still below errors at 1006, until the last popup has
        // gone. The cover of a running request and the gauge don't count here.
        functions.popupContainer.isCovered = () => functions.Fade.IsFadeOut || functions.Loading.sceneLoading.Active;
        // The highest level, so that the flash is seen over error popups too.
        Canvas("Touch", 7).SceneObject.AddComponent<TapParticle>().tapEffectTemplate = tapEffect;
        return root;

        Canvas Canvas(string name, int level)
        {
            var canvas = Ui.Screen(name, order: order + level);
            canvas.Transform.SetParent(root.Transform, false);
            return canvas;
        }
    });

    /// <summary>
    /// Besides the layout it gives back, this fills the home and header controllers of the
    /// functions passed in; the footer's controller goes to the layout itself.
    /// </summary>
    static OverlayLayoutController Layout(Canvas ui, OverlayUIManagerFunctions functions)
    {
        var layout = ui.SceneObject.AddComponent<OverlayLayoutController>();
        // The home panel lies below header and footer.
        var home = Place("Home");
        var elements = layout.Elements = new(Place("Header"), home, Place("FooterSceneButtons"), Place("FooterMenuButton"));
        functions.homeUIController = OverlayHomeUIController.Build(home.Place.GetComponent<Area>()!);
        functions.headerUIController = OverlayHeaderUIController.Build(elements.Header.Place.GetComponent<Area>()!);
        layout.footerUI = OverlayFooterUIController.Build(ui, elements.FooterSceneButtons, elements.FooterMenuButton);
        return layout;

        OverlayLayoutController.LayoutElement Place(string name) => new(ui.Area().Cover().Named(name).SceneObject);
    }

    static ImageFadeController Fade(Canvas ui)
    {
        var fade = ui.SceneObject.AddComponent<ImageFadeController>();
        fade.fadeImage = ui.Surface(Color.Black).Cover();
        return fade;
    }

    static OverlayLoadingController Loading(Canvas ui)
    {
        var loading = ui.SceneObject.AddComponent<OverlayLoadingController>();
        // Page, gauge and request cover share this canvas and are made from the lowest to the
        // highest, so the cover for requests has to stay last.
        loading.sceneLoading = SceneLoading(ui, loading).SceneObject;
        loading.overlayLoadingGaugeController = Gauge(ui);
        // Takes all touches: nothing else stops a second tap while a request runs.
        var cover = ui.TouchArea().Named("Loading").Hidden();
        var sign = cover.Area(160, 160).At(Anchor.Center);
        sign.SceneObject.AddComponent<PatientSign>();
        sign.Spinner().Cover();
        sign.Icon(Icon.Camera, 92).At(Anchor.Center);
        // The cover with all that is on it, the sign included, is switched as one object. IsFree
        // reads its Active to know whether a request is being waited for.
        loading.loading = cover.SceneObject;
        return loading;
    }

    /// <summary>A page of the album with one photo, which changes when it is tapped.</summary>
    static Button SceneLoading(Canvas ui, OverlayLoadingController loading)
    {
        var page = ui.Tappable().Cover().Named("SceneLoading");
        page.Clicked.Wire(loading.OnTapLoading);
        page.Wall();
        page.Awning();
        var photo = page.Photo().Sized(868, 1068).At(Anchor.Center, 0, -70).Turned(2);
        // Index 1 is the second image found inside the photo. It depends on how Photo puts its
        // images together: another image before it there would make the wrong one change.
        loading.loadingImage = photo.GetComponentsInChildren<Image>()[1];
        loading.defaultTextures = [.. LoadingPictures.All];
        photo.Tape().At(Anchor.Top, 0, -26).Turned(-3);
        photo.Icon(Icon.Star, 150).At(Anchor.BottomRight, -52, -56).Turned(-14);
        var text = page.Put<AnimatedLabel>("LoadingText").At(Anchor.Bottom, 0, 190).Sized(700, 90);
        text.Style = Look.Prompt;
        text.Align = Anchor.Center;
        text.Motion = Motion.Hop;
        text.RealTime = true;
        text.Text = "よみこみ中…";
        loading.sceneLoadingTextPlayer = text.SceneObject.AddComponent<TextEffectPlayer>();
        loading.sceneLoadingTextPlayer.text = text;
        return page;
    }

    static OverlayLoadingGaugeController Gauge(Canvas ui)
    {
        var gauge = ui.Area().Cover().Named("Gauge");
        // Sits on the canvas and not on the gauge, so that it isn't switched off along with
        // loadingGaugeObject.
        var controller = ui.SceneObject.AddComponent<OverlayLoadingGaugeController>();
        controller.loadingGaugeObject = gauge.SceneObject;
        // One page of waiting often follows another, so both stand in the same place.
        (controller.defaultPosition, controller.defaultLoadingGaugeSlider, controller.defaultLoadingText) = Make();
        (controller.lowerPosition, controller.lowerLoadingGaugeSlider, controller.lowerLoadingText) = Make();
        return controller;

        (SceneObject, Slider, Label) Make()
        {
            var place = gauge.Panel(40).Sized(860, 104).At(Anchor.Bottom, 0, 60);
            // A single picture may be fetched while the player is about to tap what lies below.
            place.TakesTouches = false;
            place.SceneObject.AddComponent<PatientSign>();
            // Across the 860 of the panel, the slider takes 34 to 594 and the text 610 to 826,
            // which leaves 34 free at the right as at the left.
            return (place.SceneObject, place.Gauge(GaugeLook.Progress, 560, 34).At(Anchor.Left, 34), place.Text(Look.SmallNumber, "", Anchor.Right).Box(610, 20, 216, 60));
        }
    }

    /// <summary>
    /// One container serves both canvases, so that counting, closing and opening work the same for
    /// ordinary popups and errors.
    /// </summary>
    static OverlayPopupContainer Popups(Canvas ui, Canvas errors)
    {
        var container = ui.SceneObject.AddComponent<OverlayPopupContainer>();
        var (shade, errorShade) = (PopupShade.Build(ui), PopupShade.Build(errors));
        container.backgroundImage = ui.TouchArea().Named("Background").Hidden();
        // The place in this list is the layer index given to Open. Errors must stay at 2, which is
        // the container's errorLayer, and on their own canvas, or they would no longer lie above
        // the loading page.
        container.layers = [Layer(ui, 0), Layer(ui, 1), Layer(errors, 2)];
        // Counts wrappers, also that of a popup still fading out, so the dark stays without a gap
        // when the next popup opens before the last wrapper has gone.
        shade.Strength = () => IsOpen(0) || IsOpen(1) ? 1 : 0;
        errorShade.Strength = () =>
        {
            if (!IsOpen(2)) return 0;
            // An error alone gets the full dark. Over an open popup the lower shade is already at
            // 1, so 0.6 more is enough to set the error off from it.
            return shade.Strength() > 0 ? 0.6f : 1;
        };
        // Keeps touches from the popups below.
        container.popupWrapImage = new("Popup", layer =>
        {
            var wrapper = layer!.GetComponent<Area>()!.TouchArea();
            // Each popup brings a shade of its own between itself and the one below in its layer.
            // It stays at 0 until Open sets its strength, which is 0.6 while both popups are open.
            PopupShade.Build(wrapper);
            return wrapper.SceneObject;
        });
        return container;

        bool IsOpen(int layer) => container.layers[layer].ChildCount > 0;
        // Made from an Area because the popup wrapper asks its layer for that component.
        static Transform Layer(Canvas ui, int number) => ui.Area().Cover().Named($"Layer{number}").Transform;
    }
}
