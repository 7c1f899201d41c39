using System.Collections;
using System.Numerics;
using Engine;

namespace Tessin;

/// <summary>The guide who explains the screens: words over a dark cover with lit holes, arrows, and buttons that wait meanwhile.</summary>
public sealed class OverlayNavigatorController : VeskaBehaviour
{
    /// <summary>A hole in the cover.</summary>
    public sealed record ClippingSetting(
        ClipTypes.Type ClipType, RectTransformExtensions.Anchors.Type AnchorType, RectTransformExtensions.Pivots.Type PivotType, Vector2 Position, Vector2 Size);

    public static class ClipTypes
    {
        public enum Type { Circle = 1, Square }

        public static Type GetType(string name) => Enum<Type>.Parse(name);
    }

    /// <summary>Arrows stand so far above what they point at.</summary>
    static readonly Vector2 defaultArrowOffset = new(0, 150);
    const string uiCamera = "UICamera";

    internal Template arrowTemplate = null!, storyPlayerTemplate = null!, circleTemplate = null!, squareTemplate = null!;
    internal Canvas navigatorCanvas = null!;
    internal Camera? navigatorCanvasCamera;
    internal HoledSurface navigatorBackgroundImage = null!;
    internal Transform clipRoot = null!;

    NavigatorStoryPlayer? navigatorStoryPlayer;
    readonly List<SceneObject> arrowInstances = [], panelInstances = [];
    readonly List<Button> lockedButtons = [];
    bool isPlayingStory;

    /// <summary>A guide wants the battle's burst gauge full.</summary>
    public GameEvent OnOverrideMemorialBurstGaugeHandler { get; } = new();

    protected override void Awake() => HideBackground();

    // Words

    // All to be run by the caller, until the guide has ended. While one guide speaks, another is left out.
    public IEnumerator PlayStory(Story story) => PlayStory(story, Vector2.Zero, []);
    public IEnumerator PlayStory(Story story, Template[] panels) => PlayStory(story, Vector2.Zero, panels);
    public IEnumerator PlayStory(Story story, Vector2 talkWindowOffset) => PlayStory(story, talkWindowOffset, []);

    public IEnumerator PlayStory(Story story, Vector2 talkWindowOffset, Template[] panels)
    {
        if (isPlayingStory) yield break;
        var player = navigatorStoryPlayer ??= MakePlayer();
        isPlayingStory = true;
        ShowBackground();
        var loaded = false;
        player.Load(UserDataManager.Instance.CurrentUser, story, () => loaded = true);
        while (!loaded) yield return Wait.NextFrame;
        foreach (var panel in panels) AddPanel(panel);
        player.Play();
        // Whoever taps on and on sees at least that there is a guide.
        Taps.Change();
        player.MoveTalkWindow(talkWindowOffset);
        while (isPlayingStory) yield return Wait.NextFrame;
        HideBackground();
    }

    /// <summary>One of the guides that come with the program. What it speaks of stays lit, and the words make room for it.</summary>
    public IEnumerator PlayGuide(string name, params RectTransform?[] lit)
    {
        // At once, so that no finger comes first.
        ShowBackground();
        var rise = 0f;
        foreach (var target in lit.OfType<RectTransform>())
        {
            var (low, high) = Light(target);
            if (low < NavigatorStoryPlayer.Top) rise = Math.Max(rise, high);
        }
        return PlayStory(JsonRecords.Read<Story>(ResourcesManager.Instance.Load<string>("Guides/" + name)!)!, new Vector2(0, rise));
    }

    NavigatorStoryPlayer MakePlayer()
    {
        var player = storyPlayerTemplate.Instantiate(Transform).GetComponent<NavigatorStoryPlayer>()!;
        player.SetCanvasCamera(navigatorCanvasCamera);
        player.OnFinishHandler.Add(OnFinishStoryPlaying);
        var commands = player.GetComponent<NavigatorStoryCommandPlayerFactory>()!;
        commands.OnEnableClippingBackgroundHandler.Add(EnableClippingBackground);
        commands.OnDisableClippingBackgroundHandler.Add(DisableClippingBackground);
        commands.OnOverrideMemorialBurstGaugeHandler.Add(OnOverrideMemorialBurstGaugeHandler.Invoke);
        return player;
    }

