/*
 * Builds the scene in which one model at a time is tried: camera, place, a column of tools and the
 * testers behind them. Each tester is added to the scene, put into a field of ModelTestController
 * and wired to its buttons. The buttons act on whichever character that controller has last handed
 * to the testers. Some things are only prepared here and come alive later, such as the animator
 * tester and the outline buttons.
 */
using Engine;

namespace Tessin;

/// <summary>Tries the eyes, the swinging parts and the outlines of every model.</summary>
public sealed class ModelTestScene : SceneBuilder
{
    public override void Build()
    {
        var (camera, _) = TestStage.Camera();
        var scene = new SceneObject("ModelTest");
        var screen = scene.AddComponent<ModelTestController>();
        (screen.place, screen.characterTemplate) = (TestStage.Place(), TestStage.Character);
        var ui = Ui.Screen("UICanvas");
        ui.Frame("モデル");
        var tools = ui.Tools();

        var people = CharacterTestSetting.Read("Character").items;
        // The controller's Start chooses this person, so one must be set here and the list must
        // not be empty.
        screen.who = people[0];
        tools.Section("だれ").Choices(people, screen.Choose);

        var eyes = screen.eyes = scene.AddComponent<TestEyesIKController>();
        // The eyes follow the camera's transform itself, so they keep to it when the camera is
        // moved.
        eyes.traceTarget = camera.Transform;
        // As one sees her: her right is on the left.
        tools.Section("目").Actions(("右上", eyes.LookAtRightTop), ("上", eyes.LookAtTop), ("左上", eyes.LookAtLeftTop), ("右", eyes.LookAtRight), ("正面", eyes.LookAtCenter), ("左", eyes.LookAtLeft),
            ("右下", eyes.LookAtRightBottom), ("下", eyes.LookAtBottom), ("左下", eyes.LookAtLeftBottom), ("カメラを見る", eyes.TraceOn));

        Animators(tools, screen.animators = scene.AddComponent<AnimatorDebugger>());

        var physics = screen.physics = scene.AddComponent<TestPhysicController>();
        tools.Section("揺れ・声").Actions(("ふだんの揺れ", physics.ChangePhysicalBoneSceneAttributeNormal), ("バトルの揺れ", physics.ChangePhysicalBoneSceneAttributeBattle),
            ("うしろを向く", physics.MarkStartDirectionalMove),
            ("読みなおす", physics.LoadCharacter), ("声を左右から", () => physics.SetPhysics(true)), ("声を中央から", () => physics.SetPhysics(false)));

        var guides = screen.guides = new SceneObject("Guides").AddComponent<Guides>();
        var view = Viewer(guides);
        // The bones belong to the model and are sought anew at each press, while the viewer stays
        // the same for every character and is simply switched.
        tools.Section("見えないもの").Actions(("骨", screen.SwitchBones), ("カメラの範囲", () => view.Enabled = !view.Enabled));

        // The last of the three places is where the camera stands while the scene is built, so the
        // starting view is among those one can move to.
        var outlines = screen.outlines = scene.AddComponent<TestOutlineController>();
        (outlines.targetCamera, outlines.cameraPositions) = (camera, [new(0, 1.1f, -0.9f), new(0, 0.5f, -2), camera.Transform.Position]);
        var section = tools.Section("りんかくの太さ");
        outlines.inputField = section.Field("太さ");
        // Gives the width a value to read before anybody has typed one.
        outlines.inputField.Text = "1";
        section.Action("カメラを移す", outlines.ChangeCameraPosition);
        // Stays empty here. Choose fills it once a model has loaded and clears it at the next
        // choice.
        screen.outlineButtons = tools.Section("りんかくを変える部分");
    }

    /// <summary>
    /// Makes the buttons for movement and the two panels of triggers, one for each set of
    /// movements, and leaves both panels with the tester.
    /// </summary>
    static void Animators(ColumnLayout tools, AnimatorDebugger animators)
    {
        // Starts when there is somebody to move.
        animators.Enabled = false;
        tools.Section("動き").Actions(("ふだん", animators.ChangeAnimatorBasic), ("バトル", animators.ChangeAnimatorBattle), ("歩く", animators.StartWalk),
            ("待つ", () => animators.ChangeIdle(0)), ("弱っている", () => animators.ChangeIdle(3)), ("身がまえる", () => animators.ChangeIdle(4)),
            ("1/4の速さ", () => animators.ChangeTimeScale(0.25f)), ("ふつうの速さ", () => animators.ChangeTimeScale(1)));
        animators.basicPanel = Triggers("Greeting", "TalkA", "Happy", "Shy", "Surprised", "Signature");
        animators.battlePanel = Triggers("AttackA", "AttackAll", "Special", "Support", "Damage", "Win");

        SceneObject Triggers(params string[] names)
        {
            var panel = tools.Grid(316, 72, 14, columns: 3);
            // The name is both the button's label and the trigger that is set, so it must be
            // spelled as the animation controller spells it.
            foreach (var name in names) panel.Action(name, () => animators.SetTrigger(name));
            return panel.SceneObject;
        }
    }

    /// <summary>Looks at a face as the story's camera might, and shows nothing itself.</summary>
    static CameraGizmoDrawer Viewer(Guides guides)
    {
        var camera = new SceneObject("Viewer").AddComponent<Camera>();
        camera.Enabled = false;
        camera.FieldOfView = 24;
        camera.Near = 0.3f;
        // The viewer stands 0.7 aside and 0.7 in front, about 0.99 from the upright line through
        // the origin, so that line lies between Near at 0.3 and Far at 1.4.
        camera.Far = 1.4f;
        (camera.Transform.Position, camera.Transform.LocalEuler) = (new(0.7f, 1.25f, -0.7f), new(0, -45, 0));
        // Draws the range of the camera it sits on, and starts switched off until its button is
        // pressed.
        var view = camera.SceneObject.AddComponent<CameraGizmoDrawer>();
        (view.guides, view.Enabled) = (guides, false);
        return view;
    }
}
