using Engine;

namespace Tessin;

/// <summary>Shows the parts of the overlay that belong to each screen: header, home panel, the footer's two groups of buttons.</summary>
public sealed class OverlayLayoutController : VeskaBehaviour
{
    /// <summary>One part that can be shown or hidden.</summary>
    public sealed class LayoutElement(SceneObject place)
    {
        /// <summary>Raised each time it is shown, with the screen if it is shown for one.</summary>
        public event Action<Screens?>? Shown;

        /// <summary>What the part consists of hangs below.</summary>
        public Transform Place => place.Transform;

        public void On(Screens? sceneType = null)
        {
            place.Active = true;
            Shown?.Invoke(sceneType);
        }

        public void Off() => place.Active = false;
    }

    public sealed record LayoutElementContainer(LayoutElement Header, LayoutElement Home, LayoutElement FooterSceneButtons, LayoutElement FooterMenuButton)
    {
        public IReadOnlyList<LayoutElement> All => [Header, Home, FooterSceneButtons, FooterMenuButton];
    }

    internal OverlayFooterUIController footerUI = null!;

    public LayoutElementContainer Elements { get; internal set; } = null!;

    protected override void Awake() => SetOff();

    public void SetByScene(Screens scene)
    {
        if (ElementsOf(scene) is { } elements) Set(scene, elements);
        else SetOff();
    }

    LayoutElement[]? ElementsOf(Screens scene)
    {
        var (header, home, buttons, menu) = Elements;
        return scene switch
        {
            Screens.Home => [header, home, buttons, menu],
            Screens.QuestTop or Screens.QuestSelect or Screens.QuestStageSelect => [header, buttons],
            Screens.Arbeit or Screens.TeamEdit or Screens.Gacha => [buttons],
            Screens.ItemList or Screens.Shop => [buttons, menu],
            Screens.Mission or Screens.PVPRanking or Screens.EventShop => [header],
            Screens.Boot or Screens.Title or Screens.Communication or Screens.Battle or Screens.ChangeCloth or Screens.Story or Screens.QuestTeamSupporterSelect or Screens.Growth or Screens.StorySelect
                or Screens.Friend or Screens.LoginBonus or Screens.GachaDirection or Screens.QuestEventDescription or Screens.Notice => null,
            _ => [header, buttons, menu],
        };
    }

    /// <summary>Exactly these, for no screen in particular.</summary>
    public void Set(params LayoutElement[] elements) => Show(null, elements);
    public void Set(Screens sceneType, params LayoutElement[] elements) => Show(sceneType, elements);

    void Show(Screens? sceneType, LayoutElement[] elements)
    {
        SetOff();
        foreach (var element in elements) element.On(sceneType);
    }

    public void SetNoticeIconActiveByScene(Screens sceneType, bool active) => footerUI.SetNoticeIconActiveByScene(sceneType, active);

    /// <summary>Looks again for what is new on one screen.</summary>
    public void AsynceNoticeIconByScene(Screens sceneType)
    {
        switch (sceneType)
        {
            case Screens.Contact: footerUI.AsyncNoticeContact(); break;
            case Screens.QuestTop: footerUI.AsyncNoticeQuest(); break;
            case Screens.Arbeit: footerUI.AsyncNoticeArbeit(); break;
            case Screens.TeamEdit: footerUI.AsyncNoticeTeamEdit(); break;
            case Screens.Gacha: footerUI.AsyncNoticeGacha(); break;
        }
    }

    public void SetOff()
    {
        foreach (var element in Elements.All) element.Off();
    }
}
