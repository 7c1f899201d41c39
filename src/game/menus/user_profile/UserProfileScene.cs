/*
 * Builds the profile screen: a card with two editable texts, the leader of team 1 and a button
 * showing the player's id. The widgets are handed to UserProfileStateController, which fills them
 * and reacts to them. Line makes each editable row and ties its field and button to that
 * controller.
 */
using Engine;

namespace Tessin;

/// <summary>The shopkeeper's card.</summary>
public sealed class UserProfileScene : SceneBuilder
{
    public override void Build()
    {
        var ui = Ui.Screen("UICanvas");
        ui.Wall();
        // Created ahead of the rows, because the handlers made in Line need it.
        var screen = new SceneObject("UserProfile").AddComponent<UserProfileStateController>();
        screen.sceneInfoController = SceneInfoController.Place(ui, "プロフィール");

        var card = ui.Panel(40).Box(28, 292, 1024, 500).Named("Card");
        card.Tape().At(Anchor.Top, 0, -28).Turned(-2);
        card.Text(Look.Title.Sized(46), "店長カード").At(Anchor.Top, 0, 40);
        screen.nickname = Line(card, screen, "ニックネーム", 116);
        screen.greetingMessage = Line(card, screen, "あいさつ", 296);

        ui.Text(Look.Label.Sized(30), "チーム1のリーダー", Anchor.Left).Box(44, 816, 500, 48);
        (screen.memberFrame, screen.memberParent) = (leaderFrame, ui.Area(1024, 276).At(28, 872).Named("Leader").Transform);
        screen.aliasIdButton = ui.Button(Look.Cancel.Tall(128), "").Box(28, 1184, 1024, 128).Named("AliasIdButton");
        screen.aliasIdText = screen.aliasIdButton.Words();
        screen.aliasIdText.Style = Look.Heading.Sized(40);
        screen.aliasIdButton.Icon(Icon.Card, 76).At(Anchor.Left, 28);
        ui.Text(Look.Note.Sized(27), "タップするとコピーされます。フレンドに教えてあげましょう。").Box(40, 1326, 1000, 48);
        ui.BackButton().Clicked.Wire(screen.OnClickReturnButton);
    }

    // Her skill for the team isn't told here, so her helpers stand in the middle.
    static readonly Template leaderFrame = Ui.Template<TeamEditFormationDetailFrameController>("Leader", 1024, 276, (leader, ui) =>
    {
        var frame = ui.TeamFrame(TeamRole.Leader);
        frame.ShowLeaderSkill(false);
        leader.Drive(frame);
    });

    /// <summary>
    /// The field starts locked. The button unlocks it through OnClickChangeButton, and the end of
    /// editing locks it again through OnEditEnd. The parts are placed from y: with 116 the label is
    /// at 116, the field spans 172 to 260 and the button 170 to 262, so the button stands out by 2
    /// above and below.
    /// </summary>
    static InputField Line(Widget card, UserProfileStateController screen, string label, float y)
    {
        card.Text(Look.Label.Sized(30), label, Anchor.Left).Box(44, y, 500, 48);
        var field = card.Field("").Box(40, y + 56, 720, 88).Named(label);
        field.Interactable = false;
        field.Ended.Wire(_ => screen.OnEditEnd(field));
        card.Button(Look.Secondary.Medium, "かえる").Box(784, y + 54, 200, 92).Named(label + "Button").Clicked.Wire(() => screen.OnClickChangeButton(field));
        return field;
    }
}
