/*
 * Builds the login bonus screen in code and hands its parts to their controllers. Build makes the
 * camera, background and heroine first, then one canvas with the stamp card, the daily page, the
 * special page and a shared button. Daily and Special each return their root area, which goes into
 * the list of objects a controller holds for that page. Both set up their reward through Today, so
 * a change there shows on both pages.
 */
using Engine;

namespace Tessin;

/// <summary>A heroine in the shop with the card of stamps, or a campaign's page.</summary>
public sealed class LoginBonusScene : SceneBuilder
{
    public override void Build()
    {
        Portrait.Camera(1.32f, 1.66f);
        var page = Portrait.Page();
        var screen = new SceneObject("LoginBonus").AddComponent<LoginBonusStateController>();
        var picture = page.Picture().Cover().Named("Background");
        picture.Covers = true;
        screen.backgroundImageController = picture.SceneObject.AddComponent<BackgroundImageController>();
        (screen.backgroundImageController.backgroundImage, screen.backgroundImageController.backgroundId) = (picture, 1);

        var heroine = screen.characterModelController = new SceneObject("Heroine").AddComponent<LoginBonusCharacterModelController>();
        heroine.Transform.LocalEuler = new(0, 176, 0);
        heroine.characterPosition = new SceneObject("Place", heroine.Transform).Transform;
        // Makes an object with nothing but the controller; LoadCharacter instantiates it under
        // characterPosition and has the controller load the model.
        heroine.characterTemplate = new("Heroine", parent => new SceneObject("Heroine", parent).AddComponent<BasicCharacterController>().SceneObject);
        // She faces the player, so her own left is on the right.
        (heroine.startPos, heroine.endPos) = (new(1.4f, 0, 0), new(0.2f, 0, 0));

        var ui = Ui.Screen("UICanvas");
        var wall = ui.Area().Cover().Named("Page");
        wall.Wall();
        wall.Awning();
        var board = screen.loginBonusUIController = ui.SceneObject.AddComponent<LoginBonusUIController>();
        Card(ui, board);
        var daily = Daily(ui, board);
        // Must run before the next line, which reads the loginBonusUISpecialController that
        // Special sets on screen.
        var special = Special(ui, screen);
        (board.dailyObjects, screen.loginBonusUISpecialController.specialObjects) = ([daily.SceneObject], [wall.SceneObject, special.SceneObject]);

        // Hangs on the canvas itself and stands in neither list, so it belongs to no single page.
        board.nextButton = ui.Button<SingleIntervalButton>(Look.Primary, "つぎへ").Sized(360, 112).At(Anchor.Bottom, 0, 76).Named("NextButton");
        board.nextButton.Clicked.Wire(board.GoToNext);
    }

    static void Card(Widget ui, LoginBonusUIController board)
    {
        // The card's rows become the parents for the cells, in their order. No cell is made here:
        // the board gets only the template.
        var card = ui.StampCard("ログインボーナス");
        card.Root.At(28, 40);
        (board.cellParents, board.resetTimeText, board.loginBonusCell) = ([.. card.Rows.Select(row => row.Transform)], card.Reset, LoginBonusCellController.Template);
    }

    static Area Daily(Widget ui, LoginBonusUIController board)
    {
        var daily = ui.Area().Cover().Named("Daily");
        var today = daily.Panel(36).Box(600, 730, 452, 470).Named("TodayReward");
        today.Tape(180, 54).At(Anchor.Top, 0, -24).Turned(-3);
        today.Text(Look.Heading.Sized(36), "きょうのごほうび").At(Anchor.Top, 0, 44);
        today.Picture(Skins.Rays).Tinted(Color.Hex(0xFFE07A)).Sized(360, 360).At(Anchor.Top, 0, 72);
        board.todayRewardController = Today(today, 229, 190, today.NameBar("", 76).Box(26, 366, 400, 76), 34);

        var points = daily.Panel(34).Box(640, 1224, 412, 96).Named("FriendPoint");
        points.Icon(Icon.Clover, 76).At(Anchor.Left, 20);
        points.Text(Look.Label.Sized(28), "フレンドポイント", Anchor.Left).Box(106, 8, 290, 40);
        (board.friendPointObject, board.friendPointText) = (points.SceneObject, points.Text(Look.Number.Sized(40), "0", Anchor.Left).Box(106, 42, 200, 50));

        // A child of the daily area, so it goes with that page when the area is switched off or
        // moved.
        var talk = StoryParts.Talk.Instantiate(daily.Transform).GetComponent<StoryTalkPlayerController>()!;
        board.talkPlayerController = talk;
        return daily;
    }

    static Area Special(Widget ui, LoginBonusStateController screen)
    {
        var special = ui.Area().Cover().Named("Special");
        var panel = screen.loginBonusUISpecialController = special.SceneObject.AddComponent<LoginBonusUISpecialController>();
        // The heights stack up: the banner ends at 664 + 310 = 974, the description runs from 986
        // to 1042, the period from there to 1086, and the reward area starts at 1100. Making one
        // taller means moving those below it.
        panel.bannerImage = special.Picture().Sized(1024, 310).At(Anchor.Top, 0, 664).Named("Banner");
        panel.descriptionText = special.Text(Look.Body.Sized(34), "").Box(40, 986, 1000, 56);
        panel.periodTimeText = special.Text(Look.Note.Sized(28), "").Box(40, 1042, 1000, 44);
        var today = special.Area(1080, 560).At(Anchor.Top, 0, 1100).Named("TodayReward");
        today.Picture(Skins.Rays).Tinted(Color.Hex(0xFFE07A)).Sized(760, 760).At(Anchor.Top, 0, -110);
        today.Text(Look.Title.OnDark(Palette.CoralDark, 11), "きょうのごほうび").At(Anchor.Top, 0, 20);
        panel.todayRewardController = Today(today, 240, 230, today.NameBar("", 84).Sized(560, 84).At(Anchor.Top, 0, 380), 36);
        return special;
    }

    /// <summary>
    /// Takes middle as the icon's centre below the top of place and edge as its wanted side length.
    /// With 229 and 190, the cell of 120 is put at 229 - 60 = 169 and scaled by 190 / 120, about
    /// 1.58. The caller makes the name bar, since its place and size differ between the pages.
    /// </summary>
    static LoginBonusTodayRewardController Today(Widget place, float middle, float edge, Image name, float size)
    {
        var today = place.SceneObject.AddComponent<LoginBonusTodayRewardController>();
        // Cells are made for an edge of 120.
        var icon = place.Area(120, 120).At(Anchor.Top, 0, middle - 60);
        icon.Transform.LocalScale = new(edge / 120);
        (today.rewardIconController, today.todayRewardNameText, today.nameArea) = (icon.SceneObject.AddComponent<RewardIconController>(), name.Words(), name);
        today.todayRewardNameText.Style = Look.Heading.Sized(size);
        return today;
    }
}
