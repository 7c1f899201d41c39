/*
 * Writes the effects into a temporary bundle, loads ten of them and plays them together in a
 * hidden window. Run first times frames of the empty stage, then 30 rounds of making all ten,
 * running them for 24 frames and destroying them. What the ten cost is the median busy frame less
 * the median empty one. Step supplies both kinds of frame time, without the drawing.
 */
using System.Diagnostics;
using System.Numerics;
using Engine;
using Tessin.World;

namespace Tessin.Bench;

/// <summary>
/// Effects of battles: the processor's work for a frame in which ten of them run, and for putting one on the stage. The
/// graphics card's driver is left out.
/// </summary>
static class Effects
{
    static readonly string[] names =
    [
        "HitCriticalAttackAdvantage", "StormFire", "IgnitionBuffB", "HitRevive", "BadStatusSealed", "StrikeWater", "HitCancellation", "BurstShot", "ChargeLight", "BadStatusPoison",
    ];

    public static void Run()
    {
        if (OperatingSystem.IsLinux() && Environment.GetEnvironmentVariable("DISPLAY") is null or "")
        {
            Console.WriteLine("effects: needs a display, for example: xvfb-run -a dotnet run -c Release --project bench -- effects");
            return;
        }
        ComponentTypes.Register(typeof(GameManager).Assembly);
        var file = Path.GetTempFileName();
        var writer = new BundleWriter("effects");
        EffectBook.AddAll(writer);
        writer.Write(file);
        Window.Open("Tessin", hidden: true);
        var camera = new SceneObject("Camera") { Tag = Camera.MainTag }.AddComponent<Camera>();
        camera.Transform.Position = new(0, 1, -6);
        var book = Bundle.Open(file);
        Template[] heaviest = [.. names.Select(n => book.Load<Template>(n)!)];

        var (empty, busy, making) = (new List<double>(), new List<double>(), new List<double>());
        for (var i = 0; i < 100; i++) empty.Add(Step());
        for (var round = 0; round < 30; round++)
        {
            var effects = new List<SceneObject>();
            for (var i = 0; i < heaviest.Length; i++)
            {
                var start = Stopwatch.GetTimestamp();
                // Side by side, 0.4 apart, from -2 to 1.6, in view of the camera.
                effects.Add(heaviest[i].Instantiate(new Vector3((i - 5) * 0.4f, 0.8f, 0), Quaternion.Identity));
                making.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            }
            // All ten are still there.
            for (var i = 0; i < 24; i++) busy.Add(Step());
            foreach (var effect in effects)
                if (effect != null) effect.Destroy();
            // This frame isn't recorded, so what follows from destroying the effects stays out of
            // the busy times.
            Step();
        }
        Program.Print("effects.ten_running", Median(busy) - Median(empty), "ms");
        Program.Print("effects.make_one", Median(making), "ms");
        book.Close();
        Window.Close();
        File.Delete(file);

        // Drops the first fifth as warm-up and takes the middle of the rest: of 100 times 20 go,
        // and number 40 of the sorted 80 is taken.
        static double Median(List<double> times) => times.Skip(times.Count / 5).Order().ElementAt(times.Count * 2 / 5);
    }

    static double Step()
    {
        var start = Stopwatch.GetTimestamp();
        Loop.Step(1 / 60f);
        // The clock also covers the drawing done within the step, which is taken off here.
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds - Gpu.DrawingTime;
    }
}
