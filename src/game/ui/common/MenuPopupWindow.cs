/*
 * Builds the game's menu as a grid of tiles, and a second popup that lists credits. A tile's press
 * runs its OnTap method, which starts a scene change, opens the help, or puts another popup in the
 * menu's place. In that last case OpenInstead hides the menu's contents and shows them again when
 * the other popup closes, so the menu itself is never closed on the way.
 */
using Engine;

namespace Tessin;

/// <summary>The menu behind the footer's last button. It stays open until its choice has covered the screen.</summary>
public sealed class MenuPopupWindow : OverlayPopupWindow
{
    /// <summary>Hidden while another popup has the word.</summary>
    internal SceneObject contents = null!;
    internal Template inquiryPopup = null!, creditPopup = null!;

    HelpService helpService = null!;

    public override void Initialize()
    {
        // OnTapHelp uses this field without a check, so Initialize has to run before a tile can be
        // pressed.
        helpService = ApplicationComponentManager.Get<HelpService>();
        base.Initialize();
    }

    static void Load(Screens scene) => SceneTransitionManager.Instance.LoadAsync(scene, LoadType.Simple);

    public void OnTapClose() => Close();
    public void OnTapProfile() => Load(Screens.UserProfile);
    public void OnTapItemShop() => Load(Screens.Shop);
    public void OnTapFriend() => Load(Screens.Friend);
    public void OnTapItemList() => Load(Screens.ItemList);
    public void OnTapPastEvent() => Load(Screens.PastEventQuest);
    public void OnTapOption() => Load(Screens.GameOption);
    public void OnTapHelp() => helpService.OpenHelpTop();
    public void OnTapInquiry() => OpenInstead<InquiryPopupWindow>(inquiryPopup);
    public void OnTapCredit() => OpenInstead<OkPopupWindow>(creditPopup).SetOkButtonText("閉じる");

    /// <summary>
    /// T has to match the component the template is made with, as OkPopupWindow does for
    /// CreditPopup. The opened popup is returned so that the caller can still adjust it, as
    /// OnTapCredit does with the button text.
    /// </summary>
    T OpenInstead<T>(Template template) where T : OverlayPopupWindow
    {
        contents.Active = false;
        var popup = Overlay.Popup.Open<T>(template);
        popup.OnCloseEvent.Add(() =>
        {
            // The menu may have been destroyed before the other popup closes, and its contents
            // must not be touched then.
            if (!IsDestroyed) contents.Active = true;
        });
        return popup;
    }

    public static readonly Template Template = PopupFrames.Template<MenuPopupWindow>("MenuPopup", (popup, ui) =>
    {
        var page = ui.Sized(920, 1130).Area().Cover().Named("Contents");
        // The window frame, the tiles and the close button are all built on this page, so
        // switching this one object hides or shows them together.
        popup.contents = page.SceneObject;
        (popup.inquiryPopup, popup.creditPopup) = (InquiryPopupWindow.Template, CreditPopup.Template);
        page.PopupWindow("メニュー", 1130).Cover();
        var tiles = page.Grid(264, 236, 20, 3).At(Anchor.Top, 0, 132);
        (Icon Icon, string Words, Action Act)[] choices =
        [
            (Icon.Card, "プロフィール", popup.OnTapProfile), (Icon.Gem, "ショップ", popup.OnTapItemShop), (Icon.Clover, "フレンド", popup.OnTapFriend),
            (Icon.Chest, "アイテム", popup.OnTapItemList), (Icon.Clock, "過去イベント", popup.OnTapPastEvent), (Icon.Gear, "オプション", popup.OnTapOption),
            (Icon.Book, "ヘルプ", popup.OnTapHelp), (Icon.Letter, "お問い合わせ", popup.OnTapInquiry), (Icon.Heart, "クレジット", popup.OnTapCredit),
        ];
        foreach (var (icon, words, act) in choices)
        {
            var tile = tiles.Button<SingleIntervalButton>(Look.Cancel.Tall(236) with { FontSize = 32 }, words).Sound(SEKey.SE_common001).Named(words);
            tile.Icon(icon, 124).At(Anchor.Top, 0, 26);
            // The 150 matches the lower end of the icon, 26 + 124, so the words begin below it.
            // Change these numbers together.
            tile.Words().Cover(8, 150, 8, 22);
            tile.Clicked.Wire(act);
        }
        page.Button<SingleIntervalButton>(Look.Cancel, "閉じる").Sized(400, 112).At(Anchor.Bottom, 0, 52).Named("CloseButton").Clicked.Wire(popup.OnTapClose);
    });
}

/// <summary>Whose work the game stands on.</summary>
static class CreditPopup
{
    const string thanks = """
        <size=34><color=#8A5A36>文字</color></size>
        モトヤLマルベリ3等幅　M PLUS 1　Noto Sans CJK JP

        <size=34><color=#8A5A36>ライブラリ</color></size>
        SDL・SDL3-CS　raylib・Raylib-cs　SkiaSharp
        Svg.Skia　SharpGLTF
        SQLite・Microsoft.Data.Sqlite　MessagePack for C#
        AngleSharp　NVorbis　SharpZipLib　.NET

        すべての作者のみなさまに、ありがとう！
        """;

    public static readonly Template Template = PopupFrames.Template<OkPopupWindow>("CreditPopup", (popup, page) =>
    {
        page.PopupPage("クレジット");
        page.Text(Look.SmallBody.Sized(28) with { LineHeight = 1.6f }, thanks).Wide(800);
        // OnTapCredit adds no listener for OK, so the button is wired to Close here.
        page.OkButton(popup).Clicked.Wire(popup.Close);
    });
}
