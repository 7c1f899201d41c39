/*
 * Builds the draw screen in code: the studio wall with the card's print, the camera, the page of
 * one draw and the head with coins and banners. It also hands the controllers the widgets they
 * work with, so a new widget field in one of them has to be filled here. GachaStateController gets
 * both the page and the head and connects them when it loads, while taps on the fixed buttons are
 * wired here straight to the controllers' methods.
 */
using Engine;

namespace Tessin;

/// <summary>The photo studio with the heroine whom a draw praises, its banner and its prices.</summary>
public sealed class GachaScene : SceneBuilder
{
    public override void Build()
    {
        var wall = Portrait.Page();
        wall.StudioWall();
        // Her card hangs as a print behind her.
        var print = wall.Portrait(null, Palette.Pale(Palette.Coral, 0.5f), 500, 600, 1.12f).At(540, 610).Turned(4);
        var picture = print.FindDeep("Picture", true)!.GetComponent<Image>()!;
        // Stays off until StartAnimation has the card's picture.
        picture.Enabled = false;
        Portrait.Camera(1.03f, 2.3f);
        var ui = Ui.Screen("UICanvas");
        var scene = new SceneObject("Gacha");
        var screen = scene.AddComponent<GachaStateController>();
        (screen.tutorialGachaController = scene.AddComponent<TutorialGachaController>()).tutorialStateController = scene.AddComponent<TutorialStateController>();

        var page = ui.Area().Cover().Named("Page");
        var gacha = screen.gachaUIController = page.SceneObject.AddComponent<GachaUIController>();
        // The shade ends at 1170 + 260 = 1430, where the plain ground takes over down to 1920.
        // Neither takes touches.
        page.Picture(Skins.Shade).Tinted(Color.Hex(0xFFDDBF)).Box(0, 1170, 1080, 260).TakesTouches = false;
        page.Surface(Color.Hex(0xFFDDBF)).Box(0, 1430, 1080, 490).TakesTouches = false;
        // The pill itself is the area that is switched off, so its words go with it.
        var time = page.Picture(Skins.Pill(66)).Box(40, 606, 330, 66).Named("RemainingTime");
        (gacha.remainingTimeArea, gacha.remainingTimeText) = (time.SceneObject, time.Text(Look.Name.Sized(30).In(Palette.CoralDark), "").At(Anchor.Center, 0, -2));
        // This one starts 22 from the left edge; the other ends at 954 + 104 = 1058, which is 22
        // from the right edge of 1080.
        gacha.leftButton = page.RoundButton(Look.Secondary, Glyph.Left, 104).At(22, 898).Named("LeftButton");
        gacha.rightButton = page.RoundButton(Look.Secondary, Glyph.Right, 104).At(954, 898).Named("RightButton");
        gacha.leftButton.Clicked.Wire(gacha.OnTapLeftArrow);
        gacha.rightButton.Clicked.Wire(gacha.OnTapRightArrow);

        var info = page.Featured();
        info.Root.At(190, 1154);
        info.Loupe.Clicked.Wire(gacha.OnTapCharacterInfo);
        var featured = gacha.gachaAppearanceSpecialCharacterController = new SceneObject("Featured").AddComponent<GachaAppearanceSpecialCharacterController>();
        (featured.characterInfoArea, featured.cardImage) = (info, picture);
        // Clear destroys the children of this place, so nothing but heroines belongs under it.
        // They take on its position and its half turn.
        featured.characterPosition = new SceneObject("Place", featured.Transform).Transform;
        featured.characterPosition.LocalPosition = new(-0.2f, 0, 0);
        featured.characterPosition.LocalEuler = new(0, 180, 0);
        // The component has to be on the top object, where InitializeCharacterController looks for
        // it.
        featured.characterTemplate = new("Heroine", parent => new SceneObject("Heroine", parent).AddComponent<BasicCharacterController>().SceneObject);

        var line = page.Glass("", 996, 66).At(42, 1296);
        gacha.shortDescriptionText = line.Words();
        gacha.shortDescriptionText.Style = Look.Name.Sized(30).In(Color.White);
        gacha.gachaExecButtonArea = page.Grid(496, 168, 24, columns: 2).At(Anchor.Top, 0, 1482).Named("Deals");
        // As large as a low deal button, 372 by 92. It fits between the two buttons added next:
        // from 354 to 726, with 14 free on either side.
        gacha.gachaExntendExecButtonArea = page.Area(372, 92).At(354, 1374).Named("ExtendedDeals");
        page.Button(Look.Cancel.Small, Glyph.Sort, "提供割合").Box(40, 1382, 300, 76).Clicked.Wire(gacha.OnTapGachaAppearances);
        page.Button(Look.Cancel.Small, Glyph.Info, "ガチャ詳細").Box(740, 1382, 300, 76).Clicked.Wire(gacha.OnTapGachaDetail);

        // Hidden until LoadGachaList finds no draw to show.
        screen.nothingObject = ui.Nothing("いま開催中のガチャはありません").At(Anchor.Center, 0, -80).Hidden().SceneObject;
        ui.Awning();
        // Has to be set before GachaUIController.Awake runs, which writes its UrlKey.
        gacha.sceneInfoController = SceneInfoController.Place(ui, "ガチャ", belowHeader: false);
        screen.gachaCommonUIController = Head(ui);
    }

