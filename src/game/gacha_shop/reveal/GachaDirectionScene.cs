/*
 * Sets up the stage for the reveal of a draw and hands its parts to GachaDirectionStateController,
 * which runs the show. Build makes the main camera first, because Over copies from it, and then
 * the controller, whose fields it fills and whose methods it wires to the events of the films, the
 * card, the shutter and the buttons. The picture is stacked from cameras: the main one, one at
 * depth 1 for the card canvas, and one at depth 2 for the shutter.
 */
using Engine;

namespace Tessin;

/// <summary>The studio's stage. A card lies before it on a canvas of its own, and the shutter before both.</summary>
public sealed class GachaDirectionScene : SceneBuilder
{
    /// <summary>
    /// Shared by the main camera's mask, the shutter's camera and the shutter's parts; these must
    /// agree or the shutter is drawn in the wrong place or not at all.
    /// </summary>
    const int shutterLayer = 6;

    public override void Build()
    {
        // Sees all layers but the shutter's: 1 << 6 is bit 6, and ~ turns on every other bit.
        Portrait.Camera(0.25f, 4.4f).LayerMask = ~(1 << shutterLayer);
        var camera = Camera.Main!.SceneObject.AddComponent<VeskaCameraController>();
        var screen = new SceneObject("GachaDirection").AddComponent<GachaDirectionStateController>();
        screen.mainCamera = camera;
        var guide = screen.tutorialController = screen.SceneObject.AddComponent<TutorialGachaDirectionController>();
        (guide.stateController, guide.tutorialStateController) = (screen, screen.SceneObject.AddComponent<TutorialStateController>());
        var picture = Portrait.Page().Picture().Cover().Named("Background");
        picture.Covers = true;
        screen.backgroundImageController = picture.SceneObject.AddComponent<BackgroundImageController>();
        (screen.backgroundImageController.backgroundImage, screen.backgroundImageController.backgroundId) = (picture, 19);

        var mascot = screen.pobbetController = new SceneObject("Mascot").AddComponent<BasicCharacterController>();
        mascot.Transform.LocalEuler = new(0, 180, 0);
        // Both films are made for the one mascot. The state controller picks between them by the
        // number of cards.
        screen.cutscenePlayerForSingle = GachaFilm.Make(mascot.Transform, single: true);
        screen.cutscenePlayerForMulti = GachaFilm.Make(mascot.Transform, single: false);
        foreach (var film in (AbstractCutscenePlayer[])[screen.cutscenePlayerForSingle, screen.cutscenePlayerForMulti])
        {
            var observer = film.GetComponent<GachaEventObserver>()!;
            // Both observers are wired to the same methods, so the controller needn't care which
            // film is running. OnShowResults is what ends its wait for the film.
            observer.OnFlashEventHandler.Wire(screen.CameraFlash);
            observer.OnShowResultsEventHandler.Wire(screen.OnShowResults);
        }
        var spheres = screen.spheresController = new SceneObject("Spheres").AddComponent<GachaDirectionSpheresController>();
        spheres.container = spheres.Transform;

        var card = Ui.Screen("CardCanvas", Over(1, 5));
        screen.cardDetailController = card.Area().Cover().Named("Card").SceneObject.AddComponent<GachaDirectionCardDetailController>();
        screen.cardDetailController.pobbetController = mascot;
        // The values page needs this way to OnScreenTap, because the state controller switches the
        // screen button off while that page is up.
        screen.cardDetailController.OnClickCardScreenEventHandler.Wire(screen.OnScreenTap);
        screen.shutterController = Shutter();
        screen.shutterController.OnClosedEvent.Wire(screen.OnShutterClosed);

        var ui = Ui.Screen("UICanvas");
        screen.screenButton = ui.Tappable().Cover().Named("ScreenButton");
        screen.screenButton.Clicked.Wire(screen.OnScreenTap);
        screen.prompt = ui.Text(Look.Name.Sized(36).OnDark(Palette.Plum, 10), "").At(Anchor.Bottom, 0, 70);
        // The text lies over the screen button and would otherwise swallow taps meant for it.
        screen.prompt.TakesTouches = false;
        screen.cardDetailSkipButton = ui.Button(Look.Cancel.Medium, Glyph.Skip, "スキップ").Sized(290, 92).At(Anchor.BottomRight, 24, 30).Named("CardDetailSkipButton");
        screen.cardDetailSkipButton.Clicked.Wire(screen.OnSkipCardDetail);
        screen.allResultsController = ui.Area().Cover().Named("Results").SceneObject.AddComponent<GachaDirectionAllResultsController>();
        // Makes the page and puts it to sleep; the state controller's later Show relies on both.
        screen.allResultsController.Build();
        screen.allResultsController.OnNextEventHandler.Wire(screen.OnNext);
        var flash = ui.Surface(Color.White).Cover().Named("Flash");
        // It covers the whole canvas, so it has to let taps through to the buttons.
        flash.TakesTouches = false;
        // Not on the surface itself, which sleeps between two flashes.
        screen.flashFade = new SceneObject("FlashFade", active: false).AddComponent<ImageAddFade>();
        // The holder was made inactive so that the image is in place before the component wakes.
        screen.flashFade.fadeImage = flash;
        screen.flashFade.SceneObject.Active = true;
    }

    /// <summary>A camera that adds one layer to what is seen already.</summary>
    static Camera Over(int depth, int layer)
    {
        // Position, angle of view and near plane follow the main camera, so that the layers line
        // up. Clearing depth alone keeps the picture drawn so far, and the mask lets one layer in:
        // Over(2, 6) sees just 1 << 6.
        var camera = SceneObject.Create<Camera>($"Camera{depth}");
        var main = Camera.Main!;
        (camera.Transform.Position, camera.FieldOfView, camera.Near) = (main.Transform.Position, main.FieldOfView, main.Near);
        (camera.Depth, camera.Clear, camera.LayerMask) = (depth, ClearMode.Depth, 1 << layer);
        return camera;
    }

    static GachaDirectionShutterController Shutter()
    {
        Over(2, shutterLayer);
        var shutter = Resources.Load<Template>("Effects/Shutter")!.Instantiate();
        (shutter.Transform.LocalPosition, shutter.Transform.LocalScale) = (new(0, 0.25f, -1.6f), new(1.55f));
        // A layer counts for one object and isn't passed on to its children, so each part has to
        // be given it.
        foreach (var part in shutter.GetComponentsInChildren<Transform>()) part.SceneObject.Layer = shutterLayer;
        // The fields are filled right after the component is added, since its Start already uses
        // the animator.
        var controller = shutter.AddComponent<GachaDirectionShutterController>();
        (controller.animator, controller.meshRenderer) = (shutter.GetComponent<Animator>()!, shutter.GetComponentInChildren<SkinnedMeshRenderer>()!);
        controller.animator.Controller = Resources.Load<AnimationController>("Effects/ShutterMotion")!;
        (controller.silverMaterials, controller.goldMaterials, controller.rainbowMaterials) = (Metal("Silver"), Metal("Gold"), Metal("Rainbow"));
        return controller;
    }

    /// <summary>
    /// An array of one, because the renderer takes its materials as an array.
    /// </summary>
    static Material[] Metal(string name) => [Resources.Load<Material>("Effects/Shutter" + name)!];
}
