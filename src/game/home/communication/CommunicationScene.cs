/*
 * Builds the close-up in code: background, a camera on a pivot, a place for the heroine, the
 * observers and the interface, and hands them to each other through fields. Nothing is played
 * here; CommunicationStateController gets what it needs to load the heroine and start the planner.
 * The director and the observers work with the same camera and place, and the state and request
 * controllers share one hint. Order counts where one piece needs another, as with the titles,
 * which must exist before the button that switches them.
 */
using Engine;

namespace Tessin;

/// <summary>A heroine close before the player, who can go around her, come near and touch her. No part of the interface lies over her.</summary>
public sealed class CommunicationScene : SceneBuilder
{
    /// <summary>The camera looks at her chin, so that there is room for her words below, and sees so much from top to bottom.</summary>
    const float height = 1.21f, seen = 0.66f;

    public override void Build()
    {
        var scene = new SceneObject("Communication");
        scene.AddComponent<AutoExtraBGMPlayer>().key = "TESSIN_BGM08";
        var screen = scene.AddComponent<CommunicationStateController>();
        var background = Portrait.Page().Picture().Sized(1620, 2880).At(Anchor.Center).Named("Background");
        // The touch observer ignores a finger that is over a canvas, so a picture this large has
        // to let touches through to her.
        background.TakesTouches = false;
        screen.backgroundImageController = background.SceneObject.AddComponent<BackgroundImageController>();
        screen.backgroundImageController.backgroundImage = background;

        // Turning the pivot carries the camera around her. The camera observer reads the angles
        // from the pivot and the nearness from the camera's local distance to it.
        var pivot = new SceneObject("Pivot").Transform;
        pivot.Position = new(0, height, 0);
        // Around her the picture reaches from 1.21 - 0.33 = 0.88 to 1.21 + 0.33 = 1.54; the
        // director puts her face at 1.25, a little above the middle.
        var camera = Portrait.Camera(height, seen);
        camera.Transform.SetParent(pivot, true);
        screen.communicationCameraController = camera.SceneObject.AddComponent<CommunicationCameraController>();
        // Nearer than her face it would be no close-up any more.
        var rig = screen.communicationCameraController;
        (rig.cameraRootTransform, rig.zoomSpeed, rig.maxMagnificationRatio) = (pivot, Portrait.PinchSpeed, 260);

        var ui = Ui.Screen("UICanvas");
        var player = screen.communicationPlayerController = scene.AddComponent<CommunicationPlayerController>();
        player.communicationDirector = scene.AddComponent<CommunicationDirector>();
        player.communicationDirector.talkPlayerController = AutoCloseTalkPlayerController.Build(ui, 900, tail: false).At(Anchor.BottomLeft, 90, 180);
        var place = player.communicationDirector.characterPosition = new SceneObject("Place").Transform;
        // Half a turn, so that she faces the camera. The observers compare the forward direction
        // of this place with the camera's to tell whether she is seen from behind, so the model
        // and this turn belong together.
        place.LocalEuler = new(0, 180, 0);
        player.communicationDirector.characterEyeTargetPosition = camera.Transform;
        // Only a recipe: she is made when the director instantiates it, once it is known who she
        // is.
        player.communicationDirector.characterTemplate = new("Heroine", parent => new SceneObject("Heroine", parent).AddComponent<BasicCharacterController>().SceneObject);

        var planner = player.communicationPlanner = scene.AddComponent<CommunicationPlanner>();
        planner.communicationTouchEventObserver = Observer<CommunicationTouchEventObserver>();
        planner.communicationCameraEventObserver = Observer<CommunicationCameraEventObserver>();
        // Needed before the observer's Initialize, which measures the starting distance from it.
        planner.communicationCameraEventObserver.pivotTransform = pivot;
        // Made before the controls, because their eye button also switches the titles created
        // here.
        var requests = planner.communicationRequestController = Requests(scene, ui);
        requests.autoEventObserver = Observer<CommunicationAutoEventObserver>();
        (screen.communicationUIController, screen.hint) = Controls(ui, requests.effectController.titleObject);
        (requests.hint, requests.hintText) = (screen.hint, screen.hint.GetComponentInChildren<Label>()!);

        // Uses the camera and the place from above, so both have to be set before the first call.
        T Observer<T>() where T : CommunicationEventObserver, new()
        {
            var observer = scene.AddComponent<T>();
            (observer.mainCamera, observer.target) = (camera, place);
            return observer;
        }
    }

    static CommunicationRequestController Requests(SceneObject scene, Canvas ui)
    {
        var requests = scene.AddComponent<CommunicationRequestController>();
        requests.tapCounter = scene.AddComponent<CommunicationCharacterTapCounter>();
        // Holds nothing but the titles shown at the moment: HideTitle destroys all children, so
        // anything lasting must go elsewhere.
        var titles = ui.Area(1080, 200).At(Anchor.Top, 0, 40).Named("Titles");
        titles.SceneObject.AddComponent<CanvasGroup>();
        titles.SceneObject.AddComponent<CommunicationUIHideByButtonController>();
        var effects = requests.effectController = scene.AddComponent<CommunicationEffectController>();
        (effects.titleObject, effects.requestTouchTitleTemplate, effects.requestTouchAchieveTitleTemplate) = (titles.Transform, wish, thanks);
        return requests;
    }

    /// <summary>
    /// ShowRequestTouchTitle looks in it for a child named Words with an Image and fails if there
    /// is none.
    /// </summary>
    static readonly Template wish = Ui.Template<CanvasGroup>("Wish", 600, 120, (_, ui) => Motion.Pop(ui.At(Anchor.Top).Wish().At(Anchor.Center)));
    static readonly Template thanks = Ui.Template<CanvasGroup>("Thanks", 600, 120, (_, ui) => Motion.Pop(ui.At(Anchor.Top).Stamp("GOOD!", 64).At(Anchor.Center)));

    static (CommunicationUIController, CommunicationUIHideByTimeController) Controls(Canvas ui, Transform titles)
    {
        var buttons = ui.SceneObject.AddComponent<CommunicationUIController>();
        var controls = ui.Area().Cover().Named("Controls");
        buttons.canvasGroupController = controls.SceneObject.AddComponent<CanvasGroupController>();
        // One group for the view finder, the back button and the hint. The eye button and the
        // titles hang on the canvas itself and are not part of it.
        buttons.canvasGroupController.canvasGroup = controls.SceneObject.AddComponent<CanvasGroup>();
        controls.ViewFinder();
        controls.BackButton().At(Anchor.BottomLeft, 32, 36).Clicked.Wire(buttons.GoToBack);
        // The words for the beginning. When she asks for a touch, the request controller writes
        // into the same label and displays the hint again.
        var hint = controls.Glass("タッチ・なぞる・ホイールでズーム", 620, 60).At(Anchor.Bottom, 40, 52).Named("Hint");
        (hint.Words().Style, hint.TakesTouches) = (Look.Note.In(Color.White), false);
        hint.SceneObject.AddComponent<CanvasGroup>();
        // Stays, so that the others can be called back; not by the second tap of two.
        var show = ui.RoundButton<SingleIntervalButton>(Look.Cancel, Glyph.Eye, 104).At(Anchor.BottomRight, 32, 32).Named("ShowButton");
        // One click does two things, as the titles lie outside the group of controls and have to
        // be switched on their own.
        show.Clicked.Wire(buttons.OnClickUIToggle);
        show.Clicked.Wire(titles.GetComponent<CommunicationUIHideByButtonController>()!.SwitchDisplay);
        return (buttons, hint.SceneObject.AddComponent<CommunicationUIHideByTimeController>());
    }
}
