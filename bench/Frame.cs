/*
 * Measures frames of a crowded scene, of the same scene at rest, and of 5000 components that do
 * nothing. Run builds the scene once and takes it apart between the measurements, so their order
 * matters. Enter puts up a heroine with enough soft bones, Fill lays the widgets over the stage,
 * and Print times a frame and then estimates the cost of drawing it.
 */
using System.Diagnostics;
using Engine;
using Tessin.World;

namespace Tessin.Bench;

/// <summary>
/// The processor's work for a frame of the whole game: three heroines with moving hair and skirts behind 300 widgets.
/// Where a program stands in for the graphics card, its drawing is told apart.
/// </summary>
static class Frame
{
    const int softBones = 200, widgets = 300;

    public static void Run()
    {
        if (OperatingSystem.IsLinux() && Environment.GetEnvironmentVariable("DISPLAY") is null or "")
        {
            Console.WriteLine("frame: needs a display, for example: xvfb-run -a dotnet run -c Release --project bench -- frame");
            return;
        }
        Window.Open("Tessin", hidden: true);
        var camera = SceneObject.Create<Camera>("Camera");
        camera.Transform.Position = new(0, 0.8f, 4);
        camera.Transform.LookAt(new(0, 0.8f, 0));
        (camera.FieldOfView, camera.Clear) = (26, ClearMode.Color);
        var bones = 0;
        var hips = new List<Transform>();
        for (var id = 1; id <= 3; id++) bones += Enter(id, hips);
        Fill(Ui.Screen("UICanvas"));

        Print("frame.full_scene", () =>
        {
            // Turning the hips by up to 10 degrees either way keeps the hair and skirts swinging.
            foreach (var one in hips) one.LocalRotation = Rotation.FromEuler(new(0, MathF.Sin((float)Time.Now * 3) * 10, 0));
            Loop.Step(1 / 60f);
        });
        Program.Print("frame.soft_bones", bones, "bones");
        // From here on the soft bones rest and the hips are no longer turned, so what remains is a
        // still scene.
        foreach (var manager in SceneObject.FindAll<PhysicalBoneManager>().ToArray()) manager.Enabled = false;
        Print("frame.at_rest", () => Loop.Step(1 / 60f));
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 100; i++) Loop.Step(1 / 60f);
        Program.Print("frame.at_rest_allocated", (GC.GetAllocatedBytesForCurrentThread() - before) / 100.0, "bytes");
        foreach (var root in Scenes.Current.Roots.ToArray()) root.Destroy();
        // Lets the destroyed scene go before the idle components are added and measured.
        Loop.Step(1 / 60f);
        for (var i = 0; i < 5000; i++) new SceneObject("Idle").AddComponent<Idler>();
        Print("frame.idle_components", () => Loop.Step(1 / 60f));
        Window.Close();
    }

    /// <summary>Takes part in each frame and does nothing.</summary>
    class Idler : Behaviour
    {
        protected override void Update() { }
    }

    static void Print(string name, Action frame)
    {
        var own = new List<double>();
        for (var i = 0; i < 200; i++)
        {
            var start = Stopwatch.GetTimestamp();
            frame();
            own.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds - Gpu.DrawingTime);
        }
        // Of 200 frames the first 50 are warm-up. Number 75 of the 150 left, sorted, is the
        // median.
        var median = own.Skip(50).Order().ElementAt(75);
        Program.Print(name, median, "ms");
        // Processor time hardly minds a busy machine. A capture waits until all before it has been drawn.
        Window.Capture();
        var before = Environment.CpuUsage.TotalTime;
        for (var i = 0; i < 100; i++) Window.RunFrame(1 / 60f);
        Window.Capture();
        // The processor time of 100 frames on all threads, shared out per frame, less the median
        // above. What remains is put down to drawing.
        Program.Print(name + "_drawing", (Environment.CpuUsage.TotalTime - before).TotalMilliseconds / 100 - median, "ms of all processors");
    }

    /// <summary>Puts a heroine on the stage and tells how many soft bones she has. Ribbons make up for short hair.</summary>
    static int Enter(int id, List<Transform> swinging)
    {
        var file = ModelFile.Write(Cast.Get(id).Make(Heroine.EverydayNo, Quality.Game));
        var model = Model.Load(file, $"{id}.glb").Instantiate($"{id}");
        // The ids 1 to 3 stand at -0.5, 0 and 0.5.
        model.Transform.Position = new((id - 2) * 0.5f, 0, 0);
        var joints = model.Transform.Find("JOINT")!.Subtree().ToList();
        var soft = joints.Where(j => ModelFile.IsSoft(j.SceneObject.Name)).ToList();
        var hips = joints.Find(j => j.SceneObject.Name == "hips")!;
        swinging.Add(hips);
        // A third of 200 is 66.7, so each heroine gets at least 67 soft bones and the three
        // together at least 201.
        while (soft.Count < softBones / 3f)
        {
            // A ribbon hangs from the hips whenever the count divides by four, and otherwise from
            // the last soft bone. With 64 bones, number 64 starts at the hips and 65 and 66
            // lengthen it.
            var above = soft.Count % 4 == 0 ? hips : soft[^1];
            soft.Add(new SceneObject($"ribbon{soft.Count}", above).Transform);
            soft[^1].LocalPosition = new(0.02f, 0.1f, 0);
        }
        var manager = model.AddComponent<PhysicalBoneManager>();
        manager.globalColliders = [.. joints.Where(j => j.SceneObject.Name.Contains("_leg") || j.SceneObject.Name == "chest").Select(Cover)];
        // A soft bone whose parent isn't soft begins a chain, and only such bones become roots.
        // The ribbons must be there already, or they would be left out.
        foreach (var first in soft.Where(j => !soft.Contains(j.Parent!))) manager.addBoneRoot(first.SceneObject.AddComponent<PhysicalBone>());
        return soft.Count;

        static PhysicalBoneCollider Cover(Transform joint)
        {
            joint.SceneObject.AddComponent<SphereCollider>().Radius = 0.07f;
            return joint.SceneObject.AddComponent<PhysicalBoneCollider>();
        }
    }

    static void Fill(Canvas ui)
    {
        for (var i = 0; i < widgets / 3; i++)
        {
            // Ten groups to a row: number 23 is in column 3 of row 2, at x 330 and y 392. Each of
            // the 100 groups has three widgets.
            var (x, y) = (i % 10 * 106 + 12, i / 10 * 190 + 12);
            ui.Panel().Box(x, y, 100, 180);
            ui.Icon(Icon.Gem, 60).At(x + 20, y + 20);
            ui.Text(Look.Note, $"持ち物{i}").At(x + 6, y + 120);
        }
    }
}
