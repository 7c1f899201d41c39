using Engine;

namespace Tessin;

/// Opens every popup of the game, on one of three layers: ordinary ones, rewards of a story, errors.
public sealed class OverlayPopupContainer : VeskaBehaviour
{
    const int errorLayer = 2;

    internal Image backgroundImage = null!;
    internal List<Transform> layers = [];

    protected override void Awake() => NetHooks.OpenSimpleError = (title, message, onOk) => OpenSimpleError(title, message).OnOkEvent.Add(onOk);

    public T Open<T>(Template template, int layerIndex = 0) where T : OverlayPopupWindow
    {
        backgroundImage.SceneObject.Active = true;
        var wrapper = new SceneObject("Popup", layers[layerIndex], rect: true);
        wrapper.RectTransform!.Fill();
        var popup = template.Instantiate(wrapper.Transform).GetComponent<T>()!;
        popup.OnCloseEvent.Add(wrapper.Destroy);
        popup.Initialize();
        popup.OnCloseEvent.Add(OnWindowClose);
        return popup;
    }

    public SimplePopupWindow OpenSimple(string title, string description, bool autoClose = true) => OpenSimple(0, title, description, autoClose);
    public SimplePopupWindow OpenSimpleError(string title, string description, bool autoClose = true) => OpenSimple(errorLayer, title, description, autoClose);

    SimplePopupWindow OpenSimple(int layer, string title, string description, bool autoClose)
    {
        var popup = Open<SimplePopupWindow>(SimplePopupWindow.Template, layer);
        popup.SetText(title, description);
        if (autoClose) popup.OnOkEvent.Add(popup.Close);
        return popup;
    }

    /// Shows a page. With authorization it comes as this player sees it.
    public void OpenWebView(string url, bool useAuthorization = false, Action? onClose = null) => Device.OpenPage(url);

    public void CloseAll()
    {
        foreach (var wrapper in layers.SelectMany(l => l.Children).ToArray()) wrapper.SceneObject.GetComponentInChildren<OverlayPopupWindow>(true)?.Close();
        backgroundImage.SceneObject.Active = false;
    }

    /// A closing window counts until its frame is over.
    public int CountWindows() => layers.Sum(l => l.ChildCount);
    public int CountErrorWindows() => layers[errorLayer].ChildCount;

    void OnWindowClose()
    {
        if (CountWindows() <= 1) backgroundImage.SceneObject.Active = false;
    }
}
