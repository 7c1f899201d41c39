/*
 * Runs the reveal of a draw from loading until the player leaves. LoadRoutine takes the draw's
 * answer from Memory, sorts it and fetches the mascot and the pictures; OnEndLoading then starts
 * Reveal, which goes through the opening, the cards one by one, the page with all of them and the
 * popups. The film, the shutter and the buttons reach it through small handlers that set flags,
 * and the routines look at these flags each frame. A flag that is used again must be reset before
 * the thing that sets it is started.
 */
using System.Collections;
using System.Numerics;
using Engine;

namespace Tessin;

/// <summary>Shows what a draw has brought: a film, the lenses that hide the cards, each card by itself, and in the end all of them.</summary>
public sealed class GachaDirectionStateController : SceneStateController
{
    /// <summary>A model or picture that doesn't come by then is done without.</summary>
    const float patience = 5;
    const int skipSpeed = 100;

    static readonly CharacterModelLoadProfile mascot = new(CharacterModelLoadProfiles.Category.Monster, [9, 1]);

    internal BackgroundImageController backgroundImageController = null!;
    internal Button screenButton = null!, cardDetailSkipButton = null!;
    internal Label prompt = null!;
    internal BasicCharacterController pobbetController = null!;
    internal VeskaCameraController mainCamera = null!;
    internal MultiCharactersCutscenePlayer cutscenePlayerForMulti = null!, cutscenePlayerForSingle = null!;
    internal ImageAddFade flashFade = null!;
    internal GachaDirectionCardDetailController cardDetailController = null!;
    internal GachaDirectionSpheresController spheresController = null!;
    internal GachaDirectionAllResultsController allResultsController = null!;
    internal GachaDirectionShutterController shutterController = null!;
    internal TutorialGachaDirectionController tutorialController = null!;

    /// <summary>
    /// The index is that of the next card, not of the one on show.
    /// </summary>
    int afterGachaStep, currentCardDetailIndex;
    List<GachaResult> sortedResults = [];
    /// <summary>Kept until each has been shown.</summary>
    readonly List<Sprite> cardImages = [];
    List<UserPresent>? bonuses;
    /// <summary>
    /// isTapped and isShutterClosed are reset for every wait. showsResults, isSkipped and goesOn
    /// are set once and stay. isOpening decides what a tap means.
    /// </summary>
    bool isRareDirection, isOpening, showsResults, isShutterClosed, isTapped, isSkipped, goesOn;

    public GachaInfo GachaInfo { get; private set; } = null!;
    public GachaDealInfo GachaDealInfo { get; private set; } = null!;
    public string DisplayTime { get; private set; } = "";
    public int BeforeGachaStep { get; private set; }

    bool IsMultiResults => sortedResults.Count > 1;
    bool IsStepUp => BeforeGachaStep < afterGachaStep;
    bool HasBonus => bonuses is { Count: > 0 };
    bool HasNextCardDetail => currentCardDetailIndex < sortedResults.Count;

    protected override IEnumerator LoadRoutine()
    {
        // Has to come first: it fills sortedResults, which PreLoadCardIcons goes through.
        Initialize();
        yield return backgroundImageController.LoadBackground();
        yield return LoadPobbet();
        yield return PreLoadCardIcons();
        FinishLoading = true;
    }

    void Initialize()
    {
        pobbetController.Initialize(mascot);
        PlaceMascot(new(0, -0.45f, -0.9f), 2.6f);
        var answer = Memory.PopLoad<GachaExecuteAPIFormat>(Keys.Gacha.GACHA_RESULT).GetOrException();
        GachaInfo = Memory.PopLoad<GachaInfo>(Keys.Gacha.GACHA_INFO).GetOrException();
        GachaDealInfo = Memory.PopLoad<GachaDealInfo>(Keys.Gacha.GACHA_DEAL_INFO).GetOrException();
        DisplayTime = Memory.PopLoad<string>(Keys.Gacha.DISPLAY_TIME).GetOrException();
        BeforeGachaStep = Memory.PopLoad<int>(Keys.Gacha.BEFORE_GACHA_STEP).GetOrException();
        // The step that comes next, if there is one. With 2 stored and a maximum of 5 it is 3;
        // with 5 stored, 6 is too high, so it stays at the step before the draw, and so it does
        // without a status. IsStepUp is then false and no popup comes.
        afterGachaStep = answer.userGachaStatus is { } status && status.gachaStep + 1 <= GachaInfo.gachaStepMax ? status.gachaStep + 1 : BeforeGachaStep;
        // Lowest rarity first, so the single cards build up to the best one. The page with all of
        // them sorts anew.
        sortedResults = [.. answer.results.OrderBy(result => result.Card.Rarity)];
        bonuses = answer.userPresents;
        // The dice are thrown just for draws that hold a card above rarity 3.
        isRareDirection = sortedResults.Exists(result => result.Card.Rarity > 3) && RandomUtils.IsWin(7000);
        screenButton.SceneObject.Active = true;
        cardDetailSkipButton.SceneObject.Active = false;
    }

