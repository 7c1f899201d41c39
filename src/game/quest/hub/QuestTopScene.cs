/*
 * Builds the town's map: a button for each way into the quests, the banner of recommended quests,
 * the scene's info and the guide. Wire makes a plain button, and Place adds lock, dimming and
 * countdown to it; the main quests get only the plain kind, which has no IsLock. The guide
 * receives the same buttons and banner as the screen's controller, so what it locks or hides
 * changes the screen itself.
 */
using Engine;

namespace Tessin;

public sealed class QuestTopScene : SceneBuilder
{
    /// <summary>The town's picture among the backgrounds.</summary>
    const int townId = 21;

    public override void Build()
    {
        var ui = Ui.Screen("UICanvas");
        var scene = new SceneObject("QuestTop");
        var top = scene.AddComponent<QuestTopStateController>();
        top.backgroundImageController = scene.AddComponent<BackgroundImageController>();
        (top.backgroundImageController.backgroundImage, top.backgroundImageController.backgroundId) = (ui.Town(), townId);

        top.raidQuestButtonController = Place(ui.PlaceButton(Tessin.Place.Mountain, "レイド", 330), 676, 268);
        // Changes nothing on the screen by itself: the next time IsLock is set, it shows the sign
        // for what isn't released and hides the name.
        top.raidQuestButtonController.isRelease = false;
        top.labyrinthQuestButtonController = Place(ui.PlaceButton(Tessin.Place.Library, "ラビリンス", 340), 56, 330);
        top.mainQuestButtonController = Wire<QuestTopButtonController>(ui.PlaceButton(Tessin.Place.Forest, "メインクエスト", 510), 536, 578);
        top.dayOfWeekQuestButtonController = Place(ui.PlaceButton(Tessin.Place.Clock, "曜日クエスト", 350), 44, 728);
        var events = ui.PlaceButton(Tessin.Place.Festival, "イベント", 410);
        events.Time.At(Anchor.Top, 0, -78);
        top.eventQuestButtonController = Place(events, 620, 1134);
        top.pvpQuestButtonController = Place(ui.PlaceButton(Tessin.Place.Contest, "店舗対抗戦", 390), 36, 1120);

        top.questTopEventBannerController = Recommended(ui);
        top.sceneInfoController = SceneInfoController.Place(ui, "クエスト");

        var guide = top.tutorialQuestTopController = scene.AddComponent<TutorialQuestTopController>();
        guide.tutorialStateController = scene.AddComponent<TutorialStateController>();
        // Read only after the button has been wired above; before that the field would still be
        // null.
        guide.mainQuestButton = top.mainQuestButtonController.questButton;
        guide.questTopEventBannerController = top.questTopEventBannerController;
        // A new button with a lock must be added here too, or it stays open while the guide runs.
        guide.questTopButtonsExcludeMainQuestButton = [top.eventQuestButtonController, top.pvpQuestButtonController, top.dayOfWeekQuestButtonController,
            top.labyrinthQuestButtonController, top.raidQuestButtonController];
    }

    static T Wire<T>(PlaceParts place, float x, float y) where T : QuestTopButtonController, new()
    {
        // All four start hidden, because a plain button has no fields for countdown, lock or
        // release sign and so couldn't hide them later.
        foreach (var part in (Image[])[place.Time, place.New, place.Lock, place.NotReleased]) part.Hidden();
        var button = place.Button.At(x, y).SceneObject.AddComponent<T>();
        (button.questButton, button.newObject, button.questNameObject) = (place.Button, place.New.SceneObject, place.NamePlate.SceneObject);
        place.Button.Clicked.Wire(button.OnTap);
        return button;
    }

    static QuestTopRemainingTimeButtonController Place(PlaceParts place, float x, float y)
    {
        var button = Wire<QuestTopRemainingTimeButtonController>(place, x, y);
        // Wire has just hidden this object. It must be active again because IsLock switches only
        // the image's Enabled, which shows nothing on an inactive object.
        place.Lock.SceneObject.Active = true;
        button.lockIcon = place.Lock;
        // Only the picture is dimmed when locked; the name plate keeps its colour.
        button.lockImages = [place.Picture];
        button.lockImageColor = PlaceParts.Dim;
        button.nonReleaseObject = place.NotReleased.SceneObject;
        (button.timeObject, button.timeText) = (place.Time.SceneObject, place.TimeText);
        return button;
    }

    static QuestTopEventBannerController Recommended(Widget ui)
    {
        var parts = ui.Banner(700, 214);
        parts.Root.At(190, 1504).Flag("おすすめ").At(-10, -16);
        // The controller sits on the same object that it stores as recommendedObject, so hiding
        // the banner also switches off its animator and its button.
        var banner = parts.Root.SceneObject.AddComponent<QuestTopEventBannerController>();
        (banner.recommendedObject, banner.image, banner.bannerCellController) = (parts.Root.SceneObject, parts.Picture, parts.Root.SceneObject.AddComponent<BannerCellController>());
        banner.animator = parts.Root.SceneObject.AddComponent<Animator>();
        banner.animator.Controller = Movements.Banners;
        // Wired once for all banners: SetBanner gives the cell a new action each time, and the tap
        // runs whichever is set.
        parts.Button.Clicked.Wire(banner.bannerCellController.OnTap);
        return banner;
    }
}
