/*
 * Builds the gallery in a hidden window, runs two frames and saves `Gallery.png`. The log is
 * checked last, so an entry beyond Info and Warning fails the test with the picture already
 * written.
 */
using Engine;

namespace Tessin.Tests;

/// <summary>Draws all parts of the house's look into `artifacts/look`.</summary>
public class ScreenPictures : CoreTest
{
    [DrawnFact]
    public void Every_part_shows()
    {
        Window.Open("Screens", hidden: true);
        Gallery.Build(Ui.Screen("UICanvas"));
        for (var i = 0; i < 2; i++) Window.RunFrame(0.05f);
        Studio.Keep("Gallery");
        Assert.DoesNotContain(Logged, e => e.Kind is not (LogKind.Info or LogKind.Warning));
    }

    public override void Dispose()
    {
        base.Dispose();
        Window.Close();
        GC.SuppressFinalize(this);
    }
}