    void PlaceMascot(Vector3 place, float size) => (pobbetController.Transform.LocalPosition, pobbetController.Transform.LocalScale) = (place, new(size));

    IEnumerator LoadPobbet()
    {
        var hasCome = false;
        // Set before loading starts, so that a model that comes at once isn't missed.
        pobbetController.OnLoadViewModelHandler = _ => hasCome = true;
        pobbetController.LoadViewModel();
        // Real time, so the limit doesn't depend on the game's speed. If it runs out, Open finds
        // no model and goes to the lenses without a film.
        for (var end = Time.RealNow + patience; !hasCome && Time.RealNow < end;) yield return Wait.NextFrame;
    }

    /// <summary>All at once: workers unpack them side by side.</summary>
    IEnumerator PreLoadCardIcons()
    {
        // Each request adds its own sprite, even for a card drawn twice, which lets the loop below
        // compare the two counts.
        foreach (var result in sortedResults) CharacterCardResourcesManager.Instance.LoadCardImageSprite(result.Card.Id, cardImages.Add);
        for (var end = Time.RealNow + patience; cardImages.Count < sortedResults.Count && Time.RealNow < end;) yield return Wait.NextFrame;
    }

    protected override void OnReady() { }

    protected override void OnEndLoading() => StartTask(Reveal());

    IEnumerator Reveal()
    {
        yield return Open();
        while (HasNextCardDetail && !isSkipped) yield return ShowNextResultCardDetail();
        ShowAllResults();
        while (!goesOn) yield return Wait.NextFrame;
        // In the tutorial the guide takes over here, and neither the popups nor the way back to
        // the shop follow.
        if (tutorialController.IsTutorial)
        {
            yield return tutorialController.ShowNavigator(sortedResults);
            yield break;
        }
        if (IsStepUp) yield return OpenStepUpPopup();
        if (HasBonus) yield return OpenBonusPopup();
        GoTo(Screens.Gacha, LoadType.Simple);
    }

    /// <summary>A tap hurries all of it on.</summary>
    IEnumerator Open()
    {
        (isOpening, prompt.Text) = (true, "タップしてスキップ");
        if (pobbetController.ViewModelInstance != null) PlayCutscene();
        else showsResults = true;
        while (!showsResults) yield return Wait.NextFrame;
        // The flash hides how the mascot makes room.
        PlaceMascot(new(0, -1.38f, 0), 1.4f);
        yield return spheresController.Show(sortedResults);
        yield return spheresController.Unseal();
        yield return Wait.Seconds(0.7f);
        // Cleared before StopSkip, so that a later tap counts for the cards and can't speed the
        // game up again.
        isOpening = false;
        StopSkip();
    }

    /// <summary>
    /// Open has checked that the model is there. The observer gets its results before Play, as the
    /// film's events may need them from the first frame.
    /// </summary>
    void PlayCutscene()
    {
        var player = IsMultiResults ? cutscenePlayerForMulti : cutscenePlayerForSingle;
        player.SceneObject.Active = true;
        player.Initialize(mainCamera.Camera, [pobbetController.ViewModelInstance!.Transform]);
        var observer = player.GetComponent<GachaEventObserver>()!;
        (observer.IsRare, observer.gachaResults) = (isRareDirection, sortedResults);
        player.Play();
    }

    void StartSkip()
    {
        // The mascot is faded out while the game races, and StopSkip brings it back.
        pobbetController.Fade?.FadeOut(0.1f);
        GameManager.Instance.ChangeGameSpeed(skipSpeed);
    }

    void StopSkip()
    {
        // Nothing was hurried, so the mascot was never faded out and needs no fade in.
        if (GameManager.Instance.GameSpeed <= 1) return;
        GameManager.Instance.ChangeGameSpeed(1);
        pobbetController.Fade?.FadeIn(0.1f);
    }

