/*
 * Builds the object tree of the shop screen in code and connects its components by events. Build
 * creates the camera, the screen's controller and the players for touch and talk, while helpers
 * make the heroine's director, the visitors' talks and the courses they walk. Touches go to the
 * screen, the dialogue planner and an observer; planners and directors report back to the
 * characters player. The view runs along negative z: the camera is at 2.3, the heroine near 0, the
 * doors near -3.4 and the garden beyond.
 */
using System.Numerics;
using Engine;
using Course = Tessin.CourseCharacterController;
using Facial = Tessin.AbstractCharacterController.FacialSetting;

namespace Tessin;

/// <summary>
/// The player's shop, seen from behind the counter. The heroine who lives there stands before it and looks at the player; the
/// doors behind her are open, and visitors come down the garden path.
/// </summary>
public sealed class HomeScene : SceneBuilder
{
    /// <summary>Eye level of player and heroines.</summary>
    const float eyes = 0.99f;

    /// <summary>Outside the ground lies lower.</summary>
    const float garden = -0.10f;

    public override void Build()
    {
        var home = new SceneObject("Home");
        home.AddComponent<AutoExtraBGMPlayer>().key = "TESSIN_BGM02";
        var ui = Ui.Screen("UICanvas");
        var (camera, target) = Camera();
        var screen = home.AddComponent<HomeStateController>();
        screen.presentBoxPopup = PresentBoxPopupWindowController.Template;
        screen.tutorialHomeController = home.AddComponent<TutorialHomeController>();
        // The tutorial controller reads its checkpoint from this component to tell whether the
        // guide is due, so it has to be set before the screen loads.
        screen.tutorialHomeController.tutorialStateController = home.AddComponent<TutorialStateController>();

        // Assignment comes before wiring here, as the Wire calls reach planners and directors
        // through the fields of this player.
        var players = screen.charactersPlayer = home.AddComponent<HomeCharactersPlayer>();
        (players.physicalContactPlanner, players.physicalContactDirector) = (HomePhysicalContactPlanner.Build(home), Heroine(home, ui));
        players.physicalContactPlanner.OnCharacterActionEventHandler.Wire(players.OnPhysicalContactCharacterActionEvent);
        players.physicalContactPlanner.OnPlanChangedEventHandler.Wire(players.OnPhysicalContactPlanChangedEvent);
        players.dialoguePlanner = home.AddComponent<HomeDialoguePlanner>();
        players.dialoguePlanner.OnCharacterPopupEventHandler.Wire(players.OnDialogueCharacterPopupEvent);
        players.dialoguePlanner.OnCharacterTapEventHandler.Wire(players.OnDialogueCharacterTapEvent);
        players.dialogueDirector = Dialogues(home, ui, camera, target);
        players.dialogueDirector.OnFinishDialogueEventHandler.Wire(players.OnFinishDialogueEvent);

        var touch = home.AddComponent<CharacterTouch>();
        (touch.TargetCamera, touch.tapInterval) = (camera.GetComponent<Camera>(), 0.5f);
        touch.OnEventHandler.Wire(screen.OnTouchCharacter);
        touch.OnEventHandler.Wire(players.dialoguePlanner.OnTouchEvent);
        // GetComponent finds only an observer that is on home already, so this line must stay
        // after the step that puts it there. The two boxes that follow are 2.1 wide around x =
        // -1.67 and 1.67; they cover 0.62 to 2.72 on either side and leave an opening 1.24 wide.
        touch.OnEventHandler.Wire(home.GetComponent<TouchEventObserver>()!.OnTouchEvent);
        // Nobody is touched through the walls beside the doors.
        foreach (var x in (float[])[-1.67f, 1.67f]) Spot(home, new(x, 1.4f, -3.4f)).SceneObject.AddComponent<BoxCollider>().Size = new(2.1f, 3, 0.1f);
    }

