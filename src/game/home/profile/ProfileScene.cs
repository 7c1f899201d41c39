/*
 * Builds the profile screen in code and connects its parts. Build creates the controllers and the
 * touch handling, then Person adds the name, love meter and favourite toggle, and Book adds the
 * tabs, arrows and card. The controllers get their references here by assignment, so a field left
 * out stays null until its first use fails. Player input runs from buttons to ProfileUIController,
 * while events of the character list and the contact planner run to ProfileStateController. Person
 * and Book also give the tutorial the rectangles that it lights up.
 */
using Engine;

namespace Tessin;

/// <summary>A heroine before a page of the album in her colour. Tabs at its edge lead on, and her card is pulled up from below.</summary>
public sealed class ProfileScene : SceneBuilder
{
    const float height = 0.89f, seen = 1.62f;

    /// <summary>Between the tops of two tabs, and how many there are.</summary>
    const float pitch = 160;
    /// <summary>
    /// Gives the column its height, 4 × 160 = 640, and bounds the loop in Tabs. It must equal the
    /// length of the array there: a larger count runs past its end, a smaller one leaves the last
    /// tabs unplaced.
    /// </summary>
    const int tabCount = 4;

    public override void Build()
    {
        var scene = new SceneObject("Profile");
        var canvas = Portrait.Page();
        var page = canvas.AlbumPage();
        page.Rug.Enabled = false;
        var camera = Portrait.Camera(height, seen);

        // Its LoadRoutine uses the list, planner, buttons and guide, so all four must be assigned
        // before loading begins.
        var screen = scene.AddComponent<ProfileStateController>();
        var heroines = screen.characterListController = new SceneObject("Heroines").AddComponent<ProfileCharacterListController>();
        heroines.characterBase = heroine;
        heroines.OnCharacterTurnedHandler.Wire(screen.OnCharacterTurned);
        heroines.OnCharacterChangedHandler.Wire(screen.OnCharacterChanged);
        var planner = screen.physicalContactPlanner = HomePhysicalContactPlanner.Build(scene);
        // An action takes the way through the screen controller to the character list, whereas a
        // changed plan goes to the list directly.
        planner.OnCharacterActionEventHandler.Wire(screen.OnPhysicalContactCharacterActionEvent);
        planner.OnPlanChangedEventHandler.Wire(heroines.ChangePlan);

        var ui = Ui.Screen("UICanvas");
        var buttons = screen.profileUIController = ui.SceneObject.AddComponent<ProfileUIController>();
        var guide = screen.tutorialProfileStateController = scene.AddComponent<TutorialProfileStateController>();
        guide.tutorialStateController = scene.AddComponent<TutorialStateController>();
        buttons.page = page;

        var flick = ui.Area().Cover(0, 180, 0, 190).Named("Flick");
        var flickArea = flick.TouchArea();
        buttons.characterImageFlickController = flick.SceneObject.AddComponent<CharacterImageFlickController>();
        var touch = scene.AddComponent<CharacterTouch>();
        (touch.TargetCamera, touch.tapInterval, touch.passable) = (camera, 0.5f, flickArea);
        // The observer must already be on the scene object, because a missing one fails here. Keep
        // this after the calls that add components to it.
        touch.OnEventHandler.Wire(scene.GetComponent<TouchEventObserver>()!.OnTouchEvent);

        Person(ui, buttons, guide);
        ui.BackButton().Clicked.Wire(buttons.GoToBack);
        Book(ui, buttons, guide);
    }

    /// <summary>
    /// Handed to the character list as the base for its figures. A new figure stands at centerPos,
    /// and the two outer places lie 0.9 to either side of the origin, not of centerPos, which is
    /// itself shifted by -0.06.
    /// </summary>
    static readonly Template heroine = new("Heroine", parent =>
    {
        var she = new SceneObject("Heroine", parent).AddComponent<ProfileCharacterController>();
        (she.centerPos, she.leftOutPos, she.rightOutPos) = (new(-0.06f, 0, 0), new(-0.9f, 0, 0), new(0.9f, 0, 0));
        (she.Transform.LocalPosition, she.Transform.LocalEuler, she.shadowTemplate) = (she.centerPos, new(0, 186, 0), FigureShadow.Template);
        return she.SceneObject;
    });

