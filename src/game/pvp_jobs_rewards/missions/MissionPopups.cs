/*
 * Builds and fills the two popups of the mission screen. MissionDetailPopupWindowController
 * explains a mission and leads to the screen that WayTo picks for its kind.
 * MissionRewardReceivedPopupWindowController lists received rewards, with one
 * MissionRewardCellController for a mission. The static templates build the widgets and wire the
 * buttons; SetUp then has to be called on the opened popup to give it its contents.
 */
using Engine;
using Kind = Tessin.Mission.Kind;

namespace Tessin;

/// <summary>What a mission asks for, and the way to where it can be done.</summary>
public sealed class MissionDetailPopupWindowController : OverlayPopupWindow
{
    internal Button okButton = null!, closeButton = null!;
    internal Label descriptionText = null!;

    /// <summary>
    /// Written by SetUp and read by OnOk; Screens.Mission stands for having nowhere else to go.
    /// </summary>
    Screens sceneType;

    public void SetUp(Mission mission)
    {
        descriptionText.Text = mission.Description;
        (sceneType, var words) = WayTo(mission.MissionKindType);
        okButton.Words().Text = words;
        // One way out is enough.
        closeButton.SceneObject.Active = sceneType != Screens.Mission;
    }

    /// <summary>
    /// The two range arms rely on the numeric order of the Mission.Kind values, so a kind inserted
    /// between their ends takes their way unless an earlier arm names it. A kind that fits no arm
    /// gets Screens.Mission and a button that closes.
    /// </summary>
    static (Screens Screen, string Words) WayTo(Kind kind) => kind switch
    {
        Kind.ShopJobFinishedCount or Kind.CharacterLoveLvReachedCount => (Screens.Arbeit, "アルバイトへ"),
        Kind.PvpWonCount => (Screens.PVP, "店舗対抗戦へ"),
        Kind.GrowthTreeCellUnlockedCount => (Screens.Growth, "親愛ボードへ"),
        Kind.GachaDrawnCount or Kind.CharacterCardAmountReached => (Screens.Gacha, "ガチャへ"),
        Kind.FriendSentCount => (Screens.Friend, "フレンドへ"),
        Kind.QuestStageClearedCount or Kind.PlayerRankReached or Kind.QuestCleared or (>= Kind.QuestStageStoryReached and <= Kind.AnyQuestStageBattleClearedCount) => (Screens.QuestTop, "クエストへ"),
        >= Kind.CharacterCardSkillLvReached and <= Kind.AccessoryEquippedCount => (Screens.TeamEdit, "編成へ"),
        _ => (Screens.Mission, "閉じる"),
    };

    public void OnOk()
    {
        if (sceneType == Screens.Mission) Close();
        else GoTo(sceneType);
    }

    public static readonly Template Template = PopupFrames.Template<MissionDetailPopupWindowController>("MissionDetailPopup", (popup, page) =>
    {
        page.PopupPage("ミッション");
        popup.descriptionText = page.PopupMessage();
        (popup.closeButton, popup.okButton) = page.PopupButtons("閉じる", "");
        popup.closeButton.Loose().Clicked.Wire(popup.Close);
        // Made without words above; SetUp gives it those that fit the mission.
        popup.okButton.Loose().Clicked.Wire(popup.OnOk);
    });
}

/// <summary>What missions have brought.</summary>
public sealed class MissionRewardReceivedPopupWindowController : OverlayPopupWindow
{
    internal Transform contents = null!;
    internal Template missionRewardCell = null!;

    public override bool OnlyTells => true;

    public void SetUp(List<MissionSetInfo> missionSetInfos)
    {
        AudioManager.Instance.PlaySE(SEKey.SE_common008);
        // Cells are added and none removed, so a second call on the same popup would list both
        // sets.
        foreach (var info in missionSetInfos) missionRewardCell.Instantiate(contents).GetComponent<MissionRewardCellController>()!.Initialize(info);
    }

    public static readonly Template Template = PopupFrames.Template<MissionRewardReceivedPopupWindowController>("MissionRewardReceivedPopup", (popup, page) =>
    {
        page.PopupPage("報酬を受け取りました", list: true);
        // SetUp puts its cells into this Content, not into the frame around it.
        popup.contents = page.Well().Sized(840, 620).List(12).Cover(12, 0, 12, 0).Content;
        popup.missionRewardCell = MissionRewardCellController.Template;
        page.CloseButton().Clicked.Wire(popup.Close);
    });
}

/// <summary>
/// A mission whose reward was received: its name, the reward in words and the icon.
/// </summary>
public sealed class MissionRewardCellController : VeskaBehaviour
{
    internal Label missionTitleText = null!, missionRewardText = null!;
    internal RewardIconController rewardIconController = null!;

    public void Initialize(MissionSetInfo info)
    {
        var reward = info.Mission.Reward;
        missionTitleText.Text = info.Mission.Name;
        // The count follows the reward's name after an x, so a count of 50 ends the text in x50.
        missionRewardText.Text = $"{ApplicationComponentManager.Get<RewardService>().GetRewardText(reward.RewardKindType, reward.RewardId)}x{reward.RewardCount}";
        rewardIconController.RebuildIcon(reward.RewardKindType, reward.RewardId, reward.RewardCount, false);
    }

    public static readonly Template Template = Ui.Template<MissionRewardCellController>("MissionRewardCell", 808, 144, (cell, ui) =>
    {
        var line = ui.RewardLine();
        (cell.missionTitleText, cell.missionRewardText, cell.rewardIconController) = (line.Label, line.Name, line.Icon.SceneObject.AddComponent<RewardIconController>());
    });
}
