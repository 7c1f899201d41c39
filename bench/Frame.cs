using System.Diagnostics;
using Engine;
using Tessin.World;

namespace Tessin.Bench;

/// The processor's work for a frame of the whole game: three heroines with moving hair and skirts behind 300 widgets.
/// Where a program stands in for the graphics card, its drawing is told apart.
static class Frame
{
    const int SoftBones = 200, Widgets = 300;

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
        // Hair and skirts first; where they have fewer joints, arms and legs move too.
        var soft = Enumerable.Range(1, 3).SelectMany(Enter).OrderBy(b => !ModelFile.IsSoft(b.SceneObject.Name)).Take(SoftBones).ToArray();
        Fill(Ui.Screen("UICanvas"));

        var time = 0f;
        void Move()
        {
            time += 1 / 60f;
            foreach (var bone in soft) bone.LocalRotation = Rotation.FromEuler(MathF.Sin(time * 3) * 4, 0, 0);
            Loop.Step(1 / 60f);
        }

        Print("frame.full_scene", Move);
        Program.Print("frame.moving_bones", soft.Length, "bones");
        Print("frame.at_rest", () => Loop.Step(1 / 60f));
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 100; i++) Loop.Step(1 / 60f);
        Program.Print("frame.at_rest_allocated", (GC.GetAllocatedBytesForCurrentThread() - before) / 100.0, "bytes");
        Window.Close();
    }

    static void Print(string name, Action frame)
    {
        var (own, drawing) = (new List<double>(), new List<double>());
        for (var i = 0; i < 200; i++)
        {
            var start = Stopwatch.GetTimestamp();
            frame();
            own.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds - Gpu.DrawingTime);
            drawing.Add(Gpu.DrawingTime);
        }
        Program.Print(name, own.Skip(50).Order().ElementAt(75), "ms");
        Program.Print(name + "_drawing", drawing.Skip(50).Order().ElementAt(75), "ms");
    }

    /// Puts a heroine on the stage and gives her joints.
    static IEnumerable<Transform> Enter(int id)
    {
        var file = ModelFile.Write(Cast.Get(id).Make(Heroine.EverydayNo, Quality.Game));
        var model = Model.Load(file, $"{id}.glb").Instantiate($"{id}");
        model.Transform.Position = new((id - 2) * 0.5f, 0, 0);
        return model.Transform.Find("JOINT")!.Subtree().Skip(1);
    }

    static void Fill(Canvas ui)
    {
        for (var i = 0; i < Widgets / 3; i++)
        {
            var (x, y) = (i % 10 * 106 + 12, i / 10 * 190 + 12);
            ui.Panel().Box(x, y, 100, 180);
            ui.Icon(Icon.Gem, 60).At(x + 20, y + 20);
            ui.Text(Look.Note, $"持ち物{i}").At(x + 6, y + 120);
        }
    }
}
