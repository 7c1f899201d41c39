using Engine;

namespace Tessin.Desktop;

/// <summary>What the window says when the game can't begin, until it is closed.</summary>
sealed class StopScene : SceneBuilder
{
    public static void Show()
    {
        Scenes.Register("Stop", () => new StopScene());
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
        page.Text(Look.Heading, DiskRoom.Explain("ゲームをはじめられませんでした。\nくわしくは、データフォルダの game.log へ。")).At(Anchor.Center, 0, 70);
    }
}
