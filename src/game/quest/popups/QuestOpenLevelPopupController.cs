/*
 * Announces in one message that a level of a quest is now open. Both public setters end in Tell
 * and differ only in the level they name, 上級 for the quest just cleared and 初級 for a new one.
 */
using Engine;

namespace Tessin;

/// <summary>Tells what a victory has opened.</summary>
public sealed class QuestOpenLevelPopupController : OverlayPopupWindow
{
    internal Label message = null!;

    public override bool OnlyTells => true;

    public void SetQuestOpenAdvancedLevel(Quest clearedQuest) => Tell(clearedQuest, "上級");
    public void SetQuestNewQuest(Quest newQuest) => Tell(newQuest, "初級");

    /// <summary>
    /// Title and subtitle share the first line, parted by a full-width space; the level stands on
    /// the second.
    /// </summary>
    void Tell(Quest quest, string level) => message.Text = $"{quest.Title}　{quest.SubTitle}\n難易度「{level}」が解放されました！";

    public void OnClose() => Close();

    public static readonly Template Template = PopupFrames.Template<QuestOpenLevelPopupController>("QuestOpenLevelPopup", (popup, page) =>
    {
        page.PopupPage("難易度解放", 30);
        page.Picture(Skins.Disc(Tone.Mint, 210)).Icon(Icon.Lock, 130).Turned(-12).At(Anchor.Center, 0, -4);
        popup.message = page.PopupMessage();
        popup.message.Style = Look.Message.Sized(34);
        page.PopupButton("閉じる").Loose().Clicked.Wire(popup.OnClose);
    });
}