    public void CameraFlash(float fadeOutSeconds, EasingKind fadeOutEasing, float fadeInSeconds, EasingKind fadeInEasing) =>
        flashFade.Flash(fadeOutSeconds, fadeOutEasing, fadeInSeconds, fadeInEasing, null);

    public void OnShowResults() => showsResults = true;
    public void OnShutterClosed() => isShutterClosed = true;
    public void OnSkipCardDetail() => isSkipped = true;
    public void OnNext() => goesOn = true;

    /// <summary>
    /// During the opening a tap speeds the game up, and further taps do nothing as the speed is no
    /// longer 1. After it, a tap is noted for the routine that waits.
    /// </summary>
    public void OnScreenTap()
    {
        if (!isOpening) isTapped = true;
        else if (GameManager.Instance.GameSpeed == 1) StartSkip();
    }

    /// <summary>The shutter opens before the card. The first tap brings the card's values, the second one the next card.</summary>
    IEnumerator ShowNextResultCardDetail()
    {
        // The card before this one has left the screen button off and the skip button on.
        screenButton.SceneObject.Active = true;
        cardDetailSkipButton.SceneObject.Active = false;
        prompt.Text = "";
        // Counted on at once, so HasNextCardDetail already speaks of the card after this one. With
        // three cards the loop in Reveal ends when the index is 3.
        var result = sortedResults[currentCardDetailIndex++];
        yield return ShutterClose(result.Card.Rarity);

        // Taps made while the shutter was closing are dropped here; the old page is changed behind
        // it.
        isTapped = false;
        var entrance = StartTask(cardDetailController.Show(result));
        shutterController.Open();
        while (!entrance.Done && !isTapped) yield return Wait.NextFrame;
        // Stopped so that it doesn't go on adding stars and marks to a page that ShowUIs wipes. If
        // a tap cut it short, isTapped is still true, and the wait below ends at once.
        entrance.Stop();
        prompt.Text = "タップしてつづける";
        while (!isTapped) yield return Wait.NextFrame;

        isTapped = false;
        ShowCurrentCardDetailParameter();
        while (!isTapped && !isSkipped) yield return Wait.NextFrame;
    }

    /// <summary>Over what was seen last.</summary>
    IEnumerator ShutterClose(int rarity)
    {
        // The metal is set before the shutter moves, so it is right from the first moment it
        // shows.
        shutterController.SetRarity(rarity);
        AudioManager.Instance.PlaySE(SEKey.SE_scene015);
        // Still true from the last card; reset after Close, it could lose the new signal, and not
        // reset, it would end the wait at once.
        isShutterClosed = false;
        shutterController.Close();
        while (!isShutterClosed) yield return Wait.NextFrame;
    }

    void ShowCurrentCardDetailParameter()
    {
        prompt.Text = "";
        // The buttons on the values page need the taps now, and that page sends its own on to
        // OnScreenTap. The skip button is up in this step alone, and this is where the wait looks
        // at isSkipped.
        screenButton.SceneObject.Active = false;
        cardDetailSkipButton.SceneObject.Active = true;
        cardDetailController.ShowUIs();
    }

    void ShowAllResults()
    {
        // The last card's page and the lenses are still there and would show behind the prints.
        cardDetailController.Clear();
        spheresController.Clear();
        pobbetController.SetVisibility(false);
        screenButton.SceneObject.Active = cardDetailSkipButton.SceneObject.Active = false;
        prompt.Text = "";
        allResultsController.Show(sortedResults);
    }

    IEnumerator OpenStepUpPopup()
    {
        // Not an iterator itself: the popup opens as soon as this is called, and what is returned
        // is just the wait for its end.
        var popup = Overlay.Popup.Open<GachaStepUpPopupWindow>(GachaStepUpPopupWindow.Template);
        popup.Set(BeforeGachaStep, afterGachaStep);
        return Closed(popup);
    }

    IEnumerator OpenBonusPopup()
    {
        var popup = Overlay.Popup.Open<GachaBonusPopupWindow>(GachaBonusPopupWindow.Template);
        // HasBonus was asked before the call, so the list is there and not empty.
        popup.Set(bonuses!);
        return Closed(popup);
    }

    static IEnumerator Closed(OkPopupWindow popup)
    {
        // OK closes the popup, and the wait goes on until it is really closed, so the next popup
        // or scene doesn't come over it.
        popup.OnOkEvent.Add(popup.Close);
        while (!popup.IsClosed) yield return Wait.NextFrame;
    }
}