    static void Person(Canvas ui, ProfileUIController buttons, TutorialProfileStateController guide)
    {
        var (name, love, favorite) = (ui.HeroineName(470), ui.LoveMeter(), ui.FavoriteToggle());
        name.Root.At(30, 172);
        love.Root.At(Anchor.TopRight, 24, 184);
        favorite.Root.At(30, 326);
        var title = buttons.characterNameUIController = name.Root.SceneObject.AddComponent<CharacterNameUIController>();
        (title.rubi, title.kanji, buttons.nameTape) = (name.Reading, name.Name, name.Tape);
        var meter = buttons.userCharacterLoveUIController = love.Root.SceneObject.AddComponent<UserCharacterLoveUIController>();
        (meter.loveLevel, meter.loveExp, meter.loveExpSlider) = (love.Level, love.Exp, love.Gauge);
        var toggle = buttons.profileFavoriteController = favorite.Root.SceneObject.AddComponent<ProfileFavoriteController>();
        (toggle.favoriteImage, toggle.checkMarkImage) = (favorite.Picture, favorite.Tick);
        favorite.Button.Clicked.Wire(toggle.OnTap);

        // Around the meter, whatever the screen's height.
        var rect = guide.loveLevelGaugeRect = ui.Area().Named("LoveFrame").Rect;
        // Anchor and pivot come before size and position, whose numbers are measured against them.
        rect.SetAnchor(RectTransformExtensions.Anchors.Type.StretchRight);
        rect.SetPivot(RectTransformExtensions.Pivots.Type.MiddleRight);
        (rect.SizeDelta, rect.AnchoredPosition) = (new(504, 140 - ui.Rect.Size.Y), new(-12, ui.Rect.Size.Y / 2 - 242));
    }

    /// <summary>All that moves when the card is opened.</summary>
    static void Book(Canvas ui, ProfileUIController buttons, TutorialProfileStateController guide)
    {
        var book = ui.Area().Cover().Named("Book");
        book.RoundButton(Look.Cancel, Glyph.Left).At(24, 1010).Named("PreviousButton").Clicked.Wire(buttons.OnChangeCharacterPrev);
        var tabs = book.Area().Cover().Named("Tabs");
        Tabs(tabs, buttons, guide);
        tabs.RoundButton(Look.Cancel, Glyph.Right).At(Anchor.TopRight, 24, 1010).Named("NextButton").Clicked.Wire(buttons.OnChangeCharacterNext);
        book.ProfileCardEdge().At(Anchor.TopRight, 34, 1590).Clicked.Wire(buttons.OnClickProfileOpen);
        Card(book, buttons);
        // Sits on the Book object, the common parent of the arrows, tabs, card edge and card. Its
        // controller needs the bool "running", which ProfileUIController sets to open and close
        // the card.
        buttons.profileAnimator = book.SceneObject.AddComponent<Animator>();
        buttons.profileAnimator.Controller = Movements.ProfileCard;
    }

    static void Tabs(Area tabs, ProfileUIController buttons, TutorialProfileStateController guide)
    {
        var column = tabs.Area(238, tabCount * pitch).Named("Column");
        var (board, clothes) = (column.IndexTab(Icon.Board, "親愛ボード", "FF8FA4"), column.IndexTab(Icon.Dress, "着替え", "FFC04A"));
        var (stories, closeUp) = (column.IndexTab(Icon.Story, "ストーリー", "4FC4B2"), column.IndexTab(Icon.Hand, "ふれあい", "B093F2"));
        // From the top down. The positions given to the guide below are indexes into this order,
        // so a tab that moves here needs its number changed there too, or the tutorial lights the
        // wrong one.
        TabParts[] order = [board, clothes, stories, closeUp];
        // The tops lie at 0, 160, 320 and 480 within the column.
        for (var i = 0; i < tabCount; i++) order[i].Button.At(Anchor.TopRight, 0, i * pitch);
        board.Button.Clicked.Wire(buttons.GoToGrowth);
        clothes.Button.Clicked.Wire(buttons.GoToChangeCloth);
        stories.Button.Clicked.Wire(buttons.GoToCharacterStory);
        closeUp.Button.Clicked.Wire(buttons.GoToCommunication);
        (buttons.growthUpdateIcon, buttons.changeClothUpdateIcon, buttons.storyUpdateIcon) = (board.New, clothes.New, stories.New);

        var rect = guide.buttonAreaRect = column.Rect;
        rect.SetAnchor(RectTransformExtensions.Anchors.Type.MiddleRight);
        rect.SetPivot(RectTransformExtensions.Pivots.Type.MiddleRight);
        // The guide works out each tab's middle from this point: 302 + 640 / 2 - position × (144 +
        // 16) - 144 / 2. That gives 550 for the first tab and 70 for the fourth. Size and padding
        // must add up to pitch, or the light drifts further off with each tab.
        rect.AnchoredPosition = new(0, 302);
        (guide.buttonSize, guide.paddingY) = (new(238, 144), pitch - 144);
        guide.loveBoardPosition = 0;
        guide.changeClothPosition = 1;
        guide.storyPosition = 2;
        guide.communicationPosition = 3;
    }

    static void Card(Area book, ProfileUIController buttons)
    {
        var card = book.ProfileCard();
        card.Root.At(28, 770);
        card.CloseButton.Clicked.Wire(buttons.OnClickProfileClose);
        var words = buttons.profileCharacterProfileController = card.Root.SceneObject.AddComponent<ProfileCharacterProfileController>();
        words.schoolYear = card.SchoolYear;
        words.birthday = card.Birthday;
        words.bloodType = card.BloodType;
        words.height = card.Height;
        words.weight = card.Weight;
        words.threeSize = card.ThreeSize;
        words.hobby = card.Hobby;
        words.likes = card.Likes;
        words.dislikes = card.Dislikes;
        words.comments = card.Comments;
        words.cv = card.Voice;
    }
}
