/*
 * Shows the player's standing in the current season and counts down to its end. SetDisplay reads
 * season, standing and classes from the stores into fields, and the private setters write the
 * widgets from those fields; Update then renews only the remaining time. Initialize sets just the
 * help key, so the view stays blank until SetDisplay has found both a season and a standing. The
 * taps lead to the rivals through a handler, to other scenes, or to the popup of class rewards.
 */
using Engine;

namespace Tessin;

/// <summary>The player's class, points and place, and the way to the next class.</summary>
public sealed class PVPTopController : VeskaBehaviour
{
    /// <summary>By the first class that bears each.</summary>
    public enum ClassPlate { Copper = 1, Silver = 6, Gold = 11, Rainbow = 16 }

    /// <summary>Below it are those who have a place; the others have none worth telling.</summary>
    const long unranked = 100000;
    const int highestClass = 20;

    internal Image pvpClassPlate = null!, pvpClassNum = null!;
    internal Label pvpPointText = null!, pvpRankingText = null!, nextClassPointText = null!, closeRestTimeText = null!;
    internal SceneObject geinTextObject = null!;
    /// <summary>The way from this class to the next.</summary>
    internal Slider progress = null!;
    internal Label thisClassText = null!, nextClassText = null!;
    internal SceneObject progressObject = null!;
    internal SceneInfoController sceneInfo = null!;
    internal Template classRewardPopup = null!;

    UserPvpStatus userPvpStatus = null!;
    /// <summary>
    /// Null until SetDisplay has succeeded once, which is how Update knows whether there is a time
    /// to show.
    /// </summary>
    PvpEvent pvpEvent = null!;
    List<PvpClass> pvpClassList = [];

    [Unsaved] public Action OnTapRivalSelectHandler { get; set; } = () => { };

    public void Initialize() => sceneInfo.UrlKey = HelpService.Scenes.UrlKey.PvPTop;

    /// <summary>Without a season there is nothing to show.</summary>
    public void SetDisplay()
    {
        var season = ApplicationComponentManager.Get<PvpEvents>().Load();
        var status = ApplicationComponentManager.Get<UserPvpStatuses>().Load();
        // Returns before any field is touched, so whatever was shown earlier remains.
        if (!season.IsDefined || !status.IsDefined) return;
        (userPvpStatus, pvpEvent, pvpClassList) = (status.Get(), season.Get(), ApplicationComponentManager.Get<PvpClasses>().SelectAll());
        SetUserPvpStatus();
        SetClass();
        SetClassUpInfo();
        SetRemainTime();
    }

    protected override void Update()
    {
        if (pvpEvent != null) SetRemainTime();
    }

    void SetUserPvpStatus() => (pvpPointText.Text, pvpRankingText.Text) = ($"{userPvpStatus.PvpPoint}", RankingText(userPvpStatus.PvpRankingOrder));

    /// <summary>
    /// 1 gives "1位" and 99999 gives "99999位", while 0 and 100000 both give "圏外". The team cells use
    /// the same rule.
    /// </summary>
    internal static string RankingText(long order) => order is >= 1 and < unranked ? $"{order}位" : "圏外";

    void SetClass()
    {
        var rank = userPvpStatus.PvpClassRank;
        // Stops at a rank above 20 before the number and the plate are looked up.
        if (rank > highestClass) throw new InvalidOperationException($"unsupported PvpClassRank. :{rank}");
        (pvpClassNum.Sprite, pvpClassPlate.Sprite) = (Skins.ClassNumber(rank), LeagueParts.Plate(rank));
    }

    void SetClassUpInfo()
    {
        var rank = userPvpStatus.PvpClassRank;
        // The next class is the row with a rank one higher. If there is none, the player is at the
        // top: caption and gauge go, and the text says so.
        var next = pvpClassList.Find(row => row.Rank == rank + 1);
        geinTextObject.Active = progressObject.Active = next != null;
        // With 1320 points and the next class at 1500, this shows "180Pt".
        nextClassPointText.Text = next == null ? "最高クラスです" : $"{next.Point - userPvpStatus.PvpPoint}Pt";
        // The gauge runs from this class's points to those of the next, not from zero: between
        // 1000 and 1500, a total of 1320 fills 64 percent. Without a row for the current class it
        // starts at 0.
        if (next == null) return;
        (progress.Minimum, progress.Maximum, progress.Value) = (pvpClassList.Find(row => row.Rank == rank)?.Point ?? 0, next.Point, userPvpStatus.PvpPoint);
        (thisClassText.Text, nextClassText.Text) = ($"クラス{rank}", $"クラス{rank + 1}");
    }

    /// <summary>
    /// The order of the cases matters: a negative span also has fewer than one day, so it must be
    /// caught first to show zero. 23 hours 59 minutes are written out, while 1 day 5 hours becomes
    /// "あと 1日".
    /// </summary>
    void SetRemainTime() => closeRestTimeText.Text = (pvpEvent.CloseTime - GameManager.Now) switch
    {
        { Ticks: < 0 } => "あと 0時間0分",
        { Days: < 1 } rest => $"あと {rest.Hours}時間{rest.Minutes}分",
        var rest => $"あと {rest.Days}日",
    };

    public void OnTapRivalSelect() => OnTapRivalSelectHandler();
    public void OnTapRanking() => GoTo(Screens.PVPRanking);
    public void GoToBack() => GoTo(Screens.QuestTop, LoadType.Simple);

    public void OnTapClassReward()
    {
        var popup = Overlay.Popup.Open<PVPRewardViewPopupController>(classRewardPopup);
        popup.SetDisplay(userPvpStatus, ApplicationComponentManager.Get<PvpFirstRankUpRewards>().SelectAll(), ApplicationComponentManager.Get<PvpRankRewards>().SelectAll());
        // The standing is read again from the stores before the popup closes, so the view behind
        // it is already up to date.
        popup.OnOkEvent.Add(() =>
        {
            SetDisplay();
            popup.Close();
        });
    }
}
