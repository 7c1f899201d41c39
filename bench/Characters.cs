/*
 * Builds a small world of three heroines and their motions, shows them in a hidden window, and
 * measures ordinary frames and changes of clothes. Run prepares the data directory and the window,
 * and Measure does the rest. Enter and Dress start work that ends in a callback, and both keep
 * drawing frames until that callback has set their flag. Frame times come from Program.Draw, which
 * takes off the drawing time.
 */
using System.Diagnostics;
using System.Numerics;
using Engine;
using Tessin.World;

namespace Tessin.Bench;

/// <summary>
/// Living heroines: the processor's work for a frame with three of them, and for a change of clothes. Where a program
/// stands in for the graphics card, its drawing is left out.
/// </summary>
static class Characters
{
    static readonly int[] cast = [1, 5, 9];

    public static void Run()
    {
        if (OperatingSystem.IsLinux() && Environment.GetEnvironmentVariable("DISPLAY") is null or "")
        {
            Console.WriteLine("characters: needs a display, for example: xvfb-run -a dotnet run -c Release --project bench -- characters");
            return;
        }
        var sink = Log.Sink;
        Log.Sink = entry => { if (entry.Kind != LogKind.Info) sink(entry); };
        DataDirectory.Path = Directory.CreateTempSubdirectory("characters").FullName;
        try
        {
            var folder = Path.Combine(DataDirectory.Path, "world");
            // Only the models of this cast and the motions are built, which spares making the
            // whole world.
            new Builder(folder, [.. cast.Select(FigureSteps.Models), FigureSteps.Motions]).Run();
            Directory.CreateDirectory(Path.Combine(DataDirectory.Path, "DAT"));
            Directory.Move(Path.Combine(folder, "assets"), Path.Combine(DataDirectory.Path, "DAT", "Resources"));
            Window.Open("Tessin", hidden: true);
            Measure();
            Window.Close();
        }
        finally
        {
            Directory.Delete(DataDirectory.Path, true);
            Log.Sink = sink;
        }
    }

    static void Measure()
    {
        // The camera has to exist before the heroines, because Enter hands the transform of
        // Camera.Main to each of them.
        var camera = SceneObject.Create<Camera>("Camera");
        camera.Transform.Position = new(0, 0.8f, 4);
        camera.Transform.LookAt(new(0, 0.8f, 0));
        (camera.FieldOfView, camera.Clear, camera.SceneObject.Tag) = (26, ClearMode.Color, Camera.MainTag);
        var heroines = cast.Select((id, i) => Enter(id, (i - 1) * 0.6f)).ToList();

        var frames = new List<double>();
        for (var i = 0; i < 400; i++)
        {
            foreach (var she in heroines)
            {
                // Each is moved a little every frame, so that her soft bones have something to
                // follow.
                she.Transform.Position += new Vector3(0, 0, MathF.Sin(i * 0.05f) * 0.01f);
                if (i % 100 == 0) she.PlayMotion("TalkA");
            }
            frames.Add(Program.Draw());
        }
        Program.Print("characters.soft_bones", heroines.Sum(h => h.GetComponentsInChildren<PhysicalBone>().Sum(b => b.Bones.Count)), "bones");
        // Of 400 frames the first 100 are dropped while things settle. Of the 300 left, sorted,
        // number 150 is the median.
        Program.Print("characters.three_heroines", frames.Skip(100).Order().ElementAt(150), "ms");

        // Every costume from its files, then from memory. Pictures go to the card when they are first drawn.
        var first = heroines[0];
        camera.Enabled = false;
        // With the camera off, this round loads the clothes without drawing them. The second
        // round, with the camera on, shows what their first drawing costs, and the third times the
        // change alone.
        var (time, longest) = Dress(first);
        Program.Print("characters.dress_from_files", time, "ms");
        camera.Enabled = true;
        Program.Print("characters.dress_longest_frame", Math.Max(longest, Dress(first).LongestFrame), "ms");
        camera.Enabled = false;
        Program.Print("characters.dress", Dress(first).Time, "ms");
    }

    /// <summary>Puts her into all her clothes.</summary>
    static (double Time, double LongestFrame) Dress(BasicCharacterController she)
    {
        var (times, longest) = (new List<double>(), 0.0);
        foreach (var no in (int[])[Heroine.FestiveNo, Heroine.BattleNo, Heroine.EverydayNo])
        {
            var done = false;
            var start = Stopwatch.GetTimestamp();
            // Festive clothes are passed for both arguments, while the other two go with the
            // everyday number as the first.
            she.ChangeParts(no == Heroine.FestiveNo ? no : Heroine.EverydayNo, no, () => done = true);
            while (!done) longest = Math.Max(longest, Program.Draw());
            times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            // The frame after the change counts towards the longest one, but not towards the time
            // of the change.
            longest = Math.Max(longest, Program.Draw());
        }
        // The time is that of the slowest of the three changes, not their sum.
        return (times.Max(), longest);
    }

    static BasicCharacterController Enter(int id, float x)
    {
        var she = new SceneObject("Heroine").AddComponent<BasicCharacterController>();
        she.Transform.Position = new(x, 0, 0);
        she.SceneObject.AddComponent<CharacterAutoWalkMotion>().characterController = she;
        var done = false;
        she.Initialize(new(CharacterModelLoadProfiles.Category.Character, [id, Heroine.EverydayNo, Heroine.EverydayNo]), "Basic");
        // Set before loading starts, so that the callback can't be missed.
        she.OnLoadViewModelHandler = _ => done = true;
        she.LoadViewModel();
        while (!done) Program.Draw();
        she.IK!.TraceAt(Camera.Main!.Transform);
        return she;
    }
}
