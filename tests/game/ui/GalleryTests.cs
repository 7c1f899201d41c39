using Engine;

namespace Tessin.Tests;

/// Shows every part of the house's look in every state on one screen and keeps the picture.
public class GalleryTests : GameTest
{
    [Fact]
    public void Every_widget_shows()
    {
        Window.Open("Gallery");
        var canvas = new SceneObject("UICanvas", rect: true).AddComponent<Canvas>();
        var sheet = canvas.Area().Box(0, 0, 1358, 2415);
        sheet.Transform.LocalScale = new(1080 / 1358f);
        new Gallery(sheet).Build();
        for (var i = 0; i < 20; i++) Window.RunFrame();
        var folder = Directory.CreateDirectory(Path.Combine(Repository, "artifacts"));
        File.WriteAllBytes(Path.Combine(folder.FullName, "gallery.png"), Window.Capture().ToPng());
        Assert.DoesNotContain(Logged, e => e.Kind != LogKind.Info);
    }

    static string Repository
    {
        get
        {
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
