/*
 * Renders a heroine in a hidden window and compares a few pixels of the captured picture with the
 * paints she was made from and with the camera's background. The log sink is swapped before the
 * window opens, so that messages from the opening are caught as well; the finally block closes the
 * window and puts the former sink back. The picture is written before the checks, so that it is
 * there to look at when one of them fails.
 */
using System.Numerics;
using Engine;
using Engine.Tests;

namespace Tessin.World.Tests;

/// <summary>A heroine on a stage as the game shows her; the picture is kept to be looked at.</summary>
[Collection("stage")]
public class StageTests
{
    [DrawnFact]
    public void A_heroine_stands_on_the_stage()
    {
        var (sink, logged) = (Log.Sink, new List<LogEntry>());
        Log.Sink = logged.Add;
        Window.Open("Stage", hidden: true);
        try
        {
            var camera = SceneObject.Create<Camera>("Camera");
            (camera.FieldOfView, camera.Clear, camera.Background) = (26, ClearMode.Color, Color.Hex(0xE0E8F6));
            camera.Transform.Position = new(0, 0.85f, 4);
            camera.Transform.LookAt(new(0, 0.78f, 0));
            var shadow = SceneObject.Create<SpriteRenderer>("Shadow");
            (shadow.Sprite, shadow.Color, shadow.Transform.LocalEuler) = (Shapes.Dot, Color.Hex(0x282246, 0.5f), new(90, 0, 0));
            var heroine = Cast.Get(1);
            Model.Load(ModelFile.Write(heroine.Make(Heroine.EverydayNo, Quality.Game)), "heroine.glb").Instantiate("Heroine");
            Loop.Step(0);

            var picture = Window.Capture();
            File.WriteAllBytes(Path.Combine(Directory.CreateDirectory(Path.Combine(Repository, "artifacts")).FullName, "heroine.png"), picture.ToPng());
            Assert.DoesNotContain(logged, e => e.Kind != LogKind.Info);
            Near(heroine.Hair.Root, camera, 1.40f);
            Near(heroine.Face.Skin, camera, 1.20f);
            // Compared exactly, unlike the paints: in this corner nothing may cover or tint the
            // background.
            Assert.Equal(camera.Background, picture.GetPixel(20, 20));

            // The picture's colour at a height on her front, light and shade apart.
            void Near(SkiaSharp.SKColor paint, Camera eye, float height)
            {
                var at = eye.WorldToScreen(new(0, height, 0.1f)) * Screen.Density;
                // Screen points count their height from the bottom, the picture's rows from the
                // top: in a picture 600 high, 450 becomes row 150.
                var seen = picture.GetPixel((int)at.X, picture.Height - (int)at.Y);
                var expected = Color.FromBytes(paint.Red, paint.Green, paint.Blue);
                // Distance in colour space: 0.2 off in all three channels gives 0.346 and passes,
                // 0.21 gives 0.364 and fails.
                var difference = new Vector3(seen.R - expected.R, seen.G - expected.G, seen.B - expected.B);
                Assert.True(difference.Length() < 0.35f, $"At {height} m there is {seen}, not {expected}.");
            }
        }
        finally
        {
            Window.Close();
            Log.Sink = sink;
        }
    }

    static string Repository
    {
        get
        {
            // Climbs from the test's binaries, which must lie below the solution's folder: above
            // the root GetDirectoryName gives null, and Path.Combine throws.
            var folder = AppContext.BaseDirectory;
            while (!File.Exists(Path.Combine(folder, "Tessin.slnx"))) folder = Path.GetDirectoryName(folder)!;
            return folder;
        }
    }
}