    public void OnFinishStoryPlaying()
    {
        isPlayingStory = false;
        Taps.Change();
        CleanPanels();
    }

    public void AddPanel(Template template) => panelInstances.Add(template.Instantiate(navigatorCanvas.Transform));
    public void CleanPanels() => Clean(panelInstances);

    static void Clean(List<SceneObject> instances)
    {
        foreach (var instance in instances) instance.Destroy();
        instances.Clear();
    }

    // Buttons. The guide's own ones always work, and those of messages that must be answered. To give back a single one, take its
    // `Locked` away.

    public void DisableAllButtons(params Button[] activeButtons)
    {
        CancelDisableAllButtons();
        lockedButtons.AddRange(SceneObject.FindAll<Button>().Where(button => !activeButtons.Contains(button)
            && button.GetComponentInParent<OverlayNavigatorController>() != this && button.GetComponentInParent<SimplePopupWindow>() == null));
        foreach (var button in lockedButtons) button.Locked = true;
    }

    /// <summary>Also those that are hidden now, such as the footer's.</summary>
    public void CancelDisableAllButtons()
    {
        foreach (var button in lockedButtons.Where(button => !button.IsDestroyed)) button.Locked = false;
        lockedButtons.Clear();
    }

    /// <summary>
    /// To be run by the caller: points at the first of these buttons until one has been tapped. Nothing else reacts meanwhile. From below
    /// where something to be read stands above.
    /// </summary>
    public IEnumerator LeadTo(Button[] ways, bool fromBelow = false)
    {
        var isTapped = false;
        foreach (var way in ways) way.Clicked.Add(() => isTapped = true);
        DisableAllButtons(ways);
        var target = ways[0].SceneObject.RectTransform!;
        var arrow = ShowArrow(target, uiCamera).RectTransform!;
        if (fromBelow) arrow.Turned(180);
        while (!isTapped)
        {
            // Lists and popups may still be taking their places.
            if (!arrow.IsDestroyed && !target.IsDestroyed)
                arrow.AnchoredPosition = new Vector2(0, (target.Size.Y / 2 + 35) * (fromBelow ? -1 : 1))
                    + OnCanvas(target.ToWorld(new(target.LowerLeft + target.Size / 2, 0)), uiCamera) - navigatorCanvas.Rect.Size / 2;
            yield return Wait.NextFrame;
        }
        CleanArrows();
        DisableAllButtons();
    }

    // Arrows. The tag names the camera that sees what they point at.

    public SceneObject ShowArrow(Transform target, string tag) => ShowArrow(target, tag, defaultArrowOffset);
    public SceneObject ShowArrow(Transform target, string tag, Vector2 offset) => ShowArrow(target, tag, offset, 0, 0);
    public SceneObject ShowArrow(RectTransform target, string tag) => ShowArrow(target, tag, defaultArrowOffset);

    /// <summary>Points at the middle of the rectangle.</summary>
    public SceneObject ShowArrow(RectTransform target, string tag, Vector2 offset) =>
        ShowArrow(target, tag, offset, (target.Pivot.X - 0.5f) * target.Size.X, (target.Pivot.Y - 0.5f) * target.Size.Y);

    public SceneObject ShowArrow(Transform target, string tag, Vector2 offset, float pivotX, float pivotY)
    {
        var arrow = arrowTemplate.Instantiate(navigatorCanvas.Transform);
        arrow.RectTransform!.AnchoredPosition = offset + OnCanvas(target.Position, tag) - navigatorCanvas.Rect.Size / 2 - new Vector2(pivotX, pivotY);
        arrowInstances.Add(arrow);
        return arrow;
    }

