/*
 * Sets up the home screen in two moods and a visit between two heroines. Each method first dresses
 * the shop and places its heroines through Studio, then lays the talk and controls on the canvas.
 * Greeting and Birthday share HomePanel, whose flag shows or hides the birthday story button;
 * Visit has a talk window instead.
 */
using System.Numerics;
using Engine;

namespace Tessin.Tests;

/// The home screen, its visitors, and what opens from there.
static class HomeScreens
{
    public static void Greeting(Canvas ui)
    {
        Studio.Shop(1);
        Studio.Heroine(1, 1, new(0.06f, 0, 0), 8, "Greeting", "FaceEyeYasasisa1", "FaceMouthLaugh1");
        var speech = ui.Speech();
        speech.Root.At(40, 216);
        (speech.Name.Text, speech.Words.Text) = ("ひより", "おはよう、店長！\nきょうも、いちばん乗りだね！");
        HomePanel(ui, birthday: false);
        ui.State();
        ui.Places(Icon.Shop, menu: true);
    }

    public static void Birthday(Canvas ui)
    {
        Studio.Shop(2);
        Studio.Heroine(12, 1, new(0, 0, 0), 8, "Happy", "FaceEyeWarai1", "FaceMouthLaugh1");
        var speech = ui.Speech();
        speech.Root.At(40, 216);
        (speech.Name.Text, speech.Words.Text) = ("さえ", "……べつに、待っていません。\nケーキも、見ていません。");
        HomePanel(ui, birthday: true);
        ui.State();
        ui.Places(Icon.Shop, menu: true);
    }

    static void HomePanel(Widget ui, bool birthday)
    {
        // It wakes when it is complete.
        var place = ui.Area().Cover().Hidden();
        // The panel is built while place is hidden and switched on only afterwards, so its
        // start-up code finds its fields set. The setters below then work on a live panel.
        var panel = OverlayHomeUIController.Build(place);
        place.SceneObject.Active = true;
        panel.birthdayStoryButton.SceneObject.Active = birthday;
        panel.SetPresentCount(12);
        panel.SetMissionCount(3);
        panel.SetNoticeReadStatus(true);
        // Banners are added one by one, without an action to carry out; CommitBanner and
        // RebuildIndex follow once the last is in.
        foreach (var name in (string[])["home_gacha", "home_guide", "home_welcome"]) panel.AddBanner(Samples.Banner(name), new None<BannerAction>());
        panel.CommitBanner();
        panel.RebuildIndex();
    }

    /// A visitor has come over for a chat; the evening's light is on. The whole screen leads on.
    public static void Visit(Canvas ui)
    {
        Studio.Shop(3);
        Studio.Heroine(1, 1, new(-0.20f, 0, 0), -16, "Surprised", "FaceEyeOdoroki1", "FaceMouthAmazed1");
        Studio.Heroine(4, 1, new(0.22f, 0, -0.08f), 20, "TalkA", "FaceEyeWarai2", "FaceMouthGrinning1");
        // This button covers the whole canvas, so a tap need not hit the small mark in the window.
        ui.Tappable().Cover().Named("NextButton");
        var window = ui.TalkWindow();
        window.Text(Look.Talk, "ひより、また練習？　「いらっしゃいませ」って、\n寝ごとでも言ってたよ。", Anchor.TopLeft).Box(66, 84, 892, 300);
        window.Picture(Skins.NextMark).At(Anchor.BottomRight, 66, 58);
        ui.NamePlate("はやて").At(60, 1398);
    }
}
