using Engine;

namespace Tessin;

/// <summary>The counter at the foot of most screens: a button for each main screen, and the menu.</summary>
public sealed partial class OverlayFooterUIController : VeskaBehaviour
{
    /// <summary>A button and the screens behind it.</summary>
    internal sealed record SceneButtonSet(OverlaySceneButtonUIController controller, List<Screens> sceneTypes);

    internal List<SceneButtonSet> sceneButtons = [];
    internal SceneObject sceneButtonsContainer = null!;
    internal Template menuPopup = null!;

    public void SetButtonSpriteByScene(Screens scene) => SetButtonSprites(set => set.sceneTypes.Contains(scene));
    public void SetButtonSpriteNormal() => SetButtonSprites(_ => false);

    void SetButtonSprites(Func<SceneButtonSet, bool> isActive)
    {
        foreach (var set in sceneButtons) set.controller.SetSprite(isActive(set));
    }

    public void SetNoticeIconActiveByScene(Screens scene, bool active)
    {
        foreach (var set in sceneButtons.Where(set => set.sceneTypes.Contains(scene))) set.controller.SetNoticeIconActive(active);
    }

    // Only the way home takes long enough for the loading page.
    public void GoToHome() => GoTo(Screens.Home);
    public void GoToQuest() => GoSoon(Screens.QuestTop);
    public void GoToTeamEdit() => GoSoon(Screens.TeamEdit);
    public void GoToContact() => GoSoon(Screens.Contact);
    public void GoToArbeit() => GoSoon(Screens.Arbeit);
    public void GoToGacha() => GoSoon(Screens.Gacha);

    void GoSoon(Screens screen) => GoTo(screen, LoadType.Simple);

    public void OnTapMenu() => Overlay.Popup.Open<MenuPopupWindow>(menuPopup);

    /// <summary>The footer itself stays active, so that its checks outlive the screens.</summary>
    internal static OverlayFooterUIController Build(Widget on, OverlayLayoutController.LayoutElement buttons, OverlayLayoutController.LayoutElement menu)
    {
        var footer = on.SceneObject.AddComponent<OverlayFooterUIController>();
        (footer.sceneButtonsContainer, footer.menuPopup) = (buttons.Place.SceneObject, MenuPopupWindow.Template);
        var counter = buttons.Place.GetComponent<Area>()!.Footer();
        // The guides look for some of them by these names.
        (string Name, Icon Icon, string Words, Action Go, List<Screens> Scenes)[] places =
        [
            ("HomeButton", Icon.Shop, "ホーム", footer.GoToHome, [Screens.Home]),
            ("QuestButton", Icon.Map, "クエスト", footer.GoToQuest, [Screens.QuestTop, Screens.QuestSelect, Screens.QuestStageSelect, Screens.PVP]),
            ("TeamEditButton", Icon.Photos, "編成", footer.GoToTeamEdit, [Screens.TeamEdit]),
            ("ContactButton", Icon.Girl, "ヒロイン", footer.GoToContact, [Screens.Contact, Screens.Profile]),
            ("ArbeitButton", Icon.Apron, "バイト", footer.GoToArbeit, [Screens.Arbeit]),
            ("GachaButton", Icon.Camera, "ガチャ", footer.GoToGacha, [Screens.Gacha]),
        ];
        foreach (var (name, icon, words, go, scenes) in places)
        {
            var button = counter.FooterButton(icon, words, footer.sceneButtons.Count).Named(name);
            Wire(button.Button, go);
            footer.sceneButtons.Add(new(button, scenes));
        }
        Wire(menu.Place.GetComponent<Area>()!.MenuButton(), footer.OnTapMenu);

        // A plant stands where the menu button isn't.
        var plant = counter.Transform.Find("Plant")!.SceneObject;
        menu.Shown += _ => plant.Active = false;
        buttons.Shown += scene =>
        {
            plant.Active = true;
            if (scene is { } shown) footer.SetButtonSpriteByScene(shown);
            else footer.SetButtonSpriteNormal();
            footer.AsyncNoticeAll();
        };
        return footer;

        // A guide may let only some of them react.
        void Wire(Button button, Action go)
        {
            button.Clicked.Wire(go);
            button.StateChanged.Add((state, _) => Motion.GroupOf(button).Alpha = state == SelectState.Disabled ? 0.5f : 1);
        }
    }
}
