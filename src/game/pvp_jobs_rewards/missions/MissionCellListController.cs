/*
 * Lists the missions of one category in a scroll view, with their progress and rewards.
 * MissionCellListController sorts them and hands them to MissionCellController cells, which it
 * keeps and fills again. In the daily category the mission that counts cleared ones goes to a
 * fixed cell above the list, which also shows the remaining time. A cell reports a tap through the
 * onTap it got at Initialize, so onTap has to be set on the list before the cells are filled.
 */
using System.Collections;
using Engine;
using Status = Tessin.UserMissionResult.ResultStatus;

namespace Tessin;

/// <summary>The missions of one category; what waits to be received comes first. Cells are used again for the next category.</summary>
public sealed class MissionCellListController : VeskaBehaviour
{
    const int cellsEachFrame = 5;

    internal Template missionCell = null!;
    internal SceneObject dailyMissionCompletedArea = null!, nothingObject = null!;
    internal ScrollView missionList = null!;
    /// <summary>Space above the list, without and with the mission that counts the day's others.</summary>
    internal float listTop, dailyListTop, listBottom;
    internal MissionCellController dailyMissionCellController = null!;
    internal Action<MissionSetInfo> onTap = _ => { };

    readonly List<MissionCellController> missionCellControllers = [];

    public IEnumerator Initialize(MissionSet.Category category, List<MissionSetInfo> missionSetInfos)
    {
        var isDaily = category == MissionSet.Category.Daily;
        dailyMissionCompletedArea.Active = isDaily;
        missionList.Cover(0, isDaily ? dailyListTop : listTop, 0, listBottom);
        missionList.VerticalNormalizedPosition = 1;
        nothingObject.Active = !missionSetInfos.Exists(info => info.MissionSet.MissionCategoryType == category);
        var i = 0;
        foreach (var info in missionSetInfos.Where(info => info.MissionSet.MissionCategoryType == category).OrderBy(Rank).ThenBy(info => info.MissionSet.DisplayPriority))
        {
            // Takes no place in the list, so i isn't raised. In other categories such a mission is
            // an ordinary cell.
            if (isDaily && info.Mission.MissionKindType == Mission.Kind.MissionClearedCount)
            {
                dailyMissionCellController.Initialize(info, onTap, true);
                continue;
            }
            if (i == missionCellControllers.Count) missionCellControllers.Add(missionCell.Instantiate(missionList.Content).GetComponent<MissionCellController>()!);
            var cell = missionCellControllers[i];
            cell.SceneObject.Active = true;
            cell.Initialize(info, onTap, false);
            // Cells rise 0.03 seconds after one another, up to a delay of 0.24 from the ninth on.
            Motion.Rise(cell, delay: Math.Min(i, 8) * 0.03f);
            // The build pauses here, so a second run must not begin before this one is stopped;
            // both would fill the same cells.
            if (++i % cellsEachFrame == 0) yield return Wait.NextFrame;
        }
        foreach (var surplus in missionCellControllers.Skip(i)) surplus.SceneObject.Active = false;

        // Ready to receive is 0, not cleared is 1, received is 2; within a rank the smaller
        // DisplayPriority comes first.
        static int Rank(MissionSetInfo info) => info.UserMissionResult.MissitionResultStatus switch { Status.NotCleared => 1, Status.ClearedAndReceived => 2, _ => 0 };
    }
}

/// <summary>A mission with its progress and reward.</summary>
public sealed class MissionCellController : VeskaBehaviour
{
    internal MissionLineParts line = null!;
    internal RewardIconController rewardIconController = null!;

    Action<MissionSetInfo> onTap = _ => { };
    MissionSetInfo missionSetInfo = null!;
    /// <summary>
    /// While false, Update leaves missionSetInfo alone, which is null until Initialize.
    /// </summary>
    bool useRestTime;

    public void Initialize(MissionSetInfo missionSetInfo, Action<MissionSetInfo> onTap, bool useRestTime)
    {
        (this.missionSetInfo, this.onTap, this.useRestTime) = (missionSetInfo, onTap, useRestTime);
        var status = missionSetInfo.UserMissionResult.MissitionResultStatus;
        line.Name.Text = missionSetInfo.Mission.Name;
        ShowProgress(missionSetInfo.Mission.RequiredValue, missionSetInfo.UserMissionProgress.CurrentValue ?? "");
        line.Rest.SceneObject.Active = useRestTime;
        SetRestTime();
        line.Show(status switch { Status.ClearedAndReceived => "受取済", Status.ClearedAndNotReceived => "受取", _ => "" }, status == Status.ClearedAndNotReceived);
        var reward = missionSetInfo.Mission.Reward;
        rewardIconController.RebuildIcon(reward.RewardKindType, reward.RewardId, reward.RewardCount, status == Status.ClearedAndReceived);
    }

    /// <summary>What isn't counted is either reached or not.</summary>
    void ShowProgress(string required, string current)
    {
        // With 10 required and 12 reached, the text is capped at 10/10, while the gauge is given
        // 12. An empty current value isn't a number and falls through to 0/10 with the gauge at
        // zero.
        if (int.TryParse(required, out var whole) && int.TryParse(current, out var now))
        {
            (line.Gauge.Minimum, line.Gauge.Maximum, line.Gauge.Value) = (0, whole, now);
            line.Progress.Text = $"{Math.Min(now, whole)}/{whole}";
            return;
        }
        (line.Gauge.Minimum, line.Gauge.Maximum, line.Gauge.Value) = (0, 1, current != "" && current == required ? 1 : 0);
        line.Progress.Text = $"{(current == "" ? "0" : current)}/{required}";
    }

    protected override void Update() => SetRestTime();

    void SetRestTime()
    {
        if (useRestTime) line.Rest.Words().Text = RestTime(missionSetInfo.MissionSet.EndDateTime - GameManager.Now);
    }

    /// <summary>
    /// The first fitting arm wins and rounds down: 5 hours 59 minutes read as 5 hours. A day or
    /// more reads as 24 hours, less than a minute or a time already past as 1 minute.
    /// </summary>
    static string RestTime(TimeSpan rest) => rest switch
    {
        { Days: >= 1 } => "残り24時間",
        { Hours: >= 1 and var hours } => $"残り{hours}時間",
        { Minutes: >= 1 and var minutes } => $"残り{minutes}分",
        _ => "残り1分",
    };

    public void OnTap() => onTap(missionSetInfo);

    /// <summary>
    /// Has to run before Initialize, which writes into these parts. Another call with the same line
    /// would add a second icon controller.
    /// </summary>
    internal void Drive(MissionLineParts line)
    {
        this.line = line;
        rewardIconController = line.Icon.SceneObject.AddComponent<RewardIconController>();
        line.Button.Clicked.Wire(OnTap);
        line.More.Clicked.Wire(OnTap);
    }

    public static readonly Template Template = Ui.Template<MissionCellController>("MissionCell", 1024, 168, (cell, ui) => cell.Drive(ui.MissionLine()));
}
