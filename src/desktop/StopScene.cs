/*
 * Holds the window on a page of explanation after the game's preparation has thrown. Show
 * registers the scene with that error, loads it and runs the window itself, so its caller goes on
 * to clean up only when the window is done.
 */
using Engine;

namespace Tessin.Desktop;

/// <summary>What the window says when the game can't begin, until it is closed.</summary>
sealed class StopScene(Exception error) : SceneBuilder
{
    public static void Show(Exception error)
    {
        Scenes.Register("Stop", () => new StopScene(error));
        Scenes.Load("Stop");
        Window.Run();
    }

    public override void Build()
    {
        var ui = Ui.Screen("UICanvas");
        ui.Wall();
        ui.Awning();
        ui.Sign("準備中", belowHeader: false);
        var page = ui.Panel(44).Sized(960, 520).At(Anchor.Center);
        page.Icon(Icon.Camera, 130).At(Anchor.Top, 0, 60);
        // Only a denied file gets words of its own; the details of other errors are left to the
        // log.
        var words = error is UnauthorizedAccessException ? "読み書きできないファイルがあって、\nゲームをはじめられませんでした。" : "ゲームをはじめられませんでした。";
        page.Text(Look.Heading, DiskRoom.Explain(words + "\nくわしくは、データフォルダの game.log へ。")).At(Anchor.Center, 0, 70);
    }
}
