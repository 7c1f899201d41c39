/*
 * Shows a login bonus as a board of day cells, with today's reward large and, for campaigns, a
 * banner with text. LoginBonusUIController makes the cells from a template, remembers in
 * stampIndex which one is today's, and later has that cell play its stamp.
 * LoginBonusUISpecialController adds the campaign's parts, and both pass today's reward on to a
 * LoginBonusTodayRewardController. Initialize comes first for a bonus, then the setters and
 * InitializeRewardList, then the animated steps, which report their end through the finish
 * callback they are given.
 */
using System.Collections;
using Engine;

namespace Tessin;

/// <summary>The card of days with its stamps, and what today brings.</summary>
public sealed class LoginBonusUIController : VeskaBehaviour
{
    const int longestRow = 5, longestBoard = 12;

    internal StoryTalkPlayerController talkPlayerController = null!;
    internal LoginBonusTodayRewardController todayRewardController = null!;
    internal Label resetTimeText = null!, friendPointText = null!;
    internal SceneObject friendPointObject = null!;
    internal Button nextButton = null!;
    internal Transform[] cellParents = [];
    internal Template loginBonusCell = null!;
    internal SceneObject[] dailyObjects = [];

    readonly List<LoginBonusCellController> cellControllers = [];
    /// <summary>
    /// Index into cellControllers of the day being received; zero when none is, and the last one if
    /// several are.
    /// </summary>
    int stampIndex;

    [Unsaved] public Action? GoToNextHandler { get; set; }

    public void Initialize()
    {
        ClearCells();
        todayRewardController.Initialize();
        friendPointObject.Active = false;
        HideNextButton();
        talkPlayerController.Initialize();
    }

    void ClearCells()
    {
        // List and index are emptied together with the rows, so Stamp can't reach a destroyed
        // cell.
        cellControllers.Clear();
        stampIndex = 0;
        foreach (var row in cellParents) DestroyChilds(row);
    }

    public void SetActiveDailyObjects(bool active)
    {
        foreach (var daily in dailyObjects) daily.Active = active;
    }

    /// <summary>
    /// Minutes are padded to two digits: hour 4 and minute 5 give 4:05.
    /// </summary>
    public void SetInfo(LoginBonusReceiveAPIFormat.LoginBonusInfo info) =>
        resetTimeText.Text = $"毎日{info.loginBonus.DailyResetTimeHour}:{info.loginBonus.DailyResetTimeMinutes:D2}にリセットされます。";

    public void SetTodayRewardDaily(LoginBonusReward reward) => todayRewardController.SetTodayReward(reward);

    /// <summary>Up to five days stand in one row, up to twelve in two of about the same length.</summary>
    public IEnumerator InitializeRewardList(List<LoginBonusReward> rewards)
    {
        ClearCells();
        // Needs two parents even for an empty list; the second row is switched on from six days.
        cellParents[1].SceneObject.Active = rewards.Count > longestRow;
        // The odd day goes to the first row: 7 days give (7 + 1) / 2 = 4 above and 3 below, 12
        // give 6 and 6. With 13 or more, the cells all go into the first parent.
        var firstRow = rewards.Count is > longestRow and <= longestBoard ? (rewards.Count + 1) / 2 : rewards.Count;
        for (var i = 0; i < rewards.Count; i++)
        {
            var cell = loginBonusCell.Instantiate(cellParents[i < firstRow ? 0 : 1]).GetComponent<LoginBonusCellController>()!;
            cell.SetProgress(rewards[i]);
            cellControllers.Add(cell);
            if (rewards[i].IsReceiving) stampIndex = i;
            // Spreads the work over frames, five cells at a time, so the caller must wait for the
            // end before it calls Stamp.
            if ((i + 1) % 5 == 0) yield return Wait.EndOfFrame;
        }
    }

    public void Talk(string words, Action finish)
    {
        talkPlayerController.OnDisplayFinishHander = () =>
        {
            // A button leads on.
            talkPlayerController.StopArrow();
            finish();
        };
        talkPlayerController.Talk(words);
    }

    public void Stamp(Action finish)
    {
        // An empty board has no cell to stamp, and finish is still called so that the waiting
        // routine goes on.
        if (stampIndex < cellControllers.Count) cellControllers[stampIndex].PlayStamp(finish);
        else finish();
    }

    public void ShowTodayReward(UserPresent present, Action finish) => todayRewardController.ShowTodayReward(present, finish);

    public void ShowFriendPoint(long count, Action finish)
    {
        friendPointObject.Active = true;
        friendPointText.Text = $"{count}";
        Motion.Pop(friendPointObject.Transform);
        // finish follows after a fixed time and isn't tied to the end of the pop.
        WaitAction(0.33f, finish);
    }

    public void ShowNextButton() => nextButton.SceneObject.Active = true;
    public void HideNextButton() => nextButton.SceneObject.Active = false;
    public void GoToNext() => GoToNextHandler?.Invoke();
}