    /// <summary>From the lower left corner of the navigator's own canvas. A canvas over everything needs no camera.</summary>
    Vector2 OnCanvas(Vector3 place, string tag)
    {
        var camera = SceneObject.FindWithTag(tag)?.GetComponent<Camera>();
        var seen = camera != null ? camera.WorldToViewport(place) : place / new Vector3(Screen.Width, Screen.Height, 1);
        return new Vector2(seen.X, seen.Y) * navigatorCanvas.Rect.Size;
    }

    public void CleanArrows() => Clean(arrowInstances);
    public void ShowArrows() => SetArrows(true);
    public void HideArrows() => SetArrows(false);

    void SetArrows(bool visible)
    {
        foreach (var arrow in arrowInstances) arrow.Active = visible;
    }

    // The cover

    public void ShowBackground() => Cover(Palette.Dimming);

    public bool IsCovering => navigatorBackgroundImage.SceneObject.Active;

    /// <summary>Keeps fingers off until the guide speaks.</summary>
    public void HoldTouches() => Cover(default);

    void Cover(Color color)
    {
        navigatorBackgroundImage.Color = color;
        navigatorBackgroundImage.SceneObject.Active = true;
    }

    public void HideBackground()
    {
        navigatorBackgroundImage.SceneObject.Active = false;
        DisableClippingBackground();
    }

    public void EnableClippingBackground(ClippingSetting setting)
    {
        var template = setting.ClipType switch
        {
            ClipTypes.Type.Square => squareTemplate,
            ClipTypes.Type.Circle => circleTemplate,
            var type => throw new InvalidOperationException("unsupport clip type. " + type),
        };
        var hole = template.Instantiate(clipRoot).RectTransform!;
        hole.SetAnchor(setting.AnchorType);
        hole.SetPivot(setting.PivotType);
        (hole.SizeDelta, hole.AnchoredPosition) = (setting.Size, setting.Position);
    }

    /// <summary>Cuts a hole over something on the screen, until the words are over. Gives its lower and upper edge.</summary>
    public (float Low, float High) Light(RectTransform target)
    {
        var margin = new Vector2(8);
        var low = OnCanvas(target.ToWorld(new(target.LowerLeft, 0)), uiCamera) - margin;
        var high = OnCanvas(target.ToWorld(new(target.LowerLeft + target.Size, 0)), uiCamera) + margin;
        EnableClippingBackground(new(ClipTypes.Type.Square, RectTransformExtensions.Anchors.Type.BottomLeft, RectTransformExtensions.Pivots.Type.BottomLeft, low, high - low));
        return (low.Y, high.Y);
    }

    public void DisableClippingBackground() => DestroyChilds(clipRoot);

    /// <summary>At the end of every scene.</summary>
    public void Clean()
    {
        OnOverrideMemorialBurstGaugeHandler.RemoveAll();
        if (navigatorStoryPlayer != null) navigatorStoryPlayer.SceneObject.Destroy();
        (navigatorStoryPlayer, isPlayingStory) = (null, false);
        HideBackground();
        CleanArrows();
        CleanPanels();
    }

    internal static OverlayNavigatorController Build(Canvas ui)
    {
        var navigator = ui.SceneObject.AddComponent<OverlayNavigatorController>();
        navigator.navigatorCanvas = ui;
        var cover = navigator.navigatorBackgroundImage = ui.Put<HoledSurface>("Background").Cover().Tinted(Palette.Dimming);
        navigator.clipRoot = cover.Area().Cover().Named("Holes").Transform;
        cover.Holes = (RectTransform)navigator.clipRoot;
        (navigator.circleTemplate, navigator.squareTemplate) = (Hole("Circle", true), Hole("Square", false));
        navigator.arrowTemplate = arrow;
        navigator.storyPlayerTemplate = StoryParts.Guide;
        return navigator;

        static Template Hole(string name, bool round) => Ui.Template<Hole>(name, 100, 100, (hole, _) => (hole.Round, hole.Radius) = (round, 30));
    }

    static readonly Template arrow = Ui.Template<CanvasGroup>("Arrow", 86, 86, (_, ui) =>
    {
        Motion.Bob(ui.Picture(Skins.NextMark).Sized(79, 61).At(Anchor.Center));
    });
}
