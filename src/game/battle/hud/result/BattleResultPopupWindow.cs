/*
 * Shows the outcome of a won battle step by step: clear rank, player rank, love, gold, points,
 * finds. Initialize fills the page, then Reflection starts each part and waits for the part's
 * callback to move step on. A tap before the last step calls Skip, which shows the final values
 * and sets isSkippedStep; the running tasks then pass through without waiting. A tap after it
 * reports the end through OnResultFinishedEvent, and SetActiveButtons later brings the buttons.
 */
using System.Collections;
using Engine;

namespace Tessin;

/// <summary>What a won battle brought, one thing after the other. A tap shows all of it, the next one goes on.</summary>
public sealed class BattleResultPopupWindow : OverlayPopupWindow
{
    /// <summary>
    /// The order matters: Reflection waits for one value after the other, and Skip compares with
    /// &lt;= to see whether the love bars are done.
    /// </summary>
    public enum Step { Initialize, ClearRankFinished, PlayerFinished, MemberFinished, GoldFinished, ClearPointFinished, RewardFinished }

    public override bool OnlyTells => true;

    public readonly GameEvent OnResultFinishedEvent = new(), OnClickOneMorePlayButtonEvent = new(), OnClickStageSelectButtonEvent = new();

    internal Label stageTitle = null!, treasureCoinText = null!, treasureClearPointText = null!;
    internal BattleResultClearRankController battleResultClearRankController = null!;
    internal PlayerRankInfoController playerRankInfoController = null!;
    internal List<BattleResultCharacterInfoController> battleResultCharacterInfoControllerList = [];
    internal List<BattleResultRewardIconController> battleResultRewardIconControllerList = [];
    internal Image treasureCoin = null!, nextMark = null!, finds = null!;
    internal Area gains = null!, buttons = null!;
    internal SceneObject treasureClearPoint = null!, screenButtonObject = null!;

    List<UserCharacter> beforeUserCharacters = [], afterUserCharacters = [];
    QuestStageTransactionService.TransactionCommitResult commitResult = null!;
    Step step;
    /// <summary>
    /// Seconds for one count and for the pause between two finds. Skip sets it to 0.
    /// </summary>
    float drawIntervalSeconds = 0.5f;
    /// <summary>
    /// Both count callbacks, of the love bars and of the reward icons. ShowLove and ShowRewards
    /// compare them with the number of parts they started.
    /// </summary>
    int battleMemberLoveExpDirectCount, dropRewardsCount;
    bool isFinishInitialize, isSkippedStep, isEvent;
    Tween? counting;
    /// <summary>
    /// The id of the looping count sound while it plays, otherwise null, so that it can be stopped
    /// from the end of the count, a skip or the destruction of the page.
    /// </summary>
    int? loopSEId;

    /// <summary>Only events give ranks and points.</summary>
    public bool IsEvent
    {
        get => isEvent;
        private set
        {
            isEvent = value;
            battleResultClearRankController.SetActive(value);
            treasureClearPoint.Active = value;
            // Beside the rank stamp the gold row is narrower and moved right, from 336 with a
            // width of 636. Without the stamp it starts at 44 and takes 928. Both end at 972.
            if (value) treasureCoin.Box(336, 154, 636, 92);
            else treasureCoin.Box(44, 150, 928, 92);
        }
    }

    QuestStageTransactionCommitAPIFormat Response => commitResult.CommitResponse;

    public void Initialize(QuestStageTransactionService.TransactionCommitResult commitResult)
    {
        this.commitResult = commitResult;
        var stage = ApplicationComponentManager.Get<QuestStages>().FindById(Response.progress.QuestStageId).GetOrException();
        // Whatever isn't a normal or day-of-week quest counts as an event, including any category
        // added later.
        IsEvent = stage.Quest.CategoryType is not (Quests.Category.Type.Normal or Quests.Category.Type.DayOfWeek);
        stageTitle.Text = stage.Title;
        playerRankInfoController.Initialize(commitResult.BeforeUser, Response.user);
        playerRankInfoController.SetValue();
        InitializeHeroines();
        InitializeButtons();
        // The page is as high as what there is to tell.
        var top = IsEvent ? 396 : 266;
        gains.Cover(0, top);
        finds.SceneObject.Active = Response.dropRewards.Count > 0;
        // One row of finds holds six, and a second adds 150: an icon of 132 and a gap of 18. An
        // event with 8 finds gives 396 + 1244 = 1640, a normal stage without finds 266 + 880 =
        // 1146.
        GetComponent<Area>()!.Sized(1016, top + Response.dropRewards.Count switch { 0 => 880, <= 6 => 1094, _ => 1244 });
        treasureCoinText.Text = treasureClearPointText.Text = "0";
        // Set last, because a tap before this point would reach Skip without any data to show.
        isFinishInitialize = true;
    }