    /// <summary>It looks at a target of its own; for talks both move over, so that two heroines find room in the picture.</summary>
    static (VeskaCameraController, SceneObject) Camera()
    {
        var target = new SceneObject("CameraTarget");
        var camera = new SceneObject("Camera") { Tag = Engine.Camera.MainTag }.AddComponent<Camera>();
        camera.FieldOfView = 36;
        camera.Near = 0.05f;
        camera.Far = 220;
        camera.Clear = ClearMode.Color;
        Place(camera.SceneObject, 2.3f);
        Place(target, 0);
        // Needs both positions, so it follows the two Place calls. It sets the first view;
        // AutoLookAtTarget gets the same target for the time when both are moving.
        camera.Transform.LookAt(target.Transform.Position);
        camera.SceneObject.AddComponent<AutoLookAtTarget>().Target = target.Transform;
        return (camera.SceneObject.AddComponent<VeskaCameraController>(), target);

        static void Place(SceneObject moved, float z)
        {
            // Camera and target shift by the same 0.26 at their own depth, so the view keeps its
            // direction. The heroine at x = 0.06 and a visitor at 0.48 have their middle at 0.27,
            // which the shifted view nearly meets.
            Vector3 alone = new(0, eyes, z), together = new(0.26f, eyes, z);
            moved.Transform.Position = alone;
            moved.AddComponent<TweenPathPlayer>();
            Way(moved, "DialogueIn", alone, together);
            // The way in reversed: it starts where that one ends and leads back to the first
            // place.
            Way(moved, "DialogueOut", together, alone);
        }
    }

    static void Way(SceneObject on, string name, params Vector3[] points)
    {
        // One object may carry several paths, told apart by name, so names must differ on the same
        // object: the camera has DialogueIn and DialogueOut, a course has for example 1In, 1Out,
        // 4In and 4Out.
        var path = on.AddComponent<PointPath>();
        (path.Name, path.Points) = (name, points);
    }

    static HomePhysicalContactDirector Heroine(SceneObject home, Canvas ui)
    {
        var director = home.AddComponent<HomePhysicalContactDirector>();
        director.characterTemplate = new("Heroine", parent => Figure("Heroine", parent).SceneObject);
        director.mainPosition = Spot(home, new(0.06f, 0, 0), 8);
        director.talkPlayerController = AutoCloseTalkPlayerController.Build(ui, 700).At(40, 204);
        return director;
    }

    static BasicCharacterController Figure(string name, Transform? parent)
    {
        // No model is chosen here, which lets the heroine and the visitors share this recipe.
        var figure = new SceneObject(name, parent).AddComponent<BasicCharacterController>();
        figure.shadowTemplate = FigureShadow.Template;
        return figure;
    }

    static Transform Spot(SceneObject home, Vector3 place, float turn = 0)
    {
        // The place is given in world space, the turn relative to the parent, so a turn of the
        // parent would add to it.
        var spot = new SceneObject("Spot", home.Transform).Transform;
        (spot.Position, spot.LocalEuler) = (place, new(0, turn, 0));
        return spot;
    }

    // Visitors

    static HomeDialogueDirector Dialogues(SceneObject home, Canvas ui, VeskaCameraController camera, SceneObject target)
    {
        var director = home.AddComponent<HomeDialogueDirector>();
        (director.cameraController, director.cameraTarget) = (camera, target);
        // Beside the heroine at home, and off behind the counter's end.
        director.dialoguePositionInPath = new SceneObject("ComeOver", home.Transform);
        // Starts at x = 0.42, where the longest visit of the garden course ends, and stops 0.42
        // beside the heroine, who stands at 0.06.
        Way(director.dialoguePositionInPath, "ComeOver", new(0.42f, 0, -1.3f), new(0.48f, 0, -0.08f));
        director.dialoguePositionOutPath = new SceneObject("Leave", home.Transform);
        Way(director.dialoguePositionOutPath, "Leave", new(0.9f, 0, 0), new(1.7f, 0, 0.3f));
        director.talkPlayerController = AutoCloseTalkPlayerController.Build(ui, 700, tail: false).At(40, 204);

        var player = director.storyPlayer = home.AddComponent<HomeDialogueStoryPlayer>();
        player.commandPlayerFactory = home.AddComponent<HomeDialogueStoryCommandPlayerFactory>();
        player.cameraController = camera;
        player.uiCanvas = ui;
        player.logCanvas = ui;
        player.storyTalkPlayerTemplate = StoryParts.Talk;
        // The stage must exist before the next line, which builds the controllers on it.
        player.stage = new SceneObject("Stage", home.Transform).Transform;
        player.charactersController = StoryParts.Unstaged(home, player.stage);
        // Story player and director hold the same button, and its clicks go to the story player.
        // It covers the screen, so it starts hidden; otherwise it would lie over the heroine and
        // the menu from the beginning.
        player.nextButton = director.dialogueNextButton = ui.Tappable().Cover().Named("NextButton").Hidden();
        player.nextButton.Clicked.Wire(player.OnPressNext);
        player.OnFinishHandler.Wire(director.OnFinishDialogueStory);

        director.courses = Courses(home);
        // Both courses report to the one director, so its handlers must cope with visitors from
        // either.
        foreach (var course in director.courses)
        {
            course.OnStartComeRunningUpEvent.Wire(director.OnStartComeRunningUp);
            course.OnFinishComeRunningUpEvent.Wire(director.OnFinishComeRunningUp);
            course.OnStartGoOutEvent.Wire(director.OnStartGoOut);
            course.OnFinishGoOutEvent.Wire(director.OnFinishGoOut);
        }
        return director;
    }

