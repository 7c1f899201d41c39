/*
 * Builds the page on which twelve heroines are leafed through in teams of three, and runs its
 * loading. Build puts a snapping scroll view, two arrows and a row of dots on the canvas and hands
 * them to controllers on one scene object. The team template becomes the scroll's baseItem, and
 * ContactOrganizationController gives the resulting pages their heroines. LoadRoutine has the
 * pages filled, waits for the pictures, and then starts the tutorial if it applies.
 */
using System.Collections;
using Engine;

namespace Tessin;

/// <summary>All twelve heroines, a team on each page.</summary>
public sealed class ContactScene : SceneBuilder
{
    /// <summary>
    /// The view and a team page share this size, so one page fills the view. With its top at 286
    /// the view ends at 286 + 1320 = 1606, just above the arrows at 1614 and the dots at 1646.
    /// </summary>
    const float width = 1080, height = 1320;

    public override void Build()
    {
        var ui = Ui.Screen("UICanvas");
        ui.Wall();
        var scene = new SceneObject("Contact");
        var (screen, guide) = (scene.AddComponent<ContactStateController>(), scene.AddComponent<TutorialContactStateController>());
        (screen.tutorialContactStateController, guide.tutorialStateController) = (guide, scene.AddComponent<TutorialStateController>());

        var view = ui.Put<InfiniteSnapScrollRect>("Pages").Box(0, 286, width, height);
        view.TouchArea();
        var content = view.Area(width, height).Named("Content").Rect;
        // Both anchors and the pivot lie in the top left corner, so a position of zero puts the
        // content's corner exactly on the view's.
        content.AnchorMin = new(0, 1);
        content.AnchorMax = new(0, 1);
        content.Pivot = new(0, 1);
        content.AnchoredPosition = default;
        var scroll = content.SceneObject.AddComponent<InfiniteScroll>();
        (scroll.baseItem, scroll.direction) = (team, InfiniteScroll.Direction.Horizontal);
        var teams = screen.contactOrganizationController = scene.AddComponent<ContactOrganizationController>();
        teams.infiniteScroll = scroll;

        ui.RoundButton(Look.Secondary, Glyph.Left).At(Anchor.Top, -220, 1614).Named("LeftButton").Clicked.Wire(scroll.OnClickLeftButton);
        ui.RoundButton(Look.Secondary, Glyph.Right).At(Anchor.Top, 220, 1614).Named("RightButton").Clicked.Wire(scroll.OnClickRightButton);
        var row = ui.Row(14, Anchor.Center).At(Anchor.Top, 0, 1646).Named("PageDots");
        var dots = row.SceneObject.AddComponent<InfiniteScrollIndex>();
        (dots.activeSprite, dots.nonAtiveSprite) = (Skins.PageDot(true), Skins.PageDot(false));
        // One dot per row of characterIds, so four for the four teams; a further team gets its dot
        // without a change here.
        dots.images = [.. ContactOrganizationController.characterIds.Select(_ => row.Picture(dots.nonAtiveSprite))];
        scroll.OnChangePageIndex.Wire(dots.OnChangePageIndex);
        screen.sceneInfoController = SceneInfoController.Place(ui, "ヒロイン", belowHeader: true);
    }

    static readonly Template team = Ui.Template<ContactTeamController>("ContactTeam", width, height, (team, ui) =>
        team.contactTeamCharacters = [.. ui.HeroineTrio().Select(card =>
        {
            var heroine = card.Button.SceneObject.AddComponent<ContactTeamCharacterController>();
            heroine.card = card;
            var name = heroine.characterNameUIController = card.Name.Root.SceneObject.AddComponent<CharacterNameUIController>();
            (name.rubi, name.kanji) = (card.Name.Reading, card.Name.Name);
            (heroine.userCharacterLoveUIController = card.Level.SceneObject.AddComponent<UserCharacterLoveUIController>()).loveLevel = card.Level;
            return heroine;
        })]);
}

public sealed class ContactStateController : SceneStateController
{
    internal ContactOrganizationController contactOrganizationController = null!;
    internal SceneInfoController sceneInfoController = null!;
    internal TutorialContactStateController tutorialContactStateController = null!;

    protected override IEnumerator LoadRoutine()
    {
        sceneInfoController.UrlKey = HelpService.Scenes.UrlKey.Contact;
        // This has to come before LoadImage, which waits for the heroines of the teams collected
        // here. Without teams it would end at once, with no picture loaded.
        contactOrganizationController.Initialize();
        yield return contactOrganizationController.LoadImage();
        FinishLoading = true;
        tutorialContactStateController.Initialize();
    }

    protected override void OnReady() { }
}

/// <summary>The first visit explains whom one sees.</summary>
public sealed class TutorialContactStateController : GuideController
{
    const UserTutorialStatuses.Kind.Type kind = UserTutorialStatuses.Kind.Type.CharaSelect;

    private protected override bool IsDue => tutorialStateController.GetCheckPointByKind(kind) == UserTutorialStatuses.CheckPoint.Type.Start;

    public void Initialize()
    {
        if (IsTutorial) StartTask(StartTutorial());
    }

    IEnumerator StartTutorial()
    {
        // The telling runs to its end before Proceed, so the step isn't passed while the guide is
        // still speaking.
        yield return Tell("ContactGuide");
        yield return Proceed(kind);
    }
}
