/*
 * Builds the screen that describes an event or a labyrinth and hands its widgets to the state
 * controller, which fills them while loading and handles the taps wired here.
 */
using Engine;

namespace Tessin;

public sealed class QuestEventDescriptionScene : SceneBuilder
{
    public override void Build()
    {
        var ui = Ui.Screen("UICanvas");
        var screen = new SceneObject("QuestEventDescription").AddComponent<QuestEventDescriptionStateController>();
        QuestSelectBackgroundController.Build(ui);
        ui.Awning();
        // The sign starts with the word for events; the controller changes it only for a
        // labyrinth.
        screen.kindText = ui.Sign("イベント", belowHeader: false).Words();
        var banner = ui.Banner(1000, 562);
        banner.Root.At(40, 220);
        ui.Tape().At(440, 192);
        (screen.bannerImage, screen.periodText) = (banner.Picture, ui.Glass("", 1016).At(32, 806).Words());
        var page = ui.Panel().Box(32, 884, 1016, 660);
        screen.titleText = page.Text(Look.Heading, "", Anchor.Left).Box(44, 30, 930, 66);
        page.DottedLine(928).At(44, 104);
        screen.descriptionText = page.Text(Look.Body.Sized(34), "", Anchor.TopLeft).Box(44, 132, 930, 500);
        screen.descriptionText.Overflow = Overflow.Wrap;

        var footer = ui.ActionFooter("ステージへ");
        footer.Back.Clicked.Wire(screen.OnTapReturnButton);
        screen.eventButton = footer.Main!.Named("EventButton");
        screen.eventButton.Clicked.Wire(screen.OnTapEventButton);
        // A second main button beside the footer's own: the controller shows the one for events or
        // this one, by the quest's category.
        screen.labyrinthButton = footer.Root.Button(Look.Primary, "書庫へ").Sized(560, 112).At(488, 1780).Named("LabyrinthButton");
        screen.labyrinthButton.Clicked.Wire(screen.OnTapLabyrinthButton);
    }
}