    static GachaCommonUIController Head(Widget ui)
    {
        var head = ui.Area().Cover().Named("Head");
        var common = head.SceneObject.AddComponent<GachaCommonUIController>();
        // Holds both purses, so they are switched together. The purchase button hangs on the head
        // itself and stays when tickets are shown.
        var coins = head.Area().Cover().Named("Coins");
        (common.coinArea, common.paidCoinText, common.freeCoinText) = (coins.SceneObject, Coin(coins, 40, "有償", Palette.CoralDark), Coin(coins, 384, "無償", Palette.Label));
        var tickets = head.Stock(Icon.Ticket, 240, "").At(40, 172);
        (common.ticketArea, common.ticketCountText, common.ticketImage) = (tickets.SceneObject, tickets.Words(), tickets.GetComponentsInChildren<Image>(true).Last());
        head.Button(Look.Primary.Small, Icon.Gem, "購入").Sized(256, 76).At(Anchor.TopRight, 40, 164).Named("PurchaseButton").Clicked.Wire(common.OnTapPayment);

        var banners = head.Area(1080, 300).At(0, 252).Named("Banners");
        banners.Put<TouchArea>("Ground").Cover();
        var content = banners.Area(1000, 300).At(Anchor.Top).Named("Content");
        // The banners hang from its upper middle.
        (content.Rect.Pivot, content.Rect.AnchoredPosition) = (new(0.5f, 1), default);
        // One handler for the swiper, the dots and GachaCommonUIController, so that they agree on
        // the current page.
        common.pageScrollHandler = banners.SceneObject.AddComponent<PageScrollHandler>();
        common.pageScrollRect = banners.SceneObject.AddComponent<GachaBannerSwiper>();
        (common.pageScrollRect.content, common.pageScrollRect.cellWidth, common.pageScrollRect.pageScrollHandler) = (content.Rect, 1000, common.pageScrollHandler);
        common.pageScrollRectIndex = head.PageDots(common.pageScrollHandler).At(Anchor.Top, 0, 564);
        return common;
    }

    /// <summary>
    /// Returns the label for the amount, which is filled later. At 320 wide, the first purse ends
    /// at 360 and the second runs from 384 to 704.
    /// </summary>
    static Label Coin(Widget on, float x, string kind, Color color)
    {
        var stock = on.Stock(Icon.Gem, 320, "").At(x, 172);
        stock.Text(Look.Label.Sized(25).In(color), kind, Anchor.Left).Cover(66, 0, 0, 0);
        return stock.Words().Cover(60, 0, 24, 0).Aligned(Anchor.Right);
    }
}