/// <summary>One day of the card.</summary>
public sealed class LoginBonusCellController : VeskaBehaviour
{
    internal static readonly Color todayColor = Color.Hex(0xFFF07A);

    internal Label dayText = null!;
    internal RewardIconController rewardIconController = null!;
    internal Image stamp = null!;

    public void SetProgress(LoginBonusReward reward)
    {
        dayText.Text = $"{reward.ProgressNo}日目";
        dayText.Color = reward.IsReceiving ? todayColor : Color.White;
        rewardIconController.InitializeIcon(reward.RewardKindType, reward.RewardId, reward.RewardCount, reward.IsReceived);
        // A day being received but not yet marked as received stays bare until PlayStamp.
        stamp.SceneObject.Active = reward.IsReceived;
    }

    /// <summary>It comes down on the day and is heard when it lands.</summary>
    public void PlayStamp(Action finish)
    {
        stamp.SceneObject.Active = true;
        // Reuses a group that is already there, so a second stamp doesn't add another.
        var group = stamp.SceneObject.GetComponent<CanvasGroup>() ?? stamp.SceneObject.AddComponent<CanvasGroup>();
        Tween.Value(stamp.SceneObject, 0, 1, 0.28f, share =>
        {
            // Shrinks from 2.6 to normal size and is opaque from the middle on: share 0.5 gives
            // zoom 1.8 and alpha 1.
            group.Zoom = 2.6f - 1.6f * share;
            group.Alpha = Math.Min(1, share * 2);
        }, () =>
        {
            AudioManager.Instance.PlaySE(SEKey.SE_scene013);
            finish();
        }, EasingKind.InCubic);
    }

    public static readonly Template Template = Ui.Template<LoginBonusCellController>("LoginBonusCell", 154, 196, (cell, ui) =>
    {
        var day = ui.StampDay();
        (cell.dayText, cell.stamp, cell.rewardIconController) = (day.Day, day.Stamp, day.Icon.SceneObject.AddComponent<RewardIconController>());
    });
}

/// <summary>What today brings, large.</summary>
public sealed class LoginBonusTodayRewardController : VeskaBehaviour
{
    internal RewardIconController rewardIconController = null!;
    internal Label todayRewardNameText = null!;
    internal Component nameArea = null!;

    public void Initialize() => SceneObject.Active = false;

    /// <summary>
    /// Fills the icon while the object may still be hidden. ShowTodayReward takes name and count
    /// from the present but doesn't set the icon, so this has to come first.
    /// </summary>
    public void SetTodayReward(LoginBonusReward reward) => rewardIconController.RebuildIcon(reward.RewardKindType, reward.RewardId, reward.RewardCount, false);

    public void ShowTodayReward(UserPresent present, Action finish)
    {
        SceneObject.Active = true;
        todayRewardNameText.Text = $"{present.Name}×{present.RewardCount}";
        Motion.Rise(nameArea);
        Motion.Pop(rewardIconController);
        WaitAction(0.33f, finish);
    }
}

/// <summary>The campaign that brings it: its banner, words and time.</summary>
public sealed class LoginBonusUISpecialController : VeskaBehaviour
{
    internal SceneObject[] specialObjects = [];
    internal LoginBonusTodayRewardController todayRewardController = null!;
    internal Label descriptionText = null!, periodTimeText = null!;
    internal Image bannerImage = null!;

    /// <summary>
    /// Null until Initialize, which has to run before LoadBanner.
    /// </summary>
    BannerService bannerService = null!;

    public void Initialize()
    {
        todayRewardController.Initialize();
        bannerImage.SceneObject.Active = false;
        bannerService = ApplicationComponentManager.Get<BannerService>();
    }

    public void SetActiveSpecialObjects(bool active)
    {
        foreach (var special in specialObjects) special.Active = active;
    }

    public void SetInfo(LoginBonusReceiveAPIFormat.LoginBonusInfo info)
    {
        descriptionText.Text = info.loginBonus.Description;
        if (info.loginBonus.KindType == LoginBonuses.Kind.Type.Special)
            periodTimeText.Text = $"開催期間 {GetDateTimeString(info.loginBonus.OpenTime)} ～ {GetDateTimeString(info.loginBonus.CloseTime)}";
    }

    static string GetDateTimeString(DateTime time) => $"{time:yyyy年MM月dd日 HH:mm}";

    /// <summary>The show goes on without a banner that can't be had.</summary>
    public void LoadBanner(LoginBonus loginBonus, Action finish) => bannerService.LoadBannerImage(loginBonus.BannerAliasId ?? "", loginBonus.BannerHash, sprite =>
    {
        // Runs when the sprite has come. On failure finish alone is called, and the image stays
        // hidden as Initialize left it.
        bannerImage.SceneObject.Active = true;
        bannerImage.Sprite = sprite;
        finish();
    }, finish);

    public void SetTodayReward(LoginBonusReward reward) => todayRewardController.SetTodayReward(reward);
    public void ShowTodayReward(UserPresent present, Action finish) => todayRewardController.ShowTodayReward(present, finish);
}
