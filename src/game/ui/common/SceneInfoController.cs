using Engine;

namespace Tessin;

/// <summary>A screen's title, and the button that opens its help page.</summary>
public sealed class SceneInfoController : VeskaBehaviour
{
    internal HelpService.Scenes.UrlKey urlKey;
    internal Label titleText = null!;

    [Unsaved] public HelpService.Scenes.UrlKey UrlKey { get => urlKey; set => urlKey = value; }

    public void SetTitleText(string text) => titleText.Text = text;

    public void OnClickHelp()
    {
        AudioManager.Instance.PlaySE(SEKey.SE_common001);
        ApplicationComponentManager.Get<HelpService>().OpenHelp(urlKey);
    }

    /// <summary>Puts it on a screen whose title never changes.</summary>
    public static SceneInfoController Place(Widget ui, string title, bool belowHeader = true)
    {
        var info = (belowHeader ? Template : HighTemplate).Instantiate(ui.Transform).GetComponent<SceneInfoController>()!;
        info.SetTitleText(title);
        return info;
    }

    /// <summary>For screens with the player's header, and for those without.</summary>
    public static readonly Template Template = Make(true), HighTemplate = Make(false);

    static Template Make(bool belowHeader) => Ui.Template<SceneInfoController>("SceneInfo", 1080, 260, (info, ui) =>
    {
        ui.At(Anchor.Top);
        info.titleText = ui.Sign("", belowHeader).Words();
        var help = ui.HelpButton(belowHeader);
        // It sounds by its own operation.
        help.GetComponent<ButtonSE>()!.Destroy();
        help.Clicked.Wire(info.OnClickHelp);
    });
}
