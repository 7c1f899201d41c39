using Engine;

namespace Tessin;

/// <summary>Asks how a team is to be put together by itself.</summary>
public sealed class TeamEditFormationAutoPopupWindow : DecisionPopupWindow
{
    /// <summary>The whole team anew, or only the cards that help.</summary>
    public enum ContentType { All, Sub }
    public enum ParamaterType { Atk, Def }

    internal Toggle[] contentToggles = [], attackToggles = [], attributeToggles = [];
    internal Button commitButton = null!;

    public Button CommitButton => commitButton;

    public bool IsOnContentToggle(ContentType type) => contentToggles[(int)type].IsOn;
    public bool IsOnParamaterToggle(ParamaterType type) => attackToggles[(int)type].IsOn;
    public bool IsOnElementToggle(Elements.Type element) => (int)element < attributeToggles.Length && attributeToggles[(int)element].IsOn;

    public static readonly Template Template = PopupFrames.Template<TeamEditFormationAutoPopupWindow>("TeamEditFormationAutoPopup", (popup, page) =>
    {
        page.PopupPage("おまかせ編成", 20, list: true);
        // One of each pair is always on.
        popup.contentToggles = page.Choices("編成するスナップ", 2, "チーム全体", "サブだけ");
        popup.attackToggles = page.Choices("優先する能力", 2, "攻撃", "防御");
        popup.attributeToggles = page.ElementChoices();
        popup.contentToggles[0].IsOn = popup.attackToggles[0].IsOn = true;
        popup.commitButton = popup.AddButtons(page, "やめる", "編成する");
    });
}