    void InitializeHeroines()
    {
        (beforeUserCharacters, afterUserCharacters) = (commitResult.BeforeUserCharacters, Response.memberUserCharacters);
        // Hides every place first. Those that get no heroine below stay hidden.
        foreach (var info in battleResultCharacterInfoControllerList) info.Initialize();
        // Frames of the team may be empty.
        var cards = commitResult.StartRequest.TeamMembers.Select(member => member.MainUserCharacterCard).Where(card => card.IsDefined).Select(card => card.Get().CharacterCard);
        // Own heroines fill the places from the left, no more than there are rows from before the
        // battle. With two of them, places 0 and 1 are used.
        foreach (var (info, card) in battleResultCharacterInfoControllerList.Zip(cards.Take(beforeUserCharacters.Count)))
        {
            // Rows are found by character id, not by position, so the two lists may be in
            // different orders. A heroine missing in either one ends in an exception.
            var (before, after) = (Find(beforeUserCharacters), Find(afterUserCharacters));
            info.InitializeCharacter(before.Character);
            info.InitializeLoveLevel(before);
            info.InitializeLoveExpDirect(before, after);

            UserCharacter Find(List<UserCharacter> rows) =>
                rows.Find(row => row.CharacterId == card.CharacterId) ?? throw new InvalidOperationException($"heroine {card.CharacterId} is missing in the result.");
        }
        // The helper, if there is one, takes the last place and gets only a photo: no love level,
        // and no part in the filling or the skip.
        commitResult.StartRequest.HelperMember.FlatMap(helper => helper.MainUserCharacterCard)
            .Each(card => battleResultCharacterInfoControllerList[^1].InitializeCharacter(card.CharacterCard.Character));
    }

    /// <summary>After the first win the way on is the bright one.</summary>
    void InitializeButtons()
    {
        var (again, on) = Response.progress.CompletedCount == 1 ? (Look.Cancel, Look.Primary) : (Look.Primary, Look.Cancel);
        buttons.Button<SingleIntervalButton>(on, "ステージ選択").Sized(400, 112).At(Anchor.Bottom, -222, 60).Named("StageSelectButton").Clicked.Wire(OnClickStageSelectButton);
        buttons.Button<SingleIntervalButton>(again, "もう一度出撃").Sized(400, 112).At(Anchor.Bottom, 222, 60).Named("OneMorePlayButton").Clicked.Wire(OnClickOneMorePlayButton);
    }

    void SetStep(Step value)
    {
        // After a skip the step stays at RewardFinished. Tasks still running report their own
        // steps late, and without this check they would set it back and the next tap would skip
        // again.
        if (isSkippedStep) return;
        step = value;
        // Nothing more comes by itself.
        nextMark.SceneObject.Active = step == Step.RewardFinished;
        Log.Info($"Step:{value}");
    }

    /// <summary>
    /// Needs Initialize first. The waits compare with one exact step, so when Skip jumps to the
    /// last one, each of them lets go and the rest runs through.
    /// </summary>
    public IEnumerator Reflection()
    {
        // A stage without a rank has no movement to wait for, so the step moves on at once.
        if (IsEvent && Response.CompleteRankType is { IsDefined: true } rank)
            battleResultClearRankController.SetClearRank(rank.Get(), () =>
            {
                AudioManager.Instance.PlaySE(SEKey.SE_scene013);
                SetStep(Step.ClearRankFinished);
            });
        else SetStep(Step.ClearRankFinished);
        while (step == Step.Initialize) yield return Wait.NextFrame;

        // After a skip it shows the end already.
        if (!isSkippedStep) playerRankInfoController.SetDisplay(drawIntervalSeconds, () => SetStep(Step.PlayerFinished));
        while (step == Step.ClearRankFinished) yield return Wait.NextFrame;

        // Runs beside this task. The wait after it ends when ShowLove sets the next step, or at
        // once after a skip.
        StartTask(ShowLove());
        while (step == Step.PlayerFinished) yield return Wait.NextFrame;

        Count(OnUpdateGold, OnCompleteGold);
        while (step == Step.MemberFinished) yield return Wait.NextFrame;

        // Outside events there are no points, but the step still has to move on, or the wait below
        // would never end.
        if (IsEvent) Count(OnUpdateClearPoint, OnCompleteClearPoint);
        else SetStep(Step.ClearPointFinished);
        while (step == Step.GoldFinished) yield return Wait.NextFrame;

        Log.Info($"dropRewards.Count:{Response.dropRewards.Count}");
        StartTask(ShowRewards());
    }

