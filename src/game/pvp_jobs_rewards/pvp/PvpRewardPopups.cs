/*
 * Fills three popups with reward lines for the league: the bands of the ranking, the result of a
 * past season, and the rewards of classes in two tabs. Each popup's template builds the widgets
 * and stores them in the controller's fields; SetDisplay then fills them, so it must run on an
 * instance made from the template. The lines themselves come from the cell controller's static
 * Add, which the ranking popup reaches through AddBands. Only the class popup empties its list
 * before filling it; the other two append to what is there.
 */
using Engine;

namespace Tessin;

/// <summary>What a place or a class brings.</summary>
public sealed class PVPRankingRewardCellController : VeskaBehaviour
{
    internal Label rankingOrderText = null!, nameText = null!, numText = null!;
    internal SceneObject clearObject = null!;
    internal RewardIconController rewardIconController = null!;

    /// <summary>
    /// The flag goes both to the icon and to the clear mark, so the two agree.
    /// </summary>
    public void SetDisplay(string label, Reward reward, bool isCleared = false)
    {
        rankingOrderText.Text = label;
        (nameText.Text, numText.Text) = (ApplicationComponentManager.Get<RewardService>().GetRewardText(reward.RewardKindType, reward.RewardId), $"×{reward.RewardCount}");
        rewardIconController.InitializeIcon(reward.RewardKindType, reward.RewardId, reward.RewardCount, isCleared);
        clearObject.Active = isCleared;
    }

    /// <summary>
    /// Each field that SetDisplay uses is filled here. One left out would stay null and throw when
    /// the first reward is shown.
    /// </summary>
    public static readonly Template Template = Ui.Template<PVPRankingRewardCellController>("PVPRankingRewardCell", 808, 144, (cell, ui) =>
    {
        var line = ui.RewardLine();
        cell.rankingOrderText = line.Label;
        cell.nameText = line.Name;
        cell.numText = line.Count;
        cell.clearObject = line.Clear.SceneObject;
        cell.rewardIconController = line.Icon.SceneObject.AddComponent<RewardIconController>();
    });

    internal static void Add(Transform list, string label, Reward reward, bool isCleared = false) =>
        Template.Instantiate(list).GetComponent<PVPRankingRewardCellController>()!.SetDisplay(label, reward, isCleared);

    /// <summary>Each band of places begins after the one before.</summary>
    internal static void AddBands(Transform list, List<PvpRankingReward> bands)
    {
        // A band stores only its last place, in RankingOrder; its first place follows from the
        // band before. With orders 1, 3 and 10 the labels read 1位報酬, 2位〜3位報酬 and 4位〜10位報酬.
        var first = 1;
        // The order matters because first carries over from one band to the next; unsorted bands
        // would give ranges that run backwards.
        foreach (var band in bands.OrderBy(band => band.RankingOrder))
        {
            foreach (var reward in band.Rewards) Add(list, first == band.RankingOrder ? $"{first}位報酬" : $"{first}位〜{band.RankingOrder}位報酬", reward);
            // Stands outside the loop over rewards, so several rewards of one band share a label,
            // and a band without rewards still moves the start on.
            first = band.RankingOrder + 1;
        }
    }
}

/// <summary>What every place of the ranking brings.</summary>
public sealed class PVPRankingRewardViewPopupController : OkPopupWindow
{
    internal Transform pvpRankingRewardTransform = null!;

    public override void Initialize()
    {
        base.Initialize();
        SetOkButtonText("閉じる");
        AudioManager.Instance.PlaySE(SEKey.SE_common008);
    }

    public void SetDisplay(List<PvpRankingReward> rewards) => PVPRankingRewardCellController.AddBands(pvpRankingRewardTransform, rewards);

    public static readonly Template Template = PopupFrames.Template<PVPRankingRewardViewPopupController>("PVPRankingRewardViewPopup", (popup, page) =>
    {
        page.PopupPage("ランキング報酬", list: true);
        popup.pvpRankingRewardTransform = page.Well().Sized(840, 940).List(12).Cover(12, 0, 12, 0).Content;
        page.OkButton(popup);
    });
}

/// <summary>What the last season has earned.</summary>
public sealed class PVPReceivedRewardViewPopupController : OkPopupWindow
{
    internal Transform pvpRankingRewardTransform = null!;
    internal Label pvpRankingOrderText = null!;
    internal ClassPlateParts plate = null!;

    public override void Initialize()
    {
        base.Initialize();
        SetOkButtonText("閉じる");
    }

    public void SetDisplay(long place, int classRank, List<PvpRankingReward> rankingRewards, List<PvpFirstRankUpReward> classRewards)
    {
        pvpRankingOrderText.Text = $"{place}";
        (plate.Root.Sprite, plate.Number.Sprite) = (LeagueParts.Plate(classRank), Skins.ClassNumber(classRank));
        // Every reward handed in is shown under the player's own place, without a look at the
        // band's range, so the caller must pass only the bands which that place has earned.
        foreach (var reward in rankingRewards.SelectMany(band => band.Rewards)) PVPRankingRewardCellController.Add(pvpRankingRewardTransform, $"{place}位報酬", reward);
        foreach (var reward in classRewards) PVPRankingRewardCellController.Add(pvpRankingRewardTransform, $"クラス{reward.Rank}", reward.Reward);
    }

