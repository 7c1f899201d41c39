using Engine;

namespace Tessin.Tests;

/// Draws all parts of the house's look into `artifacts/look`.
public class ScreenPictures : CoreTest
{
    [DrawnFact]
    public void Every_part_shows()
    {
        Window.Open("Screens", hidden: true);
        Studio.Open();
        Keep("Gallery", canvas => Gallery.Build(canvas));
        Assert.DoesNotContain(Logged, e => e.Kind is not (LogKind.Info or LogKind.Warning));
    }

    static void Keep(string name, Action<Canvas> build)
    {
        build(Ui.Screen("UICanvas"));
        var heroines = Scenes.Current.Roots.Select(root => root.GetComponent<BasicCharacterController>()).OfType<BasicCharacterController>().ToList();
        for (var i = 0; i < 500 && Samples.IsReady && heroines.Exists(she => she.ViewModelInstance == null || she.Animator == null || !she.Visibility); i++) Window.RunFrame(0.01f);
        // Heroines take up their poses.
        for (var i = 0; i < (heroines.Count > 0 ? 14 : 2); i++) Window.RunFrame(0.05f);
        var folder = Directory.CreateDirectory(Path.Combine(Samples.Repository, "artifacts", "look"));
        File.WriteAllBytes(Path.Combine(folder.FullName, $"{name}.png"), Window.Capture().ToPng());
        foreach (var thing in Scenes.All.Where(scene => scene != Scenes.Lasting).SelectMany(scene => scene.Roots).Where(root => root.Name != "Screen").ToList()) thing.Destroy();
        Window.RunFrame(0.01f);
    }

    public override void Dispose()
    {
        Samples.Close();
        base.Dispose();
        Window.Close();
        GC.SuppressFinalize(this);
    }
}