    IEnumerator ShowLove()
    {
        // Only the own heroines are started, so the wait below expects exactly as many callbacks.
        // Without any, the step is done at once. The wait also watches isSkippedStep, since a
        // stopped filling never calls back.
        foreach (var info in battleResultCharacterInfoControllerList.Take(beforeUserCharacters.Count)) info.LoveExpDirect(() => battleMemberLoveExpDirectCount++);
        while (!isSkippedStep && battleMemberLoveExpDirectCount < beforeUserCharacters.Count) yield return Wait.NextFrame;
        SetStep(Step.MemberFinished);
    }

    // Gold and points count up

    void Count(Action<float> update, Action complete)
    {
        // After a skip there is neither sound nor counting, but complete still runs and writes the
        // final number.
        if (isSkippedStep)
        {
            complete();
            return;
        }
        loopSEId = AudioManager.Instance.PlaySELoop(SEKey.SE_common012);
        counting = Tween.Value(SceneObject, 0, 1, drawIntervalSeconds, update, () =>
        {
            // Ends the loop sound before complete moves the step on and the next count can start
            // its own.
            StopCounting();
            complete();
        }, EasingKind.Linear);
    }

    void StopCounting()
    {
        counting?.Stop();
        var audio = AudioManager.LastInstance;
        // Also runs while the page is destroyed, when the audio manager may be gone already, hence
        // the null check.
        if (loopSEId is { } id && audio != null) audio.StopSELoop(id);
        loopSEId = null;
    }

    protected override void OnDestroy() => StopCounting();

    /// <summary>
    /// The double keeps large amounts exact, where a float would start to round above some 16
    /// million. The cast cuts the fraction off: 999 at a share of 0.5 shows 499.
    /// </summary>
    public void OnUpdateGold(float share) => treasureCoinText.Text = $"{(long)(Response.gold * (double)share)}";

    public void OnCompleteGold()
    {
        // Writes the true amount rather than relying on the last share being exactly 1.
        treasureCoinText.Text = $"{Response.gold}";
        SetStep(Step.GoldFinished);
    }

    public void OnUpdateClearPoint(float share) => treasureClearPointText.Text = $"{(long)(Response.questPoint * (double)share)}";

    public void OnCompleteClearPoint()
    {
        treasureClearPointText.Text = $"{Response.questPoint}";
        SetStep(Step.ClearPointFinished);
    }

    IEnumerator ShowRewards()
    {
        // Counts the icons really started. Zip stops after the last icon, so with more finds than
        // icons, waiting for the number of finds would never end.
        var shown = 0;
        foreach (var (icon, drop) in battleResultRewardIconControllerList.Zip(Response.dropRewards))
        {
            var reward = drop.Reward;
            // A find that was converted shows as the item it became, with a count of 1. Otherwise
            // the reward's own kind, id and count are used.
            var (kind, id, count) = drop.ConvertedItem.OrNull() is { } item ? (Rewards.Kind.Type.Item, item.Id, 1) : (reward.RewardKindType, reward.RewardId, reward.RewardCount);
            icon.SetRewardIcon(kind, id, count, () => dropRewardsCount++);
            shown++;
            // A skip in the middle still fills the remaining icons, only without sound or pause.
            if (isSkippedStep) continue;
            AudioManager.Instance.PlayExtraSE("SE_battle011");
            yield return Wait.Seconds(drawIntervalSeconds);
        }
        while (!isSkippedStep && dropRewardsCount < shown) yield return Wait.NextFrame;
        SetStep(Step.RewardFinished);
    }

    // Touches

    public void OnClickScreenButton()
    {
        if (!isFinishInitialize) return;
        // The same touch area has two meanings: before the last step it shows everything, after it
        // it goes on.
        if (step != Step.RewardFinished)
        {
            Skip();
            return;
        }
        // Removed first, so that further taps can't report the end again and open the next popup
        // twice.
        screenButtonObject.Active = false;
        OnResultFinishedEvent.Invoke();
    }