    public static readonly Template Template = PopupFrames.Template<PVPReceivedRewardViewPopupController>("PvpReceivedRewardsPopup", (popup, page) =>
    {
        page.PopupPage("対抗戦の結果", list: true);
        var result = page.Area(840, 360).Named("Result");
        // The 1 only serves to build the plate; SetDisplay replaces both of its sprites with those
        // of the class reached.
        popup.plate = result.ClassPlate(1);
        popup.plate.Root.Box(0, 0, 420, 350);
        popup.plate.Words.Text = "クラス";
        result.Icon(Icon.Crown, 140).At(560, 10);
        result.Text(Look.Label.Sized(32), "ランキング").Box(440, 160, 382, 48);
        var row = result.Row(8, Anchor.Center).Box(440, 208, 382, 100);
        popup.pvpRankingOrderText = row.Text(Look.BigNumber.Sized(84).In(Palette.Coral), "");
        row.Text(Look.Heading, "位");
        page.Text(Look.Heading.Sized(36), "おめでとうございます！");
        popup.pvpRankingRewardTransform = page.Well().Sized(840, 480).List(12).Cover(12, 0, 12, 0).Content;
        page.OkButton(popup);
    });
}

/// <summary>What classes bring: once when first reached, and at each season's end.</summary>
public sealed class PVPRewardViewPopupController : OkPopupWindow
{
    /// <summary>
    /// The values serve as indexes into tabButtons, and the template casts a button's index back to
    /// a Tab, so their order must match the order of the words there.
    /// </summary>
    public enum Tab { FirstRankUpReward, RankReward }

    internal Transform cellParent = null!;
    internal Label infoText = null!;
    internal ButtonTextController[] tabButtons = [];

    UserPvpStatus userPvpStatus = null!;
    /// <summary>
    /// Both lists are kept from SetDisplay, so that ChangeTab can rebuild the cells at each switch
    /// without being given the data again.
    /// </summary>
    List<PvpFirstRankUpReward> pvpFirstRankUpRewardList = [], pvpRankRewardList = [];

    public override void Initialize()
    {
        base.Initialize();
        SetOkButtonText("閉じる");
    }

    public void SetDisplay(UserPvpStatus status, List<PvpFirstRankUpReward> firstRankUpRewards, List<PvpFirstRankUpReward> rankRewards)
    {
        (userPvpStatus, pvpFirstRankUpRewardList, pvpRankRewardList) = (status, firstRankUpRewards, rankRewards);
        // Comes after the fields are set, since ChangeTab reads them. It also gives the first
        // highlight and the info text.
        ChangeTab(Tab.FirstRankUpReward);
    }

    public void ChangeTab(Tab tab)
    {
        var isFirst = tab == Tab.FirstRankUpReward;
        // The cells of the tab shown before must go first, or the new lines would be added beneath
        // them.
        DestroyChilds(cellParent);
        // Only the first tab marks lines as cleared: with a best class of 3, ranks 1 to 3 are
        // marked and rank 4 isn't. In the other tab isFirst is false, so nothing is marked.
        foreach (var reward in isFirst ? pvpFirstRankUpRewardList : pvpRankRewardList)
            PVPRankingRewardCellController.Add(cellParent, $"ランク{reward.Rank}", reward.Reward, isFirst && userPvpStatus.PvpBestClassRank >= reward.Rank);
        infoText.Text = isFirst ? "初めて各クラスに到達した際に獲得できます。" : "ランキング終了時のクラスに応じて獲得できます。";
        for (var i = 0; i < tabButtons.Length; i++) tabButtons[i].SetHighlight(i == (int)tab);
    }

    public static readonly Template Template = PopupFrames.Template<PVPRewardViewPopupController>("PVPRewardViewPopup", (popup, page) =>
    {
        page.PopupPage("クラス報酬", list: true);
        var tabs = page.Area(824, 84).Named("Tabs");
        string[] words = ["初昇格報酬", "クラス報酬"];
        // The index is each lambda's own parameter, so every button keeps its own: 0 stands at x 0
        // and opens the first tab, 1 stands at x 416 and opens the second.
        popup.tabButtons = [.. words.Select((word, i) =>
        {
            var tab = tabs.TabButton(word, 404).At(i * 416, 0);
            tab.button!.Clicked.Wire(() => popup.ChangeTab((Tab)i));
            return tab;
        })];
        popup.infoText = page.Text(Look.Note.Sized(27), "");
        popup.cellParent = page.Well().Sized(840, 920).List(12).Cover(12, 0, 12, 0).Content;
        page.OkButton(popup);
    });
}
