using Engine;

namespace Tessin;

/// <summary>Opens every popup of the game, on one of three layers: ordinary ones, rewards of a story, errors.</summary>
public sealed partial class OverlayPopupContainer : VeskaBehaviour
{
    const int errorLayer = 2;

    /// <summary>Seconds until a question can have been seen that comes while the player may be tapping at something else.</summary>
    const float unasked = 0.95f;

    /// <summary>Keeps touches from the screen while any popup is open.</summary>
    internal Graphic backgroundImage = null!;
    internal List<Transform> layers = [];
    /// <summary>Around every popup.</summary>
    internal Template popupWrapImage = null!;
    internal Canvas canvas = null!;
    internal int order, orderOverCover;
    internal Func<bool> isCovered = null!;

    protected override void Awake() => NetHooks.OpenSimpleError = (title, message, onOk) => OpenSimpleError(title, message).OnOkEvent.Add(onOk);

    public T Open<T>(Template template, int layerIndex = 0) where T : OverlayPopupWindow
    {
        BackgroundOn();
        var below = layers[layerIndex].Children.LastOrDefault()?.SceneObject.GetComponentInChildren<OverlayPopupWindow>(true);
        var wrapper = popupWrapImage.Instantiate(layers[layerIndex]);
        try
        {
            var popup = template.Instantiate(wrapper.Transform).GetComponent<T>()!;
            wrapper.GetComponentInChildren<PopupShade>()!.Strength = () => below is not { IsClosed: false } || popup.IsClosed ? 0 : 0.6f;
            popup.OnCloseEvent.Add(wrapper.Destroy);
            popup.Initialize();
            Taps.Change(popup.OnlyTells || popup.IsAwaited || Taps.HaveAsked ? Taps.Glance : unasked, asks: !popup.OnlyTells);
            popup.OnCloseEvent.Add(OnWindowClose);
            return popup;
        }
        catch
        {
            // An empty wrapper would count as a window that nobody can close, and no error would be shown any more.
            wrapper.Destroy();
            OnWindowClose();
            throw;
        }
    }

    /// <summary>A message. It closes by itself when the player agrees, unless told otherwise.</summary>
    public SimplePopupWindow OpenSimple(string title, string description, bool autoClose = true) => OpenSimple(0, title, description, autoClose);

    /// <summary>The same above everything, also while the picture is covered.</summary>
    public SimplePopupWindow OpenSimpleError(string title, string description, bool autoClose = true) => OpenSimple(errorLayer, title, description, autoClose);

    SimplePopupWindow OpenSimple(int layer, string title, string description, bool autoClose)
    {
        var popup = Open<SimplePopupWindow>(SimplePopupWindow.Template, layer);
        popup.SetText(title, description);
        if (autoClose) popup.OnOkEvent.Add(popup.Close);
        return popup;
    }

    /// <summary>A question.</summary>
    public ConfirmPopupWindow OpenConfirm(string title, string description, bool autoClose = true)
    {
        var popup = Open<ConfirmPopupWindow>(ConfirmPopupWindow.Template);
        popup.SetText(title, description);
        if (autoClose)
        {
            popup.OnOkEvent.Add(popup.Close);
            popup.OnCancelEvent.Add(popup.Close);
        }
        return popup;
    }

    /// <summary>Shows a page. With authorization it comes as this player sees it.</summary>
    public void OpenWebView(string url, bool useAuthorization = false, Action? onClose = null)
    {
        var window = Open<WebViewPopUpWindow>(WebViewPopUpWindow.Template);
        window.Load(url, useAuthorization);
        if (onClose != null) window.onClose += onClose;
    }

    public void CloseAll()
    {
        foreach (var wrapper in layers.SelectMany(l => l.Children).ToArray()) wrapper.SceneObject.GetComponentInChildren<OverlayPopupWindow>(true)?.Close();
        BackgroundOff();
    }

    /// <summary>A closing window counts until its frame is over.</summary>
    public int CountWindows() => layers.Sum(l => l.ChildCount);
    public int CountErrorWindows() => layers[errorLayer].ChildCount;

    /// <summary>Several may close in one frame.</summary>
    void OnWindowClose()
    {
        // Another question may have come up meanwhile, or lie below.
        Taps.Change(asks: layers.SelectMany(layer => layer.Children).Any(wrapper => wrapper.SceneObject.GetComponentInChildren<OverlayPopupWindow>(true) is { IsClosed: false, OnlyTells: false }));
        if (layers.TrueForAll(layer => layer.Children.All(wrapper => wrapper.IsDestroyed))) BackgroundOff();
    }

    void BackgroundOn()
    {
        // Nobody could answer what lies below a loading page.
        if (isCovered()) canvas.Order = orderOverCover;
        backgroundImage.SceneObject.Active = true;
    }

    void BackgroundOff()
    {
        canvas.Order = order;
        backgroundImage.SceneObject.Active = false;
    }
}

/// <summary>The dark behind popups. It comes and goes softly, and stays while one popup follows another.</summary>
sealed class PopupShade : Behaviour
{
    Image image = null!;
    float shown;

    /// <summary>How dark it is to be, up to 1.</summary>
    internal Func<float> Strength = () => 0;

    protected override void Awake()
    {
        image = GetComponent<Image>()!;
        image.CrossFadeAlpha(0, 0);
    }

    protected override void Update()
    {
        var strength = Strength();
        if (strength == shown) return;
        shown = strength;
        Motion.Dim(image, strength);
    }

    internal static PopupShade Build(Widget on)
    {
        var image = on.Surface(Palette.Dimming).Cover().Named("Shade");
        image.TakesTouches = false;
        return image.SceneObject.AddComponent<PopupShade>();
    }
}
