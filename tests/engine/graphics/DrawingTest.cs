using System.Collections.Concurrent;
using System.Runtime.ExceptionServices;

namespace Engine.Tests;

/// <summary>Draws into a hidden window of 720 x 1280 pixels. It belongs to one thread, on which all these tests run.</summary>
public abstract class DrawingTest
{
    static readonly BlockingCollection<Action> work = [];

    static DrawingTest() => new Thread(() =>
    {
        foreach (var action in work.GetConsumingEnumerable()) action();
    })
    { IsBackground = true }.Start();

    protected static void Draw(Action test)
    {
        using var done = new ManualResetEventSlim();
        ExceptionDispatchInfo? failure = null;
        work.Add(() =>
        {
            var (sink, logged) = (Log.Sink, new List<LogEntry>());
            try
            {
                MainThread.Claim();
                Log.Sink = logged.Add;
                Window.Open("Tests", hidden: true);
                test();
                Assert.DoesNotContain(logged, e => e.Kind != LogKind.Info);
            }
            catch (Exception error) { failure = ExceptionDispatchInfo.Capture(error); }
            finally
            {
                Loop.End();
                Log.Sink = sink;
                done.Set();
            }
        });
        done.Wait();
        failure?.Throw();
    }

    protected static Camera Eye(float depth = 0)
    {
        var camera = SceneObject.Create<Camera>("Camera");
        camera.Depth = depth;
        camera.Orthographic = true;
        camera.OrthographicSize = 1;
        camera.Clear = ClearMode.Color;
        camera.Background = Color.Black;
        camera.Transform.Position = new(0, 0, -5);
        return camera;
    }

    /// <summary>An upright square that looks back at the camera.</summary>
    protected static MeshRenderer Square(Color color, float x = 0, float y = 0, float z = 0, float size = 0.4f, string shader = "Unlit")
    {
        var square = SceneObject.Create<MeshRenderer>("Square");
        square.Mesh = Shapes.Floor();
        square.SharedMaterials = [new Material(shader) { Color = color }];
        (square.Transform.Position, square.Transform.LocalScale) = (new(x, y, z), new(size));
        square.Transform.LocalEuler = new(-90, 0, 0);
        return square;
    }

    /// <summary>
    /// Draws a frame and gives the colours at places of the picture, counted from -1 to 1 like the world of `Eye`
    /// (its sides lie at ±0.5625).
    /// </summary>
    protected static Func<float, float, string> Frame()
    {
        Loop.Step(0.01f);
        var picture = Window.Capture();
        return (x, y) => Name(picture.GetPixel((int)(picture.Width / 2 + x * picture.Height / 2), (int)(picture.Height / 2 - y * picture.Height / 2)));
    }

    /// <summary>As #RGB, in steps of 17.</summary>
    protected static string Name(Color c) => $"#{Digit(c.R)}{Digit(c.G)}{Digit(c.B)}";

    static string Digit(float share) => ((int)MathF.Round(share * 15)).ToString("X");
}
