/*
 * Draws the widget gallery and three miniature screens in a window and saves each as a PNG under
 * artifacts/look in the repository. The pictures are for people to look at; the test itself only
 * fails on an exception or on a log entry above Info.
 */
using Engine;

namespace Tessin.Tests;

/// Shows every part of the house's look in every state on one screen and keeps the picture.
public class GalleryTests : GameTest
{
    [DrawnFact]
    public void Every_widget_shows()
    {
        Window.Open("Gallery");
        Picture("gallery", canvas =>
        {
            var sheet = canvas.Area(1358, 2415);
            // The sheet is wider than the screen; 1080 / 1358 brings its 2415 units of height down
            // to about 1920.
            sheet.Transform.LocalScale = new(1080 / 1358f);
            new Gallery(sheet).Build();
        });
        Picture("quest", Mockups.Quest);
        Picture("card", Mockups.Card);
        Picture("popup", Mockups.Popup);
        Assert.DoesNotContain(Logged, e => e.Kind != LogKind.Info);
    }

    static void Picture(string name, Action<Canvas> build)
    {
        var canvas = Ui.Screen("UICanvas");
        build(canvas);
        // Gives the canvas twenty frames before the capture, for whatever isn't finished in the
        // first.
        for (var i = 0; i < 20; i++) Window.RunFrame();
        var folder = Directory.CreateDirectory(Path.Combine(Repository, "artifacts", "look"));
        File.WriteAllBytes(Path.Combine(folder.FullName, $"{name}.png"), Window.Capture().ToPng());
        // All pictures share one window, so a canvas left behind would show up in the next one.
        canvas.SceneObject.Destroy();
    }

    static string Repository
    {
        get
        {
            // Climbs from the folder of the binaries to the one holding the solution, so the tests
            // have to run from somewhere below it.
            var folder = AppContext.BaseDirectory;
            while (!File.Exists(Path.Combine(folder, "Tessin.slnx"))) folder = Path.GetDirectoryName(folder)!;
            return folder;
        }
    }

    public override void Dispose()
    {
        base.Dispose();
        Window.Close();
    }
}