    /// <summary>
    /// Whoever is close to the player comes in; others wave from the garden. All come from behind the bushes, and keep to where
    /// the heroine at home doesn't hide them.
    /// </summary>
    static List<Course> Courses(SceneObject home)
    {
        // The routes share these points. Those outside lie at garden level, -0.10, and from the
        // door on the height is 0, so a visitor climbs between step and door. The door point at x
        // = -0.36 keeps within the opening between the wall boxes, which reaches 0.62 to either
        // side.
        Vector3 hedge = new(-2.7f, garden, -12.6f), path = new(-1.05f, garden, -11.8f), bend = new(-0.76f, garden, -8), gap = new(-2.5f, garden, -6.9f),
            step = new(-0.46f, garden, -4.6f), door = new(-0.36f, 0, -3.3f);
        Facial glad = new("FaceEyeWarai1", "FaceMouthLaugh1", "FaceEyePupilNormal", false, false), kind = new("FaceEyeYasasisa1", "FaceMouthSmile1", "FaceEyePupilNormal", false, false);
        // The number before a visit is the love it is set for. Both courses hold a short visit for
        // 1, which ends outside at z = -5.4 or -6.5, and one through the door for 4 or 6, which
        // ends inside at z = -2 or -1.9.
        return
        [
            Course("Path", (1, "Greeting", kind, [hedge, path, bend, new(-0.56f, garden, -5.4f)]), (4, "Greeting", glad, [hedge, path, bend, step, door, new(-0.33f, 0, -2)])),
            Course("Garden", (1, "LookAround", kind, [gap, new(-1.1f, garden, -6.9f), new(-0.66f, garden, -6.5f)]),
                (6, "Happy", glad, [gap, new(-1, garden, -6.6f), step, door, new(0.2f, 0, -2.5f), new(0.42f, 0, -1.9f)])),
        ];

        Course Course(string name, params (int Love, string Motion, Facial Face, Vector3[] Way)[] visits)
        {
            var course = new SceneObject(name, home.Transform).AddComponent<Course>();
            (course.visitorTemplate, course.characterContainer) = (visitor, new SceneObject("Visitor", course.Transform).Transform);
            // The love number also names the paths of the visit: 4 gives 4In and 4Out on the
            // course's object. Within one course it must therefore be unique.
            course.scenarios = [.. visits.Select(visit => new Course.PlacementScenario(visit.Love, Visit(course, $"{visit.Love}", visit.Motion, visit.Face, visit.Way)))];
            return course;
        }

        static Course.Scenario Visit(Course course, string name, string motion, Facial face, Vector3[] way)
        {
            Way(course.SceneObject, name + "In", way);
            // Reversed into a new array; way itself keeps its order, since its first point is
            // still needed for the starting spot.
            Way(course.SceneObject, name + "Out", [.. way.Reverse()]);
            // The time follows from the length, so short and long ways are walked at the same
            // pace: 19 m would take 20 s. The same time serves both directions.
            var seconds = new SmoothLine(way).Length / strollSpeed;
            // In order: where she starts, her way in, what she does on arrival, her way out. The
            // path names must match those given to Way above.
            return new(Spot(course.SceneObject, way[0]), new(course.SceneObject, name + "In", seconds), new(motion, face, Wait: 4), new(course.SceneObject, name + "Out", seconds));
        }
    }

    /// <summary>In metres a second.</summary>
    const float strollSpeed = 0.95f;

    /// <summary>
    /// One recipe serves both courses, and a figure goes under the parent passed in. The path
    /// player, the steps and the following sit on the same object, so they all act on one figure.
    /// </summary>
    static readonly Template visitor = new("Visitor", parent =>
    {
        var figure = Figure("Visitor", parent);
        var steps = figure.SceneObject.AddComponent<CharacterAutoWalkMotion>();
        (steps.characterController, steps.rotationSpeed) = (figure, 6);
        figure.SceneObject.AddComponent<CharacterFollow>().characterController = figure;
        figure.SceneObject.AddComponent<TweenPathPlayer>();
        return figure.SceneObject;
    });
}