    void Skip()
    {
        // Comes before the texts are written below, or the running count would overwrite them in
        // the next frame.
        StopCounting();
        drawIntervalSeconds = 0;
        if (IsEvent) battleResultClearRankController.ForcePlayEnd();
        playerRankInfoController.ForceSetValue();
        // From MemberFinished on, the bars have already reached their end and need no skip.
        if (step <= Step.PlayerFinished)
            foreach (var info in battleResultCharacterInfoControllerList.Take(beforeUserCharacters.Count)) info.SkipUpdate();
        treasureCoinText.Text = $"{Response.gold}";
        if (IsEvent) treasureClearPointText.Text = $"{Response.questPoint}";
        // Also reaches icons whose turn hasn't come yet, so that ShowRewards later sets them
        // without a movement.
        foreach (var icon in battleResultRewardIconControllerList.Take(Response.dropRewards.Count)) icon.ForcePlayEnd();
        // Has to come before the flag below, because SetStep ignores every call once the flag is
        // set.
        SetStep(Step.RewardFinished);
        isSkippedStep = true;
    }

    public void SetActiveButtons()
    {
        // They come up where somebody may be tapping to get on.
        Taps.Change();
        Motion.Reveal(buttons);
    }

    public void OnClickOneMorePlayButton() => OnClickOneMorePlayButtonEvent.Invoke();
    public void OnClickStageSelectButton() => OnClickStageSelectButtonEvent.Invoke();

    /// <summary>Its buttons come when there is nothing more to show.</summary>
    public static readonly Template Template = PopupFrames.Template<BattleResultPopupWindow>("BattleResultPopup", (popup, ui) =>
    {
        ui.Sized(1016, 1640).At(Anchor.Center, 0, 44);
        ui.Picture(Skins.Rays).Tinted(Color.Hex(0xFFD98A, 0.6f)).Sized(1500, 1500).At(Anchor.Top, 0, -730).SceneObject.AddComponent<AutoRotate>().angle = new(0, 0, 6);
        var page = ui.PopupWindow("", 1640, 1016).Cover();
        ui.Ribbon(Tone.Coral, "クエストクリア！", 740, 96, 50).At(Anchor.Top, 0, -94);
        popup.stageTitle = page.Words();

        popup.battleResultClearRankController = BattleResultClearRankController.Build(page).At(44, 134);
        popup.treasureCoin = page.Gain(Icon.Coin, "獲得コイン", 636);
        popup.treasureCoinText = popup.treasureCoin.Words();
        var points = page.Gain(Icon.Star, "獲得Pt", 636).At(336, 264);
        (popup.treasureClearPoint, popup.treasureClearPointText) = (points.SceneObject, points.Words());
        popup.gains = page.Area().Cover(0, 396).Named("Gains").With(gains =>
        {
            popup.playerRankInfoController = PlayerRankInfoController.Build(gains, 928).At(44, 2);
            gains.Picture(Skins.Cord(1008, 22)).At(4, 274);
            // Places start at 46, 282, 518 and 754. The middle two are shifted by 10 and the tilt
            // changes sides, so they don't hang in a straight line.
            popup.battleResultCharacterInfoControllerList = [.. Enumerable.Range(0, 4).Select(i =>
                BattleResultCharacterInfoController.Build(gains).At(46 + i * 236, 304 + (i is 1 or 2 ? 10 : 0)).Turned(i % 2 == 0 ? 1.5f : -1.5f))];

            popup.finds = gains.Well().Cover(44, 710, 44, 212);
            popup.finds.Text(Look.Label, "獲得アイテム", Anchor.Left).At(8, -44);
            var drops = popup.finds.Grid(132, 132, 18, 6).At(Anchor.Top, 0, 20);
            popup.battleResultRewardIconControllerList = [.. Enumerable.Range(0, 12).Select(_ => BattleResultRewardIconController.Build(drops))];
        });

        // Stays hidden through the whole show, until SetActiveButtons reveals it.
        popup.buttons = ui.Area().Cover().Hidden();
        // Reaches beyond the page on all sides, so a tap beside it counts as well.
        var screen = ui.Tappable().Cover(-32, -600, -32, -600).Named("ScreenButton");
        screen.Clicked.Wire(popup.OnClickScreenButton);
        popup.nextMark = screen.Picture(Skins.NextMark).At(Anchor.Bottom, 0, 660).Hidden();
        Motion.Bob(popup.nextMark);
        popup.screenButtonObject = screen.SceneObject;
    }, 1016);
}
