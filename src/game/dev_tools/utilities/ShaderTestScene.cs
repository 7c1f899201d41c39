/*
 * Builds a screen for developers: a camera, a log panel, rows of buttons and a walking figure.
 * Some buttons add a component to an object, and its Start does the work; the asset and walk
 * testers are made once and keep their state between presses. What they log reaches the panel
 * through LogView.
 */
using Engine;

namespace Tessin;

/// <summary>Small things to try, one button each. Most of them answer in the log.</summary>
public sealed class ShaderTestScene : SceneBuilder
{
    const string habits = """{ "threshold": 50, "turnTrends": [{ "turn": 1, "choices": [] }] }""";

    public override void Build()
    {
        var (_, pivot) = TestStage.Camera();
        // Whatever is made here looks ahead.
        pivot.LocalEuler = new(0, 180, 0);
        var scene = new SceneObject("ShaderTest");
        var ui = Ui.Screen("UICanvas");
        ui.Frame("道具");
        var log = ui.Panel().Cover(16, 760, 16, 816).Named("Log");
        // The label goes straight to LogView, which writes to it at each log entry.
        var lines = scene.AddComponent<LogView>().text = log.Text(Look.Tiny, "", Anchor.BottomLeft).Cover(24, 16, 24, 16).Plain();
        lines.Overflow = Overflow.Show;

        var tools = ui.Tools();
        var assets = scene.AddComponent<TestAssetController>();
        tools.Section("アセットバンドル").Actions(("開く", assets.LoadAssetBundle), ("頭を読む", assets.LoadAsset), ("置く", assets.CreateInstance), ("閉じる", () => assets.UnloadAssetBundle(false)),
            ("中身ごと閉じる", () => assets.UnloadAssetBundle(true)), ("片づける", assets.UnloadUnusedAsset), ("場面を読みなおす", assets.ReloadScene), ("タイトルへ直接", assets.GoToTitle));
        tools.Section("ためす").Actions(("データベース", Start<DBTester>), ("JSON", () => new Template("JsonTester", parent =>
        {
            var tester = new SceneObject("JsonTester", parent).AddComponent<JsonTester>();
            // JsonTester parses this in its Start, so it has to be set by then.
            tester.json = habits;
            return tester.SceneObject;
        }).Instantiate()), ("店舗対抗戦", Start<PvpTester>), ("カメラの向き", () => pivot.SceneObject.AddComponent<RotationDebugger>()));
        // The speeds change the engine's time. LogTime measures with a Stopwatch, so its readings
        // stay in real seconds.
        tools.Section("時間").Actions(("1/4の速さ", () => Run(0.25f)), ("ふつうの速さ", () => Run(1)), ("3倍の速さ", () => Run(3)),
            ("時計をはじめる", () => LogTime.Instance.StartTime()), ("時計を読む", () => LogTime.Instance.LogCheckTime("道具")));

        var walker = Walker(ui, scene);
        tools.Section("歩く").Actions(("向きを変える", walker.OnClickButton), ("歩き方を変える", walker.OnClickChange));
    }

    /// <summary>
    /// Each press makes a new object, so the test runs again.
    /// </summary>
    static void Start<T>() where T : Component, new() => new SceneObject(typeof(T).Name).AddComponent<T>();

    static void Run(float scale) => new SceneObject("TimeScaler").AddComponent<TimeScaler>().scale = scale;

    /// <summary>Somebody who can also be put elsewhere with a finger.</summary>
    static WalkStateTester Walker(Canvas ui, SceneObject scene)
    {
        var place = ui.Panel().Sized(190, 190).At(Anchor.TopRight, 40, 180).Named("Walker");
        place.SceneObject.AddComponent<DraggableUI>();
        // The clips move the node of this name, while a finger moves the panel around it, so the
        // two don't write the same position.
        place.Icon(Icon.Girl, 90).At(Anchor.Center).Named("Girl");
        var walker = scene.AddComponent<WalkStateTester>();
        walker.animator = place.SceneObject.AddComponent<Animator>();
        // The way is twice the step: 40 units in 0.8 seconds, then 90 in 0.4.
        walker.moveController2 = [Walk(20, 0.8f), Walk(45, 0.4f)];
        // Entry 0, to agree with the index at which WalkStateTester begins.
        walker.animator.Controller = walker.moveController2[0];
        return walker;
    }

    /// <summary>
    /// Makes a controller with one looping clip for each way. WalkStateTester plays the states by
    /// these names, so both lists must agree.
    /// </summary>
    static AnimationController Walk(float step, float seconds)
    {
        (string Name, float X, float Y)[] ways = [("WalkDown", 0, -step), ("WalkLeft", -step, 0), ("WalkUp", 0, step), ("WalkRight", step, 0)];
        var controller = new AnimationController { Name = "Walk", Layers = { new() { States = [.. ways.Select(way => new AnimationState { Name = way.Name, Clip = way.Name })] } } };
        // Each clip runs from the opposite side through the middle: with a step of 20, WalkDown
        // goes from Y 20 to -20.
        foreach (var (name, x, y) in ways)
            controller.Clips[name] = new()
            {
                Length = seconds, Loop = true,
                Tracks = [new() { Node = "Girl", Kind = TrackKind.Position, Relative = true, Times = [0, seconds], Values = [-x, -y, 0, x, y, 0] }]
            };
        return controller;
    }
}
